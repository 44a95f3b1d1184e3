#pragma once

#include "localserver/Deed.h"
#include "localserver/States.h"
#include "localserver/SyncRecords.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace CONFIG_role
{
struct RoleCfg;
}
namespace google::protobuf
{
class Message;
}

namespace localserver
{
class Session;
struct World;

/// One account's role on one zone, with all that belongs to it.
class Player
{
public:
    struct Start
    {
        std::string account;
        std::string name;
        int32_t sex = 1; // 0 for a woman
        int32_t zone = 1;
        int32_t level = 1;
        int64_t time = 0; // milliseconds since 1970
    };
    /// He has nothing yet: see NewPlayer.h.
    Player(World& world, const Start& start);
    /// As he was saved.
    Player(World& world, const Json::Object& saved);
    Json::Object Save() const;
    /// Has the services give him what he lacks. From now on they hear of what he does.
    void Complete();

    World& world;
    Start start;          // he may take another name
    const std::string id; // of the main role too
    const std::string& name = start.name;
    SyncRecords records; // what the client shows of him
    States states;       // what the services remember of him

    /// How much of a currency, or of an item in the bag.
    int64_t Amount(int32_t item) const;
    /// False, and nothing is taken, when there is too little.
    bool Pay(int32_t item, int64_t count);
    /// By item or currency.
    using Price = std::map<int32_t, int64_t>;
    bool CanPay(const Price& price) const { return WhyNotPay(price).empty(); }
    /// What he has too little of, as he reads it: "铜钱不足". Empty when he can pay.
    std::string WhyNotPay(const Price& price) const;
    /// All of it, or nothing.
    bool Pay(const Price& price);
    /// Of items with their counts as the tables list them.
    using Costs = std::vector<std::pair<int32_t, int32_t>>;
    static Price Sum(const Costs& costs, int32_t times = 1);
    bool PayAll(const Costs& costs, int32_t times = 1) { return Pay(Sum(costs, times)); }
    /// From one stack of the bag, by its id. Returns what item it was; nothing, and nothing is taken, when there are
    /// fewer or he wears it.
    std::optional<int32_t> TakeFromStack(const std::string& stack, int64_t count);
    /// A hero too, by his model; whoever has him already gets his soul stones.
    void Give(int32_t item, int64_t count);

    /// The new hero's id.
    std::string AddHero(int32_t model, int32_t star = 1, int32_t level = 1);
    /// The main role or a hero, under this id.
    void AddRole(const std::string& role, int32_t model, int32_t star, int32_t level);
    /// A field of a hero's base record, such as "level"; the attributes and the fighting power follow.
    void SetHero(const std::string& hero, std::string_view field, const Json::Value& value);
    /// After any other change that makes the main role or a hero stronger, see RoleAttributes.h.
    void UpdateAttributes(const std::string& role);
    /// After one that serves them all.
    void UpdateAttributes();
    /// Once, after a lot of changes that would each do so.
    void UpdateAttributesAfter(const std::function<void()>& changes);
    /// Sums over his heroes. They also change when others stand in his lineup.
    void UpdateTotals();

    /// Not to the main role, whose own comes by Give. True when the hero has risen: as far as the main role's level.
    bool GiveHeroExperience(const std::string& hero, int64_t amount);

    /// Takes a magic weapon of the bag into battle, in place of the one before.
    void WearMagicWeapon(const std::string& item);

    /// What the main role needs at this level for the next one; 0 for a level that he can't have.
    int64_t ExperienceFor(int64_t level) const;

    /// In all, for money. His VIP level goes by it.
    void SetChargedGold(int64_t gold);
    /// As if he had charged just enough for the level.
    void SetVip(int32_t level);

    /// Tells whoever counts it. Paying, giving and rising do so by themselves.
    void Did(const Deed& deed);

    void SetRedPoint(int32_t redPoint, bool isLit);
    /// Lit for these heroes, items or activities; for none it is dark.
    void SetRedPointFor(int32_t redPoint, std::vector<std::string> ids);
    void ResendRedPoints() { m_redPointsChanged = true; }

    /// Tells the services of a new day, if it is one.
    void BeginDay();
    /// By Clock::Today, the last one on which he played; while they hear of a new day, the one before.
    int32_t LastDay();

    /// What the server sends unasked; lost when the player is not there.
    void Push(int32_t command, const google::protobuf::Message& message);
    /// Marked text that he reads wherever he is.
    void PushTip(const std::string& text);
    /// Sends what changed since the last reply.
    void PushChanges();

    std::weak_ptr<Session> session;
    bool isLoggedIn = false; // once, since the server started
    struct Answered
    {
        int32_t command;
        std::string content;
        std::string reply;
    };
    /// The last requests by their numbers: one that comes again after a reconnection counts once.
    std::map<int32_t, Answered> answered;

private:
    /// Of one item in the bag.
    struct Stack
    {
        std::string id;
        int64_t count;
    };
    std::vector<Stack> StacksOf(int32_t model) const;
    void AddStack(int32_t model, int64_t count, const Json::Object& attributes);

    std::string HeroId(int32_t model) const { return id + "_" + std::to_string(model); }
    void GiveHero(const CONFIG_role::RoleCfg& form);
    void GiveExperience(int64_t amount);
    void AddItems(int32_t model, int64_t count);
    void TakeItems(int32_t model, int64_t count);

    bool m_isComplete = false;
    bool m_attributesWait = true; // until he is complete
    bool m_redPointsChanged = true;
    int32_t m_redPointVersion = 0;
};

RECORD_FIELDS(Player::Start, account, name, sex, zone, level, time)

} // namespace localserver
