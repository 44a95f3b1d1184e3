#pragma once

#include "core/PSingleton.h"
#include "social/ranking/RankingType.h"

namespace RankService
{
class MsgRankResponse;
}

/// The rankings' window. It opens on the ranking that was looked at last.
class UIRankingLogic : public Singleton<UIRankingLogic>
{
public:
    /// False, and the player is told so, when rankings are closed to him.
    static bool Show();
    static void GotoRanking(eRankingType ranking);

    /// The server has answered: shows the ranking that it names, if the window is still open.
    static void UpdateList(const RankService::MsgRankResponse& response);

    static bool IsShow();
    /// Whether the player himself is on the ranking that is shown.
    static bool IsActiveMyInfo();

    /// The menu has chosen a ranking.
    void ClickAction(eRankingType ranking);

    eRankingType curSelectRankType = eRankingType::AREN;
    eRankingType lastSelect = eRankingType::AREN; // the one before
};

/// The way in for the arena.
namespace RankingUtils
{
void OpenRankingByCareer();
/// All careers have one ranking.
void OpenRankingByCareer(int32_t career);
} // namespace RankingUtils
