/*
 * Finds, switches, clicks, copies and animates scene objects on behalf of views. Click handlers
 * can sit on an EventListener or on a Button, and both the question whether an object hears clicks
 * and the simulated click look at the listener first. Tests of screen points cast a ray from a
 * camera, which findCam chooses by the object's layer before it falls back to a main one.
 * Movements pass their follow-up to a tween's onFinished, and a bounce chains its steps in this
 * way. Nothing is kept here between calls: lasting state sits on the objects or in the closures.
 */
#include "ui/SceneObjectExtension.h"

#include "engine/base/Log.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/RayCast.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Tween.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/Widget.h"
#include "functional/AsynUITask.h"
#include "util/UtilHooks.h"

#include <cmath>
#include <limits>
#include <memory>

using engine::Button;
using engine::Camera;
using engine::EventCamera;
using engine::EventListener;
using engine::RayHit;
using engine::Ref;
using engine::TweenPosition;

namespace SceneObjectExtension
{

static constexpr float UIRayLength = 1000;

static Camera* MainUICamera()
{
    const EventCamera* main = EventCamera::Main();
    return main ? main->GetCamera() : nullptr;
}

// --- looking up

SceneObject* FindCom(const SceneObject* root, std::string_view path)
{
    return root ? root->FindChild(path) : nullptr;
}

SceneObject* FindChildRecursive(const SceneObject* root, std::string_view name, bool isVisible)
{
    if (!root)
    {
        return nullptr;
    }
    const auto fits = [isVisible](const SceneObject* found) { return found && (!isVisible || IsTruelyActive(found)); };
    // Each level is asked before its children are searched, so a match directly under the root
    // beats a deeper one.
    SceneObject* found = root->FindChild(name);
    if (fits(found))
    {
        return found;
    }
    for (const SceneObject* child : root->Children())
    {
        found = FindChildRecursive(child, name, isVisible);
        if (fits(found))
        {
            break;
        }
    }
    // With isVisible and no visible match this is what the last search gave, which can be a hidden
    // object as well as null.
    return found;
}

std::vector<SceneObject*> GetAllChild(const SceneObject* object)
{
    return object ? object->Children() : std::vector<SceneObject*>();
}

bool IsTruelyActive(const SceneObject* object)
{
    return object && object->IsActiveInHierarchy();
}

bool isAncestor(const SceneObject* ancestor, const SceneObject* child,
                const std::function<void(const SceneObject&)>& traverse)
{
    for (; ancestor && child; child = child->Parent())
    {
        // The call comes before the comparison, so the ancestor itself is reported too. Without a
        // match the walk goes on past the topmost object.
        if (traverse)
        {
            traverse(*child);
        }
        if (child == ancestor)
        {
            return true;
        }
    }
    return false;
}

// --- showing and hiding

SceneObject* SetVisible(SceneObject* object, bool isVisible)
{
    // FastVisible hands back its argument, so a null object never reaches the hooks. They run when
    // the object has already been switched.
    if (FastVisible(object, isVisible))
    {
        isVisible ? UtilHooks::Instance().guideUpdate() : UtilHooks::Instance().guideHiding(*object);
    }
    return object;
}

SceneObject* FastVisible(SceneObject* object, bool isVisible)
{
    if (object)
    {
        object->SetActive(isVisible);
    }
    return object;
}

// --- clicks

EventListener* GetEvtListener(SceneObject* object, std::string_view path)
{
    SceneObject* target = FindCom(object, path);
    return target ? &EventListener::Get(*target) : nullptr;
}

void SetClickEvent(engine::Component* button, std::function<void()> callback)
{
    if (button && button->Owner())
    {
        std::function<void(SceneObject&)> click;
        // An empty callback must stay an empty function. Wrapped in a lambda it would look like a
        // real handler to HasGeneralClick, and a click would then call an empty std::function,
        // which throws.
        if (callback)
        {
            click = [callback = std::move(callback)](SceneObject&) { callback(); };
        }
        SetOnClick(button->Owner(), std::move(click));
    }
}

void SetOnClick(SceneObject* object, std::function<void(SceneObject&)> click)
{
    if (object)
    {
        EventListener::Get(*object).onClick = std::move(click);
        // Comes after the handler is set, so that the guide, which SetVisible tells, already finds
        // the object clickable.
        SetVisible(object, true);
    }
}

void SetOnDrag(SceneObject* object, std::function<void(SceneObject&, Vec2)> drag)
{
    if (object)
    {
        EventListener::Get(*object).onDrag = std::move(drag);
        SetVisible(object, true);
    }
}

// --- the guide's finger

static bool HasGeneralClick(const SceneObject& object)
{
    const EventListener* listener = object.Get<EventListener>();
    // A listener alone proves nothing, since SetOnDrag and GetEvtListener add one without a click
    // handler.
    return listener && listener->onClick;
}

static bool HasButtonLegacyClick(const SceneObject& object)
{
    const Button* button = object.Get<Button>();
    return button && button->onClick.HasLiveEntry();
}

bool CanReceiveOnClickEvent(const SceneObject* object)
{
    return object && (HasGeneralClick(*object) || HasButtonLegacyClick(*object));
}

bool CallOnClick(SceneObject* object)
{
    if (!object)
    {
        return false;
    }
    // The sound plays before anyone is asked, so it is heard even when the answer is false.
    if (engine::PlaySound* sound = object->Get<engine::PlaySound>())
    {
        sound->Play();
    }
    // The listener goes first and ends the call: an object with both kinds of handler gets only
    // this one.
    if (HasGeneralClick(*object))
    {
        const auto click = object->Get<EventListener>()->onClick; // may be replaced, or end, inside
        click(*object);
        return true;
    }
    if (!HasButtonLegacyClick(*object))
    {
        return false;
    }
    // A disabled button isn't clicked, yet the answer is still true, because a handler is there.
    if (Button* button = object->Get<Button>(); button->IsEnabled())
    {
        button->Click();
    }
    return true;
}

static bool CallPressHandler(SceneObject* object, bool isPressed)
{
    const EventListener* listener = object ? object->Get<EventListener>() : nullptr;
    if (!listener || !listener->onPress)
    {
        return false;
    }
    // Copied for the same reason as the click handler in CallOnClick.
    const auto press = listener->onPress;
    press(*object, isPressed);
    return true;
}

bool CallOnPress(SceneObject* object, std::function<void()> onComplete, float seconds)
{
    // Taken before the press, whose handler may already destroy the object. If it is gone when the
    // time is up, the release is skipped, but onComplete still runs.
    const Ref<SceneObject> target = object;
    if (!CallPressHandler(object, true))
    {
        if (onComplete)
        {
            onComplete();
        }
        return false;
    }
    MultiTasks::AsynUITask::Run(seconds,
                                [target, onComplete = std::move(onComplete)]
                                {
                                    CallPressHandler(target.Get(), false);
                                    if (onComplete)
                                    {
                                        onComplete();
                                    }
                                });
    return true;
}

bool isHit(const SceneObject* object, Vec2 screenPoint, bool is2D)
{
    if (!object)
    {
        return false;
    }
    const Camera* camera = findCam(object, is2D);
    if (!camera)
    {
        engine::Log::Error("Can not find camera for target:{},force isHit return true to continue", object->Name());
        return true;
    }
    // All hits along the ray are looked at, not just the nearest, so something in front doesn't
    // hide the object. A collider on a descendant counts for it as well.
    return std::ranges::any_of(engine::RayCast::All(camera->ScreenRay(screenPoint), UIRayLength),
                               [object](const RayHit& hit) { return isAncestor(object, hit.collider->Owner()); });
}

/// The widget that a touch at the point would click.
static SceneObject* FindClicked(Vec2 screenPoint)
{
    const Camera* camera = MainUICamera();
    if (!camera)
    {
        return nullptr;
    }
    SceneObject* best = nullptr;
    float bestDistance = std::numeric_limits<float>::max();
    int32_t bestDepth = std::numeric_limits<int32_t>::min();
    for (const RayHit& hit : engine::RayCast::All(camera->ScreenRay(screenPoint), UIRayLength))
    {
        SceneObject* object = hit.collider->Owner();
        const std::optional<int32_t> depth = UtilHooks::Instance().depthInUI(*object);
        // What has no depth or hears no clicks is passed over, so it doesn't block a clickable
        // widget behind it.
        if (!depth || !CanReceiveOnClickEvent(object))
        {
            continue;
        }
        // A hit that is farther by less than 0.01 can still win by its depth: after one at 5.000
        // with depth 3, one at 5.005 with depth 8 is taken. The first candidate wins by distance,
        // as bestDistance starts at the largest float.
        const bool isLevel = std::abs(hit.distance - bestDistance) < 0.01f;
        if (hit.distance < bestDistance || (isLevel && *depth > bestDepth))
        {
            best = object;
            bestDistance = hit.distance;
            bestDepth = *depth;
        }
    }
    return best;
}

bool simulateHit(Vec2 screenPoint, const std::function<void(SceneObject&)>& whenHit)
{
    SceneObject* hit = FindClicked(screenPoint);
    // The scene is asked only when no widget was found. Here the nearest collider's owner is taken
    // whether or not it hears clicks, so whenHit has to cope with both kinds.
    if (const Camera* main = Camera::Main(); !hit && main)
    {
        const std::optional<RayHit> inScene = engine::RayCast::First(main->ScreenRay(screenPoint));
        hit = inScene ? inScene->collider->Owner() : nullptr;
    }
    if (!hit)
    {
        return false;
    }
    whenHit(*hit);
    return true;
}

bool isInsideScreen(const SceneObject* object)
{
    const Camera* layerCamera = getLayerCam(object);
    const Camera* camera = layerCamera ? layerCamera : MainUICamera();
    if (!object || !camera)
    {
        return false;
    }
    constexpr float Tolerance = 0.001f;
    // Across the screen a viewport share runs from 0 to 1. The tolerance keeps objects on the very
    // edge inside despite rounding: 1.0005 passes, 1.002 doesn't.
    const auto isInside = [](float share) { return share > -Tolerance && share < 1 + Tolerance; };
    const Vec3 place = camera->WorldToViewport(object->Position());
    return isInside(place.x) && isInside(place.y);
}

// --- cameras

Camera* getLayerCam(const SceneObject* object)
{
    return object ? Camera::OfLayer(object->GetLayer()) : nullptr;
}

Camera* findCam(const SceneObject* object, bool is2D)
{
    if (Camera* camera = getLayerCam(object))
    {
        return camera;
    }
    // is2D matters only here, when no camera draws the object's layer.
    return is2D ? MainUICamera() : Camera::Main();
}

EventCamera* AddUICamera(Camera* camera)
{
    return camera ? camera->Owner()->GetOrAdd<EventCamera>() : nullptr;
}

engine::Widget* ReuseOrAddWidget(SceneObject* object)
{
    if (!object)
    {
        return nullptr;
    }
    engine::Widget* widget = object->Get<engine::Widget>();
    // A widget that is already there keeps its own depth; only a new one gets the highest.
    return widget ? widget : engine::Widget::AddWithDepth<engine::Widget>(*object, std::numeric_limits<int32_t>::max());
}

// --- copies and places

SceneObject* CloneGO(SceneObject* origin, bool reset)
{
    return origin ? CloneGO(origin, origin->Parent(), reset) : nullptr;
}

SceneObject* CloneGO(SceneObject* origin, SceneObject* parent, bool reset)
{
    if (!origin || !parent)
    {
        return nullptr;
    }
    // The copy begins beside the original, so it has the same place in the world, which KeepWorld
    // then preserves under the new parent. Created directly under that parent, it would have no
    // such place to keep.
    SceneObject* copy = SceneObject::Copy(*origin, origin->Parent());
    copy->SetParent(parent, reset ? engine::Attach::Reset : engine::Attach::KeepWorld);
    return copy;
}

void InitTransform(SceneObject* object, const SceneObject* initState)
{
    if (object && initState)
    {
        object->SetPosition(initState->Position());
        object->SetRotation(initState->Rotation());
        // Place and rotation are taken in world terms but the scale is local, so under parents of
        // different scale the two objects can still differ in size.
        object->SetLocalScale(initState->LocalScale());
    }
}

// --- small movements

void StartTweenAlpha(SceneObject* object, float duration, float alpha, std::function<void()> onFinished)
{
    if (object)
    {
        engine::TweenAlpha* tween = engine::TweenAlpha::Begin(*object, duration, alpha);
        if (onFinished)
        {
            tween->onFinished.Add(std::move(onFinished), true);
        }
    }
}

void AniRotateToY(SceneObject* object, float angle, float duration, std::function<void()> onFinished)
{
    if (!object)
    {
        return;
    }
    // Has to be asked before Begin, after which the object has a TweenRotation in any case. One
    // that was there earlier is left in place at the end; only one added for this turn is removed.
    const bool isNew = !object->Get<engine::TweenRotation>();
    const Vec3 angles = object->LocalAngles();
    const Ref<engine::TweenRotation> tween =
        engine::TweenRotation::Begin(*object, duration, {angles.x, angle, angles.z});
    tween->onFinished.Add(
        [tween, isNew, onFinished = std::move(onFinished)]
        {
            if (isNew)
            {
                tween->Remove();
            }
            if (onFinished)
            {
                onFinished();
            }
        },
        true);
}

void AniRotateDeltaY(SceneObject* object, float angle, float duration, std::function<void()> onFinished)
{
    if (object)
    {
        // Counts from the angle at the moment of the call: at y 30 an angle of 90 leads to 120.
        // During a turn it counts from wherever the object has got to.
        AniRotateToY(object, object->LocalAngles().y + angle, duration, std::move(onFinished));
    }
}

TweenPosition* playWithPos(SceneObject* object, Vec3 from, Vec3 to, float time, std::function<void()> callback)
{
    if (!object)
    {
        if (callback)
        {
            callback();
        }
        return nullptr;
    }
    // Earlier movements go at once, since one still running would pull the object away from its
    // new start.
    DestroyComs<TweenPosition>(object);
    // Begin is told only the target, so the object must already stand at the start when it is
    // called.
    object->SetLocalPosition(from);
    TweenPosition* tween = TweenPosition::Begin(*object, time, to);
    tween->onFinished.Set(std::move(callback));
    return tween;
}

namespace
{
/// What an object that bounces has still to do.
struct Bounce
{
    Ref<SceneObject> object;
    // The local position before the first jump. Each fall leads back to it, so the jumps don't add
    // up.
    Vec3 rest{0};
    std::vector<Hop> hops;
    std::function<void()> onFinishedAll;
    // How many hops have begun; the current one is hops[index - 1], and 0 means that none has.
    size_t index = 0;
    bool isUp = false; // where the last movement led

    static TweenPosition* Next(const std::shared_ptr<Bounce>& bounce);
};

TweenPosition* Bounce::Next(const std::shared_ptr<Bounce>& bounce)
{
    // A hop takes two movements, and the index moves on only when a new way up begins, so this
    // must read isUp before the flip. Two hops run as 1 up, 1 down, 2 up, 2 down.
    bounce->index += bounce->isUp ? 0 : 1;
    bounce->isUp = !bounce->isUp;
    const Hop& hop = bounce->hops[bounce->index - 1];
    const Vec3 target = bounce->isUp ? bounce->rest + hop.way : bounce->rest;
    TweenPosition* tween = TweenPosition::Begin(*bounce->object, hop.time, target);
    tween->onFinished.Add(
        [bounce]
        {
            // A way up is always followed by its way down. After a way down it goes on only while
            // hops are left, so the last movement ends at rest.
            if (bounce->isUp || bounce->index < bounce->hops.size())
            {
                Next(bounce);
            }
            else if (bounce->onFinishedAll)
            {
                bounce->onFinishedAll();
            }
        },
        true);
    return tween;
}
} // namespace

TweenPosition* BeginDropingEffect(SceneObject* object, std::vector<Hop> hops, std::function<void()> onFinishedAll)
{
    // Without an object or hops nothing starts and onFinishedAll isn't called, unlike in
    // playWithPos, which calls back at once for an absent object.
    if (!object || hops.empty())
    {
        return nullptr;
    }
    // Rest is wherever the object stands now, so a bounce begun in mid-air comes back to that
    // height. The tween returned is the one for the first way up.
    return Bounce::Next(std::make_shared<Bounce>(Bounce{.object = object,
                                                        .rest = object->LocalPosition(),
                                                        .hops = std::move(hops),
                                                        .onFinishedAll = std::move(onFinishedAll)}));
}

/// What is wrong with the values of a bounce; empty when they are good.
static std::string_view BounceFault(float damping, float threshold, uint32_t dropingCount, float yDelta,
                                    float deltaTime)
{
    if (dropingCount == 0)
    {
        return "illegal DropingCount value: it must satisfy 0 < DropingCount";
    }
    // Written as a negated comparison, here and below, so that NaN is refused too: it fails every
    // comparison.
    if (!(deltaTime > 0))
    {
        return "illegal deltaTime value: it must satisfy 0 < deltaTime";
    }
    // Equal values pass and give exactly one jump, because the logarithm of 1 is 0.
    if (!(threshold > 0 && yDelta >= threshold))
    {
        return "illegal yDelta or threshold value: it must satisfy 0 < threshold < yDelta";
    }
    if (!(damping > 0 && damping < 1))
    {
        return "illegal damping value: it must between zero and one";
    }
    return {};
}

TweenPosition* BeginDropingEffect(SceneObject* object, float damping, float threshold, uint32_t dropingCount,
                                  float yDelta, float deltaTime, std::function<void()> onFinishedAll)
{
    if (const std::string_view fault = BounceFault(damping, threshold, dropingCount, yDelta, deltaTime); !fault.empty())
    {
        engine::Log::Error("{}", fault);
        return nullptr;
    }
    // Counts the jumps that are at least threshold high. From 100 with damping 0.5 and threshold
    // 20 the quotient is about 2.3, so there are 3 jumps: 100, 50 and 25, as 12.5 would be too
    // low.
    const double jumps = std::floor(std::log(threshold / yDelta) / std::log(damping)) + 1;
    // The smaller number is chosen as a double, before the cast, because a damping close to 1 can
    // give a huge count.
    std::vector<Hop> hops(static_cast<size_t>(std::min<double>(jumps, dropingCount)));
    for (Hop& hop : hops)
    {
        // Hop time is spent once up and once down. Starting at 0.4 with damping 0.5, the times are
        // 0.4, 0.2 and 0.1, so three jumps last 1.4 in all.
        hop = {.way = {0, yDelta, 0}, .time = deltaTime};
        yDelta *= damping;
        deltaTime *= damping;
    }
    return BeginDropingEffect(object, std::move(hops), std::move(onFinishedAll));
}

} // namespace SceneObjectExtension
