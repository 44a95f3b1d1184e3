/*
 * Hands the engine the type description of each component class that a template can refer to by
 * name. The array collects the addresses that the StaticType calls return, and the loop then
 * passes them to Register one after another.
 */
#include "ui/UIComponents.h"

#include "ui/DoubleClickItem.h"
#include "ui/ListView.h"
#include "ui/MyUIAnchor.h"
#include "ui/SimpleLayouts.h"
#include "ui/UICustomPopupList.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UITweens.h"
#include "ui/UTree.h"
#include "ui/WidgetBehaviours.h"

// Must have run before a template that names one of these classes is loaded. A new component class
// needs its include above and its line in the array.
void RegisterUIComponents()
{
    // One line for each class that a template may name.
    const engine::ComponentType* const types[] = {
        &BaseCell::StaticType(),
        &ButtonCustom::StaticType(),
        &CustomTable::StaticType(),
        &DoubleClickItem::StaticType(),
        &DragAndDoubleClickItem::StaticType(),
        &EffectItem::StaticType(),
        &ListView::StaticType(),
        &MyUIAnchor::StaticType(),
        &MyUIButtonScale::StaticType(),
        &MyUIEventListener::StaticType(),
        &MyUIPlaySound::StaticType(),
        &PopupMenuItem::StaticType(),
        &SZUIRenderQueue::StaticType(),
        &SZUIRenderQueue2::StaticType(),
        &TweenPositionCustom::StaticType(),
        &UIAdjustScale::StaticType(),
        &UICustomPopupList::StaticType(),
        &UIEffectToWidget::StaticType(),
        &UIGridCustom::StaticType(),
        &UIMySpriteAnimation::StaticType(),
        &UTree::StaticType(),
    };
    // The array holds pointers to descriptions that exist elsewhere, so nothing is copied or owned
    // here.
    for (const engine::ComponentType* type : types)
    {
        engine::ComponentType::Register(*type);
    }
}
