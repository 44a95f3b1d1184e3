/*
 * Runs the hunt for bosses that turn up at random. Every third campaign win finds one, which is
 * kept in the world's state under its own id, while each hunter gets a copy in his records for the
 * client to show. The finder invites others: residents strike later by themselves, players get a
 * chat message and join. A fight begins with BeginHunt, may go through AgainstRandomBoss, and ends
 * with EndHunt; all damage passes through StrikeBoss, which finds the last blow and updates the
 * hunters. A boss is removed when his time is over, even if he was beaten before.
 */
#include "battle/BattleEnums.h"
#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfg.h"
#include "engine/ui/Label.h"
#include "localserver/Armies.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Chat.h"
#include "localserver/services/Emails.h"
#include "playerdata/RewardText.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomBoss/RandomBoss.pb.h"
#include "randomboss/RandomBossCfg.h"
#include "randomboss/RandomBossData.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>

using namespace RandomBoss;

namespace localserver
{

namespace
{

constexpr int64_t BetweenInvitations = 5 * TimeUtil::ONE_MINUTE_MILLIS;
constexpr int32_t FightsPerDay = 10;
constexpr int32_t WinsForBoss = 3;

using UserIds = std::vector<std::string>;

// One boss with all that has happened to him. It is shared by everybody who hunts him, so what
// differs between hunters is kept by user id.
struct HuntedBoss
{
    RandomBossData data;
    UserIds hunters; // who see him: the finder, and those who have come to help him
    // They may already act on him but get no record of him until they join. Residents stay in this
    // list and never become hunters by it.
    UserIds invited;
    std::map<std::string, int32_t> fights; // by user
    std::vector<std::shared_ptr<BattleNewsData>> news;
};
RECORD_FIELDS(HuntedBoss, data, hunters, invited, fights, news)

struct RandomBosses
{
    std::map<std::string, HuntedBoss> bosses;
    // Counts all bosses ever found, by players and residents together. It gives each his id and
    // also decides which kind comes next, so it must not be set back while bosses are there.
    int32_t lastNumber = 0;
};
RECORD_FIELDS(RandomBosses, bosses, lastNumber)

struct RandomBossHunter
{
    int32_t wins = 0; // in the campaign, since he came or found the last one; a sweep counts as one, however long
    // Over all bosses together, and counted when a fight ends, not when it begins.
    int32_t fightsToday = 0;
    // Whom he fights at present, with how much life that one began, and on which day.
    std::string boss;
    int64_t life = 0;
    int32_t day = 0;
};
RECORD_FIELDS(RandomBossHunter, wins, fightsToday, boss, life, day)

bool Contains(const UserIds& ids, const std::string& id)
{
    return std::ranges::find(ids, id) != ids.end();
}

TableRows<RandomBossCfg> BossRows(World& world)
{
    return world.tables.Get<RandomBossCfg>(ConfigMgr::Instance().m_RandomBossCfg);
}

int64_t LifeOf(World& world, const std::string& monster)
{
    // The id has to stand in the monster table, since the row is used without a check.
    return world.tables.Get<CONFIG_battle::Monster>("Assets/Config/battle/monster.csv").Find(monster)->life;
}

/// Each sees how often he has fought him himself.
void TellHunters(World& world, const HuntedBoss& hunted)
{
    for (const std::string& id : hunted.hunters)
    {
        // Residents have no client to look at records, so they are passed over, as are hunters who
        // can't be found.
        if (Player* const hunter = FindPerson(world, id); hunter && !IsResident(*hunter))
        {
            // The entry is created first if it is missing, since the hunter may have joined just
            // now.
            if (!hunter->records.Find(DataSyn::RANDOM_BOSS_DATA, hunted.data.id))
            {
                hunter->records.Add(DataSyn::RANDOM_BOSS_DATA, hunted.data.id);
            }
            // A copy, because the number of fights differs for each hunter and must not get into
            // the shared data.
            RandomBossData data = hunted.data;
            const auto fights = hunted.fights.find(id);
            data.battleTime = fights == hunted.fights.end() ? 0 : fights->second;
            hunter->records.Set(DataSyn::RANDOM_BOSS_DATA, data.id, data);
        }
    }
}

void LetBossesEscape(World& world)
{
    std::erase_if(world.states.Get<RandomBosses>().bosses,
                  [&world](const auto& entry)
                  {
                      const HuntedBoss& hunted = entry.second;
                      // He is gone from the very moment of excapeTime on.
                      if (world.clock.Now() < hunted.data.excapeTime)
                      {
                          return false;
                      }
                      // The hunters' records are removed before the boss himself, because his list
                      // of hunters is lost with him.
                      for (const std::string& id : hunted.hunters)
                      {
                          if (Player* const hunter = FindPerson(world, id))
                          {
                              hunter->records.Remove(DataSyn::RANDOM_BOSS_DATA, hunted.data.id);
                          }
                      }
                      return true;
                  });
}

/// One who is still there, and whom the player knows of.
HuntedBoss& BossFor(Player& player, const std::string& id)
{
    // Returns a reference into the world's state, which stays valid until this boss is erased;
    // finding others doesn't move him. Both failures end the request with a text for the player.
    auto& bosses = player.world.states.Get<RandomBosses>().bosses;
    const auto found = bosses.find(id);
    Require(found != bosses.end(), "首领已经离开");
    Require(Contains(found->second.hunters, player.id) || Contains(found->second.invited, player.id), "没有收到邀请");
    return found->second;
}

// --- finding one

/// Those for his level come in turn; none below the first.
HuntedBoss* FindRandomBoss(Player& player)
{
    const int64_t level = player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level");
    std::vector<std::shared_ptr<const RandomBossCfg>> kinds;
    for (const auto& row : BossRows(player.world))
    {
        // Rows for a higher level are skipped, so the choice grows as he rises.
        if (ParseInt(row->Playerlevel) <= level)
        {
            kinds.push_back(row);
        }
    }
    if (kinds.empty())
    {
        return nullptr;
    }
    RandomBosses& all = player.world.states.Get<RandomBosses>();
    // With three kinds and lastNumber at 4, 4 % 3 = 1 picks the second kind, and the boss gets the
    // id randomboss5. The counter is shared by the world, so one player may see a kind twice in a
    // row if others find bosses in between.
    const RandomBossCfg& kind = *kinds[static_cast<size_t>(all.lastNumber) % kinds.size()];
    const std::string id = "randomboss" + std::to_string(++all.lastNumber);
    HuntedBoss& hunted = all.bosses[id];
    // He begins with the full life from the monster table, and existTime is in minutes.
    hunted.data = {.id = id,
                   .ownerID = player.id,
                   .leftHp = LifeOf(player.world, kind.id),
                   .bossTemplateId = kind.id,
                   .excapeTime = player.world.clock.Now() + kind.existTime * TimeUtil::ONE_MINUTE_MILLIS,
                   .ownerName = player.name};
    hunted.hunters = {player.id};
    // Gives the finder his record. For a resident it does nothing.
    TellHunters(player.world, hunted);
    return &hunted;
}

/// Residents come soon and strike once, players get a word in the chat that leads them there.
void InviteHunter(Player& finder, HuntedBoss& hunted, Player& other);

/// Some resident has found one as well, and asks the player for help.
void LetResidentInvite(World& world, const std::string& playerId)
{
    Player* const player = FindPerson(world, playerId);
    // This runs some time after the player's find. If he can't be found by then, the list is empty
    // and nothing happens.
    std::vector<Player*> people = player ? PeopleAround(*player) : std::vector<Player*>();
    std::erase_if(people, [](const Player* person) { return !IsResident(*person); });
    if (people.empty())
    {
        return;
    }
    Player& resident = *people[world.random.Range(0, static_cast<int32_t>(people.size()))];
    // The resident's own level decides about the kind, and he may be too weak to find one.
    if (HuntedBoss* const hunted = FindRandomBoss(resident))
    {
        InviteHunter(resident, *hunted, *player);
    }
}

void MeetBoss(Player& player)
{
    const HuntedBoss* const hunted = FindRandomBoss(player);
    if (!hunted)
    {
        return;
    }
    RandomBossPushMsg message;
    message.set_msgtype(FIND_BOSS);
    // The client is told the kind of boss here; the id of this hunt reaches it with the record.
    message.set_bossid(hunted->data.bossTemplateId);
    player.Push(MsgDef::MSG_RANDOM_BOSS, message);
    // The player is passed on by id and looked up again later, not kept as a reference across the
    // delay.
    player.world.after(std::chrono::seconds(2),
                       [&world = player.world, id = player.id] { LetResidentInvite(world, id); });
}

void CountWinsForBoss(Player& player, const Deed& deed)
{
    // The count goes up in the last part of the condition, so neither other deeds nor levels
    // beyond the elite type touch it. The third win sets it to 0 and brings a boss; entering the
    // game also starts it again.
    int32_t& wins = player.states.Get<RandomBossHunter>().wins;
    if (deed.kind == Deed::EnterGame)
    {
        wins = 0;
    }
    else if ((deed.kind == Deed::WinLevel || deed.kind == Deed::SweepLevel) &&
             LevelOf(player, deed.what)->levelType <= CopyType::COPY_TYPE_ELITE && ++wins == WinsForBoss)
    {
        wins = 0;
        MeetBoss(player);
    }
}

// --- fighting him

void TellFights(Player& player)
{
    RandomBossPushMsg message;
    message.set_msgtype(UPDATE_BATTLE_COUNT);
    message.mutable_battlecount()->set_curcount(player.states.Get<RandomBossHunter>().fightsToday);
    message.mutable_battlecount()->set_maxcount(FightsPerDay);
    player.Push(MsgDef::MSG_RANDOM_BOSS, message);
}

/// True for the last blow.
bool StrikeBoss(Player& player, HuntedBoss& hunted, int64_t damage)
{
    World& world = player.world;
    RandomBossData& boss = hunted.data;
    // A strike takes no more than is left. With 300 life left, a damage of 500 counts as 300 and
    // is the last blow. A later one deals 0 and isn't the last, so there is just one last blow for
    // each boss.
    const int64_t dealt = std::clamp<int64_t>(damage, 0, boss.leftHp);
    const bool isLast = dealt > 0 && dealt == boss.leftHp;
    boss.leftHp -= dealt;
    // Counts even if nothing was dealt, so a lost fight uses up one of his tries.
    ++hunted.fights[player.id];
    hunted.news.push_back(std::make_shared<BattleNewsData>(BattleNewsData{.playerName = player.name,
                                                                          .roleID = player.id,
                                                                          .damage = dealt,
                                                                          .finalHit = isLast,
                                                                          .battleTime = world.clock.Now()}));
    if (isLast)
    {
        boss.finalHitRoleName = player.name;
        // The finder is rewarded by mail whoever strikes last, himself included, since he may be
        // away at that moment.
        if (Player* const finder = FindPerson(world, boss.ownerID); finder && !IsResident(*finder))
        {
            // The name goes into a text with markup, so it is escaped.
            const std::string winner = finder == &player ? "你" : engine::Label::Escape(player.name);
            SendMail(*finder, {.title = "首领讨伐",
                               .content = "你发现的首领已经被" + winner + "击败，这是你的发现奖励。",
                               .goods = BossRows(world).Find(boss.bossTemplateId)->findReward});
        }
    }
    // Comes last, so that the hunters' copies have the new life and the name of the winner.
    TellHunters(world, hunted);
    return isLast;
}

/// A resident's part: one to three hundredths of the boss.
void LetResidentStrike(World& world, const std::string& bossId, const std::string& residentId)
{
    auto& bosses = world.states.Get<RandomBosses>().bosses;
    const auto hunted = bosses.find(bossId);
    Player* const resident = FindPerson(world, residentId);
    // He was sent off some seconds ago: by now the boss may have left or been beaten, and then he
    // does nothing.
    if (resident && hunted != bosses.end() && hunted->second.data.IsAlive())
    {
        const int64_t life = LifeOf(world, hunted->second.data.bossTemplateId);
        // Taken from the full life, not from what is left. With 50000 life and a drawn 250 it is
        // 50000 * 250 / 10000 = 1250.
        StrikeBoss(*resident, hunted->second, life * world.random.Range(100, 300) / 10'000);
        world.Settle(); // the hunters see it at once
    }
}

void InviteHunter(Player& finder, HuntedBoss& hunted, Player& other)
{
    // Kept for residents, who come once for each boss. A player who is invited again gets another
    // message but no second entry in the list.
    const bool isFirst = !Contains(hunted.invited, other.id);
    if (isFirst)
    {
        hunted.invited.push_back(other.id);
    }
    if (IsResident(other))
    {
        if (!isFirst)
        {
            return; // he strikes once
        }
        // Each comes after his own random delay, so they don't all strike at once. Ids are
        // captured because the boss may be gone by then.
        finder.world.after(std::chrono::seconds(finder.world.random.Range(1, 15)),
                           [&world = finder.world, boss = hunted.data.id, id = other.id]
                           { LetResidentStrike(world, boss, id); });
        return;
    }
    Invite(finder, other, ChatService::CHAT_RANDOM_BOSS, "快来帮忙 #", {{ChatService::RandomBoss, hunted.data.id, {}}});
}

void InviteHunters(Player& player, HuntedBoss& hunted, const InvitedFriends& friends)
{
    constexpr int32_t Guild = 2;

    RandomBossData& boss = hunted.data;
    // Guild and friends have separate waiting times. This is a reference, so setting it below
    // changes the boss's data.
    int64_t& last = friends.type() == Guild ? boss.lastGroupInvitedTime : boss.lastFriendInvitedTime;
    const int64_t now = player.world.clock.Now();
    Require(boss.ownerID == player.id, "只有发现者可以邀请");
    Require(boss.IsAlive(), "首领已经被击败");
    Require(friends.friendid_size() > 0, "请选择要邀请的人");
    Require(now - last >= BetweenInvitations, "邀请过于频繁，请稍后再试");
    // Set after all checks, so a refused invitation doesn't begin a new wait. After a call to the
    // guild at 12:00 friends can still be asked at 12:01, the guild again from 12:05 on.
    last = now;
    for (const std::string& id : friends.friendid())
    {
        // Unknown ids and the player's own are skipped, and the others are still invited.
        if (Player* const other = FindPerson(player.world, id); other && other != &player)
        {
            InviteHunter(player, hunted, *other);
        }
    }
    // Carries the new time of invitation to the hunters' clients.
    TellHunters(player.world, hunted);
}

void JoinHunt(Player& player, HuntedBoss& hunted)
{
    // Accepting twice changes nothing. From here on he gets a record of the boss and every later
    // change.
    if (!Contains(hunted.hunters, player.id))
    {
        hunted.hunters.push_back(player.id);
        TellHunters(player.world, hunted);
    }
}

ArmyInfo ArmyOfBoss(World& world, const RandomBossData& boss)
{
    // The boss enters the fight with the life he has left, not with his full life.
    return ArmyOf(world, std::vector<Boss>{{boss.bossTemplateId, boss.leftHp}});
}

/// He doesn't leave while he is fought.
std::string BeginHunt(Player& player, HuntedBoss& hunted)
{
    constexpr int64_t LongestFight = 5 * TimeUtil::ONE_MINUTE_MILLIS;

    RandomBossHunter& hunter = player.states.Get<RandomBossHunter>();
    const auto fights = hunted.fights.find(player.id);
    const int32_t most = BossRows(player.world).Find(hunted.data.bossTemplateId)->crusadeNum;
    // All checks come before the first change, so a refusal leaves an earlier fight as it was.
    // Nothing is counted yet: both counts go up when the fight ends.
    Require(hunted.data.IsAlive(), "首领已经被击败");
    Require(fights == hunted.fights.end() || fights->second < most, "对该首领的讨伐次数已用完");
    Require(hunter.fightsToday < FightsPerDay, "今日讨伐次数已用完");
    hunter.boss = hunted.data.id;
    // EndHunt works out the damage from this value.
    hunter.life = hunted.data.leftHp;
    hunter.day = player.world.clock.Today();
    // Only ever moves the time back: with two minutes left he now stays for five, with an hour
    // left nothing changes.
    hunted.data.excapeTime = std::max(hunted.data.excapeTime, player.world.clock.Now() + LongestFight);
    return TextOf(ArmyOfBoss(player.world, hunted.data));
}

/// Others may have struck him meanwhile: what this fight has taken from him counts.
void EndHunt(Player& player, HuntedBoss& hunted, int64_t left, BattleRewardInfo& reward)
{
    RandomBossHunter& hunter = player.states.Get<RandomBossHunter>();
    // Taking the boss out of the state ends the fight, so the same fight can't be rewarded twice.
    // It is cleared even if the ids differ.
    Require(std::exchange(hunter.boss, {}) == hunted.data.id, "没有正在进行的讨伐");
    // A fight begun before midnight doesn't count for the new day, whose number has been set to 0
    // meanwhile.
    hunter.fightsToday += hunter.day == player.world.clock.Today() ? 1 : 0;
    // If he began at 1000 life and 700 are left, he has dealt 300. Should others have brought the
    // boss down to 200 meanwhile, StrikeBoss cuts this to 200 and it is the last blow.
    const bool isLast = StrikeBoss(player, hunted, hunter.life - std::max<int64_t>(left, 0));
    const auto row = BossRows(player.world).Find(hunted.data.bossTemplateId);
    // The reward for fighting is given each time, even if somebody else has beaten the boss in the
    // meantime. The one for the kill is added to it.
    std::vector<TagItemInfo> items = ParseRewards(row->battleReward, ',', '_');
    if (isLast)
    {
        std::ranges::copy(ParseRewards(row->killReward, ',', '_'), std::back_inserter(items));
    }
    for (const TagItemInfo& item : items)
    {
        player.Give(item.itemID, item.itemNum);
        reward.add_items()->set_itemid(item.itemID);
        reward.mutable_items()->rbegin()->set_count(item.itemNum);
    }
    TellFights(player);
    player.Did({Deed::Fight, CopyType::COPY_RANDOM_BOSS, isLast ? 1 : 0});
}

BattleSides AgainstRandomBoss(Player& player, const CopyCfg&, const BattleServer::BattleServerPara& battle)
{
    const auto& bosses = player.world.states.Get<RandomBosses>().bosses;
    RandomBossHunter& hunter = player.states.Get<RandomBossHunter>();
    const auto hunted = bosses.find(hunter.boss);
    // The battle must be for the boss to whom he has applied, and who is still there and alive.
    // Otherwise it gets no sides.
    if (hunted == bosses.end() || hunted->first != battle.enemyuserid() || !hunted->second.data.IsAlive())
    {
        return {};
    }
    hunter.life = hunted->second.data.leftHp; // others may have struck him since the player applied
    return {.type = BattleSceneType::PVE_NORMAL_SERVER,
            .ours = {ArmyOf(player, StoredLineup(player, battle.postypekey()))},
            .enemies = {ArmyOfBoss(player.world, hunted->second.data)}};
}

// --- requests

void HandleHunt(Player& player, const RandomMsgRequest& request, RandomBossMsgResponse& reply)
{
    // Comes before the lookup, so that a boss whose time is over is refused as gone.
    LetBossesEscape(player.world);
    if (request.msgtype() == GET_BOSS_LIST) // the records say it all
    {
        return;
    }
    // Every request below needs a boss whom the player has found, joined or been invited to.
    HuntedBoss& hunted = BossFor(player, request.bossid());
    switch (request.msgtype())
    {
    case INVITE_FRIEND_BATTLE:
        return InviteHunters(player, hunted, request.friends());
    case ACCEPTED_INVITED:
        return JoinHunt(player, hunted);
    case APPLY_BATTLE:
        return reply.set_army(BeginHunt(player, hunted));
    case END_BATTLE:
        return EndHunt(player, hunted, request.curhp(), *reply.mutable_reward());
    case GET_BATTLE_INFO:
        for (const auto& fight : hunted.news)
        {
            reply.add_battleinfo(Json::Write(JsonRecord::WriteValues(RecordTypeOf<BattleNewsData>(), fight.get())));
        }
        return;
    default:
        throw Refusal{.text = "请求无效"};
    }
}

void Answer(Player& player, const RandomMsgRequest& request, RandomBossMsgResponse& reply)
{
    reply.set_msgtype(request.msgtype());
    try
    {
        // Refusals inside become a tip in an ordinary reply, so the client can show the reason.
        // Other exceptions pass through.
        HandleHunt(player, request, reply);
        reply.set_issuccess(true);
    }
    catch (const Refusal& refusal)
    {
        reply.set_issuccess(false);
        reply.set_tips(refusal.text);
    }
}

} // namespace

void AddRandomBoss(Services& services)
{
    services.Add(MsgDef::MSG_RANDOM_BOSS, Answer);
    services.battles[CopyType::COPY_RANDOM_BOSS] = AgainstRandomBoss;
    // This chat line brings a boss at once and leaves the count of wins as it is.
    services.chatLines["boss"] = [](Player& player, const Words&) { MeetBoss(player); };
    services.onDeed.push_back(CountWinsForBoss);
    services.onEntry.push_back(TellFights);
    services.onNewDay.push_back(
        [](Player& player)
        {
            // A fight that is still going on stays in his state and can be ended after midnight.
            player.states.Get<RandomBossHunter>().fightsToday = 0;
            TellFights(player);
        });
    // Called for a player but works on the whole world; once the bosses whose time is over are
    // gone, further calls find nothing to do.
    services.onSettle.push_back([](Player& player) { LetBossesEscape(player.world); });
}

} // namespace localserver
