/*
 * Holds the fight still while a skill is announced, and moves a unit to a separate place and back.
 * EnableSkillPaused darkens the screen, pauses the units that are not in m_playerInSkillList and
 * starts a timer, and OnUpdate calls DisableSkillPaused when it runs out. ScenceChange ends such a
 * pause before it moves the executor, and ScenceResume takes the same offset off again, so the two
 * must be called in pairs.
 */
#include "battle/skills/SkillMaskStatusMgr.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/skills/BaseEffect.h"
#include "battle/skills/EffectObjectWraper.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/BattleScenceHelper.h"
#include "battle/units/Character.h"
#include "battle/units/EmbattleMgr.h"
#include "battle/units/PlayerMgr.h"
#include "engine/time/Clock.h"

#include <utility>

using engine::SceneObject;

namespace
{
void SetLayer(SceneObject* object, int32_t layer)
{
    if (object)
    {
        object->SetLayerOfSubtree(layer);
    }
}

void SetHighLight(Character& unit, bool isOn)
{
    unit.GetBattle().statusPool.SetStatus(unit, CharacterStatus::HightLight, isOn);
    const int32_t layer = isOn ? engine::Layer::HighLight : engine::Layer::Default;
    SetLayer(unit.Owner(), layer);
    const auto skills = unit.m_SkillMgr;
    if (!skills)
    {
        return;
    }
    // getEffectList gives the effects of hits that the unit took, so those change layer along with
    // it, but not the effects of its own skill.
    for (const auto& effect : skills->getEffectList())
    {
        for (const auto& shown : effect->Objects())
        {
            SetLayer(shown->Object(), layer);
        }
    }
}

void Move(const Character& unit, engine::Vec3 way)
{
    unit.Owner()->SetPosition(unit.Position() + way);
}
} // namespace

void SkillMaskStatusMgr::Reset()
{
    m_isInMask = false;
    m_isInScreenChange = false;
    SceneChangeCount = 0;
    m_timeMaskCount = 0;
    m_playerInSkillList.clear();
}

void SkillMaskStatusMgr::OnUpdate()
{
    if (!m_isInMask)
    {
        return;
    }
    m_timeMaskCount += engine::Clock::FrameTime();
    if (m_timeMaskCount > m_timeMaskDuration)
    {
        DisableSkillPaused();
    }
}

// --- the pause

void SkillMaskStatusMgr::EnableSkillPaused(Character& executor, float seconds)
{
    // A further announcement restarts the timer with its own length: 1 second asked for, then 0.5
    // after 0.8 have passed, ends the pause at 1.3.
    m_timeMaskCount = 0;
    m_timeMaskDuration = seconds;
    const BattleHooks& hooks = BattleHooks::Instance();
    hooks.disableUI();
    hooks.enableDarkScreen(true);

    setCharacterHighLightLayer(executor);
    // A second executor was paused by the first one's call and has to be woken by itself.
    m_battle.unitActions.ResumeUnit(executor);
    m_playerInSkillList.emplace_back(&executor);
    // The executor must be in the list by now, or it would be paused too. Later calls find the
    // flag set and don't pause the units again.
    if (!std::exchange(m_isInMask, true))
    {
        m_battle.unitActions.PauseAllButUnits(m_playerInSkillList);
    }
    m_battle.magic.Pause();
    hooks.pauseTimeCount();
}

void SkillMaskStatusMgr::DisableSkillPaused()
{
    // Without a pause this does nothing, so callers such as ScenceChange needn't ask first.
    if (!std::exchange(m_isInMask, false))
    {
        return;
    }
    const BattleHooks& hooks = BattleHooks::Instance();
    hooks.enableDarkScreen(false);
    m_battle.unitActions.ResumeAllUnits();
    // The list is emptied while the old entries are walked, so the next pause starts with its own
    // executors only.
    for (const engine::Ref<Character>& unit : std::exchange(m_playerInSkillList, {}))
    {
        if (unit)
        {
            setCharacterDefaultLayer(*unit);
        }
    }
    hooks.enableUI();
    m_battle.magic.Resume();
    // The clock stays stopped if the fight was decided during the pause.
    if (!m_battle.info.IsDecided && !m_battle.units.IsFightOver())
    {
        hooks.startTimeCount();
    }
}

// --- the other scene

void SkillMaskStatusMgr::ScenceChange(Character& executor)
{
    DisableSkillPaused();
    m_isInScreenChange = true;
    ++SceneChangeCount;
    Move(executor, BattlePositionHelper::m_manShowSpace);
    m_battle.embattle.m_inManShowSpace = true;
    const BattleHooks& hooks = BattleHooks::Instance();
    hooks.switchMainCamera(false);
    BattleScenceHelper::HideScenesBuilding();
    hooks.hideBattleUIView(true);
}

void SkillMaskStatusMgr::ScenceResume(Character& executor)
{
    m_isInScreenChange = false;
    --SceneChangeCount;
    Move(executor, -BattlePositionHelper::m_manShowSpace);
    m_battle.embattle.m_inManShowSpace = false;
    const BattleHooks& hooks = BattleHooks::Instance();
    hooks.switchMainCamera(true);
    // With two units away the count is 2, and the first return leaves 1, so the buildings stay
    // hidden until the second.
    if (SceneChangeCount == 0)
    {
        BattleScenceHelper::ShowScenesBuilding();
    }
    hooks.activeBattleView(m_battle.info.ViewType());
}

// --- layers

void SkillMaskStatusMgr::setCharacterHighLightLayer(Character& unit)
{
    SetHighLight(unit, true);
}

void SkillMaskStatusMgr::setCharacterDefaultLayer(Character& unit)
{
    SetHighLight(unit, false);
}

void SkillMaskStatusMgr::SetObjectToHighLightLayer(SceneObject* object)
{
    SetLayer(object, engine::Layer::HighLight);
}

void SkillMaskStatusMgr::setObjectToDefaultLayer(SceneObject* object)
{
    SetLayer(object, engine::Layer::Default);
}
