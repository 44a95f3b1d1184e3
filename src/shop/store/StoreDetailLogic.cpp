/*
 * Remembers which commodity the player is looking at, shows its view and sends the purchase.
 */
#include "shop/store/StoreDetailLogic.h"

#include "core/ScriptOverride.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/UIStoreDetial.h"
#include "ui/UIManager.h"

void StoreDetailLogic::ShowView(int32_t commodity)
{
    SCRIPT_OVERRIDE("StoreDetailLogic", "ShowView", commodity);
    // Set before the view is shown, because BuyClick and GetM_nId rely on it.
    m_nId = commodity;
    UIManager::Instance().ShowView<UIStoreDetial>();
}

void StoreDetailLogic::BuyClick() const
{
    SCRIPT_OVERRIDE("StoreDetailLogic", "BuyClick");
    NetMsg_Store::SendBuyCommodity(m_nId);
}
