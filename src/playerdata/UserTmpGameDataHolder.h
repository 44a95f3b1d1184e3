#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"

#include <cstdint>

struct UserTmpGameData
{
    int32_t fightingAll = 0; // fighting power of all roles together
};
RECORD_FIELDS(UserTmpGameData, fightingAll)

/// Raises FightUpdate when the player has grown stronger.
class UserTmpGameDataHolder : public PSingleton<UserTmpGameDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    /// None until the server has sent it.
    std::shared_ptr<UserTmpGameData> get() const { return m_holder.get(); }

private:
    int32_t Fighting() const { return get() ? get()->fightingAll : 0; }

    SynDataSingleHolder<UserTmpGameData> m_holder;
};
