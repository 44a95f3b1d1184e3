#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "util/ViewID.h"

namespace FixLayer
{

/// Keeps the fixed layer as the screen on top wants it, by that screen's line in the view table.
class FixLayerMgr : public Singleton<FixLayerMgr>
{
public:
    FixLayerMgr();

    /// Whoever opens the main scene calls it.
    static void InitMgr() { Instance().StartCheckUI(); }

private:
    void StartCheckUI();
    void WhenActive(ViewID view);
    void Check();
    void Apply(ViewID screen);
    void WhenLoggedOut();

    ViewID m_lastViewID = ViewID::Invaild;           // whose line was applied last
    ViewID m_lastShowOrActiveView = ViewID::Invaild; // the last screen that came up
    RemovalActions m_cancel;
    RemovalAction m_cancelSubscribe;
    RemovalAction m_cancelScheduling;
};

} // namespace FixLayer
