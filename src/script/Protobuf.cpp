/*
 * Turns script tables into protobuf bytes and back through protobuf's reflection, so no message
 * type is named here. Encode creates an empty message by name, and Fill and SetOrAdd call each
 * other down through the inner tables until it can be serialized. Decode parses into such a
 * message, and FieldsOf and ValueOf walk it in the same mutual recursion. A wrong message name,
 * field name or value is thrown as ScriptArgumentError, while bytes that don't parse and unknown
 * enumeration names give nothing.
 */
#include "script/Protobuf.h"

#include "protocol/Commands.h"
#include "protocol/ProtobufHelper.h"
#include "script/ScriptClass.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;
using google::protobuf::Reflection;
using ScriptDetail::Take;

namespace
{

void Fill(Message& message, const ScriptPairs& fields);

// T must be named by the caller and match the field's C++ type. A nothing is no error for texts
// and truth values: Take accepts it and leaves the empty text or the false made here.
template <class T>
T Taken(const FieldDescriptor& field, const ScriptValue& value)
{
    T taken{};
    if (!Take(value, taken))
    {
        throw ScriptArgumentError(field.full_name() + " can't take this value");
    }
    return taken;
}

// Writes one value. On a repeated field it appends, so Fill must hand over a list item by item.
void SetOrAdd(Message& message, const FieldDescriptor& field, const ScriptValue& value)
{
    const Reflection& reflection = *message.GetReflection();
    // Each case passes the setter and the adder of one type, and the field decides which of the
    // two member pointers is called.
    const auto set = [&](auto setOne, auto addOne, auto taken)
    { (reflection.*(field.is_repeated() ? addOne : setOne))(&message, &field, std::move(taken)); };
    switch (field.cpp_type())
    {
    case FieldDescriptor::CPPTYPE_INT32:
        return set(&Reflection::SetInt32, &Reflection::AddInt32, Taken<int32_t>(field, value));
    case FieldDescriptor::CPPTYPE_INT64:
        return set(&Reflection::SetInt64, &Reflection::AddInt64, Taken<int64_t>(field, value));
    case FieldDescriptor::CPPTYPE_UINT32:
        return set(&Reflection::SetUInt32, &Reflection::AddUInt32, Taken<uint32_t>(field, value));
    case FieldDescriptor::CPPTYPE_UINT64:
        return set(&Reflection::SetUInt64, &Reflection::AddUInt64, Taken<uint64_t>(field, value));
    case FieldDescriptor::CPPTYPE_FLOAT:
        return set(&Reflection::SetFloat, &Reflection::AddFloat, Taken<float>(field, value));
    case FieldDescriptor::CPPTYPE_DOUBLE:
        return set(&Reflection::SetDouble, &Reflection::AddDouble, Taken<double>(field, value));
    case FieldDescriptor::CPPTYPE_BOOL:
        return set(&Reflection::SetBool, &Reflection::AddBool, Taken<bool>(field, value));
    case FieldDescriptor::CPPTYPE_ENUM:
        return set(&Reflection::SetEnumValue, &Reflection::AddEnumValue, Taken<int32_t>(field, value));
    case FieldDescriptor::CPPTYPE_STRING:
        return set(&Reflection::SetString, &Reflection::AddString, Taken<std::string>(field, value));
    case FieldDescriptor::CPPTYPE_MESSAGE:
        // Both calls make the inner message exist, so an empty table still encodes as a present,
        // empty message.
        return Fill(field.is_repeated() ? *reflection.AddMessage(&message, &field)
                                        : *reflection.MutableMessage(&message, &field),
                    Taken<ScriptPairs>(field, value));
    }
}

// Fields are written in the table's order and the first bad one throws, which leaves the earlier
// ones set. Encode then drops the half filled message with the exception.
void Fill(Message& message, const ScriptPairs& fields)
{
    for (const auto& [key, value] : fields.items)
    {
        const auto name = key.As<std::string>();
        const FieldDescriptor* const field = message.GetDescriptor()->FindFieldByName(name);
        if (!field)
        {
            throw ScriptArgumentError(message.GetTypeName() + " has no field " + name);
        }
        if (!field->is_repeated())
        {
            SetOrAdd(message, *field, value);
            continue;
        }
        // The list {1, 2} makes two calls, which append 1 and then 2 to what the field holds.
        for (const ScriptValue& item : Taken<ScriptValue::List>(*field, value))
        {
            SetOrAdd(message, *field, item);
        }
    }
}

ScriptPairs FieldsOf(const Message& message);

/// The value of a field, or of the element at a place in a list.
ScriptValue ValueOf(const Message& message, const FieldDescriptor& field, int place)
{
    const Reflection& reflection = *message.GetReflection();
    // A place below zero reads the field as a single one; FieldsOf passes -1 for that and counts
    // up from 0 in lists.
    const auto get = [&](auto getOne, auto getElement) -> ScriptValue
    { return place < 0 ? (reflection.*getOne)(message, &field) : (reflection.*getElement)(message, &field, place); };
    switch (field.cpp_type())
    {
    case FieldDescriptor::CPPTYPE_INT32:
        return get(&Reflection::GetInt32, &Reflection::GetRepeatedInt32);
    case FieldDescriptor::CPPTYPE_INT64:
        return get(&Reflection::GetInt64, &Reflection::GetRepeatedInt64);
    case FieldDescriptor::CPPTYPE_UINT32:
        return get(&Reflection::GetUInt32, &Reflection::GetRepeatedUInt32);
    case FieldDescriptor::CPPTYPE_UINT64:
        return get(&Reflection::GetUInt64, &Reflection::GetRepeatedUInt64);
    case FieldDescriptor::CPPTYPE_FLOAT:
        return get(&Reflection::GetFloat, &Reflection::GetRepeatedFloat);
    case FieldDescriptor::CPPTYPE_DOUBLE:
        return get(&Reflection::GetDouble, &Reflection::GetRepeatedDouble);
    case FieldDescriptor::CPPTYPE_BOOL:
        return get(&Reflection::GetBool, &Reflection::GetRepeatedBool);
    case FieldDescriptor::CPPTYPE_ENUM:
        return get(&Reflection::GetEnumValue, &Reflection::GetRepeatedEnumValue);
    case FieldDescriptor::CPPTYPE_STRING:
        return get(&Reflection::GetString, &Reflection::GetRepeatedString);
    case FieldDescriptor::CPPTYPE_MESSAGE:
        return FieldsOf(place < 0 ? reflection.GetMessage(message, &field)
                                  : reflection.GetRepeatedMessage(message, &field, place));
    }
    return {};
}

// Repeated fields are given even when empty, as an empty list. A single field is given if it is
// set or its definition states a default; a proto3 number without presence counts as unset at 0,
// so the script finds nothing there instead of 0.
ScriptPairs FieldsOf(const Message& message)
{
    ScriptPairs fields;
    for (int i = 0; i < message.GetDescriptor()->field_count(); ++i)
    {
        const FieldDescriptor& field = *message.GetDescriptor()->field(i);
        if (field.is_repeated())
        {
            ScriptValue::List list;
            for (int place = 0; place < message.GetReflection()->FieldSize(message, &field); ++place)
            {
                list.push_back(ValueOf(message, field, place));
            }
            fields.items.emplace_back(field.name(), std::move(list));
        }
        else if (message.GetReflection()->HasField(message, &field) || field.has_default_value())
        {
            fields.items.emplace_back(field.name(), ValueOf(message, field, -1));
        }
    }
    return fields;
}

// Never returns null, so its callers dereference the result unchecked.
std::shared_ptr<Message> Create(const std::string& name)
{
    const std::shared_ptr<Message> message = CreateMessage(name);
    return message ? message : throw ScriptArgumentError("there is no message " + name);
}

} // namespace

std::string Protobuf::Encode(const std::string& message, const ScriptPairs& fields)
{
    const std::shared_ptr<Message> created = Create(message);
    Fill(*created, fields);
    return ProtobufHelper::Serialize(*created);
}

ScriptValue Protobuf::Decode(const std::string& message, const std::string& bytes)
{
    const std::shared_ptr<Message> created = Create(message);
    return ProtobufHelper::Parse(*created, bytes) ? ScriptValue(FieldsOf(*created)) : ScriptValue();
}

ScriptValue Protobuf::EnumValue(const std::string& enumeration, const std::string& name)
{
    // The generated pool holds the types compiled into the program and finds them by full name
    // with the package, while the value goes by its short name. Either one unknown ends in
    // nothing.
    const auto* const type = google::protobuf::DescriptorPool::generated_pool()->FindEnumTypeByName(enumeration);
    const auto* const value = type ? type->FindValueByName(name) : nullptr;
    return value ? ScriptValue(value->number()) : ScriptValue();
}

void DescribeProtobuf()
{
    ScriptClass<>("pb")
        .Static("encode", Protobuf::Encode)
        .Static("decode", Protobuf::Decode)
        .Static("enum", Protobuf::EnumValue);
}
