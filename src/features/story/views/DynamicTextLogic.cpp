/*
 * Opens and closes the view that writes a plot's texts, with a script able to step in for either.
 */
#include "story/views/DynamicTextLogic.h"

#include "core/ScriptOverride.h"
#include "story/views/UIDynamicTextView.h"
#include "ui/UIManager.h"

void DynamicTextLogic::ShowView(const std::shared_ptr<const DynamicTextCfg>& cfg, const std::function<void()>& action)
{
    SCRIPT_OVERRIDE("DynamicTextLogic", "ShowView", cfg, action);
    if (!cfg)
    {
        return;
    }
    // The view takes the action along in its data; it is called here only if the view did not
    // open.
    if (!UIManager::Instance().ShowView<UIDynamicTextView>({.data = {cfg, action}}) && action)
    {
        action(); // or the plot would wait for ever
    }
}

void DynamicTextLogic::HideView(const std::function<void()>& action)
{
    SCRIPT_OVERRIDE("DynamicTextLogic", "HideView", action);
    UIManager::Instance().CloseView<UIDynamicTextView>();
}
