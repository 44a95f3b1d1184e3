#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

#include <cstdint>
#include <functional>
#include <vector>

// What moves in a tile whose realm gathers.

/// The ground goes by: three pictures side by side, of which the first becomes the last again and again. It sits on
/// their parent.
class GroupSecretEntryBgPlay : public engine::Component
{
    COMPONENT(GroupSecretEntryBgPlay, engine::Component)

public:
    void StartPlayBg() { isPlay = true; }
    void StopPlayBg() { isPlay = false; }
    /// Stops with everything back in its place.
    void ResetPlayBg();

    void OnWake() override;
    void OnFrame() override;

private:
    struct Strip
    {
        engine::Ref<engine::SceneObject> object;
        engine::Vec3 initialPos{0};
    };
    std::vector<Strip> m_strips; // from left to right as they lay at first
    engine::Vec3 m_initialPos{0};
    float m_length = 0; // of each
    int32_t m_moved = 0;
    bool isPlay = false;
};

/// The defenders walk. After every ten seconds they find a chest, and what the realm yields flies out of it.
class GroupSecretEntryHeroPlay : public engine::Component
{
    COMPONENT(GroupSecretEntryHeroPlay, engine::Component)

public:
    using Action = std::function<void()>;

    /// All of the team who are shown. The actions come when they go on after a chest, and when they stop for one.
    void StartPlayAnim(int32_t resourceId, Action replay, Action stop);
    /// They find the next chest at once, if they walk.
    void PlayAnimFunc();
    /// Ends it, also in front of an open chest.
    void ResetPlayAnim();

    void OnFrame() override;
    void OnDisabled() override { ResetPlayAnim(); }

private:
    engine::Routine PlayBoxEffect();
    void SetBoxTexture(bool isOpen) const;
    void SetHeroAnim(bool isPlaying) const;

    float startTime = 0; // of the present walk, in real time
    bool isPlay = false;
    Action animReplay;
    Action animStop;
};
