#include "app/Journey.h"

#include "support/ViewTest.h"
#include "ui/UIMsgBox.h"

#include <gmock/gmock.h>

class JourneyTest : public ViewTest
{
};

TEST_F(JourneyTest, LeavesAPictureOfEachScreen)
{
    const Journey& journey = Journey::Begin(folder.Path() / "shots");
    StepFor(1);
    EXPECT_EQ(journey.Reached(), "");

    UIMsgBox::Show("first");
    StepFor(2);
    EXPECT_EQ(journey.Reached(), EnumName(UIMsgBox::Id));

    std::vector<std::string> pictures;
    for (const auto& file : std::filesystem::directory_iterator(folder.Path() / "shots"))
    {
        pictures.push_back(file.path().filename());
    }
    EXPECT_THAT(pictures, testing::ElementsAre("01-" + EnumName(UIMsgBox::Id) + ".png"));
}
