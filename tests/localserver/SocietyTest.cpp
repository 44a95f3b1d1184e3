/*
 * Plays out what people do with each other: friendships, gifts of power, blocking, chat and
 * praise, between two players or with the server's residents. Requests go out for whoever PlayAs
 * named last, so a test with two sides switches before each side's turn. Some results come in the
 * reply, while others are read from the last message that was pushed. A resident's answer goes
 * through world.after, which a test can replace to hold the answer back.
 */
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/services/Chat.h"
#include "localserver/services/Friends.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/GMService/GMService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PraiseService/PraiseService.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "support/LogLines.h"
#include "tests/localserver/ServiceTest.h"

using namespace FriendService;

namespace
{

class Society : public ServiceTest
{
protected:
    // A refusal comes as FAIL in the reply, still with status 200, so a test can expect one
    // without failing in Ask. Fields that a request type has no use for are sent empty.
    FriendResponse Friends(EFriendRequestType type, const std::string& other = {}, const std::string& key = {})
    {
        FriendRequest request;
        request.set_requesttype(type);
        request.set_otheruserid(other);
        request.set_searchkey(key);
        return Ask<FriendResponse>(MsgDef::MSG_FRIEND, request);
    }
    /// Gives him so many friends, of whom nothing is left but their ids.
    static void Befriend(localserver::Player& player, size_t count)
    {
        // The list is replaced and not extended, so the count is the total afterwards: 98 and
        // later 99 don't add up. The rest of the saved states goes back as it was, which keeps
        // requests that wait for an answer.
        Json::Array ids;
        while (ids.size() < count)
        {
            ids.emplace_back("friend" + std::to_string(ids.size()));
        }
        Json::Object states = player.states.Save();
        states.at("Friendships").as_object()["friends"] = ids;
        player.states.Load(states);
    }
    // The id of the receiver is filled in for each channel, also where the words go to everyone.
    ChatService::MsgChatResponse Say(ChatService::eChatType channel, const std::string& text, const std::string& to)
    {
        ChatService::MsgChatRequest request;
        request.set_chattype(channel);
        request.mutable_chatmessagedata()->set_message(text);
        request.mutable_chatmessagedata()->mutable_receivemessageuserinfo()->set_userid(to);
        return Ask<ChatService::MsgChatResponse>(MsgDef::MSG_CHAT, request);
    }
    ChatService::MsgChatResponse TalkWith(const std::string& other)
    {
        ChatService::MsgChatRequestPrivateChats request;
        request.set_userid(other);
        return Ask<ChatService::MsgChatResponse>(MsgDef::MSG_CHAT_REQUEST_PRIVATE_CHATS, request);
    }
};

} // namespace

TEST_F(Society, AResidentBecomesAFriendAndGivesPowerBack)
{
    const FriendResponse all = Friends(ALL_LIST);
    EXPECT_EQ(all.alllist().recommandlist_size(), 10);
    const FriendResponse found = Friends(SEARCH_FRIEND, {}, "碧霄");
    ASSERT_EQ(found.list_size(), 1);
    const std::string other = found.list(0).userid();
    EXPECT_EQ(found.list(0).level(), 68);
    EXPECT_GT(found.list(0).fighting(), 0);

    Friends(REQUEST_ADD_FRIEND, other);
    // Nobody has replaced world.after here, and the resident has said yes by the next request.
    ASSERT_EQ(Friends(FRIEND_LIST).list_size(), 1);
    EXPECT_EQ(Friends(REQUEST_ADD_FRIEND, other).resulttype(), FAIL) << "he is one already";

    const int64_t power = player.Amount(3);
    const FriendResponse given = Friends(GIVE_POWER, other);
    // The two flags are separate: he can't give again today, but a gift in return waits for him.
    EXPECT_FALSE(given.updatelist(0).givestate());
    EXPECT_TRUE(given.updatelist(0).receivestate());
    EXPECT_EQ(Friends(GIVE_POWER, other).resulttype(), FAIL) << "once a day";
    EXPECT_FALSE(Friends(RECEIVE_POWER_ALL).updatelist(0).receivestate());
    // Five more than before the giving: his own gift cost him nothing, and the one in return
    // brought 5.
    EXPECT_EQ(player.Amount(3), power + 5);
    world.clock.Set("2026-12-17T00:00:00");
    // The new day has to reach him unasked, so the list is read from the push and not from a
    // reply.
    world.Settle();
    EXPECT_TRUE(Pushed<FriendResponse>(MsgDef::MSG_FRIEND).list(0).givestate()) << "his list may be open";

    EXPECT_EQ(Friends(ADD_BLACK, other).resultmsg(), "已加入黑名单");
    EXPECT_EQ(Friends(FRIEND_LIST).list_size(), 0);
    EXPECT_EQ(Friends(BLACK_LIST).list_size(), 1);
    // Asking someone on the blacklist takes him off it, so nobody stands on both lists.
    Friends(REQUEST_ADD_FRIEND, other);
    EXPECT_EQ(Friends(FRIEND_LIST).list_size(), 1);
    EXPECT_EQ(Friends(BLACK_LIST).list_size(), 0) << "else nothing is heard of the friend";
}

TEST_F(Society, WhoeverIsBlockedCantAcceptWhatHeWasAskedBefore)
{
    localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "小明", 1);
    const std::string resident = "resident1_1";
    std::function<void()> yes;
    Friends(ALL_LIST); // the residents come
    // Keeps the resident's answer instead of letting it run. The player has to answer for himself,
    // so "yes" belongs to the resident, and it must be filled before it is called: an empty
    // std::function throws.
    world.after = [&](auto, std::function<void()> work) { yes = std::move(work); };
    for (const std::string& blocked : {other.id, resident})
    {
        Friends(REQUEST_ADD_FRIEND, blocked);
        Friends(ADD_BLACK, blocked);
    }
    // The resident agrees after he was blocked, which must count for as little as the player's
    // consent below.
    yes();
    PlayAs(other);
    Friends(CONSENT_ADD_FRIEND, player.id);
    EXPECT_EQ(Friends(FRIEND_LIST).list_size(), 0);
    PlayAs(player);
    EXPECT_EQ(Friends(FRIEND_LIST).list_size(), 0);
    EXPECT_EQ(Friends(BLACK_LIST).list_size(), 2);
}

TEST_F(Society, NobodyHasMoreThanAHundredFriends)
{
    std::vector<localserver::Player*> others;
    for (const char* const account : {"b", "c", "d", "e"})
    {
        others.push_back(&world.AddPlayer(world.AddAccount(account, "1"), 1, account, 1));
        PlayAs(*others.back());
        // All four ask first, so their requests are waiting when the lists are filled up.
        Friends(REQUEST_ADD_FRIEND, player.id);
    }
    PlayAs(player);
    // Only the other side is full here, and the refusal has to say whose list it is.
    Befriend(*others[0], 100);
    const FriendResponse refused = Friends(CONSENT_ADD_FRIEND, others[0]->id);
    EXPECT_EQ(refused.resulttype(), FAIL);
    EXPECT_EQ(refused.resultmsg(), "对方的好友数量已达上限");

    Befriend(player, 98);
    const FriendResponse some = Friends(CONSENT_ADD_FRIEND_ALL);
    EXPECT_EQ(some.resulttype(), SUCCESS) << "else the client shows none of them";
    EXPECT_EQ(some.resultmsg(), "好友数量已达上限");
    // From 98 there is room for two: "c" and "d" get in, in the order in which they asked, and "e"
    // is left over.
    ASSERT_EQ(some.updatelist_size(), 2);
    EXPECT_EQ(some.updatelist(1).userid(), others[2]->id);
    // At 100 not one more can be accepted, so this time the whole request fails.
    EXPECT_EQ(Friends(CONSENT_ADD_FRIEND_ALL).resulttype(), FAIL);

    localserver::PeopleAround(player); // the residents come
    FriendRequest many;
    many.set_requesttype(REQUEST_ADD_MUTI_FRIEND);
    many.add_useridlist("resident1_1");
    many.add_useridlist("resident2_1");
    EXPECT_EQ(Ask<FriendResponse>(MsgDef::MSG_FRIEND, many).resultmsg(), "好友数量已达上限") << "nobody was asked";

    std::vector<std::function<void()>> answers;
    // Collects the answers, so that both requests are out before either is accepted.
    world.after = [&answers](auto, const std::function<void()>& work) { answers.push_back(work); };
    // One place is free when both are asked, so both requests may go out. The first answer makes
    // it 100, and the second has to find the list full: the limit is checked again when the answer
    // comes.
    Befriend(player, 99);
    EXPECT_EQ(Ask<FriendResponse>(MsgDef::MSG_FRIEND, many).resultmsg(), "好友请求已发送");
    ASSERT_EQ(answers.size(), 2);
    std::ranges::for_each(answers, [](const auto& answer) { answer(); });
    EXPECT_EQ(localserver::CountFriends(player), 100);
}

TEST_F(Society, AGiftOfPowerWaitsForAFriendWhoHasntBeenThereToday)
{
    localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "小明", 1);
    Friends(REQUEST_ADD_FRIEND, other.id);
    PlayAs(other);
    Friends(CONSENT_ADD_FRIEND, player.id);
    // On the second day the gift is given before the other one has entered. His own start of the
    // day must not sweep it away along with yesterday's state.
    for (const char* day : {"2026-12-16T11:00:00", "2026-12-17T11:00:00"})
    {
        world.clock.Set(day);
        PlayAs(player);
        EXPECT_EQ(Friends(GIVE_POWER, other.id).resulttype(), SUCCESS);
        PlayAs(other);
        EXPECT_EQ(Friends(RECEIVE_POWER, player.id).resulttype(), SUCCESS) << day;
    }
}

TEST_F(Society, WhoeverTakesYesterdaysGiftOfPowerGetsTodaysToo)
{
    const std::string resident = "resident1_1";
    localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "小明", 1);
    Friends(REQUEST_ADD_FRIEND, resident);
    Friends(REQUEST_ADD_FRIEND, other.id);
    PlayAs(other);
    Friends(CONSENT_ADD_FRIEND, player.id);
    Friends(GIVE_POWER, player.id);
    PlayAs(player);
    Friends(GIVE_POWER, resident);

    world.clock.Set("2026-12-17T08:00:00");
    PlayAs(player);
    // Both are gifts of the day before: the other player's own and the one the resident gave in
    // return.
    EXPECT_EQ(Friends(RECEIVE_POWER_ALL).updatelist_size(), 2);
    EXPECT_TRUE(Friends(GIVE_POWER, resident).updatelist(0).receivestate()) << "he gives something back each day";
    PlayAs(other);
    Friends(GIVE_POWER, player.id);
    PlayAs(player);
    // Two again: what he took this morning was yesterday's and doesn't use up today's gift from
    // the same friend.
    EXPECT_EQ(Friends(RECEIVE_POWER_ALL).updatelist_size(), 2);
}

TEST_F(Society, TheGiftOfAFormerFriendBringsPowerAndNotHimself)
{
    Friends(ADD_BLACK, "resident1_1"); // the residents come
    Friends(REQUEST_ADD_FRIEND, "resident2_1");
    Friends(GIVE_POWER, "resident2_1");
    // The friendship ends while the resident's gift in return is still waiting.
    Friends(REMOVE_FRIEND, "resident2_1");
    const int64_t power = player.Amount(3);
    const FriendResponse taken = Friends(RECEIVE_POWER_ALL);
    EXPECT_EQ(taken.resulttype(), SUCCESS);
    // The update names nobody, since an entry would bring the former friend back into the client's
    // list. The power still arrives.
    EXPECT_EQ(taken.updatelist_size(), 0);
    EXPECT_EQ(player.Amount(3), power + 5);
}

TEST_F(Society, GiftsThatWaitForTomorrowAreNoNews)
{
    constexpr int32_t PowerWaits = 120;
    constexpr int32_t MostADay = 20;
    localserver::PeopleAround(player); // the residents come
    // One friend more than can be taken from in a day: of 21 gifts 20 are taken, and one is left
    // over.
    for (int32_t friendly = 1; friendly <= MostADay + 1; ++friendly)
    {
        Friends(REQUEST_ADD_FRIEND, "resident" + std::to_string(friendly) + "_1");
    }
    Friends(GIVE_POWER_ALL);
    EXPECT_TRUE(IsLit(PowerWaits));
    EXPECT_EQ(Friends(RECEIVE_POWER_ALL).updatelist_size(), MostADay);
    // One gift still waits, but he can't take it today, so the point is dark. The next day lights
    // it again without a new gift.
    EXPECT_FALSE(IsLit(PowerWaits));
    world.clock.Set("2026-12-17T10:00:00");
    world.Settle();
    EXPECT_TRUE(IsLit(PowerWaits));
}

TEST_F(Society, APrivateTalkLooksDifferentToBoth)
{
    localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "小明", 1);
    const auto sent = Say(ChatService::CHANNEL_PERSON, "hi", other.id);
    ASSERT_EQ(sent.listmessage_size(), 1);
    EXPECT_EQ(sent.listmessage(0).receivemessageuserinfo().username(), "小明");
    EXPECT_EQ(sent.listmessage(0).sendmessageuserinfo().username(), "阿福");
    EXPECT_EQ(Say(ChatService::CHANNEL_PERSON, "hi", "nobody_1").chatresulttype(), ChatService::FAIL);

    localserver::PeopleAround(player); // the residents come
    Say(ChatService::CHANNEL_PERSON, "有人吗", "resident2_1");
    const auto talk = TalkWith("resident2_1");
    // His own line and the resident's reply, in that order, so index 1 is the reply.
    ASSERT_EQ(talk.listmessage_size(), 2) << "he answers";
    EXPECT_FALSE(talk.listmessage(1).has_receivemessageuserinfo()) << "else the client takes it for its player's own";
}

TEST_F(Society, NobodyAnswersForAPlayerWhoIsCalledLikeAResident)
{
    // The account name looks like the start of a resident's id, such as "resident2_1", yet a real
    // player stands behind it. One line in the talk means that nobody replied in his place.
    const localserver::Player& other = world.AddPlayer(world.AddAccount("resident2", "1"), 1, "小明", 1);
    Say(ChatService::CHANNEL_PERSON, "有人吗", other.id);
    EXPECT_EQ(TalkWith(other.id).listmessage_size(), 1);
}

TEST_F(Society, WhatWasSaidLastIsTheNewestAfterALoginToo)
{
    const localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "小明", 1);
    for (const ChatService::eChatType channel : {ChatService::CHANNEL_PERSON, ChatService::CHANNEL_WORLD})
    {
        // The clock stands still, so without this second both lines would carry the same time and
        // neither would be the newest.
        world.clock.Set(world.clock.Now() + 1000);
        Say(channel, "hi", other.id);
        // Reports the login, after which the history is pushed again. The channel with the newest
        // line comes last, and that is the push that Pushed finds.
        player.Did({localserver::Deed::EnterGame});
        PlayAs(player);
        TalkWith(other.id); // his client's first request
        const auto last = Pushed<ChatService::MsgChatResponse>(MsgDef::MSG_CHAT);
        EXPECT_TRUE(last.onlogin());
        EXPECT_EQ(last.chattype(), channel);
    }
}

TEST_F(Society, WhoIsBlockedIsNotHeardAfterALoginEither)
{
    using namespace ChatService;
    localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "小明", 1, 20);
    // In one guild both hear the group channel, so there is something to leave out there too.
    localserver::Join(player, *localserver::GuildOf(other), groupproto::MEMBER);
    const std::vector<eChatType> channels = {CHANNEL_PERSON, CHANNEL_WORLD, CHANNEL_GROUP};
    PlayAs(other);
    for (const eChatType channel : channels)
    {
        Say(channel, "hi", player.id);
    }
    PlayAs(player);
    // The lines were said before the block, so they are already in the history and have to be left
    // out when it is sent.
    Friends(ADD_BLACK, other.id);
    for (const eChatType channel : channels)
    {
        const bool isTalk = channel == CHANNEL_PERSON;
        world.clock.Set(world.clock.Now() + 1000);
        if (!isTalk)
        {
            Say(channel, "own", {}); // the last channel to be told is that of the newest line
        }
        player.Did({localserver::Deed::EnterGame});
        PlayAs(player);
        EXPECT_EQ(TalkWith(other.id).listmessage_size(), 0);
        const auto history = Pushed<MsgChatResponse>(MsgDef::MSG_CHAT);
        EXPECT_EQ(history.chattype(), channel);
        // In the world and in the guild his own line remains and the blocked one's "hi" is gone.
        // In the private talk nothing remains.
        EXPECT_EQ(history.listmessage_size(), isTalk ? 0 : 1);
        EXPECT_EQ(history.usersofprivatechannel_size(), 0);
    }
}

TEST_F(Society, EachPlayerIsPraisedOnceAndNobodyPraisesHimself)
{
    using namespace PraiseService;
    const localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "小明", 1);
    const auto praise = [this](const std::string& user)
    {
        PraiseCommonReqMsg request;
        request.set_reqtype(PRAISE_SOMEONE_TYPE);
        request.mutable_praisesomeonereqmsg()->set_userid(user);
        return Ask<PraiseCommonRspMsg>(MsgDef::MSG_PRAISE, request).issuccess();
    };
    EXPECT_TRUE(praise(other.id));
    EXPECT_FALSE(praise(other.id));
    // Praising himself is refused although he hasn't praised himself before, so this is a rule of
    // its own.
    EXPECT_FALSE(praise(player.id));

    PraiseCommonReqMsg request;
    request.set_reqtype(GET_PRAISE_TYPE);
    request.mutable_getpraisereqmsg()->set_userid(other.id);
    const auto reply = Ask<PraiseCommonRspMsg>(MsgDef::MSG_PRAISE, request);
    EXPECT_EQ(reply.getpraiserspmsg().praisenum(), 1);
    EXPECT_EQ(reply.getpraiserspmsg().rank(), 25) << "all residents have been praised before";
}

TEST_F(Society, ServicesSpeakForResidents)
{
    const auto heard = [this]
    {
        const auto message = Pushed<ChatService::MsgChatResponse>(MsgDef::MSG_CHAT);
        // Gives an empty line unless the last push holds exactly one, so a pushed history of
        // several lines isn't mistaken for fresh words.
        return message.listmessage_size() == 1 ? message.listmessage(0) : ChatService::ChatMessageData();
    };
    localserver::PeopleAround(player); // the residents come
    localserver::Player& other = *localserver::FindPerson(world, "resident3_1");
    localserver::Say(other, ChatService::CHANNEL_WORLD, "来帮忙 #", {{ChatService::RandomBoss, "boss1", "7"}});
    EXPECT_EQ(heard().sendmessageuserinfo().username(), "赤精子");
    EXPECT_EQ(heard().message(), "来帮忙 #");
    ASSERT_EQ(heard().attachitem_size(), 1);
    EXPECT_EQ(heard().attachitem(0).id(), "boss1");
    EXPECT_EQ(heard().attachitem(0).extrainfo(), "7");

    localserver::Say(player, ChatService::CHANNEL_WORLD, "我来了");
    EXPECT_EQ(heard().message(), "我来了") << "he sees his own too";
    localserver::Say(other, ChatService::CHANNEL_SYSTEM, "nothing");
    // The last push stays until another replaces it, so the old words show that the system line
    // never reached him.
    EXPECT_EQ(heard().message(), "我来了");
}

TEST_F(Society, LinesOfTheChatReachTheirServices)
{
    const auto type = [this](const char* line)
    {
        GMService::MsgGMRequest request;
        request.set_gmtype(GMService::GM_COMMAND);
        request.set_content(line);
        return Ask<GMService::MsgGMResponse>(MsgDef::MSG_GM, request).egmresulttype() == GMService::SUCCESS;
    };
    localserver::Words told;
    // The word after the star picks the handler, which gets the words behind it: "* realm 3 open"
    // arrives as "3" and "open".
    world.services.chatLines["realm"] = [&](localserver::Player&, const localserver::Words& words) { told = words; };
    EXPECT_TRUE(type("* realm 3 open"));
    EXPECT_EQ(told, (localserver::Words{"3", "open"}));
    const int64_t pills = player.Amount(801001);
    EXPECT_TRUE(type("* item 801001 5"));
    // Refused are a missing amount, an amount of zero, an id that is no number, an unknown word,
    // the star alone and an empty line.
    for (const char* const line : {"* item 801001", "* item 801001 0", "* item x 5", "* nothing", "*", ""})
    {
        EXPECT_FALSE(type(line)) << line;
    }
    // Exactly 5 more, so none of the refused lines gave anything.
    EXPECT_EQ(player.Amount(801001), pills + 5);
}

TEST_F(Society, AnyMessageTakesWhatItHasOfAProfile)
{
    const localserver::Profile profile{.userId = "a_1", .userName = "阿福", .sex = 1, .vip = 9, .fighting = 500};
    PeakArenaService::ArenaRecord record;
    // The record calls some things by other names than the profile: userName goes to name, sex to
    // gender and vip to viplv.
    WriteProfile(profile, record);
    EXPECT_EQ(record.userid(), "a_1");
    EXPECT_EQ(record.name(), "阿福");
    EXPECT_EQ(record.gender(), 1u);
    EXPECT_EQ(record.viplv(), 9u);
    EXPECT_EQ(record.fighting(), 500);

    LogLines log;
    GMService::MsgGMRequest stranger;
    WriteProfile(profile, stranger);
    // A message with no place for a profile doesn't stop the call, but leaves one line in the log
    // with its full type name.
    EXPECT_EQ(log.Count("GMService.MsgGMRequest"), 1);
}
