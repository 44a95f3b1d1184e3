/*
 * Draws a watched match: the best player, both guilds' scores and a list of fight reports.
 * OnShowView fills the view and then listens to the three holders behind its data, so a sync of
 * one of them runs the whole UpdateView again. The list asks for its rows through CountOfRows,
 * SpacingForRow and CellForRow, which all read the same MsgList, and a GCompLivePlaybackMsg on the
 * cell fills in the report. No match data is kept here; it is read anew for each redraw.
 */
#include "guild/competition/GCompLivePlaybackView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupUtil.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompLivePlaybackLogic.h"
#include "guild/competition/GCompPersonalRankLogic.h"
#include "guild/competition/GCompUtil.h"
#include "net/DataSynHelper.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GCompLivePlaybackView) {}
COMPONENT_TYPE(GCompLivePlaybackMsg) {}

// The word between the two names in a report, told from the side of the attacker, whose name comes
// first. A result other than these three gives an empty string.
static std::string OutcomeWord(GCompBattleResult result)
{
    switch (result)
    {
    case GCompBattleResult::Win:
        return Text(TextKey::WonAgainst);
    case GCompBattleResult::Lose:
        return Text(TextKey::LostAgainst);
    case GCompBattleResult::Draw:
        return Text(TextKey::DrewAgainst);
    default:
        return {};
    }
}

void GCompLivePlaybackView::OnBindViewElements()
{
    OnClick("offset/BtnClose", GCompLivePlaybackLogic::Leave);
    // The match is read when the button is clicked, not when it is bound, so the ranking belongs
    // to the match watched at that time.
    OnClick("offset/CenterPanel/BtnTodayRank",
            [] { GCompPersonalRankLogic::ShowView(GCompLivePlaybackLogic::Instance().ViewData().matchData); });
    Find<ListView>("offset/ListView")->Init(*this, ListViewScrollStyle::Top);
}

void GCompLivePlaybackView::OnShowView()
{
    UpdateView();
    untilHidden += DataSynHelper::WhenSynced<GCompFightingRecordHolder, GCompDetailInfoHolder, GCompMatchHolder>(
        [this] { UpdateView(); });
}

void GCompLivePlaybackView::UpdateView() const
{
    // MatchData() prefers the bracket's current record to the stored match, so sign and caption
    // switch to the review form when the match finishes while it is being watched.
    const GCompEventsStatus status = GCompLivePlaybackLogic::Instance().ViewData().MatchData()->curStatus;
    ShowBestPlayer();
    ShowSide("offset/TopPanel/Left", *GCompLivePlaybackViewData::GroupInfoA());
    ShowSide("offset/TopPanel/Right", *GCompLivePlaybackViewData::GroupInfoB());
    Find<Sprite>("offset/BtnClose/ZT1")->SetSpriteName(status == GCompEventsStatus::Finish ? "ZTReview" : "ZTZhiBo");
    Find<Label>("offset/TopPanel/TopLabel")->SetText(GCompUtil::GetLivePlaybackDesc(status));
    Find<ListView>("offset/ListView")->Refresh(true);
}

void GCompLivePlaybackView::ShowBestPlayer() const
{
    // MvpInfo falls back to a default player, so the pointer is used without a test; an empty
    // headIcon is handled separately below.
    const auto best = GCompLivePlaybackViewData::MvpInfo();
    SceneObject& panel = *Find("offset/CenterPanel");
    Find<Picture>("offset/CenterPanel/Head/Texture")
        ->SetMainTexture(best->headIcon.empty() ? GCompUtil::LoadDefaultPlayerHeadIcon()
                                                : GCompUtil::LoadPlayerHeadIcon(best->headIcon));
    SetText(panel, "Head/Name", Label::Escape(best->name));
    SetText(panel, "PersonalPoint/Num", std::to_string(best->score));
    SetText(panel, "LongestStreak/Num", std::to_string(best->continueWin));
    SetText(panel, "GroupPoint/Num", std::to_string(best->groupScore));
}

void GCompLivePlaybackView::ShowSide(const char* path, const GCompGroupScore& guild) const
{
    SceneObject& side = *Find(path);
    // An empty groupId marks the placeholder that GroupInfo gives for a missing guild.
    side.SetActive(!guild.groupId.empty());
    SetText(side, "GroupPoint", Text(TextKey::PlaybackScore) + std::to_string(guild.score));
    SetText(side, "GroupName", Label::Escape(guild.groupName));
    UIUtility::Find<Picture>(side, "GroupHead/Texture")->SetMainTexture(GroupUtil::LoadGroupIcon(guild.groupIcon));
    // Victory and Fail are set separately, so a draw or an undecided match shows neither.
    UIUtility::Find(side, "GroupHead/Victory")->SetActive(guild.battleResult == GCompBattleResult::Win);
    UIUtility::Find(side, "GroupHead/Fail")->SetActive(guild.battleResult == GCompBattleResult::Lose);
}

// --- the reports

uint32_t GCompLivePlaybackView::CountOfRows(ListView&)
{
    return static_cast<uint32_t>(GCompLivePlaybackLogic::Instance().ViewData().MsgList().size());
}

float GCompLivePlaybackView::SpacingForRow(ListView&, int32_t row)
{
    // The row isn't checked against the size, so it must be below what CountOfRows gives for the
    // same list.
    const auto& report = GCompLivePlaybackLogic::Instance().ViewData().MsgList()[row];
    // This has to be the same test as in GCompLivePlaybackMsg::UpdateView, which picks the layout:
    // 32 fits the single line, 90 the table. Two fights get 90, just as three do.
    return report->personalFightingRecords.size() == 1 ? 32 : 90;
}

std::shared_ptr<Cell> GCompLivePlaybackView::CellForRow(ListView& list, int32_t row)
{
    const auto make = [] { return UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_LiveItems, Id); };
    auto cell = list.GetCell(GCompTemplate::liveMsg, make);
    // GetOrAdd lets a cell that already has the component keep it, so UpdateView must set
    // everything a former report may have left.
    cell->Content()->GetOrAdd<GCompLivePlaybackMsg>()->UpdateView(
        *GCompLivePlaybackLogic::Instance().ViewData().MsgList()[row]);
    return cell;
}

void GCompLivePlaybackMsg::UpdateView(const GCompFightingRecord& report) const
{
    const LocalTime time = TimeUtil::GetDateByStamp(report.time);
    // D2 pads to two digits, so 9:05:03 is shown as 09:05:03.
    SetText(*Owner(), "Time", FormatText("{0:D2}:{1:D2}:{2:D2}", {time.hour, time.minute, time.second}));
    const auto& fights = report.personalFightingRecords;
    const bool isSingle = fights.size() == 1;
    Find(*Owner(), "One")->SetActive(isSingle);
    Find(*Owner(), "Table")->SetActive(!isSingle);
    if (isSingle)
    {
        ShowFight("One", *fights.front());
        return;
    }
    // The table has the slots Item0 to Item2, and those without a fight are switched off. With two
    // fights, Item0 and Item1 are filled and Item2 is hidden.
    for (size_t i = 0; i < 3; ++i)
    {
        const std::string path = "Table/Item" + std::to_string(i);
        Find(*Owner(), path)->SetActive(i < fights.size());
        if (i < fights.size())
        {
            ShowFight(path, *fights[i]);
        }
    }
}

void GCompLivePlaybackMsg::ShowFight(const std::string& path, const GCompPersonalFightingRecord& fight) const
{
    constexpr const char* cGreen = "15f017";
    // The path is relative to the row: "One" or "Table/Item0" and so on. Both layouts must have
    // children with the names used below.
    engine::SceneObject& item = *Find(*Owner(), path);
    // Square brackets are the label's colour markup, with [-] ending a colour. The names are
    // escaped so that brackets in them are shown as text and can't change the colours.
    SetText(item, "Fighting",
            FormatText("[{0}]{1}[-] {2} [{3}]{4}[-]",
                       {cGreen, engine::Label::Escape(fight.offendName), OutcomeWord(fight.battleResult), cGreen,
                        engine::Label::Escape(fight.defendName)}));
    SetText(item, "CurrentStreak", std::to_string(fight.continueWin));
    SetText(item, "PersonalPoint", std::to_string(fight.personalScore));
    SetText(item, "GroupPoint", std::to_string(fight.groupScore));
}
