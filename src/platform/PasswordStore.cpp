#include "platform/PasswordStore.h"

#include "engine/App.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "util/Base64.h"

#include <fcntl.h>
#include <filesystem>
#include <optional>
#include <unistd.h>

namespace
{

constexpr size_t KeySize = 32;

std::string PlaceOf(const std::string& accountId)
{
    return "passwd_" + accountId;
}

/// Outside the data folder, which a new version empties.
std::filesystem::path KeyFile()
{
    return engine::App::Settings().preferences.parent_path() / "passwords.key";
}

std::optional<std::string> ReadKey()
{
    std::optional<std::string> key = engine::Files::Read(KeyFile());
    return key && key->size() == KeySize ? key : std::nullopt;
}

std::optional<std::string> MakeKey()
{
    const std::string key = engine::Digest::RandomBytes(KeySize);
    unlink(KeyFile().c_str()); // one that was cut short
    const int file = open(KeyFile().c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
    const bool isWritten = file >= 0 && write(file, key.data(), key.size()) == static_cast<ssize_t>(key.size());
    if (file >= 0)
    {
        close(file);
    }
    return isWritten ? std::optional(key) : std::nullopt;
}

} // namespace

void PasswordStore::Save(const std::string& accountId, const std::string& password)
{
    std::optional<std::string> key = ReadKey();
    key = key ? key : MakeKey();
    if (!key)
    {
        engine::Log::Warning("The password is not remembered: its key can't be written");
        engine::Preferences::Delete(PlaceOf(accountId));
        return;
    }
    engine::Preferences::SetText(PlaceOf(accountId), Base64::Encode(engine::Digest::Seal(password, *key)));
}

std::string PasswordStore::Load(const std::string& accountId)
{
    const std::string sealed = Base64::Decode(engine::Preferences::GetText(PlaceOf(accountId)));
    const std::optional<std::string> key = ReadKey();
    return key ? engine::Digest::Unseal(sealed, *key).value_or("") : "";
}
