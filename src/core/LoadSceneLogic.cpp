#include "core/LoadSceneLogic.h"

#include "core/AssetLoader.h"
#include "core/AssetManager.h"
#include "core/CoreHooks.h"
#include "core/LoadSceneEvent.h"
#include "core/Pools.h"
#include "core/SafeRun.h"
#include "core/ScriptOverride.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "core/UIThreadEventMgr.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <memory>
#include <utility>

namespace InterLayer
{

namespace
{

constexpr float Step = 0.1f;        // of the bar, in one frame
constexpr float ReadyToShow = 0.9f; // a scene that only waits for its activation

} // namespace

LoadSceneLogic& LoadSceneLogic::Instance()
{
    static LoadSceneLogic logic;
    return logic;
}

void LoadSceneLogic::Show(const std::string& sceneName, bool async, Finished finished, SceneLoadingEvent before,
                          SceneLoadingEvent after)
{
    SCRIPT_OVERRIDE("LoadSceneLogic", "Show", sceneName, async, finished, before, after);
    LoadSceneLogic& logic = Instance();
    if (!logic.MayLoad(sceneName))
    {
        return;
    }
    SoundManager::Instance().StopBgSound();
    logic.m_LoadSceneBeforeEvent = std::move(before);
    logic.m_LoadSceneAfterEvent = std::move(after);
    Init(sceneName, async, std::move(finished));
    CoreHooks::Instance().sceneRequested(sceneName);
}

void LoadSceneLogic::Init(const std::string& sceneName, bool async, Finished finished)
{
    SCRIPT_OVERRIDE("LoadSceneLogic", "Init", sceneName, async, finished);
    LoadSceneLogic& logic = Instance();
    if (!logic.MayLoad(sceneName))
    {
        return;
    }
    logic.m_isLoading = true; // from here on, since a view that closes may ask
    logic.m_CurrentSceneName = sceneName;
    UIEventMgr::Raise(LoadSceneEvent::startToLoad);
    CoreHooks::Instance().closeAllViews();
    CoreHooks::Instance().endTaskHighlight();
    AssetManager::RecycleMemory();
    logic.m_LoadFinishCallback = std::move(finished);
    // A downloaded scene goes before the packaged one, and what the scene names must be open too.
    const std::string file = "Scenes/" + sceneName + ".scene";
    AssetLoader::Instance().BundleOf(file, file);
    CoreHooks::Instance().showLoadingScreen();
    engine::Component* host = async ? MultiTasks::UIThreadEventMgr::Host() : nullptr;
    if (!host || !host->StartRoutine(logic.Load()).IsRunning())
    {
        logic.LoadFinish(engine::Scene::Load(sceneName));
    }
}

std::string LoadSceneLogic::Loading()
{
    const LoadSceneLogic& logic = Instance();
    return logic.m_isLoading ? logic.m_CurrentSceneName : std::string();
}

void LoadSceneLogic::WhenLoaded(std::function<void()> call)
{
    if (Instance().m_isLoading)
    {
        Instance().m_whenLoaded.push_back(std::move(call));
    }
    else
    {
        call();
    }
}

bool LoadSceneLogic::MayLoad(const std::string& sceneName) const
{
    if (m_isLoading && !sceneName.empty())
    {
        engine::Log::Error("[加载场景界面已经打开，不能多次调用该接口，目前加载场景:{}-想要加载:{}]",
                           m_CurrentSceneName, sceneName);
    }
    return !m_isLoading && !sceneName.empty();
}

LoadSceneLogic::Shares LoadSceneLogic::AllocationTime(bool hasBefore, bool hasAfter)
{
    if (hasBefore && hasAfter)
    {
        return {0.2f, 0.5f, 0.3f};
    }
    return {hasBefore ? 0.5f : 0, hasBefore || hasAfter ? 0.5f : 1, hasAfter ? 0.5f : 0};
}

engine::Routine LoadSceneLogic::Load()
{
    // The host may end first, with the whole game.
    const std::shared_ptr<void> end(nullptr,
                                    [this](void*)
                                    {
                                        m_isLoading = false;
                                        m_whenLoaded.clear();
                                    });
    const Shares shares = AllocationTime(m_LoadSceneBeforeEvent != nullptr, m_LoadSceneAfterEvent != nullptr);
    m_target = 0;
    ShowProgress(0);
    Pools::ClearAllPool();
    co_await engine::NextFrame(); // the pools' objects end with the frame
    engine::Assets::Sweep();
    co_await engine::NextFrame();

    while (!FollowEvent(m_LoadSceneBeforeEvent, 0, shares.before))
    {
        co_await engine::EndOfFrame();
    }

    engine::SceneLoad load = engine::Scene::LoadInBackground(m_CurrentSceneName);
    load.AllowActivation(false);
    float loaded = 0;
    while (load.Progress() < ReadyToShow && !load.IsDone())
    {
        if (loaded < load.Progress())
        {
            loaded += Step;
            ShowProgress(shares.before + loaded * shares.loading);
        }
        co_await engine::EndOfFrame();
    }
    for (loaded = ReadyToShow; loaded < 1 && load.Error().empty();)
    {
        loaded = std::min(loaded + Step, 1.0f);
        ShowProgress(shares.before + loaded * shares.loading);
        co_await engine::EndOfFrame();
    }

    m_target = m_progress;
    while (load.Error().empty() && !FollowEvent(m_LoadSceneAfterEvent, shares.before + shares.loading, shares.after))
    {
        co_await engine::EndOfFrame();
    }
    load.AllowActivation(true);
    while (!load.IsDone())
    {
        co_await engine::NextFrame();
    }
    LoadFinish(load.Error().empty());
}

/// One more frame of an event: asks it how far it is whenever the bar has caught up, and moves the bar towards that.
/// True once both are at the end.
bool LoadSceneLogic::FollowEvent(SceneLoadingEvent& event, float from, float share)
{
    if (!event)
    {
        return true;
    }
    if (m_progress >= m_target)
    {
        float progress = 1; // a broken event must not hold up the load for ever
        SafeRun("an event of a scene load", [&] { progress = event(); });
        m_target = from + std::clamp(progress, 0.0f, 1.0f) * share;
    }
    if (m_progress < m_target)
    {
        ShowProgress(std::min(m_progress + Step, m_target));
    }
    return m_progress >= from + share;
}

void LoadSceneLogic::ShowProgress(float progress)
{
    m_progress = progress;
    CoreHooks::Instance().setLoadingProgress(progress);
}

void LoadSceneLogic::LoadFinish(bool isLoaded)
{
    m_LoadSceneBeforeEvent = nullptr;
    m_LoadSceneAfterEvent = nullptr;
    if (const Finished finished = std::exchange(m_LoadFinishCallback, nullptr))
    {
        SafeRun("the end of a scene load", [&] { finished(isLoaded); });
    }
    CoreHooks::Instance().closeLoadingScreen();
    m_isLoading = false;
    for (const std::function<void()>& call : std::exchange(m_whenLoaded, {}))
    {
        // One that came before may load the next scene.
        MultiTasks::UIThreadEventMgr::SignalUIThread([call] { WhenLoaded(call); });
    }
}

} // namespace InterLayer
