/*
 * Keeps a list of choices and, when opened, builds a temporary object tree under the UI root to
 * pick from. Build() measures the items, finds room below or above the control and makes a click
 * catcher, a window and one row for each item. A click on a row closes the list and then passes
 * the item to Choose(), while a click beside the window only closes it. The reference m_list is
 * the open state: Open() fills it and Close() destroys the tree and empties it. Both tell onOpened
 * only after that state has changed.
 */
#include "engine/ui/PopupList.h"

#include "engine/render/Atlas.h"
#include "engine/scene/Collider.h"
#include "engine/scene/World.h"
#include "engine/ui/DrawOrder.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>
#include <cmath>

namespace engine
{

namespace
{

// Space on both sides of a text, so a text 100 wide needs a row of 124. The row height gets it
// once.
constexpr float Margin = 12;

/// One above every panel that is seen.
int32_t TopSortingOrder()
{
    // Takes the last panel as the one with the highest order: if that is 5, the list gets 6.
    const std::vector<Panel*>& panels = DrawOrder::The().Panels();
    return panels.empty() ? 0 : panels.back()->SortingOrder() + 1;
}

SceneObject& Child(SceneObject& parent, std::string name, Vec3 position = Vec3(0))
{
    SceneObject* object = SceneObject::Create(std::move(name), &parent);
    object->SetLayer(parent.GetLayer());
    object->SetLocalPosition(position);
    return *object;
}

template <class T>
T& AddSized(SceneObject& object, int32_t depth, Vec2 size, Pivot pivot = Pivot::TopLeft)
{
    // Read before the widget exists, so that whatever pivot and size do to the position is undone
    // at the end.
    const Vec3 place = object.LocalPosition();
    T* widget = Widget::AddWithDepth<T>(object, depth);
    widget->SetPivot(pivot);
    widget->SetSize(size.x, size.y);
    object.SetLocalPosition(place); // where the pivot belongs
    return *widget;
}

} // namespace

COMPONENT_TYPE(PopupList)
{
    type.Field(
            "items",
            [](const PopupList& list)
            {
                // Only the texts go through this field; items set by it have empty data.
                std::vector<std::string> texts;
                for (const Item& item : list.m_items)
                {
                    texts.push_back(item.text);
                }
                return texts;
            },
            [](PopupList& list, const std::vector<std::string>& texts)
            {
                list.m_items.clear();
                for (const std::string& text : texts)
                {
                    list.Add(text);
                }
            })
        .Field("value", &PopupList::m_value)
        .Field("label", &PopupList::label);
}

// --- items and choice

void PopupList::Clear()
{
    m_items.clear();
    Close();
}

void PopupList::Add(std::string text, std::any data)
{
    m_items.push_back({std::move(text), std::move(data)});
}

void PopupList::SetValue(std::string text)
{
    // Setting the same text again does not run onChanged. Picking the same row again does, because
    // Choose() goes straight to TakeValue().
    if (text != m_value)
    {
        TakeValue(std::move(text));
    }
}

void PopupList::TakeValue(std::string text)
{
    // Value and label are changed first, so the callbacks already find the new choice.
    m_value = std::move(text);
    ShowValue();
    onChanged.Run(this, "change list");
}

void PopupList::ShowValue()
{
    if (label)
    {
        label->SetText(m_value);
    }
}

std::any PopupList::Data() const
{
    // Items are matched by text, so of two with the same text the data of the first is returned.
    const auto found =
        std::find_if(m_items.begin(), m_items.end(), [this](const Item& item) { return item.text == m_value; });
    return found == m_items.end() ? std::any() : found->data;
}

// --- the list

void PopupList::OnWake()
{
    if (!label)
    {
        label = Owner()->Get<Label>("Label");
    }
    if (!m_value.empty())
    {
        ShowValue();
    }
}

void PopupList::OnDisabled()
{
    Close();
}

void PopupList::OnClick()
{
    IsOpen() ? Close() : Open();
}

bool PopupList::IsOpen() const
{
    return static_cast<bool>(m_list);
}

void PopupList::TellOpened(bool open)
{
    // The slot is copied, so it stays alive while it runs even if it replaces onOpened.
    if (const std::function<void(bool)> slot = onOpened)
    {
        World::Guard(*this, "onOpened", [&] { slot(open); });
    }
}

void PopupList::Open(const SceneObject* control)
{
    if (!IsOpen() && !m_items.empty() && Owner()->IsActiveInHierarchy())
    {
        Build(control ? *control : *Owner());
        TellOpened(true);
    }
}

void PopupList::Close()
{
    if (IsOpen())
    {
        m_list->SetActive(false);
        m_list->Destroy();
        // Emptied before the slot is told, so that IsOpen() is false there and the slot may open
        // the list again.
        m_list = nullptr;
        TellOpened(false);
    }
}

std::vector<SceneObject*> PopupList::Rows() const
{
    // The path must match the names given in Build().
    const SceneObject* rows = m_list ? m_list->FindChild("Window/Rows") : nullptr;
    return rows ? rows->Children() : std::vector<SceneObject*>();
}

void PopupList::Build(const SceneObject& below)
{
    SceneObject& root = UIRoot::Current() ? *UIRoot::Current()->Owner() : *Owner()->Root();
    const Bounds control = Widget::BoundsOf(below, root);
    const TextSettings text = label ? label->Settings() : TextSettings();
    TextSettings free = text;
    free.width = 0;
    float width = control.size.x;
    for (const Item& item : m_items)
    {
        width = std::max(width, Label::Measure(item.text, free).x + 2 * Margin);
    }
    const float rowHeight = std::max(text.lineHeight, static_cast<float>(text.fontSize)) + Margin;
    // Heights are counted from the middle of the screen. With a screen height of 720, a control
    // from -200 to -160 has 160 below it and 520 above.
    const float edge = UIRoot::ScreenSize().y * 0.5f;
    const float roomBelow = control.Min().y + edge;
    const float roomAbove = edge - control.Max().y;
    const float wanted = rowHeight * static_cast<float>(std::min<size_t>(m_items.size(), mostRows));
    // Eight rows of 40 want 320, which does not fit into 160 below, so the list opens above, with
    // its top at -160 + 320 = 160. If neither side is enough, the larger one is taken, below on a
    // tie, and the height is cut to whole rows but not under one.
    const bool opensBelow = wanted <= roomBelow || roomBelow >= roomAbove;
    const float fitting = std::floor((opensBelow ? roomBelow : roomAbove) / rowHeight) * rowHeight;
    const float height = std::clamp(fitting, rowHeight, wanted);
    const float top = opensBelow ? control.Min().y : control.Max().y + height;

    m_list = &Child(root, "Popup List");
    // Child() copied the layer of the root; this must be replaced before the children are made, as
    // they copy it in turn.
    m_list->SetLayer(Owner()->GetLayer());
    m_list->Add<Panel>()->SetSortingOrder(TopSortingOrder());

    SceneObject& outside = Child(*m_list, "Outside");
    outside.Add<BoxCollider>();
    outside.Add<Widget>()->SetStretch(2);
    EventListener::Get(outside).leadsBack = true;
    EventListener::Get(outside).onClick = [self = Ref<PopupList>(this)](SceneObject&)
    {
        if (self)
        {
            self->Close();
        }
    };

    SceneObject& window = Child(*m_list, "Window", {control.Min().x, top, 0});
    window.Add<BoxCollider>();
    AddSized<Sprite>(window, 1, {width, height}).SetSpriteName("popup_bg");
    SceneObject& rows = Child(window, "Rows");
    Panel* panel = rows.Add<Panel>();
    // Same order as the list's own panel but a greater depth, so the rows are drawn over the
    // window's background.
    panel->SetSortingOrder(m_list->Get<Panel>()->SortingOrder());
    panel->SetDepth(1);
    panel->SetClipping(Clipping::SoftEdge);
    panel->SetSoftness(Vec2(0));
    // The origin is the upper left corner, so the centre lies half the size to the right and down:
    // (100, -160) for 200 by 320.
    panel->SetClipRegion({width * 0.5f, -height * 0.5f, width, height});
    rows.Add<ScrollView>();
    for (size_t i = 0; i < m_items.size(); ++i)
    {
        SceneObject& row = Child(rows, m_items[i].text, {0, -rowHeight * static_cast<float>(i), 0});
        row.Add<BoxCollider>();
        row.Add<DragScroll>();
        AddSized<Widget>(row, 0, {width, rowHeight});
        Sprite& ground = AddSized<Sprite>(Child(row, "Highlight"), 0, {width, rowHeight});
        ground.SetSpriteName("row_bg");
        const bool isChosen = m_items[i].text == m_value;
        // Each row has a highlight, invisible unless chosen. Hovering shows it at 0.7, and leaving
        // goes back to this value.
        const float shade = isChosen ? 1.0f : 0.0f;
        ground.SetAlpha(shade);
        SceneObject& line = Child(row, "Label", {Margin, -rowHeight * 0.5f, 0});
        Label* shown = &AddSized<Label>(line, 1, Vec2(0), Pivot::Left);
        shown->SetFont(text.font.Get());
        shown->SetFontSize(text.fontSize);
        shown->SetColor(isChosen ? Color{1, 0.8f, 0.35f, 1} : label ? label->GetColor() : Color::White());
        shown->SetText(m_items[i].text);

        EventListener& listener = EventListener::Get(row);
        listener.onHover = [shade](SceneObject& object, bool over)
        { object.Get<Sprite>("Highlight")->SetAlpha(over ? 0.7f : shade); };
        // The item is copied into the handler, so later changes to m_items do not matter. Closing
        // comes first because Choose() counts on a closed list.
        listener.onClick = [self = Ref<PopupList>(this), choice = m_items[i]](SceneObject&)
        {
            if (self)
            {
                self->Close();
                self->Choose(choice);
            }
        };
    }
}

} // namespace engine
