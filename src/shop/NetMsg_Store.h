#pragma once

/// The store service's messages.
class NetMsg_Store
{
public:
    /// Once per login: who holds what the stores have.
    static void Init();
};
