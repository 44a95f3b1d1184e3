/*
 * Drives the drop-down lists and the rows of hand-made menus. A shared reference remembers the
 * list opened last, so that opening one closes another. A pick goes to the action first and
 * becomes the value afterwards; a menu row just passes its number to its handler.
 */
#include "ui/UICustomPopupList.h"

#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"

namespace
{
engine::Ref<UICustomPopupList> g_open; // the latest
} // namespace

COMPONENT_TYPE(UICustomPopupList) {}

UICustomPopupList::UICustomPopupList()
{
    mostRows = 15;
}

void UICustomPopupList::ShowPopupList(const engine::SceneObject* control)
{
    // Read before the call below, which closes this list too when it was the latest. Asked
    // afterwards, IsOpen would say no, and a second click would open the list again instead of
    // closing it.
    const bool wasOpen = IsOpen();
    ChangePopupList();
    if (!wasOpen)
    {
        Open(control);
        g_open = this;
    }
}

void UICustomPopupList::ChangePopupList()
{
    if (g_open)
    {
        g_open->Close();
    }
}

void UICustomPopupList::Choose(const Item& item)
{
    // The action may destroy this list, and then self turns null and the value is left alone. The
    // action may also have set the same text already, in which case it isn't set twice.
    const engine::Ref<UICustomPopupList> self(this);
    const auto* key = std::any_cast<int32_t>(&item.data);
    if (const auto picked = m_onPicked; picked && key)
    {
        picked(*key);
    }
    if (self && item.text != Value())
    {
        SetValue(item.text);
    }
}

COMPONENT_TYPE(PopupMenuItem)
{
    type.Field("itemValue", &PopupMenuItem::itemValue);
}

void PopupMenuItem::SetPopupItemName(const std::string& name)
{
    if (auto* label = Owner()->Get<engine::Label>())
    {
        label->SetText(name);
    }
}

void PopupMenuItem::OnClick()
{
    // The copy keeps the function alive if it replaces the handler while it runs.
    if (const auto handler = m_onClick)
    {
        handler(itemValue);
    }
}

void PopupMenuItem::OnHover(bool over)
{
    auto* tween = Owner()->Get<engine::TweenColor>("bg");
    if (!tween)
    {
        return;
    }
    if (over)
    {
        tween->PlayForward();
    }
    else
    {
        // Leaving goes back at once, without playing backwards. The tween is stopped first so that
        // it doesn't run on from the start.
        tween->SetEnabled(false);
        tween->ResetToStart();
    }
}
