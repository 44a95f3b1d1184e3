/*
 * Shows a picture until the player clicks it or lets go of its background; both ways lead to
 * ClickHandler, which closes the view. The number given to Show comes back as m_ctrl and decides
 * whether the battle is resumed as well.
 */
#include "guide/GuidePicView.h"

#include "battle/hud/CameraMgr.h"
#include "battle/hud/UIBattleMgr.h"
#include "engine/scene/Camera.h"
#include "engine/ui/EventListener.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(GuidePicView) {}

void GuidePicView::Show(int32_t controlType)
{
    UIManager::Instance().ShowView<GuidePicView>({.data = controlType});
}

void GuidePicView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [this] { ClickHandler(); };
}

void GuidePicView::OnShowView()
{
    // Also after a drag, which turns the battle's camera.
    engine::EventListener::Get(*UIUtility::GetViewBgClickObject(*this)).onPress = [this](SceneObject&, bool isPressed)
    {
        // The handler is told of the press too; closing then would leave no time for a drag.
        if (!isPressed)
        {
            ClickHandler();
        }
    };
}

void GuidePicView::OnUpdate()
{
    // Without a camera rig there is nothing to turn.
    if (CameraMgr* const rig = CameraMgr::Instance())
    {
        rig->TouchToRotateCamera();
    }
}

void GuidePicView::ClickHandler()
{
    constexpr int32_t OverPausedBattle = 1;
    Close();
    if (m_ctrl == OverPausedBattle)
    {
        UIBattleMgr::Instance().RecoverGame();
    }
}
