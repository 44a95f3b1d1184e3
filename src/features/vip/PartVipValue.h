#pragma once

#include "core/MySingleton.h"

#include <cstdint>

/// A VIP level in digits that are pictures; it has room for two.
class PartVipValue : public MySingleton<PartVipValue>
{
    COMPONENT(PartVipValue, MySingleton<PartVipValue>)

public:
    /// At so many times the pictures' own size.
    void setData(int32_t vip, float multiple) const;
};
