/*
 * Relates the real window to the fixed design screen and keeps the list of cameras that take
 * widget events. A root is the current one while it is enabled; on waking it provides its panel
 * and camera, and on a change of window size it measures stretched widgets and places anchors
 * anew. The static size functions read the window settings directly and need no root. Event
 * cameras enter a list while enabled, and queries sort a filtered copy of it by camera depth.
 */
#include "engine/ui/UIRoot.h"

#include "engine/App.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Widget.h"

#include <algorithm>

namespace engine
{

namespace
{

static_assert(UIRoot::DesignWidth / UIRoot::DesignHeight == Camera::DesignRatio);

UIRoot* g_root = nullptr;
std::vector<EventCamera*> g_eventCameras;

// At least one pixel each way, since both numbers serve as divisors below.
Vec2 ScreenPixels()
{
    return {std::max(App::Settings().width, 1), std::max(App::Settings().height, 1)};
}

} // namespace

// --- root

COMPONENT_TYPE(UIRoot) {}

UIRoot* UIRoot::Create(SceneObject* parent)
{
    SceneObject* object = SceneObject::Create("UI Root", parent);
    // OnWake copies this layer to the camera and into its mask, so it has to be set before the
    // component is added.
    object->SetLayer(Layer::UI);
    return object->Add<UIRoot>();
}

UIRoot* UIRoot::Current()
{
    return g_root;
}

float UIRoot::ActiveHeight()
{
    // The whole design screen is seen, whatever the shape of the real one.
    const Vec2 pixels = ScreenPixels();
    // The larger need wins: a 1138 x 1280 window gives 1280 units, for the width must still fit; a
    // 2276 x 640 one stays at 640 and shows more at the sides.
    return std::max(DesignHeight, DesignWidth * pixels.y / pixels.x);
}

float UIRoot::PixelSizeAdjustment()
{
    return ActiveHeight() / ScreenPixels().y;
}

Vec2 UIRoot::ScreenSize()
{
    return ScreenPixels() * PixelSizeAdjustment();
}

void UIRoot::OnWake()
{
    Owner()->GetOrAdd<Panel>();
    // An object that already has a camera child keeps it with its own settings.
    if (Owner()->FindChild("Camera"))
    {
        return;
    }
    constexpr float Depth = 1000; // models and particles stand this far before and behind the widgets
    SceneObject* object = SceneObject::Create("Camera", Owner());
    object->SetLayer(Owner()->GetLayer());
    Camera* camera = object->Add<Camera>();
    camera->orthographic = true;
    camera->orthographicSize = DesignHeight / 2;
    camera->clearMode = ClearMode::DepthOnly;
    camera->depth = 10;
    camera->layerMask = 1u << Owner()->GetLayer();
    camera->nearPlane = -Depth;
    camera->farPlane = Depth;
    object->Add<EventCamera>();
}

void UIRoot::OnEnabled()
{
    g_root = this;
    m_endSubscription = App::OnWindowSizeChanged([this] { ScreenSizeChanged(); });
    ScreenSizeChanged();
}

void UIRoot::OnDisabled()
{
    // Another root may have been enabled in the meantime; that one stays current.
    g_root = g_root == this ? nullptr : g_root;
    // The callback holds a bare this, so it must not outlive the enabled time.
    m_endSubscription();
}

void UIRoot::ScreenSizeChanged()
{
    for (Widget* widget : Owner()->GetAllInSubtree<Widget>())
    {
        if (widget->Stretch() > 0)
        {
            // The same factor again, but multiplied by the new screen size.
            widget->SetStretch(widget->Stretch());
        }
    }
    // After the widgets, so that anchors are placed when the stretched sizes are already up to
    // date.
    for (Anchor* anchor : Owner()->GetAllInSubtree<Anchor>())
    {
        if (anchor->IsRunning())
        {
            anchor->Place();
        }
    }
}

// --- event cameras

COMPONENT_TYPE(EventCamera) {}

void EventCamera::OnEnabled()
{
    g_eventCameras.push_back(this);
}

void EventCamera::OnDisabled()
{
    std::erase(g_eventCameras, this);
}

Camera* EventCamera::GetCamera() const
{
    return Owner()->Get<Camera>();
}

std::vector<EventCamera*> EventCamera::All()
{
    std::vector<EventCamera*> cameras;
    std::copy_if(g_eventCameras.begin(), g_eventCameras.end(), std::back_inserter(cameras),
                 [](const EventCamera* camera) { return camera->GetCamera() && camera->GetCamera()->IsRunning(); });
    // Stable, so cameras of equal depth keep the order in which they were enabled. The filter
    // above has made sure that GetCamera is not null here.
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const EventCamera* a, const EventCamera* b)
                     { return a->GetCamera()->depth > b->GetCamera()->depth; });
    return cameras;
}

EventCamera* EventCamera::Main()
{
    const std::vector<EventCamera*> cameras = All();
    return cameras.empty() ? nullptr : cameras.front();
}

EventCamera* EventCamera::OfLayer(int32_t layer)
{
    const std::vector<EventCamera*> cameras = All();
    const auto found =
        std::find_if(cameras.begin(), cameras.end(),
                     [layer](const EventCamera* camera) { return camera->GetCamera()->DrawsLayer(layer); });
    return found == cameras.end() ? nullptr : *found;
}

} // namespace engine
