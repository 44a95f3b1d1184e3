#pragma once

#include "battle/BattleHooks.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/BuffTables.h"
#include "battle/units/FightForceControl.h"
#include "support/BattleTest.h"

/// Gives units buffs of any kind: one buff of the tables, with the rows that the test wants.
class BuffTest : public BattleTest
{
protected:
    static constexpr int32_t Id = 1002;

    BuffTest()
        : row(const_cast<CONFIG_battle::BufferCfg&>(*BuffCfgMgr::GetBuffCfgById(Id, 1))),
          effect(const_cast<CONFIG_battle::BufferEffect&>(*BuffCfgMgr::GetBuffEffectById(Id))), m_originalRow(row),
          m_originalEffect(effect)
    {
        row = {.Id = row.Id, .OverlappingType = static_cast<int32_t>(eBuffOverlappingType::ADDING)};
        row.OverlappingMaxCount = 3;
        row.LoopDuration = 10;
    }
    ~BuffTest() override
    {
        row = m_originalRow;
        effect = m_originalEffect;
        BattleHooks::Instance() = m_originalHooks;
    }

    /// From the hero, on the monster unless told otherwise; it holds from the next frame on.
    void Give(eBuffType type, const std::string& value, int stacks = 1) { Give(monster, type, value, stacks); }
    void Give(Character& unit, eBuffType type, const std::string& value, int stacks = 1)
    {
        row.Type = static_cast<int32_t>(type);
        row.BuffValue = value;
        for (int i = 0; i < stacks; ++i)
        {
            unit.m_BuffMgr->AddBuffer(&hero, Id, 1);
        }
        Step();
    }
    /// It lets go.
    void Take(Character& unit)
    {
        unit.m_BuffMgr->DisableAllBuffers();
        for (int i = 0; i < 3; ++i)
        {
            Step();
        }
        EXPECT_TRUE(unit.m_BuffMgr->IsEmpty());
    }

    CONFIG_battle::BufferCfg& row;
    CONFIG_battle::BufferEffect& effect;
    Character& hero = AddHero();
    Character& monster = AddMonster(5);

private:
    const CONFIG_battle::BufferCfg m_originalRow;
    const CONFIG_battle::BufferEffect m_originalEffect;
    const BattleHooks m_originalHooks = BattleHooks::Instance();
};
