#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <array>
#include <string>

/// Shows that memory is released: destroys an object after one second, forgets it and its asset after two, and lets go
/// of all assets after three.
class TestMemRelease : public engine::Component
{
    COMPONENT(TestMemRelease, engine::Component)

public:
    /// Whatever developers want to watch; the first is the copy of the asset.
    static std::array<engine::Ref<engine::SceneObject>, 7> obj;
    static constexpr size_t Released = 6; // the last one is kept

    void OnWake() override;
    void OnFrame() override;

private:
    engine::Ref<engine::SceneObject> m_asset; // a template
    float timeCal = 0;
    int32_t m_stage = 0;
};

/// Tells what is left of those objects, six seconds after its start and whenever that changes.
class TestMemRelease2 : public engine::Component
{
    COMPONENT(TestMemRelease2, engine::Component)

public:
    engine::Ref<engine::SceneObject> obj;
    void SetNull() { obj = nullptr; }

    void OnFrame() override;

private:
    float timeCal = 0;
    std::array<std::string, TestMemRelease::Released> m_told;
};
