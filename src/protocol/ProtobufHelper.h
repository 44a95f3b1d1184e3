#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>

namespace google::protobuf
{
class Message;
}

/// The one way between server messages and their bytes. Unknown fields and enumeration numbers survive the trip.
class ProtobufHelper
{
public:
    using Message = google::protobuf::Message;

    /// The message's bytes. Required numbers are written even if nobody set them. Throws when it cannot be written.
    static std::string Serialize(const Message& message);

    /// The message that the bytes hold; nothing, and one log line, when they do not parse.
    template <class T>
    static std::shared_ptr<T> DeSerialize(std::string_view bytes)
    {
        auto message = std::make_shared<T>();
        return Parse(*message, bytes) ? message : nullptr;
    }

    /// The same for the first `length` bytes.
    template <class T>
    static std::shared_ptr<T> DeSerialize(const void* bytes, size_t length)
    {
        return DeSerialize<T>(bytes ? std::string_view(static_cast<const char*>(bytes), length) : std::string_view());
    }

    /// Parses the bytes into a message that may hold data: numbers and texts are replaced, lists grow, inner messages
    /// merge. Bytes that do not parse leave one log line and what was read before the fault.
    static void Merge(Message& message, std::string_view bytes);
    /// The same; false when they don't parse.
    static bool Parse(Message& message, std::string_view bytes);
};
