#pragma once

#include <cstdint>

class tagRoleData;

/// The player's roles as lists and screens show them.
class RoleMgr
{
public:
    /// Below 0 when a comes first: the main role, then the stronger one.
    static int32_t CompareHas(const tagRoleData& a, const tagRoleData& b);
};
