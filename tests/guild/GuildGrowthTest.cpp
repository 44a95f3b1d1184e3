/*
 * Tests what a player gives to his guild and gets from it: donations, and skills that are first
 * researched and then studied. State is set on the local server or straight in the client's
 * donation data, the client is stepped until it has caught up, and then texts, counts and the
 * bytes sent are compared. GroupDonateLogic is reached through one shared instance, which the
 * fixture's constructor fills before each test body runs.
 */
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupDonateLogic.h"
#include "guild/GroupSkillCell.h"
#include "guild/GuildTest.h"
#include "localserver/Guilds.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"

namespace
{

/// What his guild gains from him.
class GuildGrowthTest : public GuildTest
{
protected:
    GuildGrowthTest()
    {
        // Opens donations 1 and 4. The empty message that follows must not close them again: the
        // first test still expects 1 to be enabled and 2 not.
        groupproto::OpenDonateViewRspMsg offer;
        offer.set_leftdonatetimes(2);
        offer.set_totaldonatetimes(5);
        offer.add_opendonateid(1);
        offer.add_opendonateid(4);
        GroupDonateLogic::Instance().GetData().UpdateDonateMsg(offer);
        GroupDonateLogic::Instance().GetData().UpdateDonateMsg(groupproto::OpenDonateViewRspMsg());
    }

    void SetDay(int32_t experience, int32_t contribution) const
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                localserver::Guild& guild = *localserver::GuildOf(player);
                guild.data.dayExp = experience;
                player.records.Change(DataSyn::UserGroupAttributeData, player.id)["dayContribution"] = contribution;
                localserver::TellMembers(player.world, guild);
            });
        // Both numbers have to reach the client before a test donates, or the donation would be
        // judged by the earlier figures.
        StepUntil(
            [&]
            {
                return GroupBaseDataHolder::Instance().get()->dayExp == experience &&
                       UserGroupDataHolder::Instance().get()->dayContribution == contribution;
            });
    }
    static std::string Question()
    {
        // An empty string stands for "nothing was asked".
        return UiDriver::IsShown("UI_MsgBox") ? UiDriver::Text("UI_MsgBox/offset/content") : "";
    }
};

} // namespace

TEST_F(GuildGrowthTest, DonationsBeyondTheDaysLimitAreAskedFor)
{
    const GroupDonateViewData& data = GroupDonateLogic::Instance().GetData();
    EXPECT_TRUE(data.Find(1)->isEnable);
    EXPECT_FALSE(data.Find(2)->isEnable);
    EXPECT_EQ(data.Find(1)->incomeTuple.at(1), std::pair(DonateIncomeType::Exp, 10));
    AtServer([](LocalServer::Player& player) { player.Give(806006, 5); });
    StepUntil([] { return Owned(806006) == 5; });

    // 1990 + 10 just reaches 2000, so the donation goes out unasked. From 1991 the sum would be
    // 2001, and a box asks first.
    SetDay(1990, 500);
    GroupDonateLogic::Donate(1); // 10 of 2000
    // The constructor's offer said 5 in all, so another total shows that the server has answered.
    StepUntil([&] { return data.totalDonateTimes != 5; });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_PERSONAL), "08 0d 2a 02 08 01");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "捐献成功");

    SetDay(1991, 500);
    const int32_t left = data.leftDonateTimes;
    GroupDonateLogic::Donate(1);
    StepFor(0.5f);
    EXPECT_NE(Question(), "");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([&] { return data.leftDonateTimes == left - 1; });

    GroupDonateLogic::Donate(4);
    StepFor(0.5f);
    EXPECT_NE(Question().find("500"), std::string::npos) << "his own limit";
    // Closed without a yes, so the five items given above are still there.
    Views().CloseView(ViewID::UIMsgBox);
    EXPECT_EQ(Owned(806006), 5);

    Logout();
    EXPECT_FALSE(GroupDonateLogic::Instance().GetData().Find(1));
}

TEST_F(GuildGrowthTest, AnOpenWindowHasTheNewDaysDonations)
{
    GroupDonateLogic::ShowDonateView();
    StepUntil([] { return UiDriver::IsShown("UI_GuildDonate"); });
    const auto count = [] { return UiDriver::Text("UI_GuildDonate/offset/DonateTimes"); };
    const std::string before = count();
    // The window stays open from here on: its text has to follow the answer, and later the new
    // day, without being opened again.
    GroupDonateLogic::reqDonate(1);
    StepUntil([&] { return count() != before; });
    PassTime(24 * 60 * 60);
    StepUntil([&] { return count() == before; });
}

TEST_F(GuildGrowthTest, WhatCannotBeDonatedIsNotSent)
{
    GroupDonateLogic::Donate(4);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "帮派令牌不足");
    GroupDonateLogic::Instance().GetData().leftDonateTimes = 0;
    GroupDonateLogic::Donate(1);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "今日捐献次数已用完");
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_PERSONAL), "");
}

TEST_F(GuildGrowthTest, SkillsAreResearchedAndThenStudied)
{
    using enum GroupSkillViewType;
    const auto cell = [](GroupSkillViewType viewType)
    { return GroupSkillCell::GetGroupSkillCellList(viewType, groupproto::ATTACK).front(); };
    const auto level = [&](GroupSkillViewType viewType)
    {
        // Fetched anew on each call, because a cell is a copy and keeps the levels it was made
        // with.
        const GroupSkillCell now = cell(viewType);
        return std::to_string(now.currLevel) + "/" + std::to_string(now.maxLevel) + (now.isTouch ? " offered" : "");
    };
    EXPECT_EQ(level(DISCUSS), "0/3 offered");
    EXPECT_EQ(level(LEARN), "0/3");
    AtServer([](LocalServer::Player& player) { player.Give(7, 100); });

    bool isDone = false;
    cell(DISCUSS).Operate(DISCUSS, [&] { isDone = true; });
    StepUntil([&] { return isDone; });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_SKILL), "08 10 18 01 20 01");
    EXPECT_EQ(level(DISCUSS), "1/3 offered");
    // One researched level opens one level for study, so LEARN goes from "0/3" to "0/3 offered".
    EXPECT_EQ(level(LEARN), "0/3 offered");

    // Without this the next wait would end at once.
    isDone = false;
    cell(LEARN).Operate(LEARN, [&] { isDone = true; });
    StepUntil([&] { return isDone; });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_SKILL), "08 11 18 01 20 01");
    EXPECT_EQ(level(LEARN), "1/3 offered") << "the server refuses it";
    cell(LEARN).Operate(LEARN);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "帮派还没有研究到这一级");

    GroupSkillCell last = cell(LEARN);
    // Only this copy is raised to its maxLevel of 3, and the refusal comes at once, with no wait
    // for the server.
    last.currLevel = 3;
    last.Operate(LEARN);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "已经学习到最高等级");

    Logout();
    EXPECT_EQ(level(DISCUSS), "0/3");
}
