/*
 * Drives the guild dungeon's loot windows: applying for items, handing them out, the log of
 * rewards given, the damage ranking and the lists of drops. The client is fed from two sides, by
 * replies fixed with server.SetReply and by records pushed with Sync; the tests then click by UI
 * path and check texts and, at some steps, the bytes of the last request. A reply has to be set
 * before the step that makes the client ask for it. The loot records of chapter 401 take their
 * versions from one shared counter, so a later record is also a newer one.
 */
#include "engine/ui/Slider.h"
#include "engine/ui/Widget.h"
#include "guild/GuildTest.h"
#include "guild/dungeon/ChoseDistMemberView.h"
#include "guild/dungeon/GroupCopyFoundItemView.h"
#include "guild/dungeon/GroupCopyHurtListView.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyRewardDistView.h"
#include "guild/dungeon/GroupCopyWarPriceView.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <fmt/format.h>

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

namespace
{

// The tests read the value as a fraction of the full bar, from 0 to 1. The path must lead to an
// object with a ProgressBar, for neither lookup is checked here.
float BarAt(const std::string& path)
{
    return UiDriver::Find(path)->Get<engine::ProgressBar>()->Value();
}

} // namespace

/// Each request is granted. What the windows show comes with records and replies of the test's own.
class GuildDungeonLootTest : public GuildTest
{
protected:
    // The success carries no ranking or other data. A test that needs some sets its own reply for
    // the same message, as the damage ranking does.
    GuildDungeonLootTest()
    {
        GroupCopyCmd::GroupCopyCmdRspMsg reply;
        reply.set_issuccess(true);
        server.SetReply(MsgDef::MSG_GROUP_COPY_CMD, reply);
    }

    // An earlier request may still have NewUIWaiting on the screen, and a click made under it
    // might not reach the button. Use this instead of Click where the step before has sent
    // something.
    static void Tap(const std::string& path)
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        Click(path);
    }
    void Await(const std::string& view) const
    {
        // Being shown is only the beginning: the extra half second lets the window fill and settle
        // before its texts are read or its buttons clicked.
        StepUntil([&] { return IsShown(view); });
        StepFor(0.5f);
    }
    /// Of chapter 401: the player applies at 3.
    static void SyncLoot(const std::string& more = "")
    {
        // The second placeholder stands inside daMap, right behind the entry of 700011, so `more`
        // must be empty or begin with a comma. Doubled braces are fmt's escape for the single
        // braces of the JSON.
        Sync({{DataSyn::GROUP_ITEM_DROP_APPLY,
               fmt::format(R"({{"id":"401","chaterID":"401","daMap":{{"700011":{{"itemID":700011,
               "dropInfoList":[{{"count":3,"time":1}},{{"count":1,"time":2}}],"applyData":[
               {{"roleID":"A","applyTime":5}},{{"roleID":"{}","applyTime":3}},{{"roleID":"B","applyTime":9}}]}}{}}}}})",
                           GameData::MainRole()->UUID(), more),
               ++s_version}});
    }
    // Raised before use, so the first record carries 101 and the next 102. Being static, it goes
    // on counting through the tests of one run.
    static inline int32_t s_version = 100;
};

TEST_F(GuildDungeonLootTest, PlayersApplyForLoot)
{
    SyncLoot(R"(,"804003":{"applyData":[{"roleID":"A","applyTime":5}]})");
    GroupCopyWarPriceViewLogic::ShowView("401");
    Await("UI_GroupCopyApplyItem");
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_CMD), "08 02 22 03 34 30 31");
    const std::string row = "UI_GroupCopyApplyItem/Scroll View/Grid/Widget_";
    // The drops add up, 3 + 1 = 4. The place follows applyTime and not the order in the list: the
    // player's 3 comes before A's 5 and B's 9, though A is listed first.
    EXPECT_EQ(Text(row + "0/item/Item/Tips"), "掉落4件,你排在第1位");
    EXPECT_EQ(Text(row + "2/item/Item/Tips"), "已有1人申请");
    EXPECT_FALSE(IsShown(row + "1/item/Item/Tips"));
    // The buttons are named after the state and not after what they do. Btn_UnApply is there while
    // the player has not applied and sends the application; Btn_Apply takes its place once he has.
    EXPECT_FALSE(IsShown(row + "0/item/Btn_UnApply"));
    Picture("GuildDungeonLoot");

    // He already stands in line for 700011, so applying for 804003 brings up a question first.
    // Until it is answered, the last request is still the one sent when the window opened.
    Click(row + "2/item/Btn_UnApply");
    EXPECT_NE(Text("UI_MsgBox/offset/content").find("放弃"), std::string::npos);
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_CMD), "08 02 22 03 34 30 31") << "it asks first";
    Picture("GuildDungeonLootChange");
    Click("UI_MsgBox/offset/RightButton");
    StepUntil([&] { return SentInGuild(MsgDef::MSG_GROUP_COPY_CMD).starts_with("08 06"); });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_CMD), "08 06 22 03 34 30 31 2a 06 38 30 34 30 30 33");

    Tap(row + "0/item/Btn_Apply");
    Click("UI_MsgBox/offset/RightButton");
    StepUntil([&] { return SentInGuild(MsgDef::MSG_GROUP_COPY_CMD).starts_with("08 07"); });

    // An empty daMap takes away the drops and the applicants of the open window, his own
    // application included. That is why row 0 offers Btn_UnApply again, and why the request now
    // goes out without a question.
    Sync({{DataSyn::GROUP_ITEM_DROP_APPLY, R"({"id":"401","chaterID":"401","daMap":{}})", ++s_version}});
    EXPECT_FALSE(IsShown(row + "0/item/Item/Tips")) << "others change it too";
    Tap(row + "0/item/Btn_UnApply");
    StepUntil([&] { return SentInGuild(MsgDef::MSG_GROUP_COPY_CMD).starts_with("08 06"); });
}

TEST_F(GuildDungeonLootTest, LeadersHandLootOut)
{
    // Success without chapter data is the empty case: the label appears in place of a list. The
    // same message is filled further down and set again.
    GroupCopyAdmin::GroupCopyAdminComRspMsg reply;
    reply.set_issuccess(true);
    reply.mutable_applyinfo()->set_nexttime(7);
    server.SetReply(MsgDef::MSG_GROUP_COPY_ADMIN, reply);
    GroupCopyRewardDistViewLogic::Show();
    Await("UI_GroupCopyRewardDist");
    EXPECT_EQ(Text("UI_GroupCopyRewardDist/Label"), "没有可以分配的战利品");

    // Two chapters with three items each. Widget_0 will be 401, and its Widget_1 the second item
    // added, 804003.
    for (const char* const id : {"401", "402"})
    {
        auto& chapter = *reply.mutable_applyinfo()->add_chaterdata();
        chapter.set_chaterid(id);
        for (const int32_t item : {700011, 804003, 805002})
        {
            auto& data = *chapter.add_itemdata();
            data.set_itemid(item);
            data.set_applycount(2);
        }
    }
    // The damage also serves as the member's id, which keeps the three apart although they share a
    // name. Only the middle one may not receive anything.
    const std::pair<int64_t, bool> members[] = {{500'000, true}, {250'000, false}, {0, true}};
    for (const auto& [damage, canDist] : members)
    {
        auto& member = *reply.mutable_damageinfo()->add_applyrolelist();
        member.set_useid(std::to_string(damage));
        member.set_rolename("哪吒");
        member.set_lv(20);
        member.set_damage(damage);
        member.set_candist(canDist);
    }
    *reply.mutable_damageinfo()->add_unapplyrolelist() = reply.damageinfo().applyrolelist(0);
    server.SetReply(MsgDef::MSG_GROUP_COPY_ADMIN, reply);
    // The window is already open, so the new reply is of use only once something makes it ask
    // again. This record does, which is why the reply has to be set before it.
    SyncLoot(); // somebody has applied for more
    StepUntil([] { return IsShown("UI_GroupCopyRewardDist/Scroll View/Table/Widget_1"); });
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_GroupCopyRewardDist/Label"));
    Picture("GuildDungeonDistribution");

    Click("UI_GroupCopyRewardDist/Scroll View/Table/Widget_0/Grid/Widget_1/item/Btn_Detail");
    Await("UI_GroupCopyPriceApply");
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_ADMIN), "08 04 2a 09 0a 03 34 30 31 10 a3 89 31");
    StepFor(2);
    Picture("GuildDungeonMembers");
    const std::string row = "UI_GroupCopyPriceApply/Scroll View/ItemContainTable/Apply/Table/ChoseDistMemberItem_";
    // The bars are measured against the highest damage: 500,000 / 500,000 = 1, 250,000 / 500,000 =
    // 0.5 and 0 / 500,000 = 0.
    EXPECT_EQ(BarAt(row + "0/item/Progress"), 1);
    EXPECT_NEAR(BarAt(row + "1/item/Progress"), 0.5f, 0.11f);
    EXPECT_EQ(BarAt(row + "2/item/Progress"), 0);
    EXPECT_EQ(Text(row + "0/item/Item/Tips/Damage"), "500,000");
    EXPECT_EQ(Text(row + "2/item/Item/Tips/Damage"), "0");

    // Row 1 has candist false and is turned down at once with a toast. Row 0 gets the question and
    // then the success.
    Click(row + "1");
    EXPECT_EQ(Text("UI_MsgTips"), "该成员不符合分配条件");
    Click(row + "0");
    Click("UI_MsgBox/offset/RightButton");
    StepUntil([] { return Text("UI_MsgTips") == "分配成功"; });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_ADMIN).substr(0, 5), "08 04") << "the members again";

    Click("UI_GroupCopyPriceApply/closeBtn");
    // Asks for the members while their window is closed. The answer comes within the half second
    // and must not open the window again.
    ChoseDistMemberLogic::refreshView();
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_GroupCopyPriceApply")) << "closed before the answer came";
}

TEST_F(GuildDungeonLootTest, TheLogTellsWhoGotWhat)
{
    GroupCopyRewardDistLogLogic::Show();
    Await("UI_GroupCopyRewardDistLog");
    EXPECT_EQ(Text("UI_GroupCopyRewardDistLog/offset/Empty"), "还没有分配过奖励");
    Picture("GuildDungeonLootLogEmpty");
    Click("UI_GroupCopyRewardDistLog/offset/Exit");
    // The second record was captured 3,600,000 ms, an hour, before the first, and it takes row 0.
    // The first has no getType, and its row then says that the system gave the item out.
    Sync({{DataSyn::GROUP_COPY_REWARD, R"({"itemID":804003,"roleName":"[b]后来","captureTime":1766556000000})", 7},
          {DataSyn::GROUP_COPY_REWARD,
           R"({"itemID":700011,"roleName":"先到","captureTime":1766552400000,"getType":"手动分配"})", 8}});
    GroupCopyRewardDistLogLogic::Show();
    Await("UI_GroupCopyRewardDistLog");
    const std::string row = "UI_GroupCopyRewardDistLog/offset/Scroll View/Table/Widget_";
    EXPECT_EQ(Text(row + "0/Name"), "先到");
    EXPECT_EQ(Text(row + "1/DivideStle"), "系统分配");
    EXPECT_FALSE(IsShown("UI_GroupCopyRewardDistLog/offset/Empty"));
    Picture("GuildDungeonLootLog");
    // UPDATE_LIST replaces the whole list instead of adding to it, so one row is left of two, in
    // the window that is still open.
    Sync({{DataSyn::GROUP_COPY_REWARD, R"({"itemID":804003,"roleName":"又一个"})", 9, DataSyn::UPDATE_LIST}});
    EXPECT_EQ(Text(row + "0/Name"), "又一个");
    EXPECT_FALSE(IsShown(row + "1"));
}

TEST_F(GuildDungeonLootTest, TheMostDamageStandsOnTop)
{
    GroupCopyCmd::GroupCopyCmdRspMsg reply;
    reply.set_issuccess(true);
    // Pairs of damage in thousands and kill time, out of order on purpose. Sorted they are 950,
    // 900 at 10, 900 at 20, 500 and 0, with the player himself at 500.
    const std::pair<int64_t, int64_t> members[] = {{900, 20}, {900, 10}, {950, 30}, {0, 5}, {500, 5}};
    for (const auto& [damage, time] : members)
    {
        auto& member = *reply.mutable_hurtrank()->add_rankdata();
        member.set_rolename(damage == 500 ? Player().Name() : "[b]" + std::to_string(time));
        member.set_lv(20);
        member.set_damage(damage * 1000);
        member.set_killtime(time);
    }
    server.SetReply(MsgDef::MSG_GROUP_COPY_CMD, reply);
    GroupCopyHurtListViewLogic::Show("401");
    Await("UI_GroupCopyHarmRank");
    StepFor(1);
    Picture("GuildDungeonHurtList");
    const std::string row = "UI_GroupCopyHarmRank/offset/Scroll View/Table/GroupCopyHurtRankItem_";
    EXPECT_EQ(Text(row + "0/Number"), "950,000");
    EXPECT_NE(Text(row + "1/Name").find("10"), std::string::npos) << "of two alike the earlier";
    // The fourth row is the first one checked to have a written rank, index 3 + 1; the third has
    // no such label. Zero damage leaves the number empty instead of showing 0.
    EXPECT_EQ(Text(row + "3/RankLabel"), "4");
    EXPECT_EQ(Text(row + "4/Number"), "");
    EXPECT_FALSE(IsShown(row + "2/RankLabel"));
    EXPECT_EQ(BarAt(row + "0/Progress Bar"), 1);
    // Screen y grows upwards here, so the better row has the greater y.
    EXPECT_GT(UiDriver::PointOf(row + "0").y, UiDriver::PointOf(row + "1").y);
}

TEST_F(GuildDungeonLootTest, ChaptersShowWhatMayDrop)
{
    GroupCopyPerhapDropView::Show(GroupCopyMapRecordHolder::Instance().GetRecordListWithCfg().front());
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_GroupCopyDrop/offset/Title/Label"), "十绝阵");
    const std::string icon = "UI_GroupCopyDrop/offset/Scroll View/Table/Empety/Table/PartItemIcon_";
    // Icons count from 0: with 3 shown and 4 not, the chapter has four drops.
    EXPECT_TRUE(IsShown(icon + "3"));
    EXPECT_FALSE(IsShown(icon + "4"));
    Picture("GuildDungeonDrops");
    Click("UI_GroupCopyDrop/offset/Exit");

    GroupCopyFoundItemLogic::ShowFindItemView({{.itemID = 804003, .itemNum = 2}, {.itemID = 700011, .itemNum = 1}});
    StepFor(0.5f);
    Picture("GuildDungeonFoundItems");
    Click("UI_GroupCopyFindItem/offset/Sure");
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_GroupCopyFindItem"));
}

TEST_F(GuildDungeonLootTest, ItsWindowsGrowByNothing)
{
    SyncLoot();
    size_t afterTheSecond = 0;
    for (int32_t time = 1; time <= 5; ++time)
    {
        GroupCopyWarPriceViewLogic::ShowView("401");
        Await("UI_GroupCopyApplyItem");
        Tap("UI_GroupCopyApplyItem/closeBtn");
        GroupCopyPerhapDropView::Show(GroupCopyMapRecordHolder::Instance().GetRecordListWithCfg().front());
        StepFor(0.5f);
        Tap("UI_GroupCopyDrop/offset/Exit");
        GroupCopyRewardDistLogLogic::Show();
        Await("UI_GroupCopyRewardDistLog");
        Tap("UI_GroupCopyRewardDistLog/offset/Exit");
        StepFor(1);
        const size_t objects = engine::SceneObject::FindAll<engine::Widget>().size();
        // The first two rounds may still create things that are kept for later. The count after
        // round 2 is the measure, and rounds 3, 4 and 5 must end with exactly as many widgets.
        afterTheSecond = time == 2 ? objects : afterTheSecond;
        EXPECT_TRUE(time <= 2 || objects == afterTheSecond) << time << ": " << objects << " " << afterTheSecond;
    }
}
