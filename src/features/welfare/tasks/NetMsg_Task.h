#pragma once

#include <cstdint>

/// The messages about the main tasks. Their state comes by sync records.
class NetMsg_Task
{
public:
    /// Once per login.
    static void Init();
    /// Takes the reward of a task.
    static void SendGetReward(int32_t taskId);
};
