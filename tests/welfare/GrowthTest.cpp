/*
 * Tests the titles that a player gains with fighting power and materials, and the pop-up that
 * counts up a rise in power. GrowthTest sets power and pills at the local server and waits for the
 * client to agree, or hands a made-up state straight to FightUpDataMgr where the server would not
 * give one. The PowerTipTest cases go through the queue of pop-ups instead: FightUpTipView::Show()
 * puts a rise in it, and ExecutePopupEvent() with ToShow brings up what is next unless another
 * pop-up is still open.
 */
#include "core/UIEventMgr.h"
#include "engine/ui/Widget.h"
#include "hero/FightPowerHelper.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/GameData.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "tables/fightup/fightup.h"
#include "welfare/growth/FightUpDataHolder.h"
#include "welfare/growth/FightUpDataMgr.h"
#include "welfare/growth/FightUpTipView.h"
#include "welfare/growth/UIFightUpMainViewLogic.h"
#include "welfare/growth/UIFightUpMethodViewLogic.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;

namespace
{

constexpr int32_t Pill = 801001;
const std::string Window = "UI_FightUpMain/offset/";

std::string TitleKey()
{
    // "none" means that the client has no record at all, as after a logout; "0" is the title he
    // begins with.
    const auto title = FightUpDataHolder::Instance().Get();
    return title ? title->UserTitleID() : "none";
}

std::string Tip()
{
    return UiDriver::Text("UI_MsgTips/LblContent");
}

} // namespace

class GrowthTest : public ServerTest
{
protected:
    /// Of his whole lineup.
    void SetPower(int32_t power) const
    {
        // The power of a lineup is a sum, so the player's own record gets all of it and the others
        // get 0. The totals are worked out afterwards from the changed records.
        AtServer(
            [power](LocalServer::Player& player)
            {
                for (const std::string& role : player.records.Ids(DataSyn::ROLE_ATTR_ITEM))
                {
                    player.records.Change(DataSyn::ROLE_ATTR_ITEM, role)["fighting"] = role == player.id ? power : 0;
                }
                player.UpdateTotals();
            });
        StepUntil([power] { return FightPowerHelper::GetNormalCopyFiveRoleFightPower() == power; });
    }
    void SetPills(int32_t count) const
    {
        AtServer(
            [count](LocalServer::Player& player)
            {
                // He first pays all he has, so that the new count is exact: after 4 pills, asking
                // for 5 gives 5 and not 9.
                player.Pay(Pill, player.Amount(Pill));
                player.Give(Pill, count);
            });
        StepUntil([count] { return Owned(Pill) == count; });
    }
    static void Open()
    {
        UIFightUpMainViewLogic::Show();
        StepUntil([] { return Views().IsOnShowing(ViewID::FightUpMain); });
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); }); // it asks once more
        StepFor(0.5f);
    }
};

TEST_F(GrowthTest, TheNextTitleTakesPowerAndMaterials)
{
    StepUntil([] { return TitleKey() == "0"; });
    // Both are one short of the 5000 power and 5 pills that the title takes. The tip names the
    // power, which is checked before the materials, and only with 5000 does the lack of pills come
    // up.
    SetPower(4999);
    SetPills(4);
    Open();
    Picture("FightUp");
    EXPECT_EQ(UiDriver::Text(Window + "FightTab/PromotionCost/Progress/Num"), "4999/5000");
    UiDriver::Click(Window + "FightTab/PromotionCost/Advance");
    EXPECT_EQ(Tip(), "战力不足，不能进阶");
    SetPower(5000);
    UiDriver::Click(Window + "FightTab/PromotionCost/Advance");
    EXPECT_EQ(Tip(), "材料不足，不能进阶");

    SetPills(5);
    int32_t refreshed = 0;
    // Register() returns the action that ends the listening. It is called at the end of the test,
    // because the listener writes to a local variable.
    const RemovalAction listening = UIEventMgr::Register("Refresh_Title", [&] { ++refreshed; });
    UiDriver::Click(Window + "FightTab/PromotionCost/Advance");
    StepUntil([] { return Views().IsOnShowing(ViewID::FightUpAdward); });
    EXPECT_EQ(TitleKey(), "1");
    EXPECT_EQ(refreshed, 1);
    // The pills are spent on the title. The power is not: further down 5000 stands against the
    // 11000 for the next one.
    EXPECT_EQ(Owned(Pill), 0);
    SceneObject* const award = Views().GetView(ViewID::FightUpAdward)->Owner();
    // The contents of the award window appear only after a while, somewhere between 1.4 and 1.9
    // seconds.
    StepFor(1.4f);
    EXPECT_FALSE(award->FindChild("offset")->IsActive());
    StepFor(0.5f);
    EXPECT_TRUE(award->FindChild("offset")->IsActive());
    EXPECT_EQ(UiDriver::Text("UI_FightUpAdward/offset/PrivilegeScroll View/Grid"), "点亮称号：小有名气")
        << "the new one";
    EXPECT_EQ(award->FindChild("offset/PromotionAward/Table")->ChildCount(), 2);
    Picture("FightUpAward");
    Views().CloseView(ViewID::FightUpAdward);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text(Window + "FightTab/PromotionCost/Progress/Num"), "5000/11000");
    listening();
}

TEST_F(GrowthTest, AnUpgradeIsOnlyAskedForWhenNothingIsLacking)
{
    constexpr uint32_t Gold = 2;
    constexpr uint32_t Power = 3;
    SetPower(100);
    AtServer(
        [](LocalServer::Player& player)
        {
            // What he had is paid away first, so that he owns just two stacks of the same pill, 3
            // and 4, which make 7 together.
            player.Pay(Pill, player.Amount(Pill));
            for (const int32_t count : {3, 4})
            {
                const std::string id = "stack" + std::to_string(count);
                player.records.Change(DataSyn::USER_ITEM_BAG, id) = {
                    {"id", id}, {"modelId", Pill}, {"count", count}, {"allExtendAttr", Json::Object()}};
            }
        });
    StepUntil([] { return Owned(Pill) == 7; });

    struct Case
    {
        bool hasNext;
        uint32_t power;
        std::vector<std::pair<uint32_t, uint32_t>> materials;
        std::string answer;
    };
    // Power is compared before the materials, and 100 of 100 is enough. Needing 5 pills fails
    // although he owns 7, while 3 are covered by the first stack. The million in the fifth case is
    // no hindrance, since Power isn't counted as a material.
    const Case cases[] = {
        {false, 0, {}, "已经是最高称号"},
        {true, 101, {}, "战力不足，不能进阶"},
        {true, 100, {}, "asked"},
        {true, 100, {{Gold, 100}, {Pill, 5}}, "材料不足，不能进阶"}, // the first stack alone counts
        {true, 100, {{Gold, 100}, {Pill, 3}, {Power, 1'000'000}}, "asked"},
        {true, 100, {{Gold, 1'000'000'000}}, "材料不足，不能进阶"},
    };
    std::string answer;
    ReplacedMethods replaced;
    // A press that passes the checks ends up here, so it leaves "asked" behind and the award
    // window isn't opened.
    replaced.Add("UIFightUpAdwardViewLogic", "Show", [&answer] { answer = "asked"; });
    Open();
    for (const Case& each : cases)
    {
        // A new state is made for each case and given to the manager, which updates the open
        // window without the server.
        auto state = std::make_shared<FightGrowth::UserFightingGrowthSynData>();
        state->set_hasnexttitle(each.hasNext);
        state->set_fightingrequired(each.power);
        for (const auto& [item, count] : each.materials)
        {
            state->add_upgradeitemrequired()->set_itemcfgid(item);
            // The entry just added is the last one, so rbegin() reaches it again to set its count.
            state->mutable_upgradeitemrequired()->rbegin()->set_itemcount(count);
        }
        FightUpDataMgr::Instance().UpdateFightGrowthData(state);
        SceneObject* const group =
            Views().GetView(ViewID::FightUpMain)->Owner()->FindChild("offset/FightTab/PromotionCost");
        EXPECT_EQ(group->IsActive(), each.hasNext);
        group->SetActive(true); // so that the last title can be tried too
        answer.clear();
        UiDriver::Click(Window + "FightTab/PromotionCost/Advance");
        // An empty answer means that the replaced function wasn't called, and then the tip must
        // tell why.
        EXPECT_EQ(answer.empty() ? Tip() : answer, each.answer) << each.power;
    }
}

TEST_F(GrowthTest, TitlesTurnInARing)
{
    Open();
    UiDriver::Click(Window + "ButtonList/BtnTitle");
    StepFor(0.5f);
    Picture("FightUpTitles");
    const SceneObject* const ring =
        Views().GetView(ViewID::FightUpMain)->Owner()->FindChild("offset/MiddlePanel/Scroll View");
    /// The place of each title, and how well it is seen.
    const auto looks = [ring]
    {
        constexpr float Width = 190;
        std::string text;
        for (const SceneObject* slot : ring->Children())
        {
            // The middle of the ring is at x = 0 and gets the number 3; 190 to the right is 4, and
            // 380 to the left is 1. The text keeps the order of the slots, so a slot can be
            // followed from one turn to the next.
            text += fmt::format("{}:{} ", std::lround(slot->LocalPosition().x / Width) + 3,
                                slot->Get<engine::Widget>()->Alpha());
        }
        return text;
    };
    // The first title is in the middle and the next two are seen at half strength. The last three
    // slots have gone round to the left and are hidden, as no title comes before the first.
    EXPECT_EQ(looks(), "3:1 4:0.5 5:0.5 6:0 0:0 1:0 2:0 ");
    SceneObject* const tab = Views().GetView(ViewID::FightUpMain)->Owner()->FindChild("offset/TitleTab");
    EXPECT_FALSE(tab->FindChild("Lbtn")->IsActive()) << "there is none before the first";
    UiDriver::Click(Window + "TitleTab/Rbtn");
    // The second click comes before the turn has ended and must be ignored: the ring has moved by
    // one place, not by two.
    UiDriver::ClickAgain(); // too soon
    StepFor(0.5f);
    UiDriver::Click(Window + "ButtonList/BtnTitle"); // he is there already
    EXPECT_EQ(looks(), "2:0.5 3:1 4:0.5 5:0.5 6:0 0:0 1:0 ");
    EXPECT_EQ(tab->FindChild("RewardTable")->ChildCount(), 6) << "two rewards, and empty cells";
    // With the turn above these make six, which brings the seventh and last slot to the middle.
    for (int32_t i = 0; i < 5; ++i)
    {
        UiDriver::Click(Window + "TitleTab/Rbtn");
        StepFor(0.5f);
    }
    EXPECT_FALSE(tab->FindChild("Rbtn")->IsActive());
    EXPECT_EQ(looks(), "4:0 5:0 6:0 0:0 1:0.5 2:0.5 3:1 ");

    const auto state = std::make_shared<FightGrowth::UserFightingGrowthSynData>();
    // The ring has seven slots and 12 leaves 5 when divided by 7, so slot 5 goes to the middle.
    // Without a title to show, all slots are hidden.
    state->set_currentupkey("12"); // one that the table lacks
    FightUpDataMgr::Instance().UpdateFightGrowthData(state);
    EXPECT_EQ(looks(), "5:0 6:0 0:0 1:0 2:0 3:0 4:0 ");
}

TEST_F(GrowthTest, WaysLeadToTheirScreens)
{
    Open();
    const std::string first = Window + "FightTab/MethodScrollView/grid/FightUpPart_0/";
    UiDriver::Click(first + "GetBtn");
    StepFor(0.5f);
    Picture("FightUpMethod");
    const SceneObject* const channels =
        Views().GetView(ViewID::FightUpMethod)->Owner()->FindChild("offset/Scroll View/Channel");
    EXPECT_EQ(channels->ChildCount(), 3);
    // Gathers the screens in the order in which they are asked for. The functions below only write
    // their names here, so the real screens stay closed.
    std::string opened;
    ReplacedMethods replaced;
    replaced.Add("MainCopyLogic", "ShowNormalCopyView", [&opened] { opened += "levels "; });
    replaced.Add("RoleLogic", "Show", [&opened](const std::string&) { opened += "hero "; });
    UiDriver::Click(*channels->Child(0));
    UiDriver::Click("UI_FightUpMethod/offset/CloseBtn");
    StepFor(0.5f);
    UiDriver::Click(first + "UpgradeBtn");
    EXPECT_EQ(opened, "levels hero ");
}

TEST_F(GrowthTest, AShorterListOfWaysBeginsInSight)
{
    const auto show = [](uint32_t count)
    {
        const auto way = std::make_shared<FightGrowth::UserFightingGrowthWaySynData>();
        // Two ways are the channels 2 and 3, six are 2 to 7.
        for (uint32_t channel = 2; channel < 2 + count; ++channel) // the first one leads to the levels
        {
            way->add_gainway(channel);
        }
        UIFightUpMethodViewLogic::Show(way, 0);
        StepFor(0.5f);
        return Views().GetView(ViewID::FightUpMethod)->Owner()->FindChild("offset/Scroll View/Channel");
    };
    const SceneObject* const channels = show(6);
    // Pulls the third way up to where the first one was, so that the long list is left scrolled by
    // two rows when the window is closed.
    UiDriver::Drag(UiDriver::PointOf(*channels->Child(2)), UiDriver::PointOf(*channels->Child(0)));
    StepFor(0.5f);
    UiDriver::Click("UI_FightUpMethod/offset/CloseBtn");
    StepFor(0.5f);
    // The check is only worth something if the same list is used again, since a new one could not
    // have kept the old scrolling. The click at the end reaches the first way only when that is
    // back in sight.
    ASSERT_EQ(show(2), channels);
    Picture("FightUpFewWays");
    std::string opened;
    ReplacedMethods replaced;
    replaced.Add("MainCopyLogic", "ShowNormalCopyView", [&opened] { opened = "levels"; });
    UiDriver::Click(*channels->Child(0));
    EXPECT_EQ(opened, "levels");
}

TEST_F(GrowthTest, NothingIsLeftForTheNextPlayer)
{
    Open();
    // Taken before the logout, as it is this very stream that must be closed, whatever the manager
    // hands out later.
    const auto stream = FightUpDataMgr::Instance().DataStream();
    Logout();
    EXPECT_FALSE(stream.isOpen());
    EXPECT_FALSE(FightUpDataMgr::Instance().GetData().Get<FightGrowth::UserFightingGrowthSynData>());
    EXPECT_EQ(TitleKey(), "none");
}

// --- the pop-up for a rise

using PowerTipTest = PlayerTest;

TEST_F(PowerTipTest, RisesThatWaitAreShownAsOne)
{
    // The reward is queued and then brought up first, so that the rises have something to wait
    // for.
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, {{.itemID = Pill, .itemNum = 1}},
                                    {.showAtOnce = false});
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    // The two numbers are the new power and how much it has grown, so {1050, 50} began at 1000.
    // The next rise joins it while it waits: 1000 to 1100, shown as +100.
    EXPECT_TRUE(FightUpTipView::Show({1050, 50}));
    EXPECT_TRUE(FightUpTipView::Show({1100, 50}));
    // An open reward window holds the queue, so this changes nothing. Closing the reward is what
    // lets the rise through.
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    EXPECT_FALSE(Views().IsOnShowing(FightUpTipView::Id));
    Views().CloseView(ViewID::UIRewardInfo);
    StepFor(0.3f);
    ASSERT_TRUE(Views().IsOnShowing(FightUpTipView::Id));
    Picture("FightUpTip");
    EXPECT_EQ(UiDriver::Text("UI_FightUpTip/offset/Label2"), "+100");
    EXPECT_EQ(UiDriver::Text("UI_FightUpTip/offset/Label"), "1000");
    StepFor(1);
    const int32_t halfway = std::stoi(UiDriver::Text("UI_FightUpTip/offset/Label"));
    // The limits are wide, because the exact number depends on how the frames fall.
    EXPECT_GT(halfway, 1020);
    EXPECT_LT(halfway, 1080);
    StepFor(0.9f);
    EXPECT_EQ(UiDriver::Text("UI_FightUpTip/offset/Label"), "1100");
    StepFor(1);
    EXPECT_FALSE(Views().IsOnShowing(FightUpTipView::Id)) << "it closes by itself";

    FightUpTipView::Show({1150, 50});
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    StepFor(1);
    // The rise to 1150 is on show already, so this one can't join it and waits for a turn of its
    // own. The reward is queued after it and yet comes first.
    FightUpTipView::Show({1180, 30});
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, {{.itemID = Pill, .itemNum = 1}},
                                    {.showAtOnce = false});
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo));
    StepFor(2.5f);
    EXPECT_FALSE(Views().IsOnShowing(FightUpTipView::Id));
    ASSERT_TRUE(Views().IsOnShowing(ViewID::UIRewardInfo)) << "it has waited for the end of the rise";
    Views().CloseView(ViewID::UIRewardInfo);
    // A single step after the reward is closed must be enough for the waiting rise to appear. It
    // shows its own +30, not a sum with the earlier 50.
    Step();
    EXPECT_EQ(UiDriver::Text("UI_FightUpTip/offset/Label2"), "+30");
    StepFor(3.5f);
    EXPECT_FALSE(Views().IsOnShowing(FightUpTipView::Id));

    // Refused are a list with nothing in it, one that lacks the growth, and a growth of 0.
    for (const std::vector<int32_t>& none : {std::vector<int32_t>{}, {1100}, {1100, 0}})
    {
        EXPECT_FALSE(FightUpTipView::Show(none));
    }
}

TEST_F(PowerTipTest, CountsAsFastAsTheTableSays)
{
    // Shows a rise and gathers the different numbers it passes, until it closes or fifty have been
    // seen. The steps are short so that none is missed. Once two numbers are there, meanwhile is
    // called after each step until a third one comes.
    const auto count = [](const std::vector<int32_t>& rise, const std::function<void()>& meanwhile = {})
    {
        FightUpTipView::Show(rise);
        Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
        std::vector<std::string> shown;
        while (Views().IsOnShowing(FightUpTipView::Id) && shown.size() < 50)
        {
            if (const std::string text = UiDriver::Text("UI_FightUpTip/offset/Label");
                shown.empty() || shown.back() != text)
            {
                shown.push_back(text);
            }
            Step(0.01f);
            if (meanwhile && shown.size() == 2)
            {
                meanwhile();
            }
        }
        return shown;
    };
    // A row holds for rises between its two limits, and its speed is what one count adds. A rise
    // of 50 fits the first two rows and takes 20 from the later one, so it runs past its goal to
    // 1060 and is then set to 1050. A rise of 70 has speed 0 and jumps to the end at once, while 3
    // goes up one by one.
    CONFIG_fightup::fightup::Load("key,remarks,fightingmin,fightingmax,speed\n1,,1,60,1\n2,,50,60,20\n3,,70,70,0\n");
    EXPECT_THAT(count({1050, 50}), ElementsAre("1000", "1020", "1040", "1060", "1050")) << "the last row counts";
    EXPECT_THAT(count({1070, 70}), ElementsAre("1000", "1070"));
    EXPECT_THAT(count({1003, 3}), ElementsAre("1000", "1001", "1002", "1003"));
    // 1020 is already beyond the new goal, so the next number is 1010 itself.
    EXPECT_THAT(count({1050, 50}, [] { FightUpTipView::StopAt(1010); }), ElementsAre("1000", "1020", "1010"))
        << "it has fallen meanwhile";
    // The made-up rows must not stay for the tests that run later.
    CONFIG_fightup::fightup::UnLoad();
}
