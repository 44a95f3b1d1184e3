/*
 * Show has an empty body, so calling it changes nothing.
 */
#include "hero/panel/HeroAttrLogic.h"

void HeroAttrLogic::Show() {}
