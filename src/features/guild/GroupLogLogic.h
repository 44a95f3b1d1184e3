#pragma once

class GroupLogView;

/// What has happened in the guild.
class GroupLogLogic
{
public:
    /// Asks for the log first.
    static void showLogView();
    /// Each time when the window opens, for scripts that follow it.
    static void InitLogReactiveEvt(GroupLogView& view);
};
