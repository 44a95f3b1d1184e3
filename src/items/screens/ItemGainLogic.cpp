/*
 * Defines the call that shows item sources; its body is empty.
 */
#include "items/screens/ItemGainLogic.h"

void ItemGainLogic::Show(int32_t, int32_t) {}
