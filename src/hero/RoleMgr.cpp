/*
 * Compares two roles by a tuple of ranks, read from left to right, so a later value counts only
 * when all earlier ones are equal.
 */
#include "hero/RoleMgr.h"

#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "util/Numbers.h"

#include <tuple>

namespace
{

/// The number after the "_".
int32_t QualityStep(const tagRoleData& role)
{
    const std::string quality = role.QualityId();
    const size_t end = quality.find('_');
    // "purple_3" gives 3; an id without "_" gives 0.
    return end == std::string::npos ? 0 : ParseInt(quality.substr(end + 1));
}

auto Rank(const tagRoleData& role)
{
    return std::tuple(GameData::IsMainRole(role.UUID()), role.Attributes()->fighting, role.Level(), QualityStep(role),
                      role.StarLevel(), role.ModelID());
}

} // namespace

int32_t RoleMgr::CompareHas(const tagRoleData& a, const tagRoleData& b)
{
    // The operands are swapped so that the higher rank comes first: fighting 900 against 500 gives
    // -1.
    const auto order = Rank(b) <=> Rank(a);
    return order < 0 ? -1 : order > 0 ? 1 : 0;
}
