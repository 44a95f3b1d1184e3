/*
 * Draws the players' ranking with its three tabs from the data of GCompPersonalRankLogic. A click
 * on a tab goes to the logic, which requests the ranking and calls UpdateView once it has come.
 * Until then the toggles stay on the ranking that is shown, because their validators compare them
 * with the logic's rankType. UpdateView then sets the tabs, the headings and the rows together.
 */
#include "guild/competition/GCompPersonalRankView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "guild/competition/GCompPersonalRankLogic.h"
#include "guild/competition/GCompRecords.h"
#include "guild/competition/GCompUtil.h"
#include "playerdata/GameData.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(GCompPersonalRankView) {}
COMPONENT_TYPE(GCompPersonalRankItem) {}

namespace
{

// Joins a kind of ranking with its toggle and its column heading, so that binding and drawing use
// the same entries.
struct PersonalRankTab
{
    GCompPersonalRankType type;
    const char* path;
    TextKey value; // the text over what the players are ranked by
};
constexpr PersonalRankTab PersonalRankTabs[] = {
    {GCompPersonalRankType::RankScore, "offset/BtnPersonalPoint", TextKey::RankedByScore},
    {GCompPersonalRankType::RankContinueWin, "offset/BtnHighest", TextKey::RankedByWinStreak},
    {GCompPersonalRankType::RankKill, "offset/BtnPersonalKill", TextKey::RankedByKills},
};

// The title names the level of the match through which the window was opened.
std::string TitleOf(const GCompMatchData& match)
{
    switch (match.topType)
    {
    case GCompMatchTopType::Top16:
        return Text(TextKey::TopSixteenRanking);
    case GCompMatchTopType::Top8:
        return Text(TextKey::TopEightRanking);
    case GCompMatchTopType::Top4:
        return Text(TextKey::SemifinalRanking);
    case GCompMatchTopType::Top2:
        return Text(TextKey::FinalRanking);
    }
    // Reached by a level without a case above; the title is then empty.
    return {};
}

} // namespace

void GCompPersonalRankView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
    // With the score ranking shown, a click on the kills tab asks to switch on a toggle whose type
    // isn't the current one: true against false, so it is refused. When the answer has made
    // RankKill the current type, UpdateView can switch that toggle on and the score toggle off.
    for (const PersonalRankTab& tab : PersonalRankTabs)
    {
        OnClick(tab.path, [type = tab.type] { GCompPersonalRankLogic::Instance().OnToggleChange(type); });
        // The tab goes with the ranking, which has to come first.
        Find<Toggle>(tab.path)->validator = [type = tab.type](bool isOn)
        { return isOn == (type == GCompPersonalRankLogic::Instance().ViewData().rankType); };
    }
}

void GCompPersonalRankView::UpdateView() const
{
    // The logic must have stored the new rankType by now, or the validators would refuse the
    // values set below.
    const GCompPersonalRankViewData& data = GCompPersonalRankLogic::Instance().ViewData();
    for (const PersonalRankTab& tab : PersonalRankTabs)
    {
        const bool isShown = tab.type == data.rankType;
        Find<Toggle>(tab.path)->SetValue(isShown);
        // One tab matches the current type, and its text becomes the heading over the values.
        if (isShown)
        {
            Find<Label>("offset/Background/Labellast")->SetText(Text(tab.value));
        }
    }
    // Without a match there is no level to name, so the title is cleared and an earlier one
    // doesn't remain.
    Find<Label>("offset/Background/Title1/TitleLabel1")->SetText(data.matchData ? TitleOf(*data.matchData) : "");
    // The rows keep the order of rankList: the player's own row, if there is one, and then the
    // ranking as the server sent it.
    UITableExtension::UpdateContainer<GCompPersonalRankItem>(
        Find<Table>("offset/Scroll View/Table"), data.rankList,
        UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_PersonalRank, Id),
        [](const auto& player, const GCompPersonalRankItem& row) { row.UpdateView(*player); }, true);
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void GCompPersonalRankItem::UpdateView(const groupCompetition::GCompRankItem& player) const
{
    // A medal and a number exclude each other: a rank with a sprite name shows the medal, and an
    // empty name brings up the label.
    const std::string medal = GCompUtil::RankTop3SpriteName(player.rank());
    UIUtility::Find<engine::Sprite>(*Owner(), "RankSign")->SetSpriteName(medal);
    UIUtility::Find(*Owner(), "RankSign")->SetActive(!medal.empty());
    UIUtility::Find(*Owner(), "RankLabel")->SetActive(medal.empty());
    // Rank 0 stands for a player without a place, who gets a text instead of a number.
    UIUtility::SetText(*Owner(), "RankLabel",
                       player.rank() == 0 ? Text(TextKey::NotRanked) : std::to_string(player.rank()));
    // Guild and player names are escaped, so that markup in them isn't applied by the label.
    UIUtility::SetText(*Owner(), "Group", engine::Label::Escape(player.groupname()));
    UIUtility::SetText(*Owner(), "Head/Name", engine::Label::Escape(player.username()));
    UIUtility::SetText(*Owner(), "PersonalPoint", std::to_string(player.value()));
    UIUtility::Find<engine::Picture>(*Owner(), "Head/icon")
        ->SetMainTexture(GCompUtil::LoadPlayerHeadIcon(player.headimage()));
    // Compared by user id and not by position, so the player is marked in his own row at the top
    // and also at his place in the ranking.
    UIUtility::Find(*Owner(), "Own")
        ->SetActive(player.userid() == NSGameData::GameData::GetMainRoleUserIDbyDataHolder());
}
