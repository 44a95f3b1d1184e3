/*
 * Turns a player's steps into conditions that a coroutine waits for. Each step gives an Until
 * whose function is asked again and again until it returns true, and does a little of the work
 * each time. Click() and Type() share GoOn(), which carries a Tap through its frames and may begin
 * it anew, and Say() strings such steps together. See() notes what is awaited and GoOn() what
 * stands in the way, and Waiting() tells both. The time of the last tap is shared by all steps, so
 * that taps keep their distance.
 */
#include "road/Traveller.h"

#include "engine/App.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Finger.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/UIEvents.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <fmt/format.h>

using engine::Until;

Until Traveller::See(std::string what, std::function<bool()> hasHappened)
{
    m_awaited = std::move(what);
    // Otherwise Waiting() would go on telling the obstacle of an earlier tap.
    m_obstacle.clear();
    return Until(std::move(hasHappened));
}

Until Traveller::See(ViewID view)
{
    return See(EnumName(view), [view] { return UIManager::Instance().GetCurrentShownViewId() == view; });
}

/// The guide's layer lies over the screen, and lets the tap through that its hand asks for.
static bool IsGuidedTo(const engine::SceneObject& object)
{
    const engine::SceneObject* hand = engine::SceneObject::Find("UI_Guidance/shou");
    const engine::SceneObject* hit = engine::UIEvents::ObjectAt(engine::Finger::PointOf(object));
    // The hand has to stand exactly on the object, and the guide's layer has to be what a tap
    // there would hit.
    return hand && hand->Position() == object.Position() && hit && hit->Path().find("UI_Guidance") != std::string::npos;
}

/// The first that he can tap now; none when there is none.
static const engine::SceneObject* AnyOf(const std::vector<std::string>& buttons)
{
    for (const std::string& path : buttons)
    {
        const engine::SceneObject* button = engine::SceneObject::Find(path);
        if (button && engine::Finger::ObstacleTo(*button).empty())
        {
            return button;
        }
    }
    return nullptr;
}

Until Traveller::Click(std::string path)
{
    // Made before path is moved into the function below.
    const std::string what = "a tap on " + path;
    return See(what, [this, path = std::move(path), tap = Tap()]() mutable { return GoOn(tap, path); });
}

Until Traveller::Type(std::string path, std::string text)
{
    const std::string what = "an input at " + path;
    return See(what,
               [this, path = std::move(path), text = std::move(text), tap = Tap()]() mutable
               {
                   if (!GoOn(tap, path))
                   {
                       return false;
                   }
                   if (!text.empty())
                   {
                       engine::SceneObject::Find(path)->Get<engine::TextInput>()->SetValue({});
                       // The text is emptied as it is sent, so the next call finds nothing left to
                       // type and ends the step. That works because GoOn() keeps returning true
                       // once the tap is done.
                       engine::Input::PushText(std::exchange(text, {}));
                       return false;
                   }
                   return true;
               });
}

Until Traveller::Say(std::string text)
{
    return Until(
        [this, text = std::move(text), step = Click("UI_FixLayer/MinChatView/bg"), done = 0]() mutable
        {
            if (!step.done())
            {
                return false;
            }
            // Each finished step is replaced by the next, which is first asked at the next call:
            // open the chat, type, send, done.
            switch (++done)
            {
            case 1:
                step = Type("UI_Chat/Content/ContentBG/Input", text);
                return false;
            case 2:
                step = Click("UI_Chat/Content/ContentBG/BtnSend");
                return false;
            default:
                return true;
            }
        });
}

bool Traveller::GoOn(Tap& tap, const std::string& path)
{
    constexpr int32_t Calm = 5;  // frames: a screen that just comes may still be covered or made anew
    constexpr double Look = 0.7; // seconds: a quicker tap might not be heard
    constexpr int32_t Pressed = 1;
    constexpr int32_t Released = 2;
    constexpr int32_t Heard = 3; // the widgets hear of a release a frame later, after this step
    if (tap.frame == 0)
    {
        const engine::SceneObject* object = engine::SceneObject::Find(path);
        m_obstacle = !object ? "it is not there" : IsGuidedTo(*object) ? "" : engine::Finger::ObstacleTo(*object);
        // Looked for only when something keeps him from the button that he wants.
        const engine::SceneObject* interruption = m_obstacle.empty() ? nullptr : AnyOf(m_interruptions);
        tap.endsInterruption = interruption != nullptr;
        if (interruption)
        {
            object = interruption;
            m_obstacle.clear();
        }
        const engine::Vec2 point = object ? engine::Finger::PointOf(*object) : engine::Vec2(-1);
        // An obstacle or a moved point sets the count back to 0. The first look differs from the
        // starting point of -1, so a button that stands still gets 1 to 5 on the next looks and is
        // pressed on the sixth at the earliest.
        const bool isCalm = m_obstacle.empty() && point == std::exchange(tap.point, point);
        tap.calm = isCalm ? tap.calm + 1 : 0;
        if (tap.calm < Calm || engine::UIEvents::TimeShown() - m_lastTap < Look)
        {
            return false;
        }
        const engine::SceneObject* hit = engine::UIEvents::ObjectAt(point);
        tap.button = hit ? hit->Get<engine::Button>() : nullptr;
        engine::Input::PushPointer(point);
        engine::Input::PushButton(true);
    }
    else if (tap.frame == Pressed)
    {
        engine::Input::PushButton(false);
        m_lastTap = engine::UIEvents::TimeShown();
    }
    else if (tap.frame == Released && tap.button)
    {
        // Whatever comes over a button before he lets go takes the tap. On a busy machine that is a long time.
        const engine::SceneObject* object = tap.button->Owner();
        // A button that is no longer active doesn't count as lost, or he would try again for one
        // that has gone.
        tap.isLost = object->IsActiveInHierarchy() && engine::UIEvents::ObjectAt(tap.point) != object;
    }
    if (tap.frame++ < Heard)
    {
        return false;
    }
    // A new Tap starts from frame 0: after an interruption he has yet to reach the button that he
    // wanted.
    if (tap.endsInterruption || tap.isLost)
    {
        tap = {};
        return false;
    }
    return true;
}

Until Traveller::Picture(std::string name)
{
    constexpr double Rest = 0.8; // screens have opened after so many seconds
    const double ready = engine::UIEvents::TimeShown() + Rest;
    return See("a picture",
               [this, name = std::move(name), ready]
               {
                   // Without a folder nothing is saved, so there is nothing to wait for.
                   if (!m_pictures.empty() && engine::UIEvents::TimeShown() < ready)
                   {
                       return false;
                   }
                   SaveScreen(name);
                   return true;
               });
}

void Traveller::SaveScreen(const std::string& name)
{
    if (m_pictures.empty())
    {
        return;
    }
    std::string file = name;
    std::ranges::replace(file, ' ', '-');
    std::filesystem::create_directories(m_pictures);
    // The count rises first, so a first picture named "team battle" becomes 01-team-battle.png.
    engine::App::SaveScreenshot(m_pictures / fmt::format("{:02}-{}.png", ++m_pictureCount, file));
}

bool Traveller::IsThere(std::string_view path)
{
    return engine::SceneObject::Find(path) != nullptr;
}

std::string Traveller::Waiting() const
{
    return m_obstacle.empty() ? m_awaited : m_awaited + ": " + m_obstacle;
}
