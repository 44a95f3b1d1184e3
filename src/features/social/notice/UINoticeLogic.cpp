/*
 * Decides when promotions are shown and where two of the main screen's buttons lead. On the first
 * arrival in the city the live promotions go to the UINotice view, which passes on to the
 * announcements when it is left; with no promotions the announcements are asked for directly. One
 * flag, reset at login and logout, keeps this to once per game. The buttons bypass both the queue
 * and the flag, and read their rows by fixed keys.
 */
#include "social/notice/UINoticeLogic.h"

#include "core/GameMainEvent.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "social/MainMsgHelper.h"
#include "social/notice/NoticeMainLogic.h"
#include "social/notice/UINotice.h"
#include "ui/UIManager.h"

using CONFIG_mainmsg::NoticeCfg;

namespace
{

// Rows of the promotions behind the main screen's buttons.
constexpr const char* everyChargeId = "4";
constexpr const char* chargeRewardId = "5";

bool g_arePromotionsShown = false; // they have been shown in this game

// A missing row counts as not live, and the time, level and activity checks must all pass.
bool IsLive(const char* id)
{
    const auto notice = NoticeCfg::GetByKey(id);
    return notice && MainMsgHelper::PassTimeCheck(*notice) && MainMsgHelper::PassLvCheck(*notice) &&
           MainMsgHelper::PassActiCheck(*notice);
}

// Goes straight to the target without opening the picture. It only needs the row to exist; whether
// it is live is for IsLive to tell.
void Follow(const char* id)
{
    if (const auto notice = NoticeCfg::GetByKey(id))
    {
        UINotice::GoOtherView(*notice);
    }
}

} // namespace

int32_t UINoticeLogic::NoticeTypeToInt(NoticeType type)
{
    // Spelled out because the table's numbers are not the enum's: Activity is 1 as an enumerator
    // but 2 in the table, so a cast would pick the wrong rows.
    switch (type)
    {
    case NoticeType::Login:
        return 1;
    case NoticeType::Activity:
        return 2;
    default:
        return 0;
    }
}

void UINoticeLogic::Init()
{
    SCRIPT_OVERRIDE("UINoticeLogic", "Init");
    const auto beginAnew = [] { SetIsFirstShow(false); };
    UIEventMgr::Register(GameMainEvent::OnLogout, beginAnew);
    UIEventMgr::Register(GameMainEvent::OnLogin, beginAnew);
}

void UINoticeLogic::SetIsFirstShow(bool isShown)
{
    g_arePromotionsShown = isShown;
}

void UINoticeLogic::ShowActiWhenFirstTimeIntoMainCity()
{
    SCRIPT_OVERRIDE("UINoticeLogic", "ShowActiWhenFirstTimeIntoMainCity");
    // Set before looking for promotions, so a visit that finds none also uses up the one showing.
    if (std::exchange(g_arePromotionsShown, true))
    {
        return;
    }
    const auto notices = MainMsgHelper::getNoticeTypeList(NoticeTypeToInt(NoticeType::Activity));
    if (notices.empty())
    {
        // With no view there is no Leave to start the announcements, so it is done here.
        return NoticeMainLogic::ShowNoticeInGame();
    }
    ShowActi(notices);
}

void UINoticeLogic::ShowActi(const std::vector<NoticeCfg::Pointer>& notices)
{
    SCRIPT_OVERRIDE("UINoticeLogic", "ShowActi", notices);
    if (auto* const view = UIManager::Instance().ShowView<UINotice>())
    {
        view->ShowActiInfo(notices);
    }
}

bool UINoticeLogic::ActiveEveryCharge()
{
    SCRIPT_OVERRIDE_RESULT("UINoticeLogic", "ActiveEveryCharge");
    return IsLive(everyChargeId);
}

bool UINoticeLogic::ActiveChargeReward()
{
    SCRIPT_OVERRIDE_RESULT("UINoticeLogic", "ActiveChargeReward");
    return IsLive(chargeRewardId);
}

void UINoticeLogic::ShowEveryChargeActi()
{
    SCRIPT_OVERRIDE("UINoticeLogic", "ShowEveryChargeActi");
    Follow(everyChargeId);
}

void UINoticeLogic::ShowChargeRewardActi()
{
    SCRIPT_OVERRIDE("UINoticeLogic", "ShowChargeRewardActi");
    Follow(chargeRewardId);
}
