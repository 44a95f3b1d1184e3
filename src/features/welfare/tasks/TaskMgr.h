#pragma once

#include <string>

/// What others ask of the player's main tasks.
class TaskMgr
{
public:
    /// Whether a task, by its number in decimal, is done; its reward may have been taken already.
    static bool isTaskComplete(const std::string& task);
};
