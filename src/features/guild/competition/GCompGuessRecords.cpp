/*
 * Joins a bet to its match to tell how the bet stands and what it pays. A bet carries only matchId
 * and groupId, so GetGuessResult and MyBetRate first fetch the match through GetBaseInfo and then
 * compare guild ids. A match that isn't held counts as not finished and has rate 0.
 */
#include "guild/competition/GCompGuessRecords.h"

#include <cmath>

namespace
{

double AsShown(float rate)
{
    // In the default rounding mode 0.125 becomes 12.5, then 12, and is given as 0.12.
    return std::nearbyint(static_cast<double>(rate) * 100) / 100;
}

} // namespace

double GCompGuessBaseInfoSyn::BetRateA() const
{
    return AsShown(groupA.rate);
}

double GCompGuessBaseInfoSyn::BetRateB() const
{
    return AsShown(groupB.rate);
}

std::shared_ptr<GCompGuessBaseInfoSyn> GCompGuessTotalInfoSyn::GetBaseInfo() const
{
    return GCompSelfGuessItemHolder::Instance().GetMyGuessBaseInfo(matchId);
}

GCompMatchGuessResult GCompGuessTotalInfoSyn::GetGuessResult() const
{
    const auto match = GetBaseInfo();
    if (!match || match->winGroupId.empty())
    {
        return GCompMatchGuessResult::NotFinish;
    }
    return match->winGroupId == groupId ? GCompMatchGuessResult::Win : GCompMatchGuessResult::Lose;
}

double GCompGuessTotalInfoSyn::MyBetRate() const
{
    const auto match = GetBaseInfo();
    if (!match)
    {
        return 0;
    }
    return groupId == match->groupA.groupId   ? match->BetRateA()
           : groupId == match->groupB.groupId ? match->BetRateB()
                                              : 0;
}

std::shared_ptr<GCompGuessBaseInfoSyn> GCompCanGuessItemHoder::GetGurrentGuessByMatchId(int32_t matchId) const
{
    // The key is the decimal text that GCompGuessBaseInfoSyn::Id() makes.
    return m_matches.getById(std::to_string(matchId));
}

std::shared_ptr<GCompGuessBaseInfoSyn> GCompSelfGuessItemHolder::GetMyGuessBaseInfo(int32_t matchId) const
{
    return m_matches.getById(std::to_string(matchId));
}
