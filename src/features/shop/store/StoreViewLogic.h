#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "shop/StoreType.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

struct CommodityData;
struct StoreData;
class UIStoreView;
namespace Store
{
class tagReward;
enum eWakenRewardDrawType : int;
} // namespace Store

/// The store window: which store it shows, and what its buttons do. StoreMgr opens it and passes on what the server
/// does; UIStoreView draws.
class StoreViewLogic : public PSingleton<StoreViewLogic>
{
public:
    /// None, and the player is told why, when the store is closed to him. See StoreMgr::ShowStoreView.
    UIStoreView* ShowView(eStoreType type, const std::function<void(eStoreType)>& whenOpened, bool isGoTo);

    // --- what the server has done

    /// New goods have come.
    void SetUpdateState();
    /// Something else is new: a day with its free draw, or a merchant stays on.
    void ShowNews();
    /// The player has paid for them.
    void RefreshData();
    void BuySucceed(const std::shared_ptr<CommodityData>& commodity);
    void DrawSuccessNotify(const std::vector<Store::tagReward>& rewards);
    /// He has seen them.
    void RefreshStoreButton();

    // --- for the window

    eStoreType storeType() const { return m_storeType; }
    void InitView();
    void OnStoreButtonClick(eStoreType type);
    /// Another store takes the place of the one that has closed.
    void StoreCloseHandler(eStoreType type);
    void ResetStoreView();

    void OnRefreshClick();
    void OnDrawClick(Store::eWakenRewardDrawType draw);

    struct Price
    {
        int32_t currency = 0;
        int32_t amount = 0;
    };
    /// Of a draw, as the player stands now.
    Price PriceOf(Store::eWakenRewardDrawType draw) const;

private:
    /// The record of the store shown; none when the server has taken it away.
    std::shared_ptr<StoreData> ShownStore() const;

    void RefreshView();
    void SetStoreType(eStoreType type);
    void RefreshTime();
    /// How long the merchant shown will stay.
    void CountDown(eStoreType type);
    void RefreshCost();
    void RefreshWakenCost();
    void ActiveWakenStoreButtonRedPoint();
    void NotifyViewStore();

    eStoreType m_storeType = eStoreType::General;
    int32_t m_nSecD = 0; // until the merchant leaves
    RemovalActions m_tick;
    bool m_isDrawing = false; // until its rewards show
    RemovalActions m_chest;   // opens until a draw's rewards show, but not for the next player
};
