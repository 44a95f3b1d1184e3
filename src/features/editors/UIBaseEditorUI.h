#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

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
    template <class T>
    T* Find(const std::string& name) const
    {
        const engine::SceneObject* object = FindTransform(name);
        return object ? object->Get<T>() : nullptr;
    }

    void OnWake() override;

protected:
    /// Takes the widgets that the window needs.
    virtual void AwakeBase() {}

private:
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
    void HideUI(const std::string& name);
    /// None before it was shown, and once it has gone with its scene.
    UIBaseEditorUI* GetUI(const std::string& name) const;

private:
    std::map<std::string, engine::Ref<UIBaseEditorUI>> m_windows;
};
