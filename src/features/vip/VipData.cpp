/*
 * Takes in the server's VIP data and copies the privilege values from VipDataHolder to VipMgr,
 * which answers lookups by type.
 */
#include "vip/VipData.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"

bool VipDataHolder::SynData(const DataSyn::MsgDataSyn& msgDataSyn)
{
    const bool isApplied = dataSingleHolder.Syn(msgDataSyn);
    // This runs whether or not the message was applied; copying the same held values again changes
    // nothing.
    InitPrivilege();
    return isApplied;
}

void VipDataHolder::InitPrivilege() const
{
    if (const auto held = get())
    {
        VipMgr::Instance().InitPrivilegeTable(held->privilege);
    }
}

void VipMgr::InitPrivilegeTable(const std::map<ePrivilegeDef, int32_t>& dic)
{
    for (const auto& [privilege, value] : dic)
    {
        // Entries are added or overwritten here and not removed.
        m_Privilege[privilege] = value;
    }
}

int32_t VipMgr::GetPrivilege(ePrivilegeDef type) const
{
    const auto found = m_Privilege.find(type);
    // A privilege that the server hasn't named reads as 0.
    return found != m_Privilege.end() ? found->second : 0;
}

int32_t VipMgr::GetMaxPrivilege(ePrivilegeDef type)
{
    return VipCfgHelper::Instance().GetPrivilege(GameData::MainRole()->Vip(), type);
}
