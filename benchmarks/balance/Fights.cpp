/*
 * Plays the player's fights and keeps book of them. FightAt gets both armies from the server and
 * passes them to Fight, which gives the client his current level, plays the battle and charges its
 * time. Neither notes the result: callers hand it to Note, and ask MayTry before the next attempt.
 */
#include "Fights.h"

#include "Game.h"
#include "Team.h"
#include "battle/BattleEnums.h"
#include "localserver/services/Campaign.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <iostream>

using namespace localserver;

namespace balance
{

Outcome Fights::Fight(int32_t level, BattleSceneType type, const Armies& ours, const Armies& enemies)
{
    const RoleBaseInfo own = RoleOf(game.player, game.player.id);
    Client::SetPlayer(own.id, own.modeId, own.level);
    const Outcome outcome = m_client.Fight(level, type, ours, enemies);
    // A battle of 120 seconds takes 120 / 2 + 8 = 68 of his time.
    game.Pass(outcome.seconds / 2 + 8); // at double speed
    return outcome;
}

std::optional<Outcome> Fights::FightAt(int32_t level, const std::string& more, const std::string& lineup)
{
    game.Tell(MsgDef::MSG_BATTLE_SERVER,
              "requestType: GetBattleInfo copyType: {} paraForCopy < copyId: {} posTypeKey: '{}' {} >",
              LevelOf(game.player, level)->levelType, level, lineup, more);
    const auto sides = game.Answer<BattleServer::BattleServerResponse>();
    if (sides.resulttype() != BattleServer::Success)
    {
        std::cout << fmt::format("day {}: a fight refused in level {} {}", game.Day(), level, more) << std::endl;
        return std::nullopt;
    }
    const Armies ours(sides.myarmyinfo().begin(), sides.myarmyinfo().end());
    const Armies enemies(sides.enemyarmyinfo().begin(), sides.enemyarmyinfo().end());
    // No enemy army means that he fights the level's own monsters.
    return Fight(level, enemies.empty() ? BattleSceneType::PVE_NORMAL_LOCAL : BattleSceneType::PVP_NORMAL_SERVER, ours,
                 enemies);
}

void Fights::Note(const std::string& what, bool isWon)
{
    if (!isWon)
    {
        // Kept with the day, so a loss bars him only until the next one, while m_won holds for the
        // whole run and tells each win once.
        m_lost.insert({game.Day(), what});
    }
    else if (m_won.insert(what).second)
    {
        std::cout << fmt::format("day {}, level {}, power {}: {}", game.Day(),
                                 RoleOf(game.player, game.player.id).level, PowerOf(game.player), what)
                  << std::endl; // at once, as a month takes minutes
    }
}

bool Fights::MayTry(const std::string& what) const
{
    return game.HasTime() && !m_lost.contains({game.Day(), what});
}

} // namespace balance
