/*
 * Compares the soul stones in the bag with the number that a hero costs. With 30 of 80, the bar
 * stands at 0.375 and the text is "30/80"; from 80 on, the bar is full and the text says that he
 * can be summoned.
 */
#include "hero/roster/SoulStones.h"

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "playerdata/GameData.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

#include <fmt/format.h>

bool SoulStones::Show(engine::SceneObject& area, const CONFIG_role::RoleCfg& hero)
{
    // A cost of 0 counts as enough, so the division below isn't reached with it.
    const int32_t owned = GameData::Instance().GetItemCountByModelId(hero.soulStoneId);
    const bool isEnough = owned >= hero.summonNumber;
    UIUtility::Find<engine::ProgressBar>(area, "Bar")
        ->SetValue(isEnough ? 1 : static_cast<float>(owned) / static_cast<float>(hero.summonNumber));
    UIUtility::Find<engine::Label>(area, "Count")
        ->SetText(isEnough ? Text(TextKey::CanBeSummoned) : fmt::format("{}/{}", owned, hero.summonNumber));
    return isEnough;
}
