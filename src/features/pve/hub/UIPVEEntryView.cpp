/*
 * Fills the hub's cards and keeps them current while the view is shown. OnBindViewElements builds
 * a PveItem for each table entry; OnShowView gives them the activities already known, signs up for
 * later changes and then sends for new ones. initData pairs each card with the activity of its
 * kind, from which the card takes its tries and its countdown. A tick each second counts the cards
 * down between answers from the server. A click checks the level gate and the countdown again
 * before it leads on.
 */
#include "pve/hub/UIPVEEntryView.h"

#include "campaign/CopyCfg.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "functional/RealTimeCounter.h"
#include "navigation/RedPointManager.h"
#include "net/DataSynHelper.h"
#include "protocol/PveService/PveService.pb.h"
#include "pve/hub/NetMsg_Pve.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/ColorUtils.h"
#include "util/TimeUtil.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightHelper.h"
#include "worldboss/WBMainViewLogic.h"

#include <algorithm>
#include <ranges>
#include <utility>

COMPONENT_TYPE(UIPVEEntryView) {}
COMPONENT_TYPE(PveItem) {}

namespace
{

// Team battle and world boss have gates of their own; PVEEntryLogic knows those of the other
// kinds. The lock on a card, the level it names and the check on a click all go through here, so
// that they agree.
eOpenLevelType GateOf(int32_t copyType)
{
    switch (copyType)
    {
    case CopyType::COPY_TEAM_BATTLE:
        return eOpenLevelType::TEAM_BATTLE;
    case CopyType::COPY_TYPE_WORLDBOSS:
        return eOpenLevelType::WORLD_BOSS;
    default:
        return PVEEntryLogic::GetOpenLevelType(copyType);
    }
}

/// What the mode is about; before a number, what is counted.
std::string CaptionOf(int32_t copyType)
{
    switch (copyType)
    {
    case CopyType::COPY_TYPE_TOWER:
    case CopyType::COPY_TYPE_BATTLETOWER:
        return Text(TextKey::ResetsLeft);
    case CopyType::COPY_TYPE_WARFARE:
        return Text(TextKey::GainWarCoins);
    case CopyType::COPY_TEAM_BATTLE:
        return Text(TextKey::TestYourLimits);
    case CopyType::COPY_TYPE_WORLDBOSS:
        return WBFightHelper::GetPveTips();
    default:
        return Text(TextKey::FightsLeft);
    }
}

// The three kinds left out are those whose CaptionOf text stands alone, without a number after it.
// A new kind with such a caption has to be added here too, or its card shows a number that belongs
// to nothing.
bool HasTries(int32_t copyType)
{
    return copyType != CopyType::COPY_TYPE_WARFARE && copyType != CopyType::COPY_TEAM_BATTLE &&
           copyType != CopyType::COPY_TYPE_WORLDBOSS;
}

// A world boss card needs synced data that says the boss is open; until then it stays hidden.
// Other kinds are there at once, even when their level gate is closed.
bool IsThere(int32_t copyType)
{
    const auto boss = WBDataHolder::Instance().Get();
    return copyType != CopyType::COPY_TYPE_WORLDBOSS || (boss && boss->open);
}

} // namespace

// --- the view

void UIPVEEntryView::OnBindViewElements()
{
    constexpr size_t CardsAbove = 4;

    UIUtility::SetSceneObjectClickEvent(Find("BtnBack"), PVEEntryLogic::OnButtonBackClose);
    auto entries = CopyInfoCfgHelper::Instance().GetPVECopyEntryList();
    // Stable, so that entries with the same sortNum keep the order of the table.
    std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry->sortNum; });
    const auto addCard = [this](const auto& entry, PveItem& card)
    {
        // The number comes from items, which both rows share, so names run on: the top row has
        // PveItem_0 to PveItem_3 and the bottom row starts with PveItem_4. Take the name before
        // emplace_back, or it is one too high.
        card.Owner()->SetName("PveItem_" + std::to_string(items.size()));
        card.SetData(entry);
        items.emplace_back(&card);
    };
    const auto addRow = [&](const char* grid, const auto& cards)
    {
        UITableExtension::UpdateContainer<PveItem>(
            Find<Grid>(grid), cards, UIPoolManager::Instance().GetUITemplate(PveItem::Path, Id), addCard, true);
    };
    // The first four entries by sortNum go to the top row and the rest below. With four or fewer
    // the bottom row is empty.
    addRow("GridPVE_Top", entries | std::views::take(CardsAbove));
    addRow("GridPVE_Bottom", entries | std::views::drop(CardsAbove));
}

void UIPVEEntryView::OnShowView()
{
    constexpr std::pair<RedPointType, int32_t> RedPoints[] = {
        {RedPointType::PVE_WINDOW_BATTLE_TOWER, CopyType::COPY_TYPE_BATTLETOWER},
        {RedPointType::PVE_MAGIC_SECRET_SCORE_REWARD, CopyType::COPY_TYPE_WARFARE},
        {RedPointType::PVE_TEAMBATTLE, CopyType::COPY_TEAM_BATTLE},
    };
    initData(PVEEntryLogic::Known()); // it may be too early to ask again
    untilHidden += MultiTasks::RealTimeCounter::Subscribe(
        [this] { std::ranges::for_each(items, [](const Ref<PveItem>& item) { item->CountDown(); }); },
        TimeUtil::ONE_SECOND_MILLIS);
    // The world boss card depends on this data as well as on its activity, so the cards are filled
    // again once it has arrived.
    untilHidden += DataSynHelper::WhenSynced<WBDataHolder>([this] { initData(PVEEntryLogic::Known()); });
    untilHidden += UIEventMgr::Register(GameMainEvent::NewDay, NetMsg_Pve::RefreshData);
    for (const auto& [type, copyType] : RedPoints)
    {
        // copyType is captured by value, as the callback outlives this loop. The table above ties
        // a red point to the kind of card that shows it.
        RedPointManager::Instance().AddRedPointEvent(
            type, this, [this, copyType](const RedPointNode& node) { UpdateHotPoint(copyType, node.IsShow()); });
    }
    // Comes last, when the cards already show what is known and the subscriptions are in place.
    PVEEntryLogic::PVEBackSend();
}

void UIPVEEntryView::initData(const PVEEntryLogic::Activities& activities)
{
    for (const Ref<PveItem>& item : items)
    {
        // Starts out null for each card. A kind that is missing from the list thus loses its old
        // activity, and if a kind is listed twice the later entry wins.
        PveItem::Activity own;
        for (const auto& activity : activities)
        {
            if (activity->copytpe() == item->Kind())
            {
                own = activity;
            }
        }
        item->UpdataItem(own);
    }
    // UpdataItem may have hidden or shown cards, so both rows are laid out again after the last
    // one.
    Find<Grid>("GridPVE_Top")->LayOutNow();
    Find<Grid>("GridPVE_Bottom")->LayOutNow();
}

// Goes to all cards; RefreshHotPoint ignores kinds other than its own.
void UIPVEEntryView::UpdateHotPoint(int32_t copyType, bool isShown) const
{
    std::ranges::for_each(items, [&](const Ref<PveItem>& item) { item->RefreshHotPoint(copyType, isShown); });
}

// --- a card

int32_t PveItem::Kind() const
{
    return copyEntry->copyType;
}

bool PveItem::IsOpen() const
{
    return OpenLevelLimitHelper::CheckOpenIsTips(GateOf(Kind()), false);
}

void PveItem::SetData(const std::shared_ptr<const CONFIG_pve::copyEntry>& entry)
{
    copyEntry = entry;
    UITextureExtension::LoadTexture(UIUtility::Find<engine::Picture>(*Owner(), "Icon"), "PVE/" + entry->icon);
    UIUtility::SetText(*Owner(), "Name", entry->name);
    UIUtility::SetClick(*Owner(), "", [this] { clickHandler(); });
}

void PveItem::RefreshHotPoint(int32_t copyType, bool isShown) const
{
    if (copyType == Kind())
    {
        UIUtility::Find(*Owner(), "Icon/redPoint")->SetActive(isShown);
    }
}

void PveItem::UpdataItem(const Activity& activity)
{
    // Kept even if the card is hidden below. A hidden card returns early, and its texts and lock
    // stay as they were until a later call finds it there.
    pve = activity;
    Owner()->SetActive(IsThere(Kind()));
    if (!Owner()->IsActive())
    {
        return;
    }
    const bool isOpen = IsOpen();
    GameUtil::GrayTexture(UIUtility::Find<engine::Picture>(*Owner(), "Icon"), !isOpen);
    UIUtility::Find(*Owner(), "Suo")->SetActive(!isOpen);
    UIUtility::Find(*Owner(), "Container")->SetActive(isOpen);
    UIUtility::SetText(*Owner(), "Container/Label", CaptionOf(Kind()));
    ShowTriesLeft();
    ShowCountdown();
}

void PveItem::ShowTriesLeft() const
{
    auto* const label = UIUtility::Find<engine::Label>(*Owner(), "Container/Label/Label");
    const int32_t tries = pve ? pve->remaintimes() : 0;
    // Without an activity the number is hidden rather than shown as 0.
    label->Owner()->SetActive(pve && HasTries(Kind()));
    label->SetText(std::to_string(tries));
    label->SetColor(tries >= 1 ? StandardColor::vRed : StandardColor::vWhite);
}

/// Until the next try; or, on a closed card, from which level on it opens.
void PveItem::ShowCountdown() const
{
    auto* const label = UIUtility::Find<engine::Label>(*Owner(), "Label1");
    const bool isOpen = IsOpen();
    // An open card needs both a running countdown and tries: 90 seconds with 2 tries show it, 90
    // seconds with 0 tries don't. A closed card names its level instead, but it too stays without
    // the label until it has an activity.
    label->Owner()->SetActive(pve && (!isOpen || (pve->remainseconds() >= 1 && pve->remaintimes() != 0)));
    if (!isOpen)
    {
        const int32_t level = OpenLevelLimitHelper::GetMinOpenLevel(GateOf(Kind()));
        label->SetText(Text(TextKey::MainRole) + std::to_string(level) + Text(TextKey::LevelOpensIt));
    }
    else if (pve)
    {
        label->SetText(TimeUtil::GetCDTime(pve->remainseconds()));
    }
}

void PveItem::CountDown()
{
    // Writes into the activity that initData's list shares with the card, so filling the cards
    // from the same list again goes on from the reduced number. At 1 second the count drops to 0
    // and ShowCountdown hides the label; after that nothing more is subtracted.
    if (pve && pve->remainseconds() > 0)
    {
        pve->set_remainseconds(pve->remainseconds() - 1);
        ShowCountdown();
    }
}

void PveItem::clickHandler() const
{
    if (!OpenLevelLimitHelper::CheckOpenIsTips(GateOf(Kind()), true))
    {
        return;
    }
    // Only a countdown with tries left is refused here: 30 seconds and 2 tries give the tip. With
    // 0 tries, or without an activity, the click goes on to the mode itself.
    if (pve && pve->remainseconds() > 0 && pve->remaintimes() > 0)
    {
        UIMsgTips::Show(TextKey::TrialIsCoolingDown);
        return;
    }
    switch (Kind())
    {
    case CopyType::COPY_TEAM_BATTLE:
        return NetMsg_TeamBatlle::SendEntryView();
    case CopyType::COPY_TYPE_WORLDBOSS:
        return WBMainViewLogic::showView();
    default:
        return PVEEntryLogic::sendMsgByCopyType(Kind());
    }
}
