/*
 * Loads the tables of guild functions, rights and log texts, and decides whether a post may use a
 * function. HasFuncPower finds the function's row and leaves the decision to its Allows.
 */
#include "tables/Group/GroupFunctionCfg.h"

#include "engine/base/Log.h"
#include "tables/ConfigMgr.h"
#include "util/StringUtils.h"

#include <algorithm>

bool GroupFunctionCfg::Allows(int32_t post) const
{
    const std::vector<std::string> posts = StringUtils::Split(postList, ',');
    // "1,2" admits post 2 and refuses post 3; an empty cell admits every post, whatever the split
    // yields.
    return postList.empty() || std::ranges::find(posts, std::to_string(post)) != posts.end();
}

void GroupFunctionCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupFunctionCfg);
}

bool GroupFunctionCfgHelper::HasFuncPower(int32_t post, int32_t function) const
{
    const Pointer row = GetCfg(std::to_string(function));
    // The missing row is tested first, so Allows isn't called on null.
    return !row || row->Allows(post);
}

void GroupAuthorityCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupAuthorityCfg);
}

void GroupAuthorityCfgHelper::getAll() const
{
    for (const auto& row : GetAllCfg())
    {
        engine::Log::Info("{} {} {} {}", row->index, row->privilege, row->posType, row->authority);
    }
}

void GroupLogCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupLogCfg);
}
