#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "shop/StoreType.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct CommodityData;
struct StoreCfg;

/// The exchange of awakening pieces: its goods, a page at a time, until new ones come. WakenPieceExchangeView shows it.
class WakenPieceExchangeLogic : public PSingleton<WakenPieceExchangeLogic>
{
public:
    void ShowView(eStoreType type);
    /// The goods have changed.
    void SetUpdateState();
    void OnViewClose();

    /// The goods of the present page.
    std::vector<std::shared_ptr<CommodityData>> Page() const;
    /// Forward or back; beyond the last page comes the first.
    void TurnPage(int32_t pages);
    void OnFragmentItemClick(const std::shared_ptr<CommodityData>& commodity);

private:
    std::vector<std::shared_ptr<CommodityData>> Goods() const;
    int32_t PageCount() const;

    void RefreshView();
    /// Shows the page where the player is, or the last one that there still is.
    void RefreshData();
    void RefreshTime();
    /// Shows how long it takes until new goods come, and asks for them when they are due.
    void GetResfreshText();

    eStoreType m_type = eStoreType::Waken;
    int32_t m_page = 0;
    int64_t m_refreshAt = 0; // when new goods are due; 0 when nobody knows, or once they have been asked for
    RemovalActions m_tick;
};
