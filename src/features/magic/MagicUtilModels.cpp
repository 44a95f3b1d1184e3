/*
 * Loads a weapon's model, hangs it under a holder and ties it to a widget for drawing.
 * AddMagicModel does the set-up while the model is inactive, PlaceHolder sets the holder's
 * transform, and Appear runs later as a task.
 */
#include "core/AssetManager.h"
#include "core/GameDebug.h"
#include "engine/anim/Animator.h"
#include "engine/ui/Widget.h"
#include "functional/AsynUITask.h"
#include "hero/models/ModelCreater.h"
#include "magic/MagicUtil.h"
#include "ui/GameUtil.h"
#include "ui/UIEffectToWidget.h"
#include "util/CodeText.h"

using engine::SceneObject;

namespace
{

// Moves the holder, not the model, which was reset to its parent. A model without a camera row
// gets the usual values.
void PlaceHolder(SceneObject& holder, int32_t modelId, int32_t depth)
{
    static const MagicCamera usual{.scale = 200, .posX = -90, .posY = -230, .rotationY = -60};
    const auto row = MagicCameraHelper::Instance().GetCfg(std::to_string(modelId));
    const MagicCamera& camera = row ? *row : usual;
    holder.SetLocalScale(engine::Vec3(camera.scale));
    holder.SetLocalPosition({camera.posX, camera.posY, depth});
    holder.SetLocalAngles({camera.rotationX, camera.rotationY, camera.rotationZ});
}

void Appear(SceneObject& model, int32_t modelId)
{
    model.SetActive(true);
    if (auto* animator = model.Get<engine::Animator>())
    {
        animator->keepState = true; // also behind another tab or window
        animator->Play("stand");
    }
    else
    {
        GameDebug::Log(Text(TextKey::WeaponModel) + std::to_string(modelId) + " ,没有animator组件。。。");
    }
}

} // namespace

SceneObject* MagicUtil::AddMagicModel(engine::Widget* widget, int32_t modelId, SceneObject& parent, bool clip,
                                      int32_t depth)
{
    // The old model goes before the new one is loaded, so a failed load leaves the holder empty.
    GameUtil::DeleteAllChild(&parent);
    auto* const model = AssetManager::LoadRes<SceneObject>(ModelCreater::PathOf(modelId));
    if (!model)
    {
        return nullptr;
    }
    model->SetActive(false);
    model->SetParent(&parent, engine::Attach::Reset);
    auto* const follower = model->GetOrAdd<UIEffectToWidget>();
    follower->parentWidget = widget;
    follower->needClip = clip;
    PlaceHolder(parent, modelId, depth);
    model->SetLayerOfSubtree(engine::Layer::UI);

    constexpr int32_t Priority = 9;
    // The model can be gone by the time the task runs, for instance when the holder has been
    // filled again, so the reference is tested first.
    MultiTasks::AsynUITask::ScheduleOnceEndFrame(
        [shown = engine::Ref<SceneObject>(model), modelId]
        {
            if (shown)
            {
                Appear(*shown, modelId);
            }
        },
        Priority);
    return model;
}
