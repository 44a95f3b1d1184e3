#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <string>

/// The tabs of the list of bets.
enum class GCompMatchGuessType : int32_t
{
    CurGuess, // matches on which the player can bet
    MyGuess,  // his bets
};

/// The list of matches to bet on, and of the player's bets.
class GCompMatchGuessLogic : public PSingleton<GCompMatchGuessLogic>
{
public:
    /// The tab that was open last.
    GCompMatchGuessType GuessType() const { return m_guessType; }
    static std::string Title();

    /// Asks the server for the matches first. Without an answer it shows those that are known.
    static void ShowView();
    /// A tab has been switched on or off.
    void OnToggleChange(GCompMatchGuessType tab, bool isOn);
    /// Asks for the matches again, and shows them.
    static void FireData();

    /// Whether the player has bet on a match.
    static bool HasGuess(int32_t matchId);
    /// Whether he still can.
    static bool IsInCurrentGuess(int32_t matchId);

private:
    static void ReqMatchGuessData(const std::function<void()>& then);

    GCompMatchGuessType m_guessType = GCompMatchGuessType::CurGuess;
};
