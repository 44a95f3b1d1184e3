/*
 * Plays the daily worship through its window, with the fixture holding the date, the player's
 * power and the opening of a statue under control. A test either clicks like a player and lets the
 * local server answer, or hands a hand-made response straight to the message handler to reach
 * states that this server is not asked for. The outcome is read from labels, colours and the
 * number of requests sent. What a step has changed on the server must have reached the client
 * before the next click, so the helpers wait for it.
 */
#include "core/UIEventMgr.h"
#include "engine/ui/Pictures.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "ui/SpriteUtil.h"
#include "welfare/WelfareTest.h"
#include "welfare/worship/NetMsg_Worship.h"
#include "welfare/worship/UIWorshipDataMgr.h"
#include "welfare/worship/UIWorshipLogic.h"
#include "welfare/worship/UIWorshipMainList.h"
#include "welfare/worship/UIWorshipView.h"

using MsgDef::MSG_Worship;
using namespace WorshipService;

namespace
{

const std::string WorshipWindow = "UI_Worship/offset/";
const std::string WorshipButton = WorshipWindow + "MainInfo/Other/WorshipButton";

class Worship : public WelfareTest
{
protected:
    // Leaves a test with the worship state already received, so it may open the window or
    // overwrite that state at once.
    Worship() : WelfareTest(MSG_Worship)
    {
        // Two tests later move on to one second past the following midnight, which makes this day
        // the one that ends.
        SetDate("2028-02-04T10:00:00");
        StepUntil([] { return UIWorshipDataMgr::Instance().GetWorshipInfo() != nullptr; });
    }
    // Changes the record on the server and returns once the client has the same value. Without the
    // wait, a click that follows could still be judged by the old power.
    void SetPower(int32_t power) const
    {
        AtServer([power](LocalServer::Player& player)
                 { player.records.Change(DataSyn::USER_GAME_DATA, player.id)["power"] = power; });
        StepUntil([power] { return Player().Power() == power; });
    }
    // Needs somebody to worship, for otherwise the window stays shut and the first wait is not
    // met. The settling at the end lets the window's own requests be answered before a test
    // clicks.
    static void Open(eCareerType statue = eCareerType::Warrior)
    {
        UIWorshipLogic::Show(static_cast<int32_t>(statue));
        StepUntil([] { return Views().IsOnShowing(UIWorshipView::Id); });
        Settle();
    }
    // Judges by the red part of the button's tint: 1.0 is a button in full colour, below 0.7
    // counts as greyed out.
    static bool IsGrey()
    {
        return engine::SceneObject::Find(WorshipButton)->Get<engine::Widget>()->GetColor().r < 0.7f;
    }
};

// Goes through one day and into the next: declined at high power, done once, refused the second
// time, open again after midnight.
TEST_F(Worship, BringsPowerOnceADay)
{
    // The worship below lifts the power from 580 to 600, a gain of 20. From 595 that would make
    // 615, and the window asks before it goes beyond the limit.
    SetPower(595);
    Open();
    StepUntil([this] { return SentCount() > 0; }); // the window has asked for the worshippers
    // Taken after the window's own request, so that a difference from here on comes from the
    // worship button.
    const int32_t before = SentCount();
    Click(WorshipButton);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "体力将超过上限，是否继续膜拜？");
    Click("UI_MsgBox/offset/LeftButton");
    EXPECT_EQ(SentCount(), before);

    SetPower(580);
    Picture("Worship");
    EXPECT_FALSE(IsGrey());
    Click(WorshipButton);
    // In protobuf's encoding this is field 1 with value 1 and field 2 with value 0; the zero is
    // written out too.
    EXPECT_EQ(Sent(MSG_Worship), "08 01 10 00");
    EXPECT_EQ(Player().Power(), 600);
    AwaitReward();
    Picture("WorshipReward");
    CloseReward();
    EXPECT_TRUE(IsGrey());
    // The second attempt ends in the client: a tip appears and the count stays at the one request
    // of the first.
    Click(WorshipButton);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "今日已经膜拜过了");
    EXPECT_EQ(SentCount(), before + 1);
    EXPECT_FALSE(UIWorshipDataMgr::Instance().CanWorship());

    // The window stays open over midnight, so the button has to regain its colour without being
    // reopened.
    SetDate("2028-02-05T00:00:01");
    StepUntil([] { return UIWorshipDataMgr::Instance().CanWorship(); });
    Settle();
    EXPECT_FALSE(IsGrey());
}

// The champion comes from a response built here, so his name, sex and suit do not depend on the
// server's residents.
TEST_F(Worship, TheChampionsSuitIsMarkedRightBehindHisName)
{
    Open();
    WorshipResponse state;
    state.set_requesttype(WORSHIP_STATE);
    WorshipInfo& champion = *state.add_byworshippedlist();
    champion.set_username("玉鼎");
    champion.set_sex(1);
    champion.mutable_fashionusage()->set_suitid(900004);
    NetMsg_Worship::OnWorshipMsg(state);
    const engine::SceneObject& mark = *UiDriver::Find(WorshipWindow + "MainInfo/PlayerLevel/Sprite");
    EXPECT_EQ(mark.Get<engine::Sprite>()->SpriteName(), "suit_mark_2");
    // The name has just two characters, and a mark that follows the end of the text therefore lies
    // left of 110.
    EXPECT_LT(mark.LocalPosition().x, 110);
}

// Looks at the same first row twice, once with the player himself in it and once with somebody
// else, because a click on the name leads to different places.
TEST_F(Worship, ADrawerListsThoseWhoDid)
{
    SetPower(100);
    Open();
    Click(WorshipButton);
    CloseReward();
    Click(WorshipWindow + "MainInfo/WorshipInfoButton");
    Picture("WorshipDrawer");
    const std::string row = WorshipWindow + "InfoList/Scroll View/Table/PART_WorshipMainItem(Clone)/";
    EXPECT_EQ(UiDriver::Text(row + "nameLabel"), "阿福");
    EXPECT_EQ(UiDriver::Text(row + "Head/numLabel"), "20");
    Click(row + "nameLabel");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "这是你自己");

    WorshipResponse others;
    others.set_requesttype(PUSH_WORSHIP_LIST);
    others.set_worshipcareer(1);
    WorshipInfo& other = *others.add_worshiplist();
    other.set_userid("resident3");
    // The name begins with what a label could take for an underline tag; it has to appear as plain
    // characters.
    other.set_username("[u]赤精子");
    other.set_canreceive(true);
    other.set_imageid("head_3_1");
    other.set_headframe("headbox_2");
    NetMsg_Worship::OnWorshipMsg(others);
    const auto worshippers = UIWorshipDataMgr::Instance().GetWroshipperdList(eCareerType::Warrior);
    EXPECT_EQ(UIWorshipUtils::GetWorshipperdCount(worshippers), 1);
    UIWorshipLogic::UpdateWorshipState(false);
    Settle();
    EXPECT_EQ(UiDriver::Text(row + "nameLabel"), "[u]赤精子") << "his name as he wrote it";
    Click(row + "nameLabel");
    // Stops here on failure, since the lookups below need the objects of this view.
    ASSERT_TRUE(Views().IsOnShowing(ViewID::UIChatRoleInfo));
    EXPECT_EQ(UiDriver::Find("UI_ChatRoleInfo/offset/Head")->Get<engine::Picture>()->MainTexture(),
              SpriteUtil::GetHeadImageTexture("head_3_1"));
    // The frame's id and its sprite differ in name and number: headbox_2 is drawn with
    // head_frame_3.
    EXPECT_EQ(UiDriver::Find("UI_ChatRoleInfo/offset/HeadFrame")->Get<engine::Sprite>()->SpriteName(), "head_frame_3");
}

// Keeps the drawer open over midnight and expects its rows to go.
TEST_F(Worship, ANewDayBeginsWithoutYesterdaysWorshippers)
{
    constexpr eCareerType Career = eCareerType::Magican; // no resident's
    AtServer([](LocalServer::Player& player)
             { player.SetHero(player.id, "careerType", static_cast<int32_t>(Career)); });
    SetPower(100);
    Open(Career);
    Click(WorshipButton);
    CloseReward();
    Click(WorshipWindow + "MainInfo/WorshipInfoButton");
    // The table is held by reference across the change of day, so the same object has to lose its
    // row.
    const engine::SceneObject& rows = *UiDriver::Find(WorshipWindow + "InfoList/Scroll View/Table");
    EXPECT_EQ(rows.ChildCount(), 1);
    SetDate("2028-02-05T00:00:01");
    // The right to worship serves as the sign that the new day's state has come; the settling
    // gives the rows time to follow.
    StepUntil([] { return UIWorshipDataMgr::Instance().CanWorship(); });
    Settle();
    EXPECT_EQ(rows.ChildCount(), 0);
}

TEST_F(Worship, NeedsALevelAndSomebodyToWorship)
{
    WorshipResponse nobody;
    nobody.set_requesttype(WORSHIP_STATE);
    nobody.set_canworship(true);
    NetMsg_Worship::OnWorshipMsg(nobody);
    EXPECT_TRUE(UIWorshipDataMgr::Instance().GetWorshipInfo()) << "a state without players leaves them as they are";
    // The same response without players, now sent as the list itself, does empty the statues; that
    // is why the window refuses to open below.
    nobody.set_requesttype(BY_WORSHIPPED_LIST);
    int32_t statues = 0;
    // Declared after the counter that the listener refers to, and so destroyed before it.
    RemovalActions listening;
    listening += UIEventMgr::Register("StatueUpdate", [&] { ++statues; });
    NetMsg_Worship::OnWorshipMsg(nobody);
    EXPECT_EQ(statues, 1);
    const int32_t before = SentCount();
    // Called directly, because Open would wait for a window that does not come.
    UIWorshipLogic::Show(2);
    Settle();
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "没有可以膜拜的玩家");
    EXPECT_FALSE(Views().IsOnShowing(UIWorshipView::Id));
    EXPECT_EQ(SentCount(), before);

    WorshipResponse refusal;
    refusal.set_requesttype(WORSHIP);
    refusal.set_resulttype(FAIL);
    refusal.set_canworship(false);
    NetMsg_Worship::OnWorshipMsg(refusal);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "操作失败，请稍后重试");
    EXPECT_TRUE(UIWorshipDataMgr::Instance().canWorship());

    UIWorshipIntroLogic::Show();
    StepFor(0.3f);
    Picture("WorshipRules");
    Click("UI_WorshipIntro/offset/BtnClose");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::WorshipIntro));
}

} // namespace
