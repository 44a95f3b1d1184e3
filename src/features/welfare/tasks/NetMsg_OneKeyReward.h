#pragma once

#include <cstdint>
#include <functional>

namespace Task
{
enum OneKeyRewardType : int;
}

/// Takes all rewards of one kind at once.
class NetMsg_OneKeyReward
{
public:
    /// Shows what the player has got. The action runs once he has closed that, or at once when there was nothing to
    /// show. A refusal is a toast.
    static void SendOneKeyRewardMsg(Task::OneKeyRewardType type, std::function<void()> success);
};
