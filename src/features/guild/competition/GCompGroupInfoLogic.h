#pragma once

#include "core/PSingleton.h"
#include "engine/scene/SceneObject.h"

#include <memory>

struct GCompGroupInfo;

/// A guild's card, beside what the player holds down.
class GCompGroupInfoLogic : public PSingleton<GCompGroupInfoLogic>
{
public:
    static void ShowView(engine::SceneObject* pressed, const std::shared_ptr<const GCompGroupInfo>& guild);
    static void HideView();

private:
    engine::Ref<engine::SceneObject> m_pressed;
    std::shared_ptr<const GCompGroupInfo> m_guild;
};
