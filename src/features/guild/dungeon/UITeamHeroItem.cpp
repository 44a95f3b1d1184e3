/*
 * Fills one small hero cell: head, quality frame, level and stars. It keeps nothing of the hero,
 * so a cell can be filled again for another one by a further call.
 */
#include "guild/dungeon/UITeamHeroItem.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/dungeon/GroupCopyArmyDamageInfo.h"
#include "hero/RoleCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

COMPONENT_TYPE(UITeamHeroItem) {}

void UITeamHeroItem::UdateItem(const TeamHero& hero)
{
    engine::SceneObject& cell = *Owner();
    SetActive(true);
    // The icon's name comes from the role table; a hero without a row there still gets his frame,
    // level and stars.
    if (const auto form = RoleCfgHelper::GetCfg(hero.templateId))
    {
        GameUtil::LoadHeadIcon(Find(cell, "Head"), form->battleIcon);
    }
    Find<engine::Sprite>(cell, "qualityBg")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.qualityId));
    UIUtility::SetText(cell, "level", std::to_string(hero.level));
    PartStar::UpdateStarShow(Find<engine::Grid>(cell, "Stars"), hero.starLevel, hero.starLevel);
}

void UITeamHeroItem::SetActive(bool isShown)
{
    Owner()->SetActive(isShown);
}
