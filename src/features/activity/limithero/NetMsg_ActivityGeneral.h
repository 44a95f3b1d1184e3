#pragma once

/// Gives the records of the draw for featured heroes to their holder.
class NetMsg_ActivityGeneral
{
public:
    /// Once per login.
    static void Init();
};
