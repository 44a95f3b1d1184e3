#pragma once

/// Gives the records of the fortune cat to their holder.
class NetMsg_FortuneCat
{
public:
    /// Once per login.
    static void Init();
};
