#include "guild/GroupSkillItemHolder.h"

#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_GroupSkill::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GroupResearchSkill, DataSynHelper::WrapSynFunc<GroupSkillItemHolder>());
}
