#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"
#include "vip/VipTables.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>

/// What the server knows of the player's VIP standing.
struct VipData
{
    std::string userId;
    std::map<ePrivilegeDef, int32_t> privilege;
    int64_t lastRefreshTime = 0;
    std::map<int32_t, bool> vipGiftTaken; // by VIP level: its gift pack has been bought
};
RECORD_FIELDS(VipData, userId, privilege, lastRefreshTime, vipGiftTaken)

class VipDataHolder : public PSingleton<VipDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& msgDataSyn);

    /// None before the server has sent it.
    std::shared_ptr<VipData> get() const { return dataSingleHolder.get(); }
    int32_t GetVersion() const { return dataSingleHolder.getVersion(); }

private:
    void InitPrivilege() const;

    SynDataSingleHolder<VipData> dataSingleHolder;
};

/// The privileges' values as the server has told them last.
class VipMgr : public PSingleton<VipMgr>
{
public:
    /// Those that it doesn't name keep their values.
    void InitPrivilegeTable(const std::map<ePrivilegeDef, int32_t>& dic);
    int32_t GetPrivilege(ePrivilegeDef type) const;
    /// What the table gives to the player's level.
    static int32_t GetMaxPrivilege(ePrivilegeDef type);

private:
    std::map<ePrivilegeDef, int32_t> m_Privilege;
};
