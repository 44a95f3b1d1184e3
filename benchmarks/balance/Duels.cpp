// How often careers, and magic weapons, win against each other at a level.

#include "Client.h"

#include "battle/BattleEnums.h"
#include "campaign/CopyCfgHelper.h"
#include "localserver/Armies.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/Lineups.h"
#include "localserver/services/Skills.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RoleService/RoleService.pb.h"
#include "support/ServerLine.h"

#include <benchmark/benchmark.h>
#include <iostream>
#include <map>
#include <random>

using namespace localserver;
using balance::Client;

namespace
{

/// A career with a magic weapon.
struct Side
{
    const char* name;
    eCareerType career;
    int32_t weapon;
};
/// Who meets whom: careers with the weapons that suit them, and one career with each weapon.
constexpr Side Groups[][4] = {{{"战士", eCareerType::Warrior, 602001},
                               {"剑客", eCareerType::SwordsMan, 602001},
                               {"法师", eCareerType::Magican, 602002},
                               {"祭司", eCareerType::Priest, 602002}},
                              {{"战士的番天印", eCareerType::Warrior, 602001},
                               {"战士的混元伞", eCareerType::Warrior, 602002},
                               {"战士的打神鞭", eCareerType::Warrior, 602003},
                               {"战士的照妖镜", eCareerType::Warrior, 602201}},
                              {{"法师的番天印", eCareerType::Magican, 602001},
                               {"法师的混元伞", eCareerType::Magican, 602002},
                               {"法师的打神鞭", eCareerType::Magican, 602003},
                               {"法师的照妖镜", eCareerType::Magican, 602201}}};

/// Of a player who has come as far, and with the same heroes, as all others with this seed.
std::string MakeArmy(const Side& side, int32_t level, uint32_t seed)
{
    World world;
    Player& player = world.AddPlayer(world.AddAccount("a", "1"), 1, "a", 1, level);
    const auto line = std::make_shared<ServerLine>(world);
    line->Enter(player, {});
    RoleService::RoleRequest choice;
    choice.set_requesttype(RoleService::CHANGE_ROLE);
    choice.set_sex(1);
    choice.set_careertype(static_cast<int32_t>(side.career));
    line->Ask(MsgDef::MSG_ROLE, choice);

    // The draws below come in the same order for each side: growth, weapon level, heroes. So one
    // seed gives both opponents equal luck, and a draw that depended on the side would break the
    // comparison.
    std::mt19937 dice(seed);
    const auto roll = [&](double from, double to) { return std::uniform_real_distribution(from, to)(dice); };
    const double growth = roll(0, 1); // of what the level allows
    // With growth 0.5 and a most of 3 this is 1.5, rounded to 2.
    const auto grown = [growth](int32_t most) { return static_cast<int32_t>(std::lround(growth * most)); };

    player.Give(side.weapon, 1);
    const std::string weapon = player.records.Ids(DataSyn::USER_ITEM_BAG).back();
    auto item = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, weapon);
    // Between 30 % and all of the player's level, but at least 1: at level 30 a roll of 0.5 gives
    // 15.
    item.SetExtendAttr(ItemBag::Magic_Level, std::to_string(std::max(1, static_cast<int32_t>(level * roll(0.3, 1)))));
    item.SetExtendAttr(ItemBag::Magic_Aptitude, "12");
    player.records.Set(DataSyn::USER_ITEM_BAG, weapon, item);
    player.WearMagicWeapon(weapon);

    std::vector<int32_t> heroes{201001, 202001, 203001, 204001, 205001};
    std::ranges::shuffle(heroes, dice);
    // With himself that makes a team of four below level 20 and of five from then on.
    heroes.resize(level < 20 ? 3 : 4);
    Places places{{player.id, 0}};
    for (const int32_t hero : heroes)
    {
        const std::string role = fmt::format("{}_{}", player.id, hero);
        // A hero who already has a record is used as he is, and only missing ones are added. The
        // place is the size of the list before the push, so the first hero gets 1, after the
        // player's 0.
        places.push_back({player.records.Find(DataSyn::ROLE_BASE_ITEM, role) ? role : player.AddHero(hero),
                          static_cast<int32_t>(places.size())});
    }
    for (const auto& [role, place] : places)
    {
        auto& base = player.records.Change(DataSyn::ROLE_BASE_ITEM, role);
        base["level"] = level;
        // Only the last character of the id changes. The cap of 5 keeps it a single digit from 1
        // to 6: level 30 and growth 0.5 give '1' + 2, which is '3'.
        base["qualityId"].as_string().back() = static_cast<char>('1' + grown(std::min(level / 10, 5)));
        // His own stars stay at 1, while heroes reach up to 7: level 60 and growth 0.5 give 1 + 3
        // = 4.
        base["starLevel"] = place == 0 ? 1 : 1 + grown(std::min(level / 10, 6));
        OpenSkill(player, role);
        for (SkillItem skill : SkillsOf(player, role))
        {
            // Skills that aren't open yet and the normal blow are left as they are.
            if (skill.level > 0 && skill.order != NormalBlowOrder)
            {
                skill.level = std::max(1, grown(std::min(level, 20)));
                // The id carries the level after its first underscore, so both have to change
                // together: at level 9 it ends in _9.
                skill.skillId = fmt::format("{}_{}", skill.skillId.substr(0, skill.skillId.find('_')), skill.level);
                SetSkill(player, skill);
            }
        }
        // Roughly a fifth of the seeds fight without this equipment.
        if (growth > 0.2)
        {
            Equip(player, role);
        }
    }
    // The records were changed directly above, so the attributes are brought up to date before
    // ArmyOf builds the army.
    player.UpdateAttributes();
    return TextOf(ArmyOf(player, places));
}

/// Between players who are equal but for their side; each attacks once.
int32_t CountWins(Client& client, const std::vector<std::string>& ours, const std::vector<std::string>& theirs)
{
    int32_t wins = 0;
    const auto attack = [&](const std::string& attacker, const std::string& defender)
    { return client.Fight(CopyCfgHelper::ARENA, BattleSceneType::PVP_NORMAL_SERVER, {attacker}, {defender}).isWon; };
    for (size_t pair = 0; pair < ours.size(); ++pair)
    {
        // The second term counts a defence: ours scores when theirs attacks and doesn't win. A
        // fight that runs out of time undecided thus goes to the defender.
        wins += attack(ours[pair], theirs[pair]) + !attack(theirs[pair], ours[pair]);
    }
    return wins;
}

void Duels(benchmark::State& state)
{
    const auto level = static_cast<int32_t>(state.range(0));
    Client client;
    for (auto _ : state)
    {
        for (const auto& sides : Groups)
        {
            std::map<const Side*, std::vector<std::string>> armies;
            for (const Side& side : sides)
            {
                // 50 seeds with two fights each make 100 fights, which is why the wins can be
                // printed as a percentage. Another number of seeds would need a division there.
                for (uint32_t seed = 0; seed < 50; ++seed)
                {
                    armies[&side].push_back(MakeArmy(side, level, seed));
                }
                // A side meets only those before it, whose armies are already built, so each pair
                // is played once: four sides make six pairings.
                for (const Side* other = std::begin(sides); other != &side; ++other)
                {
                    const int32_t wins = CountWins(client, armies[&side], armies[other]);
                    std::cout << fmt::format("level {}: {} wins {} % against {}", level, side.name, wins, other->name)
                              << std::endl; // at once, as all of them take minutes
                }
            }
        }
    }
}
BENCHMARK(Duels)->ArgName("level")->Arg(12)->Arg(30)->Arg(60)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
