#pragma once

#include <cstdint>

/// What the chat's panel tells with the event "ChatViewChangeState".
enum class ChatViewState : int32_t
{
    Destroy,
    Fold,
    UnFold, // it lies over the screen
};
