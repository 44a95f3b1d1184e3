#pragma once

#include "core/MySingleton.h"
#include "core/RemovalAction.h"
#include "engine/base/Math.h"

#include <optional>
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
class Character;

/// The battle's camera: it follows the rearmost of the player's units, and knows where the field ends. On an object of
/// the battle scene, above "MainCamera".
class CameraMgr : public MySingleton<CameraMgr>
{
    COMPONENT(CameraMgr, MySingleton<CameraMgr>)

public:
    float BattleBoundary = 7.5f; // half the length of the field
    float EnterStartPosX = 0;    // where units come in
    bool CanRotateCamera = false;

    /// The settings of a round; none locks the rotation.
    void SetData(const CONFIG_battle::stage* stage);
    /// For a new battle.
    void Reset();
    /// One step of turning it with a finger.
    void TouchToRotateCamera();
    /// As it was before the first finger.
    void ResetCameraPos();
    void MoveToPosition();
    void EnableDarkScreen(bool isOn);
    void switchMainCamera(bool isOn);
    void SetMainCameraClearFlags(engine::ClearMode mode);
    engine::Camera* GetMainCamera() const { return m_MainCamera.Get(); }
    engine::Vec3 GetBattleCenter() const { return m_TargetPoint; }
    engine::Vec3 GetBattleWall(bool sameBattleDirection) const;
    /// How deep the floor is.
    static std::pair<float, float> GetBattleWallZ();

    void OnFrame() override;

private:
    void Init();
    /// A wider screen shows no more across the field than the design screen, but from nearer.
    void FitToScreen();
    void RefreshFollowInfo();
    void Follow();
    void MoveTowards(engine::Vec3 target, float smoothTime);
    engine::Vec3 LookPoint(const Character& unit);

    struct Pose
    {
        engine::Vec3 position;
        engine::Quat rotation;
    };

    float m_stageOffset = 0;      // of the camera from the rig, in the last round's settings
    float m_stageFieldOfView = 0; // in the same
    engine::Ref<Character> m_FollowTargetUnit;
    engine::Ref<engine::Camera> m_MainCamera;
    float m_CameraOffset = 0; // from the unit to the point that it looks at
    engine::Vec3 m_BattleCurrentCenter{0};
    engine::Vec3 m_TargetPoint{0};
    engine::Vec3 m_velocity{0};
    float m_XAxis = 0; // degrees that a finger has turned it
    float m_YAxis = 0;
    std::optional<Pose> m_untouched;
    bool m_isInit = false;
    bool m_stopMove = false; // while the unit fights
    bool m_isInBattle = false;
    bool m_canUpdate = true;
    RemovalActions m_listeners;
};
