/*
 * Opens the window of a chest and asks the server for what is in it. The chosen chest is kept in a
 * shared slot, from which the window reads it through GetBoxCfg. After a successful request the
 * gift is shown, and the draw's window and the chest's own are both redrawn.
 */
#include "activity/limithero/ActivityLimitHeroRewardLogic.h"

#include "activity/ActivityUtil.h"
#include "activity/centre/ActivityRequest.h"
#include "activity/limithero/ActivityLimitHeroLogic.h"
#include "activity/limithero/ActivityLimitHeroRewardView.h"
#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/limitHeroType/limitHeroType.pb.h"
#include "ui/UIManager.h"

using namespace limitHeroType;

namespace
{

struct ShownChest
{
    ActivityLimitHeroRewardLogic::Chest boxCfg;
};

} // namespace

void ActivityLimitHeroRewardLogic::ShowView(const Chest& chest)
{
    SCRIPT_OVERRIDE("ActivityLimitHeroRewardLogic", "ShowView", chest);
    // Must be set before the window is shown, because the window reads it as soon as it comes up.
    DefaultSingletonPool::Get<ShownChest>().boxCfg = chest;
    UIManager::Instance().ShowView<ActivityLimitHeroRewardView>();
}

ActivityLimitHeroRewardLogic::Chest ActivityLimitHeroRewardLogic::GetBoxCfg()
{
    return DefaultSingletonPool::Get<ShownChest>().boxCfg;
}

void ActivityLimitHeroRewardLogic::FireData()
{
    if (auto* const view = UIManager::Instance().GetView<ActivityLimitHeroRewardView>())
    {
        view->UpdateView();
    }
}

void ActivityLimitHeroRewardLogic::RequestOpenChest(const Chest& chest)
{
    SCRIPT_OVERRIDE("ActivityLimitHeroRewardLogic", "RequestOpenChest", chest);
    ActivityCommonReqMsg request;
    request.set_reqtype(GET_REWARDS);
    request.set_boxcfgid(chest->id);
    // The gift's id is copied as text, so the reply doesn't depend on which chest is chosen by
    // then.
    const auto receive = [gift = std::to_string(chest->rewards)](const ActivityCommonRspMsg&)
    {
        ActivityUtil::ShowRewardListPopUpView(gift, false);
        // Both windows show the chest's status, so both are drawn anew.
        ActivityLimitHeroLogic::FireData();
        FireData();
    };
    SendActivityRequest<ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_LimitHero_TYPE, request, receive);
}
