/*
 * Looks up the stage of a level and round and hands it on: one function fills the battle's info
 * from it, the other sets the camera and starts the music.
 */
#include "battle/flow/StageControl.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleStageProperty.h"
#include "campaign/CopyCfgHelper.h"
#include "core/AppConst.h"
#include "core/GameDebug.h"
#include "core/SoundManager.h"
#include "tables/battle/BattleTables.h"

void StageControl::ChangeStageConfig(Battle& battle, int32_t levelId, int32_t round)
{
    const auto stage = BattleStageProperty::Get(levelId, round);
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    battle.info.InitBattleInfo(stage.get(), level.get());
}

void StageControl::ChangeStageCamera(int32_t levelId, int32_t round)
{
    const auto stage = BattleStageProperty::Get(levelId, round);
    // A stage that was not found reaches the hook as null too; after this call just the music
    // needs the row, and its absence is logged.
    BattleHooks::Instance().setCameraStage(stage.get());
    if (stage)
    {
        SoundManager::Instance().PlayBgSound(std::string(AppConst::SoundRootPath) + stage->BGM);
    }
    else
    {
        GameDebug::LogWithFormat(engine::LogKind::Information, "StageControl stage 配置为空，copyId: {} round: {}",
                                 levelId, round);
    }
}
