/*
 * Opens the main screen and turns the names of its button handlers into actions. A click arrives
 * as a "MainViewNewCommand" message whose body is looked up in one table; the entry found may ask
 * for an open level, may announce the entrance, and then opens its feature. Constructing
 * MainViewNewLogic registers that command, so the singleton has to exist before the first message
 * is sent. The same constructor subscribes to fashion and magic changes, which only set flags for
 * the stage to read later, and to scene loading, which drops the cached city.
 */
#include "maincity/MainViewNewLogic.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/fortunecat/FortuneCatLogic.h"
#include "activity/limithero/ActivityLimitHeroLogic.h"
#include "activity/shengongbao/ShenGongBaoLogic.h"
#include "arena/UIPVPEntry.h"
#include "campaign/CopySweepLogic.h"
#include "campaign/MainCopyLogic.h"
#include "core/AppFacade.h"
#include "core/GameDebug.h"
#include "core/LoadSceneEvent.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "equipment/inlay/InlayLogic.h"
#include "fashion/FashionEvents.h"
#include "fashion/FashionLogic.h"
#include "growth/taoist/TaoistLogic.h"
#include "guild/GroupMainLogic.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompTypes.h"
#include "hero/roster/RoleListLogic.h"
#include "items/screens/ItemBagLogic.h"
#include "lineup/MainViewEmbattleLogic.h"
#include "magic/MagicEvents.h"
#include "magic/MagicMainLogic.h"
#include "maincity/AssistantMgr.h"
#include "maincity/MainCityTransformCache.h"
#include "net/EntranceEvent.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/UnlockFuncLogic.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "pve/hub/PVEEntryLogic.h"
#include "randomboss/RBMainLogic.h"
#include "shop/draws/GambleCity.h"
#include "shop/market/PrecisionMarketMainLogic.h"
#include "shop/store/StoreMgr.h"
#include "social/friends/UIFriendLogic.h"
#include "social/mail/UIEmailLogic.h"
#include "social/notice/NoticeMainLogic.h"
#include "social/notice/UINoticeLogic.h"
#include "social/ranking/UIRankingLogic.h"
#include "social/settings/NetMsg_Setting.h"
#include "social/settings/UISystemSettingWin.h"
#include "ui/UIManager.h"
#include "vip/VipLogic.h"
#include "vip/VipView.h"
#include "welfare/fresher/FrshActLoigc.h"
#include "welfare/gift/UIDailyGifLogic.h"
#include "welfare/growth/UIFightUpMainViewLogic.h"
#include "welfare/sign/UISignLogic.h"
#include "welfare/tasks/TaskView.h"
#include "worldboss/WBMainViewLogic.h"

#include <optional>
#include <unordered_map>

using GameFramework::AppFacade;

namespace
{

// At the highest VIP level there is no next one to show, so the player lands in GambleCity
// instead. With a maximum of 15, for example, level 3 shows the privileges of level 4 and level 15
// goes to GambleCity.
void ShowPrivilegesOfNextLevel()
{
    const int32_t level = GameData::MainRole()->Vip();
    if (level == VipView::MAX_VIP())
    {
        GambleCity::Show();
    }
    else
    {
        VipLogic::ShowVipPrivilegeView(level + 1);
    }
}

/// What a button of the main screen does.
struct Route
{
    // Run last, after the gate and the entrance. Execute calls it unchecked, so an entry without
    // it would throw std::bad_function_call.
    std::function<void()> open;
    // NONE skips the check, which is what entries that name only an action get by default.
    eOpenLevelType gate = eOpenLevelType::NONE;
    std::optional<ViewID> entrance{}; // how requests will name the way the player came
};

// Built on the first call and kept for the whole run, so a reference into it stays valid. The keys
// must match the handler names the screen sends letter by letter. An entry lists action, gate and
// entrance in that order, so one with an entrance but no gate, such as OnClickBtnRole, has to
// spell out NONE.
const std::unordered_map<std::string, Route>& Routes()
{
    using enum eOpenLevelType;
    static const std::unordered_map<std::string, Route> routes{
        {"OnClickBtnBattle",
         {[]
          {
              // Emptied before the view opens, so nothing left from an earlier visit goes along.
              CopySweepItemInfo::Clear();
              MainCopyLogic::ShowNormalCopyView();
          },
          NONE, ViewID::MainView}},
        {"OnClickBtnBackPack", {[] { ItemBagLogic::ShowBagView(ItemBag::None); }, BAG, ViewID::UIItemBag}},
        {"OnClickBtnTaoist", {[] { TaoistLogic::ShowTaoistView(); }}},
        {"OnClickBtnMagic", {[] { MagicMainLogic::Show(); }}},
        {"OnClickBtnNotice", {[] { NoticeMainLogic::ShowNoticeFromClickEvent(); }}},
        {"OnClickBtnFashion", {[] { FashionLogic::ShowFashionView(); }}},
        {"OnClickBtnEmail", {[] { UIEmailLogic::Show(); }}},
        {"OnClickBtnSetUp", {[] { UISystemSettingWin::Show(); }}},
        {"OnClickBtnGroup", {[] { GroupMainLogic::ShowGuildEntry(); }}},
        {"OnClickBtnFriend", {[] { UIFriendLogic::Show(); }}},
        {"OnClickBtnTask", {[] { TaskView::Show(); }, TASK, ViewID::Task}},
        {"OnClickBtnRole", {[] { RoleListLogic::Show(); }, NONE, ViewID::Role}},
        {"OnClickBtnRanking", {[] { UIRankingLogic::Show(); }}},
        {"OnClickBtnShenGongBao", {[] { ShenGongBaoLogic::Show(); }}},
        {"OnClickBtnSign", {[] { UISignLogic::RequestShowSign(); }}},
        {"OnClickBtnStore", {[] { StoreMgr::ShowStoreView(eStoreType::General, false); }}},
        {"OnClickBtnGamble", {[] { GambleCity::Show(); }}},
        {"OnClickBtnFortuneCat", {[] { FortuneCatLogic::ShowView(); }}},
        {"OnClickBtnLoginReward", {[] { ActivityMainLogic::Show({}); }}},
        {"OnClickBtnSevenDays", {[] { UIDailyGifLogic::Show(); }}},
        {"OnClickBtnActivity", {[] { FrshActLoigc::Show(); }, NONE, ViewID::FrshAct}},
        {"OnClickBtnFirstRecharge", {ShowPrivilegesOfNextLevel}},
        {"OnClickBtn_Strong", {[] { UIFightUpMainViewLogic::Show(); }}},
        {"OnClickBtnPreferential", {[] { PrecisionMarketMainLogic::Show(); }}},
        {"OnClickBtnLittleHelper", {[] { UIMainView::AssistantMgr::GoToCurrentFunc(); }}},
        {"OnClickBtnVip", {[] { VipLogic::ShowViewByInt(1); }}},
        {"OnClickBtnHead", {[] { NetMsg_Setting::SendGetData(); }}},
        {"OnClickBtnExercise", {[] { PVEEntryLogic::show(); }, MAINVIEW_TRIAL}},
        {"OnClickBtnArena", {[] { UIPVPEntry::Show(); }, ARENA}},
        {"OnClickBtnFormation", {[] { MainViewEmbattleLogic::ShowView(); }}},
        {"OnClickBtnUnlock", {[] { UnlockFuncLogic::OnUnlockClickMainView(); }}},
        {"OnClickBtnLimit", {[] { ActivityLimitHeroLogic::ShowView(); }}},
        {"OnClickBtnRandomBoss", {[] { RBMainLogic::RequestAndShow(); }}},
        {"OnClickBtnGroupCompetition", {[] { GCompMainLogic::ShowView(); }}},
        {"OnClickBtnWorldBoss", {[] { WBMainViewLogic::showView(); }}},
        {"OnClickBtnEveryRecharge", {[] { UINoticeLogic::ShowEveryChargeActi(); }}},
        {"OnClickBtnRechargeReward", {[] { UINoticeLogic::ShowChargeRewardActi(); }}},
        {"OnClickBtnInlay", {[] { InlayLogic::show(GameData::MainRole()->TemplateId()); }}},
        // Sent whenever the main screen refreshes its buttons: the guild competition's icon does so too.
        {"BtnGroupCompetitionParent", {[] { UIEventMgr::Raise(GCompEvent::UpdateComponent); }}},
    };
    return routes;
}

} // namespace

MainViewNewLogic::MainViewNewLogic()
{
    AppFacade::Instance().RegisterCommand<MainViewNewCommand>("MainViewNewCommand");
    // The handlers capture this; m_registrations holds what takes them off again, so it belongs to
    // the same object.
    m_registrations += UIEventMgr::Register(FashionChangedEvent::FashionChanged, [this] { fashionHaveChanged = true; });
    m_registrations += UIEventMgr::Register(MagicViewEvent::NORMAL_CHANGE_MAGIC, [this] { magicHaveChanged = true; });
    // Cleared as soon as a scene starts to load, so that the cached city isn't carried over into
    // the next one.
    m_registrations +=
        UIEventMgr::Register(LoadSceneEvent::startToLoad, [] { MainCityTransformCache::maincityCache = nullptr; });
}

void MainViewNewLogic::ShowMainView(MainViewNewOpenStateEnum state)
{
    SCRIPT_OVERRIDE("MainViewNewLogic", "ShowMainView", state);
    UIManager::Instance().ShowView(ViewID::UI_MainViewNew);
    // Raised after ShowView, so the view has been asked for before the event reaches its
    // listeners. Normal raises nothing; OpenSmallGrid goes out as the event itself.
    if (state != MainViewNewOpenStateEnum::Normal)
    {
        UIEventMgr::Raise(state);
    }
}

void MainViewNewLogic::TestClientToLuaFunction(const std::string& text, int32_t number)
{
    SCRIPT_OVERRIDE("MainViewNewLogic", "TestClientToLuaFunction", text, number);
    GameDebug::Log(fmt::format("{}  {}", text, number));
}

void MainViewNewCommand::Execute(const GameFramework::Message& message)
{
    // Names without an entry end here without any effect, so a misspelt handler shows up only as a
    // button that does nothing.
    const auto found = Routes().find(message.Body.As<std::string>());
    if (found == Routes().end())
    {
        return;
    }
    const Route& route = found->second;
    // With TASK still closed, OnClickBtnTask stops here: no entrance is raised and no view opens.
    // OnClickBtnRole has NONE and goes straight on.
    if (route.gate != eOpenLevelType::NONE && !OpenLevelLimitHelper::CheckOpenIsTips(route.gate, true))
    {
        return;
    }
    // Must come before open, so that requests sent while the feature opens already name this
    // entrance.
    if (route.entrance)
    {
        UIEventMgr::Raise(EntranceEvent::Entrance, *route.entrance);
    }
    route.open();
}
