#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

/// A small part of a view with a template of its own.
class BasePart
{
public:
    virtual ~BasePart() = default;
    /// The template's path.
    virtual std::string PATH() const = 0;
    /// Puts a copy of it under the parent; without a template there is no object.
    virtual void Init(engine::SceneObject& parent);

protected:
    engine::Ref<engine::SceneObject> go;
};
