#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct Drop;
}
namespace engine
{
class Random;
class SceneObject;
} // namespace engine
class Character;

struct DropInfo
{
    int32_t type = 1; // how it looks
    int32_t id = 0;
    int32_t count = 1;
};

/// Throws a thing in an arc.
class ParabolaMove
{
public:
    /// From a start to somewhere beside the owner. So many are thrown together, within the four numbers of the range.
    ParabolaMove(engine::SceneObject& object, engine::Vec3 start, engine::Vec3 owner, int32_t count,
                 const std::vector<float>& range, engine::Random& random);

    /// True on the step after it has landed.
    bool OnUpdate(float centerX);

private:
    engine::Ref<engine::SceneObject> m_MoveObj;
    engine::Vec3 StartPosition;
    float m_floor; // where it lands
    float XAxisSpeed = 0;
    float ZAxisSpeed = 0;
    float timeTotal = 0;
    bool isEnd = false;
};

/// One box of loot: it falls, opens, and flies to the counter.
class DropBox : public std::enable_shared_from_this<DropBox>
{
public:
    DropBox(Character& unit, const DropInfo& info, int32_t dropCount, engine::Random& random);
    ~DropBox();

    void OnUpdate();
    /// It has arrived at the counter.
    bool IsExpired() const { return m_IsExpired; }
    /// Once.
    void ResultDropItem();
    /// It vanishes wherever it is.
    void ForceDestroy();

private:
    void Open();
    void PickupBox();
    void OnPickupFinished();
    void HideBox();
    engine::SceneObject* Counter() const;

    const DropInfo m_info;
    std::shared_ptr<const CONFIG_battle::Drop> m_look;
    engine::Ref<engine::SceneObject> m_Box;
    engine::Ref<engine::SceneObject> m_BoxFlyEffect;
    std::unique_ptr<ParabolaMove> m_ParabolaMove;
    std::string m_name;
    bool m_isPooled = false; // else it is a part of the unit
    bool m_isGain = false;   // on its way to the counter
    bool m_IsExpired = false;
    bool m_IsResult = false;
    RemovalActions m_later;
};
