/*
 * Fills one pairing of the matching window: the player's side under My, his enemy under Enemy, and
 * between them whether they fight. Both sides go through ShowPlayer, where null means that nobody
 * has been found yet. Scores belong to the My side alone: they begin with a waiting text, which
 * UpdateShowScore replaces once there is a score. Nothing is stored here, as the values go
 * straight into the scene objects.
 */
#include "guild/matchday/GCompTeamMatchingItem.h"

#include "guild/matchday/GCompArmyIcons.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompTeamRecords.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GCompTeamMatchingItem) {}

void GCompTeamMatchingItem::UpdatePlayerA(const Member& member) const
{
    ShowPlayer("My", "MeMatching", member);
    // WaitingResult alone isn't enough: without a member the scores are hidden. While both hold,
    // each call puts the waiting text back, so UpdateShowScore has to come after this.
    const bool isWaiting = member && GCompMatchingMgr::Instance().WaitingResult;
    Find(*Owner(), "My/TeamInfo/AddPoint")->SetActive(isWaiting);
    if (isWaiting)
    {
        InitShowSocreWait();
    }
}

void GCompTeamMatchingItem::UpdatePlayerB(const Member& member) const
{
    ShowPlayer("Enemy", "EnemyMatching", member);
}

void GCompTeamMatchingItem::ShowPlayer(const char* side, const char* placeholder, const Member& member) const
{
    engine::SceneObject& object = *Find(*Owner(), side);
    GCompArmyIcons::ShowSide(member.get(), object, placeholder);
    // Both lines check the member, so that an empty side shows neither mark.
    Find(object, "TeamInfo/Leader")->SetActive(member && member->isLeader);
    Find(object, "TeamInfo/Member")->SetActive(member && !member->isLeader);
}

void GCompTeamMatchingItem::UpdatePlayerAResult(groupCompetition::GCBattleResult result) const
{
    GCompArmyIcons::ShowResult(result, *Find(*Owner(), "My"));
}

void GCompTeamMatchingItem::UpdatePlayerBResult(groupCompetition::GCBattleResult result) const
{
    GCompArmyIcons::ShowResult(result, *Find(*Owner(), "Enemy"));
}

void GCompTeamMatchingItem::UpdateGeneralInfo(bool isFighting) const
{
    Find(*Owner(), "General/Fighting")->SetActive(isFighting);
}

void GCompTeamMatchingItem::InitShowSocreWait() const
{
    ShowScore(Text(TextKey::WaitingForPersonalScore), Text(TextKey::WaitingForGuildScore), true);
}

void GCompTeamMatchingItem::UpdateShowScore(const groupCompetition::GCMemberScore* score) const
{
    if (score)
    {
        ShowScore(FormatText(Text(TextKey::PersonalScoreGained), score->personalscore()),
                  FormatText(Text(TextKey::GuildScoreGained), score->groupscore()), false);
    }
    else
    {
        InitShowSocreWait();
    }
}

void GCompTeamMatchingItem::ShowScore(const std::string& personal, const std::string& group, bool isWaiting) const
{
    // Only the texts and the waiting marks change here; whether AddPoint itself is visible is left
    // to UpdatePlayerA.
    engine::SceneObject& scores = *Find(*Owner(), "My/TeamInfo/AddPoint");
    SetText(scores, "Personal", personal);
    SetText(scores, "GroupPoint", group);
    Find(scores, "Personal/dong")->SetActive(isWaiting);
    Find(scores, "GroupPoint/dong")->SetActive(isWaiting);
}
