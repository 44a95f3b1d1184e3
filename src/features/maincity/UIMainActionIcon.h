#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "functional/EventStream.h"

#include <memory>

namespace engine
{
class Table;
}
class HideIconData;
class UnlockFuncData;

/// The city view's buttons for charging, rankings, mail and the like, and the one for the next feature to open.
class UIMainActionIcon
{
public:
    /// The stream tells when the city view becomes active; it closes with the view.
    UIMainActionIcon(engine::SceneObject& iconGo, const FRP::IEventStream<bool>& viewActive);

    /// The button of an update by link, which the player may leave for later.
    void CheckUpdateButtonStatus();

private:
    void BindClicks();
    void CheckHideIcon(const std::shared_ptr<HideIconData>& icons);
    void CheckUnlockFunc(const std::shared_ptr<UnlockFuncData>& features);
    void Reposition();

    engine::Ref<engine::SceneObject> m_iconGo;
    engine::Ref<engine::Table> m_uitable;
    engine::Ref<engine::SceneObject> m_unlock;
    RemovalActions m_cancelUnlockListener;
};
