/*
 * Fetches the player's plot progress from the server and hands it to PlotPlayMgr. GetProgress
 * compares the player with the one remembered in AskedFor and either finishes at once or goes on
 * to GetVerifyProgress, which sends without asking. The caller's function runs after a skipped
 * request, a reply and an error alike.
 */
#include "story/NetMsg_PlotRec.h"

#include "core/GameDebug.h"
#include "core/PSingleton.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PlotView/PlotView.pb.h"
#include "story/PlotPlayMgr.h"

#include <memory>
#include <string>

using PlotView::PlotRequest;
using PlotView::PlotResponse;

namespace
{
/// Whose progress was asked for; nobody's after a logout.
struct AskedFor : PSingleton<AskedFor>
{
    std::string UserID;
};

void Finish(const std::function<void()>& onFinished)
{
    // Callers may pass no function; calling an empty std::function would throw.
    if (onFinished)
    {
        onFinished();
    }
}
} // namespace

void NetMsg_PlotRec::SetProgress(const PlotResponse& reply)
{
    GameDebug::LogWithFormat(engine::LogKind::Information, "PlotService SetProgress={}", reply.ShortDebugString());
    PlotPlayMgr::Instance().LoadPlotFromServer(reply);
}

void NetMsg_PlotRec::GetProgress(const std::function<void()>& onFinished)
{
    const std::string user = GameData::MainRole() ? GameData::MainRole()->UUID() : std::string();
    std::string& asked = AskedFor::Instance().UserID;
    // Without a main role the id is empty, and an empty id doesn't count as asked for, so the
    // request is sent.
    if (!asked.empty() && asked == user)
    {
        GameDebug::Log("NetMsg_PlotRec skip request");
        Finish(onFinished);
        return;
    }
    // Remembered when the request goes out, not when it is answered: a second call for the same
    // player meanwhile sends nothing and finishes at once.
    asked = user;
    GetVerifyProgress(onFinished);
}

void NetMsg_PlotRec::GetVerifyProgress(const std::function<void()>& onFinished)
{
    GameDebug::Log("NetMsg_PlotRec send request");
    PlotRequest request;
    request.set_requesttype(PlotRequest::LoadProgress);
    RequestSender::SendMessage<PlotResponse>(
        MsgDef::MSG_PLOT, request,
        [onFinished](const std::shared_ptr<PlotResponse>& reply)
        {
            // A reply without a message changes no progress, but the caller still goes on.
            if (reply)
            {
                SetProgress(*reply);
            }
            Finish(onFinished);
        },
        [onFinished](int32_t code, const std::string& text)
        {
            GameDebug::LogWithFormat(engine::LogKind::Error, "failed to get plot progress records! code={},msg={}",
                                     code, text);
            Finish(onFinished);
        });
}
