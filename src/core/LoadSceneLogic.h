#pragma once

#include "engine/scene/Routine.h"

#include <array>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

/// The names of the scenes that are no battles, as far as code knows them.
namespace SceneType
{
inline constexpr std::string_view Start = "Start";
inline constexpr std::string_view Login = "Login";
inline constexpr std::string_view Movie_1 = "Movie_1";
inline constexpr std::string_view MainCity = "MainCitynew";
inline constexpr std::string_view ActivityCity = "ActivityCity";
inline constexpr std::string_view AltarCity = "AltarCity";
inline constexpr std::string_view CreateRole = "xuanren";
inline constexpr std::string_view PrepareScene = "PrepareGroup";
inline constexpr std::string_view WorldBossScene = "WorldBoss";
/// All but the last, which counts as a battle.
inline constexpr std::array AllKnownNames = {Start,        Login,     Movie_1,    MainCity,
                                             ActivityCity, AltarCity, CreateRole, PrepareScene};
} // namespace SceneType

namespace InterLayer
{

/// Work before or after a scene load, which goes on until it reports 1: asked again and again, it answers how far it
/// is, from 0 to 1.
using SceneLoadingEvent = std::function<float()>;

/// Every change of scene, behind the loading screen.
class LoadSceneLogic
{
public:
    /// Told at the end, while the loading screen still covers everything. False: the scene can't be loaded, and the old
    /// one is still there.
    using Finished = std::function<void(bool isLoaded)>;

    /// Closes all views and loads the scene, at once or, with `async`, over many frames. Refused, with a log line,
    /// while another load is on its way.
    static void Show(const std::string& sceneName, bool async, Finished finished = {}, SceneLoadingEvent before = {},
                     SceneLoadingEvent after = {});

    /// The scene that is on its way; empty when none is.
    static std::string Loading();
    /// In a frame after the load that is under way; at once when there is none.
    static void WhenLoaded(std::function<void()> call);

    /// Only the loading, for scripts that do the rest their own way.
    static void Init(const std::string& sceneName, bool async, Finished finished = {});

    /// How much of the bar belongs to each.
    struct Shares
    {
        float before;
        float loading;
        float after;
    };
    static Shares AllocationTime(bool hasBefore, bool hasAfter);

private:
    static LoadSceneLogic& Instance();
    bool MayLoad(const std::string& sceneName) const;
    engine::Routine Load();
    bool FollowEvent(SceneLoadingEvent& event, float from, float share);
    void ShowProgress(float progress);
    void LoadFinish(bool isLoaded);

    bool m_isLoading = false;
    std::vector<std::function<void()>> m_whenLoaded;
    std::string m_CurrentSceneName;
    Finished m_LoadFinishCallback;
    SceneLoadingEvent m_LoadSceneBeforeEvent;
    SceneLoadingEvent m_LoadSceneAfterEvent;
    float m_progress = 0; // what the bar shows
    float m_target = 0;   // where it is going
};

} // namespace InterLayer
