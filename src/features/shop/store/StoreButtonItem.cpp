/*
 * Names a store's tab, selects it and switches its red dot; the name goes to both labels, lit and
 * normal, so that it stays the same when the tab changes its look.
 */
#include "shop/store/StoreButtonItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(StoreButtonItem) {}

using engine::Label;
using engine::Toggle;
using UIUtility::Find;

void StoreButtonItem::SetStore(eStoreType type, const std::string& name)
{
    m_type = type;
    Find<Label>(*Owner(), "light/LightLabel")->SetText(name);
    Find<Label>(*Owner(), "normal/NormalLabel")->SetText(name);
}

void StoreButtonItem::Select()
{
    Find<Toggle>(*Owner(), "")->SetValue(true);
}

void StoreButtonItem::SetHotPointActive(bool isShown)
{
    Find(*Owner(), "HotPoint")->SetActive(isShown);
}
