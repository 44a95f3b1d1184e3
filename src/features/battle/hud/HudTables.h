#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

// The small tables of the battle's screens.

struct SoundEffectPathCfg
{
    int32_t id = 0;
    std::string path;
};
RECORD_FIELDS(SoundEffectPathCfg, id, path)

class SoundEffectCfgHelper : public ICfgHelper<SoundEffectCfgHelper, SoundEffectPathCfg>
{
public:
    void ReLoad() override;
    /// Empty for an unknown id.
    static std::string GetPath(const std::string& id);
};

/// By the scene's id.
struct SceneCfg
{
    int32_t sceneEndCameraType = 0; // 2 for bosses, 3 for the arena, any other for the usual one
};
RECORD_FIELDS(SceneCfg, sceneEndCameraType)

class SceneCfgHelper : public ICfgHelper<SceneCfgHelper, SceneCfg>
{
public:
    void ReLoad() override;
};

/// What a hero's button tells the player in one level when it lights up.
struct ReleaseSkillTipsCfg
{
    int32_t levelId = 0;
    std::string roleLv; // "10_20": for main roles of these levels
    int32_t modelId = 0;
    std::string tips;
    float delay = 0;

    bool MainRoleLvCheck(int32_t level) const;
};
RECORD_FIELDS(ReleaseSkillTipsCfg, levelId, roleLv, modelId, tips, delay)

class ReleaseSkillTipsCfgHelper : public ICfgHelper<ReleaseSkillTipsCfgHelper, ReleaseSkillTipsCfg>
{
public:
    using ICfgHelper::GetCfg;
    void ReLoad() override;
    /// The first that fits.
    static Pointer GetCfg(int32_t levelId, int32_t modelId);
};
