/*
 * Runs one reel of two labels. Move() starts it, OnFrame() drives both labels by moveStatus, and
 * half a second later PrepareToStop() lets it end. Run() then looks out for the target digit, and
 * Settle() puts both labels in their final places, first too far and then back. Reset() returns
 * the reel to standing still at 0.
 */
#include "activity/fortunecat/FortuneCatLabelPair.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "ui/UIUtility.h"

#include <string>

COMPONENT_TYPE(FortuneCatLabelPair) {}

using engine::Vec3;

namespace
{

constexpr int32_t DigitCount = 10;
constexpr const char* Stop = "PrepareToStop";

} // namespace

void FortuneCatLabelPair::OnWake()
{
    labelUp = UIUtility::Find<engine::Label>(*Owner(), "LabelUp");
    labelDown = UIUtility::Find<engine::Label>(*Owner(), "LabelDown");
    showNumPos = labelUp->Owner()->LocalPosition();
    m_waitPos = labelDown->Owner()->LocalPosition();
}

void FortuneCatLabelPair::Reset()
{
    // A PrepareToStop() still pending would otherwise fire into the next Move() and let that run
    // stop too early.
    CancelCalls(Stop);
    moveStatus = MoveStatus::StopMove;
    digitPointer = 0;
    labelUp->Owner()->SetLocalPosition(showNumPos);
    labelDown->Owner()->SetLocalPosition(m_waitPos);
    labelUp->SetText("0");
    labelDown->SetText("0");
}

// The target must be 0 to 9. Run() compares it with single digits, so with another value the reel
// would run on.
void FortuneCatLabelPair::Move(int32_t target)
{
    constexpr float LotteryTime = 0.5f;
    moveStatus = MoveStatus::QuickMove;
    targetNum = target;
    // The last run left this true.
    canStop = false;
    CallLater(
        LotteryTime, [this] { PrepareToStop(); }, Stop);
}

void FortuneCatLabelPair::PrepareToStop()
{
    constexpr int32_t DigitsBeforeTarget = 4;
    canStop = true;
    // Sets the count back so that the target is the fifth digit from now. For 3 it becomes (3 + 10
    // - 4) % 10 = 9, and 9, 0, 1, 2, 3 follow.
    digitPointer = (targetNum + DigitCount - DigitsBeforeTarget) % DigitCount;
}

int32_t FortuneCatLabelPair::NextDigit()
{
    // After a 9 the pointer stands at 10, which wraps to 0 here.
    const int32_t digit = digitPointer % DigitCount;
    digitPointer = digit + 1;
    return digit;
}

void FortuneCatLabelPair::OnFrame()
{
    switch (moveStatus)
    {
    case MoveStatus::QuickMove:
        Run(*labelUp);
        Run(*labelDown);
        return;
    case MoveStatus::LerpMove:
        Settle(*labelUp, MoveStatus::LerpMoveTail);
        Settle(*labelDown, MoveStatus::LerpMoveTail);
        return;
    case MoveStatus::LerpMoveTail:
        Settle(*labelUp, MoveStatus::StopMove);
        Settle(*labelDown, MoveStatus::StopMove);
        return;
    case MoveStatus::StopMove:
        return;
    }
}

Vec3 FortuneCatLabelPair::PlaceOf(const char* marker) const
{
    return UIUtility::Find(*Owner(), marker)->LocalPosition();
}

void FortuneCatLabelPair::Run(engine::Label& label)
{
    constexpr float MoveSpeed = 1000;
    Vec3 place = label.Owner()->LocalPosition();
    if (place.y > PlaceOf("Top").y)
    {
        place.y = PlaceOf("Down").y;
        const int32_t digit = NextDigit();
        label.SetText(std::to_string(digit));
        if (canStop && digit == targetNum)
        {
            moveStatus = MoveStatus::LerpMove;
        }
    }
    place.y += engine::Clock::FrameTime() * MoveSpeed;
    label.Owner()->SetLocalPosition(place);
}

void FortuneCatLabelPair::Settle(engine::Label& label, MoveStatus next)
{
    constexpr float Overshoot = 50;
    Vec3 goal = label.Text() == std::to_string(targetNum) ? showNumPos : PlaceOf("Top");
    goal.y += moveStatus == MoveStatus::LerpMove ? Overshoot : 0;
    // The label jumps to its goal in one frame, and the status changes when a later call finds it
    // there.
    if (label.Owner()->LocalPosition() == goal)
    {
        moveStatus = next;
    }
    label.Owner()->SetLocalPosition(goal);
}
