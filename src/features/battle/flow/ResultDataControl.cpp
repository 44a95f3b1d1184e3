/*
 * Owns the result object of a battle; setting a new one destroys the old, so pointers from GetMode
 * end with it.
 */
#include "battle/flow/ResultDataControl.h"

#include "engine/base/Log.h"

void ResultDataControl::SetMode(std::unique_ptr<IResultData> mode)
{
    if (mode)
    {
        m_mode = std::move(mode);
    }
}

IResultData* ResultDataControl::GetMode() const
{
    if (!m_mode)
    {
        engine::Log::Error("[ResultDataControl mode is null]");
    }
    return m_mode.get();
}
