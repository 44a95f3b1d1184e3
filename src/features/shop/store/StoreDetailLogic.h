#pragma once

#include "core/PSingleton.h"

#include <cstdint>

class UIStoreDetial;

/// What the player looks at in a store before he buys it. UIStoreDetial shows it; StoreMgr closes that once it is his.
class StoreDetailLogic : public PSingleton<StoreDetailLogic>
{
public:
    /// None when the window can't be shown.
    UIStoreDetial* ShowView(int32_t commodity);
    // The commodity.
    void SetM_nId(int32_t id);
    int32_t GetM_nId() const;

    /// The window shows the commodity now.
    void initView();
    void BuyClick() const;

private:
    int32_t m_nId = 0;
};
