#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <tsl/ordered_map.h>

/// A bundle that the server offers to this player.
struct BenefitItems
{
    int32_t itemGroupId = 0;
    int32_t zlass = 0;
    int64_t finishTime = 0; // seconds since 1970
    std::string itemIds;    // "801001*3,802001"
    int32_t recharge = 0;   // its price, as a score
    std::string title;
};
RECORD_FIELDS(BenefitItems, itemGroupId, zlass, finishTime, itemIds, recharge, title)

struct TargetSellRecord
{
    std::string userId;
    int32_t benefitScore = 0;
    tsl::ordered_map<int32_t, BenefitItems> itemMap; // by their groups, in the order in which they are shown
    int64_t nextClearScoreTime = 0;                  // milliseconds since 1970
};
RECORD_FIELDS(TargetSellRecord, userId, benefitScore, itemMap, nextClearScoreTime)

/// What the precision market offers. Raises "Sell" with whether there is anything.
class TargetSellRecordHolder : public PSingleton<TargetSellRecordHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);

    /// None before the server has sent it.
    std::shared_ptr<TargetSellRecord> get() const { return dataSingleHolder.get(); }
    int32_t GetVersion() const { return dataSingleHolder.getVersion(); }
    /// The main screen's button leads somewhere. Bundles whose time is over count too.
    bool GetBtnState() const { return get() && !get()->itemMap.empty(); }

private:
    SynDataSingleHolder<TargetSellRecord> dataSingleHolder;
};

/// The player's score, by whatever the server has told last: record or push.
class PrecisionMarketRefreshData : public PSingleton<PrecisionMarketRefreshData>
{
public:
    void SetData(int32_t score, int64_t nextRefreshTime)
    {
        m_CurScore = score;
        m_NextRefreshTime = nextRefreshTime;
    }
    int32_t CurScore() const { return m_CurScore; }
    /// When the score is cleared, in milliseconds since 1970.
    int64_t NextRefreshTime() const { return m_NextRefreshTime; }

private:
    int32_t m_CurScore = 0;
    int64_t m_NextRefreshTime = 0;
};
