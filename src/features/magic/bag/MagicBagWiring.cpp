/*
 * Makes the bag of magic weapons known to the rest of the program: its functions and its smelting
 * event to the scripts, its windows to the view hooks. WireMagicBag does it all in one call.
 */
#include "magic/bag/MagicBagWiring.h"

#include "magic/bag/MagicBagTypes.h"
#include "magic/bag/MagicWeaponSmeltLogic.h"
#include "magic/bag/NewUIMagicWeaponView.h"
#include "magic/bag/UIMagicAutoSTView.h"
#include "magic/bag/UIMagicStrengthView.h"
#include "magic/bag/UIMagicWeaponAdvanceView.h"
#include "magic/bag/UIMagicWeaponForgeView.h"
#include "magic/bag/UIMagicWeaponSmeltView.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

void WireMagicBag()
{
    ScriptTypes::Describe({DescribeMagicBag});
    ScriptTypes::AddEvents<MagicWeaponSmeltEvent>();

    ViewHooks& views = ViewHooks::Instance();
    views.Add<NewUIMagicWeaponView>();
    views.Add<UIMagicAutoSTView>();
    views.Add<UIMagicStrengthView>();
    // A type of its own beside UIMagicWeaponAdvanceView, so both lines are needed.
    views.Add<UIMagicWeaponAdvancedView>();
    views.Add<UIMagicWeaponAdvanceView>();
    views.Add<UIMagicWeaponForgeView>();
    views.Add<UIMagicWeaponSmeltView>();
}
