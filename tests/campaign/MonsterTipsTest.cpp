/*
 * Checks what is told about a monster, where its tip is placed and when sliding panels report
 * back. The fixture puts two heads under one parent on the normal UI layer, and the tests press
 * them, move them or use their parent as the root of the panels.
 */
#include "campaign/MonsterTipsLogic.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyTweenHelper.h"
#include "campaign/MonsterHeadPart.h"
#include "campaign/MonsterTipsView.h"
#include "engine/ui/Tween.h"
#include "support/ViewTest.h"

/// The boss and a monster of his, side by side.
class MonsterTipsTest : public ViewTest
{
protected:
    MonsterTipsTest()
    {
        m_heads->SetLayerOfSubtree(m_heads->Parent()->GetLayer());
        Add("3090011", true, -60);
        Add("3010011", false, 60);
        StepFor(0.1f);
    }

    // The object is named after the monster's id, which is how a test finds it by a path such as
    // "Heads/3090011". The boss is added first and is therefore Child(0).
    void Add(const std::string& monster, bool isBoss, float x)
    {
        MonsterHeadPart head;
        head.Init(*m_heads);
        head.UpdateData({MonsterHelper::Instance().GetCfg(monster), isBoss});
        head.SetCurrentHP(0.4f);
        head.Object()->SetLocalPosition({x, 0, 0});
        head.Object()->SetName(monster);
        MonsterTipsLogic::AddTipsListener(head.Object(), monster, isBoss);
    }

    engine::SceneObject* const m_heads = engine::SceneObject::Create("Heads", Views().Roots().Of(UIViewType::Normal));
};

TEST_F(MonsterTipsTest, APressedHeadTellsWhoItIs)
{
    UiDriver::Hold("Heads/3090011", 0.3f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_Common_Tips)) << "released";
    const auto tips = MonsterTipsLogic::ContentOf("3090011", true);
    ASSERT_TRUE(tips && tips->base);
    EXPECT_NE(tips->base->name.find("九尾狐"), std::string::npos);
    EXPECT_EQ(tips->base->monsterMark, "ect_FuBen_BOSS");
    EXPECT_FALSE(MonsterTipsLogic::ContentOf("1", true));
}

TEST_F(MonsterTipsTest, TheTipOnTheMapStaysOnTheScreen)
{
    auto& tips = *Views().ShowView<MonsterTipsView>();
    tips.UpdateView(*MonsterHelper::Instance().GetCfg("3090011"));
    tips.ResetPosition(*m_heads->Child(0));
    StepFor(0.1f);
    Picture("MonsterTips");
    const engine::SceneObject& place = *tips.Owner()->FindChild("offset");
    // The tip gives way at the edges. Beside a monster at x = -560 it is shifted by only -9, at x
    // = 560 by -351. It lies 251.5 above a monster at height 0, but 40 below one at height 300.
    const struct
    {
        engine::Vec3 monster;
        engine::Vec3 tip;
    } cases[] = {{{-560, 0, 0}, {-569, 251.5f, 0}}, {{560, 300, 0}, {209, 260, 0}}, {{0, -600, 0}, {-180, -120, 0}}};
    for (const auto& each : cases)
    {
        m_heads->Child(0)->SetLocalPosition(each.monster);
        tips.ResetPosition(*m_heads->Child(0));
        EXPECT_EQ(place.LocalPosition().x, each.tip.x);
        EXPECT_NEAR(place.LocalPosition().y, each.tip.y, 0.01f);
    }
}

TEST_F(MonsterTipsTest, PanelsSlideInAndOut)
{
    std::string calls;
    const auto call = [&](char name) { return [&calls, name] { calls += name; }; };
    // Without a tween to wait for, entering never calls back, while quitting does so at once;
    // hence "b" alone.
    CopyTweenHelper::EnterAnimation(m_heads, CopyTweenType::TweenPosition, call('a')); // nothing moves
    CopyTweenHelper::QuitAnimation(m_heads, CopyTweenType::TweenPosition, call('b'));
    EXPECT_EQ(calls, "b");
    // Two lengths tell the two rules apart. Entering is silent at 0.4 s, when the short panel is
    // done, and reports by 0.6 s. Quitting is silent at 0.2 s and reports by 0.4 s, before the
    // long panel is done.
    for (const float duration : {0.3f, 0.5f})
    {
        auto* tween = engine::SceneObject::Create("Panel", m_heads)->Add<engine::TweenPosition>();
        tween->duration = duration;
        tween->to = {100, 0, 0};
        // Kept from running by itself before EnterAnimation starts it.
        tween->SetEnabled(false);
    }
    constexpr int32_t Both = CopyTweenType::TweenPosition | CopyTweenType::TweenAlpha; // looked up anew
    CopyTweenHelper::EnterAnimation(m_heads, Both, call('c'));
    StepFor(0.4f);
    EXPECT_EQ(calls, "b");
    StepFor(0.2f);
    EXPECT_EQ(calls, "bc") << "with the longest";
    CopyTweenHelper::QuitAnimation(m_heads, Both, call('d'));
    StepFor(0.2f);
    EXPECT_EQ(calls, "bc");
    StepFor(0.2f);
    EXPECT_EQ(calls, "bcd") << "with the shortest";
}
