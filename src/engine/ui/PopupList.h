#pragma once

#include "engine/ui/CallbackList.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/Widget.h"

#include <any>
#include <functional>
#include <string>
#include <vector>

namespace engine
{

class Label;

/// A choice whose list opens above every view when it is clicked.
class PopupList : public Component, public UIEventReceiver
{
    COMPONENT(PopupList, Component)

public:
    struct Item
    {
        std::string text;
        std::any data;
    };
    void Clear();
    void Add(std::string text, std::any data = {});
    const std::vector<Item>& Items() const { return m_items; }
    const std::string& Value() const { return m_value; }
    virtual void SetValue(std::string text);
    /// Data of the choice, empty without one.
    std::any Data() const;
    /// Shows the value; its child "Label" when none is set.
    Ref<Label> label;
    CallbackList onChanged;
    std::function<void(bool open)> onOpened;
    int32_t mostRows = 8; // the others are scrolled to
    bool IsOpen() const;
    /// Below the control or above it, as there is room; another object may stand for it.
    void Open(const SceneObject* control = nullptr);
    void Close();
    /// The list's rows while it is open, in the order of the items.
    std::vector<SceneObject*> Rows() const;

    void OnWake() override;
    void OnDisabled() override;

protected:
    /// The player has picked one, perhaps that of before; the list is closed by now.
    virtual void Choose(const Item& item) { TakeValue(item.text); }
    void TakeValue(std::string text);

private:
    void OnClick() override;
    void TellOpened(bool open);
    void Build(const SceneObject& control);
    void ShowValue();

    std::vector<Item> m_items;
    std::string m_value;
    Ref<SceneObject> m_list;
};

} // namespace engine
