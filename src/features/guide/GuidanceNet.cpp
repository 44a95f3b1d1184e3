/*
 * Loads the saved progress of the guides from the server, asks for what a step gives and takes in
 * the record that closes the guides. GetProgress drops a repeated call for the same player and
 * otherwise goes to GetVerifyProgress, whose reply passes through Keep into Guides and then
 * through MakeReady. MakeReady leaves GuidanceMgr stopped, so no guide goes on before Resume is
 * called.
 */
#include "guide/GuidanceNet.h"

#include "core/GameDebug.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceMgr.h"
#include "guide/Guides.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GuidanceService/GuidanceService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <utility>

using GuidanceService::GuidanceRequest;
using GuidanceService::GuidanceResponse;

namespace
{

constexpr bool InBackground = true;

/// Whose progress was asked for; nobody's after a logout.
struct GuidesAskedFor : PSingleton<GuidesAskedFor>
{
    std::string UserID;
};

// A guide id that comes twice keeps the progress of its later entry.
void Keep(const GuidanceResponse& reply)
{
    Guides::Progress saved;
    for (const GuidanceService::GuidanceProgress& entry : reply.savedprogress())
    {
        saved[entry.guideid()] = entry.progress();
    }
    Guides::Instance().SaveGuidanceProgress(std::move(saved));
}

void MakeReady()
{
    GuidanceMgr::Instance().init();
    // This has to follow init, so that the manager ends up stopped whatever init did with its
    // flags.
    GuidanceMgr::Instance().ShutDown();
    Guides::Instance().PreLoad();
}

} // namespace

void GuidanceNet::SetProgress(const GuidanceResponse& reply)
{
    Keep(reply);
    MakeReady();
}

void GuidanceNet::GetVerifyProgress(const std::function<void()>& onFinished)
{
    GuidanceRequest request;
    request.set_requesttype(GuidanceRequest::LoadProgress);
    RequestSender::SendMessage<GuidanceResponse>(
        MsgDef::MSG_NEW_GUIDE, request,
        [onFinished](const std::shared_ptr<GuidanceResponse>& reply)
        {
            if (reply)
            {
                Keep(*reply);
            }
            MakeReady();
            // Both callbacks end in onFinished, so a caller that waits for it goes on even when
            // the request fails.
            onFinished();
        },
        [onFinished](int32_t, const std::string&) { onFinished(); }, InBackground);
}

void GuidanceNet::GetProgress(const std::function<void()>& onFinished)
{
    const std::string& user = GameData::MainRole()->UUID();
    // The new id is stored and the old one compared in one go. For calls by players A, A and B,
    // the first and the third ask the server, and the second finishes at once.
    if (std::exchange(GuidesAskedFor::Instance().UserID, user) == user)
    {
        onFinished();
        return;
    }
    GetVerifyProgress(onFinished);
}

void GuidanceNet::GiveItem(int32_t giveActionId)
{
    GuidanceRequest request;
    request.set_requesttype(GuidanceRequest::GiveItem);
    request.set_giveactionid(giveActionId);
    RequestSender::SendMessage<GuidanceResponse>(
        MsgDef::MSG_NEW_GUIDE, request,
        [](const std::shared_ptr<GuidanceResponse>& reply)
        {
            if (reply)
            {
                GameDebug::Log(reply->tip());
            }
        },
        [](int32_t, const std::string&) { GameDebug::Log("failed to give item!"); }, InBackground);
}

bool NewGuideClosureHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    AllPlayData::Update();
    return m_holder.Syn(record);
}

void NetMsg_NewGuideClosure::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::NewGuideClosure, DataSynHelper::WrapSynFunc<NewGuideClosureHolder>());
}
