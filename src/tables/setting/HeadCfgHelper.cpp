/*
 * Finds portraits and frames by key or by the first row whose columns match. The searches go
 * through one template, which logs a prepared message and returns null when no row fits. The list
 * of locked frames is the table minus the ids passed in.
 */
#include "tables/setting/HeadCfgHelper.h"

#include "core/ErrorBox.h"

#include <algorithm>

using CONFIG_setting::headBoxCfg;
using CONFIG_setting::headCfg;

namespace
{

// Scans in table order, so the earliest row wins when several match. Callers build whenMissing
// before the search, even if it then succeeds.
template <class Row, class Matches>
typename Row::Pointer FirstRow(const Matches& matches, const std::string& whenMissing)
{
    for (const auto& row : Row::Values())
    {
        if (matches(*row))
        {
            return row;
        }
    }
    GameUtil::ConfigErrorLog(whenMissing);
    return nullptr;
}

std::string Missing(std::string_view table, std::string_view column, std::string_view value)
{
    return std::string(table) + "没有" + std::string(column) + "为" + std::string(value) + "的值";
}

constexpr std::string_view Portraits = "HeadCfgAssets/Config/setting/headCfg.json ";
constexpr std::string_view Frames = "headBoxCfg";

} // namespace

HeadCfgHelper::Pointer HeadCfgHelper::GetHeadCfg(const std::string& id)
{
    return headCfg::GetByKey(id);
}

HeadCfgHelper::Pointer HeadCfgHelper::GetHeadCfgByImageId(std::string_view imageId)
{
    return FirstRow<headCfg>([&](const headCfg& row) { return row.spriteId == imageId; },
                             Missing(Portraits, "imageId", imageId));
}

HeadCfgHelper::Pointer HeadCfgHelper::GetHeadCfgByCarrer(int32_t career, int32_t sex)
{
    // Both columns must match, but the message names the career alone.
    return FirstRow<headCfg>([&](const headCfg& row) { return row.career == career && row.sex == sex; },
                             Missing(Portraits, "carrer", std::to_string(career)));
}

HeadBoxCfgHelper::Pointer HeadBoxCfgHelper::GetHeadBoxCfg(const std::string& id)
{
    return headBoxCfg::GetByKey(id);
}

HeadBoxCfgHelper::Pointer HeadBoxCfgHelper::GetHeadBoxByImageId(std::string_view imageId)
{
    // Returning before the search keeps an empty id out of the log; GetHeadBoxByImageName has no
    // such exception.
    return imageId.empty() ? nullptr
                           : FirstRow<headBoxCfg>([&](const headBoxCfg& row) { return row.spriteId == imageId; },
                                                  Missing(Frames, "imageId", imageId));
}

HeadBoxCfgHelper::Pointer HeadBoxCfgHelper::GetHeadBoxByImageName(std::string_view spriteName)
{
    return FirstRow<headBoxCfg>([&](const headBoxCfg& row) { return row.spriteName == spriteName; },
                                Missing(Frames, "imageName", spriteName));
}

std::vector<std::string> HeadBoxCfgHelper::GetLockHeadBox(const std::vector<std::string>& unlocked)
{
    std::vector<std::string> locked;
    for (const auto& row : headBoxCfg::Values())
    {
        // Compares image ids, not keys. With nothing unlocked every row's id is returned, and
        // unlocked ids that the table lacks have no effect.
        if (std::ranges::find(unlocked, row->spriteId) == unlocked.end())
        {
            locked.push_back(row->spriteId);
        }
    }
    return locked;
}
