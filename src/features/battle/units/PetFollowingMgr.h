#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace CONFIG_fashion
{
struct PetPosition;
}
class Character;

/// Makes a pet trot behind its owner.
class PetFollowingMgr : public engine::Component
{
    COMPONENT(PetFollowingMgr, engine::Component)

public:
    /// Nothing without an owner. A pet that the table lacks stays where it is.
    void Init(Character* owner, int32_t petModelId, bool isSelf);
    /// All of them, a moment later.
    static void ShowPet();

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    void OnRoleRuns();
    /// While the owner is hidden the pet waits far away.
    bool IsOwnerHere();
    void StayClose();
    void SlowDown();
    void Run();
    void Look(float angle);
    void MoveOn();
    void Glide();
    engine::Vec3 FollowPoint() const;
    void TakePlace();

    std::shared_ptr<const CONFIG_fashion::PetPosition> m_petPosition;
    engine::Ref<Character> m_owner;
    float m_distance = 0; // behind him
    bool m_isSelf = false;
    bool m_isRun = false;    // it has begun to follow
    bool m_roleStop = false; // the main role has stopped
    bool m_isFirst = true;   // it hasn't turned round yet since it came near
    bool m_wasOwnerActive = true;
    float m_speed = 0;
    float m_angles = 0;  // where it looks: 90 or -90
    float m_addTime = 0; // since it began to speed up
    engine::Vec3 m_velocity{0};
    engine::Vec3 m_originPos{0}; // where it was when its owner was hidden
    RemovalActions m_listeners;
};
