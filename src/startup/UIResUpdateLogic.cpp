/*
 * Feeds the bar of UIUpdateView. ShowNoProgressBarView opens the screen and keeps a reference to
 * it; the two bar methods then hand it an action that reads currentSize every frame. Whoever loads
 * something only changes the size, and the bar follows at the next frame.
 */
#include "startup/UIResUpdateLogic.h"

#include "core/ScriptOverride.h"
#include "startup/ResourceUpdateManager.h"
#include "startup/UIUpdateView.h"
#include "ui/UIManager.h"

UIResUpdateLogic& UIResUpdateLogic::Instance()
{
    static UIResUpdateLogic logic;
    return logic;
}

void UIResUpdateLogic::ShowNoProgressBarView()
{
    SCRIPT_OVERRIDE("UIResUpdateLogic", "ShowNoProgressBarView");
    uiUpdate = UIManager::Instance().ShowView<UIUpdateView>();
}

void UIResUpdateLogic::ShowDownloadView(int64_t max, const std::string& desc, bool downloadFile,
                                        const std::string& otherDesc)
{
    SCRIPT_OVERRIDE("UIResUpdateLogic", "ShowDownloadView", max, desc, downloadFile, otherDesc);
    if (!uiUpdate)
    {
        return;
    }
    // Back to zero before the bar begins, or its first frame would show the size of the load
    // before. Without a screen the return above leaves the size as it was.
    ResetSize();
    uiUpdate->InitDownloadProgressBar(max, desc, otherDesc, downloadFile,
                                      [this]
                                      {
                                          // Once the download is over the bar stays where it last
                                          // stood.
                                          if (ResourceUpdateManager::Instance().IsDownloading())
                                          {
                                              uiUpdate->UpdateProgressBar(currentSize);
                                          }
                                      });
}

void UIResUpdateLogic::ShowCommonView(int64_t max, const std::string& desc)
{
    SCRIPT_OVERRIDE("UIResUpdateLogic", "ShowCommonView", max, desc);
    if (!uiUpdate)
    {
        return;
    }
    ResetSize();
    uiUpdate->InitCommonProgressBar(max, desc, [this] { uiUpdate->UpdateProgressBar(currentSize); });
}

void UIResUpdateLogic::ResetSize()
{
    SCRIPT_OVERRIDE("UIResUpdateLogic", "ResetSize");
    currentSize = 0;
}

void UIResUpdateLogic::AppendSize(int64_t size)
{
    SCRIPT_OVERRIDE("UIResUpdateLogic", "AppendSize", size);
    currentSize += size;
}

void UIResUpdateLogic::SetCurrentSize(int64_t size)
{
    SCRIPT_OVERRIDE("UIResUpdateLogic", "SetCurrentSize", size);
    currentSize = size;
}
