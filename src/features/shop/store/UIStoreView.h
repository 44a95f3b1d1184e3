#pragma once

#include "shop/StoreType.h"
#include "shop/store/StoreViewLogic.h"
#include "ui/ListView.h"
#include "ui/UIBaseView.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class StoreButtonItem;
struct CommodityData;
struct StoreData;

/// The window of all stores: a tab for each, and beside them the goods of one, or the awakening draw. StoreViewLogic
/// says what it shows.
class UIStoreView : public UIBaseView, public ListViewInterface
{
    COMPONENT(UIStoreView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIStoreView;

    // --- the tabs; merchants who have left get none

    void BindingStoreTab(eStoreType selected);
    bool HasAllTabs() const;
    /// The mark of what is new.
    void SetStoreButtonActive(eStoreType type, bool isShown);
    void SetButtonScrollViewPosition(eStoreType type);

    /// The panel for a store of this type.
    void ActiveStore(eStoreType type);

    // --- goods

    void BindingStoreCommodityData(const StoreData& store);
    void BuySuccess(const std::shared_ptr<CommodityData>& bought);
    void SetRefreshText(const std::string& text);
    /// How much the player has of it. What stands above all screens isn't shown again.
    void SetCurrency(eSpecialItemId currency, int64_t amount);

    // --- the awakening draw

    void BindingWakenRewardPreview(const std::vector<int32_t>& items);
    void SetWakenPiece(int64_t amount);
    void SetDrawPrices(const StoreViewLogic::Price& one, const StoreViewLogic::Price& ten);
    void SetFreeDraw(bool isFree);
    void SetCurrentTips(const std::string& text);
    void ProceeBoxEffect(bool open);

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    StoreButtonItem* TabAt(size_t place);

    std::vector<Ref<StoreButtonItem>> m_storeButtonList; // those that are shown
    std::vector<std::shared_ptr<CommodityData>> m_goods;
};
