/*
 * Turns Tab, Return and Escape into selections and clicks on the widgets in sight. Each key
 * collects its candidates afresh when pressed, so no list is kept between frames. A widget takes
 * part only if it runs and the UI events find its own object at the middle of its collider; clicks
 * then go through UIEvents like those of a pointer.
 */
#include "engine/ui/KeyNavigation.h"

#include "engine/base/Device.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Button.h"
#include "engine/ui/DrawOrder.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/TextInput.h"

#include <algorithm>
#include <tuple>
#include <vector>

namespace engine
{

namespace
{

Vec2 PointOf(const SceneObject& object)
{
    const Camera* const camera = Camera::OfLayer(object.GetLayer());
    const Collider* const collider = object.Get<Collider>();
    return camera && collider ? Vec2(camera->WorldToScreen(object.ToWorld(collider->center))) : Vec2(-1);
}

/// Those of the class that nothing covers, in reading order.
template <class T>
std::vector<T*> InSight()
{
    std::vector<T*> found = SceneObject::FindAll<T>();
    std::erase_if(found, [](const T* each)
                  { return !each->IsRunning() || UIEvents::ObjectAt(PointOf(*each->Owner())) != each->Owner(); });
    std::ranges::sort(found, {},
                      [](const T* each)
                      {
                          const Vec2 point = PointOf(*each->Owner());
                          // Screen y grows upwards, so it is negated to put the top first; x
                          // decides only between equal heights. Points (10, 500), (300, 500) and
                          // (10, 200) come in just this order.
                          return std::tuple(-point.y, point.x);
                      });
    return found;
}

void SelectNextInput()
{
    const std::vector<TextInput*> inputs = InSight<TextInput>();
    const auto present = std::ranges::find(inputs, TextInput::Selected());
    if (!inputs.empty())
    {
        // Nothing selected, or a selected input that is out of sight, starts again at the first
        // one. The end test must come first, as present + 1 is not valid there.
        const bool isLast = present == inputs.end() || present + 1 == inputs.end();
        (isLast ? inputs.front() : present[1])->Select();
    }
}

void ClickMainButton()
{
    const std::vector<Button*> buttons = InSight<Button>();
    const auto main = std::ranges::find_if(buttons, [](const Button* button) { return button->isMain; });
    if (main != buttons.end())
    {
        UIEvents::Click(*(*main)->Owner());
    }
}

/// By the frontmost button that leads back, else as a tap beside the window does.
void GoBack()
{
    std::vector<Button*> buttons = InSight<Button>();
    std::erase_if(buttons, [](const Button* button) { return !button->leadsBack; });
    const auto front =
        std::ranges::max_element(buttons, {}, [](const Button* each) { return DrawOrder::PlaceOf(*each->Owner()); });
    if (front != buttons.end())
    {
        // Returning here keeps one key press from also clicking what lies beside the window.
        return UIEvents::Click(*(*front)->Owner());
    }
    // One pixel in from the lower right corner of the screen stands for the place beside the
    // window.
    SceneObject* const beside = UIEvents::ObjectAt(Vec2(Device::ScreenWidth() - 1, 1));
    const EventListener* const listener = beside ? beside->Get<EventListener>() : nullptr;
    if (listener && listener->leadsBack)
    {
        UIEvents::Click(*beside);
    }
}

} // namespace

void KeyNavigation::Run()
{
    if (Input::KeyPressed(Key::Tab))
    {
        SelectNextInput();
    }
    // Read after the Tab step, so Return and Escape in the same frame work with the selection as
    // Tab left it.
    const TextInput* const input = TextInput::Selected();
    if (Input::KeyPressed(Key::Return) && !(input && input->TakesReturn()))
    {
        ClickMainButton();
    }
    if (Input::KeyPressed(Key::Escape))
    {
        input ? UIEvents::Select(nullptr) : GoBack();
    }
}

} // namespace engine
