/*
 * Carries one player's state, in records that are synchronized with his client and in states
 * beside them, and saves both with his start. Goods go in and out through Give and Pay, which
 * choose between a currency's field, the bag, experience and heroes; the services hear of it by
 * way of Did. A change to a role leads through UpdateAttributes to its attributes and then to the
 * totals of all roles. Changed records and red points gather until PushChanges. Did stays silent
 * until Complete has run, so what is given earlier counts as no deed.
 */
#include "localserver/Player.h"

#include "hero/RoleUpgradeCfg.h"
#include "localserver/RoleAttributes.h"
#include "localserver/Session.h"
#include "localserver/World.h"
#include "localserver/services/Lineups.h"
#include "localserver/services/Skills.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RedPoint/RedPoint.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "util/GameTypes.h"
#include "vip/VipTables.h"

#include <algorithm>

using CONFIG_role::RoleCfg;

namespace localserver
{

namespace
{

constexpr int32_t Experience = 4;

/// Where the client looks for the amount of a currency.
struct Purse
{
    int32_t item;
    int32_t type;
    std::string_view field;
};
// Each field is looked up in the record under the player's own id. A row here makes an item a
// currency for Amount, Pay and Give at once; Amount and Pay look for anything else in the bag.
constexpr Purse Purses[] = {
    {1, DataSyn::MajorData, "coin"},
    {2, DataSyn::MajorData, "gold"},
    {3, DataSyn::USER_GAME_DATA, "power"},
    {Experience, DataSyn::ROLE_BASE_ITEM, "exp"},
    {5, DataSyn::USER_GAME_DATA, "arenaCoin"},
    {6, DataSyn::USER_GAME_DATA, "towerCoin"},
    {7, DataSyn::UserGroupAttributeData, "contribution"},
    {8, DataSyn::MagicSecretData, "secretGold"},
    {9, DataSyn::USER_GAME_DATA, "peakArenaCoin"},
    {14, DataSyn::USER_TEAM_BATTLE, "score"},
    {15, DataSyn::USER_GAME_DATA, "wakenPiece"},
    {16, DataSyn::USER_GAME_DATA, "wakenKey"},
};

const Purse* PurseOf(int32_t item)
{
    const auto purse = std::find_if(std::begin(Purses), std::end(Purses),
                                    [item](const Purse& candidate) { return candidate.item == item; });
    return purse == std::end(Purses) ? nullptr : purse;
}

// Attributes of single items, by their numbers
constexpr std::string_view MagicExperience = "1";
constexpr std::string_view MagicLevel = "2";
constexpr std::string_view MagicState = "3"; // "1" for the weapon in use, which the client doesn't count to the bag

bool IsMagicWeapon(int32_t model)
{
    return model / 1000 == 602;
}

bool IsWorn(const Json::Object& item)
{
    // Each stack needs allExtendAttr, even an empty one, because at throws without it; AddStack
    // writes it for all.
    const Json::Object& attributes = item.at("allExtendAttr").as_object();
    const Json::Value* state = attributes.if_contains(MagicState);
    return state && *state == "1";
}

/// The first form of a hero or of a player's own role; nothing for anything else.
std::shared_ptr<const RoleCfg> FirstForm(const Player& player, int32_t model)
{
    return player.world.tables.Get<RoleCfg>().Find(std::to_string(model) + "_1");
}

struct RedPointState
{
    std::vector<std::string> ids; // what it stands for, where that matters
};
RECORD_FIELDS(RedPointState, ids)

struct PlayerState
{
    int32_t lastDay = 0;
    int32_t lastItem = 0;                       // numbers the stacks of his bag
    std::map<int32_t, RedPointState> redPoints; // those that are lit
};
RECORD_FIELDS(PlayerState, lastDay, lastItem, redPoints)

Player::Start ReadStart(const Json::Object& saved)
{
    Player::Start start;
    JsonRecord::Update(RecordTypeOf<Player::Start>(), &start, saved);
    return start;
}

} // namespace

Player::Player(World& ownWorld, const Start& ownStart)
    : world(ownWorld), start(ownStart), id(start.account + "_" + std::to_string(start.zone)),
      records(world.services.syncForms)
{
    // He begins on today's date, so BeginDay announces no new day to a player who was made today.
    states.Get<PlayerState>().lastDay = world.clock.Today();
}

// The start is read first, since the id comes of it; the saved records and states are then loaded
// into the player made that way. The three keys are those that Save writes.
Player::Player(World& ownWorld, const Json::Object& saved) : Player(ownWorld, ReadStart(saved.at("start").as_object()))
{
    records.Load(saved.at("records").as_array());
    states.Load(saved.at("states").as_object());
}

Json::Object Player::Save() const
{
    return {{"start", JsonRecord::WriteValues(RecordTypeOf<Start>(), &start)},
            {"records", records.Save()},
            {"states", states.Save()}};
}

void Player::Complete()
{
    world.BeginDay();
    UpdateAttributesAfter([this] { Services::Tell(world.services.forEveryPlayer, *this); });
    // Set last, so that nothing the services hand out above is told as a deed.
    m_isComplete = true;
}

void Player::Did(const Deed& deed)
{
    if (m_isComplete)
    {
        Services::Tell(world.services.onDeed, *this, deed);
    }
}

int32_t Player::LastDay()
{
    return states.Get<PlayerState>().lastDay;
}

void Player::BeginDay()
{
    world.BeginDay();
    // Any other date counts, and only once: after five days away there is one new day, not five.
    if (const int32_t today = world.clock.Today(); today != LastDay())
    {
        // Comes before lastDay is set, so that services can still ask LastDay when he was last
        // here.
        Services::Tell(world.services.onNewDay, *this);
        states.Get<PlayerState>().lastDay = today;
    }
}

int64_t Player::Amount(int32_t item) const
{
    if (const Purse* purse = PurseOf(item))
    {
        return records.Number(purse->type, id, purse->field);
    }
    int64_t amount = 0;
    for (const Stack& stack : StacksOf(item))
    {
        amount += stack.count;
    }
    return amount;
}

// The weapon in use is left out, so it neither counts in Amount nor can be spent by Pay.
std::vector<Player::Stack> Player::StacksOf(int32_t model) const
{
    std::vector<Stack> stacks;
    for (const std::string& stack : records.Ids(DataSyn::USER_ITEM_BAG))
    {
        const Json::Object& record = *records.Find(DataSyn::USER_ITEM_BAG, stack);
        if (NumberIn(record, "modelId") == model && !IsWorn(record))
        {
            stacks.push_back({stack, NumberIn(record, "count")});
        }
    }
    return stacks;
}

bool Player::Pay(int32_t item, int64_t count)
{
    // All or nothing: the whole amount is checked before anything is taken. A negative count is
    // refused, as it would add instead; 0 succeeds.
    if (count < 0 || Amount(item) < count)
    {
        return false;
    }
    if (const Purse* purse = PurseOf(item))
    {
        records.Change(purse->type, id)[purse->field] = Amount(item) - count;
    }
    else
    {
        TakeItems(item, count);
    }
    Did({Deed::Spend, item, count});
    return true;
}

std::string Player::WhyNotPay(const Price& price) const
{
    const auto missing = std::ranges::find_if(price, [this](const auto& part)
                                              { return part.second < 0 || Amount(part.first) < part.second; });
    if (missing == price.end())
    {
        return {};
    }
    const auto row = world.tables.Item(missing->first);
    return (row ? row->name : std::string("物品")) + "不足";
}

bool Player::Pay(const Price& price)
{
    // Settled before the first part is taken, so a price with one part lacking costs nothing. The
    // parts can be checked singly because an item stands in a price only once.
    const bool canPay = CanPay(price);
    for (const auto& [item, count] : price)
    {
        if (canPay && count > 0)
        {
            Pay(item, count);
        }
    }
    return canPay;
}

Player::Price Player::Sum(const Costs& costs, int32_t times)
{
    Price price;
    for (const auto& [item, count] : costs) // which may name an item twice
    {
        // 3 and 2 of the same item, ten times, make one part of 50. The product is made in 64
        // bits, as it may be too large for 32.
        price[item] += int64_t{count} * times;
    }
    return price;
}

void Player::TakeItems(int32_t model, int64_t count)
{
    // Empties one stack after the other: 2 out of three single weapons takes 1 and 1, and the
    // third is asked for 0, which TakeFromStack refuses. Whether there is enough must be settled
    // before, as Pay does.
    for (const Stack& stack : StacksOf(model))
    {
        const int64_t taken = std::min(stack.count, count);
        TakeFromStack(stack.id, taken);
        count -= taken;
    }
}

std::optional<int32_t> Player::TakeFromStack(const std::string& stack, int64_t count)
{
    const Json::Object* record = records.Find(DataSyn::USER_ITEM_BAG, stack);
    const int64_t held = record && !IsWorn(*record) ? NumberIn(*record, "count") : 0;
    if (count < 1 || held < count)
    {
        return std::nullopt;
    }
    // Read before the record may be removed; the pointer is of no use after that.
    const auto model = static_cast<int32_t>(NumberIn(*record, "modelId"));
    if (held == count)
    {
        records.Remove(DataSyn::USER_ITEM_BAG, stack);
    }
    else
    {
        records.Change(DataSyn::USER_ITEM_BAG, stack)["count"] = held - count;
    }
    return model;
}

void Player::Give(int32_t item, int64_t count)
{
    constexpr int32_t Hero = 0;
    // Heroes come first because they go by their model like any item. AddHero tells GainHero for a
    // new one, and returning here keeps a Gain deed for the hero from being told as well.
    if (const auto form = FirstForm(*this, item); form && form->roleType == Hero)
    {
        return GiveHero(*form);
    }
    const Purse* purse = PurseOf(item);
    if (!purse)
    {
        AddItems(item, count);
    }
    else if (item == Experience)
    {
        GiveExperience(count);
    }
    else
    {
        records.Change(purse->type, id)[purse->field] = Amount(item) + count;
    }
    Did({Deed::Gain, item, count});
}

void Player::GiveHero(const RoleCfg& form)
{
    // A hero he has already turns into transform pieces of soulStoneId, which come back through
    // Give and are told as their own gain.
    if (records.Find(DataSyn::ROLE_BASE_ITEM, HeroId(form.modelId)))
    {
        return Give(form.soulStoneId, form.transform);
    }
    AddHero(form.modelId);
}

void Player::AddItems(int32_t model, int64_t count)
{
    if (IsMagicWeapon(model))
    {
        // Each has a level and experience of its own, so they make no stack.
        for (int64_t left = count; left > 0; --left)
        {
            AddStack(model, 1, {{MagicExperience, "0"}, {MagicLevel, "1"}, {MagicState, "0"}});
        }
        return;
    }
    const std::vector<Stack> stacks = StacksOf(model);
    if (stacks.empty())
    {
        AddStack(model, count, {});
        return;
    }
    records.Change(DataSyn::USER_ITEM_BAG, stacks.front().id)["count"] = stacks.front().count + count;
}

void Player::AddStack(int32_t model, int64_t count, const Json::Object& attributes)
{
    // The counter is saved with the states and only goes up, so the id of a stack that is gone is
    // not used again.
    const std::string stack = id + "_item" + std::to_string(++states.Get<PlayerState>().lastItem);
    records.Change(DataSyn::USER_ITEM_BAG,
                   stack) = {{"id", stack}, {"modelId", model}, {"count", count}, {"allExtendAttr", attributes}};
}

void Player::GiveExperience(int64_t amount)
{
    const Json::Object& role = *records.Find(DataSyn::ROLE_BASE_ITEM, id);
    int64_t level = NumberIn(role, "level");
    int64_t experience = NumberIn(role, "exp") + amount;
    const auto rewards = world.tables.Get<RoleUpgradeCfg>(ConfigMgr::Instance().m_RoleUpgradeCfg);
    int64_t stamina = 0;
    // With 100, 150 and 200 needed on levels 1 to 3, 300 on level 1 pays 100 and 150 and leaves 50
    // on level 3. A level that needs 0 or has no row is never entered, so the one before it is the
    // highest.
    while (experience >= ExperienceFor(level) && ExperienceFor(level + 1) > 0)
    {
        experience -= ExperienceFor(level);
        const auto reached = rewards.Find(++level);
        stamina += reached ? reached->recoverPower : 0;
    }
    SetHero(id, "exp", std::min(experience, ExperienceFor(level))); // there is a highest level
    // So far just exp was written, so role still has the old level to compare with.
    if (level != NumberIn(role, "level"))
    {
        SetHero(id, "level", level);
        records.Change(DataSyn::USER_DATA, id)["level"] = level;
        records.Change(DataSyn::USER_GAME_DATA, id)["upgradeExp"] = ExperienceFor(level);
        // Told once with the level reached, even if several were passed; the stamina was added up
        // over all of them.
        Did({.kind = Deed::ReachLevel, .count = level});
        Give(static_cast<int32_t>(eSpecialItemId::Power), stamina);
    }
}

// The main role is refused here, as it rises by GiveExperience. False may also mean that the hero
// kept the experience but gained no level.
bool Player::GiveHeroExperience(const std::string& hero, int64_t amount)
{
    const Json::Object* role = records.Find(DataSyn::ROLE_BASE_ITEM, hero);
    if (!role || hero == id)
    {
        return false;
    }
    const int64_t before = NumberIn(*role, "level");
    const int64_t highest = records.Number(DataSyn::ROLE_BASE_ITEM, id, "level");
    const auto levels = world.tables.Get<LevelCfg>(ConfigMgr::Instance().m_LevelCfg);
    const auto needed = [&](int64_t level)
    {
        const auto row = levels.Find(level);
        return row ? row->heroUpgradeExp : 0;
    };
    int64_t level = before;
    int64_t experience = NumberIn(*role, "exp") + amount;
    // No hero rises above the main role's level. A level without a row needs 0 and ends the climb,
    // too.
    for (; level < highest && needed(level) > 0 && experience >= needed(level); ++level)
    {
        experience -= needed(level);
    }
    // At the limit he keeps at most what the level needs: with 100 needed, 250 become 100. Once
    // the main role has risen, the next gift lifts him.
    SetHero(hero, "exp", level < highest ? experience : std::min<int64_t>(experience, needed(level)));
    if (level != before)
    {
        SetHero(hero, "level", level);
    }
    return level != before;
}

int64_t Player::ExperienceFor(int64_t level) const
{
    const auto row = world.tables.Get<LevelCfg>(ConfigMgr::Instance().m_LevelCfg).Find(level);
    return row ? row->playerUpgradeExp : 0;
}

std::string Player::AddHero(int32_t model, int32_t star, int32_t level)
{
    const std::string hero = HeroId(model);
    AddRole(hero, model, star, level);
    Did({Deed::GainHero, model});
    return hero;
}

void Player::AddRole(const std::string& role, int32_t model, int32_t star, int32_t level)
{
    // The heroIds array must exist already. A role is listed once, though adding it again resets
    // its record to the star and level given and exp 0.
    Json::Array& roles = records.Change(DataSyn::USER_HEROS, id)["heroIds"].as_array();
    if (std::ranges::find(roles, Json::Value(role)) == roles.end())
    {
        roles.push_back(Json::Value(role));
    }
    const auto form = FirstForm(*this, model);
    records.Change(DataSyn::ROLE_BASE_ITEM, role) = {
        {"id", role},        {"careerType", form->careerType}, {"modeId", model}, {"level", level},
        {"starLevel", star}, {"qualityId", form->qualityId},   {"exp", 0},
    };
    GiveSkills(*this, role);
    UpdateAttributes(role);
}

void Player::SetHero(const std::string& hero, std::string_view field, const Json::Value& value)
{
    records.Change(DataSyn::ROLE_BASE_ITEM, hero)[field] = value;
    UpdateAttributes(hero);
    if (field == "starLevel")
    {
        const auto model = static_cast<int32_t>(records.Number(DataSyn::ROLE_BASE_ITEM, hero, "modeId"));
        Did({Deed::ReachStar, model, records.Number(DataSyn::ROLE_BASE_ITEM, hero, field)});
    }
}

void Player::UpdateAttributesAfter(const std::function<void()>& changes)
{
    // While this is set both UpdateAttributes return at once; without it each change in between
    // would work out attributes and totals again. It must be cleared before the last call, or that
    // one would do nothing.
    m_attributesWait = true;
    Services::Protect(changes);
    m_attributesWait = false;
    UpdateAttributes();
}

void Player::UpdateAttributes(const std::string& role)
{
    if (m_attributesWait)
    {
        return;
    }
    records.Set(DataSyn::ROLE_ATTR_ITEM, role, AttributesOf(*this, role));
    UpdateTotals();
}

void Player::UpdateAttributes()
{
    if (m_attributesWait)
    {
        return;
    }
    for (const std::string& role : records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        records.Set(DataSyn::ROLE_ATTR_ITEM, role, AttributesOf(*this, role));
    }
    UpdateTotals();
}

// Goes by the attribute records, so a role has to be in there to count: 500, 300 and 200 make 1000
// in fightingAll, while fightingTeam takes only those in the copy line-up. startAll gets the sum
// of starLevel.
void Player::UpdateTotals()
{
    int64_t fighting = 0;
    int64_t stars = 0;
    for (const std::string& each : records.Ids(DataSyn::ROLE_ATTR_ITEM))
    {
        fighting += records.Number(DataSyn::ROLE_ATTR_ITEM, each, "fighting");
        stars += records.Number(DataSyn::ROLE_BASE_ITEM, each, "starLevel");
    }
    int64_t fightingTeam = 0;
    for (const EmbattleHeroPosition& place : StoredLineup(*this, "copy"))
    {
        fightingTeam += records.Number(DataSyn::ROLE_ATTR_ITEM, place.id, "fighting");
    }
    records.Change(DataSyn::USER_TMP_GAME_DATA, id)["fightingAll"] = fighting;
    Json::Object& totals = records.Change(DataSyn::USER_GLOBAL_DATA_SYN, id);
    totals["fightingAll"] = fighting;
    totals["fightingTeam"] = fightingTeam;
    totals["startAll"] = stars;
}

void Player::WearMagicWeapon(const std::string& item)
{
    for (const std::string& other : records.Ids(DataSyn::USER_ITEM_BAG))
    {
        if (IsWorn(*records.Find(DataSyn::USER_ITEM_BAG, other)))
        {
            records.Change(DataSyn::USER_ITEM_BAG, other)["allExtendAttr"].as_object()[MagicState] = "0";
        }
    }
    Json::Object& weapon = records.Change(DataSyn::USER_ITEM_BAG, item);
    weapon["allExtendAttr"].as_object()[MagicState] = "1";
    // A copy, taken after the state is set to 1; later changes to the weapon in the bag don't
    // reach it by themselves.
    records.Change(DataSyn::USER_MAGIC, id) = weapon;
    UpdateAttributes(id);
}

void Player::SetChargedGold(int64_t gold)
{
    records.Change(DataSyn::Charge, id)["totalChargeGold"] = gold;
    int32_t level = 0;
    for (const auto& row : world.tables.Get<PrivilegeCfg>(ConfigMgr::Instance().m_PrivilegeCfg))
    {
        // The highest level whose rechargeCount is reached, whatever the order of the rows: with
        // 60 for level 1 and 300 for level 2, 100 gold gives 1.
        level = row->rechargeCount <= gold ? std::max(level, row->vip) : level;
    }
    if (level != records.Number(DataSyn::USER_DATA, id, "vip"))
    {
        records.Change(DataSyn::USER_DATA, id)["vip"] = level;
        Did({.kind = Deed::ReachVip, .count = level});
    }
}

void Player::SetVip(int32_t level)
{
    const auto row = world.tables.Get<PrivilegeCfg>(ConfigMgr::Instance().m_PrivilegeCfg).Find(level);
    records.Change(DataSyn::Charge, id)["count"] = level > 0 ? 1 : 0;
    // Goes the way of the gold, so total and level agree: if level 2 begins at 300, the total
    // becomes just 300. The level needs a row.
    SetChargedGold(row->rechargeCount);
}

void Player::SetRedPoint(int32_t redPoint, bool isLit)
{
    auto& lit = states.Get<PlayerState>().redPoints;
    // Counts as a change only when the point is newly lit or really put out; an earlier change
    // that is not yet pushed stays noted.
    m_redPointsChanged |= isLit ? lit.try_emplace(redPoint).second : lit.erase(redPoint) > 0;
}

void Player::SetRedPointFor(int32_t redPoint, std::vector<std::string> ids)
{
    SetRedPoint(redPoint, !ids.empty());
    if (!ids.empty())
    {
        // SetRedPoint has made the entry. Other ids have to be pushed too, though the point was
        // lit before; their order counts in the comparison.
        auto& known = states.Get<PlayerState>().redPoints[redPoint].ids;
        m_redPointsChanged |= known != ids;
        known = std::move(ids);
    }
}

void Player::Push(int32_t command, const google::protobuf::Message& message)
{
    if (const std::shared_ptr<Session> there = session.lock())
    {
        there->Push(command, message);
    }
}

void Player::PushTip(const std::string& text)
{
    constexpr int32_t Tip = 2;
    CommonMsg::CommonMsgResponse message;
    message.set_type(Tip);
    message.set_message(text);
    Push(MsgDef::MSG_COMMON_MESSAGE, message);
}

void Player::PushChanges()
{
    // Leaves before anything is taken, so the changes wait for his next client.
    if (session.expired())
    {
        return;
    }
    if (const std::string changes = records.TakeChanges(); !changes.empty())
    {
        DataSyn::MsgDataSynList list;
        list.ParseFromString(changes);
        Push(MsgDef::MSG_DATA_SYN, list);
    }
    if (std::exchange(m_redPointsChanged, false))
    {
        RedPoint::RedPointPushMsg message;
        // The message lists all lit points, not just the changed ones, so one that was put out
        // shows by its absence. The version goes up with each push.
        message.mutable_allredpoints()->set_version(++m_redPointVersion);
        for (const auto& [type, state] : states.Get<PlayerState>().redPoints)
        {
            RedPoint::RedPoint& redPoint = *message.mutable_allredpoints()->add_redpoints();
            redPoint.set_type(type);
            redPoint.mutable_functionidlist()->Assign(state.ids.begin(), state.ids.end());
        }
        Push(MsgDef::MSG_RED_POINT, message);
    }
}

} // namespace localserver
