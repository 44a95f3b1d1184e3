#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "functional/EventStream.h"

#include <cstdint>
#include <functional>
#include <optional>

class RandomSeqGenerator;
class TaoistView;
struct TaoistInfo;

/// Practice of the Taoist arts: a tap takes one step, a hold one after the other. Each shows its result at once; the
/// server hears of all of them together when the player pauses, and settles the levels.
class TaoistLogic : public PSingleton<TaoistLogic>
{
public:
    TaoistLogic();
    ~TaoistLogic();

    static void ShowTaoistView();

    // --- for its view

    /// Whether a page's tab may be switched on or off. What is closed tells when it opens.
    static bool CheckTaoistOpen(bool isToggle, int32_t pageNum);
    /// The player's coins, less those of steps that the server doesn't know of yet.
    int64_t HasNum() const;
    /// How many levels a step has brought, as the plans say it.
    const FRP::IEventStream<int32_t>& Steps() const { return m_results; }

    /// Sends the steps so far after so many seconds, unless another tap or hold comes first.
    void waitNextClickOrStop(float delay, std::function<void()> onStop);

private:
    void InitTaoistView(TaoistView& view);
    static void ShowOpenTip(int32_t pageNum);

    void ConfirmBtnClickHandler();
    void ConfirmBtnPressHandler(bool isPress);
    void HoldStep();

    /// What a step of the art costs; nothing, and the player is told, when he can't take it.
    std::optional<int32_t> CheckCanStart(const TaoistInfo& art) const;
    bool PressOneCoreLogic();

    /// Ends a hold and sends the steps so far.
    void CancelandUpdateTaoist();
    void ResetAllTempState();
    void ClearData();

    RemovalActions m_timers;
    std::unique_ptr<RandomSeqGenerator> m_randomSeqGenerator; // from the first step to the server's answer
    int64_t m_consumeAcc = 0;                                 // coins of the steps until then
    int32_t m_steps = 0;                                      // that the server doesn't know of
    bool m_hasClick = false;                                  // a tap waits for the answer: presses don't count
    FRP::EventStream<int32_t> m_results;
};
