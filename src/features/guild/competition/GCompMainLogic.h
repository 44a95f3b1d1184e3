#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompViewDataFetchMgr.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>

struct GCompGroupInfo;

/// What the main screen shows: the bracket of this season or of the last one, as the records have it now.
struct GCompMainViewData
{
    GCompMainViewType mainViewType = GCompMainViewType::ShowNowMatch;

    std::shared_ptr<const IGCompViewDataFetcher> DataFetcher() const;
    GCompMatchNumType MatchNumType() const { return DataFetcher()->MatchNumType(); }
    IGCompViewDataFetcher::Matches GetAllMatchData() const { return DataFetcher()->GetAllMatchData(); }
    int64_t StartTime() const { return DataFetcher()->StartTime(); }
    int64_t EndTime() const { return DataFetcher()->EndTime(); }

    /// None where the drawing has no match.
    std::shared_ptr<GCompMatchData> GetMatchByPosition(int32_t position) const;
    /// None before the final is decided.
    std::shared_ptr<GCompGroupInfo> GetChampionGroup() const;
};

/// The competition's main screen, with the bracket, and the way to the meeting ground.
class GCompMainLogic : public PSingleton<GCompMainLogic>
{
public:
    const GCompMainViewData& ViewData() const { return m_viewData; }

    /// Asks the server for the bracket first.
    static void ShowView();
    /// From the guild's hall: during the audition it leads there.
    static void ShowViewFromGroupMain();
    static void ShowLastSessionView();
    /// For who comes back from the meeting ground: without asking the server.
    static void BackFromPrepareScene();

    /// The match day has begun: asks who is in the city whether he wants to see it.
    static void ToMainViewInvite();
    /// The match day has ended.
    static void MsgCome(int32_t command, std::string_view message);

    /// Whether the player can enter the meeting ground, and why not.
    static std::pair<bool, std::string> IfCanGoIntoPrepareScene();
    static void ToPreparationScene();

    /// The main screen has a button while matches are fought.
    static bool ShowMainViewIcon();

private:
    static void ReqMatchData(std::function<void()> success);
    void Open(GCompMainViewType type);

    GCompMainViewData m_viewData;
};
