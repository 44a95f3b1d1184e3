#include "Campaign.h"

#include "Fights.h"
#include "Game.h"
#include "Growth.h"
#include "Team.h"
#include "localserver/services/Campaign.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/copy/FortuneResult.h"

#include <algorithm>

using namespace localserver;
using namespace MsgDef;

namespace balance
{

namespace
{

std::string NameOf(const Player& player, int32_t level)
{
    return fmt::format("{} {}", LevelOf(player, level)->name, level);
}

/// One of the campaign or a trial. False when there is no fight.
bool FightLevel(Fights& fights, int32_t level)
{
    Game& game = fights.game;
    game.Ask(MSG_CopyService, "requestType: BATTLE_ITEMS_BACK levelId: {}", level);
    const bool isOpen = game.Answer<CopyService::MsgCopyResponse>().eresulttype() == CopyService::ITEM_BACK;
    const auto fight = isOpen ? fights.FightAt(level) : std::nullopt;
    if (!fight)
    {
        return false;
    }
    const auto coins = game.world.tables.Get<::FortuneResult>().Find(level); // where they rain
    std::string heroes;
    for (const std::string& role : BestTeam(game.player))
    {
        heroes += role == game.player.id ? "" : fmt::format("heroId: '{}' ", role);
    }
    game.Ask(MSG_CopyService,
             "requestType: BATTLE_CLEARING levelId: {0} tagBattleData < levelId: {0} battleClearingTime: 1 "
             "battleStatus: {1} starLevel: {2} {3} fortuneResult < gainGoldCount: {4} > >",
             level, fight->isWon ? "WIN" : "FAIL", fight->stars, heroes, coins && fight->isWon ? coins->max : 0);
    fights.Note(NameOf(game.player, level), fight->isWon);
    return true;
}

} // namespace

void PlayCampaign(Fights& fights)
{
    Game& game = fights.game;
    const auto starsIn = [&](int32_t level) { return LevelRecordOf(game.player, level).passStar; };
    const auto sweep = [&](int32_t level, int64_t times)
    {
        game.Pass(2);
        return starsIn(level) == 3 && game.Ask(MSG_CopyService,
                                               "requestType: SWEEP_LEVEL_DIAMOND levelId: {0} "
                                               "tagBattleData < levelId: {0} battleClearingTime: {1} >",
                                               level, times);
    };
    constexpr int32_t Levels[] = {110101, 110102, 110103, 110104, 110105, 110201, 110202,
                                  110203, 110204, 110205, 120101, 120102, 120201, 120202};
    for (const int32_t level : Levels)
    {
        // Each visit he tries twice, and once for better stars.
        for (int32_t tries = 0; tries < 2 && starsIn(level) == 0 && game.HasTime() && FightLevel(fights, level);
             ++tries)
        {
            UseSpoils(game);
        }
        if (starsIn(level) % 3 != 0 && game.HasTime())
        {
            FightLevel(fights, level);
        }
    }
    for (const int32_t elite : {120202, 120201, 120102, 120101})
    {
        sweep(elite, 3) || sweep(elite, 2) || sweep(elite, 1);
    }
    // The rest of his stamina goes where his team's next pieces are, or else soul stones.
    for (bool isFurther = true; isFurther && game.player.Amount(Stamina) >= 6;)
    {
        auto pieces = PiecesNeeded(game.player);
        constexpr int32_t Farthest[] = {110205, 110203, 110105, 110103};
        const int32_t level = pieces[700001] > 0 || pieces[700002] > 0   ? 110101
                              : pieces[700003] > 0 || pieces[700004] > 0 ? 110102
                              : pieces[700005] > 0 || pieces[700006] > 0 ? 110104
                                                                         : Farthest[game.player.Amount(Stamina) % 4];
        isFurther = sweep(level, std::min<int64_t>(game.player.Amount(Stamina) / 6, 5)) || sweep(110101, 1);
    }
}

void PlayTrials(Fights& fights)
{
    Game& game = fights.game;
    for (const int32_t first : {130101, 140101, 150101, 150201})
    {
        for (int32_t level = first + 4; level >= first; --level)
        {
            while (fights.MayTry(NameOf(game.player, level)) && FightLevel(fights, level))
            {
            }
        }
    }
}

} // namespace balance
