/*
 * Shows another player's main role and heroes from a copy of his record that is shared with the
 * view. ShowInfo stores the record, fills the row of heads and selects the player; OnToggleChange
 * then finds the selected head and passes its entry of herolist to ShowHeroInfo, which draws
 * model, skills and equipment. Entry 0 of herolist is the main role and the entries from 1 on
 * belong to the hero heads, so a head's number is also its index. The model is created while the
 * elements are bound, and has to exist before a record is shown.
 */
#include "social/friends/UIOtherRoleInfoView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "equipment/PartEquipItem.h"
#include "fashion/FashionHelperExt.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleMgr.h"
#include "hero/models/RoleModel.h"
#include "playerdata/tagItemData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/OtherRoleAttr/OtherRoleAttr.pb.h"
#include "tables/fighting/FightingWeightCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

using OtherRoleAttr::SkillInfo;

COMPONENT_TYPE(UIOtherRoleInfoView) {}

namespace
{

// Heads count from 1, since entry 0 of herolist has the Player head.
constexpr int32_t HeroSlots = 4;
constexpr int32_t SkillLabels = 4;
// The nodes EquipItem1 to EquipItem6, for everything but the magic piece.
constexpr int32_t EquipPlaces = 6;
// A slot number as it stands in the equipment data. It equals EquipPlaces only by value; one is a
// position and the other a count.
constexpr int32_t MagicSlot = 6;

std::string SlotPath(int32_t slot)
{
    return "offset/Heads/Hero" + std::to_string(slot);
}

/// The highest level first, and then by the id as a text.
bool ComesBefore(const SkillInfo& a, const SkillInfo& b)
{
    // Comparing ids as text puts "10" before "9" when the levels are equal.
    return a.level() != b.level() ? a.level() > b.level() : a.id() < b.id();
}

// Gives the value of the first entry with this attribute id, or an empty text when the piece has
// none.
std::string AttributeOf(const EquipService::EquipData& piece, int32_t attribute)
{
    const auto found = std::ranges::find(piece.extendattr(), attribute, &EquipService::EquipAttrData::attrid);
    return found == piece.extendattr().end() ? std::string() : found->attvalue();
}

} // namespace

// Constructor and destructor are defined here because the header only declares RoleModel, and
// unique_ptr needs the complete type to delete it.
UIOtherRoleInfoView::UIOtherRoleInfoView() = default;
UIOtherRoleInfoView::~UIOtherRoleInfoView() = default;

void UIOtherRoleInfoView::Show(const Info& info)
{
    // OnToggleChange reads entry 0 for the main role, so an empty list must not get as far as the
    // view.
    if (info.herolist().empty())
    {
        return UIMsgTips::Show(TextKey::ActionFailed);
    }
    // The record is copied once and shared, so the view doesn't depend on how long the caller
    // keeps his.
    UIManager::Instance().OpenView<UIOtherRoleInfoView>(
        [shown = std::make_shared<const Info>(info)](UIOtherRoleInfoView& view) { view.ShowInfo(shown); });
}

int32_t UIOtherRoleInfoView::GetMagicFigthing(const tagItemData& weapon)
{
    const auto weight = CONFIG_fighting::FightingWeightCfg::GetByKey("magicLevel");
    const int32_t level = ParseInt(weapon.getExtendAttr(ItemBag::Magic_Level).value_or(std::string()));
    // The product is cut to a whole number: level 3 at a weight of 1.5 gives 4. Without a row for
    // the weight the result is 0.
    return weight ? static_cast<int32_t>(static_cast<float>(level) * weight->weight) : 0;
}

void UIOtherRoleInfoView::OnBindViewElements()
{
    OnClick("offset/BackButton", [this] { Close(); });
    OnClick("offset/Heads/Player", [this] { OnToggleChange(); });
    // All heads share one handler, which reads every toggle again and so needn't know which head
    // was clicked.
    for (int32_t slot = 1; slot <= HeroSlots; ++slot)
    {
        OnClick(SlotPath(slot), [this] { OnToggleChange(); });
    }
    m_roleModel = std::make_unique<RoleModel>(EModelSetting::OtherRole, Find("offset/RoleModel"));
}

void UIOtherRoleInfoView::InitUIView()
{
    Add3DModelToBackGround(m_roleModel->GetModelRoot());
}

void UIOtherRoleInfoView::ViewWillDestroy()
{
    // Gives up the model ahead of the view's own destructor. ShowModel can't be used after this.
    m_roleModel = nullptr;
}

// Builds a new object at each call, or null when the record holds no fashion. It reads roleInfo,
// so ShowInfo must have stored a record.
std::shared_ptr<FashionUsed> UIOtherRoleInfoView::Fashion() const
{
    return roleInfo->has_fashionusage() ? std::make_shared<FashionUsed>(roleInfo->fashionusage()) : nullptr;
}

// --- the player and the row of heads

void UIOtherRoleInfoView::ShowInfo(const std::shared_ptr<const Info>& info)
{
    // Comes first, because ShowSlot, Fashion and OnToggleChange all read the stored record.
    roleInfo = info;
    Find<Label>("offset/Info/Name")->SetText(Label::Escape(info->username()));
    Find<Label>("offset/Heads/Player/Level")->SetText(std::to_string(info->level()));
    GameUtil::LoadHeadIconByTempID(Find("offset/Heads/Player/Head"), info->headimage());
    SpriteUtil::SetHeadFrameImage(Find<Sprite>("offset/Heads/Player/HeadFrame"), info->headbox());
    for (int32_t slot = 1; slot <= HeroSlots; ++slot)
    {
        ShowSlot(slot);
    }
    Find("offset/Info/Vip")->SetActive(info->vip() != 0);
    Find<Label>("offset/Info/Vip/Level")->SetText(std::to_string(info->vip()));
    // The object from Fashion lives only until this statement ends, so the pointer is good for the
    // call alone.
    FashionHelperExt::SetUserFashionIcon(Find("offset/Info/Fashion"), Fashion().get(), static_cast<eSex>(info->sex()));
    Find<Table>("offset/Info")->LayOutNow();
    Find<Toggle>("offset/Heads/Player")->SetValue(true);
    // Called directly because the handler is bound to clicks, and the Player toggle may already be
    // on when a second player is shown in the open view.
    OnToggleChange();
}

void UIOtherRoleInfoView::ShowSlot(int32_t slot)
{
    SceneObject& head = *Find(SlotPath(slot));
    // With 3 entries in herolist, heads 1 and 2 are shown and heads 3 and 4 are hidden.
    head.SetActive(slot < roleInfo->herolist_size());
    if (!head.IsActive())
    {
        return;
    }
    const Hero& hero = roleInfo->herolist(slot);
    // Only the portrait and the title icon need the table row; level, quality and stars come from
    // the record and are set without it.
    if (const auto row = CONFIG_role::RoleCfg::GetByKey(hero.heroid()))
    {
        GameUtil::LoadHeadIcon(UIUtility::Find<Picture>(head, "Head"), row->battleIcon);
        UIUtility::Find<Sprite>(head, "PZ")->SetSpriteName(row->titleIcon);
    }
    UIUtility::SetText(head, "Level", std::to_string(hero.level()));
    UIUtility::Find<Sprite>(head, "Quality")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.qualityid()));
    PartStar::UpdateStarShow(UIUtility::Find<Grid>(head, "Stars"), hero.starlevel(), hero.starlevel(),
                             EStarSizeType::STAR_SMALL);
}

// Draws the head according to its toggle and returns that state, so one pass over the heads both
// restyles them and finds the chosen one.
bool UIOtherRoleInfoView::ShowChoice(SceneObject& head)
{
    const bool isChosen = UIUtility::Find<Toggle>(head, "")->Value();
    head.SetLocalScale(engine::Vec3(isChosen ? 1.1f : 1.0f));
    UIUtility::Find<Widget>(head, "")->SetAlpha(isChosen ? 1.0f : 0.5f);
    return isChosen;
}

void UIOtherRoleInfoView::OnToggleChange()
{
    const bool isRole = ShowChoice(*Find("offset/Heads/Player"));
    // An index into herolist: 0 for the main role, and -1 while no head is found to be chosen.
    int32_t chosen = isRole ? 0 : -1;
    for (int32_t slot = 1; slot <= HeroSlots; ++slot)
    {
        // The loop doesn't stop at the chosen head, since the ones after it still have to be drawn
        // as not chosen.
        if (ShowChoice(*Find(SlotPath(slot))))
        {
            chosen = slot;
        }
    }
    // A head can be clicked before ShowInfo has stored a record; then only the heads change.
    if (roleInfo && chosen >= 0)
    {
        ShowHeroInfo(roleInfo->herolist(chosen), isRole);
    }
}

// --- the chosen one

void UIOtherRoleInfoView::ShowHeroInfo(const Hero& hero, bool isRole)
{
    Find<ScrollView>("offset/Details")->ResetPosition();
    // For the main role, name, level and power come from the player's record, while model, rating,
    // skills and equipment still come from his entry in herolist.
    Find<Label>("offset/Details/Content/Base/Name")
        ->SetText(isRole ? Label::Escape(roleInfo->username()) : hero.name());
    Find<Label>("offset/Details/Content/Base/Level")
        ->SetText(std::to_string(isRole ? roleInfo->level() : hero.level()));
    Find<Label>("offset/Details/Content/Base/Power")
        ->SetText(std::to_string(isRole ? roleInfo->fighting() : hero.fighting()));
    Find("offset/Details/Content/Stars")->SetActive(!isRole);
    PartStar::UpdateStarShow(Find<Grid>("offset/Details/Content/Stars/Grid"), RoleMgr::MAX_STAR,
                             isRole ? 0 : hero.starlevel(), EStarSizeType::STAR_LARGE);
    const HeroRatingData rating = HeroRatingLogic::GetHeroRatingData(ParseInt(hero.modeid()), hero.starlevel());
    Find("offset/Rating")->SetActive(rating.IsShow());
    if (rating.IsShow())
    {
        GameUtil::LoadHeadIcon(Find<Picture>("offset/Rating"), rating.ratingTex());
    }
    ShowModel(hero, isRole);
    ShowSkills(hero);
    ShowEquipment(hero);
    // Last, because the stars and the magic panel may have been shown or hidden above, which
    // changes what the table has to place.
    Find<Table>("offset/Details/Content")->LayOutNow();
}

void UIOtherRoleInfoView::ShowModel(const Hero& hero, bool isRole)
{
    const int32_t model = ParseInt(hero.modeid());
    if (!isRole)
    {
        return m_roleModel->CreateModel(model, true, true);
    }
    // The main role is built from more than its model: fashion, magic weapon, gender and job come
    // from the player's record, not from the hero.
    m_roleModel->CreateModel({.modelId = model,
                              .fashionUsed = Fashion(),
                              .magicId = roleInfo->magicid(),
                              .gender = static_cast<eSex>(roleInfo->sex()),
                              .viewId = Id},
                             static_cast<eCareerType>(roleInfo->job()));
}

void UIOtherRoleInfoView::ShowSkills(const Hero& hero)
{
    // Sorts a copy, as the record is shared and constant. With more skills than labels, the ones
    // left out are the last in this order.
    std::vector<SkillInfo> skills(hero.skillinfo().begin(), hero.skillinfo().end());
    std::ranges::sort(skills, ComesBefore);
    for (int32_t place = 0; place < SkillLabels; ++place)
    {
        SceneObject& label = *Find(fmt::format("offset/Details/Content/Skills/Label{}", place + 1));
        const bool isThere = place < static_cast<int32_t>(skills.size());
        const auto row = isThere ? SkillCfgHelper::Instance().GetCfg(skills[place].id()) : nullptr;
        // A skill without a table row gets an empty name but keeps its level text.
        UIUtility::SetText(label, "", row ? row->name : std::string());
        const int32_t level = isThere ? skills[place].level() : 0;
        // A label without a skill stays blank, a skill at level 0 reads as not learnt, and one at
        // level 3 shows the level text followed by 3.
        const std::string text =
            level < 1 ? Text(TextKey::SkillNotLearnt) : Text(TextKey::Level) + std::to_string(level);
        UIUtility::SetText(label, "LV", isThere ? text : std::string());
    }
}

void UIOtherRoleInfoView::ShowEquipment(const Hero& hero)
{
    // The icons of the hero shown before must go first: the new ones use the same places, and the
    // length of this list decides the next place.
    for (const Ref<SceneObject>& icon : tempItemList)
    {
        icon->Destroy();
    }
    tempItemList.clear();
    for (int32_t place = 1; place <= EquipPlaces; ++place)
    {
        Find(fmt::format("offset/Details/Content/Equipment/EquipItem{}", place))->SetActive(false);
    }
    const EquipService::EquipData* magic = nullptr;
    for (int32_t i = 0; i < hero.equipinfo_size(); ++i)
    {
        const EquipService::EquipData& piece = hero.equipinfo(i);
        if (piece.solt() == MagicSlot)
        {
            // Points into the hero's own data, which roleInfo keeps alive through the call of
            // ShowMagic.
            magic = &piece;
        }
        else if (i < EquipPlaces)
        {
            // Places follow the number of icons made, not the index, so the magic piece leaves no
            // gap: with it at index 1, indexes 0 and 2 go to places 1 and 2. The limit on i keeps
            // the place within 6.
            ShowEquip(static_cast<int32_t>(tempItemList.size()) + 1, piece);
        }
    }
    ShowMagic(magic);
}

void UIOtherRoleInfoView::ShowEquip(int32_t place, const EquipService::EquipData& piece)
{
    SceneObject* const parent = Find(fmt::format("offset/Details/Content/Equipment/EquipItem{}", place));
    parent->SetActive(true);
    parent->SetLocalScale(engine::Vec3(0.8f));
    if (PartEquipItem* const icon = PartEquipItem::Create(parent, place))
    {
        icon->SetData(piece.id(), 0);
        icon->SetItemState(EquipItemState::On);
        UIUtility::SetText(*icon->Owner(), "text", {});
        // Recorded for the next clean-up and for counting. If no icon could be made, nothing is
        // added and the next piece gets the same place.
        tempItemList.emplace_back(icon->Owner());
    }
}

void UIOtherRoleInfoView::ShowMagic(const EquipService::EquipData* piece)
{
    SceneObject& panel = *Find("offset/Details/Content/Magic");
    const auto row = piece ? ItemCfgHelper::getMagicCfg(piece->id()) : nullptr;
    // Hidden both when the hero has no magic piece and when its id has no row in the table.
    panel.SetActive(row != nullptr);
    if (row)
    {
        GameUtil::LoadHeadIcon(UIUtility::Find<Picture>(panel, "Icon"), row->icon);
        UIUtility::SetText(panel, "Level", AttributeOf(*piece, ItemBag::Magic_Level));
        UIUtility::SetText(panel, "Name", row->name);
        // An attackType of 2 gives the sprite "Gongji_02".
        UIUtility::Find<Sprite>(panel, "LX/LX")->SetSpriteName("Gongji_0" + std::to_string(row->attackType));
    }
}
