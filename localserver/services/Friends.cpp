/*
 * Runs friendships, requests, the black list and the daily gifts of power between players. Each
 * player has his own Friendships, and most actions change those of both sides, so that a
 * friendship stands in both lists or in neither. Answer starts every reply as a success and passes
 * it to the function for the request, which fills it or turns it into a refusal; the other player
 * learns of changes through pushed messages. Residents answer by themselves: they accept requests
 * after a moment and return gifts at once. BeginDay clears the daily counts.
 */
#include "localserver/services/Friends.h"

#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/GameTypes.h"

#include <algorithm>

using namespace FriendService;

namespace localserver
{

namespace
{

constexpr size_t MostFriends = 100;
constexpr size_t MostBlocked = 30;
constexpr size_t MostFound = 10;
// With at most 20 gifts a day this allows 100 points of power.
constexpr int32_t PowerOfGift = 5;
constexpr size_t MostGiftsTaken = 20; // a day

using Ids = std::vector<std::string>;

struct Friendships
{
    Ids friends;
    Ids requests; // who wants to be a friend
    Ids blocked;
    // Gifts of power: those that he has given and taken today, and all that wait for him.
    Ids given;
    Ids waiting;
    Ids taken;
};
RECORD_FIELDS(Friendships, friends, requests, blocked, given, waiting, taken)

Friendships& Of(Player& player)
{
    return player.states.Get<Friendships>();
}

bool Has(const Ids& ids, const std::string& id)
{
    return std::ranges::find(ids, id) != ids.end();
}

// Keeps each id in a list only once. The lists of friends, requests and waiting gifts rely on it.
void Add(Ids& ids, const std::string& id)
{
    if (!Has(ids, id))
    {
        ids.push_back(id);
    }
}

// Describes the other player as the reader sees him: a gift can be given to a friend who got none
// today, and taken from whoever has one waiting.
void Write(Player& reader, Player& other, FriendInfo& info)
{
    WriteProfile(ProfileOf(other), info);
    info.set_lastlogintip(IsOnline(other) ? "在线" : "离线");
    info.set_lastlogintime(0);
    const Friendships& own = Of(reader);
    info.set_givestate(Has(own.friends, other.id) && !Has(own.given, other.id));
    info.set_receivestate(Has(own.waiting, other.id));
}

using Entries = google::protobuf::RepeatedPtrField<FriendInfo>;

void Write(Player& reader, const Ids& ids, Entries& entries)
{
    for (const std::string& id : ids)
    {
        // Ids for which nobody is found are left out, so a written list can be shorter than the
        // stored one.
        if (Player* other = FindPerson(reader.world, id))
        {
            Write(reader, *other, *entries.Add());
        }
    }
}

// Success is the starting point; functions that fail call Refuse or set the result themselves.
FriendResponse Reply(int32_t type, const std::string& other = {})
{
    FriendResponse reply;
    reply.set_requesttype(type);
    reply.set_resulttype(SUCCESS);
    if (!other.empty())
    {
        reply.set_otheruserid(other);
    }
    return reply;
}

/// What the server tells the other one of the two: that somebody is his friend, or wants to be.
void Tell(Player& player, EFriendRequestType type, Player& other)
{
    FriendResponse message = Reply(type, other.id);
    if (type != REMOVE_FRIEND)
    {
        Write(player, other, *message.add_updatelist());
    }
    player.Push(MsgDef::MSG_FRIEND, message);
}

void Refuse(FriendResponse& reply, const char* text)
{
    reply.set_resulttype(FAIL);
    reply.set_resultmsg(text);
}

// Makes the friendship on both sides and clears requests and blocks between the two in both
// directions. Callers check the room with WhyNotBefriend first, as no limit is tested here.
void Befriend(Player& one, Player& other)
{
    for (auto [player, partner] : {std::pair(&one, &other), std::pair(&other, &one)})
    {
        Friendships& own = Of(*player);
        Add(own.friends, partner->id);
        std::erase(own.requests, partner->id);
        std::erase(own.blocked, partner->id);
        // Told after the lists have changed, so whoever counts friends on this deed finds the new
        // one included.
        player->Did({Deed::GainFriend});
    }
}

/// Nothing while both have room for one more.
const char* WhyNotBefriend(Player& one, Player& other)
{
    return Of(one).friends.size() >= MostFriends     ? "好友数量已达上限"
           : Of(other).friends.size() >= MostFriends ? "对方的好友数量已达上限"
                                                     : nullptr;
}

/// Residents say yes after a moment.
void Ask(Player& player, Player& other)
{
    if (HasBlocked(other, player.id))
    {
        // The asker isn't told: the calling function still reports the request as sent.
        return;
    }
    Add(Of(other).requests, player.id);
    if (!IsResident(other))
    {
        return Tell(other, REQUEST_ADD_FRIEND, player);
    }
    // The task holds references, so both players must still exist when it runs. If the player asks
    // twice within the second, the first run removes the request and the second finds nothing to
    // do.
    player.world.after(std::chrono::seconds(1),
                       [&player, &other]
                       {
                           // He may have blocked him meanwhile, or found others.
                           if (Has(Of(other).requests, player.id) && !WhyNotBefriend(player, other))
                           {
                               Befriend(player, other);
                               Tell(player, CONSENT_ADD_FRIEND, other);
                           }
                       });
}

// The order matters: the test for a missing player has to come before the others, which use the
// pointer.
const char* WhyNotAsk(Player& player, Player* other)
{
    return !other                               ? "没有这个玩家"
           : other == &player                   ? "不能添加自己"
           : Has(Of(player).friends, other->id) ? "对方已经是你的好友"
                                                : WhyNotBefriend(player, *other);
}

/// Refuses only when none of them can be asked.
void Ask(Player& player, const Ids& ids, FriendResponse& reply)
{
    const char* refusal = "";
    for (const std::string& id : ids)
    {
        Player* other = FindPerson(player.world, id);
        if (const char* reason = WhyNotAsk(player, other))
        {
            refusal = reason;
            continue;
        }
        Ask(player, *other);
        // The message doubles as the mark that at least one request went out; the reasons for the
        // others are then dropped. If all fail, the last reason is given.
        reply.set_resultmsg("好友请求已发送");
    }
    if (reply.resultmsg().empty())
    {
        Refuse(reply, refusal);
    }
}

/// Refuses only when none of them can be accepted.
void Accept(Player& player, const Ids& ids, FriendResponse& reply)
{
    // Works on a copy, because for "accept all" the ids are the player's own request list, from
    // which Befriend erases during the loop.
    for (const std::string& id : Ids(ids))
    {
        Player* other = FindPerson(player.world, id);
        // Only somebody who has asked can be accepted; a client can't make friends by sending any
        // id.
        if (!other || !Has(Of(player).requests, id))
        {
            continue;
        }
        if (const char* reason = WhyNotBefriend(player, *other))
        {
            reply.set_resultmsg(reason);
            continue;
        }
        Befriend(player, *other);
        Tell(*other, CONSENT_ADD_FRIEND, player);
        Write(player, *other, *reply.add_updatelist());
    }
    // When some were accepted and others not, the result stays a success and the message tells why
    // the rest failed. Ids without a waiting request leave no reason, so alone they don't turn the
    // result into a failure.
    if (reply.updatelist().empty() && !reply.resultmsg().empty())
    {
        reply.set_resulttype(FAIL);
    }
}

// Ends a friendship on both sides and tells the other one, but only if there was one. Gifts
// already waiting are not touched, so power from a former friend can still be taken.
void Part(Player& player, const std::string& id)
{
    Player* other = FindPerson(player.world, id);
    if (other && std::erase(Of(player).friends, id) > 0)
    {
        std::erase(Of(*other).friends, player.id);
        Tell(*other, REMOVE_FRIEND, player);
    }
}

void Block(Player& player, const std::string& id, FriendResponse& reply)
{
    Player* const other = FindPerson(player.world, id);
    if (!other || other == &player)
    {
        return Refuse(reply, "没有这个玩家");
    }
    if (Of(player).blocked.size() >= MostBlocked)
    {
        return Refuse(reply, "黑名单已满");
    }
    // The friendship has to end before the block is written, since HearFriends takes friends off
    // the black list.
    Part(player, id);
    // A request still open from him could otherwise be accepted, and Befriend would lift the block
    // again.
    std::erase(Of(player).requests, id);
    if (std::erase(Of(*other).requests, player.id) > 0) // whose yes would end the block
    {
        Tell(*other, REFUSED_ADD_FRIEND, player);
    }
    Add(Of(player).blocked, id);
    Write(player, {id}, *reply.mutable_updatelist());
    reply.set_resultmsg("已加入黑名单");
}

// --- gifts of power

void Give(Player& player, Player& friendly)
{
    Add(Of(player).given, friendly.id);
    Add(Of(friendly).waiting, player.id);
    if (IsResident(friendly))
    {
        Add(Of(player).waiting, friendly.id); // he gives something back
        return;
    }
    FriendResponse news = Reply(GIVE_POWER, player.id);
    Write(friendly, player, *news.add_updatelist());
    friendly.Push(MsgDef::MSG_FRIEND, news);
}

void GivePower(Player& player, const Ids& ids, FriendResponse& reply)
{
    for (const std::string& id : Ids(ids))
    {
        Player* other = FindPerson(player.world, id);
        // Given is emptied by BeginDay, so each friend can get one gift a day.
        if (other && Has(Of(player).friends, id) && !Has(Of(player).given, id))
        {
            Give(player, *other);
            Write(player, *other, *reply.add_updatelist());
        }
    }
    if (reply.updatelist().empty())
    {
        Refuse(reply, Of(player).friends.empty() ? "还没有好友" : "今天已经赠送过了");
    }
}

// Takes the gifts that wait from the given ids, up to the daily limit. The local list holds those
// of this request, own.taken those of the whole day.
void TakePower(Player& player, const Ids& ids, FriendResponse& reply)
{
    Friendships& own = Of(player);
    Ids taken;
    // The copy is needed when all are taken at once: the ids are then own.waiting itself, which
    // shrinks in the loop.
    for (const std::string& id : Ids(ids))
    {
        // The limit is tested before the erase, so gifts beyond it stay waiting for another day.
        // With 18 taken and 5 waiting, 2 are taken and 3 remain.
        if (own.taken.size() < MostGiftsTaken && std::erase(own.waiting, id) > 0)
        {
            own.taken.push_back(id);
            taken.push_back(id);
        }
    }
    if (taken.empty())
    {
        return Refuse(reply, own.taken.size() < MostGiftsTaken ? "没有可以领取的体力" : "今天领取的次数已用完");
    }
    const auto power = static_cast<int32_t>(taken.size()) * PowerOfGift;
    player.Give(static_cast<int32_t>(eSpecialItemId::Power), power);
    // Done after the power was reckoned, so gifts from former friends still count: 3 gifts give 15
    // points even if only 2 of the givers are listed.
    std::erase_if(taken, [&own](const std::string& id) { return !Has(own.friends, id); });
    Write(player, taken, *reply.mutable_updatelist()); // which clients take for friends
    reply.set_resultmsg("获得" + std::to_string(power) + "点体力");
}

// --- finding others

bool IsStranger(Player& player, const Player& other)
{
    // People who have blocked the player still count as strangers; only his own lists are looked
    // at.
    const Friendships& own = Of(player);
    return &other != &player && !Has(own.friends, other.id) && !Has(own.blocked, other.id);
}

/// By a part of the name; without one, whoever is about as far as he is.
void Find(Player& player, const std::string& key, Entries& entries)
{
    std::vector<std::pair<int64_t, Player*>> found;
    const int64_t level = ProfileOf(player).level;
    for (Player* other : PeopleAround(player))
    {
        const Profile profile = ProfileOf(*other);
        if (key.empty() ? IsStranger(player, *other) : profile.userName.find(key) != std::string::npos)
        {
            // The random part varies the order among people of similar level. For a player of
            // level 30, someone of level 33 with a roll of 4 gets 7 and comes before one of level
            // 38 with a roll of 0.
            found.emplace_back(std::abs(profile.level - level) + player.world.random.Range(0, 10), other);
        }
    }
    std::ranges::sort(found);
    // The smaller of the two sizes is taken because resize would otherwise fill a short list with
    // null players.
    found.resize(std::min(found.size(), MostFound));
    for (const auto& [distance, other] : found)
    {
        Write(player, *other, *entries.Add());
    }
}

void Answer(Player& player, const FriendRequest& request, FriendResponse& reply)
{
    Friendships& own = Of(player);
    const std::string& other = request.otheruserid();
    // Replaces the whole reply, so it must stay ahead of the cases that write into it.
    reply = Reply(request.requesttype(), other);
    switch (request.requesttype())
    {
    case FRIEND_LIST:
        return Write(player, own.friends, *reply.mutable_list());
    case REQUEST_LIST:
        return Write(player, own.requests, *reply.mutable_list());
    case BLACK_LIST:
        return Write(player, own.blocked, *reply.mutable_list());
    case SEARCH_FRIEND:
        Find(player, request.searchkey(), *reply.mutable_list());
        return reply.set_issearchvalue(!request.searchkey().empty());
    case GIVE_POWER:
        return GivePower(player, {other}, reply);
    case GIVE_POWER_ALL:
        return GivePower(player, own.friends, reply);
    case RECEIVE_POWER:
        return TakePower(player, {other}, reply);
    case RECEIVE_POWER_ALL:
        return TakePower(player, own.waiting, reply);
    case REQUEST_ADD_FRIEND:
        return Ask(player, {other}, reply);
    case REQUEST_ADD_MUTI_FRIEND:
        return Ask(player, {request.useridlist().begin(), request.useridlist().end()}, reply);
    case REMOVE_FRIEND:
        Part(player, other);
        return reply.set_resultmsg("已删除好友");
    case ADD_BLACK:
        return Block(player, other, reply);
    case REMOVE_BLACK:
        std::erase(own.blocked, other);
        return;
    case CONSENT_ADD_FRIEND:
        return Accept(player, {other}, reply);
    case CONSENT_ADD_FRIEND_ALL:
        return Accept(player, own.requests, reply);
    case REFUSED_ADD_FRIEND:
        std::erase(own.requests, other);
        return;
    case REFUSED_ADD_FRIEND_ALL:
        return own.requests.clear();
    case ALL_LIST:
        Write(player, own.friends, *reply.mutable_alllist()->mutable_friendlist());
        Write(player, own.requests, *reply.mutable_alllist()->mutable_requestlist());
        Write(player, own.blocked, *reply.mutable_alllist()->mutable_blacklist());
        return Find(player, {}, *reply.mutable_alllist()->mutable_recommandlist());
    default:
        return Refuse(reply, "");
    }
}

/// Other screens ask who is a friend before the friends window has ever been open.
void SendFriends(Player& player)
{
    FriendResponse message = Reply(FRIEND_LIST);
    Write(player, Of(player).friends, *message.mutable_list());
    player.Push(MsgDef::MSG_FRIEND, message);
}

void SetRedPoints(Player& player)
{
    constexpr int32_t PowerWaits = 120;
    constexpr int32_t SomebodyAsks = 121;
    const Friendships& own = Of(player);
    // Once the daily limit is used up the point goes out, even if gifts still wait.
    player.SetRedPoint(PowerWaits, !own.waiting.empty() && own.taken.size() < MostGiftsTaken);
    player.SetRedPoint(SomebodyAsks, !own.requests.empty());
}

/// Those whom he has befriended out of his black list once stayed on it.
void HearFriends(Player& player)
{
    Friendships& own = Of(player);
    std::erase_if(own.blocked, [&own](const std::string& id) { return Has(own.friends, id); });
}

/// An open list offers gifts again.
void BeginDay(Player& player)
{
    // Waiting gifts are kept over the change of day; only the two daily lists start anew.
    Of(player).given.clear();
    Of(player).taken.clear();
    SendFriends(player);
}

} // namespace

bool HasBlocked(Player& player, const std::string& other)
{
    return Has(Of(player).blocked, other);
}

bool IsFriend(Player& player, const std::string& other)
{
    return Has(Of(player).friends, other);
}

int32_t CountFriends(Player& player)
{
    return static_cast<int32_t>(Of(player).friends.size());
}

void AddFriends(Services& services)
{
    services.Add(MsgDef::MSG_FRIEND, Answer);
    services.forEveryPlayer.push_back(HearFriends);
    services.onEntry.push_back(SendFriends);
    services.onNewDay.push_back(BeginDay);
    services.onSettle.push_back(SetRedPoints);
}

} // namespace localserver
