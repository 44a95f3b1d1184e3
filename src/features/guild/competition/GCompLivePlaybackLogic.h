#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompFightingRecords.h"
#include "guild/competition/GCompRecords.h"

#include <memory>

/// The match that is watched.
struct GCompLivePlaybackViewData
{
    std::shared_ptr<const GCompMatchData> matchData = std::make_shared<GCompMatchData>();

    /// As this season's bracket has it now; an older one as it was.
    std::shared_ptr<const GCompMatchData> MatchData() const;

    // The guilds and the best player, as the server last told. Never none; a missing guild has no id.
    static std::shared_ptr<const GCompGroupScore> GroupInfoA() { return GroupInfo(0); }
    static std::shared_ptr<const GCompGroupScore> GroupInfoB() { return GroupInfo(1); }
    static std::shared_ptr<const GCompPersonalRecord> MvpInfo();
    /// The latest first.
    const GCompFightingRecordHolder::List& MsgList() const;

private:
    static std::shared_ptr<const GCompGroupScore> GroupInfo(size_t side);
};

/// Matches can be watched: live while they are fought, and again when they are over.
class GCompLivePlaybackLogic : public PSingleton<GCompLivePlaybackLogic>
{
public:
    const GCompLivePlaybackViewData& ViewData() const { return m_viewData; }

    /// Asks the server for the reports that aren't known yet. More of them follow while the match is fought.
    static void ShowView(const std::shared_ptr<const GCompMatchData>& match);
    /// Closes the view once the server agrees.
    static void Leave();

private:
    GCompLivePlaybackViewData m_viewData;
};
