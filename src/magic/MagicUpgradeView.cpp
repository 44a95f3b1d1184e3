/*
 * Shows one magic weapon, or the pieces for one, and lets the player compose it, strengthen it or
 * take it into battle. ShowSelectMagicView comes first: it finds the root that the other methods
 * draw on, keeps the id and hands over to ShowView, which picks the piece or the weapon mode. Of
 * the item only the id is kept, and Current looks it up anew for a drawing or a click. The buttons
 * check the conditions and send a message, and what follows the reply redraws the screen through
 * MagicMainLogic. The model outlasts a redraw and is replaced when its id changes.
 */
#include "magic/MagicUpgradeView.h"

#include "core/SoundManager.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "items/screens/ItemGainLogic.h"
#include "magic/MagicCostItem.h"
#include "magic/MagicEvents.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "magic/NetMsg_Magic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/Format.h"

#include <algorithm>
#include <fmt/format.h>

using engine::Label;
using engine::Picture;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

namespace
{

// Lines Item1 to Item3 of the template; skills beyond the third aren't shown.
constexpr int32_t PropertyRows = 3;

std::string Text(const char* key)
{
    return CodeChineseHelper::Text(key);
}

void Say(const char* key)
{
    UIMsgTips::Show(Text(key));
}

/// The first cell is in the template, the others are its copies.
SceneObject& CostCell(SceneObject& grid, size_t index)
{
    const std::string name = "GoodsHead_" + std::to_string(index);
    // Cells are found again by name, so a redraw makes a copy just for an index that it hasn't had
    // yet.
    SceneObject* cell = grid.FindChild(name);
    if (!cell)
    {
        cell = SceneObjectExtension::CloneGO(Find(grid, "GoodsHead_0"), &grid, true);
        cell->SetName(name);
    }
    return *cell;
}

void ShowUnlocked(SceneObject& row, const SkillCfg& now, const SkillCfg& next, int32_t aptitude, int32_t level)
{
    Find(row, "Lock")->SetActive(false);
    Find(row, "UnLock")->SetActive(true);
    Find<Label>(row, "Arr")->SetText("[2F2F2F]" + now.desc);
    const auto show = [&](const char* label, const SkillCfg& skill, int32_t atLevel)
    { Find<Label>(row, label)->SetText(std::to_string(MagicUtil::GetPlusAttrValue(skill, aptitude, atLevel))); };
    // What one upgrade brings: the present skill at this level against the next one at level + 1.
    show("UnLock/Num/Before", now, level);
    show("UnLock/Num/After", next, level + 1);
}

void ShowLocked(SceneObject& row, const MagicAdvanceData& skill)
{
    Find(row, "Lock")->SetActive(true);
    Find(row, "UnLock")->SetActive(false);
    Find<Label>(row, "Arr")->SetText("[FFFFFF]" + skill.skillName);
    Find<Label>(row, "Lock/Advance/Label")->SetText(FormatText(Text("831"), skill.magicName));
}

/// Selects and marks the weapon that has just been made, and unfolds the list where it would be out of sight.
void ShowComposed(const std::string& weapon)
{
    constexpr size_t MostFolded = 6;
    constexpr ptrdiff_t InSight = 5;
    MagicMainLogic& logic = MagicMainLogic::Instance();
    // An id without a record changes no selection; the screen is still redrawn.
    if (const auto record = MagicUtil::GetMagicByID(weapon))
    {
        const MagicType type = MagicUtil::GetMagicTypeByModelID(record->modelId);
        logic.SetSelectMagic(weapon);
        logic.SetSelectMagicType(type);
        logic.AddNewComposeMagic(weapon);
        logic.SetResetLeftScroll(false);
        const auto weapons = MagicUtil::GetUserMagicByType(type);
        // The sixth of seven weapons (index 5) unfolds the list, the fifth doesn't, and with six
        // weapons it stays as it is.
        if (weapons.size() > MostFolded && std::ranges::find(weapons, record) - weapons.begin() >= InSight)
        {
            logic.SetCheckMoreState(true);
        }
    }
    // A single redraw, after the selection is complete.
    logic.UpdateView();
}

} // namespace

// --- part of the screen

void MagicUpgradeView::ShowSelectMagicView(SceneObject& root, const std::string& magicId, SuccessAction action)
{
    m_CurMagicID = magicId;
    m_SuccessAction = std::move(action);
    // The root is looked up and its buttons are bound on the first call only; the id and the
    // action are new each time.
    if (!m_Root)
    {
        m_Root = Find(root, "Upgrade");
        BindElements();
    }
    // Before ShowView, which may switch the root off again when there is nothing to show.
    m_Root->SetActive(true);
    ShowView();
}

// Needs a root, so ShowSelectMagicView must have run. The model goes too and is made again on the
// next showing.
void MagicUpgradeView::HideView()
{
    Part("")->SetActive(false);
    DestroyView();
}

void MagicUpgradeView::DestroyView()
{
    if (m_MagicModel)
    {
        m_MagicModel->Destroy();
        m_MagicModel = nullptr;
    }
    // Without the reset, ShowModel would take a model of the same id as still there and make none.
    m_MagicModelID = 0;
}

void MagicUpgradeView::BindElements()
{
    Part("CenterPanel/fx_qianghua_01")->SetActive(false);
    // The handlers hold a plain this, so the part has to live as long as its buttons can be
    // clicked.
    UIUtility::SetClick(*m_Root, "CenterPanel/BtnWatch", [this] { ClickPreBtnEvent(); });
    UIUtility::SetClick(*m_Root, "CenterPanel/BtnGet", [this] { ClickGetBtnEvent(); });
    UIUtility::SetClick(*m_Root, "CenterPanel/BtnBattle", [this] { ClickFightBtnEvent(); });
    UIUtility::SetClick(*m_Root, "RightPanel/Goods/BtnCompose", [this] { ClickComposeBtnEvent(); });
    UIUtility::SetClick(*m_Root, "RightPanel/Goods/BtnStrong", [this] { ClickStrengthenBtnEvent(); });
}

// --- drawing

void MagicUpgradeView::ShowView()
{
    const auto row = MagicUtil::RowOf(Current());
    if (!row)
    {
        return m_Root->SetActive(false); // the player has nothing yet
    }
    const bool isPiece = MagicUtil::IsPiece(*row);
    // The parts for pieces and those for weapons are switched opposite ways on each drawing, as
    // the same root serves both modes.
    for (const char* part : {"CenterPanel/BtnGet", "CenterPanel/Magic/Name/piece", "RightPanel/Goods/BtnCompose",
                             "RightPanel/Goods/Speed"})
    {
        Part(part)->SetActive(isPiece);
    }
    Part("CenterPanel/BtnBattle")->SetActive(!isPiece);
    Part("RightPanel/Goods/BtnStrong")->SetActive(!isPiece);
    isPiece ? ShowPieceMode(*row) : ShowWeaponMode(*row);
}

// Previews the weapon that the pieces make, at level 1 with its first aptitude. If that weapon has
// no row, the preview is left as it was and the cost is still drawn.
void MagicUpgradeView::ShowPieceMode(const MagicCfg& piece)
{
    if (const auto composed = ItemCfgHelper::getMagicCfg(piece.composeItemID))
    {
        ShowMagic(*composed, 1, composed->firstAptitude);
    }
    SetText("RightPanel/MagicInfo/Level", Text("833"));
    ShowComposeCost(piece);
}

void MagicUpgradeView::ShowWeaponMode(const MagicCfg& row)
{
    // Not null here: ShowView has just found a row for it.
    const auto weapon = Current();
    const int32_t level = MagicItemExt::GetLevel(*weapon);
    ShowMagic(row, level, MagictagItemDataExt::GetAptitude(*weapon));
    SetText("RightPanel/MagicInfo/Level", Text("202") + std::to_string(level));
    ShowStrengthCost(level);
}

void MagicUpgradeView::ShowMagic(const MagicCfg& row, int32_t level, int32_t aptitude)
{
    SetText("CenterPanel/Magic/Name", row.name);
    Part<Sprite>("CenterPanel/Magic/Grade")->SetSpriteName(row.qualityName);
    SetText("RightPanel/MagicInfo/aptitude", Text("820") + std::to_string(aptitude));
    SetText("RightPanel/MagicInfo/Fighting",
            Text("832") + std::to_string(MagicUtil::GetMagicFightValue(level, aptitude, row.uplevel)));
    ShowModel(row);
    ShowPropertyView(row, level, aptitude);
    ShowSkillView(row, level);
}

void MagicUpgradeView::ShowModel(const MagicCfg& row)
{
    constexpr int32_t Depth = 1000;
    // A redraw after an upgrade keeps the model as long as the id is the same.
    if (row.modleId != m_MagicModelID)
    {
        // Comes before the new id is stored, because it sets the id to 0.
        DestroyView();
        m_MagicModelID = row.modleId;
        m_MagicModel = MagicUtil::AddMagicModel(Part<engine::Widget>("CenterPanel/Magic/Bg"), row.modleId,
                                                *Part("CenterPanel/Magic/Pic"), false, Depth);
    }
}

void MagicUpgradeView::ShowPropertyView(const MagicCfg& row, int32_t level, int32_t aptitude) const
{
    const auto now = MagicUtil::GetPassiveSkills(row, level);
    const auto next = MagicUtil::GetPassiveSkills(row, level + 1);
    const auto locked = MagicUtil::GetUnLockSkills(row);
    // A skill needs an entry at both levels to be drawn with its before and after, so the shorter
    // list sets the bound.
    const size_t open = std::min(now.size(), next.size());
    for (size_t i = 0; i < PropertyRows; ++i)
    {
        SceneObject& line = *Part("RightPanel/Attribute/Item" + std::to_string(i + 1));
        line.SetActive(i < open + locked.size());
        if (i < open)
        {
            ShowUnlocked(line, *now[i], *next[i], aptitude, level);
        }
        else if (i < open + locked.size())
        {
            ShowLocked(line, locked[i - open]);
        }
    }
}

void MagicUpgradeView::ShowSkillView(const MagicCfg& row, int32_t level) const
{
    const auto skill = MagicUtil::GetActiveSkill(row, level);
    // A weapon without an active skill hides the whole panel.
    Part("RightPanel/Skill")->SetActive(skill != nullptr);
    if (skill)
    {
        SetText("RightPanel/Skill/SkillName", Text("834") + skill->name);
        SetText("RightPanel/Skill/SkillContent", skill->desc);
        GameUtil::LoadHeadIcon(Part<Picture>("RightPanel/Skill/SkillHead/Icon"), skill->icon);
    }
}

void MagicUpgradeView::ShowComposeCost(const MagicCfg& piece) const
{
    const TagItemInfo cost = MagicUtil::GetCompseCost(piece.id);
    // Holding exactly the price is enough; with less, the number turns red.
    const bool isEnough = MagicUtil::GetCostCountOwner(cost.itemID) >= cost.itemNum;
    SetText("RightPanel/Goods/Speed/number", (isEnough ? "[FFBB00]" : "[FF0000]") + std::to_string(cost.itemNum));
    GameUtil::LoadItemIcon(Part<Picture>("RightPanel/Goods/Speed/icon"), std::to_string(cost.itemID));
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
        const auto [item, needed, star, isHero] = costs[i];
        const auto row = ItemCfgHelper::GetConfig(item);
        SceneObject& cell = CostCell(*grid->Owner(), i);
        cell.SetActive(true);
        // Pieces are counted on the chosen stack itself, other goods through GameData by model id.
        const int64_t held = arePieces ? weapon->count : GameData::Instance().GetItemCountByModelId(item);
        Find<Label>(cell, "Label")->SetText(fmt::format("{}/{}", held, needed));
        Find<Sprite>(cell, "Frame")->SetSpriteName(SpriteUtil::GetGoodsQuality(row ? row->quality : 0));
        GameUtil::LoadItemIcon(Find<Picture>(cell, "Icon"), std::to_string(item));
        Find(cell, "SuiPian")->SetActive(arePieces);
        // Cells are used again, so the component is added once and then told of the new item.
        cell.GetOrAdd<MagicCostItem>()->ShowItem(item);
    }
    // Read after the loop, which may have added cells. If the last drawing had three costs and
    // this one has one, cells 1 and 2 are hidden.
    const auto cells = grid->Owner()->Children();
    for (size_t i = costs.size(); i < cells.size(); ++i)
    {
        cells[i]->SetActive(false);
    }
    grid->LayOutNow();
}

// --- buttons

void MagicUpgradeView::ClickPreBtnEvent() const
{
    if (const auto row = MagicUtil::RowOf(Current()))
    {
        // For pieces, the weapon that they make is the one to look at.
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
    // The row is tested first, so the count is read just when there are pieces.
    if (!row || pieces->count < row->composeNeedNum)
    {
        return Say("835");
    }
    // A true result ends the click before anything is sent.
    if (GameUtil::checkEnoughByType(eSpecialItemId::Coin, row->composeCostCoin))
    {
        return;
    }
    const int32_t composed = row->composeItemID;
    // The ids held now are captured before the message goes out, so that GetNewMagic can tell the
    // new weapon from those. The reply holds values and no this, so it works even if the part is
    // gone by then.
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
    // A weapon that is already in battle gets a message and no request.
    if (MagicUtil::CheckMagicBattle(m_CurMagicID))
    {
        UIMsgTips::Show(FormatText(Text("836"), row->name));
        return;
    }
    // The name is copied into the reply, which thus depends on neither the row nor this part.
    NetMsg_MagicModify::SendMsgMagicTake(m_CurMagicID,
                                         [name = row->name]
                                         {
                                             UIMsgTips::Show(FormatText(Text("821"), name));
                                             MagicMainLogic::Instance().UpdateView();
                                             UIEventMgr::Raise(MagicViewEvent::NORMAL_CHANGE_MAGIC);
                                         });
}

void MagicUpgradeView::ClickStrengthenBtnEvent()
{
    const auto weapon = Current();
    if (!weapon)
    {
        return;
    }
    const int32_t level = MagicItemExt::GetLevel(*weapon);
    // A weapon can't pass the role: at role level 30 a weapon of level 29 may rise to 30, and one
    // of level 30 is refused.
    if (level >= GameData::MainRole()->Level())
    {
        return Say("837");
    }
    const auto isThere = [](const TagItemInfo& cost)
    { return MagicUtil::GetCostCountOwner(cost.itemID) >= cost.itemNum; };
    // One item short is enough to refuse; an empty cost list passes.
    if (!std::ranges::all_of(MagicUtil::GetUpgradeCost(level), isThere))
    {
        return Say("838");
    }
    // The reply may come when the part is gone, so it holds a weak pointer. This needs a part
    // owned by a shared_ptr; otherwise the lock fails and no success is shown.
    NetMsg_MagicModify::SendMsgMagicUpgrade(m_CurMagicID,
                                            [part = weak_from_this()]
                                            {
                                                if (const auto self = part.lock())
                                                {
                                                    // weak_from_this comes from the base class, hence
                                                    // the cast.
                                                    static_cast<MagicUpgradeView&>(*self).ShowSuccess();
                                                }
                                            });
}

// Starts the effect and the sound at once, but redraws the screen and calls for the banner two
// seconds later, so this method leaves the old numbers up while the effect runs.
void MagicUpgradeView::ShowSuccess()
{
    constexpr float EffectTime = 2;
    Part("CenterPanel/fx_qianghua_01")->SetActive(true);
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_MagicLevelUp.mp3");
    const auto finish = [part = weak_from_this()]
    {
        if (const auto self = std::static_pointer_cast<MagicUpgradeView>(part.lock()))
        {
            self->Part("CenterPanel/fx_qianghua_01")->SetActive(false);
            MagicMainLogic::Instance().UpdateView();
            // The action is the one from the latest ShowSelectMagicView, which may have come after
            // the click; it must not be empty.
            self->m_SuccessAction("MagicUpdateSucc");
        }
    };
    GameFramework::TimerManager::Instance()->CallDelay(EffectTime, finish);
}

// --- what it is made of

std::shared_ptr<tagItemData> MagicUpgradeView::Current() const
{
    // Asked anew each time, so a change after a reply is seen. The result can be null, which
    // callers have to rule out first.
    return MagicUtil::GetMagicByID(m_CurMagicID);
}

// The root must have been found already, and callers follow the result unchecked, so a path has to
// match the template.
template <class T>
T* MagicUpgradeView::Part(std::string_view path) const
{
    return Find<T>(*m_Root, path);
}

void MagicUpgradeView::SetText(std::string_view path, const std::string& text) const
{
    Part<Label>(path)->SetText(text);
}
