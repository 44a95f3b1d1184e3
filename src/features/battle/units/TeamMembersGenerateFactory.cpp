/*
 * Turns the role and monster data that a battle holds into units, one team or wave per call.
 * General chooses the calls by the type of battle and has the units placed once they exist. The
 * team functions read the current team and only then move its index on, so a further call brings
 * the next one. Enemies of a server battle come from the teams' role data, local ones from the
 * waves.
 */
#include "battle/units/TeamMembersGenerateFactory.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/EmbattleMgr.h"
#include "battle/units/HeroCreator.h"
#include "battle/units/MonsterCreator.h"
#include "battle/units/PlayerCreator.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyDataMgr.h"
#include "tables/plot/PlotTables.h"

#include <algorithm>

namespace
{
/// On the first visit to some levels the story sends heroes in place of the player's own.
bool DoesStoryAssist(int32_t level)
{
    const auto rows = CONFIG_plot::AssistHeroInfo::Values();
    // The order saves work: the record of the level is looked up only if the hook is set and the
    // story table names the level. A passStar of 0 counts as not yet passed; from 1 on, the
    // player's own heroes appear.
    return BattleHooks::Instance().createCacheAssist &&
           std::ranges::any_of(rows, [level](const auto& row) { return row->levelId == level; }) &&
           CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(level)->passStar == 0;
}

/// Puts on the field what the creator makes of each.
template <class Team, class Create>
void AddMonsters(Battle& battle, const Team& team, Create create)
{
    for (const auto& monster : team)
    {
        // A creator may return null; that monster is left out and the others still come.
        if (Character* unit = create(monster))
        {
            battle.units.addMonster(*unit);
        }
    }
}

void CreateWave(Battle& battle, Character* (*create)(Battle&, const BattleMonsterData&))
{
    // Without a current wave nothing is created and the index stays where it is. Otherwise it
    // moves on even if some monsters couldn't be made.
    if (const BattleMonsterControl::Wave* wave = battle.waves.GetCurrentMonsterTeamData())
    {
        AddMonsters(battle, *wave, [&](const BattleMonsterData& monster) { return create(battle, monster); });
        battle.waves.IncrementMonsterTeamIndex();
    }
}
} // namespace

namespace TeamMembersGenerateFactory
{

void CreateOurTeamWithPVE(Battle& battle)
{
    // Asked once before the loop, so that the same answer holds for the whole team.
    const bool doesStoryAssist = DoesStoryAssist(battle.info.CopyID);
    for (const BattleRoleControl::Role& role : battle.teams.GetTeamRoleDataFromOur())
    {
        if (role->IsMainPlayer)
        {
            PlayerCreator::create(battle, *role, nullptr, true);
        }
        else if (doesStoryAssist)
        {
            // This hero isn't created here when the story sends its own; it is only entered in the
            // damage statistics, as a hire on our side.
            battle.statistics.AddCharacterDamageValue(*role, ePlayerCamp::Me, ePlayerType::HIRE);
        }
        else
        {
            HeroCreator::create(battle, *role);
        }
    }
    BattleHooks::Instance().createCacheAssist();
    // Moved on only after the loop; doing it earlier would skip the current team.
    battle.teams.IncrementOurTeamIndex();
}

void CreateOurTeamWihtPVP(Battle& battle)
{
    InitPVP(battle, battle.teams.GetTeamRoleDataFromOur(), true);
    battle.teams.IncrementOurTeamIndex();
}

void CreateEnemyTeamWithServerPVP(Battle& battle)
{
    InitPVP(battle, battle.teams.GetTeamRoleDataFromEnemy(), false);
    battle.teams.IncrementEnenyTeamIndex();
}

void CreateEnemyTeamWithServerPVE(Battle& battle)
{
    // These enemies are role data from the server, not a wave, so the team index moves on and the
    // wave index doesn't.
    AddMonsters(battle, battle.teams.GetTeamRoleDataFromEnemy(),
                [&](const BattleRoleControl::Role& monster)
                { return MonsterCreator::CreateMonster(battle, *monster); });
    battle.teams.IncrementEnenyTeamIndex();
}

void CreateEnemyTeamWithPVE(Battle& battle)
{
    CreateWave(battle, MonsterCreator::CreateMonster);
}

void CreateEnemyTeamWithLocalPVP(Battle& battle)
{
    CreateWave(battle, MonsterCreator::CreatePVPMonster);
}

// Serves both sides, with isSelf telling the creators which one. What they return isn't used here,
// whereas monsters are put on the field by AddMonsters.
void InitPVP(Battle& battle, const BattleRoleControl::Team& team, bool isSelf)
{
    for (const BattleRoleControl::Role& role : team)
    {
        if (role->IsMainPlayer)
        {
            PlayerCreator::createPVP(battle, *role, nullptr, isSelf);
        }
        else
        {
            HeroCreator::createPVP(battle, *role, isSelf);
        }
    }
}

} // namespace TeamMembersGenerateFactory

namespace TeamMembersGenerateControl
{

void General(Battle& battle, BattleSceneType type)
{
    using namespace TeamMembersGenerateFactory;
    switch (type)
    {
    case BattleSceneType::PVE_NORMAL_LOCAL:
    case BattleSceneType::PVE_NORMAL_SERVER:
        // Only our team is made here; the enemies of such a battle need a call of their own.
        CreateOurTeamWithPVE(battle);
        battle.embattle.EmbattlePlayerPosition();
        break;
    case BattleSceneType::PVP_NORMAL_SERVER:
        CreateOurTeamWihtPVP(battle);
        CreateEnemyTeamWithServerPVP(battle);
        // Both teams must exist by now, since this places the units of the two sides.
        battle.embattle.EmbattleServerPVP();
        break;
    case BattleSceneType::PVP_NORMAL_LOCAL:
        CreateOurTeamWihtPVP(battle);
        CreateEnemyTeamWithLocalPVP(battle);
        battle.embattle.EmbattleLocalPVP();
        break;
    }
}

} // namespace TeamMembersGenerateControl
