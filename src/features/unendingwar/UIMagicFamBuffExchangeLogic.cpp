/*
 * Sells buffs for stars in one window with two modes, the offer after a stage and the steps of a
 * sweep. Show sets the mode and opens the view, which calls InitClickEvent to have m_viewData
 * filled before it draws. Exchange sends a request and changes no stars itself; UpdataView or
 * CheckSweepBuffState brings data and window up to date once a buff was bought. The chapter is
 * read afresh through entryChpterId each time, so m_viewData holds just what the window shows.
 */
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"

#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamBuffExchangeView.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/CodeText.h"

#include <algorithm>
#include <limits>

namespace
{

// The view has a limit of its own with the same value; change both together.
constexpr size_t BuffsShown = 3;

/// An empty one where the player has no record.
MagicChapterInfo ChapterWithBuffs()
{
    const auto chapter =
        MagicFamChapterDataHolder::Instance().getChapterInfo(UnendingWarLogic::Instance().entryChpterId);
    // A copy, so that callers can read its lists without a test for null. Show knows the empty one
    // by its empty id.
    return chapter ? *chapter : MagicChapterInfo();
}

/// In stars; what the table lacks costs more than anybody has.
int32_t CostOf(int32_t buffId)
{
    const auto row = BuffBounsCfgHelper::Instance().GetCfg(std::to_string(buffId));
    // The highest number keeps an unknown buff from counting as affordable in Hide and sorts it
    // last in SweepBuffs.
    return row ? row->cost : std::numeric_limits<int32_t>::max();
}

// Answers by position in what is shown: with 3 and 5 on offer and 5, 9, 3 shown, it gives true,
// false, true.
std::vector<bool> Among(const std::vector<int32_t>& offer, const std::vector<int32_t>& shown)
{
    std::vector<bool> isOffered;
    for (const int32_t id : shown)
    {
        isOffered.push_back(std::ranges::count(offer, id) > 0);
    }
    return isOffered;
}

/// Where few are on offer, the latest that he has bought fill the places.
std::vector<int32_t> SelectableBuffs(const MagicChapterInfo& chapter)
{
    // With 7 on offer and 1, 2, 4 bought in that order, the result is 7, 4, 2. It stays shorter
    // than three when too few were bought.
    std::vector<int32_t> buffs = chapter.unselectedBuff;
    for (auto bought = chapter.selectedBuff.rbegin();
         buffs.size() < BuffsShown && bought != chapter.selectedBuff.rend(); ++bought)
    {
        buffs.push_back(*bought);
    }
    return buffs;
}

/// The cheapest first. The places of those that he has bought in this step are filled in the same way.
std::vector<int32_t> SweepBuffs(const MagicChapterInfo& chapter, const std::vector<int32_t>& step)
{
    // An id of 0 or less marks a place whose buff is gone. For a step of 0, 12, 0 with 5 and then
    // 8 bought, this gathers 8, 12, 5 before sorting.
    std::vector<int32_t> buffs;
    auto bought = chapter.selectedBuff.rbegin();
    for (const int32_t id : step)
    {
        if (id > 0)
        {
            buffs.push_back(id);
        }
        else if (bought != chapter.selectedBuff.rend())
        {
            // Moving on with each use keeps one purchase from filling two places.
            buffs.push_back(*bought++);
        }
    }
    // Stable, so buffs of equal cost keep their order from one refresh to the next.
    std::ranges::stable_sort(buffs, {}, CostOf);
    return buffs;
}

UIMagicFamBuffExchangeView* OpenExchange()
{
    return UIManager::Instance().GetView<UIMagicFamBuffExchangeView>();
}

} // namespace

// --- what it shows

void UIMagicFamBuffExchangeLogic::Show(bool isSweep)
{
    SCRIPT_OVERRIDE("UIMagicFamBuffExchangeLogic", "Show");
    const MagicChapterInfo chapter = ChapterWithBuffs();
    if (isSweep && chapter.sweepBuffData.empty())
    {
        return GameDebug::LogError("打开buff兑换界面时，扫荡获取的Buff列表是空的");
    }
    if (!isSweep && chapter.id.empty())
    {
        return GameDebug::LogError("打开buff兑换界面时，buff可兑换长度小于3或数据为null");
    }
    // Set after the checks, so a refused call leaves the mode of a window already open alone, and
    // before ShowView, because InitClickEvent reads it.
    Instance().m_isSweep = isSweep;
    UIManager::Instance().ShowView<UIMagicFamBuffExchangeView>();
}

void UIMagicFamBuffExchangeLogic::InitClickEvent(UIMagicFamBuffExchangeView& view)
{
    SCRIPT_OVERRIDE("UIMagicFamBuffExchangeLogic", "InitClickEvent", &view);
    Instance().m_isSweep ? Instance().SetSweepViewData() : Instance().setViewData();
}

void UIMagicFamBuffExchangeLogic::setViewData()
{
    // The ids are chosen once per opening. setBuffState later changes just the flags and the
    // stars, so a buff that was bought stays in its place and is marked there.
    m_viewData.buffIds = SelectableBuffs(ChapterWithBuffs());
    m_viewData.selectable.assign(m_viewData.buffIds.size(), false); // until the next call, which may be a script's
    setBuffState();
}

void UIMagicFamBuffExchangeLogic::setBuffState()
{
    SCRIPT_OVERRIDE("UIMagicFamBuffExchangeLogic", "setBuffState");
    const MagicChapterInfo chapter = ChapterWithBuffs();
    m_viewData.selectable = Among(chapter.unselectedBuff, m_viewData.buffIds);
    m_viewData.starNum = chapter.starCount;
}

/// The next step, or the last one when all are done.
void UIMagicFamBuffExchangeLogic::SetSweepViewData()
{
    const MagicChapterInfo chapter = ChapterWithBuffs();
    const auto next = std::ranges::find_if(chapter.sweepBuffData, &SweepBuffData::HasChoice);
    const bool isDone = next == chapter.sweepBuffData.end();
    const std::vector<int32_t> step = !isDone                          ? next->buffList
                                      : !chapter.sweepBuffData.empty() ? chapter.sweepBuffData.back().buffList
                                                                       : std::vector<int32_t>();
    // Unlike the offer after a stage, the ids are chosen anew on every call, since a purchase can
    // bring up the next step.
    m_viewData.buffIds = SweepBuffs(chapter, step);
    // Once all steps are done the offer is empty, which marks every card as bought.
    m_viewData.selectable = Among(isDone ? std::vector<int32_t>() : step, m_viewData.buffIds);
    m_viewData.starNum = chapter.starCount;
}

// --- buying

void UIMagicFamBuffExchangeLogic::Exchange(int32_t buffId)
{
    engine::Log::Info("兑换的buffId为 ：{}", buffId);
    Instance().m_isSweep ? NetMsg_UnendingWar::SweepBuffExchangeRequest(buffId)
                         : NetMsg_UnendingWar::BuffExchangeRequest(buffId);
    // Kept when asking, not when the answer comes, so that the refresh after the purchase knows
    // which card gets the falling mark. If the purchase fails, the buff is still selectable and
    // gets no mark.
    Instance().SetLateBuffId(buffId);
}

void UIMagicFamBuffExchangeLogic::SetLateBuffId(int32_t id)
{
    SCRIPT_OVERRIDE("UIMagicFamBuffExchangeLogic", "SetLateBuffId", id);
    m_viewData.lateExchangeBuffId = id;
}

void UIMagicFamBuffExchangeLogic::UpdataView()
{
    SCRIPT_OVERRIDE("UIMagicFamBuffExchangeLogic", "UpdataView");
    Instance().setBuffState();
    if (const auto* const view = OpenExchange())
    {
        view->UpdataView();
    }
    // The challenge window shows the same stars, so it has to follow each purchase.
    UIMagicFamChallengeLogic::Instance().UpdateView();
}

void UIMagicFamBuffExchangeLogic::CheckSweepBuffState()
{
    const int32_t stars = ChapterWithBuffs().starCount;
    // Without a step left, or without a single star, there is nothing to go on with: the window
    // closes and the camera moves on.
    if (UnendingWarLogic::Instance().CheckNeedOpenSweepBuff() == 0 || stars < 1)
    {
        UIManager::Instance().CloseView<UIMagicFamBuffExchangeView>();
        return UIMagicFamChallengeLogic::showCameraAnimator();
    }
    Instance().SetSweepViewData();
    if (const auto* const view = OpenExchange())
    {
        view->UpdataView();
    }
}

// --- leaving

void UIMagicFamBuffExchangeLogic::Hide()
{
    if (Instance().m_isSweep)
    {
        // Gives up one step on the server. The window closes from here when no step is left or the
        // server refuses; after a step was given up, UpdataBuffViewWhenGiveUp decides whether it
        // stays.
        return NetMsg_UnendingWar::GiveSweepUpBuff([]
                                                   { UIManager::Instance().CloseView<UIMagicFamBuffExchangeView>(); });
    }
    const UIMagicFamBuffExchangeViewData& data = Instance().m_viewData;
    bool canBuy = false;
    for (size_t i = 0; i < data.buffIds.size(); ++i)
    {
        // A buff counts only if it is both still on offer and affordable. With 4 stars, a bought
        // one for 3 and an open one for 6, the player leaves without being asked. Both lists have
        // the same length, so one index serves them.
        canBuy = canBuy || (data.selectable[i] && CostOf(data.buffIds[i]) <= data.starNum);
    }
    if (!canBuy)
    {
        return Leave();
    }
    UIMsgBox::Ask(Text(TextKey::AskToLeaveBuffs), Leave);
}

// The window closes and the camera starts at once, without waiting for the server's answer to the
// request.
void UIMagicFamBuffExchangeLogic::Leave()
{
    UIManager::Instance().CloseView<UIMagicFamBuffExchangeView>();
    UIMagicFamChallengeLogic::showCameraAnimator();
    NetMsg_UnendingWar::GiveUpBuff();
}

void UIMagicFamBuffExchangeLogic::UpdataBuffViewWhenGiveUp()
{
    static constinit ScriptOverride::Place place("UIMagicFamBuffExchangeLogic", "UpdataView"); // scripts know no other

    if (UnendingWarLogic::Instance().CheckNeedOpenSweepBuff() == 0)
    {
        UIManager::Instance().CloseView<UIMagicFamBuffExchangeView>();
    }
    else if (!place.IsReplaced() || !place.Call())
    {
        // Reached when no script replaces UpdataView or when its call returns false. A script that
        // returns true stands in for this whole refresh, including that of the challenge window.
        Instance().SetSweepViewData();
        if (const auto* const view = OpenExchange())
        {
            view->UpdataView();
        }
        UIMagicFamChallengeLogic::Instance().UpdateView();
    }
}
