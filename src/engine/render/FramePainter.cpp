/*
 * Paints a frame from the running cameras in the order of their depth. For each one, DrawOne picks
 * a target, clears it, draws the scene and then runs the camera's image steps, if it has some.
 * DrawScene weaves sorted models, effects and names between the widgets of the panels. Everything
 * goes through one Canvas, whose target and clip area are shared state: each stage sets what it
 * needs before it draws. Debug shapes are handed over by DrawAll and drawn with each camera, debug
 * windows come last, over all of them.
 */
#include "engine/render/FramePainter.h"

#include "engine/anim/ParticleSystem.h"
#include "engine/anim/Trail.h"
#include "engine/base/Log.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Names.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/ui/DrawOrder.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/Widget.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/matrix.hpp>
#include <sstream>
#include <tuple>

namespace engine
{

namespace
{

/// Materials with a greater queue were given their place among the widgets by hand.
constexpr int32_t UsualQueue = 3000;

View ViewOf(const Camera& camera)
{
    const Mat4 look = camera.ViewMatrix();
    // The columns of the inverse are the camera's own axes and, last, its position in the world.
    const Mat4 back = glm::inverse(look);
    const Rect pixels = camera.PixelRect();
    View view;
    view.toClip = camera.ProjectionMatrix() * look;
    view.right = Vec3(back[0]);
    view.forward = Vec3(back[2]);
    view.position = Vec3(back[3]);
    // PixelRect counts from the bottom, the canvas from the top: on a target 1080 high, a rect at
    // y 0 with height 540 becomes an area at y 540, the lower half.
    view.area = {pixels.x, camera.TargetSize().y - pixels.y - pixels.height, pixels.width, pixels.height};
    if (Scene::Fog())
    {
        view.fog = camera.backgroundColor;
        view.fogFrom = 150; // beyond all that is fought on
        view.fogTo = 600;
    }
    return view;
}

/// Where a flat thing stands; none when it is behind the camera.
std::optional<Place> PlaceOf(const View& view, const Mat4& world)
{
    const Vec3 origin(world[3]);
    // The origin and the points one unit along both local axes are projected; the differences are
    // the axes in pixels. An origin at (100, 200) and a right point at (102, 200) give (2, 0), two
    // pixels for each unit. If one of the three has no point on the target, there is no place.
    const std::optional<Vec2> at = view.ToTarget(origin);
    const std::optional<Vec2> right = view.ToTarget(origin + Vec3(world[0]));
    const std::optional<Vec2> up = view.ToTarget(origin + Vec3(world[1]));
    return at && right && up ? std::optional(Place{*at, *right - *at, *up - *at}) : std::nullopt;
}

/// What can be seen through the clip areas of a panel and those above it.
Rect ClipOf(const View& view, const Panel& panel)
{
    Rect clip = view.area;
    for (const Panel* each = &panel; each; each = each->Above())
    {
        if (each->GetClipping() == Clipping::None)
        {
            continue;
        }
        const std::array<Vec3, 4> corners = each->WorldCorners();
        // Two opposite corners are enough for an upright rectangle. Which of them is lower changes
        // with the direction of y, hence the min and max below. A panel whose corners can't be
        // projected doesn't narrow the clip.
        const std::optional<Vec2> low = view.ToTarget(corners[0]);
        const std::optional<Vec2> high = view.ToTarget(corners[2]);
        if (low && high)
        {
            const Vec2 from = glm::min(*low, *high);
            const Vec2 size = glm::max(*low, *high) - from;
            clip = Overlap(clip, {from.x, from.y, size.x, size.y});
        }
    }
    return clip;
}

/// By their depth.
std::vector<Camera*> RunningCameras()
{
    std::vector<Camera*> running = Camera::All();
    std::erase_if(running, [](const Camera* camera) { return !camera->IsRunning(); });
    // Stable, so that cameras of equal depth keep their order from one frame to the next as long
    // as Camera::All does.
    std::stable_sort(running.begin(), running.end(), [](auto* a, auto* b) { return a->depth < b->depth; });
    return running;
}

bool HasImageSteps(const Camera& camera)
{
    const std::vector<ImageStep*> steps = camera.Owner()->GetAll<ImageStep>();
    return std::any_of(steps.begin(), steps.end(), [](const ImageStep* step) { return step->IsRunning(); });
}

/// Nothing is seen of what other cameras drew before.
bool CoversScreen(const Camera* camera)
{
    const Rect area = camera->PixelRect();
    const Vec2 screen = camera->TargetSize();
    return !camera->target && camera->clearMode != ClearMode::DepthOnly &&
           Overlap(area, {0, 0, screen.x, screen.y}) == Rect{0, 0, screen.x, screen.y};
}

// The greatest queue among the materials decides; without a renderer or materials it is 0, which
// never counts as an own queue.
int32_t QueueOf(const MeshRenderer* renderer)
{
    int32_t queue = 0;
    for (const Ref<Material>& material : renderer ? renderer->SharedMaterials() : std::vector<Ref<Material>>())
    {
        queue = std::max(queue, material ? material->RenderQueue() : 0);
    }
    return queue;
}

} // namespace

/// Something in the world that one camera sees.
struct FramePainter::Model
{
    const MeshRenderer* renderer = nullptr;
    const ParticleSystem* particles = nullptr;
    const Trail* trail = nullptr;
    const Panel* panel = nullptr; // it is drawn over this panel's widgets; none: behind all
    int32_t queue = 0;
    float distance = 0;
    bool isShadow = false;

    bool HasOwnQueue() const { return queue > UsualQueue; }
    /// 0: the ground; 1: what lies on it; 2: what stands there.
    int32_t Height() const
    {
        if (particles)
        {
            // Flat particles count as lying on the ground only when their owner looks almost
            // straight up or down, within about 26 degrees.
            return particles->isFlat && std::abs(particles->Owner()->Forward().y) > 0.9f ? 1 : 2;
        }
        // A shadow is asked about first, so it stays above the ground whatever the shape of its
        // renderer. Trails have no renderer and stand.
        return isShadow ? 1 : renderer && renderer->shape == "Plane" ? 0 : 2;
    }
    /// By queue, then from below, then from afar.
    bool operator<(const Model& other) const
    {
        // The distance is negated to bring the farthest first. Within one queue, a plane at
        // distance 5 still comes before a shadow at 50, and that before a standing model at 90.
        const auto key = [](const Model& model) { return std::tuple(model.queue, model.Height(), -model.distance); };
        return key(*this) < key(other);
    }
};

// The painters keep to the order in which the header declares them: m_painter must exist before
// those that are built on it, and m_text before m_widgets.
FramePainter::FramePainter(Canvas& canvas)
    : m_canvas(canvas), m_painter(canvas), m_text(m_painter), m_models(m_painter), m_effects(m_painter),
      m_widgets(m_painter, m_text)
{
}

// Works in two passes: first the visible objects are gathered, then their components are called.
// Calling them during the first pass could change the list of running renderers while it is
// walked.
void FramePainter::Announce(Camera& camera)
{
    const View view = ViewOf(camera);
    std::vector<Ref<SceneObject>> seen; // a component may answer by changing the scene
    for (const MeshRenderer* renderer : MeshRenderer::Running())
    {
        if (camera.DrawsLayer(renderer->Owner()->GetLayer()) && view.Sees(renderer->WorldBounds()))
        {
            seen.emplace_back(renderer->Owner());
        }
    }
    for (const Ref<SceneObject>& object : seen)
    {
        // The conditional makes a copy of the component list, so one that adds a component doesn't
        // disturb the loop. An object that is gone by now gives an empty list.
        for (Component* component : object ? object->Components() : std::vector<Component*>())
        {
            if (component->IsRunning())
            {
                World::Guard(*component, "OnWillBeDrawn", [&] { component->OnWillBeDrawn(camera); });
            }
        }
    }
}

void FramePainter::ForEachCamera(const std::function<void(Camera&)>& draw)
{
    const std::vector<Camera*> running = RunningCameras();
    // Held by Ref, since drawing one camera may destroy another; that one is then skipped.
    for (const Ref<Camera>& camera : std::vector<Ref<Camera>>(running.begin(), running.end()))
    {
        if (camera)
        {
            camera->DrawWith(draw);
        }
    }
}

void FramePainter::DrawAll(const Graphics::DebugDrawings& debug)
{
    m_debugShapes = debug.shapes;
    m_canvas.BeginFrame();
    m_models.BeginFrame();
    const std::vector<Camera*> cameras = RunningCameras();
    // Searched from the back, this is the last camera that hides all before it. With cameras A, B
    // and C by depth, of which only B covers the screen, A needn't be drawn, but B and C must be.
    const auto cover = std::find_if(cameras.rbegin(), cameras.rend(), CoversScreen);
    bool isCovered = cover != cameras.rend();
    if (!isCovered)
    {
        m_canvas.Clear(Color::Black());
    }
    ForEachCamera(
        [&](Camera& camera)
        {
            // Stays true until the covering camera's turn comes. Without such a camera it is false
            // from the start, so the end iterator is never read.
            isCovered = isCovered && &camera != *cover;
            // A hidden camera is still drawn if it has a target, since its texture may be shown
            // elsewhere, or if it has image steps, which are code that expects to run.
            if (!isCovered || camera.target || HasImageSteps(camera))
            {
                DrawOne(camera);
            }
        });
    // The last camera may have left its own texture as the target; the debug windows belong on the
    // screen.
    m_canvas.SetTarget(nullptr);
    for (const Graphics::DebugWindow& window : debug.windows)
    {
        DrawDebugWindow(window);
    }
    m_canvas.EndFrame();
}

void FramePainter::DrawOne(Camera& camera)
{
    const bool hasSteps = HasImageSteps(camera);
    // With image steps the camera draws into spare 0, which is where RunImageSteps begins to read.
    RenderTexture* const target = hasSteps ? &Spare(0, camera.TargetSize()) : camera.target.Get();
    m_canvas.SetTarget(target);
    if (hasSteps && camera.clearMode == ClearMode::DepthOnly)
    {
        // What lies below is part of the picture.
        Cover(camera.target ? m_canvas.Of(*camera.target) : m_canvas.Screen(), Color::White(), Blend::Replace);
    }
    const View view = ViewOf(camera);
    m_canvas.SetClip(view.area);
    Clear(camera, view);
    DrawScene(camera, view);
    m_canvas.SetClip(std::nullopt);
    if (hasSteps)
    {
        RunImageSteps(camera);
    }
}

void FramePainter::Clear(const Camera& camera, const View& view)
{
    if (camera.clearMode == ClearMode::DepthOnly)
    {
        return;
    }
    // A place begins at the lower left corner, hence the added height; from there the rect counts
    // upwards.
    const Place place{{view.area.x, view.area.y + view.area.height}};
    const Rect all{0, 0, view.area.width, view.area.height};
    if (camera.clearMode == ClearMode::SolidColor)
    {
        // Textures are shown by their alpha, the screen is not.
        const Color& color = camera.backgroundColor;
        // On a texture the colour is stored multiplied by its alpha: a red of 1 at alpha 0.5 is
        // written as 0.5.
        const float share = camera.target ? color.a : 1;
        m_painter.Fill(Shape::Solid, place, all, Color{color.r * share, color.g * share, color.b * share, color.a},
                       Blend::Replace);
        return;
    }
    const SkyBox* box = camera.Owner()->Get<SkyBox>();
    const Material* sky = box && box->IsEnabled() ? box->material.Get() : nullptr;
    if (Texture* picture = sky ? sky->MainTexture() : nullptr)
    {
        DrawSky(*picture, view.area);
        return;
    }
    const Color color = WithAlpha(sky ? sky->GetColor("_MainColor") : camera.backgroundColor, 1);
    m_painter.Fill(Shape::Solid, place, all, {Lit(color, 1.12f), Lit(color, 1.55f)});
}

/// Its middle, as large as it takes to leave nothing bare.
void FramePainter::DrawSky(Texture& picture, const Rect& area)
{
    const Vec2 size(picture.Width(), picture.Height());
    // The share of the picture that is shown on each axis. An area of 200 x 100 and a picture of
    // 100 x 100 need a scale of 2, so seen is (1, 0.5): the full width, and the height from 0.25
    // to 0.75.
    const Vec2 seen = Vec2(area.width, area.height) / std::max(area.width / size.x, area.height / size.y) / size;
    const auto corner = [&](float x, float y) -> Painter::Corner {
        return {{area.x + x * area.width, area.y + y * area.height}, Color::White(), 0.5f + (Vec2(x, y) - 0.5f) * seen};
    };
    const Painter::Corner corners[] = {corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)};
    m_painter.Polygon(corners, m_canvas.Of(picture), Blend::Replace);
}

std::vector<FramePainter::Model> FramePainter::ModelsFor(const Camera& camera, const View& view)
{
    std::vector<Model> models;
    const auto add = [&](const SceneObject& object, Model model)
    {
        model.panel = Panel::Nearest(object);
        // Effects take their queue from the materials of a MeshRenderer on the same object, if
        // there is one.
        model.queue = QueueOf(object.Get<MeshRenderer>());
        model.distance = view.Distance(object.Position());
        models.push_back(model);
    };
    for (const MeshRenderer* renderer : MeshRenderer::Running())
    {
        const SceneObject& object = *renderer->Owner();
        // On such an object the renderer isn't drawn as a model; the loops below add the effect
        // itself.
        const bool isForParticles = object.Get<ParticleSystem>() || object.Get<Trail>();
        if (camera.DrawsLayer(object.GetLayer()) && !isForParticles && view.Sees(renderer->WorldBounds()))
        {
            add(object, {.renderer = renderer});
            const FigurePose* const pose = object.Get<FigurePose>();
            if (pose && pose->GetFigure() && pose->GetFigure()->IsScenery() && pose->GetFigure()->Shadow() > 0)
            {
                // A second entry for the same renderer: sorted by its own height, the shadow falls
                // under all standing models of its queue, not only under its own.
                add(object, {.renderer = renderer, .isShadow = true});
            }
        }
    }
    for (const ParticleSystem* particles : ParticleSystem::Running())
    {
        if (camera.DrawsLayer(particles->Owner()->GetLayer()) && particles->IsAlive(false))
        {
            add(*particles->Owner(), {.particles = particles});
        }
    }
    for (const Trail* trail : Trail::Running())
    {
        if (camera.DrawsLayer(trail->Owner()->GetLayer()))
        {
            add(*trail->Owner(), {.trail = trail});
        }
    }
    std::stable_sort(models.begin(), models.end());
    return models;
}

// Order makes the layers here. First come models without a panel or own queue, then debug shapes,
// then each panel: its widgets, with queued models slipped in between, and its own models on top.
// Queued models beyond the last widget end the scene.
void FramePainter::DrawScene(const Camera& camera, const View& view)
{
    const std::vector<Model> models = ModelsFor(camera, view);
    const auto drawWhere = [&](const auto& test)
    {
        // Names wait until all models of this pass are drawn, so that no model of the pass covers
        // them.
        std::vector<const MeshRenderer*> named;
        for (const Model& model : models)
        {
            if (!test(model))
            {
                continue;
            }
            if (model.particles)
            {
                m_effects.Draw(view, *model.particles);
                continue;
            }
            if (model.trail)
            {
                m_effects.Draw(view, *model.trail);
                continue;
            }
            if (model.isShadow)
            {
                m_models.DrawShadow(view, *model.renderer);
                continue;
            }
            m_models.Draw(view, *model.renderer);
            named.push_back(model.renderer);
        }
        for (const MeshRenderer* renderer : named)
        {
            DrawName(view, *renderer);
        }
    };
    drawWhere([](const Model& model) { return !model.panel && !model.HasOwnQueue(); });
    DrawDebugShapes(view);

    m_widgets.SetScreenSize(UIRoot::ScreenSize());
    // Saves a walk over all models after every widget when none has a queue of its own.
    const bool hasQueues = std::any_of(models.begin(), models.end(), [](auto& model) { return model.HasOwnQueue(); });
    int32_t queue = UsualQueue; // of the widget that comes next: see DrawOrder
    for (Panel* panel : DrawOrder::The().Panels())
    {
        const Rect clip = ClipOf(view, *panel);
        for (const Widget* widget : panel->Widgets())
        {
            if (camera.DrawsLayer(widget->Owner()->GetLayer()))
            {
                m_canvas.SetClip(clip);
                DrawWidget(view, *widget, clip);
            }
            // Counted for widgets of other layers too, so that a queue means the same place for
            // every camera.
            queue += 2;
            if (hasQueues)
            {
                m_canvas.SetClip(clip);
                // Each widget owns two queue numbers, beginning at 3000. After the first one queue
                // is 3002, and 3002 / 2 - 1 = 1500 matches models of 3001; after the second, 3002
                // and 3003 match. So a model comes right after the widget whose pair holds its
                // queue.
                drawWhere([&](const Model& model) { return model.HasOwnQueue() && model.queue / 2 == queue / 2 - 1; });
            }
        }
        m_canvas.SetClip(clip);
        drawWhere([&](const Model& model) { return model.panel == panel && !model.HasOwnQueue(); });
    }
    m_canvas.SetClip(view.area);
    // What no widget matched: after two widgets queue is 3004, and models from 3004 on are drawn
    // now. Together with the loop above, each queued model is drawn once.
    drawWhere([&](const Model& model) { return model.HasOwnQueue() && model.queue >= queue; });
}

void FramePainter::DrawWidget(const View& view, const Widget& widget, const Rect& clip)
{
    const std::optional<Place> place = PlaceOf(view, widget.Owner()->WorldMatrix());
    if (!place)
    {
        return;
    }
    // A generous bound that holds however the widget is turned: 100 x 50 at two pixels for each
    // unit reaches 300. With a clip that begins at 0, an origin at x -250 is still drawn, one at
    // -350 is not.
    const float reach = (widget.Width() * glm::length(place->right) + widget.Height() * glm::length(place->up));
    const bool isOutside = place->origin.x + reach < clip.x || place->origin.x - reach > clip.x + clip.width ||
                           place->origin.y + reach < clip.y || place->origin.y - reach > clip.y + clip.height;
    if (!isOutside)
    {
        m_widgets.Draw(widget, *place, widget.FinalAlpha());
    }
}

void FramePainter::DrawName(const View& view, const MeshRenderer& renderer)
{
    if (renderer.shape == "Plane")
    {
        return;
    }
    const Bounds bounds = renderer.WorldBounds();
    const float height = bounds.size.y * view.ScaleAt(bounds.center);
    const SceneObject* parent = renderer.Owner()->Parent();
    const bool isPart = parent && parent->GetAbove<MeshRenderer>(); // its model has a name already
    const std::optional<Vec2> top = view.ToTarget(bounds.center + Vec3(0, bounds.size.y * 0.5f, 0));
    // A label is wanted at any size; a plain object name appears only for a whole model at least
    // 40 pixels high.
    if (!top || (renderer.label.empty() && (isPart || height < 40)))
    {
        return;
    }
    // An adjustment of 2 would give 0.5 and is raised to 0.7, where a size of 18 becomes 13; an
    // adjustment of 0.5 doubles it to 36.
    const float scale = std::max(1 / UIRoot::PixelSizeAdjustment(), 0.7f); // names grow with the texts of the screens
    const auto sized = [scale](float size) { return static_cast<int32_t>(size * scale + 0.5f); };
    if (renderer.label.empty())
    {
        m_text.Caption(ShortName(renderer.Name(), 12), *top - Vec2(0, 9 * scale), sized(13), {0.97f, 0.98f, 1, 0.9f});
        return;
    }
    // Screens have icons at their sides: a name moves out from under them, and one that would go too far isn't shown.
    constexpr float IconColumn = 84;
    constexpr float LongestWay = 60;
    const float room = IconColumn * scale + TextPainter::WidthOf(renderer.label, sized(18)) * 0.5f;
    // Not std::clamp, whose bounds may not cross: in a view narrower than twice the room, the left
    // bound wins. At scale 1, a label 60 wide needs 114 of room: a top at x 80 moves by 34 and is
    // shown, one at 40 would move by 74 and is not.
    const float x = std::max(view.area.x + room, std::min(top->x, view.area.x + view.area.width - room));
    if (std::abs(x - top->x) <= LongestWay * scale)
    {
        m_text.Caption(renderer.label, {x, top->y - 12 * scale}, sized(18), {1, 0.97f, 0.86f, 1});
    }
}

void FramePainter::DrawDebugShapes(const View& view)
{
    for (const Graphics::DebugShape& shape : m_debugShapes)
    {
        // A radius of 0 marks a line; all else is a ball, drawn as a disc whose radius is scaled
        // for the depth of its centre.
        if (shape.radius == 0)
        {
            m_models.DebugLine(view, shape.from, shape.to, shape.color);
        }
        else if (const std::optional<Vec2> center = view.ToTarget(shape.from))
        {
            m_painter.Disc(*center, shape.radius * view.ScaleAt(shape.from), shape.color);
        }
    }
}

void FramePainter::DrawDebugWindow(const Graphics::DebugWindow& window)
{
    constexpr int32_t TextSize = 14;
    constexpr float LineHeight = 18;
    constexpr float Margin = 8;
    const auto fill = [this](const Rect& area, const Color& color) {
        m_painter.Fill(Shape::Solid, Place{{area.x, area.y + area.height}}, {0, 0, area.width, area.height}, color);
    };

    m_canvas.SetClip(window.area);
    fill(window.area, {0.05f, 0.06f, 0.09f, 0.85f});
    float x = window.area.x + Margin;
    const float top = window.area.y + Margin;
    for (size_t i = 0; i < window.names.size(); ++i)
    {
        const float width = TextPainter::WidthOf(window.names[i], TextSize) + 2 * Margin;
        // A chosen index outside the names simply highlights none.
        const bool isChosen = static_cast<int32_t>(i) == window.chosen;
        fill({x, top, width, LineHeight + 4}, isChosen ? Color{0.25f, 0.45f, 0.8f, 1} : Color{0.2f, 0.22f, 0.28f, 1});
        m_text.Caption(window.names[i], {x + width / 2, top + LineHeight / 2 + 2}, TextSize, Color::White());
        x += width + 4;
    }

    std::vector<std::string> lines; // a text may have several
    for (const std::string& text : window.lines)
    {
        std::istringstream input(Log::WithoutColours(text));
        // A text without characters adds no line, and a line break at the very end adds no empty
        // one.
        for (std::string line; std::getline(input, line);)
        {
            lines.push_back(std::move(line));
        }
    }
    // Below the row of names. The three margins in the height are those above the names, below
    // them and at the bottom of the window.
    const Rect view{window.area.x + Margin, top + LineHeight + 4 + Margin, window.area.width - 2 * Margin,
                    window.area.height - LineHeight - 4 - 3 * Margin};
    // How far the text can move: 30 lines are 540 high, and in a view of 200 that leaves 340, to
    // which a scroll of 500 is cut. Short texts give 0, which also keeps the bounds of the clamp
    // in order.
    const float furthest = std::max(static_cast<float>(lines.size()) * LineHeight - view.height, 0.0f);
    float y = view.y + LineHeight / 2 - std::clamp(window.scroll, 0.0f, furthest);
    m_canvas.SetClip(view);
    for (const std::string& line : lines)
    {
        // One line more at each edge, so that lines cut in half still show; the clip trims them.
        if (y > view.y - LineHeight && y < view.y + view.height + LineHeight)
        {
            m_text.Caption(line, {view.x, y}, TextSize, {0.9f, 0.92f, 0.95f, 1}, TextPainter::Align::Left);
        }
        y += LineHeight;
    }
    m_canvas.SetClip(std::nullopt);
}

// --- whole pictures

RenderTexture& FramePainter::Spare(size_t index, Vec2 size)
{
    // Only grows. References handed out earlier stay good, since they lead to the textures and not
    // into this vector.
    m_spare.resize(std::max(m_spare.size(), index + 1));
    Ref<RenderTexture>& spare = m_spare[index];
    if (!spare || Vec2(spare->Width(), spare->Height()) != size)
    {
        // The spares serve all cameras, so a camera of another size replaces the texture, and the
        // old one is destroyed first.
        if (spare)
        {
            spare->DestroyAtOnce();
        }
        spare = new RenderTexture(static_cast<int32_t>(size.x), static_cast<int32_t>(size.y));
    }
    return *spare;
}

// Two spares take turns: the first step reads 0 and writes 1, the second reads 1 and writes 0.
// Whichever holds the latest picture is copied to the camera's target at the end.
void FramePainter::RunImageSteps(Camera& camera)
{
    const Vec2 size = camera.TargetSize();
    size_t source = 0;
    for (const Ref<ImageStep>& step :
         [&]
         {
             // Taken as Refs, since a step may destroy another one; whether it runs is asked just
             // before its turn.
             const std::vector<ImageStep*> steps = camera.Owner()->GetAll<ImageStep>();
             return std::vector<Ref<ImageStep>>(steps.begin(), steps.end());
         }())
    {
        if (step && step->IsRunning())
        {
            RenderTexture& from = Spare(source, size);
            RenderTexture& to = Spare(1 - source, size);
            World::Guard(*step, "OnImage",
                         [&]
                         {
                             step->OnImage(from, to);
                             source = 1 - source; // one that throws leaves the picture as it was
                         });
        }
    }
    Blit(Spare(source, size), camera.target.Get(), nullptr);
}

// Center is given in shares of the target. With a scale of 1.1 around (0.5, 0.5), the left edge
// moves from 0 to -0.05, so the picture runs over the target on all sides.
void FramePainter::Cover(SDL_Texture* texture, const Color& color, Blend blend, float scale, Vec2 center)
{
    if (!texture)
    {
        return;
    }
    const Vec2 size = m_canvas.TargetSize();
    const auto corner = [&](float x, float y) -> Painter::Corner {
        return {(center + (Vec2(x, y) - center) * scale) * size, color, {x, y}};
    };
    const Painter::Corner corners[] = {corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)};
    m_painter.Polygon(corners, texture, blend);
}

// The plain copy always comes first, and a material only adds to it. The first effect that applies
// wins: grey, then streaks, then an overlay. The canvas is left with the destination as its
// target.
void FramePainter::Blit(Texture& source, RenderTexture* destination, const Material* material)
{
    SDL_Texture* const picture = m_canvas.Of(source);
    SDL_Texture* const grey =
        material && material->HasProperty("_Amount") ? m_canvas.Of(source, Canvas::Variant::Grey) : nullptr;
    m_canvas.SetTarget(destination);
    Cover(picture, Color::White(), Blend::Replace);
    if (!material)
    {
        return;
    }
    if (grey)
    {
        // Laid over the coloured picture, so an amount of 0.3 takes away about a third of the
        // colour.
        Cover(grey, WithAlpha(Color::White(), material->Float("_Amount")));
    }
    else if (material->HasProperty("_Intensity"))
    {
        // Drawn again and again, a little larger each time: streaks that run away from the centre.
        constexpr int32_t Copies = 6;
        // Grows with the intensity, whatever its sign, but stays below 0.15: 0 gives no copies at
        // all, 1 gives about 0.095.
        const float reach = 0.15f * (1 - std::exp(-std::abs(material->Float("_Intensity"))));
        // The offset counts from below, the target from above.
        const Vec2 center(material->Float("_OffsetX"), 1 - material->Float("_OffsetY"));
        for (int32_t copy = 1; reach > 0.001f && copy <= Copies; ++copy)
        {
            const float scale = 1 + reach * static_cast<float>(copy) / Copies;
            // Alphas of 1/2, 1/3 and so on to 1/7 make a running average: in the end an opaque
            // picture and its six copies weigh the same.
            Cover(picture, WithAlpha(Color::White(), 1.0f / static_cast<float>(copy + 1)), Blend::Normal, scale,
                  center);
        }
    }
    else if (Texture* overlay = material->MainTexture(); overlay && overlay != &source)
    {
        Cover(m_canvas.Of(*overlay), Color::White());
    }
}

} // namespace engine
