#pragma once

#include <string>

/// Remembers the passwords that players have logged in with, for the login form. They are encrypted with a key that
/// lies beside the preferences and that only the user can read. Main thread only.
namespace PasswordStore
{
/// Replaces the account's earlier one.
void Save(const std::string& accountId, const std::string& password);
/// Empty when there is none, or when the key it was encrypted with is gone.
std::string Load(const std::string& accountId);
} // namespace PasswordStore
