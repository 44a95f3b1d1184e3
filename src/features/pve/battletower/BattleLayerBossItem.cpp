/*
 * Fills a floor's cell from its table row. UpdateItem splits the row's enemies into ids, looks up
 * each monster and hands it to the BattleTowerMonsterPart on its slot, which draws icon, level,
 * quality and stars.
 */
#include "pve/battletower/BattleLayerBossItem.h"

#include "battle/units/MonsterTables.h"
#include "campaign/MonsterTipsLogic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/StringUtils.h"

using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(BattleTowerMonsterPart) {}

void BattleTowerMonsterPart::UpdatePart(const CONFIG_battle::Monster& monster)
{
    SceneObject& slot = *Owner();
    GameUtil::LoadHeadIcon(Find(slot, "Icon"), monster.imageName);
    UIUtility::SetText(slot, "Level", std::to_string(monster.level));
    Find<engine::Sprite>(slot, "Quality")->SetSpriteName(SpriteUtil::GetMonsterQuality(monster.qualityId));
    PartStar::UpdateStarShow(Find<engine::Grid>(slot, "Star"), monster.starLevel, monster.starLevel,
                             EStarSizeType::STAR_MIDDLE);
}

COMPONENT_TYPE(BattleLayerBossItem) {}

void BattleLayerBossItem::UpdateItem(const std::shared_ptr<const CONFIG_battleTower::BattleTowerFloorCfg>& floorCfg)
{
    // Without a row the cell keeps what it showed before.
    if (!floorCfg)
    {
        return;
    }
    UIUtility::SetText(*Owner(), "Label", FormatText(Text(TextKey::FloorNumber), floorCfg->floor));
    // Two ids such as "a;b" fill slots 1 and 2 and leave 3 and 4 hidden; ids after the fourth are
    // ignored.
    const std::vector<std::string> enemies = StringUtils::Split(floorCfg->enemyies, ';');
    for (size_t i = 0; i < NUM; ++i)
    {
        SceneObject& slot = *Find(*Owner(), "Table/Head" + std::to_string(i + 1));
        // The index is checked before the lookup, as a floor may have fewer ids than slots. An id
        // without a monster hides its own slot, and the later ones don't move up.
        const auto monster = i < enemies.size() ? MonsterCfgMgr::GetById(enemies[i]) : nullptr;
        slot.SetActive(monster != nullptr);
        if (monster)
        {
            // A slot that is filled again keeps its part, so no second one is added.
            slot.GetOrAdd<BattleTowerMonsterPart>()->UpdatePart(*monster);
            MonsterTipsLogic::AddTipsListener(&slot, enemies[i], false);
        }
    }
}
