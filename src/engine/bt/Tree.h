#pragma once

#include "engine/bt/TreeShape.h"

#include <functional>
#include <memory>
#include <optional>
#include <vector>

namespace engine
{

class Tree;

enum class TreeResult : int32_t
{
    Running,
    Success,
    Failure,
};

/// Whose actions a tree calls. What it does not override succeeds at once.
class TreeActor
{
public:
    virtual ~TreeActor() = default;

    /// Before an action's first tick after it was last finished or reset. Failure ends the action there.
    virtual TreeResult InitAction(int32_t action, Tree& tree);
    virtual TreeResult TickAction(int32_t action, Tree& tree);
    virtual void ResetAction(int32_t action, Tree& tree);
    /// For actions without a tick of their own.
    virtual TreeResult TickAny(Tree& tree);
    /// Follows every ResetAction.
    virtual void ResetAny(Tree& tree);
};

/// One actor's behaviour tree. Between ticks it keeps its place: what was running goes on at the next tick.
///
/// An action may tick or reset its own tree; that reset waits for the end of the outermost tick. A tick allocates
/// nothing.
class Tree
{
public:
    /// What the shape names, and the actor, must outlive it.
    Tree(const TreeShape& shape, TreeActor& owner);

    TreeResult Tick();
    void Reset();

    // For another actor or with data for its actions. The sender is the tree that calls the actor: this one, unless it
    // is held by another.
    TreeResult Tick(TreeActor& actor, Tree& sender, void* data);
    void Reset(TreeActor& actor, Tree& sender, void* data);

    std::string_view Name() const { return m_shape.name; }
    /// During a tick or reset; else none.
    TreeActor* ActiveActor() const { return m_active.actor; }
    void* ActiveData() const { return m_active.data; }

    /// Functions that take an action's calls in place of the actor. False when the actor's kind has no such action.
    using TickForward = std::function<TreeResult(Tree&)>;
    using ResetForward = std::function<void(Tree&)>;
    bool SetInitForward(int32_t action, TickForward forward);
    bool SetTickForward(int32_t action, TickForward forward);
    bool SetResetForward(int32_t action, ResetForward forward);

private:
    struct NodeState
    {
        bool isEntered = false;     // since its last reset
        bool init = true;           // action: the next tick is its first
        uint32_t index = 0;         // sequence, selector: the present child
        std::unique_ptr<Tree> held; // reference
    };
    struct Active
    {
        TreeActor* actor = nullptr;
        void* data = nullptr;
        bool isTicking = false;
    };
    struct Forwards
    {
        TickForward init;
        TickForward tick;
        ResetForward reset;
    };
    /// Puts back what was active before, however the call ends.
    class Activation;

    Tree(const TreeShape& shape, TreeActor* owner);

    // Nodes are meant by their places in the shape.
    TreeResult TickNode(size_t node, Tree& sender);
    TreeResult TickAction(size_t node, Tree& sender);
    TreeResult TickChildren(size_t node, Tree& sender, TreeResult goOn);
    TreeResult TickRepeat(size_t node, Tree& sender);
    TreeResult ResetUnlessRunning(size_t node, Tree& sender, TreeResult result);
    void ResetNode(size_t node, Tree& sender);
    size_t NextSibling(size_t node) const { return node + m_shape.nodes[node].size; }
    size_t ChildAt(size_t node, uint32_t index) const;

    TreeResult Dispatch(int32_t action, bool init);
    void DispatchReset(int32_t action);
    std::optional<size_t> PlaceOf(int32_t action) const;
    template <class F>
    bool SetForward(int32_t action, F Forwards::*field, F forward);

    const TreeShape m_shape;
    TreeActor* const m_owner; // none for a held tree
    std::vector<NodeState> m_states;
    std::vector<Forwards> m_forwards; // as the shape's actions; a held tree calls no actor
    Active m_active;
    bool m_isResetAsked = false;
};

} // namespace engine
