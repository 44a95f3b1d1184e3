/*
 * Plays five modes for as long as time and attempts last. Most of them ask the server what comes
 * next, have Fights play it, report the outcome and ask again, so the answers say how far he is.
 * The towers and the war note a loss under the mode's bare name, which bars it for the day, and a
 * win under a name with its stage. Bosses and teams note nothing, and team waves are granted
 * without a fight.
 */
#include "Challenges.h"

#include "Fights.h"
#include "Game.h"
#include "Team.h"
#include "battle/BattleEnums.h"
#include "campaign/CopyCfgHelper.h"
#include "localserver/Armies.h"
#include "localserver/Gifts.h"
#include "localserver/services/TeamBattleTeams.h"
#include "localserver/services/UnendingWarFights.h"
#include "playerdata/RewardText.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomBoss/RandomBoss.pb.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "tables/ConfigMgr.h"
#include "teambattle/TeamBattleTables.h"

#include <algorithm>
#include <google/protobuf/stubs/strutil.h>

using namespace localserver;
using namespace MsgDef;

namespace balance
{

namespace
{

constexpr int32_t Score = 14; // of the team battle

/// As a report tells what a fight has left of a side.
std::string Write(const char* side, const std::vector<Outcome::Unit>& units)
{
    std::string left;
    for (const Outcome::Unit& unit : units)
    {
        // Here reduceLife carries the life that is left, not what was lost. The space at the end
        // lets the next entry or field follow.
        left += fmt::format("{} < userId: '{}' isDead: {} reduceLife: {} reduceEnegy: {} > ", side, unit.id,
                            unit.life > 0 ? "TOWER_LIVING" : "TOWER_DEAD", unit.life, unit.energy);
    }
    return left;
}

} // namespace

void ClimbBattleTower(Fights& fights)
{
    using namespace BattleTowerServer;
    Game& game = fights.game;
    // The inner message travels as bytes inside a quoted text field of the outer one, so it is
    // serialized and then escaped.
    const auto body = [](const char* type, const std::string& fields)
    { return google::protobuf::CEscape(MakeMessage(type, fields)->SerializeAsString()); };
    // Takes an empty message of the wanted type and returns it filled from the reply's body.
    const auto answer = [&game](auto reply)
    {
        reply.ParsePartialFromString(game.Answer<BattleTowerCommonRspMsg>().rspbody());
        return reply;
    };
    const auto next = [&]
    {
        game.Tell(MSG_BATTLE_TOWER, "reqType: OPEN_CHALLENGE_VIEW");
        return answer(OpenChallengeViewRspMsg());
    };
    // A negative group starts the tower over: reset, sweep from floor 1, wait for as long as the
    // answer to SWEEP_START says, and only then end the sweep.
    if (next().groupid() < 0)
    {
        game.Tell(MSG_BATTLE_TOWER, "reqType: RESET_BATTLE_TOWER_DATA");
        game.Tell(MSG_BATTLE_TOWER, "reqType: SWEEP_START reqBody: '{}'",
                  body("BattleTowerServer.SweepStartReqMsg", "floor: 1"));
        game.Wait(answer(SweepStartRspMsg()).totalneedseconds());
        game.Tell(MSG_BATTLE_TOWER, "reqType: SWEEP_END");
    }
    for (auto group = next(); group.groupid() > 0 && fights.MayTry("通天塔"); group = next())
    {
        // A group spans three floors. The start names its first and the end its last: group 4
        // begins at 4 * 3 - 2 = 10 and ends at 12.
        game.Tell(MSG_BATTLE_TOWER, "reqType: CHALLENGE_START reqBody: '{}'",
                  body("BattleTowerServer.ChallengeStartReqMsg",
                       fmt::format("floor: {} copyId: {}", group.groupid() * 3 - 2, group.copyid())));
        const auto fight = fights.FightAt(group.copyid());
        if (!fight)
        {
            break;
        }
        // The result is written as 1 or 0, since MakeMessage would take a bare word such as true
        // for an enum name.
        game.Ask(MSG_BATTLE_TOWER, "reqType: CHALLENGE_END reqBody: '{}'",
                 body("BattleTowerServer.ChallengeEndReqMsg",
                      fmt::format("floor: {} result: {:d}", group.groupid() * 3, fight->isWon)));
        fights.Note(fight->isWon ? fmt::format("通天塔 {}", group.groupid()) : "通天塔", fight->isWon);
    }
}

void ClimbTower(Fights& fights)
{
    Game& game = fights.game;
    const auto panel = [&]
    {
        game.Tell(MSG_TOWER, "towerType: TOWER_PANEL_INFO");
        return game.Answer<TowerService::MsgTowerResponse>().towerdata().towerbeatlist();
    };
    for (auto floors = panel(); std::ranges::count(floors, false) > 0 && fights.MayTry("封神台"); floors = panel())
    {
        // The number of floors beaten is also the index of the next one, counted from 0: with 3
        // beaten he fights for index 3, which is noted as floor 4. This relies on floors being
        // beaten in order.
        const auto floor = std::ranges::count(floors, true);
        const auto fight = fights.FightAt(CopyCfgHelper::TOWER);
        if (!fight)
        {
            break;
        }
        game.Tell(
            MSG_TOWER,
            "towerType: TOWER_END_FIGHT win: {} {} towerData < userId: '{}' currTowerID: {} canSweepFloor: 0 {} >",
            fight->isWon ? 1 : 2, Write("enemyHeroChangeList", fight->enemies), game.player.id, floor,
            Write("heroChageMap", fight->ours));
        if (fight->isWon)
        {
            game.Ask(MSG_TOWER, "towerType: TOWER_GET_REWARD towerID: {}", floor);
            fights.Note(fmt::format("封神台 {}", floor + 1), true);
        }
        else if (std::ranges::none_of(fight->ours, [](const auto& unit) { return unit.life > 0; }))
        {
            fights.Note("封神台", false); // whoever only ran out of time fights on with those who are left
        }
    }
}

void FightInWar(Fights& fights)
{
    Game& game = fights.game;
    // Chapters count from 1 and end at the first one without an id. A loss is noted for the whole
    // mode, so after it the later chapters still get their sweeps and buffs but no fight that day.
    for (int32_t chapter = 1; !WarChapterOf(game.player, chapter).id.empty(); ++chapter)
    {
        // The chapter fills the first placeholder, so the values belong to those in the fields.
        const auto ask = [&](const std::string& fields, const auto&... values)
        { game.Ask(MSG_MAGIC_SECRET, "chapterId: '{}' reqType: " + fields, chapter, values...); };
        const auto tell = [&](const std::string& fields, const auto&... values)
        { game.Tell(MSG_MAGIC_SECRET, "chapterId: '{}' reqType: " + fields, chapter, values...); };
        ask("GET_MS_SWEEP_REWARD");
        // The stars of a sweep pay for help in what is left, the dearest first.
        for (const int32_t buff : {3, 9, 6, 2, 8, 5, 1, 7, 4})
        {
            for (size_t step = 1; step <= WarChapterOf(game.player, chapter).sweepBuffData.size(); ++step)
            {
                // The dungeon's id is made of chapter and step: chapter 2, step 3 is 203.
                tell("EXCHANGE_SWEEP_BUFF exchangeReq < dungeonId: {} buffId: {} >", chapter * 100 + step, buff);
            }
        }
        while (fights.MayTry("无尽战火") && !WarChapterOf(game.player, chapter).selectableDungeons.empty())
        {
            const std::string easiest = WarChapterOf(game.player, chapter).selectableDungeons.front().dungeonKey;
            tell("ENTER_MS_FIGHT dungeonId: '{}'", easiest);
            const auto fight = fights.FightAt(170001, fmt::format("chapterID: '{}' optPara: '{}'", chapter, easiest));
            if (!fight)
            {
                break;
            }
            // An Outcome has at least 1 star even after a loss, so a lost fight has to be sent as
            // 0 explicitly.
            ask("GET_MS_SINGLE_REWARD dungeonId: '{}' finishState: '{}'", easiest, fight->isWon ? fight->stars : 0);
            ask("OPEN_REWARD_BOX rwdBox < itemID: '1' itemCount: 1 >");
            for (const int32_t buff : WarChapterOf(game.player, chapter).unselectedBuff)
            {
                tell("EXCHANGE_BUFF buffId: '{}'", buff);
            }
            fights.Note(fight->isWon ? "无尽战火 " + easiest : "无尽战火", fight->isWon);
        }
    }
}

// Each boss is fought until he is beaten, the server gives no army or the time is up. Losses
// aren't noted, so one leads straight to the next attempt.
void HuntBosses(Fights& fights)
{
    Game& game = fights.game;
    for (const std::string& boss : game.player.records.Ids(DataSyn::RANDOM_BOSS_DATA))
    {
        for (bool isAlive = true; isAlive && game.HasTime();)
        {
            game.Tell(MSG_RANDOM_BOSS, "msgType: APPLY_BATTLE bossID: '{}'", boss);
            const std::string army = game.Answer<RandomBoss::RandomBossMsgResponse>().army();
            if (army.empty())
            {
                break;
            }
            const Outcome fight = fights.Fight(170003, BattleSceneType::PVE_NORMAL_SERVER,
                                               {TextOf(ArmyOf(game.player, BestLineup(game.player)))}, {army});
            isAlive = !fight.isWon;
            // The first enemy unit stands for the boss, and its remaining life is what the server
            // is told.
            game.Ask(MSG_RANDOM_BOSS, "msgType: END_BATTLE bossID: '{}' curHp: {}", boss,
                     isAlive ? fight.enemies.front().life : 0);
        }
    }
}

/// Two others belong to it, who aren't here. So he gets what the waves bring, as often as the day allows, at each
/// difficulty that his level wins.
void FightInTeams(Fights& fights)
{
    constexpr int32_t Levels[] = {18, 18, 25, 25, 30, 38, 32}; // harder ones take as much as the last
    Game& game = fights.game;
    const auto difficulties =
        game.world.tables.Get<TeamBattleTeamCfg>(ConfigMgr::Instance().m_TeamBattleTeamCfg).ToList();
    // Tested before it is decremented, the index runs from the last difficulty down to 0, and an
    // empty list is skipped.
    for (size_t i = difficulties.size(); i-- > 0;)
    {
        const std::string& id = difficulties[i]->id;
        // Difficulties past the end of the table use its last entry: index 9 becomes 6 and needs
        // level 32.
        while (RoleOf(game.player, game.player.id).level >= Levels[std::min(i, std::size(Levels) - 1)] &&
               ChallengesLeft(game.player, id) > 0 && game.HasTime())
        {
            for (BattleTeam team{.hardID = id}; const auto wave = NextWave(game.world, team); ++team.wavesWon)
            {
                GiveAll(game.player, ParseRewards(wave->reward, ';', '_'));
                game.player.Give(Score, wave->scoreGain);
            }
            UserTeamBattleData fighter = TeamFighterOf(game.player);
            ++fighter.finishedHardMap[id].finishTimes;
            StoreTeamFighter(game.player, fighter);
            // Nothing was fought, so the time of a run is charged here: ten runs take 900 seconds.
            game.Pass(90);
        }
    }
    // What spirits' equipment takes.
    while (game.Ask(MSG_TEAM_BATTLE, "reqType: SCORE_EXCHANGE rewardID: '{}' count: 1",
                    game.player.Amount(805301) <= game.player.Amount(805302) * 2 ? 10 : 11))
    {
    }
}

} // namespace balance
