#pragma once

#include "tables/TableRows.h"

#include <cstdint>

struct EquipItem;
namespace CONFIG_role
{
struct EquipAttachCfg;
}

/// What comes back of the experience that went into equipment.
inline constexpr int32_t AttachMaterial = 804001;

/// The experience that went into a piece: within its level, and in all levels before.
int32_t AttachExperience(const EquipItem& piece, const TableRows<CONFIG_role::EquipAttachCfg>& levels);
