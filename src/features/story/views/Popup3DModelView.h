#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <array>
#include <functional>
#include <string>
#include <vector>

namespace engine
{
class TweenPosition;
}

/// The stage on which the people of a popup stand: one on the left, one on the right.
class Popup3DModelView : public PSingleton<Popup3DModelView>
{
public:
    struct SayModel
    {
        std::string modelId;
        std::string action;
        engine::Vec3 pos{0};
        engine::Vec3 rotation{0};
        engine::Vec3 scaleOrMirror{1};
        engine::Vec3 outOfScreen{0}; // where he comes from
        bool isLeft = true;
        bool isMainRole = false;    // the player, as he looks now
        bool isMainRoleSay = false; // he speaks; whoever listens is grey
        bool hasChange = false;     // he comes in
    };

    /// The tweens slide a side in; its model stands below the other object.
    void InitTween(engine::TweenPosition* leftTween, engine::TweenPosition* rightTween,
                   engine::SceneObject* leftModelParent, engine::SceneObject* rightModelParent);
    /// The result takes him off the stage.
    RemovalAction AddSayModel(const SayModel& who);
    /// Whoever is new slides in; then the call comes. It doesn't when nobody is new.
    void StartTweenAnimation(std::function<void()> onFinished);
    /// Whoever has acted stands still again.
    void OnUpdate() const;
    void OnHideViewDestroyModelChilds();

private:
    struct Side
    {
        engine::Ref<engine::TweenPosition> tween;
        engine::Ref<engine::SceneObject> parent;
        bool isChanged = false;
    };
    engine::SceneObject* GetOrCreateFromCache(const SayModel& who, engine::SceneObject* parent);
    void TakeOff(engine::SceneObject* model);

    std::array<Side, 2> m_sides; // left, right
    std::vector<engine::Ref<engine::SceneObject>> modelCache;
};
