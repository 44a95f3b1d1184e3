/*
 * Checks the tips that appear while an icon is held: where they lie, what they say and how an id
 * decides their kind, and also two windows with long texts. The fixture adds icons to the normal
 * root and presses them by calling their listener directly, without a hit test. A frame runs after
 * each press, and only then do the tests read texts and measure the tip's background.
 */
#include "engine/input/Input.h"
#include "engine/scene/Collider.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/CommonTipsFactory.h"
#include "support/ViewTest.h"
#include "ui/CommonTipsLogic.h"
#include "ui/UICommonTipsView.h"
#include "ui/UIIntroduceView.h"
#include "ui/ViewHooks.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using engine::Vec3;

class Tips : public ViewTest
{
protected:
    /// An icon on the screen.
    static SceneObject* AddIcon(Vec3 place)
    {
        SceneObject* icon = SceneObject::Create("Icon");
        UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), icon);
        icon->SetLocalPosition(place);
        icon->Add<engine::BoxCollider>();
        icon->Add<engine::Sprite>()->SetSize(80, 80);
        return icon;
    }
    static void Press(SceneObject* icon, bool isPressed)
    {
        // The handler has to be attached before this is called, which the tests do through
        // AddItemTip or ShowMonsterTipsView.
        engine::EventListener::Get(*icon).onPress(*icon, isPressed);
        Step();
    }
    static bool IsShown() { return Views().IsOnShowing(UICommonTipsView::Id); }
    static engine::Bounds Place()
    {
        const SceneObject* view = Views().GetView(UICommonTipsView::Id)->Owner();
        // The bounds are in the view's own space, so they can be compared with the screen's edges
        // and the icons' positions.
        return engine::Widget::BoundsOf(*view->FindChild("offset/Bg"), *view);
    }
};

TEST_F(Tips, StayOnTheScreenAboveTheFinger)
{
    const struct
    {
        const char* id;
        Vec3 icon;
        const char* name;
    } cases[] = {
        {"801001", {0, -100, 0}, "经验丹"},    {"602001_1", {500, 0, 0}, "番天印"},
        {"700006", {-500, 250, 0}, "赤金戒"},  {"702001", {100, -200, 0}, "玄铁剑碎片"},
        {"90000101", {-100, -200, 0}, "玄甲"}, {"704001", {300, -200, 0}, "哪吒灵魂石"},
    };
    for (const auto& each : cases)
    {
        SceneObject* icon = AddIcon(each.icon);
        UIItemTipsMgr::AddItemTip(icon, each.id);
        // AddItemTip only attaches the tip; nothing shows until the press.
        EXPECT_FALSE(IsShown());
        Press(icon, true);
        ASSERT_TRUE(IsShown()) << each.id;
        EXPECT_EQ(UiDriver::Text("InfoTable/ItemBase/Name"), each.name);
        const engine::Bounds place = Place();
        // The screen reaches from -569 to 569 across and up to 320; the extra 0.01 allows for
        // rounding. The icons at x 500 and -500 test the sides.
        EXPECT_GE(place.Min().x, -569.01f) << each.id;
        EXPECT_LE(place.Max().x, 569.01f) << each.id;
        EXPECT_LE(place.Max().y, 320.01f) << each.id;
        // Below the middle there is room, so the tip stands on the icon's upper edge, half of its
        // 80 above the centre: an icon at -100 puts the tip's lower edge at -60. For higher icons
        // only the screen's limits are checked.
        if (each.icon.y < 0)
        {
            EXPECT_NEAR(place.Min().y, each.icon.y + 40, 0.01f) << each.id;
        }
        Picture(std::string("Tip") + each.id);
        Press(icon, false);
        EXPECT_FALSE(IsShown());
        // The next round adds another object named Icon, so this one has to go at once.
        icon->DestroyAtOnce();
    }
}

TEST_F(Tips, SayOnlyWhatThereIsToSay)
{
    SceneObject* icon = AddIcon(Vec3(0));
    UIItemTipsMgr::AddItemTip(icon, "20");
    Press(icon, true);
    EXPECT_FALSE(IsShown()) << "an id of no kind";

    // Without an icon there is nothing to stand above, so the tip lies in the middle of the
    // screen.
    CommonTipsLogic::ShowCommonTipsView(nullptr, "2", false, "可以在商店使用");
    Step();
    EXPECT_FALSE(UiDriver::IsShown("ItemBase")) << "currencies have no head";
    EXPECT_EQ(UiDriver::Text("ExtraDesc"), "可以在商店使用");
    EXPECT_NEAR(Place().center.x, 0, 0.01f);
    EXPECT_NEAR(Place().center.y, 0, 0.01f);
    Picture("TipCurrency");

    // Monster content comes from this hook. It gives five attributes and no further description,
    // so ExtraDesc has to stay hidden.
    ViewHooks::Instance().monsterTips = [](const std::string& id, bool isBoss)
    {
        return TipsContent{.base = ItemBaseInfo{.name = id, .monsterMark = isBoss ? "boss" : ""},
                           .attributes = {"一", "二", "三", "四", "五"}};
    };
    CommonTipsLogic::ShowMonsterTipsView(icon, "狐妖", true);
    Press(icon, true);
    std::vector<float> widths;
    for (const auto* line : SceneObject::Find("AttrTable")->GetAllInSubtree<engine::Label>())
    {
        widths.push_back(line->Width());
    }
    // One width per attribute line: all five have to be there, and with an odd number the last is
    // as wide as the others.
    EXPECT_THAT(widths, testing::ElementsAre(200, 200, 200, 200, 200));
    EXPECT_FALSE(UiDriver::IsShown("ExtraDesc"));
    Picture("TipMonster");

    // This form is given its values directly instead of an icon; the fight value of 8800 becomes
    // the power text.
    CommonTipsLogic::ShowHyperCommonTipsView(
        {.id = "201001", .level = 35, .qualityId = "1_4", .star = 3, .fight = 8800});
    Step();
    EXPECT_EQ(UiDriver::Text("Power/Label"), "8800");
    EXPECT_EQ(SceneObject::Find("Base/Grid")->ChildCount(), 3);
    Picture("TipLink");
}

TEST_F(Tips, KnowTheKindOfAThingByItsId)
{
    using enum TipsType;
    // The cases sit close to where the kind changes: 20 has none while 21 is a hero, and 702'001,
    // 703'001 and 704'001 fall into three different kinds.
    const std::pair<int32_t, TipsType> cases[] = {
        {0, NONE},
        {2, Currency},
        {20, NONE},
        {21, Hero},
        {300'000, Hero},
        {300'001, Hero},
        {602'001, Magic},
        {700'001, Equip},
        {702'001, Piece},
        {703'001, ItemBase},
        {704'001, SoulStone},
        {801'001, ItemBase},
        {90'000'101, Fashion},
    };
    for (const auto& [id, type] : cases)
    {
        EXPECT_EQ(CommonTipsFactory::ParseId2TipsType(id), type) << id;
    }
}

TEST_F(Tips, HeroesHaveTheirGrade)
{
    const auto hero = CommonTipsFactory::GetHyperTipsContent({.id = "201001", .level = 1, .star = 1});
    // The next line reads through both, so the test has to stop here if either is missing.
    ASSERT_TRUE(hero && hero->base);
    EXPECT_TRUE(hero->base->ratingIcon.starts_with("HeroGrade/")) << hero->base->ratingIcon;
}

TEST_F(Tips, LongTextsScroll)
{
    std::string text;
    // Thirty numbered lines make the text long enough for the drag below to have something to
    // move.
    for (int i = 1; i <= 30; ++i)
    {
        text += std::to_string(i) + ". 玩家应当遵守本协议的各项条款，文明游戏，不得使用外挂程序。\n";
    }
    UIIntroduceView* view = UIIntroduceView::Show();
    view->SetTitle("用户协议");
    view->SetContent(text);
    Step();
    Picture("Introduce");
    const SceneObject* rule = SceneObject::Find("Rule");
    const float top = rule->Position().y;
    // The finger moves up by 200, and the text has to follow by more than 100 from the height
    // taken before.
    UiDriver::Drag(engine::Vec2(569, 200), engine::Vec2(569, 400));
    EXPECT_GT(rule->Position().y, top + 100);
    UiDriver::Click("UI_Introduce/offset/BtnClose");
    EXPECT_FALSE(Views().IsOnShowing(UIIntroduceView::Id));

    UIIntroducePanel::Show();
    Step();
    Picture("IntroducePanel");
    UiDriver::Click("UI_IntroducePanel/offset/Button");
    EXPECT_FALSE(Views().IsOnShowing(UIIntroducePanel::Id));
}
