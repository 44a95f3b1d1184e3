/*
 * Drives the chat window as a player would, with taps, typed text and key presses, and checks what
 * the screen shows and which bytes go to the server. Lines get into the list in two ways: Type
 * sends them through the input box and the server, while Hear puts a ready message straight into
 * ChatData with no server involved. Open has to come before the helpers that look into the window,
 * since these dereference what they find. Whatever needs an answer arrives some frames later, so
 * the tests step the game until a condition holds and compare after that.
 */
#include "chat/ChatData.h"
#include "chat/MainChatLogic.h"
#include "chat/PrivateChatData.h"
#include "chat/picker/EmoOrItemChatLogic.h"
#include "chat/strip/MinChatLogic.h"
#include "core/UIEventMgr.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/TextInput.h"
#include "localserver/People.h"
#include "maincity/FixLayerView.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/MsgErrInfo/MsgErrInfo.pb.h"
#include "support/Hex.h"
#include "support/ServerTest.h"
#include "ui/UIManager.h"
#include "util/TimeUtil.h"

using namespace ChatService;

namespace
{

// Ends with a slash so that a path below the window can be appended as it is.
const std::string Window = "UI_Chat/Content/";

class ChatWindow : public ServerTest
{
protected:
    // The half second after the call gives the window time to open before its objects are looked
    // up.
    static void Open(eChatType channel)
    {
        MainChatLogic::ShowMainChatView(channel);
        StepFor(0.5f);
    }
    // Replaces whatever stood in the box and sends it with the button; the Return key has a test
    // of its own. Because of the wait at the start, a second call can't send while the first line
    // is still pending.
    static void Type(const std::string& text)
    {
        StepUntil([] { return !engine::SceneObject::Find("UI_Waiting"); }); // for the answer to the line before
        Input()->SetValue(text);
        UiDriver::Click(Window + "ContentBG/BtnSend");
    }
    static engine::TextInput* Input()
    {
        return engine::SceneObject::Find(Window + "ContentBG/Input")->Get<engine::TextInput>();
    }
    // Counts the direct children of a table, which is given by its path below Content and must
    // exist.
    static int32_t Rows(const std::string& table) { return engine::SceneObject::Find(Window + table)->ChildCount(); }
    static std::string Toast() { return UiDriver::Text("LblContent"); }
    /// What somebody else says.
    static void Hear(eChatType channel, const std::string& text, const std::string& name = "小明")
    {
        // No server fills in the sender here, so the message carries all that a row shows of him.
        // The id stays u2 whatever name is passed.
        const auto message = std::make_shared<ChatMessageData>();
        message->set_message(text);
        message->set_time(TimeUtil::GetServerTime());
        message->mutable_sendmessageuserinfo()->set_userid("u2");
        message->mutable_sendmessageuserinfo()->set_username(name);
        message->mutable_sendmessageuserinfo()->set_headimage("head_2_0");
        message->mutable_sendmessageuserinfo()->set_headbox("headbox_1");
        message->mutable_sendmessageuserinfo()->set_level(33);
        message->mutable_sendmessageuserinfo()->set_viplv(3);
        ChatData::Instance().UpdateMsgData(false, channel, {message});
    }
};

} // namespace

TEST_F(ChatWindow, WhatIsTypedIsSentAndStandsInTheList)
{
    Open(CHANNEL_WORLD);
    Hear(CHANNEL_WORLD, "大家好，今天谁去打第三章的首领？我一个人打不过，求带一下，谢谢各位道友了！");
    EmoOrItemChatLogic::ShowEmoOrItemView();
    StepFor(0.5f);
    Picture("ChatPicker");
    UiDriver::Click("UI_ChatEmoOrItem/offset/List/ContentView/Part_EmoCellContainer/Part_EmoItem(Clone)");
    UiDriver::Click("UI_ChatEmoOrItem/offset/CloseButton");
    StepFor(0.3f);
    EXPECT_EQ(Input()->Value(), "[微笑]");
    // The line has a # of its own beside an emoji, because # is also the mark that stands for an
    // emoji in a message under way. The two must not be mixed up.
    Type("a#b[微笑]!");
    StepUntil([] { return Rows("ChatItemScrollView/ChatItemTable") == 2; });
    // The whole request is compared, so a field too many fails just as a wrong one does.
    EXPECT_EQ(Sent(MsgDef::MSG_CHAT), "08 01 12 11 1a 08 61 61 6d 70 3b 62 23 21 52 05 08 01 12 01 31");
    EXPECT_EQ(Input()->Value(), "");
    StepFor(0.3f);
    Picture("ChatWorld");

    // An empty line is refused with a toast.
    Type("");
    EXPECT_EQ(Toast(), "请输入聊天内容");
    StepFor(0.2f);
    Picture("ChatToast");
    // Together with the two lines from before this makes 27, more than the 20 rows that the list
    // keeps.
    for (int32_t i = 0; i < 25; ++i)
    {
        Hear(CHANNEL_WORLD, "第" + std::to_string(i) + "句");
    }
    StepFor(0.3f);
    const std::string table = "ChatItemScrollView/ChatItemTable";
    EXPECT_EQ(Rows(table), 20);

    // While locked, the list must not move under the reader when a new line comes. Row 17 of 0 to
    // 19 lies near the end; its height on the screen is taken before and after.
    MainChatLogic::ChangeChatLock(true);
    const engine::SceneObject& row = *engine::SceneObject::Find(Window + table)->Child(17);
    const float before = UiDriver::PointOf(row).y;
    Hear(CHANNEL_WORLD, "还有人吗？");
    StepFor(0.3f);
    EXPECT_NEAR(UiDriver::PointOf(row).y, before, 1) << "he is reading it";
    MainChatLogic::ChangeChatLock(false);
}

TEST_F(ChatWindow, ThePlayerWritesOnWhileHeChoosesEmojis)
{
    Open(CHANNEL_WORLD);
    // A real tap puts the cursor into the box, which the typed keys below need. Setting the value,
    // as the helper Type does, would not test that.
    UiDriver::Click(Window + "ContentBG/Input");
    UiDriver::Type("a");
    UiDriver::Click(Window + "ContentBG/BtnExpression");
    StepFor(0.5f);
    UiDriver::Click("UI_ChatEmoOrItem/offset/List/ContentView/Part_EmoCellContainer/Part_EmoItem(Clone)");
    // The b has to land behind the emoji, so choosing one must leave the cursor in the box.
    UiDriver::Type("b");
    UiDriver::Click("UI_ChatEmoOrItem/offset/BtnHero");
    UiDriver::Type("c"); // another list takes the cursor away
    // This taps the point, whatever lies there. The open picker takes the tap and closes, and the
    // text survives, so the channel hasn't changed yet. The later tap on the same button does
    // change it and empties the box.
    UiDriver::ClickAt(UiDriver::PointOf(Window + "BtnFamily"));
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_Chat_EmoOrItem)) << "a tap beside it";
    EXPECT_EQ(Input()->Value(), "a[微笑]b");
    StepFor(1);
    UiDriver::Click(Window + "BtnFamily");
    EXPECT_EQ(Input()->Value(), "") << "another channel";

    UiDriver::Click(Window + "ContentBG/BtnExpression");
    StepFor(0.5f);
    Views().CloseView(ViewID::UIChat);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_Chat_EmoOrItem)) << "it goes with the chat";
}

TEST_F(ChatWindow, EnterSendsALineOnceHoweverSlowTheServerIs)
{
    Open(CHANNEL_WORLD);
    UiDriver::Click(Window + "ContentBG/Input");
    UiDriver::Type("hi");
    // The fault must be in place before the first Return, so that the line is still unanswered
    // when the second Return comes. After the release, a line sent twice would show as a second
    // row.
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_CHAT});
    UiDriver::PressKey(engine::Key::Return);
    UiDriver::PressKey(engine::Key::Return);
    server.ReleaseHeld();
    AwaitAnswers();
    StepFor(0.3f);
    EXPECT_EQ(Rows("ChatItemScrollView/ChatItemTable"), 1);
    EXPECT_EQ(Input()->Value(), "");
}

TEST_F(ChatWindow, APrivateTalkWithAResident)
{
    AtServer([](LocalServer::Player& player) { localserver::PeopleAround(player); });
    Open(CHANNEL_PERSON);
    // Nobody has been chosen to talk to yet, so the line is refused with a toast.
    Type("hi");
    EXPECT_EQ(Toast(), "请先选择聊天对象");
    ChatMgr::PrivateChat("resident2_1", "碧霄");
    // The log is the sign that the talk is open; a line typed earlier might still find no partner.
    StepUntil([] { return PrivateChatData::Instance().HasChatLog("resident2_1"); });
    StepFor(0.3f);
    Type("在吗");
    StepUntil([] { return Rows("Person/PrivateChatItemScrollView/Table") == 2; }); // he answers
    StepFor(0.3f);
    Picture("ChatPrivate");
    // The answer came while the talk was on the screen, so it counts as read.
    EXPECT_EQ(PrivateChatData::Instance().GetUnreadMsgCount(), 0);
}

TEST_F(ChatWindow, OtherChannelsSayWhyNobodyCanSpeak)
{
    Open(CHANNEL_SYSTEM);
    EXPECT_TRUE(engine::SceneObject::Find(Window + "NoSpeak")->IsActive());
    UiDriver::Click(Window + "BtnInteraction");
    StepFor(0.3f);
    EXPECT_EQ(Rows("Interaction/Scroll View/Grid"), 3);
    Picture("ChatInteraction");
    // The family channel, unlike the system channel above, takes a line from the player.
    UiDriver::Click(Window + "BtnFamily");
    StepFor(0.3f);
    Type("帮派的各位好");
    StepUntil([] { return Rows("ChatItemScrollView/ChatItemTable") == 1; });
}

TEST_F(ChatWindow, WhatLooksLikeALinkIsTextAndATapOnItLikesTheSender)
{
    // Holds link, colour and closing tags, all of which must come out character for character.
    const std::string typed = "[url=id:1_5;type:7&][ff0000][Sword][-][/url]";
    Open(CHANNEL_WORLD);
    Hear(CHANNEL_WORLD, typed);
    StepFor(0.2f);
    const auto* row = engine::SceneObject::Find(Window + "ChatItemScrollView/ChatItemTable")->Child(0);
    EXPECT_EQ(UiDriver::Text("msg/LblMessage"), typed);
    // A real link would take the tap for itself. Here the tap belongs to the message and sends
    // praise for its sender, the u2 that Hear fills in.
    UiDriver::Click(*row->FindChild("msg/LblMessage"));
    StepUntil([&] { return !Sent(MsgDef::MSG_PRAISE).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_PRAISE), "08 02 1a 04 0a 02 75 32");
}

TEST_F(ChatWindow, ALineOfTheSystemFindsAFriend)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            // The box that asks about the friend must mention the name in info1.
            MainMsg::MainMsgResponse news;
            news.set_id(24);
            news.set_info1("Ann");
            news.set_info4("u5");
            player.Push(MsgDef::MSG_MainMsg, news);
        });
    Open(CHANNEL_SYSTEM);
    const std::string rows = "ChatItemScrollView/ChatItemTable";
    StepUntil([&] { return Rows(rows) == 1; });
    StepFor(0.2f);
    Picture("ChatSystem");
    UiDriver::Click(*engine::SceneObject::Find(Window + rows)->Child(0));
    StepFor(0.3f);
    EXPECT_NE(UiDriver::Text("UI_MsgBox/offset/content").find("Ann"), std::string::npos);
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([&] { return !Sent(MsgDef::MSG_FRIEND).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_FRIEND), "08 09 12 02 75 35");
}

TEST_F(ChatWindow, LinesWithAStarAreCommands)
{
    Open(CHANNEL_WORLD);
    // The amount is taken first and compared as a difference, so it doesn't matter how many the
    // player starts with.
    const int32_t pills = Owned(801001);
    Type("* item 801001 5");
    StepUntil([&] { return Owned(801001) == pills + 5; });
    EXPECT_EQ(Input()->Value(), "* item 801001 5") << "it stays for the next time";

    Type("* charge 6");
    // The client adds something behind the 6, so the known beginning is searched for instead of
    // comparing the whole request.
    const std::string charge = Hex("* charge 6 "); // and which phone it is
    StepUntil([&] { return Sent(MsgDef::MSG_GM).find(charge) != std::string::npos; });

    Type("* rewardInfo 13");
    StepUntil([] { return UIManager::Instance().IsOnShowing(ViewID::UIRewardInfo); });
    EXPECT_EQ(Input()->Value(), "") << "the client has done it itself";
    UIManager::Instance().CloseView(ViewID::UIRewardInfo);
    // None of the commands so far may have gone out as chat. This has to be checked before the
    // next line, which does go out: without a space after the star it is ordinary talk.
    EXPECT_EQ(Sent(MsgDef::MSG_CHAT), "");

    Type("*item");
    StepUntil([] { return Rows("ChatItemScrollView/ChatItemTable") == 1; });

    // Cleared so that the count below sees nothing from the commands before.
    log.Clear();
    AtServer(
        [](LocalServer::Player& player)
        {
            // The first pair spells out its type, and the braces after it take the same one. The
            // message for the log is pushed first, so the box of the second is the sign that both
            // have come.
            for (const auto& [type, text] :
                 {std::pair(MsgErrInfo::ClientMsg, "for the log"), {MsgErrInfo::ServerMsg, "the server rests"}})
            {
                MsgErrInfo::MsgErrorInfoResponse error;
                error.set_type(type);
                error.set_msginfo(text);
                player.Push(MsgDef::MSG_ERRORINFO, error);
            }
        });
    StepUntil([] { return engine::SceneObject::Find("UI_MsgBox/offset/content"); });
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "the server rests");
    EXPECT_EQ(log.Count("FAIL ..."), 1);
    Views().CloseView(ViewID::UIMsgBox);
    Type("* destroyGO UI_Chat"); // it ends the window itself
    StepFor(0.1f);
    EXPECT_FALSE(engine::SceneObject::Find("UI_Chat"));
}

TEST_F(ChatWindow, TheGuideHearsThatTheWindowCoversTheScreen)
{
    // Declared before the listeners and so destroyed after them, because the callback writes to it
    // by reference.
    std::vector<int32_t> states;
    RemovalActions listeners;
    listeners += UIEventMgr::Register("ChatViewChangeState",
                                      [&](const ScriptValue& state) { states.push_back(state.As<int32_t>()); });
    Open(CHANNEL_WORLD);
    UiDriver::Click(Window + "OutBackground");
    StepFor(0.5f);
    EXPECT_FALSE(UIManager::Instance().IsOnShowing(ViewID::UIChat));
    // Opening reports 2 and closing reports 1, once each.
    EXPECT_EQ(states, (std::vector<int32_t>{2, 1}));
}

TEST_F(ChatWindow, TheStripShowsTheLastWords)
{
    MainChatLogic::UpdateChannelType(CHANNEL_WORLD);
    const std::string strip = "UI_FixLayer/MinChatView/";
    UIManager::Instance().ShowView<FixLayer::FixLayerView>();
    engine::SceneObject::Find("UI_FixLayer")->FindChild("MinChatView")->SetActive(true);
    MinChatLogic::UpdateMinChatView();
    Hear(CHANNEL_WORLD, "有人一起吗？", "[u]Ann");
    Hear(CHANNEL_GROUP, "帮派任务开始了，大家快来，再晚就没有奖励了，今天的奖励特别多！");
    StepFor(0.2f);
    Picture("ChatStrip");
    UiDriver::Click(strip + "ArrowButton");
    StepFor(0.2f);
    Picture("ChatStripBig");
    UiDriver::Click(strip + "SettingButton");
    StepFor(0.5f);
    Picture("ChatSetting");
    UiDriver::Click("UI_ChatSetting/offset/Interaction");
    // Read while the settings are still open: the tap itself has to store the list, not the
    // closing of the window.
    EXPECT_EQ(ChatData::StoredChannelList(), (std::vector<int32_t>{7, 6, 4, 8})) << "a logout may close the window";
    UiDriver::Click("UI_ChatSetting/offset/CloseButton");
    StepFor(0.5f);
    UiDriver::Click(strip + "bg");
    StepFor(0.5f);
    EXPECT_TRUE(UIManager::Instance().IsOnShowing(ViewID::UIChat));
}
