#pragma once

#include "core/MySingleton.h"
#include "engine/base/Math.h"

#include <utility>

namespace CONFIG_battle
{
struct stage;
}
namespace engine
{
class Camera;
enum class ClearMode : int32_t;
} // namespace engine

/// The battle's camera: it follows the foremost of the player's units, and knows where the field ends. On an object of
/// the battle scene, above "MainCamera".
class CameraMgr : public MySingleton<CameraMgr>
{
    COMPONENT(CameraMgr, MySingleton<CameraMgr>)

public:
    float BattleBoundary = 0; // half the length of the field
    float EnterStartPosX = 0; // where units come in
    bool CanRotateCamera = false;

    /// The settings of a round; none locks the rotation.
    void SetData(const CONFIG_battle::stage* stage);
    void Reset();
    void RefreshFollowInfo();
    /// One step of turning it with a finger.
    void TouchToRotateCamera();
    /// As it was before the first finger.
    void ResetCameraPos();
    void MoveToPosition();
    void EnableDarkScreen(bool isOn);
    void switchMainCamera(bool isOn);
    void SetMainCameraClearFlags(engine::ClearMode mode);
    engine::Camera* GetMainCamera() const;
    engine::Vec3 GetBattleCenter() const;
    engine::Vec3 GetBattleWall(bool sameBattleDirection) const;
    std::pair<float, float> GetBattleWallZ() const;
};
