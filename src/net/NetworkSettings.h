#pragma once

#include <cstdint>

/// What has to be as the server has it. Set before the first message.
struct NetworkSettings
{
    static NetworkSettings& Instance()
    {
        static NetworkSettings settings;
        return settings;
    }

    /// Scrambles what is sent.
    uint8_t scrambleConstant = 0;
    bool useTls = false;
};
