#pragma once

#include "ui/ViewManager.h"

#include <functional>
#include <map>

/// The client's view manager. It also brings the screens back after a battle: whoever leaves a scene for one saves
/// them, and the scene's main view recovers them when it is there again.
class UIManager : public ViewManager
{
    COMPONENT(UIManager, ViewManager)

public:
    /// Before the launch has added it, it loads no view.
    static UIManager& Instance();

    /// Takes over the back sequence, and forgets the action below.
    void SaveCurrentShowViews(GameSceneType scene);
    /// Shows the saved screens, if there are any, and tells everybody.
    void RecoverShowingViews(GameSceneType scene);
    /// Runs once after the next recovery.
    void SetRecoverEvent(Action action) { m_RecoverEvent = std::move(action); }
    /// Forgets all saved screens and queued pop-ups.
    void CleanStackViewList();

private:
    std::map<GameSceneType, BackSequence> m_RecoverViewStackList;
    Action m_RecoverEvent;
};
