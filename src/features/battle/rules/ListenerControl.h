#pragma once

#include <memory>
#include <vector>

class BaseListener;
struct TriggerDataEvent;

/// The passive skills of a unit.
class ListenerControl
{
public:
    ListenerControl();
    ~ListenerControl();

    /// None is ignored.
    void AddListener(std::shared_ptr<BaseListener> listener);
    /// To each of them, also to those that come meanwhile.
    void Handler(const TriggerDataEvent& event);
    void Update(float seconds);

private:
    std::vector<std::shared_ptr<BaseListener>> m_listeners;
};
