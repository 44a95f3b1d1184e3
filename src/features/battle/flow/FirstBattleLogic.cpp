/*
 * Sets up the prologue battle from one row of the story battle table. InitData reads that row and
 * the level's, begins a battle, puts the player and four heroes on its side, and last fills in the
 * battle's info. SetPlayerData and SetHeroData add to whatever battle is current, so they need one
 * that has begun.
 */
#include "battle/flow/FirstBattleLogic.h"

#include "battle/Battle.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/FightForceFactory.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/StoryBattleCfg.h"
#include "core/ScriptOverride.h"
#include "functional/SpecialEvent.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/role/RoleCfg.h"

namespace
{

// The weapon's level goes in as text, as a bag item's property.
std::shared_ptr<tagMagicData> PrologueMagic(int32_t id, int32_t level)
{
    return tagMagicData::CreateMagicItem(id, {{ItemBag::Magic_Level, std::to_string(level)}});
}

/// Position 0 is the player's.
void AddPrologueRole(const CONFIG_role::RoleCfg& role, int32_t position, const tagMagicData* magic)
{
    Battle::Current().teams.AddRoleDataToOurTeam(
        0, std::make_shared<BattleRoleData>(role, position == 0, position,
                                            FightForceFactory::CreateRoleFightForce(role), magic));
}

// Without a main role the answer is no, and InitData takes the male role.
bool IsPlayerWoman()
{
    return GameData::MainRole() && GameData::MainRole()->Sex() == eSex::women;
}

} // namespace

void FirstBattleLogic::SetPlayerData(const Role& role, int32_t magicId, int32_t magicLevel)
{
    if (role)
    {
        AddPrologueRole(*role, 0, PrologueMagic(magicId, magicLevel).get());
    }
}

void FirstBattleLogic::SetHeroData(const std::vector<Role>& roles, int32_t magicId, int32_t magicLevel)
{
    const auto magic = PrologueMagic(magicId, magicLevel);
    int32_t position = 0;
    for (const Role& role : roles)
    {
        // Counted before the role is tested, so a missing one leaves a gap: if the second of four
        // is missing, the others stand at 1, 3 and 4.
        ++position;
        if (role)
        {
            AddPrologueRole(*role, position, magic.get());
        }
    }
}

void FirstBattleLogic::InitData()
{
    SCRIPT_OVERRIDE("FirstBattleLogic", "InitData");
    const auto cast = StoryBattleCfgHelper::Instance().GetStoryBattleCfg(std::to_string(BattleInfo::PrologueLevel));
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(BattleInfo::PrologueLevel);
    // Both rows are needed before BeginBattle; if one is missing, no battle begins.
    if (!cast || !level)
    {
        return;
    }
    // Has to come before the roles, which AddPrologueRole puts into Battle::Current().
    Battle& battle = BattleDataMgr::BeginBattle();
    SetPlayerData(RoleCfgHelper::GetCfg(IsPlayerWoman() ? cast->femaleID : cast->maleID), cast->magicID,
                  cast->magicLevel);
    SetHeroData({RoleCfgHelper::GetCfg(cast->hero1ID), RoleCfgHelper::GetCfg(cast->hero2ID),
                 RoleCfgHelper::GetCfg(cast->hero3ID), RoleCfgHelper::GetCfg(cast->hero4ID)},
                cast->magicID, cast->magicLevel);
    battle.info.CopyID = BattleInfo::PrologueLevel;
    battle.info.NoNeedShowBattleResult = true;
    battle.info.PlotDesc = level->storyLevel;
    battle.info.LowSetting = SpecialEvent::LowMem();
    battle.info.battleMode = eBattleMode::PROLOGRE_PVE;
    battle.info.SceneType = static_cast<BattleSceneType>(level->battleType);
}
