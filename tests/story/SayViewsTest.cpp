/*
 * Checks the views in which plots speak: the popup with a bust, the lines during a battle, text
 * that writes itself and the bubble. Most tests play a plot and look at labels just before and
 * just after a view should change, so the pauses are worked out from the times in the steps. Two
 * dangers come back again and again: a timer or slide of an old line that reaches into the next
 * plot, and the battle's screen opening while someone speaks. The last tests go round the plot or
 * the built-in views and call or replace them directly.
 */
#include "PlotTest.h"
#include "battle/hud/DefaultBattleView.h"
#include "engine/anim/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "engine/ui/Typewriter.h"
#include "story/views/PlotBattleSayLogic.h"
#include "story/views/UIPlotBubble.h"
#include "story/views/UIPlotPopupSayLogic.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "support/UiDriver.h"

#include <fmt/format.h>

using engine::Animator;
using engine::SceneObject;

namespace
{
/// What is said in the popup now; empty while nobody speaks.
std::string Said()
{
    // The popup may not exist yet or no more, and that counts as silence, not as a failure.
    const SceneObject* const text = SceneObject::Find("UI_PopupSay_Left/sayContent");
    return text ? text->Get<engine::Label>()->Text() : std::string();
}

// Counts the children under the model's node on the left side, and gives 0 if the popup is
// missing.
size_t BustsOnStage()
{
    const SceneObject* const left = SceneObject::Find("UI_PopupSay_Left/ModelInfo/TweenPos/Model");
    return left ? left->Children().size() : 0;
}
} // namespace

TEST_F(PlotTest, PeopleSpeakOneAfterTheOther)
{
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":22,"modelId":"201001","modelName":"甲","actionName":"touch",
        "sayText":"one"},
        {"stepId":2,"actionType":22,"modelId":"201001","sayText":"two","sModelId":"203001","sSayDictionary":2},
        {"stepId":3,"actionType":22,"modelId":"999999","sayText":"three"},
        {"stepId":4,"actionType":34,"emptyTime":1}])"));
    // At 0.2 seconds the bust is on stage but still sliding, and the text is held back; by 0.5 it
    // is there.
    StepFor(0.2f);
    EXPECT_EQ(Said(), "") << "he is still coming in";
    EXPECT_EQ(BustsOnStage(), 1u);
    EXPECT_EQ(SceneObject::Find("UI_PopupSay_Left/ModelInfo/TweenPos/Model")->GetInSubtree<Animator>()->Current().name,
              "touch");
    StepFor(0.3f);
    EXPECT_EQ(Said(), "one");
    EXPECT_EQ(UiDriver::Text("UI_PopupSay_Left/nameBg/nameLabel"), "甲");
    UiDriver::ClickAt({300, 100});
    EXPECT_EQ(Said(), "two") << "he stands there already";
    // Without a tap a line closes itself after ten seconds. The second one is still there at 9.9
    // and has given way at 10.2.
    StepFor(9.9f);
    EXPECT_EQ(Said(), "two");
    StepFor(0.3f);
    EXPECT_EQ(Said(), "three") << "nobody has tapped it; a speaker without a bust can speak too";
    // No bust exists for 999999, and the one of the speaker before must not be left standing
    // beside the words.
    EXPECT_EQ(BustsOnStage(), 0u);
    // The third line has run out as well, and the one-second wait of step 4 is going on, so the
    // plot still plays.
    StepFor(10.2f);
    EXPECT_FALSE(UiDriver::IsShown("UI_PopupSay_Left")) << "another step closes it";
    EXPECT_TRUE(Plots().IsPlaying());
}

TEST_F(PlotTest, TheEndOfAPlotEndsItsLine)
{
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":22,"modelId":"201001","sayText":"one"}])"));
    StepFor(1);
    Plots().EndPlot();
    EXPECT_EQ(Events(), "EndPlot ");
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":22,"modelId":"201001","sayText":"new"},
        {"stepId":2,"actionType":103}])"));
    // The first line began one second before this plot, so its ten seconds end nine seconds into
    // the new one. The new line has its own ten and must still be there at 9.9.
    StepFor(9.9f); // the first line would close itself now
    EXPECT_EQ(Said(), "new");
    EXPECT_EQ(BustsOnStage(), 1u);
}

TEST_F(PlotTest, WhatIsSaidInABattleStaysForWholeSeconds)
{
    // The show time of 2500 milliseconds is cut to two whole seconds. At 2.2 the line is sliding
    // out and the plot waits for it; at 2.5 all is over, which a full 2.5 seconds and a slide
    // would not allow.
    const char* const Steps = R"([{"stepId":1,"actionType":23,"isInstant":false,"leftModelType":1,"leftModelId":201001,
        "leftSayText":"left","rightModelType":1,"rightModelId":999999,"rightSayText":"nobody","showTime":2500},
        {"stepId":2,"actionType":103}])";
    ASSERT_TRUE(Play(Steps));
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_Battle_Say_Left/offset/Say"), "left");
    EXPECT_EQ(UiDriver::Text("UI_Battle_Say_Left/offset/RoleName"), "哪吒");
    // The right speaker's id is unknown, so his side stays closed while the left one speaks.
    EXPECT_FALSE(UiDriver::IsShown("UI_Battle_Say_Right"));
    StepFor(1.7f);
    EXPECT_EQ(Events(), "") << "it slides out";
    StepFor(0.3f);
    EXPECT_EQ(Events(), "EndPlot ");

    ASSERT_TRUE(Play(Steps));
    StepFor(1);
    UiDriver::Click("PART_SkipBtn/SkipBtn");
    EXPECT_EQ(Events(), "SkipPlot EndPlot ");
    // Long enough for the skipped line's own time to run out. It must not finish its step a second
    // time, which would tell another EndPlot.
    StepFor(2);
    EXPECT_FALSE(UiDriver::IsShown("UI_Battle_Say_Left"));
    EXPECT_EQ(Events(), "");
}

/// As the battle's does after a skill's own scene.
TEST_F(PlotTest, AScreenThatOpensHidesNoLine)
{
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":22,"modelId":"201001","sayText":"one"},
        {"stepId":2,"actionType":23,"isInstant":false,"leftModelType":1,"leftModelId":201001,"leftSayText":"two",
        "showTime":2000},{"stepId":3,"actionType":9,"dynamicTextCfg":{"fontStyle":"MYSH","fontColor":"ffcc52",
        "fontSize":20,"perSecondChar":4,"continueTime":"1","textList":[{"text":"一二三四"}]}},
        {"stepId":4,"actionType":103}])"));
    StepFor(1);
    // Opens the battle's screen in the middle of a popup line; the same is done below during a
    // battle line, during the text and after the end.
    DefaultBattleView::ShowView();
    StepFor(1);
    EXPECT_EQ(Said(), "one");
    // The popup waits for a tap, and the battle line follows it. Its two seconds and its slide are
    // over 3.2 seconds later, when the text has taken over.
    UiDriver::ClickAt({300, 100});
    StepFor(0.5f);
    DefaultBattleView::ShowView();
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_Battle_Say_Left/offset/Say"), "two");
    StepFor(2.2f);
    ASSERT_TRUE(UiDriver::IsShown("UI_DynamicText"));
    DefaultBattleView::ShowView();
    StepFor(1.5f);
    // Four characters at four a second need one second, so the writing went on although the screen
    // opened.
    EXPECT_EQ(UiDriver::Text("UI_DynamicText/textPanel"), "一二三四");
    DefaultBattleView::ShowView(); // all of it has been written
    StepFor(1);
    EXPECT_EQ(Events(), "EndPlot ");
    DefaultBattleView::ShowView();
    StepFor(0.5f);
    // Looks for the objects and not just whether they are shown: a late opening must not bring a
    // finished view back.
    EXPECT_FALSE(SceneObject::Find("UI_Battle_Say_Left") || SceneObject::Find("UI_DynamicText"));
}

TEST_F(PlotTest, ALineInABattleTakesThePlaceOfTheLastPlots)
{
    // Doubled braces are plain braces to fmt; the single pair takes the spoken text.
    const auto say = [](const char* text)
    {
        return fmt::format(R"([{{"stepId":1,"actionType":23,"isInstant":false,"leftModelType":1,
            "leftModelId":201001,"leftSayText":"{}","showTime":3000}},{{"stepId":2,"actionType":103}}])",
                           text);
    };
    ASSERT_TRUE(Play(say("one")));
    StepFor(1);
    UiDriver::Click("PART_SkipBtn/SkipBtn");
    // Starts in the same moment as the skip, when the old line has had no time to leave. Its way
    // out must not take the new line with it.
    ASSERT_TRUE(Play(say("two")));
    StepFor(1);
    EXPECT_EQ(UiDriver::Text("UI_Battle_Say_Left/offset/Say"), "two");
    // Four seconds after the start, the three seconds of "two" and its slide are over, so the old
    // line has not kept the plot from ending.
    StepFor(3);
    EXPECT_FALSE(Plots().IsPlaying());
}

TEST_F(PlotTest, WhoSkipsAPlotHearsNoMoreOfIt)
{
    // One step for each view, paired with the object that shows it. The step text has no braces of
    // its own around it, as the format string below adds them.
    for (const auto& [step, line] :
         {std::pair(R"("actionType":22,"modelId":"201001","sayText":"one")", "UI_PopupSay_Left"),
          {R"("actionType":23,"isInstant":false,"leftModelType":1,"leftModelId":201001,"leftSayText":"two",
              "showTime":3000)",
           "UI_Battle_Say_Left"},
          {R"("actionType":9,"dynamicTextCfg":{"fontStyle":"MYSH","fontColor":"ffcc52","fontSize":20,
              "perSecondChar":1,"continueTime":"1","textList":[{"text":"一二三四"}]})",
           "UI_DynamicText"}})
    {
        ASSERT_TRUE(Play(fmt::format(R"([{{"stepId":1,{}}},{{"stepId":2,"actionType":103}}])", step)));
        StepFor(1);
        ASSERT_TRUE(UiDriver::IsShown(line));
        UiDriver::Click("PART_SkipBtn/SkipBtn");
        // An opening screen could bring back a view that was just put aside, so it is opened right
        // after the skip.
        DefaultBattleView::ShowView();
        StepFor(1);
        EXPECT_FALSE(UiDriver::IsShown(line));
    }
}

TEST_F(PlotTest, TextsWriteThemselvesLineByLine)
{
    ASSERT_TRUE(
        Play(R"([{"stepId":1,"actionType":9,"dynamicTextCfg":{"fontStyle":"MYSH","fontColor":"ffcc52","fontSize":20,
        "perSecondChar":2,"nextDelayTime":"0.5","padding":4,"continueTime":"1","isFastShow":true,"textList":[
        {"px":-100,"py":50,"text":"一二三"},{"fontDirection":1,"px":200,"text":"四五六七八"}]}},
        {"stepId":2,"actionType":103}])"));
    // The labels are created within Play, so their sizes can be read before any time has passed.
    const SceneObject& lines = *SceneObject::Find("UI_DynamicText/textPanel");
    const auto line = [&](int32_t i) { return lines.Child(i)->Get<engine::Label>(); };
    EXPECT_EQ(line(0)->Width(), 72);
    EXPECT_EQ(line(0)->Height(), 20);
    EXPECT_EQ(line(0)->SpacingX(), 4);
    EXPECT_EQ(line(1)->Width(), 20);
    // With fontDirection 1 the text runs downwards, and the five characters make 5 * 24 = 120 in
    // height.
    EXPECT_EQ(line(1)->Height(), 120);
    StepFor(0.6f);
    EXPECT_EQ(line(0)->PrintedText(), "一");
    // At two characters a second only the first is printed after 0.6 seconds. The tap completes
    // this line but does not touch the next.
    UiDriver::ClickAt({569, 320});
    EXPECT_EQ(line(0)->PrintedText(), "一二三");
    EXPECT_EQ(line(1)->PrintedText(), "");
    // The next line starts after the 0.5 seconds of nextDelayTime and prints its first character
    // 0.5 later, so at 1.1 there is just one.
    StepFor(1.1f);
    EXPECT_EQ(line(1)->PrintedText(), "四");
    UiDriver::ClickAt({569, 320}); // a tap helps once
    EXPECT_EQ(line(1)->PrintedText(), "四");
    // Counted from the first tap, the last of the five characters comes at 0.5 + 5 * 0.5 = 3.0
    // seconds, and continueTime adds one. At 3.9 the plot still waits; at 4.9 it has ended.
    StepFor(2.8f);
    EXPECT_EQ(Events(), "");
    StepFor(1);
    EXPECT_EQ(Events(), "EndPlot ");
    EXPECT_FALSE(UiDriver::IsShown("UI_DynamicText"));
}

TEST_F(PlotTest, ABubbleGoesByItself)
{
    SceneObject* const bubble = SceneObject::Create("bubble");
    // The bubble is built by hand with the label it writes to, which has to be there before the
    // data is set.
    SceneObject::Create("Text", bubble)->Add<engine::Label>();
    bubble->Add<UIPlotBubble>()->SetBubbleData(1500, "hm");
    const engine::Ref<SceneObject> left = bubble;
    // The time is in milliseconds, so 1500 lies between the looks at 1.4 and 1.6 seconds. No plot
    // runs, so it is the bubble that destroys itself.
    StepFor(1.4f);
    EXPECT_TRUE(left);
    StepFor(0.2f);
    EXPECT_FALSE(left);
}

TEST_F(PlotTest, ScriptsCanShowTheViewsThemselves)
{
    using Action = std::function<void()>;
    std::string shown;
    // Declared after the string, so the replacements are destroyed first. They must be in place
    // before Play, since the first steps run within it.
    ReplacedMethods replaced;
    replaced.Add("PlotBattleSayLogic", "ShowView",
                 [&](std::shared_ptr<const PlotCfg> step, Action close)
                 {
                     shown += step->leftSayText + " ";
                     // Step 2 waits for its view because isInstant is false. A replacement that
                     // did not call this would hold up the plot there.
                     close();
                 });
    replaced.Add("DynamicTextLogic", "ShowView",
                 [&](std::shared_ptr<const DynamicTextCfg> text, Action whenDone)
                 {
                     shown += text->fontStyle + " ";
                     whenDone();
                 });
    replaced.Add("DynamicTextLogic", "HideView",
                 [&](Action then)
                 {
                     shown += "hidden ";
                     then();
                 });
    replaced.Add("AssistEnterLogic", "ShowView",
                 [&](std::shared_ptr<const PlotCfg> step) { shown += step->assistHeadPic + " "; });
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":23,"leftSayText":"meanwhile"},
        {"stepId":2,"actionType":23,"leftSayText":"first","isInstant":false},
        {"stepId":3,"actionType":9,"dynamicTextCfg":{"fontStyle":"text"}},
        {"stepId":4,"actionType":61,"assistHeadPic":"hero"}, {"stepId":5,"actionType":103}])"));
    StepFor(0.2f);
    // "hidden" comes twice: once when the text of step 3 is done, and once more after the banner,
    // as the plot ends.
    EXPECT_EQ(shown, "meanwhile first text hidden hero hidden ");
    EXPECT_EQ(Events(), "EndPlot ");
}

TEST_F(PlayerTest, SpeakersAreCalledAsThePlayerTypedHisName)
{
    // The name begins like a colour code. The labels must hold it unchanged instead of dropping
    // the brackets.
    Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"[ff0000]红","sex":1})"}, Base("me", 100001, 12)});
    const auto line = std::make_shared<PlotCfg>();
    // One step serves both views: the popup and the battle line read the speaker and the words
    // from different fields, so both are filled.
    line->playType = line->leftModelType = ePlayerType::MAINPLAYER;
    line->sayText = line->leftSayText = "one";
    line->showTime = 2000;
    UIPlotPopupSayLogic::Show(line, {});
    StepFor(1);
    EXPECT_EQ(UiDriver::Text("UI_PopupSay_Left/nameBg/nameLabel"), "[ff0000]红");
    // The popup is closed before the battle line opens, so the second look meets no other view.
    UIPlotPopupSayLogic::Hide();
    PlotBattleSayLogic::Instance().ShowView(line, {});
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_Battle_Say_Left/offset/RoleName"), "[ff0000]红");
}
