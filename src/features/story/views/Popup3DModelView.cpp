/*
 * Places 3D models on two sides, tints the listener grey and slides newcomers in. InitTween has to
 * come first, as it sets the objects of both sides; then AddSayModel runs for each person and
 * StartTweenAnimation once for both. Models on the stage are listed in modelCache until the action
 * from AddSayModel, or OnHideViewDestroyModelChilds, gives them back to the pool.
 */
#include "story/views/Popup3DModelView.h"

#include "core/PathUtil.h"
#include "core/Pools.h"
#include "engine/anim/Animator.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "hero/RoleMgr.h"
#include "hero/models/ModelCreater.h"
#include "util/EffectShaders.h"

#include <algorithm>
#include <utility>

using engine::Animator;
using engine::SceneObject;

namespace
{
constexpr const char* IDLE_NAME = "idle";
const engine::Color Grey{0.3f, 0.3f, 0.3f, 1};

void SetTint(const SceneObject& model, const engine::Color& color)
{
    Quillmere::ShaderUtil::SetOutlineMainColor({}, &model, color);
}

void Act(const SceneObject& model, const std::string& action)
{
    if (auto* const animator = model.GetInSubtree<Animator>(true)) // the window opens only now
    {
        const bool isNew = !action.empty() && !animator->Current().Is(action);
        animator->Play(isNew ? action : IDLE_NAME);
    }
}
} // namespace

void Popup3DModelView::InitTween(engine::TweenPosition* leftTween, engine::TweenPosition* rightTween,
                                 SceneObject* leftModelParent, SceneObject* rightModelParent)
{
    m_sides = {Side{leftTween, leftModelParent}, Side{rightTween, rightModelParent}};
}

RemovalAction Popup3DModelView::AddSayModel(const SayModel& who)
{
    Side& side = m_sides[who.isLeft ? 0 : 1];
    SceneObject* const model = side.parent ? GetOrCreateFromCache(who, side.parent.Get()) : nullptr;
    if (!model)
    {
        return {};
    }
    // The tween moves the whole side, from as far away as he comes to where he stands.
    side.parent->SetLocalPosition(who.pos);
    side.parent->SetLocalAngles(who.rotation);
    side.parent->SetLocalScale(who.scaleOrMirror);
    // The parent already stands at pos, so the tween carries just the distance: coming from x = -4
    // to a pos of x = 1.5 it runs from -5.5 to 0. With outOfScreen equal to pos it doesn't move.
    side.tween->from = who.outOfScreen - who.pos;
    side.tween->to = engine::Vec3(0);
    SetTint(*model, who.isMainRoleSay ? engine::Color::White() : Grey);
    Act(*model, who.action);
    if (who.hasChange)
    {
        side.tween->ResetToStart();
    }
    side.isChanged = who.hasChange;
    return RemovalAction([model = engine::Ref(model)]
                         { Instance().TakeOff(model.Get()); }); // may end after this object
}

SceneObject* Popup3DModelView::GetOrCreateFromCache(const SayModel& who, SceneObject* parent)
{
    // modelCache isn't searched here; it records who has to be given back.
    SceneObject* const model =
        who.isMainRole
            ? RoleMgr::PlayerModel(parent, ViewID::Invaild)
            : Pools::CreateFromModelPool(std::string(PathUtil::ROLE_MODEL_PATH) + who.modelId + ".prefab", parent);
    if (model)
    {
        model->SetLayerOfSubtree(parent->GetLayer());
        if (auto* const collider = model->Get<engine::BoxCollider>())
        {
            collider->SetEnabled(false); // a tap on him is for the line
        }
        modelCache.emplace_back(model);
    }
    return model;
}

void Popup3DModelView::TakeOff(SceneObject* model)
{
    // This drops the slide of both sides, whoever leaves, so old models must go before AddSayModel
    // marks the new ones.
    m_sides[0].isChanged = m_sides[1].isChanged = false;
    // The erase tells whether he is still on the stage, so a second call for the same model
    // doesn't give it back twice.
    if (std::erase(modelCache, model) > 0 && model)
    {
        SetTint(*model, engine::Color::White());
        engine::Ref<SceneObject> returned = model;
        ModelCreater::ReturnToModelPool(returned);
    }
}

void Popup3DModelView::StartTweenAnimation(std::function<void()> onFinished)
{
    float longest = 0;
    bool isChanged = false;
    for (const Side& side : m_sides)
    {
        if (side.isChanged && side.tween)
        {
            side.tween->PlayForward();
            longest = std::max(longest, side.tween->duration);
            isChanged = true;
        }
    }
    if (isChanged)
    {
        // One wait serves both sides: with tweens of 0.3 and 0.5 seconds the call comes after 0.5.
        // Nothing here calls it off, so the callback must check whether it still applies.
        MultiTasks::AsynUITask::Run(longest, std::move(onFinished));
    }
}

void Popup3DModelView::OnUpdate() const
{
    for (const engine::Ref<SceneObject>& model : modelCache)
    {
        auto* const animator = model ? model->GetInSubtree<Animator>() : nullptr;
        const engine::AnimatorState state = animator ? animator->Current() : engine::AnimatorState();
        // Idle is left out, or an idle that doesn't loop would be started again on each frame
        // after its end.
        if (animator && !state.Is(IDLE_NAME) && !state.loop && state.normalizedTime >= 1)
        {
            animator->Play(IDLE_NAME);
        }
    }
}

void Popup3DModelView::OnHideViewDestroyModelChilds()
{
    // TakeOff erases from modelCache, so the loop needs a copy.
    for (const engine::Ref<SceneObject>& model : std::vector(modelCache))
    {
        TakeOff(model.Get());
    }
    modelCache.clear();
}
