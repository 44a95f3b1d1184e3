#pragma once

#include "core/PSingleton.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <set>

namespace engine
{
class SceneObject;
}
namespace DailyGif
{
class DailyGifResponse;
}

enum class DailyGifEvent : int32_t
{
    DailyGiftState, // the server has told of them
};
ENUM_NAMES(DailyGifEvent, DailyGiftState)

/// The gifts of the first seven days. The server counts the days; what it said last is all that the client knows, so
/// the gifts stay closed until it has told of them. UIDailyGif is the window.
class UIDailyGifLogic : public PSingleton<UIDailyGifLogic>
{
public:
    static constexpr int32_t Days = 7;

    /// Asks for the present state, which opens the window; for the main screen it only brings the icon up to date.
    static void Show(bool isMainRequest = false);
    /// Whether there is anything left to come.
    static bool CheckDailyGiftOpen();

    // --- for the server's answers

    static void setInfo(const DailyGif::DailyGifResponse& response);
    static void updataView(bool isReward);

    // --- for the window

    /// The player's days so far, and those whose gifts he has.
    int32_t count() const { return m_count; }
    const std::set<int32_t>& getCount() const { return m_getCount; }
    /// Sends nothing for a day that is still to come.
    void TakeGift(int32_t day);
    static void closeView(engine::SceneObject& button);

private:
    static void getReward();

    int32_t m_count = 0;
    std::set<int32_t> m_getCount;
    bool m_isKnown = false;
    bool m_isRequestByMain = false; // the next answer opens no window
    int32_t m_rewardIndex = 0;      // the day that was asked for, until its gift has been shown
};
