#pragma once

#include <cstdint>

/// The messages of the gifts of the first days. Each answer brings the whole state.
class NetMsg_DailyGif
{
public:
    /// Once per login.
    static void Init();
    static void getInfoRequest();
    /// Asks for the gift of a day.
    static void getGif(int32_t day);
};
