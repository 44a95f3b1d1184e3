#pragma once

#include "story/timeline/PlotEventBase.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

enum class PlotEventAnchorState : int32_t
{
    beforeRun,
    Running,
    Finished,
};
ENUM_NAMES(PlotEventAnchorState, beforeRun, Running, Finished)

/// A place on a timeline, with the events that begin there.
class PlotEventAnchor
{
public:
    PlotEventAnchorState state = PlotEventAnchorState::beforeRun;
    float anchorProgress = 0; // a share of the timeline
    std::vector<PlotEventBase::Pointer> listPlotEvents;
    int32_t ColorID = 1; // of its mark in the editor

    /// An event may run again because the editor has gone back.
    void CheckEvents();
    void Excute(float mainProgress);
    void Clear(float progress);
};

/// What a plot shows by itself, without steps.
class PlotAnimationTimeLine
{
public:
    using Anchor = std::shared_ptr<PlotEventAnchor>;

    float totalTime = 10; // seconds
    std::vector<Anchor> listPlotEventAnchor;

    void Clear() { listPlotEventAnchor.clear(); }
    /// In the order of their progress, before its equals.
    void InsertPlotEventAnchor(const Anchor& anchor);
    void DelAnchor(const Anchor& anchor) { std::erase(listPlotEventAnchor, anchor); }
    /// In a game only forwards; in the editor also back.
    void Tick(float progress, bool isPlayMode) const;

    /// Adds what the text says. False where that is wrong; the anchors before it are there.
    bool Read(std::string_view json);
    std::string Write() const;
};
