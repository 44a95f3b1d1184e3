/*
 * Provides small aggregates that compare member by member and can be hashed, so they work as keys
 * in ordered and unordered containers. The std::hash specialisation at the end calls Hash, which
 * passes the members to HashOf in order.
 */
#pragma once

#include <compare>
#include <cstddef>
#include <functional>

namespace FP
{

/// Two to four values that belong together; also serves as a key, ordered or hashed.
template <class... T>
struct Tuple;

template <class T1, class T2>
struct Tuple<T1, T2>
{
    T1 p1{};
    T2 p2{};
    // Compares p1 first and p2 only on a tie. Defaulting this also supplies ==, which unordered
    // containers need.
    auto operator<=>(const Tuple&) const = default;
    size_t Hash() const;
};

template <class T1, class T2, class T3>
struct Tuple<T1, T2, T3>
{
    T1 p1{};
    T2 p2{};
    T3 p3{};
    auto operator<=>(const Tuple&) const = default;
    size_t Hash() const;
};

template <class T1, class T2, class T3, class T4>
struct Tuple<T1, T2, T3, T4>
{
    T1 p1{};
    T2 p2{};
    T3 p3{};
    T4 p4{};
    auto operator<=>(const Tuple&) const = default;
    size_t Hash() const;
};

// Lets FP::Tuple{1, 2} deduce its types, which the primary template can't provide as it is only
// declared.
template <class... T>
Tuple(T...) -> Tuple<T...>;

/// One hash of several values, in which their order counts.
template <class... T>
size_t HashOf(const T&... values)
{
    // Each value is mixed into the result of those before it, so (1, 2) and (2, 1) take different
    // paths.
    size_t hash = 0;
    ((hash = (hash ^ std::hash<T>()(values)) * 0x9E3779B97F4A7C15u, hash ^= hash >> 32), ...);
    return hash;
}

template <class T1, class T2>
size_t Tuple<T1, T2>::Hash() const
{
    return HashOf(p1, p2);
}

template <class T1, class T2, class T3>
size_t Tuple<T1, T2, T3>::Hash() const
{
    return HashOf(p1, p2, p3);
}

template <class T1, class T2, class T3, class T4>
size_t Tuple<T1, T2, T3, T4>::Hash() const
{
    return HashOf(p1, p2, p3, p4);
}

} // namespace FP

template <class... T>
struct std::hash<FP::Tuple<T...>>
{
    size_t operator()(const FP::Tuple<T...>& tuple) const { return tuple.Hash(); }
};
