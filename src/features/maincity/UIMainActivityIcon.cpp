/*
 * Ties the city view's activity buttons to the screens they open and to their red marks, and tells
 * when an icon may be seen. One table of icons and paths serves clicks, marks and visibility
 * alike. The constructor binds the clicks, lays out the row and then subscribes the marks. The
 * static questions look at the player's level and, for some icons, at the state of the feature;
 * they touch no widget, and SetActiveType is what carries an answer over to the screen.
 */
#include "maincity/UIMainActivityIcon.h"

#include "activity/ActivityIconUnlockHelper.h"
#include "activity/centre/ActivityMainLogic.h"
#include "activity/limithero/ActivityLimitHeroLogic.h"
#include "activity/shengongbao/ShenGongBaoLogic.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Layout.h"
#include "functional/AsynUITask.h"
#include "maincity/HotPoint.h"
#include "net/EntranceEvent.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroRecords.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIUtility.h"
#include "vip/FirstChargeLogic.h"
#include "welfare/fresher/FrshActLoigc.h"
#include "welfare/gift/UIDailyGifLogic.h"
#include "welfare/sign/UISignLogic.h"

#include <algorithm>
#include <string>

using engine::SceneObject;

namespace
{

struct Icon
{
    eActivityIcon icon;
    const char* path; // of the place that holds the button and its mark
};
// Paths start at the icon root given to the constructor. The clickable part is a child named
// Button, so limitHero is clicked at offset/GridContent/LimitButton/Button, while hiding and marks
// work on the place above it.
constexpr Icon Icons[] = {
    {eActivityIcon::loginReward, "offset/GridContent/LoginRewardButton"},
    {eActivityIcon::recharge, "offset/GridContent/RechargeButton"},
    {eActivityIcon::activity, "offset/GridContent/ActivityButton"},
    {eActivityIcon::sign, "offset/GridContent/SignButton"},
    {eActivityIcon::sevenDays, "offset/GridContent/SevenDaysButton"},
    {eActivityIcon::limitHero, "offset/GridContent/LimitButton"},
    {eActivityIcon::shengongbao, "offset/GridContent/ShenGongBaoButton"},
};

// Null for an icon that has no row in the table, which lets SetActiveType pass over icons without
// a button here.
SceneObject* PlaceOf(SceneObject& icons, eActivityIcon icon)
{
    const auto found = std::ranges::find(Icons, icon, &Icon::icon);
    return found != std::end(Icons) ? icons.FindChild(found->path) : nullptr;
}

// Without base info for the main role the answer is no, so icons count as locked until the
// player's data is there.
bool IsUnlocked(eActivityIcon icon)
{
    const auto base = GameData::Instance().GetRoleBaseInfobyDataHolder(GameData::GetMainRoleUserIDbyDataHolder());
    return base && ActivityIconUnlockHelper::CheckActivityIconActive(icon, base->level);
}

/// The activity centre has a mark only for activities of its own.
bool IsForAnActivity(const RedPointNode& node)
{
    // A node with only the id "default", or with no id at all, gives false; "default" together
    // with one other id gives true, provided the node is shown.
    const std::vector<std::string> ids = node.GetNodeIdList();
    return node.IsShow() && std::ranges::any_of(ids, [](const std::string& id) { return id != "default"; });
}

} // namespace

UIMainActivityIcon::UIMainActivityIcon(SceneObject& iconGo) : m_iconGo(&iconGo)
{
    BindButtons();
    RepositionNow();
    SetRedPointState();
}

void UIMainActivityIcon::BindButtons()
{
    // The row found is used without a test, so an icon must have its row in the table before it is
    // bound here.
    const auto bind = [this](eActivityIcon icon, std::function<void()> onClick)
    {
        UIUtility::SetClick(*m_iconGo, std::ranges::find(Icons, icon, &Icon::icon)->path + std::string("/Button"),
                            std::move(onClick));
    };
    bind(eActivityIcon::loginReward, [] { ActivityMainLogic::Show({}); });
    bind(eActivityIcon::recharge, FirstChargeLogic::ShowView);
    bind(eActivityIcon::activity,
         [&]
         {
             UIEventMgr::Raise(EntranceEvent::Entrance, ViewID::FrshAct);
             FrshActLoigc::Show();
         });
    bind(eActivityIcon::sign, UISignLogic::RequestShowSign);
    bind(eActivityIcon::sevenDays, [] { UIDailyGifLogic::Show(); });
    bind(eActivityIcon::shengongbao, ShenGongBaoLogic::Show);
    bind(eActivityIcon::limitHero, ActivityLimitHeroLogic::ShowView);
}

void UIMainActivityIcon::SetRedPointState()
{
    const auto follow = [this](eActivityIcon icon, RedPointType type)
    { HotPoint::Follow(type, PlaceOf(*m_iconGo, icon)); };
    follow(eActivityIcon::activity, RedPointType::HOME_WINDOW_OPEN_GIGT);
    follow(eActivityIcon::sign, RedPointType::HOME_WINDOW_SIGN_IN);
    follow(eActivityIcon::sevenDays, RedPointType::HOME_WINDOW_SEVER_GIFT);
    follow(eActivityIcon::limitHero, RedPointType::LIMIT_HERO);
    follow(eActivityIcon::shengongbao, RedPointType::EVIL_BAO_ARRIVE);

    SceneObject* const centre = PlaceOf(*m_iconGo, eActivityIcon::loginReward);
    // This mark needs a filter of its own, so it subscribes directly instead of through Follow.
    // The callback holds a reference to the place and not to this object.
    RedPointManager::Instance().AddRedPointEvent(RedPointType::HOME_WINDOW_ACTIVITY, centre,
                                                 [centre = engine::Ref(centre)](const RedPointNode& node)
                                                 { HotPoint::Show(centre.Get(), IsForAnActivity(node)); });
}

void UIMainActivityIcon::SetActiveType(eActivityIcon icon, bool isActive)
{
    if (!m_iconGo)
    {
        return;
    }
    if (SceneObject* const place = PlaceOf(*m_iconGo, icon))
    {
        place->SetActive(isActive);
        // Laid out at once, so that the grid fits the changed set of buttons before the row around
        // it is measured.
        UIUtility::Find<engine::Grid>(*m_iconGo, "offset/GridContent")->LayOutNow();
    }
    // The row around the grid settles once its widgets have.
    MultiTasks::AsynUITask::Run(
        [icons = m_iconGo]
        {
            // The task runs later with its own copy of the reference and tests it again, since the
            // view may have closed meanwhile.
            if (icons)
            {
                UIUtility::Find<engine::Table>(*icons, "offset")->LayOutNow();
            }
        });
}

void UIMainActivityIcon::RepositionNow()
{
    UIUtility::Find<engine::Table>(*m_iconGo, "offset")->LayOutNow();
}

bool UIMainActivityIcon::ActiveActivityIcon()
{
    return IsUnlocked(eActivityIcon::activity) && FrshActDataMgr::FrshActOpen();
}

bool UIMainActivityIcon::ActiveLoginRewardIcon()
{
    return IsUnlocked(eActivityIcon::loginReward) && ActivityMainLogic::CheckHasActivityOpen();
}

bool UIMainActivityIcon::ActiveSevenDayIcon()
{
    return IsUnlocked(eActivityIcon::sevenDays) && UIDailyGifLogic::CheckDailyGiftOpen();
}

bool UIMainActivityIcon::ActiveRechargeIcon()
{
    // The other way round from its neighbours: this icon goes once the first charge is finished.
    return IsUnlocked(eActivityIcon::recharge) && !FirstChargeLogic::HasFirstChargeFinish();
}

bool UIMainActivityIcon::ActiveLimitHeroIcon()
{
    return IsUnlocked(eActivityIcon::limitHero) && ActivityLimitHeroLogic::IsOpen();
}

bool UIMainActivityIcon::ActiveSignIcon()
{
    return IsUnlocked(eActivityIcon::sign);
}

bool UIMainActivityIcon::ActivShenGongBaoIcon()
{
    return IsUnlocked(eActivityIcon::shengongbao);
}
