/*
 * Looks each refusal up by its key in the Chinese text table and shows it as a toast; only the
 * level's text is filled in first.
 */
#include "pve/trials/TrialRefusals.h"

#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"
#include "util/Format.h"

void TrialRefusals::TellLevel(int32_t openLevel)
{
    constexpr const char* OpensAtLevel = "51";
    UIMsgTips::ShowText(FormatText(ChineseCfgHelper::Instance().GetString(OpensAtLevel), "", openLevel));
}

void TrialRefusals::TellNoTries()
{
    constexpr const char* NoTriesLeftToday = "54";
    UIMsgTips::ShowText(ChineseCfgHelper::Instance().GetString(NoTriesLeftToday));
}
