/*
 * Copies records field by field through their run-time type descriptions, on untyped pointers.
 * CopyFields pairs the fields by name and hands pairs of one type to CloneField, which goes down
 * through lists, maps and nested records and is called again for what they hold. Pairs of
 * different types go to ConvertField, which takes numbers only. FillFromCsv is a separate way in,
 * which fills a record from the cells of a table line.
 */
#include "util/BeanCopyUtil.h"

#include "engine/base/Log.h"
#include "util/FieldTypeHelper.h"
#include "util/StringUtils.h"

#include <boost/algorithm/string/replace.hpp>
#include <cmath>

namespace
{

void CloneField(const FieldType& type, void* to, const void* from);

void CloneList(const ListType& type, void* to, const void* from)
{
    // The size is read anew on each turn, so the two lists must not be the same one: the end would
    // move away with each Append.
    for (size_t i = 0; i < type.Size(from); ++i)
    {
        CloneField(type.Element(), type.Append(to), type.At(from, i));
    }
}

/// Entries without a value are left out.
void CloneMap(const MapType& type, void* to, const void* from)
{
    type.Each(from,
              [&](const void* key, const void* mapped)
              {
                  // Tested before Insert, so that an entry left out leaves no key behind either.
                  if (type.Mapped().Value(mapped))
                  {
                      CloneField(type.Mapped(), type.Insert(to, key), mapped);
                  }
              });
}

void CloneRecord(const RecordType& type, void* to, const void* from)
{
    for (const RecordField& field : type.Fields())
    {
        CloneField(*field.type, field.In(to), field.In(from));
    }
}

void CloneField(const FieldType& type, void* to, const void* from)
{
    const void* value = type.Value(from);
    // Relies on the order of FieldKind: the kinds before List are assigned whole, as is Other. A
    // source without a value also goes this way, so the target takes over that state.
    if (!value || type.Kind() < FieldKind::List || type.Kind() == FieldKind::Other)
    {
        type.Assign(to, from);
        return;
    }
    // The old content goes first; otherwise the copied elements would be appended to those already
    // there.
    type.Clear(to);
    void* made = type.MakeValue(to);
    switch (type.Kind())
    {
    case FieldKind::List:
        return CloneList(static_cast<const ListType&>(type), made, value);
    case FieldKind::Map:
        return CloneMap(static_cast<const MapType&>(type), made, value);
    // Whatever is left is cast to RecordFieldType, so a new kind behind List needs a case of its
    // own.
    default:
        return CloneRecord(static_cast<const RecordFieldType&>(type).Record(), made, value);
    }
}

bool IsNumber(const FieldType& type)
{
    return type.IsSimple() && type.Kind() != FieldKind::Text;
}

void ConvertField(const RecordField& toField, void* to, const RecordField& fromField, const void* from)
{
    if (!IsNumber(*toField.type) || !IsNumber(*fromField.type))
    {
        engine::Log::Error("BeanCopyUtil[copy] the records have different types of the field {}", toField.name);
        return;
    }
    // A source without a value leaves the target as it is, whereas CloneField would assign it.
    const void* value = fromField.type->Value(fromField.In(from));
    if (!value)
    {
        return;
    }
    void* made = toField.type->MakeValue(toField.In(to));
    const auto isReal = [](const FieldType& type)
    { return type.Kind() == FieldKind::Float || type.Kind() == FieldKind::Double; };
    // Integers don't pass through the double below, which holds them exactly only up to 2^53.
    if (!isReal(*fromField.type))
    {
        SetInteger(*toField.type, made, IntegerOf(*fromField.type, value));
        return;
    }
    const double number = RealOf(*fromField.type, value);
    // In the default rounding mode halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes
    // 4.
    SetReal(*toField.type, made, isReal(*toField.type) ? number : std::nearbyint(number));
}

} // namespace

void BeanCopyUtil::CopyFields(const RecordType& toType, void* to, const RecordType& fromType, const void* from)
{
    // CloneField clears the target before it reads the source, so a record copied onto itself
    // would lose its lists.
    if (to == from)
    {
        return;
    }
    for (const RecordField& fromField : fromType.Fields())
    {
        const RecordField* toField = &toType == &fromType ? &fromField : toType.Find(fromField.name);
        if (!toField)
        {
            continue;
        }
        // Compares the descriptions themselves, not their kinds: two lists of different elements
        // don't count as the same type.
        if (toField->type == fromField.type)
        {
            CloneField(*toField->type, toField->In(to), fromField.In(from));
        }
        else
        {
            ConvertField(*toField, to, fromField, from);
        }
    }
}

bool BeanCopyUtil::FillFromCsv(const RecordType& type, void* record, const std::vector<std::string>& names,
                               std::string_view line)
{
    constexpr size_t FirstColumn = 2;
    const std::vector<std::string> cells = StringUtils::Split(line, ',');
    // Keeps cells[i] below within range. More cells than names are let through: with 5 names, 6
    // cells pass and 4 don't.
    if (cells.size() < names.size())
    {
        engine::Log::Error("A line of {} has {} cells for {} columns: {}", type.Name(), cells.size(), names.size(),
                           line);
        return false;
    }
    for (size_t i = FirstColumn; i < names.size(); ++i)
    {
        if (const RecordField* field = type.Find(names[i]))
        {
            // Replaced after the split, so "a/commab" stays one cell and becomes "a,b". A cell
            // that doesn't convert doesn't stop the rest of the line.
            FieldTypeHelper::SetFromCell(*field, record, boost::replace_all_copy(cells[i], "/comma", ","));
        }
    }
    return true;
}
