#pragma once

#include <functional>
#include <memory>
#include <vector>

/// Tells whoever shows a view's data that they have changed. There is no way to unregister: begin with a new one.
class ViewDataMonitor
{
public:
    void regAction(std::function<void()> action) { dataChangedActList.push_back(std::move(action)); }
    /// The other one is told too, after the actions.
    void regChanin(std::shared_ptr<const ViewDataMonitor> monitor) { chainMonitorList.push_back(std::move(monitor)); }

    void fireUpdate() const
    {
        const ViewDataMonitor now = *this; // an action may register more, or end the owner
        for (const std::function<void()>& action : now.dataChangedActList)
        {
            action();
        }
        for (const std::shared_ptr<const ViewDataMonitor>& monitor : now.chainMonitorList)
        {
            monitor->fireUpdate();
        }
    }

private:
    std::vector<std::function<void()>> dataChangedActList;
    std::vector<std::shared_ptr<const ViewDataMonitor>> chainMonitorList;
};
