/*
 * Answers the questions about a bracket from one of two synced records: that of the current match,
 * or the audition record, which also carries the last session's matches. GetFetcher picks the
 * source by the kind of view and keeps it for the next call. The fetchers hold no data of their
 * own and read their record anew at each call, so two calls in a row can give different answers
 * once a new record has come in between.
 */
#include "guild/competition/GCompViewDataFetchMgr.h"

#include "guild/competition/GCompHolders.h"

namespace
{

// Without a record the field's empty value comes back: 0 for a time, no matches for the list. The
// field is returned as a copy, but the matches in a copied list are still the shared ones.
template <class TRecord, class TField>
TField FieldOf(const std::shared_ptr<const TRecord>& record, TField TRecord::*field)
{
    return record ? (*record).*field : TField{};
}

std::shared_ptr<const GCompAuditionSyn> LastSession()
{
    return GCompAuditionHolder::Instance().GetAuditionSyn();
}

} // namespace

GCompMatchNumType GCompCurMatchFetcher::MatchNumType() const
{
    return FieldOf(GCompHolderVisitor::GetMatchSyn(), &GCompMatchSyn::matchNumType);
}

IGCompViewDataFetcher::Matches GCompCurMatchFetcher::GetAllMatchData() const
{
    return FieldOf(GCompHolderVisitor::GetMatchSyn(), &GCompMatchSyn::matches);
}

int64_t GCompCurMatchFetcher::StartTime() const
{
    return FieldOf(GCompHolderVisitor::GetMatchSyn(), &GCompMatchSyn::startTime);
}

int64_t GCompCurMatchFetcher::EndTime() const
{
    return FieldOf(GCompHolderVisitor::GetMatchSyn(), &GCompMatchSyn::endTime);
}

GCompMatchNumType GCompLastSessionMatchFetcher::MatchNumType() const
{
    return FieldOf(LastSession(), &GCompAuditionSyn::lastMatchNumType);
}

IGCompViewDataFetcher::Matches GCompLastSessionMatchFetcher::GetAllMatchData() const
{
    return FieldOf(LastSession(), &GCompAuditionSyn::lastMatches);
}

int64_t GCompLastSessionMatchFetcher::StartTime() const
{
    return FieldOf(LastSession(), &GCompAuditionSyn::startTime);
}

int64_t GCompLastSessionMatchFetcher::EndTime() const
{
    return FieldOf(LastSession(), &GCompAuditionSyn::endTime);
}

std::shared_ptr<const IGCompViewDataFetcher> GCompViewDataFetchMgr::GetFetcher(GCompMainViewType type)
{
    // One fetcher of a kind can serve all callers, since it has no state.
    if (const auto known = m_fetchers.find(type); known != m_fetchers.end())
    {
        return known->second;
    }
    switch (type)
    {
    case GCompMainViewType::ShowNowMatch:
        return m_fetchers[type] = std::make_shared<GCompCurMatchFetcher>();
    case GCompMainViewType::LastSessionMatch:
        return m_fetchers[type] = std::make_shared<GCompLastSessionMatchFetcher>();
    }
    // Reached by a value outside the two cases. It isn't stored, so the map never holds a null.
    return nullptr;
}
