#include "core/CoreHooks.h"

#include "core/LoadSceneLogic.h"

#include <memory>

CoreHooks& CoreHooks::Instance()
{
    static CoreHooks hooks;
    return hooks;
}

void CoreHooks::LoadScene(const std::string& scene, std::function<void()> onLoaded)
{
    InterLayer::LoadSceneLogic::Show(scene, true, [onLoaded = std::move(onLoaded)](bool) { onLoaded(); });
}

engine::Until AskToRetry(const std::string& text)
{
    const auto closed = std::make_shared<bool>(false);
    CoreHooks::Instance().showBox(text, [closed] { *closed = true; });
    return engine::Until([closed] { return *closed; });
}
