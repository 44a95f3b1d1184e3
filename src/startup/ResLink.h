#pragma once

#include <string>

/// Updates that are a page to open, such as that of a shop.
namespace ResLink
{
/// Offers the page until the player turns it down; then he goes on to the login, or leaves the game when the update has
/// to be.
void ResLinkProcess(const std::string& url, const std::string& notice, bool forceUpdate, const std::string& reward);

/// Of the application, as the phone knows it; "default" when it doesn't.
std::string GetPackageName();
} // namespace ResLink
