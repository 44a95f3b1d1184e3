#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine
{
class LayoutContainer;
}

enum class EStarSizeType : int32_t
{
    STAR_LARGE,
    STAR_MIDDLE,
    STAR_MIDDLE2,
    STAR_SMALL,
};

/// A row of stars, of which the first ones are lit.
namespace PartStar
{
/// Fills a grid or table; 7 stars are the most there can be.
void UpdateStarShow(engine::LayoutContainer* container, int32_t showCount, int32_t activeCount,
                    EStarSizeType size = EStarSizeType::STAR_MIDDLE);
/// The sprites of such a row.
std::vector<std::string> GetStarShowSpriteList(int32_t showCount, int32_t activeCount);
} // namespace PartStar
