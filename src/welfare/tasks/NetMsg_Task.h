#pragma once

/// The task service's messages.
class NetMsg_Task
{
public:
    /// Once per login: who holds the tasks.
    static void Init();
};
