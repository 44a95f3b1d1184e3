/*
 * Keeps the player's records of levels and chapters by id, and answers the campaign's rules from
 * them and the config tables. The two Syn methods bring the server's messages into the maps
 * through Apply, while the rules read through Obtain, which adds a record of zeros for an unknown
 * id. The rules build on each other: stars on one level open the next, a chapter opens with its
 * first level and is finished with its last. Since a mere question can add a record, an id in a
 * map doesn't prove that the server has sent it.
 */
#include "campaign/CopyDataMgr.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyUtil.h"
#include "campaign/WorldMapCfgHelper.h"
#include "engine/base/Log.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

using DataSyn::MsgDataSyn;

namespace
{

/// The record of an id, which begins with zeros.
template <class T>
std::shared_ptr<T> Obtain(std::unordered_map<int32_t, std::shared_ptr<T>>& records, int32_t id, int32_t T::*field)
{
    // The new record stays in the map, so later calls for this id get the same object until a sync
    // replaces or removes it.
    std::shared_ptr<T>& record = records[id];
    if (!record)
    {
        record = std::make_shared<T>();
        (*record).*field = id;
    }
    return record;
}

/// whenStored gets each record that has come.
template <class T, class F>
void Apply(const MsgDataSyn& message, std::unordered_map<int32_t, std::shared_ptr<T>>& records, int32_t T::*field,
           F whenStored)
{
    const auto store = [&](const std::shared_ptr<T>& record)
    {
        // This swaps the pointer and leaves the old record untouched. Whoever has kept one from an
        // earlier call goes on seeing the old values and has to ask again.
        records[(*record).*field] = record;
        whenStored(*record);
    };
    switch (message.synoptype())
    {
    case DataSyn::UPDATE_LIST:
    {
        const auto items = DataSynHelper::ItemsOf<T>(message); // what can't be read leaves the old ones
        // A full list replaces everything: an id that it lacks reads as zeros from now on.
        records.clear();
        std::ranges::for_each(items, store);
        break;
    }
    case DataSyn::UPDATE_SINGLE:
        // An update for an id that isn't in the map is dropped. Records that Obtain has added
        // count as present, so these are updated.
        if (const auto record = DataSynHelper::FirstItemOf<T>(message); records.contains((*record).*field))
        {
            store(record);
        }
        break;
    case DataSyn::ADD_SINGLE:
        store(DataSynHelper::FirstItemOf<T>(message));
        break;
    case DataSyn::REMOVE_SINGLE:
        records.erase((*DataSynHelper::FirstItemOf<T>(message)).*field);
        break;
    default:
        break;
    }
}

} // namespace

std::shared_ptr<TagCopyLevelRecord> CopyDataMgr::GetCopyLevelRecordByLevelID(int32_t levelId)
{
    return Obtain(dicLevel, levelId, &TagCopyLevelRecord::levelId);
}

std::shared_ptr<MapRecord> CopyDataMgr::GetMapRecord(int32_t mapId)
{
    return Obtain(dicMap, mapId, &MapRecord::mapId);
}

// --- what is open

bool CopyDataMgr::IsOpen(int32_t levelId)
{
    const Level level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    // Without a level before it, a level is open from the start; otherwise a single star on that
    // one is enough.
    return level && (level->previousLevelID == 0 || GetCopyLevelRecordByLevelID(level->previousLevelID)->passStar > 0);
}

bool CopyDataMgr::IsOpenLevel(int32_t levelId)
{
    return IsOpenLevel(CopyCfgHelper::Instance().GetCopyCfg(levelId));
}

bool CopyDataMgr::IsOpenLevel(const Level& level)
{
    // One return gives two answers: a missing level is closed, and a level outside any chapter
    // (mapID 0) is open without further checks.
    if (!level || level->mapID == 0)
    {
        return level != nullptr;
    }
    const Chapter chapter = WorldMapCfgHelper::Instance().GetCfg(level->mapID);
    return chapter && GameData::MainRole()->Level() >= chapter->level && IsOpen(level->levelID);
}

bool CopyDataMgr::IsNormalOneWon(const CopyCfg& level)
{
    // IsOpenLevel doesn't include this rule, so an elite level needs both questions. Other types
    // pass without a look at relevantID.
    return level.levelType != CopyType::COPY_TYPE_ELITE || GetCopyLevelRecordByLevelID(level.relevantID)->passStar > 0;
}

bool CopyDataMgr::IsOpenMap(const Chapter& chapter, int32_t& reason)
{
    // The order matters. A null chapter has to be caught before the other tests read it, and when
    // both the level before and the role's level are lacking, only LevelBeforeNotWon is reported.
    reason = !chapter                                         ? NoSuchChapter
             : !IsOpen(chapter->startLevelId)                 ? LevelBeforeNotWon
             : GameData::MainRole()->Level() < chapter->level ? RoleLevelTooLow
                                                              : Open;
    return reason == Open;
}

bool CopyDataMgr::IsOpenMap(const Chapter& chapter)
{
    int32_t reason = Open;
    return IsOpenMap(chapter, reason);
}

bool CopyDataMgr::IsOpenMap(int32_t mapId)
{
    return IsOpenMap(WorldMapCfgHelper::Instance().GetCfg(mapId));
}

std::pair<bool, int32_t> CopyDataMgr::IsOpenMapNoOut(const Chapter& chapter)
{
    int32_t reason = Open;
    const bool isOpen = IsOpenMap(chapter, reason);
    return {isOpen, reason};
}

bool CopyDataMgr::IsFinishMap(int32_t mapId)
{
    const Chapter chapter = WorldMapCfgHelper::Instance().GetCfg(mapId);
    // Stars alone don't finish a chapter: its last level must also count as open, which includes
    // the role level that the chapter takes.
    return chapter && IsOpenLevel(chapter->endLevelId) &&
           GetCopyLevelRecordByLevelID(chapter->endLevelId)->passStar > 0;
}

CopyDataMgr::Chapter CopyDataMgr::GetCurMapCfg(int32_t levelType)
{
    Chapter current;
    for (const Chapter& chapter : WorldMapCfgHelper::Instance().GetWorldMapList(levelType))
    {
        // The highest id wins whatever the order of the list, and closed chapters are passed over:
        // with 1, 2 and 4 open and 3 closed, the result is 4.
        if ((!current || chapter->id > current->id) && IsOpenMap(chapter))
        {
            current = chapter;
        }
    }
    return current ? current : WorldMapCfgHelper::Instance().GetDefaultWorldMapCfg(levelType);
}

CopyDataMgr::Level CopyDataMgr::GetCurCopyCfg(int32_t levelType)
{
    return GetCurCopyCfg(GetCurMapCfg(levelType));
}

CopyDataMgr::Level CopyDataMgr::GetCurCopyCfg(const Chapter& chapter)
{
    if (!chapter || chapter->list.empty())
    {
        return nullptr;
    }
    // The search ends at the first closed level, so with open, open, closed, open the second one
    // is current. If all are open, find_if gives the end, and the one before that is the last
    // level. If the first is closed there is none before it, so the first itself is returned. The
    // list must not be empty for either.
    const auto firstClosed =
        std::ranges::find_if(chapter->list, [this](const Level& level) { return !IsOpenLevel(level); });
    return firstClosed == chapter->list.begin() ? chapter->list.front() : *std::prev(firstClosed);
}

CopyDataMgr::Chapter CopyDataMgr::GetMapOtherType(const Chapter& chapter, int32_t levelType)
{
    return chapter ? WorldMapCfgHelper::Instance().GetSameMap(*chapter, levelType) : nullptr;
}

// --- stars and what they bring

bool CopyDataMgr::IsCountStar(const CopyCfg& level)
{
    return level.levelType != CopyType::COPY_TYPE_BattleTower_Boss &&
           (level.subtype == CopySubType::BOSS_SMALL || level.subtype == CopySubType::BOSS_BIG);
}

int32_t CopyDataMgr::GetCountStar(const WorldMapCfg& chapter)
{
    int32_t stars = 0;
    for (const Level& level : chapter.list)
    {
        stars += IsCountStar(*level) ? GetCopyLevelRecordByLevelID(level->levelID)->passStar : 0;
    }
    return stars;
}

int32_t CopyDataMgr::GetStateGift(const WorldMapCfg& chapter, int32_t box)
{
    const std::vector<int32_t>& taken = GetMapRecord(chapter.id)->listGift;
    // Boxes count from 1 and the lists from 0, so box must be at least 1. Taken is asked first,
    // because the stars still suffice afterwards. With "1,0,0", star marks of 3, 6 and 9 and 7
    // stars, box 1 is taken, box 2 can be taken and box 3 can't yet. A box beyond the end of
    // giftStates counts as not taken.
    if (box <= std::ssize(taken) && taken[box - 1] >= 1)
    {
        return STATE_GIFT_GETED;
    }
    const bool hasStars =
        box <= std::ssize(chapter.rewardStarList) && GetCountStar(chapter) >= chapter.rewardStarList[box - 1];
    return hasStars ? STATE_GIFT_CAN : STATE_GIFT_NO;
}

bool CopyDataMgr::HasCanGainGift(const Chapter& chapter)
{
    // The null test sits in the loop's condition, so no chapter means no gift.
    for (int32_t box = 1; chapter && box <= std::ssize(chapter->rewardStarList); ++box)
    {
        if (GetStateGift(*chapter, box) == STATE_GIFT_CAN)
        {
            return true;
        }
    }
    return false;
}

int32_t CopyDataMgr::GetCopyBoxState(const CopyCfg& level)
{
    // Winning comes before the list of taken chests: without a star the answer is STATE_GIFT_NO
    // even for a listed level.
    if (GetCopyLevelRecordByLevelID(level.levelID)->passStar < 1)
    {
        return STATE_GIFT_NO;
    }
    const bool isTaken = std::ranges::count(GetMapRecord(level.mapID)->rewardLvList, level.levelID) > 0;
    return isTaken ? STATE_GIFT_GETED : STATE_GIFT_CAN;
}

// --- how often

bool CopyDataMgr::IsLoop(const CopyCfg& level)
{
    return level.subtype != CopySubType::ONCE;
}

bool CopyDataMgr::IsCanSweep(const TagCopyLevelRecord& record, const CopyCfg& level)
{
    return IsLoop(level) && record.passStar > 2;
}

bool CopyDataMgr::IsCanBuyTimes(const CopyCfg& level)
{
    return level.levelType == CopyType::COPY_TYPE_ELITE;
}

bool CopyDataMgr::IsTimesLimit(const CopyCfg& level)
{
    return level.resetNum > 0;
}

int32_t CopyDataMgr::GetCanBattleCount(int32_t levelId)
{
    const Level level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    // With 3 battles allowed and 4 fought this gives 0, not -1. A level without a limit (resetNum
    // 0) gives 0 as well, so ask IsTimesLimit before taking 0 for used up.
    return level ? std::max(level->resetNum - GetCopyLevelRecordByLevelID(levelId)->currentCount, 0) : 0;
}

CopyDataMgr::Sweeps CopyDataMgr::UpdateSweep(const CopyService::MsgCopyResponse& reply)
{
    if (reply.tagsweepinfolist().empty())
    {
        engine::Log::Error("服务器错误");
    }
    Sweeps sweeps;
    for (const CopyService::TagSweepInfo& sweep : reply.tagsweepinfolist())
    {
        // Each sweep gets its list even if none of its texts yields an item, so positions here
        // match those in the reply.
        std::vector<TagItemInfo>& items = sweeps.emplace_back();
        for (const std::string& text : sweep.tagitemlist())
        {
            if (const auto item = CopyUtil::DepartStringToItemInfo(text))
            {
                items.push_back(*item);
            }
        }
    }
    return sweeps;
}

// --- the server's records

bool CopyDataMgr::SynCopyLevelRecord(const MsgDataSyn& message)
{
    // The result only tells whether the message was of this kind. It is true even if Apply then
    // dropped the update.
    if (message.syntype() != DataSyn::COPY_LEVEL_RECORD)
    {
        return false;
    }
    // A full list passes through here too, so it fires for each level in it that has stars, not
    // just for a fresh win.
    Apply(message, dicLevel, &TagCopyLevelRecord::levelId,
          [this](const TagCopyLevelRecord& record) { fireWinStream(record); });
    return true;
}

bool CopyDataMgr::SynCopyMapRecord(const MsgDataSyn& message)
{
    if (message.syntype() != DataSyn::COPY_MAP_RECORD)
    {
        return false;
    }
    // RECORD_FIELDS leaves out listGift, so it has to be derived from giftStates whenever a record
    // comes. Without this GetStateGift would find no box taken.
    Apply(message, dicMap, &MapRecord::mapId,
          [](MapRecord& record) { record.listGift = GeneralListWithString(record.giftStates); });
    return true;
}

std::vector<int32_t> CopyDataMgr::GeneralListWithString(const std::string& text)
{
    std::vector<int32_t> numbers;
    // An empty text gives an empty list, and then every star box counts as not taken.
    if (!text.empty())
    {
        std::ranges::transform(StringUtils::Split(text, ','), std::back_inserter(numbers),
                               [](const std::string& number) { return ParseInt(number); });
    }
    return numbers;
}

void CopyDataMgr::fireWinStream(const TagCopyLevelRecord& record) const
{
    // Apply has put the record into the map by now, so a listener that asks for this level finds
    // its new stars.
    if (record.passStar > 0)
    {
        winNotification.Fire(record.levelId);
    }
}
