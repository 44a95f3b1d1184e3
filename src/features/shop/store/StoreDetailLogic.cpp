/*
 * Holds the id of the commodity being looked at and links its window to the purchase: ShowView
 * stores the id and opens the window, initView attaches the button, and BuyClick sends the stored
 * id.
 */
#include "shop/store/StoreDetailLogic.h"

#include "core/ScriptOverride.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/UIStoreDetial.h"
#include "ui/UIManager.h"

UIStoreDetial* StoreDetailLogic::ShowView(int32_t commodity)
{
    SCRIPT_OVERRIDE_RESULT("StoreDetailLogic", "ShowView", commodity);
    // Set before the window opens, so that it finds the new id when it asks.
    SetM_nId(commodity);
    return UIManager::Instance().ShowView<UIStoreDetial>();
}

void StoreDetailLogic::SetM_nId(int32_t id)
{
    SCRIPT_OVERRIDE("StoreDetailLogic", "SetM_nId", id);
    m_nId = id;
}

int32_t StoreDetailLogic::GetM_nId() const
{
    SCRIPT_OVERRIDE_RESULT("StoreDetailLogic", "GetM_nId");
    return m_nId;
}

void StoreDetailLogic::initView()
{
    SCRIPT_OVERRIDE("StoreDetailLogic", "initView");
    UIManager::Instance().GetView<UIStoreDetial>()->SetButtonBuyCommodityCallback([this] { BuyClick(); });
}

void StoreDetailLogic::BuyClick() const
{
    SCRIPT_OVERRIDE("StoreDetailLogic", "BuyClick");
    NetMsg_Store::SendBuyCommodity(m_nId);
}
