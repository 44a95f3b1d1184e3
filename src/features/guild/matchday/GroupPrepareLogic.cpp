/*
 * Leads the player through a visit to the waiting area: asking to enter, loading the scene,
 * reporting where he walks, and leaving. Two flags carry the state: isInGroupPrepareScene says
 * that he wants to be there, m_haveSendLeave that he is on his way out. Replies can arrive late or
 * after he has changed his mind, so the handlers for leaving look at the flags again before they
 * act. Every way out ends in QuitPrepareArea, which empties the shared data and goes back to the
 * city once no scene is loading.
 */
#include "guild/matchday/GroupPrepareLogic.h"

#include "core/LoadSceneLogic.h"
#include "core/SceneHelper.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompTypes.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/NetMsg_GroupCompPrepare.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "maincity/MainCityOpenWindow.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"

using groupCompetition::CommonReqMsg;
using groupCompetition::CommonRspMsg;
using InterLayer::LoadSceneLogic;
using NetMsg_GroupCompPrepare::getCommonReqMsg;

namespace
{

void SetPosition(CommonReqMsg& message, float x, float y)
{
    message.mutable_position()->set_x(x);
    message.mutable_position()->set_y(y);
}

void LogFailure(const char* request, int32_t code, const std::string& text)
{
    engine::Log::Error("The meeting ground: {} has failed with {}: {}", request, code, text);
}

/// Unless he has come again meanwhile.
void LeaveScene()
{
    // The flag is read when the loading is over, not when leaving was asked for, so a new
    // SendEnterPrepareArea in between keeps him in the scene.
    if (SceneHelper::IsInPrepareScene() && !GroupPrepaerDataMgr::Instance().isInGroupPrepareScene)
    {
        MainCityOpenWindow::BackMainSceen(GCompMainLogic::BackFromPrepareScene);
    }
}

} // namespace

GroupPrepareLogic::GroupPrepareLogic()
{
    // The event is heard only from the moment this object exists.
    m_removals +=
        UIEventMgr::Register(GCompEvent::TodayMatchFinish, [this](const std::string& event, const ScriptValue& argument)
                             { ReceFinishEvent(event, argument); });
}

void GroupPrepareLogic::Show()
{
    SCRIPT_OVERRIDE("GroupPrepareLogic", "Show");
    LoadSceneLogic::Show(std::string(SceneType::PrepareScene), true,
                         [](bool isLoaded)
                         {
                             // A failed load opens no screen.
                             if (isLoaded)
                             {
                                 UIManager::Instance().ShowView<UIGroupPrepare>();
                             }
                         });
}

void GroupPrepareLogic::SendEnterPrepareArea(Action action, Action onRefusal)
{
    SCRIPT_OVERRIDE("GroupPrepareLogic", "SendEnterPrepareArea", action);
    // Also disarms a request to leave that is still unanswered: its handler finds false and does
    // nothing.
    m_haveSendLeave = false;
    m_winGroupId.clear(); // he hasn't seen the end of an earlier day
    // Set before sending, not with the reply: until it is true, GroupPrepareHolder::Syn answers
    // any push with a request to leave.
    GroupPrepaerDataMgr::Instance().isInGroupPrepareScene = true;
    CommonReqMsg message = getCommonReqMsg(groupCompetition::EnterPrepareArea);
    const PositionInfo place = PositionInfo::Anywhere();
    SetPosition(message, place.px, place.py);
    NetMsg_GroupCompPrepare::Send(
        message,
        [action = std::move(action)](const CommonRspMsg& reply)
        {
            // All who are there: somebody may have left while the player's line was broken.
            GroupPrepaerDataMgr& data = GroupPrepaerDataMgr::Instance();
            // Add never overwrites, so without clearing, members known from before would keep
            // their old level or fashion.
            data.playerData.clear();
            for (const groupCompetition::PlayerBaseInfo& player : reply.players())
            {
                data.Add(player);
            }
            // The places may include people who have left. With places for A, B and C and a reply
            // that names A and C, the one of B goes.
            std::erase_if(data.playerPosition,
                          [&data](const auto& each) { return !data.playerData.contains(each.first); });
            if (action)
            {
                // Runs last, when both maps agree with the reply.
                action();
            }
        },
        [onRefusal](int32_t code, const std::string& text)
        {
            LogFailure("entering", code, text);
            // After a timeout the flag stays true, so that pushes are still taken if the server
            // lets him in late. Any other code is final and takes the wish back.
            if (code != NetworkTask::TimeOutCode) // or he is let in later on
            {
                GroupPrepaerDataMgr::Instance().isInGroupPrepareScene = false;
                if (onRefusal)
                {
                    onRefusal();
                }
            }
        },
        false, onRefusal);
}

void GroupPrepareLogic::SendEnterPrepareAreaFinish()
{
    SCRIPT_OVERRIDE("GroupPrepareLogic", "SendEnterPrepareAreaFinish");
    NetMsg_GroupCompPrepare::Send(getCommonReqMsg(groupCompetition::InPrepareArea), [] {});
}

void GroupPrepareLogic::SendPosition(float x, float y)
{
    SCRIPT_OVERRIDE("GroupPrepareLogic", "SendPosition", x, y);
    constexpr int32_t NotThere = 4;

    // Nothing is sent once he is leaving, whether he asked for it or was put out.
    if (m_haveSendLeave)
    {
        return;
    }
    CommonReqMsg message = getCommonReqMsg(groupCompetition::InformPreparePosition);
    SetPosition(message, x, y);
    NetMsg_GroupCompPrepare::Send(
        message, {},
        [](int32_t code, const std::string&)
        {
            // The server doesn't count him as present, so the client leaves too.
            // SendLeavePrepareArea sets m_haveSendLeave, which stops further positions; other
            // codes are ignored.
            if (code == NotThere)
            {
                Instance().SendLeavePrepareArea();
            }
        },
        true);
}

void GroupPrepareLogic::SendGetPlayersBaseInfo(const std::vector<std::string>& users)
{
    SCRIPT_OVERRIDE("GroupPrepareLogic", "SendGetPlayersBaseInfo", users);
    CommonReqMsg message = getCommonReqMsg(groupCompetition::GetPlayersBaseInfo);
    message.mutable_playersidlist()->Assign(users.begin(), users.end());
    NetMsg_GroupCompPrepare::Send(
        message,
        [](const CommonRspMsg& reply)
        {
            GroupPrepaerDataMgr& data = GroupPrepaerDataMgr::Instance();
            std::vector<std::string> known;
            for (const groupCompetition::PlayerBaseInfo& player : reply.players())
            {
                // A user may be removed between the request and its reply. Adding him then would
                // leave data in playerData for somebody without a place.
                if (data.playerPosition.contains(player.userid())) // else he has gone again
                {
                    data.Add(player);
                    known.push_back(player.userid());
                }
            }
            // Raised even if nobody is left in the list, and after the data is stored, so
            // listeners find the new members in playerData. The name plates follow for just these
            // users.
            UIEventMgr::Raise(SceneGroupPreparEnum::RefreshNewMember);
            UIEventMgr::Raise(SceneGroupPreparEnum::AddModelItem, known);
        },
        [](int32_t code, const std::string& text) { LogFailure("asking for members", code, text); }, false);
}

void GroupPrepareLogic::SendLeavePrepareArea()
{
    SCRIPT_OVERRIDE("GroupPrepareLogic", "SendLeavePrepareArea");
    // Positions stop at once, but isInGroupPrepareScene stays true until the reply, so pushes are
    // still applied in the meantime.
    m_haveSendLeave = true;
    const auto leave = []
    {
        // If he asks to leave and then enters again before the answer, SendEnterPrepareArea has
        // reset the flag and the old reply must not throw him out.
        if (Instance().m_haveSendLeave) // else he has come again before the reply
        {
            Instance().QuitPrepareArea();
        }
    };
    // Success and refusal both end in leave, so a server that says no can't hold him in the scene.
    NetMsg_GroupCompPrepare::Send(
        getCommonReqMsg(groupCompetition::LeavePrepareArea), [leave](const CommonRspMsg&) { leave(); },
        [leave](int32_t code, const std::string& text)
        {
            LogFailure("leaving", code, text);
            if (code != NetworkTask::TimeOutCode) // or he gets out with the reply
            {
                leave();
            }
        },
        false, leave);
}

void GroupPrepareLogic::QuitPrepareAreaForce()
{
    SCRIPT_OVERRIDE("GroupPrepareLogic", "QuitPrepareAreaForce");
    // Set first, because QuitPrepareArea doesn't touch this flag and positions would otherwise
    // still be sent.
    m_haveSendLeave = true;
    QuitPrepareArea();
}

void GroupPrepareLogic::QuitPrepareArea()
{
    GroupPrepaerDataMgr& data = GroupPrepaerDataMgr::Instance();
    data.ClearData();
    // Must be false before the next line, since LeaveScene goes back to the city only then.
    data.isInGroupPrepareScene = false;
    LoadSceneLogic::WhenLoaded(LeaveScene); // he may be on his way into it
}

void GroupPrepareLogic::ReqLeftPanelMixRankData()
{
    SCRIPT_OVERRIDE("GroupPrepareLogic", "ReqLeftPanelMixRankData");
    groupCompetition::CommonGetDataReqMsg message;
    message.set_reqtype(groupCompetition::GetFightInfoInScene);
    // No handler is given for the reply; the panel is redrawn from what GCompMixRankHolder
    // receives.
    RequestSender::SendMessage<groupCompetition::CommonGetDataRspMsg>(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, message,
                                                                      nullptr, {}, true);
}

void GroupPrepareLogic::ReceFinishEvent(const std::string&, const ScriptValue& argument)
{
    // Kept even if the screen isn't open, so it can be read through WinGroupId later. The next
    // entering clears it.
    m_winGroupId = argument.As<std::string>();
    if (auto* const view = UIManager::Instance().GetView<UIGroupPrepare>())
    {
        view->UpdateView();
    }
}
