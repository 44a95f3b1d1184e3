/*
 * Draws the store window: the tabs, the goods of the selected store in rows of five, and the panel
 * of the awakening draw. Clicks go on to StoreViewLogic or to the logic of another window, and
 * StoreViewLogic calls back through the public methods to say what to show. The view keeps its own
 * list of goods, which the list view reads through CountOfRows and CellForRow. Tabs, goods and
 * preview cells are made once and used again; those that aren't needed are hidden.
 */
#include "shop/store/UIStoreView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "items/rewards/GoodsCell.h"
#include "protocol/Store/Store.pb.h"
#include "shop/store/PartCommodity.h"
#include "shop/store/StoreButtonItem.h"
#include "shop/store/StoreEvents.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "shop/store/StoreWatchLogic.h"
#include "shop/store/StoreWidgets.h"
#include "shop/store/WakenPieceExchangeLogic.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

#include <algorithm>

COMPONENT_TYPE(UIStoreView) {}

namespace
{

constexpr const char* GoodsRow = "Assets/Prefab/UI/MainCity/Store/Part_CommodityRow.prefab";
constexpr const char* PreviewCell = "Assets/Prefab/UI/MainCity/ItemBag/Cell_1.prefab";
// CountOfRows and CellForRow both divide the goods by this, so they have to use the same number.
constexpr int32_t GoodsPerRow = 5;
constexpr float RowHeight = 214;

/// The stores that have a tab, in the tabs' order.
std::vector<std::shared_ptr<StoreData>> StoresToShow()
{
    // This is a copy, so the holder's list stays as it is. Stores without a row are dropped before
    // the sort, which reads the row's order unchecked. Stores of equal order keep the holder's
    // sequence, so the tabs don't change places between calls.
    auto stores = StoreItemHolder::Instance().All();
    std::erase_if(stores, [](const auto& store) { return !store->cfg() || store->HasLeft(); });
    std::ranges::stable_sort(stores, {}, [](const auto& store) { return store->cfg()->order; });
    return stores;
}

} // namespace

void UIStoreView::OnBindViewElements()
{
    // Makes this view the list's source: the list asks it for the number of rows, their height and
    // their cells.
    Find<ListView>("offset/Store/Scroll View")->Init(*this);
    OnClick("offset/Btn_Back", [this] { Close(); });
    OnClick("offset/Store/Btn_Refresh", [] { StoreViewLogic::Instance().OnRefreshClick(); });
    OnClick("offset/Awaken/Btn_Reward", [] { StoreWatchLogic::Instance().ShowView(); });
    OnClick("offset/Awaken/Bottem/Btn_Exchange",
            [] { WakenPieceExchangeLogic::Instance().ShowView(eStoreType::Waken); });
    OnClick("offset/Awaken/BuyOnce/Btn_BuyOnce", [] { StoreViewLogic::Instance().OnDrawClick(Store::oneDraw); });
    OnClick("offset/Awaken/BuyTenth/Btn_BuyTenth", [] { StoreViewLogic::Instance().OnDrawClick(Store::tenDraw); });
}

void UIStoreView::OnShowView()
{
    untilHidden += UIEventMgr::Register(StoreEvents::CloseStore,
                                        [](const ScriptValue& argument)
                                        {
                                            eStoreType type{};
                                            // An event whose argument holds no store type is
                                            // ignored.
                                            if (argument.Get(type))
                                            {
                                                StoreViewLogic::Instance().StoreCloseHandler(type);
                                            }
                                        });
    // Starts with the closed chest, as an earlier draw may have left the opened one showing;
    // InitView then fills the rest.
    ProceeBoxEffect(false);
    StoreViewLogic::Instance().InitView();
}

void UIStoreView::OnHideView()
{
    StoreViewLogic::Instance().ResetStoreView();
}

// --- the tabs

StoreButtonItem* UIStoreView::TabAt(size_t place)
{
    SceneObject* const list = Find("offset/Scroll View/ButtonList");
    // A tab made earlier for this place is used again, and a new one is added only where there is
    // none. BindingStoreTab asks for the places in rising order from 0, so a missing one is the
    // next child. The result is null when no tab could be made.
    SceneObject* tab = list->Child(static_cast<int32_t>(place));
    if (!tab)
    {
        tab = UIUtility::AddChildToTarget(list, UIPoolManager::Instance().GetUITemplate(StoreButtonItem::Path, Id));
    }
    return tab ? tab->GetOrAdd<StoreButtonItem>() : nullptr;
}

void UIStoreView::BindingStoreTab(eStoreType selected)
{
    // Emptied first, because the list's size serves as the place of the next tab.
    m_storeButtonList.clear();
    for (const auto& store : StoresToShow())
    {
        StoreButtonItem* const tab = TabAt(m_storeButtonList.size());
        if (!tab)
        {
            return;
        }
        // The click handler copies the type alone, so it doesn't keep the store's data alive.
        const eStoreType type = store->type;
        // A tab that is used again may have been hidden by HideFrom when there were fewer stores.
        tab->Owner()->SetActive(true);
        tab->SetStore(type, store->cfg()->name);
        tab->SetHotPointActive(store->refresh);
        UIUtility::SetClick(*tab->Owner(), "", [type] { StoreViewLogic::Instance().OnStoreButtonClick(type); });
        if (type == selected)
        {
            tab->Select();
        }
        m_storeButtonList.emplace_back(tab);
    }
    auto* const list = Find<Grid>("offset/Scroll View/ButtonList");
    // Tabs left over from a longer list are hidden, not removed, and so stay ready for TabAt. The
    // layout comes after this, so that it works with the final set.
    UITableExtension::HideFrom(*list->Owner(), m_storeButtonList.size());
    list->LayOutNow();
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

bool UIStoreView::HasAllTabs() const
{
    // True when the tabs match the present stores in number, type and order. A merchant who has
    // come or left since BindingStoreTab makes it false, and so does a changed order.
    return std::ranges::equal(
        StoresToShow(), m_storeButtonList, {}, [](const auto& store) { return store->type; },
        [](const auto& tab) { return tab->GetStoreType(); });
}

void UIStoreView::SetStoreButtonActive(eStoreType type, bool isShown)
{
    for (const auto& tab : m_storeButtonList)
    {
        if (tab->GetStoreType() == type)
        {
            tab->SetHotPointActive(isShown);
        }
    }
}

void UIStoreView::SetButtonScrollViewPosition(eStoreType type)
{
    auto* const list = Find<ScrollView>("offset/Scroll View");
    const auto tab = std::ranges::find(m_storeButtonList, type, [](const auto& each) { return each->GetStoreType(); });
    // Tabs that all fit need no scrolling. The w of the clip region is its height.
    const bool isLong = list->ContentBounds().size.y > list->GetPanel()->ClipRegion().w;
    if (isLong && tab != m_storeButtonList.end())
    {
        // Counted from 1, so the last tab gives the very end: the third of four tabs scrolls to
        // 0.75, the fourth to 1. The list can't be empty here, since a tab was found in it.
        const auto place = static_cast<float>(tab - m_storeButtonList.begin() + 1);
        GameUtil::ScrollTo(list, 0, place / static_cast<float>(m_storeButtonList.size()));
    }
}

void UIStoreView::ActiveStore(eStoreType type)
{
    // The two panels exclude each other: the awakening store has its own, and the other types
    // share the one with goods.
    Find("offset/Store")->SetActive(type != eStoreType::Waken);
    Find("offset/Awaken")->SetActive(type == eStoreType::Waken);
}

// --- goods

void UIStoreView::BindingStoreCommodityData(const StoreData& store)
{
    // Set before the refresh, which reads it through CountOfRows and CellForRow. The vector is
    // copied, so BuySuccess can swap an entry here without changing the store's own list.
    m_goods = store.commodity;
    Find<ListView>("offset/Store/Scroll View")->Refresh(true);
}

uint32_t UIStoreView::CountOfRows(ListView&)
{
    // Rounds up, so a last row that isn't full still counts: 11 goods give (11 + 4) / 5 = 3 rows,
    // and no goods give 0.
    return static_cast<uint32_t>((m_goods.size() + GoodsPerRow - 1) / GoodsPerRow);
}

float UIStoreView::SpacingForRow(ListView&, int32_t)
{
    return RowHeight;
}

std::shared_ptr<Cell> UIStoreView::CellForRow(ListView& list, int32_t row)
{
    auto cell = list.GetCell("goods", [] { return UIPoolManager::Instance().GetUITemplate(GoodsRow, Id); });
    if (!cell)
    {
        return nullptr;
    }
    SceneObject* const places = UIUtility::Find(*cell->Content(), "Goods");
    // A row gets its five places when it is first filled and keeps them when it is used for other
    // goods.
    for (int32_t i = 0; i < GoodsPerRow; ++i)
    {
        SceneObject* goods = places->Child(i);
        if (!goods)
        {
            goods =
                UIUtility::AddChildToTarget(places, UIPoolManager::Instance().GetUITemplate(PartCommodity::Path, Id));
        }
        // The position in the whole list: with 11 goods, row 2 starts at place 10, which holds the
        // last one, and places 11 to 14 are hidden. The size has to be checked before m_goods is
        // read.
        const auto place = static_cast<size_t>(row * GoodsPerRow + i);
        goods->SetActive(place < m_goods.size());
        if (place < m_goods.size())
        {
            goods->SetName("Commodity_" + std::to_string(m_goods[place]->id));
            goods->GetOrAdd<PartCommodity>()->SetData(*m_goods[place]);
        }
    }
    UIUtility::Find<Grid>(*places, "")->LayOutNow();
    return cell;
}

void UIStoreView::BuySuccess(const std::shared_ptr<CommodityData>& bought)
{
    // Two things need the new data. The entry in m_goods serves rows that are filled later by
    // scrolling, and the loop below updates the goods already on screen. This way the list needs
    // no full refresh after a purchase.
    std::ranges::replace_if(
        m_goods, [&](const auto& goods) { return goods->id == bought->id; }, bought);
    for (PartCommodity* const goods : Find("offset/Store/Scroll View")->GetAllInSubtree<PartCommodity>())
    {
        if (goods->currentID() == bought->id)
        {
            goods->SetData(*bought, true);
        }
    }
}

void UIStoreView::SetRefreshText(const std::string& text)
{
    Find<Label>("offset/Store/RefreshTime")->SetText(text);
}

void UIStoreView::SetCurrency(eSpecialItemId currency, int64_t amount)
{
    // For these three currencies the whole box is hidden, though its icon and number are still
    // written below.
    const bool standsAbove =
        currency == eSpecialItemId::Coin || currency == eSpecialItemId::Gold || currency == eSpecialItemId::Power;
    Find("offset/Store/Speed")->SetActive(!standsAbove);
    StoreWidgets::ShowCurrency(*Owner(), "offset/Store/Speed/ect", static_cast<int32_t>(currency));
    Find<Label>("offset/Store/Speed/num")->SetText(std::to_string(amount));
}

// --- the awakening draw

void UIStoreView::BindingWakenRewardPreview(const std::vector<int32_t>& items)
{
    constexpr float Scale = 0.7f;
    auto* const table = Find<Table>("offset/Awaken/Bottem/Table");
    for (size_t i = 0; i < items.size(); ++i)
    {
        const int32_t item = items[i];
        SceneObject* cell = table->Owner()->Child(static_cast<int32_t>(i));
        if (!cell)
        {
            cell =
                UIUtility::AddChildToTarget(table->Owner(), UIPoolManager::Instance().GetUITemplate(PreviewCell, Id));
        }
        // A shorter preview before this one may have hidden the cell.
        cell->SetActive(true);
        cell->SetName("Cell_" + std::to_string(item));
        GoodsCell goods(cell);
        goods.SetData(item, 0);
        goods.SetPressShowTips(true, item);
        goods.SetScale(Scale);
        goods.SetSelectStatus(false);
    }
    // Hides the cells that a longer preview has left. With an empty list that is all of them.
    UITableExtension::HideFrom(*table->Owner(), items.size());
    table->LayOutNow();
}

void UIStoreView::SetWakenPiece(int64_t amount)
{
    StoreWidgets::ShowCurrency(*Owner(), "offset/Awaken/Bottem/Speed/ect",
                               static_cast<int32_t>(eSpecialItemId::WAKEN_PIECE));
    Find<Label>("offset/Awaken/Bottem/Speed/num")->SetText(std::to_string(amount));
}

void UIStoreView::SetDrawPrices(const StoreViewLogic::Price& one, const StoreViewLogic::Price& ten)
{
    // The two draws can cost different currencies, so each price sets its own icon as well as its
    // number.
    StoreWidgets::ShowCurrency(*Owner(), "offset/Awaken/BuyOnce/Speed/ect", one.currency);
    Find<Label>("offset/Awaken/BuyOnce/Speed/num")->SetText(std::to_string(one.amount));
    StoreWidgets::ShowCurrency(*Owner(), "offset/Awaken/BuyTenth/Speed/ect", ten.currency);
    Find<Label>("offset/Awaken/BuyTenth/Speed/num")->SetText(std::to_string(ten.amount));
}

void UIStoreView::SetFreeDraw(bool isFree)
{
    // The button's text and its mark follow the same flag, so a free draw is always shown by both.
    Find<Label>("offset/Awaken/BuyOnce/Btn_BuyOnce/Label")->SetText(Text(isFree ? TextKey::Free : TextKey::DrawOnce));
    Find("offset/Awaken/BuyOnce/Btn_BuyOnce/HotPoint")->SetActive(isFree);
}

void UIStoreView::SetCurrentTips(const std::string& text)
{
    Find<Label>("offset/Awaken/BuyOnce/Current")->SetText(text);
}

void UIStoreView::ProceeBoxEffect(bool open)
{
    // One of the two effects is active at a time: the waiting chest, or the one that opens.
    Find("offset/Awaken/fx_baoxiang")->SetActive(!open);
    Find("offset/Awaken/fx_Openchest")->SetActive(open);
}
