/*
 * Sets the units' layer up as a standalone view.
 */
#include "battle/hud/UIUnitsView.h"

COMPONENT_TYPE(UIUnitsView) {}

void UIUnitsView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}
