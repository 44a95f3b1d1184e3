/*
 * Takes an event through its states and links the events that act on one object. OnExcute starts a
 * waiting event and, if it takes time, drives it until it is done; OnClear undoes it and lets it
 * wait again. Events name each other by an id in their data, which is looked up in the loaded
 * timeline. A motion is entered in its actor's list, so that a new motion ends the one that runs,
 * and undoing it lets that one go on.
 */
#include "story/timeline/PlotEventBase.h"

#include "story/timeline/PlotAnimationManager.h"
#include "util/Numbers.h"

#include <algorithm>
#include <array>

engine::SceneObject* PlotEventBase::PutIntoHolder(engine::SceneObject& content, engine::Vec3 position,
                                                  engine::Vec3 angles)
{
    engine::SceneObject* const holder = engine::SceneObject::Create(content.Name());
    content.SetParent(holder, engine::Attach::Reset);
    holder->SetPosition(position);
    holder->SetAngles(angles);
    return holder;
}

const std::string& PlotEventBase::Text(std::string_view key) const
{
    // It is static because the reference handed out must outlive the call.
    static const std::string None;
    const auto found = data.find(std::string(key));
    return found == data.end() ? None : found->second;
}

int32_t PlotEventBase::Number(std::string_view key) const
{
    return ParseInt(Text(key));
}

engine::Vec3 PlotEventBase::Vector(const std::string& key) const
{
    // The key "pos" reads "posX", "posY" and "posZ".
    return {ParseFloat(Text(key + "X")), ParseFloat(Text(key + "Y")), ParseFloat(Text(key + "Z"))};
}

PlotEventBase::Pointer PlotEventBase::Bound() const
{
    return PlotAnimationManager::Instance().GetPlotEventByID(Number("bindid"));
}

bool PlotEventBase::IsContinuous() const
{
    return type == PlotEventType::changeMotion || type == PlotEventType::changeCamera;
}

std::string PlotEventBase::GetDes() const
{
    struct Words
    {
        PlotEventType type;
        const char* unnamed; // none: as with a name
        const char* named;
    };
    static constexpr std::array AllWords = {
        Words{PlotEventType::empty, " 空事件", " 空事件"},
        Words{PlotEventType::addActor, " 添加演员事件，请进一步编辑", " 添加演员 "},
        Words{PlotEventType::changeMotion, " 切换动作事件，请进一步编辑", " 切换动作事件 "},
        Words{PlotEventType::delActor, " 删除演员,请进一步编辑", " 删除演员 "},
        Words{PlotEventType::addCamera, " 添加摄像机，请进一步编辑", " 添加摄像机 "},
        Words{PlotEventType::changeCamera, nullptr, " 切换摄像机 "},
        Words{PlotEventType::hideShowObj, nullptr, " 显示/隐藏物件 "},
        Words{PlotEventType::addFX, " 添加特效事件，请进一步编辑", " 添加特效 "},
        Words{PlotEventType::endPlotAnimation, " 结束动画，请进一步编辑", " 结束动画 "},
        Words{PlotEventType::addSound, " 添加声音事件，请进一步编辑", " 添加声音 "},
    };
    // The result is used without a test, so each type needs its row above.
    const Words& words = *std::ranges::find(AllWords, type, &Words::type);
    const std::string begin = "ID: " + std::to_string(id);
    // A row without an unnamed text falls through to the named one, with an empty name after it.
    if (type == PlotEventType::empty || (name.empty() && words.unnamed))
    {
        return begin + words.unnamed;
    }
    const std::string motion = type == PlotEventType::changeMotion ? "  " + Text("bindmotion") : std::string();
    return begin + words.named + name + motion;
}

void PlotEventBase::OnExcute(float mainProgress)
{
    if (state == PlotEventState::BeforeRun)
    {
        // The motion is entered while it is still in BeforeRun, so that AddToBindedList ends the
        // running ones but not this one.
        if (type == PlotEventType::changeMotion)
        {
            if (const Pointer actor = Bound())
            {
                actor->AddToBindedList(shared_from_this(), mainProgress);
            }
        }
        // False from an event that takes time makes it Running. False from another leaves it
        // waiting, to be started again with the next tick.
        if (Start())
        {
            state = PlotEventState::Finished;
        }
        else if (IsContinuous())
        {
            state = PlotEventState::Running;
        }
    }
    // This is no else branch: an event that has just become Running is driven in the same tick, so
    // its first picture shows at once.
    if (state == PlotEventState::Running && Drive(mainProgress))
    {
        state = PlotEventState::Finished;
    }
}

void PlotEventBase::OnClear(float progress)
{
    if (const Pointer bound = m_boundTo.lock())
    {
        for (const auto& other : bound->m_bindingEvents)
        {
            // What this one had ended goes on.
            const Pointer event = other.lock();
            // A motion from 0.2 was ended at 0.5 by this one. Going back to 0.4 lies between the
            // two, so it runs again; going back to 0.1 does not wake it.
            if (event && event->startProgress < progress && progress <= event->endProgress)
            {
                event->state = PlotEventState::Running;
            }
        }
    }
    // An empty event is finished from its constructor on and has to stay so.
    if (type != PlotEventType::empty && type != PlotEventType::delActor)
    {
        Undo();
        state = PlotEventState::BeforeRun;
    }
}

void PlotEventBase::AddToBindedList(const Pointer& event, float mainProgress)
{
    // The links are weak both ways, or the two events would keep each other alive.
    event->m_boundTo = weak_from_this();
    const auto isSame = [&](const std::weak_ptr<PlotEventBase>& other) { return other.lock() == event; };
    if (std::ranges::none_of(m_bindingEvents, isSame))
    {
        m_bindingEvents.push_back(event);
    }
    for (const auto& other : m_bindingEvents)
    {
        const Pointer running = other.lock();
        if (running && running->state == PlotEventState::Running && running->startProgress < mainProgress)
        {
            // OnClear needs this moment to tell whether the motion was still running at the place
            // the editor goes back to.
            running->endProgress = mainProgress;
            running->state = PlotEventState::Finished;
        }
    }
}
