/*
 * Writes the player's win streaks, kills and score into the labels of a panel, each through its
 * own text template.
 */
#include "guild/matchday/GCompOwnDeeds.h"

#include "guild/matchday/GCompTeamHolders.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"
#include "util/Format.h"

void ShowOwnDeeds(engine::SceneObject& lines)
{
    const auto known = GCompMemberDataHolder::Instance().GetMemberInfo();
    // Until the player's record is known, a default GCompMember takes its place, so the lines are
    // filled in any case.
    const GCompMember deeds = known ? *known : GCompMember();
    const auto show = [&lines](const char* line, TextKey text, int32_t value)
    { UIUtility::SetText(lines, line, FormatText(Text(text), value)); };
    show("CurrentSteak", TextKey::OwnWinStreak, deeds.continueWins);
    show("HightestSteak", TextKey::OwnLongestStreak, deeds.maxContinueWins);
    show("PersonalKill", TextKey::OwnKills, deeds.totalWinTimes);
    show("PersonalPoint", TextKey::OwnScore, deeds.score);
}
