/*
 * Turns protobuf messages into bytes and back, working through reflection so that it fits any
 * message type. On the way out, a message that lacks required fields is copied, its missing
 * numbers are set to 0 and the copy is written. On the way in, everything goes through Parse,
 * which adds the bytes to what the message holds and logs a failure.
 */
#include "protocol/ProtobufHelper.h"

#include "engine/base/Log.h"

#include <climits>
#include <google/protobuf/io/zero_copy_stream_impl_lite.h>
#include <google/protobuf/message.h>
#include <stdexcept>

namespace
{
using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

// Setting a field to 0 also marks it as present, which is what gets it written. Enumerations fall
// under the default and stay unset.
void SetToZero(Message& message, const FieldDescriptor* field)
{
    const auto* reflection = message.GetReflection();
    switch (field->cpp_type())
    {
    case FieldDescriptor::CPPTYPE_INT32:
        return reflection->SetInt32(&message, field, 0);
    case FieldDescriptor::CPPTYPE_INT64:
        return reflection->SetInt64(&message, field, 0);
    case FieldDescriptor::CPPTYPE_UINT32:
        return reflection->SetUInt32(&message, field, 0);
    case FieldDescriptor::CPPTYPE_UINT64:
        return reflection->SetUInt64(&message, field, 0);
    case FieldDescriptor::CPPTYPE_FLOAT:
        return reflection->SetFloat(&message, field, 0);
    case FieldDescriptor::CPPTYPE_DOUBLE:
        return reflection->SetDouble(&message, field, 0);
    case FieldDescriptor::CPPTYPE_BOOL:
        return reflection->SetBool(&message, field, false);
    default:
        return; // texts and inner messages are their sender's to set
    }
}

/// The server refuses a message without its required numbers, while senders leave out those that are 0.
void SetRequiredNumbers(Message& message)
{
    const auto* descriptor = message.GetDescriptor();
    const auto* reflection = message.GetReflection();
    for (int i = 0; i < descriptor->field_count(); ++i)
    {
        const auto* field = descriptor->field(i);
        const bool inner = field->cpp_type() == FieldDescriptor::CPPTYPE_MESSAGE;
        // Repeated fields come first because HasField may not be called on them. For lists of
        // plain values the loop ends at once, as inner is false.
        if (field->is_repeated())
            for (int k = 0; inner && k < reflection->FieldSize(message, field); ++k)
                SetRequiredNumbers(*reflection->MutableRepeatedMessage(&message, field, k));
        else if (!reflection->HasField(message, field))
        {
            // Optional fields stay absent, so the receiver can still tell that nobody set them.
            if (field->is_required())
                SetToZero(message, field);
        }
        else if (inner)
            SetRequiredNumbers(*reflection->MutableMessage(&message, field));
    }
}

std::string Write(const Message& message)
{
    std::string bytes;
    // The partial form doesn't refuse a message whose required texts are still missing; the plain
    // one would.
    if (!message.SerializePartialToString(&bytes))
        throw std::runtime_error("cannot serialise " + message.GetTypeName());
    return bytes;
}

bool Read(Message& message, std::string_view bytes)
{
    // The stream below counts in int, so a larger size would not survive the cast.
    if (bytes.size() > INT_MAX)
        return false;
    const auto size = static_cast<int>(bytes.size());
    google::protobuf::io::ArrayInputStream input(bytes.data(), size);
    // Merging keeps what the message already holds, and the bounded form succeeds only if exactly
    // size bytes are read.
    return message.MergePartialFromBoundedZeroCopyStream(&input, size);
}
} // namespace

std::string ProtobufHelper::Serialize(const Message& message)
{
    if (message.IsInitialized())
        return Write(message);
    // The caller's message is const, so the zeros go into a copy of the same type. Complete
    // messages have left above without that cost.
    const std::unique_ptr<Message> complete(message.New());
    complete->CopyFrom(message);
    SetRequiredNumbers(*complete);
    return Write(*complete);
}

bool ProtobufHelper::Parse(Message& message, std::string_view bytes)
{
    if (Read(message, bytes))
        return true;
    engine::Log::Error("DeSerialize catch exception, Response Type:{},message data size:{}", message.GetTypeName(),
                       bytes.size());
    return false;
}

void ProtobufHelper::Merge(Message& message, std::string_view bytes)
{
    // No bytes means no fields, so the message stays as it is. Parse's answer is dropped here;
    // callers who need it use Parse.
    if (!bytes.empty())
        Parse(message, bytes);
}
