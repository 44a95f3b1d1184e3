#include "battle/hud/BattleViewUtil.h"

namespace BattleViewUtil
{

void SetPauseButtonEvent(engine::Button*) {}

void ShowBattlePauseView() {}

bool CanClickUnitIcon(Character&)
{
    return {};
}

void RegisterInBattleEvent(Character&) {}

void RegisterOutBattleEvent(Character&) {}

void RegisterForceFullSkillEvent(Character&, engine::SceneObject&) {}

void UpdateBossStatus(engine::Label*, engine::Sprite*, engine::Sprite*, engine::Slider*, engine::Slider*) {}

} // namespace BattleViewUtil
