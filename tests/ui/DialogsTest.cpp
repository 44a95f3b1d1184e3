/*
 * Drives the small windows that lie above the screens: toasts, floating texts, message boxes, the
 * waiting mask, the loading screen and the black mask. Most of it is a matter of time, so the
 * tests step just short of a moment and then just past it to pin it down. Box answers are gathered
 * in told by the callbacks from Tell, which shows whether an answer came, from which box and in
 * what order. The windows are shared: a new Show takes over the one that is already open, and
 * several tests check what then becomes of the old one.
 */
#include "core/AppFacade.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "support/ViewTest.h"
#include "ui/LoadSceneView.h"
#include "ui/MsgBoxIgnoreLogic.h"
#include "ui/UIFloatTips.h"
#include "ui/UIGambleMask.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIWaiting.h"

#include <gmock/gmock.h>

using GameFramework::AppFacade;
using testing::ElementsAre;
using testing::IsEmpty;

class Dialogs : public ViewTest
{
protected:
    /// What floats on the screen now, in the order in which it appeared.
    static std::vector<std::string> FloatingTexts()
    {
        std::vector<std::string> texts;
        const View* view = Views().GetView(UIFloatTips::Id);
        for (const engine::Label* label : view->Owner()->GetAllInSubtree<engine::Label>())
        {
            texts.push_back(label->Text());
        }
        return texts;
    }

    std::vector<std::string> told;
    std::function<void(eMsgBoxType)> Tell(const std::string& who)
    {
        // who is copied because the answer comes later, when the caller's string may be gone.
        return [this, who](eMsgBoxType answer) { told.push_back(who + " " + EnumName(answer)); };
    }
};

TEST_F(Dialogs, ToastsFadeOrVanishByThemselves)
{
    UIMsgTips* toast = UIMsgTips::Show("first");
    const auto* panel = toast->Owner()->Get<engine::Panel>();
    StepFor(1);
    UIMsgTips::Show(-5); // takes its place and begins anew
    EXPECT_EQ(UiDriver::Text("LblContent"), "元宝不足");
    // The second toast came at 1 second and is now 1.9 seconds old. Had the first one's time gone
    // on, it would be 2.9 seconds and the toast would have closed.
    StepFor(1.9f);
    EXPECT_EQ(panel->Alpha(), 1);
    Picture("MsgTips");
    // At 2.2 seconds it is fading but still counts as shown; at 2.6 it is closed.
    StepFor(0.3f);
    EXPECT_LT(panel->Alpha(), 1);
    EXPECT_TRUE(toast->IsOnShowing());
    StepFor(0.4f);
    EXPECT_FALSE(toast->IsOnShowing());

    // With the game's time stopped the toast still closes, between 2.4 and 2.6 seconds, so its end
    // depends on real time, while the fade does not advance.
    engine::Clock::SetTimeScale(0);
    AppFacade::Instance().SendMessageCommand("ShowFloatTips", "plain");
    StepFor(2.4f);
    EXPECT_TRUE(toast->IsOnShowing());
    EXPECT_EQ(panel->Alpha(), 1) << "it doesn't fade";
    StepFor(0.2f);
    EXPECT_FALSE(toast->IsOnShowing());
    // The time scale is global and has to be put back for what follows.
    engine::Clock::SetTimeScale(1);

    EXPECT_FALSE(UIMsgTips::Show(4711)) << "a code without a text";
    EXPECT_FALSE(UIMsgTips::ShowText(""));
}

TEST_F(Dialogs, WhatThePlayerMustNotMissOutlivesAScreenThatOpens)
{
    UIMsgBox::ShowThroughLoads("news", {}, Tell("box"));
    Views().CloseViewOnly(UIMsgBox::Id); // as a battle's screen does when it comes
    StepFor(0.2f);
    ASSERT_TRUE(Views().IsOnShowing(UIMsgBox::Id));
    UiDriver::Click("MiddleButton");
    StepFor(0.2f);
    // A single answer, so the forced closing wasn't taken for one.
    EXPECT_THAT(told, ElementsAre("box MB_OK"));
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));
}

TEST_F(Dialogs, FloatingTextsDontWaitBehindAScreen)
{
    UIFloatTips::Show({.value = "+100"});
    UIFloatTips::Show({.value = "+20"});
    // By now only the first text has appeared, and "+20" is still in the queue when the view is
    // closed. It must not turn up later beside "new".
    StepFor(0.3f);
    Views().CloseViewOnly(UIFloatTips::Id); // as a screen does that opens
    StepFor(1);
    UIFloatTips::Show({.value = "new"});
    StepFor(0.3f);
    EXPECT_THAT(FloatingTexts(), ElementsAre("new"));
}

TEST_F(Dialogs, FloatingTextsComeOneAfterAnother)
{
    UIMsgBox::Show("source");
    UIFloatTips::Show({.value = "+100"});
    UIFloatTips::Show({.value = "+20", .color = {1, 0.8f, 0.3f, 1}});
    // This one is tied to the box, so it is dropped if the box is closed when its turn comes.
    UIFloatTips::Show({.value = "late", .fromViewID = UIMsgBox::Id});
    UIFloatTips::Show({.value = "-3", .color = {1, 0.4f, 0.4f, 1}, .dirction = UIFloatTips::Direction::DOWN});
    // The first text comes between 0.2 and 0.3 seconds and the second before 0.55. The box closes
    // after that, in time to drop "late", and "-3" moves up.
    StepFor(0.2f);
    EXPECT_THAT(FloatingTexts(), IsEmpty());
    StepFor(0.1f);
    EXPECT_THAT(FloatingTexts(), ElementsAre("+100"));
    StepFor(0.25f);
    EXPECT_THAT(FloatingTexts(), ElementsAre("+100", "+20"));
    Views().CloseView<UIMsgBox>();
    StepFor(0.5f);
    EXPECT_THAT(FloatingTexts(), ElementsAre("+100", "+20", "-3")) << "its view has closed before its turn";
    Picture("FloatTips");
    // Once its last text is gone the view closes by itself.
    StepFor(1.5f);
    EXPECT_FALSE(Views().IsOnShowing(UIFloatTips::Id));
}

TEST_F(Dialogs, TheWaitingMaskBlocksAtOnceAndShowsLater)
{
    UIMsgBox::Show("below");
    // The place is looked up while the button is free, so that the same spot can be touched with
    // and without the mask above it.
    const engine::Vec2 button = UiDriver::PointOf("MiddleButton");
    int closed = 0;
    // Counts the call and returns true in one expression, since the callback has to return a
    // value.
    const auto whenClosed = [&] { return ++closed > 0; };

    UIWaiting::Show("", whenClosed);
    UiDriver::ClickAt(button);
    // The click has met the mask, although nothing of it can be seen yet.
    EXPECT_TRUE(Views().IsOnShowing(UIMsgBox::Id));
    const engine::SceneObject* spinner = Views().GetView(UIWaiting::Id)->Owner()->FindChild("Valve");
    StepFor(0.1f);
    EXPECT_FALSE(spinner->IsActive());
    UIWaiting::Close();
    EXPECT_EQ(closed, 1);
    // Long enough for the spinner, which needs less than 0.4 seconds, to appear if closing hadn't
    // cancelled it.
    StepFor(1);
    EXPECT_FALSE(spinner->IsActive()) << "answered in time";

    // By command, 1 opens the mask and 0 closes it.
    AppFacade::Instance().SendMessageCommand("UIWaiting", 1);
    StepFor(0.4f);
    EXPECT_TRUE(spinner->IsActive());
    EXPECT_EQ(UiDriver::Text("Valve"), "请稍候");
    Picture("Waiting");
    AppFacade::Instance().SendMessageCommand("UIWaiting", 0);
    // The callback went with the first mask; this one was opened without any.
    EXPECT_EQ(closed, 1) << "it was meant for the first";
    UiDriver::ClickAt(button);
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));
}

TEST_F(Dialogs, ABoxTellsTheAnswerOnceItHasClosed)
{
    UIMsgBox::Show("花费100元宝购买[ffcc52]番天印[-]，是否继续？", "", eMsgBoxType::MB_YESNO, Tell("first"));
    EXPECT_EQ(UiDriver::Text("RightButton"), "确定");
    Step();
    Picture("MsgBox");
    // The second box replaces the first, whose callback is never called: told holds no "first" at
    // the end.
    UIMsgBox* box = UIMsgBox::Show("again?", "", eMsgBoxType::MB_YESNO,
                                   [&](eMsgBoxType answer)
                                   {
                                       // The box has closed before its answer is told. That lets
                                       // the callback open the next box in the same view without
                                       // its being closed again at once.
                                       EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));
                                       Tell("second")(answer);
                                       UIMsgBox::Show("third", "好的", eMsgBoxType::MB_OK, Tell("third"));
                                   });
    box->SetRightText("继续");
    EXPECT_EQ(UiDriver::Text("RightButton"), "继续");
    UiDriver::Click("RightButton");
    // The click alone tells nothing; the answer follows within the next 0.2 seconds.
    EXPECT_THAT(told, IsEmpty());
    StepFor(0.2f);
    EXPECT_THAT(told, ElementsAre("second MB_YES"));

    EXPECT_EQ(UiDriver::Text("MiddleButton"), "好的");
    UiDriver::Click("MiddleButton");
    // This box opens between the click on the third and its answer. The answer must still go to
    // the third's callback, and "fourth" must not be told, as nobody has clicked it.
    UIMsgBox::Show("fourth", UIMsgBox::DefaultText, eMsgBoxType::MB_OK, Tell("fourth"));
    StepFor(0.2f);
    EXPECT_THAT(told, ElementsAre("second MB_YES", "third MB_OK")) << "the answer belongs to the box that was clicked";
    // DefaultText brings back the usual label instead of the third box's own one.
    EXPECT_EQ(UiDriver::Text("MiddleButton"), "确定");
}

TEST_F(Dialogs, TheReturnKeyAnswersABox)
{
    UIMsgBox::Show("sure?", {}, eMsgBoxType::MB_YESNO, Tell("first"));
    StepFor(0.5f);
    UiDriver::PressKey(engine::Key::Return);
    Step();
    // Return stands for the right button, which means yes.
    EXPECT_THAT(told, ElementsAre("first MB_YES"));
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));
}

TEST_F(Dialogs, TheEscapeKeyTakesAMessageForRead)
{
    UIMsgBox::Show("nothing left", {}, eMsgBoxType::MB_OK, Tell("message"));
    StepFor(0.5f);
    UiDriver::PressKey(engine::Key::Escape);
    Step();
    // With a single button, Escape counts as that button. A box with yes and no ignores the key,
    // unless it is closeable.
    EXPECT_THAT(told, ElementsAre("message MB_OK"));
}

TEST_F(Dialogs, OnlyACloseableBoxCanBeLeft)
{
    // A point near the corner of the screen, outside the box.
    const engine::Vec2 beside(20, 20);
    int hidden = 0;
    const auto show = [&] { UIMsgBox::Show("text", "", eMsgBoxType::MB_YESNO, Tell("box"), [&] { ++hidden; }); };
    show();
    Step();
    UiDriver::ClickAt(beside);
    UiDriver::PressKey(engine::Key::Escape);
    EXPECT_TRUE(Views().IsOnShowing(UIMsgBox::Id));

    // The closeable box is left in three ways: by a click beside it, by Escape and by its close
    // button. None of them gives an answer, not even Escape in the box with only OK.
    UIMsgBox::ShowWithCloseable("text", "", eMsgBoxType::MB_YESNO, Tell("box"));
    UiDriver::ClickAt(beside);
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));
    UIMsgBox::ShowWithCloseable("text", "", eMsgBoxType::MB_OK, Tell("box"));
    UiDriver::PressKey(engine::Key::Escape);
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));
    UIMsgBox::ShowWithCloseable("text", "", eMsgBoxType::MB_YESNO, Tell("box"));
    UiDriver::Click("CloseButton");
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));

    show();
    // The view is used again, so the close button of the box before has to be hidden.
    EXPECT_FALSE(UiDriver::IsShown("CloseButton"));
    UiDriver::Click("LeftButton");
    StepFor(0.2f);
    EXPECT_THAT(told, ElementsAre("box MB_NO"));
    // Two boxes had this callback. The first was replaced by another box and the last was closed
    // by its button, which together makes one call.
    EXPECT_EQ(hidden, 1);
}

TEST_F(Dialogs, ACountdownAnswersByItself)
{
    UIMsgBox::ShowCountTimeMsgBox("match", 2, Tell("countdown"));
    EXPECT_EQ(UiDriver::Text("MiddleButton"), "确定(2)");
    StepFor(1.1f);
    EXPECT_EQ(UiDriver::Text("MiddleButton"), "确定(1)");
    // 2.2 seconds in all, just past the 2 of the countdown.
    StepFor(1.1f);
    EXPECT_THAT(told, ElementsAre("countdown MB_OK"));

    UIMsgBox::ShowCountTimeMsgBox("match", 2, Tell("countdown"));
    UIMsgBox::Show("other", "", eMsgBoxType::MB_OK, Tell("other"));
    // Longer than the whole countdown, so a timer still running would have answered for the new
    // box and told a second answer.
    StepFor(3);
    EXPECT_EQ(UiDriver::Text("MiddleButton"), "确定");
    EXPECT_THAT(told, ElementsAre("countdown MB_OK")) << "another box ends the countdown";
}

TEST_F(Dialogs, TheIgnoreBoxRemembersOnlyWhatWasTicked)
{
    std::string done;
    const auto show = [&](bool canIgnore)
    {
        const auto data = std::make_shared<MsgBoxIgnoreViewData>();
        data->tips = "消耗50元宝刷新商店，是否继续？";
        data->sureAction = [&] { done += "sure "; };
        if (canIgnore)
        {
            // Without this action the box offers no tick at all.
            data->ignoreAction = [&] { done += "ignore "; };
        }
        MsgBoxIgnoreLogic::Instance().ShowView(data);
        Step();
    };
    show(true);
    UiDriver::Click("btn_Choice");
    Picture("MsgBoxIgnore");
    UiDriver::Click("RightButton");
    // With the tick set, the sure button runs both actions, first sure and then ignore.
    EXPECT_EQ(done, "sure ignore ");
    show(true);
    EXPECT_FALSE(UiDriver::IsShown("gou")) << "each question begins without a tick";
    // The left button runs neither, so done is the same after this round.
    UiDriver::Click("LeftButton");
    show(false);
    EXPECT_FALSE(UiDriver::IsShown("btn_Choice"));
    UiDriver::Click("RightButton");
    EXPECT_EQ(done, "sure ignore sure ");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIMsgBoxIgnore));
}

TEST_F(Dialogs, TheLoadingScreenCoversEverything)
{
    LoadSceneView::Show();
    LoadSceneView::SetProgress(0.4f);
    Step();
    Picture("Loading");
    LoadSceneView::End();
    // End removes the view altogether and doesn't just hide it.
    EXPECT_FALSE(Views().GetView(LoadSceneView::Id));
}

// --- the mask

TEST_F(Dialogs, TheLatestCallSaysHowLongTheMaskStays)
{
    const auto isShown = [] { return Views().IsOnShowing(UIGambleMask::Id); };
    UIGambleMask::Show(2);
    StepFor(1);
    // The new 5 seconds count from here. At 4.8 the mask is still there, though the first call
    // would have ended it after 1, and at 5.2 it is gone.
    UIGambleMask::Show(5);
    StepFor(4.8f);
    EXPECT_TRUE(isShown());
    StepFor(0.4f);
    EXPECT_FALSE(isShown());

    // A time of 0 means no end: the mask stays until the returned function is called.
    const auto close = UIGambleMask::Show(0);
    StepFor(10);
    EXPECT_TRUE(isShown());
    close();
    EXPECT_FALSE(isShown());
}

TEST_F(Dialogs, ABlackScreenComesAndGoes)
{
    // Half a second to grow dark, one second dark and half a second to clear, 2 seconds in all. So
    // it is fully dark at 1, still there at 1.9 and gone at 2.2.
    UIGambleMask::Show(0.5f, 1, 0.5f);
    const auto* ground = Views().GetView<UIGambleMask>()->Owner()->Get<engine::Widget>("Background");
    StepFor(1);
    EXPECT_EQ(ground->Alpha(), 1);
    StepFor(0.9f);
    EXPECT_TRUE(Views().IsOnShowing(UIGambleMask::Id));
    StepFor(0.3f);
    EXPECT_FALSE(Views().IsOnShowing(UIGambleMask::Id));

    UIGambleMask::Show(0.5f, 1, 0.5f);
    StepFor(1);
    UIGambleMask::HideView(); // while all is dark
    UIGambleMask::Show(0.5f, 1, 0.5f);
    EXPECT_LT(ground->Alpha(), 0.2f) << "it begins anew";
    // The run that was broken off would have ended 1 second after the new start. If its end were
    // still planned, the mask would be gone by now.
    StepFor(1.9f);
    EXPECT_TRUE(Views().IsOnShowing(UIGambleMask::Id)) << "what was planned before is dropped";
}
