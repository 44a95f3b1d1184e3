#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string_view>

namespace engine
{

struct TreeShape;

enum class TreeNodeKind : uint8_t
{
    Action,
    Sequence,
    Selector,
    Single,
    Reference,
    Guard,
    Repeat,
};

/// One node of a behaviour tree; its children follow it, each with its own.
struct TreeNode
{
    TreeNodeKind kind{};
    bool isInverted = false;         // action
    int32_t number = 0;              // names the node in descriptions of the tree
    int32_t action = 0;              // action
    const TreeShape* held = nullptr; // reference
    uint32_t size = 1;               // with everything below
};

/// What all trees of one kind have in common: constant, and written down as it reads:
///
///     using namespace engine::TreeNodes;
///     constexpr auto Nodes = Sequence(0, Action(1, eAction::IsNear), Selector(2, Action(3, eAction::Hit), ...));
///     constexpr int32_t Actions[] = {...};
///     constexpr engine::TreeShape Attack{"Attack", Nodes, Actions};
struct TreeShape
{
    std::string_view name;
    std::span<const TreeNode> nodes;
    std::span<const int32_t> actions; // all that its actors offer, also those that no node calls
};

/// Each takes its number, then its children.
namespace TreeNodes
{
namespace detail
{
template <size_t... N>
constexpr auto Join(TreeNodeKind kind, int32_t number, const std::array<TreeNode, N>&... children)
{
    std::array<TreeNode, (1 + ... + N)> nodes{};
    nodes[0] = {.kind = kind, .number = number, .size = nodes.size()};
    size_t place = 1;
    const auto append = [&](const auto& child)
    {
        for (const TreeNode& node : child)
        {
            nodes[place++] = node;
        }
    };
    (append(children), ...);
    return nodes;
}
} // namespace detail

/// Calls the actor.
template <class E>
constexpr std::array<TreeNode, 1> Action(int32_t number, E action)
{
    return {{{.kind = TreeNodeKind::Action, .number = number, .action = static_cast<int32_t>(action)}}};
}
/// The same with success and failure exchanged.
template <class E>
constexpr std::array<TreeNode, 1> Not(int32_t number, E action)
{
    return {
        {{.kind = TreeNodeKind::Action, .isInverted = true, .number = number, .action = static_cast<int32_t>(action)}}};
}
/// One child after another until one fails.
template <size_t... N>
requires(sizeof...(N) > 0) constexpr auto Sequence(int32_t number, const std::array<TreeNode, N>&... children)
{
    return detail::Join(TreeNodeKind::Sequence, number, children...);
}
/// One child after another until one succeeds.
template <size_t... N>
requires(sizeof...(N) > 0) constexpr auto Selector(int32_t number, const std::array<TreeNode, N>&... children)
{
    return detail::Join(TreeNodeKind::Selector, number, children...);
}
template <size_t N>
constexpr auto Single(int32_t number, const std::array<TreeNode, N>& child)
{
    return detail::Join(TreeNodeKind::Single, number, child);
}
/// A tree of its own, whose actions go to the same actor.
constexpr std::array<TreeNode, 1> Reference(int32_t number, const TreeShape& held)
{
    return {{{.kind = TreeNodeKind::Reference, .number = number, .held = &held}}};
}
/// The child goes on only while the guard succeeds, which is asked at every tick.
template <size_t G, size_t C>
constexpr auto Guard(int32_t number, const std::array<TreeNode, G>& guard, const std::array<TreeNode, C>& child)
{
    return detail::Join(TreeNodeKind::Guard, number, guard, child);
}
/// Whenever the child has finished, the second one decides whether it begins again; it must fail some time.
template <size_t C, size_t R>
constexpr auto Repeat(int32_t number, const std::array<TreeNode, C>& child, const std::array<TreeNode, R>& repeat)
{
    return detail::Join(TreeNodeKind::Repeat, number, child, repeat);
}
} // namespace TreeNodes

} // namespace engine
