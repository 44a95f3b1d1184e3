/*
 * Moves a timeline to a given progress, and turns it into JSON text and back. A tick goes to the
 * anchors that the progress has reached, and they pass it on to their events; an anchor whose
 * events have all finished is left alone from then on. In the editor the tick first undoes what
 * now lies ahead, so the same events can run again. Reading adds to the anchors that are there, so
 * a fresh timeline has to be in place before it.
 */
#include "story/timeline/PlotAnimationTimeLine.h"

#include "engine/base/Log.h"
#include "util/Json.h"
#include "util/Numbers.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>

// --- anchors

void PlotEventAnchor::CheckEvents()
{
    // Undoing a later event can set one of these back to Running after its anchor has finished.
    // Without the new state here, Tick would pass the anchor over and the event would stand still.
    const auto isRunning = [](const PlotEventBase::Pointer& event) { return event->state == PlotEventState::Running; };
    if (std::ranges::any_of(listPlotEvents, isRunning))
    {
        state = PlotEventAnchorState::Running;
    }
}

void PlotEventAnchor::Excute(float mainProgress)
{
    state = PlotEventAnchorState::Running;
    // This stays true for an anchor without events, which is so finished by its first tick.
    bool isFinished = true;
    // The loop goes over a copy, whose pointers keep the events alive if one of them changes the
    // list or ends the timeline.
    for (const PlotEventBase::Pointer& event : std::vector(listPlotEvents))
    {
        if (event->state != PlotEventState::Finished)
        {
            event->OnExcute(mainProgress);
        }
        // An event that could not start is still in BeforeRun. It keeps the anchor Running and is
        // tried again with the next tick.
        isFinished = isFinished && event->state == PlotEventState::Finished;
    }
    if (isFinished)
    {
        state = PlotEventAnchorState::Finished;
    }
}

void PlotEventAnchor::Clear(float progress)
{
    const std::vector events = listPlotEvents;
    // Backwards, so that a motion is undone before the actor that was added ahead of it in the
    // same anchor.
    for (const PlotEventBase::Pointer& event : events | std::views::reverse)
    {
        if (event->state != PlotEventState::BeforeRun)
        {
            event->OnClear(progress);
        }
    }
    state = PlotEventAnchorState::beforeRun;
}

// --- the timeline

void PlotAnimationTimeLine::InsertPlotEventAnchor(const Anchor& anchor)
{
    // With anchors at 0.2 and 0.5, a new one at 0.5 goes between them. One at 0.7 finds no
    // successor and goes to the end.
    const auto next = std::ranges::find_if(listPlotEventAnchor, [&](const Anchor& other)
                                           { return other->anchorProgress >= anchor->anchorProgress; });
    listPlotEventAnchor.insert(next, anchor);
}

void PlotAnimationTimeLine::Tick(float progress, bool isPlayMode) const
{
    const std::vector anchors = listPlotEventAnchor; // an event may end the timeline
    if (!isPlayMode)
    {
        for (const Anchor& anchor : anchors | std::views::reverse) // what came last is undone first
        {
            if (progress < anchor->anchorProgress && anchor->state != PlotEventAnchorState::beforeRun)
            {
                anchor->Clear(progress);
            }
        }
        // This has to follow the clearing, which may have set events of earlier anchors running
        // again.
        std::ranges::for_each(anchors, &PlotEventAnchor::CheckEvents);
    }
    // They run in the order of the list, so one long tick that reaches both an actor and its later
    // motion still adds the actor first.
    for (const Anchor& anchor : anchors)
    {
        // Equality counts as reached, so an anchor at 0 runs with a tick at 0. The clearing above
        // takes only those strictly ahead: going back from 0.6 to 0.5 leaves an anchor at 0.5 as
        // it is.
        if (progress >= anchor->anchorProgress && anchor->state != PlotEventAnchorState::Finished)
        {
            anchor->Excute(progress);
        }
    }
}

// --- its text. All numbers stand in texts.

namespace
{

std::string TextAt(const Json::Object& object, const char* key)
{
    return std::string(object.at(key).as_string());
}

template <class T>
T Checked(const std::optional<T>& number)
{
    // The exception leaves the whole read; Read catches it, logs it and returns false.
    return number ? *number : throw std::invalid_argument("no number");
}

float FloatAt(const Json::Object& object, const char* key)
{
    return Checked(TryParseFloat(TextAt(object, key)));
}

PlotEventBase::Pointer ReadEvent(const Json::Object& from, float progress)
{
    const auto type = ParseEnum<PlotEventType>(TextAt(from, "plotEventType"));
    // A type name that is not known fails the read and does not become an empty event.
    PlotEventBase::Pointer event = PlotEventBase::Create(Checked(type), progress);
    event->name = from.contains("name") ? TextAt(from, "name") : std::string();
    event->id = Checked(TryParseInt(TextAt(from, "id")));
    for (const auto& [key, value] : from.at("data").as_object())
    {
        // Values stay texts until an event asks for a number, so a bad number in here does not
        // fail the read.
        event->data[key] = Json::TextOf(value).value_or("");
    }
    return event;
}

std::shared_ptr<PlotEventAnchor> ReadAnchor(const Json::Object& from)
{
    auto anchor = std::make_shared<PlotEventAnchor>();
    anchor->anchorProgress = FloatAt(from, "progress");
    anchor->ColorID = Checked(TryParseInt(TextAt(from, "colorID")));
    for (const Json::Value& event : from.at("plotEvents").as_array())
    {
        // The text of an event has no progress of its own; it starts where its anchor stands.
        anchor->listPlotEvents.push_back(ReadEvent(event.as_object(), anchor->anchorProgress));
    }
    return anchor;
}

Json::Object WriteEvent(const PlotEventBase& event)
{
    Json::Object data;
    for (const auto& [key, value] : event.data)
    {
        data[key] = value;
    }
    return {{"plotEventType", std::string(EnumName(event.type))},
            {"name", event.name},
            {"id", ToText(event.id)},
            {"data", data}};
}

Json::Object WriteAnchor(const PlotEventAnchor& anchor)
{
    Json::Array events;
    for (const PlotEventBase::Pointer& event : anchor.listPlotEvents)
    {
        events.push_back(WriteEvent(*event));
    }
    return {{"progress", ToText(anchor.anchorProgress)}, {"colorID", ToText(anchor.ColorID)}, {"plotEvents", events}};
}

} // namespace

bool PlotAnimationTimeLine::Read(std::string_view json)
{
    const auto root = Json::ParseObject(json);
    if (!root)
    {
        engine::Log::Error("A timeline is no JSON");
        return false;
    }
    try
    {
        totalTime = FloatAt(*root, "totalTime");
        for (const Json::Value& anchor : root->at("anchors").as_array())
        {
            // Anchors are added in the order of the text and are not sorted. If the third one is
            // wrong, the first two stay.
            listPlotEventAnchor.push_back(ReadAnchor(anchor.as_object()));
        }
        return true;
    }
    catch (const std::exception& error)
    {
        engine::Log::Error("A timeline can't be read: {}", error.what());
        return false;
    }
}

std::string PlotAnimationTimeLine::Write() const
{
    Json::Array anchors;
    for (const Anchor& anchor : listPlotEventAnchor)
    {
        anchors.push_back(WriteAnchor(*anchor));
    }
    constexpr int32_t AnchorsAndEvents = 2;
    return Json::WriteLines(Json::Object{{"totalTime", ToText(totalTime)}, {"anchors", anchors}}, AnchorsAndEvents);
}
