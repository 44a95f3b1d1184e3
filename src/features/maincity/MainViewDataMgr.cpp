/*
 * Keeps what the street view shares with other screens and passes changes in the player's looks,
 * the statues and the daily gift on to it. ShowMainView() shows the view, draws for the battle
 * button's remark and then renews the subscriptions. The calls that pass something on look up the
 * loaded view each time and do nothing without one. The data manager, the subscriptions and the
 * stream of remarks are separate statics: hiding the view closes only the stream.
 */
#include "maincity/MainViewDataMgr.h"

#include "core/NotificationCenter.h"
#include "core/UIEventMgr.h"
#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "functional/AsynUITask.h"
#include "growth/career/CareerLogic.h"
#include "maincity/MainView.h"
#include "playerdata/GameData.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/tagPlayerData.h"
#include "ui/UIManager.h"
#include "welfare/growth/FightUpTipView.h"
#include "welfare/worship/UIWorshipDataMgr.h"

#include <memory>

namespace UIMainView
{

namespace
{

// Made by the first Instance() and destroyed by Clear(), so a reference taken before Clear() must
// not be used after it.
std::unique_ptr<MainViewDataMgr> s_instance;

RemovalAction s_cancel; // of what keeps the street view up to date
FRP::EventStream<BattleBtnAniCfgHelper::Pointer> s_battleBtnAniStream = nullptr;

MainView* LoadedView()
{
    return UIManager::Instance().GetView<MainView>();
}

} // namespace

MainViewDataMgr& MainViewDataMgr::Instance()
{
    if (!s_instance)
    {
        s_instance = std::make_unique<MainViewDataMgr>();
    }
    return *s_instance;
}

void MainViewDataMgr::Clear()
{
    s_instance.reset();
}

const std::vector<ViewID>& MainViewDataMgr::MainSlideMutexViewIds()
{
    static const std::vector<ViewID> ids{ViewID::RoleList, ViewID::UIItemBag, ViewID::Friend, ViewID::Task,
                                         ViewID::UIDailyView};
    return ids;
}

bool MainViewDataMgr::isMainScene() const
{
    // Both must hold: no window is open, and the active scene has exactly this name.
    return !hasWindow && engine::Scene::ActiveName() == "MainCitynew";
}

void MainViewDataMgr::SetMainScene()
{
    constexpr float Delay = 0.5f;
    // The post comes half a second later. A second call within that time adds another post and
    // doesn't replace the first.
    m_timers +=
        MultiTasks::AsynUITask::Run(Delay, [] { NotificationCenter::PostObserver(eNotification::BackToMainCity); });
}

// Levels below 1 are ignored. After a draw for level 12 another call with 12 changes nothing,
// while 13 draws again.
void MainViewDataMgr::UpdateBattleAniSet(int32_t playerLevel)
{
    if (playerLevel >= 1 && playerLevel != mainViewData.playerLevel)
    {
        mainViewData.playerLevel = playerLevel;
        Draw();
    }
}

void MainViewDataMgr::UpdateBattleAniCfg()
{
    if (mainViewData.sumWeight > 0)
    {
        Draw();
    }
    else
    {
        // This also sets the stored level back to 0, so the next UpdateBattleAniSet() draws even
        // if the player's level is the same.
        mainViewData.resetBattleAniData();
    }
}

void MainViewDataMgr::Draw()
{
    if (mainViewData.sumWeight > 0)
    {
        // The range starts at 1 because 0 means that nothing was drawn.
        mainViewData.randomNum = engine::Random::Instance().Range(1, mainViewData.sumWeight);
    }
}

// --- the street view

void MainViewLogic::ShowMainView(bool resetToMiddle)
{
    // The lookup comes before Show(), so only a view that was already loaded has its camera moved
    // back.
    if (MainView* const view = LoadedView(); view && resetToMiddle)
    {
        view->ResetToMiddle();
    }
    MainView::Show();
    MainViewDataMgr::Instance().UpdateBattleAniSet(GameData::MainRole()->Level());
    Init();
}

void MainViewLogic::Init()
{
    // The earlier subscriptions go first; without this each opening would add another set and
    // every change would be handled several times.
    s_cancel();
    s_cancel = UIEventMgr::Register(PlayerUpdateEvents::UpdateModelID, UpdateModule);
    s_cancel += CareerLogic::RoleModelChangedNotification().Subscribe(UpdateModule);
    s_cancel += UIEventMgr::Register(WorshipEvents::StatueUpdate, updateStatue); // their titles change with it
    s_cancel += View::OnHideEventStream.Subscribe(
        [](ViewID view)
        {
            // The stream reports every view that hides, so others must be passed over.
            if (view == MainView::Id)
            {
                Clear();
            }
        });
}

void MainViewLogic::UpdateModule()
{
    if (MainView* const view = LoadedView())
    {
        view->UpdatePlayerAndPetModel();
        view->UpdateHeadView();
    }
}

void MainViewLogic::UpdateHeadView()
{
    if (MainView* const view = LoadedView())
    {
        view->UpdateHeadView();
    }
}

void MainViewLogic::IsShowDailyGiftView(bool isShow)
{
    if (MainView* const view = LoadedView())
    {
        view->ShowDailyGift(isShow);
    }
}

void MainViewLogic::updateStatue()
{
    if (MainView* const view = LoadedView())
    {
        view->UpdataStatues();
    }
}

void MainViewLogic::AddModuleTo3DRoot(engine::SceneObject* object)
{
    if (MainView* const view = LoadedView())
    {
        view->Add3DModelToBackGround(object);
    }
}

void MainViewLogic::UpdateMainViewBuilder()
{
    if (MainView* const view = LoadedView())
    {
        view->UpdateTitles();
    }
}

void MainViewLogic::ShowFitghtUp(const ScriptValue& fighting)
{
    std::vector<int32_t> values;
    for (const ScriptValue& value : fighting.As<ScriptValue::List>())
    {
        values.push_back(value.As<int32_t>());
    }
    // {5200, 200} is shown, {5200, 5200} is not, and neither is a list with fewer than two values.
    const bool isNews = values.size() > 1 && values[0] != values[1]; // at a login the whole power is new to the client
    if (isNews)
    {
        FightUpTipView::StopAt(values.front());
        FightUpTipView::Show(values);
    }
}

const FRP::EventStream<BattleBtnAniCfgHelper::Pointer>& MainViewLogic::BattleBtnAniStream()
{
    // Whoever subscribed before the view was hidden holds on to a closed stream and must ask here
    // again to hear later remarks.
    if (!s_battleBtnAniStream)
    {
        s_battleBtnAniStream = {};
    }
    return s_battleBtnAniStream;
}

void MainViewLogic::Clear()
{
    FRP::CloseOnceNull(s_battleBtnAniStream);
}

} // namespace UIMainView
