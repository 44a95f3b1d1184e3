/*
 * Registers the demo's component types with the engine. TestMemRelease.h declares two, and each
 * needs a line of its own; a new demo component has to be added here as well.
 */
#include "editors/demo/DemoWiring.h"

#include "editors/demo/CheckResources.h"
#include "editors/demo/DemoScript.h"
#include "editors/demo/SimpleShowFps.h"
#include "editors/demo/TestMemRelease.h"
#include "editors/demo/TestScene.h"

using engine::ComponentType;

void WireDemo()
{
    ComponentType::Register(CheckResources::StaticType());
    ComponentType::Register(DemoScript::StaticType());
    ComponentType::Register(SimpleShowFps::StaticType());
    ComponentType::Register(TestMemRelease::StaticType());
    ComponentType::Register(TestMemRelease2::StaticType());
    ComponentType::Register(TestScene::StaticType());
}
