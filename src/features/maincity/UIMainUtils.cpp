/*
 * Puts the gamble mask in front of the player's clicks and shifts or measures the depths of all
 * panels and widgets in a subtree. GetChildMinDepth and ResetChildDepth fit together: with depths
 * 5 and 7 the lowest is 5, and moving back by 5 leaves 0 and 2.
 */
#include "maincity/UIMainUtils.h"

#include "engine/ui/Panel.h"
#include "engine/ui/Widget.h"
#include "ui/UIGambleMask.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <optional>

using engine::Panel;
using engine::SceneObject;
using engine::Widget;

void UIMainMask::Show(float delaySeconds)
{
    UIGambleMask::Show(delaySeconds);
}

void UIMainMask::HideView()
{
    UIGambleMask::HideView();
}

bool UIMainMask::IsShow()
{
    return UIManager::Instance().IsOnShowing(ViewID::UIGambleMask);
}

void UIMainUtils::ResetChildDepth(SceneObject* parent, int32_t depth)
{
    // A lowest depth of 0 or less can be passed on as it is: nothing moves then.
    if (!parent || depth < 1)
    {
        return;
    }
    for (Panel* panel : parent->GetAllInSubtree<Panel>(true))
    {
        panel->SetDepth(panel->Depth() - depth);
    }
    for (Widget* widget : parent->GetAllInSubtree<Widget>(true))
    {
        widget->SetDepth(widget->Depth() - depth);
    }
}

int32_t UIMainUtils::GetChildMinDepth(SceneObject* parent)
{
    if (!parent)
    {
        return 0;
    }
    std::optional<int32_t> lowest;
    // The first depth counts as the lowest so far. Starting from 0 instead would give 0 for depths
    // 5 and 7.
    const auto take = [&lowest](int32_t depth) { lowest = std::min(lowest.value_or(depth), depth); };
    for (const Panel* panel : parent->GetAllInSubtree<Panel>(true))
    {
        take(panel->Depth());
    }
    for (const Widget* widget : parent->GetAllInSubtree<Widget>(true))
    {
        take(widget->Depth());
    }
    return lowest.value_or(0);
}
