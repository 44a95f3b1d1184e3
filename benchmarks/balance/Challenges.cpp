#include "Challenges.h"

#include "Fights.h"
#include "Game.h"
#include "Team.h"
#include "battle/BattleEnums.h"
#include "localserver/Armies.h"
#include "localserver/services/TeamBattleTeams.h"
#include "localserver/services/UnendingWarFights.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomBoss/RandomBoss.pb.h"
#include "protocol/TowerService/TowerService.pb.h"

#include <algorithm>

using namespace localserver;
using namespace MsgDef;

namespace balance
{

void ClimbBattleTower(Fights& fights)
{
    using namespace BattleTowerServer;
    Game& game = fights.game;
    const auto ask = [&](int32_t what, const char* body = "", const std::string& fields = {})
    {
        BattleTowerCommonReqMsg request;
        request.set_reqtype(what);
        request.set_reqbody(fields.empty() ? "" : MakeMessage(body, fields)->SerializeAsString());
        game.Send(MSG_BATTLE_TOWER, request);
        return game.Answer<BattleTowerCommonRspMsg>().rspbody();
    };
    const auto next = [&]
    {
        OpenChallengeViewRspMsg group;
        group.ParsePartialFromString(ask(OPEN_CHALLENGE_VIEW));
        return group;
    };
    if (next().groupid() < 0)
    {
        ask(RESET_BATTLE_TOWER_DATA);
        ask(SWEEP_START, "BattleTowerServer.SweepStartReqMsg", "floor: 1");
        game.Wait(100);
        ask(SWEEP_END);
    }
    for (auto group = next(); group.groupid() > 0 && fights.MayTry("通天塔"); group = next())
    {
        ask(CHALLENGE_START, "BattleTowerServer.ChallengeStartReqMsg",
            fmt::format("floor: {} copyId: {}", group.groupid() * 3 - 2, group.copyid()));
        const auto fight = fights.FightAt(group.copyid());
        if (!fight)
        {
            break;
        }
        ask(CHALLENGE_END, "BattleTowerServer.ChallengeEndReqMsg",
            fmt::format("floor: {} result: {:d}", group.groupid() * 3, fight->isWon));
        fights.Note(fight->isWon ? fmt::format("通天塔 {}", group.groupid()) : "通天塔", fight->isWon);
    }
}

void ClimbTower(Fights& fights)
{
    Game& game = fights.game;
    const auto floor = [&]
    {
        game.Ask(MSG_TOWER, "towerType: TOWER_PANEL_INFO");
        const auto floors = game.Answer<TowerService::MsgTowerResponse>().towerdata().towerbeatlist();
        return std::ranges::count(floors, true);
    };
    while (floor() < 15 && fights.MayTry("封神台"))
    {
        const auto at = floor();
        const auto fight = fights.FightAt(190002);
        if (!fight)
        {
            break;
        }
        const auto write = [](const char* side, const std::vector<Outcome::Unit>& units)
        {
            std::string left;
            for (const Outcome::Unit& unit : units)
            {
                left += fmt::format("{} < userId: '{}' isDead: {} reduceLife: {} reduceEnegy: {} > ", side, unit.id,
                                    unit.life > 0 ? "TOWER_LIVING" : "TOWER_DEAD", unit.life, unit.energy);
            }
            return left;
        };
        game.Ask(MSG_TOWER,
                 "towerType: TOWER_END_FIGHT win: {} {} towerData < userId: '{}' currTowerID: {} canSweepFloor: 0 {} >",
                 fight->isWon ? 1 : 2, write("enemyHeroChangeList", fight->enemies), game.player.id, at,
                 write("heroChageMap", fight->ours));
        game.Ask(MSG_TOWER, "towerType: TOWER_GET_REWARD towerID: {}", at);
        const bool mayGoOn = std::ranges::any_of(fight->ours, [](const auto& unit) { return unit.life > 0; });
        fights.Note(fight->isWon ? fmt::format("封神台 {}", at + 1) : "封神台", fight->isWon || mayGoOn);
    }
}

void FightInWar(Fights& fights)
{
    Game& game = fights.game;
    for (int32_t chapter = 1; !WarChapterOf(game.player, chapter).id.empty(); ++chapter)
    {
        const auto ask = [&](const std::string& fields)
        { game.Ask(MSG_MAGIC_SECRET, "chapterId: '{}' reqType: {}", chapter, fields); };
        ask("GET_MS_SWEEP_REWARD");
        // The stars of a sweep pay for help in what is left, the dearest first.
        for (const int32_t buff : {3, 9, 6, 2, 8, 5, 1, 7, 4})
        {
            for (int32_t step = 1; step <= 8; ++step)
            {
                ask(fmt::format("EXCHANGE_SWEEP_BUFF exchangeReq < dungeonId: {} buffId: {} >", chapter * 100 + step,
                                buff));
            }
        }
        while (fights.MayTry("无尽战火") && !WarChapterOf(game.player, chapter).selectableDungeons.empty())
        {
            const std::string easiest = WarChapterOf(game.player, chapter).selectableDungeons.front().dungeonKey;
            ask(fmt::format("ENTER_MS_FIGHT dungeonId: '{}'", easiest));
            const auto fight = fights.FightAt(170001, fmt::format("chapterID: '{}' optPara: '{}'", chapter, easiest));
            if (!fight)
            {
                break;
            }
            ask(fmt::format("GET_MS_SINGLE_REWARD dungeonId: '{}' finishState: '{}'", easiest,
                            fight->isWon ? fight->stars : 0));
            ask("OPEN_REWARD_BOX rwdBox < itemID: '1' itemCount: 1 >");
            for (const int32_t buff : WarChapterOf(game.player, chapter).unselectedBuff)
            {
                ask(fmt::format("EXCHANGE_BUFF buffId: '{}'", buff));
            }
            fights.Note(fight->isWon ? "无尽战火 " + easiest : "无尽战火", fight->isWon);
        }
    }
}

void HuntBosses(Fights& fights)
{
    Game& game = fights.game;
    for (const std::string& boss : game.player.records.Ids(DataSyn::RANDOM_BOSS_DATA))
    {
        for (bool isAlive = true; isAlive && game.HasTime();)
        {
            game.Ask(MSG_RANDOM_BOSS, "msgType: APPLY_BATTLE bossID: '{}'", boss);
            const std::string army = game.Answer<RandomBoss::RandomBossMsgResponse>().army();
            if (army.empty())
            {
                break;
            }
            const Outcome fight = fights.Fight(170003, BattleSceneType::PVE_NORMAL_SERVER,
                                               {TextOf(ArmyOf(game.player, BestLineup(game.player)))}, {army});
            isAlive = !fight.isWon;
            game.Ask(MSG_RANDOM_BOSS, "msgType: END_BATTLE bossID: '{}' curHp: {}", boss,
                     isAlive ? fight.enemies.front().life : 0);
        }
    }
}

/// Two others belong to it, who aren't here. So he gets what the service gives for a win, as often as the day allows,
/// at each difficulty that his level wins.
void FightInTeams(Fights& fights)
{
    constexpr int32_t Score = 14;
    constexpr int32_t Levels[] = {18, 18, 25, 25, 30, 38, 32}; // that win, for each difficulty
    Game& game = fights.game;
    for (int32_t difficulty = 7; difficulty >= 1; --difficulty)
    {
        const std::string id = std::to_string(difficulty);
        while (ChallengesLeft(game.player, id) > 0 &&
               RoleOf(game.player, game.player.id).level >= Levels[difficulty - 1] && game.HasTime())
        {
            UserTeamBattleData fighter = TeamFighterOf(game.player);
            ++fighter.finishedHardMap[id].finishTimes;
            StoreTeamFighter(game.player, fighter);
            game.player.Give(Score, 10 * difficulty + 15);
            game.player.Give(Coin, 2000 * (difficulty + 1));
            game.player.Give(801001, difficulty / 2 + 1);
            game.player.Give(801002, difficulty / 2 + 1);
            game.Pass(90);
        }
    }
    while (game.player.Pay(Score, 40))
    {
        game.player.Give(game.player.Amount(805301) <= game.player.Amount(805302) * 2 ? 805301 : 805302, 1);
    }
}

} // namespace balance
