/*
 * Checks the mask that keeps touches away and the guides' picture window, by stepping time and
 * asking which views are on show. Mask times are tested shortly before and after they should run
 * out.
 */
#include "guide/GuidanceView.h"
#include "guide/GuidePicView.h"
#include "engine/time/Clock.h"
#include "support/ViewTest.h"

namespace
{

class GuidanceViewTest : public ViewTest
{
protected:
    static bool IsMasked() { return Views().IsOnShowing(GuidanceView::Id); }
};

TEST_F(GuidanceViewTest, TheLastCallSaysHowLongTouchesAreKeptAway)
{
    GuidanceView::ShowAsMask(5);
    StepFor(1);
    // The later call wins although it is shorter: the end moves from 5 s to 3 s, so the mask still
    // stands at 2.8 s and is gone at 3.2 s.
    GuidanceView::ShowAsMask(2);
    StepFor(1.8f);
    EXPECT_TRUE(IsMasked());
    StepFor(0.4f);
    EXPECT_FALSE(IsMasked());

    GuidanceView::ShowAsMaskOneFrame();
    EXPECT_TRUE(IsMasked());
    Step();
    EXPECT_FALSE(IsMasked());

    GuidanceView::ShowAsMask(5);
    GuidanceView::HideIfMasked();
    Step();
    EXPECT_FALSE(IsMasked());
    EXPECT_FALSE(GuidanceView::isGuiding());
}

TEST_F(GuidanceViewTest, ALockOfTheScreenEndsInRealTime)
{
    int32_t ended = 0;
    engine::Clock::SetTimeScale(0);
    GuidanceView::ShowMask(1, [&] { ++ended; });
    // Scaled time stands still, yet the callback comes between 0.9 s and 2.9 s, and only once.
    StepFor(0.9f);
    EXPECT_EQ(ended, 0);
    StepFor(2);
    EXPECT_EQ(ended, 1);
}

TEST_F(GuidanceViewTest, ATapOrADragOnAPictureClosesIt)
{
    GuidePicView::Show(0);
    StepFor(0.5f);
    Picture("GuidePicture");
    UiDriver::ClickAt({569, 320});
    EXPECT_FALSE(Views().IsOnShowing(GuidePicView::Id));
    GuidePicView::Show(0);
    StepFor(0.5f);
    UiDriver::Drag({569, 320}, {769, 320});
    EXPECT_FALSE(Views().IsOnShowing(GuidePicView::Id));
}

} // namespace
