/*
 * Tells the kind of scene by comparing the active scene's name with those in SceneType.
 */
#include "core/SceneHelper.h"

#include "core/LoadSceneLogic.h"
#include "engine/scene/Scene.h"

#include <algorithm>

using engine::Scene::ActiveName;

bool SceneHelper::IsInPrepareScene()
{
    return ActiveName() == SceneType::PrepareScene;
}

bool SceneHelper::IsInMainScene()
{
    return ActiveName() == SceneType::MainCity;
}

bool SceneHelper::IsInStartAndLogin()
{
    return ActiveName() == SceneType::Start || ActiveName() == SceneType::Login;
}

bool SceneHelper::IsInBattleScene()
{
    // Battle is whatever the list lacks, so a new scene of another kind has to be added there.
    return std::ranges::find(SceneType::AllKnownNames, ActiveName()) == SceneType::AllKnownNames.end();
}
