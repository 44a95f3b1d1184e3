/*
 * Gives the bag's entry point an empty body, so a call changes nothing.
 */
#include "items/screens/ItemBagLogic.h"

void ItemBagLogic::ShowBagView(ItemBag::EItemTypeDef) {}
