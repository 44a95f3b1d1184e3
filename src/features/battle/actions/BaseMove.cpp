/*
 * Steps a timed move through its statuses and calls the handlers of the present one on each
 * update. Init puts the move's own virtual steps first in lists that others can add to, and leaves
 * the status at MOVE_NULL, where no handler runs.
 */
#include "battle/actions/BaseMove.h"

#include "battle/units/Character.h"
#include "engine/time/Clock.h"

void BaseMove::Init(Character* unit, engine::SceneObject& moved)
{
    constexpr engine::Vec3 AboveGround{0, 0.01f, 0};
    m_owner = unit;
    m_MoveObj = &moved;
    totalTime = 0;
    moved.SetPosition(moved.Position() + AboveGround);
    MovePrepareHandler.emplace_back([this] { OnPrepare(); });
    MoveStartHandler.emplace_back([this] { StartMove(); });
    MovingHandler.emplace_back([this] { OnMove(); });
    MovingPauseHandler.emplace_back([this] { OnPause(); });
    MoveEndHandler.emplace_back([this] { OnMoveEnd(); });
    moveStatus = MoveStatus::MOVE_NULL;
}

void BaseMove::OnUpdate()
{
    // Time decides over any status, a pause included, and it also runs on during a pause. With a
    // FlyDuration of 0 the first update already ends the move.
    if (totalTime >= FlyDuration)
    {
        moveStatus = MoveStatus::MOVE_END;
    }
    else
    {
        totalTime += engine::Clock::FrameTime();
    }
    if (const MoveHandlers* handlers = HandlersOfStatus())
    {
        // Runs over a copy, so that a handler may change the list.
        for (const MoveDelegate& handler : MoveHandlers(*handlers))
        {
            handler();
        }
    }
}

const BaseMove::MoveHandlers* BaseMove::HandlersOfStatus() const
{
    switch (moveStatus)
    {
    case MoveStatus::MOVE_PREPARE:
        return &MovePrepareHandler;
    case MoveStatus::MOVE_START:
        return &MoveStartHandler;
    case MoveStatus::MOVE_ING:
        return &MovingHandler;
    case MoveStatus::MOVE_PAUSE:
        return &MovingPauseHandler;
    case MoveStatus::MOVE_END:
        return &MoveEndHandler;
    case MoveStatus::MOVE_NULL:
        break;
    }
    return nullptr;
}
