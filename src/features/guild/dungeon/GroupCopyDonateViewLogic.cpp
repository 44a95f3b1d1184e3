/*
 * Checks a donation, sends it and adds its bonus locally after the reply. ShowView stores the
 * level, its bonus and the callback in the singleton, where the window and DonateAction read them.
 * A donation passes the table, limit and gold checks, in that order, before anything is sent.
 */
#include "guild/dungeon/GroupCopyDonateViewLogic.h"

#include "core/ScriptOverride.h"
#include "guild/dungeon/GroupCopyDonateView.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/Format.h"

void GroupCopyDonateViewLogic::ShowView(int32_t currentValue, int32_t levelId, std::function<void()> whenDonated)
{
    SCRIPT_OVERRIDE("GroupCopyDonateViewLogic", "ShowView", currentValue, levelId, whenDonated);
    // Has to precede the opening, because the view's OnActive reads curDonateValue.
    Instance().InitData(currentValue, levelId, std::move(whenDonated));
    UIManager::Instance().ShowView<GroupCopyDonateView>();
}

void GroupCopyDonateViewLogic::InitData(int32_t currentValue, int32_t levelId, std::function<void()> whenDonated)
{
    curDonateValue = currentValue;
    levelID = levelId;
    callBack = std::move(whenDonated);
}

void GroupCopyDonateViewLogic::DonateAction(int32_t count)
{
    constexpr int32_t MAX_VALUE = 100;
    const auto donation = GroupCopyDonateCfgHelper::Instance().GetCfg(std::to_string(count));
    if (!donation)
    {
        UIMsgTips::Show(FormatText("配置错误，无法找到赞助{0}次数据", count));
        return;
    }
    if (curDonateValue >= MAX_VALUE)
    {
        return UIMsgTips::Show(TextKey::BonusIsHighest);
    }
    // The sum may reach the limit but not pass it: 90 + 10 is sent, 95 + 10 is refused.
    if (curDonateValue + donation->increValue > MAX_VALUE)
    {
        return UIMsgTips::Show(TextKey::DonationExceedsBonus);
    }
    // A true result ends the attempt here, before a request is made.
    if (GameUtil::checkEnoughByType(eSpecialItemId::Gold, donation->gold))
    {
        return;
    }
    auto request = NetMsg_GroupCopyCmd::getCmdReqMsg(GroupCopyCmd::BUFF_DONATE);
    request.mutable_donatedata()->set_level(std::to_string(levelID));
    request.mutable_donatedata()->set_donatetime(count);
    const auto done = [level = levelID, value = donation->increValue](const GroupCopyCmd::GroupCopyCmdRspMsg& reply)
    {
        GroupCopyDonateViewLogic& now = Instance();
        // The window may have been opened for another level since the request, and that level's
        // bonus must not grow by this donation. The view may be closed by now too, so it is looked
        // up afresh.
        if (now.levelID == level)
        {
            now.curDonateValue += value;
        }
        if (auto* const view = UIManager::Instance().GetView<GroupCopyDonateView>())
        {
            view->UpdateView();
        }
        if (now.callBack)
        {
            now.callBack();
        }
        UIMsgTips::Show(reply.tipmsg());
    };
    NetMsg_GroupCopyCmd::send(request, done);
}
