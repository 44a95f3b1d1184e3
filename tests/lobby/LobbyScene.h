#pragma once

#include "engine/scene/SceneObject.h"
#include "lobby/SaloonMgr.h"
#include "ui/UIManager.h"

#include <string>

/// The loaded scene of a lobby, with an overlay as its first screen has one.
struct LobbyScene
{
    LobbyScene() : overlay(engine::SceneObject::Create("UnitUIs"))
    {
        overlay->SetParent(UIManager::Instance().Roots().Of(UIViewType::Normal), engine::Attach::Reset);
        overlay->SetLayerOfSubtree(engine::Layer::UI);
        overlay->Add("Panel");
        SaloonMgr::InitAfterSceneLoad(overlay.Get());
    }

    static engine::SceneObject& Models() { return *engine::SceneObject::Find("Units/Models"); }
    /// The one with this model; none when there is none.
    static engine::SceneObject* Figure(int32_t model) { return Models().FindChild(std::to_string(model)); }
    static int32_t FigureCount()
    {
        int32_t count = 0;
        for (const engine::SceneObject* const child : Models().Children())
        {
            count += child->FindChild("upper") ? 1 : 0;
        }
        return count;
    }

    /// Those of a kind that are shown.
    int32_t Count(const std::string& templateName) const
    {
        int32_t count = 0;
        for (const engine::SceneObject* const child : overlay->Children())
        {
            count += child->IsActive() && child->Name() == templateName + "(Clone)" ? 1 : 0;
        }
        return count;
    }
    int32_t Plates() const { return Count("GroupPrepareRoleModel"); }
    int32_t Bubbles() const { return Count("Part_PopSayUIItem"); }

    engine::Ref<engine::SceneObject> overlay;
};
