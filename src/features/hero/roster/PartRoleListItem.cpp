/*
 * Fills one item of the roster. OnWake builds the head icon and binds the clicks once; SetData can
 * then be called repeatedly with different heroes, so it sets the parts that differ for each of
 * them. An owned hero goes through ShowOwned with the player's role data, any other through
 * ShowMissing with his configuration row and soul stones. Both end up in ShowStars, which relies
 * on m_data being stored already.
 */
#include "hero/roster/PartRoleListItem.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "equipment/EquipIconData.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/roster/RoleListLogic.h"
#include "hero/roster/SoulStones.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/screens/ItemGainLogic.h"
#include "navigation/RedPointManager.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <algorithm>

using engine::Picture;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(PartRoleListItem) {}

namespace
{

/// The mark on an equipment's place; none for what can't be done now.
const char* MarkOf(EquipItemState state)
{
    // States not named here, a worn item among them, fall to the default and get no mark.
    switch (state)
    {
    case EquipItemState::Green_CanWear:
    case EquipItemState::Green_CanCompose:
        return "btn_JiaHao_02";
    case EquipItemState::Gray_CanWear:
        return "btn_JiaHao";
    case EquipItemState::MateAvailable:
        return "btn_JiaHao_04";
    default:
        return "";
    }
}

// One lit kind out of the four is enough. A kind that has no node counts as unlit.
bool HasRedPoint(const std::string& templateId)
{
    constexpr RedPointType types[] = {RedPointType::ROLE_WINDOW_ADVANCED, RedPointType::ROLE_WINDOW_UPGRADE_STAR,
                                      RedPointType::HERO_LIST_WINDOW_ROLE_SUMMON, RedPointType::HOME_WINDOW_FIX_EQUIP};
    return std::ranges::any_of(types,
                               [&templateId](RedPointType type)
                               {
                                   const auto* node = RedPointManager::Instance().GetRedPointNodeWithType(type);
                                   return node && node->IsShowWithId(templateId);
                               });
}

} // namespace

void PartRoleListItem::OnWake()
{
    auto* head = UIPoolManager::Instance().GetUITemplate(PartRoleHeadIcon::PATH, ViewID::RoleList);
    m_head = UIUtility::AddPartToTarget<PartRoleHeadIcon>(Find(*Owner(), "Head"), head);
    m_head->Enable(false);
    // The handlers read m_data and m_cfg at the click, so one binding serves whichever hero the
    // item shows later.
    UIUtility::SetClick(*Owner(), "", [this] { RoleListLogic::Instance().RoleOnClick(m_data); });
    UIUtility::SetClick(*Owner(), "SoulStones/GainButton", [this] { ItemGainLogic::Show(m_cfg->soulStoneId, 0); });
}

void PartRoleListItem::SetData(const RoleListItemData& data)
{
    // Model id 0 fills the right half of a row with an odd hero. The item is hidden and returns
    // before any lookup is made for him.
    Owner()->SetActive(data.modelId != 0);
    if (data.modelId == 0)
    {
        return;
    }
    m_data = data;
    const auto role = GameData::Instance().GetRoleDataByModelId(data.modelId);
    const bool isMainRole = role && GameData::IsMainRole(role->UUID());
    // Both conditions are needed: ShowOwned takes a reference to the role, so a hero marked as
    // owned but absent from the player's data is drawn as missing.
    const bool isOwned = role && data.hasType == RoleHasType::Has;
    // The main role is looked up with star 1, the others by model id alone. The row is used from
    // here on and by the click handlers, so a model id other than 0 must have one.
    m_cfg =
        isMainRole ? RoleCfgHelper::GetByModelIdAndStar(data.modelId, 1) : RoleCfgHelper::GetByModelId(data.modelId);

    Owner()->SetName(isMainRole ? "roleitem_player" : "roleitem_" + std::to_string(data.modelId));
    Show("MainRole", isMainRole);
    Show("Equips", isOwned);
    Show("SoulStones", !isOwned);
    Find<Sprite>(*Owner(), "AttackType")->SetSpriteName(RoleCfgHelper::GetAttackTypeStr(m_cfg->attackType));
    if (isOwned)
    {
        ShowOwned(*role);
    }
    else
    {
        ShowMissing();
    }
    // The item says these itself.
    m_head->StarActive(false);
    m_head->LevelActive(false);
    m_head->SetShowAttackType(false);
    SetHotActive();
}

void PartRoleListItem::ShowOwned(const tagRoleData& role) const
{
    m_head->SetData(role);
    m_head->isGray(false);
    UIUtility::SetText(*Owner(), "Name", RoleCfgHelper::GetNameAddQuality(role.Name(), role.QualityId()));
    UIUtility::SetText(*Owner(), "Level", "Lv " + std::to_string(role.Level()));
    ShowStars(role.StarLevel());
    // The place is chosen by the slot's own equipIndex, so the order of this list doesn't matter.
    for (const auto& slot : RoleMgr::GetEquipIconDataList(role.TemplateId()))
    {
        ShowEquip(*slot);
    }
}

void PartRoleListItem::ShowEquip(const EquipIconData& slot) const
{
    engine::SceneObject& place = *Find(*Owner(), "Equips/" + std::to_string(slot.equipIndex));
    // Only a worn item is looked up. In any other state the item is null, which hides the icon and
    // gives the frame of quality 0, while the mark tells what can be done with the place.
    const auto item = slot.state == EquipItemState::On ? ItemCfgHelper::GetConfig(slot.id) : nullptr;
    auto* icon = Find<Picture>(place, "Icon");
    icon->Owner()->SetActive(item != nullptr);
    if (item)
    {
        GameUtil::LoadHeadIcon(icon, item->icon);
    }
    Find<Sprite>(place, "Frame")->SetSpriteName(SpriteUtil::GetGoodsQuality(item ? item->quality : 0));
    Find<Sprite>(place, "Mark")->SetSpriteName(MarkOf(slot.state));
}

void PartRoleListItem::ShowMissing() const
{
    m_head->SetData(m_cfg->roleId);
    // The call does two things: it draws the soul stones, and its result decides about the head,
    // which is grey when that is false.
    m_head->isGray(!SoulStones::Show(*Find(*Owner(), "SoulStones"), *m_cfg));
    UIUtility::SetText(*Owner(), "Name", m_cfg->name);
    UIUtility::SetText(*Owner(), "Level", "");
    ShowStars(m_cfg->starLevel);

    // The button takes its room from the bar.
    const bool canOnlyLookForMore = m_data.hasType == RoleHasType::None;
    // A hero marked Summon has enough soul stones, so the button that leads to more is offered for
    // None alone.
    Show("SoulStones/GainButton", canOnlyLookForMore);
    for (const char* part : {"SoulStones/Bar", "SoulStones/Bar/Foreground"})
    {
        // The bar and its foreground get the same width, 160 beside the button and 185 without it,
        // so that the filling still fits its frame.
        Find<engine::Widget>(*Owner(), part)->SetWidth(canOnlyLookForMore ? 160 : 185);
    }
}

void PartRoleListItem::ShowStars(int32_t star) const
{
    PartStar::UpdateStarShow(Find<engine::Grid>(*Owner(), "Stars"), RoleMgr::MAX_STAR, star, EStarSizeType::STAR_LARGE);
    // The rating goes by model and star together: the star an owned hero has reached, or that of
    // the configuration row for a missing one.
    const HeroRatingData rating = HeroRatingLogic::GetHeroRatingData(m_data.modelId, star);
    Show("Rating", rating.IsShow());
    UITextureExtension::LoadTexture(Find<Picture>(*Owner(), "Rating"), rating.ratingTex());
}

void PartRoleListItem::SetHotActive() const
{
    Show("HotPoint", HasRedPoint(m_data.templateId));
}

void PartRoleListItem::Show(std::string_view part, bool isShown) const
{
    Find(*Owner(), part)->SetActive(isShown);
}
