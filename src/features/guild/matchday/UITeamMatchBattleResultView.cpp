/*
 * Shows how a team's match ended: one of three outcome marks, the points it brought the guild, and
 * a head for each member whose army is known. The outcome and the points arrive with the view's
 * data in InitData, while the heads are built from the match record when the view is shown.
 * Confirming closes this view together with the matching screen.
 */
#include "guild/matchday/UITeamMatchBattleResultView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompRoundEnd.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(UITeamMatchBattleResultView) {}

void UITeamMatchBattleResultView::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderEvent = [] {};
}

void UITeamMatchBattleResultView::OnBindViewElements()
{
    OnClick("offset/BtnDetermine",
            [this]
            {
                Close();
                UIManager::Instance().CloseView(ViewID::GCompGroupMatching);
            });
}

void UITeamMatchBattleResultView::InitData(const ViewData& data)
{
    const auto [result, groupScore] = Read<Data>(data);
    ShowResult(result);
    Find<Label>("offset/AddPoint")->SetText(FormatText(Text(TextKey::GuildScoreOfMatch), groupScore));
}

void UITeamMatchBattleResultView::OnShowView()
{
    untilHidden += WhenRoundEnds();
    InitHeroList();
}

void UITeamMatchBattleResultView::ShowResult(GCBattleResult result) const
{
    Find("offset/Win")->SetActive(result == groupCompetition::WIN);
    Find("offset/Fail")->SetActive(result == groupCompetition::LOSE);
    // Whatever is neither a win nor a loss lands here, so exactly one of the three marks is on,
    // even for an unexpected value. Result is stricter: for a member it turns such a value into an
    // empty text.
    Find("offset/Flat")->SetActive(result != groupCompetition::WIN && result != groupCompetition::LOSE);
}

void UITeamMatchBattleResultView::InitHeroList() const
{
    using Member = std::shared_ptr<GCompTeamInfo>;

    const auto match = GCompMatchBattleSynDataHolder::Instance().GetMatchBattleData();
    // A copy, because the filter below erases entries and the match record has to keep its full
    // list. Without a match the list is empty and no heads are asked for.
    GCompTeamSyn::Members members = match ? match->myTeam.members : GCompTeamSyn::Members();
    // This has to run before the container is filled, as the second lambda dereferences both
    // pointers without checking them.
    std::erase_if(members, [](const Member& member) { return !member->armyInfo || !member->armyInfo->player; });
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        Find("offset/HeadList")->Get<engine::LayoutContainer>(), members,
        [](SceneObject& table, const Member&) { return PartRoleHeadIcon::CreateHeadIcon(&table); },
        [](const Member& member, PartRoleHeadIcon& head)
        {
            const ArmyInfoSimple& army = *member->armyInfo;
            head.SetData(*army.player, Label::Escape(army.playerName), Result(member->battleResult));
            head.SetLevelText(std::to_string(army.player->level)); // there is no room for more
        });
}

std::string UITeamMatchBattleResultView::Result(GCBattleResult result)
{
    switch (result)
    {
    case groupCompetition::WIN:
        return Text(TextKey::MatchWon);
    case groupCompetition::LOSE:
        return Text(TextKey::MatchLost);
    case groupCompetition::DRAW:
        return Text(TextKey::MatchDrawn);
    default:
        return {};
    }
}
