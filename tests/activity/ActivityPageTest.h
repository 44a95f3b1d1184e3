/*
 * Gives page tests a running local server, a known day and helpers to open an activity and read
 * its rows. The constructor moves the clock to the start of a seven-day run and waits for the
 * matching charging data. After that a test calls Open, and Page(), Rows() and TextsIn() read from
 * the page that is active at the time of the call.
 */
#pragma once

#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivityMainView.h"
#include "activity/recharge/ActivityDailyChargeTypeItem.h"
#include "engine/ui/Label.h"
#include "localserver/Player.h"
#include "support/ServerTest.h"

#include <algorithm>
#include <gmock/gmock.h>
#include <string>
#include <vector>

/// The activity centre at a server where all activities are on.
class ActivityPageTest : public ServerTest
{
protected:
    using SceneObject = engine::SceneObject;
    using Texts = std::vector<std::string>;
    // In seconds.
    static constexpr int64_t Day = 24 * 60 * 60;

    /// On the first day of a run, which is day 1 for charging.
    ActivityPageTest()
    {
        // Days whose number divides by 7 begin a run, so at most six days are skipped.
        while (Today() % 7 != 0)
        {
            PassTime(Day);
        }
        // The client learns of the new day later than the server, so wait until goal 11 belongs to
        // activity 1111.
        StepUntil([] { return ActivityDailyChargeTypeItemHolder::Instance().GetActivityIDBySubID("11") == "1111"; });
    }

    int32_t Today() const
    {
        int32_t today = 0;
        // The clock is read inside the server's run, which fills the local variable before it is
        // returned.
        server.Run([&today](const LocalServer::World& world) { today = world.clock.Today(); });
        return today;
    }
    static void Open(const std::string& activity)
    {
        ActivityMainLogic::Show(activity);
        StepUntil([] { return Views().IsOnShowing(ActivityMainView::Id); });
        StepFor(0.5f);
    }
    /// What the chosen activity shows below its title.
    static const SceneObject& Page()
    {
        const auto& pages = UiDriver::Find("UI_ActivityMain/offset/PanelRight/SubItemParent/UnScroll")->Children();
        // Needs an open activity: one child has to be active, since the result is dereferenced
        // directly.
        return **std::ranges::find_if(pages, &SceneObject::IsActive);
    }
    static std::vector<const SceneObject*> Rows(const char* grid = "offset/ScrollView/Grid")
    {
        std::vector<const SceneObject*> rows;
        for (const SceneObject* row : Page().FindChild(grid)->Children())
        {
            // Hidden rows are left out, so indexes count visible rows.
            if (row->IsActive())
            {
                rows.push_back(row);
            }
        }
        return rows;
    }
    static std::string TextIn(const SceneObject& row, const char* path) { return row.Get<engine::Label>(path)->Text(); }
    static Texts TextsIn(const char* path, const char* grid = "offset/ScrollView/Grid")
    {
        Texts texts;
        for (const SceneObject* row : Rows(grid))
        {
            texts.push_back(TextIn(*row, path));
        }
        return texts;
    }
    /// Waits for the pop-up with what he has got, and closes it.
    static void TakeReward()
    {
        StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
        Views().CloseView(ViewID::UIRewardInfo);
        StepFor(0.5f);
    }
};
