#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct RoleAdvanceBaseInfo;

/// The pop-up that shows a role before and after he advanced.
class RoleAdvanceLogic
{
public:
    enum class Ttile : int32_t
    {
        Advance,
        Career,
    };
    /// With the skill that opened, or an empty id.
    static void Show(const std::shared_ptr<RoleAdvanceBaseInfo>& preRole,
                     const std::shared_ptr<RoleAdvanceBaseInfo>& curRole, Ttile title,
                     const std::string& activeSkillId);
};

/// The same for the main role and his new career.
class RoleAdvanceSucceedLogic
{
public:
    static void Show(const std::shared_ptr<RoleAdvanceBaseInfo>& preRole,
                     const std::shared_ptr<RoleAdvanceBaseInfo>& curRole, RoleAdvanceLogic::Ttile title);
};
