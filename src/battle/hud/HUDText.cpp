/*
 * Floating text component whose add and show calls leave it unchanged, whatever text, colour or
 * duration they get; visibility reads as false.
 */
#include "battle/hud/HUDText.h"

void HUDText::Add(const std::string&, const engine::Color&, float) {}

void HUDText::Add(float, const engine::Color&, float) {}

void HUDText::AddLocalized(const std::string&, const engine::Color&, float) {}

void HUDText::ShowSpecialText(const std::string&, const engine::Color&, float) {}

bool HUDText::isVisible() const
{
    return {};
}
