/*
 * Registers the jump target and the views of the fix-equip screens, so it has to run before
 * navigation or the view manager asks for one of them.
 */
#include "equipment/fix/FixEquipWiring.h"

#include "equipment/fix/FixConsumeListView.h"
#include "equipment/fix/FixEquipAdvancePopupView.h"
#include "equipment/fix/FixEquipGrowupViews.h"
#include "equipment/fix/FixEquipMainLogic.h"
#include "equipment/fix/FixEquipMainView.h"
#include "navigation/GotoUtil.h"
#include "ui/ViewHooks.h"

void WireFixEquips()
{
    // The lambda only runs when something goes to this target; registering it opens nothing.
    GotoUtil::Add(GoToType::TO_FIXEQUIP, [] { FixEquipMainLogic::Show(false, {}); });

    ViewHooks& views = ViewHooks::Instance();
    views.Add<FixConsumeListView>();
    views.Add<FixEquipAdvancePopupView>();
    views.Add<FixEquipAwakenPopupView>();
    views.Add<FixEquipGrowupPopupView>();
    views.Add<FixEquipGrowupView>();
    views.Add<FixEquipMainView>();
}
