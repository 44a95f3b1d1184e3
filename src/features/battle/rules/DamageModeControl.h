#pragma once

#include <memory>

class BaseDamageMode;

class DamageModeControl
{
public:
    DamageModeControl();
    ~DamageModeControl();

    /// Ignored when it is none, or of the kind that is set already.
    void SetMode(std::unique_ptr<BaseDamageMode> mode);
    /// None, and a line in the log, until a mode was set.
    BaseDamageMode* GetMode() const;

private:
    std::unique_ptr<BaseDamageMode> m_mode;
};
