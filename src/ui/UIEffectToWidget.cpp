/*
 * Places effects in the drawing order of the widgets by setting the render queue of their
 * materials. One component follows a widget with everything below its object and can also clip it
 * to the widget's panel; two smaller ones move just the material of their own object, to a fixed
 * place or to one relative to a widget. All of them work from OnFrame, because a widget or
 * material may not be ready in the first frame, and they try again until it is.
 */
#include "ui/UIEffectToWidget.h"

#include "engine/render/MeshRenderer.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/Widget.h"

using engine::Clipping;
using engine::Material;
using engine::MeshRenderer;
using engine::Panel;
using engine::Ref;
using engine::SceneObject;
using engine::UIRoot;
using engine::Vec2;
using engine::Vec4;
using engine::Widget;

namespace
{

/// True when the material has got its place.
bool SetQueue(const SceneObject& object, int32_t queue)
{
    // A missing renderer or material gives false, which keeps the callers that run once trying in
    // the next frame.
    const auto* renderer = object.Get<MeshRenderer>();
    Material* material = renderer ? renderer->SharedMaterial() : nullptr;
    if (material)
    {
        material->SetRenderQueue(queue);
    }
    return material != nullptr;
}

} // namespace

// --- with a widget

COMPONENT_TYPE(UIEffectToWidget)
{
    type.Field("parentWidget", &UIEffectToWidget::parentWidget)
        .Field("depthOffset", &UIEffectToWidget::depthOffset)
        .Field("needClip", &UIEffectToWidget::needClip);
}

void UIEffectToWidget::OnFirstFrame()
{
    // Comes before the first Clip, which writes to the materials that the manager holds after this
    // replacement.
    if (needClip)
    {
        m_effectShaderMgr.ReplaceMaterial(Owner());
    }
}

void UIEffectToWidget::OnFrame()
{
    // A place of 0 means that the widget has none yet, and a sum below 1 is refused as well. With
    // the widget at 3004 and an offset of 1 the effect gets 3005.
    const int32_t place = parentWidget ? parentWidget->RenderQueue() : 0;
    if (place == 0 || place + depthOffset < 1)
    {
        return;
    }
    // Done anew in each frame, so the effect follows when the widget's place changes, and
    // renderers added later are included.
    for (MeshRenderer* renderer : Owner()->GetAllInSubtree<MeshRenderer>(true))
    {
        for (const Ref<Material>& material : renderer->OwnMaterials())
        {
            material->SetRenderQueue(place + depthOffset);
        }
    }
    if (needClip && !m_isClipped)
    {
        // The clip area is worked out once, in the first frame in which the widget has a place.
        m_isClipped = true;
        Clip(m_effectShaderMgr.Materials());
    }
}

/// Tells the materials where the panel's clip area lies, in shares of the screen. It stays there when the panel
/// scrolls.
void UIEffectToWidget::Clip(const std::vector<Ref<Material>>& materials)
{
    // The caller has found a place other than 0, so parentWidget is set here.
    const Panel* panel = parentWidget->GetPanel();
    if (!panel || panel->GetClipping() == Clipping::None)
    {
        return;
    }
    const Vec4 region = panel->FinalClipRegion();
    const Vec2 size(region.z, region.w);
    const Vec2 screen = UIRoot::ScreenSize();
    // The region holds its centre in x and y and its size in z and w. Half the difference between
    // screen and size turns the centre into the lower left corner, counted from the screen's own
    // corner. A centred area of 640 by 360 on a screen of 1280 by 720 gives (320, 180), which is
    // 0.25 of the screen each way.
    const Vec2 corner = Vec2(panel->Owner()->Position()) + Vec2(region) + (screen - size) * 0.5f;
    // A length of 640 with a softness of 20 gives 32. Without softness 1000 stands for a hard edge
    // and avoids a division by zero.
    const auto sharpness = [](float length, float softness) { return softness > 0 ? length / softness : 1000.0f; };
    const Vec2 soft = panel->Softness();
    for (const Ref<Material>& material : materials)
    {
        if (material)
        {
            material->SetFloat("_PanelSizeX", size.x / screen.x);
            material->SetFloat("_PanelSizeY", size.y / screen.y);
            material->SetVector("_PanelOffsetAndSharpness",
                                {corner / screen, sharpness(size.x, soft.x), sharpness(size.y, soft.y)});
        }
    }
}

// --- fixed places

COMPONENT_TYPE(SZUIRenderQueue)
{
    type.Field("renderQueue", &SZUIRenderQueue::renderQueue).Field("runOnlyOnce", &SZUIRenderQueue::runOnlyOnce);
}

void SZUIRenderQueue::OnFrame()
{
    // Switches itself off after a success, not after a mere attempt. Without runOnlyOnce the place
    // is set again in each frame.
    if (SetQueue(*Owner(), renderQueue) && runOnlyOnce)
    {
        SetEnabled(false);
    }
}

COMPONENT_TYPE(SZUIRenderQueue2)
{
    type.Field("widget", &SZUIRenderQueue2::widget)
        .Field("renderQOffset", &SZUIRenderQueue2::renderQOffset)
        .Field("runOnlyOnce", &SZUIRenderQueue2::runOnlyOnce);
}

void SZUIRenderQueue2::OnFrame()
{
    const Widget* relative = widget ? widget.Get() : Owner()->Get<Widget>();
    const int32_t place = relative ? relative->RenderQueue() : 0;
    // The order of the conditions matters: the material is touched when the place is valid, and
    // the component stops after that has worked. A widget at 3010 with an offset of 5 gives 3015.
    if (place != 0 && place + renderQOffset > 0 && SetQueue(*Owner(), place + renderQOffset) && runOnlyOnce)
    {
        SetEnabled(false);
    }
}

COMPONENT_TYPE(EffectItem) {}
