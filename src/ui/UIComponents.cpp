#include "ui/UIComponents.h"

#include "ui/UIEffectToWidget.h"
#include "ui/UITweens.h"

void RegisterUIComponents()
{
    // One line for each class that a template may name.
    const engine::ComponentType* const types[] = {
        &EffectItem::StaticType(),          &SZUIRenderQueue::StaticType(),  &SZUIRenderQueue2::StaticType(),
        &TweenPositionCustom::StaticType(), &UIEffectToWidget::StaticType(), &UIMySpriteAnimation::StaticType(),
    };
    for (const engine::ComponentType* type : types)
    {
        engine::ComponentType::Register(*type);
    }
}
