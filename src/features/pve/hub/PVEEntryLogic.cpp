/*
 * Keeps the hub's last activity list and leads the player into a kind of battles. updateView
 * stores a list and redraws the hub if it is showing, while PVEBackSend asks the server for a new
 * one. GoIntoPve shows the hub, sends the kind's request and remembers the kind; the next ShowView
 * uses that memory once, to choose between that kind and the hub. The state between these calls is
 * one HubState in the default singleton pool.
 */
#include "pve/hub/PVEEntryLogic.h"

#include "campaign/CopyCfg.h"
#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "engine/time/Clock.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PveService/PveService.pb.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "pve/hub/NetMsg_Pve.h"
#include "pve/hub/NetMsg_Trial.h"
#include "pve/hub/UIPVEEntryView.h"
#include "pve/tower/NetMsg_Tower.h"
#include "pve/trials/PVETrialLogic.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

namespace
{

constexpr float RefreshInterval = 3; // seconds

/// What the hub knows of the player.
struct HubState
{
    PVEEntryLogic::Activities activities;
    int32_t enteredType = 0;           // the kind that he went into past the hub; 0 for none
    // One interval below zero lets the first request pass even at game time 0: 0 - (-3) = 3 meets
    // the limit.
    float lastSend = -RefreshInterval; // game time
};

HubState& State()
{
    return DefaultSingletonPool::Get<HubState>();
}

} // namespace

// --- the hub

void PVEEntryLogic::show()
{
    SCRIPT_OVERRIDE("PVEEntryLogic", "show");
    UIManager::Instance().ShowView<UIPVEEntryView>();
}

void PVEEntryLogic::OnButtonBackClose(engine::SceneObject& button)
{
    SCRIPT_OVERRIDE("PVEEntryLogic", "OnButtonBackClose", &button);
    UIManager::Instance().CloseView<UIPVEEntryView>();
}

const PVEEntryLogic::Activities& PVEEntryLogic::Known()
{
    return State().activities;
}

void PVEEntryLogic::updateView(const Activities& activities)
{
    SCRIPT_OVERRIDE("PVEEntryLogic", "updateView", activities);
    // Stored even while the hub is not showing, so that Known returns the latest list.
    State().activities = activities;
    auto* const view = UIManager::Instance().GetView<UIPVEEntryView>();
    if (view && view->IsOnShowing())
    {
        view->initData(activities);
    }
}

void PVEEntryLogic::PVEBackSend()
{
    SCRIPT_OVERRIDE("PVEEntryLogic", "PVEBackSend");
    const float now = engine::Clock::GameTime();
    // After a request at 10.0 s, a call at 12.5 is dropped and one at 13.0 passes. Dropped calls
    // are not made up for later. The time is taken at sending, so a request that gets no reply
    // also uses up the interval.
    if (now - State().lastSend >= RefreshInterval)
    {
        NetMsg_Pve::SendMsgPveInfo();
        State().lastSend = now;
    }
}

void PVEEntryLogic::ShowView(const Activities& activities)
{
    SCRIPT_OVERRIDE("PVEEntryLogic", "ShowView", activities);
    updateView(activities);
    // Read and cleared in one step, so the kind is used for one ShowView only; without a new
    // GoIntoPve the next call finds 0.
    const int32_t entered = std::exchange(State().enteredType, 0);
    // The kind must be in the list with no wait left: 0 remaining seconds lets him in, 1 sends him
    // to the hub.
    const bool canFight =
        std::ranges::any_of(activities, [entered](const auto& activity)
                            { return activity->copytpe() == entered && activity->remainseconds() < 1; });
    // Only the kind was remembered, so this request goes out with a default target.
    canFight ? sendMsgByCopyType(entered) : show();
}

// --- into a kind

void PVEEntryLogic::GoIntoPveWithLvCheck(int32_t copyType, const TrialTarget& target)
{
    SCRIPT_OVERRIDE("PVEEntryLogic", "GoIntoPveWithLvCheck", copyType, target);
    const int32_t level = OpenLevelLimitHelper::GetMinOpenLevel(GetOpenLevelType(copyType));
    // A level equal to the gate passes. Below it the player gets the message, and nothing is
    // opened or sent.
    if (GameData::MainRole()->Level() < level)
    {
        UIMsgTips::Show(FormatText(Text(TextKey::TrialOpensAtLevel), level));
        return;
    }
    GoIntoPve(copyType, target);
}

void PVEEntryLogic::GoIntoPve(int32_t copyType, const TrialTarget& target)
{
    SCRIPT_OVERRIDE("PVEEntryLogic", "GoIntoPve", copyType);
    // The hub comes first, so that it lies behind the kind's window.
    show();
    sendMsgByCopyType(copyType, target);
    // Waits for the next ShowView; another GoIntoPve before that overwrites it.
    State().enteredType = copyType;
}

void PVEEntryLogic::sendMsgByCopyType(int32_t copyType, const TrialTarget& target)
{
    // A reference, so the cases below write PVETrialLogic's own field. They must do so before
    // sending, because NetMsg_Trial reads it when the reply arrives. Kinds that are not trials
    // leave it untouched.
    int32_t& shownTrials = PVETrialLogic::Instance().showType;
    switch (copyType)
    {
    case CopyType::COPY_TYPE_TRIAL:
        shownTrials = copyType;
        return NetMsg_Trial::SendTrailValley();
    case CopyType::COPY_TYPE_FORTUNE:
        shownTrials = copyType;
        return NetMsg_Trial::SendMsgOfTrialData();
    case CopyType::COPY_TYPE_CELESTIAL:
        shownTrials = copyType;
        return NetMsg_Trial::SendMsgOfCelestialData(target);
    case CopyType::COPY_TYPE_TOWER:
        return NetMsg_Tower::SendMsgGetTowerPanel();
    case CopyType::COPY_TYPE_WARFARE:
        return NetMsg_UnendingWar::getInfoRequest();
    case CopyType::COPY_TYPE_BATTLETOWER:
        return BattleTowerMainViewLogic::ShowBattleTowerMainView();
    default:
        return;
    }
}

// --- levels

int32_t PVEEntryLogic::getMineOpenLevel()
{
    std::vector<int32_t> levels;
    for (const auto& entry : CopyInfoCfgHelper::Instance().GetPVECopyEntryList())
    {
        levels.push_back(OpenLevelLimitHelper::GetMinOpenLevel(GetOpenLevelType(entry->copyType)));
    }
    // Gates of 20, 35 and 28 give 20. The empty case is caught first because std::ranges::min
    // needs at least one element.
    return levels.empty() ? -1 : std::ranges::min(levels);
}

eOpenLevelType PVEEntryLogic::GetOpenLevelType(int32_t copyType)
{
    switch (copyType)
    {
    case CopyType::COPY_TYPE_FORTUNE:
        return eOpenLevelType::TRIAL;
    case CopyType::COPY_TYPE_CELESTIAL:
        return eOpenLevelType::CELETRIAL;
    case CopyType::COPY_TYPE_TOWER:
        return eOpenLevelType::TOWER;
    case CopyType::COPY_TYPE_WARFARE:
        return eOpenLevelType::COPY_TYPE_WARFARE;
    case CopyType::COPY_TYPE_BATTLETOWER:
    case CopyType::COPY_TYPE_BattleTower_Boss:
        return eOpenLevelType::BATTLETOWER;
    // COPY_TYPE_TRIAL ends up here, and so does each kind not named above; a new kind with its own
    // gate needs a case.
    default:
        return eOpenLevelType::TRIAL2;
    }
}
