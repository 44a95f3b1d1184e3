/*
 * Both forms of Show have empty bodies and ignore their arguments.
 */
#include "hero/roster/HeroPreviewLogic.h"

void HeroPreviewLogic::Show(const std::string&, const Heroes&) {}

void HeroPreviewLogic::Show(const std::string&) {}
