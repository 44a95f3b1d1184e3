// The kinds of events on a plot's timeline.

#include "battle/units/UnitModelLoader.h"
#include "core/AssetManager.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "engine/scene/Camera.h"
#include "fashion/FashionHelperExt.h"
#include "fashion/FashionMgr.h"
#include "protocol/FashionService/FashionUsed.h"
#include "story/timeline/AnimationControl.h"
#include "story/timeline/PlotAnimationManager.h"
#include "story/timeline/PlotEventBase.h"
#include "ui/SceneObjectExtension.h"

using engine::SceneObject;

namespace
{

PlotAnimationManager& Timelines()
{
    return PlotAnimationManager::Instance();
}

void SetActive(const engine::Ref<SceneObject>& object, bool isActive)
{
    // Callers may pass a reference that holds nothing, such as that of an actor who never came.
    if (object)
    {
        object->SetActive(isActive);
    }
}

// --- at once

class PlotEventEmpty : public PlotEventBase
{
public:
    explicit PlotEventEmpty(float start) : PlotEventBase(PlotEventType::empty, start)
    {
        // Finished from the start, so that its anchor neither runs it nor waits for it.
        state = PlotEventState::Finished;
    }

private:
    bool Start() override { return true; }
};

// Brings an actor onto the stage inside a holder, which takes the place and the angles from the
// data. Other events that name this one get the holder as its object, and undoing destroys it.
class PlotEventAddActor : public PlotEventBase
{
public:
    explicit PlotEventAddActor(float start) : PlotEventBase(PlotEventType::addActor, start) {}

private:
    SceneObject* CreateModel() const
    {
        // The first source that is asked for wins: the player's own model, then a model by its
        // number, then a resource by its path.
        if (Number("occupation") == 1)
        {
            constexpr int32_t AnyPlayer = 100001;
            const int32_t modelId = FashionHelperExt::GetMainRoleModelId(FashionMgr::GetFashionUsed().get());
            return UnitModelLoader::CreateModelFromPool(modelId == -1 ? AnyPlayer : modelId);
        }
        if (!Text("actorID").empty())
        {
            return UnitModelLoader::CreateModelFromPool(Number("actorID"));
        }
        return Text("pathActor").empty() ? nullptr : AssetManager::LoadRes<SceneObject>(Text("pathActor"));
    }

    bool Start() override
    {
        SceneObject* const model = CreateModel();
        if (!model)
        {
            // Without a model the event stays in BeforeRun, so the next tick tries again and the
            // anchor is not finished until then.
            return false;
        }
        Timelines().AddCreatObject(*model);
        // The result is not needed here. A motion event looks for the AnimationControl below the
        // holder when it starts.
        AnimationControl::Of(*model);
        object = PutIntoHolder(*model, Vector("pos"), Vector("rotation"));
        return true;
    }

    void Undo() override
    {
        if (object)
        {
            object->Destroy();
        }
    }
};

class PlotEventActorDelete : public PlotEventBase
{
public:
    explicit PlotEventActorDelete(float start) : PlotEventBase(PlotEventType::delActor, start) {}

private:
    bool Start() override { return false; } // it says nobody who should go
};

// Brings in a camera that is switched off. A changeCamera event that names this one in "bindid"
// switches on its holder, so whether the holder is active tells if this camera shows the stage.
class PlotEventAddCamera : public PlotEventBase
{
public:
    explicit PlotEventAddCamera(float start) : PlotEventBase(PlotEventType::addCamera, start) {}

private:
    bool Start() override
    {
        SceneObject* const camera = Text("path").empty() ? nullptr : AssetManager::LoadRes<SceneObject>(Text("path"));
        if (!camera)
        {
            return false;
        }
        object = PutIntoHolder(*camera, Vector("pos"), Vector("rotation"));
        Timelines().AddCreatObject(*object);
        AnimationControl::Of(*object);
        ShowSkyOfScene();
        object->SetActive(false); // until somebody changes to it
        return true;
    }

    void Undo() override
    {
        if (!object)
        {
            return;
        }
        if (object->IsActive()) // it is the one that shows the stage
        {
            const PlotAnimationCameraManager& cameras = PlotAnimationCameraManager::Instance();
            // The last camera may be this very one, which is about to be destroyed. The scene's
            // own camera then takes over, as it does when there was no last one.
            const bool isOther = cameras.lastCammera && cameras.lastCammera != object;
            SetActive(isOther ? cameras.lastCammera : cameras.orginCamera, true);
        }
        object->Destroy();
    }

    void ShowSkyOfScene() const
    {
        const SceneObject* const scene = PlotAnimationCameraManager::Instance().orginCamera.Get();
        auto* const camera = object->GetInSubtree<engine::Camera>();
        if (scene && camera)
        {
            // The scene's object was taken as the owner of the main camera, so it has a camera to
            // ask.
            camera->backgroundColor = scene->Get<engine::Camera>()->backgroundColor;
        }
    }
};

// Shows an effect, hung on a bone of another event's object if the data names one that can be
// found.
class PlotEventAddFX : public PlotEventBase
{
public:
    explicit PlotEventAddFX(float start) : PlotEventBase(PlotEventType::addFX, start) {}

private:
    bool Start() override
    {
        SceneObject* const effect = AssetManager::LoadRes<SceneObject>(Text("fxPath"));
        if (!effect)
        {
            // Unlike a missing actor, a missing effect counts as done, so it is not loaded again
            // with each tick.
            return true;
        }
        Timelines().AddCreatObject(*effect);
        object = effect;
        const Pointer carrier = Bound();
        // Without a carrier or a bone of that name, the effect gets no new parent.
        SceneObject* const bone =
            carrier ? SceneObjectExtension::FindChildRecursive(carrier->object.Get(), Text("bindName"), true) : nullptr;
        if (bone)
        {
            effect->SetParent(bone, engine::Attach::Reset);
        }
        return true;
    }

    void Undo() override
    {
        if (object)
        {
            object->Destroy();
        }
    }
};

class PlotEventAddSound : public PlotEventBase
{
public:
    explicit PlotEventAddSound(float start) : PlotEventBase(PlotEventType::addSound, start) {}

private:
    bool Start() override
    {
        // There is no Undo here: going back leaves the sound alone, and it is played again when
        // the timeline comes by once more.
        SoundManager::Instance().PlayEffectSound(Text("soundPath"));
        return true;
    }
};

class PlotEventHideShow : public PlotEventBase
{
public:
    explicit PlotEventHideShow(float start) : PlotEventBase(PlotEventType::hideShowObj, start) {}

private:
    bool Start() override
    {
        const Pointer shown = Bound();
        // This reads the object at the moment of the start, so the event that makes it has to run
        // earlier.
        object = shown ? shown->object : nullptr;
        SetActive(object, IsSet("show"));
        return true;
    }

    // The state from before is not kept. With "show" at 1 the object is hidden again, with another
    // value it is shown.
    void Undo() override { SetActive(object, !IsSet("show")); }
};

class PlotEventEndAnimation : public PlotEventBase
{
public:
    explicit PlotEventEndAnimation(float start) : PlotEventBase(PlotEventType::endPlotAnimation, start) {}

private:
    bool Start() override
    {
        // The event only tells that the end has come. A listener may end the timeline within this
        // call, which is why the anchors and events are walked over in copies.
        UIEventMgr::Raise(PlotAnimationEnum::PlotAnimationEnd);
        return true;
    }
};

// --- those that take time. In a game their clips run by themselves; the editor shows any moment of them.

class PlotEventClip : public PlotEventBase
{
protected:
    using PlotEventBase::PlotEventBase;

    /// True when it runs by itself.
    bool StartClip(const std::string& clip)
    {
        // The object has to be set before, as the control is looked for below it. In a game the
        // clip is handed over once and the event counts as finished, so Drive is not called. In
        // the editor the false makes it Running, and Drive then sets the clip to the moment of
        // each tick.
        m_clip = clip;
        m_control = object ? object->GetInSubtree<AnimationControl>(true) : nullptr;
        if (Timelines().isPlayMode && m_control)
        {
            m_control->TransferToAnimation(clip);
        }
        return Timelines().isPlayMode;
    }

    bool Drive(float mainProgress) override
    {
        if (!m_control)
        {
            engine::Log::Error("targetAnimationControl == null  {}", object ? object->Name() : std::string());
            return false;
        }
        // With a start at 0.2, a progress of 0.5 and 10 seconds in all, the clip stands at 3
        // seconds.
        const float time = (mainProgress - startProgress) * Timelines().timeLine.totalTime;
        return m_control->UpdateByExcuteTime(time, m_clip, IsSet("cycle"));
    }

private:
    std::string m_clip;
    engine::Ref<AnimationControl> m_control;
};

// Lets the object of another event play the clip that "bindmotion" names. OnExcute has entered it
// in that event's list by the time Start runs, so an earlier motion that was running has already
// ended.
class PlotEventMotionChange : public PlotEventClip
{
public:
    explicit PlotEventMotionChange(float start) : PlotEventClip(PlotEventType::changeMotion, start) {}

private:
    bool Start() override
    {
        const Pointer actor = Bound();
        object = actor ? actor->object : nullptr;
        // A hidden actor is shown by its next motion, and undoing the motion does not hide it
        // again.
        SetActive(object, true);
        return StartClip(Text("bindmotion"));
    }
};

// Hands the picture from one camera to another by switching their objects on and off, and keeps
// the shared record of the current and the last timeline camera. With "isorigin" the picture goes
// to the scene's own camera, and the event is done at once, in the editor too.
class PlotEventChangeCamera : public PlotEventClip
{
public:
    explicit PlotEventChangeCamera(float start) : PlotEventClip(PlotEventType::changeCamera, start) {}

private:
    bool Start() override
    {
        PlotAnimationCameraManager& cameras = PlotAnimationCameraManager::Instance();
        const bool isOrigin = IsSet("isorigin");
        const Pointer holder = isOrigin ? nullptr : Bound();
        if (!isOrigin && (!holder || !holder->object))
        {
            return true; // the picture stays as it is
        }
        // This must come before the switching, since it goes by what is active now. The scene's
        // camera is asked first because currentCammera stays set after a change back to the scene.
        m_before =
            cameras.orginCamera && cameras.orginCamera->IsActive() ? cameras.orginCamera : cameras.currentCammera;
        // The old camera goes off before the new one goes on, so a change to the same camera
        // leaves it on.
        if (cameras.currentCammera)
        {
            cameras.lastCammera = cameras.currentCammera;
            cameras.currentCammera->SetActive(false);
        }
        if (isOrigin)
        {
            SetActive(cameras.orginCamera, true);
            return true;
        }
        SetActive(cameras.orginCamera, false);
        object = cameras.currentCammera = holder->object;
        object->SetActive(true);
        // The clip has a fixed name here, while a motion takes its own from the data.
        return StartClip("Play");
    }

    void Undo() override
    {
        PlotAnimationCameraManager& cameras = PlotAnimationCameraManager::Instance();
        // It is empty when Start left the picture as it was, and then there is nothing to give
        // back.
        if (!m_before)
        {
            return;
        }
        // Off comes before on here too: both can be the same camera, which in the other order
        // would end switched off.
        SetActive(IsSet("isorigin") ? cameras.orginCamera : object, false);
        SetActive(m_before, true);
        // The scene's camera is not entered as the current one, because that stands for cameras of
        // the timeline.
        if (m_before != cameras.orginCamera)
        {
            cameras.currentCammera = m_before;
        }
        // Start may return early the next time, and an old camera left here would then be switched
        // on by the next Undo.
        m_before = nullptr;
    }

    engine::Ref<SceneObject> m_before; // that showed the stage
};

template <class Kind>
PlotEventBase::Pointer Make(float startProgress)
{
    // Events have to be owned by a shared pointer, as OnExcute and AddToBindedList take further
    // pointers from the object itself.
    return std::make_shared<Kind>(startProgress);
}

} // namespace

PlotEventBase::Pointer PlotEventBase::Create(PlotEventType type, float startProgress)
{
    switch (type)
    {
    case PlotEventType::addActor:
        return Make<PlotEventAddActor>(startProgress);
    case PlotEventType::changeMotion:
        return Make<PlotEventMotionChange>(startProgress);
    case PlotEventType::delActor:
        return Make<PlotEventActorDelete>(startProgress);
    case PlotEventType::addCamera:
        return Make<PlotEventAddCamera>(startProgress);
    case PlotEventType::changeCamera:
        return Make<PlotEventChangeCamera>(startProgress);
    case PlotEventType::hideShowObj:
        return Make<PlotEventHideShow>(startProgress);
    case PlotEventType::addFX:
        return Make<PlotEventAddFX>(startProgress);
    case PlotEventType::endPlotAnimation:
        return Make<PlotEventEndAnimation>(startProgress);
    case PlotEventType::addSound:
        return Make<PlotEventAddSound>(startProgress);
    // The empty type comes here, and so would a new type that has no case of its own.
    default:
        return Make<PlotEventEmpty>(startProgress);
    }
}
