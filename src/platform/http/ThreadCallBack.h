#pragma once

#include "core/ScriptValue.h"

#include <cstdint>
#include <functional>
#include <mutex>
#include <optional>

/// What a worker thread has to tell the main one: WwwDownLoadFile looks here once a frame and makes the call. Any
/// thread.
class ThreadCallBack
{
public:
    using Handler = std::function<void(const ScriptValue&)>;
    enum class State : int32_t
    {
        Waiting = -1, // nothing to tell yet
        Progress = 0, // a number that has grown since the last call
        Final = 1,
    };

    ThreadCallBack(State state, Handler callBack, ScriptValue param);

    void AddProgress(int32_t amount);
    /// What has come since the last call is still told.
    void Close();

    struct Report
    {
        ScriptValue value;
        bool isLast;
    };
    /// What is to be told now; the number counts from 0 again.
    std::optional<Report> Take();
    const Handler& CallBack() const { return m_callBack; }

    // For scripts, which report by changing these.
    State GetState() const;
    void SetState(State state);
    ScriptValue Param() const;
    void SetParam(ScriptValue param);

private:
    const Handler m_callBack;
    mutable std::mutex m_mutex;
    State m_state;
    ScriptValue m_param;
};
