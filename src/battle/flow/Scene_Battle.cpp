/*
 * Registers the component, whose first frame in a scene does nothing.
 */
#include "battle/flow/Scene_Battle.h"

COMPONENT_TYPE(Scene_Battle) {}

void Scene_Battle::OnFirstFrame() {}
