/*
 * Runs the tower screen around the map. New data goes to UITowerLayer, which draws the floors, and
 * is also kept here, because the resets left and the floors to sweep are worked out from it.
 * Sweeping and resetting both ask the player first and then send their request through
 * NetMsg_Tower. The screen can exist without data, so each use of m_towerData checks for it.
 */
#include "pve/tower/UITowerView.h"

#include "core/CommonConst.h"
#include "engine/ui/Label.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/PrivilegeHelperExt.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "pve/hub/PVEEntryLogic.h"
#include "pve/tower/NetMsg_Tower.h"
#include "pve/tower/UITowerLayer.h"
#include "shop/store/StoreMgr.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIIntroduceView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>

namespace
{

std::string TowerText(const char* key)
{
    return ChineseCfgHelper::Instance().GetString(key);
}

// Called from the question in CheckSweepAction. Either the opening level or the privilege is
// enough; a player with neither sees the question first and is told only here.
void Sweep()
{
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::TOWER_SWEEP, false) ||
        PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowTowerSweep))
    {
        NetMsg_Tower::SendTowerSweepReqMsg();
    }
    else
    {
        PrivilegeHelperExt::ShowEnableorImprovePrivilegeTip(TowerText("ANGEL_ARRAY_SWEEP_OPEN_TIP"), "vip*");
    }
}

} // namespace

COMPONENT_TYPE(UITowerView) {}

UITowerView* UITowerView::Show(const Data& data, std::function<void(View&)> recover)
{
    return UIManager::Instance().ShowView<UITowerView>({.data = data}, std::move(recover));
}

void UITowerView::OnBindViewElements()
{
    towerLayer = Find<UITowerLayer>("mapContent");
    towerCoinLabel = Find<Label>("toolPanel/towerCoin/coinLabel");
    resetLabel = Find<Label>("toolPanel/Chongzhi/resetTimes");
    OnClick("toolPanel/towerCoin/Button", [] { StoreMgr::ShowStoreView(eStoreType::Tower, true); });
    OnClick("toolPanel/towerCoin/SweepBtn", [this] { CheckSweepAction(true); });
    OnClick("toolPanel/Chongzhi/resetBtn", [this] { AskForReset(); });
    OnClick("toolPanel/showRuleBtn", [] { UIIntroducePanel::Show(); });
    OnClick("closeBtn", [this] { Leave(); });
}

void UITowerView::InitData(const ViewData& data)
{
    reFreshView(Read<Data>(data));
}

void UITowerView::OnShowView()
{
    refreshTowerCoin();
    ShowResetsLeft(); // another screen may have brought a VIP level
}

void UITowerView::reFreshView(const Data& data)
{
    if (!data)
    {
        return;
    }
    // Stored before ShowResetsLeft, which reads the member and not the argument.
    m_towerData = data;
    towerLayer->SetTowerData(data);
    ShowResetsLeft();
}

// CheckCnt writes the allowed number into most, and the label shows what remains of it. With 3
// allowed and 1 used it shows 2; the max keeps it at 0 when more were used than are allowed now.
void UITowerView::ShowResetsLeft()
{
    if (m_towerData)
    {
        int32_t most = 0;
        PrivilegeDataMgr::CheckCnt(Privilege::arrayMaxResetCnt, m_towerData->refreshtimes(), most, false);
        resetLabel->SetText(std::to_string(std::max(most - m_towerData->refreshtimes(), 0)));
    }
}

void UITowerView::refreshTowerCoin()
{
    towerCoinLabel->SetText(std::to_string(GameData::MainRole()->TowerCoin()));
}

void UITowerView::CheckSweepAction(bool isShowTip)
{
    // Missing data counts as no floors to sweep.
    const int32_t floors = m_towerData ? m_towerData->cansweepfloor() : 0;
    if (floors > 0)
    {
        // The text is no format string here: each "%s" in it is simply replaced by the number of
        // floors.
        const std::string question =
            boost::replace_all_copy(TowerText("ANGEL_ARRAY_SWEEP_TIP"), "%s", std::to_string(floors));
        UIMsgBox::Ask(question, Sweep);
    }
    else if (isShowTip)
    {
        UIMsgTips::ShowText(TowerText("ANGEL_ARRAY_HAS_NO_SWEEP_FLOOR"));
    }
}

void UITowerView::AskForReset()
{
    int32_t most = 0;
    // Without data the check runs as if no reset had been used. Only its answer matters here; most
    // is just the place it writes to.
    if (PrivilegeDataMgr::CheckCnt(Privilege::arrayMaxResetCnt, m_towerData ? m_towerData->refreshtimes() : 0, most))
    {
        UIMsgBox::Ask("是否确定重置？", NetMsg_Tower::resetTower);
    }
}

void UITowerView::Leave()
{
    Close();
    PVEEntryLogic::PVEBackSend();
}
