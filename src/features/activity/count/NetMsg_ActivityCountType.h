#pragma once

/// Who holds the records of activities. The kinds without a network class with an Init of its own are here too.
class NetMsg_ActivityCountType
{
public:
    /// Once per login.
    static void Init();
};
