#pragma once

#include <functional>
#include <string>

class UIVersionRewardView;

/// The offer of an update that is a page to open.
namespace VersionRewardLogic
{
/// None when the dialog can't be loaded.
UIVersionRewardView* ShowView(const std::string& reward, const std::string& desc);
void Close();

// Until the next action takes their place.
void SetConfirmButton(std::function<void()> action);
void SetCancelButton(std::function<void()> action);
} // namespace VersionRewardLogic
