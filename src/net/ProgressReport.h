#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <utility>

/// What the server doesn't know yet of something that travels with any request: ids that have changed. They go out with
/// the next request, and again as long as none of those that carried them was answered.
template <class Id>
class ProgressReport
{
public:
    void Add(Id id) { m_changed.insert(std::move(id)); }

    /// What a request is to carry. One without a number gets no answer, so the next one carries the same.
    std::set<Id> TakeFor(int32_t seqId)
    {
        if (seqId == 0 || m_changed.empty())
        {
            return m_changed;
        }
        return m_sent[seqId] = std::exchange(m_changed, {});
    }

    void WhenRequestEnded(int32_t seqId, bool isAnswered)
    {
        if (const auto sent = m_sent.extract(seqId); sent && !isAnswered)
        {
            m_changed.merge(sent.mapped());
        }
    }

private:
    std::set<Id> m_changed;
    std::map<int32_t, std::set<Id>> m_sent; // by request
};
