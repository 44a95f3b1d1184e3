#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

namespace engine
{
class Sprite;
}

/// Lets a closed chest open now and then, so that the player sees whom it holds.
class BoxRoleModel : public engine::Component
{
    COMPONENT(BoxRoleModel, engine::Component)

public:
    /// Begins anew with the template of a model; the chest stays open for so many seconds.
    void SetModelData(const std::string& path, float seconds);
    /// The chest stays closed.
    void Stop();

    void OnFrame() override;

private:
    enum class Phase
    {
        Still, // no preview
        Shaking,
        Open,
        Closing,
    };
    Phase PhaseAt(float time) const;
    void Enter(Phase phase);
    /// He comes and goes softly.
    void Fade(float timeOpen) const;
    void Show(const char* part, bool isShown) const;

    std::string m_path;
    engine::Ref<engine::SceneObject> m_HeroModel;
    float playTime = 0;
    float m_time = 0; // since the preview began
    Phase m_phase = Phase::Still;
};
