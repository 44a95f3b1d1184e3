#pragma once

#include "engine/base/Log.h"
#include "util/Values.h"

#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <utility>

namespace FP
{

/// A value that is made when it is first read, once. Copies share it. A failure is logged and kept: it is thrown again
/// at each reading of Value, and nothing is tried twice.
template <class T>
class Lazy
{
public:
    explicit Lazy(std::function<T()> factory) : m_state(std::make_shared<State>(std::move(factory))) {}

    const T& Value() const
    {
        const Outcome<T>& outcome = eval();
        if (!outcome.isLeft())
        {
            std::rethrow_exception(*outcome.right());
        }
        return *outcome.left();
    }

    /// The value on the left or the failure on the right.
    const Outcome<T>& eval() const
    {
        if (!m_state->outcome)
        {
            m_state->outcome =
                Attempt([factory = std::exchange(m_state->factory, nullptr)]
                        { return factory ? factory() : throw std::logic_error("the value is needed to make itself"); });
            if (!m_state->outcome->isLeft())
            {
                engine::Log::Error("lazy evaluating throw error: {}", ErrorText(*m_state->outcome->right()));
            }
        }
        return *m_state->outcome;
    }

private:
    struct State
    {
        explicit State(std::function<T()> factory) : factory(std::move(factory)) {}
        std::function<T()> factory;
        std::optional<Outcome<T>> outcome;
    };
    std::shared_ptr<State> m_state;
};

template <class F>
Lazy(F) -> Lazy<std::decay_t<std::invoke_result_t<F&>>>;

} // namespace FP
