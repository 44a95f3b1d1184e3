#pragma once

#include "battle/rules/BuffTypes.h"
#include "core/RemovalAction.h"

#include <functional>
#include <map>
#include <memory>
#include <vector>

/// What a unit's buffs say to its hits, by their types: the damage goes in where there is one, a number comes out.
class BuffCalculateControl
{
public:
    using Function = std::function<double(double damage)>;

    /// Call the result to take it back.
    [[nodiscard]] RemovalAction Add(eBuffType type, Function function);
    /// Asks each in the order of their coming, also those who come meanwhile.
    void Execute(eBuffType type, const std::function<void(double result)>& action, double damage = 0) const;
    void Execute(eBuffType type, double damage) const { Execute(type, {}, damage); }

private:
    using Functions = std::vector<std::shared_ptr<Function>>;
    using Map = std::map<eBuffType, Functions>;
    const std::shared_ptr<Map> m_map = std::make_shared<Map>(); // removal actions may outlive the unit
};
