#pragma once

#include "engine/scene/Component.h"
#include "util/GameTypes.h"

/// Stands in the scene where a new player makes his role: opens its view.
class CreateRole : public engine::Component
{
    COMPONENT(CreateRole, engine::Component)

public:
    void OnFirstFrame() override;
};

/// What the models' animations tell the view, on the event bus.
enum class CreateRoleViewEvents : int32_t
{
    ShowFinish,
    ResetFinish,
    CameraShakeFx,
    RadioBlurFx,
    GirlPlayStay2,
    GirlEndStay2,
};
ENUM_NAMES(CreateRoleViewEvents, ShowFinish, ResetFinish, CameraShakeFx, RadioBlurFx, GirlPlayStay2, GirlEndStay2)

/// On each of the two models: passes the events of its clips on.
class CreateRoloAnimationHandler : public engine::Component
{
    COMPONENT(CreateRoloAnimationHandler, engine::Component)

public:
    eSex sex = eSex::men;

    void ShowFinish() { Raise(CreateRoleViewEvents::ShowFinish); }
    void ResetFinish() { Raise(CreateRoleViewEvents::ResetFinish); }
    void CameraShakeFx() { Raise(CreateRoleViewEvents::CameraShakeFx); }
    void RadioBlurFx() { Raise(CreateRoleViewEvents::RadioBlurFx); }
    void GirlPlayStay2() { Raise(CreateRoleViewEvents::GirlPlayStay2); }
    void GirlEndStay2() { Raise(CreateRoleViewEvents::GirlEndStay2); }

private:
    void Raise(CreateRoleViewEvents event) const;
};
