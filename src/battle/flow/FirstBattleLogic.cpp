#include "battle/flow/FirstBattleLogic.h"

namespace FirstBattleLogic
{

void InitData() {}

} // namespace FirstBattleLogic
