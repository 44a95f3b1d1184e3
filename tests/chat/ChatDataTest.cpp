/*
 * Feeds batches of messages into ChatData as the server would and checks the lists that it keeps,
 * the events that it raises and their order. The fixture writes down the name of each event it
 * listens for, and TakeEvents hands the names over and starts afresh, so a test can look at one
 * batch at a time. Private messages go in the same way but are read from PrivateChatData.
 */
#include "chat/ChatData.h"
#include "chat/PrivateChatData.h"
#include "core/UIEventMgr.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "support/PlayerTest.h"

#include <gmock/gmock.h>

using namespace ChatService;
using testing::ElementsAre;

namespace
{

ChatMessage Said(const std::string& text, const std::string& sender = "u2")
{
    const auto message = std::make_shared<ChatMessageData>();
    message->set_message(text);
    message->mutable_sendmessageuserinfo()->set_userid(sender);
    message->mutable_sendmessageuserinfo()->set_username("name of " + sender);
    return message;
}

/// "first" to "last" as texts.
ChatMessages Numbered(int32_t first, int32_t last)
{
    ChatMessages messages;
    for (int32_t i = first; i <= last; ++i)
    {
        messages.push_back(Said(std::to_string(i)));
    }
    return messages;
}

// Shows the ends only, as in "6-25", or "31-31" for a single message; a gap in between would go
// unnoticed.
std::string Span(const ChatMessages& messages)
{
    return messages.empty() ? "" : messages.front()->message() + "-" + messages.back()->message();
}

class ChatDataTest : public PlayerTest
{
protected:
    ChatDataTest()
    {
        // The names have to match the raised ones letter by letter, odd spelling included.
        for (const char* event : {"MESSGAE_UPDATE", "PRIVATE_UPDATE", "PRIVATE_NAME_UPDATE", "TEAM_UPDATE",
                                  "ShowPopSayContent", "AddPopSayContent"})
        {
            m_listeners += UIEventMgr::Register(event, [this, event] { events.emplace_back(event); });
        }
    }
    std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }

    std::vector<std::string> events;

private:
    // Stands after events so that it is destroyed before the list its listeners write to.
    RemovalActions m_listeners;
};

} // namespace

TEST_F(ChatDataTest, AChannelKeepsItsNewestMessagesAndWhatIsNew)
{
    ChatData& data = ChatData::Instance();
    // Of 25 messages the newest 20 stay, 6 to 25. Reading the new ones uses them up, so the second
    // read is empty.
    data.UpdateMsgData(false, CHANNEL_WORLD, Numbered(1, 25));
    EXPECT_EQ(Span(data.GetUpdateChatList(CHANNEL_WORLD)), "6-25");
    EXPECT_EQ(Span(data.GetUpdateChatList(CHANNEL_WORLD)), "");
    data.UpdateMsgData(false, CHANNEL_WORLD, Numbered(26, 30));
    data.UpdateMsgData(false, CHANNEL_WORLD, Numbered(31, 31));
    EXPECT_EQ(Span(data.GetUpdateChatList(CHANNEL_WORLD)), "31-31") << "only the newest batch";
    // The unread batch 26-30 was dropped from the news by the one after it, but not from the
    // channel: 31 messages less the oldest 11.
    EXPECT_EQ(Span(data.GetChatList(CHANNEL_WORLD)), "12-31");
}

TEST_F(ChatDataTest, TheStripShowsTheChannelsThatTheRoleWants)
{
    // A stored channel is one that the strip leaves out: the world's messages reach their own list
    // but not the strip, while those of the group, which isn't stored, do. It is stored before
    // OnLogin is raised.
    ChatData::StoreChannelList({CHANNEL_WORLD});
    ChatData& data = ChatData::Instance();
    UIEventMgr::Raise("OnLogin");
    data.UpdateMsgData(false, CHANNEL_WORLD, Numbered(1, 3));
    EXPECT_TRUE(data.GetMinChatViewData(true).empty());
    EXPECT_EQ(Span(data.GetChatList(CHANNEL_WORLD)), "1-3");

    data.UpdateMsgData(false, CHANNEL_GROUP, Numbered(1, 10));
    // Ten messages are cut to the strip's limit, and reading takes them out of it.
    EXPECT_EQ(data.GetMinChatViewData(false).size(), ChatData::MIN_CHAT_VIEW_MAX_SIZE);
    EXPECT_TRUE(data.GetMinChatViewData(false).empty());
}

TEST_F(ChatDataTest, WhoShowsSpeechIsToldAfterTheChannel)
{
    ChatData& data = ChatData::Instance();
    data.UpdateMsgData(false, CHANNEL_GROUP, Numbered(1, 2));
    // ElementsAre wants exactly these events in this order: one for the batch, then one for each
    // of its two messages.
    EXPECT_THAT(TakeEvents(), ElementsAre("MESSGAE_UPDATE", "AddPopSayContent", "AddPopSayContent"));
    data.UpdateMsgData(true, CHAT_TEAM, Numbered(1, 2));
    EXPECT_THAT(TakeEvents(), ElementsAre("MESSGAE_UPDATE")) << "invitations from before the login are over";
    data.UpdateMsgData(false, CHAT_TEAM, Numbered(3, 3));
    EXPECT_THAT(TakeEvents(), ElementsAre("MESSGAE_UPDATE", "TEAM_UPDATE"));
}

TEST_F(ChatDataTest, AnnouncementsStandInTheSystemChannel)
{
    ChatData& data = ChatData::Instance();
    const auto announcement = std::make_shared<MainMsg::MainMsgResponse>();
    announcement->set_id(24);
    announcement->set_info1("Ann");
    announcement->set_info4("u5");
    UIEventMgr::Raise("PmdMsgUpdate", std::shared_ptr<const MainMsg::MainMsgResponse>(announcement));
    const ChatMessages messages = data.GetChatList(CHANNEL_SYSTEM);
    ASSERT_EQ(messages.size(), 1U);
    EXPECT_NE(messages[0]->message().find("Ann"), std::string::npos);
    EXPECT_EQ(messages[0]->clickevent(), AddFriend);
    EXPECT_THAT(messages[0]->clickeventdata(), ElementsAre("Ann", "u5"));
}

TEST_F(ChatDataTest, PrivatePartnersAreListedByTheirLastWord)
{
    Login();
    PrivateChatData& chats = PrivateChatData::Instance();
    ChatData::Instance().UpdateMsgData(false, CHANNEL_PERSON, {Said("hi", "u2"), Said("you there?", "u2")});
    EXPECT_THAT(TakeEvents(), ElementsAre("PRIVATE_UPDATE", "PRIVATE_NAME_UPDATE", "MESSGAE_UPDATE"));
    // Lets time pass, so that the word of u3 is clearly later than those of u2 and puts him on
    // top.
    StepFor(1);
    ChatData::Instance().UpdateMsgData(false, CHANNEL_PERSON, {Said("hello", "u3")});
    EXPECT_EQ(chats.GetUnreadMsgCount(), 3);
    const std::vector<PartNameInfo> partners = chats.GetPersonalNameList();
    ASSERT_EQ(partners.size(), 2U);
    EXPECT_EQ(partners[0].Name, "name of u3");
    EXPECT_EQ(partners[1].UnreadMsgCount, 2);

    // Drops the events of "hello", which aren't looked at here.
    TakeEvents();
    ChatData::Instance().UpdateMsgData(false, CHANNEL_PERSON, {Said("and?", "u3")});
    EXPECT_THAT(TakeEvents(), ElementsAre("PRIVATE_UPDATE", "MESSGAE_UPDATE")) << "he is on top already";
    // Opening a talk marks it as read: of 2 unread from each partner, those of u2 are left.
    chats.SetCurPersonalChatUserId("u3");
    EXPECT_EQ(chats.GetUnreadMsgCount(), 2);

    // A log from the server only fills a talk that has no messages yet, and it is cut to the
    // newest 20 like a channel.
    chats.InitChatLog("u3", Numbered(1, 5));
    EXPECT_EQ(Span(chats.GetChatLog("u3", false)), "hello-and?") << "history doesn't replace a talk";
    chats.InitChatLog("u4", Numbered(1, 25));
    EXPECT_EQ(Span(chats.GetChatLog("u4", false)), "6-25");
}
