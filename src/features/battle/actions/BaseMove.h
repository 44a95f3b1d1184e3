#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <vector>

class Character;

enum class MoveStatus : int32_t
{
    MOVE_NULL,
    MOVE_PREPARE,
    MOVE_START,
    MOVE_ING,
    MOVE_PAUSE,
    MOVE_END,
};
ENUM_NAMES(MoveStatus, MOVE_NULL, MOVE_PREPARE, MOVE_START, MOVE_ING, MOVE_PAUSE, MOVE_END)

/// A move that takes its time: it prepares, starts, goes on until its time is over, and has then ended. Others can be
/// told of each step.
class BaseMove
{
public:
    using MoveDelegate = std::function<void()>;
    using MoveHandlers = std::vector<MoveDelegate>;

    virtual ~BaseMove() = default;

    MoveHandlers MovePrepareHandler;
    MoveHandlers MoveStartHandler;
    MoveHandlers MovingHandler;
    MoveHandlers MovingPauseHandler;
    MoveHandlers MoveEndHandler;

    virtual void Init(Character* unit, engine::SceneObject& moved);
    /// Once a frame.
    virtual void OnUpdate();
    void PauseMove() { moveStatus = MoveStatus::MOVE_PAUSE; }
    MoveStatus GetStatus() const { return moveStatus; }

protected:
    BaseMove() = default;

    virtual void OnPrepare() { moveStatus = MoveStatus::MOVE_START; }
    virtual void StartMove() { moveStatus = MoveStatus::MOVE_ING; }
    virtual void OnMove() {}
    virtual void OnPause() {}
    virtual void OnMoveEnd() {}

    engine::Ref<Character> m_owner;
    engine::Ref<engine::SceneObject> m_MoveObj;
    engine::Vec3 StartPosition{0};
    engine::Vec3 TargetPositon{0};
    float totalTime = 0; // since it began
    float SpeedRate = 0;
    float XAxisSpeed = 0;
    float YAxisSpeed = 0;
    float ZAxisSpeed = 0;
    float FlyDuration = 0;
    MoveStatus moveStatus = MoveStatus::MOVE_NULL;

private:
    const MoveHandlers* HandlersOfStatus() const;
};
