#pragma once

/// The pop-up in which the player chooses whose words the strip shows.
class ChatSettingLogic
{
public:
    static void ShowView();
};
