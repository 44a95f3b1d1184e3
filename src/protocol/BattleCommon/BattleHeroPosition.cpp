/*
 * Fills a lineup message with a unit's id and position, taking both as given without checking
 * them.
 */
#include "protocol/BattleCommon/BattleHeroPosition.h"

#include "protocol/BattleCommon/BattleCommon.pb.h"

namespace BattleCommon
{

BattleHeroPosition CreateBattleHeroPosition(const std::string& id, int32_t pos)
{
    BattleHeroPosition position;
    position.set_heroid(id);
    position.set_pos(pos);
    return position;
}

} // namespace BattleCommon
