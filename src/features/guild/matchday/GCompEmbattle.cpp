/*
 * Lets the player arrange a lineup, takes him into a fight and reports how it ended. The three
 * EmbattleFor functions open the same lineup screen with different follow-ups, and
 * BeginBattleCallback runs the stored one after the lineup is confirmed. ToBattle requests the
 * start and passes Fight along, which gives both armies to BattleDataMgr and enters the level.
 * Afterwards HandleBattleGroupCompetitionResult sends the result and leads on to the result view.
 */
#include "guild/matchday/GCompEmbattle.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfg.h"
#include "campaign/CopyCfgHelper.h"
#include "core/ScriptOverride.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompBattleResultLogic.h"
#include "guild/matchday/GCompPersonalMatchingLogic.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamMatchingLogic.h"
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/ViewTypes.h"

#include <utility>

using groupCompetition::GCBattleResult;

namespace
{

// The lineup screen and the fight both take their level from here, so the two can't differ.
constexpr int32_t MatchDayLevel = 194001;

std::shared_ptr<const CopyCfg> LevelOfFights()
{
    return CopyCfgHelper::Instance().GetCopyCfg(MatchDayLevel);
}

void ArrangeLineup(GCompEmbattleLogic::SaveTeam onConfirm)
{
    GCompEmbattleLogic::Instance().ShowView(LevelOfFights());
    // The action stays stored after it has run, so each opening of the lineup has to replace it
    // with its own.
    GCompEmbattleLogic::Instance().SetSaveTeamAction(std::move(onConfirm));
}

void Fight(const std::shared_ptr<ArmyInfo>& ours, const std::shared_ptr<ArmyInfo>& enemies)
{
    const auto level = LevelOfFights();
    // Without a config for the level no battle begins, and BattleDataMgr keeps what it had.
    if (!level)
    {
        return;
    }
    BattleDataMgr& battles = BattleDataMgr::Instance();
    battles.SetBattleItem({});
    battles.SetBattleData(*level, 0);
    battles.SetBattleRoleData(ours);
    battles.SetBattleEnemyData(enemies);
    // Entering comes last, when the level and both armies have been set.
    battles.EnterBattle(level->levelID, GameSceneType::GroupPrepare);
}

} // namespace

// --- the lineup

void GCompEmbattleLogic::ShowView(const std::shared_ptr<const CopyCfg>& level)
{
    SCRIPT_OVERRIDE("GCompEmbattleLogic", "ShowView", level);
    Init(-1);
    UpdateView(level);
}

void GCompEmbattleLogic::UpdateView(const std::shared_ptr<const CopyCfg>& level)
{
    SCRIPT_OVERRIDE("GCompEmbattleLogic", "UpdateView", level);
    // May be null if the level has no config; BeginBattleCallback then does nothing.
    copyCfg = level;
}

void GCompEmbattleLogic::SetSaveTeamAction(SaveTeam anAction)
{
    SCRIPT_OVERRIDE("GCompEmbattleLogic", "SetSaveTeamAction", anAction);
    SaveTeamAction = std::move(anAction);
}

void GCompEmbattleLogic::InitData()
{
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    InitDefaultData();
}

void GCompEmbattleLogic::BeginBattleCallback()
{
    SCRIPT_OVERRIDE("GCompEmbattleLogic", "BeginBattleCallback");
    if (!copyCfg)
    {
        return;
    }
    DefaultBeginBattleCallback(copyCfg->levelID,
                               []
                               {
                                   GCompEmbattleLogic& self = Instance();
                                   // The instance is looked up when the callback runs, and its
                                   // view may be gone by then. In that case the lineup isn't
                                   // handed on.
                                   if (!self.m_EmbattleView)
                                   {
                                       return;
                                   }
                                   self.Close();
                                   UIManager::Instance().CloseView(*self.m_EmbattleView);
                                   // The lineup screen is closed before this, because the action
                                   // may lead to a view of its own, such as that of the search.
                                   if (self.SaveTeamAction)
                                   {
                                       self.SaveTeamAction(self.m_SelectList);
                                   }
                               });
}

GCompEmbattleLogic::Type GCompEmbattleLogic::GetPositionType() const
{
    return BattleCommon::GroupCompetition;
}

std::string GCompEmbattleLogic::GetPositionKey() const
{
    return std::string(EmBattlePositionKey::posGroupCompetition);
}

GCompEmbattleLogic::RoleList GCompEmbattleLogic::RevertBattleFormation() const
{
    // A lineup stored for these fights is restored by the base class. Until there is one, the
    // player starts with the normal lineup of his main role under the key posCopy.
    if (GCompUtil::HasEmbattleInfo(GCompUtil::GetGCompPositionInfo().get()))
    {
        return EmbattleBaseLogic::RevertBattleFormation();
    }
    return EmbattleFormationLogic::Revert(BattleCommon::Normal, std::string(EmBattlePositionKey::posCopy),
                                          GameData::MainRole()->UUID());
}

// --- into the fights, and out of them

void GCompEmbattleHelper::EmbattleForTeam()
{
    ArrangeLineup([](const auto& lineup) { GCompTeamCreationLogic::Instance().ReqTeamEmbattleChange(lineup); });
}

void GCompEmbattleHelper::EmbattleForRandomMatch()
{
    ArrangeLineup([](const auto& lineup) { GCompTeamMatchingLogic::Instance().StartRandomMatch(lineup); });
}

void GCompEmbattleHelper::EmbattleForPersonalMatch()
{
    ArrangeLineup([](const GCompEmbattleLogic::RoleList& lineup)
                  { GCompPersonalMatchingLogic::Instance().StartPersonalMatching(lineup); });
}

void GCompEmbattleHelper::ToBattle(std::function<void()> hasRspAct)
{
    // The same function is given twice, for an answer and for none, so the caller's action runs
    // either way.
    NetMsg_GroupCompetitionBattle::SendGCBattleStartRequest(Fight, hasRspAct, hasRspAct);
}

void GCompEmbattleHelper::HandleBattleGroupCompetitionResult(bool isWin, int32_t remainTime)
{
    // Without a win, a remainTime of 0 gives a draw and 1 or more a defeat. A win overrides both,
    // even one with no time left.
    GCBattleResult result = remainTime < 1 ? groupCompetition::DRAW : groupCompetition::LOSE;
    if (isWin)
    {
        result = groupCompetition::WIN;
    }
    // The result is captured by value, since the callback may run after this function has
    // returned.
    NetMsg_GroupCompetitionBattle::SendBattleEndRequest(
        result, [result] { GCompBattleResultLogic::Instance().ShowView(ToGCompBattleResult(result)); });
}
