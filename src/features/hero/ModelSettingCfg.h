#pragma once

#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>

namespace engine
{
class Texture;
}

/// The stages on which screens show a model.
enum class EModelSetting : int32_t
{
    Career = 1,
    Role = 2,
    Arena = 3,
    RankingDetail = 4,
    OtherRole = 5,
    Fashion = 6,
    GainHero = 7,
};
ENUM_NAMES(EModelSetting, Career, Role, Arena, RankingDetail, OtherRole, Fashion, GainHero)

/// Camera and background of a stage.
struct ModelSettingCfg
{
    int32_t id = 0;
    double cameraDepth = 0;
    double cameraSize = 0;
    double cameraPosX = 0;
    double cameraPosY = 0;
    std::string bgName; // full paths of textures; empty for none
    std::string bg2Name;
};
RECORD_FIELDS(ModelSettingCfg, id, cameraDepth, cameraSize, cameraPosX, cameraPosY, bgName, bg2Name)

class ModelSettingHelper : public ICfgHelper<ModelSettingHelper, ModelSettingCfg>
{
public:
    void ReLoad() override;
    /// None, and a box, for a stage that the table lacks.
    Pointer GetConfig(EModelSetting stage) const;
    /// A background, or none for an empty path.
    static engine::Texture* LoadPicture(const std::string& path);
};
