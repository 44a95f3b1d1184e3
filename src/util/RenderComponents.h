#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

/// Tints everything whose shader reads the global colour.
class ShaderGlobalColor : public engine::Component
{
    COMPONENT(ShaderGlobalColor, engine::Component)

public:
    engine::Color color;
    float identity = 0; // each step makes it 5 % brighter

    void OnWake() override;
};

/// Tells the renderer which objects below it never move.
class StaticBatchingRuntime : public engine::Component
{
    COMPONENT(StaticBatchingRuntime, engine::Component)

public:
    void OnWake() override;
};

/// Keeps a cube map for others to read.
class CubeMapSelector : public engine::Component
{
    COMPONENT(CubeMapSelector, engine::Component)

public:
    engine::Ref<engine::CubeMap> cubemapRender;
};
