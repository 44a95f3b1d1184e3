/*
 * Plays the player's campaign and his trials by sending requests to the server and fighting what
 * it opens. Both lead through FightLevel, which asks for a level, lets Fights play it, reports the
 * result and notes it. PlayCampaign fights first, then opens boxes and sweeps last, so stars won
 * in this visit already count there. PlayTrials leans on the notes: a loss ends the tries at that
 * difficulty for the day.
 */
#include "Campaign.h"

#include "Fights.h"
#include "Game.h"
#include "Growth.h"
#include "Team.h"
#include "campaign/WorldMapCfgHelper.h"
#include "localserver/services/Campaign.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/copy/FortuneResult.h"
#include "tables/pve/PveTables.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

using namespace localserver;
using namespace MsgDef;

namespace balance
{

namespace
{

// Note and MayTry compare this text, so both have to get it from here. The id keeps levels of the
// same name apart.
std::string NameOf(const Player& player, int32_t level)
{
    return fmt::format("{} {}", LevelOf(player, level)->name, level);
}

/// One of the campaign or a trial. False when there is no fight.
bool FightLevel(Fights& fights, int32_t level)
{
    Game& game = fights.game;
    game.Tell(MSG_CopyService, "requestType: BATTLE_ITEMS_BACK levelId: {}", level);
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
    // A lost fight is reported too, as FAIL and without coins. The true below means that it was
    // fought, not that it was won.
    game.Ask(MSG_CopyService,
             "requestType: BATTLE_CLEARING levelId: {0} tagBattleData < levelId: {0} battleClearingTime: 1 "
             "battleStatus: {1} starLevel: {2} {3} fortuneResult < gainGoldCount: {4} > >",
             level, fight->isWon ? "WIN" : "FAIL", fight->stars, heroes, coins && fight->isWon ? coins->max : 0);
    fights.Note(NameOf(game.player, level), fight->isWon);
    return true;
}

using Level = std::shared_ptr<const CopyCfg>;

/// All levels of the normal or of the elite chapters, in their order.
std::vector<Level> LevelsOf(int32_t type)
{
    std::vector<Level> levels;
    for (const auto& chapter : WorldMapCfgHelper::Instance().GetWorldMapList(type))
    {
        levels.insert(levels.end(), chapter->list.begin(), chapter->list.end());
    }
    return levels;
}

// A loss doesn't end the round: a level that isn't open just makes FightLevel return false, which
// ends its tries. Stars are read anew before each fight, so a win stops the loop. A level takes
// three fights at most: lost, won with 2 stars, and once more for the third.
void FightOn(Fights& fights, const std::vector<Level>& levels)
{
    const Game& game = fights.game;
    const auto starsIn = [&](const Level& level) { return LevelRecordOf(game.player, level->levelID).passStar; };
    for (const Level& level : levels)
    {
        // Each visit he tries twice, and once for better stars.
        for (int32_t tries = 0;
             tries < 2 && starsIn(level) == 0 && game.HasTime() && FightLevel(fights, level->levelID); ++tries)
        {
            UseSpoils(fights.game);
        }
        // Neither 0 nor 3 stars leave a remainder, so only a win with 1 or 2 is fought again.
        if (starsIn(level) % 3 != 0 && game.HasTime())
        {
            FightLevel(fights, level->levelID);
        }
    }
}

/// For stars, for levels and for the end of a chapter.
void OpenBoxes(Game& game)
{
    for (const auto& chapter : WorldMapCfgHelper::Instance().GetAll())
    {
        for (int32_t box = 1; box <= chapter->rewardNumber; ++box)
        {
            game.Ask(MSG_CopyService, "requestType: GET_GIFT mapGiftRequest < mapId: {} index: {} >", chapter->id, box);
        }
        for (const Level& level : chapter->list)
        {
            if (!level->rewardInfo.empty())
            {
                game.Ask(MSG_CopyService, "requestType: GET_COPY_BOX mapGiftRequest < mapId: {} index: {} >",
                         chapter->id, level->levelID);
            }
        }
        if (chapter->godBoxID != 0)
        {
            game.Ask(MSG_CopyService, "requestType: GET_GOD_BOX godGift < mapID: {} >", chapter->id);
        }
    }
}

// The two seconds pass even when the sweep is refused. Callers take false as the sign to ask for
// fewer or to stop.
bool Sweep(Game& game, const Level& level, int64_t times)
{
    game.Pass(2);
    return game.Ask(MSG_CopyService,
                    "requestType: SWEEP_LEVEL_DIAMOND levelId: {0} "
                    "tagBattleData < levelId: {0} battleClearingTime: {1} >",
                    level->levelID, times);
}

/// Where one of these items falls.
template <class IsWanted>
std::vector<Level> LevelsWith(const Player& player, const std::vector<Level>& levels, const IsWanted& isWanted)
{
    std::vector<Level> found;
    std::ranges::copy_if(levels, std::back_inserter(found),
                         [&](const Level& level)
                         {
                             const auto items = SpoilsOf(player, *level, false, player.world.clock.Now()).items;
                             return std::ranges::any_of(items, isWanted, &TagItemInfo::itemID);
                         });
    return found;
}

/// His stamina goes where his team's next pieces are, or else soul stones.
void SweepForTeam(Game& game, std::vector<Level> levels)
{
    std::erase_if(levels, [&](const Level& level) { return LevelRecordOf(game.player, level->levelID).passStar < 3; });
    const auto isSoulStone = [](int32_t item) { return item / 1000 == 704; };
    const std::vector<Level> withSoulStones = LevelsWith(game.player, levels, isSoulStone);
    for (bool isFurther = !levels.empty(); isFurther;)
    {
        // Worked out anew each round, since the last sweep may have brought some of the pieces.
        auto pieces = PiecesNeeded(game.player);
        const auto withPieces = LevelsWith(game.player, levels, [&](int32_t item) { return pieces[item] > 0; });
        const int64_t stamina = game.player.Amount(Stamina);
        // Pieces go first. Without them the stamina left picks among the soul stone levels, so the
        // choice shifts as it is spent: 50 with 4 such levels gives index 50 % 4 = 2. The first
        // level serves when neither is to be had.
        const Level& level = !withPieces.empty()      ? withPieces.front()
                             : withSoulStones.empty() ? levels.front()
                                                      : withSoulStones[stamina % withSoulStones.size()];
        // At most 5 sweeps at once, so that the pieces are counted again in between. 47 stamina at
        // 6 each would pay for 7, and 5 are asked for. The first false from Sweep ends the loop.
        isFurther = Sweep(game, level, std::min<int64_t>(stamina / level->succSubPower, 5));
    }
}

} // namespace

void PlayCampaign(Fights& fights)
{
    const std::vector<Level> normal = LevelsOf(CopyType::COPY_TYPE_NORMAL);
    const std::vector<Level> elite = LevelsOf(CopyType::COPY_TYPE_ELITE);
    FightOn(fights, normal);
    FightOn(fights, elite);
    OpenBoxes(fights.game);
    // From the last elite level back, each is asked for 3 sweeps, then 2, then 1 until one request
    // succeeds. The normal levels come afterwards, as SweepForTeam goes on until a sweep fails.
    for (auto level = elite.rbegin(); level != elite.rend(); ++level)
    {
        Sweep(fights.game, *level, 3) || Sweep(fights.game, *level, 2) || Sweep(fights.game, *level, 1);
    }
    SweepForTeam(fights.game, normal);
}

// The difficulties of a trial are listed with commas and taken from the last to the first: 1,2,3
// is played as 3, 2, 1. A level is fought again until it is lost or refused, then the one before
// it in the list gets its turn.
void PlayTrials(Fights& fights)
{
    Game& game = fights.game;
    for (const auto& trial : game.world.tables.Get<CONFIG_pve::copyInfo>())
    {
        std::vector<std::string> difficulties = StringUtils::Split(trial->degreeID, ',');
        std::ranges::reverse(difficulties);
        for (const std::string& difficulty : difficulties)
        {
            const int32_t level = ParseInt(game.world.tables.Get<CONFIG_pve::copyLevel>().Find(difficulty)->levelID);
            while (fights.MayTry(NameOf(game.player, level)) && FightLevel(fights, level))
            {
            }
        }
    }
}

} // namespace balance
