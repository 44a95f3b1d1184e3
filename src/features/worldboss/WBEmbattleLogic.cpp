/*
 * Runs the lineup against the world boss and, in an automatic fight, a countdown that begins the
 * battle by itself. ShowView looks up the level, InitData starts the countdown, and both the
 * button and the last tick lead to RequestCopyBattle, which looks the level up again and hands it
 * to WBFightHelper. The countdown hangs on m_timer, and running that stops it.
 */
#include "worldboss/WBEmbattleLogic.h"

#include "campaign/CopyCfgHelper.h"
#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "functional/AsynUITask.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "playerdata/tagRoleData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "ui/UIMsgTips.h"
#include "worldboss/WBBattleReadyViewLogic.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightHelper.h"
#include "worldboss/WBTables.h"

#include <algorithm>

void WBEmbattleLogic::ShowView()
{
    SCRIPT_OVERRIDE("WBEmbattleLogic", "ShowView");
    Instance().Init(-1);
    Instance().UpdataView();
}

bool WBEmbattleLogic::UpdataView()
{
    // Cleared first, so that a failed lookup leaves no level of an earlier boss behind.
    // BeginBattleCallback does nothing while this is null.
    copyCfg = nullptr;
    const auto boss = WBDataHolder::Instance().Get();
    if (!boss)
    {
        engine::Log::Error("世界boss数据为null");
        UIMsgTips::Show(TextKey::NoWorldBossToFight);
        return false;
    }
    if (const auto row = WBCfgHelper::Instance().GetCfg(boss->wbcfgId))
    {
        copyCfg = CopyCfgHelper::Instance().GetCopyCfg(row->copyId);
    }
    return copyCfg != nullptr;
}

void WBEmbattleLogic::InitData()
{
    SCRIPT_OVERRIDE("WBEmbattleLogic", "InitData");
    // Stops a countdown left from an earlier opening, or two of them would count loopTime down
    // together.
    m_timer.Run();
    if (WBBattleReadyViewLogic::Instance().IsAutoFight())
    {
        loopTime = WBSettingCfgHelper::Settings().countDownTime;
        m_timer += MultiTasks::AsynUITask::RunLoop(1, [] { Instance().TimerUpdate(); });
    }
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    InitDefaultData();
}

void WBEmbattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("WBEmbattleLogic", "UpdateRolePanel");
    ListAllRoles();
}

void WBEmbattleLogic::MagicChangeCallback()
{
    EmbattleBaseLogic::MagicChangeCallback();
    SCRIPT_OVERRIDE("WBEmbattleLogic", "MagicChangeCallback");
    // The timer isn't stopped here: TimerUpdate finds the automatic fight called off at its next
    // tick and removes itself.
    WBBattleReadyViewLogic::Instance().CancelAutoFight();
    if (m_EmbattleView)
    {
        m_EmbattleView->SetCountDownText(-1);
    }
}

void WBEmbattleLogic::BackCallback()
{
    EmbattleBaseLogic::BackCallback();
    SCRIPT_OVERRIDE("WBEmbattleLogic", "BackCallback");
    m_timer.Run();
    WBBattleReadyViewLogic::Instance().CancelAutoFight();
}

WBEmbattleLogic::Type WBEmbattleLogic::GetPositionType() const
{
    return BattleCommon::WorldBoss;
}

std::string WBEmbattleLogic::GetPositionKey() const
{
    return std::string(EmBattlePositionKey::posWorldBoss);
}

/// An automatic fight asks nobody: whoever has stored no lineup begins it with that of the campaign.
WBEmbattleLogic::RoleList WBEmbattleLogic::RevertBattleFormation() const
{
    if (!WBBattleReadyViewLogic::Instance().IsAutoFight() ||
        GameData::Instance().GetEmbattlePositionInfo(GetPositionType(), GetPositionKey()))
    {
        return EmbattleBaseLogic::RevertBattleFormation();
    }
    return EmbattleFormationLogic::Revert(BattleCommon::Normal, std::string(EmBattlePositionKey::posCopy),
                                          GameData::MainRole()->UUID());
}

// --- into battle

void WBEmbattleLogic::BeginBattleCallback()
{
    SCRIPT_OVERRIDE("WBEmbattleLogic", "BeginBattleCallback");
    if (copyCfg)
    {
        DefaultBeginBattleCallback(copyCfg->levelID, [] { Instance().RequestCopyBattle(); });
    }
}

void WBEmbattleLogic::TimerUpdate()
{
    SCRIPT_OVERRIDE("WBEmbattleLogic", "TimerUpdate");
    if (!WBBattleReadyViewLogic::Instance().IsAutoFight() || !m_EmbattleView)
    {
        m_timer.Run();
        return;
    }
    // From 3 the ticks show 2, 1 and 0, and the one that shows 0 begins the battle.
    --loopTime;
    m_EmbattleView->SetCountDownText(static_cast<int32_t>(loopTime));
    if (loopTime < 1)
    {
        // Saved before the request, because ApplyEnterBattle puts no heroes into its message: the
        // server goes by the lineup it knows.
        EmbattleFormationLogic::Save(m_SelectList, GetPositionType(), GetPositionKey());
        RequestCopyBattle();
    }
}

void WBEmbattleLogic::RequestCopyBattle()
{
    // Stopped before anything else, so that no further tick asks for the battle again while the
    // reply is awaited.
    m_timer.Run();
    // The boss may have changed while the window stood open, so the level is looked up afresh.
    if (!UpdataView())
    {
        return;
    }
    std::vector<std::string> heroes;
    std::ranges::transform(m_SelectList, std::back_inserter(heroes), [](const Role& role) { return role->UUID(); });
    // The window closes only when the battle has really been entered. After a failure it stays
    // open, with the countdown stopped.
    WBFightHelper::Instance().ApplyEnterBattle(heroes, copyCfg, [] { Instance().Close(); });
}
