/*
 * Opens the role view on the first frame and passes animation events to it through UIEventMgr.
 * Both models share the same handler class, so the sex goes along as the argument.
 */
#include "startup/CreateRole.h"

#include "core/UIEventMgr.h"
#include "startup/CreateRoleView.h"

COMPONENT_TYPE(CreateRole) {}

void CreateRole::OnFirstFrame()
{
    CreateRoleView::Show();
}

// Scene data and clips refer to these by their text, so the names must stay.
COMPONENT_TYPE(CreateRoloAnimationHandler)
{
    type.Field("sex", &CreateRoloAnimationHandler::sex)
        .Method("ShowFinish", &CreateRoloAnimationHandler::ShowFinish)
        .Method("ResetFinish", &CreateRoloAnimationHandler::ResetFinish)
        .Method("CameraShakeFx", &CreateRoloAnimationHandler::CameraShakeFx)
        .Method("RadioBlurFx", &CreateRoloAnimationHandler::RadioBlurFx)
        .Method("GirlPlayStay2", &CreateRoloAnimationHandler::GirlPlayStay2)
        .Method("GirlEndStay2", &CreateRoloAnimationHandler::GirlEndStay2);
}

void CreateRoloAnimationHandler::Raise(CreateRoleViewEvents event) const
{
    UIEventMgr::Raise(event, sex);
}
