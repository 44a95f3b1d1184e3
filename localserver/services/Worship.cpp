/*
 * Runs the daily worship: answers MSG_Worship requests and pushes the worshipper lists and the
 * player's own state through the service hooks. The world holds the day's worshippers and the
 * arena leaders of each zone, while each player holds the day of the last worship. The worshipper
 * list has no reset hook: WorshippersOf renews it when the stored day differs from the clock's.
 * The leaders are replaced by the midnight hook, or filled in by Champion when a zone has none
 * yet.
 */
#include "localserver/OpenLevels.h"
#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Arena.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"
#include "util/TimeUtil.h"
#include "welfare/worship/WorshipRewardCfg.h"

using namespace WorshipService;

namespace localserver
{

struct Worshipper
{
    std::string userId;
    std::string time;
};
RECORD_FIELDS(Worshipper, userId, time)

/// Those of today, the last one first.
struct WorshipState
{
    // Compared with the clock's Today(); a mismatch makes WorshippersOf discard the whole list.
    int32_t day = 0;
    std::vector<Worshipper> worshippers;
};
RECORD_FIELDS(WorshipState, day, worshippers)

/// Who led the arena when the day began.
struct ArenaLeaders
{
    std::string first;
    std::string second; // whom the first one worships
};
RECORD_FIELDS(ArenaLeaders, first, second)

struct ArenaChampions
{
    // By the start zone of the players.
    std::map<int32_t, ArenaLeaders> zones;
};
RECORD_FIELDS(ArenaChampions, zones)

/// Of each player.
struct LastWorship
{
    // Storing the day instead of a flag means that nothing has to be cleared at midnight.
    int32_t day = 0;
};
RECORD_FIELDS(LastWorship, day)

namespace
{

using Reward = std::shared_ptr<const WorshipRewardCfg>;

Reward WorshipReward(Player& player)
{
    return player.world.tables.Get<WorshipRewardCfg>(ConfigMgr::Instance().m_WorshipRewardCfg)
        .Find(WorshipRewardCfg::Worshippers);
}

/// Some of the residents have been there early in the morning.
std::vector<Worshipper>& WorshippersOf(Player& player)
{
    auto& state = player.world.states.Get<WorshipState>();
    const int32_t today = player.world.clock.Today();
    if (state.day != today)
    {
        // Replaces day and list together, so the refill happens once a day. With 7 stored and
        // today 8, the list is emptied, 8 is kept and later calls skip this block.
        state = {.day = today};
        for (const Player* other : PeopleAround(player))
        {
            if (IsResident(*other) && player.world.random.Range(0, 3) == 0)
            {
                state.worshippers.push_back({other->id, "06:00"});
            }
        }
    }
    return state.worshippers;
}

bool HasWorshipped(Player& player)
{
    return player.states.Get<LastWorship>().day == player.world.clock.Today();
}

ArenaLeaders LeadersNow(const Player& player)
{
    // at() throws if the arena lists fewer than two fighters, so both places must be filled.
    const std::vector<Player*> fighters = ArenaFighters(player); // residents are always there
    return {fighters.at(0)->id, fighters.at(1)->id};
}

/// He stays for the whole day, whoever takes his place in the arena meanwhile.
Player& Champion(const Player& player)
{
    auto& zones = player.world.states.Get<ArenaChampions>().zones;
    // Inserts an empty entry only if the zone has none; leaders already stored stay as they are,
    // even if the arena has changed since.
    const auto [leaders, isNew] = zones.try_emplace(player.start.zone);
    if (isNew)
    {
        leaders->second = LeadersNow(player);
    }
    // With A first and B second, A is shown B and everyone else is shown A, so nobody worships
    // himself. The id must belong to a person who can be found, since the result is dereferenced.
    return *FindPerson(player.world,
                       leaders->second.first == player.id ? leaders->second.second : leaders->second.first);
}

// Overwrites the leaders, unlike Champion, which keeps them. The list must not be empty, and one
// call sets a single zone, that of the first player in it.
void ChooseChampion(const std::vector<Player*>& everybody)
{
    const Player& anybody = *everybody.front();
    anybody.world.states.Get<ArenaChampions>().zones[anybody.start.zone] = LeadersNow(anybody);
}

void Describe(Player& player, WorshipInfo& info)
{
    WriteProfile(ProfileOf(player), info);
    info.set_careerlevel(1);
}

/// Each career's statue has a list of its own. Empty ones end those of yesterday.
void PushWorshippers(Player& player)
{
    const Reward reward = WorshipReward(player);
    std::map<int32_t, WorshipResponse> lists;
    using enum eCareerType;
    for (const eCareerType career : {Warrior, SwordsMan, Magican, Priest})
    {
        // The index alone creates the empty list, so a career without worshippers is still pushed
        // below.
        lists[static_cast<int32_t>(career)];
    }
    for (const Worshipper& worshipper : WorshippersOf(player))
    {
        // Ids that no longer lead to a person are left out of the lists but stay in the state.
        if (Player* const other = FindPerson(player.world, worshipper.userId))
        {
            WorshipInfo& info = *lists[ProfileOf(*other).career].add_worshiplist();
            Describe(*other, info);
            info.set_time(worshipper.time);
            info.mutable_randomrward()->set_itemid(std::to_string(static_cast<int32_t>(reward->rewardType)));
            info.mutable_randomrward()->set_count(reward->Amount());
        }
    }
    for (auto& [career, list] : lists)
    {
        list.set_requesttype(PUSH_WORSHIP_LIST);
        list.set_resulttype(SUCCESS);
        list.set_worshipcareer(career);
        player.Push(MsgDef::MSG_Worship, list);
    }
}

void TellState(Player& player, WorshipResponse& reply)
{
    // In a reply to WORSHIP this runs after Worship has stored the day, so a successful worship
    // already reports false here.
    reply.set_canworship(!HasWorshipped(player));
    Describe(Champion(player), *reply.add_byworshippedlist());
}

void Worship(Player& player, WorshipResponse& reply)
{
    if (HasWorshipped(player))
    {
        reply.set_resulttype(FAIL);
        return;
    }
    const Reward reward = WorshipReward(player);
    player.Give(static_cast<int32_t>(reward->rewardType), reward->Amount());
    // Must be stored together with the gift, as this day is all that makes HasWorshipped refuse a
    // second reward.
    player.states.Get<LastWorship>().day = player.world.clock.Today();
    auto& worshippers = WorshippersOf(player);
    // Inserted at the front to keep the newest first. WorshippersOf has already renewed an
    // outdated list, so the entry can't be lost to a later reset on the same day.
    worshippers.insert(worshippers.begin(), {player.id, TimeUtil::GetTimeStrInDay(player.world.clock.Now())});
    // Before the reply, which redraws the window.
    PushWorshippers(player);
    reply.set_rewardlist(reward->rewardStr);
}

void AnswerWorship(Player& player, const WorshipRequest& request, WorshipResponse& reply)
{
    reply.set_requesttype(request.requesttype());
    reply.set_resulttype(SUCCESS);
    if (request.requesttype() == WORSHIP)
    {
        Worship(player, reply);
    }
    // Added to every reply, also after a refused worship, whose FAIL result it leaves untouched.
    TellState(player, reply);
}

void PushWorship(Player& player)
{
    PushWorshippers(player);
    WorshipResponse push;
    push.set_requesttype(WORSHIP_STATE);
    push.set_resulttype(SUCCESS);
    TellState(player, push);
    player.Push(MsgDef::MSG_Worship, push);
}

void LightWorship(Player& player)
{
    constexpr int32_t CanWorship = 163;
    player.SetRedPoint(CanWorship, IsOpen(player, eOpenLevelType::WORSHIP) && !HasWorshipped(player));
}

} // namespace

void AddWorship(Services& services)
{
    services.Add(MsgDef::MSG_Worship, AnswerWorship);
    services.onMidnight.push_back(ChooseChampion);
    services.onEntry.push_back(PushWorship);
    services.onNewDay.push_back(PushWorship);
    services.onSettle.push_back(LightWorship);
}

} // namespace localserver
