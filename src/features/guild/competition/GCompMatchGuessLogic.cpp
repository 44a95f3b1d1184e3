/*
 * Fetches the matches open for betting, remembers the chosen tab and answers questions about
 * single matches. Requests end in a callback that opens or redraws the window, and the window then
 * reads its lists from the holders, not from the reply.
 */
#include "guild/competition/GCompMatchGuessLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompGuessRecords.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMatchGuessView.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

// An answer can come after the window was closed, so a redraw happens only while it is showing.
static void ShowAnew()
{
    if (auto* const view = UIManager::Instance().GetView<GCompMatchGuessView>(); view && view->IsOnShowing())
    {
        view->UpdateView();
    }
}

std::string GCompMatchGuessLogic::Title()
{
    // Without a bracket the title gets session 0 and the number 16. With one of type Num8 in
    // session 3 it gets 3 and 8.
    const auto bracket = GCompHolderVisitor::GetMatchSyn();
    const bool has8 = bracket && bracket->matchNumType == GCompMatchNumType::Num8;
    return FormatText(Text(TextKey::BettingTitle), {bracket ? bracket->session : 0, has8 ? 8 : 16});
}

void GCompMatchGuessLogic::ShowView()
{
    SCRIPT_OVERRIDE("GCompMatchGuessLogic", "ShowView");
    ReqMatchGuessData([] { UIManager::Instance().ShowView<GCompMatchGuessView>(); });
}

// Runs the callback after an answer and also after a failure, so that the window still opens with
// the lists already held. A timeout is left out, or the callback would run for the failed try and
// again for the repeated one.
void GCompMatchGuessLogic::ReqMatchGuessData(const std::function<void()>& then)
{
    groupCompetition::ReqAllGuessInfo request;
    request.set_reqtype(groupCompetition::GetCanGuessMatch);
    const auto receive = [then](const std::shared_ptr<groupCompetition::RspAllGuessInfo>&) { then(); };
    const auto fail = [then](int32_t code, const std::string&)
    {
        if (code != NetworkTask::TimeOutCode) // then it is sent again
        {
            then();
        }
    };
    RequestSender::SendMessage<groupCompetition::RspAllGuessInfo>(MsgDef::MSG_GROUP_COMPETITION_QUIZ_SYN, request,
                                                                  receive, fail);
}

void GCompMatchGuessLogic::OnToggleChange(GCompMatchGuessType tab, bool isOn)
{
    // Changing tabs switches one toggle off and another on; only the one switched on counts, and
    // only if it is a new choice.
    if (!isOn || tab == m_guessType)
    {
        return;
    }
    // Stored before the redraw, because UpdateView reads it to set the toggles and to pick the
    // list. The player's bets are drawn at once, while the open matches are requested first.
    m_guessType = tab;
    tab == GCompMatchGuessType::CurGuess ? FireData() : ShowAnew();
}

void GCompMatchGuessLogic::FireData()
{
    ReqMatchGuessData(ShowAnew);
}

bool GCompMatchGuessLogic::HasGuess(int32_t matchId)
{
    return std::ranges::any_of(GCompSelfGuessTotalInfoHolder::Instance().GetMyselftGuessList(),
                               [matchId](const auto& bet) { return bet->matchId == matchId; });
}

bool GCompMatchGuessLogic::IsInCurrentGuess(int32_t matchId)
{
    // A match counts as open for betting as long as the holder has a record of it.
    return GCompCanGuessItemHoder::Instance().GetGurrentGuessByMatchId(matchId) != nullptr;
}
