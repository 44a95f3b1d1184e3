/*
 * These tests open the guild windows through their logic classes and work them by clicks on named
 * widgets. Each step is checked where it shows: in a label, in the bytes of the request, in the
 * client's guild data or at the server. A click that needs an answer is followed by StepUntil,
 * since the answer arrives some frames later. StepFor gives windows time to open or close before
 * their widgets are touched.
 */
#include "engine/scene/SceneObject.h"
#include "engine/ui/Widget.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupDonateLogic.h"
#include "guild/GroupMainLogic.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupMemberListLogic.h"
#include "guild/GroupSettingLogic.h"
#include "guild/GroupSkillLogic.h"
#include "guild/GuildTest.h"
#include "localserver/Guilds.h"
#include "localserver/services/Emails.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

// The numbers follow one gift: times used go from 0 to 1, guild experience from 200 to 210 and the
// player's contribution from 0 to 10.
TEST_F(GuildTest, DonationsRaiseTheGuild)
{
    GroupDonateLogic::ShowDonateView();
    StepUntil([] { return IsShown("UI_GuildDonate"); });
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_GuildDonate/offset/DonateTimes"), "捐献次数：0/10");
    EXPECT_EQ(Text("UI_GuildDonate/offset/GroupExp"), "帮派经验：200/1000");
    Picture("GuildDonate");

    const std::string item = "UI_GuildDonate/offset/Grid/GroupDonateItemScript_";
    // This entry is locked below guild level 2, so the click brings a tip and uses up none of the
    // ten donations. The next click would otherwise not end at 1/10.
    Click(item + "1/JiaRu");
    EXPECT_EQ(Text("UI_MsgTips"), "帮派达到2级后开放");
    Click(item + "0/JiaRu");
    StepUntil([] { return Text("UI_GuildDonate/offset/DonateTimes") == "捐献次数：1/10"; }, Frame);
    UiDriver::ClickAgain();
    // Had the second tap sent a request, its answer would be in by now. Without this wait the
    // count could still read 1/10 merely because the answer was on its way.
    AwaitAnswers();
    EXPECT_EQ(Text("UI_GuildDonate/offset/DonateTimes"), "捐献次数：1/10") << "a double tap gives once";
    // In protobuf's wire format this is field 1 = 13 and field 5 holding a message of two bytes,
    // whose field 1 = 1. Field 2 has been cut out by SentInGuild.
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_PERSONAL), "08 0d 2a 02 08 01");
    EXPECT_EQ(Text("UI_GuildDonate/offset/GroupExp"), "帮派经验：210/1000");
    EXPECT_EQ(Text("UI_GuildDonate/offset/MyContribution"), "我的贡献：10");

    Click("UI_GuildDonate/offset/ButtonList/tokenDonateBtn");
    // The same label serves both tabs: it tells the experience on the first and the tokens on this
    // one.
    EXPECT_EQ(Text("UI_GuildDonate/offset/GroupExp"), "帮派令牌：0");
    EXPECT_FALSE(IsShown("UI_GuildDonate/offset/DayMaxExp"));
    EXPECT_TRUE(IsShown(item + "1"));
    EXPECT_FALSE(IsShown(item + "2"));
    Picture("GuildDonateTokens");
    Click("UI_GuildDonate/offset/BtnClose");
    EXPECT_FALSE(IsShown("UI_GuildDonate"));

    GroupDonateLogic::ShowDonateView();
    StepUntil([] { return IsShown("UI_GuildDonate"); });
    EXPECT_TRUE(IsShown("UI_GuildDonate/offset/ButtonList/tokenDonateBtn/light")) << "the tab chosen last";
}

TEST_F(GuildTest, WhatTheGuildHasResearchedCanBeStudied)
{
    // Item 7 is what the client counts as GuildCoin. The wait makes sure the gift has reached the
    // client before a skill window reads the amount.
    AtServer([](LocalServer::Player& player) { player.Give(7, 100); });
    StepUntil([] { return Player().AmountOf(eSpecialItemId::GuildCoin) == 100; });
    const std::string cell = "UI_GuildSkill/offset/Scroll View/Grid/Widget_";

    GroupSkillLogic::ShowDiscussView();
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_GuildSkill/offset/BiaoTi/title"), "技能研究");
    EXPECT_EQ(Text(cell + "0/level"), "0/3");
    // The label reads what there is, then what the next level costs. Researching level 1 takes 300
    // of the 1000, which leaves 700 against a price of 600 for level 2.
    EXPECT_EQ(Text("UI_GuildSkill/offset/rightPanel/consumeNumLabel"), "1000/300");
    Click("UI_GuildSkill/offset/rightPanel/Button");
    StepUntil([&] { return Text(cell + "0/level") == "1/3"; });
    UiDriver::ClickAgain();
    AwaitAnswers();
    EXPECT_EQ(Text(cell + "0/level"), "1/3") << "a double tap researches one level";
    // Field 1 tells the two requests of this window apart: 0x10 here for research, 0x11 below for
    // study. Fields 3 and 4 are 1 in both.
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_SKILL), "08 10 18 01 20 01");
    EXPECT_EQ(Text("UI_GuildSkill/offset/rightPanel/consumeNumLabel"), "700/600");
    Picture("GuildSkillResearch");
    Click("UI_GuildSkill/offset/BtnClose");

    GroupSkillLogic::ShowLearnView();
    StepFor(0.5f);
    // Both views share their widget paths, but the level here is the player's own. It starts at
    // 0/3 although the guild has just reached 1/3.
    EXPECT_EQ(Text(cell + "0/level"), "0/3");
    EXPECT_TRUE(IsShown(cell + "0/Button/Label"));
    EXPECT_FALSE(IsShown(cell + "1/Button/Label")) << "not researched";
    // A skill that is not researched can still be selected, and the right panel then shows its
    // title.
    Click(cell + "1/Button");
    EXPECT_EQ(Text("UI_GuildSkill/offset/rightPanel/title"), "破甲");
    // The button on the right panel acts on the selected skill, so the first one has to be
    // selected again before it is pressed.
    Click(cell + "0/Button");
    Picture("GuildSkillStudy");
    Click("UI_GuildSkill/offset/rightPanel/Button");
    StepUntil([&] { return Text(cell + "0/level") == "1/3"; });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_SKILL), "08 11 18 01 20 01");

    Click("UI_GuildSkill/offset/AnNiu/fangyu");
    EXPECT_EQ(Text("UI_GuildSkill/offset/rightPanel/title"), "固守");
    Click("UI_GuildSkill/offset/BtnClose");
    // Unlike the donation window, this one does not keep its tab when it is closed and opened
    // again.
    GroupSkillLogic::ShowLearnView();
    EXPECT_EQ(Text("UI_GuildSkill/offset/rightPanel/title"), "猛攻") << "from the first tab on";
}

TEST_F(GuildTest, MembersOpenEachOthersCards)
{
    GroupMemberListLogic::Show();
    StepFor(0.5f);
    Picture("GuildMembers");
    // A click on one's own entry opens no card. The handler is called directly with the player's
    // id, so the place of his row does not matter.
    GroupMemberListLogic::MemberClickHandler(GroupMemberDataHolder::Instance().getSelf()->userId);
    EXPECT_FALSE(IsShown("UI_ChatRoleInfo"));

    // Whoever has changed comes last: that is the player.
    const std::string name = Text("UI_GuildMember/offset/Scroll View/ContentView/Member_1/Label");
    Click("UI_GuildMember/offset/Scroll View/ContentView/Member_1");
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_ChatRoleInfo/offset/Info/Name"), name);
}

TEST_F(GuildTest, ItsWindowsLeaveNothingBehind)
{
    // The number of widgets after round 2 is the measure for rounds 3 to 5. Rounds 1 and 2 are not
    // compared, so what is built once and then kept does not count as a leak.
    size_t afterTheSecond = 0;
    for (int32_t time = 1; time <= 5; ++time)
    {
        GroupDonateLogic::ShowDonateView();
        StepUntil([] { return IsShown("UI_GuildDonate"); });
        GroupSkillLogic::ShowLearnView();
        GroupMemberListLogic::Show();
        for (const SettingTab tab : {SettingTab::Email, SettingTab::Manage, SettingTab::Apply, SettingTab::Setting})
        {
            // The window is shown again for each tab without being closed in between, so repeated
            // opening is covered too.
            GroupSettingLogic::show();
            GroupSettingLogic::ToggleSettingViewTab(tab);
            StepFor(0.1f);
        }
        // The views are closed in the reverse of the order in which they were opened.
        for (const ViewID view :
             {ViewID::GuildSettingView, ViewID::UI_GuildMemberView, ViewID::GroupSkillView, ViewID::GuildDonateView})
        {
            Views().CloseView(view);
        }
        // Closing takes time; counting at once could include widgets that are still on their way
        // out.
        StepFor(1);
        const size_t objects = engine::SceneObject::FindAll<engine::Widget>().size();
        afterTheSecond = time == 2 ? objects : afterTheSecond;
        EXPECT_TRUE(time <= 2 || objects == afterTheSecond) << time << ": " << objects << " " << afterTheSecond;
    }
}

TEST_F(GuildTest, ItsLeaderChangesTheGuild)
{
    // The holder is asked anew at each call, so the checks see the data as it is after an update
    // and not an object fetched before it.
    const auto guild = [] { return GroupBaseDataHolder::Instance().get(); };
    GroupSettingLogic::show();
    StepFor(0.5f);
    Click("settingGO/Icon/iconModifyBtn");
    StepFor(0.5f);
    Click("UI_GuildModifyIcon/offset/Scroll View/Grid/Widget_2");
    StepFor(0.5f);
    Click("settingGO/TypeLabel/You");
    // The chosen picture and the entry type stay in the window until QueDing is clicked. Widget_2
    // is the third in the grid, counted from 0, and gives icon 3.
    EXPECT_EQ(guild()->iconId, "1") << "not saved yet";
    Click("settingGO/QueDing");
    StepUntil([&] { return guild()->iconId == "3"; });
    EXPECT_EQ(guild()->validateType, groupproto::NON_VALIDATE);
    // Saving the picture and the type must leave the declaration as it was.
    EXPECT_EQ(guild()->declaration, "昆仑之巅，共问仙道");

    StepFor(0.5f);
    Click("settingGO/Icon/nameModifyBtn");
    StepFor(0.5f);
    Click("UI_GuildModifyName/offset/NeiRong");
    UiDriver::Type("方丈");
    // The name has a confirm button of its own, so the settings need not be saved again for it.
    Click("UI_GuildModifyName/offset/QueDing");
    StepUntil([] { return Text("settingGO/NameLabel/GulidLabel") == "方丈"; });

    StepFor(0.5f);
    Click("UI_GuildSetting/offset/AnNiu/youjian");
    Click("emailGO/TitleInput");
    UiDriver::Type("a");
    Click("emailGO/QueDing");
    // The countdown that appears after sending shows that the mail was accepted. Then the server's
    // mailbox is read, where the newest mail is the last.
    StepUntil([] { return IsShown("emailGO/EmailCD") && Text("emailGO/EmailCD").starts_with("00:"); });
    AtServer([](LocalServer::Player& player)
             { EXPECT_EQ(player.states.Get<localserver::Mailbox>().mails.back().title, "a"); });

    Click("UI_GuildSetting/offset/AnNiu/shezhi");
    Click("settingGO/Dissolution");
    StepFor(0.5f);
    // Dissolving waits for a confirmation, and the right button of the box gives it.
    Click("UI_MsgBox/offset/RightButton");
    StepUntil([] { return Views().IsOnShowing(ViewID::GroupCoutView); });
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GuildSettingView));
}

TEST_F(GuildTest, WhoIsSentAwayFindsHimselfOutside)
{
    ShowMainScreen();
    GroupMainLogic::ShowGuildEntry();
    StepUntil([] { return Views().IsOnShowing(ViewID::GroupMainView); });
    StepFor(0.5f);
    Click("UI_GuildMain/offset/LeftPanel/BtnManage");
    StepFor(0.5f);
    Click("settingGO/Icon/nameModifyBtn");
    StepFor(0.5f);
    // The player is taken out at the server while three guild windows lie on top of each other:
    // main, settings and name. The client gets no click for this and has to close all three by
    // itself.
    AtServer([](LocalServer::Player& player) { localserver::Leave(player); });
    StepUntil([] { return !Views().IsOnShowing(ViewID::GroupMainView); });
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_GuildSetting"));
    EXPECT_FALSE(IsShown("UI_GuildModifyName"));
    Click("BtnRole");
}
