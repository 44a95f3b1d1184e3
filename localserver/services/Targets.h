#pragma once

#include "localserver/Player.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/GotoWay/GoToType.h"

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

namespace localserver
{

// What there is to do in activities of each day. Their records and rows are alike; T is the record of one target.

template <class T, class Rows>
std::vector<std::shared_ptr<T>> BeginTargets(const Rows& rows, int32_t activity)
{
    std::vector<std::shared_ptr<T>> targets;
    for (const auto& row : rows)
    {
        if (row->parentId == activity)
        {
            const auto target = std::make_shared<T>();
            target->cfgId = row->id;
            targets.push_back(target);
        }
    }
    return targets;
}

/// How much a deed counts for a target that leads to this place.
int64_t WorthAt(const Player& player, GoToType place, const Deed& deed);

/// False when the deed counts for none of them.
template <class T, class Rows>
bool CountForTargets(const Player& player, const Rows& rows, const std::vector<std::shared_ptr<T>>& targets,
                     const Deed& deed)
{
    bool hasChanged = false;
    for (const auto& target : targets)
    {
        const auto row = rows.Find(std::to_string(target->cfgId));
        const bool isOpen = row && target->count < row->count;
        const int64_t more = isOpen ? WorthAt(player, row->goToType, deed) : 0;
        if (more <= 0)
        {
            continue;
        }
        target->count += static_cast<int32_t>(more);
        hasChanged = true;
    }
    return hasChanged;
}

/// Its gift waits for him.
template <class T, class Rows>
bool IsReached(const Rows& rows, const T& target)
{
    const auto row = rows.Find(std::to_string(target.cfgId));
    return row && !target.taken && target.count >= row->count;
}

/// TItem is the activity's record.
template <class TItem, class Rows>
std::string TakeTarget(Player& player, int32_t syncType, const Rows& rows, const std::string& activity,
                       const std::string& targetId)
{
    const auto item = player.records.Get<TItem>(syncType, activity);
    const auto target = std::ranges::find_if(item.subItemList, [&targetId](const auto& each)
                                             { return std::to_string(each->cfgId) == targetId; });
    if (target == item.subItemList.end() || !IsReached(rows, **target))
    {
        return {};
    }
    (*target)->taken = true;
    player.records.Set(syncType, activity, item);
    return rows.Find(targetId)->giftId;
}

} // namespace localserver
