#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompRecords.h"

#include <cstdint>
#include <vector>

struct LocalTime;

namespace groupCompetition
{
class SelectionRspData;
}

/// What the audition's screen shows. It stays as it is until the server tells anew.
struct GCompAuditionViewData
{
    std::vector<GCompGroupInfo> rankGroupList;
    GCompGroupInfo myGroupInfo;
    int64_t auditionEnd = 0; // milliseconds since 1970

    /// Seconds left, never below 0.
    int32_t AuditionEndCd() const;
    LocalTime AuditionEndDate() const;

    /// There was no bracket before it.
    static bool IsFirstSession();
    /// Minutes between two rankings.
    static int32_t UpdateFrequency();
};

/// The audition, which ranks the guilds before the bracket.
class GCompAuditionLogic : public PSingleton<GCompAuditionLogic>
{
public:
    const GCompAuditionViewData& ViewData() const { return m_viewData; }

    /// Asks the server for the ranking first.
    static void ShowView();
    /// The last season's bracket, if there was one.
    static void ShowLastSessionData();

private:
    void PushServerDataIntoViewData(const groupCompetition::SelectionRspData& ranking);

    GCompAuditionViewData m_viewData;
};
