/*
 * Plays chat between two clients at one local server: the player's, driven through the real
 * screens, and Ann's, which speaks the protocol directly. What Ann sends must show up in his strip
 * or in the private talk, and what he types must reach her. The later tests cut his connection or
 * log him out and in again, and check that the talk comes back in order, without gaps or doubles.
 * Ann has a connection of her own, so she can go on writing while his is down.
 */
#include "chat/ChatData.h"
#include "chat/MainChatLogic.h"
#include "chat/PrivateChatData.h"
#include "chat/rows/PartChatItemView.h"
#include "chat/strip/MinChatLogic.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/TextInput.h"
#include "maincity/FixLayerView.h"
#include "net/NetworkManager.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/GameEntry.h"
#include "support/ServerTest.h"
#include "ui/SimpleLayouts.h"
#include "ui/UIUtility.h"

using namespace ChatService;
using engine::SceneObject;

namespace
{

constexpr const char* PrivateRows = "UI_Chat/Content/Person/PrivateChatItemScrollView/Table";

/// The player and Ann, each with a client of their own.
class TwoPlayers : public ServerTest
{
protected:
    static void ShowStrip()
    {
        UIManager::Instance().ShowView<FixLayer::FixLayerView>();
        // The strip is switched on by hand first and filled by the update after it.
        SceneObject::Find("UI_FixLayer")->FindChild("MinChatView")->SetActive(true);
        MinChatLogic::UpdateMinChatView();
    }
    /// The newest line of the strip; none before the first.
    static SceneObject* LastLine()
    {
        const auto* lines = SceneObject::Find("UI_FixLayer/MinChatView/Lines/Table")->Get<CustomTable>();
        // With an empty table the index is -1, which yields null, so whoever waits for the first
        // line has to check for it.
        return lines->GetChild(lines->GetChildCount() - 1);
    }
    static std::string TextOf(const SceneObject& line)
    {
        return line.FindChild("Label")->Get<engine::Label>()->PrintedText();
    }

    // Needs the chat window open on the wanted channel, and doesn't wait for the answer to an
    // earlier line.
    static void Type(const std::string& text)
    {
        SceneObject::Find("UI_Chat/Content/ContentBG/Input")->Get<engine::TextInput>()->SetValue(text);
        UiDriver::Click("UI_Chat/Content/ContentBG/BtnSend");
    }
    MsgChatResponse AnnSays(eChatType channel, const ChatMessageData& message)
    {
        MsgChatRequest request;
        request.set_chattype(channel);
        *request.mutable_chatmessagedata() = message;
        return ann.Ask<MsgChatResponse>(MsgDef::MSG_CHAT, request);
    }
    void AnnWrites(const std::string& text)
    {
        ChatMessageData message;
        message.set_message(text);
        // Private talk names a player by his login name with _1 behind it: me becomes me_1 here,
        // and Ann's u2 becomes u2_1 in the chat log.
        message.mutable_receivemessageuserinfo()->set_userid("me_1");
        AnnSays(CHANNEL_PERSON, message);
    }
    MsgChatResponse AnnHears()
    {
        MsgChatResponse news;
        // Skips the messages marked as sent at login, so that the caller gets the first piece of
        // real news. Parsing clears the message each time, so nothing is left over from a skipped
        // one.
        do
        {
            news.ParseFromString(ann.Await(MsgDef::MSG_CHAT).serialized_content());
        } while (news.onlogin());
        return news;
    }

    static void OpenTalks()
    {
        MainChatLogic::ShowMainChatView(CHANNEL_PERSON);
        StepFor(0.5f);
    }
    /// "who: what" for each message of the private talk that is shown.
    static std::vector<std::string> Talk()
    {
        std::vector<std::string> lines;
        for (const auto* message : SceneObject::Find(PrivateRows)->GetAllInSubtree<PartChatItemView>())
        {
            const SceneObject* const row = message->Owner();
            const auto textOf = [row](const char* path)
            { return row->FindChild(path)->Get<engine::Label>()->PrintedText(); };
            // Checked on each call, also while a StepUntil is polling, so a row must have its head
            // picture as soon as it can be found.
            EXPECT_TRUE(row->FindChild("Info/Head")->Get<engine::Picture>()->MainTexture());
            std::string text = textOf("msg/LblMessage");
            // Cuts the padding in front: "   hi" becomes "hi", and a text of nothing but spaces
            // becomes empty.
            text.erase(0, text.find_first_not_of(' ')); // his own words stand on the right
            lines.push_back(textOf("Info/Table/PlayerName") + ": " + text);
        }
        return lines;
    }
    void BreakTheLine() const
    {
        AtServer([](LocalServer::Player& player) { player.session.lock()->Close(); });
        // The client notices the closed session only some frames later. Connecting again before
        // that would start from a connection it still believes in.
        StepUntil([] { return !NetworkManager::Instance()->IsConnect(); });
    }
    void ComeBack()
    {
        Logout();
        Login();
        // The callback writes to this local by reference, so the method must not return before it
        // has run.
        bool isIn = false;
        EnterGame(server, "me", [&] { isIn = true; });
        StepUntil([&] { return isIn; });
    }

    // The name starts like a markup tag, and the tests expect it to be printed as it is.
    OtherPlayer ann{server, "u2", "[u]Ann"};
};

} // namespace

TEST_F(TwoPlayers, WhatOneSaysStandsInTheOthersStrip)
{
    ShowStrip();
    // This is the form a line has under way: "amp;" is written for a typed #, and a bare # marks
    // the place of an attached emoji. So it must print as "a#b", the smile and "!".
    ChatMessageData message;
    message.set_message("aamp;b#!");
    message.add_attachitem()->set_type(Emo);
    message.mutable_attachitem(0)->set_id("1");
    for (const auto& [channel, mark] : {std::pair(CHANNEL_WORLD, "Chat_ShiJie"), {CHANNEL_GROUP, "Chat_BangPai"}})
    {
        EXPECT_EQ(AnnSays(channel, message).listmessage_size(), 1);
        // Both rounds send the same text, so the channel's sign has to be awaited too. Without it
        // the second round would be content with the line of the first.
        StepUntil(
            [mark = mark]
            {
                const SceneObject* const line = LastLine();
                return line && line->FindChild("ChatSign")->Get<engine::Sprite>()->SpriteName() == mark;
            });
        const std::string text = TextOf(*LastLine());
        EXPECT_EQ(text.find("[u]Ann：a#b"), 0U) << text;
        EXPECT_EQ(text.back(), '!');
        EXPECT_EQ(LastLine()->FindChild("Label")->ChildCount(), 1) << "the smile";
    }

    for (const auto& [channel, tab] : {std::pair(CHANNEL_WORLD, "BtnWorld"), {CHANNEL_GROUP, "BtnFamily"}})
    {
        MainChatLogic::ShowMainChatView(channel);
        StepFor(0.5f);
        Type("hello");
        const MsgChatResponse heard = AnnHears();
        EXPECT_EQ(heard.chattype(), channel);
        ASSERT_EQ(heard.listmessage_size(), 1);
        EXPECT_EQ(heard.listmessage(0).message(), "hello");
        EXPECT_EQ(heard.listmessage(0).sendmessageuserinfo().username(), "阿福");
        StepUntil([] { return TextOf(*LastLine()) == "阿福：hello"; });
    }
}

TEST_F(TwoPlayers, APrivateTalkCountsUntilItIsOpened)
{
    ShowStrip();
    AnnWrites("hi");
    // The badge is looked for before its text is read, as it appears only once the message has
    // come.
    StepUntil([] { return SceneObject::Find("UI_FixLayer/MinChatView/ArrowButton/HotPoint"); });
    EXPECT_EQ(UiDriver::Text("UI_FixLayer/MinChatView/ArrowButton/HotPoint"), "1");

    OpenTalks();
    EXPECT_FALSE(UiDriver::IsShown("UI_FixLayer/MinChatView/ArrowButton/HotPoint"));
    Type("hi");
    const MsgChatResponse heard = AnnHears();
    EXPECT_FALSE(heard.listmessage(0).has_receivemessageuserinfo()) << "she would take it for her own";
    EXPECT_EQ(Sent(MsgDef::MSG_CHAT), "08 03 12 14 0a 06 0a 04 6d 65 5f 31 12 06 0a 04 75 32 5f 31 1a 02 68 69");
    const std::vector<std::string> talk = {"[u]Ann: hi", "阿福: hi"};
    StepUntil([&] { return Talk().size() == talk.size(); });
    EXPECT_EQ(Talk(), talk);

    // After a new login the talk comes from the server, with both lines already read. The log is
    // awaited before the count, since zero would prove nothing while the log is still missing.
    ComeBack();
    StepUntil([] { return PrivateChatData::Instance().HasChatLog("u2_1"); });
    EXPECT_EQ(PrivateChatData::Instance().GetUnreadMsgCount(), 0);
    OpenTalks();
    EXPECT_EQ(Talk(), talk);
}

TEST_F(TwoPlayers, WhatComesWhileTheLineIsBrokenIsReadOnceItIsBack)
{
    AnnWrites("one");
    StepUntil([] { return PrivateChatData::Instance().HasChatLog("u2_1"); });
    OpenTalks();
    BreakTheLine();
    // Both lines are written while the player can't receive them. Waiting for "four", sent after
    // the return, and then comparing the whole talk shows a line that is lost, doubled or out of
    // place.
    AnnWrites("two");
    AnnWrites("three");
    ConnectAgain();
    AnnWrites("four");
    std::vector<std::string> talk = {"[u]Ann: one", "[u]Ann: two", "[u]Ann: three", "[u]Ann: four"};
    StepUntil([&] { return Talk().back() == talk.back(); });
    EXPECT_EQ(Talk(), talk);

    BreakTheLine();
    AnnWrites("five");
    ComeBack();
    StepUntil([] { return PrivateChatData::Instance().HasChatLog("u2_1"); });
    EXPECT_EQ(PrivateChatData::Instance().GetUnreadMsgCount(), 1) << "he has seen the others";
    // The line breaks once more before the talk is opened, so "five" could now come a second time
    // with the new connection. It must still stand there once.
    BreakTheLine();
    ConnectAgain();
    OpenTalks();
    talk.push_back("[u]Ann: five");
    EXPECT_EQ(Talk(), talk) << "the login has brought it";

    BreakTheLine();
    // More lines than the talk keeps: of 1 to 25 the last 20 remain, so the first one shown is 6
    // and the older talk is gone.
    for (int32_t i = 1; i <= 25; ++i)
    {
        AnnWrites(std::to_string(i));
    }
    ConnectAgain();
    StepUntil([] { return Talk().back() == "[u]Ann: 25"; });
    EXPECT_EQ(Talk().size(), 20U);
    EXPECT_EQ(Talk().front(), "[u]Ann: 6");
    log.Clear(); // the ends of the connection leave lines there
}
