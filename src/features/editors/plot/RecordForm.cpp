/*
 * Connects the controls of a form with the fields of a record by their names and carries values
 * both ways. Bind has to come first, since Show and Save rely on the type and the controls it
 * stored. Without a list of fields they handle whatever was bound; with one, each name must have a
 * control.
 */
#include "editors/plot/RecordForm.h"

#include "editors/plot/PlotItems.h"
#include "engine/base/Log.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "ui/UICustomPopupList.h"

#include <algorithm>

using engine::SceneObject;
using engine::TextInput;
using engine::Toggle;

namespace
{

// ShowField and SaveField lean on this check: what is neither an input nor a toggle they take for
// a list without asking.
bool IsControl(const SceneObject& object)
{
    return object.Get<TextInput>() || object.Get<Toggle>() || object.Get<UICustomPopupList>();
}

/// Some values share their words; one that has none shows its name in the code.
std::string WordOf(const FieldType& type, int32_t value)
{
    const PlotItems::Words& words = PlotItems::WordsOf(type);
    const auto found = std::ranges::find(words, value, &PlotItems::Words::value_type::first);
    // The cast holds because WordsOf has answered, which it does for enumerations only.
    return found == words.end() ? static_cast<const EnumType&>(type).Names()->Text(value) : found->second;
}

void ShowField(const FieldType& type, const void* value, const SceneObject& control)
{
    if (auto* const input = control.Get<TextInput>())
    {
        input->SetValue(TextOf(type, value));
    }
    else if (auto* const toggle = control.Get<Toggle>())
    {
        // Only 1 counts as ticked. A field holding 2 shows an empty box, and saving then writes 0.
        toggle->SetValue(IntegerOf(type, value) == 1);
    }
    else
    {
        control.Get<UICustomPopupList>()->SetValue(WordOf(type, static_cast<int32_t>(IntegerOf(type, value))));
    }
}

void SaveField(const FieldType& type, void* value, const SceneObject& control)
{
    if (const auto* const input = control.Get<TextInput>())
    {
        SetText(type, value, input->Value());
    }
    else if (const auto* const toggle = control.Get<Toggle>())
    {
        SetInteger(type, value, toggle->Value() ? 1 : 0);
    }
    else if (const std::any key = control.Get<UICustomPopupList>()->Data(); key.has_value())
    {
        // Bind stores each item's value as an int32_t, and the cast must name exactly that type or
        // it throws.
        SetInteger(type, value, std::any_cast<int32_t>(key));
    }
}

} // namespace

// Can be called again for another form, as the old controls are dropped first. If two controls
// below the root share a name, the later one in the subtree is used.
void RecordForm::Bind(const RecordType& type, SceneObject& root, const Fields& fields)
{
    m_type = &type;
    m_controls.clear();
    for (SceneObject* const object : root.Subtree())
    {
        const RecordField* const field = type.Find(object->Name());
        if (!field || std::ranges::find(fields, field->name) == fields.end() || !IsControl(*object))
        {
            continue;
        }
        // The key is the type's own text and not the object's name, so the view stays valid when
        // the object is gone.
        m_controls[field->name] = object;
        if (auto* const list = object->Get<UICustomPopupList>())
        {
            // Without this, binding the same form again would add every word twice.
            list->Clear();
            for (const auto& [value, word] : PlotItems::WordsOf(*field->type))
            {
                list->AddItem(word, value);
            }
        }
    }
    for (const std::string_view field : fields)
    {
        // A missing control is only logged here, but the overloads that take a list of fields will
        // throw when they reach its name.
        if (!m_controls.contains(field))
        {
            engine::Log::Error("{} has no control for {}", root.Path(), field);
        }
    }
}

void RecordForm::Show(const void* record) const
{
    for (const RecordField& field : m_type->Fields())
    {
        // Passes over fields without a control and controls that are no longer there.
        if (const auto control = m_controls.find(field.name); control != m_controls.end() && control->second)
        {
            ShowField(*field.type, field.In(record), *control->second);
        }
    }
}

void RecordForm::Show(const void* record, const Fields& fields) const
{
    for (const std::string_view name : fields)
    {
        const RecordField& field = *m_type->Find(name);
        // Here the order is the caller's, and at() throws for a name that was not bound.
        ShowField(*field.type, field.In(record), *m_controls.at(name));
    }
}

void RecordForm::Save(void* record) const
{
    // Goes through the map by name, not in the record's order; each control writes its own field
    // alone, so the result is the same.
    for (const auto& [name, control] : m_controls)
    {
        const RecordField& field = *m_type->Find(name);
        SaveField(*field.type, field.In(record), *control);
    }
}

void RecordForm::Save(void* record, const Fields& fields) const
{
    for (const std::string_view name : fields)
    {
        const RecordField& field = *m_type->Find(name);
        SaveField(*field.type, field.In(record), *m_controls.at(name));
    }
}
