#include "support/ServerTest.h"
#include "ui/TemplateMap.h"
#include "ui/ViewHooks.h"

#include <set>

/// Every view has its line in the view table and a template with all that it looks for.
TEST_F(ViewTest, EveryViewFindsItsElements)
{
    for (const auto& [id, type] : ViewHooks::Instance().viewClasses)
    {
        EXPECT_TRUE(Views().LoadView(id)) << EnumName(id);
    }
}

/// Scripts can do that. A view that can't be without data closes again.
TEST_F(ServerTest, EveryViewOpensByItsNumberAlone)
{
    ShowMainScreen();
    for (const auto& [id, type] : ViewHooks::Instance().viewClasses)
    {
        Views().ShowView(id);
        StepFor(0.1f);
        Views().CloseView(id);
    }
    log.Clear(); // some say that they miss their data
}

TEST_F(ViewTest, EveryLineOfTheViewTableHasItsClass)
{
    // Other views take these by their lines.
    using enum ViewID;
    const std::set<ViewID> parts{UIGuideMM, FightUpProgressPart, FightUpAdvancePart, FightUpPrivilgePart,
                                 FightUpChannelPart};
    for (const auto& row : TemplateMapHelper::Instance().GetAllCfg())
    {
        const ViewID id{row->viewID};
        const bool isDrivenByScript = !row->luaPath.empty();
        EXPECT_TRUE(ViewHooks::Instance().viewClasses.contains(id) || isDrivenByScript || parts.contains(id))
            << row->viewID << " " << EnumName(id) << " needs a class, and its line in a folder's wiring";
    }
}
