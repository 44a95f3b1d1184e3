/*
 * Fills the parts of a head that already exists from one hero's data, or hides that head. SetData
 * and SetUnknown switch the same "Head" child, so either may follow the other on one item, and
 * both do nothing when the item holds no scene object.
 */
#include "peakarena/TeamHeroItem.h"

#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "protocol/PeakArenaService/IHeroData.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

void TeamHeroItem::SetData(const IHeroData& hero) const
{
    if (!m_HeroItem)
    {
        return;
    }
    Find(*m_HeroItem, "Head")->SetActive(true);
    // Without a row for the template the icon stays as it was, and the other parts are still
    // drawn.
    if (const auto row = RoleCfgHelper::GetCfg(hero.TemplateId()))
    {
        GameUtil::LoadHeadIcon(Find(*m_HeroItem, "Head/HeadImage"), row->battleIcon);
    }
    Find<engine::Sprite>(*m_HeroItem, "Head/Quality")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.QualityId()));
    UIUtility::SetText(*m_HeroItem, "Head/Level", std::to_string(hero.Level()));
    const engine::SceneObject& stars = *Find(*m_HeroItem, "Head/stars");
    // With five children and star level 3, children 0 to 2 are shown and 3 and 4 hidden.
    for (int32_t star = 0; star < stars.ChildCount(); ++star)
    {
        stars.Child(star)->SetActive(star < hero.StarLevel());
    }
}

void TeamHeroItem::SetUnknown() const
{
    if (m_HeroItem)
    {
        Find(*m_HeroItem, "Head")->SetActive(false);
    }
}
