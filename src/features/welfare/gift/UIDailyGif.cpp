/*
 * Builds seven rows once and refills them from UIDailyGifLogic whenever the window shows or the
 * server's state changes. Rows are matched with gifts by position and not by day, so a refill may
 * give a row another day. A click only passes the day to TakeGift; nothing is marked as taken
 * here. The row changes when the server's answer raises DailyGiftState and showInfo runs again.
 */
#include "welfare/gift/UIDailyGif.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/RewardText.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIExtensions.h"
#include "welfare/gift/UIDailyGifLogic.h"

#include <algorithm>

using CONFIG_mainmsg::DailyGifCfg;

COMPONENT_TYPE(UIDailyGif) {}
COMPONENT_TYPE(DailyGiftItem) {}

namespace
{

/// Gifts to come in the order of the table, then those that the player has by their days.
std::vector<DailyGifCfg::Pointer> GiftsInOrder(const std::set<int32_t>& taken)
{
    // The pointers are copied, so that the reordering leaves the table itself as it is.
    std::vector<DailyGifCfg::Pointer> gifts(DailyGifCfg::Values().begin(), DailyGifCfg::Values().end());
    const auto isToCome = [&taken](const auto& gift) { return !taken.contains(gift->id); };
    // The partition yields the second group, the gifts already taken. With days 1 to 7 in the
    // table and 1 and 3 taken, the result is 2, 4, 5, 6, 7, 1, 3.
    const auto had = std::ranges::stable_partition(gifts, isToCome);
    std::ranges::sort(had, {}, [](const auto& gift) { return gift->id; });
    return gifts;
}

} // namespace

void UIDailyGif::OnBindViewElements()
{
    UIUtility::SetSceneObjectClickEvent(Find("closeBt"), UIDailyGifLogic::closeView);
    SceneObject* const grid = Find("Scroll View/Grid");
    for (int32_t i = 0; i < UIDailyGifLogic::Days; ++i)
    {
        SceneObject* const row = SceneObjectExtension::CloneGO(Find("Scroll View/item"), grid, true);
        row->SetName("item" + std::to_string(i));
        row->SetActive(true);
        items.emplace_back(row->Add<DailyGiftItem>());
    }
}

void UIDailyGif::OnShowView()
{
    // Midnight brings the next one.
    untilHidden += UIEventMgr::Register(DailyGifEvent::DailyGiftState, [this] { showInfo(); });
    // The registration only brings later changes, so the state already held has to be drawn at
    // once.
    showInfo();
}

void UIDailyGif::showInfo()
{
    const std::set<int32_t>& taken = UIDailyGifLogic::Instance().getCount();
    const auto gifts = GiftsInOrder(taken);
    // The shorter list sets the limit: with fewer gifts than rows the last rows stay unfilled,
    // with more the last gifts are not shown.
    for (size_t i = 0; i < std::min(items.size(), gifts.size()); ++i)
    {
        items[i]->UpdateItem(*gifts[i]);
    }
    Find<Label>("Right_Tips")->SetText(std::to_string(taken.size()));
}

void DailyGiftItem::UpdateItem(const DailyGifCfg& gift)
{
    engine::SceneObject& row = *Owner();
    const UIDailyGifLogic& gifts = UIDailyGifLogic::Instance();
    const bool isTaken = gifts.getCount().contains(gift.id);
    // With a count of 3, days 1 to 3 are reached and day 4 stays grey.
    const bool isReached = gift.id <= gifts.count();
    parseReward(gift.goods);
    UIUtility::SetText(row, "Label", gift.title);
    UIUtility::Find(row, "btn_get/Background1")->SetActive(isTaken);
    UIUtility::Find(row, "btn_get/Background")->SetActive(!isTaken);
    UIUtility::Find(row, "bg")->SetActive(!isTaken);
    UIUtility::Find(row, "CanReceive")->SetActive(isReached);
    UIUtility::Find(row, "btn_get/Background/fx_ui_anniu_huang")->SetActive(isReached);
    GameUtil::GraySprite(UIUtility::Find<engine::Sprite>(row, "btn_get/Background"), !isReached);
    UIUtility::SetClick(row, "btn_get/Background", [day = gift.id] { UIDailyGifLogic::Instance().TakeGift(day); });
}

void DailyGiftItem::parseReward(const std::string& goods)
{
    constexpr float Scale = 0.75f;
    auto* const grid = UIUtility::Find<engine::Grid>(*Owner(), "Grid");
    // Rows are filled repeatedly, so the former gift's icons must go first or the new ones would
    // join them.
    GameUtil::DeleteAllChildrenToCommonPool(grid->Owner());
    for (const TagItemInfo& item : ParseRewards(goods, '|', '_'))
    {
        if (PartItemIcon* const icon = PartItemIcon::GetItemIcon(grid->Owner()))
        {
            icon->SetScale(Scale);
            icon->bPressShowTip = true;
            icon->SetData(item.itemID, item.itemNum);
        }
    }
    grid->MarkForLayout();
}

void DailyGiftItem::OnDisabled()
{
    // A row that is enabled again has no icons until UpdateItem has run, which showInfo sees to.
    GameUtil::DeleteAllChildrenToCommonPool(UIUtility::Find(*Owner(), "Grid"));
}
