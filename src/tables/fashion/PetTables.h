#pragma once

#include "engine/base/Math.h"
#include "tables/GeneratedTable.h"
#include "util/ViewID.h"

// These tables name a pet by its model, not by its fashion.

namespace CONFIG_fashion
{

/// Where a pet stands beside its owner's model in a view.
struct PetByHeroCfg : GeneratedTable<PetByHeroCfg, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/fashion/PetByHeroCfg.csv", .capacity = 9, .lenient = "viewId", .required = "scale"};
    int32_t key = 0;
    int32_t petID = 0;    // 0 for all
    ViewID viewId{};      // Invaild for all
    std::string position; // "0.5,0,0.2"
    std::string rotation; // in degrees
    std::string scale;

    const engine::Vec3& Pos() const { return m_pos; }
    const engine::Vec3& Rot() const { return m_rot; }
    const engine::Vec3& LocalScale() const { return m_localScale; }

    /// The row made for this view, else for this pet, else for all; nothing when none of them is there.
    static Pointer BestMatch(int32_t petId, ViewID view);
    void WhenConstructed();

private:
    engine::Vec3 m_pos{};
    engine::Vec3 m_rot{};
    engine::Vec3 m_localScale{};
};
RECORD_FIELDS(PetByHeroCfg, key, petID, viewId, position, rotation, scale)

/// How a pet follows its owner through the city, and where the camera of the fashion view stands for it. The row -1 has
/// that camera's place when no pet is shown.
struct PetModelCfg : GeneratedTable<PetModelCfg, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/fashion/PetModelCfg.csv", .capacity = 6, .key = "ModelID"};
    int32_t ModelID = 0;
    float XOffset = 0; // it stands still while its owner is nearer than this
    float ZOffset = 0;
    float mainSpeed = 0;
    float maxIdleTime = 0; // then it naps
    float leftLook = 0;    // its turn, in degrees, towards an owner on its left or right
    float rightLook = 0;
    float scale = 0; // of the camera
    float hangX = 0;
    float hangY = 0;
    float hangZ = 0;
};
RECORD_FIELDS(PetModelCfg, ModelID, XOffset, ZOffset, mainSpeed, maxIdleTime, leftLook, rightLook, scale, hangX, hangY,
              hangZ)

/// How a pet follows its owner in battle. The last row of a pet counts; one without a row stays behind.
struct PetPosition : GeneratedTable<PetPosition>
{
    static constexpr TableInfo Info{.path = "Assets/Config/fashion/PetPosition.csv", .capacity = 8};
    std::string key;
    int32_t petID = 0;
    std::string distance; // behind its owner, as a number
    int32_t Speed = 0;    // at most
    float ReactionTime = 0;
    int32_t Acceleration = 0;
    float maxIdleTime = 0;
    float AccelerationTime = 0;
};
RECORD_FIELDS(PetPosition, key, petID, distance, Speed, ReactionTime, Acceleration, maxIdleTime, AccelerationTime)

} // namespace CONFIG_fashion
