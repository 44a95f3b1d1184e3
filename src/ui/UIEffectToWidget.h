#pragma once

#include "engine/scene/SceneObject.h"
#include "util/EffectShaders.h"

#include <vector>

namespace engine
{
class Material;
class Widget;
} // namespace engine

/// Draws the particles and models below its object right after a widget, and cuts them off where the widget's panel
/// ends.
class UIEffectToWidget : public engine::Component
{
    COMPONENT(UIEffectToWidget, engine::Component)

public:
    engine::Ref<engine::Widget> parentWidget;
    int32_t depthOffset = 1; // to the widget's place in the drawing order
    bool needClip = false;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override { m_effectShaderMgr.Cleanmaterial(); }

private:
    void Clip(const std::vector<engine::Ref<engine::Material>>& materials);

    Quillmere::EffectShaderManager m_effectShaderMgr;
    bool m_isClipped = false;
};

/// Gives its renderer's material a fixed place in the drawing order.
class SZUIRenderQueue : public engine::Component
{
    COMPONENT(SZUIRenderQueue, engine::Component)

public:
    int32_t renderQueue = 3000;
    bool runOnlyOnce = false;

    void OnFrame() override;
};

/// The same for a place relative to a widget, which is that of its own object unless another one is set.
class SZUIRenderQueue2 : public engine::Component
{
    COMPONENT(SZUIRenderQueue2, engine::Component)

public:
    engine::Ref<engine::Widget> widget;
    int32_t renderQOffset = 3000;
    bool runOnlyOnce = false;

    void OnFrame() override;
};

/// Marks the object of an effect that code has put somewhere.
class EffectItem : public engine::Component
{
    COMPONENT(EffectItem, engine::Component)
};
