/*
 * Runs a draw from the click to the pop-up. OnLotteryBtnClick() checks whether the player may draw
 * and asks the server, whose answer goes into aRandomNum. ShowWin() then has the window roll it,
 * and OnLotteryEnd() ends the draw and shows the win. The window and this code share one
 * FortuneCatViewData, where isLottering tells both that a roll is under way.
 */
#include "activity/fortunecat/FortuneCatLogic.h"

#include "activity/ActivityUtil.h"
#include "activity/centre/ActivityRequest.h"
#include "activity/centre/ActivitySeen.h"
#include "activity/fortunecat/FortuneCatItem.h"
#include "activity/fortunecat/FortuneCatView.h"
#include "core/ScriptOverride.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/fortuneCatType/fortuneCatType.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "vip/VipLogic.h"

using namespace fortuneCatType;

namespace
{

// The draw and the question about others' wins use the same message and differ in the type.
void Send(RequestType type, std::function<void(const ActivityCommonRspMsg&)> receive, bool inBackground)
{
    ActivityCommonReqMsg request;
    request.set_reqtype(type);
    SendActivityRequest<ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_FORTUNECAT_TYPE, request, std::move(receive), {},
                                              inBackground);
}

void OfferCharging()
{
    UIMsgBox::Ask(Text(TextKey::AskToChargeForVip), [] { VipLogic::ShowView(eChargeEntranceType::Tips); });
}

/// Rolls it where the player can see it. If another screen has come up meanwhile, he gets it at once.
void ShowWin()
{
    // Without a window nothing is shown, and the win just stays in aRandomNum.
    auto* const view = UIManager::Instance().GetView<FortuneCatView>();
    if (view && view->IsOnShowing())
    {
        // Set before the roll begins, as the window refuses to close by its button while this is
        // true.
        FortuneCatLogic::GetViewData().isLottering = true;
        view->StartLottery();
    }
    else if (view)
    {
        FortuneCatLogic::OnLotteryEnd();
    }
}

void ReqLotteryNumFromServer()
{
    Send(
        GET_GOLD,
        [](const ActivityCommonRspMsg& reply)
        {
            FortuneCatLogic::GetViewData().aRandomNum = reply.getgold();
            ShowWin();
        },
        false);
}

void UpdateMsgs(const ActivityCommonRspMsg& reply)
{
    std::vector<FortuneCatMsgData> msgs;
    for (const auto& record : reply.getrecord())
    {
        msgs.push_back({record.name(), record.getgold()});
    }
    FortuneCatLogic::GetViewData().msgs = std::move(msgs);
    // During a roll the window ignores this call, so the lines stay as they were until a later
    // answer.
    if (auto* const view = UIManager::Instance().GetView<FortuneCatView>())
    {
        view->UpdateMsgPanel();
    }
}

} // namespace

std::shared_ptr<const FortuneCatItem> FortuneCatViewData::SynItem()
{
    return FortuneCatHolder::Instance().GetItem();
}

// Drops one digit per place, then takes the last. For 12345, place 2 gives 12345 / 10 / 10 = 123
// and so 3. Places beyond the number give 0, so a win of 88 has 0 at place 4.
int32_t FortuneCatViewData::GetNumAtSpecifyDigitPlace(int32_t place) const
{
    int32_t rest = aRandomNum;
    for (; place > 0; --place)
    {
        rest /= 10;
    }
    return rest % 10;
}

void FortuneCatLogic::ShowView()
{
    SCRIPT_OVERRIDE("FortuneCatLogic", "ShowView");
    if (!IsOpening())
    {
        UIMsgTips::Show(TextKey::ActivityNotStarted);
        return;
    }
    UIManager::Instance().ShowView<FortuneCatView>();
    // Relies on IsOpening() to have ruled out a missing record.
    ReportActivitySeen(RedPointType::FORTUNE_CAT, FortuneCatViewData::SynItem()->cfgId);
}

bool FortuneCatLogic::IsOpening()
{
    SCRIPT_OVERRIDE_RESULT("FortuneCatLogic", "IsOpening");
    const auto item = FortuneCatViewData::SynItem();
    return item && item->Open();
}

FortuneCatViewData& FortuneCatLogic::GetViewData()
{
    return DefaultSingletonPool::Get<FortuneCatViewData>();
}

void FortuneCatLogic::FireData()
{
    SCRIPT_OVERRIDE("FortuneCatLogic", "FireData");
    if (auto* const view = UIManager::Instance().GetView<FortuneCatView>())
    {
        view->UpdateView();
    }
}

// A missing record or a running roll ends the click silently, while the later checks tell the
// player why.
void FortuneCatLogic::OnLotteryBtnClick()
{
    const auto item = FortuneCatViewData::SynItem();
    if (!item || GetViewData().isLottering)
    {
        return;
    }
    const auto next = item->CurSubItem();
    if (!next)
    {
        UIMsgTips::Show(TextKey::NoLotteryDrawsLeft);
        return;
    }
    const auto row = next->Cfg();
    // A draw without a row in the table has no VIP condition.
    if (row && GameData::MainRole()->Vip() < row->vip)
    {
        return OfferCharging();
    }
    // Returns true when the gold falls short, in spite of its name, so the request goes out on
    // false.
    if (!GameUtil::checkEnoughByType(eSpecialItemId::Gold, item->GetLotteryCost()))
    {
        ReqLotteryNumFromServer();
    }
}

void FortuneCatLogic::OnLotteryEnd()
{
    FortuneCatViewData& data = GetViewData();
    // Must come before FireData(): if the activity has ended, UpdateView() closes the window, but
    // not while this is set.
    data.isLottering = false;
    FireData(); // first, since a window that closes now would take the pop-up with it
    const ActivityCfgGoods win{static_cast<int32_t>(eSpecialItemId::Gold), data.aRandomNum};
    ActivityUtil::ShowRewardListPopUpView({win}, false);
}

void FortuneCatLogic::ReqLotteryMsg()
{
    Send(VIEW_OTHER_PLAYER, UpdateMsgs, true);
}
