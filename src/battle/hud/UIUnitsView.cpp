/*
 * Gives the units view the show mode ExtenalStandalone when its properties are initialised.
 */
#include "battle/hud/UIUnitsView.h"

void UIUnitsView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}
