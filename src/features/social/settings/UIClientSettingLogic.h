#pragma once

#include <string>

/// The settings of the player's account: opens their window and the smaller ones over it, and keeps it up to date.
class UIClientSettingLogic
{
public:
    static void Show();
    static void ShowheadBoxView();
    // Only over the settings window.
    static void ShowChooseHeadView();
    static void ShowRenameView();

    static void HideChooseHeadView();
    static void HideRenameView();
    static void HideHeadBoxView();

    // What the settings window shows, if it is open.
    static void SetName(const std::string& name);
    static void SetHead(const std::string& imageId);
    static void SetHeadBox(const std::string& imageId);

    /// Each account of this device has switches of its own for music and effects. Both are on until somebody turns them
    /// off. What plays now stays.
    static void UpdatePlayerSetting(const std::string& accountId);
    /// Whether he may have another name already. Tells him how long it takes.
    static bool CheckRenameCD();
};
