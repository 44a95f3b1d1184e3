/*
 * Preloading does no work here: Load returns 0, and the other two calls have no effect.
 */
#include "battle/flow/BattleObjectPreLoader.h"

namespace BattleObjectPreLoader
{

void InitPreLoader() {}

float Load()
{
    return {};
}

void LoadFinish() {}

} // namespace BattleObjectPreLoader
