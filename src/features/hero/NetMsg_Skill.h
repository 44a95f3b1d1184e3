#pragma once

#include <functional>

/// Skill levels and skill points. Every reply tells how many points there are, which the hero panel shows.
class NetMsg_Skill
{
public:
    /// All levels that wait in UpgradeSkillBufferData. The action runs after they are accepted.
    static void SendUpgradeSkill(std::function<void()> whenDone = {});
    static void SendBuySkillPoint();
    static void SendQuerySkillInfo();
};
