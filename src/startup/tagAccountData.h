#pragma once

#include <string>

/// The account of a platform login. Accounts that were typed have a name and a password alone.
struct tagAccountData
{
    std::string accountId;
    std::string password;
    std::string userId;
    std::string oid;
    std::string sid;
    std::string token;
    std::string channelId;
    std::string pub;
};
