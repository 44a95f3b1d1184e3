/*
 * Opens the handbook and the bond popup, and keeps the chosen weapon type that the handbook's
 * window reads whenever it draws. SetSelectType only stores the type; its caller follows with
 * UpdateView to make the change visible.
 */
#include "magic/MagicHandbookLogic.h"

#include "core/ScriptOverride.h"
#include "magic/MagicHandbookFetterView.h"
#include "magic/MagicHandbookView.h"
#include "ui/UIManager.h"

void MagicHandbookLogic::Show()
{
    SCRIPT_OVERRIDE("MagicHandbookLogic", "Show");
    // The singleton outlives the window, so the last choice is reset here, before ShowView makes
    // the window draw from it.
    Instance().m_SelectMagicType = MagicType::SwordType;
    UIManager::Instance().ShowView<MagicHandbookView>();
}

void MagicHandbookLogic::SetSelectType(MagicType type)
{
    SCRIPT_OVERRIDE("MagicHandbookLogic", "SetSelectType", type);
    m_SelectMagicType = type;
}

void MagicHandbookLogic::UpdateView()
{
    SCRIPT_OVERRIDE("MagicHandbookLogic", "UpdateView");
    if (UIManager::Instance().IsOnShowing(MagicHandbookView::Id))
    {
        UIManager::Instance().GetView<MagicHandbookView>()->UpdateView();
    }
}

void MagicHandbookFetterLogic::Show(int32_t itemId)
{
    SCRIPT_OVERRIDE("MagicHandbookFetterLogic", "Show", itemId);
    UIManager::Instance().ShowView<MagicHandbookFetterView>({.data = itemId});
}
