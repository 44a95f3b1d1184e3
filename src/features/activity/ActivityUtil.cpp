/*
 * Helpers that the activity panels share: reading table times, running countdowns, showing
 * rewards, using rows again and ordering lists. Stamps are in milliseconds, and CountToEnd turns
 * what is left into seconds for both kinds of countdown label. A panel asks for its rows one by
 * one, then hides those left over from a longer list. Labels and rows are held by Ref and checked
 * before use, since they can be gone by then.
 */
#include "activity/ActivityUtil.h"

#include "activity/centre/ActivityTimeCD.h"
#include "core/GameDebug.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"
#include "vip/ComGiftCfg.h"
#include "vip/GiftIcons.h"

#include <algorithm>
#include <limits>
#include <optional>

namespace
{

constexpr const char* Rewards = "BonusDetails";

bool IsDigits(std::string_view text, size_t length)
{
    // The exact length and digits alone are asked for, so the callers can cut out fixed places and
    // parse them without further checks.
    return text.size() == length && std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
}

std::string TimeLeft(int32_t seconds)
{
    constexpr int32_t Day = 24 * 60 * 60;
    // 93784 seconds give 1 day, 2 hours, 3 minutes and 4 seconds.
    return FormatText(Text(TextKey::ActivityTimeLeft), seconds / Day, seconds / 3600 % 24, seconds / 60 % 60,
                      seconds % 60);
}

/// Tells the text of each second, and before and after the period that there is nothing to wait for.
void CountToEnd(ActivityTimeCD& countdown, const ActivityPeriod& period, const std::function<void(int32_t)>& tick,
                const std::function<void(const std::string&)>& rest)
{
    const int64_t now = TimeUtil::GetServerTime();
    if (!period.Contains(now))
    {
        // A countdown still running from before would write over the text that is set next.
        countdown.ClearCDTime();
        return rest(Text(now < period.start ? TextKey::ActivityNotStarted : TextKey::ActivityIsOver));
    }
    constexpr int64_t Longest = std::numeric_limits<int32_t>::max(); // some activities have no end in sight
    // The limit is applied before the cast, so a far end can't overflow 32 bits. Parts of a second
    // are dropped: 90500 ms left count as 90 seconds.
    countdown.ResetCDTime(static_cast<int32_t>(std::min((period.end - now) / TimeUtil::ONE_SECOND_MILLIS, Longest)),
                          tick, [rest] { rest(Text(TextKey::ActivityIsOver)); });
}

void ShowRewards(const std::vector<TagItemInfo>& items, bool toPopupList)
{
    ShowRewardLogic::ShowRewardView(
        ShowRewardLogic::RewardID::GeneralActivity, items,
        {.isButtonShow = true, .clickShowTip = true, .showTip = true, .showAtOnce = !toPopupList});
}

} // namespace

// --- times

int64_t ActivityUtil::GetDateTimeByStr(std::string_view dateStr)
{
    // Anything but twelve digits, an empty text included, gives 0. As a start that means long
    // begun, as an end long over.
    if (!IsDigits(dateStr, 12))
    {
        return 0;
    }
    // "202412310830" is cut into 2024, 12, 31, 8 and 30.
    const auto part = [dateStr](size_t first, size_t length) { return ParseInt(dateStr.substr(first, length)); };
    return TimeUtil::GetTimeStamp(
        {.year = part(0, 4), .month = part(4, 2), .day = part(6, 2), .hour = part(8, 2), .minute = part(10, 2)});
}

int64_t ActivityUtil::GetDateTimeByStrForHours(std::string_view hourStr)
{
    if (!IsDigits(hourStr, 6))
    {
        return 0;
    }
    // Only the time of day is replaced, so "083000" means 8:30 today. The same text gives another
    // stamp tomorrow, so the result shouldn't be kept past the day.
    LocalTime time = TimeUtil::GetServerDate();
    time.hour = ParseInt(hourStr.substr(0, 2));
    time.minute = ParseInt(hourStr.substr(2, 2));
    time.second = ParseInt(hourStr.substr(4, 2));
    return TimeUtil::GetTimeStamp(time);
}

bool ActivityUtil::IsOpen(const ActivityPeriod& period, int32_t levelLimit)
{
    // A level equal to the limit is enough.
    return period.Contains(TimeUtil::GetServerTime()) && GameData::MainRole()->Level() >= levelLimit;
}

void ActivityUtil::UpdateTitleCD(engine::Label& label, ActivityTimeCD& countdown, const ActivityPeriod& period)
{
    // The countdown keeps this function and can outlast the label, so it holds a Ref and looks at
    // it on each call.
    const auto show = [label = engine::Ref(&label)](const std::string& text)
    {
        if (label)
        {
            label->SetText(text);
        }
    };
    CountToEnd(
        countdown, period, [show](int32_t seconds) { show(TimeLeft(seconds)); }, show);
}

void ActivityUtil::UpdateClockCD(engine::Label& clock, engine::Label& days, ActivityTimeCD& countdown,
                                 const ActivityPeriod& period)
{
    const auto show = [clock = engine::Ref(&clock), days = engine::Ref(&days)](const std::string& text,
                                                                               std::optional<int32_t> dayCount)
    {
        if (clock && days)
        {
            clock->SetText(text);
            // On the last day the count is 0 and stays visible. The label is hidden only when
            // there is no count, which is when the text says that the activity hasn't begun or is
            // over.
            days->SetText(std::to_string(dayCount.value_or(0)));
            days->Owner()->SetActive(dayCount.has_value());
        }
    };
    CountToEnd(
        countdown, period,
        [show](int32_t seconds)
        {
            constexpr int32_t Day = 24 * 60 * 60;
            // 93784 seconds show as 02:03:04 with 1 on the days label.
            show(FormatText("{0:D2}:{1:D2}:{2:D2}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60),
                 seconds / Day);
        },
        [show](const std::string& text) { show(text, std::nullopt); });
}

// --- rewards

void ActivityUtil::ShowRewardListPopUpView(const std::string& giftId, bool toPopupList)
{
    ShowRewards(ComGiftCfgHelper::ItemsOf(giftId), toPopupList);
}

void ActivityUtil::ShowRewardListPopUpView(const std::vector<ActivityCfgGoods>& cfgGoods, bool toPopupList)
{
    std::vector<TagItemInfo> items;
    for (const ActivityCfgGoods& goods : cfgGoods)
    {
        items.push_back({.itemID = goods.goodsId, .itemNum = goods.goodsCount});
    }
    ShowRewards(items, toPopupList);
}

void ActivityUtil::SetSubItemReward(const std::string& giftId, SceneObject& subItem)
{
    // Checked first, so that an unknown gift is logged and leaves the row as it was.
    if (!ComGiftCfgHelper::Instance().GetCfg(giftId))
    {
        engine::Log::Error("{}", FormatText(Text(TextKey::GiftIsMissing), giftId));
        return;
    }
    constexpr float Scale = 0.8f;
    ShowGiftIcons(*UIUtility::Find<engine::Table>(subItem, Rewards), giftId, Scale);
}

std::string ActivityUtil::GetRankTopNSprite(int32_t rank)
{
    switch (rank)
    {
    case 1:
        return "font_1st";
    case 2:
        return "font_2nd";
    case 3:
        return "font_3rd";
    default:
        return {};
    }
}

// --- rows

ActivityUtil::SceneObject* ActivityUtil::GetSubItemGOFromCache(size_t index, Cache& cache, SceneObject& container,
                                                               const std::string& templatePath, ViewID view)
{
    // A call adds one row at most, so the index may not exceed the cache's size: with two rows, 0
    // and 1 give those and 2 makes a third.
    if (index >= cache.size())
    {
        SceneObject* const made =
            UIUtility::AddChildToTarget(&container, UIPoolManager::Instance().GetUITemplate(templatePath, view));
        if (!made)
        {
            // Nothing is put in the cache here, so the next call for this index tries again.
            return nullptr;
        }
        cache.emplace_back(made);
    }
    // The object behind a cached row may be gone. Its place is kept and null returned, so callers
    // must check.
    SceneObject* const row = cache[index].Get();
    if (row)
    {
        row->SetActive(true);
    }
    return row;
}

void ActivityUtil::HideSubItemsFrom(size_t index, const Cache& cache)
{
    // After filling three rows, call it with 3 to hide the fourth and those behind it. An index at
    // or past the size does nothing.
    for (; index < cache.size(); ++index)
    {
        if (cache[index])
        {
            cache[index]->SetActive(false);
        }
    }
}

void ActivityUtil::PartItemInCacheListToPool(const Cache& cache)
{
    for (const auto& row : cache)
    {
        if (row)
        {
            // The icons go back to the common pool, while the rows stay in the cache, empty and
            // hidden, to be filled again.
            GameUtil::DeleteAllChildrenToCommonPool(row->FindChild(Rewards));
            row->SetActive(false);
        }
    }
}

ActivityUtil::SceneObject* ActivityUtil::AddTemplateToTarget(SceneObject* target, SceneObject* newTemplate)
{
    return UIUtility::AddChildToTarget(target, newTemplate, ViewID::ActivityMain);
}

// --- lists

int32_t ActivityUtil::SortActivityStatus(ActivityStatus s1, ActivityStatus s2)
{
    const auto place = [](ActivityStatus status) {
        // The enum's own numbers would put ConditionNotMatch before CanTake, so each status gets a
        // place: CanTake 0, ConditionNotMatch 1, Finish 2.
        return status == ActivityStatus::Finish ? 2 : status == ActivityStatus::CanTake ? 0 : 1;
    };
    // CanTake against Finish compares 0 with 2 and gives -1. Equal places give 0, which leaves the
    // order to the caller.
    return place(s1) == place(s2) ? 0 : place(s1) < place(s2) ? -1 : 1;
}

void ActivityUtil::ReportWrongCfg(const std::string& type, const std::string& cfgId)
{
    GameDebug::LogWithFormat(engine::LogKind::Information, "配置错误: type:{0}; cfgId:{1}", type, cfgId);
}
