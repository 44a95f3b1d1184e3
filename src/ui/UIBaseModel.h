#pragma once

#include "ui/UIBaseView.h"

#include <optional>
#include <string>
#include <unordered_map>

/// The objects of a subtree by their names alone. Of equal names the first one in the tree counts.
class NamedObjects
{
public:
    explicit NamedObjects(engine::SceneObject& root);
    /// None, with a line in the log, when it has been destroyed; none for an unknown name.
    engine::SceneObject* Find(const std::string& name) const;

private:
    std::unordered_map<std::string, engine::Ref<engine::SceneObject>> m_objects;
};

/// Base of components that know the objects below theirs by name.
class UIBaseModel : public engine::Component
{
    COMPONENT(UIBaseModel, engine::Component)

public:
    engine::SceneObject* FindTransform(const std::string& name) const;
    void OnWake() final { AwakeBase(); }

protected:
    virtual void AwakeBase() {}

private:
    mutable std::optional<NamedObjects> m_objects;
};

/// The same for views.
class UIBaseModeFramework : public UIBaseView
{
    COMPONENT(UIBaseModeFramework, UIBaseView)

public:
    SceneObject* FindTransform(const std::string& name) const;
    /// The component of the object of that name, or the object itself. Never none, as with Find.
    template <class T = SceneObject>
    T* FindNamed(const std::string& name) const
    {
        SceneObject* const object = FindTransform(name);
        return object ? UIUtility::Find<T>(*object, {}) : Find<T>(name);
    }

private:
    mutable std::optional<NamedObjects> m_objects;
};
