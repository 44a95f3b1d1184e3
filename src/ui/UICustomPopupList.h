#pragma once

#include "engine/ui/PopupList.h"
#include "engine/ui/UIEvents.h"

#include <cstdint>
#include <functional>
#include <string>

/// The editors' list: each option stands for a number, any control can open it, and a value that code sets counts as a
/// change even if it was there before.
class UICustomPopupList : public engine::PopupList
{
    COMPONENT(UICustomPopupList, engine::PopupList)

public:
    UICustomPopupList();

    void AddItem(std::string text, int32_t key) { Add(std::move(text), key); }
    void SetValue(std::string text) override { TakeValue(std::move(text)); }
    /// Hears of every option that is picked, also of the present one, before it becomes the value.
    void SetItemCellClickAction(std::function<void(int32_t key)> action) { m_onPicked = std::move(action); }

    /// Opens the list at the control, or closes it. Whichever other one is open closes.
    void ShowPopupList(const engine::SceneObject* control);
    void CloseSelf() { Close(); }
    /// Closes whichever is open.
    static void ChangePopupList();

protected:
    void Choose(const Item& item) override;

private:
    std::function<void(int32_t)> m_onPicked;
};

/// A row of a menu that is put together by hand: its own label, and a sprite "bg" that lights up below the pointer.
class PopupMenuItem : public engine::Component, public engine::UIEventReceiver
{
    COMPONENT(PopupMenuItem, engine::Component)

public:
    int32_t itemValue = 0;

    void SetPopupItemName(const std::string& name);
    void SetPopupItemClickHandler(std::function<void(int32_t itemValue)> handler) { m_onClick = std::move(handler); }

private:
    void OnClick() override;
    void OnHover(bool over) override;

    std::function<void(int32_t)> m_onClick;
};
