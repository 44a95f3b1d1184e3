#pragma once

#include "engine/scene/SceneObject.h"
#include "navigation/RedPointManager.h"

#include <map>

class UIBaseModeFramework;

/// The marks on the main screen's buttons. Some show what waits behind several features, or behind the buttons that the
/// big grid hides.
class MainViewRedPoints
{
public:
    /// Follows the red points until the view's buttons end.
    explicit MainViewRedPoints(const UIBaseModeFramework& view);

private:
    void AddRedPoint(RedPointType type, const char* owner);
    void RecvRedPointEvent(const RedPointNode& node);
    void CheckBtnSwitchHotPoint(RedPointType type, bool isShown);

    /// Of several red points the lit ones.
    using Lit = std::map<RedPointType, bool>;
    /// False for a type that isn't among them.
    static bool Note(Lit& lit, RedPointType type, bool isShown);
    static bool IsAnyLit(const Lit& lit);

    const UIBaseModeFramework& m_view;
    Lit m_dicBtnSwitchHotpoint;
    Lit m_missionHotPoint;
    Lit m_heroHotPoint;
};
