/*
 * Sets up a take-all button, with its visibility set by the player's level and its look by whether
 * a reward is waiting.
 */
#include "welfare/tasks/OneKeyButton.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "ui/GameUtil.h"

void OneKeyButton::Show(engine::Button& button, int32_t levelValue, bool hasReward)
{
    constexpr engine::Color Grey{1, 0, 1, 1}; // the mark that has the picture drawn without its colours
    const int32_t level = PublicDataCfgHelper::Instance().GetPublicDataValueById(levelValue);
    // The limit itself is enough: at 30, level 30 sees the button and 29 doesn't.
    button.Owner()->SetActive(GameData::MainRole()->Level() >= level);
    GameUtil::GrayBtn(&button, !hasReward, Grey);
}
