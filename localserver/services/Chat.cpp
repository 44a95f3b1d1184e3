/*
 * Carries chat on the world, guild and private channels and keeps the newest lines of each talk,
 * so that they can be shown again. What a player types goes through Answer to SayToAll or
 * SayToOne, which store the line and push it to those who may hear it, while the sender gets his
 * own copy in the reply. The logs belong to the world; partners, unread and missed counts belong
 * to each player. An EnterGame deed marks the full history as due, and the next entry sends either
 * that or just what was missed.
 */
#include "localserver/services/Chat.h"

#include "localserver/People.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Friends.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <algorithm>
#include <map>

using namespace ChatService;

namespace localserver
{

namespace
{

constexpr size_t LongestLog = 20;
constexpr const char* TalkativeResident = "resident2_1";

struct Line
{
    std::string from;
    std::string to; // in private talks
    std::string text;
    int64_t time = 0;
    std::vector<Attachment> attachments;
};
RECORD_FIELDS(Line, from, to, text, time, attachments)

struct ChatLog
{
    std::vector<Line> lines; // the newest ones
};
RECORD_FIELDS(ChatLog, lines)

/// What was said, by "world", "group" and the guild's id, or the two partners.
struct ChatHistory
{
    std::map<std::string, ChatLog> logs;
};
RECORD_FIELDS(ChatHistory, logs)

struct PrivateTalks
{
    std::vector<std::string> partners;
    std::map<std::string, int32_t> unread; // by partner
    std::map<std::string, int32_t> missed; // the same, while his line was broken
    std::string current;                   // whose talk he sees
    bool isHistoryDue = false;             // he has logged in, and not only come back
};
RECORD_FIELDS(PrivateTalks, partners, unread, missed, current, isHistoryDue)

std::string TalkOf(const std::string& one, const std::string& other)
{
    // Sorting the two ids gives both partners the same key: "b" writing to "a" and "a" writing to
    // "b" are both kept under "a b".
    return std::min(one, other) + " " + std::max(one, other);
}

std::vector<Line>& LogOf(World& world, const std::string& name)
{
    // A log that doesn't exist yet is created empty here, so callers needn't check for it.
    return world.states.Get<ChatHistory>().logs[name].lines;
}

void Remember(World& world, const std::string& name, const Line& line)
{
    std::vector<Line>& lines = LogOf(world, name);
    lines.push_back(line);
    // Lines are added one at a time, so removing a single one is enough to hold the limit: the
    // 21st line pushes out the first.
    if (lines.size() > LongestLog)
    {
        lines.erase(lines.begin());
    }
}

/// As this player sees it: a message with a receiver is his own.
void Write(const Line& line, const Player& reader, ChatMessageData& message)
{
    // When the sender can't be found his profile is left out, but the text and time still go to
    // the reader.
    if (Player* from = FindPerson(reader.world, line.from))
    {
        WriteProfile(ProfileOf(*from), *message.mutable_sendmessageuserinfo());
    }
    Player* to = line.from == reader.id && !line.to.empty() ? FindPerson(reader.world, line.to) : nullptr;
    if (to)
    {
        WriteProfile(ProfileOf(*to), *message.mutable_receivemessageuserinfo());
    }
    message.set_message(line.text);
    message.set_time(line.time);
    for (const Attachment& attachment : line.attachments)
    {
        ChatAttachItem& item = *message.add_attachitem();
        item.set_type(attachment.type);
        item.set_id(attachment.id);
        if (!attachment.extraInfo.empty())
        {
            item.set_extrainfo(attachment.extraInfo);
        }
    }
}

/// Without the lines of those whom he has blocked.
MsgChatResponse MessageOn(eChatType channel, const std::vector<Line>& lines, Player& reader)
{
    MsgChatResponse message;
    message.set_chattype(channel);
    message.set_chatresulttype(SUCCESS);
    for (const Line& line : lines)
    {
        if (!HasBlocked(reader, line.from))
        {
            Write(line, reader, *message.add_listmessage());
        }
    }
    return message;
}

void NotePartner(Player& player, const std::string& partner)
{
    auto& partners = player.states.Get<PrivateTalks>().partners;
    // Erasing first keeps a partner in the list only once and moves him to the end, the place of
    // the latest talk.
    std::erase(partners, partner);
    partners.push_back(partner);
}

void Deliver(Player& receiver, const Line& line)
{
    // Nothing is counted or pushed for a blocked sender. SayToOne has already put the line into
    // the log, where MessageOn passes over it as long as he stays blocked.
    if (HasBlocked(receiver, line.from))
    {
        return;
    }
    NotePartner(receiver, line.from);
    PrivateTalks& talks = receiver.states.Get<PrivateTalks>();
    // A line is unread unless he is connected and has this very talk open. The missed count grows
    // only while he is disconnected, and SendMissed uses it to choose what to send.
    if (talks.current != line.from || receiver.session.expired())
    {
        ++talks.unread[line.from];
    }
    if (receiver.session.expired())
    {
        ++talks.missed[line.from];
    }
    receiver.Push(MsgDef::MSG_CHAT, MessageOn(CHANNEL_PERSON, {line}, receiver));
}

void SayToOne(World& world, const Line& line)
{
    Remember(world, TalkOf(line.from, line.to), line);
    if (Player* receiver = FindPerson(world, line.to))
    {
        Deliver(*receiver, line);
    }
}

/// One of the residents answers whoever writes to him.
void LetAnswer(World& world, const Line& question)
{
    // The receiver has to exist, which Answer checks before it calls this.
    if (question.to == TalkativeResident && IsResident(*FindPerson(world, question.to)))
    {
        // The question is captured by value, because the callback runs a second later when the
        // caller's line is gone. It goes through SayToOne and not Answer, so an answer never sets
        // off another one.
        world.after(std::chrono::seconds(1),
                    [&world, question]
                    {
                        SayToOne(world, {.from = question.to,
                                         .to = question.from,
                                         .text = "道友有礼了，改日一起闯关吧。",
                                         .time = world.clock.Now()});
                    });
    }
}

/// To the world or to his guild, but not to himself. False on other channels, and for whoever has no guild.
bool SayToAll(Player& sender, eChatType channel, const Line& line)
{
    const std::string guild = ProfileOf(sender).groupId;
    const bool isForGuild = channel == CHANNEL_GROUP;
    // The guild channel needs a guild, and of the others only the world's is accepted. This comes
    // before anything is stored.
    if (isForGuild ? guild.empty() : channel != CHANNEL_WORLD)
    {
        return false;
    }
    // Stored once for all, so that those who are offline now can find it in their history at the
    // next login.
    Remember(sender.world, isForGuild ? "group " + guild : "world", line);
    for (Player* player : PeopleAround(sender))
    {
        const bool isMember = !isForGuild || ProfileOf(*player).groupId == guild;
        if (player != &sender && !player->session.expired() && isMember && !HasBlocked(*player, sender.id))
        {
            player->Push(MsgDef::MSG_CHAT, MessageOn(channel, {line}, *player));
        }
    }
    return true;
}

Line LineFrom(const Player& sender, const ChatMessageData& data)
{
    Line line{.from = sender.id, .to = {}, .text = data.message(), .time = sender.world.clock.Now(), .attachments = {}};
    for (const ChatAttachItem& item : data.attachitem())
    {
        line.attachments.push_back({item.type(), item.id(), item.extrainfo()});
    }
    return line;
}

void Answer(Player& player, const MsgChatRequest& request, MsgChatResponse& reply)
{
    const auto channel = static_cast<eChatType>(request.chattype());
    Line line = LineFrom(player, request.chatmessagedata());
    reply.set_chattype(channel);
    // Failure is set first, so that each early return below reports it. On success the whole reply
    // is replaced.
    reply.set_chatresulttype(FAIL);
    if (channel == CHANNEL_PERSON)
    {
        line.to = request.chatmessagedata().receivemessageuserinfo().userid();
        // An unknown receiver, or the sender himself, is refused before a partner is noted or the
        // line stored.
        if (!FindPerson(player.world, line.to) || line.to == player.id)
        {
            return;
        }
        NotePartner(player, line.to);
        SayToOne(player.world, line);
        LetAnswer(player.world, line);
    }
    else if (!SayToAll(player, channel, line))
    {
        return;
    }
    reply = MessageOn(channel, {line}, player);
}

void SendTalk(Player& player, const MsgChatRequestPrivateChats& request, MsgChatResponse& reply)
{
    reply = MessageOn(CHANNEL_PERSON, LogOf(player.world, TalkOf(player.id, request.userid())), player);
}

void ChangeTarget(Player& player, const MsgChatRequestPrivateChats& request, MsgChatResponse& reply)
{
    PrivateTalks& talks = player.states.Get<PrivateTalks>();
    talks.current = request.userid();
    // Opening a talk counts as reading it. From now on Deliver doesn't count its lines as unread
    // while he is connected.
    talks.unread.erase(request.userid());
    reply.set_chattype(CHANNEL_PERSON);
}

MsgChatResponse PrivateTalksOf(Player& player)
{
    PrivateTalks& talks = player.states.Get<PrivateTalks>();
    // The full history is about to go out, so nothing is missed any more and no talk is open yet.
    // The unread counts stay, since they go into the message below.
    talks.current.clear();
    talks.missed.clear();
    std::vector<std::string> partners = talks.partners;
    std::erase_if(partners, [&player](const std::string& partner) { return HasBlocked(player, partner); });
    std::vector<Line> newest;
    for (const std::string& partner : partners)
    {
        const std::vector<Line>& log = LogOf(player.world, TalkOf(player.id, partner));
        newest.insert(newest.end(), log.begin(), log.end());
    }
    // The logs were appended partner by partner and have to be merged by time. Lines of the same
    // time keep their order.
    std::ranges::stable_sort(newest, {}, &Line::time);
    MsgChatResponse message = MessageOn(CHANNEL_PERSON, newest, player);
    for (const std::string& partner : partners)
    {
        if (Player* other = FindPerson(player.world, partner))
        {
            MsgPersonChatUserInfo& user = *message.add_usersofprivatechannel();
            user.set_userid(partner);
            user.set_name(ProfileOf(*other).userName);
            user.set_unreadcount(talks.unread.contains(partner) ? talks.unread.at(partner) : 0);
        }
    }
    return message;
}

int64_t TimeOfNewest(const MsgChatResponse& message)
{
    // Relies on the lines being in order of time. A channel without lines gives 0 and so sorts
    // before those that have some.
    return message.listmessage().empty() ? 0 : message.listmessage().rbegin()->time();
}

/// Clients don't ask again for a talk that they have.
void SendMissed(Player& player)
{
    PrivateTalks& talks = player.states.Get<PrivateTalks>();
    std::vector<Line> lines;
    // Taking the counts out empties them, so the next return doesn't send the same lines again. A
    // count is cut to the length of the log: 3 missed lines send the last 3, and 25 missed with 20
    // kept send all 20.
    for (const auto& [partner, count] : std::exchange(talks.missed, {}))
    {
        const std::vector<Line>& log = LogOf(player.world, TalkOf(player.id, partner));
        lines.insert(lines.end(), log.end() - std::min<ptrdiff_t>(count, std::ssize(log)), log.end());
    }
    if (!lines.empty())
    {
        std::ranges::stable_sort(lines, {}, &Line::time);
        player.Push(MsgDef::MSG_CHAT, MessageOn(CHANNEL_PERSON, lines, player));
        talks.unread.erase(talks.current); // he sees them
    }
}

/// The channel where something was said last comes last: clients take what comes for newer than what they have.
void SendHistory(Player& player)
{
    // The flag is used up here, so a later return without a new EnterGame deed gets only the
    // missed lines.
    if (!std::exchange(player.states.Get<PrivateTalks>().isHistoryDue, false))
    {
        return SendMissed(player);
    }
    // Without a guild the key is "group " with nothing after it. SayToAll never stores a line
    // there, so that channel comes out empty.
    MsgChatResponse channels[] = {
        MessageOn(CHANNEL_WORLD, LogOf(player.world, "world"), player),
        MessageOn(CHANNEL_GROUP, LogOf(player.world, "group " + ProfileOf(player).groupId), player),
        PrivateTalksOf(player)};
    // With the newest lines at 100 in the world, 300 in the guild and 200 in private talks, they
    // go out as world, private, guild.
    std::ranges::stable_sort(channels, {}, TimeOfNewest);
    for (MsgChatResponse& channel : channels)
    {
        channel.set_onlogin(true);
        player.Push(MsgDef::MSG_CHAT, channel);
    }
}

} // namespace

void Say(Player& player, eChatType channel, const std::string& text, const std::vector<Attachment>& links)
{
    const Line line{.from = player.id, .to = {}, .text = text, .time = player.world.clock.Now(), .attachments = links};
    if (SayToAll(player, channel, line))
    {
        // SayToAll leaves out the sender, and unlike in Answer there is no reply here to carry his
        // copy.
        player.Push(MsgDef::MSG_CHAT, MessageOn(channel, {line}, player));
    }
}

void Invite(Player& player, Player& other, eChatType channel, const std::string& text,
            const std::vector<Attachment>& links)
{
    if (!HasBlocked(other, player.id))
    {
        const Line line{
            .from = player.id, .to = {}, .text = text, .time = player.world.clock.Now(), .attachments = links};
        other.Push(MsgDef::MSG_CHAT, MessageOn(channel, {line}, other));
    }
}

void AddChat(Services& services)
{
    services.Add(MsgDef::MSG_CHAT, Answer);
    services.Add(MsgDef::MSG_CHAT_REQUEST_PRIVATE_CHATS, SendTalk);
    services.Add(MsgDef::MSG_CHAT_SET_CURRENT_TARGET, ChangeTarget);
    services.onDeed.push_back(
        [](Player& player, const Deed& deed)
        {
            if (deed.kind == Deed::EnterGame)
            {
                // Has to be set before SendHistory runs for this login, or he would get only the
                // missed lines.
                player.states.Get<PrivateTalks>().isHistoryDue = true;
            }
        });
    services.onEntry.push_back(SendHistory);
}

} // namespace localserver
