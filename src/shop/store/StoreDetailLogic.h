#pragma once

#include "core/PSingleton.h"

#include <cstdint>

/// What the player looks at in a store before he buys it. UIStoreDetial shows it; StoreMgr closes that once it is his.
class StoreDetailLogic : public PSingleton<StoreDetailLogic>
{
public:
    void ShowView(int32_t commodity);
    int32_t GetM_nId() const { return m_nId; }
    void BuyClick() const;

private:
    int32_t m_nId = 0;
};
