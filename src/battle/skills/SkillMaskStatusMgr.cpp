/*
 * Takes paired requests: pause and unpause, scene change and resume, highlight layer and default
 * layer. No call leaves state behind, so a pair may be repeated or left open without effect.
 */
#include "battle/skills/SkillMaskStatusMgr.h"

void SkillMaskStatusMgr::Reset() {}

void SkillMaskStatusMgr::OnUpdate() {}

void SkillMaskStatusMgr::EnableSkillPaused(Character&, float) {}

void SkillMaskStatusMgr::DisableSkillPaused() {}

void SkillMaskStatusMgr::ScenceChange(Character&) {}

void SkillMaskStatusMgr::ScenceResume(Character&) {}

void SkillMaskStatusMgr::setCharacterHighLightLayer(Character&) {}

void SkillMaskStatusMgr::setCharacterDefaultLayer(Character&) {}

// The two object calls take pointers, unlike the unit calls above, and accept null.
void SkillMaskStatusMgr::SetObjectToHighLightLayer(engine::SceneObject*) {}

void SkillMaskStatusMgr::setObjectToDefaultLayer(engine::SceneObject*) {}
