#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <tuple>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <variant>
#include <vector>

/// What all parts of a syntax tree have in common: Absyn.h lists their classes with their members, and comparing,
/// hashing and visiting follow from that list.
namespace GuideExp::Absyn
{

/// A part of a tree. It never changes, and trees share it.
class Node
{
public:
    virtual ~Node() = default;

    /// Of the same class, with equal members.
    virtual bool Equals(const Node& other) const = 0;
    virtual int32_t GetHashCode() const = 0;
    /// The name of the class; of a token its text.
    virtual std::string ToString() const;
    using AnyMember = std::variant<int32_t, double, std::string, const Node*>;
    /// Its members, for whoever doesn't know its class; a token has none.
    virtual std::vector<AnyMember> ListMembers() const = 0;
    /// How many levels the tree has from here down.
    int32_t Depth() const { return m_depth; }

protected:
    Node(int32_t place, int32_t depth) : m_place(place), m_depth(depth) {}

    const int32_t m_place; // of its class in its category

private:
    const int32_t m_depth;
};

template <class R, class A, class Class>
class VisitorOfOne
{
public:
    virtual ~VisitorOfOne() = default;
    virtual R Visit(const Class& node, A argument) = 0;
};

/// Has a Visit for each class. Every walk chooses what it gives and what it takes along.
template <class R, class A, class... Classes>
class VisitorOf : public VisitorOfOne<R, A, Classes>...
{
public:
    using VisitorOfOne<R, A, Classes>::Visit...;
};

/// Nodes that can stand in the same place of a tree.
template <class... Classes>
class Category : public Node
{
public:
    template <class R, class A>
    using Visitor = VisitorOf<R, A, Classes...>;
    /// A template's instance for these classes.
    template <template <class...> class Template, class... First>
    using With = Template<First..., Classes...>;

    /// Calls the visitor's Visit for the node's own class.
    template <class R, class A>
    R Accept(VisitorOf<R, A, Classes...>& visitor, std::type_identity_t<A> argument) const
    {
        using Call = R (*)(const Category&, Visitor<R, A>&, A);
        static constexpr Call calls[] = {[](const Category& node, Visitor<R, A>& visitor, A argument) -> R
                                         { return visitor.Visit(static_cast<const Classes&>(node), argument); }...};
        return calls[m_place](*this, visitor, argument);
    }

protected:
    using Node::Node;

    template <class Class>
    static constexpr int32_t PlaceOf()
    {
        const bool matches[] = {std::is_same_v<Class, Classes>...};
        return static_cast<int32_t>(std::find(std::begin(matches), std::end(matches), true) - std::begin(matches));
    }
};

/// A concrete class of a category, with its members in order.
template <class Self, class Category, class... MemberTypes>
class NodeOf : public Category
{
public:
    explicit NodeOf(MemberTypes... members)
        : Category(Category::template PlaceOf<Self>(), 1 + std::max({0, DepthOf(members)...})),
          m_members(std::move(members)...)
    {
    }

    const std::tuple<MemberTypes...>& Members() const { return m_members; }

    bool Equals(const Node& other) const override
    {
        return this == &other ||
               (typeid(*this) == typeid(other) &&
                HasMembersOf(static_cast<const NodeOf&>(other), std::index_sequence_for<MemberTypes...>()));
    }

    int32_t GetHashCode() const override
    {
        if constexpr (sizeof...(MemberTypes) == 0)
        {
            return 37;
        }
        uint32_t hash = 0;
        const auto add = [&](const auto& member) { hash = 37 * hash + static_cast<uint32_t>(HashOf(member)); };
        std::apply([&](const auto&... members) { (add(members), ...); }, m_members);
        return static_cast<int32_t>(hash);
    }

    std::vector<Node::AnyMember> ListMembers() const override
    {
        return std::apply([](const auto&... members) { return std::vector<Node::AnyMember>{AnyOf(members)...}; },
                          m_members);
    }

protected:
    template <size_t Place>
    const auto& Member() const
    {
        return std::get<Place>(m_members);
    }

private:
    template <class T>
    static int32_t DepthOf(const T& member)
    {
        if constexpr (requires { member->Depth(); })
        {
            return member->Depth();
        }
        return 0;
    }

    template <class T>
    static Node::AnyMember AnyOf(const T& member)
    {
        if constexpr (requires { member.get(); })
        {
            return member.get();
        }
        else
        {
            return member;
        }
    }

    template <class T>
    static int32_t HashOf(const T& member)
    {
        if constexpr (requires { member->GetHashCode(); })
        {
            return member->GetHashCode();
        }
        else
        {
            return static_cast<int32_t>(std::hash<T>()(member));
        }
    }

    template <class T>
    static bool AreEqual(const T& a, const T& b)
    {
        if constexpr (requires { a->Equals(*b); })
        {
            return a->Equals(*b);
        }
        else
        {
            return a == b;
        }
    }

    template <size_t... Places>
    bool HasMembersOf(const NodeOf& other, std::index_sequence<Places...>) const
    {
        return (AreEqual(std::get<Places>(m_members), std::get<Places>(other.m_members)) && ...);
    }

    const std::tuple<MemberTypes...> m_members;
};

} // namespace GuideExp::Absyn
