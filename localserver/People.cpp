#include "localserver/People.h"

#include "engine/base/Log.h"
#include "lineup/ArmyInfo.h"
#include "localserver/World.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/Fashions.h"
#include "localserver/services/Lineups.h"
#include "localserver/services/Skills.h"
#include "localserver/services/TaoistArts.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "tables/TaoistMagic/TaoistTables.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <utility>

namespace localserver
{

namespace
{

struct Resident
{
    const char* name;
    int32_t sex; // 0 for a woman
};
constexpr Resident Residents[] = {
    {"云中子", 1}, {"碧霄", 0},   {"赤精子", 1}, {"龙吉", 0},   {"广成子", 1}, {"琼霄", 0}, {"黄龙", 1},   {"素素", 0},
    {"土行孙", 1}, {"邓婵玉", 0}, {"雷震子", 1}, {"胡喜媚", 0}, {"韦护", 1},   {"石矶", 0}, {"黄天化", 1}, {"云霄", 0},
    {"殷洪", 1},   {"小青", 0},   {"金吒", 1},   {"采薇", 0},   {"木吒", 1},   {"灵珠", 0}, {"崇黑虎", 1}, {"白灵", 0},
};
constexpr int32_t Heroes[] = {201001, 202001, 203001, 204001, 205001};

/// Nobody logs in as they do.
bool IsOfResident(const Account& account)
{
    return account.secret.empty();
}

/// Up to which day a resident has grown.
struct ResidentState
{
    int32_t days = 0; // in older files none has
};
RECORD_FIELDS(ResidentState, days)

/// The first ones have played the longest, and play the most.
int32_t FirstLevelOf(int32_t place)
{
    return 70 - 5 * place / 2;
}

/// All that are open to the role.
void LearnSkills(Player& player, const std::string& role, int32_t level)
{
    OpenSkill(player, role);
    for (SkillItem& skill : SkillsOf(player, role))
    {
        if (skill.level > 0 && skill.order != NormalBlowOrder)
        {
            skill.level = level;
            skill.skillId = skill.skillId.substr(0, skill.skillId.find('_') + 1) + std::to_string(level);
            SetSkill(player, skill);
        }
    }
}

/// With the stars, the quality, its equipment and the skills of the level.
void Raise(Player& player, const std::string& role, int32_t level)
{
    constexpr int32_t MostStars = 7;
    constexpr int32_t BestQuality = 6;
    constexpr int32_t BestSkill = 20;
    const auto base = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
    const std::string career = base.qualityId.substr(0, base.qualityId.find('_') + 1);
    const int32_t quality = std::clamp(level / 10, 1, BestQuality);
    Json::Object& changed = player.records.Change(DataSyn::ROLE_BASE_ITEM, role);
    changed["level"] = level;
    changed["qualityId"] = career + std::to_string(quality);
    if (role != player.id)
    {
        player.SetHero(role, "starLevel", std::min(1 + level / 10, MostStars));
    }
    LearnSkills(player, role, std::clamp(level / 3, 1, BestSkill));
    Equip(player, role);
}

/// One of the arts each day, in turn.
void Practise(Player& player, int32_t level, int32_t days)
{
    constexpr int32_t Highest = 60;
    const auto arts = player.world.tables.Get<CONFIG_TaoistMagic::TaoistMagicCfg>();
    const auto count = static_cast<int32_t>(std::ranges::distance(arts));
    for (const auto& art : arts)
    {
        if (art->openLevel <= level)
        {
            player.states.Get<TaoistArts>().levels[art->key] =
                std::min({1 + (days + art->key) / count, level, Highest});
        }
    }
}

/// His heroes join him one after another. Then they catch up, but for a few levels, so that they don't all take their
/// steps on the same day.
int32_t LevelOfHero(int32_t number, int32_t level)
{
    constexpr int32_t Youngest = 5;
    const int32_t joined = 28 + 6 * number;
    const int32_t behind = 4 * number;
    return std::max(std::min(3 * (level - joined), level - behind), Youngest);
}

/// Everything that a player has who has been there for so long.
void Grow(Player& player, int32_t place, int32_t days)
{
    constexpr int32_t DaysForLevel = 10;
    constexpr int32_t DaysOfPractice = 7; // for each level above a beginner's, before the first day
    constexpr int32_t Beginner = 17;
    constexpr int32_t Highest = 120;
    const int32_t played = days * FirstLevelOf(place) / FirstLevelOf(0);
    const int32_t level = std::min(FirstLevelOf(place) + played / DaysForLevel, Highest);
    player.records.Change(DataSyn::USER_DATA, player.id)["level"] = level;
    Practise(player, level, DaysOfPractice * std::max(FirstLevelOf(place) - Beginner, 0) + days);
    Raise(player, player.id, level);
    const auto heroes = std::min<int32_t>(2 + level / 20, std::size(Heroes));
    for (int32_t i = 0; i < heroes; ++i)
    {
        const int32_t model = Heroes[(2 * place + i) % std::size(Heroes)];
        const std::string hero = player.id + "_" + std::to_string(model);
        Raise(player, player.records.Find(DataSyn::ROLE_BASE_ITEM, hero) ? hero : player.AddHero(model),
              LevelOfHero(i, level));
    }
    player.SetVip(place % 4 == 0 ? std::min(level / 10 - 1, 6) : 0);
}

/// The days make him a little stronger. A player keeps the name of his account.
void LookAfterResident(World& world, int32_t zone, int32_t place)
{
    const std::string id = "resident" + std::to_string(place + 1);
    Account* account = world.FindAccount(id);
    if (account && !IsOfResident(*account))
    {
        return;
    }
    account = account ? account : &world.AddAccount(id, {});
    const auto found = account->players.find(zone);
    const Resident& resident = Residents[place];
    Player& player = found != account->players.end()
                         ? *found->second
                         : world.AddPlayer(*account, zone, resident.name, resident.sex, FirstLevelOf(place));
    const int64_t passed = std::max<int64_t>(world.clock.Now() - player.start.time, 0);
    const auto days = static_cast<int32_t>(passed / TimeUtil::ONE_DAY_MILLIS) + 1;
    if (std::exchange(player.states.Get<ResidentState>().days, days) != days)
    {
        player.UpdateAttributesAfter([&] { Grow(player, place, days); });
        StoreBestHeroes(player);
    }
}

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
        message.GetReflection()->SetString(&message, field, text);
    }
    return field != nullptr;
}

void SetNumber(google::protobuf::Message& message, const std::string& name, int64_t number)
{
    using Field = google::protobuf::FieldDescriptor;
    const Field* const field = message.GetDescriptor()->FindFieldByName(name);
    const google::protobuf::Reflection& values = *message.GetReflection();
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
    for (int32_t place = 0; place < std::ssize(Residents); ++place)
    {
        LookAfterResident(world, zone, place);
    }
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
    const Account* const account = player.world.FindAccount(player.start.account);
    return account && IsOfResident(*account);
}

bool IsOnline(const Player& player)
{
    return IsResident(player) || !player.session.expired();
}

Player* FindPerson(World& world, const std::string& userId)
{
    const size_t split = userId.rfind('_');
    if (split == std::string::npos)
    {
        return nullptr;
    }
    for (const Zone& zone : world.zones)
    {
        Player* player = world.FindPlayer(userId.substr(0, split), zone.id);
        if (player && player->id == userId)
        {
            return player;
        }
    }
    return nullptr;
}

} // namespace localserver
