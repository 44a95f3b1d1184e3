#pragma once

#include "battle/BattleEnums.h"
#include "core/RemovalAction.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <vector>

class Character;

/// What goes with a status event; each type uses its own part.
struct StatusEventArgs
{
    Character* attacker = nullptr; // ATTACKED, DAMAGE_SHIELD
    float damage = 0;              // the DAMAGE_ ones and REDUCE_ATTACK, which answer what is left of it
    bool flag = false;             // the CAN_ ones; ENTER: it begins
};

/// Who wants to be asked or told about a unit.
class StatusEventControl
{
public:
    using Handler = std::function<std::optional<float>(const StatusEventArgs&)>;

    RemovalAction AddEventWithStatusType(StatusEventType type, Handler handler);
    void RemoveAllEventWithStatusType(StatusEventType type);
    void RemoveAllEvent();
    /// All handlers see the same arguments; the answer of the last one counts.
    std::optional<float> ExecuteEventWithStatusType(StatusEventType type, const StatusEventArgs& arguments);

private:
    using Chain = std::vector<std::shared_ptr<Handler>>;
    using Cache = std::map<StatusEventType, Chain>;
    const std::shared_ptr<Cache> m_statusEventCache = std::make_shared<Cache>(); // removal actions may outlive the unit
};
