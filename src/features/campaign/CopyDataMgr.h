#pragma once

#include "core/PSingleton.h"
#include "functional/EventStream.h"
#include "playerdata/TagItemInfo.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

namespace CopyService
{
class MsgCopyResponse;
}
namespace DataSyn
{
class MsgDataSyn;
}
struct CopyCfg;
struct WorldMapCfg;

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
    using Level = std::shared_ptr<const CopyCfg>;
    using Chapter = std::shared_ptr<const WorldMapCfg>;

    // State of a star box or a chest.
    static constexpr int32_t STATE_GIFT_CAN = 0;
    static constexpr int32_t STATE_GIFT_NO = 1;
    static constexpr int32_t STATE_GIFT_GETED = 2;

    /// Never none: what the server hasn't told of is a record of zeros.
    std::shared_ptr<TagCopyLevelRecord> GetCopyLevelRecordByLevelID(int32_t levelId);
    std::shared_ptr<MapRecord> GetMapRecord(int32_t mapId);
    /// Fires the id of each level whose record comes with a win.
    FRP::IEventStream<int32_t> WinNotification() const { return winNotification; }

    // --- what is open

    /// The level before it is won.
    bool IsOpen(int32_t levelId);
    /// The same, and the main role has the level that its chapter takes.
    bool IsOpenLevel(int32_t levelId);
    bool IsOpenLevel(const Level& level);
    /// An elite level waits for its normal one, too.
    bool IsNormalOneWon(const CopyCfg& level);
    /// Why a chapter is closed.
    enum ClosedReason : int32_t
    {
        Open,
        NoSuchChapter,
        LevelBeforeNotWon,
        RoleLevelTooLow,
    };
    bool IsOpenMap(const Chapter& chapter, int32_t& reason);
    bool IsOpenMap(const Chapter& chapter);
    bool IsOpenMap(int32_t mapId);
    /// Both answers at once.
    std::pair<bool, int32_t> IsOpenMapNoOut(const Chapter& chapter);
    /// Its last level is won.
    bool IsFinishMap(int32_t mapId);

    /// The last chapter of a type that is open, or its first one while none is.
    Chapter GetCurMapCfg(int32_t levelType);
    /// The last level that is open, or the first one while none is.
    Level GetCurCopyCfg(int32_t levelType);
    Level GetCurCopyCfg(const Chapter& chapter);
    /// The partner in the same group.
    static Chapter GetMapOtherType(const Chapter& chapter, int32_t levelType);

    // --- stars and what they bring

    /// Only those of boss levels count for their chapter.
    static bool IsCountStar(const CopyCfg& level);
    int32_t GetCountStar(const WorldMapCfg& chapter);
    /// Of a star box; the first one is 1.
    int32_t GetStateGift(const WorldMapCfg& chapter, int32_t box);
    bool HasCanGainGift(const Chapter& chapter);
    /// Of the chest of a level.
    int32_t GetCopyBoxState(const CopyCfg& level);

    // --- how often

    static bool IsLoop(const CopyCfg& level);
    static bool IsCanSweep(const TagCopyLevelRecord& record, const CopyCfg& level);
    static bool IsCanBuyTimes(const CopyCfg& level);
    static bool IsTimesLimit(const CopyCfg& level);
    /// How many battles are left until the next reset.
    int32_t GetCanBattleCount(int32_t levelId);

    /// The items of each sweep.
    using Sweeps = std::vector<std::vector<TagItemInfo>>;
    /// Empty, and a line in the log, for a reply without any.
    static Sweeps UpdateSweep(const CopyService::MsgCopyResponse& reply);

    // --- the server's records

    bool SynCopyLevelRecord(const DataSyn::MsgDataSyn& message);
    bool SynCopyMapRecord(const DataSyn::MsgDataSyn& message);
    /// "1,0,0"
    static std::vector<int32_t> GeneralListWithString(const std::string& text);

private:
    void fireWinStream(const TagCopyLevelRecord& record) const;

    std::unordered_map<int32_t, std::shared_ptr<TagCopyLevelRecord>> dicLevel;
    std::unordered_map<int32_t, std::shared_ptr<MapRecord>> dicMap;
    FRP::EventStream<int32_t> winNotification;
};
