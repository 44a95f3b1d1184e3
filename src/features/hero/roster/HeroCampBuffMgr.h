#pragma once

#include <cstdint>
#include <memory>
#include <vector>

class tagRoleData;

/// Camps that heroes of one lineup share.
namespace HeroCampBuffMgr
{
/// Besides the main role.
constexpr int32_t totalHeroCount = 4;

/// True for nobody too.
bool isSameCamp(const std::vector<std::shared_ptr<tagRoleData>>& heroes);
} // namespace HeroCampBuffMgr
