#pragma once

/// The messages about the goals for new roles.
class NetMsg_FresherActivity
{
public:
    /// Once per login: who holds them.
    static void Init();
};
