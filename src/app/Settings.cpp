/*
 * Reads the settings file, checks its types and hands the values to the parts of the client. The
 * two FindWrongType functions call each other down through records and lists, and the first
 * mismatch ends the search with a message that names its path. Only an object that passes is
 * written into a Settings, which Apply then spreads over statics and singletons.
 */
#include "app/Settings.h"

#include "core/AppConst.h"
#include "core/InstallStatistics.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/phone/Phone.h"
#include "net/NetworkSettings.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/ResServerInfo.h"
#include "startup/sdk/RavlokSDKCallback.h"
#include "util/JsonRecord.h"
#include "worldboss/WorldBossBattleView.h"

#include <fmt/format.h>

namespace
{

// Declared ahead because the overload for a single field calls it for nested records.
std::string FindWrongType(const RecordType& type, const Json::Object& object, const std::string& prefix = {});

/// What the setting must be, if it is something else; for what is wrong inside it, that.
std::string FindWrongType(const FieldType& type, const std::string& name, const Json::Value& value)
{
    const auto unless = [&](bool isRight, const char* expected)
    { return isRight ? std::string() : fmt::format("\"{}\" must be {}", name, expected); };
    switch (type.Kind())
    {
    case FieldKind::Text:
        return unless(value.is_string(), "a text");
    case FieldKind::Bool:
        return unless(value.is_bool(), "true or false");
    case FieldKind::Record:
        return value.is_object()
                   ? FindWrongType(static_cast<const RecordFieldType&>(type).Record(), value.get_object(), name + ".")
                   : unless(false, "an object");
    case FieldKind::List:
    {
        std::string wrong = unless(value.is_array(), "a list");
        // The array is touched only while wrong is empty, so never when the value isn't a list.
        // The second element of versionServices is reported as "versionServices[1]".
        for (size_t i = 0; wrong.empty() && i < value.get_array().size(); ++i)
        {
            wrong = FindWrongType(static_cast<const ListType&>(type).Element(), fmt::format("{}[{}]", name, i),
                                  value.get_array()[i]);
        }
        return wrong;
    }
    default:
        // Whatever isn't handled above counts as an integer field, so a number with a fraction is
        // refused.
        return unless(value.is_int64(), "a whole number");
    }
}

std::string FindWrongType(const RecordType& type, const Json::Object& object, const std::string& prefix)
{
    // This walks the members of the file, not the fields of the record: a setting that is left out
    // is no error, and an unknown name is passed over. The prefix makes the path, as "sdk." and
    // "appId" give "sdk.appId".
    std::string wrong;
    for (auto member = object.begin(); wrong.empty() && member != object.end(); ++member)
    {
        const std::string name(member->key());
        const RecordField* const field = type.Find(name);
        wrong = field ? FindWrongType(*field->type, prefix + name, member->value()) : std::string();
    }
    return wrong;
}

} // namespace

std::optional<Settings> Settings::Read(const std::filesystem::path& file)
{
    // A missing file goes on as an empty text, which isn't an object either. Both cases so end in
    // one branch, where text still tells them apart for the log.
    const std::optional<std::string> text = engine::Files::Read(file);
    const std::optional<Json::Object> object = Json::ParseObject(text.value_or(""));
    if (!object)
    {
        engine::Log::Error("Settings {}: {}", file.string(), text ? "no JSON object" : "there is no such file");
        return std::nullopt;
    }
    if (const std::string wrong = FindWrongType(RecordTypeOf<Settings>(), *object); !wrong.empty())
    {
        engine::Log::Error("Settings {}: {}", file.string(), wrong);
        return std::nullopt;
    }
    Settings settings;
    JsonRecord::Update(RecordTypeOf<Settings>(), &settings, *object);
    return settings;
}

// Play calls this after App::Start and before WireClient and the first scene, so that these
// already find the values.
void Settings::Apply() const
{
    ResServerAddress::Addresses = versionServices;
    LoginServerAddressInfo::DefaultAddress = loginServer;
    // The cast keeps the low eight bits, so 0 to 255 arrive unchanged.
    NetworkSettings::Instance().scrambleConstant = static_cast<uint8_t>(codecConstant);
    NetworkSettings::Instance().useTls = useTls;
    AppConst::EncryptPassword = scriptListPassword;
    RavlokSDKCallback::appid = sdk.appId;
    RavlokSDKCallback::appkey = sdk.appKey;
    engine::Phone::SetPaymentService(sdk.paymentService);
    InstallStatistics::Instance().address = install.statisticsService;
    InstallStatistics::Instance().signingValue = install.signingValue;
    WorldBossLogic::reportedHurt = worldBossHurt;
}
