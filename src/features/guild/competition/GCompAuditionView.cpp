/*
 * Shows the audition: the ranking, the player's own guild, and a countdown to the end. Most of it
 * comes from GCompAuditionLogic, whose view data has to be filled before the window opens; the
 * guild's name and icon and the player's own power are read elsewhere. OnShowView draws everything
 * once, and after that only the countdown changes, through a repeated call that ends with the
 * audition or when the window is hidden.
 */
#include "guild/competition/GCompAuditionView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupUtil.h"
#include "guild/competition/GCompAuditionLogic.h"
#include "guild/competition/GCompGroupRankLogic.h"
#include "guild/competition/GCompRuleLogic.h"
#include "guild/competition/GCompUtil.h"
#include "hero/FightPowerHelper.h"
#include "playerdata/UserGroupDataHolder.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(GCompAuditionView) {}
COMPONENT_TYPE(GCompAudutionItem) {}

void GCompAuditionView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/RightPanel/BtnRule", [] { GCompRuleLogic::ShowView(GCompRuleViewType::AuditionRule); });
    OnClick("offset/LeftPanel/BtnChampion",
            [] { GCompGroupRankLogic::ShowView(GCompGroupRankType::RankHistoryChampion); });
    OnClick("offset/LeftPanel/BtnEventReview", GCompAuditionLogic::ShowLastSessionData);
}

void GCompAuditionView::OnShowView()
{
    ShowRanking();
    ShowOwnGuild();
    const LocalTime end = GCompAuditionLogic::Instance().ViewData().AuditionEndDate();
    Find<Label>("offset/LeftPanel/TimeDesc/Time1")
        ->SetText(FormatText(Text(TextKey::AuditionEndsAt), {end.year, end.month, end.day, end.hour, end.minute}));
    // In the first session there is no earlier champion or bracket to look at.
    for (const char* button : {"offset/LeftPanel/BtnChampion", "offset/LeftPanel/BtnEventReview"})
    {
        Find(button)->SetActive(!GCompAuditionViewData::IsFirstSession());
    }
    // Set up before the direct call below, so that StartTimeCD can cancel it at once if the
    // audition is over. The direct call fills the label without waiting for the first repeat.
    CallRepeatedly("StartTimeCD", 1, 1, [this] { StartTimeCD(); });
    StartTimeCD();
}

void GCompAuditionView::OnHideView()
{
    CancelCalls("StartTimeCD");
}

void GCompAuditionView::ShowRanking() const
{
    UITableExtension::UpdateContainer<GCompAudutionItem>(
        Find<Table>("offset/LeftPanel/Scroll View/Table"), GCompAuditionLogic::Instance().ViewData().rankGroupList,
        UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_AuditionItem, Id),
        [](const GCompGroupInfo& guild, GCompAudutionItem& row) { row.UpdateView(guild); }, true);
}

void GCompAuditionView::ShowOwnGuild() const
{
    // This rank hides the number and shows the other element in its place, so the two are never
    // active together.
    constexpr int32_t NotRanked = -1;
    const GCompGroupInfo& own = GCompAuditionLogic::Instance().ViewData().myGroupInfo;
    SceneObject& panel = *Find("offset/RightPanel");
    // Escaped so that markup in a guild's name is shown as text and not obeyed by the label.
    UIUtility::SetText(panel, "GroupName/Name", Label::Escape(UserGroupDataHolder::Instance().GetGroupName()));
    UIUtility::SetText(panel, "GroupFight/Fighting", std::to_string(own.gCompPower));
    UIUtility::SetText(panel, "PersonalFight/Fighting",
                       std::to_string(FightPowerHelper::GetNormalCopyFiveRoleFightPower()));
    UIUtility::SetText(panel, "GroupRank/Num", std::to_string(own.rank));
    UIUtility::Find(panel, "GroupRank/Num")->SetActive(own.rank != NotRanked);
    UIUtility::Find(panel, "GroupRank/Rank")->SetActive(own.rank == NotRanked);
    // Without the guild's record the icon stays as it is.
    if (const auto guild = GroupBaseDataHolder::Instance().get())
    {
        UIUtility::Find<Picture>(panel, "GroupHead/icon")->SetMainTexture(GroupUtil::LoadGroupIcon(guild->iconId));
    }
    UIUtility::SetText(panel, "UpdateTime/Tips", ChineseCfgHelper::Instance().GetString("GCompFlush"));
}

void GCompAuditionView::StartTimeCD()
{
    // Worked out from the end time on every call, so late calls don't add up to an error.
    const int32_t left = GCompAuditionLogic::Instance().ViewData().AuditionEndCd();
    if (left < 1)
    {
        CancelCalls("StartTimeCD");
    }
    // Days, hours, minutes and seconds: 93,784 seconds become 1, 2, 3 and 4. The remainders by 24
    // and 60 take out what the larger units already hold.
    Find<Label>("offset/LeftPanel/TimeDesc/Time2")
        ->SetText(left < 1 ? Text(TextKey::AuditionIsOver)
                           : FormatText(Text(TextKey::AuditionTimeLeft),
                                        {left / 86400, left / 3600 % 24, left / 60 % 60, left % 60}));
}

void GCompAudutionItem::UpdateView(const GCompGroupInfo& guild) const
{
    UIUtility::SetText(*Owner(), "RankLabel", std::to_string(guild.rank));
    UIUtility::SetText(*Owner(), "GroupName", engine::Label::Escape(guild.groupName));
    UIUtility::SetText(*Owner(), "Fighting", std::to_string(guild.gCompPower));
    // With upNum 0 neither mark shows.
    UIUtility::Find(*Owner(), "Up")->SetActive(guild.upNum > 0);
    UIUtility::Find(*Owner(), "Down")->SetActive(guild.upNum < 0);
}
