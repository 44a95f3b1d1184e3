/*
 * Fills a zone with simulated players and brings each to the strength that fits his place in the
 * list and the days since he began. AddResidents creates those who are missing, and GrowResidents
 * and RenewResidents visit the existing ones; all three end in GrowUpToNow, which does its work
 * once for each new count of days. Strength is computed afresh from place and days rather than
 * added up, so missed days are made up in one call. The place also gives the account name, so the
 * order of the list matters to saved worlds.
 */
#include "localserver/Residents.h"

#include "localserver/Days.h"
#include "localserver/NewPlayer.h"
#include "localserver/World.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/Lineups.h"
#include "localserver/services/Skills.h"
#include "localserver/services/TaoistArts.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/TaoistMagic/TaoistTables.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <functional>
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

/// Up to which day a resident has grown.
struct ResidentState
{
    int32_t days = 0;
};
RECORD_FIELDS(ResidentState, days)

/// The first ones have played the longest, and play the most.
int32_t FirstLevelOf(int32_t place)
{
    // From 70 for place 0 down to 13 for place 23: 5 * 23 / 2 is 57 in whole numbers.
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
            // Keeps the id up to and including the underscore and puts the new level behind it, so
            // that id and level agree.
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
    // Written straight into the record, so the attributes don't follow by themselves. Grow
    // therefore has to run inside UpdateAttributesAfter.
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
            // The key shifts the turn of each art. With 10 arts, the one with key 3 reaches level
            // 2 on day 7, as 1 + (7 + 3) / 10 = 2. It never passes the role's own level.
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
    // At level 36 the hero with number 1 has joined at 34 and gets min(3 * 2, 36 - 4) = 6. At
    // level 70 he is held at 66. Before he has joined, the first term is zero or less and the
    // lower bound of 5 counts.
    return std::max(std::min(3 * (level - joined), level - behind), Youngest);
}

/// Everything that a player has who has been there for so long.
void Grow(Player& player, int32_t place, int32_t days)
{
    constexpr int32_t DaysForLevel = 10;
    constexpr int32_t DaysOfPractice = 7; // for each level above a beginner's, before the first day
    constexpr int32_t Beginner = 17;
    constexpr int32_t Highest = 120;
    // Days count in proportion to the first level: 100 days are 100 for place 0, which is ten
    // levels more, but 18 for place 23, which is one.
    const int32_t played = days * FirstLevelOf(place) / FirstLevelOf(0);
    const int32_t level = std::min(FirstLevelOf(place) + played / DaysForLevel, Highest);
    // The main role's level stands in two records. This is the account's; Raise writes the one in
    // the role's base record.
    player.records.Change(DataSyn::USER_DATA, player.id)["level"] = level;
    Practise(player, level, DaysOfPractice * std::max(FirstLevelOf(place) - Beginner, 0) + days);
    Raise(player, player.id, level);
    const auto heroes = std::min<int32_t>(2 + level / 20, std::size(Heroes));
    for (int32_t i = 0; i < heroes; ++i)
    {
        // Starts two further on for each place, so neighbours have different teams. As there are
        // never more heroes than models, nobody gets the same one twice.
        const int32_t model = Heroes[(2 * place + i) % std::size(Heroes)];
        const std::string hero = player.id + "_" + std::to_string(model);
        // A hero from an earlier day is raised again instead of being added twice.
        Raise(player, player.records.Find(DataSyn::ROLE_BASE_ITEM, hero) ? hero : player.AddHero(model),
              LevelOfHero(i, level));
    }
    player.SetVip(place % 4 == 0 ? std::min(level / 10 - 1, 6) : 0);
}

void GrowUpToNow(Player& player, int32_t place)
{
    constexpr int64_t Day = TimeUtil::ONE_DAY_MILLIS;
    const int64_t passed = Midnight(player.world.clock.Now()) - Midnight(player.start.time);
    // Half a day is added before dividing, so a day that is an hour short still counts whole. The
    // first day is 1, which differs from the 0 of a fresh state and so makes a new resident grow
    // at once. A clock set to before his start also gives 1.
    const auto days = static_cast<int32_t>(std::max<int64_t>(passed + Day / 2, 0) / Day) + 1; // some have 23 hours
    // Stores the new count and compares the old one in one step, so further calls on the same day
    // do nothing.
    if (std::exchange(player.states.Get<ResidentState>().days, days) != days)
    {
        player.UpdateAttributesAfter([&] { Grow(player, place, days); });
        StoreBestHeroes(player);
    }
}

std::string AccountOf(int32_t place)
{
    return "resident" + std::to_string(place + 1);
}

/// In all zones.
void ForEachResident(World& world, const std::function<void(Player&, int32_t place)>& call)
{
    for (int32_t place = 0; place < std::ssize(Residents); ++place)
    {
        const Account* const account = world.FindAccount(AccountOf(place));
        // The name may be missing or belong to an account with a secret; such an account is left
        // alone.
        if (!account || !IsOfResident(*account))
        {
            continue;
        }
        for (const auto& [zone, resident] : account->players)
        {
            call(*resident, place);
        }
    }
}

} // namespace

bool IsOfResident(const Account& account)
{
    return account.secret.empty();
}

void AddResidents(World& world, int32_t zone)
{
    for (int32_t place = 0; place < std::ssize(Residents); ++place)
    {
        const std::string id = AccountOf(place);
        Account* const known = world.FindAccount(id);
        // An account that is already known may still lack this zone. It is then used again and
        // only gets another player.
        if (known && (!IsOfResident(*known) || known->players.contains(zone)))
        {
            continue;
        }
        Account& account = known ? *known : world.AddAccount(id, {});
        const auto& [name, sex] = Residents[place];
        GrowUpToNow(world.AddPlayer(account, zone, name, sex, FirstLevelOf(place)), place);
    }
}

void GrowResidents(World& world)
{
    ForEachResident(world, GrowUpToNow);
}

void RenewResidents(World& world)
{
    ForEachResident(world,
                    [](Player& resident, int32_t place)
                    {
                        resident.start.level = FirstLevelOf(place);
                        resident.UpdateAttributesAfter([&] { BeginWithNewTeam(resident); });
                        // GrowUpToNow counts at least one day, so zero makes it run even if he has
                        // grown today. His start time stays, and with it his age.
                        resident.states.Get<ResidentState>().days = 0;
                        GrowUpToNow(resident, place);
                    });
}

} // namespace localserver
