/*
 * Writes the records a new player starts with and can put his team back to its beginning.
 * FillNewPlayer goes from profile to team, bag and settings; the bag comes after the team because
 * wearing the weapon works out the main role's attributes anew. Both ways go through AddTeam, so a
 * new start gives the same role, heroes and line-up as the first day.
 */
#include "localserver/NewPlayer.h"

#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"

namespace localserver
{

namespace
{

std::string PortraitOf(const Player::Start& start)
{
    return start.sex != 0 ? "head_1_1" : "head_1_0";
}

void FillProfile(Player& player, const Player::Start& start)
{
    const std::string& id = player.id;
    // Assigning to what Change gives replaces the record as a whole, so fields not named here are
    // gone afterwards.
    player.records.Change(DataSyn::USER_DATA, id) = {
        {"userId", id},
        {"zoneId", start.zone},
        {"mapId", 1},
        {"vip", 0},
        {"sex", start.sex},
        {"exp", 0},
        {"level", start.level},
        {"account", start.account},
        {"userName", start.name},
        {"headImage", PortraitOf(start)},
        {"openTime", player.start.time},
    };
    player.records.Change(DataSyn::USER_GAME_DATA, id) = {
        {"userId", id},
        {"power", 120},
        {"maxPower", 120},
        {"upgradeExp", player.ExperienceFor(start.level)},
        {"lastLoginTime", player.start.time},
        {"freeChat", 10},
        {"attackId", start.sex != 0 ? "10000100" : "10100100"},
        {"headFrame", "headbox_1"},
        {"skillPointCount", 10},
        {"lastRecoverSkillPointTime", player.start.time},
        {"arenaCoin", 500},
        {"towerCoin", 500},
        {"peakArenaCoin", 500},
    };
    player.records.Change(DataSyn::MajorData, id) = {{"id", id}, {"coin", 200'000}, {"gold", 5'000}};
    player.records.Change(DataSyn::POWER_INFO,
                          id) = {{"nTime", -1}, {"buyCount", 0}, {"tTime", -1}, {"speed", 360}}; // it is full
    player.records.Change(DataSyn::Charge, id) = {{"isChargeOn", true}, {"isTest", true}};
}

void AddTeam(Player& player, const Player::Start& start)
{
    const std::string& id = player.id;
    // Must come before the first role: AddRole appends to heroIds and needs an array there.
    player.records.Change(DataSyn::USER_HEROS, id) = {{"userId", id}, {"heroIds", Json::Array()}};
    // The main role goes by the player's own id. Its level stands here and in USER_DATA, and
    // Player::GiveExperience raises both together.
    player.AddRole(id, start.sex != 0 ? 100001 : 101001, 1, start.level);
    if (!player.world.hasCareers)
    {
        // AddRole has just written the form's careerType, so this has to follow it. Only the main
        // role is changed; the heroes keep theirs.
        player.records.Change(DataSyn::ROLE_BASE_ITEM, id)["careerType"] = 0;
    }
    const std::string first = player.AddHero(201001, 1, start.level);
    const std::string second = player.AddHero(204001, 1, start.level);
    player.records.Change(DataSyn::USER_GLOBAL_DATA_SYN, id)["openCardEvaluation"] = true;
    // The heroes' ids come from AddHero, so the places can be filled only now. The line-up's key
    // below is the one Player::UpdateTotals asks for to get fightingTeam.
    const Json::Array places{{{"id", id}, {"pos", 0}}, {{"id", first}, {"pos", 1}}, {{"id", second}, {"pos", 2}}};
    const Json::Array lineUps{{{"key", "copy"}, {"pos", places}}};
    player.records.Change(DataSyn::EmbattleInfo, "5") = {{"type", 5}, {"posInfo", lineUps}}; // the usual kind of battle
}

void FillBag(Player& player)
{
    player.Give(602001, 1);
    // A new player's bag holds just this weapon now, so front is sure to be it; with the other
    // items given first it might be something else.
    player.WearMagicWeapon(player.records.Ids(DataSyn::USER_ITEM_BAG).front());
    constexpr std::pair<int32_t, int64_t> Items[] = {
        {602002, 1},  {700001, 2},  {700002, 2},  {700003, 2},  {700004, 2},  {700005, 2},  {700006, 2},  {702001, 30},
        {704001, 20}, {704002, 10}, {800001, 5},  {800002, 5},  {801001, 50}, {802001, 3},  {802002, 2},  {803001, 2},
        {804001, 20}, {805001, 20}, {805101, 20}, {805201, 20}, {805301, 20}, {805302, 20}, {806001, 20}, {806588, 10}};
    for (const auto& [item, count] : Items)
    {
        player.Give(item, count);
    }
}

/// Portraits or frames by their kinds; of those of the first kind the player has one.
Json::Array PictureGroups(const std::string& owned, int32_t kinds)
{
    Json::Array groups;
    for (int32_t kind = 0; kind < kinds; ++kind)
    {
        // With 3 kinds and head_1_1 this gives type 0 with that one picture, and types 1 and 2
        // with empty lists.
        groups.push_back({{"type", kind}, {"dataList", kind == 0 ? Json::Array{owned.c_str()} : Json::Array()}});
    }
    return groups;
}

void RemoveAll(Player& player, int32_t type, std::optional<std::string_view> owner = {})
{
    for (const std::string& id : player.records.Ids(type, owner))
    {
        player.records.Remove(type, id);
    }
}

} // namespace

void BeginWithNewTeam(Player& player)
{
    // What belongs to a role goes first, since the roles' ids are read from the very records
    // removed below. The bag isn't touched.
    for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        for (const int32_t type : {DataSyn::SKILL_ITEM, DataSyn::EQUIP_ITEM, DataSyn::INLAY_ITEM,
                                   DataSyn::FIX_NORM_EQUIP, DataSyn::FIX_EXP_EQUIP})
        {
            RemoveAll(player, type, role);
        }
    }
    // Old attributes must go too: Player::UpdateTotals adds up all of ROLE_ATTR_ITEM, and a hero
    // who is no longer there would still count.
    for (const int32_t type : {DataSyn::ROLE_BASE_ITEM, DataSyn::ROLE_ATTR_ITEM, DataSyn::HERO_FETTERS})
    {
        RemoveAll(player, type);
    }
    AddTeam(player, player.start);
}

void FillNewPlayer(Player& player, const Player::Start& start)
{
    FillProfile(player, start);
    AddTeam(player, start);
    FillBag(player);
    player.records.Change(DataSyn::SETTING_DATA, player.id) = {
        {"userID", player.id},
        {"lastRenameTimeInMill", 0},
        {"ownHeadPic", PictureGroups(PortraitOf(start), 3)},
        {"ownHeadBox", PictureGroups("headbox_1", 4)},
    };
}

} // namespace localserver
