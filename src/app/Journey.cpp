#include "app/Journey.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <fmt/format.h>

namespace
{

const std::string Update = "update";
const std::string RoleCreation = "role creation";

/// Where the client is, as a person calls it; empty between two screens.
std::string Place()
{
    const UIManager& views = UIManager::Instance();
    const ViewID view = views.GetCurrentShownViewId();
    if (views.IsOnShowing(ViewID::UIUpdate)) // beside the others
    {
        return Update;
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
        return RoleCreation;
    case ViewID::UI_MainViewNew:
        return std::string(Journey::MainScreen);
    default:
        return EnumName(view);
    }
}

/// Seconds until a screen shows all that it has.
float OpeningTime(const std::string& place)
{
    if (place == Update) // where nothing is to be done it is gone at once
    {
        return 0.1f;
    }
    return place == RoleCreation ? 2 : 0.8f;
}

} // namespace

COMPONENT_TYPE(Journey) {}

Journey& Journey::Begin(std::filesystem::path pictures)
{
    engine::SceneObject* object = engine::SceneObject::Create("Journey");
    object->SurviveSceneLoads();
    auto* journey = object->Add<Journey>();
    if (!pictures.empty())
    {
        std::filesystem::create_directories(pictures);
        journey->m_pictures = std::move(pictures);
    }
    return *journey;
}

void Journey::OnLateFrame()
{
    if (const std::string place = Place(); place != m_place)
    {
        Arrive(place);
    }
    if (!m_isPictured && engine::Clock::RealTime() - m_since >= OpeningTime(m_place))
    {
        m_isPictured = true;
        std::string name = m_place;
        std::ranges::replace(name, ' ', '-');
        engine::App::SaveScreenshot(m_pictures / fmt::format("{:02}-{}.png", ++m_pictureCount, name));
    }
    if (endsAtMainScreen && m_place == MainScreen && m_isPictured)
    {
        engine::App::Quit();
    }
}

void Journey::Arrive(const std::string& place)
{
    m_place = place;
    m_since = engine::Clock::RealTime();
    m_isPictured = m_pictures.empty() || place.empty();
    if (place.empty() || m_reached == MainScreen) // what opens there is no further
    {
        return;
    }
    m_reached = place;
    engine::Log::Info("{} after {:.1f} s", place, m_since);
    if (place == MainScreen)
    {
        onMainScreen();
    }
}
