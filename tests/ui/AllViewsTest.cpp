#include "startup/AllViews.h"
#include "support/ViewTest.h"

/// Every view has its line in the view table and a template with all that it looks for.
TEST_F(ViewTest, EveryViewFindsItsElements)
{
    for (const auto& [id, type] : AllViews())
    {
        EXPECT_TRUE(Views().LoadView(id)) << EnumName(id);
    }
}
