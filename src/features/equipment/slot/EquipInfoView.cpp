/*
 * Shows the piece of the chosen place and, if it is missing, a panel beside it with the recipe or
 * the sources. On opening, EquipInfoLogic first corrects the way of the recipe and then calls
 * ShowPlace, which fills the window and picks the panel by GetBtnType. m_side holds the one panel
 * there can be; it is removed before another is added and when the window hides. While the window
 * is open, a change of the bag refreshes only the count and the button, not the panel.
 */
#include "equipment/slot/EquipInfoView.h"

#include "campaign/CopySweepLogic.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "equipment/EquipIconData.h"
#include "equipment/PartEquipItem.h"
#include "equipment/slot/EquipComposeLogic.h"
#include "items/BaseQualityInfo.h"
#include "items/screens/PartEquipGainInfo.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/tagRoleData.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleTables.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"

#include <fmt/format.h>

COMPONENT_TYPE(EquipInfoView) {}

namespace
{

constexpr engine::Color Enough{37 / 255.f, 174 / 255.f, 0};
constexpr engine::Color Missing{232 / 255.f, 1 / 255.f, 0};
constexpr engine::Color InBag{1, 114 / 255.f, 0};
constexpr const char* AttributeColor = "[25ae00]";

struct ButtonLook
{
    TextKey text;
    bool isEnabled;
};

// Text and state of the main button. Compose is disabled because the panel with the recipe has its
// own button; the default covers OK, which just closes.
ButtonLook LookOf(EquipInfoLogic::EquipBtnType button)
{
    switch (button)
    {
    case EquipInfoLogic::EquipBtnType::GetPath:
        return {TextKey::WaysToGet, true};
    case EquipInfoLogic::EquipBtnType::Gray_Wear:
        return {TextKey::Equipment, false};
    case EquipInfoLogic::EquipBtnType::Wear:
        return {TextKey::Equipment, true};
    case EquipInfoLogic::EquipBtnType::Compose:
        return {TextKey::ComposeEquipment, false};
    default:
        return {TextKey::Confirm, true};
    }
}

} // namespace

void EquipInfoView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
    // A touch beside the window goes to BlankAreaClicked and not to HideViewEvent, so it also ends
    // the search for the piece.
    Property().colliderEvent = EquipInfoLogic::BlankAreaClicked;
}

void EquipInfoView::OnBindViewElements()
{
    equipIcon = PartEquipItem::Create(Find("offset/EquipItem"), 0);
    OnClick("offset/EquipCloseBtn", [this] { EquipInfoLogic::HideViewEvent(*this); });
    OnClick("offset/EquipBtn", [this] { ClickButton(); });
}

void EquipInfoView::OnShowView()
{
    // Everything below dereferences the place, so a window opened without one closes at once.
    if (!EquipInfoLogic::Instance().Place())
    {
        return Close();
    }
    // This may shorten the way of the recipe, so it has to run before ActiveEvent, which builds
    // the panel from it.
    EquipInfoLogic::OnShowViewEvent(*this);
    EquipInfoLogic::ActiveEvent(*this);
    untilHidden += DataSynHelper::WhenSynced<ItemBagDataHolder>(EquipInfoLogic::RefreshEquipBtn);
}

void EquipInfoView::ShowPlace()
{
    RefreshView();
    // Starts narrow, since a piece that is worn or in the bag needs no panel; AddComponent widens
    // the window again for the others.
    ShowWideView(false);
    switch (EquipInfoLogic::Instance().GetBtnType())
    {
    case EquipInfoLogic::EquipBtnType::Compose:
        AddComponent(ComponentType::Compose);
        break;
    case EquipInfoLogic::EquipBtnType::GetPath:
        ShowSources();
        break;
    default:
        break;
    }
}

// --- the piece

void EquipInfoView::RefreshView()
{
    const EquipIconData& place = *EquipInfoLogic::Instance().Place();
    equipIcon->SetData(place.id, place.attachLevel);
    equipIcon->SetItemState(EquipItemState::None);
    // A piece without a row keeps the name, description and requirement that the labels had; the
    // count and the button are refreshed all the same.
    if (const auto row = ItemCfgHelper::getHeroEquipCfg(place.id))
    {
        const BaseQualityInfo quality = BaseQualityInfo::Instance(row->quality, QualityInfoType::COMMON);
        Find<Label>("offset/EquipName")->SetText(fmt::format("{}{}[-]", quality.GetColor(), row->name));
        Find<Label>("offset/IntroduceLabel")->SetText(row->description);
        ShowRequirement();
    }
    RefreshEquipBtn();
}

// Relies on RefreshView having found the row, as it reads the level from it unchecked.
void EquipInfoView::ShowRequirement()
{
    const EquipInfoLogic& logic = EquipInfoLogic::Instance();
    const int32_t needed = ItemCfgHelper::getHeroEquipCfg(logic.Place()->id)->level;
    auto* const level = Find<Label>("offset/Level");
    level->SetText(Text(TextKey::EquipmentNeedsLevel) + std::to_string(needed));
    // The exact level is enough: for a piece of level 20, a role of 19 gets the red text and one
    // of 20 the green.
    level->SetColor(logic.Role()->Level() < needed ? Missing : Enough);
    // The table is keyed by text, so the number is converted. A level without a row counts as 0
    // percent.
    const auto attached = CONFIG_role::EquipAttachCfg::GetByKey(std::to_string(logic.Place()->attachLevel));
    Find<Label>("offset/AttributeLabel")
        ->SetText(ItemCfgHelper::GetEquipAttriById(logic.Place()->id, attached ? attached->attriPercent : 0,
                                                   AttributeColor, AttributeColor));
}

void EquipInfoView::RefreshEquipBtn()
{
    using enum EquipInfoLogic::EquipBtnType;
    const EquipInfoLogic& logic = EquipInfoLogic::Instance();
    const int32_t count = GameData::Instance().GetItemCountByModelId(logic.Place()->id);
    auto* const owned = Find<Label>("offset/EquipNumDesc");
    owned->SetText(fmt::format("{}{}{}", Text(TextKey::YouOwn), count, Text(TextKey::EquipmentUnit)));
    owned->SetColor(count > 0 ? InBag : Missing);

    // Asked once, so the text, the disabled state and the effect below agree with one another.
    const EquipInfoLogic::EquipBtnType button = logic.GetBtnType();
    const ButtonLook look = LookOf(button);
    GameUtil::DisableButton(Find<Button>("offset/EquipBtn"), !look.isEnabled);
    Find<Label>("offset/EquipBtn/Label")->SetText(Text(look.text));
    const auto row = ItemCfgHelper::getHeroEquipCfg(logic.Place()->id);
    // The effect invites the player to wear the piece, so it needs both a piece in the bag and a
    // role of sufficient level. The level doesn't change the button itself.
    Find("offset/EquipBtn/fx_ui_anniu_lan")->SetActive(button == Wear && row && logic.Role()->Level() >= row->level);
}

void EquipInfoView::ClickButton()
{
    const EquipInfoLogic& logic = EquipInfoLogic::Instance();
    // Sources can be opened again after their panel was closed. While one is there, the click goes
    // on to EquipOnClick, which does nothing for GetPath.
    if (logic.GetBtnType() == EquipInfoLogic::EquipBtnType::GetPath && !m_side)
    {
        return ShowSources();
    }
    logic.EquipOnClick();
}

// --- the panel beside it

void EquipInfoView::ShowSources()
{
    // Notes the piece, one of it, as what the player looks for, before the panel with the ways to
    // it is built.
    CopySweepItemInfo::UpdateData(EquipInfoLogic::Instance().Place()->id, 1);
    AddComponent(ComponentType::ItemGain);
}

void EquipInfoView::AddComponent(ComponentType type)
{
    RemoveAllComponents();
    ShowWideView(true);
    // The type picks the template here and the component below; both have to match, as each
    // component expects its own objects.
    const bool isRecipe = type == ComponentType::Compose;
    m_side = AddWidget(UIPoolManager::Instance().GetUITemplate(
        isRecipe ? EquipComposeLogic::Template : PartEquipGainInfo::Template, Id));
    if (m_side && isRecipe)
    {
        EquipComposeLogic::Component(*this, *m_side);
    }
    else if (m_side)
    {
        // The panel only reports that it wants to go. The window removes it, so m_side doesn't
        // keep pointing to it.
        PartEquipGainInfo::Component(EquipInfoLogic::Instance().Place()->id, *m_side)->OnHide = [this]
        { RemoveAllComponents(); };
    }
}

void EquipInfoView::RemoveAllComponents()
{
    if (m_side)
    {
        // m_side is emptied before Destroy runs, so a call that came back here through OnHide
        // would find nothing to destroy twice.
        std::exchange(m_side, nullptr)->Destroy();
    }
}

// The parts are children of the offset object and move along with it. In the wide form it goes 190
// to the left, so the close button at 540 stands at 540 - 190 = 350 from the root, against 160 in
// the narrow form.
void EquipInfoView::ShowWideView(bool isWide) const
{
    Find("offset")->SetLocalPosition({isWide ? -190.f : 0.f, -40, 0});
    Find("offset/EquipCloseBtn")->SetLocalPosition({isWide ? 540.f : 160.f, 257, 0});
    Find("offset/Biaoti/EquipNumDesc")->SetLocalPosition({isWide ? 377.f : 185.f, 0, 0});
    Find<Sprite>("offset/Biaoti")->SetWidth(isWide ? 760 : 385);
    Find<Sprite>("offset/BG_Box")->SetWidth(isWide ? 766 : 390);
    Find("offset/Sprite1")->SetActive(isWide);
}
