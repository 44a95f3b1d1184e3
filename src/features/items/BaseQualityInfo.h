#pragma once

#include "tables/items/RoleQualityColorCfg.h"

#include <cstdint>
#include <string>

enum class QualityInfoType : int32_t
{
    COMMON,
    CIRCLE,       // the main role's head in battle
    MAGIC_LITTLE, // small icons of magic weapons
};

/// How a quality is shown, with the frame for one kind of icon. White for a quality that the table lacks.
class BaseQualityInfo
{
public:
    static BaseQualityInfo Instance(int32_t quality, QualityInfoType type) { return {quality, type}; }

    const std::string& GetColor() const { return m_row->color; }
    const std::string& GetColorName() const { return m_row->colorName; }
    const std::string& GetColortBG() const
    {
        return m_type == QualityInfoType::CIRCLE         ? m_row->mainRoleInBattleBG
               : m_type == QualityInfoType::MAGIC_LITTLE ? m_row->magicLittleColor
                                                         : m_row->qualityBG;
    }

private:
    BaseQualityInfo(int32_t quality, QualityInfoType type) : m_row(RoleQualityColorCfgHelper::Of(quality)), m_type(type)
    {
    }

    RoleQualityColorCfgHelper::Pointer m_row;
    QualityInfoType m_type;
};
