#include "localserver/People.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PraiseService/PraiseService.pb.h"
#include "tests/localserver/ServiceTest.h"

using namespace FriendService;

namespace
{

class Society : public ServiceTest
{
protected:
    FriendResponse Friends(EFriendRequestType type, const std::string& other = {}, const std::string& key = {})
    {
        FriendRequest request;
        request.set_requesttype(type);
        request.set_otheruserid(other);
        request.set_searchkey(key);
        return Ask<FriendResponse>(MsgDef::MSG_FRIEND, request);
    }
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
    EXPECT_EQ(found.list(0).level(), 58);
    EXPECT_GT(found.list(0).fighting(), 0);

    Friends(REQUEST_ADD_FRIEND, other);
    ASSERT_EQ(Friends(FRIEND_LIST).list_size(), 1);
    EXPECT_EQ(Friends(REQUEST_ADD_FRIEND, other).resulttype(), FAIL) << "he is one already";

    const int64_t power = player.Amount(3);
    const FriendResponse given = Friends(GIVE_POWER, other);
    EXPECT_FALSE(given.updatelist(0).givestate());
    EXPECT_TRUE(given.updatelist(0).receivestate());
    EXPECT_EQ(Friends(GIVE_POWER, other).resulttype(), FAIL) << "once a day";
    EXPECT_FALSE(Friends(RECEIVE_POWER_ALL).updatelist(0).receivestate());
    EXPECT_EQ(player.Amount(3), power + 5);

    Friends(ADD_BLACK, other);
    EXPECT_EQ(Friends(FRIEND_LIST).list_size(), 0);
    EXPECT_EQ(Friends(BLACK_LIST).list_size(), 1);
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
    ASSERT_EQ(talk.listmessage_size(), 2) << "he answers";
    EXPECT_FALSE(talk.listmessage(1).has_receivemessageuserinfo()) << "else the client takes it for its player's own";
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
    EXPECT_FALSE(praise(player.id));

    PraiseCommonReqMsg request;
    request.set_reqtype(GET_PRAISE_TYPE);
    request.mutable_getpraisereqmsg()->set_userid(other.id);
    const auto reply = Ask<PraiseCommonRspMsg>(MsgDef::MSG_PRAISE, request);
    EXPECT_EQ(reply.getpraiserspmsg().praisenum(), 1);
    EXPECT_EQ(reply.getpraiserspmsg().rank(), 1);
}
