#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <string_view>
#include <vector>

namespace GameFramework
{

class AppFacade;
class TimerManager;
struct Message;

/// Base of the managers and the views: a component that can ask for facade messages.
class Base : public engine::Component
{
    COMPONENT(Base, engine::Component)

public:
    /// A message that it asked for and that no command takes.
    virtual void OnMessage(const Message&) {}

    void RegisterMessages(const std::vector<std::string>& names);
    void RegisterMessage(std::string_view name);
    void RemoveMessages(const std::vector<std::string>& names);
    void RemoveMessage(std::string_view name);

protected:
    static AppFacade& appFacade();
    /// None until the launch has added it.
    static TimerManager* timerManager();
};

/// Base of the long-lived services that the facade holds by name. All sit on one object, that of the facade.
class Manager : public Base
{
    COMPONENT(Manager, Base)
};

/// The names under which the facade holds the managers.
namespace ManagerName
{
inline constexpr std::string_view Lua = "LuaScriptMgr";
inline constexpr std::string_view Game = "GameManager";
inline constexpr std::string_view Timer = "TimeManager";
inline constexpr std::string_view Sound = "SoundManager";
inline constexpr std::string_view Panel = "PanelManager";
inline constexpr std::string_view Network = "NetworkManager";
inline constexpr std::string_view Resource = "ResourceManager";
inline constexpr std::string_view Thread = "ThreadManager";
inline constexpr std::string_view View = "ViewManager";
inline constexpr std::string_view Asset = "AssetManager";
inline constexpr std::string_view UIPool = "UIPoolManager";
} // namespace ManagerName

} // namespace GameFramework
