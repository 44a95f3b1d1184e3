/*
 * Sets up a battle with five fighters and plays it up to the point where a test takes over. Fight
 * fills the prepared battle with fighters, drops and waves, and only then loads the scene. The
 * other methods work on the current battle, so they need Fight first. The destructor leaves the
 * battle while the engine still runs.
 */
#include "support/HudFight.h"

#include "battle/BattleEvents.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/rules/BaseDamageMode.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/TimeScale.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "ui/UIManager.h"

HudFight::HudFight()
{
    driver.isFierce = false;
}

HudFight::~HudFight()
{
    driver.Leave();
    TimeScale::EndSpeeds();
}

void HudFight::Fight(int32_t levelId, int32_t drops, eBattleMode mode)
{
    const bool isForTeams = mode == eBattleMode::THREE_TEAM_PK;
    Battle& battle = BattleDriver::Prepare(
        mode, isForTeams ? BattleSceneType::PVP_NORMAL_LOCAL : BattleSceneType::PVE_NORMAL_LOCAL, levelId);
    const auto weapon = tagMagicData::CreateMagicItem(602001, {{ItemBag::Magic_Level, "1"}});
    int32_t position = 0;
    for (const char* const role : {"100001_1", "201001_1", "202001_1", "203001_1", "204001_1"})
    {
        // Positions run from 0 to 4; only the fighter at 0 is the main one and carries the weapon.
        const bool isMain = position == 0;
        const auto fighter = std::make_shared<BattleRoleData>(*RoleCfgHelper::GetCfg(role), isMain, position, nullptr,
                                                              isMain ? weapon.get() : nullptr);
        // Both are set alike, so nobody starts hurt.
        fighter->m_FightForce->life = fighter->m_FightForce->curLife = 100000;
        battle.teams.AddRoleDataToOurTeam(0, fighter);
        ++position;
    }
    // With drops at 3 the list holds three entries of one item each, not one entry of three.
    battle.info.m_ItemList.assign(static_cast<size_t>(drops), {.itemID = 801001, .itemNum = 1});
    battle.waves.InitData();
    UIManager::Instance().ClearAllView(true); // as before every scene
    engine::Scene::Load(CopyCfgHelper::Instance().GetCopyCfg(levelId)->battleSceneID);
    // The assertion returns from the function it stands in, so Fight has to stay void.
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
}

void HudFight::ShowScreenOf(int32_t levelType)
{
    UIBattleMgr::Instance().HideBattleUIView(false);
    // The type is set after the old screen is hidden and before the new one is shown, so that both
    // calls below find it.
    Battle::Current().info.LevelType = levelType;
    UIBattleMgr::Instance().ShowBattleView();
    UIBattleMgr::Instance().InitBattleView();
    UIEventMgr::Raise(BattleEvent::IN_BATTLE, levelType);
    StepFor(0.1f);
}

Character& HudFight::Hero(int32_t modelId)
{
    return *Battle::Current().units.GetRoleByModelId(modelId, ePlayerCamp::Me);
}

Character& HudFight::Monster()
{
    // Needs at least one monster in the list.
    return *Battle::Current().units.GetMonsterList().front();
}

void HudFight::Hit(Character& unit, float damage)
{
    Battle::Current().damageMode.GetMode()->OnDamage(nullptr, unit, damage, false);
    // The number to show loses its fraction: 12.7 is passed on as 12.
    BattleHooks::Instance().showUnitHpDamage(unit, static_cast<int64_t>(damage), false, {});
}
