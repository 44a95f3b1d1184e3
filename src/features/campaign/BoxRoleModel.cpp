#include "campaign/BoxRoleModel.h"

#include "core/AssetManager.h"
#include "core/CommonConst.h"
#include "engine/time/Clock.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIUtility.h"

#include <cmath>

using engine::SceneObject;

COMPONENT_TYPE(BoxRoleModel) {}

namespace
{

// Seconds.
constexpr float UntilOpen = 1;
constexpr float UntilShaking = 1.5f;

} // namespace

void BoxRoleModel::SetModelData(const std::string& path, float seconds)
{
    if (m_path == path && m_HeroModel)
    {
        return;
    }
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
    const Phase phase = PhaseAt(std::fmod(m_time, UntilOpen + playTime + UntilShaking));
    if (phase != m_phase)
    {
        Enter(phase);
    }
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
