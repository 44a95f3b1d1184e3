#pragma once

#include <functional>
#include <ranges>
#include <type_traits>
#include <utility>
#include <vector>

/// What the standard algorithms leave out.
namespace CollectionExtension
{

/// The first element that passes, or the zero of its type.
template <std::ranges::input_range Range, class Predicate>
std::ranges::range_value_t<Range> Find(const Range& elements, Predicate passes)
{
    for (const auto& element : elements)
    {
        if (std::invoke(passes, element))
        {
            return element;
        }
    }
    return {};
}

/// The elements that pass, in their order.
template <std::ranges::input_range Range, class Predicate>
std::vector<std::ranges::range_value_t<Range>> Filter(const Range& elements, Predicate passes)
{
    std::vector<std::ranges::range_value_t<Range>> result;
    for (const auto& element : elements)
    {
        if (std::invoke(passes, element))
        {
            result.push_back(element);
        }
    }
    return result;
}

} // namespace CollectionExtension
