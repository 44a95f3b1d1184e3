#pragma once

#include <functional>
#include <memory>
#include <vector>

/// Undoes a registration on a bus, a stream, a timer or a scheduler. It works once, however many copies are called, and
/// may be called inside the handler itself or after the other side is gone. An empty one does nothing.
class RemovalAction
{
public:
    RemovalAction() = default;
    RemovalAction(std::nullptr_t) {}
    RemovalAction(std::function<void()> undo);

    /// Undoes by setting a flag of the object, which it doesn't hold: the object's own callback often holds the action.
    template <class T>
    static RemovalAction Marking(const std::weak_ptr<T>& object, bool T::*flag)
    {
        return RemovalAction(
            [object, flag]
            {
                if (const std::shared_ptr<T> live = object.lock())
                {
                    (*live).*flag = true;
                }
            });
    }

    void operator()() const;

    /// Whether there is still something to undo.
    explicit operator bool() const { return m_undo && *m_undo; }

    /// Whether somebody else can undo it too: there are more copies than this one.
    bool IsShared() const { return m_undo.use_count() > 1; }

    /// Also undoes the other one.
    RemovalAction& operator+=(RemovalAction other);
    friend RemovalAction operator+(RemovalAction first, RemovalAction second) { return first += std::move(second); }

private:
    std::shared_ptr<std::function<void()>> m_undo;
};

/// Where an owner keeps the removal actions of his registrations: they run when he says so, and at his end.
class RemovalActions
{
public:
    RemovalActions() = default;
    RemovalActions(RemovalActions&&) = default;
    RemovalActions& operator=(RemovalActions&& other);
    ~RemovalActions() { Run(); }

    RemovalActions& operator+=(RemovalAction action);

    /// Undoes all of them, in the order in which they came; what fails is logged and the others still run.
    void Run();

private:
    std::vector<RemovalAction> m_actions;
};
