/*
 * Keeps the two record ids of a choice, the source that gives its growth and the target that takes
 * it, while the window only shows them. A cell's click stores the target, and UpdateView then
 * moves the mark to it.
 */
#include "magic/MagicInheritSelectLogic.h"

#include "core/ScriptOverride.h"
#include "magic/MagicInheritSelectView.h"
#include "ui/UIManager.h"

void MagicInheritSelectLogic::Show(const std::string& source)
{
    SCRIPT_OVERRIDE("MagicInheritSelectLogic", "Show", source);
    // Clearing comes before the new source is stored, or it would wipe that too. It also drops the
    // last target, so the window opens without an old choice.
    ClearViewData();
    m_SourceMagic = source;
    UIManager::Instance().ShowView<MagicInheritSelectView>();
}

void MagicInheritSelectLogic::ClearViewData()
{
    SCRIPT_OVERRIDE("MagicInheritSelectLogic", "ClearViewData");
    m_SourceMagic.clear();
    m_TargetMagic.clear();
}

void MagicInheritSelectLogic::SetTargetMagic(const std::string& target)
{
    SCRIPT_OVERRIDE("MagicInheritSelectLogic", "SetTargetMagic", target);
    m_TargetMagic = target;
}

void MagicInheritSelectLogic::UpdateView()
{
    SCRIPT_OVERRIDE("MagicInheritSelectLogic", "UpdateView");
    if (UIManager::Instance().IsOnShowing(MagicInheritSelectView::Id))
    {
        UIManager::Instance().GetView<MagicInheritSelectView>()->UpdateView();
    }
}
