/*
 * Hands the guide's functions to the hook objects of the network, core, view, utility and player
 * code. WireGuide registers the component types and views at once; the rest it only stores, to run
 * when the owner of a hook calls it. ReportGuides ties the progress report to the requests: one
 * hook fills the header, the other tells how the request ended.
 */
#include "core/CoreHooks.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/scene/ComponentType.h"
#include "guide/AllPlayData.h"
#include "guide/CutoutTexcoord.h"
#include "guide/GuidanceNet.h"
#include "guide/GuidanceView.h"
#include "guide/GuidePicView.h"
#include "guide/Guides.h"
#include "guide/TargetMonitor.h"
#include "net/NetworkHooks.h"
#include "playerdata/PlayerHooks.h"
#include "ui/ViewHooks.h"
#include "util/UtilHooks.h"

using engine::ComponentType;

namespace
{

void ReportGuides()
{
    NetworkHooks& net = NetworkHooks::Instance();
    // Guides end with the account, so the instance is looked up at each call; a captured reference
    // would outlive it.
    net.addClientProgress = [](request::RequestHeader& header) { Guides::Instance().GetChangedSet(header); };
    net.whenRequestEnded = [](int32_t seqId, bool isAnswered)
    { Guides::Instance().WhenRequestEnded(seqId, isAnswered); };
}

} // namespace

void WireGuide()
{
    ComponentType::Register(CutoutTexcoord::StaticType());
    ComponentType::Register(TargetMonitor::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.Add<GuidanceView>();
    views.Add<GuidePicView>();

    CoreHooks& core = CoreHooks::Instance();
    // Listen must run once per process, so it is queued with the static initialization and not
    // with the login registrations below.
    core.staticInitialization.push_back({"GuidanceNet", []
                                         {
                                             GuidanceView::Listen();
                                             UIEventMgr::Register(GameMainEvent::Msg_Rec, AllPlayData::Update);
                                         }});
    core.loginRegistrations.push_back({"NetMsg_NewGuideClosure", NetMsg_NewGuideClosure::Init});

    UtilHooks& util = UtilHooks::Instance();
    util.guideUpdate = AllPlayData::Update;
    util.guideHiding = GuidanceView::WhenHiding;
    util.depthInUI = GuideSupporter::is2D;
    PlayerHooks& player = PlayerHooks::Instance();
    player.maskScreen = GuidanceView::ShowAsMask;
    player.isCheckpointComplete = [](const std::string& checkpoint)
    { return AllPlayData::Instance().isCheckpointComplete(checkpoint); };
    // Only the bare object is passed on, null when nothing was found; the root and the 2D mark are
    // dropped.
    player.findTarget = [](const std::string& name, bool isVisible)
    { return GuideSupporter::Instance().FindTarget(name, isVisible).object.Get(); };
    ReportGuides();
}
