/*
 * Draws the team's room: three places for members, the name of the monster and the level that is
 * needed. The clicks, apart from closing, go to TeamBattleChallengeLogic, which also calls
 * UpdateView when something has changed. While the view is shown, each sync of the team's record
 * redraws it. When it is shown again later, it first checks that the player still has a team and
 * then asks the server for the current records.
 */
#include "teambattle/TeamBattleChallengeView.h"

#include "engine/ui/Label.h"
#include "hero/RoleCfgHelper.h"
#include "net/DataSynHelper.h"
#include "tables/role/RoleCfg.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleChallengeLogic.h"
#include "teambattle/TeamBattleDifficulty.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/TeamBattlePartChallengeItem.h"
#include "teambattle/TeamBattleTipMessages.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <utility>

COMPONENT_TYPE(TeamBattleChallengeView) {}

static constexpr size_t Places = 3;

void TeamBattleChallengeView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NoNeedBackgroundView;
}

void TeamBattleChallengeView::OnBindViewElements()
{
    OnClick("offset/BtnList/BtnClose", [this] { Close(); });
    // BtnClose just closes the view, while this one asks whether to leave the team.
    OnClick("offset/BtnList/BtnLevel", [this] { TeamBattleChallengeLogic::ClickLeaveEvent(*this); });
    OnClick("offset/BtnList/BtnChallenge", TeamBattleChallengeLogic::ClickChallengeEvent);
    OnClick("offset/BtnList/BtnArray", TeamBattleChallengeLogic::ClickAdjustEvent);
}

void TeamBattleChallengeView::OnShowView()
{
    // TBTeamItemHolder::Syn refreshes the room only when the size has changed; this covers the
    // other syncs too. The empty name means that no tip about a newcomer appears.
    untilHidden +=
        DataSynHelper::WhenSynced<TBTeamItemHolder>([] { TeamBattleChallengeLogic::MemberChangeFreshViewData({}); });
    // The first time TeamBattleChallengeLogic::Show fills the view itself, in the callback it
    // gives to OpenView.
    if (!std::exchange(m_wasShown, true))
    {
        return;
    }
    // Much may have happened behind the lineup.
    const auto player = UserTeamBattleDataHolder::Instance().get();
    if (!player || player->teamID.empty())
    {
        Close();
        return UIMsgTips::Show(TextKey::NoLongerInTeam);
    }
    UpdateView();
    // The empty function matters: without a callback SendEntryView would open the main screen.
    // Changes to the team arrive as a sync, which redraws the room.
    NetMsg_TeamBatlle::SendEntryView([](const auto&) {});
}

void TeamBattleChallengeView::UpdateView() const
{
    const auto team = TBTeamItemHolder::Instance().get();
    const size_t size = team ? team->teamMembers.size() : 0;
    for (size_t place = 0; place < Places; ++place)
    {
        // The items are Item0 to Item2. With two members the first two get theirs and Item2 gets
        // null.
        Find("offset/Table/Item" + std::to_string(place))
            ->GetOrAdd<TeamBattlePartChallengeItem>()
            ->ShowItem(place < size ? team->teamMembers[place] : nullptr);
    }
    // Whoever sees the full room needs no tip that the team is full.
    if (size == Places)
    {
        TeamBattleTipMessages::Instance().ClearData();
    }
    // Only the effect depends on the size. The button can still be clicked, and
    // ClickChallengeEvent turns smaller teams away.
    Find("offset/BtnList/BtnChallenge/fx_ui_anniu_huang")->SetActive(size >= Places);
    UpdateOtherView();
}

void TeamBattleChallengeView::UpdateOtherView() const
{
    const TeamBattleModulesData& fight = TeamBattleModulesData::GetCurData();
    Find<Label>("offset/Tagret/TagretName")->SetText(RoleCfgHelper::GetByModelId(ParseInt(fight.MonsterID()))->name);
    // Without a level above 0 the label keeps the text it has.
    if (const int32_t level = TeamBattleDifficulty::LimitLevel(fight.HardID()); level > 0)
    {
        Find<Label>("offset/Tagret/Level")->SetText(Text(TextKey::TeamBattleNeedsLevel) + std::to_string(level));
    }
}
