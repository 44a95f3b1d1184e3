/*
 * Keeps the server's last word on the gifts and decides what an answer leads to. Show and TakeGift
 * only send a request and remember why; setInfo stores the answer, and updataView then opens the
 * window and shows a reward. setInfo has to come before updataView, because both the window and
 * getReward read what it stored.
 */
#include "welfare/gift/UIDailyGifLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/RewardText.h"
#include "protocol/DailyGif/DailyGif.pb.h"
#include "tables/mainmsg/MainMsgTables.h"
#include "ui/UIManager.h"
#include "welfare/gift/NetMsg_DailyGif.h"
#include "welfare/gift/UIDailyGif.h"

#include <utility>

using CONFIG_mainmsg::DailyGifCfg;

void UIDailyGifLogic::Show(bool isMainRequest)
{
    SCRIPT_OVERRIDE("UIDailyGifLogic", "Show", isMainRequest);
    // There is one flag for all requests, so a later Show decides for an answer still under way.
    Instance().m_isRequestByMain = isMainRequest;
    NetMsg_DailyGif::getInfoRequest();
}

bool UIDailyGifLogic::CheckDailyGiftOpen()
{
    SCRIPT_OVERRIDE_RESULT("UIDailyGifLogic", "CheckDailyGiftOpen");
    const UIDailyGifLogic& gifts = Instance();
    // Day 7 still counts as open; a count of 8 closes the gifts even if some were not taken.
    return gifts.m_isKnown && std::ssize(gifts.m_getCount) < Days && gifts.m_count <= Days;
}

void UIDailyGifLogic::setInfo(const DailyGif::DailyGifResponse& response)
{
    SCRIPT_OVERRIDE("UIDailyGifLogic", "setInfo", &response);
    UIDailyGifLogic& gifts = Instance();
    gifts.m_isKnown = true;
    gifts.m_count = response.count();
    // The set is replaced as a whole: days that the answer lacks are forgotten, and repeated ones
    // count once.
    gifts.m_getCount = {response.getcount().begin(), response.getcount().end()};
    UIEventMgr::Raise(DailyGifEvent::DailyGiftState); // the main screen may be there already, and has an icon for them
}

void UIDailyGifLogic::updataView(bool isReward)
{
    SCRIPT_OVERRIDE("UIDailyGifLogic", "updataView", isReward);
    // Reading the flag also clears it, so it holds back one answer only, and that answer's reward
    // too.
    if (std::exchange(Instance().m_isRequestByMain, false))
    {
        return;
    }
    if (auto* const view = UIManager::Instance().ShowView<UIDailyGif>())
    {
        view->showInfo();
    }
    if (isReward)
    {
        getReward();
    }
}

void UIDailyGifLogic::getReward()
{
    SCRIPT_OVERRIDE("UIDailyGifLogic", "getReward");
    // Cleared before the checks, so that a day that fails them is not shown by a later answer.
    const int32_t day = std::exchange(Instance().m_rewardIndex, 0);
    const auto row = DailyGifCfg::GetByKey(std::to_string(day));
    if (!row || !Instance().m_getCount.contains(day) || !UIManager::Instance().IsOnShowing(UIDailyGif::Id))
    {
        return;
    }
    ShowRewardLogic::ShowRewardView(
        ShowRewardLogic::RewardID::DailyGift, ParseRewards(row->goods, '|', '_'),
        {.isButtonShow = true, .clickShowTip = true, .titleArr = {"七日登录大礼包"}, .showTip = true});
}

void UIDailyGifLogic::TakeGift(int32_t day)
{
    if (day <= m_count)
    {
        // Set before sending, as getReward needs it when the answer comes; a second request
        // replaces it.
        m_rewardIndex = day;
        NetMsg_DailyGif::getGif(day);
    }
}

void UIDailyGifLogic::closeView(engine::SceneObject& button)
{
    SCRIPT_OVERRIDE("UIDailyGifLogic", "closeView", &button);
    UIManager::Instance().CloseView<UIDailyGif>();
}
