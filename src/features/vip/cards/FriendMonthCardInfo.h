#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"

#include <memory>
#include <string>

/// Which month cards a friend can't be given, since he has as much of them as one can have.
struct FriendMonthCardInfo
{
    std::string id; // the friend's
    bool isMonthCardMax = false;
    bool isEternalCardMax = false;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(FriendMonthCardInfo, id, isMonthCardMax, isEternalCardMax)

class FriendMonthCardInfoHolder : public SynDataListHolder<FriendMonthCardInfo>,
                                  public PSingleton<FriendMonthCardInfoHolder>
{
public:
    /// None for whoever has no such cards.
    std::shared_ptr<FriendMonthCardInfo> GetCardInfoByUserID(const std::string& userId) const
    {
        return getById(userId);
    }
};
