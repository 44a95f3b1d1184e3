/*
 * Sets up the prologue battle from the tables: it begins a battle, fills our team with the
 * player's role and four heroes who all get the same magic item, then writes the level's details
 * into the battle's info. Both table rows are read before BeginBattle, so a missing row leaves
 * without having begun a battle.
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

/// Position 0 is the player's; a role that the table lacks is left out.
void AddRole(Battle& battle, const std::string& roleId, int32_t position, const tagMagicData* magic)
{
    if (const auto row = RoleCfgHelper::GetCfg(roleId))
    {
        battle.teams.AddRoleDataToOurTeam(
            0, std::make_shared<BattleRoleData>(*row, position == 0, position,
                                                FightForceFactory::CreateRoleFightForce(*row), magic));
    }
}

bool IsPlayerWoman()
{
    // Without a main role the answer is false, so the male role takes position 0.
    return GameData::MainRole() && GameData::MainRole()->Sex() == eSex::women;
}

} // namespace

void FirstBattleLogic::InitData()
{
    SCRIPT_OVERRIDE("FirstBattleLogic", "InitData");
    const auto cast = StoryBattleCfgHelper::Instance().GetStoryBattleCfg(std::to_string(BattleInfo::PrologueLevel));
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(BattleInfo::PrologueLevel);
    if (!cast || !level)
    {
        return;
    }
    Battle& battle = BattleDataMgr::BeginBattle();
    const auto magic =
        tagMagicData::CreateMagicItem(cast->magicID, {{ItemBag::Magic_Level, std::to_string(cast->magicLevel)}});
    int32_t position = 0;
    // The order of this list decides the positions. The counter also advances for a role that
    // AddRole leaves out, so the others keep their places: without a row for hero1ID the remaining
    // heroes still stand at 2, 3 and 4.
    for (const std::string& role :
         {IsPlayerWoman() ? cast->femaleID : cast->maleID, cast->hero1ID, cast->hero2ID, cast->hero3ID, cast->hero4ID})
    {
        AddRole(battle, role, position++, magic.get());
    }
    battle.info.CopyID = BattleInfo::PrologueLevel;
    battle.info.NoNeedShowBattleResult = true;
    battle.info.PlotDesc = level->storyLevel;
    battle.info.LowSetting = SpecialEvent::LowMem();
    battle.info.battleMode = eBattleMode::PROLOGRE_PVE;
    battle.info.SceneType = static_cast<BattleSceneType>(level->battleType);
}
