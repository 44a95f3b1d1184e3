#pragma once

#include "core/PSingleton.h"
#include "functional/EventStream.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

/// How the player stands with a level.
struct TagCopyLevelRecord
{
    int32_t levelId = 0;
    int32_t passStar = 0;     // 0 until it is won
    int32_t currentCount = 0; // battles since the last reset
    int32_t buyCount = 0;     // and how often more were bought
    int32_t state = 0;        // the last battle: above 0 won, below 0 lost
};
RECORD_FIELDS(TagCopyLevelRecord, levelId, passStar, currentCount, buyCount, state)

/// And with a chapter.
struct MapRecord
{
    std::string id;
    int32_t mapId = 0;
    std::string userId;
    std::string giftStates; // "1,0,0": which star boxes are taken
    bool receiveChapterReward = false;
    std::vector<int32_t> rewardLvList; // levels whose chest is taken

    std::vector<int32_t> listGift; // the same as giftStates
};
RECORD_FIELDS(MapRecord, id, mapId, userId, giftStates, receiveChapterReward, rewardLvList)

/// The player's progress in the campaign, and the rules built on it.
class CopyDataMgr : public PSingleton<CopyDataMgr>
{
public:
    // State of a star box or a chest.
    static constexpr int32_t STATE_GIFT_CAN = 0;
    static constexpr int32_t STATE_GIFT_NO = 1;
    static constexpr int32_t STATE_GIFT_GETED = 2;

    /// Never none: what the server hasn't told of is a record of zeros.
    std::shared_ptr<TagCopyLevelRecord> GetCopyLevelRecordByLevelID(int32_t levelId);
    std::shared_ptr<MapRecord> GetMapRecord(int32_t mapId);
    /// Fires the id of each level whose record comes with a win.
    FRP::IEventStream<int32_t> WinNotification() const { return winNotification; }

private:
    std::unordered_map<int32_t, std::shared_ptr<TagCopyLevelRecord>> dicLevel;
    std::unordered_map<int32_t, std::shared_ptr<MapRecord>> dicMap;
    FRP::EventStream<int32_t> winNotification;
};
