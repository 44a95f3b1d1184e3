#pragma once

#include "engine/scene/SceneObject.h"

#include <array>
#include <string_view>
#include <vector>

namespace engine
{
class Animator;
}
class UIMagicFamChallengeView;

/// What stands behind the challenge screen: the player, the boat with those who hold the stage, and the box and the
/// buff that come before them. It tells the view when something has come to rest.
class UIMagicFamChallengeScene
{
public:
    static constexpr const char* RootName = "MagicFam";

    UIMagicFamChallengeScene(engine::SceneObject& root, UIMagicFamChallengeView& view);

    /// Puts the player and his enemies in their places. A single enemy stands in the middle, and the other two
    /// pedestals are away.
    void FreshRoleAndOtenrModel();
    void DestroyOtherModel();
    void PlayStandAnimator() const;
    /// Over what the view says something about an enemy: the easy one first. None for a pedestal that the scene lacks.
    engine::SceneObject* AnchorOf(size_t place) const;

    // What comes next begins behind a veil; false while the scene isn't ready for it.

    bool showCameraAnimator() { return Prepare(m_boat); }
    bool showBoxAnimator() { return Prepare(m_box); }
    bool showBuffAnimator() { return Prepare(m_buff); }

    // Then it moves.

    void showAnimatorFirst() { PlayAlone(m_boat); }
    void showAnimatorSecond();
    void showBoxAnimatorFirst() { PlayAlone(m_box); }
    void showBuffAnimatorFirst() { PlayAlone(m_buff); }

    /// Each frame.
    void Update();

private:
    /// Something that is shown alone and moves once.
    struct Part
    {
        const char* group;
        const char* animated;
        std::string_view state;
        engine::Ref<engine::SceneObject> object;
        engine::Ref<engine::Animator> animator;
        bool isMoving = false;
    };

    void ShowOtherDi(bool isShown) const;
    void HideAllParts() const;
    bool Prepare(const Part& part) const;
    void Play(Part& part) const;
    /// The other groups are away meanwhile.
    void PlayAlone(Part& part) const;
    /// Once for each move.
    static bool HasEnded(Part& part);

    engine::Ref<engine::SceneObject> m_root;
    UIMagicFamChallengeView& m_view;
    std::vector<engine::Ref<engine::SceneObject>> m_models;
    engine::Ref<engine::SceneObject> m_veil;
    Part m_boat{"renwu", "renwu/renwu", "dianji", {}, {}};
    Part m_camera{"Main Camera", "Main Camera/Main Camera", "shexiangji", {}, {}};
    Part m_box{"xiangzi", "xiangzi/box", "baoxiang", {}, {}};
    Part m_buff{"buff", "buff/magic", "buff", {}, {}};
};
