/*
 * Registers the camera component and leaves the camera alone: setters and moves do nothing,
 * GetMainCamera returns null, which callers have to test, and the centre and walls come back as
 * default values, the wall range as {0, 0}.
 */
#include "battle/hud/CameraMgr.h"

COMPONENT_TYPE(CameraMgr) {}

void CameraMgr::SetData(const CONFIG_battle::stage*) {}

void CameraMgr::Reset() {}

void CameraMgr::RefreshFollowInfo() {}

void CameraMgr::TouchToRotateCamera() {}

void CameraMgr::ResetCameraPos() {}

void CameraMgr::MoveToPosition() {}

void CameraMgr::EnableDarkScreen(bool) {}

void CameraMgr::switchMainCamera(bool) {}

void CameraMgr::SetMainCameraClearFlags(engine::ClearMode) {}

engine::Camera* CameraMgr::GetMainCamera() const
{
    return {};
}

engine::Vec3 CameraMgr::GetBattleCenter() const
{
    return {};
}

engine::Vec3 CameraMgr::GetBattleWall(bool) const
{
    return {};
}

std::pair<float, float> CameraMgr::GetBattleWallZ() const
{
    return {};
}
