/*
 * Fills the rival panel with small heads and an entry for the magic weapon. Each update destroys
 * the entries of the last one, then builds new ones from templates in the order player, heroes,
 * weapon, and lays the table out at the end. m_RivalContainer records what was added, so that the
 * next update can remove it.
 */
#include "lineup/EmbattleRivalView.h"

#include "core/GameDebug.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "items/BaseQualityInfo.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagRoleData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::Label;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

namespace
{

void ShowPortrait(SceneObject& head, const std::string& templateId)
{
    const auto row = RoleCfgHelper::GetCfg(templateId);
    auto* picture = Find<engine::Picture>(head, "Head/HeadPic");
    // A role without a row or an icon name has his picture hidden. The check below then also keeps
    // an empty row from being dereferenced.
    picture->Owner()->SetActive(row && !row->battleIcon.empty());
    if (picture->Owner()->IsActive())
    {
        GameUtil::LoadHeadIcon(picture, row->battleIcon);
    }
}

/// The template brings as many as there can be: Star1, Star2, ...
void ShowStars(SceneObject& stars, int32_t count)
{
    // Names count from 1: with five children and a count of 3, Star1 to Star3 are shown and Star4
    // and Star5 hidden. A count above the number of children shows them all.
    for (int32_t star = 1; star <= stars.ChildCount(); ++star)
    {
        Find(stars, "Star" + std::to_string(star))->SetActive(star <= count);
    }
}

} // namespace

EmbattleRivalView::EmbattleRivalView(SceneObject& window)
    : m_RivalTeamPanel(Find(window, "TopPanelWidget/RivalTeamPanel")),
      m_RivalTeamTable(Find<engine::Table>(*m_RivalTeamPanel, "RivalTeamTable"))
{
}

void EmbattleRivalView::UpdateRivalPanel(const tagRoleData* player, const tagMagicData* weapon, const RoleList& heroes)
{
    ClearRivalContainer();
    if (player)
    {
        AddRoleToPanel(*player);
    }
    for (const auto& hero : heroes)
    {
        AddRoleToPanel(*hero);
    }
    if (weapon)
    {
        SetMagicAttribute(*weapon);
    }
    m_RivalTeamTable->LayOutNow();
}

void EmbattleRivalView::ClearRivalContainer()
{
    for (const auto& entry : m_RivalContainer)
    {
        if (entry)
        {
            entry->DestroyAtOnce(); // the new ones take the places
        }
    }
    m_RivalContainer.clear();
}

// Each entry has to be made through here, since ClearRivalContainer destroys only what is
// recorded. The reference is good until the next update clears the table.
SceneObject& EmbattleRivalView::AddEntry(const char* path)
{
    SceneObject* entry = UIUtility::AddChildToTarget(
        m_RivalTeamTable->Owner(), UIPoolManager::Instance().GetUITemplate(path, ViewID::EmbattleView));
    m_RivalContainer.emplace_back(entry);
    return *entry;
}

void EmbattleRivalView::AddRoleToPanel(const tagRoleData& role)
{
    SceneObject& head = AddEntry(SMALL_HERO_HEAD_PATH);
    head.SetName("Hero_" + role.TemplateId());
    ShowPortrait(head, role.TemplateId());
    Find<Sprite>(head, "qualityBg")->SetSpriteName(SpriteUtil::GetHeroQuality(role.QualityId()));
    Find<Label>(head, "level")->SetText(std::to_string(role.Level()));
    ShowStars(*Find(head, "Stars"), role.StarLevel());
    // The bars get fixed values, not ones read from the role.
    Find<engine::Slider>(head, "lifeProgress")->SetValue(1);
    Find<engine::Slider>(head, "energyProgress")->SetValue(0);
}

void EmbattleRivalView::SetMagicAttribute(const tagMagicData& weapon)
{
    // Looked up before the entry is made, so a weapon without a row leaves no blank entry in the
    // table.
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    if (!row)
    {
        GameDebug::LogError("EmbattleView::SetMagicAttribute MagicCfg is null");
        return;
    }
    SceneObject& entry = AddEntry(MAGIC_PATH);
    GameUtil::LoadHeadIcon(Find<engine::Picture>(entry, "icon/icon"), row->icon);
    // A weapon that has no level attribute shows a bare "Lv.".
    Find<Label>(entry, "level")->SetText("Lv." + weapon.getExtendAttr(ItemBag::Magic_Level).value_or(""));
    Find<Sprite>(entry, "Back")
        ->SetSpriteName(BaseQualityInfo::Instance(row->quality, QualityInfoType::COMMON).GetColortBG());
}
