/*
 * Draws the exchange window and passes its clicks on. WakenPieceExchangeLogic decides which page
 * is current and when to redraw; ShowPage then fetches that page's goods and has ShowFragment fill
 * a cell for each. The view itself keeps no page number and no goods.
 */
#include "shop/store/WakenPieceExchangeView.h"

#include "core/ErrorBox.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleMgr.h"
#include "items/widgets/PartItemIcon.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "shop/store/StoreWidgets.h"
#include "shop/store/WakenPieceExchangeLogic.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

#include <fmt/format.h>

COMPONENT_TYPE(WakenPieceExchangeView) {}

namespace
{

using engine::Label;
using UIUtility::Find;

constexpr const char* FragmentCell = "Assets/Prefab/UI/MainCity/Store/Part_FragmentItems.prefab";

void ShowFragment(const std::shared_ptr<CommodityData>& commodity, engine::Sprite& frame)
{
    engine::SceneObject& cell = *frame.Owner();
    // The handler holds the commodity by shared pointer, so it stays valid for as long as the cell
    // can be clicked.
    UIUtility::SetClick(cell, "", [commodity] { WakenPieceExchangeLogic::Instance().OnFragmentItemClick(commodity); });
    const auto row = commodity->cfg();
    const auto item = row ? ItemCfgHelper::GetConfig(row->goodsId) : nullptr;
    if (!item)
    {
        // A commodity without a row is passed over silently. A row whose goods aren't in the item
        // table is reported with their id, as the tables then contradict each other.
        if (row)
        {
            GameUtil::ShowError("item配置表错误：没有id为" + std::to_string(row->goodsId) + Text(TextKey::AmongGoods));
        }
        return;
    }
    StoreWidgets::IconOf(cell, false).SetData(row->goodsId, row->count);
    Find<Label>(cell, "Name")->SetText(StoreWidgets::NameOf(*item));
    Find<Label>(cell, "Speed/num")->SetText(std::to_string(row->cost));
    StoreWidgets::ShowCurrency(cell, "Speed/ect", row->costType);
    // A limit of 5 with 3 exchanges made leaves 2, shown as 2/5. A limit of 0 means there is none,
    // and what is left then comes out as 0 or less, so isLimited has to be tested before the goods
    // count as sold out.
    const int32_t left = row->exchangeTime - commodity->exchangeCount;
    const bool isLimited = row->exchangeTime != 0;
    StoreWidgets::ShowSellOut(cell, isLimited && left <= 0, false);
    Find(cell, "count")->SetActive(isLimited);
    Find<Label>(cell, "count")->SetText(fmt::format("{}{}/{}", Text(TextKey::ExchangesLeft), left, row->exchangeTime));
    Find(cell, "Mark")->SetActive(row->superGoods == 1);
}

} // namespace

void WakenPieceExchangeView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
    // The arrows ask for a step of one page. TurnPage wraps round at either end and calls ShowPage
    // on this view, or does nothing when there is just one page.
    OnClick("offset/BtnRight", [] { WakenPieceExchangeLogic::Instance().TurnPage(1); });
    OnClick("offset/BtnLeft", [] { WakenPieceExchangeLogic::Instance().TurnPage(-1); });
}

void WakenPieceExchangeView::OnHideView()
{
    // Stops the countdown, which would otherwise have its next tick still waiting.
    WakenPieceExchangeLogic::Instance().OnViewClose();
}

void WakenPieceExchangeView::ShowPieces()
{
    // The icon is always that of the awakening pieces; the amount is read anew at each call.
    StoreWidgets::ShowCurrency(*Owner(), "offset/Speed/ect", static_cast<int32_t>(eSpecialItemId::WAKEN_PIECE));
    Find<Label>("offset/Speed/num")->SetText(std::to_string(RoleMgr::GetReward(eSpecialItemId::WAKEN_PIECE)));
}

void WakenPieceExchangeView::ShowPage()
{
    // ShowFragment runs for the goods of the current page, with cells made from the fragment
    // template.
    UITableExtension::UpdateContainer<Sprite>(
        Find<Grid>("offset/Scroll View/Grid"), WakenPieceExchangeLogic::Instance().Page(),
        UIPoolManager::Instance().GetUITemplate(FragmentCell, Id), ShowFragment, true);
}

void WakenPieceExchangeView::SetRefreshTime(const std::string& text)
{
    Find<Label>("offset/RefreshTime")->SetText(text);
}
