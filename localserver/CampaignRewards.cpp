/*
 * Answers the requests for rewards that need no fight. GiveReward picks the handler by the
 * request's type. The handlers that give something check their conditions first and return a
 * refusal before anything has changed; then they note in the player's records what has been taken,
 * which is what keeps it from being taken twice. Level records hold stars and the count of tries,
 * map records hold the boxes of a chapter. Sweeps are different in that they may be repeated, and
 * cost power and tickets or gold.
 */
#include "campaign/WorldMapCfgHelper.h"
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/TrialBattles.h"
#include "localserver/services/Trials.h"
#include "playerdata/UserRecords.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/CellParsers.h"
#include "tables/copy/FortuneResult.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <fmt/format.h>

using namespace CopyService;

// What the player gets without a battle: sweeps, star boxes, chests and the rewards of chapters.

namespace localserver
{

namespace
{

constexpr int32_t Coin = static_cast<int32_t>(eSpecialItemId::Coin);
constexpr int32_t Gold = static_cast<int32_t>(eSpecialItemId::Gold);
constexpr int32_t Power = static_cast<int32_t>(eSpecialItemId::Power);
constexpr int32_t SweepTicket = 806001;

// Trials have rules of their own, so they are sorted out first. For other levels the order of the
// checks decides which answer the player sees when several things are lacking.
EResultType MaySweep(Player& player, const CopyCfg& level, int32_t times)
{
    if (const auto trial = TrialWithLevel(player, level.levelID))
    {
        return MaySweepTrial(player, *trial, level.levelID, times);
    }
    const TagCopyLevelRecord record = LevelRecordOf(player, level.levelID);
    // Costs and counts are multiplied by `times`, so anything below 1 is turned away before that.
    // Three stars are needed to sweep.
    if (times < 1 || record.passStar < 3 || IsPaidByItsOwnService(player, level) || level.subtype == CopySubType::ONCE)
    {
        return NOT_OPEN;
    }
    // A resetNum of 0 means no limit. With 5 allowed and 3 used, two sweeps pass and three are
    // refused.
    if (level.resetNum > 0 && times > level.resetNum - record.currentCount)
    {
        return NOT_ENOUGH_TIMES;
    }
    // The product is made in 64 bits, as a large `times` from the request could overflow 32.
    return player.Amount(Power) < int64_t{level.succSubPower} * times ? NOT_ENOUGH_HP : SWEEP_SUCCESS;
}

/// Each missing ticket costs a gold, if the player agrees.
EResultType PayTickets(Player& player, int32_t times, bool mayCostGold)
{
    // Ten sweeps with seven tickets cost 7 tickets and 3 gold.
    const auto tickets = std::min<int64_t>(player.Amount(SweepTicket), times);
    if (tickets < times && !mayCostGold)
    {
        return NOT_ENOUGH_TICKET;
    }
    // The gold goes first because only this payment can fail: the tickets are never more than he
    // has. So a refusal leaves his tickets untouched.
    if (!player.Pay(Gold, times - tickets))
    {
        return NOT_ENOUGH_DIAMOND;
    }
    player.Pay(SweepTicket, tickets);
    return SWEEP_SUCCESS;
}

void GiveExtraRewards(Player& player, const CopyCfg& level)
{
    const auto items = SplitCell(level.extraRewards, ','); // trials have none
    const auto counts = SplitCell(level.extraRewardsNum, ',');
    // The two lists belong together by position: items "11,12" with counts "2,5" give two of 11
    // and five of 12. Whatever has no partner in the other list is left out.
    for (size_t i = 0; i < std::min(items.size(), counts.size()); ++i)
    {
        player.Give(ParseInt(items[i]), ParseInt(counts[i]));
    }
}

/// Tries that are left, and for a fortune level what his best fight there has brought, as far as it asks for so much.
void SweepTrial(Player& player, const CopyCfg& level, int32_t times, MsgCopyResponse& reply)
{
    const auto trial = TrialWithLevel(player, level.levelID);
    if (!trial)
    {
        return;
    }
    UseTries(player, *trial, times, 0);
    reply.set_copycount(TriesLeft(player, *trial));
    if (const auto gold = player.world.tables.Get<::FortuneResult>().Find(level.levelID))
    {
        // With a best of 8,000, a maximum of 5,000 and three sweeps he gets 15,000, and each sweep
        // in the reply shows 5,000.
        const int32_t coins = std::min(TrialOf(player, trial->id).coins[level.levelID], gold->max);
        player.Give(Coin, int64_t{coins} * times);
        for (TagSweepInfo& sweep : *reply.mutable_tagsweepinfolist())
        {
            sweep.add_tagitemlist(Write({.itemID = Coin, .itemNum = coins}));
        }
    }
}

// Nothing is taken or given until both MaySweep and PayTickets have agreed.
EResultType Sweep(Player& player, const MsgCopyRequest& request, MsgCopyResponse& reply)
{
    const auto level = LevelOf(player, request.levelid());
    const int32_t times = request.tagbattledata().battleclearingtime();
    EResultType result = MaySweep(player, *level, times);
    if (result == SWEEP_SUCCESS)
    {
        // The request's type says whether the player accepts paying gold for missing tickets.
        result = PayTickets(player, times, request.requesttype() == SWEEP_LEVEL_DIAMOND);
    }
    if (result != SWEEP_SUCCESS)
    {
        return result;
    }
    player.Pay(Power, int64_t{level->succSubPower} * times);
    // Worked out once, so all sweeps of a request bring the same spoils.
    const Spoils spoils = SpoilsOf(player, *level, false, player.world.clock.Now());
    for (int32_t i = 1; i <= times; ++i)
    {
        GiveSpoils(player, spoils);
        GiveExtraRewards(player, *level);
        TagSweepInfo& sweep = *reply.add_tagsweepinfolist();
        sweep.set_times(i);
        for (const TagItemInfo& item : spoils.items)
        {
            sweep.add_tagitemlist(Write(item));
        }
    }
    reply.set_especialitemidlist(JsonRecord::Write(RecordTypeOf<ESpecialItemInfo>(), &spoils.currencies));
    TagCopyLevelRecord record = LevelRecordOf(player, level->levelID);
    // The same count that MaySweep holds against resetNum next time.
    record.currentCount += times;
    SetLevelRecord(player, record);
    // Comes after the loop, because it adds its coins to the sweeps that are already in the reply.
    // For levels that aren't trials it does nothing.
    SweepTrial(player, *level, times, reply);
    player.Did({Deed::SweepLevel, level->levelID, times});
    return SWEEP_SUCCESS;
}

EResultType OpenStarBox(Player& player, const MapGiftRequest& request)
{
    const auto chapter = ChapterOf(player, request.mapid());
    const std::vector<std::string> gifts = StringUtils::Split(chapter->rewardGain, ',');
    const std::vector<std::string> stars = StringUtils::Split(chapter->rewardStar, ',');
    MapRecord record = MapRecordOf(player, chapter->id);
    std::vector<std::string> taken = StringUtils::Split(record.giftStates, ',');
    // The record may know fewer boxes than the chapter has: "1" with three gifts becomes "1", "0",
    // "0".
    taken.resize(gifts.size(), "0");
    // An empty part counts as a box that hasn't been taken, and the comparison below knows only
    // "0" for that.
    std::ranges::replace(taken, std::string(), std::string("0"));

    // The request counts boxes from 1. An index of 0 or less wraps round to a huge number, which
    // the check of the size below refuses.
    const auto box = static_cast<size_t>(request.index()) - 1;
    // The size has to be checked first, since the conditions after it use `box` to reach into the
    // lists.
    if (box >= std::min(gifts.size(), stars.size()) || taken[box] != "0" ||
        StarsIn(player, *chapter) < ParseInt(stars[box]))
    {
        return NOT_OPEN;
    }
    taken[box] = "1";
    record.giftStates = fmt::format("{}", fmt::join(taken, ","));
    SetMapRecord(player, record);

    const auto gift = player.world.tables.Get<GiftCfg>(ConfigMgr::Instance().m_GiftCfg).Find(gifts[box]);
    // A reward is written as "item:count" pairs, so "11:2,12:5" gives two of 11 and five of 12. A
    // pair without its count ends in an exception from at().
    for (const std::string& item : StringUtils::Split(gift->reward, ','))
    {
        const std::vector<std::string> parts = StringUtils::Split(item, ':');
        player.Give(ParseInt(parts.at(0)), ParseInt(parts.at(1)));
    }
    return GET_GIFT_SUCCESS;
}

// A chest belongs to a single level and opens once, after the level has been passed with at least
// one star. The chapter's record lists the levels whose chests are gone.
EResultType OpenChest(Player& player, int32_t levelId)
{
    const auto level = LevelOf(player, levelId);
    MapRecord record = MapRecordOf(player, level->mapID);
    const bool isTaken = std::ranges::count(record.rewardLvList, levelId) != 0;
    if (level->rewardInfo.empty() || isTaken || LevelRecordOf(player, levelId).passStar == 0)
    {
        return NOT_OPEN;
    }
    record.rewardLvList.push_back(levelId);
    SetMapRecord(player, record);
    GiveGift(player, level->rewardInfo);
    return Success;
}

// One reward for a whole chapter, due when its last level has been passed, however many stars the
// others have. A godBoxID of 0 means that the chapter has none.
EResultType OpenChapterReward(Player& player, int32_t mapId)
{
    const auto chapter = ChapterOf(player, mapId);
    MapRecord record = MapRecordOf(player, mapId);
    if (chapter->godBoxID == 0 || record.receiveChapterReward ||
        LevelRecordOf(player, chapter->endLevelId).passStar == 0)
    {
        return NOT_OPEN;
    }
    record.receiveChapterReward = true;
    SetMapRecord(player, record);
    GiveGift(player, std::to_string(chapter->godBoxID));
    return Success;
}

// Gives nothing: it replaces what was remembered about the map's animations by the four values of
// the request, so that they can be read back from the player's game data.
EResultType RememberAnimation(Player& player, const CopyService::MapAnimationState& seen)
{
    player.records.Change(DataSyn::USER_GAME_DATA,
                          player.id)["mapAnimationState"] = {{"normalMapId", seen.normalmapid()},
                                                             {"normalAnimState", seen.normalanimstate()},
                                                             {"eliteMapId", seen.elitemapid()},
                                                             {"eliteAnimState", seen.eliteanimstate()}};
    return Success;
}

} // namespace

// Takes a chapter's level ids as one unbroken range, both ends included; LevelOf is asked for
// every number in it.
int32_t StarsIn(const Player& player, const WorldMapCfg& chapter)
{
    int32_t stars = 0;
    for (int32_t id = chapter.startLevelId; id <= chapter.endLevelId; ++id)
    {
        const int32_t subtype = LevelOf(player, id)->subtype;
        // Only these two subtypes count. Three stars in one, two in the other and three in an
        // ordinary level make 5.
        const bool counts = subtype == CopySubType::BOSS_SMALL || subtype == CopySubType::BOSS_BIG;
        stars += counts ? LevelRecordOf(player, id).passStar : 0;
    }
    return stars;
}

EResultType GiveReward(Player& player, const MsgCopyRequest& request, MsgCopyResponse& reply)
{
    switch (request.requesttype())
    {
    case SWEEP_LEVEL_TICKET:
    case SWEEP_LEVEL_DIAMOND:
        return Sweep(player, request, reply);
    case GET_GIFT:
        return OpenStarBox(player, request.mapgiftrequest());
    case GET_COPY_BOX:
        // For a chest `index` carries the level's id, while for a star box it is the box's number
        // in the chapter.
        return OpenChest(player, request.mapgiftrequest().index());
    case GET_GOD_BOX:
        return OpenChapterReward(player, request.godgift().mapid());
    case Map_Animation:
        return RememberAnimation(player, request.mapanima());
    default:
        // A type that isn't handled here is refused by an exception, not by a result in the reply.
        throw Refusal{400, "no such request for a level"};
    }
}

} // namespace localserver
