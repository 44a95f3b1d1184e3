/*
 * Checks small parts of the battle HUD: numbers floating up, hints on buttons, skill tips and the
 * messages at the end. The floating texts run on a bare scene object, while the other fixture has
 * a logged-in player with synced data and a running battle. Nearly everything here depends on
 * time, so the cases step the clock to just before and just after a change. Button hints also
 * outlive a logout, because they are kept in the preferences under the player's id.
 */
#include "battle/hud/BattleEffectLogic.h"
#include "battle/hud/HUDText.h"
#include "battle/hud/HudTables.h"
#include "battle/hud/ReleaseSkillTipsLogic.h"
#include "battle/hud/UIBattleTips.h"
#include "core/GameController.h"
#include "engine/base/Preferences.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "support/BattleTest.h"
#include "support/PlayerTest.h"

#include <algorithm>

using engine::SceneObject;

class FloatingTexts : public BattleTest
{
protected:
    /// Those that are to be seen, the oldest first.
    std::vector<std::string> Shown() const
    {
        std::vector<std::string> texts;
        for (const engine::Label* label : over->GetAllInSubtree<engine::Label>())
        {
            texts.push_back(label->Text());
        }
        return texts;
    }

    // Must stay declared before texts: members are initialised in this order, and texts is added
    // to this object.
    SceneObject* const over = SceneObject::Create("texts");
    HUDText* const texts = over->Add<HUDText>();
};

TEST_F(FloatingTexts, ComeUpOneByOneAndGo)
{
    // Values are rounded and signed, 12.6 to +13 and -3.4 to -3. They queue up: the first is there
    // at 0.05 s, still alone at 0.15 s, and joined by the second by 0.35 s.
    texts->Add(12.6f, engine::Color::White());
    texts->Add(-3.4f, engine::Color::White());
    texts->Add(0.0f, engine::Color::White());
    Step(0.05f);
    EXPECT_EQ(Shown(), std::vector<std::string>{"+13"});
    Step(0.1f);
    EXPECT_EQ(Shown().size(), 1u);
    Step(0.1f);
    Step(0.1f);
    EXPECT_EQ(Shown(), (std::vector<std::string>{"+13", "-3"}));

    engine::Clock::SetTimeScale(0);
    StepFor(1);
    EXPECT_EQ(Shown().size(), 2u) << "a pause holds them";
    // The scale is global, so it has to go back to 1 before the remaining steps can move the texts
    // again.
    engine::Clock::SetTimeScale(1);
    texts->SetEnabled(false);
    texts->SetEnabled(true);
    Step(0.05f);
    EXPECT_TRUE(over->Children().front()->Get<engine::Label>()->IsEnabled()) << "they go on after a time without";
    StepFor(0.35f);
    EXPECT_EQ(texts->isVisible(), true);
    StepFor(2);
    EXPECT_FALSE(texts->isVisible());
    EXPECT_TRUE(Shown().empty());

    texts->SetEnabled(false);
    // Dropped at once and not queued: after the enabling 0.3 s pass, far more than the 0.05 s in
    // which the first text above appeared.
    texts->Add("late", engine::Color::White());
    texts->SetEnabled(true);
    StepFor(0.3f);
    EXPECT_TRUE(Shown().empty()) << "a disabled one ignores what comes";
}

TEST_F(FloatingTexts, TheSpecialOneTakesItsPredecessorsPlace)
{
    texts->ShowSpecialText("眩晕", engine::Color::White());
    StepFor(0.5f);
    texts->ShowSpecialText("免疫", engine::Color::White());
    StepFor(0.5f);
    EXPECT_EQ(Shown(), std::vector<std::string>{"免疫"});
    EXPECT_TRUE(over->FindChild("Special_HUDText")->Get<engine::Label>()->IsEnabled());
    // The second text's time starts with its own call: on at 0.5 s, off at 1 s. Only the label is
    // switched off then; its object stays and can still be found by name.
    StepFor(0.5f);
    EXPECT_FALSE(over->FindChild("Special_HUDText")->Get<engine::Label>()->IsEnabled());
}

class HudParts : public PlayerTest
{
protected:
    HudParts()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"}, Base("me", 100001, 5)});
        battle.info.CopyID = 110101;
    }
    ~HudParts() override { battle.End(); }

    // Initialised before the constructor's body runs, so the battle has already begun when Sync
    // delivers the player's data. One test ends the battle itself, and the destructor then calls
    // End a second time.
    Battle& battle = Battle::Begin();
};

TEST_F(HudParts, TriedButtonsNoLongerShine)
{
    EXPECT_FALSE(BattleEffectLogic::Instance().BattleSpeedUpEffectShowed(2));
    EXPECT_TRUE(BattleEffectLogic::Instance().BattleSpeedUpEffectShowed(1)) << "nothing to hint at";
    BattleEffectLogic::Instance().ClickSpeedUpBtn(2);
    // The key begins with the synced userId. That is why each login below is followed by a Sync
    // before the flags are asked for, and why "you" finds none of the clicks made by "me".
    EXPECT_EQ(engine::Preferences::GetText("me_BattleEffectLogic"), "0_1_0");
    Logout();
    Login();
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 5)});
    EXPECT_TRUE(BattleEffectLogic::Instance().BattleSpeedUpEffectShowed(2));
    EXPECT_FALSE(BattleEffectLogic::Instance().AutoBattleEffectShowed());
    Logout();
    Login();
    Sync({{DataSyn::USER_DATA, R"({"userId":"you"})"}, Base("you", 100001, 5)});
    EXPECT_FALSE(BattleEffectLogic::Instance().BattleSpeedUpEffectShowed(2)) << "another player";
}

TEST_F(HudParts, ASkillButtonSaysWhatToDo)
{
    const auto isShown = [] { return Views().IsOnShowing(ViewID::UI_RleaseSkillTips); };
    SceneObject* const button = SceneObject::Find("UI Root")->FindChild("Camera");
    ReleaseSkillTipsLogic::ShowView(*button, 100001);
    StepFor(0.3f);
    ReleaseSkillTipsLogic::HideTips(100001);
    StepFor(0.6f);
    EXPECT_FALSE(isShown()) << "the button went dark before the tip came";

    ReleaseSkillTipsLogic::ShowView(*button, 100001);
    StepFor(0.3f);
    // Asking again for the same skill starts the wait anew: no tip 0.3 s later, though 0.6 s have
    // passed since the first call, but there is one after 0.6 s. The call for 201001 in between
    // doesn't cancel that wait.
    ReleaseSkillTipsLogic::ShowView(*button, 100001);
    ReleaseSkillTipsLogic::ShowView(*button, 201001); // has none in this level
    StepFor(0.3f);
    EXPECT_FALSE(isShown()) << "the first one gave way";
    StepFor(0.3f);
    ASSERT_TRUE(isShown());
    Picture("SkillTip");
    // Hiding goes by skill id, so another skill's button can't take this tip away.
    ReleaseSkillTipsLogic::HideTips(201001);
    EXPECT_TRUE(isShown());
    ReleaseSkillTipsLogic::HideTips(100001);
    EXPECT_FALSE(isShown());

    ReleaseSkillTipsLogic::ShowView(*button, 100001);
    battle.End();
    StepFor(1);
    EXPECT_FALSE(isShown()) << "one that still waits ends with the battle";
}

TEST(SkillTips, HoldForALevelRange)
{
    ReleaseSkillTipsCfg row;
    // Both ends belong to the range: 10 and 20 pass, 9 and 21 don't.
    row.roleLv = "10_20";
    EXPECT_TRUE(row.MainRoleLvCheck(10) && row.MainRoleLvCheck(20));
    EXPECT_FALSE(row.MainRoleLvCheck(9) || row.MainRoleLvCheck(21));
}

TEST_F(HudParts, TheEndIsToldForAWhile)
{
    UIBattleTips::ShowTimeUp(0);
    UIBattleTips::ShowKilled(2, "", "阿福");
    EXPECT_FALSE(Views().IsOnShowing(UIBattleTips::Id));
    UIBattleTips::ShowKilled(2, "九尾狐", "阿福");
    StepFor(0.1f);
    Picture("BossKilled");
    EXPECT_EQ(UiDriver::Text("UI_BattleTip/offset/tip1/playerName"), "阿福完成最后一击");
    StepFor(1);
    // Comes 1.1 s after the first message, which was given 2 s. The view is still open at 1.2 s
    // and closed at 2.2 s, so the 5 s asked for here don't prolong it.
    UIBattleTips::ShowFinalBlow(5);
    StepFor(0.1f);
    Picture("FinalBlow");
    EXPECT_TRUE(Views().IsOnShowing(UIBattleTips::Id));
    StepFor(1);
    EXPECT_FALSE(Views().IsOnShowing(UIBattleTips::Id)) << "the first one's time counts";
}
