/*
 * Tells clients which updates they lack and where to fetch their scripts. A version query compares
 * the client's version with each entry of updates.json and writes one JSON record for each newer
 * one, or a single record saying that there is none. A script query describes one file, either the
 * script list or the archive. Both send addresses made by FileUrl, and everything is read from
 * disk anew for each query.
 */
#include "core/AppConst.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/net/WebRequest.h"
#include "localserver/World.h"
#include "localserver/web/Web.h"

#include <algorithm>
#include <array>

namespace localserver
{

namespace
{

constexpr std::string_view ScriptArchive = "Lua.zip";

using Version = std::array<int64_t, 4>;

// Missing or non-integer fields count as 0. Arrays compare from the first element on, so {1, 2, 0,
// 0} is newer than {1, 1, 9, 9}.
Version VersionOf(const Json::Object& record)
{
    Version version{};
    const char* const fields[] = {"main", "sub", "third", "patch"};
    std::transform(std::begin(fields), std::end(fields), version.begin(),
                   [&](const char* field)
                   {
                       const Json::Value* number = record.if_contains(field);
                       return number && number->is_int64() ? number->get_int64() : 0;
                   });
    return version;
}

std::string Address(uint16_t port, const std::string& path = {})
{
    return "127.0.0.1:" + std::to_string(port) + path;
}

std::string UpperCase(std::string text)
{
    // Taken as unsigned char because toupper is undefined for negative values.
    std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return std::toupper(c); });
    return text;
}

/// What every record says, whether it brings an update or not.
Json::Object CommonFields(const World& world)
{
    // A missing list is read as empty text, which turns luaVerifySwitch off.
    const std::string scripts = engine::Files::Read(world.files / AppConst::LuaMapFile).value_or(std::string());
    return {
        {"loginServerDomain", Address(world.loginPort)},
        {"logServerAddress", "http://" + Address(world.webPort, "/log")},
        {"luaAction", "scripts"},
        {"luaVerifySwitch", !scripts.empty()},
        {"luaFileMd5", engine::Digest::Md5(scripts)},
        {"noSdkLogin", true},
    };
}

/// The updates that were put beside the files, the oldest first.
Json::Array Updates(const World& world)
{
    const std::optional<std::string> text = engine::Files::Read(world.files / "updates.json");
    const std::optional<Json::Value> list = text ? Json::Parse(*text) : std::nullopt;
    // A missing, unreadable or non-array file gives an empty list, so the client is told that
    // there is no update.
    return list && list->is_array() ? list->get_array() : Json::Array();
}

/// Sets the fields that the other one has.
void Merge(Json::Object& record, const Json::Object& fields)
{
    for (const auto& [name, value] : fields)
    {
        record[name] = value;
    }
}

} // namespace

WebAnswer AnswerVersionQuery(const World& world, const std::string& body)
{
    if (body.empty())
    {
        return {};
    }
    const std::optional<Json::Object> client = Json::ParseObject(body);
    if (!client)
    {
        return {.status = 400};
    }
    std::string reply;
    // Later layers win: the common fields, then those of the update, then the world's
    // versionFields. Records are joined by "@", with none before the first.
    const auto add = [&](const Json::Object& fields)
    {
        Json::Object record = CommonFields(world);
        Merge(record, fields);
        Merge(record, world.versionFields);
        reply += (reply.empty() ? "" : "@") + Json::Write(record);
    };
    for (const Json::Value& entry : Updates(world))
    {
        const Json::Object& update = entry.as_object();
        if (VersionOf(update) <= VersionOf(*client))
        {
            continue;
        }
        Json::Object record{{"update", "1"}};
        // An entry without a name brings no file, so it gets no address, size or digest from here.
        if (const Json::Value* name = update.if_contains("name"))
        {
            const std::string file(name->as_string());
            record["cdnDownloadUrl"] = FileUrl(world, file);
            record["cdnBackupDownloadUrl"] = FileUrl(world, file);
            record["size"] = engine::Files::Size(world.files / file);
            record["md5"] = UpperCase(engine::Digest::Md5OfFile(world.files / file).value_or(std::string()));
        }
        // Merged last, so an entry in updates.json can replace any of the values worked out above,
        // even "update".
        Merge(record, update);
        add(record);
    }
    if (reply.empty())
    {
        add({{"update", "0"}});
    }
    return {.body = reply};
}

WebAnswer AnswerScriptQuery(const World& world, const std::string& body)
{
    const std::optional<Json::Object> request = Json::ParseObject(body);
    const Json::Value* type = request ? request->if_contains("type") : nullptr;
    // Only type 1 asks for the list; any other type, or a body that can't be parsed, gets the
    // archive.
    const std::string name(type && *type == 1 ? AppConst::LuaMapFile : ScriptArchive);
    const std::optional<std::string> digest = engine::Digest::Md5OfFile(world.files / name);
    // A missing file still gets a full answer, with result false and an empty md5Value.
    return {.body = Json::Write(Json::Object{
                {"result", digest.has_value()},
                {"downloadPath", FileUrl(world, name)},
                {"backupDownloadPath", FileUrl(world, name)},
                {"md5Value", digest.value_or(std::string())},
                {"downloadSize", engine::Files::Size(world.files / name)},
                {"fileName", name},
            })};
}

// The path is escaped here and unescaped again by AnswerDownload, so names with special characters
// survive the trip.
std::string FileUrl(const World& world, const std::string& path)
{
    return "http://" + Address(world.webPort, "/files/" + engine::EscapeForUrl(path));
}

} // namespace localserver
