#pragma once

#include "core/Message.h"
#include "engine/scene/SceneObject.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace GameFramework
{

class Base;
class TimerTask;

/// The client's named commands and named managers. For the main thread; messages may come from any.
///
///     AppFacade::Instance().SendMessageCommand("ShowFloatTips", text);
///     auto* network = AppFacade::Instance().GetManager<NetworkManager>(ManagerName::Network);
class AppFacade
{
public:
    static AppFacade& Instance();

    /// Starts the client: sends "Launch", which is then forgotten.
    void Launch();

    // --- messages

    /// Runs the command of that name before it returns. Without one, the views that asked for the name get the message,
    /// in the order in which they first asked for any. From another thread it is sent in a later frame.
    void SendMessageCommand(std::string_view name, ScriptValue body = {});
    /// After so many seconds of scaled time. None, and nothing is sent, while there is no timer manager.
    std::shared_ptr<TimerTask> SendDelayMessageCommand(std::string_view name, float seconds, ScriptValue body = {});
    void SendMessageCommandAtNextFrame(std::string_view name, ScriptValue body = {});

    /// Replaces the command that the name had.
    void RegisterCommand(std::string_view name, CommandClass command);
    template <class T>
    void RegisterCommand(std::string_view name)
    {
        RegisterCommand(name, CommandClass::Of<T>());
    }
    void RemoveCommand(std::string_view name);
    bool HasCommand(std::string_view name) const;
    void RegisterMultiCommand(const CommandClass& command, const std::vector<std::string>& names);
    void RemoveMultiCommand(const std::vector<std::string>& names);

    void RegisterViewCommand(Base& view, std::string_view name);
    void RemoveViewCommand(Base& view, std::string_view name);

    // --- managers

    /// The manager of that name, added to the host object when there is none. None when the name belongs to a manager
    /// of another class.
    template <class T>
    T* AddManager(std::string_view name)
    {
        return static_cast<T*>(AddManager(name, T::StaticType()));
    }
    engine::Component* AddManager(std::string_view name, const engine::ComponentType& type);
    /// Holds the component under the name, unless that is taken.
    void AddManager(std::string_view name, engine::Component& manager);
    /// None when the name has no manager or one of another class.
    template <class T>
    T* GetManager(std::string_view name) const
    {
        return static_cast<T*>(GetManager(name, T::StaticType()));
    }
    engine::Component* GetManager(std::string_view name, const engine::ComponentType& type) const;
    /// The component ends with the frame.
    void RemoveManager(std::string_view name);

    /// The object that all managers sit on, "GameMain"; none before the boot scene is loaded.
    engine::SceneObject* AppGameManager();

private:
    struct Subscriber
    {
        engine::Ref<Base> view;
        std::vector<std::string> names;
    };

    void ExecuteCommand(const Message& message);

    std::map<std::string, CommandClass, std::less<>> m_commands;
    std::vector<Subscriber> m_subscribers;
    std::map<std::string, engine::Ref<engine::Component>, std::less<>> m_managers;
    engine::Ref<engine::SceneObject> m_host;
};

} // namespace GameFramework
