/*
 * Fills the places of the bracket's drawing with their matches. Both kinds of place share the
 * buttons that lead to a match; GCompTwoSide also shows the guilds' names, grays the loser and
 * opens a guild's card while its side is held. Init sets up the holding once, and UpdateView then
 * swaps the match that those handlers read.
 */
#include "guild/competition/GCompTwoSide.h"

#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/competition/GCompGroupInfoLogic.h"
#include "guild/competition/GCompLivePlaybackLogic.h"
#include "guild/competition/GCompRecords.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

COMPONENT_TYPE(IGCompTwoSide) {}
COMPONENT_TYPE(GCompTwoSide) {}
COMPONENT_TYPE(GCompTwoSide2) {}

namespace
{

/// A match can be watched while it is fought, and again when it is over.
void ShowWaysToMatch(engine::SceneObject& place, const std::shared_ptr<const GCompMatchData>& match)
{
    // Team events, the rest between and personal events count as being fought. With None, Prepare
    // or no match at all, both buttons are hidden.
    const bool isOver = match && match->curStatus == GCompEventsStatus::Finish;
    const bool isFought = match && !isOver && match->curStatus != GCompEventsStatus::None &&
                          match->curStatus != GCompEventsStatus::Prepare;
    UIUtility::Find(place, "BtnCheck")->SetActive(isOver);
    UIUtility::Find(place, "Fight")->SetActive(isFought);
    if (match)
    {
        for (const char* button : {"BtnCheck", "Fight"})
        {
            // The handler shares ownership of the match, so the record lives on for the click even
            // if its source has let it go.
            UIUtility::SetClick(place, button, [match] { GCompLivePlaybackLogic::ShowView(match); });
        }
    }
}

} // namespace

void ShowCardWhileHeld(engine::SceneObject& object, std::function<std::shared_ptr<const GCompGroupInfo>()> guild)
{
    engine::EventListener::Get(object).onPress = [guild = std::move(guild)](engine::SceneObject& held, bool isDown)
    {
        // The guild is asked for at the moment of the press and not when the handler is set, so a
        // place that gets another match later shows the right card. Letting go hides the card in
        // any case.
        const auto shown = isDown ? guild() : nullptr;
        if (!isDown)
        {
            GCompGroupInfoLogic::HideView();
        }
        else if (shown && !shown->groupId.empty())
        {
            GCompGroupInfoLogic::ShowView(&held, shown);
        }
    };
}

void GCompTwoSide::Init()
{
    ShowCardWhileHeld(*UIUtility::Find(*Owner(), "Team1"), [this] { return m_match ? m_match->groupA : nullptr; });
    ShowCardWhileHeld(*UIUtility::Find(*Owner(), "Team2"), [this] { return m_match ? m_match->groupB : nullptr; });
}

void GCompTwoSide::UpdateView(const std::shared_ptr<const GCompMatchData>& match)
{
    m_match = match;
    const auto show = [this](const std::string& side, const std::string& name, bool hasLost)
    {
        UIUtility::SetText(*Owner(), side + "/Name", name);
        GameUtil::GraySprite(UIUtility::Find<engine::Sprite>(*Owner(), side + "/LabelBg"), hasLost);
    };
    if (match)
    {
        const bool isOver = match->curStatus == GCompEventsStatus::Finish;
        // The winner is looked at only once the match is over; before that neither side is gray.
        show("Team1", engine::Label::Escape(match->groupA->groupName), isOver && !match->WinnerIsA());
        show("Team2", engine::Label::Escape(match->groupB->groupName), isOver && match->WinnerIsA());
    }
    else
    {
        // Odd and even positions get different texts: position 1 says NoGuildYet, position 2
        // NoOpponentYet. Passing false also takes away the gray that an earlier match may have
        // left.
        const std::string nobody = Text(Position % 2 == 1 ? TextKey::NoGuildYet : TextKey::NoOpponentYet);
        show("Team1", nobody, false);
        show("Team2", nobody, false);
    }
    ShowWaysToMatch(*Owner(), match);
}

void GCompTwoSide2::UpdateView(const std::shared_ptr<const GCompMatchData>& match)
{
    // The buttons are looked up below Pos here, not directly below the owner, and Pos is switched
    // on even while there is no match.
    engine::SceneObject* const place = UIUtility::Find(*Owner(), "Pos");
    place->SetActive(true);
    ShowWaysToMatch(*place, match);
}
