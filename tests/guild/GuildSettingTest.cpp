/*
 * Tests the guild's settings window: its tabs for members, general settings, mail to all and
 * applicants. The fixture gives the server a fixed success answer for member commands and puts its
 * own member list on the client, so lists change when a test calls Sync and not because a command
 * was carried out. That keeps the same member or applicant in place while several buttons are
 * tried on him. The tests click, confirm where a box asks, wait for the answer and compare the
 * bytes sent.
 */
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupSettingLogic.h"
#include "guild/GuildTest.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "support/PutAside.h"
#include "tables/Group/GroupCfgHelper.h"
#include "util/TimeUtil.h"

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

namespace
{

/// The player, who leads, and two members of whom the server knows nothing.
class GuildSettingTest : public GuildTest
{
protected:
    GuildSettingTest()
    {
        groupproto::GroupMemberMgrCommonRspMsg done;
        done.set_issuccess(true);
        done.set_tipmsg("done");
        server.SetReply(MsgDef::MSG_GROUP_MEMBER_MANAGER, done);
        AtServer([](LocalServer::Player& player) { player.Give(7, 30); });
        // Waits until the server's last news about the player has come, since a later one would
        // write over the post and name set below.
        StepUntil([] { return GroupMemberDataHolder::Instance().getSelf()->contribution == 30; });
        me = GroupMemberDataHolder::Instance().getSelf()->userId; // of whom it has nothing more to tell
        // The first record replaces the whole list and the other two are added to it, so the order
        // matters.
        Sync({Member(me, 1, DataSyn::UPDATE_LIST), Member("u2", 4), Member("u3", 3)});
    }

    static Record Member(const std::string& id, int32_t post, int32_t operation = DataSyn::UPDATE_SINGLE)
    {
        // Doubled braces are fmt's way of writing one, and {0} puts the same text in as id, userId
        // and name. So "u2" is also what Rows shows.
        return {DataSyn::GroupMemberData,
                fmt::format(R"({{"id":"{0}","userId":"{0}","name":"{0}","post":{1},"level":30,"headId":"head_1_1"}})",
                            id, post),
                1, operation};
    }
    static void OpenTab(const std::string& tab)
    {
        GroupSettingLogic::show();
        StepFor(0.5f);
        Click("UI_GuildSetting/offset/AnNiu/" + tab);
    }
    /// By name; the chosen one with a mark.
    static std::string Rows()
    {
        std::string rows;
        // Stops at the first row that isn't shown, so the rows must be filled without a gap.
        for (int32_t row = 0; IsShown(Row(row)); ++row)
        {
            rows += Text(Row(row) + "/NameLb") + (IsShown(Row(row) + "/Target") ? "! " : " ");
        }
        return rows;
    }
    static std::string Row(int32_t row) { return "manageGO/Scroll View/ContentView/Member_" + std::to_string(row); }
    static std::string Functions()
    {
        std::string shown;
        // The order of this list fixes the order in the result, and each shown button is followed
        // by a space, also the last.
        for (const char* const button : {"ZhuangRang", "Renming", "Guanyuan", "Quxiao", "kickoffBtn"})
        {
            shown += IsShown(std::string("funcTable/") + button) ? std::string(button) + " " : "";
        }
        return shown;
    }
    static void Confirm()
    {
        StepFor(0.5f);
        Click("UI_MsgBox/offset/RightButton");
    }
    static void AwaitAnswer()
    {
        StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
        // Closes the tip, or the next wait would end on this one before its own answer had come.
        Views().CloseView(ViewID::MsgTips);
    }

    std::string me;
};

} // namespace

TEST_F(GuildSettingTest, WhatIsDoneConcernsTheMarkedMember)
{
    OpenTab("guanli");
    EXPECT_EQ(Rows(), me + "! u2 u3 ");
    Click(Row(1));
    EXPECT_EQ(Rows(), me + " u2! u3 ");
    Picture("GuildSettingMembers");
    // u2 moves behind u3 in the list. The mark has to go with the member and not stay on the
    // second row.
    Sync({Member("u2", 4)}); // whoever has changed comes last
    Click("UI_GuildSetting/offset/AnNiu/shezhi");
    Click("UI_GuildSetting/offset/AnNiu/guanli");
    EXPECT_EQ(Rows(), me + " u3 u2! ");

    const struct
    {
        const char* button;
        int32_t command;
        const char* sent;
    } cases[] = {
        {"Renming", MsgDef::MSG_GROUP_MEMBER_MANAGER, "08 0a 22 06 0a 02 75 32 10 02"},
        {"Guanyuan", MsgDef::MSG_GROUP_MEMBER_MANAGER, "08 0a 22 06 0a 02 75 32 10 03"},
        {"kickoffBtn", MsgDef::MSG_GROUP_MEMBER_MANAGER, "08 14 3a 04 0a 02 75 32"},
        {"ZhuangRang", MsgDef::MSG_GROUP_PERSONAL, "08 0e 32 04 0a 02 75 32"},
    };
    // u2 stays chosen throughout: the fixed answer only reports success, so even the kick leaves
    // him in the list for the next button.
    for (const auto& [button, command, sent] : cases)
    {
        Click(std::string("funcTable/") + button);
        Confirm();
        AwaitAnswer();
        EXPECT_EQ(SentInGuild(command), sent) << button;
    }

    Sync({Member("u2", 4, DataSyn::UPDATE_LIST)});
    EXPECT_EQ(Rows(), "u2! ");
    // The chosen u2 is no longer in the list, so the choice falls on the first row instead of
    // pointing at nobody.
    Sync({Member("u3", 4, DataSyn::UPDATE_LIST)});
    EXPECT_EQ(Rows(), "u3! ") << "whoever is chosen has left";
}

TEST_F(GuildSettingTest, PostsDecideWhatCanBeDone)
{
    OpenTab("guanli");
    const struct
    {
        int32_t own;
        int32_t others;
        const char* functions;
    } cases[] = {
        {1, 4, "ZhuangRang Renming Guanyuan kickoffBtn "},
        {1, 2, "ZhuangRang Renming Guanyuan Quxiao "},
        {2, 4, "Guanyuan kickoffBtn "},
        {2, 3, "Guanyuan Quxiao "},
        {3, 4, ""},
    };
    // Chosen once for all cases, since the choice follows u2 when the records change.
    Click(Row(1));
    for (const auto& [own, others, functions] : cases)
    {
        Sync({Member(me, own), Member("u2", others)});
        EXPECT_EQ(Functions(), functions) << own << " " << others;
    }
}

TEST_F(GuildSettingTest, OnlyWhatWasChangedIsSaved)
{
    OpenTab("shezhi");
    Picture("GuildSetting");
    const std::string panel = "UI_GuildSetting/offset/settingGO/";
    const int64_t wait = GroupBaseCfgHelper::Instance().GetGroupMailCD();
    // The last mail is dated so that about 5.5 seconds of waiting are left. The mail countdown
    // therefore runs while the text is typed, and its ticks must not undo the typing.
    Sync({{DataSyn::UserGroupAttributeData, fmt::format(R"({{"groupId":"1001","sendEmailTime":{}}})",
                                                        TimeUtil::GetServerTime() - (wait - 5) * 1000 + 500)}});
    GroupSettingLogic::StartMailCDCounter();
    Click(panel + "Label1/NeiRong");
    UiDriver::PressKey(engine::Key::End);
    // Thirty presses are meant to empty the field from its end; further presses on an empty field
    // do nothing.
    for (int32_t count = 0; count < 30; ++count)
    {
        UiDriver::PressKey(engine::Key::Backspace);
    }
    UiDriver::Type("Go");
    StepFor(2.5f);
    Click(panel + "QueDing");
    StepUntil([&] { return !Sent(MsgDef::MSG_GROUP).empty(); });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP), "08 06 32 04 12 02 47 6f");

    // Each call goes up by ten, and after 50 it starts again at 10. Going down from 10 leads back
    // to 50.
    for (const char* const shown : {"20", "30", "40", "50", "10"})
    {
        GroupSettingLogic::ApplyLevelChangeHandler(true);
        EXPECT_EQ(Text(panel + "UnLevelLabel/Label"), shown);
    }
    GroupSettingLogic::ApplyLevelChangeHandler(false);
    EXPECT_EQ(Text(panel + "UnLevelLabel/Label"), "50");
}

TEST_F(GuildSettingTest, AMailToAllHasToWaitForTheNext)
{
    const int64_t wait = GroupBaseCfgHelper::Instance().GetGroupMailCD();
    const int64_t now = TimeUtil::GetServerTime();
    // No wait is left if no mail was ever sent, if the wait has passed exactly, or if the last
    // mail is decades old.
    EXPECT_EQ(GroupSettingLogic::CalSendMailCDTime(0), 0);
    EXPECT_EQ(GroupSettingLogic::CalSendMailCDTime(now - wait * 1000), 0);
    EXPECT_EQ(GroupSettingLogic::CalSendMailCDTime(1), 0) << "long ago";

    Sync({{DataSyn::UserGroupAttributeData,
           fmt::format(R"({{"groupId":"1001","sendEmailTime":{}}})", now - (wait - 65) * 1000 + 500)}});
    OpenTab("youjian");
    Picture("GuildSettingMail");
    // A second start must not make the count run twice as fast; the digits below fall by one a
    // second.
    GroupSettingLogic::StartMailCDCounter();
    PutAside(60);
    StepFor(0.1f);
    std::string shown;
    for (int32_t second = 0; second < 8; ++second)
    {
        // Character 7 of a time such as "00:00:05" is its last digit. Once the label is hidden a
        // "-" is noted, so eight looks give "543210--".
        shown += IsShown("emailGO/EmailCD") ? Text("emailGO/EmailCD").substr(7) : "-";
        StepFor(1);
    }
    EXPECT_EQ(shown, "543210--");

    Click("emailGO/TitleInput");
    UiDriver::Type("a");
    Click("emailGO/ContentInput");
    UiDriver::Type("b");
    Click("emailGO/QueDing");
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_MEMBER_MANAGER), "08 0f 32 06 0a 01 61 12 01 62");
    Click("emailGO/cancelBtn");
    Click("emailGO/QueDing");
    StepUntil([&] { return SentInGuild(MsgDef::MSG_GROUP_MEMBER_MANAGER) == "08 0f 32 04 0a 00 12 00"; });
}

TEST_F(GuildSettingTest, ApplicantsAreAnsweredOneByOneOrAllAtOnce)
{
    const auto apply = [](const std::string& id)
    {
        // Replaces the whole list, so there is one applicant at a time, always in the first row.
        Sync({{DataSyn::GroupApplyMemberData,
               fmt::format(R"({{"id":"{0}","userId":"{0}","name":"{0}","level":20,"headId":"head_1_1"}})", id), 1,
               DataSyn::UPDATE_LIST}});
    };
    apply("u5");
    OpenTab("shenqing");
    Picture("GuildSettingApplicants");
    // The members are the three set up by the fixture; the applicant isn't counted.
    EXPECT_EQ(Text("applyGO/Label4/Label"), "3/30");
    const struct
    {
        const char* button;
        bool asks;
        const char* sent;
    } cases[] = {
        {"Member_0/JieShou", false, "08 09 1a 06 08 01 12 02 75 35"},
        {"Member_0/QuXiao", false, "08 09 1a 06 08 00 12 02 75 35"},
        {"applyGO/AnNiu/accept", true, "08 09 1a 02 08 01"},
        {"applyGO/AnNiu/reject", true, "08 09 1a 02 08 00"},
    };
    for (const auto& [button, asks, sent] : cases)
    {
        Click(button);
        // Only the buttons that answer all applicants ask first; those in a row act at once.
        if (asks)
        {
            Confirm();
        }
        AwaitAnswer();
        EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_MEMBER_MANAGER), sent) << button;
    }

    Click(cases[0].button);
    AwaitAnswer();
    apply("u6"); // who is now where the other one was
    // The second click hits the same spot, which now belongs to u6. It must not be taken as an
    // answer to him, so the last message sent is still the one about u5.
    UiDriver::ClickAgain();
    AwaitAnswers();
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_MEMBER_MANAGER), cases[0].sent) << "the next one isn't meant";
}
