/*
 * Owns the damage mode and replaces it only by one of another kind; a second one of the same kind
 * is dropped, and the current object stays with its state.
 */
#include "battle/rules/DamageModeControl.h"

#include "battle/rules/BaseDamageMode.h"
#include "engine/base/Log.h"

DamageModeControl::DamageModeControl() = default;

DamageModeControl::~DamageModeControl() = default;

void DamageModeControl::SetMode(std::unique_ptr<BaseDamageMode> mode)
{
    if (mode && !(m_mode && m_mode->GetMode() == mode->GetMode()))
    {
        m_mode = std::move(mode);
    }
}

BaseDamageMode* DamageModeControl::GetMode() const
{
    if (!m_mode)
    {
        engine::Log::Error("[DamageModeControl mode is null]");
    }
    return m_mode.get();
}
