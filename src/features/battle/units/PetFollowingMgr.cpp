/*
 * Keeps a pet at a set distance from its owner along x. Init finds the pet's table row and listens
 * for the run and stop events, which only set flags; OnFrame reads these and picks the movement.
 * Within the distance the pet settles, beyond it the pet speeds up or brakes. MoveOn steps by
 * m_speed, while Glide eases towards FollowPoint and keeps its own m_velocity from frame to frame.
 */
#include "battle/units/PetFollowingMgr.h"

#include "battle/units/BattleUtil.h"
#include "battle/units/CharacterPet.h"
#include "core/UIEventMgr.h"
#include "engine/time/Clock.h"
#include "functional/AsynUITask.h"
#include "tables/fashion/PetTables.h"

#include <algorithm>
#include <cmath>
#include <utility>

using engine::Clock;
using engine::Vec3;

COMPONENT_TYPE(PetFollowingMgr) {}

namespace
{
constexpr float RightLook = 90;
constexpr float LeftLook = -90;
constexpr float Moment = 0.3f;
constexpr Vec3 InvisiblePos{10000};

/// The last one counts.
std::shared_ptr<const CONFIG_fashion::PetPosition> FindPetPosition(int32_t petModelId)
{
    std::shared_ptr<const CONFIG_fashion::PetPosition> found;
    for (const auto& row : CONFIG_fashion::PetPosition::Values())
    {
        found = row->petID == petModelId ? row : found;
    }
    return found;
}
} // namespace

void PetFollowingMgr::Init(Character* owner, int32_t petModelId, bool isSelf)
{
    if (!owner)
    {
        return;
    }
    m_owner = owner;
    m_isSelf = isSelf;
    m_petPosition = FindPetPosition(petModelId);
    // Drops the listeners of an earlier Init, or each event would be handled twice. It comes
    // before the check of the row, so no listener is left that would use a missing row.
    m_listeners.Run();
    if (!m_petPosition)
    {
        return;
    }
    m_distance = BattleUtil::StrToFloat(m_petPosition->distance);
    if (auto* pet = Owner()->Get<CharacterPet>())
    {
        pet->Init(*m_petPosition);
    }
    m_listeners += UIEventMgr::Register(CharacterEvent::Run, [this] { OnRoleRuns(); });
    m_listeners += UIEventMgr::Register(CharacterEvent::Stop, [this] { m_roleStop = true; });
    TakePlace();
}

void PetFollowingMgr::OnRoleRuns()
{
    m_roleStop = false;
    m_speed = 0;
    // Until this delay has passed for the first time, OnFrame leaves a pet that is too far away
    // where it is.
    CallLater(m_petPosition->ReactionTime, [this] { m_isRun = true; });
}

void PetFollowingMgr::ShowPet()
{
    for (PetFollowingMgr* pet : engine::SceneObject::FindAll<PetFollowingMgr>())
    {
        if (pet->m_owner)
        {
            MultiTasks::AsynUITask::Run(Moment,
                                        [object = engine::Ref(pet->Owner())]
                                        {
                                            // The pet may have been destroyed during the delay, so
                                            // the reference is tested again.
                                            if (object)
                                            {
                                                object->SetActive(true);
                                            }
                                        });
        }
    }
}

void PetFollowingMgr::OnFirstFrame()
{
    if (m_owner && m_petPosition)
    {
        // The owner may have been moved since Init, so the place is worked out again.
        TakePlace();
    }
}

void PetFollowingMgr::OnDestroyed()
{
    m_listeners.Run();
}

// --- following

void PetFollowingMgr::OnFrame()
{
    if (!m_owner || !m_petPosition || !IsOwnerHere())
    {
        return;
    }
    // Positive when the owner is to the right. With the owner at 5, the pet at 2 and m_distance 2,
    // this is 3: the pet looks right and follows. With the owner at 3 it is 1, and the pet stays
    // close.
    const float distance = m_owner->Owner()->LocalPosition().x - Owner()->Position().x;
    if (std::abs(distance) < m_distance)
    {
        StayClose();
        return;
    }
    if (!m_isRun)
    {
        return;
    }
    // Set again while the pet is away, so that it turns round once after its next approach.
    m_isFirst = true;
    Look(distance >= 0 ? RightLook : LeftLook);
    if (m_roleStop)
    {
        SlowDown();
    }
    else
    {
        Run();
    }
}

bool PetFollowingMgr::IsOwnerHere()
{
    const bool isActive = m_owner->Owner()->IsActive();
    // Stores the new state and compares it with the old one, so the code below runs only in the
    // frame in which the owner appears or vanishes. The place must be saved before the jump, or
    // the pet would come back to the far point. Returning false ends that frame; following goes on
    // in the next.
    if (std::exchange(m_wasOwnerActive, isActive) == isActive)
    {
        return isActive;
    }
    if (!isActive)
    {
        m_originPos = Owner()->LocalPosition();
    }
    Owner()->SetLocalPosition(isActive ? m_originPos : InvisiblePos);
    return false;
}

void PetFollowingMgr::StayClose()
{
    // A pet that looks right, or hasn't turned yet (0), stands still here. One that looks left
    // (-90) glides on to its place until the delayed turn sets 90.
    if (m_angles >= 0)
    {
        return;
    }
    Glide();
    if (std::exchange(m_isFirst, false))
    {
        CallLater(Moment, [this] { Look(RightLook); });
    }
}

void PetFollowingMgr::SlowDown()
{
    // With speed 3, acceleration 10 and a frame of 0.1 the speed drops to 2 and the pet moves 0.2.
    // At zero or below it glides instead, and m_addTime starts over for the next run.
    m_speed -= static_cast<float>(m_petPosition->Acceleration) * Clock::FrameTime();
    if (m_speed > 0)
    {
        MoveOn();
        return;
    }
    m_addTime = 0;
    Glide();
}

void PetFollowingMgr::Run()
{
    const auto topSpeed = static_cast<float>(m_petPosition->Speed);
    if (m_addTime >= m_petPosition->AccelerationTime)
    {
        // SlowDown brakes from this speed, though Glide now does the moving.
        m_speed = topSpeed;
        Glide();
        return;
    }
    m_addTime += Clock::FrameTime();
    m_speed = std::min(topSpeed, m_speed + static_cast<float>(m_petPosition->Acceleration) * Clock::FrameTime());
    MoveOn();
}

void PetFollowingMgr::Look(float angle)
{
    const Vec3 angles = Owner()->LocalAngles();
    Owner()->SetLocalAngles({angles.x, angle, angles.z});
    // Kept because StayClose tests its sign.
    m_angles = angle;
}

void PetFollowingMgr::MoveOn()
{
    const float way = std::abs(m_speed) * Clock::FrameTime();
    // The player's own pet moves right, others move left, to match the side that FollowPoint
    // chooses.
    Owner()->SetLocalPosition(Owner()->LocalPosition() + Vec3(m_isSelf ? way : -way, 0, 0));
}

Vec3 PetFollowingMgr::FollowPoint() const
{
    return m_owner->Owner()->LocalPosition() + Vec3(m_isSelf ? -m_distance : m_distance, 0, 0);
}

void PetFollowingMgr::TakePlace()
{
    const Vec3 point = FollowPoint();
    // Height is 0 here, whatever the owner's is.
    Owner()->SetLocalPosition({point.x, 0, point.z});
}

void PetFollowingMgr::Glide()
{
    constexpr float SmoothTime = 0.5f;
    Owner()->SetLocalPosition(
        engine::SmoothDamp(Owner()->LocalPosition(), FollowPoint(), m_velocity, SmoothTime, Clock::FrameTime()));
}
