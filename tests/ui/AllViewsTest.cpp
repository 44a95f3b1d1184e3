#include "support/ViewTest.h"
#include "ui/ViewHooks.h"

/// Every view has its line in the view table and a template with all that it looks for.
TEST_F(ViewTest, EveryViewFindsItsElements)
{
    for (const auto& [id, type] : ViewHooks::Instance().viewClasses)
    {
        EXPECT_TRUE(Views().LoadView(id)) << EnumName(id);
    }
}
