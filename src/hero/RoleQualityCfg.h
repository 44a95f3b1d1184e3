#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// A step of a hero's quality.
struct RoleQualityCfg
{
    std::string id;      // "career_step"
    std::string nextId;  // empty for the last
    int32_t quality = 0; // number of its colour
    std::string qualityName;
    std::string careerName;
    std::string careerIcon;
};
RECORD_FIELDS(RoleQualityCfg, id, nextId, quality, qualityName, careerName, careerIcon)

class RoleQualityCfgHelper : public ICfgHelper<RoleQualityCfgHelper, RoleQualityCfg>
{
public:
    void ReLoad() override;

    /// The number of a quality id's colour; 0 for an unknown id.
    static int32_t ColourOf(const std::string& qualityId);
};
