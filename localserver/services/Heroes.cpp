/*
 * Carries out a player's hero requests (summoning, raising a star, feeding experience items) and
 * works out the hints that go with them. Answer picks a helper by request type; the helper checks,
 * takes the cost, changes the player's records and returns a result code, while an unknown type
 * throws a Refusal. The main role's record lies among the heroes' under the player's own id, so
 * several helpers compare ids, and its level is the measure for feeding the others. Nothing is
 * cached here: levels and amounts are read from the player again whenever they are needed.
 * AddHeroes registers the handler, the steps run for every player, the advice and the red points.
 */
#include "engine/base/Log.h"
#include "localserver/OpenLevels.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Equipment.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/HeroService/HeroService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

using CONFIG_role::RoleCfg;
using HeroService::eHeroResultType;
using HeroService::MsgHeroRequest;
using HeroService::MsgHeroResponse;

namespace localserver
{

namespace
{

// Cast once here, so that coins can be passed to Pay and Amount like other item ids.
constexpr int32_t Coin = static_cast<int32_t>(eSpecialItemId::Coin);

// The list includes the main role, so callers that mean only the others must compare ids. It holds
// values read at the time of the call; later changes to the records don't show in it.
std::vector<RoleBaseInfo> RolesOf(const Player& player)
{
    std::vector<RoleBaseInfo> roles;
    for (const std::string& id : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        roles.push_back(player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, id));
    }
    return roles;
}

/// He keeps those whom the tables don't know: they may know them again one day.
void NameUnknown(const Player& player)
{
    for (const RoleBaseInfo& role : RolesOf(player))
    {
        if (!player.world.tables.Get<RoleCfg>().Find(role.TemplateId()))
        {
            engine::Log::Error("Local server: the tables don't know {}'s hero {}", player.name, role.TemplateId());
        }
    }
}

// Compares models and not template ids, so a hero counts as owned whatever his star or quality.
bool HasHero(const Player& player, int32_t model)
{
    return std::ranges::any_of(RolesOf(player), [model](const RoleBaseInfo& role) { return role.modeId == model; });
}

/// The form in which a hero comes. Bosses, who have rows too, never do.
bool IsFirstForm(const RoleCfg& form)
{
    return form.summonFlag == 1 && form.roleType == 0;
}

// An unknown model, one without a first form and one already owned all give DATA_ERROR. Pay stands
// last among the checks because it takes the stones: a summon refused earlier costs nothing.
eHeroResultType Summon(Player& player, int32_t model)
{
    const auto forms = player.world.tables.Get<RoleCfg>();
    const auto form =
        std::ranges::find_if(forms, [model](const auto& row) { return row->modelId == model && IsFirstForm(*row); });
    if (form == forms.end() || HasHero(player, model))
    {
        return HeroService::DATA_ERROR;
    }
    if (!player.Pay((*form)->soulStoneId, (*form)->summonNumber))
    {
        return HeroService::NOT_ENOUGH_SOULSTONE;
    }
    player.AddHero(model);
    return HeroService::SUCCESS;
}

// Takes the id of the hero's record, not a template id. The row of his present form holds the
// price of the next star, and an empty nextRoleId marks the last form, which gives DATA_ERROR.
eHeroResultType RaiseStar(Player& player, const std::string& hero)
{
    const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, hero);
    const auto form = player.world.tables.Get<RoleCfg>().Find(role.TemplateId());
    if (!form || form->nextRoleId.empty())
    {
        return form ? HeroService::DATA_ERROR : HeroService::HERO_NOT_EXIST;
    }
    // Stones are only counted here and taken after the coins. Were they paid first, a hero refused
    // for lack of coins would already have lost them.
    if (player.Amount(form->soulStoneId) < form->risingNumber)
    {
        return HeroService::NOT_ENOUGH_SOULSTONE;
    }
    if (!player.Pay(Coin, form->upNeedCoin))
    {
        return HeroService::NOT_ENOUGH_COIN;
    }
    player.Pay(form->soulStoneId, form->risingNumber);
    player.SetHero(hero, "starLevel", role.starLevel + 1);
    return HeroService::SUCCESS;
}

// --- experience items

struct Standing
{
    int64_t level;
    // Counted within the present level: CanEat compares it with what that one level takes.
    int64_t exp;
};

// Reads the records on each call. The feeding loops depend on this, since every item eaten may
// change both numbers.
Standing StandingOf(const Player& player, const std::string& hero)
{
    return {player.records.Number(DataSyn::ROLE_BASE_ITEM, hero, "level"),
            player.records.Number(DataSyn::ROLE_BASE_ITEM, hero, "exp")};
}

// The main role is no hero here and can't be fed. An id whose level reads as 0 is turned away too.
bool IsHero(const Player& player, const std::string& id)
{
    return id != player.id && StandingOf(player, id).level > 0;
}

/// Below the main role's level, or not yet full there.
bool CanEat(const Player& player, const std::string& hero)
{
    const Standing now = StandingOf(player, hero);
    const auto level = player.world.tables.Get<LevelCfg>(ConfigMgr::Instance().m_LevelCfg).Find(now.level);
    // With the main role at 20, a hero at 19 may eat whatever his experience. At 20, if that level
    // takes 500, he may eat at 499 but no longer at 500. A level without a row in the table ends
    // feeding.
    return level && (now.level < StandingOf(player, player.id).level || now.exp < level->heroUpgradeExp);
}

// Feeds one item and tells whether it was eaten. Pay comes last in the condition, so the item is
// taken only if it is food and the hero can eat. Both feeding loops rely on false to stop, be it
// for a full hero or an empty bag.
bool Eat(Player& player, const std::string& hero, int32_t item)
{
    const auto row = player.world.tables.Get<ConsumeCfg>(ConfigMgr::Instance().m_ConsumeCfg).Find(item);
    const bool isFood = row && row->consumeType == static_cast<int32_t>(ConsumeType::CONSUME_TYPE_EXP);
    if (!isFood || !CanEat(player, hero) || !player.Pay(item, 1))
    {
        return false;
    }
    player.GiveHeroExperience(hero, row->value);
    return true;
}

eHeroResultType UseItems(Player& player, const MsgHeroRequest& request)
{
    constexpr int64_t LevelsOfButton = 10;
    const std::string& hero = request.heroid();
    if (!IsHero(player, hero) || request.taguseitem().empty())
    {
        return HeroService::HERO_NOT_EXIST;
    }
    if (!CanEat(player, hero))
    {
        return HeroService::HERO_EXP_FULL;
    }
    // Only the first entry of the request is used; further ones are ignored.
    const HeroService::TagUseItem& used = request.taguseitem(0);
    const int64_t highest = StandingOf(player, player.id).level;
    const int64_t before = StandingOf(player, hero).level;
    // With the main role at 30, a hero at 15 aims for 25, but one at 25 is only 5 behind and aims
    // for 26. A hero already at 30 gets 31 as target, so there a refusal by Eat can end the loop
    // first.
    const int64_t target = before + (highest - before >= LevelsOfButton ? LevelsOfButton : 1);
    int64_t eaten = 0;
    // The button ignores the number sent and feeds up to the target level; otherwise the number is
    // the limit. Running out early is still a success: asked for 5 with 3 in the bag, 3 are eaten
    // and SUCCESS is returned.
    while ((request.isaddbtnuse() ? StandingOf(player, hero).level < target : eaten < used.number()) &&
           Eat(player, hero, used.soltid()))
    {
        ++eaten;
    }
    return eaten > 0 ? HeroService::SUCCESS : HeroService::EXP_ITEM_NOT_EXIST;
}

// The ids stand in one table row, separated by semicolons. Their order there is the order in which
// UseMostItems eats them.
std::vector<int32_t> ExperienceItems(const Player& player)
{
    const auto row = player.world.tables.Get<PublicDataCfg>(ConfigMgr::Instance().m_PublicDataCfg)
                         .Find(PublicData::FAST_UPGRADE_EXP_ID);
    std::vector<int32_t> items;
    for (const std::string& item : StringUtils::Split(row ? row->strValue : "", ';'))
    {
        items.push_back(ParseInt(item));
    }
    return items;
}

/// As many items of all kinds as bring the hero to the main role's level.
eHeroResultType UseMostItems(Player& player, const std::string& hero, HeroService::MaxUseExpRes& result)
{
    const int64_t highest = StandingOf(player, player.id).level;
    if (!IsHero(player, hero))
    {
        return HeroService::HERO_NOT_EXIST;
    }
    // Stricter than CanEat: a hero at the main role's level is refused here even if his experience
    // isn't full, while UseItems would still feed him.
    if (StandingOf(player, hero).level >= highest)
    {
        return HeroService::HERO_EXP_FULL;
    }
    int32_t eaten = 0;
    for (const int32_t item : ExperienceItems(player))
    {
        // Uses up one kind before turning to the next. The level is checked before each item, so
        // none is spent once the goal is reached.
        while (StandingOf(player, hero).level < highest && Eat(player, hero, item))
        {
            ++eaten;
        }
    }
    // Read again after the meal, so the reply carries the hero's final level and the experience he
    // now has, not the sum he gained. The early returns above leave the result unfilled.
    const Standing now = StandingOf(player, hero);
    result.set_level(static_cast<int32_t>(now.level));
    result.set_increxp(static_cast<int32_t>(now.exp));
    result.set_costnum(eaten);
    return eaten > 0 ? HeroService::SUCCESS : HeroService::EXP_ITEM_NOT_EXIST;
}

void Answer(Player& player, const MsgHeroRequest& request, MsgHeroResponse& reply)
{
    *reply.mutable_msgherorequest() = request;
    // The type goes into the reply before the work starts, so it is there whichever result code
    // follows.
    reply.set_eventtype(request.herotype());
    switch (request.herotype())
    {
    case HeroService::SUMMON_HERO:
        reply.set_moderid(request.heromodelid());
        return reply.set_eheroresulttype(Summon(player, ParseInt(request.heromodelid())));
    case HeroService::EVOLUTION_HERO:
        return reply.set_eheroresulttype(RaiseStar(player, request.heroid()));
    case HeroService::USE_EXP:
        // The same field that carries the model for a summon carries the hero's id here.
        reply.set_moderid(request.heroid());
        return reply.set_eheroresulttype(UseItems(player, request));
    case HeroService::USE_EXP_MAX:
        // Asking for the mutable part creates it, so the reply contains maxuseexp even when the
        // hero is refused.
        return reply.set_eheroresulttype(UseMostItems(player, request.heroid(), *reply.mutable_maxuseexp()));
    default: // no client sends them
        throw Refusal{400, "no such request for a hero"};
    }
}

// --- red points, which name heroes by their template ids

bool CanBeSummoned(const Player& player, const RoleCfg& form)
{
    // Asks the same as Summon without paying; a change to one needs the other. HasHero comes last
    // because it reads all roles, and this runs for each row of the table.
    return IsFirstForm(form) && player.Amount(form.soulStoneId) >= form.summonNumber && !HasHero(player, form.modelId);
}

// Mirrors the conditions of RaiseStar, so a change to its price must be made here too.
bool CanRise(const Player& player, const RoleCfg& form)
{
    return !form.nextRoleId.empty() && player.Amount(form.soulStoneId) >= form.risingNumber &&
           player.Amount(Coin) >= form.upNeedCoin;
}

/// The main role's star rises later than those of heroes.
std::vector<std::string> RisingRoles(const Player& player)
{
    const auto forms = player.world.tables.Get<RoleCfg>();
    std::vector<std::string> rising;
    for (const RoleBaseInfo& role : RolesOf(player))
    {
        const auto form = forms.Find(role.TemplateId());
        // Only the main role has to wait for SOUL to open; for any other id the first half is
        // already true.
        const bool isOpen = role.id != player.id || IsOpen(player, eOpenLevelType::SOUL);
        if (isOpen && form && CanRise(player, *form))
        {
            rising.push_back(form->roleId);
        }
    }
    return rising;
}

bool CanAdvance(const Player& player, const RoleBaseInfo& role)
{
    const auto step =
        player.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg).Find(role.qualityId);
    // Only the counts are compared: if the step lists six pieces, five are not enough. A quality
    // without a successor can't advance, however complete the equipment.
    return step && !step->nextId.empty() && EquipmentOf(player, role.id).size() == PiecesOf(*step).size();
}

// Builds all three lists anew from the present records instead of adjusting earlier ones.
void UpdateRedPoints(Player& player)
{
    const auto forms = player.world.tables.Get<RoleCfg>();
    std::vector<std::string> summonable;
    for (const auto& form : forms)
    {
        if (CanBeSummoned(player, *form))
        {
            summonable.push_back(form->roleId);
        }
    }
    std::vector<std::string> advancing;
    for (const RoleBaseInfo& role : RolesOf(player))
    {
        if (CanAdvance(player, role))
        {
            advancing.push_back(role.TemplateId());
        }
    }
    // All three are set on each run, with an empty list too, so a point is also updated when
    // nobody qualifies any longer.
    player.SetRedPointFor(106, summonable);
    player.SetRedPointFor(107, RisingRoles(player));
    player.SetRedPointFor(109, advancing);
}

// --- advice

bool CanSomebodyRise(Player& player)
{
    // Uses the list behind the red point, so advice and red point can't disagree.
    return !RisingRoles(player).empty();
}

bool CanSomebodyEat(Player& player)
{
    const int64_t highest = StandingOf(player, player.id).level;
    // The main role is in the list but is never below its own level, so it doesn't count. Neither
    // does a hero who is level with it and merely lacks experience.
    const bool isSomebodyBehind =
        std::ranges::any_of(RolesOf(player), [highest](const RoleBaseInfo& role) { return role.level < highest; });
    return IsOpen(player, eOpenLevelType::USE_ExpGood) && isSomebodyBehind &&
           std::ranges::any_of(ExperienceItems(player), [&](int32_t item) { return player.Amount(item) > 0; });
}

} // namespace

void AddHeroes(Services& services)
{
    services.Add(MsgDef::MSG_Hero, Answer);
    services.forEveryPlayer.push_back(NameUnknown);
    // Players may have been saved when a level took another experience.
    services.forEveryPlayer.push_back(
        [](Player& player)
        {
            // Derived from the main role's level and written over whatever was saved, so the
            // tables decide and not the old record.
            player.records.Change(DataSyn::USER_GAME_DATA, player.id)["upgradeExp"] =
                player.ExperienceFor(player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level"));
        });
    services.advice[Assistant::EventID::HeroAdvance] = CanSomebodyRise;
    services.advice[Assistant::EventID::HeroLevelUp] = CanSomebodyEat;
    // Red points are worked out on settling, whereas the two advice functions above are stored to
    // be asked by event id.
    services.onSettle.push_back(UpdateRedPoints);
}

} // namespace localserver
