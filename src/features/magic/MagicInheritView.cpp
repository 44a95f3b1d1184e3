/*
 * Shows how the current weapon hands its growth to a chosen one, with level and fighting power
 * before and after, and the price. The target lives in m_NextMagicID, which SetInheritSelectMagic
 * fills and which is cleared when the source changes, the view hides or the effects end. The
 * button checks target and price, then sends the request with a callback that plays the effects.
 * When they are over, the target becomes the selected weapon.
 */
#include "magic/MagicInheritView.h"

#include "core/SoundManager.h"
#include "magic/MagicInheritSelectLogic.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "magic/NetMsg_Magic.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <utility>

namespace
{

// Binding the view and HideEffects both switch this list off, so an effect that ShowEffect lights
// has to be listed here too.
constexpr auto InheritEffects = {"Before/fx_qianghua_01", "Before/fx_tuowei", "After/Info/fx_UI_jinghui_01"};

std::string LabelOf(TextKey key, int32_t value)
{
    return Text(key) + std::to_string(value);
}

} // namespace

void MagicInheritView::ShowSelectMagicView(SceneObject& root, const std::string& magicId, SuccessAction action)
{
    // A target was chosen for one source and is dropped when another comes; the same id again
    // keeps it. The test stands before the base call, while CurrentId() can still name the former
    // weapon.
    if (magicId != CurrentId())
    {
        m_NextMagicID.clear();
    }
    MagicBaseView::ShowSelectMagicView(root, magicId, std::move(action));
}

void MagicInheritView::HideView()
{
    m_NextMagicID.clear();
    MagicBaseView::HideView();
}

void MagicInheritView::SetInheritSelectMagic(const std::string& magicId)
{
    m_NextMagicID = magicId;
    // The choice affects only the target's half and the price, so the source's half is not drawn
    // again.
    ShowNestMagicView();
}

void MagicInheritView::BindElements()
{
    SetActive(InheritEffects, false);
    OnClick("Speed/BtnInherit", [this] { ClickInheritBtnEvent(); });
    OnClick("After/Add", [this] { MagicInheritSelectLogic::Instance().Show(CurrentId()); });
}

// --- drawing

void MagicInheritView::ShowView()
{
    ShowPreMagicView();
    ShowNestMagicView();
}

void MagicInheritView::ShowPreMagicView()
{
    const auto weapon = Current();
    const auto row = MagicUtil::RowOf(weapon);
    ShowMagic("Before", "Before/Bg", *row);
    SetText("Before/Credentials", LabelOf(TextKey::Aptitude, MagictagItemDataExt::GetAptitude(*weapon)));
    SetText("Before/LevelPanel/Level", LabelOf(TextKey::IconLevel, MagicItemExt::GetLevel(*weapon)));
    // The source gives all its growth away and drops to level 1.
    SetText("Before/LevelPanel/AfterLevel", "1");
    SetText("Before/FightPanel/Fight",
            LabelOf(TextKey::InheritedFightingPower, MagicUtil::GetMagicFightValue(*weapon)));
    // The power that remains is that of level 1 with the row's firstAptitude, not with the
    // aptitude the weapon has now.
    SetText("Before/FightPanel/AfterFight",
            std::to_string(MagicUtil::GetMagicFightValue(1, row->firstAptitude, row->uplevel)));
}

void MagicInheritView::ShowNestMagicView()
{
    const auto source = Current();
    const auto target = MagicUtil::GetMagicByID(m_NextMagicID);
    // From here on the row stands for the target: without it the hints on the add button show and
    // the info is hidden, with it the other way round. The target is used below on the strength of
    // this row.
    const auto row = MagicUtil::RowOf(target);
    SetActive({"After/Add/Background", "After/Add/Label"}, !row);
    SetActive({"After/Info"}, row != nullptr);
    if (!row || !source)
    {
        return ShowNoTarget();
    }
    const int32_t level = MagicItemExt::GetLevel(*target);
    const int32_t aptitude = MagictagItemDataExt::GetAptitude(*target);
    // Price and new level come from one call on the two levels, so they belong to the same step.
    // ClickInheritBtnEvent makes the same call for the price it checks.
    const auto inherited = MagicUtil::GetInheritCost(MagicItemExt::GetLevel(*source), level);
    ShowPrice("Speed", inherited.cost);
    ShowMagic("After/Info", "After/Bg", *row);
    SetText("After/Info/Credentials", LabelOf(TextKey::Aptitude, aptitude));
    SetText("After/Info/LevelPanel/Level", LabelOf(TextKey::IconLevel, level));
    SetText("After/Info/LevelPanel/AfterLevel", std::to_string(inherited.targetToLevel));
    SetText("After/Info/FightPanel/Fight",
            LabelOf(TextKey::InheritedFightingPower, MagicUtil::GetMagicFightValue(*target)));
    // The target takes over the level but keeps its own aptitude, so only the level differs from
    // the present power.
    SetText("After/Info/FightPanel/AfterFight",
            std::to_string(MagicUtil::GetMagicFightValue(inherited.targetToLevel, aptitude, row->uplevel)));
}

void MagicInheritView::ShowNoTarget() const
{
    // Without a target there is no price yet. The row of level 1 serves only to name the currency,
    // with 0 when the row is missing.
    const auto first = ItemCfgHelper::getMagicExpCfg(1);
    ShowPrice("Speed", {.itemID = first ? first->moneyType : 0});
    // Written after ShowPrice, so that a plain 0 is what the label ends up with.
    SetText("Speed/number", "0");
}

// --- inheriting

void MagicInheritView::ClickInheritBtnEvent()
{
    const auto source = Current();
    const auto target = MagicUtil::GetMagicByID(m_NextMagicID);
    // Clicks during the effects are dropped, so that one inheritance is not followed by a second
    // request before it has been shown.
    if (!source || IsPlayingSuccess())
    {
        return;
    }
    if (!target)
    {
        return UIMsgTips::Show(TextKey::ChooseWeaponToInherit);
    }
    // Worked out again from the levels at the time of the click, not taken from what the view drew
    // earlier.
    const TagItemInfo price =
        MagicUtil::GetInheritCost(MagicItemExt::GetLevel(*source), MagicItemExt::GetLevel(*target)).cost;
    if (!GameUtil::checkEnoughByType(static_cast<eSpecialItemId>(price.itemID), price.itemNum))
    {
        // The callback holds its own copy of the target's id, because m_NextMagicID can be cleared
        // or changed before it runs.
        NetMsg_MagicModify::SendMsgMagicInherit(CurrentId(), m_NextMagicID,
                                                IfOpen([this, id = m_NextMagicID] { ShowEffect(id); }));
    }
}

void MagicInheritView::ShowEffect(const std::string& target)
{
    const auto lightSource = [this]
    {
        Part("Before/fx_qianghua_01")->SetActive(true);
        SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_MagicSucceed.mp3");
    };
    const auto handOn = [this]
    {
        SetActive({"Before/fx_tuowei"}, false); // it begins anew
        SetActive({"Before/fx_tuowei"}, true);
    };
    const auto lightTarget = [this] { SetActive({"After/Info/fx_UI_jinghui_01"}, true); };
    // The effects go from source to target: light, trail, light. The final step captures the id by
    // value, since the reference given to ShowEffect need not last until then.
    PlaySuccess({{lightSource, 1}, {handOn, 0.5f}, {lightTarget, 1}}, [this, target] { FinishEffect(target); });
}

void MagicInheritView::HideEffects() const
{
    SetActive(InheritEffects, false);
}

void MagicInheritView::FinishEffect(const std::string& target)
{
    // The target's id comes from the callback's copy, so clearing the member does not empty it.
    // The choice is used up, and the next redraw begins without a target.
    m_NextMagicID.clear();
    MagicMainLogic& logic = MagicMainLogic::Instance();
    // If the target can no longer be found, the selection stays as it was, but the redraw and the
    // banner still follow.
    if (const auto weapon = MagicUtil::GetMagicByID(target))
    {
        logic.SetSelectMagic(target);
        logic.SetSelectMagicType(MagicUtil::GetMagicTypeByModelID(weapon->modelId));
    }
    // Weapon and type are both set before this redraw, so that it works from a matching pair.
    logic.UpdateView();
    ShowBanner("MagicInheritSucc");
}
