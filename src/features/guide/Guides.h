#pragma once

#include "core/PSingleton.h"
#include "guide/Guidance.h"
#include "net/ProgressReport.h"

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

namespace request
{
class RequestHeader;
}

/// All guides, and what the server knows of them. They begin with the account and end with it.
class Guides : public PSingleton<Guides>
{
public:
    using Pointer = std::shared_ptr<Guidance>;
    using Progress = std::map<int32_t, int32_t>; // by guide

    Guides() { StartAll(); }

    /// In the order of the table.
    const std::vector<Pointer>& All() const { return m_guides; }
    /// None for an unknown one.
    Pointer GetByKey(int32_t guide) const;

    // --- progress that the player hasn't made himself; the server isn't told of it. False for an unknown guide or
    // step.

    bool updateProgress(int32_t guide, int32_t progress) const;
    bool updateProgressByActId(int32_t guide, int32_t action) const;

    // --- the server

    /// What it has saved; it counts when the guides start.
    void SaveGuidanceProgress(Progress saved) { m_saved = std::move(saved); }
    /// As the tables are now; from the beginning, or from where the player was.
    void StartAll();
    void AddChangedGuidance(int32_t guide) { m_report.Add(guide); }
    /// Adds to a request what has changed.
    void GetChangedSet(request::RequestHeader& header);
    void WhenRequestEnded(int32_t seqId, bool isAnswered) { m_report.WhenRequestEnded(seqId, isAnswered); }

    /// Compiles the conditions with which the guides begin.
    void PreLoad() const;

private:
    std::vector<Pointer> m_guides;
    Progress m_saved;
    ProgressReport<int32_t> m_report;
};
