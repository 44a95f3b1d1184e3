/*
 * Moves the player through the steps of one guide. The state is a place in m_steps, negative once
 * finished, and a flag for the pause that may precede the step. updateProgress ends either the
 * pause or the step, while jumpProgress ends the step with its pause.
 */
#include "guide/Guidance.h"

#include "functional/AsynUITask.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceMgr.h"
#include "guide/GuidanceNet.h"
#include "guide/GuideConditions.h"
#include "guide/Guides.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

#include <algorithm>
#include <utility>

using CONFIG_Guidance::Actions;
using CONFIG_Guidance::SavingModeEnum;

Guidance::Guidance(Row::Pointer row) : m_row(std::move(row))
{
    for (const std::string_view id : SplitCell(m_row->actionList, ','))
    {
        const std::optional<int32_t> number = TryParseInt(id);
        // An id that can't be resolved stays as a null step, so that places match the row: in
        // "7,x,9", step 9 is still at place 2.
        m_steps.push_back(number ? Actions::GetByKey(*number) : nullptr);
    }
}

Guidance::Step Guidance::At(int32_t place) const
{
    return place >= 0 && place < static_cast<int32_t>(m_steps.size()) ? m_steps[place] : nullptr;
}

Guidance::Step Guidance::getCurrentAct() const
{
    const Step step = StepNow();
    return step && step->GetDynCmd() && !m_isPauseOver ? step->GetDynCmd() : step;
}

std::vector<Guidance::Step> Guidance::GetJumpPossibles() const
{
    if (isFinished())
    {
        return {};
    }
    const auto first = m_steps.begin() + m_progress;
    // The run of jumpable steps starts with the current one. At place 1, with steps 1 and 2
    // jumpable and 3 not, the result is steps 2 and 3: the first that can't be jumped is still one
    // to arrive at.
    const auto stop = std::find_if(first, m_steps.end(),
                                   [](const Step& step) { return !step || !GuideConditions::CanJumpNext(*step); });
    if (stop == first)
    {
        return {};
    }
    return {first + 1, stop == m_steps.end() ? stop : stop + 1};
}

std::optional<int32_t> Guidance::PlaceOf(int32_t actId) const
{
    const auto found = std::ranges::find_if(m_steps, [&](const Step& step) { return step && step->key == actId; });
    return found == m_steps.end() ? std::nullopt : std::optional(static_cast<int32_t>(found - m_steps.begin()));
}

bool Guidance::updateProgress()
{
    if (isFinished())
    {
        return false;
    }
    // Equal means that no pause is pending. A step with a pause takes two calls: the first ends
    // the pause, the second moves on.
    if (getCurrentAct() == StepNow())
    {
        jumpProgress();
    }
    else
    {
        m_isPauseOver = true;
        Report();
    }
    return true;
}

void Guidance::jumpProgress()
{
    if (isFinished())
    {
        return;
    }
    setProgress(m_progress + 1);
    Report();
    if (isFinished())
    {
        Finish();
    }
}

void Guidance::Report() const
{
    if (m_row->savingMode != SavingModeEnum::DoNotSave)
    {
        Guides::Instance().AddChangedGuidance(m_row->key);
    }
}

void Guidance::Finish() const
{
    AllPlayData::UpdateNextFrame();
    if (m_row->savingMode == SavingModeEnum::ForceComplete)
    {
        MultiTasks::AsynUITask::Run([] { GuidanceNet::GetVerifyProgress([] { GuidanceMgr::Instance().Resume(); }); });
    }
}

void Guidance::resetCurAct(ViewID view)
{
    const Step step = StepNow();
    m_isPauseOver = m_isPauseOver && step && step->isExecInView(view);
}

bool Guidance::setProgress(int32_t progress)
{
    // The size is cast to signed, or -1 would compare as a huge number. With 3 steps, 3 finishes
    // the guide and gives false; -1 finishes it and gives true.
    const bool isInside = progress < static_cast<int32_t>(m_steps.size());
    m_progress = isInside && progress >= 0 ? progress : FinishedProgress;
    m_isPauseOver = false;
    return isInside;
}
