/*
 * Defines the call for opening boxes; its body is empty.
 */
#include "items/screens/UseTreasureBoxLogic.h"

void UseTreasureBoxLogic::Show(const std::string&) {}
