/*
 * Access to the current damage mode; GetMode returns null whatever SetMode received.
 */
#include "battle/rules/DamageModeControl.h"

#include "battle/rules/BaseDamageMode.h"

DamageModeControl::DamageModeControl() = default;

DamageModeControl::~DamageModeControl() = default;

// The mode is passed by value, so it is destroyed once the call is over.
void DamageModeControl::SetMode(std::unique_ptr<BaseDamageMode>) {}

BaseDamageMode* DamageModeControl::GetMode() const
{
    return {};
}
