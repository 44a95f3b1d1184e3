#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "functional/EventStream.h"
#include "maincity/CityTypes.h"

enum class CamMoveDirection : int32_t
{
    None,
    Left,
    Right,
};

/// What happens in the city; the names are those of the events.
enum class MainCityEvents : int32_t
{
    activate,
    PlayerModelSwitchToWalk,
    PlayerModelSwitchToIdle,
    CameraMoveToLeft, // with the state
    CameraMoveToRight,
    CameraStop,          // with the state, and whether it went to the left
    PlayerMoveToBuilder, // with the point
};
ENUM_NAMES(MainCityEvents, activate, PlayerModelSwitchToWalk, PlayerModelSwitchToIdle, CameraMoveToLeft,
           CameraMoveToRight, CameraStop, PlayerMoveToBuilder)

/// The camera of the city, which is wider than the screen: it stands at one of three stops and glides to the next.
/// Where it is outlives it, so that others may follow it from city to city.
class MainCityCamera
{
public:
    /// Starts at the middle stop.
    explicit MainCityCamera(engine::SceneObject* camera);

    static CamState CameraState() { return s_cameraStream.Sample(); }
    static const FRP::IEventStream<CamState>& CameraStream() { return s_cameraStream; }
    /// How far to either side it sees, in the middle of the city.
    static float CamaraOffset() { return s_camaraOffset; }

    /// To the next stop; at the last one it only jerks.
    void UpdateCamState(CamMoveDirection direction);
    /// Glides to x.
    void PlayMovingTween(CamState moving, CamState finalState, float x);
    void PlayMovingTween(CamState finalState, float x) { PlayMovingTween(CameraState(), finalState, x); }
    /// To the stop that is nearest to x.
    void MoveToBuilder(float x);
    /// Back to the middle at once, unless it is moving.
    static void SpecialResetCamera(MainCityCamera* camera);
    /// Ends a glide at the stop nearest to the point, or to itself for the origin.
    void DestroyTweenAndReset(engine::Vec3 resumePoint);
    /// The city ends: whoever follows the camera is told so.
    void Clear();

private:
    static constexpr float MOVE_MARGIN = 1;
    static constexpr float camSpeed = 30;

    static void SetState(CamState state) { s_cameraStream.Fire(state); }
    void MoveMargin(bool toLeft);
    void Place(CamState stop);

    static inline FRP::EventStream<CamState> s_cameraStream;
    static inline float s_camaraOffset = 0;

    engine::Ref<engine::SceneObject> m_3DCamTrans;
    RemovalAction m_cancel;
};
