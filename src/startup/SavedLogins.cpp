#include "startup/SavedLogins.h"

#include "core/LocalDataMgr.h"
#include "engine/base/Preferences.h"

#include <algorithm>

using engine::Preferences::GetText;
using engine::Preferences::SetText;

namespace
{

constexpr size_t SlotCount = 5;

/// The newest account lies in the last slot.
std::string Slot(size_t index)
{
    return "accountKey_" + std::to_string(index);
}

std::string ZoneNumberKey(const std::string& accountId)
{
    return "login_zoneNum_" + accountId;
}

} // namespace

std::vector<std::string> SavedLogins::Accounts()
{
    std::vector<std::string> accounts;
    for (size_t slot = SlotCount; slot-- > 0;)
    {
        if (const std::string account = LocalDataMgr::GetString(Slot(slot)); !account.empty())
        {
            accounts.push_back(account);
        }
    }
    return accounts;
}

void SavedLogins::Add(const std::string& accountId)
{
    std::vector<std::string> accounts = Accounts();
    std::erase(accounts, accountId);
    accounts.insert(accounts.begin(), accountId);
    accounts.resize(SlotCount);
    for (size_t slot = 0; slot < SlotCount; ++slot)
    {
        LocalDataMgr::SetString(Slot(slot), accounts[SlotCount - 1 - slot]);
    }
}

void SavedLogins::SaveZoneNumber(const std::string& accountId, const std::string& number)
{
    SetText(ZoneNumberKey(accountId), number);
}

void SavedLogins::SaveZoneName(const std::string& accountId, const std::string& name)
{
    SetText("login_zoneName_" + accountId, name);
}

std::string SavedLogins::ZoneNumber(const std::string& accountId)
{
    return GetText(ZoneNumberKey(accountId));
}
