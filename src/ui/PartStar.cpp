/*
 * Builds a list of sprite names from two counts, lit stars first, and brings a container in line
 * with it, using a prefab chosen by size.
 */
#include "ui/PartStar.h"

#include "engine/ui/Pictures.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

#include <algorithm>

namespace
{

std::string TemplateOf(EStarSizeType size)
{
    static constexpr const char* names[] = {"L", "M", "M2", "S"};
    // A value past the table falls back to the last entry, "S"; a negative one turns into a huge
    // size_t and ends there too.
    const size_t index = std::min(static_cast<size_t>(size), std::size(names) - 1);
    return std::string("Assets/Prefab/UI/MainCity/Common/Star/PART_Star_") + names[index] + ".prefab";
}

} // namespace

std::vector<std::string> PartStar::GetStarShowSpriteList(int32_t showCount, int32_t activeCount)
{
    constexpr int32_t Most = 7;
    std::vector<std::string> sprites(std::clamp(showCount, 0, Most), "ect_star_d");
    // The lit count is cut to the row: show 5 with active 9 lights five, and a negative active
    // lights none.
    std::fill_n(sprites.begin(), std::clamp<size_t>(std::max(activeCount, 0), 0, sprites.size()), "ect_star_03");
    return sprites;
}

void PartStar::UpdateStarShow(engine::LayoutContainer* container, int32_t showCount, int32_t activeCount,
                              EStarSizeType size)
{
    UITableExtension::UpdateContainer<engine::Sprite>(
        container, GetStarShowSpriteList(showCount, activeCount),
        UIPoolManager::Instance().GetUITemplate(TemplateOf(size), ViewID::UI_MainViewNew),
        [](const std::string& name, engine::Sprite& star) { star.SetSpriteName(name); }, true);
}
