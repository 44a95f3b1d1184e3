/*
 * Runs a looping preview on a chest: it shakes, opens to show a model, closes and begins again.
 * SetModelData loads the model and restarts the clock, and OnFrame derives the phase from the time
 * since then. Enter applies a phase to the model, the effects and the chest, and runs only when
 * the phase changes, whereas Fade sets the model's alpha on each open frame. Stop destroys the
 * model and ends the loop.
 */
#include "campaign/BoxRoleModel.h"

#include "battle/units/ShaderControl.h"
#include "core/AssetManager.h"
#include "core/CommonConst.h"
#include "engine/time/Clock.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <cmath>

using engine::SceneObject;

COMPONENT_TYPE(BoxRoleModel) {}

namespace
{

// Seconds.
constexpr float UntilOpen = 1;
// How long the closing phase lasts before the loop starts over.
constexpr float UntilShaking = 1.5f;
constexpr float UntilSeen = 0.4f;

} // namespace

// The same path with a living model lets the running preview go on, and the seconds given are then
// not taken over.
void BoxRoleModel::SetModelData(const std::string& path, float seconds)
{
    if (m_path == path && m_HeroModel)
    {
        return;
    }
    // Stopping first means that a failed load leaves a still chest with an empty path, so the next
    // call tries again.
    Stop();
    m_HeroModel = AssetManager::LoadRes<SceneObject>(path);
    if (!m_HeroModel)
    {
        return;
    }
    m_path = path;
    playTime = seconds;
    m_HeroModel->SetParent(Owner(), engine::Attach::KeepLocal);
    m_HeroModel->SetLocalPosition({-10, 0, 1000});
    m_HeroModel->SetLocalAngles({0, 90, 0});
    m_HeroModel->SetLocalScale(engine::Vec3(300));
    m_HeroModel->SetLayerOfSubtree(engine::Layer::UI);
    m_HeroModel->GetOrAdd<UIEffectToWidget>()->parentWidget = Owner()->Get<engine::Sprite>("Chest");
    m_time = 0;
    Enter(Phase::Shaking);
}

void BoxRoleModel::Stop()
{
    if (m_HeroModel)
    {
        m_HeroModel->Destroy();
        m_HeroModel = nullptr;
    }
    m_path.clear();
    Enter(Phase::Still);
}

void BoxRoleModel::OnFrame()
{
    if (m_phase == Phase::Still)
    {
        return;
    }
    m_time += engine::Clock::FrameTime();
    // With a playTime of 3 the loop takes 5.5 s: shaking up to 1, open up to 4, then closing. A
    // total of 6 s gives 0.5, which is shaking again.
    const float time = std::fmod(m_time, UntilOpen + playTime + UntilShaking);
    const Phase phase = PhaseAt(time);
    if (phase != m_phase)
    {
        Enter(phase);
    }
    if (phase == Phase::Open)
    {
        Fade(time - UntilOpen);
    }
}

// Alpha follows the nearer end of the open phase. With a playTime of 3 it is 0.5 at 0.2 s, 1 from
// 0.4 s on and 0.25 at 2.9 s.
void BoxRoleModel::Fade(float timeOpen) const
{
    const float toNextEnd = std::min(timeOpen, playTime - timeOpen);
    ShaderControl(m_HeroModel.Get()).SetAlpha(std::min(toNextEnd / UntilSeen, 1.0f));
}

BoxRoleModel::Phase BoxRoleModel::PhaseAt(float time) const
{
    return time < UntilOpen ? Phase::Shaking : time < UntilOpen + playTime ? Phase::Open : Phase::Closing;
}

void BoxRoleModel::Enter(Phase phase)
{
    m_phase = phase;
    SceneObjectExtension::FastVisible(m_HeroModel.Get(), phase == Phase::Open);
    Show("fx_Openchest_out", phase == Phase::Open);
    Show("fx_Openchest_back", phase == Phase::Closing);
    auto* const shake = UIUtility::Find<engine::TweenRotation>(*Owner(), "Chest");
    // Rewinding before the tween is switched off keeps the chest from stopping at a tilted angle.
    shake->ResetToStart();
    shake->SetEnabled(phase == Phase::Shaking);
    if (phase != Phase::Still) // then the chest may be an open one
    {
        UIUtility::Find<engine::Sprite>(*Owner(), "Chest")
            ->SetSpriteName(std::string(CommonConst::COPY_BOX_IMAGE_NAME_PREFIX) + (phase == Phase::Open ? "8" : "7"));
    }
}

void BoxRoleModel::Show(const char* part, bool isShown) const
{
    UIUtility::Find(*Owner(), part)->SetActive(isShown);
}
