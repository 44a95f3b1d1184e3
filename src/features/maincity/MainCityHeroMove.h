#pragma once

#include "core/PSingleton.h"
#include "engine/scene/SceneObject.h"
#include "maincity/CityTypes.h"

#include <functional>

/// The third of the city that a point belongs to.
enum class PlayerStandInScreen : int32_t
{
    Invalid,
    LeftScreen,
    MidScreen,
    RightScreen,
};

/// Moves the main role's model through the city: he stands where the camera stops, and runs to the buildings that the
/// player taps. One run ends the one before, whose callback then never comes.
class MainCityHeroMove : public Singleton<MainCityHeroMove>
{
public:
    using Vec3 = engine::Vec3;
    using Action = std::function<void()>;

    static constexpr float HeroSpeed = 8; // per second

    /// The model to move from now on.
    void UpdatePlayerGo(engine::SceneObject* model);
    void ShowHero(bool show);
    bool IsHeroGoExist() const { return bool(m_heroGo); }
    bool IsHeroAtPoint(Vec3 point) const;

    /// Runs there and turns to it; the callback at his arrival.
    void RunToNPC(Vec3 target, Action callback);
    void PlayRunTween(Vec3 target, Action callback);
    void PlayRunTween(Vec3 start, Vec3 target, Action callback);
    void DedtroyTween();
    /// He runs to where the camera is going.
    void RunPlayerGo(bool toLeft, CamState state);
    void RunPlayerGo(bool toLeft, CamState state, Vec3 start);
    static Vec3 GetLeftTargetPos(CamState state);
    static Vec3 GetRightTargetPos(CamState state);
    /// Where a run can start without being seen to.
    Vec3 GetStartPos(CamState state, bool toLeft) const;

    // Puts him at his place in a third of the city.

    /// Where the camera is; ends his run.
    void ResetByCamPos();
    void ResetPosition(CamState stop);
    void ResetByTargetPos(Vec3 point);
    void ResetByHeroCurPosition(PlayerStandInScreen third);
    /// The origin stands for where he is.
    PlayerStandInScreen GetScreenPos(Vec3 point) const;

    /// On his way to a building.
    bool IsRunningToBuilder = false;

private:
    engine::Ref<engine::SceneObject> m_heroGo;
};
