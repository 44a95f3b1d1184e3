/*
 * Both calls have empty bodies, so the panel passed in stays untouched.
 */
#include "hero/bonds/HeroFetterLogic.h"

void HeroFetterLogic::InitView(HeroFetterPanel&) {}

void HeroFetterLogic::FireData() {}
