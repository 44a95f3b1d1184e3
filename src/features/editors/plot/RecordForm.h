#pragma once

#include "engine/scene/SceneObject.h"
#include "util/RecordFields.h"

#include <map>
#include <string_view>
#include <vector>

/// The controls of a form, each named after the field of a record that it edits: inputs for texts and numbers, boxes to
/// tick, lists to choose from.
class RecordForm
{
public:
    using Fields = std::vector<std::string_view>;

    /// Finds the controls of these fields, wherever they lie below the root, and fills the lists. What is missing is
    /// logged.
    void Bind(const RecordType& type, engine::SceneObject& root, const Fields& fields);

    /// In the order of the record's fields.
    void Show(const void* record) const;
    void Show(const void* record, const Fields& fields) const;
    void Save(void* record) const;
    /// A text that is no number counts as 0. A value that its list lacks stays until another one is picked.
    void Save(void* record, const Fields& fields) const;

    /// The control of a field that was bound.
    template <class T>
    T& Control(std::string_view field) const
    {
        return *m_controls.at(field)->template Get<T>();
    }

private:
    const RecordType* m_type = nullptr;
    std::map<std::string_view, engine::Ref<engine::SceneObject>> m_controls; // by the name in the type
};
