/*
 * Fills four maps in one pass over the rows, so that the lookups needn't scan the table. They
 * share a helper that gives null for a missing key, and try_emplace keeps the first row where
 * several have the same key.
 */
#include "tables/role/RoleCfg.h"

namespace CONFIG_role
{

namespace
{

template <class Map, class Key>
RoleCfg::Pointer Find(const Map& rows, const Key& key)
{
    const auto found = rows.find(key);
    return found == rows.end() ? nullptr : found->second;
}

} // namespace

RoleCfg::Index::Index(const Rows& rows)
{
    for (const Pointer& row : rows)
    {
        forms.try_emplace({row->modelId, row->starLevel}, row);
        // Keyed by the next form: the row whose nextRoleId is "201001_2" is what
        // FindBefore("201001_2") returns.
        before.try_emplace(row->nextRoleId, row);
        if (row->summonFlag == 1)
        {
            summoned.try_emplace(row->modelId, row);
        }
        if (row->roleType == 1)
        {
            mainRoles.try_emplace({row->sex, row->careerType, row->starLevel}, row);
        }
    }
    // Otherwise FindBefore("") would return the first of them.
    before.erase(""); // the highest forms have no next one
}

RoleCfg::Pointer RoleCfg::FindForm(int32_t modelId, int32_t star)
{
    return Find(LoadedIndex()->forms, std::pair(modelId, star));
}

RoleCfg::Pointer RoleCfg::FindSummoned(int32_t modelId)
{
    return Find(LoadedIndex()->summoned, modelId);
}

RoleCfg::Pointer RoleCfg::FindBefore(const std::string& roleId)
{
    return Find(LoadedIndex()->before, roleId);
}

RoleCfg::Pointer RoleCfg::FindMainRole(eSex sex, eCareerType career, int32_t star)
{
    return Find(LoadedIndex()->mainRoles, std::tuple(static_cast<int32_t>(sex), static_cast<int32_t>(career), star));
}

} // namespace CONFIG_role
