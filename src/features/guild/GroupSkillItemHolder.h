#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"
#include "playerdata/UserGroupDataHolder.h"

#include <cstdint>
#include <functional>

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
/// Has the guild research a level of a skill, or the player study it: a groupproto::RequestType. The call comes when it
/// was done, with the changed records there; the player reads what the server says to it.
void Send(int32_t reqType, int32_t skillId, int32_t skillLevel, std::function<void()> whenDone = {});
} // namespace NetMsg_GroupSkill
