/*
 * Drives the plot editor as its user would, by clicks, typed text and choices from lists, and
 * compares the steps the panel holds with what was entered. The form and the steps are two things:
 * what is typed stays in the form until it is saved or a message box is answered, and many of the
 * tests turn on that difference. Files are read and written below the test's own folder. The
 * helpers of the fixture step the engine around their clicks, because the interface takes up
 * changes only as frames pass.
 */
#include "chat/ChatLocalCommond.h"
#include "editors/ProjectFiles.h"
#include "editors/plot/PlotEditorFactory.h"
#include "editors/plot/PlotItems.h"
#include "editors/plot/UIPlotEditFile.h"
#include "engine/assets/Files.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PopupList.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "support/Folders.h"
#include "support/ViewTest.h"
#include "util/JsonRecord.h"

#include <gmock/gmock.h>

using engine::PopupList;
using engine::SceneObject;
using engine::TextInput;
using Steps = PlotFile::Steps;

/// The panel, without anything behind it, and a project of the test's own.
class PlotEditorTest : public ViewTest
{
protected:
    PlotEditorTest() : panel(*UIPlotEditFile::Open())
    {
        // The project's root is a static, shared by whatever runs in this process. It is turned to
        // the test's folder before any file is touched, and the path matches the "project/..."
        // used with folder.Write.
        ProjectFiles::content = folder.Path() / "project";
        std::filesystem::create_directories(ProjectFiles::content / "Assets");
        Step();
    }
    ~PlotEditorTest() override
    {
        // Tests that run later in the same process would otherwise look into a folder of this one.
        ProjectFiles::content = "content";
        panel.Owner()->DestroyAtOnce();
    }

    static std::string In(const std::string& path) { return "UI_PlotEditor/Content/" + path; }
    /// Scrolls there first, if need be.
    static void Click(const std::string& button)
    {
        Step(); // what was shown last finds its place
        SceneObject* const object = UiDriver::Find(In(button));
        // Only what lies in a scroll view has to be moved into sight. If nothing is found the list
        // is null too, and the click below gets the path as it is.
        if (auto* const list = object ? object->GetAbove<engine::ScrollView>() : nullptr)
        {
            // The clip offset is in the panel's own units, so it is scaled before it is added to a
            // position in the world.
            const float middle =
                list->Owner()->Position().y + list->GetPanel()->ClipOffset().y * list->Owner()->WorldScale().y;
            // MoveBy takes the list's units, so the distance in the world is divided by the scale.
            // With the middle at 0, a button at -300 and a scale of 0.5 the list moves up by 600.
            list->MoveBy({0, (middle - object->Position().y) / list->Owner()->WorldScale().y, 0});
            // A line near either end can't reach the middle without leaving a gap, so the list is
            // pulled back to its bounds. The frame after it lets the objects take their new
            // places.
            list->KeepWithinBounds(true);
            Step();
        }
        UiDriver::Click(In(button));
    }
    static void Type(const std::string& input, const std::string& text)
    {
        UiDriver::Find(In(input))->Get<TextInput>()->SetValue(""); // as if he had wiped it
        // UiDriver::Type isn't told which input is meant, so the click has to choose it first. An
        // empty text leaves the input wiped, which some tests rely on.
        Click(input);
        UiDriver::Type(text);
    }
    /// From a list that opens.
    static void Pick(const std::string& list, const std::string& option)
    {
        Click(list);
        // The opened list isn't part of the panel's content, so its path goes without In.
        UiDriver::Click("Popup List/Window/Rows/" + option);
        Step();
    }
    /// Without what is there for every kind.
    static std::vector<std::string> ShownLines()
    {
        std::vector<std::string> lines;
        for (const SceneObject* const line : UiDriver::Find(In("List/Table"))->Children())
        {
            // The table holds the lines of all kinds and hides those that the present one doesn't
            // need, so being active is what counts.
            if (line->IsActive())
            {
                lines.push_back(line->Name());
            }
        }
        for (const char* const always : {"DelayTime", "StopLastFrame", "CanNotSkip", "BackgroundSound"})
        {
            std::erase(lines, always);
        }
        return lines;
    }
    /// To the message box.
    static void Answer(const std::string& button)
    {
        // The box is asked for by the action before and needs a frame to appear.
        Step();
        UiDriver::Click("UI_MsgBox/offset/" + button);
        Step();
    }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips"); }

    static std::string TextOf(const PlotCfg& step)
    {
        // Writes the whole record as text, so that one comparison covers all its fields and a
        // failure shows which of them differ.
        return Json::Write(JsonRecord::WriteValues(RecordTypeOf<PlotCfg>(), &step));
    }
    static std::vector<std::string> TextsOf(const PlotCfgHelper::Steps& steps)
    {
        std::vector<std::string> texts;
        for (const auto& [id, step] : steps)
        {
            texts.push_back(TextOf(*step));
        }
        return texts;
    }
    /// What the steps say, in their order, after their numbers were checked.
    std::string Lines() const
    {
        std::string lines;
        for (size_t i = 0; i < panel.Steps().size(); ++i)
        {
            EXPECT_EQ(panel.Steps()[i]->stepId, static_cast<int32_t>(i) + 1);
            // A space follows each text, even an empty one. The texts "a", "" and "b" give "a  b
            // ", so a step without words can be seen as a doubled space.
            lines += panel.Steps()[i]->sayText + " ";
        }
        return lines;
    }

    UIPlotEditFile& panel;
};

TEST_F(PlotEditorTest, StepsAreAddedInsertedAndRemoved)
{
    Picture("PlotEditor");
    for (const char* const line : {"一", "二", "三"})
    {
        Click("Steps/AddButton");
        Type("List/Table/SayText/sayText", line);
        Click("Steps/SaveStepButton");
    }
    EXPECT_EQ(Lines(), "一 二 三 ");
    EXPECT_EQ(panel.Shown(), panel.GetMaxOrderPlotCfg());

    // The new step takes number 2 and the former 2 and 3 move up to 3 and 4, which Lines checks as
    // well.
    Type("Change/insertAt", "2");
    Click("Change/InsertButton");
    EXPECT_EQ(Lines(), "一  二 三 ");
    EXPECT_EQ(panel.Shown()->stepId, 2);
    // There are four steps by now. Besides 0, the empty text and a letter, 4 is refused too, and
    // the number of steps stays.
    for (const char* const nowhere : {"4", "0", "", "x"})
    {
        Type("Change/insertAt", nowhere);
        Click("Change/InsertButton");
        EXPECT_EQ(panel.Steps().size(), 4u) << nowhere;
    }

    Type("Change/stepToRemove", "1");
    Click("Change/RemoveButton");
    EXPECT_EQ(Lines(), " 二 三 ");
    EXPECT_EQ(panel.Shown()->stepId, 3);
    // The input still says 1, so each click removes the first step that is left. The third click
    // takes the last one, and the list is never without a step.
    for (int i = 0; i < 3; ++i)
    {
        Click("Change/RemoveButton");
    }
    EXPECT_EQ(Lines(), " ") << "a new step takes the last one's place";

    Pick("Steps/orderList", "1");
    EXPECT_EQ(panel.Shown()->stepId, 1);
    // This button lies outside the content it hides, so it can be pressed again to bring it back.
    UiDriver::Click("UI_PlotEditor/HideButton");
    EXPECT_FALSE(UiDriver::IsShown("UI_PlotEditor/Content"));
    UiDriver::Click("UI_PlotEditor/HideButton");
    EXPECT_TRUE(UiDriver::IsShown("UI_PlotEditor/Content"));
}

TEST_F(PlotEditorTest, EachKindOfStepsHasItsOwnLines)
{
    Click("Steps/AddButton");
    Pick("Kind/actionType", "弹窗对话");
    // The four lines that ShownLines leaves out are not in this number.
    EXPECT_EQ(ShownLines().size(), 23u);
    EXPECT_EQ(panel.Shown()->actionType, eActionType::Speak) << "until it is saved";
    Picture("PlotEditorPopupSay");

    const auto order = std::make_shared<PlotCfg>();
    order->actionType = eActionType::BattleOrder;
    // The second step is there to be visited, so that on the way back the form is filled from the
    // saved step and doesn't just keep what was chosen.
    panel.LoadPlot({order, std::make_shared<PlotCfg>()});
    Pick("Steps/orderList", "1");
    Pick("List/Table/BattleOrder/battleOrder", "播放技能");
    // Within this kind the lines depend on the order chosen as well: playing a skill needs a model
    // and a skill, but no result.
    EXPECT_THAT(ShownLines(), testing::UnorderedElementsAre("BattleOrder", "ModelCamp", "ModelId", "SkillName"));

    Pick("List/Table/BattleOrder/battleOrder", "结算战斗");
    Pick("List/Table/BattleResult/result", "失败");
    Click("Steps/SaveStepButton");
    Pick("Steps/orderList", "2");
    Pick("Steps/orderList", "1");
    EXPECT_EQ(UiDriver::Text(In("List/Table/BattleOrder/battleOrder")), "结算战斗");
    EXPECT_EQ(UiDriver::Text(In("List/Table/BattleResult/result")), "失败");
    // A result chosen for the former order must not be carried into the next one.
    Pick("List/Table/BattleOrder/battleOrder", "助战上场");
    EXPECT_EQ(UiDriver::Find(In("List/Table"))->Get<PopupList>("BattleResult/result")->Value(), "胜利");
}

/// A value for each field that differs from the usual one and can be told from its neighbours'.
static void FillStep(PlotCfg& step)
{
    // Numbers and texts get 101, 102 and so on, so two fields that were swapped would show.
    int32_t number = 100;
    for (const RecordField& field : RecordTypeOf<PlotCfg>().Fields())
    {
        void* const value = field.In(&step);
        if (field.type->Kind() == FieldKind::Enum)
        {
            const PlotItems::Words& words = PlotItems::WordsOf(*field.type);
            // Takes the second word if the field holds the first, and the first word otherwise. An
            // enum whose field holds the first word therefore needs at least two words.
            SetInteger(*field.type, value, words[IntegerOf(*field.type, value) == words[0].first ? 1 : 0].first);
        }
        else if (field.type->Kind() == FieldKind::Bool || field.name == "isShowSkip")
        {
            // Turns 0 into 1 and 1 into 0. The field isShowSkip is named here because it is used
            // the same way without being a Bool.
            SetInteger(*field.type, value, 1 - IntegerOf(*field.type, value));
        }
        else if (field.type->IsSimple())
        {
            SetText(*field.type, value, std::to_string(++number));
        }
    }
}

TEST_F(PlotEditorTest, WhatIsShownIsSavedAsItWas)
{
    for (const auto& [kind, name] : PlotItems::WordsOf(FieldTypeOf<eActionType>()))
    {
        const auto step = std::make_shared<PlotCfg>();
        FillStep(*step);
        // Set after FillStep, which has changed the kind along with the other enums.
        step->actionType = static_cast<eActionType>(kind);
        panel.LoadPlot({step});
        // Taken after LoadPlot, so that whatever loading itself changes, such as the step's
        // number, isn't put down to saving.
        const std::string before = TextOf(*step);
        panel.SaveOrderData();
        EXPECT_EQ(TextOf(*step), before) << name;
    }
    // A value that no list offers, and a text that is no number.
    const auto step = std::make_shared<PlotCfg>();
    step->playType = ePlayerType::HIRE_ASSIST;
    step->delayTime = 500;
    panel.LoadPlot({step});
    Type("List/Table/DelayTime/delayTime", "soon");
    panel.SaveOrderData();
    // The list can't show this type, and saving leaves it alone. The delay is different: the
    // unreadable text replaces 500 with 0.
    EXPECT_EQ(step->playType, ePlayerType::HIRE_ASSIST);
    EXPECT_EQ(step->delayTime, 0);
}

TEST_F(PlotEditorTest, AKindSavesOnlyWhatItKnows)
{
    const auto step = std::make_shared<PlotCfg>();
    step->sayText = "before";
    panel.LoadPlot({step});
    Type("List/Table/SayText/sayText", "after");
    // The form changes to another kind while "after" is still unsaved. Saving then writes the
    // fields of the new kind only, so the typed text is dropped and the step keeps "before".
    Pick("Kind/actionType", "战斗对话");
    Type("List/Table/BattleSayEditor/LeftId/leftModelId", "201001");
    Picture("PlotEditorBattleSay");
    Click("Steps/SaveStepButton");
    EXPECT_EQ(step->actionType, eActionType::BattleSay);
    EXPECT_EQ(step->leftModelId, 201001);
    EXPECT_EQ(step->sayText, "before");

    // The same group serves an editor of its own.
    IPlotEditor* const editor = PlotEditorFactory::Instance().GetPlotEditor(eActionType::BattleSay);
    // The editor needs its view before it can show a step, and has to load one before OnDataSave
    // has anything to collect.
    editor->InitView(*UiDriver::Find(In("List/Table/BattleSayEditor")));
    editor->OnDataLoad(step.get());
    Type("List/Table/BattleSayEditor/Size/fontSize", "large");
    const auto saved = editor->OnDataSave();
    EXPECT_EQ(saved->leftModelId, 201001);
    EXPECT_EQ(saved->fontSize, 0);
    // The step was loaded as BattleSay, so this is a record of its own, in which the editor fills
    // its fields and leaves the kind at its usual value.
    EXPECT_EQ(saved->actionType, eActionType::Speak);
    // Not every kind has an editor in the factory, so a caller has to expect null.
    EXPECT_FALSE(PlotEditorFactory::Instance().GetPlotEditor(eActionType::Speak));
}

TEST_F(PlotEditorTest, ATextThatWritesItselfIsEditedLineByLine)
{
    const auto step = std::make_shared<PlotCfg>();
    step->actionType = eActionType::DynamicText;
    step->dynamicTextCfg = std::make_shared<DynamicTextCfg>();
    // Kept as text. On its way through a number it would come back without the last zero and
    // differ from what was loaded.
    step->dynamicTextCfg->perCharEffectTime = "0.20";
    for (const char* const line : {"一", "二", "三", "四"})
    {
        step->dynamicTextCfg->textList.push_back({.fontDirection = FontDirection::Vertical, .px = 7, .text = line});
    }
    const std::string before = TextOf(*step);
    const auto other = std::make_shared<PlotCfg>();
    other->actionType = eActionType::DynamicText;
    panel.LoadPlot({step, other});
    Pick("Steps/orderList", "1");
    Picture("PlotEditorDynamicText");
    Click("Steps/SaveStepButton");
    EXPECT_EQ(TextOf(*step), before);

    const std::string text = "List/Table/DynamicText/";
    // Each line has four inputs, so their number divided by four is the number of lines.
    const auto lines = [&] { return UiDriver::Find(In(text + "Lines"))->GetAllInSubtree<TextInput>().size() / 4; };
    Type(text + "Delete/lineToDelete", "2");
    Click(text + "Delete/DeleteButton");
    Step();
    // The lines behind the deleted one move up, and the former third is now titled as the second.
    EXPECT_EQ(UiDriver::Text(In(text + "Lines/2/Title")), "剧情第2句");
    // The count is a total and not an addition. Three lines are left, so 3 changes nothing and 5
    // adds two.
    Type(text + "Create/lineCount", "3");
    Click(text + "Create/CreateButton");
    EXPECT_EQ(lines(), 3u);
    Type(text + "Create/lineCount", "5");
    Click(text + "Create/CreateButton");
    EXPECT_EQ(lines(), 5u);
    Click("Steps/SaveStepButton");
    ASSERT_EQ(step->dynamicTextCfg->textList.size(), 5u);
    // The lines that were there keep their texts, while the added ones start with the usual
    // direction and not with the Vertical of their neighbours.
    EXPECT_EQ(step->dynamicTextCfg->textList[1].text, "三");
    EXPECT_EQ(step->dynamicTextCfg->textList[4].fontDirection, FontDirection::Horizotal);

    Pick("Steps/orderList", "2");
    Click("Steps/SaveStepButton");
    EXPECT_FALSE(other->dynamicTextCfg) << "it has no lines of its own";
    // Deleting from an empty list has to be harmless, as the button can still be pressed.
    Click(text + "Delete/DeleteButton");
    EXPECT_EQ(lines(), 0u);
}

TEST_F(PlotEditorTest, EveryPlotOfTheProjectIsSavedAsItWas)
{
    const std::filesystem::path plots = InSource("content/Assets/Config/plot");
    int32_t count = 0;
    for (const auto& file : std::filesystem::directory_iterator(plots))
    {
        if (file.path().extension() != ".json")
        {
            continue;
        }
        ++count;
        const std::string name = file.path().stem();
        SCOPED_TRACE(name);
        const std::string text = *engine::Files::Read(file.path());
        const std::string copy = "project/Assets/Config/plot/" + name + ".json";
        const std::filesystem::path written = folder.Write(copy, text);
        Type("File/fileName", name);
        Click("LoadButton");
        // Shows each step in turn. Filling the form and leaving it again must not count as a
        // change, or the message box would ask about it.
        for (const std::shared_ptr<PlotCfg>& step : panel.Steps())
        {
            UiDriver::Find(In("Steps/orderList"))->Get<PopupList>()->SetValue(std::to_string(step->stepId));
        }
        Step();
        EXPECT_FALSE(UiDriver::IsShown("UI_MsgBox")) << "he has only looked at them";
        // With the copy gone, what is read back can only be what SaveButton has written.
        std::filesystem::remove(written);
        Click("SaveButton");
        const std::string saved = folder.Read(copy);
        // The texts of the files may differ in layout and in fields left at their usual value, so
        // both go through the same reader and the steps are compared.
        EXPECT_EQ(TextsOf(PlotCfgHelper::Read(*Json::Parse(saved))), TextsOf(PlotCfgHelper::Read(*Json::Parse(text))));
        EXPECT_LT(saved.size(), text.size() + 100) << "only what differs is written";
    }
    // An empty folder would let the loop pass without checking anything.
    EXPECT_GT(count, 10);
}

TEST_F(PlotEditorTest, AToastTellsWhatFailed)
{
    // The conditions are met one after another: first there is no step, then no file name, then a
    // name that can't be used, and at last a file that doesn't exist.
    Click("SaveButton");
    EXPECT_EQ(Toast(), "还没有步骤");
    Click("NewButton");
    EXPECT_EQ(panel.Shown()->actionType, eActionType::Speak);
    Click("SaveButton");
    EXPECT_EQ(Toast(), "请先给剧情起个文件名");
    for (const auto& [name, toast] :
         {std::pair("../outside", "文件名不可用：../outside"), {"a;b", "文件名不可用：a;b"}, {"", "请先填写文件名"}})
    {
        Type("File/fileName", name);
        Click("SaveButton");
        EXPECT_EQ(Toast(), toast);
    }
    Type("File/fileName", "missing");
    Click("LoadButton");
    EXPECT_EQ(Toast(), "没有这个文件：missing");
    // The failed load has left the steps and the name in place, so they can be saved as a new
    // file.
    Click("SaveButton");
    EXPECT_EQ(Toast(), "已保存：missing");

    // Gaps are closed, and what is no plot changes nothing.
    folder.Write("project/Assets/Config/plot/gaps.json", R"([{"stepId":7,"sayText":"b"},{"stepId":3,"sayText":"a"}])");
    folder.Write("project/Assets/Config/plot/broken.json", "[{");
    for (const char* const name : {"gaps", "broken"})
    {
        Type("File/fileName", name);
        Click("LoadButton");
        // The first file lists "b" as step 7 before "a" as step 3. They are put in the order of
        // their numbers and become 2 and 1. The broken file comes second and has to leave them as
        // they are.
        EXPECT_EQ(Lines(), "a b ");
    }
    EXPECT_EQ(Toast(), "这个文件里没有剧情");
}

TEST_F(PlotEditorTest, AStepThatIsLeftMayTakeOverWhatWasTyped)
{
    const auto type = [](const char* text) { Type("List/Table/SayText/sayText", text); };
    Click("NewButton");
    type("a");
    Click("Steps/AddButton");
    // The right button takes the typed text over into the step that is left, and the left one
    // drops it, as "b" shows below.
    Answer("RightButton");
    EXPECT_EQ(Lines(), "a  ");
    type("b");
    Pick("Steps/orderList", "1");
    Answer("LeftButton");
    EXPECT_EQ(Lines(), "a  ");

    // The question about step 1 stays open while step 2 and then step 1 are shown again. The
    // answer must still reach step 1 and also renew the form, which by then shows that step.
    type("c");
    Pick("Steps/orderList", "2");
    Pick("Steps/orderList", "1"); // before he answers
    Answer("RightButton");
    EXPECT_EQ(UiDriver::Find(In("List/Table/SayText/sayText"))->Get<TextInput>()->Value(), "c");
    type("d");
    // The step whose text is unsaved is the one removed, so there is nothing left to ask about.
    Type("Change/stepToRemove", "1");
    Click("Change/RemoveButton");
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgBox")) << "the step has gone";
}

TEST_F(PlotEditorTest, ABossWhoWasOnlyLookedAtStaysOne)
{
    const std::string boss = R"([{"stepId":1,"actionType":11,"playType":3},{"stepId":2,"actionType":11,"playType":4}])";
    folder.Write("project/Assets/Config/plot/boss.json", boss);
    Type("File/fileName", "boss");
    Click("LoadButton");
    const auto kinds = [this]
    {
        std::string all;
        for (const auto& step : panel.Steps())
        {
            all += std::to_string(static_cast<int32_t>(step->playType));
        }
        return all;
    };
    Type("Change/insertAt", "1");
    Click("Change/InsertButton"); // from the last step, whose number changes
    Pick("Steps/orderList", "2");
    Pick("Steps/orderList", "3");
    Step();
    // The insertion has moved the shown step from number 2 to 3, and the form shows its play type
    // differently from what is stored. Neither may be taken for something the user typed.
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgBox")) << "nothing was typed";
    Click("SaveButton");
    EXPECT_EQ(Toast(), "已保存：boss");
    // The inserted step comes first with the usual 1, and the two that were loaded still have
    // their 3 and 4.
    EXPECT_EQ(kinds(), "134");

    // Saving the step on purpose is another matter: the form's choice is written, and the 4 of the
    // third step becomes 2.
    Click("Steps/SaveStepButton");
    EXPECT_EQ(kinds(), "132") << "as the form says";
    Pick("Steps/orderList", "1");
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgBox")) << "it has been saved";
}

TEST_F(PlotEditorTest, AFileIsLeftOrReplacedOnlyAfterAQuestion)
{
    Click("NewButton");
    Type("List/Table/SayText/sayText", "a");
    Click("NewButton");
    Answer("LeftButton");
    // The new file was declined, yet the typed text is already in the step.
    EXPECT_EQ(Lines(), "a ");

    const std::string file = "project/Assets/Config/plot/other.json";
    folder.Write(file, "[]");
    Type("File/fileName", "other");
    // The file exists and was never loaded here, so writing over it needs consent. Declining
    // leaves its content as it was.
    Click("SaveButton");
    Answer("LeftButton");
    EXPECT_EQ(folder.Read(file), "[]");
    Click("SaveButton");
    Answer("RightButton");
    EXPECT_EQ(Toast(), "已保存：other");
    Click("SaveButton");
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgBox")) << "it is his own by now";

    Type("List/Table/SayText/sayText", "b");
    Click("LoadButton");
    // Agreeing to load gives up the unsaved "b", and the step comes back from the file with "a".
    Answer("RightButton");
    EXPECT_EQ(Lines(), "a ");
    // Nothing was changed since the load, so the new plot appears at once and no answer is needed.
    Click("NewButton");
    EXPECT_EQ(Lines(), " ");
}

TEST_F(PlotEditorTest, DevelopersOpenItFromTheChat)
{
    const auto panels = [] { return SceneObject::FindAll<UIPlotEditFile>().size(); };
    EXPECT_TRUE(ChatLocalCommond::ExecuteCommond("* showPE"));
    // The fixture has opened the panel already, and the command must not add a second one.
    EXPECT_EQ(panels(), 1u) << "one is enough";
    EXPECT_TRUE(ChatLocalCommond::ExecuteCommond("* destroyGO UI_PlotEditor"));
    EXPECT_EQ(panels(), 0u);
    EXPECT_TRUE(ChatLocalCommond::ExecuteCommond("* showPE"));
    EXPECT_EQ(panels(), 1u);
}

TEST_F(PlotEditorTest, ModelsHavePortraits)
{
    EXPECT_EQ(PlotEditUtils::GetPlayerTypeByAtlas(ePlayerType::HIRE), "Lead");
    EXPECT_EQ(PlotEditUtils::GetPlayerTypeByAtlas(ePlayerType::MAINPLAYER), "Icon");
    EXPECT_EQ(PlotEditUtils::GetModelIdByImageId(ePlayerType::HIRE, 201001), "head_201001");
    // A pair without a portrait gives an empty text and one line in the log, so the caller has to
    // be ready for an empty name.
    EXPECT_EQ(PlotEditUtils::GetModelIdByImageId(ePlayerType::SUMMON_NORMAL, 1), "");
    EXPECT_EQ(log.Count("获取半身像为空，请检查模型类型  SUMMON_NORMAL  与模型ID  1"), 1);
    log.Clear();
}
