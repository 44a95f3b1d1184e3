#include "guild/matchday/GCompTeamMatchingItem.h"

#include "engine/ui/Label.h"
#include "guild/matchday/GCompArmyIcons.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "lineup/ArmyInfo.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/Format.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GCompTeamMatchingItem) {}

namespace
{

const std::string OwnSide = "My/TeamInfo/";
const std::string EnemySide = "Enemy/TeamInfo/";

} // namespace

void GCompTeamMatchingItem::UpdatePlayerA(const Member& member) const
{
    ShowPlayer(OwnSide, "My/MeMatching", member);
    const bool isWaiting = member && GCompMatchingMgr::Instance().WaitingResult;
    Find(*Owner(), OwnSide + "AddPoint")->SetActive(isWaiting);
    if (isWaiting)
    {
        InitShowSocreWait();
    }
}

void GCompTeamMatchingItem::UpdatePlayerB(const Member& member) const
{
    ShowPlayer(EnemySide, "Enemy/EnemyMatching", member);
}

void GCompTeamMatchingItem::ShowPlayer(const std::string& side, const char* placeholder, const Member& member) const
{
    Find(*Owner(), side.substr(0, side.size() - 1))->SetActive(member != nullptr);
    Find(*Owner(), placeholder)->SetActive(!member);
    if (!member)
    {
        return;
    }
    Find(*Owner(), side + "Leader")->SetActive(member->isLeader);
    Find(*Owner(), side + "Member")->SetActive(!member->isLeader);
    SetText(*Owner(), side + "Username", engine::Label::Escape(member->ArmyInfo().playerName));
    GCompArmyIcons::Show(member->ArmyInfo(), {.heroes = *Find(*Owner(), side + "HeroInfo/HeroTable"),
                                              .mainRole = *Find(*Owner(), side + "HeroInfo/MainRole"),
                                              .magic = *Find(*Owner(), side + "HeroInfo/Magic")});
    ShowResult(side, member->battleResult);
}

void GCompTeamMatchingItem::UpdatePlayerAResult(groupCompetition::GCBattleResult result) const
{
    ShowResult(OwnSide, result);
}

void GCompTeamMatchingItem::UpdatePlayerBResult(groupCompetition::GCBattleResult result) const
{
    ShowResult(EnemySide, result);
}

void GCompTeamMatchingItem::ShowResult(const std::string& side, groupCompetition::GCBattleResult result) const
{
    Find(*Owner(), side + "Result/Vactory")->SetActive(result == groupCompetition::WIN);
    Find(*Owner(), side + "Result/Fail")->SetActive(result == groupCompetition::LOSE);
    Find(*Owner(), side + "Result/Flat")->SetActive(result == groupCompetition::DRAW);
}

void GCompTeamMatchingItem::UpdateGeneralInfo(bool isFighting) const
{
    Find(*Owner(), "General/Fighting")->SetActive(isFighting);
}

void GCompTeamMatchingItem::InitShowSocreWait() const
{
    ShowScore(CodeChineseHelper::Text("520"), CodeChineseHelper::Text("521"), true);
}

void GCompTeamMatchingItem::UpdateShowScore(const groupCompetition::GCMemberScore* score) const
{
    if (score)
    {
        ShowScore(FormatText(CodeChineseHelper::Text("518"), score->personalscore()),
                  FormatText(CodeChineseHelper::Text("519"), score->groupscore()), false);
    }
    else
    {
        InitShowSocreWait();
    }
}

void GCompTeamMatchingItem::ShowScore(const std::string& personal, const std::string& group, bool isWaiting) const
{
    SetText(*Owner(), OwnSide + "AddPoint/Personal", personal);
    SetText(*Owner(), OwnSide + "AddPoint/GroupPoint", group);
    Find(*Owner(), OwnSide + "AddPoint/Personal/dong")->SetActive(isWaiting);
    Find(*Owner(), OwnSide + "AddPoint/GroupPoint/dong")->SetActive(isWaiting);
}
