/*
 * Queues a store's tip among the pop-ups and remembers its type. The unseen flag stays set until
 * WhenSeen clears it, so ShowIfUnseen can queue the same tip again, and GoToStore opens the store
 * that was announced last.
 */
#include "shop/store/UISecretTipLogic.h"

#include "core/ScriptOverride.h"
#include "maincity/MainCityOpenWindow.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/UISecretTip.h"
#include "ui/UIManager.h"

void UISecretTipLogic::ShowView(eStoreType type)
{
    SCRIPT_OVERRIDE("UISecretTipLogic", "ShowView", type);
    m_type = type;
    m_isUnseen = true;
    UIManager::Instance().CreateViewToPopupList<UISecretTip>({.data = type});
}

void UISecretTipLogic::ShowIfUnseen()
{
    if (m_isUnseen)
    {
        ShowView(m_type);
    }
}

void UISecretTipLogic::GoToStore() const
{
    MainCityOpenWindow::BackMainSceenNoRecoverView([type = m_type] { StoreMgr::ShowStoreView(type, true); });
}
