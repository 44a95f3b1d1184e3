#pragma once

#include <exception>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>
#include <variant>

namespace FP
{

/// Stands where a type is needed but no data is carried.
using Dummy = std::monostate;

/// A value or nothing. An optional failure is a std::exception_ptr.
template <class T>
using Maybe = std::optional<T>;

/// One of two values; by custom the result on the left and the failure on the right.
template <class L, class R>
class Either
{
public:
    static Either Left(L value) { return Either(std::in_place_index<0>, std::move(value)); }
    static Either Right(R value) { return Either(std::in_place_index<1>, std::move(value)); }

    bool isLeft() const { return m_value.index() == 0; }
    /// The value of that side, none when the other one is held.
    const L* left() const { return std::get_if<0>(&m_value); }
    const R* right() const { return std::get_if<1>(&m_value); }

    /// What the held side's function makes of the value.
    template <class F, class G>
    auto either(F&& leftF, G&& rightF) const
    {
        return isLeft() ? leftF(*left()) : rightF(*right());
    }

    bool operator==(const Either&) const = default;

private:
    template <size_t I, class T>
    Either(std::in_place_index_t<I> side, T&& value) : m_value(side, std::forward<T>(value))
    {
    }

    std::variant<L, R> m_value;
};

/// What became of something that can fail.
template <class T>
using Outcome = Either<T, std::exception_ptr>;

/// Calls the function and catches what it throws. Without a result its outcome holds a Dummy.
template <class F>
auto Attempt(F&& function)
{
    using Result = std::invoke_result_t<F&>;
    using Value = std::conditional_t<std::is_void_v<Result>, Dummy, std::decay_t<Result>>;
    try
    {
        if constexpr (std::is_void_v<Result>)
        {
            function();
            return Outcome<Value>::Left({});
        }
        else
        {
            return Outcome<Value>::Left(function());
        }
    }
    catch (...)
    {
        return Outcome<Value>::Right(std::current_exception());
    }
}

/// The message of a caught failure; empty without one.
std::string ErrorText(const std::exception_ptr& error);

} // namespace FP
