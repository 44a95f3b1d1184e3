/*
 * Finds the players of a world and turns their records into what others see of them. ProfileOf
 * gathers a profile once, and WriteProfile puts it into a message of any service through
 * protobuf's reflection, trying several names for the same thing and passing over those the
 * message lacks. PeopleAround and FindPerson lend pointers to players whom they don't hand over. A
 * resident is known by his account and counts as online without a session.
 */
#include "localserver/People.h"

#include "engine/base/Log.h"
#include "lineup/ArmyInfo.h"
#include "localserver/Residents.h"
#include "localserver/World.h"
#include "localserver/services/Fashions.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FashionService/FashionService.pb.h"

#include <algorithm>
#include <utility>

namespace localserver
{

namespace
{

// A missing record, a missing field and a value that isn't a string all give an empty text, so a
// profile can be made of a player with few records.
std::string Text(const Player& player, int32_t type, std::string_view field)
{
    const Json::Object* record = player.records.Find(type, player.id);
    const Json::Value* value = record ? record->if_contains(field) : nullptr;
    return value && value->is_string() ? std::string(value->as_string()) : "";
}

/// False when the message has no such field.
bool SetText(google::protobuf::Message& message, const std::string& name, const std::string& text)
{
    const auto* const field = message.GetDescriptor()->FindFieldByName(name);
    if (field)
    {
        // SetString is for single string fields and aborts on another type, so only names that are
        // strings wherever they occur may be tried.
        message.GetReflection()->SetString(&message, field, text);
    }
    return field != nullptr;
}

void SetNumber(google::protobuf::Message& message, const std::string& name, int64_t number)
{
    using Field = google::protobuf::FieldDescriptor;
    const Field* const field = message.GetDescriptor()->FindFieldByName(name);
    const google::protobuf::Reflection& values = *message.GetReflection();
    // A field that isn't there is treated like one of the message type and lands in the default,
    // so the number is passed over in both cases.
    switch (field ? field->cpp_type() : Field::CPPTYPE_MESSAGE)
    {
    case Field::CPPTYPE_INT32:
        return values.SetInt32(&message, field, static_cast<int32_t>(number));
    case Field::CPPTYPE_UINT32:
        return values.SetUInt32(&message, field, static_cast<uint32_t>(number));
    case Field::CPPTYPE_INT64:
        return values.SetInt64(&message, field, number);
    case Field::CPPTYPE_UINT64:
        return values.SetUInt64(&message, field, static_cast<uint64_t>(number));
    case Field::CPPTYPE_STRING:
        // For a message that keeps the number as text: level 30 becomes the string 30.
        return values.SetString(&message, field, std::to_string(number));
    default:
        return;
    }
}

} // namespace

Profile ProfileOf(Player& player)
{
    const auto number = [&player](int32_t type, std::string_view field)
    { return static_cast<int32_t>(player.records.Number(type, player.id, field)); };
    // The level is that of USER_DATA; the career is found with the main role, whose record goes by
    // the player's id. fightingAll is the sum which Player::UpdateTotals last stored.
    Profile profile{.userId = player.id,
                    .userName = Text(player, DataSyn::USER_DATA, "userName"),
                    .headImage = Text(player, DataSyn::USER_DATA, "headImage"),
                    .headbox = Text(player, DataSyn::USER_GAME_DATA, "headFrame"),
                    .level = number(DataSyn::USER_DATA, "level"),
                    .career = number(DataSyn::ROLE_BASE_ITEM, "careerType"),
                    .sex = number(DataSyn::USER_DATA, "sex"),
                    .vip = number(DataSyn::USER_DATA, "vip"),
                    .groupId = Text(player, DataSyn::USER_GAME_DATA, "guildId"),
                    .groupName = Text(player, DataSyn::USER_GAME_DATA, "guildName"),
                    .fighting = player.records.Number(DataSyn::USER_GLOBAL_DATA_SYN, player.id, "fightingAll")};
    if (const auto fashion = WornFashion(player))
    {
        profile.suitId = fashion->suitId;
        profile.wingId = fashion->wingId;
        profile.petId = fashion->petId;
    }
    return profile;
}

void WriteProfile(const Profile& profile, google::protobuf::Message& info)
{
    // The services have their own names for the same things.
    const std::pair<const char*, const std::string*> whose[] = {{"userId", &profile.userId},
                                                                {"heroUUID", &profile.userId},
                                                                {"userName", &profile.userName},
                                                                {"heroName", &profile.userName},
                                                                {"name", &profile.userName}};
    const std::pair<const char*, const std::string*> texts[] = {
        {"headImage", &profile.headImage}, {"imageId", &profile.headImage},  {"headIcon", &profile.headImage},
        {"headbox", &profile.headbox},     {"headFrame", &profile.headbox},  {"groupId", &profile.groupId},
        {"groupName", &profile.groupName}, {"unionName", &profile.groupName}};
    const std::pair<const char*, int64_t> numbers[] = {{"level", profile.level},
                                                       {"career", profile.career},
                                                       {"careerType", profile.career},
                                                       {"job", profile.career},
                                                       {"sex", profile.sex},
                                                       {"gender", profile.sex},
                                                       {"vip", profile.vip},
                                                       {"vipLv", profile.vip},
                                                       {"fighting", profile.fighting},
                                                       {"fightingAll", profile.fighting},
                                                       {"fashionTemplateId", profile.suitId}};

    // Writes as it asks, which is why the names are counted: count_if goes through the whole list,
    // while a search that stops at the first hit would fill userId and leave userName empty.
    const auto isThere = [&info](const auto& field) { return SetText(info, field.first, *field.second); };
    if (std::ranges::count_if(whose, isThere) == 0)
    {
        engine::Log::Warning("Local server: {} has no field for a player's id or name", info.GetTypeName());
    }
    std::ranges::for_each(texts, isThere);
    for (const auto& [name, number] : numbers)
    {
        SetNumber(info, name, number);
    }
    for (const char* const name : {"fashionUsed", "fashionUsage"})
    {
        if (const auto* const field = info.GetDescriptor()->FindFieldByName(name))
        {
            // MutableMessage creates the part when it isn't there yet, so a player without fashion
            // sends zeros. The cast throws std::bad_cast for a message of another type under these
            // names.
            auto& worn =
                dynamic_cast<FashionService::FashionUsed&>(*info.GetReflection()->MutableMessage(&info, field));
            worn.set_suitid(profile.suitId);
            worn.set_wingid(profile.wingId);
            worn.set_petid(profile.petId);
        }
    }
}

std::vector<Player*> PeopleAround(const Player& player)
{
    World& world = player.world;
    const int32_t zone = player.start.zone;
    // Must come before the search, so that the zone's residents are there even for the first who
    // asks.
    AddResidents(world, zone);
    std::vector<Player*> people;
    for (const auto& [id, account] : world.accounts)
    {
        if (const auto found = account.players.find(zone); found != account.players.end())
        {
            people.push_back(found->second.get());
        }
    }
    return people;
}

bool IsResident(const Player& player)
{
    // An account that the world doesn't know counts as no resident.
    const Account* const account = player.world.FindAccount(player.start.account);
    return account && IsOfResident(*account);
}

bool IsOnline(const Player& player)
{
    return IsResident(player) || !player.session.expired();
}

Player* FindPerson(World& world, const std::string& userId)
{
    // An id is the account, an underscore and the zone, as Player's constructor joins them. The
    // account may have underscores itself, so the last one counts: a_b_3 gives a_b.
    const size_t split = userId.rfind('_');
    if (split == std::string::npos)
    {
        return nullptr;
    }
    for (const Zone& zone : world.zones)
    {
        Player* player = world.FindPlayer(userId.substr(0, split), zone.id);
        // The zone's text isn't read as a number; comparing the whole id settles it, so a_b_03
        // finds nobody even if a_b plays in zone 3.
        if (player && player->id == userId)
        {
            return player;
        }
    }
    return nullptr;
}

} // namespace localserver
