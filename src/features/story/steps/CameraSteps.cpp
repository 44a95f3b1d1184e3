/*
 * Moves the camera for a plot and shows scenes, effects and timelines for a while. The two camera
 * steps work on the camera that InitSetCamera returns, and the others load what they show and have
 * it cleared away at the end. Apart from MoveCamera, a step that has started returns isInstant:
 * the plot either waits for the callback or goes on while the step still runs. The clean-up
 * callbacks hold Refs and test them, because the objects may be gone before the callback runs.
 */
#include "battle/hud/CameraMgr.h"
#include "core/AssetManager.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "story/PlotEventContainer.h"
#include "story/PlotPlayMgr.h"
#include "story/steps/PlotSteps.h"
#include "story/steps/PlotUtils.h"
#include "story/timeline/PlotAnimationLoader.h"
#include "util/Numbers.h"

using engine::SceneObject;
using MultiTasks::AsynUITask;

namespace
{

// --- the battle's camera

bool PlotMoveCameraHandler(const PlotCfg& step)
{
    // The rig is reset before the step's place is set; the other way round the reset could undo
    // it. Either camera may be missing, and its part is then left out.
    if (CameraMgr* const rig = CameraMgr::Instance())
    {
        rig->ResetCameraPos();
    }
    if (const engine::Camera* const camera = PlotPlayMgr::Instance().InitSetCamera())
    {
        camera->Owner()->SetLocalPosition(PlotUtils::PositionOf(step));
        camera->Owner()->SetLocalAngles(PlotUtils::AnglesOf(step));
    }
    return true;
}

bool PlotTweenCameraHandler(const PlotCfg& step)
{
    PlotPlayMgr& player = PlotPlayMgr::Instance();
    const engine::Camera* const camera = player.InitSetCamera();
    // Without a camera no tween would ever report its end, so the plot must not wait.
    if (!camera)
    {
        return true;
    }
    const float seconds = ParseFloat(step.cameraTweenTime);
    // Turn and move get the same number of seconds and so end together. That is why one of them is
    // enough to report the end of the step.
    auto* const turn = engine::TweenRotation::Begin(*camera->Owner(), seconds, PlotUtils::AnglesOf(step));
    auto* const move = engine::TweenPosition::Begin(*camera->Owner(), seconds, PlotUtils::PositionOf(step));
    turn->scaledTime = true;
    move->scaledTime = true;
    // The end of the plot puts the camera back, and nothing may move it then.
    const auto stop = [turn = engine::Ref(turn), move = engine::Ref(move)]
    {
        if (turn && move)
        {
            turn->SetEnabled(false);
            move->SetEnabled(false);
        }
    };
    // Only the move carries the callback. If the turn had it too, the plot would be moved on
    // twice.
    move->onFinished.Set(player.EndOfStep(step, stop));
    return step.isInstant;
}

// --- what is shown for a while

std::function<void()> Destroying(SceneObject* object)
{
    // A null object is allowed: the Ref is then empty and the callback does nothing. The camera
    // animation relies on this when its prefab didn't load.
    return [object = engine::Ref(object)]
    {
        if (object)
        {
            object->Destroy();
        }
    };
}

bool PlotCameraAnimationHandler(const PlotCfg& step)
{
    auto* const scene =
        AssetManager::LoadRes<SceneObject>("Assets/Prefab/Model/Scenes/" + step.cameraAnimationName + ".prefab");
    // The time runs even if the scene is missing, so a waiting plot goes on after the usual delay.
    AsynUITask::Run(ParseFloat(step.cameraAnimationTime), PlotPlayMgr::Instance().EndOfStep(step, Destroying(scene)));
    return step.isInstant;
}

bool PlotPlayEffectHandler(const PlotCfg& step)
{
    auto* const effect = AssetManager::LoadRes<SceneObject>("Assets/" + step.effectName + ".prefab");
    // Unlike a camera animation, an effect that didn't load costs no time at all.
    if (!effect)
    {
        return true;
    }
    if (!step.effectBind.empty())
    {
        // The parent comes before place and angles, so that both are measured from the object the
        // effect is bound to.
        effect->SetParent(SceneObject::Find(step.effectBind));
    }
    effect->SetLocalPosition(PlotUtils::PositionOf(step));
    effect->SetLocalAngles(PlotUtils::AnglesOf(step));
    constexpr float MillisecondsPerSecond = 1000;
    // This delay is written in milliseconds, while the task takes seconds: 1500 becomes 1.5. The
    // conversion to float comes before the division, so the fraction isn't lost.
    AsynUITask::Run(static_cast<float>(step.effectDelayTime) / MillisecondsPerSecond,
                    PlotPlayMgr::Instance().EndOfStep(step, Destroying(effect)));
    return step.isInstant;
}

bool PlotAnimationHandler(const PlotCfg& step)
{
    constexpr const char* StageName = "SceneCtrl";
    // One stage object serves all the timelines. A second animation step finds the same loader,
    // whose Load ends the earlier timeline before it starts the new one.
    SceneObject* const present = SceneObject::Find(StageName);
    SceneObject* const stage = present ? present : SceneObject::Create(StageName);
    auto* const timeline = stage->GetOrAdd<PlotAnimationLoader>();
    const auto text = AssetManager::LoadConfig(step.animationFile);
    const auto stop = [timeline = engine::Ref(timeline)]
    {
        if (timeline)
        {
            timeline->EndPlotAnimation();
        }
    };
    // A missing config is passed on as empty text. When the loader can't load a text it runs the
    // end callback straight away, so a waiting plot isn't left hanging. An instant step hands over
    // no callback, since nobody waits for its end.
    timeline->Load(text ? text->Text() : std::string_view(),
                   step.isInstant ? std::function<void()>() : PlotPlayMgr::Instance().EndOfStep(step, stop));
    return step.isInstant;
}

} // namespace

void PlotSteps::AddCameraSteps(PlotEventContainer& steps)
{
    steps.AddCommond(eActionType::MoveCamera, PlotMoveCameraHandler);
    steps.AddCommond(eActionType::TweenCamera, PlotTweenCameraHandler);
    steps.AddCommond(eActionType::CameraAnimation, PlotCameraAnimationHandler);
    steps.AddCommond(eActionType::PlayEffect, PlotPlayEffectHandler);
    steps.AddCommond(eActionType::Animation, PlotAnimationHandler);
}
