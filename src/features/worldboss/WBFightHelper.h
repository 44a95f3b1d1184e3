#pragma once

#include <string>

/// What others ask about the fight against the world boss.
class WBFightHelper
{
public:
    /// For his card among the activities: when he comes or goes.
    static std::string GetPveTips();
};
