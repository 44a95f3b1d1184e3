/*
 * Builds the armies for battles, from a player's records or from the monster table, and derives
 * from them what messages and lists need. Both ways fill an ArmyInfo whose `player` is the main
 * fighter and whose heroList holds the others; for players, Wounds decides who stays away and with
 * how much life the rest begin. Fighters are held by shared pointers, so copies of an army share
 * them. Strengthen changes them in place and therefore has to come before TextOf, whose digest
 * covers the army as it is at that moment.
 */
#include "localserver/Armies.h"

#include "battle/units/MonsterTables.h"
#include "lineup/MonsterArmyHelper.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Fashions.h"
#include "localserver/services/Skills.h"
#include "net/DataEncoder.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "util/BeanOperationUtil.h"
#include "util/JsonRecord.h"
#include "util/Numbers.h"

#include <algorithm>
#include <numeric>

namespace localserver
{

namespace
{

/// He may have become stronger or weaker since: then his share of life counts, where it is known. Nobody has more than
/// all of it.
std::shared_ptr<CurAttrData> StateFor(const std::string& role, int64_t life, const CurAttrData& left)
{
    auto state = std::make_shared<CurAttrData>(left);
    state->id = role;
    // With 300 left of 1,000 and a life of 2,000 now, he gets 0.3 × 2,000 = 600. At least 1
    // remains, so that rounding kills nobody; the fallen don't come here, as ArmyOf has passed
    // them over. A maxLife of 0 means that the share isn't known, and the life left counts as it
    // is.
    if (left.maxLife > 0 && left.maxLife != life)
    {
        const double share = static_cast<double>(left.curLife) / static_cast<double>(left.maxLife);
        state->curLife = std::max<int64_t>(1, ToInt<int64_t>(share * static_cast<double>(life)));
    }
    // This matters when the share isn't known: 900 left, with a life of 700 now, becomes 700.
    state->curLife = std::min(state->curLife, life);
    state->maxLife = life;
    return state;
}

// Attributes are copied out of the records, so strengthening an army leaves the player's own
// values alone. curAttrData stays null for whoever has no entry in the wounds, and code that uses
// it has to check.
std::shared_ptr<ArmyHero> FighterOf(const Player& player, const EmbattleHeroPosition& place, const Wounds& wounds)
{
    const auto attributes = player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, place.id);
    auto fighter = std::make_shared<ArmyHero>();
    fighter->roleBaseInfo =
        std::make_shared<RoleBaseInfo>(player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, place.id));
    fighter->attrData = std::make_shared<AttrData>(attributes.totalData);
    fighter->fighting = attributes.fighting;
    fighter->isPlayer = place.id == player.id;
    fighter->position = place.pos;
    for (SkillItem& skill : SkillsOf(player, place.id))
    {
        fighter->skillList.push_back(std::make_shared<SkillItem>(std::move(skill)));
    }
    // The projection works on shared pointers too, as std::invoke dereferences them.
    std::ranges::sort(fighter->skillList, {}, &SkillItem::order);
    if (const auto left = wounds.left.find(place.id); left != wounds.left.end())
    {
        fighter->curAttrData = StateFor(place.id, attributes.totalData.life, left->second);
    }
    return fighter;
}

std::shared_ptr<ArmyMagic> WeaponOf(const Player& player, const std::string& weapon)
{
    const auto item = player.records.Find(DataSyn::USER_ITEM_BAG, weapon)
                          ? player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, weapon)
                          : player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    // Model 0 stands for no weapon at all. The caller gets null and must check for it.
    if (item.modelId == 0)
    {
        return nullptr;
    }
    // A weapon without a level among its attributes counts as level 1.
    return std::make_shared<ArmyMagic>(item.modelId, ParseInt(item.getExtendAttr(ItemBag::Magic_Level).value_or("1")));
}

std::shared_ptr<ArmyHero> FighterOf(World& world, const Boss& boss)
{
    const auto row = world.tables.Get<CONFIG_battle::Monster>("Assets/Config/battle/monster.csv").Find(boss.monster);
    if (!row)
    {
        throw Refusal{500, "no such monster: " + boss.monster};
    }
    auto fighter = std::make_shared<ArmyHero>();
    fighter->roleBaseInfo = MonsterArmyHelper::getRoleBaseInfo(*row);
    fighter->attrData = MonsterArmyHelper::getAttrData(*row);
    // The life that is sent may exceed the table's: with 12,000 against 10,000 the maximum becomes
    // 12,000, so nobody has more than all of his life.
    fighter->curAttrData = std::make_shared<CurAttrData>(
        CurAttrData{.id = boss.monster, .curLife = boss.life, .maxLife = std::max(row->life, boss.life)});
    fighter->positionOffset = std::make_shared<ArmyVector3>(boss.place);
    return fighter;
}

/// The main role comes first.
std::vector<std::shared_ptr<ArmyHero>> FightersIn(const ArmyInfo& army)
{
    // A copy of the list, so putting the main role in front leaves heroList as it is. The fighters
    // behind the pointers are still the army's own, which Strengthen relies on.
    std::vector<std::shared_ptr<ArmyHero>> fighters = army.heroList;
    if (army.player)
    {
        fighters.insert(fighters.begin(), army.player);
    }
    return fighters;
}

constexpr int64_t Whole = 10'000;

// Multiplies before it divides, or any bonus below 10,000 would come to nothing: 300 with 2,500
// gives 300 + 75 = 375. Fractions are cut off, so 3 stays 3.
int64_t Raised(int64_t value, int64_t bonus)
{
    return value + value * bonus / Whole;
}

// The state of life is shared with the fighter, not copied. The fighter must have his
// roleBaseInfo.
std::shared_ptr<ArmyHeroSimple> SimpleOf(const ArmyHero& fighter)
{
    const RoleBaseInfo& role = *fighter.roleBaseInfo;
    return std::make_shared<ArmyHeroSimple>(ArmyHeroSimple{.id = role.id,
                                                           .modeId = role.modeId,
                                                           .level = role.level,
                                                           .starLevel = role.starLevel,
                                                           .qualityId = role.qualityId,
                                                           .curAttrData = fighter.curAttrData,
                                                           .fighting = fighter.fighting});
}

} // namespace

// Whoever has no entry is fresh and hasn't fallen.
bool HasFallen(const Wounds& wounds, const std::string& role)
{
    const auto left = wounds.left.find(role);
    return left != wounds.left.end() && left->second.curLife <= 0;
}

// Both armies' heroes count, but the others must have a `player`, as his life starts the sum. With
// 100,000 life on the other side and powers of 30,000 against 50,000, the losers take 100,000 ×
// 30,000 / 80,000 = 37,500, which is below the half. Shared by a main role and two heroes, that is
// 12,500 for each.
int64_t DamageOfEach(const ArmyInfo& army, const ArmyInfo& others, bool hasWon)
{
    const int64_t life = std::accumulate(others.heroList.begin(), others.heroList.end(), others.player->attrData->life,
                                         [](int64_t sum, const auto& hero) { return sum + hero->attrData->life; });
    const int64_t power = SimpleOf(army).teamFighting;
    // At least 1, so that two armies without any power don't cause a division by zero.
    const int64_t powerOfBoth = std::max<int64_t>(power + SimpleOf(others).teamFighting, 1);
    const int64_t taken = hasWon ? life : std::min(life / 2, life * power / powerOfBoth);
    return taken / (std::ssize(army.heroList) + 1);
}

ArmyInfo ArmyOf(Player& player, const Places& places, const Wounds& wounds, const std::string& weapon)
{
    ArmyInfo army;
    for (const EmbattleHeroPosition& place : places)
    {
        // Places that name no role of this player are passed over like the fallen. If the main
        // role is among them, army.player stays null; the heroes still come.
        if (!player.records.Find(DataSyn::ROLE_BASE_ITEM, place.id) || HasFallen(wounds, place.id))
        {
            continue;
        }
        auto fighter = FighterOf(player, place, wounds);
        if (fighter->isPlayer)
        {
            army.player = std::move(fighter);
        }
        else
        {
            army.addHero(std::move(fighter));
        }
    }
    army.armyMagic = WeaponOf(player, weapon);
    // The gauge belongs to the weapon, so without one there is nothing to set.
    if (army.armyMagic)
    {
        army.armyMagic->magicPer = wounds.magicPer;
    }
    army.armyFashion = WornFashion(player);
    const Profile profile = ProfileOf(player);
    army.playerName = profile.userName;
    army.playerHeadImage = profile.headImage;
    army.guildName = profile.groupName;
    return army;
}

ArmyInfo ArmyOf(World& world, const std::vector<Boss>& bosses)
{
    ArmyInfo army;
    for (const Boss& boss : bosses)
    {
        auto fighter = FighterOf(world, boss);
        // An empty list of bosses gives an army without a `player`.
        if (army.player)
        {
            army.addHero(std::move(fighter));
        }
        else
        {
            army.player = std::move(fighter);
        }
    }
    return army;
}

void Strengthen(ArmyInfo& army, const AttrData& bonus)
{
    for (const auto& fighter : FightersIn(army))
    {
        // The attributes are replaced by a new object, while the state of life is changed in
        // place.
        fighter->attrData = BeanOperationUtil::RaiseAllFiledValue(*fighter->attrData, bonus);
        if (CurAttrData* const state = fighter->curAttrData.get())
        {
            // Both numbers rise by the same bonus, which keeps the share: 300 of 1,000 with 2,500
            // becomes 375 of 1,250.
            state->curLife = Raised(state->curLife, bonus.life);
            state->maxLife = Raised(state->maxLife, bonus.life);
        }
    }
}

std::string TextOf(ArmyInfo army)
{
    // The army came by value, so the caller's own vCode stays as it was. The digest is set before
    // writing, so that the text contains it.
    army.vCode = DataEncoder::EncodeArmyInfo(army);
    return Json::Write(JsonRecord::WriteValues(RecordTypeOf<ArmyInfo>(), &army));
}

ArmyInfoSimple SimpleOf(const ArmyInfo& army)
{
    ArmyInfoSimple simple{.armyMagic = army.armyMagic,
                          .playerName = army.playerName,
                          .playerHeadImage = army.playerHeadImage,
                          .groupName = army.guildName};
    if (army.player)
    {
        simple.player = SimpleOf(*army.player);
    }
    for (const auto& hero : army.heroList)
    {
        simple.addHero(SimpleOf(*hero));
    }
    // The main role counts too. DamageOfEach takes this sum as the side's power.
    for (const auto& fighter : FightersIn(army))
    {
        simple.teamFighting += fighter->fighting;
    }
    return simple;
}

} // namespace localserver
