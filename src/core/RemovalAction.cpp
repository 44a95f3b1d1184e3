#include "core/RemovalAction.h"

#include "engine/base/Log.h"

#include <utility>

RemovalAction::RemovalAction(std::function<void()> undo)
{
    if (undo)
    {
        m_undo = std::make_shared<std::function<void()>>(std::move(undo));
    }
}

void RemovalAction::operator()() const
{
    if (m_undo)
    {
        // Taken out first: it may be called again while it runs, and what it holds should go with it.
        if (const std::function<void()> undo = std::exchange(*m_undo, nullptr))
        {
            undo();
        }
    }
}

RemovalAction& RemovalAction::operator+=(RemovalAction other)
{
    if (!*this)
    {
        *this = std::move(other);
    }
    else if (other)
    {
        *this = RemovalAction(
            [first = *this, second = std::move(other)]
            {
                first();
                second();
            });
    }
    return *this;
}

RemovalActions& RemovalActions::operator=(RemovalActions&& other)
{
    if (this != &other)
    {
        Run();
        m_actions = std::move(other.m_actions);
    }
    return *this;
}

RemovalActions& RemovalActions::operator+=(RemovalAction action)
{
    if (action)
    {
        // Long-lived owners register again and again; what has been undone elsewhere needn't stay.
        if (m_actions.size() == m_actions.capacity())
        {
            std::erase_if(m_actions, [](const RemovalAction& old) { return !old; });
        }
        m_actions.push_back(std::move(action));
    }
    return *this;
}

void RemovalActions::Run()
{
    // An action may end the owner or register anew, so they leave the list first.
    for (const RemovalAction& action : std::exchange(m_actions, {}))
    {
        try
        {
            action();
        }
        catch (...)
        {
            engine::Log::CurrentException("undoing a registration");
        }
    }
}
