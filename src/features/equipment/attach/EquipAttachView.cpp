/*
 * Shows the worn equipment of one role, lets the player select a piece and choose materials, and
 * sends the attaching. EquipAttachLogic holds the role, equipIndex the selected place and
 * EquipAttachMaterial the choice. Select ties the latter two together: it hands the piece to the
 * list, and from then on each change of the choice comes back through WhenChosen and redraws the
 * preview and the costs. The server's reply arrives as ShowAttached, which selects the same place
 * again with the new data. The second view below picks another role, which leads to ShowHero.
 */
#include "equipment/attach/EquipAttachView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "equipment/AttachExperience.h"
#include "equipment/NetMsg_Equip.h"
#include "equipment/PartEquipItem.h"
#include "equipment/attach/EquipAttachLogic.h"
#include "equipment/attach/EquipAttachMaterial.h"
#include "hero/RoleCfgHelper.h"
#include "hero/panel/RoleLogic.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/CurrencyUtil.h"
#include "net/DataSynHelper.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleTables.h"
#include "ui/GameUtil.h"
#include "ui/UIFloatTips.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(EquipAttachView) {}
COMPONENT_TYPE(UIEquipAttachChooseRole) {}

using CONFIG_role::EquipAttachCfg;

namespace
{

// Places count from 0, so 0 can't stand for none.
constexpr int32_t NoPiece = -1;
constexpr const char* LevelColor = "[393800]";
constexpr const char* HigherLevelColor = "[00ff00]";
constexpr const char* AttributeColor = "[2f2f2f]";
constexpr const char* AddedColor = "[33CC00]";

// Keys of texts.
constexpr const char* full_level = "FULIN_LEVEL_UPMAX";
constexpr const char* select_material = "CHOOSE_FULIN_MATERIAL";
constexpr const char* select_equip = "CHOOSE_EQUIP_TIPS";
constexpr const char* not_enought_material = "HAS_NOT_MATERIAL";
constexpr const char* not_choose_material = "NOT_CHOOSE_MAT";
constexpr const char* white_cannot_attach = "WHITE_EQUIP_CANNOT_FULIN";
constexpr const char* full_exp = "EQUIP_ATTACH_MAX_EXP";

std::string TextOf(const char* key)
{
    return ChineseCfgHelper::Instance().GetString(key);
}

// What still separates the piece from its highest level: the price in gold for going there at
// once, and the row of that top level.
AttachRest RestOf(const EquipItem& piece)
{
    return RestOfAttach(EquipAttachCfg::Values(), piece.level, piece.exp);
}

} // namespace

void EquipAttachView::OnBindViewElements()
{
    // The cells are added in the order of the places, because partEquipList is indexed by place
    // everywhere below.
    for (int32_t slot = 0; slot < RoleLogic::EquipPlaces; ++slot)
    {
        if (PartEquipItem* const cell = PartEquipItem::Create(Find("offset/EquipList"), slot))
        {
            cell->ItemClick = [this](PartEquipItem& item) { Select(item.nIndex(), not_choose_material); };
            partEquipList.push_back(cell);
        }
    }
    materials = Find("offset/Scroll View")->Add<EquipAttachMaterial>();
    // The list sends finished text, not a key, so this doesn't go through Tell.
    materials->exceptionBreak = [this](const std::string& why) { Find<Label>("offset/Tips")->SetText(why); };
    materials->changeUseMaterials = [this](int32_t exp) { WhenChosen(exp); };
    OnClick("offset/BackBtn", [this] { Back(); });
    OnClick("offset/StrengthBtn", [this] { StrengthOnClick(); });
    OnClick("offset/oneKey/OneKeyStrengthBtn", [this] { OneKeyOnClick(); });
    OnClick("offset/ChooseHeroBtn", [] { UIManager::Instance().ShowView<UIEquipAttachChooseRole>(); });
}

void EquipAttachView::OnShowView()
{
    if (!roleHead) // a scene load has cleared its pool
    {
        roleHead = PartRoleHeadIcon::CreateHeadIcon(Find("offset/HeroHead"));
    }
    roleHead->m_IconOnClick = [](const std::string&) { UIManager::Instance().ShowView<UIEquipAttachChooseRole>(); };
    // The costs are drawn again whenever MajorDataHolder is synced, as long as the view is shown.
    untilHidden += DataSynHelper::WhenSynced<MajorDataHolder>([this] { ShowCosts(); });
}

/// The bag may have changed, behind a box that offered coins too.
void EquipAttachView::OnActive()
{
    // Kept aside because ShowHero resets equipIndex. Selecting the place again begins a new
    // choice, so materials chosen before are dropped.
    const int32_t slot = equipIndex;
    ShowHero();
    if (slot != NoPiece)
    {
        Select(slot, select_material);
    }
}

void EquipAttachView::OnHideView()
{
    // The cells of the list go back to the pool, and the next showing starts without a selection.
    equipIndex = NoPiece;
    materials->Clear();
}

// --- the role

std::shared_ptr<tagRoleData> EquipAttachView::Role() const
{
    return GameData::Instance().GetRoleDataByUUID(EquipAttachLogic::Instance().RoleUuid());
}

std::shared_ptr<EquipItem> EquipAttachView::Selected() const
{
    return equipIndex == NoPiece ? nullptr : partEquipList[equipIndex]->data();
}

void EquipAttachView::ShowHero()
{
    // Reset before the cells are emptied and refilled, so that ShowPiece below finds nothing
    // selected and clears the details of the former role.
    equipIndex = NoPiece;
    materials->Clear();
    ShowRole();
    ShowEquipment();
    ShowPiece();
    Tell(select_equip);
}

void EquipAttachView::ShowAttached()
{
    // Select ignores the place that is already selected, so the index is emptied first. That makes
    // it run in full, with the changed piece and an empty choice. The list isn't cleared here,
    // which keeps its scrolled place.
    const int32_t slot = std::exchange(equipIndex, NoPiece);
    ShowRole();
    ShowEquipment();
    if (slot != NoPiece)
    {
        Select(slot, select_material);
        UIMsgTips::Show(TextKey::AttachingSucceeded);
    }
}

void EquipAttachView::ShowRole()
{
    // The one-key button and its price are hidden as a whole without the privilege.
    Find("offset/oneKey")->SetActive(PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowAttach, false));
    if (const auto role = Role())
    {
        Find<Label>("offset/HeroHead/Name")->SetText(RoleCfgHelper::GetNameAddQuality(role->Name(), role->QualityId()));
        roleHead->SetData(*role);
        roleHead->ShowEffcet();
    }
}

void EquipAttachView::ShowEquipment()
{
    // All places are emptied first, as the role's list holds only pieces that are worn and says
    // nothing of a place that has become free.
    for (const auto& cell : partEquipList)
    {
        cell->SetData(std::shared_ptr<EquipItem>());
        cell->IsEmpty(true);
        // After SetData, which may set the icon back to full alpha.
        cell->Selected(false);
    }
    const auto role = Role();
    for (const auto& piece : role ? role->GetEquipList() : EquipDataHolder::List())
    {
        if (ItemCfgHelper::GetItemTypeById(piece->modelId) != ItemBag::HeroEquip)
        {
            break;
        }
        // The index comes with the piece's data, and one outside the row of cells must not reach
        // the vector.
        if (piece->equipIndex >= 0 && piece->equipIndex < static_cast<int32_t>(partEquipList.size()))
        {
            PartEquipItem& cell = *partEquipList[piece->equipIndex];
            cell.SetData(piece);
            cell.IsEmpty(false);
            cell.Selected(false);
        }
    }
}

// --- the piece

bool EquipAttachView::IsWhite(const EquipItem& piece)
{
    const auto row = ItemCfgHelper::getHeroEquipCfg(piece.modelId);
    // A piece without a row counts as white too, so nothing can be attached to it.
    return !row || row->quality == 0;
}

void EquipAttachView::Select(int32_t slot, const char* hint)
{
    const std::shared_ptr<EquipItem>& piece = partEquipList[slot]->data();
    // An empty place, or the one already selected, changes nothing, not even the hint.
    if (slot == equipIndex || !piece)
    {
        return;
    }
    // Refused before anything is changed, so the former selection and its choice remain.
    if (IsWhite(*piece))
    {
        return Tell(white_cannot_attach);
    }
    if (equipIndex != NoPiece)
    {
        partEquipList[equipIndex]->Selected(false);
    }
    equipIndex = slot;
    partEquipList[slot]->Selected(true);
    partEquipList[slot]->ShowEffect2();
    // Index and list must both be set before ShowPiece, which reads the piece through the one and
    // the preview through the other.
    materials->ShowData(piece);
    ShowPiece();
    Tell(hint);
}

void EquipAttachView::ShowPiece()
{
    const auto piece = Selected();
    const auto row = piece ? ItemCfgHelper::getHeroEquipCfg(piece->modelId) : nullptr;
    Find("offset/Paper")->SetActive(piece != nullptr);
    Find("offset/Progress Bar")->SetActive(piece != nullptr);
    Find<Label>("offset/EquipName")->SetText(row ? row->name : "");
    // The missing piece is named first. The lack of materials matters only once there is something
    // to attach to.
    const char* const tip = !piece                                 ? select_equip
                            : !EquipAttachMaterial::HasMaterials() ? not_enought_material
                                                                   : nullptr;
    Find<Label>("offset/BG/Tip")->SetText(tip ? TextOf(tip) : "");
    // A level without a row means that nothing has been attached yet, and the text says so in
    // place of the attributes.
    const auto level = piece ? EquipAttachCfg::GetByKey(std::to_string(piece->level)) : nullptr;
    SetAttrTxt(level ? ItemCfgHelper::GetEquipAttriById(piece->modelId, level->attriPercent, AttributeColor, AddedColor)
               : piece ? Text(TextKey::NothingAttached)
                       : "");
    ShowPreview();
}

void EquipAttachView::SetAttrTxt(const std::string& text) const
{
    constexpr size_t LinesOnTheLeft = 3;
    size_t end = 0;
    // Moves end behind the third line break. "a\nb\nc\nd" gives end 6: a, b and c on the left, d
    // on the right. With fewer breaks end becomes npos, the left label takes the whole text and
    // the right one stays empty.
    for (size_t line = 0; line < LinesOnTheLeft && end != std::string::npos; ++line)
    {
        end = text.find('\n', end);
        end = end == std::string::npos ? end : end + 1;
    }
    Find<Label>("offset/AttrTextleft")->SetText(text.substr(0, end));
    Find<Label>("offset/AttrTextRight")->SetText(end == std::string::npos ? "" : text.substr(end));
}

void EquipAttachView::ShowPreview()
{
    const Attached preview = materials->Preview();
    auto* const bar = Find<Slider>("offset/Progress Bar");
    auto* const progress = Find<Label>("offset/Progress Bar/value");
    // Before the early return below, since the costs have to be drawn without a piece as well.
    ShowCosts();
    if (!preview.level)
    {
        bar->SetValue(0);
        progress->SetText("");
        Find<Label>("offset/Level")->SetText("");
        return;
    }
    // At the top there is no next row, so the bar is simply full and needExp isn't used. Below it,
    // 30 of 120 gives 0.25.
    const bool isTop = !EquipAttachCfg::GetByKey(std::to_string(preview.level->nextId));
    bar->SetValue(isTop ? 1 : static_cast<float>(preview.exp) / static_cast<float>(preview.level->needExp));
    progress->SetText(isTop ? TextOf(full_exp) : fmt::format("{}/{}", preview.exp, preview.level->needExp));
    // Read back from the bar, so the full look appears at exactly 1.
    Find<Sprite>("offset/Progress Bar/Foreground")
        ->SetSpriteName(bar->Value() == 1 ? "ect_progress_1_02" : "ect_progress_1_01");

    // Not tested for null: a preview with a level needs a piece in the list, so the selected place
    // must belong to that same piece here.
    const EquipItem& piece = *Selected();
    const int32_t now = EquipAttachCfg::GetByKey(std::to_string(piece.level))->starLevel;
    // Reads as level in words, reached level, then the highest one. The middle number turns green
    // when the choice lifts it: from 3 to 5 the 5 is green, while 3 with too little experience
    // keeps the plain colour. Each [-] ends the colour before it.
    Find<Label>("offset/Level")
        ->SetText(fmt::format("{0}{1}[-]{2}{3}[-]{0}/{4}[-]", LevelColor, Text(TextKey::LevelInWords),
                              preview.level->starLevel > now ? HigherLevelColor : LevelColor, preview.level->starLevel,
                              RestOf(piece).top->starLevel));
}

void EquipAttachView::ShowCosts() const
{
    // Price of the present choice. With nothing to pay, the description takes the place of number
    // and coin.
    const auto coins = static_cast<int32_t>(materials->Preview().coins);
    CurrencyUtil::SetCoinNumDisplay(*Find<Label>("offset/NeedCoin/Label"), coins);
    Find("offset/NeedCoin/Label")->SetActive(coins > 0);
    Find("offset/NeedCoin/Coin")->SetActive(coins > 0);
    Find("offset/NeedCoin/LabelDesc")->SetActive(coins < 1);

    const auto piece = Selected();
    // 0 without a piece and also for one at its highest level.
    const int32_t gold = piece ? RestOf(*piece).gold : 0;
    auto* const price = Find<Label>("offset/oneKey/NeedGold/Label");
    CurrencyUtil::SetDiamondNumDisplay(*price, gold);
    if (gold < 1)
    {
        // Has to follow SetDiamondNumDisplay, as it replaces the number written there.
        price->SetText(TextOf(not_choose_material));
    }
    Find("offset/oneKey/NeedGold/Gold")->SetActive(gold > 0);
}

void EquipAttachView::WhenChosen(int32_t exp)
{
    constexpr float SecondsOfGain = 0.5f;
    // Only a gain floats up. Taking a material back reports a negative number and just redraws.
    if (exp > 0)
    {
        UIFloatTips::Show({.value = fmt::format("[29F416]+{}", exp),
                           .lifeTime = SecondsOfGain,
                           .parent = Find("offset/Progress Bar/Background"),
                           .fromViewID = Id});
    }
    ShowPreview();
    // Clears the hint as soon as something is chosen, and brings it back when the last item is
    // taken out.
    Tell(materials->useMaterials().empty() ? not_choose_material : nullptr);
}

// Takes the key of a text, not the text itself; null empties the line.
void EquipAttachView::Tell(const char* text) const
{
    Find<Label>("offset/Tips")->SetText(text ? TextOf(text) : "");
}

// --- buttons

void EquipAttachView::StrengthOnClick()
{
    const auto piece = Selected();
    if (!piece)
    {
        return Tell(select_equip);
    }
    // True means that the coins don't suffice, and the request isn't sent.
    if (GameUtil::checkEnoughByType(eSpecialItemId::Coin, materials->Preview().coins))
    {
        return;
    }
    // Nothing left to pay up to the top means that the piece is there already. Asked before the
    // materials, so that the player isn't told to choose some in vain.
    if (RestOf(*piece).gold == 0)
    {
        return Tell(full_level);
    }
    if (materials->useMaterials().empty())
    {
        return Tell(select_material);
    }
    // The choice stays until the reply. ShowAttached then selects the place again, which starts an
    // empty one.
    NetMsg_Equip::SendAttach(equipIndex, {materials->useMaterials().begin(), materials->useMaterials().end()},
                             EquipAttachLogic::Instance().RoleUuid());
}

void EquipAttachView::OneKeyOnClick()
{
    const auto piece = Selected();
    if (!piece)
    {
        return Tell(select_equip);
    }
    const int32_t gold = RestOf(*piece).gold;
    // Privilege first: without it the gold isn't even compared.
    if (!PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowAttach) ||
        GameUtil::checkEnoughByType(eSpecialItemId::Gold, gold))
    {
        return;
    }
    if (gold == 0)
    {
        return Tell(full_level);
    }
    // Place and hero are copied at the time of asking, so the answer applies to the piece the
    // price was shown for, whatever is selected by then.
    UIMsgBox::Ask(Text(TextKey::AskToAttachFor) + std::to_string(gold) + Text(TextKey::GoldForAttaching),
                  [slot = equipIndex, hero = EquipAttachLogic::Instance().RoleUuid()]
                  { NetMsg_Equip::SendOneKeyAttach(slot, hero); });
}

void EquipAttachView::Back()
{
    if (const auto role = Role())
    {
        // The hero panel is brought up to date with this role before the view closes. If the role
        // can't be found, the view just closes.
        RoleLogic::UpdateRole(role->TemplateId(), false, false);
    }
    Close();
}

// --- whose equipment

void UIEquipAttachChooseRole::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
}

void UIEquipAttachChooseRole::OnShowView()
{
    auto* const grid = Find<Grid>("offset/Scroll View/Grid");
    const auto add = [&](const tagRoleData& role)
    {
        PartRoleHeadIcon* const head = PartRoleHeadIcon::CreateHeadIcon(grid->Owner());
        head->SetData(role);
        head->LevelActive(true);
        head->m_IconOnClick = [this](const std::string& hero)
        {
            // The view behind is told first, and starts over with the new role if it is showing;
            // then this one closes.
            EquipAttachLogic::UpdateData(true, hero);
            Close();
        };
    };
    // The player's own role stands first, before the heroes.
    add(*GameData::MainRole());
    for (const auto& hero : GameData::Instance().getAllHeroList())
    {
        add(*hero);
    }
    grid->LayOutNow();
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void UIEquipAttachChooseRole::OnHideView()
{
    // The heads are made anew on each showing, so those left here would appear twice.
    GameUtil::DeleteAllChildrenToCommonPool(Find("offset/Scroll View/Grid"));
}
