#include "platform/http/ThreadCallBack.h"

#include <utility>

ThreadCallBack::ThreadCallBack(State state, Handler callBack, ScriptValue param)
    : m_callBack(std::move(callBack)), m_state(state), m_param(std::move(param))
{
}

void ThreadCallBack::AddProgress(int32_t amount)
{
    const std::lock_guard lock(m_mutex);
    m_state = State::Progress;
    m_param = m_param.As<int32_t>() + amount;
}

void ThreadCallBack::Close()
{
    const std::lock_guard lock(m_mutex);
    m_state = State::Final;
}

std::optional<ThreadCallBack::Report> ThreadCallBack::Take()
{
    const std::lock_guard lock(m_mutex);
    switch (m_state)
    {
    case State::Progress:
        return Report{std::exchange(m_param, int32_t(0)), false};
    case State::Final:
        return Report{m_param, true};
    default:
        return std::nullopt;
    }
}

ThreadCallBack::State ThreadCallBack::GetState() const
{
    const std::lock_guard lock(m_mutex);
    return m_state;
}

void ThreadCallBack::SetState(State state)
{
    const std::lock_guard lock(m_mutex);
    m_state = state;
}

ScriptValue ThreadCallBack::Param() const
{
    const std::lock_guard lock(m_mutex);
    return m_param;
}

void ThreadCallBack::SetParam(ScriptValue param)
{
    const std::lock_guard lock(m_mutex);
    m_param = std::move(param);
}
