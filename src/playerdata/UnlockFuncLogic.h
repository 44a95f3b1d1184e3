#pragma once

#include "functional/EventStream.h"
#include "playerdata/UnlockFuncData.h"

/// Unlocks features and main-screen icons as the player comes on, and announces each new feature once: when the main
/// screen shows, one at a time.
class UnlockFuncLogic
{
public:
    /// Once per process.
    static void Init();

    /// The state from the main screen's scene on. Both close at the logout.
    static FRP::IEventStream<std::shared_ptr<UnlockFuncData>> UnlockDataStream();
    static FRP::IEventStream<std::shared_ptr<HideIconData>> HideIconDataStream();

    /// The main screen shows, with this button for the feature to look forward to. What is new waits for the next time
    /// when something else lies over it.
    static void ShowUnlockEffect(engine::SceneObject* unlockGo, bool isCovered = false);
    /// It hides.
    static void HideUnlockEffect();
    /// The button: tells about that feature, if there is one left.
    static void OnUnlockClickMainView();
};
