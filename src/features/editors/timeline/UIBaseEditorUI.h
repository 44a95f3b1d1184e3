#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>

/// Base of the timeline editor's windows, which are no views of the game: each finds the objects of its template by
/// name alone.
///
///     class EventAddSoundUI : public UIBaseEditorUI
///     {
///         COMPONENT(EventAddSoundUI, UIBaseEditorUI)
///     private:
///         void AwakeBase() override { m_path = Find<engine::TextInput>("PathInput"); }
class UIBaseEditorUI : public engine::Component
{
    COMPONENT(UIBaseEditorUI, engine::Component)

public:
    void Show(bool isShown) { Owner()->SetActive(isShown); }
    /// Of two objects of one name the first one, from the top down. None, with a line in the log, for an unknown name,
    /// and for whatever comes after the window's first 100 objects.
    engine::SceneObject* FindTransform(const std::string& name) const;
    /// An object of the window, or its component. Never none: in place of what is missing there is a hidden one.
    template <class T = engine::SceneObject>
    T* Find(const std::string& name)
    {
        engine::SceneObject* const object = FindTransform(name);
        if constexpr (std::is_same_v<T, engine::SceneObject>)
        {
            return object ? object : &StandIn(name, "object");
        }
        else
        {
            T* const component = object ? object->Get<T>() : nullptr;
            return component ? component : StandIn(name, T::StaticType().name).template Add<T>();
        }
    }

    void OnWake() override;

protected:
    /// Takes the widgets that the window needs.
    virtual void AwakeBase() {}
    static std::string TimeText(float seconds);
    void OnClick(const std::string& button, std::function<void()> call);
    /// By the window's own button, and by a touch beside the window: on its mask.
    void OnClose(const std::string& mask, const std::function<void()>& close);

private:
    engine::SceneObject& StandIn(const std::string& name, std::string_view wanted);
    void SetTransformDic(engine::SceneObject& object);

    int32_t m_count = 0;
    std::map<std::string, engine::Ref<engine::SceneObject>> m_objects;
};

/// The editor's windows by name. Each is made from its template once, and then only shown and hidden.
class UIBaseEditorUIManager
{
public:
    static UIBaseEditorUIManager& Instance();

    /// A window that is there already stays below its first parent. None for a template that can't be loaded.
    UIBaseEditorUI* ShowUI(const std::string& name, engine::SceneObject* parent);
    template <class T>
    T* ShowUI(const std::string& name, engine::SceneObject* parent)
    {
        UIBaseEditorUI* const window = ShowUI(name, parent);
        return window ? window->Owner()->Get<T>() : nullptr;
    }
    /// A new copy of something that windows show many of: one for each event of a list.
    template <class T>
    static T* Create(const std::string& name, engine::SceneObject* parent)
    {
        const engine::SceneObject* const object = CreateFromTemplate(name, parent);
        return object ? object->Get<T>() : nullptr;
    }
    void HideUI(const std::string& name);
    /// None before it was shown, and once it has gone with its scene.
    UIBaseEditorUI* GetUI(const std::string& name) const;

private:
    static engine::SceneObject* CreateFromTemplate(const std::string& name, engine::SceneObject* parent);

    std::map<std::string, engine::Ref<UIBaseEditorUI>> m_windows;
};
