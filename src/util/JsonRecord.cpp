/*
 * Moves data between JSON and records by walking the field types at run time. Update finds each
 * member's field and lets ReadField fill it, which calls Update again for inner records. Two ways
 * lead back: Write goes through WriteField and turns every value into a text, while WriteValues
 * goes through ValueOf and keeps numbers, flags and lists as such. JsonUtil is the flat variant
 * for simple fields, where one bad value fails the whole read. The readers of JsonRecord report
 * trouble by throwing, and Update catches it for each field.
 */
#include "util/JsonRecord.h"

#include "engine/base/Log.h"
#include "util/FieldTypeHelper.h"
#include "util/Numbers.h"

#include <stdexcept>

namespace
{

// --- from JSON. What can't be read throws and costs the field, never the record.

void ReadField(const FieldType& type, void* field, const Json::Value& json);

// The exception ends up in the nearest Update, which logs it under the name of the field being
// read.
const Json::Object& AsObject(const Json::Value& json)
{
    if (!json.is_object())
    {
        throw std::runtime_error("an object was expected");
    }
    return json.get_object();
}

// Goes by way of text, so a 5.0 fits an integer field as "5", and a list sent for a text field is
// stored as its JSON. Null throws before the field is touched; a text that doesn't convert doesn't
// throw but sets 0 or false.
void ReadSimple(const FieldType& type, void* field, const Json::Value& json)
{
    const std::optional<std::string> text = Json::TextOf(json);
    if (!text)
    {
        throw std::runtime_error("null is no value");
    }
    FieldTypeHelper::ToPrimitiveValue(type, type.MakeValue(field), *text);
}

/// What a list or map can hold.
void ReadElement(const FieldType& type, void* field, const Json::Value& json)
{
    if (!type.IsSimple() && type.Kind() != FieldKind::Record)
    {
        throw std::runtime_error("lists and maps can't hold lists and maps");
    }
    ReadField(type, field, json);
}

// Appends to the list it is given, so the caller passes a new one. False for an empty array, which
// tells ReadField to keep the old list.
bool ReadList(const ListType& type, void* list, const Json::Value& json)
{
    if (!json.is_array())
    {
        throw std::runtime_error("a list was expected");
    }
    for (const Json::Value& element : json.get_array())
    {
        ReadElement(type.Element(), type.Append(list), element);
    }
    return !json.get_array().empty();
}

// An enumeration's key has to match a name exactly, or be a number if the type has no names. An
// unknown one throws, since a fallback to 0 would file the entry under a wrong key.
void ReadKey(const FieldType& type, void* key, const std::string& text)
{
    if (type.Kind() != FieldKind::Enum)
    {
        FieldTypeHelper::ToPrimitiveValue(type, type.MakeValue(key), text);
        return;
    }
    const EnumNames* names = static_cast<const EnumType&>(type).Names();
    const std::optional<int32_t> value = names ? names->Parse(text, EnumNames::LetterCase::Exact) : TryParseInt(text);
    if (!value)
    {
        throw std::runtime_error("no such key: " + text);
    }
    SetInteger(type, type.MakeValue(key), *value);
}

// Fills a new map as ReadList fills a new list, with false for an empty object.
bool ReadMap(const MapType& type, void* map, const Json::Value& json)
{
    for (const auto& [name, value] : AsObject(json))
    {
        const std::shared_ptr<void> key = type.Key().New();
        ReadKey(type.Key(), key.get(), std::string(name));
        // The key must be complete before it goes in, as it decides the entry's place.
        void* const mapped = type.Insert(map, key.get());
        if (!mapped)
        {
            // Different names can convert to one key: in a map with integer keys, two texts that
            // are no numbers both give 0.
            throw std::runtime_error("the key stands twice: " + std::string(name));
        }
        ReadElement(type.Mapped(), mapped, value);
    }
    return !AsObject(json).empty();
}

// Simple fields are set in place. All others are built in a fresh value and assigned at the end,
// so a throw halfway through a list leaves the old list whole.
void ReadField(const FieldType& type, void* field, const Json::Value& json)
{
    if (type.IsSimple())
    {
        return ReadSimple(type, field, json);
    }
    // Read whole before it takes the old value's place.
    const std::shared_ptr<void> fresh = type.New();
    void* const value = type.MakeValue(fresh.get());
    // Only an empty list or map clears this; an empty object for a record still replaces the old
    // record with a fresh one.
    bool holdsSomething = true;
    switch (type.Kind())
    {
    case FieldKind::List:
        holdsSomething = ReadList(static_cast<const ListType&>(type), value, json);
        break;
    case FieldKind::Map:
        holdsSomething = ReadMap(static_cast<const MapType&>(type), value, json);
        break;
    case FieldKind::Record:
        // Starts from a fresh record, so inner members that the JSON doesn't name lose their old
        // values. A bad inner field is caught by this inner call and costs only itself.
        JsonRecord::Update(static_cast<const RecordFieldType&>(type).Record(), value, AsObject(json));
        break;
    default:
        throw std::runtime_error("fields of this type have no JSON");
    }
    if (holdsSomething)
    {
        type.Assign(field, fresh.get());
    }
}

// --- to JSON. Nothing where there is no value.

std::optional<std::string> WriteField(const FieldType& type, const void* field);

// Every element becomes a text: 1 and 2 give ["1","2"]. Elements without a value are dropped, and
// an empty list is still written as [].
std::optional<std::string> WriteList(const ListType& type, const void* list)
{
    Json::Array texts;
    for (size_t i = 0; i < type.Size(list); ++i)
    {
        if (const auto text = WriteField(type.Element(), type.At(list, i)))
        {
            texts.emplace_back(*text);
        }
    }
    return Json::Write(texts);
}

// Unlike a list, a map with nothing to write gives no text at all, so JsonRecord::Write leaves its
// field out.
std::optional<std::string> WriteMap(const MapType& type, const void* map)
{
    Json::Object texts;
    type.Each(map,
              [&](const void* key, const void* mapped)
              {
                  const void* value = type.Mapped().Value(mapped);
                  if (value)
                  {
                      texts[FieldTypeHelper::NameOf(type.Key(), type.Key().Value(key))] =
                          type.Mapped().IsSimple() ? FieldTypeHelper::NameOf(type.Mapped(), value)
                                                   : *WriteField(type.Mapped(), mapped);
                  }
              });
    return texts.empty() ? std::nullopt : std::optional(Json::Write(texts));
}

// Nothing for an absent value and for kinds that have no JSON; JsonRecord::Write decides what
// stands in for it.
std::optional<std::string> WriteField(const FieldType& type, const void* field)
{
    const void* value = type.Value(field);
    if (!value)
    {
        return std::nullopt;
    }
    switch (type.Kind())
    {
    case FieldKind::List:
        return WriteList(static_cast<const ListType&>(type), value);
    case FieldKind::Map:
        return WriteMap(static_cast<const MapType&>(type), value);
    case FieldKind::Record:
        return JsonRecord::Write(static_cast<const RecordFieldType&>(type).Record(), value);
    case FieldKind::Other:
        return std::nullopt;
    default:
        return TextOf(type, value);
    }
}

// Needs a value that is there. Whatever is no text, flag or real number is written as an integer,
// enumerations included.
Json::Value SimpleValue(const FieldType& type, const void* value)
{
    switch (type.Kind())
    {
    case FieldKind::Text:
        return Json::Value(*static_cast<const std::string*>(value));
    case FieldKind::Bool:
        return *static_cast<const bool*>(value);
    case FieldKind::Float:
    case FieldKind::Double:
        return RealOf(type, value);
    default:
        return IntegerOf(type, value);
    }
}

/// Null where there is no value.
Json::Value ValueOf(const FieldType& type, const void* field)
{
    const void* value = type.Value(field);
    if (!value || type.Kind() == FieldKind::Other)
    {
        return nullptr;
    }
    if (type.Kind() == FieldKind::Record)
    {
        return JsonRecord::WriteValues(static_cast<const RecordFieldType&>(type).Record(), value);
    }
    if (type.Kind() == FieldKind::List)
    {
        const auto& list = static_cast<const ListType&>(type);
        Json::Array array;
        for (size_t i = 0; i < list.Size(value); ++i)
        {
            // An absent element stands as null and keeps the others at their positions, whereas
            // WriteList drops it.
            array.push_back(ValueOf(list.Element(), list.At(value, i)));
        }
        return array;
    }
    if (type.Kind() == FieldKind::Map)
    {
        const auto& map = static_cast<const MapType&>(type);
        Json::Object object;
        // Keys are names even where the values are numbers, since JSON keys can only be texts.
        map.Each(value, [&](const void* key, const void* mapped)
                 { object[FieldTypeHelper::NameOf(map.Key(), map.Key().Value(key))] = ValueOf(map.Mapped(), mapped); });
        return object;
    }
    return SimpleValue(type, value);
}

} // namespace

// Runs over the members of the object, not the fields of the record, so a partial object changes
// just what it names.
void JsonRecord::Update(const RecordType& type, void* record, const Json::Object& object)
{
    for (const auto& [key, value] : object)
    {
        const std::string name(key);
        const RecordField* field = type.Find(name);
        if (!field)
        {
            continue;
        }
        // The try is inside the loop, so a member that can't be read doesn't stop those behind it.
        try
        {
            ReadField(*field->type, field->In(record), value);
        }
        catch (const std::exception& fault)
        {
            engine::Log::Error("ClassInfo[FromJson] erro when synData from server, class:{} fieldName:{} data:{} ({})",
                               type.Name(), name, Json::Write(value), fault.what());
        }
    }
}

// A number 3 and a list of 1 and 2 give {"a":"3","b":"[\"1\",\"2\"]"}: inner JSON is escaped once
// more at each level.
std::string JsonRecord::Write(const RecordType& type, const void* record)
{
    Json::Object texts;
    for (const RecordField& field : type.Fields())
    {
        const bool isRecord = field.type->Kind() == FieldKind::Record;
        // An absent record is written as "{}"; any other absent value becomes an empty text and is
        // dropped below.
        const std::string text = WriteField(*field.type, field.In(record)).value_or(isRecord ? "{}" : "");
        if (!text.empty())
        {
            texts[field.name] = text;
        }
    }
    return Json::Write(texts);
}

Json::Object JsonRecord::WriteValues(const RecordType& type, const void* record)
{
    Json::Object object;
    for (const RecordField& field : type.Fields())
    {
        // Null marks an absent value and only such fields are skipped: zeros, false, empty texts
        // and empty lists are written.
        if (Json::Value value = ValueOf(*field.type, field.In(record)); !value.is_null())
        {
            object[field.name] = std::move(value);
        }
    }
    return object;
}

// Runs over the fields, so a missing member is no failure and leaves its field alone. A member
// that is there must belong to a simple field, not be null and convert. Fields before the failing
// one are already set by then, which is why ToObject drops the record.
bool JsonUtil::Read(const RecordType& type, void* record, const Json::Object& object)
{
    for (const RecordField& field : type.Fields())
    {
        const Json::Value* json = object.if_contains(field.name);
        const std::optional<std::string> text = json ? Json::TextOf(*json) : std::nullopt;
        // SetText is used here because it tells whether the text converted, where ToPrimitiveValue
        // in ReadSimple would settle for 0. MakeValue comes last, so a null or a field that isn't
        // simple is refused before the record is touched.
        if (json &&
            !(field.type->IsSimple() && text && SetText(*field.type, field.type->MakeValue(field.In(record)), *text)))
        {
            return false;
        }
    }
    return true;
}

Json::Object JsonUtil::Write(const RecordType& type, const void* record)
{
    Json::Object object;
    for (const RecordField& field : type.Fields())
    {
        if (field.type->IsSimple())
        {
            const void* const value = field.type->Value(field.In(record));
            // An absent value keeps its member as null, so every row has the same members.
            object[field.name] = value ? SimpleValue(*field.type, value) : Json::Value();
        }
    }
    return object;
}
