/*
 * Opens the ladder's window, keeps it up to date and fetches its gifts. OnClickGetRewardBtn sends
 * the request, the reply leads to ShowReward, and the button in the reward window calls
 * UpdateView. Activity and steps come from ShenGongBaoHolder, gifts from the step table.
 */
#include "activity/shengongbao/ShenGongBaoLogic.h"

#include "activity/centre/ActivitySeen.h"
#include "activity/shengongbao/NetMsg_ShenGongBao.h"
#include "activity/shengongbao/ShenGongBaoItem.h"
#include "activity/shengongbao/ShenGongBaoView.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "protocol/activityEvilBaoArrive/activityEvilBaoArrive.pb.h"
#include "ui/UIManager.h"

namespace
{

// The type is the key to the list in the pool: SaveGetedReward and GetGetedReward reach the same
// one through it.
struct RememberedRewards
{
    std::vector<int32_t> ids;
};

} // namespace

void ShenGongBaoLogic::Show()
{
    SCRIPT_OVERRIDE("ShenGongBaoLogic", "Show");
    UIManager::Instance().ShowView<ShenGongBaoView>();
    if (const auto item = ShenGongBaoHolder::Instance().GetItem(); !item->hasViewed)
    {
        ReportActivitySeen(RedPointType::EVIL_BAO_ARRIVE, item->cfgId);
    }
}

bool ShenGongBaoLogic::CheckIsOpen()
{
    SCRIPT_OVERRIDE_RESULT("ShenGongBaoLogic", "CheckIsOpen");
    // Open as long as one gift is left. Without an activity GetItem gives an empty item, which has
    // no steps, so the answer is false.
    return ShenGongBaoHolder::Instance().GetItem()->GetNextSubItem() != nullptr;
}

void ShenGongBaoLogic::UpdateView()
{
    SCRIPT_OVERRIDE("ShenGongBaoLogic", "UpdateView");
    // The window may not exist or may be hidden; either way there is nothing to redraw.
    if (auto* const view = UIManager::Instance().GetView<ShenGongBaoView>(); view && view->IsOnShowing())
    {
        view->UpdateView();
    }
}

void ShenGongBaoLogic::OnClickGetRewardBtn(const std::string& activityId, const std::string& subId)
{
    SCRIPT_OVERRIDE("ShenGongBaoLogic", "OnClickGetRewardBtn", activityId, subId);
    // A step that the table lacks is dropped without a request.
    if (!ShenGongBaoSubCfgHelper::Instance().GetCfg(subId))
    {
        return;
    }
    auto request = NetMsg_ShenGongBao::getCommonReqMsg(activityEvilBaoArrive::TAKE_GIFT);
    request.set_activityid(activityId);
    request.set_subitemid(subId);
    // subId is copied, since the caller's string may be gone when the reply comes. What is shown
    // comes from the client's table, not from the reply.
    NetMsg_ShenGongBao::Send(request, [subId](const auto&) { ShowReward(subId); });
}

void ShenGongBaoLogic::ShowReward(const std::string& cfgId)
{
    SCRIPT_OVERRIDE("ShenGongBaoLogic", "ShowReward", cfgId);
    const auto items = ShenGongBaoSubCfgHelper::Instance().GetCfgReward(cfgId);
    // Empty when the step has no row, or when its gift yields no items.
    if (items.empty())
    {
        return GameDebug::Log("获取奖励数据为空。。。");
    }
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, items,
                                    {.isButtonShow = true, .btnClick = UpdateView, .clickShowTip = true});
}

void ShenGongBaoLogic::SaveGetedReward(int32_t id)
{
    // Ids aren't compared with those already there: one saved twice stands in the list twice.
    DefaultSingletonPool::Get<RememberedRewards>().ids.push_back(id);
}

const std::vector<int32_t>& ShenGongBaoLogic::GetGetedReward()
{
    // This is the live list, not a copy; a later SaveGetedReward can make iterators into it
    // invalid.
    return DefaultSingletonPool::Get<RememberedRewards>().ids;
}
