#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>

struct GCompGuessBaseInfoSyn;
struct GCompGuessGroupInfo;

/// What the player is about to bet. Odds and guild are those of the moment.
struct GCompGuessCreationViewData
{
    int32_t matchId = 0;
    std::string groupId;
    int32_t selectCoin = 0; // the amount that he chose last

    /// None once nobody can bet on the match any more.
    std::shared_ptr<const GCompGuessBaseInfoSyn> GetGuessBaseInfo() const;
    std::shared_ptr<const GCompGuessGroupInfo> GetGuessGroupInfo() const;
    /// What a coin brings.
    double GetBetRate() const;
};

/// The window in which the player bets on a guild.
class GCompGuessCreationLogic : public PSingleton<GCompGuessCreationLogic>
{
public:
    const GCompGuessCreationViewData& ViewData() const { return m_viewData; }

    static void ShowView(int32_t matchId, const std::string& groupId);
    void Choose(int32_t coin) { m_viewData.selectCoin = coin; }
    /// Closes the window once the bet is placed.
    void ReqGuess();

private:
    GCompGuessCreationViewData m_viewData;
};
