#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"
#include "playerdata/UserGroupDataHolder.h"

/// How far the player's guild has researched its skills.
class GroupSkillItemHolder : public PSingleton<GroupSkillItemHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_skills.Syn(record); }
    /// The list itself; take a copy to keep it.
    const SynDataListHolder<GroupSkillItem>::List& getList() { return m_skills.getItemList(); }

private:
    SynDataListHolder<GroupSkillItem> m_skills;
};

namespace NetMsg_GroupSkill
{
/// Once per login.
void Init();
} // namespace NetMsg_GroupSkill
