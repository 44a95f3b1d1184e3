#pragma once

#include "core/PSingleton.h"
#include "net/SynOwnedListHolder.h"
#include "playerdata/HeroRecords.h"

#include <memory>
#include <string>
#include <unordered_map>

namespace DataSyn
{
class MsgDataSyn;
}

/// The base records of the player's roles, the main role's too. Raises BaseInfoUpdate with each new one.
class RoleBaseDataHolder : public PSingleton<RoleBaseDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
    /// None when it isn't held.
    std::shared_ptr<RoleBaseInfo> getById(const std::string& role) const;

private:
    std::unordered_map<std::string, std::shared_ptr<RoleBaseInfo>> m_RoleBaseItemMap;
};

/// The same of their attributes, with AttrInfoUpdate.
class RoleAttrDataHolder : public PSingleton<RoleAttrDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
    std::shared_ptr<RoleAttrData> getById(const std::string& role) const;

private:
    std::unordered_map<std::string, std::shared_ptr<RoleAttrData>> m_RoleAttrDataMap;
};

/// Their skills.
class SkillItemHolder : public SynOwnedListHolder<SkillItem>, public PSingleton<SkillItemHolder>
{
};
