#pragma once

#include "engine/scene/SceneObject.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

enum class PlotEventType : int32_t
{
    empty,
    addActor,
    changeMotion,
    delActor,
    addCamera,
    changeCamera,
    hideShowObj,
    addFX,
    endPlotAnimation,
    addSound,
};
ENUM_NAMES(PlotEventType, empty, addActor, changeMotion, delActor, addCamera, changeCamera, hideShowObj, addFX,
           endPlotAnimation, addSound)

enum class PlotEventState : int32_t
{
    BeforeRun,
    Running,
    Finished,
};
ENUM_NAMES(PlotEventState, BeforeRun, Running, Finished)

/// Something that happens on a plot's timeline. Progress is a share of the whole timeline.
class PlotEventBase : public std::enable_shared_from_this<PlotEventBase>
{
public:
    using Pointer = std::shared_ptr<PlotEventBase>;

    static Pointer Create(PlotEventType type, float startProgress);
    /// A new object of the same name, with the content inside: what actors and cameras are placed by.
    static engine::SceneObject* PutIntoHolder(engine::SceneObject& content, engine::Vec3 position, engine::Vec3 angles);
    virtual ~PlotEventBase() = default;

    const PlotEventType type;
    int32_t id = 0; // others name it by this, in "bindid"
    std::string name;
    std::map<std::string, std::string> data;
    PlotEventState state = PlotEventState::BeforeRun;
    float startProgress = 0;
    float endProgress = 0;                   // of one that took time
    engine::Ref<engine::SceneObject> object; // that it has made or acts on

    /// What the editor calls it.
    std::string GetDes() const;
    /// Whether it takes time.
    bool IsContinuous() const;

    /// The timeline has come to it, or is still in it.
    void OnExcute(float mainProgress);
    /// The editor has gone back before it.
    void OnClear(float progress);

    /// Another event acts on this one's object from now on, in place of the one that did.
    void AddToBindedList(const Pointer& event, float mainProgress);

protected:
    PlotEventBase(PlotEventType kind, float start) : type(kind), startProgress(start), endProgress(start) {}

    /// True when it is done.
    virtual bool Start() = 0;
    /// True when it is done.
    virtual bool Drive(float) { return false; }
    virtual void Undo() {}

    const std::string& Text(std::string_view key) const;
    int32_t Number(std::string_view key) const;
    engine::Vec3 Vector(const std::string& key) const;
    bool IsSet(std::string_view key) const { return Number(key) == 1; }
    /// Whose object it acts on; may be none.
    Pointer Bound() const;

private:
    std::vector<std::weak_ptr<PlotEventBase>> m_bindingEvents; // that act on this one's object, in their order
    std::weak_ptr<PlotEventBase> m_boundTo;
};
