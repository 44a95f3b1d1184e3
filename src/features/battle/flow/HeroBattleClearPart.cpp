/*
 * Fills one hero's row on a result screen from his state before and after the battle. UpdateData
 * writes straight into the row's children, found by name, and every pointer in the vo has to be
 * set.
 */
#include "battle/flow/HeroBattleClearPart.h"

#include "battle/units/BattleRoleData.h"
#include "campaign/CopyCfg.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

void HeroBattleClearPart::UpdateData(const HeroBattleClearVo& vo)
{
    engine::SceneObject& row = *go;
    const tagRoleData& hero = *vo.hero;
    Find<engine::Sprite>(row, "Box")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.QualityId()));
    Find<engine::Label>(row, "ExpNum")->SetText("+" + std::to_string(vo.copyCfg->heroExp));
    GameUtil::LoadHeadIcon(Find(row, "HeadIcon"), vo.heroCfg->battleIcon);
    Find<engine::Label>(row, "Level")->SetText(std::to_string(hero.Level()));
    // Progress within his present level: 50 of the 200 he needs sets the slider to 0.25.
    Find<engine::Slider>(row, "ExpProgress")
        ->SetValue(static_cast<float>(hero.Exp()) / static_cast<float>(vo.levelCfg->heroUpgradeExp));
    // Set both ways, so a row used again loses the effect of the hero before.
    Find(row, "fx_Hero_ExpItem_LevelUp")->SetActive(vo.heroOld->m_FightForce->level < hero.Level());
    Find(row, "stars")->SetActive(true);
    PartStar::UpdateStarShow(Find<engine::Grid>(row, "stars"), vo.heroCfg->starLevel, vo.heroCfg->starLevel,
                             EStarSizeType::STAR_MIDDLE);
}
