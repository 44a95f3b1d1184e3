#include "app/Journey.h"

#include "engine/App.h"
#include "engine/time/Clock.h"
#include "ui/UIManager.h"

#include <fmt/format.h>

namespace
{

/// As a person calls it.
std::string NameOf(ViewID view)
{
    switch (view)
    {
    case ViewID::UILoginAndRegist:
    case ViewID::UILoadGame:
    case ViewID::UI_SDKLogin:
        return "login form";
    case ViewID::MainView:
    case ViewID::UI_MainViewNew:
        return "main screen";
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
    const ViewID view = UIManager::Instance().GetCurrentShownViewId();
    if (view != m_current)
    {
        Arrive(view);
    }
    if (!m_isPictured && engine::Clock::RealTime() - m_since >= OpeningTime)
    {
        m_isPictured = true;
        engine::App::SaveScreenshot(m_pictures / fmt::format("{:02}-{}.png", ++m_pictureCount, EnumName(view)));
    }
}

void Journey::Arrive(ViewID view)
{
    m_current = view;
    m_since = engine::Clock::RealTime();
    m_isPictured = m_pictures.empty() || view == ViewID::Invaild;
    if (view != ViewID::Invaild && !m_hasReachedMainScreen) // what opens on the main screen is no further
    {
        m_reached = NameOf(view);
        m_hasReachedMainScreen = m_reached == "main screen";
    }
}
