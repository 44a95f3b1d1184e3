/*
 * Remembers the previewed hero and the list that the arrows move through. Both ways of showing end
 * in Open, which stores the two before it opens the view, because the view reads them back from
 * here. Turning only replaces the row; the view redraws itself afterwards.
 */
#include "hero/roster/HeroPreviewLogic.h"

#include "core/ScriptOverride.h"
#include "hero/RoleCfgHelper.h"
#include "hero/roster/HeroPreview.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIManager.h"

#include <algorithm>

void HeroPreviewLogic::Show(const std::string& templateId, const Heroes& heroes)
{
    SCRIPT_OVERRIDE("HeroPreviewLogic", "Show", heroes);
    Instance().Open(templateId, heroes);
}

void HeroPreviewLogic::Show(const std::string& templateId)
{
    SCRIPT_OVERRIDE("HeroPreviewLogic", "Show", templateId);
    Instance().Open(templateId, {});
}

void HeroPreviewLogic::Open(const std::string& templateId, const Heroes& heroes)
{
    if (const Hero hero = RoleCfgHelper::GetCfg(templateId))
    {
        cfg = hero;
        roleIds = heroes;
        UIManager::Instance().ShowView<HeroPreview>();
    }
}

void HeroPreviewLogic::WhichBtnOnClick(WhichBtnEvent side)
{
    if (roleIds.empty())
    {
        return;
    }
    const auto shown = std::ranges::find(roleIds, cfg->roleId, [](const Hero& hero) { return hero->roleId; });
    const size_t count = roleIds.size();
    const size_t index = shown - roleIds.begin(); // count when he is none of them
    // Both ways wrap round: of 3 heroes, right from index 2 leads to 0 and left from 0 to 2. A
    // hero outside the list has index 3, which leads to the same two ends.
    const size_t next = index + 1 < count ? index + 1 : 0;
    const size_t previous = (index == 0 ? count : index) - 1;
    cfg = roleIds[side == WhichBtnEvent::Right ? next : previous];
}
