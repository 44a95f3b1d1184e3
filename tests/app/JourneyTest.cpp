/*
 * Checks that the journey starts empty, takes the name of a view once it shows, and keeps it after
 * the view closes.
 */
#include "app/Journey.h"

#include "support/ViewTest.h"
#include "ui/UIMsgBox.h"

class JourneyTest : public ViewTest
{
};

TEST_F(JourneyTest, TellsHowFarTheClientHasCome)
{
    const Journey& journey = Journey::Begin();
    Step();
    EXPECT_EQ(journey.Reached(), "");
    UIMsgBox::Show("first");
    Step();
    EXPECT_EQ(journey.Reached(), EnumName(UIMsgBox::Id));
    Views().CloseView(UIMsgBox::Id);
    Step();
    EXPECT_EQ(journey.Reached(), EnumName(UIMsgBox::Id));
}
