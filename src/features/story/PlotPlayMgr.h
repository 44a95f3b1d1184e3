#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"
#include "net/ProgressReport.h"
#include "story/PlotCfg.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <utility>

namespace engine
{
class Camera;
}
namespace PlotView
{
class PlotResponse;
}
namespace request
{
class RequestHeader;
}

/// An actor whom a plot has put on the stage.
struct PlotModelInfo
{
    engine::Ref<engine::SceneObject> modelObject;
    std::string modelId;
    eDirection modelDictionary = eDirection::Left;
    ePlayerType playType = ePlayerType::HIRE;
};

/// Plays one plot at a time: its steps in their order, each by its handler in PlotEventContainer. Some take time, and
/// the plot waits for them or not, as the step says. "EndPlot" tells everybody that it is over. It also knows which
/// plots the player has finished.
class PlotPlayMgr : public PSingleton<PlotPlayMgr>
{
public:
    /// False for a plot that isn't there; the one that plays then goes on. Any other one ends for it.
    bool StartPlay(const std::string& plotId);
    /// Steps without a plot, which nobody will call finished.
    void Play(const PlotCfgHelper::Steps& steps);
    bool IsPlaying() const { return m_run != nullptr; }
    /// Empty when none plays, or steps without one.
    const std::string& CurrentPlot() const { return m_currentPlot; }

    /// Skips what is left, but for the steps that the game counts on.
    void ForceEndPlot();
    /// Drops what is left.
    void EndPlot();

    // --- what has been played

    bool IsPlotComplete(const std::string& plotId) const { return m_finished.contains(plotId); }
    /// Whether this was the last of the plot's steps to call the guide.
    bool IsPlotTriggers(const std::string& plotId, int32_t step) const;
    void UpdateGuideTrigger(int32_t step);

    void LoadPlotFromServer(const PlotView::PlotResponse& saved);
    /// Adds to a request what the server hasn't heard of.
    void SetPlotRecord(request::RequestHeader& header);
    void WhenRequestEnded(int32_t seqId, bool isAnswered) { m_report.WhenRequestEnded(seqId, isAnswered); }

    // --- for the steps

    /// How a step that takes time ends: runs the call once, by itself or when the plot ends, and then goes on with the
    /// plot if that waits for the step.
    std::function<void()> EndOfStep(const PlotCfg& step, std::function<void()> finish = {});
    void AddAction(RemovalAction end) { m_runningSteps += std::move(end); }
    /// Goes on with the plot that plays now; does nothing once that has ended.
    std::function<void()> Continuation();

    /// The battle's camera, whose place the end of the plot restores. None, and the plot ends, when there isn't one.
    engine::Camera* InitSetCamera();
    /// Once a step has asked for it; none before.
    engine::Camera* BattleCamera() const;

    // --- actors, by model id and mark

    static std::string GetPlotInfoKey(const std::string& modelId, const std::string& mark) { return modelId + mark; }
    void AddCreateRole2Scene(const std::string& key, PlotModelInfo actor);
    void RemoveRoleInScene(const std::string& key);
    /// None for an unknown one.
    const PlotModelInfo* GetPlotModelInfo(const std::string& key) const;
    static void RotateRoleFace(engine::SceneObject& actor, float angle);
    static void PlayAnimation(const PlotModelInfo& actor, const std::string& actionName);

private:
    using Step = std::shared_ptr<const PlotCfg>;
    struct Place
    {
        engine::Vec3 position;
        engine::Vec3 angles;
        engine::Vec3 scale;
    };

    void Listen();
    void ExecutePlot();
    /// The next step, after its delay. True when another one may follow at once.
    bool StartNextStep();
    bool RunStep(const PlotCfg& step);
    void CheckShowSkip();
    /// What is left, but only those steps on which the game counts.
    void RunWhatMustNotBeLost();
    void End();
    void EndForAnother();
    void SavePlot();
    void WhenLoggedOut();
    void ClearPlot();
    void ResetBattleCamera();

    std::string m_currentPlot;
    std::deque<Step> m_steps;          // still to run
    std::shared_ptr<const bool> m_run; // there while a plot plays; each has one of its own
    std::map<std::string, PlotModelInfo> m_actors;
    engine::Ref<engine::Camera> m_battleCamera;
    std::unique_ptr<const Place> m_cameraPlace; // before the plot moved it
    bool m_mayOfferSkip = true;
    bool m_isSkipOffered = false;
    bool m_restoresCamera = true;
    RemovalActions m_listeners;
    RemovalActions m_runningSteps; // their ends
    RemovalActions m_delay;        // before the next step

    std::set<std::string> m_finished;
    std::map<std::string, int32_t> m_triggers; // the step, by plot
    ProgressReport<std::string> m_report;
};
