#pragma once

#include "growth/spirits/SpriteAttachHolder.h"
#include "growth/spirits/SpriteAttachTables.h"

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

/// The rules of the spirits for the heroes of this player, who go by their database ids.
namespace SpriteAttachUtil
{
using Spirit = std::shared_ptr<const SpriteAttachCfg>;

/// Stands for a spirit that is still locked.
std::shared_ptr<const SpriteAttachItem> GetUnlockItem(int32_t spirit);
/// The hero's six, in the order in which they are shown.
std::vector<Spirit> GetSpriteAttachCfg(const std::string& hero);

/// Whether it can be unlocked.
bool IsAttachOpen(const std::string& hero, int32_t spirit);
bool PreSpriteAttachLimit(const std::string& hero, int32_t spirit);
/// What it takes: a line for each condition, in the colour that says whether it is met.
std::vector<std::string> ParseUnlockCondition(const std::string& hero, int32_t spirit);

/// Where a spirit gets with more experience, and what that costs.
SpiritLevels::Reached CalDisplayLvAndExp(const SpriteAttachItem& item, int64_t more);
int64_t CalUpgradeGold(const SpriteAttachItem& item, int64_t more);
/// None for a level that it can't have.
std::shared_ptr<const SpriteAttachAttrCfg> AttributesAt(int32_t spirit, int32_t level);
/// At this level and at the next one.
std::pair<std::shared_ptr<const SpriteAttachAttrCfg>, std::shared_ptr<const SpriteAttachAttrCfg>>
GetCurAndNextAttrCfg(int32_t spirit, int32_t level);
/// A line for each attribute.
std::vector<std::string> ParseAttr(const SpriteAttachAttrCfg& row);
} // namespace SpriteAttachUtil
