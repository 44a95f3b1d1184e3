#pragma once

#include <memory>
#include <string>

struct ActivityExchangeTypeSubItem;

class ActivityExchangeTypeLogic
{
public:
    /// Has the server make one exchange, and shows what the player gets for it. A refusal is told to him.
    static void RequestExchane(const std::string& activityId,
                               const std::shared_ptr<const ActivityExchangeTypeSubItem>& subItem);
};
