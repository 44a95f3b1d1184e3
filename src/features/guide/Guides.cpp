/*
 * Keeps the list of guides, built from the table and the saved progress, and reports changes to
 * the server. SaveGuidanceProgress has to come before StartAll to have an effect, as the saved
 * numbers are only read there.
 */
#include "guide/Guides.h"

#include "guide/GuideConditions.h"
#include "protocol/request/request.pb.h"

#include <algorithm>

Guides::Pointer Guides::GetByKey(int32_t guide) const
{
    const auto found = std::ranges::find_if(m_guides, [&](const Pointer& each) { return each->Cfg().key == guide; });
    return found == m_guides.end() ? nullptr : *found;
}

bool Guides::updateProgress(int32_t guide, int32_t progress) const
{
    const Pointer found = GetByKey(guide);
    return found && found->setProgress(progress);
}

bool Guides::updateProgressByActId(int32_t guide, int32_t action) const
{
    const Pointer found = GetByKey(guide);
    const std::optional<int32_t> place = found ? found->PlaceOf(action) : std::nullopt;
    return place && found->setProgress(*place);
}

void Guides::StartAll()
{
    // Guides are made anew, so a pointer somebody kept still works but belongs to a guide that is
    // no longer in the list.
    m_guides.clear();
    for (const auto& row : Guidance::Row::Values())
    {
        const Pointer& guide = m_guides.emplace_back(std::make_shared<Guidance>(row));
        const auto saved = m_saved.find(row->key);
        // A guide without a saved entry starts at 0.
        guide->setProgress(saved == m_saved.end() ? 0 : saved->second);
    }
}

void Guides::GetChangedSet(request::RequestHeader& header)
{
    // The ids are taken under the request's number, by which WhenRequestEnded settles them later.
    // The progress is read now, so it is the latest and not that of the moment of the change.
    for (const int32_t id : m_report.TakeFor(header.seqid()))
    {
        // An id may have lost its guide when the list was rebuilt; it is left out.
        if (const Pointer guide = GetByKey(id))
        {
            GuidanceService::GuidanceProgress& entry = *header.mutable_clientgenerated()->add_guideprog();
            entry.set_guideid(id);
            entry.set_progress(guide->progress());
        }
    }
}

void Guides::PreLoad() const
{
    for (const Pointer& guide : m_guides)
    {
        if (const Guidance::Step first = guide->StepNow())
        {
            // The answer is dropped on purpose: asking is what compiles the text.
            GuideConditions::isOpen(*first);
        }
    }
}
