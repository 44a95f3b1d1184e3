/*
 * Joins activities of one group into a single tab and answers questions about the tab's goals. The
 * holder's GetItemList picks a leader for each group and hangs the others on it; the item's
 * methods then look through the leader and its groupItem, so they see the whole tab just when
 * called on a leader after that.
 */
#include "activity/count/ActivityCountTypeItem.h"

#include <algorithm>
#include <map>

std::vector<std::string> ActivityCountTypeItem::GroupItems() const
{
    std::vector<std::string> ids;
    for (const Pointer& item : groupItem)
    {
        ids.push_back(item->cfgId);
    }
    return ids;
}

std::vector<ActivityCountTypeItem::SubCfg> ActivityCountTypeItem::GetAllSubCfgs() const
{
    std::vector<SubCfg> rows;
    AddSubCfgs(rows);
    for (const Pointer& item : groupItem)
    {
        item->AddSubCfgs(rows);
    }
    return rows;
}

void ActivityCountTypeItem::AddSubCfgs(std::vector<SubCfg>& rows) const
{
    for (const auto& subItem : subItemList)
    {
        // A goal that the table doesn't know is left out.
        if (auto row = ActivityCountTypeSubCfgHelper::Instance().GetCfg(subItem->cfgId))
        {
            rows.push_back(std::move(row));
        }
    }
}

const ActivityCountTypeItem* ActivityCountTypeItem::GetItemById(const std::string& activityId) const
{
    if (cfgId == activityId)
    {
        return this;
    }
    const auto found = std::ranges::find(groupItem, activityId, &ActivityCountTypeItem::cfgId);
    return found == groupItem.end() ? nullptr : found->get();
}

bool ActivityCountTypeItem::IsSubItemTaken(int32_t subId) const
{
    // The records keep the goal's id as text. A goal without a record counts as not taken.
    const auto found = std::ranges::find(subItemList, std::to_string(subId), &ActivityCountTypeSubItem::cfgId);
    return found != subItemList.end() && (*found)->taken;
}

ActivityCountTypeItemHolder::List ActivityCountTypeItemHolder::GetItemList()
{
    List tabs;
    std::map<int32_t, ActivityCountTypeItem::Pointer> leaders; // by group
    for (const auto& item : ActivityItemHolder::GetItemList())
    {
        // The items outlast this call, so the others from the last call must go first, or they
        // would pile up. A leader is visited before its followers, so nothing added in this round
        // is lost.
        item->groupItem.clear();
        const int32_t group = item->Cfg()->group;
        // The emplace changes nothing if the group is known and gives back its leader. Groups 0,
        // 5, 0, 5 make three tabs: the first three items, with the fourth hung on the second.
        // Group 0 is entered too, but the test below keeps its items apart.
        const auto [leader, isFirst] = leaders.emplace(group, item);
        if (group == 0 || isFirst)
        {
            tabs.push_back(item);
        }
        else
        {
            leader->second->groupItem.push_back(item);
        }
    }
    return tabs;
}
