/*
 * Decides what the chest window shows and what follows when chests are opened or left behind. The
 * counts come from the chapter the player has entered, the prices from a dungeon row of that
 * chapter, and the sweep flag stored by Show picks what comes after the window. A click on an open
 * button passes through OpenBoxMessage, which checks the number and the money, and then goes to
 * the view, which plays the lid and sends the request. Leaving closes the window, gives up the
 * remaining chests and goes on to a buff choice or the camera animation.
 */
#include "unendingwar/UIMagicFamChestLogic.h"

#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/RewardText.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UIMagicFamChestView.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <fmt/format.h>

namespace
{

// Looked up anew at each call, so the counts follow the holder's present data. The result can be
// null, which both callers check.
std::shared_ptr<const MagicChapterInfo> ChapterWithChests()
{
    return MagicFamChapterDataHolder::Instance().getChapterInfo(UnendingWarLogic::Instance().entryChpterId);
}

/// The second field of "1_1000" or "1:1000".
int32_t PriceOf(const std::string& text)
{
    constexpr const char* Separators = "_:";
    const size_t separator = text.find_first_of(Separators);
    // Text without a separator has no second field and gives 0.
    if (separator == std::string::npos)
    {
        return 0;
    }
    const size_t start = separator + 1;
    // In "1_1000" the field starts at 2 and no second separator follows; npos minus 2 is still far
    // more than the text has left, so substr takes all of "1000". In "1_1000_7" the next separator
    // is at 6, and 6 - 2 gives the four digits.
    return ParseInt(text.substr(start, text.find_first_of(Separators, start) - start));
}

} // namespace

// --- what it shows

void UIMagicFamChestLogic::Show(bool sweep)
{
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "Show", sweep);
    // Stored before the view opens, because the view reads it through GetCurrentViewData as it is
    // shown.
    Instance().m_isSweep = sweep;
    UIManager::Instance().ShowView<UIMagicFamChestView>();
}

UIMagicFamChestViewData UIMagicFamChestLogic::GetCurrentViewData()
{
    // Counts and prices start at 0, so a missing chapter reads as no chests left.
    UIMagicFamChestViewData data{.OpenTypeSweep = Instance().m_isSweep};
    if (const auto chapter = ChapterWithChests())
    {
        for (const TagItemInfo& chests : chapter->canOpenBoxes)
        {
            if (chests.itemID == OrdinaryBoxId)
            {
                data.OrdinaryNum = chests.itemNum;
            }
            else if (chests.itemID == SeniorBoxId)
            {
                data.SeniorNum = chests.itemNum;
            }
        }
    }
    // All stages of a chapter have the same chests.
    const std::string first = fmt::format("{}01_1", UnendingWarLogic::Instance().entryChpterId);
    // Chapter 3 gives the key "301_1". Without such a row both prices stay 0.
    if (const auto dungeon = DungeonDataCfgHelper::Instance().GetCfg(first))
    {
        data.OrdinaryCost = PriceOf(dungeon->coBox);
        data.SeniorCost = PriceOf(dungeon->hiBox);
    }
    return data;
}

void UIMagicFamChestLogic::UpdateShow()
{
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "UpdateShow");
    if (auto* const view = UIManager::Instance().GetView<UIMagicFamChestView>())
    {
        view->UpdateView();
    }
}

void UIMagicFamChestLogic::getBoxReward(const std::vector<TagItemInfo>& rewards)
{
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "getBoxReward", rewards);
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, MergeTagItemInfoData(rewards),
                                    {.isButtonShow = true, .clickShowTip = true});
}

std::vector<TagItemInfo> UIMagicFamChestLogic::MergeTagItemInfoData(const std::vector<TagItemInfo>& list)
{
    return MergeRewards(list);
}

// --- opening

void UIMagicFamChestLogic::OridinaryBoxOpenOne(int32_t boxid, int32_t cost)
{
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "OridinaryBoxOpenOne", boxid, cost);
    // The number is 1 even when no chest is left, so the check for 0 doesn't cover that case; the
    // view disables its buttons for it.
    OpenBoxMessage(boxid, 1, cost);
}

void UIMagicFamChestLogic::OridinaryBoxOpenMore(int32_t boxid, int32_t num, int32_t cost)
{
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "OridinaryBoxOpenMore", boxid, num, cost);
    OpenBoxMessage(boxid, num, cost);
}

void UIMagicFamChestLogic::SeniorBoxOpenOne(int32_t boxid, int32_t cost)
{
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "SeniorBoxOpenOne", boxid, cost);
    OpenBoxMessage(boxid, 1, cost);
}

void UIMagicFamChestLogic::SeniorBoxOpenMore(int32_t boxid, int32_t num, int32_t cost)
{
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "SeniorBoxOpenMore", boxid, num, cost);
    OpenBoxMessage(boxid, num, cost);
}

void UIMagicFamChestLogic::OpenBoxMessage(int32_t boxid, int32_t num, int32_t cost)
{
    if (num == 0)
    {
        return UIMsgTips::Show(TextKey::NoChestToOpen);
    }
    // Only the senior kind costs gold; any other id is paid in coins.
    const auto currency = boxid == SeniorBoxId ? eSpecialItemId::Gold : eSpecialItemId::Coin;
    // The check returns true when the money falls short, hence the negation. The product is taken
    // in 64 bits: 50000 chests at 50000 each make 2.5 billion, more than an int32_t holds.
    if (!GameUtil::checkEnoughByType(currency, int64_t{num} * cost))
    {
        ShowBoxOpenEffect(boxid, num);
    }
}

void UIMagicFamChestLogic::ShowBoxOpenEffect(int32_t boxid, int32_t num)
{
    // No request leaves here. The view sends it after the lid has opened.
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "ShowBoxOpenEffect", boxid, num);
    if (auto* const view = UIManager::Instance().GetView<UIMagicFamChestView>())
    {
        view->ShowOpenEffent(boxid, num);
    }
}

void UIMagicFamChestLogic::SetViewOpenData(int32_t id, int32_t count)
{
    // The view calls this from ShowOpenEffent and gets the number back through SetBoxOpenData.
    SCRIPT_OVERRIDE("UIMagicFamChestLogic", "SetViewOpenData", id, count);
    if (auto* const view = UIManager::Instance().GetView<UIMagicFamChestView>())
    {
        view->SetBoxOpenData(id, count);
    }
}

// --- leaving

void UIMagicFamChestLogic::Hide()
{
    const UIMagicFamChestViewData data = GetCurrentViewData();
    if (data.OrdinaryNum > 0 || data.SeniorNum > 0)
    {
        UIMsgBox::Ask(Text(TextKey::AskToLeaveChests), ScaleCloseFinish);
    }
    else
    {
        // With no chests left there is nothing to lose, so the window closes without a question.
        ScaleCloseFinish();
    }
    UnendingWarLogic::UpdateView();
}

void UIMagicFamChestLogic::ScaleCloseFinish()
{
    UIManager::Instance().CloseView<UIMagicFamChestView>();
    GiveBoxMessage();
}

void UIMagicFamChestLogic::GiveBoxMessage()
{
    // Sent on both ways out, even when no chest is left.
    NetMsg_UnendingWar::GiveUpBox();
    // The camera animation is only for the case in which no buff choice takes over.
    if (!ViewCloseOpenOther())
    {
        UIMagicFamChallengeLogic::showCameraAnimator();
    }
}

bool UIMagicFamChestLogic::ViewCloseOpenOther()
{
    SCRIPT_OVERRIDE_RESULT("UIMagicFamChestLogic", "ViewCloseOpenOther");
    if (Instance().m_isSweep)
    {
        const bool hasBuffs = UnendingWarLogic::Instance().CheckNeedOpenSweepBuff() > 0;
        if (hasBuffs)
        {
            UIMagicFamBuffExchangeLogic::Show(true);
        }
        return hasBuffs;
    }
    const auto chapter = ChapterWithChests();
    // After a stage, a buff choice needs buffs that are still unselected and at least one star to
    // pay with.
    if (!chapter || chapter->unselectedBuff.empty() || chapter->starCount < 1)
    {
        return false;
    }
    if (auto* const view = UIManager::Instance().GetView<UIMagicFamChallengeView>())
    {
        view->showBuffAnimator();
    }
    return true;
}
