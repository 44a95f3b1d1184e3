/*
 * Takes in the base and attribute records of roles. Each replaces the one held under the same role
 * id and is announced only after that, so a listener that calls getById already finds the new
 * record.
 */
#include "playerdata/HeroHolders.h"

#include "core/UIEventMgr.h"
#include "net/DataSynHelper.h"
#include "playerdata/PlayerEvents.h"
#include "protocol/DataSyn/DataSyn.pb.h"

namespace
{
template <class T>
std::shared_ptr<T> Find(const std::unordered_map<std::string, std::shared_ptr<T>>& held, const std::string& id)
{
    // Looks up with find, as operator[] would add an empty entry for an unknown id.
    const auto found = held.find(id);
    return found == held.end() ? nullptr : found->second;
}
} // namespace

// Roles come one by one; no other kind of record says anything about them.

bool RoleBaseDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() == DataSyn::UPDATE_SINGLE)
    {
        const auto role = DataSynHelper::FirstItemOf<RoleBaseInfo>(record);
        m_RoleBaseItemMap[role->id] = role;
        // Listeners get the pointer that the map holds; GameData builds its hero object on this
        // same record.
        UIEventMgr::Raise(RoleDataUpdateEvent::BaseInfoUpdate, role);
    }
    return true;
}

std::shared_ptr<RoleBaseInfo> RoleBaseDataHolder::getById(const std::string& role) const
{
    return Find(m_RoleBaseItemMap, role);
}

bool RoleAttrDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() == DataSyn::UPDATE_SINGLE)
    {
        const auto attributes = DataSynHelper::FirstItemOf<RoleAttrData>(record);
        m_RoleAttrDataMap[attributes->heroId] = attributes;
        UIEventMgr::Raise(RoleUpdateEvent::AttrInfoUpdate, attributes);
    }
    return true;
}

std::shared_ptr<RoleAttrData> RoleAttrDataHolder::getById(const std::string& role) const
{
    return Find(m_RoleAttrDataMap, role);
}
