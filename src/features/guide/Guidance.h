#pragma once

#include "tables/Guidance/GuidanceTables.h"

#include <cstdint>
#include <memory>
#include <vector>

/// A guide of the table, and how far the player is in it.
class Guidance
{
public:
    using Row = CONFIG_Guidance::Guidance;
    using Step = CONFIG_Guidance::Actions::Pointer; // none where the row names one that isn't there

    static constexpr int32_t FinishedProgress = -1;

    explicit Guidance(Row::Pointer row);

    const Row& Cfg() const { return *m_row; }
    /// The place of the step that comes next.
    int32_t progress() const { return m_progress; }
    bool isFinished() const { return m_progress < 0; }
    /// The player can do nothing else.
    bool IsStrongGuide() const { return m_row->guideTypeField == CONFIG_Guidance::guideType::Force; }

    /// What is to be done now: the step, or the pause before it. None when the guide is finished.
    Step getCurrentAct() const;
    /// The step, whatever comes before it.
    Step StepNow() const { return At(m_progress); }
    Step getNextAction() const { return isFinished() ? nullptr : At(m_progress + 1); }
    bool isLastAct() const { return m_progress + 1 == static_cast<int32_t>(m_steps.size()); }
    /// The steps after this one that the guide may go on with instead.
    std::vector<Step> GetJumpPossibles() const;
    /// The place of a step; nothing when it isn't one of this guide's.
    std::optional<int32_t> PlaceOf(int32_t actId) const;

    /// What was to be done is done. False for a finished guide.
    bool updateProgress();
    /// The same for the whole step, also when the pause before it is still to come.
    void jumpProgress();
    /// The pause before the step comes again, when the player has left the step's view.
    void resetCurAct(ViewID view);
    /// Goes to any step without telling the server; a place below 0 finishes the guide. So does one beyond its end, but
    /// then the answer is false.
    bool setProgress(int32_t progress);

private:
    Step At(int32_t place) const;
    /// The server is to hear of it.
    void Report() const;
    void Finish() const;

    const Row::Pointer m_row;
    std::vector<Step> m_steps;
    int32_t m_progress = 0;
    bool m_isPauseOver = false; // the one before the step
};
