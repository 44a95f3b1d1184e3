/*
 * Finds the first suggestion in the published list that isn't in the shared list of ignored ones.
 * getCurEvent only looks, while GetEventAndIgnore also marks the suggestion as shown, so that the
 * next call moves on. Following a suggestion ends in one switch that opens the matching screen,
 * reached directly from GoToCurrentFunc or through the confirm button of AssistantView.
 */
#include "maincity/AssistantMgr.h"

#include "campaign/MainCopyLogic.h"
#include "core/PSingleton.h"
#include "core/UIEventMgr.h"
#include "equipment/fix/FixEquipMainLogic.h"
#include "growth/levels/FastUpgradeLogic.h"
#include "growth/taoist/TaoistLogic.h"
#include "hero/panel/RoleLogic.h"
#include "maincity/AssistanceDataHolder.h"
#include "maincity/AssistantView.h"
#include "net/EntranceEvent.h"
#include "shop/draws/GambleCity.h"
#include "welfare/sign/UISignLogic.h"
#include "welfare/tasks/TaskView.h"

#include <algorithm>
#include <vector>

namespace UIMainView
{

namespace
{

using EventID = Assistant::EventID;

/// Shown since the last battle.
struct ShownEvents : PSingleton<ShownEvents>
{
    std::vector<EventID> events;
};

std::vector<EventID>& IgnoreEvents()
{
    return ShownEvents::Instance().events;
}

bool IsIgnored(EventID event)
{
    return std::ranges::find(IgnoreEvents(), event) != IgnoreEvents().end();
}

// Gives an empty string both when no data has arrived and when the suggestion has no parameter.
std::string HeroFor(EventID event)
{
    const auto data = AssistanceDataHolder::Instance().get();
    return data ? data->GetParam(event) : std::string();
}

} // namespace

// Keeps the server's order: of Sign, GetItem, GotoCopy with Sign ignored it gives GetItem, and
// with all three ignored, or an empty list, Invaild.
EventID AssistantMgr::getCurEvent()
{
    const std::vector<EventID> events = AssistanceDataHolder::IDStream().Sample();
    const auto next = std::ranges::find_if_not(events, IsIgnored);
    return next != events.end() ? *next : EventID::Invaild;
}

EventID AssistantMgr::GetEventAndIgnore()
{
    const EventID event = getCurEvent();
    if (event != EventID::Invaild)
    {
        // Must precede the refresh below, whose listeners would otherwise still find this
        // suggestion.
        IgnoreEvents().push_back(event);
        // The list can't be empty here, as the event came from it. With Sign and GotoCopy, taking
        // Sign fires nothing and taking GotoCopy does, so listeners aren't told of each step in
        // between.
        if (AssistanceDataHolder::IDStream().Sample().back() == event)
        {
            AssistanceDataHolder::refresh(); // nothing is left
        }
    }
    return event;
}

// Marks nothing as shown, so it can be asked as often as needed.
std::string AssistantMgr::CurrentFuncTip()
{
    const auto row = Assistant::GetByKey(getCurEvent());
    return row ? row->Title : std::string();
}

void AssistantMgr::GoToCurrentFunc()
{
    const EventID event = GetEventAndIgnore();
    // By now the event counts as shown, even if the table has no row for it and nothing opens.
    if (Assistant::GetByKey(event))
    {
        AssistantFuncCallback(event);
    }
}

void AssistantMgr::AssistantFuncCallback(EventID event)
{
    // There is no default case, so a new EventID opens nothing until it gets a case here.
    switch (event)
    {
    case EventID::Invaild:
        return;
    case EventID::Sign:
        return UISignLogic::RequestShowSign();
    case EventID::GetItem:
        return GambleCity::Show();
    case EventID::HeroAdvance:
        return RoleLogic::ShowForAssistantUpgradeStar();
    case EventID::TakeUpEquip:
        return RoleLogic::ShowForAssistantWearEquip();
    case EventID::DailyQuest:
        TaskView::Show();
        return;
    case EventID::UpdateSkill:
        return RoleLogic::ShowForAssistantUpgradeSkill();
    case EventID::HeroLevelUp:
        return FastUpgradeLogic::ShowMinimumExpHero();
    case EventID::GotoCopy:
        return MainCopyLogic::ShowNormalCopyView();
    case EventID::FixEquipUp:
        return FixEquipMainLogic::Show(true, HeroFor(event));
    case EventID::FixEquipAdvance:
        return FixEquipMainLogic::Show(false, HeroFor(event));
    case EventID::GotoTaoist:
        return TaoistLogic::ShowTaoistView();
    }
}

void AssistantMgr::ShowAssitanceView()
{
    UIEventMgr::Raise(EntranceEvent::Entrance, ViewID::AssistantView);
    // The view takes the suggestion itself when it shows and hands it back on confirm; calling
    // GetEventAndIgnore here too would skip one.
    AssistantView::Show(AssistantFuncCallback);
}

void AssistantMgr::ResetIgnoreEvents()
{
    IgnoreEvents().clear();
}

} // namespace UIMainView
