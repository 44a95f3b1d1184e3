#include "guild/matchday/GCompOwnDeeds.h"

#include "guild/matchday/GCompTeamHolders.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "ui/UIExtensions.h"
#include "util/Format.h"

void ShowOwnDeeds(engine::SceneObject& lines)
{
    const auto known = GCompMemberDataHolder::Instance().GetMemberInfo();
    const GCompMember deeds = known ? *known : GCompMember();
    const auto show = [&lines](const char* line, const char* text, int32_t value)
    { UIUtility::SetText(lines, line, FormatText(CodeChineseHelper::Text(text), value)); };
    show("CurrentSteak", "24", deeds.continueWins);
    show("HightestSteak", "25", deeds.maxContinueWins);
    show("PersonalKill", "26", deeds.totalWinTimes);
    show("PersonalPoint", "27", deeds.score);
}
