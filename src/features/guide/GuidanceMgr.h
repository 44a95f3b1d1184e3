#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "guide/Guidance.h"
#include "guide/language/Interpreter.h"
#include "util/ViewID.h"

#include <cstdint>
#include <memory>
#include <set>
#include <string>
#include <vector>

/// Leads the player. Whenever something has changed it looks which guide can go on in the views that he sees now, and
/// does that guide's next step: GuidanceView shows him what to touch, or he has to wait, or commands run. One guide
/// goes on at a time, and it is left only when it can't.
class GuidanceMgr : public Singleton<GuidanceMgr>
{
public:
    using Guide = std::shared_ptr<Guidance>;

    GuidanceMgr();

    /// Begins with all guides, once for each login; not in a build without them.
    void init();
    /// Nothing is looked at until Resume.
    void ShutDown() { m_isForceShutDown = true; }
    void Resume() { m_isForceShutDown = false; }

    /// The guide looks at the screen again. See AllPlayData::Update.
    void LookAgain() { onActiveView(m_lastActiveView, false); }
    /// A step is being shown.
    static bool IsNewGuidanceRunning() { return Instance().m_startTransaction; }
    /// Whether a guide has come to this step and could do it now.
    bool isActionsReadyToRun(int32_t actId) const;
    /// The next look may choose another guide, unless the player must finish this one.
    void clearLastActiveGuide();

    // --- the guide's language

    GuideExp::Closure interprete(const std::string& code) const { return m_intp.interprete(code); }
    /// False when the name has a meaning already.
    bool addDefinition(const std::string& name, const std::string& code);
    /// Runs all of them; true when one has taken over the player's click.
    bool RunCommand(const std::vector<std::string>& commands) const;
    bool RunCommand(const std::string& command) const;

private:
    using Step = Guidance::Step;
    using Clickables = std::vector<ViewID>;

    void Listen();
    void clear();
    void onActiveView(ViewID view, bool isMasked);
    bool LeaveSkippedStep();

    // Which guide goes on
    Guide selectAction(ViewID view);
    Guide ContinueLast(const Clickables& clickables) const;
    Guide SelectBest(const Clickables& clickables) const;
    Guide rectifySelectedAction(ViewID view, const Guide& guide);
    Guide PassSkippedStep(ViewID view, const Guide& guide);
    void WhenNothingSelected();
    void releaseBreakableForce();

    // What it does
    void RunCmd(ViewID view, const Guide& guide);
    void Show(ViewID view, const Guide& guide);
    void Pause(const Guide& guide, float seconds);
    void RunCommandsOf(ViewID view, const Guide& guide, const Step& step);
    void WhenCancelled(const Step& step);
    void setNextAction(ViewID view, const Guide& guide);

    const GuideExp::Interpreter m_intp;    // for conditions
    const GuideExp::Interpreter m_cmdIntp; // for commands
    std::set<std::string> m_definitions;
    bool m_isStarted = false;
    bool m_isForceShutDown = false;
    bool m_startTransaction = false;
    ViewID m_lastActiveView = ViewID::Invaild;
    Guide m_lastActive; // the guide that goes on
    int32_t m_triggerCounts = 0;
    RemovalActions m_listeners;
};
