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
    UIManager::Instance().CreateViewToPopupList<UISecretTip>({.data = type});
}

void UISecretTipLogic::GoToStore() const
{
    MainCityOpenWindow::BackMainSceenNoRecoverView([type = m_type] { StoreMgr::ShowStoreView(type, true); });
}
