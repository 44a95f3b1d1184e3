#pragma once

#include <optional>
#include <string>
#include <vector>

/// What this device remembers of the accounts that have logged in on it. Their passwords lie in the PasswordStore.
namespace SavedLogins
{
/// The newest first, five at most.
std::vector<std::string> Accounts();
/// Makes an account the newest one.
void Add(const std::string& accountId);

// The zone that an account has chosen, where its next role is made.

void SaveZoneNumber(const std::string& accountId, const std::string& number);
void SaveZoneName(const std::string& accountId, const std::string& name);
/// Empty when there is none.
std::string ZoneNumber(const std::string& accountId);
} // namespace SavedLogins
