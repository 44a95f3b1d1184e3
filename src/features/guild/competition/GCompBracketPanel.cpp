/*
 * Binds the match widgets of a tournament bracket to the matches of the season's data and lights
 * the path of the winners. Init of a derived panel has to run once before the first UpdateView: it
 * registers the widgets in bracket order and notes where the champion stands. After that,
 * UpdateView hands each widget the match with its number, switches the lights by tag and refreshes
 * the champion. The derived panels differ in their scene paths and in which rounds have a light
 * for each side.
 */
#include "guild/competition/GCompBracketPanel.h"

#include "engine/ui/Label.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompRecords.h"
#include "guild/competition/GCompTwoSide.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

#include <set>

COMPONENT_TYPE(GCompBracketPanel) {}
COMPONENT_TYPE(GComp16Panel) {}
COMPONENT_TYPE(GComp8Panel) {}

template <class T>
void GCompBracketPanel::AddMatches(std::initializer_list<const char*> paths)
{
    for (const char* path : paths)
    {
        IGCompTwoSide* const match = UIUtility::Find(*Owner(), path)->GetOrAdd<T>();
        match->Init();
        m_matches.push_back(match);
        // The number is the list's size after the push, so it counts from 1 and runs on over
        // successive calls. The order of the calls and paths in Init therefore decides which match
        // a widget shows.
        match->Position = static_cast<int32_t>(m_matches.size());
    }
}

void GCompBracketPanel::SetChampion(const char* path)
{
    m_championPath = path;
    // The lambda reads m_champion when it is called, so one registration serves later updates too.
    // It yields null while there is no champion.
    ShowCardWhileHeld(*UIUtility::Find(*Owner(), path), [this] { return m_champion; });
}

std::string GCompBracketPanel::TagOf(const GCompMatchData* match, bool hasLightForEachSide)
{
    if (!match || match->curStatus != GCompEventsStatus::Finish)
    {
        return {};
    }
    // Match 3 won by side A gives "3_A" where each side has a light, and plain "3" elsewhere.
    return std::to_string(match->position) + (!hasLightForEachSide ? "" : match->WinnerIsA() ? "_A" : "_B");
}

void GCompBracketPanel::UpdateView(const GCompMainViewData& bracket)
{
    for (const auto& match : m_matches)
    {
        match->UpdateView(bracket.GetMatchByPosition(match->Position));
    }

    std::set<std::string> lit;
    for (const auto& match : bracket.GetAllMatchData())
    {
        lit.insert(GetMatchTag(match.get()));
    }
    // The lights' object names are the keys: a child whose name is no tag of a finished match goes
    // dark, which also clears what an earlier bracket had lit.
    for (engine::SceneObject* const light : UIUtility::Find(*Owner(), "Lights")->Children())
    {
        light->SetActive(lit.contains(light->Name()));
    }

    m_champion = bracket.GetChampionGroup();
    UIUtility::SetText(*Owner(), m_championPath + "/Name",
                       m_champion ? engine::Label::Escape(m_champion->groupName) : Text(TextKey::NoGuildYet));
    UIUtility::Find(*Owner(), m_championPath + "/fx_guanjun")->SetActive(m_champion != nullptr);
}

void GComp16Panel::Init()
{
    // Groups take 1 to 8, the states beside them 9 to 12, the centre groups 13 and 14, the final
    // state 15.
    AddMatches<GCompTwoSide>({"LeftPanel/Group1", "LeftPanel/Group2", "LeftPanel/Group3", "LeftPanel/Group4",
                              "RightPanel/Group1", "RightPanel/Group2", "RightPanel/Group3", "RightPanel/Group4"});
    AddMatches<GCompTwoSide2>(
        {"LeftPanel/StateTop", "LeftPanel/StateBottem", "RightPanel/StateTop", "RightPanel/StateBottem"});
    AddMatches<GCompTwoSide>({"Center/Group1", "Center/Group2"});
    AddMatches<GCompTwoSide2>({"Center/StateFinal"});
    SetChampion("Champion");
}

std::string GComp16Panel::GetMatchTag(const GCompMatchData* match) const
{
    return TagOf(match,
                 match && (match->topType == GCompMatchTopType::Top16 || match->topType == GCompMatchTopType::Top8));
}

void GComp8Panel::Init()
{
    // Here the numbers are 1 to 4, then 5 and 6, then 7 and 8.
    AddMatches<GCompTwoSide>({"LeftPanel/Group1", "LeftPanel/Group2", "RightPanel/Group1", "RightPanel/Group2"});
    AddMatches<GCompTwoSide2>({"LeftPanel/StateLeft", "RightPanel/StateRight"});
    AddMatches<GCompTwoSide>({"CenterPanel/Group1", "CenterPanel/Group2"});
    SetChampion("CenterPanel/Champion");
}

std::string GComp8Panel::GetMatchTag(const GCompMatchData* match) const
{
    return TagOf(match, match && match->topType == GCompMatchTopType::Top8);
}
