/*
 * Plays the ranked bouts of two arenas for one player. Both loops ask the game for the player's
 * place, let ChooseRival pick from the offered rivals, fight through m_fights, report the result
 * and hand it to NoteRival. The two share m_lostTo, so a defeat in one arena also steers the
 * choice in the other.
 */
#include "Arenas.h"

#include "Fights.h"
#include "Game.h"
#include "Team.h"
#include "campaign/CopyCfgHelper.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"

#include <algorithm>

using namespace localserver;
using namespace MsgDef;

namespace balance
{

/// The best of those on offer whom he can hope to beat. He looks at three groups of them; of the last one, the weakest
/// will do.
template <class Offer>
std::string Arenas::ChooseRival(int32_t place, int64_t power, const Offer& offer) const
{
    std::string weakest;
    for (int32_t group = 0; group < 3; ++group)
    {
        // Starting afresh lets the first rival of a later group replace the earlier fallback; an
        // empty group leaves it as it was. If all three are empty, the result is an empty id.
        int64_t least = INT64_MAX;
        const auto rivals = offer();
        for (const auto& rival : rivals.listinfo())
        {
            const auto lost = m_lostTo.find(rival.userid());
            // After a defeat his power must have grown by more than 5%: beaten at 1000, he tries
            // again from 1051.
            const bool isStronger = lost == m_lostTo.end() || power * 20 > lost->second * 21;
            // Integer products avoid rounding: at power 1000 a rival of 1249 passes and one of
            // 1250 does not. The first match in list order wins.
            if (rival.place() < place && rival.fighting() * 4 < power * 5 && isStronger)
            {
                return rival.userid();
            }
            weakest = rival.fighting() < least ? rival.userid() : weakest;
            least = std::min<int64_t>(rival.fighting(), least);
        }
    }
    return weakest;
}

void Arenas::NoteRival(const std::string& rival, bool isWon, int64_t power, int32_t place, const char* arena)
{
    // A later defeat overwrites the stored power; a win leaves the entry in place.
    if (!isWon)
    {
        m_lostTo[rival] = power;
    }
    if (place == 1)
    {
        m_fights.Note(arena, true);
    }
}

void Arenas::FightInArena()
{
    Game& game = m_fights.game;
    const auto ask = [&](const std::string& fields, const auto&... values)
    {
        game.Tell(MSG_ARENA, "arenaType: " + fields, values...);
        return game.Answer<ArenaService::MsgArenaResponse>();
    };
    for (auto own = ask("GET_INFO").arenadata(); own.remaincount() > 0 && game.HasTime();)
    {
        game.Wait(static_cast<double>(own.cdtime()));
        const std::string rival = ChooseRival(own.place(), PowerOf(game.player), [&] { return ask("CHANGE_ENEMY"); });
        std::string team;
        for (const auto& [role, place] : BestLineup(game.player))
        {
            team += fmt::format("atkIdList < heroId: '{}' pos: {} > ", role, place);
        }
        ask("ARENA_FIGHT_PREPARE userId: '{}'", rival);
        ask("ARENA_FIGHT_START userId: '{}' {}", rival, team);
        const auto fight = m_fights.FightAt(CopyCfgHelper::ARENA, fmt::format("enemyUserId: '{}'", rival));
        // Without a result nothing is reported or noted, and the remaining attempts are left.
        if (!fight)
        {
            break;
        }
        game.Ask(MSG_ARENA, "arenaType: ARENA_FIGHT_FINISH userId: '{}' win: {:d}", rival, fight->isWon);
        // The fresh reply carries the new place for NoteRival and the remaining count that ends
        // the loop.
        own = ask("GET_INFO").arenadata();
        NoteRival(rival, fight->isWon, PowerOf(game.player), own.place(), "竞技场第一名");
    }
}

void Arenas::FightInPeakArena()
{
    Game& game = m_fights.game;
    const auto ask = [&](const std::string& fields, const auto&... values)
    {
        game.Tell(MSG_PEAK_ARENA, "arenaType: " + fields, values...);
        return game.Answer<PeakArenaService::MsgArenaResponse>();
    };
    std::vector<std::string> heroes = game.player.records.Ids(DataSyn::ROLE_BASE_ITEM);
    std::erase(heroes, game.player.id);
    std::string teams;
    for (size_t team = 1; team <= 3; ++team)
    {
        teams += fmt::format(" teams < teamId: {}", team);
        // Deals heroes out in turn: of seven, team 1 gets indices 0, 3 and 6 at positions 1 to 3,
        // team 2 gets 1 and 4, team 3 gets 2 and 5.
        for (size_t i = team - 1; i < heroes.size(); i += 3)
        {
            teams += fmt::format(" heroPositions < heroId: '{}' pos: {} >", heroes[i], i / 3 + 1);
        }
        teams += " >";
    }
    ask("CHANGE_HERO {}", teams);
    for (int32_t i = 0; i < 5 && game.HasTime(); ++i)
    {
        const int64_t power = game.player.records.Number(DataSyn::USER_GLOBAL_DATA_SYN, game.player.id, "fightingAll");
        const std::string rival =
            ChooseRival(ask("GET_DATA").arenadata().place(), power, [&] { return ask("CHANGE_ENEMY"); });
        if (ask("ARENA_FIGHT_START userId: '{}'", rival).arenaresulttype() != PeakArenaService::ARENA_SUCCESS)
        {
            break;
        }
        int32_t won = 0;
        int32_t lost = 0;
        // First to two wins, so at most three fights, numbered 0 to 2 by won + lost.
        while (won < 2 && lost < 2)
        {
            const std::string team = std::to_string(won + lost);
            const auto fight = m_fights.FightAt(
                CopyCfgHelper::PEAK_ARENA, fmt::format("posTypeKeyOfEnemy: '{}' enemyUserId: '{}'", team, rival), team);
            // A fight without a result counts as lost, which keeps the loop finite.
            ++(fight && fight->isWon ? won : lost);
        }
        // Integer division gives 1 for two wins and 0 for fewer.
        game.Ask(MSG_PEAK_ARENA, "arenaType: ARENA_FIGHT_FINISH userId: '{}' win: {}", rival, won / 2);
        NoteRival(rival, won == 2, power, ask("GET_DATA").arenadata().place(), "巅峰竞技场第一名");
        game.Wait(600);
    }
    game.Ask(MSG_PEAK_ARENA, "arenaType: GET_ALL_SCORE_REWARD");
}

} // namespace balance
