/*
 * Takes bets on matches still in preparation, shows their odds and pays winners by mail. A bet
 * lives in two of the player's records under the match id: one holds his stake, the other the
 * match and odds as he saw them. The second also tells whether the bet is settled, because it
 * names no winner until SettleBet writes one. Stakes of all players add up in a state of the
 * world, on top of starting bets computed from guild strength. A match id divided by 100 gives its
 * session, which is how old bets are recognised.
 */
#include "localserver/services/CompetitionBets.h"

#include "engine/base/Random.h"
#include "guild/competition/GCompGuessRecords.h"
#include "guild/competition/GCompTables.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>

using groupCompetition::ReqAllGuessInfo;
using groupCompetition::ReqNewGuess;
using groupCompetition::RspAllGuessInfo;
using groupCompetition::RsqNewGuess;

namespace localserver
{

namespace
{

constexpr auto Coin = static_cast<int32_t>(eSpecialItemId::Coin);

/// What players have bet this season, by match and guild; chance has bet before them.
struct CompetitionPots
{
    int32_t session = 0;
    // Both maps are keyed by PotOf and hold the same keys, because Bet writes to the two together.
    std::map<std::string, int64_t> coins;
    std::map<std::string, int32_t> players;
};
RECORD_FIELDS(CompetitionPots, session, coins, players)

CompetitionPots& PotsOf(World& world)
{
    CompetitionPots& pots = world.states.Get<CompetitionPots>();
    // The first use in a new session drops the pots of the old one, so callers must come through
    // here and not read the state directly.
    if (pots.session != SeasonOf(world).session)
    {
        pots = {.session = SeasonOf(world).session};
    }
    return pots;
}

std::shared_ptr<const GCompGeneralCfg> BettingRules(World& world)
{
    const auto rows = world.tables.Get<GCompGeneralCfg>(ConfigMgr::Instance().m_GCompGeneralCfg);
    // Only the first row counts, so the table must have at least one.
    return *rows.begin();
}

std::string PotOf(int32_t matchId, const std::string& guild)
{
    // A guild can play several matches in a season, and each needs a pot of its own: match 1203
    // and guild g7 give "1203 g7".
    return std::to_string(matchId) + " " + guild;
}

/// Before the players, everybody has bet as the chances are: so no side pays more than the other in the long run.
int32_t FirstBets(const GCompMatchData& match, const GCompGroupInfo& guild)
{
    const std::string both = PotOf(match.matchId, {});
    // Seeded by the match alone, so both sides take their shares of the same sum and repeated
    // calls agree. With a sum of 100000 coins and strengths of 3 and 2, the sides get 60000 and
    // 40000.
    const int32_t coins = engine::Random(static_cast<uint32_t>(std::hash<std::string>()(both))).Range(400, 1600) * 100;
    return coins * StrengthOf(guild) / (StrengthOf(*match.groupA) + StrengthOf(*match.groupB));
}

GCompGuessGroupInfo Side(World& world, const GCompMatchData& match, const GCompGroupInfo& guild)
{
    const CompetitionPots& pots = PotsOf(world);
    const std::string pot = PotOf(match.matchId, guild.groupId);
    // The seed is made of match and guild, so the number of players doesn't jump each time the
    // side is shown.
    engine::Random random(static_cast<uint32_t>(std::hash<std::string>()(pot)));
    GCompGuessGroupInfo side{.groupId = guild.groupId,
                             .groupName = guild.groupName,
                             .groupIcon = guild.groupIcon,
                             .totalCoin = FirstBets(match, guild),
                             .totalPlayer = random.Range(10, 60)};
    // One lookup serves both maps. Without an entry no player has bet on this side, and the
    // starting numbers stand alone.
    if (pots.coins.contains(pot))
    {
        side.totalCoin += pots.coins.at(pot);
        side.totalPlayer += pots.players.at(pot);
    }
    return side;
}

std::string LevelName(GCompMatchTopType level)
{
    // The number of the level is the index, so it must lie between 0 for the round of sixteen and
    // 3 for the final.
    constexpr const char* Names[] = {"十六强赛", "八强赛", "半决赛", "决赛"};
    return Names[static_cast<int32_t>(level)];
}

/// What was lost on one side is won on the other.
GCompGuessBaseInfoSyn Describe(World& world, const GCompMatchData& match)
{
    GCompGuessBaseInfoSyn info{.id = std::to_string(match.matchId),
                               .matchId = match.matchId,
                               .groupA = Side(world, match, *match.groupA),
                               .groupB = Side(world, match, *match.groupB),
                               .baseCoin = BettingRules(world)->betOriginal,
                               .winGroupId = match.winner,
                               .sessionId = match.matchId / 100,
                               .eventsType = LevelName(match.topType),
                               .minRate = BettingRules(world)->minBetRate};
    const int32_t before = SeasonOf(world).size == GCompMatchNumType::Num16 ? 16 : 8; // guilds, and matches so far
    // Turns the position in the whole bracket into one within its level. With sixteen guilds,
    // level 2 comes after 16 - (16 >> 2) = 12 matches, so position 13 becomes 1. With eight
    // guilds, 8 - 4 = 4 matches come before it, and position 5 becomes 1.
    info.fightNum = match.position - (before - (16 >> static_cast<int32_t>(match.topType)));
    const auto coins = static_cast<float>(info.groupA.totalCoin + info.groupB.totalCoin);
    for (GCompGuessGroupInfo* const side : {&info.groupA, &info.groupB})
    {
        // The rate is what one coin brings back, the stake included. With 60000 coins against
        // 40000, the sides get 1.67 and 2.5, and the minimum only lifts the rate of a heavy
        // favourite.
        const float rate = std::max(coins / static_cast<float>(side->totalCoin), BettingRules(world)->minBetRate);
        side->rate = std::round(rate * 100) / 100;
    }
    return info;
}

/// Until a match begins.
void TellOpenMatches(Player& player)
{
    // Starts with all matches on the player's list. Those still in preparation are taken out in
    // the loop, and what remains is removed from the list.
    std::vector<std::string> closed = player.records.Ids(DataSyn::GCompCanGuessItem);
    const GCompMatchSyn bracket = BracketOf(player);
    for (const auto& match : bracket.matches)
    {
        if (match->curStatus == GCompEventsStatus::Prepare)
        {
            const GCompGuessBaseInfoSyn info = Describe(player.world, *match);
            player.records.SetIfNew(DataSyn::GCompCanGuessItem, info.id, info);
            std::erase(closed, info.id);
        }
    }
    for (const std::string& id : closed)
    {
        player.records.Remove(DataSyn::GCompCanGuessItem, id);
    }
}

void SendCoins(Player& player, const std::string& title, const std::string& content, int64_t coins)
{
    SendMail(player, {.title = title, .content = content, .goods = std::to_string(Coin) + "~" + std::to_string(coins)});
}

bool IsIn(const GCompMatchData& match, const std::string& guild)
{
    // An empty id takes part in no match, even if a place in the bracket has an empty id too.
    return !guild.empty() && (match.groupA->groupId == guild || match.groupB->groupId == guild);
}

void GiveBack(Player& player, const GCompGuessTotalInfoSyn& bet)
{
    CompetitionPots& pots = PotsOf(player.world);
    const std::string pot = PotOf(bet.matchId, bet.groupId);
    if (pots.coins.contains(pot)) // else it has ended with its season
    {
        pots.coins[pot] -= bet.coinCount;
        --pots.players[pot];
    }
    SendCoins(player, "帮派争霸竞猜退还", "你竞猜的比赛没有结果，铜钱已退还。", bet.coinCount);
}

void Bet(Player& player, const ReqNewGuess& request, RsqNewGuess& reply)
{
    const auto refuse = [&reply](groupCompetition::GCResultType why, const char* tip)
    {
        reply.set_rsttype(why);
        reply.set_tipmsg(tip);
    };
    const std::string id = std::to_string(request.matchid());
    const auto match = FindMatch(player, request.matchid());
    const auto amounts = BettingRules(player.world)->BetAmountList();
    if (!match || !IsIn(*match, request.groupid()) || match->curStatus != GCompEventsStatus::Prepare)
    {
        return refuse(groupCompetition::DATA_ERROR, "这场比赛不能竞猜");
    }
    // The match id is the key of the record, so a second bet would overwrite the first.
    if (player.records.Find(DataSyn::GCompSelfGuess, id))
    {
        return refuse(groupCompetition::DATA_ERROR, "每场比赛只能竞猜一次");
    }
    // The amounts are configured as texts, so the coins are compared as text and must equal a
    // listed amount exactly.
    if (std::ranges::find(amounts, std::to_string(request.coin())) == amounts.end())
    {
        return refuse(groupCompetition::DATA_ERROR, "请选择竞猜金额");
    }
    // Paying is the last check: a refused bet costs nothing, and nothing below can refuse any
    // more.
    if (!player.Pay(Coin, request.coin()))
    {
        return refuse(groupCompetition::COIN_NOT_ENOUGH, "铜钱不足");
    }
    // At the odds that he was shown: his own bet changes them.
    GCompGuessBaseInfoSyn info = Describe(player.world, *match);
    // He already counts among the players of his side, although the pots learn of him only further
    // down. The coins stay as they were, since they belong to the odds.
    ++(request.groupid() == info.groupA.groupId ? info.groupA : info.groupB).totalPlayer;
    player.records.Set(DataSyn::GCompSelfGuessDetail, id, info);
    CompetitionPots& pots = PotsOf(player.world);
    const std::string pot = PotOf(match->matchId, request.groupid());
    pots.coins[pot] += request.coin();
    ++pots.players[pot];
    player.records.Set(DataSyn::GCompSelfGuess, id,
                       GCompGuessTotalInfoSyn{.id = id,
                                              .userID = player.id,
                                              .matchId = request.matchid(),
                                              .coinCount = request.coin(),
                                              .groupId = request.groupid(),
                                              .sessionId = request.matchid() / 100});
    // This bet has moved the odds of the match, so the list of open matches is written anew.
    TellOpenMatches(player);
    reply.set_rsttype(groupCompetition::SUCCESS);
}

bool IsUndecided(const Player& player, const std::string& bet)
{
    // A bet without its detail counts as decided, so SettleBet doesn't try to read what isn't
    // there.
    return player.records.Find(DataSyn::GCompSelfGuessDetail, bet) &&
           player.records.Get<GCompGuessBaseInfoSyn>(DataSyn::GCompSelfGuessDetail, bet).winGroupId.empty();
}

void Forget(Player& player, const std::string& bet)
{
    // Both records go together: a stake without its detail would never be settled.
    player.records.Remove(DataSyn::GCompSelfGuess, bet);
    player.records.Remove(DataSyn::GCompSelfGuessDetail, bet);
}

void SettleBet(Player& player, const std::string& id)
{
    const auto match = FindMatch(player, ParseInt(id));
    // This check has to follow FindMatch, which may have settled this very bet. Going on would pay
    // or refund it twice.
    if (!IsUndecided(player, id)) // to find it has ended the match day, which settles all bets
    {
        return;
    }
    auto bet = player.records.Get<GCompGuessTotalInfoSyn>(DataSyn::GCompSelfGuess, id);
    // He was away for more than a season, or has changed his guild, which takes another one's place in the bracket.
    if (!match || !IsIn(*match, bet.groupId) || IsUnfought(player, *match))
    {
        GiveBack(player, bet);
        return Forget(player, id);
    }
    // The match is still to be decided. The bet stays untouched until a later settling.
    if (match->winner.empty())
    {
        return;
    }
    auto info = player.records.Get<GCompGuessBaseInfoSyn>(DataSyn::GCompSelfGuessDetail, id);
    // Writing the winner ends the undecided state, so the bet can't be paid again. Lost bets are
    // marked too, but get no mail.
    info.winGroupId = match->winner;
    player.records.Set(DataSyn::GCompSelfGuessDetail, id, info);
    if (match->winner == bet.groupId)
    {
        const double rate = bet.groupId == info.groupA.groupId ? info.BetRateA() : info.BetRateB();
        bet.isGetReward = true;
        player.records.Set(DataSyn::GCompSelfGuess, id, bet);
        // A stake of 1000 at a rate of 2.5 sends 2500 coins. The stake is part of that, since Bet
        // has taken it.
        SendCoins(player, "帮派争霸竞猜奖励", "你竞猜的帮派获胜了，请收下奖励。", std::lround(bet.coinCount * rate));
    }
}

} // namespace

/// Bets are forgotten with their season.
void SettleBets(Player& player)
{
    for (const std::string& id : player.records.Ids(DataSyn::GCompSelfGuess))
    {
        if (IsUndecided(player, id))
        {
            SettleBet(player, id);
        }
        else if (ParseInt(id) / 100 < SeasonOf(player.world).session)
        {
            // Id 1203 belongs to session 12, so a decided bet on it can be seen until session 13
            // begins. An undecided one isn't dropped here, however old: SettleBet has to pay or
            // refund it first.
            Forget(player, id);
        }
    }
}

void AddCompetitionBets(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_COMPETITION_QUIZ, Bet);
    services.Add(MsgDef::MSG_GROUP_COMPETITION_QUIZ_SYN,
                 [](Player& player, const ReqAllGuessInfo&, RspAllGuessInfo& reply)
                 {
                     TellOpenMatches(player);
                     reply.set_rsttype(groupCompetition::SUCCESS);
                 });
    services.onSettle.push_back(
        [](Player& player)
        {
            SettleBets(player);
            // Only a list that has entries is kept up to date. A player whose list is empty gets
            // open matches when he asks for them or places a bet.
            if (!player.records.Ids(DataSyn::GCompCanGuessItem).empty())
            {
                TellOpenMatches(player);
            }
        });
}

} // namespace localserver
