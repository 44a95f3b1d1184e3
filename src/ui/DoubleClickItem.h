#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIEvents.h"

#include <functional>
#include <optional>

namespace engine
{
class Camera;
}

/// Tells double clicks from single ones. The handlers get the pointer's place, in screen pixels.
class DoubleClickItem : public engine::Component, public engine::UIEventReceiver
{
    COMPONENT(DoubleClickItem, engine::Component)

public:
    using Handler = std::function<void(engine::Vec2 screenPoint)>;

    Handler ActionDoubleClick;
    float timeDoubleClick = 0.5f; // seconds between two clicks that belong together

protected:
    void OnClick() override;
    static void Run(const Handler& handler);

private:
    std::optional<float> m_firstClick; // real time
};

/// The same for something that follows the pointer while it is dragged.
class DragAndDoubleClickItem : public DoubleClickItem
{
    COMPONENT(DragAndDoubleClickItem, DoubleClickItem)

public:
    engine::Ref<engine::Camera> cameraUI; // that shows it
    bool isOnDrag = false;
    Handler ActionOnBeginDrag;
    Handler ActionOnDrag;
    Handler ActionOnDrop; // something else was dropped on it
    Handler ActionOnEndDrag;
    Handler ActionOnPointerClick; // after the double click's

private:
    void OnClick() override;
    void OnDragStart() override;
    void OnDrag(engine::Vec2 movement) override;
    void OnDragEnd() override;
    void OnDrop(engine::SceneObject& dropped) override;
};
