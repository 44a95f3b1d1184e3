#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct ActivityLimitHeroTypeItem;
namespace limitHeroType
{
enum GambleType : int;
}

/// What the window of the draw shows beside the server's records.
struct ActivityLimitHeroViewData
{
    struct Rank
    {
        int32_t number = 0; // the place, counted from 0
        std::string uid;
        std::string name;
        int32_t integral = 0;
    };
    std::vector<Rank> scoreRank; // as the server told last
    int32_t heroModelIndex = 0;  // which of the featured heroes stands there

    /// The present activity, or none.
    static std::shared_ptr<const ActivityLimitHeroTypeItem> SynItem();
    /// On to the next hero, and after the last one back to the first.
    void SwithHero();
    /// The player's own place as a text.
    std::string MyScoreRankStr() const;
};

/// The draw for heroes who are featured for a time. Each draw adds to a score, for which there are chests and a
/// ranking.
class ActivityLimitHeroLogic
{
public:
    static void ShowView();
    /// It is the time for it now, and the player's level is high enough.
    static bool IsOpen();

    // --- for the window

    /// None while a script has taken its place.
    static ActivityLimitHeroViewData* GetViewData();
    /// Draws the window anew.
    static void FireData();
    /// The window has come up.
    static void InitView();

    static void RequestScoreRankInfo();
    /// Asks for more gold when there is too little. Shows what was drawn, the heroes first.
    static void RequestBuyHero(limitHeroType::GambleType gambleType);
    static void SwithHero();
};
