#pragma once

#include <cstdint>

namespace TaskService
{
class MsgTaskResponse;
}

/// The messages about the tasks of the day. Each of the server's brings all of them.
class NetMsg_DailyActivity
{
public:
    /// Once per login.
    static void Init();

    static void SendGetTaskList();
    /// Takes the reward of a task.
    static void SendTaskFinish(int32_t taskId);

    static void OnTaskList(const TaskService::MsgTaskResponse& reply);
    /// Shows the reward, or that the server refused it.
    static void OnTaskFinish(const TaskService::MsgTaskResponse& reply);
};
