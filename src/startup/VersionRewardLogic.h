#pragma once

#include "engine/base/Object.h"
#include "startup/VersionRewardInfo.h"

#include <functional>
#include <string>
#include <vector>

class UIUpdateDialog;
class UIVersionRewardView;

/// The offer of an update that is a page to open.
class VersionRewardLogic
{
public:
    /// None when the dialog can't be loaded.
    static UIVersionRewardView* ShowView(const std::string& reward, const std::string& desc);
    static void Close();
    static void SetReward(const std::string& reward);
    static void ViewSetData();

    // Until the next action takes their place.
    static void SetConfirmButton(std::function<void()> action);
    static void SetCancelButton(std::function<void()> action);

private:
    static inline engine::Ref<UIVersionRewardView> versionRewardView;
    static inline std::vector<VersionRewardInfo> rewardList;
    static inline std::string rewardDesc;
};

/// The same for those who are in the game: what the newest version brings.
class UpdateDialogLogic
{
public:
    /// The version service knows a new version that is a page to open, and whoever doesn't want it may go on playing.
    static bool IsOffered();
    static void ShowOffer();
    /// None when the dialog can't be loaded.
    static UIUpdateDialog* ShowView(const std::string& reward, const std::string& desc);
    static void SetReward(const std::string& reward);
    static void ViewSetData();

private:
    static inline engine::Ref<UIUpdateDialog> updateDialog;
    static inline std::vector<VersionRewardInfo> rewardList;
    static inline std::string rewardDesc;
};
