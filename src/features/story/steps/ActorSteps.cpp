/*
 * Carries out the plot steps that concern actors: they come, go, speak, act, turn and walk.
 * AddActorSteps binds each handler to its action type. The handlers share PlotPlayMgr's records:
 * creation stores a model under a key made of a model id and a mark, and later steps look an actor
 * up by such a key, so creation has to come first. A handler returns true when the plot can go on
 * at once. Speaking and walking return isInstant instead, and when that is false a callback moves
 * the plot on later.
 */
#include "battle/Battle.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitModelLoader.h"
#include "core/AssetManager.h"
#include "core/PathUtil.h"
#include "core/Pools.h"
#include "engine/anim/Animator.h"
#include "engine/base/Log.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "engine/ui/UIRoot.h"
#include "functional/AsynUITask.h"
#include "story/PlotEventContainer.h"
#include "story/PlotPlayMgr.h"
#include "story/RoleActionCheck.h"
#include "story/steps/PlotSteps.h"
#include "story/steps/PlotUtils.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

using engine::SceneObject;
using engine::Vec3;
using MultiTasks::AsynUITask;

namespace
{

// --- coming and going

SceneObject* CreateModel(const PlotCfg& step, const std::string& modelId)
{
    // The "enter" action takes a role's prefab from the model pool, with the id used as text in
    // the path. With any other action the id is read as a number and a monster model is built.
    if (step.actionName == "enter")
    {
        return Pools::CreateFromModelPool(std::string(PathUtil::ROLE_MODEL_PATH) + modelId + ".prefab");
    }
    return UnitModelLoader::CreateMonsterModel(ParseInt(modelId));
}

bool PlotCreateRoleHandler(const PlotCfg& step)
{
    PlotPlayMgr& player = PlotPlayMgr::Instance();
    // For the main player this can differ from step.modelId, so the key, the prefab and the
    // object's name are all made from the id found here.
    const std::string modelId = PlotUtils::ModelOf(step);
    const std::string key = PlotPlayMgr::GetPlotInfoKey(modelId, step.modelMark);
    const Vec3 position = PlotUtils::PositionOf(step);
    const Vec3 angles = PlotUtils::AnglesOf(step);
    const PlotModelInfo* const actor = player.GetPlotModelInfo(key);
    // The order of the two tests matters. An actor who still has his model ends the step before
    // the battle is asked, and he isn't moved to the step's position. Only otherwise is a unit of
    // the battle put in place, and only if the step says the model is in battle. If neither holds,
    // a new model is made.
    if ((actor && actor->modelObject) || // whoever went with his scene comes again
        (step.roleModelIsInBattle && Battle::Current().units.SetModelTransformWithModelId(
                                         ParseInt(modelId), step.modelCamp, position, angles, Vec3(1))))
    {
        return true;
    }
    SceneObject* const model = CreateModel(step, modelId);
    // Nothing is recorded for a model that can't be made, but the plot goes on.
    if (!model)
    {
        engine::Log::Error("创建模型：没有找到模型{}", modelId);
        return true;
    }
    model->SetName("plot_" + modelId + "_" + step.modelMark);
    model->SetLocalPosition(position);
    model->SetLocalAngles(angles);
    model->SetLocalScale(Vec3(1));
    // The flag is reversed: a step that stops on its last frame passes false, so the actor doesn't
    // return to standing after the action.
    model->GetOrAdd<RoleActionCheck>()->SetPlayAction(step.actionName, !step.isStopLastFrame);
    // The side recorded here is used later: ShowBubble picks the left or right bubble by it, and
    // PlotMoveHandler hands it to RoleActionCheck.
    player.AddCreateRole2Scene(
        key,
        {.modelObject = model, .modelId = modelId, .modelDictionary = step.modelDictionary, .playType = step.playType});
    return true;
}

// Only actors of the plot lose their record here. A unit of the battle is merely hidden, and one
// that can't be found is passed over without a word.
bool PlotDeleteRoleHandler(const PlotCfg& step)
{
    if (!step.roleModelIsInBattle)
    {
        PlotPlayMgr::Instance().RemoveRoleInScene(PlotPlayMgr::GetPlotInfoKey(step.modelId, step.modelMark));
    }
    else if (Character* const unit = Battle::Current().units.GetRoleByModelId(ParseInt(step.modelId), step.modelCamp))
    {
        unit->Hide();
    }
    return true;
}

// --- speaking

/// Over the actor's head, wherever he is to be seen.
Vec3 BubblePlace(const SceneObject& actor)
{
    // A model without a child named "upper" is measured from its own position.
    const SceneObject* const head = SceneObjectExtension::FindChildRecursive(&actor, "upper");
    const engine::Camera* const camera = engine::Camera::Main();
    const auto* const screen = engine::EventCamera::Current();
    if (!camera || !screen)
    {
        return Vec3(0);
    }
    constexpr Vec3 AboveHead(0, 0.8f, 0);
    // The point is taken 0.8 above the head in the world, projected to the screen by the main
    // camera and brought back through the event camera, because the bubble hangs under the UI root
    // and not in the scene. Depth is dropped on both ways, so the bubble lies at z = 0.
    const Vec3 point = camera->WorldToScreen((head ? head : &actor)->Position() + AboveHead);
    const Vec3 place = screen->GetCamera()->ScreenToWorld({point.x, point.y, 0});
    return {place.x, place.y, 0};
}

// Needs an actor whose model is there, which FindActor ensures. The result is null if the prefab
// didn't load. Without a UI root the bubble comes back with neither place nor text, but the caller
// still gets it and can remove it.
SceneObject* ShowBubble(const PlotModelInfo& actor, const std::string& text)
{
    const bool isRight = actor.modelDictionary == eDirection::Right;
    SceneObject* const bubble =
        AssetManager::LoadRes<SceneObject>(isRight ? "Assets/Prefab/UI/MainCity/Plot/UI_Bubble_Right.prefab"
                                                   : "Assets/Prefab/UI/MainCity/Plot/UI_Bubble_Left.prefab");
    const engine::UIRoot* const root = engine::UIRoot::Current();
    if (!bubble || !root)
    {
        return bubble;
    }
    UIUtility::AddChildToTarget(root->Owner(), bubble);
    // Set after the parent, so that this is the last word on where the bubble stands.
    bubble->SetPosition(BubblePlace(*actor.modelObject));
    if (auto* const label = bubble->Get<engine::Label>("Text"))
    {
        label->SetText(text);
    }
    return bubble;
}

bool PlotSpeakHandler(const PlotCfg& step)
{
    const PlotModelInfo* const actor = PlotUtils::FindActor(step, "人物说话：没有找到有效数据");
    if (!actor)
    {
        return true;
    }
    // The bubble is held through a Ref and tested when the time comes, since it may never have
    // loaded or may be gone by then.
    const auto remove = [bubble = engine::Ref(ShowBubble(*actor, step.sayText))]
    {
        if (bubble)
        {
            bubble->SetActive(false);
            bubble->Destroy();
        }
    };
    // sayDelayTime is in seconds. The bubble stays that long even for an instant step; isInstant
    // only decides whether the plot waits for it.
    AsynUITask::Run(static_cast<float>(step.sayDelayTime), PlotPlayMgr::Instance().EndOfStep(step, remove));
    return step.isInstant;
}

// --- acting

bool PlotPlayActionHandler(const PlotCfg& step)
{
    // The plot doesn't wait for the action to end. A script that wants a pause has to put a
    // waiting step after this one.
    if (const PlotModelInfo* const actor = PlotUtils::FindActor(step, "播放动作：没有找到有效数据"))
    {
        PlotUtils::PlayAction(*actor, step.actionName);
    }
    return true;
}

bool PlotIdleHandler(const PlotCfg& step)
{
    const PlotModelInfo* const actor = PlotUtils::FindActor(step, "切换到待机：没有找到有效数据");
    // Goes straight to PlayAnimation and not through PlotUtils::PlayAction, so RoleActionCheck
    // isn't given a new action to follow.
    if (actor && actor->modelObject->GetInSubtree<engine::Animator>())
    {
        PlotPlayMgr::PlayAnimation(*actor, "idle");
    }
    return true;
}

bool PlotRotateHandler(const PlotCfg& step)
{
    if (const PlotModelInfo* const actor = PlotUtils::FindActor(step, "角色转向：没有找到有效数据"))
    {
        // The angle counts as in TurnToWalk, where 90 looks right and -90 looks left.
        PlotPlayMgr::RotateRoleFace(*actor->modelObject, static_cast<float>(step.playAngle));
    }
    return true;
}

/// Before he goes: those who walk to their own side of the stage look there.
void TurnToWalk(SceneObject& actor, eDirection side, float distance)
{
    const bool isRight = side == eDirection::Right;
    // An actor of the right side who goes from x = 2 to x = 5 has a distance of 3 and is turned to
    // 90. One of the left side on the same way keeps the direction he has. A distance of 0 turns
    // nobody.
    if (isRight ? distance > 0 : distance < 0)
    {
        PlotPlayMgr::RotateRoleFace(actor, isRight ? 90 : -90);
    }
}

bool PlotMoveHandler(const PlotCfg& step)
{
    const PlotModelInfo* const actor = PlotUtils::FindActor(step, "人物移动：没有找到有效数据");
    if (!actor)
    {
        return true;
    }
    constexpr float SecondsPerStep = 0.5f;
    SceneObject& object = *actor->modelObject;
    const Vec3 destination = PlotUtils::GetVec3PosByPosition(step.movedesPosId);
    // Only x counts, for the turn and for the time. From x = 2 to x = 6 takes 4 * 0.5 = 2 seconds,
    // and so does the way back, since the sign is dropped for the time.
    const float distance = destination.x - object.Position().x;
    TurnToWalk(object, step.modelDictionary, distance);
    PlotUtils::PlayAction(*actor, "run");
    // Comes after the run has been set as the action. The side given here is the one recorded at
    // creation, while the turn above goes by the side in the step.
    object.GetOrAdd<RoleActionCheck>()->SetMoveDesPosition(destination, actor->modelDictionary);
    auto* const walk = engine::TweenPosition::Begin(object, std::abs(distance) * SecondsPerStep, destination, true);
    walk->scaledTime = true;
    // An instant step has let the plot go on already, so its walk ends with an empty callback; a
    // Continuation here would push the plot on a second time.
    walk->onFinished.Set(step.isInstant ? std::function<void()>() : PlotPlayMgr::Instance().Continuation());
    return step.isInstant;
}

} // namespace

void PlotSteps::AddActorSteps(PlotEventContainer& steps)
{
    steps.AddCommond(eActionType::CreateRole, PlotCreateRoleHandler);
    steps.AddCommond(eActionType::DeleteRole, PlotDeleteRoleHandler);
    steps.AddCommond(eActionType::Speak, PlotSpeakHandler);
    steps.AddCommond(eActionType::PlayAction, PlotPlayActionHandler);
    steps.AddCommond(eActionType::Idle, PlotIdleHandler);
    steps.AddCommond(eActionType::Rotate, PlotRotateHandler);
    steps.AddCommond(eActionType::Move, PlotMoveHandler);
}
