/*
 * Checks the widgets that show the player's own data: the bar with coins, gold and power, the note
 * that counts down to the next power point, and the head with name and level. Money and Power
 * write server records as JSON, Sync feeds them in, and Amounts and Note read the labels back. The
 * bar is a single instance, so UpdateWithObj has to attach it to a fresh layout before use. The
 * last case needs no player and works on widget depths alone.
 */
#include "WidgetTest.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Slider.h"
#include "maincity/UIMainHead.h"
#include "maincity/UIMainPowerTips.h"
#include "maincity/UIMainTopBar.h"
#include "maincity/UIMainUtils.h"
#include "playerdata/ChargeEntrance.h"
#include "playerdata/PowerInfoHolder.h"
#include "support/ForegroundRequests.h"
#include "support/ReplacedMethods.h"
#include "util/ColorUtils.h"

#include <gmock/gmock.h>

using engine::Label;
using engine::SceneObject;
using engine::Widget;
using testing::HasSubstr;

class PlayerWidgets : public WidgetTest
{
protected:
    static Record Money(int64_t coin, int32_t gold)
    {
        // Doubled braces are fmt's way to write a literal one, so Money(5, 5) gives
        // {"id":"me","coin":5,"gold":5}.
        return {DataSyn::MajorData, fmt::format(R"({{"id":"me","coin":{},"gold":{}}})", coin, gold)};
    }
    /// The power comes back: the next point and all of it in so many seconds.
    static Record Power(int32_t next, int32_t all)
    {
        return {DataSyn::POWER_INFO, fmt::format(R"({{"nTime":{},"tTime":{},"buyCount":1,"speed":360}})", next, all)};
    }
    static std::string Amounts()
    {
        // The two power labels are joined with nothing between them; the slash in "80/124" belongs
        // to the labels.
        return UiDriver::Text("Host/Part/AddCoin/money/mount") + " " +
               UiDriver::Text("Host/Part/AddDiamond/diamond/mount") + " " +
               UiDriver::Text("Host/Part/AddPower/chicken/Prisent_mount") +
               UiDriver::Text("Host/Part/AddPower/chicken/Largest_mount");
    }
    /// What the note under the power button says; empty while there is none.
    static std::string Note()
    {
        // Searches by name through the whole tree under Host, so it works without a path and finds
        // nothing once the note is gone.
        for (const Label* label : SceneObject::Find("Host")->GetAllInSubtree<Label>())
        {
            if (label->Name() == "timeTips")
            {
                return label->Text();
            }
        }
        return {};
    }
};

TEST_F(PlayerWidgets, BarFollowsThePlayerWhileItShows)
{
    SceneObject& bar = Host("city:ToolsBar");
    UIMainTopBar::UpdateWithObj(bar);
    Sync({base, user, game, Money(999999, 0)});
    UIMainTopBar::ToggleShowStatwByState(true);
    EXPECT_EQ(Amounts(), "999,999 0 80/124");

    // From a million on, coins are written in units of 万, ten thousand, with the rest cut off:
    // 1234567 / 10000 is 123.4567 and shows as 123万. Smaller amounts such as 12000 keep all their
    // digits.
    Sync({Money(1234567, 12000)});
    EXPECT_EQ(Amounts(), "123万 12,000 80/124");

    const auto* power = bar.Get<Label>("AddPower/chicken/Prisent_mount");
    // The limit is 124: one point below it the number is white, and on reaching it turns green.
    const std::pair<int32_t, engine::Color> colours[] = {{123, engine::Color::White()}, {124, MyColor::Green}};
    for (const auto& [amount, colour] : colours)
    {
        Sync({{DataSyn::USER_GAME_DATA, fmt::format(R"({{"userId":"me","power":{}}})", amount)}});
        EXPECT_EQ(power->GetColor(), colour) << amount;
    }
    StepFor(1);
    Picture("ToolsBar");

    UIMainTopBar::ToggleShowStatwByState(false);
    // A hidden bar must not follow the data: the new 5 and 5 don't reach the labels, which keep
    // the last amounts shown.
    Sync({Money(5, 5)});
    EXPECT_EQ(Amounts(), "123万 12,000 124/124");
    UIMainTopBar::Instance().Clear();
}

TEST_F(PlayerWidgets, ButtonsOfTheBarLeadToMore)
{
    ReplacedMethods replaced;
    replaced.Add("UIGoldpointLogic", "Show", std::function<void()>(Says("hand")));
    replaced.Add("VipLogic", "ShowView",
                 [this](eChargeEntranceType entrance) { asked.push_back("vip:" + EnumName(entrance)); });
    const ForegroundRequests requests(Says("power"));
    replaced.Add("WBBattleReadyViewLogic", "CancelAutoFight", std::function<void()>(Says("manual")));
    UIMainTopBar::UpdateWithObj(Host("city:ToolsBar"));
    Sync({base, user, game, Power(300, 900)});

    // Each button first ends the automatic fight and then opens its feature, hence "manual" in
    // front. Asked also empties the record, so each check sees only the click before it.
    UiDriver::Click("Host/Part/AddCoin");
    EXPECT_EQ(Asked(), "manual hand");
    UiDriver::Click("Host/Part/AddDiamond");
    EXPECT_EQ(Asked(), "manual vip:Tips");
    UiDriver::Click("Host/Part/AddPower");
    EXPECT_EQ(Asked(), "manual power");

    UiDriver::Hold("Host/Part/AddPower", 0.5f);
    EXPECT_EQ(Asked(), "manual") << "who reads the note doesn't want to buy";
    EXPECT_EQ(Note(), "");
}

TEST_F(PlayerWidgets, NoteCountsDownAlsoWhileItIsClosed)
{
    UIMainTopBar::UpdateWithObj(Host("city:ToolsBar"));
    Sync({base, user, game, Power(300, 3700)}); // VIP 2 may buy it four times a day
    // Kept as a reference, not a copy, so that the checks below see the countdown change the
    // stored values.
    const SynPowerInfo& power = *GameData::Instance().GetPowerInfo();
    UIMainTopBar& bar = UIMainTopBar::Instance();
    bar.ShowPowerTipView();
    EXPECT_THAT(Note(), HasSubstr("1/4"));
    EXPECT_THAT(Note(), HasSubstr("05:00"));
    // 3700 seconds are 3600 + 60 + 40, written 01:01:40.
    EXPECT_THAT(Note(), HasSubstr("01:01:40"));
    Picture("PowerTips");
    StepFor(10);
    bar.HidePowerTipView();
    EXPECT_EQ(Note(), "");
    StepFor(30);
    bar.ShowPowerTipView();
    // 10 seconds with the note open and 30 with it closed leave 300 - 40 = 260. Both times run
    // down together, so their difference stays 3700 - 300 = 3400.
    EXPECT_NEAR(power.nTime, 260, 2);
    EXPECT_EQ(power.tTime - power.nTime, 3400);
    // Steps beyond the 260 seconds left: the time must stop at 0 and not run on to -1, which has a
    // meaning of its own.
    StepFor(270);
    EXPECT_EQ(power.nTime, 0) << "until the server sends the next point; -1 would mean that it is full";

    Sync({Power(-1, -1)});
    StepFor(1.1f);
    EXPECT_THAT(Note(), HasSubstr("体力已满"));
    bar.HidePowerTipView();
}

TEST(PowerTips, WriteTimes)
{
    // Hours appear when asked for or when there is at least one, and may take three digits: 360000
    // / 3600 is 100. A negative time gives "00:00" even when hours are asked for.
    const std::tuple<int32_t, bool, const char*> cases[] = {
        {59, false, "00:59"},       {59, true, "00:00:59"},       {3661, false, "01:01:01"}, {3661, true, "01:01:01"},
        {36000, false, "10:00:00"}, {360000, false, "100:00:00"}, {-5, true, "00:00"},
    };
    for (const auto& [seconds, showHour, text] : cases)
    {
        EXPECT_EQ(UIMainPowerTips::parseTime(seconds, showHour), text) << seconds;
    }
}

TEST_F(PlayerWidgets, HeadShowsThePlayer)
{
    const ForegroundRequests requests(Says("settings"));
    ReplacedMethods replaced;
    replaced.Add("FightUpDataMgr", "Show", [this] { asked.push_back("growth"); });
    SceneObject& object = Host("city:Head");
    object.SetLocalPosition({-400, 200, 0});
    UIMainHead head(object);
    head.RefreshHead();
    EXPECT_EQ(UiDriver::Text("Host/Part/bg/Label"), "0") << "nobody is there yet";

    Sync({base, user, game, {DataSyn::USER_TMP_GAME_DATA, R"({"fightingAll":4321})"}});
    head.RefreshHead();
    EXPECT_EQ(UiDriver::Text("Host/Part/name"), "阿福");
    EXPECT_EQ(UiDriver::Text("Host/Part/LevelPanel/level"), "5");
    EXPECT_EQ(UiDriver::Text("Host/Part/vipLevel"), "2");
    EXPECT_EQ(UiDriver::Text("Host/Part/bg/Label"), "4321");
    EXPECT_FLOAT_EQ(object.Get<engine::Slider>("Progress Bar")->Value(), 0.5f);
    EXPECT_TRUE(object.Get<engine::Picture>("BtnHead/Head_Cut/HeadPic")->MainTexture());
    EXPECT_EQ(object.Get<engine::Sprite>("BtnHead/LittleThing")->SpriteName(), "star");
    Picture("Head");

    // With this head frame the small ornament must disappear, though the picture before it showed
    // a star there.
    Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me","headFrame":"headbox_1"})"}});
    head.RefreshHead();
    EXPECT_FALSE(IsShown(object, "BtnHead/LittleThing"));

    UiDriver::Click("Host/Part/BtnHead/Head_Cut/HeadPic");
    UiDriver::Click("Host/Part/bg");
    EXPECT_EQ(Asked(), "settings growth");
}

// Two separate trees make sure that a search stays within the one it is given.
TEST_F(PlayerWidgets, DepthsAreThoseOfTheTreeAskedFor)
{
    SceneObject* const root = SceneObject::Create("root");
    root->Add<engine::Panel>()->SetDepth(30);
    Widget::AddWithDepth<Widget>(*SceneObject::Create("low", root), 7);
    SceneObject* const other = SceneObject::Create("other");
    Widget::AddWithDepth<Widget>(*other, 12);

    EXPECT_EQ(UIMainUtils::GetChildMinDepth(root), 7);
    EXPECT_EQ(UIMainUtils::GetChildMinDepth(other), 12);
    // The second argument is taken off each depth, not set as the new one: 7 - 5 = 2 for the
    // widget and 30 - 5 = 25 for the panel. The distances stay the same, and 0 changes nothing.
    UIMainUtils::ResetChildDepth(root, 5);
    EXPECT_EQ(UIMainUtils::GetChildMinDepth(root), 2);
    EXPECT_EQ(root->Get<engine::Panel>()->Depth(), 25);
    UIMainUtils::ResetChildDepth(root, 0);
    EXPECT_EQ(UIMainUtils::GetChildMinDepth(root), 2);
}
