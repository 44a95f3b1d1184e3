#include "app/Journey.h"

#include "core/LoadSceneLogic.h"
#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <fmt/format.h>

namespace
{

const std::string MainCity = "main city";

/// Where the client is, as a person calls it; empty between two screens.
std::string Place()
{
    const ViewID view = UIManager::Instance().GetCurrentShownViewId();
    switch (view)
    {
    case ViewID::Invaild:
    case ViewID::UILoginBackGound: // behind the others
        return engine::Scene::ActiveName() == SceneType::MainCity ? MainCity : std::string();
    case ViewID::UILoginAndRegist:
    case ViewID::UI_SDKLogin:
        return "login form";
    case ViewID::UILoadGame:
        return "load game";
    case ViewID::CreateRole:
        return "role creation";
    case ViewID::MainView:
    case ViewID::UI_MainViewNew:
        return MainCity;
    default:
        return EnumName(view);
    }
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
    constexpr float OpeningTime = 0.8f; // by then a view stands where it belongs
    if (const std::string place = Place(); place != m_place)
    {
        Arrive(place);
    }
    if (!m_isPictured && engine::Clock::RealTime() - m_since >= OpeningTime)
    {
        m_isPictured = true;
        std::string name = m_place;
        std::ranges::replace(name, ' ', '-');
        engine::App::SaveScreenshot(m_pictures / fmt::format("{:02}-{}.png", ++m_pictureCount, name));
    }
}

void Journey::Arrive(const std::string& place)
{
    m_place = place;
    m_since = engine::Clock::RealTime();
    m_isPictured = m_pictures.empty() || place.empty();
    if (place.empty() || m_reached == MainCity) // what opens there is no further
    {
        return;
    }
    m_reached = place;
    engine::Log::Info("{} after {:.1f} s", place, m_since);
    if (place == MainCity)
    {
        onMainCity();
    }
}
