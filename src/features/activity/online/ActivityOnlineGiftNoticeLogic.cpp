/*
 * Opens the notice of one gift, either directly or through the popup list, and hands it the config
 * id as the view's data.
 */
#include "activity/online/ActivityOnlineGiftNoticeLogic.h"

#include "activity/online/ActivityOnlineGiftNoticeView.h"
#include "core/ScriptOverride.h"
#include "ui/UIManager.h"

void ActivityOnlineGiftNoticeLogic::ShowView(const std::string& cfgId, bool popupList)
{
    SCRIPT_OVERRIDE("ActivityOnlineGiftNoticeLogic", "ShowView", cfgId, popupList);
    UIManager& views = UIManager::Instance();
    popupList ? views.CreateViewToPopupList<ActivityOnlineGiftNoticeView>({.data = cfgId})
              : views.ShowView<ActivityOnlineGiftNoticeView>({.data = cfgId});
}
