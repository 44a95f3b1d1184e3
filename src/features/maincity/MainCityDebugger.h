#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "util/ViewID.h"

#include <deque>
#include <string>
#include <utility>

/// Sits on the main role's model and writes down which views come and go, for whoever looks into his disappearance.
class MainCityDebugger : public engine::Component
{
    COMPONENT(MainCityDebugger, engine::Component)

public:
    enum class ViewOp : int32_t
    {
        Show,
        Active,
        DeActive,
        Hide,
    };

    static void AddDebugger(engine::SceneObject& model) { model.Add<MainCityDebugger>(); }
    /// "history: Show:MainView; Hide:MainView; ", the oldest first.
    static std::string showHistory();
    static bool isMainCityShowing();
    static void addHistory(ViewOp operation, ViewID view);

    void OnWake() override;
    void OnDestroyed() override { m_cancel.Run(); }

private:
    static constexpr size_t historyMaxCount = 200;
    static inline std::deque<std::pair<ViewOp, ViewID>> s_history; // also of models that are gone

    RemovalActions m_cancel;
};
ENUM_NAMES(MainCityDebugger::ViewOp, Show, Active, DeActive, Hide)
