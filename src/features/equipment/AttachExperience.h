#pragma once

#include "tables/TableRows.h"

#include <cstdint>
#include <memory>

struct EquipItem;
namespace CONFIG_role
{
struct EquipAttachCfg;
}

/// What comes back of the experience that went into equipment.
inline constexpr int32_t AttachMaterial = 804001;

/// The experience that went into a piece: within its level, and in all levels before.
int32_t AttachExperience(const EquipItem& piece, const TableRows<CONFIG_role::EquipAttachCfg>& levels);

/// A piece after it has been given experience.
struct Attached
{
    std::shared_ptr<const CONFIG_role::EquipAttachCfg> level; // none for a level that the table lacks
    int32_t exp = 0;                                          // within it; at the top all is full
    int64_t coins = 0;                                        // what the way there costs
};
Attached Attach(const TableRows<CONFIG_role::EquipAttachCfg>& levels, int32_t level, int32_t exp, int32_t added);

/// All levels that are left.
struct AttachRest
{
    std::shared_ptr<const CONFIG_role::EquipAttachCfg> top;
    int32_t gold = 0;
};
AttachRest RestOfAttach(const TableRows<CONFIG_role::EquipAttachCfg>& levels, int32_t level, int32_t exp);
