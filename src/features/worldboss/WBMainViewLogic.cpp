/*
 * Leads the player between the city, the boss window and the lobby, and sends him back to the city
 * when the fight is not on. Both ways into the lobby meet in EnterLobby, which looks at the held
 * record once more, since the state may have changed since the button was drawn or the request was
 * sent. The open window also gets its regular update requests from here.
 */
#include "worldboss/WBMainViewLogic.h"

#include "core/LoadSceneLogic.h"
#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "lobby/SaloonMgr.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "protocol/saloonService/saloonService.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBBossPanels.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBMainView.h"

#include <fmt/format.h>

using InterLayer::LoadSceneLogic;

namespace
{

void GoTo(std::string_view scene)
{
    // A request made during loading is dropped, not queued, even if it names another scene.
    if (LoadSceneLogic::Loading().empty()) // whoever asks again and again is on his way already
    {
        LoadSceneLogic::Show(std::string(scene), true);
    }
}

void EnterLobby(bool isInCity)
{
    const auto boss = WBDataHolder::Instance().Get();
    if (!boss || (boss->state != WBState::PreStart && boss->state != WBState::FightStart))
    {
        engine::Log::Info("进入世界boss备战区时发现已经不在战斗状态");
        return GoTo(SceneType::MainCity);
    }
    // The saloon has to be set up for this kind of fight before it is entered; the scene follows
    // from the callback.
    SaloonMgr::NewSaloon(saloonService::WorldBoss);
    SaloonMgr::Enter(
        [isInCity]
        {
            if (isInCity)
            {
                // Has to come before GoTo, while the city's views are still showing. Coming from a
                // fight there are none of them to save.
                UIManager::Instance().SaveCurrentShowViews(GameSceneType::MainCity);
            }
            GoTo(SceneType::WorldBossScene);
        });
}

} // namespace

void WBMainViewLogic::showView()
{
    SCRIPT_OVERRIDE("WBMainViewLogic", "showView");
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::WORLD_BOSS, true))
    {
        return;
    }
    NetMsg_WorldBoss::Send(NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::Enter),
                           [](const auto&)
                           {
                               // The reply itself is not read: the callback relies on the holder
                               // being up to date by now, and an empty one means there is no boss.
                               if (WBDataHolder::Instance().Get())
                               {
                                   UIManager::Instance().ShowView<WBMainView>();
                               }
                               else
                               {
                                   UIMsgTips::Show(TextKey::NoWorldBossYet);
                               }
                           });
}

void WBMainViewLogic::TimerUpdate(int32_t second)
{
    SCRIPT_OVERRIDE("WBMainViewLogic", "TimerUpdate");
    constexpr int32_t UpdateInterval = 5; // seconds

    if (second % UpdateInterval == 0 && WBDataHolder::Instance().Get())
    {
        NetMsg_WorldBoss::RequestUpdate([] {});
    }
}

void WBMainViewLogic::EnterReadyZone()
{
    EnterLobby(true);
}

void WBMainViewLogic::CheckAndEnterFightReadyView()
{
    SCRIPT_OVERRIDE("WBMainViewLogic", "CheckAndEnterFightReadyView");
    if (WBDataHolder::Instance().isFightState() && PresentWorldBoss::Get()) // without his rows the lobby is empty
    {
        // If the request fails, the last callback still takes the player to the city; without it
        // he would stay where the fight left him.
        NetMsg_WorldBoss::Send(
            NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::Enter), [](const auto&) { EnterLobby(false); },
            [] { GoTo(SceneType::MainCity); });
    }
    else
    {
        GoTo(SceneType::MainCity);
    }
}

std::string WBMainViewLogic::GetTenThousandStr(int64_t count)
{
    constexpr int64_t TenThousand = 10'000;
    constexpr int64_t HundredMillion = TenThousand * TenThousand;
    if (count < TenThousand)
    {
        return std::to_string(count);
    }
    const bool isLarge = count >= HundredMillion;
    // Counts in tenths of the unit and cuts off the rest: 12,345 / 1,000 gives 12 and "1.2万",
    // 20,000 gives 20 and "2万", 99,999,999 gives "9999.9万", and 150,000,000 / 10,000,000 gives 15
    // and "1.5亿".
    const int64_t tenths = count / ((isLarge ? HundredMillion : TenThousand) / 10);
    const std::string number =
        tenths % 10 == 0 ? std::to_string(tenths / 10) : fmt::format("{}.{}", tenths / 10, tenths % 10);
    return number + (isLarge ? "亿" : "万");
}
