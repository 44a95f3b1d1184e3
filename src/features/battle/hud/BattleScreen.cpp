/*
 * Passes the steps of a view's life on to the bar at the bottom and to the managers of the
 * battle's UI. Each frame steps the bar first, then the battle UI.
 */
#include "battle/hud/BattleScreen.h"

#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/UIUnitMgr.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(BattleScreen) {}

void BattleScreen::InitViewProperty()
{
    SetNormalViewProperty();
    Property().isDisposable = true; // each battle has units and rules of its own
}

void BattleScreen::OnBindViewElements()
{
    m_DownView.OnBindViewElements(*Owner(), ID());
}

void BattleScreen::OnShowView()
{
    m_DownView.Show(true);
}

void BattleScreen::OnHideView()
{
    // Hiding also switches off the units' UI, which belongs to UIUnitMgr and not to this view's
    // bar.
    DisableUI();
    m_DownView.Show(false);
}

void BattleScreen::OnUpdate()
{
    m_DownView.Update();
    UIBattleMgr::Instance().UpdateBattle();
}

void BattleScreen::EnableUI()
{
    UIUnitMgr::Instance().EnableAllUnitUI();
}

void BattleScreen::DisableUI()
{
    UIUnitMgr::Instance().DisableAllUnitUI();
    m_DownView.DisableUI();
}

void BattleScreen::HideView()
{
    UIManager::Instance().CloseViewOnly(ID());
}

void BattleScreen::AddChildToView(SceneObject& child)
{
    UIUtility::AddChildToTarget(Owner(), &child);
}
