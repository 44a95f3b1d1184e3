/*
 * Takes one picture for each kind of plot view: bubbles, battle lines, a helper's banner, free
 * text and an explanation. Every picture comes from a plot of its own, put together from a common
 * stage, the step to be shown and a long wait. At the end it tries an effect that exists and one
 * that does not.
 */
#include "PlotTest.h"
#include "battle/hud/CameraMgr.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Scene.h"
#include "story/views/PlayEffectView.h"

/// Pictures of what else plots show.
TEST_F(PlotTest, ItsStepsAreToBeSeen)
{
    engine::Scene::Load("xuzhang");
    engine::SceneObject::Find("SceneCtrl")->DestroyAtOnce(); // or the prologue would begin
    CameraMgr::Instance()->SetData(nullptr);
    // The camera and two actors who face each other. The text is a piece of a JSON array and has
    // to end in a comma, because the step under test is joined directly to it.
    const char* const Stage =
        R"({"stepId":0,"actionType":4,"cameraPY":"3","cameraPZ":"-13","cameraRX":"6"},{"stepId":1,"actionType":11,"modelId":"201001","actionName":"idle","cameraPZ":"-3",
        "cameraPX":"-2","cameraRY":"90"},{"stepId":2,"actionType":11,"modelId":"203001","actionName":"idle",
        "cameraPZ":"-3","cameraPX":"2","cameraRY":"-90","modelDictionary":2},)";
    // Ids must lie between the stage's 0 to 2 and the closing wait's 9, since steps are played by
    // id.
    const std::pair<const char*, const char*> steps[] = {
        {"bubbles",
         R"({"stepId":3,"actionType":21,"modelId":"201001","sayText":"师叔，前面就是朝歌城了！","sayDelayTime":9},
            {"stepId":4,"actionType":21,"modelId":"203001","sayText":"莫急，先看看再说。","sayDelayTime":9})"},
        {"battle say",
         R"({"stepId":3,"actionType":23,"leftModelType":1,"leftModelId":201001,"leftSayText":"别让它们逃了！",
            "rightModelType":1,"rightModelId":203001,"rightSayText":"穷寇莫追，小心前面还有埋伏，我们慢慢过去。"})"},
        {"assist", R"({"stepId":3,"actionType":61,"assistHeadPic":"Head/head_203001","assistNamePic":"name_203001",
            "continueTime":"3"})"},
        {"dynamic text", R"({"stepId":3,"actionType":9,"dynamicTextCfg":{"fontStyle":"MYSH","fontColor":"ffcc52",
            "fontSize":30,"perSecondChar":20,"padding":4,"continueTime":"1","textList":[{"px":-300,"py":150,
            "text":"姜子牙奉命下山"},{"fontDirection":1,"px":350,"py":200,"text":"天下大乱"}]}})"},
        {"explanation",
         R"({"stepId":3,"actionType":7,"sayText":"三天以后……","blankScreenTime":"0","continueTime":"5"})"},
    };
    for (const auto& [name, step] : steps)
    {
        ASSERT_TRUE(Play(std::string("[") + Stage + step + R"(,{"stepId":9,"actionType":34,"emptyTime":9}])")) << name;
        // One second lets the views come in. The wait of nine seconds keeps the plot from ending
        // before the picture is taken.
        StepFor(1);
        Picture(std::string("step ") + name);
        Plots().EndPlot();
        // Gives the views time to leave, so that none is seen in the next picture.
        StepFor(3);
    }
    EXPECT_TRUE(PlotPlayEffectLogic::ShowEffect("Assets/Prefab/Effect/Common/fx_aura.prefab", {}, {}));
    // Nothing was cleared earlier in this test, so errors from the five plots would show up here
    // too.
    EXPECT_TRUE(log.Take(engine::LogKind::Error).empty());
    EXPECT_FALSE(PlotPlayEffectLogic::ShowEffect("Assets/nothing.prefab", {}, {}));
    PlotPlayEffectLogic::HideView();
    log.Clear();
}
