/*
 * Shows either pieces, drawn as the weapon they will become, or a weapon that can be strengthened.
 * ShowView decides between the two by the row of the chosen item, switches the buttons and fills
 * the panels; both modes share ShowMagicInfo. The buttons check their conditions on the client and
 * then send a request, and its answer redraws through MagicMainLogic. Composing also moves the
 * selection to the new weapon, and strengthening plays its effect before the redraw.
 */
#include "magic/MagicUpgradeView.h"

#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "items/screens/ItemGainLogic.h"
#include "magic/MagicCells.h"
#include "magic/MagicEvents.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "magic/NetMsg_Magic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIMsgTips.h"
#include "ui/UITableExtension.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

using engine::Label;
using engine::Picture;
using engine::SceneObject;
using UIUtility::Find;

namespace
{

// The line names Item1 to Item3 are built from this number, so the view must have that many.
constexpr int32_t PropertyRows = 3;

/// The first cell is in the template, the others are its copies.
SceneObject& CostCell(SceneObject& grid, size_t index)
{
    // A copy gets its number as its name, so the next drawing finds it instead of cloning it
    // again.
    const std::string name = "GoodsHead_" + std::to_string(index);
    SceneObject* cell = grid.FindChild(name);
    if (!cell)
    {
        cell = SceneObjectExtension::CloneGO(Find(grid, "GoodsHead_0"), &grid, true);
        cell->SetName(name);
    }
    return *cell;
}

bool HasNextLevel(int32_t level)
{
    // The level table itself sets the limit: if its last row is level 60, a weapon at 60 has no
    // next level. ShowView then puts the text for the maximum in place of the costs.
    return ItemCfgHelper::getMagicExpCfg(level + 1) != nullptr;
}

void ShowUnlocked(SceneObject& row, const SkillCfg& now, const SkillCfg* next, int32_t aptitude, int32_t level)
{
    Find(row, "Lock")->SetActive(false);
    Find(row, "UnLock")->SetActive(true);
    Find<Label>(row, "Arr")->SetText("[2F2F2F]" + now.desc);
    const auto show = [&](const char* label, const SkillCfg& skill, int32_t atLevel)
    { Find<Label>(row, label)->SetText(std::to_string(MagicUtil::GetPlusAttrValue(skill, aptitude, atLevel))); };
    // The aptitude is the same in both numbers, so they show what one level alone brings. At the
    // last level next is null, and the arrow and the second number are hidden.
    show("UnLock/Num/Before", now, level);
    Find(row, "UnLock/Num/Arrow")->SetActive(next != nullptr);
    Find(row, "UnLock/Num/After")->SetActive(next != nullptr);
    if (next)
    {
        show("UnLock/Num/After", *next, level + 1);
    }
}

void ShowLocked(SceneObject& row, const MagicAdvanceData& skill)
{
    Find(row, "Lock")->SetActive(true);
    Find(row, "UnLock")->SetActive(false);
    Find<Label>(row, "Arr")->SetText("[FFFFFF]" + skill.skillName);
    Find<Label>(row, "Lock/Advance/Label")->SetText(FormatText(Text(TextKey::UnlockedByAdvancing), skill.magicName));
}

/// Selects and marks the weapon that has just been made, and unfolds the list where it would be out of sight.
void ShowComposed(const std::string& weapon)
{
    // These numbers must agree with the folded list in MagicTypeItemComponent, which shows five
    // weapons and a cell for more once there are over six. Of eight weapons, the one at index 4 is
    // in sight, while the one at index 5 needs the list unfolded. With exactly six, index 5 is in
    // sight too, hence the first condition.
    constexpr size_t MostFolded = 6;
    constexpr ptrdiff_t InSight = 5;
    MagicMainLogic& logic = MagicMainLogic::Instance();
    if (const auto record = MagicUtil::GetMagicByID(weapon))
    {
        const MagicType type = MagicUtil::GetMagicTypeByModelID(record->modelId);
        logic.SetSelectMagic(weapon);
        logic.SetSelectMagicType(type);
        logic.AddNewComposeMagic(weapon);
        logic.SetResetLeftScroll(false);
        const auto weapons = MagicUtil::GetUserMagicByType(type);
        if (weapons.size() > MostFolded && std::ranges::find(weapons, record) - weapons.begin() >= InSight)
        {
            logic.SetCheckMoreState(true);
        }
    }
    // This runs even if the new weapon is not found, so the screen is still redrawn after the
    // answer.
    logic.UpdateView();
}

} // namespace

void MagicUpgradeView::BindElements()
{
    HideEffects();
    OnClick("CenterPanel/BtnWatch", [this] { ClickPreBtnEvent(); });
    OnClick("CenterPanel/BtnGet", [this] { ClickGetBtnEvent(); });
    OnClick("CenterPanel/BtnBattle", [this] { ClickFightBtnEvent(); });
    OnClick("RightPanel/Goods/BtnCompose", [this] { ClickComposeBtnEvent(); });
    OnClick("RightPanel/Goods/BtnStrong", [this] { ClickStrengthenBtnEvent(); });
}

// --- drawing

void MagicUpgradeView::ShowView()
{
    const auto row = MagicUtil::RowOf(Current());
    const bool isPiece = MagicUtil::IsPiece(*row);
    // Pieces keep the goods panel whatever the level table holds, because composing does not
    // depend on a level.
    const bool canRise = isPiece || HasNextLevel(MagicItemExt::GetLevel(*Current()));
    SetActive({"RightPanel/Goods"}, canRise);
    SetActive({"RightPanel/MaxDes"}, !canRise);
    // Widgets of both modes are set on each drawing, since the item chosen before may have been of
    // the other kind.
    SetActive(
        {"CenterPanel/BtnGet", "CenterPanel/Magic/Name/piece", "RightPanel/Goods/BtnCompose", "RightPanel/Goods/Speed"},
        isPiece);
    SetActive({"CenterPanel/BtnBattle", "RightPanel/Goods/BtnStrong"}, !isPiece);
    isPiece ? ShowPieceMode(*row) : ShowWeaponMode(*row);
}

void MagicUpgradeView::ShowPieceMode(const MagicCfg& piece)
{
    // The numbers belong to a weapon that does not exist yet: its own row, level 1 and the
    // aptitude it starts with.
    if (const auto composed = ItemCfgHelper::getMagicCfg(piece.composeItemID))
    {
        ShowMagicInfo(*composed, 1, composed->firstAptitude);
    }
    SetText("RightPanel/MagicInfo/Level", Text(TextKey::WeaponAtFirstLevel));
    ShowComposeCost(piece);
}

void MagicUpgradeView::ShowWeaponMode(const MagicCfg& row)
{
    const auto weapon = Current();
    const int32_t level = MagicItemExt::GetLevel(*weapon);
    ShowMagicInfo(row, level, MagictagItemDataExt::GetAptitude(*weapon));
    SetText("RightPanel/MagicInfo/Level", Text(TextKey::IconLevel) + std::to_string(level));
    ShowStrengthCost(level);
}

void MagicUpgradeView::ShowMagicInfo(const MagicCfg& row, int32_t level, int32_t aptitude)
{
    ShowMagic("CenterPanel/Magic", "CenterPanel/Magic/Bg", row);
    SetText("RightPanel/MagicInfo/aptitude", Text(TextKey::Aptitude) + std::to_string(aptitude));
    // The fighting value is worked out from plain numbers rather than from an item record, because
    // in piece mode there is no record of the composed weapon.
    SetText("RightPanel/MagicInfo/Fighting",
            Text(TextKey::WeaponFightingPower) +
                std::to_string(MagicUtil::GetMagicFightValue(level, aptitude, row.uplevel)));
    ShowPropertyView(row, level, aptitude);
    ShowSkillView(row, level);
}

void MagicUpgradeView::ShowPropertyView(const MagicCfg& row, int32_t level, int32_t aptitude) const
{
    const auto now = MagicUtil::GetPassiveSkills(row, level);
    // At the last level the list holds as many null skills as there are present ones. An empty
    // list would make open 0 below and hide the skills the weapon has.
    const auto next =
        HasNextLevel(level) ? MagicUtil::GetPassiveSkills(row, level + 1) : std::vector<MagicUtil::Skill>(now.size());
    const auto locked = MagicUtil::GetUnLockSkills(row);
    // The two lists can differ in length, as GetPassiveSkills leaves out skills for which it finds
    // no row. The smaller size keeps both indexes in range.
    const size_t open = std::min(now.size(), next.size());
    for (size_t i = 0; i < PropertyRows; ++i)
    {
        SceneObject& line = *Part("RightPanel/Attribute/Item" + std::to_string(i + 1));
        line.SetActive(i < open + locked.size());
        if (i < open)
        {
            ShowUnlocked(line, *now[i], next[i].get(), aptitude, level);
        }
        else if (i < open + locked.size())
        {
            // Locked skills follow the open ones: with two open, the third line shows locked[0].
            ShowLocked(line, locked[i - open]);
        }
    }
}

void MagicUpgradeView::ShowSkillView(const MagicCfg& row, int32_t level) const
{
    const auto skill = MagicUtil::GetActiveSkill(row, level);
    // A weapon without an active skill row at this level has the whole panel hidden, so no text of
    // an earlier weapon stays in sight.
    Part("RightPanel/Skill")->SetActive(skill != nullptr);
    if (skill)
    {
        SetText("RightPanel/Skill/SkillName", Text(TextKey::ActiveSkill) + skill->name);
        SetText("RightPanel/Skill/SkillContent", skill->desc);
        GameUtil::LoadHeadIcon(Part<Picture>("RightPanel/Skill/SkillHead/Icon"), skill->icon);
    }
}

void MagicUpgradeView::ShowComposeCost(const MagicCfg& piece) const
{
    // Composing has two prices: the coins stand beside the button, and the pieces fill the one
    // cell of the grid.
    ShowPrice("RightPanel/Goods/Speed", MagicUtil::GetCompseCost(piece.id));
    ShowCosts({{.itemID = piece.id, .itemNum = piece.composeNeedNum}}, true);
}

void MagicUpgradeView::ShowStrengthCost(int32_t level) const
{
    ShowCosts(MagicUtil::GetUpgradeCost(level), false);
}

void MagicUpgradeView::ShowCosts(const std::vector<TagItemInfo>& costs, bool arePieces) const
{
    auto* const grid = Part<engine::Grid>("RightPanel/Goods/Scroll View/Grid");
    const auto weapon = Current();
    for (size_t i = 0; i < costs.size(); ++i)
    {
        SceneObject& cell = CostCell(*grid->Owner(), i);
        cell.SetActive(true);
        // Pieces are counted by the chosen stack, the same count that ClickComposeBtnEvent checks.
        // Materials are counted by their model id.
        const int64_t held = arePieces ? weapon->count : GameData::Instance().GetItemCountByModelId(costs[i].itemID);
        MagicCells::ShowCost(cell, "Label", costs[i], held);
        Find(cell, "SuiPian")->SetActive(arePieces);
    }
    // An earlier drawing may have made more cells than are needed now. They are hidden before the
    // layout runs, so that it works on the final set.
    UITableExtension::HideFrom(*grid->Owner(), costs.size());
    grid->LayOutNow();
}

void MagicUpgradeView::HideEffects() const
{
    SetActive({"CenterPanel/fx_qianghua_01"}, false);
}

// --- buttons

void MagicUpgradeView::ClickPreBtnEvent() const
{
    if (const auto row = MagicUtil::RowOf(Current()))
    {
        // Pieces have no preview of their own, so the weapon they make is shown.
        MagicMainLogic::Instance().OnClickBtnWatch(MagicUtil::IsPiece(*row) ? row->composeItemID : row->id);
    }
}

void MagicUpgradeView::ClickGetBtnEvent() const
{
    if (const auto weapon = Current())
    {
        ItemGainLogic::Show(weapon->modelId, 0);
    }
}

void MagicUpgradeView::ClickComposeBtnEvent() const
{
    const auto pieces = Current();
    const auto row = MagicUtil::RowOf(pieces);
    // A row implies an item, as RowOf gives null for a null item, so the count can be read after
    // the first test. A missing row gives the same message as too few pieces.
    if (!row || pieces->count < row->composeNeedNum)
    {
        return UIMsgTips::Show(TextKey::NotEnoughWeaponPieces);
    }
    // A true result ends the click here, before anything is sent.
    if (GameUtil::checkEnoughByType(eSpecialItemId::Coin, row->composeCostCoin))
    {
        return;
    }
    const int32_t composed = row->composeItemID;
    // The ids are collected before the request goes out. Comparing with them later tells the new
    // weapon from others of the same model that the player already had. The callback holds copies
    // and not this view, so it does not depend on the view being open.
    NetMsg_MagicModify::SendMagicCompose(pieces->modelId, [composed, before = MagicUtil::GetMagicIds(composed)]
                                         { ShowComposed(MagicUtil::GetNewMagic(composed, before)); });
}

void MagicUpgradeView::ClickFightBtnEvent() const
{
    const auto row = MagicUtil::RowOf(Current());
    if (!row)
    {
        return;
    }
    // A weapon that is already carried gets a message and no request.
    if (MagicUtil::CheckMagicBattle(CurrentId()))
    {
        UIMsgTips::Show(FormatText(Text(TextKey::WeaponAlreadyCarried), row->name));
        return;
    }
    // The name is copied, as the selection may have changed when the answer arrives.
    NetMsg_MagicModify::SendMsgMagicTake(CurrentId(),
                                         [name = row->name]
                                         {
                                             UIMsgTips::Show(FormatText(Text(TextKey::WeaponTakenToBattle), name));
                                             MagicMainLogic::Instance().UpdateView();
                                             UIEventMgr::Raise(MagicViewEvent::NORMAL_CHANGE_MAGIC);
                                         });
}

void MagicUpgradeView::ClickStrengthenBtnEvent()
{
    const auto weapon = Current();
    if (!weapon || IsPlayingSuccess())
    {
        return;
    }
    const int32_t level = MagicItemExt::GetLevel(*weapon);
    // A weapon may reach the main role's level but not pass it. With the role at 20, a weapon at
    // 19 can still rise, and one at 20 is refused.
    if (level >= GameData::MainRole()->Level())
    {
        return UIMsgTips::Show(TextKey::WeaponAtMainRoleLevel);
    }
    const auto isThere = [](const TagItemInfo& cost)
    { return MagicUtil::GetCostCountOwner(cost.itemID) >= cost.itemNum; };
    // The price is that of the present level, not of the one to be reached, and is the same list
    // that ShowStrengthCost draws.
    if (!std::ranges::all_of(MagicUtil::GetUpgradeCost(level), isThere))
    {
        return UIMsgTips::Show(TextKey::StrengtheningNeedsMaterials);
    }
    NetMsg_MagicModify::SendMsgMagicUpgrade(CurrentId(), IfOpen([this] { ShowSuccess(); }));
}

void MagicUpgradeView::ShowSuccess()
{
    constexpr float EffectTime = 2;
    const auto effect = [this]
    {
        Part("CenterPanel/fx_qianghua_01")->SetActive(true);
        SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_MagicLevelUp.mp3");
    };
    // The redraw waits for the end of the effect, so the new level and the banner appear together
    // after it.
    PlaySuccess({{effect, EffectTime}},
                [this]
                {
                    MagicMainLogic::Instance().UpdateView();
                    ShowBanner("MagicUpdateSucc");
                });
}
