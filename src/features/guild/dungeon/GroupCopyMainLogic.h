#pragma once

#include "core/RemovalAction.h"

#include <cstdint>
#include <string>

/// The way into the guild's dungeon.
class GroupCopyMainLogic
{
public:
    /// Tells players without a guild that they need one.
    static void ShowGroupCopyUI();
    /// The chapters. Tells why when the guild's level is too low for the first of them.
    static void Show();

    /// For the dungeon's screens when they appear: whoever is sent away from his guild, now or while something else
    /// covered them, finds himself outside.
    static RemovalAction LeaveWithoutGuild();

    /// He opens chapters and hands out loot.
    static bool IsGroupCopyAdmin();

    /// How long there is more to win in a chapter, with or without words around it; empty when it is over.
    static std::string getRewardTipsByServerTime(int64_t serverTime, bool withWords);
    /// How long there will be, once a chapter is opened or begins anew.
    static std::string getRewTipsByHours(int32_t hours);
    static std::string getFinishTips(int32_t hours);
};

class GroupCopyRuleLogic
{
public:
    static void Show();
};
