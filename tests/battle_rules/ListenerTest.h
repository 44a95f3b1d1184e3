#pragma once

#include "battle/rules/BaseListener.h"
#include "battle/rules/ListenerControl.h"
#include "battle/rules/ListenerFactory.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle_rules/BuffTest.h"
#include "tables/battle/BattleTables.h"

/// Gives units passive skills of any kind, in a line. What one of them fails at is an error in the log.
class ListenerTest : public BuffTest
{
protected:
    ListenerTest() { row.OverlappingMaxCount = 100; }

    /// Of the hero; it reaches the unit that the event tells of first, unless told otherwise.
    std::weak_ptr<BaseListener> Listen(eListenerType type, const std::string& triggers, const std::string& arguments,
                                       eTargetType target = eTargetType::Attacker)
    {
        return Listen({.id = "test",
                       .type = static_cast<int32_t>(type),
                       .triggerType = triggers,
                       .targetType = static_cast<int32_t>(target),
                       .selectTargetParam = "1",
                       .arguments = arguments});
    }
    std::weak_ptr<BaseListener> Listen(const CONFIG_battle::ListenerCfg& cfg)
    {
        const auto listener =
            ListenerFactory::Create(std::make_shared<CONFIG_battle::ListenerCfg>(cfg), {hero, "20100104_1", 1});
        hero.listenerControl->AddListener(listener);
        return listener;
    }

    static std::shared_ptr<SkillCfgWraper> MakeSkill(const std::string& id)
    {
        const auto skill =
            std::make_shared<SkillCfgWraper>(SkillEffectCfgMgr::GetById(id.substr(0, id.find('_'))), nullptr);
        skill->SkillId = id;
        return skill;
    }

    /// Of the buff that the fixture's row describes.
    int Stacks(const Character& unit) const
    {
        BufferOutput present;
        return unit.m_BuffMgr->GetBufferOverlappingCount(present, row);
    }
    int HeroStacks() const { return Stacks(hero); }

    /// Its life in percent, as a hit or a heal leaves it.
    static void SetLife(Character& unit, int percent)
    {
        unit.fightForceControl->SetHp(unit.Force().life * percent / 100);
        TriggerDataControl::SendHPChangeEvent(unit);
    }

    const std::shared_ptr<SkillCfgWraper> attack = MakeSkill("20100100_1");
    const std::shared_ptr<SkillCfgWraper> unique = MakeSkill("20100101_1");
};
