/*
 * Checks the helper that proposes one thing to do after the other. Suggestions arrive as a synced
 * list of event numbers; AssistantMgr works through it, and a subscription to the ID stream notes
 * the current tip on each change. Replaced methods record which feature a suggestion led to.
 */
#include "WidgetTest.h"
#include "core/UIEventMgr.h"
#include "maincity/AssistanceDataHolder.h"
#include "maincity/AssistantMgr.h"
#include "maincity/AssistantView.h"
#include "support/ReplacedMethods.h"

using UIMainView::AssistantMgr;
using EventID = Assistant::EventID;

/// The little helper.
class Helper : public WidgetTest
{
protected:
    // Both arguments are JSON: a list of event numbers, and an object that gives extra values by
    // event number. The doubled braces come out as single ones.
    static Record Suggest(const std::string& events, const std::string& more = "{}")
    {
        return {DataSyn::ASSISTANT, fmt::format(R"({{"assistantEvent":{},"extraParameters":{}}})", events, more)};
    }
    /// As the main screen sees it, inside the stream's own call.
    std::string seen;
    // Built by a lambda that is called on the spot. It stands below seen, which its callback
    // writes, so that it is destroyed first.
    RemovalActions listening = [this]
    {
        RemovalActions actions;
        actions += AssistanceDataHolder::IDStream().Subscribe([this] { seen = AssistantMgr::CurrentFuncTip(); });
        return actions;
    }();
};

TEST_F(Helper, GoesFromOneSuggestionToTheNext)
{
    ReplacedMethods replaced;
    replaced.Add("UISignLogic", "RequestShowSign", [this] { asked.push_back("sign"); });
    replaced.Add("TaskView", "Show", [this] { asked.push_back("task"); });
    // The zeros lead to no suggestion: 1 is the sign-in and 5 the daily quest, which leaves two
    // steps.
    Sync({Suggest("[0,1,0,5]")});
    EXPECT_EQ(seen, "今日尚未签到");
    AssistantMgr::GoToCurrentFunc();
    EXPECT_EQ(AssistantMgr::getCurEvent(), EventID::DailyQuest);
    AssistantMgr::GoToCurrentFunc();
    EXPECT_EQ(Asked(), "sign task");
    EXPECT_EQ(seen, "") << "nothing is left, and the main screen heard of it";
    EXPECT_FALSE(AssistantMgr::isAssistantViewVisable());
    AssistantMgr::GoToCurrentFunc();
    EXPECT_EQ(Asked(), "");

    for (const char* const end : {"FINISH", "sweepFinish"}) // of a battle
    {
        UIEventMgr::Raise(end);
        EXPECT_EQ(seen, "今日尚未签到");
        // Uses up the first suggestion, so that the next round shows the event itself bringing it
        // back.
        AssistantMgr::GetEventAndIgnore();
    }
    Logout();
    EXPECT_EQ(seen, "");
    EXPECT_EQ(AssistantMgr::getCurEvent(), EventID::Invaild);
    Login();
    Sync({Suggest("[1]")});
    EXPECT_EQ(seen, "今日尚未签到") << "the next player hasn't seen any";
}

TEST_F(Helper, TellsTheHeroWhoseEquipmentIsMeant)
{
    ReplacedMethods replaced;
    replaced.Add("FixEquipMainLogic", "Show",
                 [this](bool awaken, const std::string& hero)
                 { asked.push_back(hero + (awaken ? ":awaken" : ":advance")); });
    // The extra value belongs to event 9 alone, so 10 arrives with an empty hero name.
    Sync({Suggest("[9,10]", R"({"9":"hero7"})")});
    AssistantMgr::GoToCurrentFunc();
    AssistantMgr::GoToCurrentFunc();
    EXPECT_EQ(Asked(), "hero7:awaken :advance");
}

TEST_F(Helper, WindowShowsOneSuggestionAtATime)
{
    ReplacedMethods replaced;
    replaced.Add("UISignLogic", "RequestShowSign", [this] { asked.push_back("sign"); });
    Sync({Suggest("[1]")});
    AssistantMgr::ShowAssitanceView();
    EXPECT_EQ(UiDriver::Text("UI_Assistant/titleLabel"), "今日尚未签到");
    Picture("Assistant");
    // Confirming does both: it goes to the feature and closes the window.
    UiDriver::Click("UI_Assistant/confirmBtn");
    EXPECT_EQ(Asked(), "sign");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::AssistantView));

    AssistantMgr::ShowAssitanceView();
    Step();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::AssistantView)) << "there is nothing to show";
}
