/*
 * Packs the rewards of sweeps, their level and the currencies last set into one unchangeable
 * SweepResult and hands it to the window. SetESpecialItemInfo therefore has to run before ShowView
 * or AddSweepData, which copy what is stored at that moment. AddSweepData fills a single slot that
 * ShowNext empties again through InitView. Beside this stand two small stores: the item that the
 * player is after, and his answer that silences the question about gold until the next five
 * o'clock.
 */
#include "campaign/CopySweepLogic.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopySweepView.h"
#include "core/ScriptOverride.h"
#include "engine/base/Preferences.h"
#include "engine/time/Clock.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/CellParsers.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <iomanip>
#include <locale>
#include <sstream>

using engine::Clock;
namespace Preferences = engine::Preferences;

// --- the item that the player wants

void CopySweepItemInfo::UpdateData(int32_t itemId, int32_t needNum)
{
    Instance().itemID = itemId;
    Instance().needNum = needNum;
}

int32_t CopySweepItemInfo::NeedItemNum()
{
    const CopySweepItemInfo& wanted = Instance();
    // Counted against what he owns at the time of the call: wanting 10 and owning 12 gives -2.
    return wanted.itemID < 1 ? 0 : wanted.needNum - GameData::Instance().GetItemCountByModelId(wanted.itemID);
}

// --- the question about gold

namespace
{

std::string GoldTipsKey()
{
    return GameData::MainRole()->UUID() + "_CopySweepIgnoreGoldTips";
}

/// When he answered, by the device's clock, from the text that TimeUtil::GetTimeStr makes.
std::optional<LocalTime> AnsweredAt()
{
    std::istringstream text(Preferences::GetText(GoldTipsKey()));
    text.imbue(std::locale::classic());
    std::tm time{};
    // Text that doesn't fit the pattern counts as no answer, and then ShowGoldCostView asks.
    if (!(text >> std::get_time(&time, "%Y/%m/%d %H:%M")))
    {
        return std::nullopt;
    }
    // std::tm counts years from 1900 and months from 0, LocalTime has them as they are written.
    return LocalTime{.year = time.tm_year + 1900,
                     .month = time.tm_mon + 1,
                     .day = time.tm_mday,
                     .hour = time.tm_hour,
                     .minute = time.tm_min};
}

/// The next five o'clock in the morning.
int64_t EndOfDay(LocalTime time)
{
    // An answer at 03:20 on the 10th ends at 05:00 on the 10th, one at 05:00 or later on the 11th.
    // On the last day of a month the day goes one past its end, which GetTimeStamp has to carry
    // over.
    time.day += time.hour < 5 ? 0 : 1;
    time.hour = 5;
    time.minute = 0;
    return TimeUtil::GetTimeStamp(time);
}

} // namespace

bool CopySweepIgnoreGoldTips::ShowGoldCostView()
{
    const std::optional<LocalTime> answered = AnsweredAt();
    return !answered || Clock::NowMilliseconds() >= EndOfDay(*answered);
}

void CopySweepIgnoreGoldTips::DoNotShowGoldCost()
{
    Preferences::SetText(GoldTipsKey(), TimeUtil::GetTimeStr(Clock::NowMilliseconds()));
}

// --- results

SweepResult::Items SweepResult::ExtraRewards() const
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    if (!level)
    {
        return {};
    }
    Items items;
    const auto ids = SplitCell(level->extraRewards, ',');
    const auto counts = SplitCell(level->extraRewardsNum, ',');
    for (size_t i = 0; i < ids.size(); ++i)
    {
        if (!ids[i].empty())
        {
            // An id without a count keeps its entry, with 0. Ids "11,12" with the count "5" after
            // 3 sweeps give 15 of item 11 and 0 of item 12.
            const int32_t count = i < counts.size() ? ParseInt(counts[i]) : 0;
            items.push_back({.itemID = ParseInt(ids[i]), .itemNum = count * static_cast<int32_t>(sweeps.size())});
        }
    }
    return items;
}

void CopySweepLogic::ShowView(const Sweeps& sweeps, int32_t levelId)
{
    SCRIPT_OVERRIDE("CopySweepLogic", "ShowView", sweeps, levelId);
    InitView(sweeps, levelId, false);
}

void CopySweepLogic::ShowViewReSweep(const Sweeps& sweeps, int32_t levelId)
{
    SCRIPT_OVERRIDE("CopySweepLogic", "ShowViewReSweep", sweeps, levelId);
    InitView(sweeps, levelId, true);
}

void CopySweepLogic::InitView(const Sweeps& sweeps, int32_t levelId, bool clear)
{
    SCRIPT_OVERRIDE("CopySweepLogic", "InitView", sweeps, levelId, clear);
    const auto result = std::make_shared<const SweepResult>(SweepResult{levelId, sweeps, GetESpecialItemInfo()});
    if (auto* const view = UIManager::Instance().ShowView<CopySweepView>())
    {
        view->ShowSweepList(result);
    }
}

void CopySweepLogic::AddSweepData(const Sweeps& sweeps, int32_t levelId)
{
    SCRIPT_OVERRIDE("CopySweepLogic", "AddSweepData", sweeps, levelId);
    // The currencies are taken along now, because the stored ones may be overwritten before
    // ShowNext gets here.
    Instance().m_SweepDataChche =
        std::make_shared<const SweepResult>(SweepResult{levelId, sweeps, GetESpecialItemInfo()});
}

void CopySweepLogic::ShowNext()
{
    // Taking the result also empties the slot, so it is shown once, and a call with nothing
    // waiting does nothing.
    if (const auto next = std::exchange(Instance().m_SweepDataChche, nullptr))
    {
        // InitView reads the currencies from the singleton, so those saved with this result have
        // to be back there first.
        Instance().eSpecialItemInfo = next->currencies;
        InitView(next->sweeps, next->levelId, false);
    }
}

void CopySweepLogic::SetESpecialItemInfo(const std::string& eSpecialItem)
{
    SCRIPT_OVERRIDE("CopySweepLogic", "SetESpecialItemInfo", eSpecialItem);
    // Empty text, or text that yields no object, resets the currencies instead of keeping those of
    // the sweep before.
    const auto currencies = eSpecialItem.empty() ? nullptr : DataSynHelper::ToNoOptObj<ESpecialItemInfo>(eSpecialItem);
    Instance().eSpecialItemInfo = currencies ? *currencies : ESpecialItemInfo();
}

ESpecialItemInfo CopySweepLogic::GetESpecialItemInfo()
{
    SCRIPT_OVERRIDE_RESULT("CopyLevelDetailsLogic", "GetESpecialItemInfo"); // scripts know it by the screen before
    return Instance().eSpecialItemInfo;
}
