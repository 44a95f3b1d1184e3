/*
 * Starts the battle on the scene's first frame by adding BattleMgr to its own object, after the
 * round data is set up.
 */
#include "battle/flow/Scene_Battle.h"

#include "battle/Battle.h"
#include "battle/flow/BattleMgr.h"
#include "battle/rules/StatisticsData.h"
#include "engine/scene/SceneObject.h"

COMPONENT_TYPE(Scene_Battle) {}

void Scene_Battle::OnFirstFrame()
{
    Battle& battle = Battle::Current();
    if (battle.info.CopyID == 0) // only the field, for those who write plots
    {
        return;
    }
    battle.roundData.Init();
    Owner()->Add<BattleMgr>();
    battleMode = battle.info.battleMode;
}
