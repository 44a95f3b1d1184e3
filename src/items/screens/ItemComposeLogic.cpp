/*
 * Defines the call for composing from pieces, with an empty body.
 */
#include "items/screens/ItemComposeLogic.h"

void ItemComposeLogic::ShowComposeView(int32_t) {}
