#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>

namespace engine
{
class Label;
}

/// A reel. Two labels run upwards past its window in turn, each time with the next digit, until the wanted one comes
/// by: it jumps a little too far and back.
class FortuneCatLabelPair : public engine::Component
{
    COMPONENT(FortuneCatLabelPair, engine::Component)

public:
    /// Runs for at least half a second, and stops at this digit.
    void Move(int32_t target);
    /// Stands still and shows 0.
    void Reset();

    void OnWake() override;
    void OnFrame() override;

private:
    enum class MoveStatus : int32_t
    {
        QuickMove,
        LerpMove,     // beyond the place where it will rest
        LerpMoveTail, // back there
        StopMove,
    };

    void PrepareToStop();
    int32_t NextDigit();
    void Run(engine::Label& label);
    void Settle(engine::Label& label, MoveStatus next);
    engine::Vec3 PlaceOf(const char* marker) const;

    engine::Ref<engine::Label> labelUp;
    engine::Ref<engine::Label> labelDown;
    engine::Vec3 showNumPos{0}; // where a label stands in the window
    engine::Vec3 m_waitPos{0};  // and where the other one does
    MoveStatus moveStatus = MoveStatus::StopMove;
    int32_t digitPointer = 0; // the next digit to come
    int32_t targetNum = 0;
    bool canStop = false;
};
