/*
 * Checks the windows that tell the player of something gained: rewards, heroes, new features and
 * the lines of a new level. They grow, fill and fly over time, so the tests let time pass with
 * StepFor and look at chosen moments between clicks. Windows that can't be shown yet wait in a
 * queue, and ExecutePopupEvent sets it going. Callbacks write into told, whose order shows who was
 * called when. PlayerHooks stands in for the screens around these windows and is shared by all
 * tests, so the fixture resets it at the end.
 */
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/ItemUtils.h"
#include "items/rewards/ShowRewardLogic.h"
#include "items/rewards/UIGetReward.h"
#include "items/rewards/UIShowRewardView.h"
#include "playerdata/GainHeroLogic.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/UIOpenLevelUnlockLogic.h"
#include "playerdata/UnlockFuncLogic.h"
#include "playerdata/UnlockFuncTip.h"
#include "support/PlayerTest.h"
#include "ui/UIUtility.h"

#include <gmock/gmock.h>

using CONFIG_RewardInfoCfg::RewardID;
using engine::SceneObject;
using testing::ElementsAre;

class Rewards : public PlayerTest
{
protected:
    // The hooks outlive the test, but the functions put into them refer to the fixture and to
    // locals. Resetting them keeps a later test from calling into one that is gone.
    ~Rewards() override { PlayerHooks::Instance() = {}; }

    static bool IsShown() { return Views().IsOnShowing(UIShowRewardView::Id); }
    static constexpr float Growing = 1.4f; // until the first entry is there

    static std::vector<TagItemInfo> Items(int32_t count)
    {
        static constexpr int32_t ids[] = {801001, 602001, 704002, 1, 700003, 806001, 800001};
        std::vector<TagItemInfo> items;
        for (int32_t i = 0; i < count; ++i)
        {
            // Goes round the seven ids, with counts that differ for each entry: 1, 11, 21 and so
            // on. The eighth is 801001 again, with 71.
            items.push_back({.itemID = ids[i % std::size(ids)], .itemNum = 10 * i + 1});
        }
        return items;
    }
    std::function<void()> Tell(const std::string& what)
    {
        // Copies the text, as the callback runs long after Tell has returned.
        return [this, what] { told.push_back(what); };
    }
    static size_t Entries()
    {
        size_t count = 0;
        for (const char* grid : {"Grid", "mGrid"})
        {
            const SceneObject* object = SceneObject::Find(std::string("Scroll View/") + grid);
            // The entries may lie in a grid of either name, and one that isn't there counts as
            // empty.
            for (const SceneObject* entry : object ? object->Children() : std::vector<SceneObject*>())
            {
                count += entry->IsActive() ? 1 : 0;
            }
        }
        return count;
    }

    // What the callbacks have reported, in the order of the calls. It isn't cleared between the
    // steps of a test, so the expected lists grow.
    std::vector<std::string> told;
};

TEST_F(Rewards, EntriesComeOneByOneOnceTheFrameHasGrown)
{
    std::vector<TagItemInfo> items = Items(3);
    items.push_back({.itemID = 201001, .star = 2, .isHero = true});
    ShowRewardLogic::ShowRewardView(
        RewardID::Common, items,
        {.isButtonShow = true, .btnClick = Tell("closed"), .showTip = true, .useBackTip = true});
    const engine::Vec2 beside(20, 20);
    StepFor(0.5f);
    Picture("RewardBegins");
    UiDriver::ClickAt(beside);
    EXPECT_TRUE(IsShown()) << "too early";
    // Of the 1.4 seconds of Growing 0.5 have passed above, so 0.8 more are enough for the first
    // entry. The next 0.3 bring the second and a further 1.2 the other two.
    StepFor(Growing - 0.6f);
    EXPECT_EQ(Entries(), 1);
    StepFor(0.3f);
    EXPECT_EQ(Entries(), 2);
    StepFor(1.2f);
    EXPECT_EQ(Entries(), 4);
    EXPECT_EQ(UiDriver::Text("UI_RewardInfo/Label"), "获得奖励");
    EXPECT_EQ(UiDriver::Text("Label2"), "已放入背包");
    Picture("Reward");
    UiDriver::Click("BtnReward");
    EXPECT_FALSE(IsShown());
    EXPECT_THAT(told, ElementsAre("closed"));

    // Without isButtonShow there is no button, and a click beside the window closes it. The 9 in
    // arr is put into the line about the stars.
    ShowRewardLogic::ShowRewardView(RewardID::Copy, Items(12),
                                    {.btnClick = Tell("again"), .showTip = true, .arr = {"9"}});
    StepFor(Growing + 4);
    EXPECT_EQ(Entries(), 12);
    EXPECT_EQ(UiDriver::Text("Get"), "已集齐9颗星");
    EXPECT_FALSE(UiDriver::IsShown("BtnReward"));
    EXPECT_NEAR(SceneObject::Find("Scroll View")->LocalPosition().y, 130, 1) << "the third row has come into sight";
    Picture("RewardMany");
    UiDriver::ClickAt(beside);
    EXPECT_FALSE(IsShown());
    EXPECT_THAT(told, ElementsAre("closed", "again"));
}

TEST_F(Rewards, WaitForEachOther)
{
    const auto show = [this](const std::string& name, bool atOnce)
    {
        // The name is both the text on the button and what the callback reports, so the order of
        // showing and that of closing can be compared.
        ShowRewardLogic::ShowRewardView(
            RewardID::Task, Items(1),
            {.isButtonShow = true, .buttonName = name, .btnClick = Tell(name), .showAtOnce = atOnce});
    };
    // Waits until a window would have its first entry, then closes it and gives the name on its
    // button, or an empty text if none is open. The name is read before the click, which closes
    // the window.
    const auto next = [&]
    {
        StepFor(Growing);
        const std::string name = IsShown() ? UiDriver::Text("BtnReward") : "";
        if (IsShown())
        {
            UiDriver::Click("BtnReward");
        }
        return name;
    };
    show("queued 1", false);
    show("queued 2", false);
    EXPECT_EQ(next(), "") << "its turn hasn't come";
    // Asked for at once, these two pass the queued ones, but they still come one after the other
    // and not on top of each other.
    show("first", true);
    show("second", true);
    EXPECT_EQ(next(), "first");
    EXPECT_EQ(next(), "second");
    EXPECT_EQ(next(), "");
    // Sets the queue going. One event is enough for both: the second follows when the first is
    // closed.
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    EXPECT_EQ(next(), "queued 1");
    EXPECT_EQ(next(), "queued 2");
    EXPECT_EQ(next(), "");
    EXPECT_THAT(told, ElementsAre("first", "second", "queued 1", "queued 2"));

    show("before the battle", true);
    show("after it", true);
    // Clears the views while one window is open and another waits. The open one is dropped, and
    // the waiting one appears when the views are recovered for the main city.
    Views().ClearAllView(true);
    Views().RecoverShowingViews(GameSceneType::MainCity);
    EXPECT_EQ(next(), "after it");

    // Neither an empty list nor a text that names no reward may open a window with nothing in it.
    ShowRewardLogic::ShowRewardView(RewardID::Task, Items(0));
    ShowRewardLogic::ShowRewardView(RewardID::Task, "unknown gift");
    EXPECT_FALSE(IsShown());
}

TEST_F(Rewards, NewHeroesComeFirst)
{
    std::vector<std::function<void()>> seen;
    // Takes the place of the hero screen: it notes the hero and keeps onHidden, so the test
    // decides when that screen closes.
    PlayerHooks::Instance().showGainedHero =
        [&](const std::string& hero, bool isLast, const std::function<void()>& onHidden)
    {
        told.push_back(hero + (isLast ? ", the last" : ""));
        seen.push_back(onHidden);
    };
    GainHeroLogic::ShowGainHeroes({"201001", "202001_2"}, Tell("rewards"));
    EXPECT_THAT(told, ElementsAre("201001"));
    // Closing the first hero brings the second, and only then is there a seen[1] to call. The
    // rewards follow after the last one.
    seen[0]();
    seen[1]();
    EXPECT_THAT(told, ElementsAre("201001", "202001_2, the last", "rewards"));
    // With no heroes there is nothing to wait for, and the callback is called within
    // ShowGainHeroes.
    GainHeroLogic::ShowGainHeroes({}, Tell("at once"));
    EXPECT_EQ(told.back(), "at once");
}

TEST_F(Rewards, AreReadFromTexts)
{
    // Of the five entries the empty one and x are left out, and 4 is experience, so 801001 and the
    // coins of 1 remain.
    UIGetReward::Show("4_100,801001_2,,1_500,x", UIGetReward::eRewardType::Task, Tell("got it"), false);
    Step();
    EXPECT_EQ(SceneObject::Find("UI_GetReward/Grid")->ChildCount(), 2) << "experience isn't shown";
    UIGetReward::SetButtonLabel("立即领取");
    Picture("GetReward");
    UiDriver::Click("BtnReward");
    EXPECT_TRUE(Views().IsOnShowing(UIGetReward::Id));
    // The click before this left the window open, and with these arguments it closes. The new,
    // empty callback replaces the old one, so "got it" is told once.
    UIGetReward::Show("801001_2", UIGetReward::eRewardType::GetSuccess, {}, true);
    UiDriver::Click("BtnReward");
    EXPECT_FALSE(Views().IsOnShowing(UIGetReward::Id));
    EXPECT_THAT(told, ElementsAre("got it"));

    // Here ~ parts id and count, where UIGetReward takes an underscore. 1 and 19 are resources; 2
    // has no count and x is no number, so both are dropped.
    const RewardData data = ItemUtils::GetRewardData("1~500,801001~2,2,x~1,19~3");
    ASSERT_EQ(data.resourceList.size(), 2);
    EXPECT_EQ(data.resourceList[0].count, 500);
    ASSERT_EQ(data.itemList.size(), 1);
    EXPECT_EQ(data.itemList[0].itemId, 801001);
}

/// The main screen, with a button for a feature.
class Openings : public Rewards
{
protected:
    Openings()
    {
        // Knows one button only. For other features the answer is null, as if theirs weren't on
        // the screen.
        PlayerHooks::Instance().findTarget = [this](const std::string& name, bool)
        { return name == "BtnArena" ? button : nullptr; };
        // The first record says who the player is, so that the level 5 of "me" counts as his own.
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"}, Base("me", 100001, 5)});
        UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), button);
        button->SetLocalPosition({400, -250, 0});
        button->Add<engine::Sprite>()->SetSpriteName("btn_arena");
        UIEventMgr::Raise("BeforeShowMainView");
    }
    static bool IsTold() { return Views().IsOnShowing(UnlockFuncTip::Id); }

    // Created before the constructor's body runs, which hangs it into the scene and lends it to
    // the hook.
    SceneObject* const button = SceneObject::Create("BtnArena");
};

TEST_F(Openings, ANewFeatureFliesToItsButton)
{
    UnlockFuncLogic::ShowUnlockEffect(nullptr);
    StepFor(0.6f);
    EXPECT_EQ(UiDriver::Text("iconNewFunction/Label"), "竞技场");
    Picture("UnlockEffect");
    // Neither this click nor the new level that arrives during the effect may close or change the
    // announcement.
    UiDriver::ClickAt({20, 20});
    Sync({Base("me", 100001, 9)});
    EXPECT_EQ(UiDriver::Text("iconNewFunction/Label"), "竞技场");
    EXPECT_TRUE(IsTold()) << "it can't be broken off";
    // 3.0 seconds in all, and nothing has reached the button yet. After 0.7 more the tip is closed
    // and the burst hangs on the button as a child, which is gone a second later.
    StepFor(2.4f);
    Picture("UnlockFlight");
    EXPECT_EQ(button->ChildCount(), 0);
    StepFor(0.7f);
    EXPECT_FALSE(IsTold());
    EXPECT_EQ(button->ChildCount(), 1) << "a burst where it has arrived";
    Picture("UnlockEnd");
    StepFor(1);
    EXPECT_EQ(button->ChildCount(), 0);

    log.Clear(); // of features whose buttons aren't there
    UnlockFuncLogic::OnUnlockClickMainView();
    Step();
    EXPECT_EQ(UiDriver::Text("iconNewFunction/Label"), "帮派") << "the one to look forward to";
    EXPECT_FALSE(UiDriver::IsShown("offset/Text"));
    Picture("UnlockTip");
    // Unlike the announcement above, this tip closes at a click.
    UiDriver::ClickAt({20, 20});
    EXPECT_FALSE(IsTold());
}

TEST_F(Openings, ALostButtonEndsTheAnnouncementToo)
{
    UnlockFuncLogic::ShowUnlockEffect(nullptr);
    StepFor(0.5f);
    EXPECT_TRUE(IsTold());
    // Takes the target away before the icon gets there. The tip has to end all the same, or it
    // would stay over the main screen.
    button->Destroy();
    StepFor(2.5f);
    EXPECT_FALSE(IsTold());
    log.Clear();
}

TEST_F(Openings, LinesOfANewLevelFollowEachOther)
{
    // Empties the queue of what the set-up may have left in it, so that ToShow below begins with
    // the lines of the new level.
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::Clean);
    UIOpenLevelUnlockLogic::Show();
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    StepFor(0.5f);
    // Too soon to close the window, whose line is read below. The click after a further 1.1
    // seconds does close it.
    UiDriver::ClickAt({20, 20});
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("itemContent"), "竞技场已开放");
    Picture("OpenLevelUnlock");
    StepFor(1.1f);
    UiDriver::ClickAt({20, 20});
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIOpenLevelUnlock));
}
