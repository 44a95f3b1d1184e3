#pragma once

#include "engine/scene/SceneObject.h"
#include "util/GameTypes.h"
#include "util/ViewID.h"

#include <cstdint>
#include <string>

class FashionUsed;
namespace engine
{
class Animator;
}

/// One model under this object, as the hero screens show it: it stands, acts when asked to, with its voice, and stands
/// again.
class RoleModelView : public engine::Component
{
    COMPONENT(RoleModelView, engine::Component)

public:
    struct Options
    {
        eSex gender = eSex::men; // whose voice a suit has
        int32_t weapon = 0;      // magic weapon in his hands, by item
        bool playAction = true;
        bool playSound = true;
    };
    /// Takes the place of the present model, and stands where the table puts it, else where that one stood. The same
    /// one only changes its weapon. The main role wears his wings.
    void CreateModel(int32_t modelId, const Options& options);
    /// The same without a place on the hero screens' stage: the model stands where this object does.
    void CreateModelWithoutCfg(int32_t modelId, const Options& options);
    void DestoryModel();

    /// A voice is only heard when the last action began at least a second ago.
    void PlayAction(bool playAction, bool playSound);
    void refreshMagicItem(int32_t weapon);
    /// Whatever the player has turned.
    void FaceCamera();

    engine::SceneObject* Model() const { return model.Get(); }
    int32_t ModelId() const { return m_nModelId; }

    void OnEnabled() override { actioning = false; }
    void OnFrame() override;

private:
    engine::Animator* ModelAnimator() const;

    engine::Ref<engine::SceneObject> model;
    int32_t m_nModelId = 0;
    eSex m_gender = eSex::men;
    float m_preSoundTime = -1;
    std::string m_sAction = "win"; // what the present model does when it acts
    bool actioning = false;
};
