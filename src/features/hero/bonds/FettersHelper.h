#pragma once

#include "tables/HeroFetters/FettersTables.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct tagItemData;

/// Look-ups for bonds.
namespace FettersHelper
{
/// The step of a group of conditions at a level; or none.
CONFIG_HeroFetters::FettersConditionCfg::Pointer GetFettersConditionCfgByIdAndLevel(int32_t id, int32_t level);
/// The bonds that a hero's screen lists.
std::vector<CONFIG_HeroFetters::FettersBaseCfg::Pointer> GetFettersBaseCfgListByHeroModelId(int32_t heroModelId);
/// The numbers above 0 of a text such as "201001,202001".
std::vector<int32_t> ParseStr2List(const std::string& text);
/// The weapon that the main role carries or has in his bag; else one that nobody has.
std::shared_ptr<tagItemData> GetMagicItemByModelId(int32_t modelId);
/// In place of the next level of a bond at its highest.
std::string ChineseFetterFullLv();

// Marks for texts about bonds that work, and about those that don't.
inline constexpr std::string_view ActiveColor = "[FF7200]";
inline constexpr std::string_view GrayColor = "[898989]";
/// The text in this colour alone, whatever marks it has.
std::string Paint(std::string_view text, std::string_view color);
} // namespace FettersHelper
