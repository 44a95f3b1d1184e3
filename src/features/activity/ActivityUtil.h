#pragma once

#include "util/RecordFields.h"
#include "util/ViewID.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class ActivityTimeCD;

namespace engine
{
class Label;
class SceneObject;
template <class T>
class Ref;
} // namespace engine

/// How a goal and its reward stand.
enum class ActivityStatus : int32_t
{
    ConditionNotMatch = 0,
    CanTake = 1,
    Finish = 2,
};
ENUM_NAMES(ActivityStatus, ConditionNotMatch, CanTake, Finish)

/// An item of a reward that isn't a common gift.
struct ActivityCfgGoods
{
    int32_t goodsId = 0;
    int32_t goodsCount = 0;
};
RECORD_FIELDS(ActivityCfgGoods, goodsId, goodsCount)

/// From the first moment to just before the last, in milliseconds since 1970.
struct ActivityPeriod
{
    int64_t start = 0;
    int64_t end = 0;

    bool Contains(int64_t time) const { return start <= time && time < end; }
};

/// What the activities have in common.
namespace ActivityUtil
{
using engine::SceneObject;

// --- templates
inline constexpr const char* commonContainerTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_SubItemContainer.prefab";
inline constexpr const char* commonSubItemTemplatePath = "Assets/Prefab/UI/MainCity/Activity/Part_CommondItem.prefab";
inline constexpr const char* commonTitleTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_ActivityCountTypeTitle.prefab";
inline constexpr const char* PartRateTypeItemTemplatePath = "Assets/Prefab/UI/MainCity/Activity/UI_DoubleDrop.prefab";
inline constexpr const char* PartMonthCardContainerTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_MonthCard.prefab";
inline constexpr const char* PartMonthCardTitleTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_MonthCardTitle.prefab";
inline constexpr const char* activityProgressTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/UI_ActivityProgress.prefab";
inline constexpr const char* exchangeSubItemTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_ExchangeItem.prefab";
inline constexpr const char* rankTypeContainerTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/UI_FightCompare.prefab";
inline constexpr const char* rankTypeSubItemTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_FightCompareItem.prefab";
inline constexpr const char* dailyDiscountContainerTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/UI_HappyBuy.prefab";
inline constexpr const char* dailyDiscountSubItemTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_HappyBuyItem.prefab";
inline constexpr const char* redEnvelopeContainerTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/UI_RedPacket.prefab";
inline constexpr const char* PartDailyChargeSubItenTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_DailyChargeItem.prefab";
inline constexpr const char* PartRetrieveRewardItemTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_RetrieveRewardItem.prefab";
inline constexpr const char* RetrieveRewardTitleTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/UI_RetrieveReward.prefab";
inline constexpr const char* RechargeRankTemplatePath = "Assets/Prefab/UI/MainCity/Activity/UI_RechargeRank.prefab";
inline constexpr const char* RechargeRankItemTemplatePath =
    "Assets/Prefab/UI/MainCity/Activity/Part_RechargeRankItem.prefab";

// --- times, as the tables write them and on the device's clock

/// "202401011200" as a stamp; 0 for any other text.
int64_t GetDateTimeByStr(std::string_view dateStr);
/// "120000" on the server's present day; 0 for any other text.
int64_t GetDateTimeByStrForHours(std::string_view hourStr);
/// That of a table's row.
template <class Row>
ActivityPeriod PeriodOf(const Row& row)
{
    return {GetDateTimeByStr(row.startTimeStr), GetDateTimeByStr(row.endTimeStr)};
}
/// It is the time for it now, and the main role's level is high enough.
bool IsOpen(const ActivityPeriod& period, int32_t levelLimit);
/// Says how long the activity still runs, and goes on with it; or that it hasn't begun or is over.
void UpdateTitleCD(engine::Label& label, ActivityTimeCD& countdown, const ActivityPeriod& period);
/// The same as a clock that goes up to 23:59:59, with the whole days on a label of their own.
void UpdateClockCD(engine::Label& clock, engine::Label& days, ActivityTimeCD& countdown, const ActivityPeriod& period);

// --- rewards

/// Shows what a common gift holds as something that the player has got: at once, or when its turn comes among the
/// queued pop-ups. Nothing for an unknown gift.
void ShowRewardListPopUpView(const std::string& giftId, bool toPopupList);
void ShowRewardListPopUpView(const std::vector<ActivityCfgGoods>& cfgGoods, bool toPopupList);
/// Fills "BonusDetails" of a row with the gift's items.
void SetSubItemReward(const std::string& giftId, SceneObject& subItem);
/// The sprite of the first three; empty for all others.
std::string GetRankTopNSprite(int32_t rank);

// --- rows that are used again. Ask for them in their order.

using Cache = std::vector<engine::Ref<SceneObject>>;
/// Shown; a new one when there are not so many yet. None when the template is missing.
SceneObject* GetSubItemGOFromCache(size_t index, Cache& cache, SceneObject& container, const std::string& templatePath,
                                   ViewID view = ViewID::ActivityMain);
/// Hides those from this one on.
void HideSubItemsFrom(size_t index, const Cache& cache);
/// Hides them all, and gives their rewards' icons back.
void PartItemInCacheListToPool(const Cache& cache);
/// Above the centre's own panels.
SceneObject* AddTemplateToTarget(SceneObject* target, SceneObject* newTemplate);

// --- lists

/// What can be taken comes first, what was taken last; below 0 when s1 comes before s2.
int32_t SortActivityStatus(ActivityStatus s1, ActivityStatus s2);

void ReportWrongCfg(const std::string& type, const std::string& cfgId);
/// Drops the activities for which the condition holds, from the last to the first, with a line in the log for each.
template <class TItem, class Condition>
void AFilter(std::vector<std::shared_ptr<TItem>>& items, Condition condition)
{
    for (size_t i = items.size(); i-- > 0;)
    {
        if (condition(*items[i]))
        {
            ReportWrongCfg(RecordTypeOf<TItem>().Name(), items[i]->CfgId());
            items.erase(items.begin() + static_cast<std::ptrdiff_t>(i));
        }
    }
}
} // namespace ActivityUtil
