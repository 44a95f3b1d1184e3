/*
 * Plays the monthly sign-in from the tap on a day to what the player then owns. SignIn opens the
 * window on a fixed date, taps day cells, and reads back the bytes sent, the goods owned and the
 * parts a cell shows. SignInData hands ready-made responses to SignDataMgr instead and looks at
 * the records, the scroll position and the tips. Time is an input here: a test moves the date,
 * waits until the data know the new day, and lets the window settle before it taps.
 */
#include "app/Settings.h"
#include "core/AppConst.h"
#include "core/GameController.h"
#include "core/GameManager.h"
#include "engine/ui/Layout.h"
#include "localserver/services/Emails.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SignService/SignService.pb.h"
#include "script/LuaManager.h"
#include "support/Folders.h"
#include "support/ReplacedMethods.h"
#include "welfare/WelfareTest.h"
#include "welfare/sign/NetMsg_Sign.h"
#include "welfare/sign/SignCfgHelper.h"
#include "welfare/sign/SignDataMgr.h"
#include "welfare/sign/UISign.h"
#include "welfare/sign/UISignLogic.h"
#include "welfare/sign/UISignTips.h"

#include <gmock/gmock.h>

using MsgDef::MSG_SIGN;
using namespace SignService;

namespace
{

const std::string SignWindow = "UI_Sign/offset/";

/// On the fourth of a February with 29 days, three of which he has missed.
class SignIn : public WelfareTest
{
protected:
    // The date comes before the request, so that the window opens on the month and day the tests
    // count on. Waiting for the view alone is not enough; Settle gives it time to finish before a
    // test reads its cells.
    SignIn() : WelfareTest(MSG_SIGN)
    {
        SetDate("2028-02-04T10:00:00");
        UISignLogic::RequestShowSign();
        StepUntil([] { return Views().IsOnShowing(UISign::Id); });
        Settle();
    }

    // A cell bears the same key as its record, with no leading zeros: day 4 is "2028_2_4".
    static std::string Day(int32_t day) { return SignWindow + "ScrollView/Grid/2028_2_" + std::to_string(day); }
    static void Tap(int32_t day) { Click(Day(day)); }
    /// What the cell says that can be done.
    static std::string StateOf(int32_t day)
    {
        // The names of all shown parts are joined without a separator, so comparing with one name
        // also proves that the other parts are hidden. A day to come shows none of them and gives
        // an empty text.
        std::string state;
        for (const char* part : {"Current", "SignYet/Already", "Double", "ReSign"})
        {
            state += UiDriver::IsShown(Day(day) + "/" + part) ? part : "";
        }
        return state;
    }
    // Gives one x for each active cell, so "xx" means two entries. Inactive children of the grid
    // do not count, and a missing grid gives an empty text.
    static std::string RewardsShown()
    {
        AwaitReward();
        std::string counts;
        const auto* const grid = engine::SceneObject::Find("UI_RewardInfo/Scroll View/mGrid");
        for (int32_t i = 0; grid && i < grid->ChildCount(); ++i)
        {
            counts += grid->Child(i)->IsActive() ? "x" : "";
        }
        return counts;
    }
    static std::string Box() { return UiDriver::Text("UI_MsgBox/offset/content"); }
};

TEST_F(SignIn, ADayBringsItsRewardAndAMissedOneCostsGold)
{
    Picture("SignIn");
    // The text ends in a blank because day 5 is still to come and adds nothing after it.
    EXPECT_EQ(StateOf(3) + " " + StateOf(4) + " " + StateOf(5), "ReSign Current ");
    // Redrawing must not make a tap count more than once: after five refreshes, the single tap on
    // day 4 may raise the sent count by one only.
    for (int32_t i = 0; i < 5; ++i)
    {
        UISignLogic::RefreshSignView();
    }
    const int32_t before = SentCount();
    const int32_t tickets = Owned(806001);
    Tap(4);
    // In protobuf's wire format, field 1 is the number 1 and field 2 is a text of 8 bytes, which
    // spell "2028_2_4".
    EXPECT_EQ(Sent(MSG_SIGN), "08 01 12 08 32 30 32 38 5f 32 5f 34");
    EXPECT_EQ(SentCount(), before + 1);
    EXPECT_EQ(Owned(806001), tickets + 3);
    AwaitReward();
    Picture("SignInReward");
    CloseReward();
    EXPECT_EQ(StateOf(4), "SignYet/Already");

    // The left button backs out and costs nothing. The price rises with each missed day that is
    // bought: 10 for the first and 20 for the second, so 30 are gone in the end.
    const int32_t gold = Player().Gold();
    Tap(3);
    EXPECT_THAT(Box(), testing::HasSubstr("10"));
    Click("UI_MsgBox/offset/LeftButton");
    EXPECT_EQ(Player().Gold(), gold);
    Tap(3);
    Click("UI_MsgBox/offset/RightButton");
    EXPECT_EQ(Player().Gold(), gold - 10);
    CloseReward();
    Tap(2);
    EXPECT_THAT(Box(), testing::HasSubstr("20"));
    Click("UI_MsgBox/offset/RightButton");
    EXPECT_EQ(Player().Gold(), gold - 30);
    CloseReward();
    // Days 4, 3 and 2 are signed by now; bought days count like the one signed in time.
    EXPECT_EQ(UiDriver::Text(SignWindow + "SignTitleBG/CountTitle/num"), "3");

    // The window stays open over midnight. The wait is for the data to turn to the new day, and
    // Settle then lets the cells follow.
    SetDate("2028-02-05T00:00:01");
    StepUntil([] { return SignDataMgr::Instance().IsState("2028_2_5", SignState::Today); });
    Settle();
    EXPECT_EQ(StateOf(5), "Current") << "at midnight, with the window open";
    const int32_t materials = Owned(804001);
    Tap(5);
    EXPECT_EQ(Owned(804001), materials + 3);
    AwaitReward();
    EXPECT_EQ(UiDriver::Text("UI_RewardInfo/Label2"), "VIP2可领取双倍奖励");
    CloseReward();
    // The single reward is paid, but the cell stays open for the second one, which needs VIP2.
    // Tapping it again must explain this and send nothing.
    EXPECT_EQ(StateOf(5), "Double");
    const int32_t sent = SentCount();
    Tap(5);
    EXPECT_THAT(Box(), testing::HasSubstr("VIP2"));
    Click("UI_MsgBox/offset/LeftButton");
    EXPECT_EQ(SentCount(), sent);

    Logout();
    EXPECT_TRUE(SignDataMgr::Instance().signRecords().empty()) << "the next player has a month of his own";
    Login();
}

TEST_F(SignIn, ATapJustBeforeMidnightIsNotLate)
{
    // Moves the server's clock right before the tap and does not wait for the client to learn of
    // it. The request thus names the old day but reaches the server two seconds into the next one.
    const auto tapAndArriveAt = [this](int32_t day, const char* time)
    {
        server.Run([time](LocalServer::World& world) { world.clock.Set(time); });
        Tap(day);
        CloseReward();
    };
    // Gold is watched over the whole test: had the server taken a late arrival for a missed day,
    // it would have charged for it.
    const int64_t gold = Player().Gold();
    const int32_t tickets = Owned(806001);
    tapAndArriveAt(4, "2028-02-05T00:00:02");
    EXPECT_EQ(Owned(806001), tickets + 3);

    // The last day is the harder case, as the request arrives not just on another day but in
    // another month.
    SetDate("2028-02-29T23:59:50");
    StepUntil([] { return SignDataMgr::Instance().IsState("2028_2_29", SignState::Today); });
    Settle();
    const int32_t pills = Owned(801001);
    tapAndArriveAt(29, "2028-03-01T00:00:02");
    EXPECT_EQ(Owned(801001), pills + 5);
    EXPECT_EQ(Player().Gold(), gold);
    // Days 4 and 29 make two signed days, which is the first step of the accumulated reward. It
    // was not claimed in the window, and exactly one mail is expected for it.
    AtServer(
        [](LocalServer::Player& player)
        {
            const auto& mails = player.states.Get<localserver::Mailbox>().mails;
            EXPECT_EQ(std::ranges::count(mails, "签到奖励", &localserver::Mail::title), 1) << "for two days";
        });
}

TEST_F(SignIn, VipsGetSomeRewardsTwice)
{
    SetDate("2028-02-05T10:00:00");
    AtServer([](LocalServer::Player& player) { player.SetVip(2); });
    // The level and the new day are waited for together, since a tap before both are known would
    // be judged by old data.
    StepUntil([] { return Player().Vip() == 2 && SignDataMgr::Instance().IsState("2028_2_5", SignState::Today); });
    NextNews(); // his new level
    const int32_t materials = Owned(804001);
    Tap(5);
    // Twice the 3 that a player without VIP gets for this day in the first test. Both halves come
    // from one tap and stand as two entries in the reward window.
    EXPECT_EQ(Owned(804001), materials + 6);
    EXPECT_EQ(RewardsShown(), "xx");
    CloseReward();
    EXPECT_EQ(StateOf(5), "SignYet/Already");

    // A missed day brings its reward once, and then once more.
    const int64_t coins = Player().Coin();
    // The first tap asks for gold and pays 5000. The second goes through without a box and pays
    // another 5000, which makes 10000 in all.
    Tap(2);
    Click("UI_MsgBox/offset/RightButton");
    EXPECT_EQ(Player().Coin(), coins + 5000);
    EXPECT_EQ(RewardsShown(), "x");
    CloseReward();
    Tap(2);
    EXPECT_EQ(Player().Coin(), coins + 10000);
    EXPECT_EQ(RewardsShown(), "x");
    CloseReward();
    EXPECT_EQ(StateOf(2), "SignYet/Already");
}

TEST_F(SignIn, EnoughDaysBringAReward)
{
    const std::string panel = SignWindow + "SignInfo/";
    // Lists the active cells in their order, with a blank after each name, so no cells at all give
    // an empty text.
    const auto cells = [&]
    {
        std::string names;
        for (const auto* cell : engine::SceneObject::Find(panel + "AccumulateReward/Scroll View/Grid")->Children())
        {
            names += cell->IsActive() ? cell->Name() + " " : "";
        }
        return names;
    };
    EXPECT_EQ(UiDriver::Text(panel + "AccumulateReward/count"), "0/2");
    EXPECT_EQ(cells(), "Cell_801001 Cell_1 ");
    Click(panel + "ReciveButton");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "累计签到天数不足");

    // One day signed in time and one bought back are enough for the first step of two days.
    Tap(4);
    CloseReward();
    Tap(3);
    Click("UI_MsgBox/offset/RightButton");
    CloseReward();
    EXPECT_TRUE(UiDriver::IsShown(panel + "ReciveButton/fx_ui_anniu_huang"));
    const int32_t pills = Owned(801001);
    Click(panel + "ReciveButton");
    EXPECT_EQ(Owned(801001), pills + 5);
    AwaitReward();
    Picture("SignInDays");
    CloseReward();
    // Claiming does not use up the signed days: the count stays at 2 while the goal moves from 2
    // to 5.
    EXPECT_EQ(UiDriver::Text(panel + "AccumulateReward/count"), "2/5");
    EXPECT_EQ(cells(), "Cell_805001 Cell_2 ");

    // This response goes straight to the handler and names no further reward, so both the old
    // cells and the glow on the button have to go.
    MsgSignResponse last;
    last.set_resultype(SIGN_REWARD_SUCCESS);
    NetMsg_Sign::OnMsgSignData(last);
    EXPECT_EQ(cells(), "") << "there are no more rewards this month";
    EXPECT_FALSE(UiDriver::IsShown(panel + "ReciveButton/fx_ui_anniu_huang"));
}

TEST_F(SignIn, TheServerCanRefuse)
{
    MsgSignResponse reply;
    reply.set_resultype(FAIL);
    reply.set_resultmsg("今天不行");
    // The server gives this prepared reply instead of working one out, so the day stays unsigned
    // and can be tapped again below.
    server.SetReply(MSG_SIGN, reply);
    Tap(4);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "今天不行");
    EXPECT_EQ(StateOf(4), "Current");

    // The reply still carries the text of the refusal above, yet the toast is the general one: the
    // server's own text is shown for FAIL, not for this result.
    reply.set_resultype(NULL_);
    server.SetReply(MSG_SIGN, reply);
    const int32_t before = SentCount();
    Tap(4);
    EXPECT_EQ(SentCount(), before + 2) << "it asks once more, not for ever";
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "签到失败");

    // Lack of money is answered with a box that offers a recharge, not with a toast.
    reply.set_resultype(NOT_ENOUGH_DIAMOND);
    server.SetReply(MSG_SIGN, reply);
    Tap(4);
    EXPECT_EQ(Box(), "元宝不足，是否前往充值？");
}

TEST_F(SignIn, TipsTellOfTheRulesAndOfDaysToCome)
{
    Click(SignWindow + "Instruction");
    Picture("SignInRules");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UISignTips_Instruction));
    Click("UI_SignInstruction/BG");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UISignTips_Instruction));

    std::string told;
    ReplacedMethods replaced;
    // The recorder stands in for the common tips window, so that no view opens and the arguments
    // can be compared as text.
    replaced.Add("CommonTipsLogic", "ShowCommonTipsView",
                 [&](engine::SceneObject*, const std::string& id, bool, const std::string& more, int32_t)
                 { told = id + " " + more; });
    Tap(5);
    EXPECT_EQ(told, "804001 本月5日签到可以领取");
    const ViewID shown = Views().GetCurrentShownViewId();
    Tap(28);
    EXPECT_EQ(told, "205001 本月28日签到可以领取") << "the hero of the month";
    EXPECT_EQ(Views().GetCurrentShownViewId(), shown);
}

// Works on the records without going through a tap. An entry reads "day,flag,flag", and the two
// flags together choose the state, as the table of cases below shows.
class SignInData : public PlayerTest
{
protected:
    static MsgSignResponse February(std::initializer_list<const char*> entries)
    {
        MsgSignResponse response;
        response.set_year(2028);
        response.set_month(2);
        for (const char* const entry : entries)
        {
            response.add_tagsigndata(entry);
        }
        return response;
    }
};

TEST_F(SignInData, EntriesThatMakeNoSenseAreLeftOut)
{
    struct Case
    {
        const char* entry;
        SignState state;
    };
    SignDataMgr& data = SignDataMgr::Instance();
    for (const Case& each : {
             Case{"2028_2_4,1,1", SignState::Today},
             {"2028_2_4,1,0", SignState::SecondGain},
             {"2028_2_4,0,1", SignState::Missed},
             {"2028_2_4,0,0", SignState::Complete},
             {"2028_2_4,2,0", SignState::ToCome},
             {"2028_2_4,1,2", SignState::ToCome},
             {"2028_2_4,1", SignState::ToCome},
             {"2028_2_4,x,1", SignState::ToCome},
             {"2028_2_30,1,1", SignState::ToCome},
             {"", SignState::ToCome},
         })
    {
        // Each response replaces the one before. Otherwise day 4 would keep an earlier state in
        // the cases that expect ToCome.
        EXPECT_TRUE(data.DealWithSignData(February({each.entry})));
        EXPECT_TRUE(data.IsState("2028_2_4", each.state)) << each.entry;
        // The records cover all 29 days whatever the entry says; a 30th of February adds none.
        EXPECT_EQ(data.signRecords().size(), 29) << each.entry;
    }
    data.DealWithSignData(February({"2028_2_1,0,0", "2028_2_2,1,0", "2028_2_3,0,1"}));
    // Day 1 is complete and day 2 has its first reward, so both count as signed; day 3 is missed
    // and does not.
    EXPECT_EQ(data.getSignCount(), 2);
    // Without a year and a month the response belongs to the month already held. Its list still
    // replaces the old one, so the count falls from 2 to 1.
    MsgSignResponse same;
    same.add_tagsigndata("2028_2_3,0,0");
    EXPECT_TRUE(data.DealWithSignData(same)) << "the month is still the same";
    EXPECT_EQ(data.getSignCount(), 1);

    MsgSignResponse beyond = February({});
    beyond.set_year(2099);
    EXPECT_FALSE(data.DealWithSignData(beyond)) << "nobody knows what there will be";
}

TEST_F(SignInData, AListThatIsTooLongBeginsWithTheNextSign)
{
    // Lists the days from 1 to pastDays in the given state, shows the view anew and returns the
    // height at which the list stands. By default those days are signed.
    const auto scrolledTo = [](int32_t pastDays, const char* state = ",0,0")
    {
        MsgSignResponse response = February({});
        for (int32_t day = 1; day <= pastDays; ++day)
        {
            response.add_tagsigndata(SignCfgHelper::DayKey(2028, 2, day) + state);
        }
        SignDataMgr::Instance().DealWithSignData(response);
        UISignLogic::ShowView();
        StepFor(0.5f);
        return engine::SceneObject::Find(SignWindow + "ScrollView")->LocalPosition().y;
    };
    const float top = scrolledTo(0);
    EXPECT_EQ(scrolledTo(28), top) << "all days are in sight";
    auto* const grid = engine::SceneObject::Find(SignWindow + "ScrollView/Grid")->Get<engine::Grid>();
    // Taller cells make the list longer than its window, without which there would be nothing to
    // scroll.
    grid->cellHeight = 120;
    grid->LayOutNow();
    // After 28 signed days the next sign is day 29, far down. After 3 it is day 4, still in sight
    // at the top. With 28 missed days it is day 1.
    EXPECT_GT(scrolledTo(28), top + 50);
    EXPECT_EQ(scrolledTo(3), top);
    EXPECT_EQ(scrolledTo(28, ",0,1"), top) << "he has signed on none of them";
}

TEST_F(SignInData, ScriptsShowTheRewardOfADay)
{
    // The scripts are started for real here, and the password has to be in place before their list
    // is read. It is shared by the whole program, so the test clears it at the end.
    AppConst::EncryptPassword = Settings::Read(InSource("settings/default.json"))->scriptListPassword;
    GameFramework::GameManager::Instance()->CheckExtractResource();
    StepFor(0.5f);
    GameController::Instance().FirstLogin();
    StepFor(0.5f);
    struct Case
    {
        const char* view;
        int32_t type;
        const char* day;
        const char* name;
        const char* intro;
    };
    for (const Case& each : {Case{"UISignTips_Item", 2, "2028_2_1", "经验丹", ""},
                             {"UISignTips_Item", 2, "2028_2_7", "哪吒灵魂石", ""},
                             {"UISignTips_Currency", 3, "2028_2_2", "", "可以用来购买各种物品"},
                             {"UISignTips_Hero", 4, "2028_2_28", "雷震子", ""}})
    {
        // The script sets the type and the day before it shows the view. The first case, for
        // instance, fills in 2, "2028_2_1" and UISignTips_Item.
        EXPECT_TRUE(RunScriptFile(folder.Write("tips.lua", fmt::format(R"(
            local tips = Quillmere.UISignTipsLogic.instance
            tips.signTipsType, tips.signId = {}, "{}"
            Quillmere.UISignTips.Show(Quillmere.ViewID.{}))",
                                                                       each.type, each.day, each.view))));
        StepFor(0.4f);
        Picture(std::string("SignInTips") + each.day);
        const std::string item = "UI_SignTips/Table/PART_SignTipsItem(Clone)/ItemName";
        // A case without a name skips the label, and one without an introduction skips that text.
        EXPECT_EQ(*each.name ? UiDriver::Text(item) : "", each.name) << log.All();
        if (*each.intro)
        {
            EXPECT_EQ(UiDriver::Text("UI_SignTips/S_ItemIntro"), each.intro);
        }
        UiDriver::Click("UI_SignTips/BG");
        StepFor(0.3f);
    }
    AppConst::EncryptPassword.clear();
}

} // namespace
