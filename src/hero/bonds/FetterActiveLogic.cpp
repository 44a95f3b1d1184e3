/*
 * Accepts a number and a text and ignores both.
 */
#include "hero/bonds/FetterActiveLogic.h"

void FetterActiveLogic::ReceActiveDataFromeServer(int32_t, std::string_view) {}
