/*
 * Warns of listener rows that grant nothing and matches skill ids by containment.
 */
#include "battle/rules/ListenerChecker.h"

#include "engine/base/Log.h"
#include "tables/battle/BattleTables.h"

#include <algorithm>

namespace ListenerChecker
{

void CheckBufferCount(const CONFIG_battle::ListenerCfg& cfg, bool isEmpty)
{
    if (isEmpty)
    {
        engine::Log::Warning("[帧听器解析数据错误，BUFF列表或者操作参数为空，请检查配置！侦听器ID：{}]", cfg.id);
    }
}

bool CheckSkillCondition(const std::vector<std::string>& skillIds, std::string_view skillId)
{
    return skillIds.empty() ||
           std::ranges::any_of(skillIds, [&](const std::string& named) { return IsMeant(named, skillId); });
}

bool IsMeant(std::string_view named, std::string_view skillId)
{
    // This works one way only: the longer id must be the skill's, so a row that names "1001_3"
    // doesn't mean "1001".
    return skillId.find(named) != std::string_view::npos;
}

} // namespace ListenerChecker
