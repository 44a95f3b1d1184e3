#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_Hero
{

/// How a model stands on the stages of the hero screens, by model id.
struct HeroTransformCfg : GeneratedTable<HeroTransformCfg, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/Hero/heroTransformCfg.csv", .capacity = 59};
    int32_t modelId = 0;
    float posX = 0;
    float posY = 0;
    float rotation = 0;         // in degrees
    float gainHeroRotation = 0; // where a new hero is shown
    float preX = 0;
    float preY = 0;
    float preRotation = 0;
    std::string preViewCamera; // template of that scene's camera, under Assets/Prefab/Model/Scenes/
    float preViewSpeed = 0;    // of the camera's animation
};
RECORD_FIELDS(HeroTransformCfg, modelId, posX, posY, rotation, gainHeroRotation, preX, preY, preRotation, preViewCamera,
              preViewSpeed)

} // namespace CONFIG_Hero
