/*
 * Draws one cell of the weapon list and turns its clicks into changes of MagicMainLogic. ShowItem
 * stores the weapon and its callback and picks the cell's face: details for a weapon with a table
 * row, the unfold button when there is no weapon. The click handlers write the choice into the
 * logic and ask it to redraw, so what the cell shows comes from that shared state.
 */
#include "magic/MagicItemComponent.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

#include <fmt/format.h>

using engine::Label;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(MagicItemComponent) {}

void MagicItemComponent::OnWake()
{
    UIUtility::SetClick(*Owner(), "BtnMore", [this] { ClickCheckEvent(); });
    UIUtility::SetClick(*Owner(), "info/Bg", [this] { ClickMagicEvent(); });
}

void MagicItemComponent::ShowItem(const std::shared_ptr<tagItemData>& weapon, std::function<void()> callback)
{
    m_CurMagic = weapon;
    m_ClickMagicEvent = std::move(callback);
    const auto row = MagicUtil::RowOf(weapon);
    // A weapon whose row is not found gets neither face: both objects are switched off and nothing
    // more is drawn.
    Find(*Owner(), "BtnMore")->SetActive(!weapon);
    Find(*Owner(), "info")->SetActive(row != nullptr);
    if (row)
    {
        ShowMagicItem(*row);
    }
    else if (!weapon)
    {
        const bool isUnfolded = MagicMainLogic::Instance().GetCheckMoreState();
        Find<Label>(*Owner(), "BtnMore/Label")->SetText(Text(isUnfolded ? TextKey::PutAway : TextKey::ShowMore));
    }
}

void MagicItemComponent::ShowMagicItem(const MagicCfg& row) const
{
    const MagicMainLogic& logic = MagicMainLogic::Instance();
    Find<Sprite>(*Owner(), "info/Frame")->SetSpriteName(SpriteUtil::GetGoodsQuality(row.quality));
    Find<Sprite>(*Owner(), "info/Sign")->SetSpriteName(RoleCfgHelper::GetAttackTypeStr(row.attackType));
    GameUtil::LoadHeadIcon(Find(*Owner(), "info/Icon"), row.icon);
    Show("Select", m_CurMagic->id == logic.GetSelectMagic());
    Show("Fight", MagicUtil::CheckMagicBattle(m_CurMagic->id));
    Show("New", logic.CheckMagicInNewCompose(m_CurMagic->id));
    ShowPieceState(row);
}

void MagicItemComponent::ShowPieceState(const MagicCfg& row) const
{
    const bool isPiece = MagicUtil::IsPiece(row);
    // With 3 pieces of 10 needed, "cannotcompose" is shown with "3/10"; from 10 on "cancompose"
    // takes its place. A whole weapon shows neither, only its level.
    const bool isEnough = m_CurMagic->count >= row.composeNeedNum;
    Find<Label>(*Owner(), "info/Level")
        ->SetText(isPiece ? "" : "Lv." + std::to_string(MagicItemExt::GetLevel(*m_CurMagic)));
    Show("piece", isPiece);
    Show("cancompose", isPiece && isEnough);
    Show("cannotcompose", isPiece && !isEnough);
    Find<Label>(*Owner(), "info/cannotcompose/label")
        ->SetText(fmt::format("{}/{}", m_CurMagic->count, row.composeNeedNum));
}

void MagicItemComponent::ClickMagicEvent() const
{
    const auto whenDone = m_ClickMagicEvent; // drawing replaces it
    MagicMainLogic& logic = MagicMainLogic::Instance();
    logic.SetSelectMagic(m_CurMagic->id);
    // Must be set before UpdateView, which reads the flag and clears it again. The callback is
    // then called unchecked, so ShowItem needs a real one for every weapon.
    logic.SetOnlyUpdateRightView(true);
    logic.UpdateView();
    whenDone();
}

void MagicItemComponent::ClickCheckEvent() const
{
    MagicMainLogic& logic = MagicMainLogic::Instance();
    logic.SetCheckMoreState(!logic.GetCheckMoreState());
    logic.UpdateView();
}

void MagicItemComponent::Show(std::string_view part, bool isShown) const
{
    Find(*Owner(), "info/" + std::string(part))->SetActive(isShown);
}
