/*
 * Draws the two pages of the guilds' ranking in one list. A click on a tab goes to the logic,
 * which stores the choice and calls back into UpdateView; that sets the tabs and column heads and
 * has each entry draw itself into a row. The same row layout serves empty ranks, guilds and
 * champions. Each way of showing a row therefore starts by resetting its parts and then turns on
 * what it needs.
 */
#include "guild/competition/GCompGroupRankView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "guild/GroupUtil.h"
#include "guild/competition/GCompGroupRankLogic.h"
#include "guild/competition/GCompUtil.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

using engine::Label;

COMPONENT_TYPE(GCompGroupRankView) {}
COMPONENT_TYPE(GCompGroupRankItem) {}

namespace
{

// Ties a page to its tab button and to the heads above its columns. A further page needs an entry
// here and a list in GetRankInfo.
struct GroupRankTab
{
    GCompGroupRankType type;
    const char* path;
    const char* heads; // over the columns
};
constexpr GroupRankTab GroupRankTabs[] = {
    {GCompGroupRankType::RankBattle, "offset/BtnGroupRank", "offset/Background/RankLabel"},
    {GCompGroupRankType::RankHistoryChampion, "offset/BtnChampion", "offset/Background/PreviousLabel"},
};

} // namespace

void GCompGroupRankView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    for (const GroupRankTab& tab : GroupRankTabs)
    {
        // The type is captured by value, since the handler runs long after the loop.
        OnClick(tab.path, [type = tab.type] { GCompGroupRankLogic::Instance().OnToggleChange(type); });
    }
}

void GCompGroupRankView::UpdateView() const
{
    const GCompGroupRankViewData& data = GCompGroupRankLogic::Instance().ViewData();
    for (const GroupRankTab& tab : GroupRankTabs)
    {
        // The toggles follow the stored type, so they are also right when the window was opened
        // directly on the second page.
        Find<Toggle>(tab.path)->SetValue(tab.type == data.rankType);
        Find(tab.heads)->SetActive(tab.type == data.rankType);
    }
    UITableExtension::UpdateContainer<GCompGroupRankItem>(
        Find<Grid>("offset/Scroll View/Grid"), data.GetRankInfo(),
        UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_GCRankItem, Id),
        [](const auto& guild, const GCompGroupRankItem& row, int32_t index) { guild->UpdateView(row, index); }, true);
    // The pages differ in length, so an offset kept from the other page could point past the end
    // of this one.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void GCompGroupRankItem::ShowNobody(int32_t rank) const
{
    // ShowParts has to come before ShowRank, because it hides both the medal and the number.
    ShowParts(false, false);
    ShowRank(rank);
}

void GCompGroupRankItem::ShowGuild(const groupCompetition::GCompGroupScoreRankItem& guild) const
{
    ShowParts(true, false);
    ShowRank(static_cast<int32_t>(guild.ranking()));
    // A guild without a name keeps its rank, but the placeholder replaces name and icon and the
    // three columns show dashes.
    const bool hasName = !guild.groupname().empty();
    UIUtility::Find(*Owner(), "HasGroupInfo/Group")->SetActive(hasName);
    UIUtility::Find(*Owner(), "HasGroupInfo/GroupPlaceHolder")->SetActive(!hasName);
    // Names come from players, so they are escaped to keep the label from reading them as markup.
    UIUtility::SetText(*Owner(), "HasGroupInfo/Group/Name", hasName ? Label::Escape(guild.groupname()) : "-");
    UIUtility::Find<engine::Picture>(*Owner(), "HasGroupInfo/Group/icon")
        ->SetMainTexture(GroupUtil::LoadGroupIcon(guild.groupicon()));
    hasName ? SetValues({std::to_string(guild.fighting()), std::to_string(guild.currentscore()),
                         std::to_string(guild.totalscore())})
            : SetValues({"-", "-", "-"});
}

void GCompGroupRankItem::ShowChampion(const groupCompetition::GCompHistoryChampion& champion) const
{
    // ShowRank isn't called here, so medal and number stay hidden and the season's number marks
    // the row instead.
    ShowParts(true, true);
    UIUtility::SetText(*Owner(), "HasGroupInfo/ThePrevious",
                       FormatText(Text(TextKey::SeasonNumber), {champion.session()}));
    UIUtility::SetText(*Owner(), "HasGroupInfo/Group/Name", Label::Escape(champion.groupname()));
    UIUtility::Find<engine::Picture>(*Owner(), "HasGroupInfo/Group/icon")
        ->SetMainTexture(GroupUtil::LoadGroupIcon(champion.groupiconid()));
    std::string assistants;
    for (const std::string& name : champion.assistantname())
    {
        // The line break goes before each name but the first, so two names give two lines and none
        // gives an empty text.
        assistants += (assistants.empty() ? "" : "\n") + Label::Escape(name);
    }
    SetValues({Label::Escape(champion.leadername()), assistants, std::to_string(champion.score())});
}

void GCompGroupRankItem::ShowRank(int32_t rank) const
{
    // An empty sprite name means that the rank has no medal. Exactly one of medal and number is
    // visible afterwards.
    const std::string medal = GCompUtil::RankTop3SpriteName(rank);
    UIUtility::Find<engine::Sprite>(*Owner(), "RankSign")->SetSpriteName(medal);
    UIUtility::Find(*Owner(), "RankSign")->SetActive(!medal.empty());
    UIUtility::SetText(*Owner(), "RankLabel", std::to_string(rank));
    UIUtility::Find(*Owner(), "RankLabel")->SetActive(medal.empty());
}

// Sets every optional part, including those that the caller may change again, so nothing remains
// from what the row showed before. The group is on and its placeholder off by default; ShowGuild
// swaps them for a guild without a name.
void GCompGroupRankItem::ShowParts(bool hasGuild, bool isChampion) const
{
    UIUtility::Find(*Owner(), "NoData")->SetActive(!hasGuild);
    UIUtility::Find(*Owner(), "HasGroupInfo")->SetActive(hasGuild);
    UIUtility::Find(*Owner(), "HasGroupInfo/ThePrevious")->SetActive(isChampion);
    UIUtility::Find(*Owner(), "HasGroupInfo/Group")->SetActive(true);
    UIUtility::Find(*Owner(), "HasGroupInfo/GroupPlaceHolder")->SetActive(false);
    UIUtility::Find(*Owner(), "RankSign")->SetActive(false);
    UIUtility::Find(*Owner(), "RankLabel")->SetActive(false);
}

// The columns mean different things on the two pages: power, current score and total score for a
// guild; leader, assistants and score for a champion.
void GCompGroupRankItem::SetValues(const std::array<std::string, 3>& values) const
{
    UIUtility::SetText(*Owner(), "HasGroupInfo/Fighting", values[0]);
    UIUtility::SetText(*Owner(), "HasGroupInfo/SinglePoint", values[1]);
    UIUtility::SetText(*Owner(), "HasGroupInfo/Total", values[2]);
}
