#include "core/CoreHooks.h"

#include "core/LoadSceneLogic.h"

CoreHooks& CoreHooks::Instance()
{
    static CoreHooks hooks;
    return hooks;
}

void CoreHooks::LoadScene(const std::string& scene, std::function<void()> onLoaded)
{
    InterLayer::LoadSceneLogic::Show(scene, true, [onLoaded = std::move(onLoaded)](bool) { onLoaded(); });
}
