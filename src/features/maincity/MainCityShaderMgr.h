#pragma once

#include "core/PSingleton.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

#include <functional>
#include <vector>

/// Makes a building glow while it is pressed.
class MainCityShaderMgr : public Singleton<MainCityShaderMgr>
{
public:
    /// The building before gives up its glow. The result ends it. A "special" building never glows.
    std::function<void()> HighLight(engine::SceneObject& building);
    void DeHighLight();

private:
    struct Glow
    {
        engine::Ref<engine::Material> material;
        float rimPower;
    };

    engine::Ref<engine::SceneObject> m_pressBuilding;
    std::vector<Glow> m_materials; // as they were
};
