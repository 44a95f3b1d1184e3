/*
 * Runs a behaviour tree whose nodes lie in one flat array, each parent directly before its
 * children. A tick descends from node 0 and returns Success, Failure or Running; state kept per
 * node lets the next tick go on where a Running one stopped. Actions aren't run by the tree that
 * contains them but by the sender, the outermost tree, which passes them to a forward or to its
 * actor. Nodes that were entered are reset when they finish or are abandoned, and a reset asked
 * for during a tick waits until the outermost tick of that tree is over.
 */
#include "engine/bt/Tree.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <utility>

namespace engine
{

using enum TreeResult;

TreeResult TreeActor::InitAction(int32_t, Tree&)
{
    return Success;
}

// Actions without handling of their own end up in TickAny, so one function can serve them
// together.
TreeResult TreeActor::TickAction(int32_t, Tree& tree)
{
    return TickAny(tree);
}

void TreeActor::ResetAction(int32_t, Tree&) {}

TreeResult TreeActor::TickAny(Tree&)
{
    return Success;
}

void TreeActor::ResetAny(Tree&) {}

// Sets the actor, data and ticking flag for one tick or reset and puts the former ones back at its
// end, also when an action throws. This lets an action tick the same tree again without spoiling
// the outer tick.
class Tree::Activation
{
public:
    Activation(Tree& tree, const Active& active) : m_tree(tree), m_before(std::exchange(tree.m_active, active)) {}
    ~Activation() { m_tree.m_active = m_before; }
    Activation(const Activation&) = delete;
    Activation& operator=(const Activation&) = delete;

private:
    Tree& m_tree;
    const Active m_before;
};

Tree::Tree(const TreeShape& shape, TreeActor& owner) : Tree(shape, &owner) {}

// Builds the trees of Reference nodes along with this one, so shapes must not hold each other in a
// circle. Held trees get no owner and no forwards, since their actions go through the sender.
Tree::Tree(const TreeShape& shape, TreeActor* owner)
    : m_shape(shape), m_owner(owner), m_states(shape.nodes.size()), m_forwards(owner ? shape.actions.size() : 0)
{
    for (size_t i = 0; i < m_states.size(); ++i)
    {
        if (const TreeShape* held = shape.nodes[i].held)
        {
            m_states[i].held.reset(new Tree(*held, nullptr));
        }
    }
}

TreeResult Tree::Tick()
{
    // Needs an owner, which held trees don't have; they are ticked through their Reference node.
    return Tick(*m_owner, *this, nullptr);
}

void Tree::Reset()
{
    Reset(*m_owner, *this, nullptr);
}

TreeResult Tree::Tick(TreeActor& actor, Tree& sender, void* data)
{
    if (m_isResetAsked && !m_active.isTicking)
    {
        Reset(actor, sender, data); // the tick in which it was asked for has thrown
    }
    TreeResult result;
    {
        const Activation activation(*this, {&actor, data, true});
        result = TickNode(0, sender);
    }
    // In a nested tick the outer one is active again by now, so the reset is left to that one.
    if (m_isResetAsked && !m_active.isTicking)
    {
        Reset(actor, sender, data);
    }
    return result;
}

void Tree::Reset(TreeActor& actor, Tree& sender, void* data)
{
    // While ticking, this only leaves a note for Tick; resetting now would clear nodes that are
    // still on the call stack.
    m_isResetAsked = m_active.isTicking;
    if (!m_isResetAsked)
    {
        // Resets need the actor and data as well, for the reset calls of actions and for held
        // trees.
        const Activation activation(*this, {&actor, data, false});
        ResetNode(0, sender);
    }
}

// --- nodes

TreeResult Tree::TickNode(size_t node, Tree& sender)
{
    m_states[node].isEntered = true;
    const size_t first = node + 1;
    switch (m_shape.nodes[node].kind)
    {
    case TreeNodeKind::Action:
        return TickAction(node, sender);
    case TreeNodeKind::Sequence:
        return TickChildren(node, sender, Success);
    case TreeNodeKind::Selector:
        return TickChildren(node, sender, Failure);
    case TreeNodeKind::Single:
        return ResetUnlessRunning(node, sender, TickNode(first, sender));
    case TreeNodeKind::Reference:
        return ResetUnlessRunning(node, sender,
                                  m_states[node].held->Tick(*sender.m_active.actor, sender, sender.m_active.data));
    case TreeNodeKind::Guard:
    {
        const TreeResult guard = TickNode(first, sender);
        // The condition is ticked every time, even while the second child is Running. When it
        // fails, the reset also ends that child.
        return guard == Success ? TickNode(NextSibling(first), sender) : ResetUnlessRunning(node, sender, guard);
    }
    case TreeNodeKind::Repeat:
        return TickRepeat(node, sender);
    }
    return Failure;
}

TreeResult Tree::ResetUnlessRunning(size_t node, Tree& sender, TreeResult result)
{
    if (result != Running)
    {
        ResetNode(node, sender);
    }
    return result;
}

TreeResult Tree::TickAction(size_t node, Tree& sender)
{
    const TreeNode& action = m_shape.nodes[node];
    const TreeResult result = sender.Dispatch(action.action, m_states[node].init);
    // Running means that the next tick goes on without another init.
    m_states[node].init = result != Running;
    ResetUnlessRunning(node, sender, result);
    if (action.isInverted && result != Running)
    {
        // Running is never inverted, and the reset above happens either way.
        return result == Success ? Failure : Success;
    }
    return result;
}

// Serves both kinds by the result that leads on to the next child. A sequence whose second child
// is Running returns with index 1 and starts there in the next tick; if that child then fails, the
// node ends with Failure, and the third is never ticked.
TreeResult Tree::TickChildren(size_t node, Tree& sender, TreeResult goOn)
{
    uint32_t& index = m_states[node].index;
    while (true)
    {
        const TreeResult result = TickNode(ChildAt(node, index), sender);
        if (result == Running)
        {
            return Running;
        }
        // That child may have ticked this tree again: the place is the one that it left.
        ++index;
        if (result != goOn || ChildAt(node, index) == NextSibling(node))
        {
            // Needed besides ResetNode, which returns early when a nested tick has already reset
            // this node.
            index = 0;
            ResetNode(node, sender);
            return result;
        }
    }
}

/// The end of the node when it has fewer children.
size_t Tree::ChildAt(size_t node, uint32_t index) const
{
    const size_t end = NextSibling(node);
    size_t child = node + 1;
    for (; index > 0 && child != end; --index)
    {
        child = NextSibling(child);
    }
    return child;
}

// The first child is the body, the second decides after each finished round, within the same tick.
// Body Success, decision Success, body Failure, decision Failure gives Failure, the body's last
// result. A Running decision also starts another round but keeps its state.
TreeResult Tree::TickRepeat(size_t node, Tree& sender)
{
    const size_t child = node + 1;
    const size_t repeat = NextSibling(child);
    TreeResult result = TickNode(child, sender);
    while (result != Running)
    {
        // A Guard can finish and still count as entered, so the body is reset here before its next
        // round.
        ResetNode(child, sender);
        const TreeResult again = TickNode(repeat, sender);
        if (again == Failure)
        {
            ResetNode(node, sender);
            return result;
        }
        if (again == Success)
        {
            ResetNode(repeat, sender);
        }
        result = TickNode(child, sender);
    }
    return Running;
}

void Tree::ResetNode(size_t node, Tree& sender)
{
    NodeState& state = m_states[node];
    // Nodes not entered since their last reset are skipped with all below them, so an action that
    // has reset itself on finishing isn't reset again by its parent.
    if (!state.isEntered)
    {
        return;
    }
    state.isEntered = false; // first of all, since an action's reset may reset this tree again
    const size_t first = node + 1;
    switch (m_shape.nodes[node].kind)
    {
    case TreeNodeKind::Action:
        state.init = true;
        sender.DispatchReset(m_shape.nodes[node].action);
        break;
    case TreeNodeKind::Reference:
        state.held->Reset(*sender.m_active.actor, sender, sender.m_active.data);
        break;
    case TreeNodeKind::Guard:
        // What was guarded ends before its condition does.
        ResetNode(NextSibling(first), sender);
        ResetNode(first, sender);
        break;
    default:
        state.index = 0;
        for (size_t child = first; child != NextSibling(node); child = NextSibling(child))
        {
            ResetNode(child, sender);
        }
    }
}

// --- actions

TreeResult Tree::Dispatch(int32_t action, bool init)
{
    // The place is looked up in the sender's own list, so that list must also name the actions of
    // its held trees.
    const std::optional<size_t> place = PlaceOf(action);
    if (!place)
    {
        Log::Error("Tree evaluation error: Invalid ID: {}", action);
        return Failure;
    }
    TreeActor& actor = *m_active.actor;
    const Forwards& forwards = m_forwards[*place];
    // Only Failure from init prevents the tick; Running counts like Success here.
    if (init && (forwards.init ? forwards.init(*this) : actor.InitAction(action, *this)) == Failure)
    {
        return Failure;
    }
    return forwards.tick ? forwards.tick(*this) : actor.TickAction(action, *this);
}

void Tree::DispatchReset(int32_t action)
{
    const std::optional<size_t> place = PlaceOf(action);
    if (place && m_forwards[*place].reset)
    {
        // A forward replaces both ResetAction and ResetAny; without one, both are called.
        m_forwards[*place].reset(*this);
        return;
    }
    m_active.actor->ResetAction(action, *this);
    m_active.actor->ResetAny(*this);
}

std::optional<size_t> Tree::PlaceOf(int32_t action) const
{
    const auto place = std::ranges::find(m_shape.actions, action);
    return place == m_shape.actions.end() ? std::nullopt : std::optional<size_t>(place - m_shape.actions.begin());
}

// The member pointer picks which of the three forwards to set. An action that isn't in the list
// stores nothing and gives false; an empty forward hands the action back to the actor.
template <class F>
bool Tree::SetForward(int32_t action, F Forwards::*field, F forward)
{
    const std::optional<size_t> place = PlaceOf(action);
    if (place)
    {
        m_forwards[*place].*field = std::move(forward);
    }
    return place.has_value();
}

bool Tree::SetInitForward(int32_t action, TickForward forward)
{
    return SetForward(action, &Forwards::init, std::move(forward));
}

bool Tree::SetTickForward(int32_t action, TickForward forward)
{
    return SetForward(action, &Forwards::tick, std::move(forward));
}

bool Tree::SetResetForward(int32_t action, ResetForward forward)
{
    return SetForward(action, &Forwards::reset, std::move(forward));
}

} // namespace engine
