#pragma once

#include <cstdint>
#include <memory>

namespace CONFIG_battle
{
struct stage;
}

namespace BattleStageProperty
{
/// The scene of a level's round, which goes from 1; or none.
std::shared_ptr<const CONFIG_battle::stage> Get(int32_t levelId, int32_t round);
} // namespace BattleStageProperty
