/*
 * Looks once per late frame which screen is shown, logs a change and runs onMainScreen on arrival
 * there. m_place follows each change, also to the empty name between screens, while m_reached
 * keeps the last named place and no longer changes after the main screen.
 */
#include "app/Journey.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "ui/UIManager.h"

#include <utility>

namespace
{

/// Where the client is, as a person calls it; empty between two screens.
std::string Place()
{
    const UIManager& views = UIManager::Instance();
    const ViewID view = views.GetCurrentShownViewId();
    if (views.IsOnShowing(ViewID::UIUpdate)) // beside the others
    {
        return "update";
    }
    switch (view)
    {
    case ViewID::Invaild:
    case ViewID::UILoginBackGound: // behind the others
        return {};
    case ViewID::UILoginAndRegist:
    case ViewID::UI_SDKLogin:
        return "login form";
    case ViewID::UILoadGame:
        return "load game";
    case ViewID::CreateRole:
        return "role creation";
    case ViewID::UI_MainViewNew:
        return std::string(Journey::MainScreen);
    default:
        return EnumName(view);
    }
}

} // namespace

COMPONENT_TYPE(Journey) {}

Journey& Journey::Begin()
{
    engine::SceneObject* object = engine::SceneObject::Create("Journey");
    object->SurviveSceneLoads();
    return *object->Add<Journey>();
}

void Journey::OnLateFrame()
{
    const std::string place = Place();
    // The exchange comes first, so m_place is updated even when the other tests end the call.
    // "login form", empty, "login form" is therefore logged twice.
    if (place == std::exchange(m_place, place) || place.empty() || m_reached == MainScreen) // no further than that
    {
        return;
    }
    m_reached = place;
    engine::Log::Info("{} after {:.1f} s", place, engine::Clock::RealTime());
    if (place == MainScreen)
    {
        onMainScreen();
    }
}
