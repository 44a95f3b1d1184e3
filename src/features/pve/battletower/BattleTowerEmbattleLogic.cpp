/*
 * Lets the player line up heroes and takes him into a tower fight. Show notes the kind of fight
 * and its level, and BeginBattleCallback sends the request that fits the kind. Only when the
 * server agrees does Battle remember the heroes and go on to enter the level. Kind and level live
 * in the single instance, which the callbacks look up again when they run.
 */
#include "pve/battletower/BattleTowerEmbattleLogic.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "pve/battletower/NetMsg_BattleTower.h"
#include "ui/ViewTypes.h"

#include <algorithm>
#include <optional>

void BattleTowerEmbattleLogic::Show(int32_t copyId, EmbattleType ty)
{
    SCRIPT_OVERRIDE("BattleTowerEmbattleLogic", "Show", copyId, ty);
    BattleTowerEmbattleLogic& logic = Instance();
    logic.m_type = ty;
    logic.Init(-1);
    logic.UpdateView(CopyCfgHelper::Instance().GetCopyCfg(copyId));

    const int32_t expected =
        ty == EmbattleType::Boss ? CopyType::COPY_TYPE_BattleTower_Boss : CopyType::COPY_TYPE_BATTLETOWER;
    // A level of the wrong type is only logged, and the lineup stays open with it. Without a level
    // there is nothing to compare.
    if (logic.m_CopyCfg && logic.m_CopyCfg->levelType != expected)
    {
        GameDebug::LogWithFormat(engine::LogKind::Error, "invalid levelType:{0},should be {1},copyId={2}",
                                 logic.m_CopyCfg->levelType, expected, copyId);
    }
}

void BattleTowerEmbattleLogic::UpdateView(std::shared_ptr<const CopyCfg> copyCfg)
{
    SCRIPT_OVERRIDE("CopyEmbattleLogic", "UpdateView", copyCfg);
    m_CopyCfg = std::move(copyCfg);
}

void BattleTowerEmbattleLogic::InitData()
{
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    InitDefaultData();
}

void BattleTowerEmbattleLogic::BeginBattleCallback()
{
    SCRIPT_OVERRIDE("BattleTowerEmbattleLogic", "BeginBattleCallback");
    const auto begin = [] { Instance().Battle(); };
    const BattleTowerData& data = BattleTowerDataMgr::battleTowerData();
    if (m_type == EmbattleType::Boss)
    {
        // The server is told the boss by its UUID, which ChallengeBoss stored before the lineup
        // opened; the copy id only chose the level.
        NetMsg_BattleTower::ChallengeBossStart(data.client.lastChallengeBossUUID, begin,
                                               BattleTowerMainViewLogic::HandleLogicError);
        return;
    }
    const auto* const challenge = data.OpenChallengeViewRspMsg_();
    // MinFloor is 0 without a group, so the request then names floor 1. The copy id is left out
    // when no challenge reply has come.
    NetMsg_BattleTower::ChallengeStart(std::max(data.MinFloor(), 1),
                                       challenge ? std::optional(challenge->copyid()) : std::nullopt, begin,
                                       BattleTowerMainViewLogic::HandleLogicError);
}

/// The tower has let it begin.
void BattleTowerEmbattleLogic::Battle()
{
    RememberHeroes();
    if (!m_CopyCfg) // a box has said what is missing
    {
        return;
    }
    // The lambda keeps its own pointer to the level, so another Show that replaces m_CopyCfg
    // before it runs can't change which level is entered.
    const auto enter = [level = m_CopyCfg]
    {
        BattleDataMgr& battles = BattleDataMgr::Instance();
        battles.SetBattleItem({});
        BattleServer::BattleServerPara parameters;
        parameters.set_copyid(level->levelID);
        parameters.set_postypekey(Instance().GetPositionKey());
        battles.RequestEnterBattle(*level, GameSceneType::MainCity, parameters, [] { Instance().Close(); });
    };
    DefaultBeginBattleCallback(m_CopyCfg->levelID, enter);
}

/// The server wants to know who fought.
void BattleTowerEmbattleLogic::RememberHeroes() const
{
    BattleTowerData::ClientViewState& state = BattleTowerDataMgr::battleTowerData().client;
    // Floors and bosses keep separate lists. The chosen one is emptied first, so heroes of an
    // earlier fight don't stay in it.
    auto& heroes = m_type == EmbattleType::Boss ? state.BossEmbattleList : state.NormalEmbattleList;
    heroes.clear();
    for (const Role& role : m_SelectList)
    {
        // The main role is left out because the report of a floor fight puts him in front of this
        // list itself.
        if (!GameData::IsMainRole(role->UUID()))
        {
            heroes.push_back(role->UUID());
        }
    }
}

BattleTowerEmbattleLogic::Type BattleTowerEmbattleLogic::GetPositionType() const
{
    return BattleCommon::TowerBattle;
}

std::string BattleTowerEmbattleLogic::GetPositionKey() const
{
    return std::string(EmBattlePositionKey::posBattleTower);
}
