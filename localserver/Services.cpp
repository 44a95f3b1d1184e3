/*
 * Finds the function for a command and runs it, and checks the values of parsed requests. The
 * constructor fills the table through AddAll; after that Answer only looks up. The functions that
 * AddFunction wraps parse the content, pass it through HasValidValues and, unless they take a
 * Session, fetch the player with PlayerOf. Refusals leave all this as exceptions.
 */
#include "localserver/Services.h"

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"

#include <cmath>
#include <google/protobuf/message.h>

namespace localserver
{

// Goes through the set fields by reflection and calls itself for messages within messages, so one
// bad value at any depth makes the whole request unreadable.
bool HasValidValues(const google::protobuf::Message& message)
{
    using google::protobuf::FieldDescriptor;
    const auto* const values = message.GetReflection();
    std::vector<const FieldDescriptor*> fields; // those that are set
    values->ListFields(message, &fields);
    const auto isValid = [&](const FieldDescriptor* field, int index)
    {
        const bool isList = field->is_repeated();
        if (field->cpp_type() == FieldDescriptor::CPPTYPE_MESSAGE)
        {
            return HasValidValues(isList ? values->GetRepeatedMessage(message, field, index)
                                         : values->GetMessage(message, field));
        }
        if (field->cpp_type() == FieldDescriptor::CPPTYPE_FLOAT)
        {
            return std::isfinite(isList ? values->GetRepeatedFloat(message, field, index)
                                        : values->GetFloat(message, field));
        }
        if (field->cpp_type() == FieldDescriptor::CPPTYPE_DOUBLE)
        {
            return std::isfinite(isList ? values->GetRepeatedDouble(message, field, index)
                                        : values->GetDouble(message, field));
        }
        // Asks for type() and not cpp_type(), because bytes share the C++ type of texts but may
        // hold anything. Integers, flags and enums pass.
        return field->type() != FieldDescriptor::TYPE_STRING ||
               engine::Utf8::IsValid(isList ? values->GetRepeatedString(message, field, index)
                                            : values->GetString(message, field));
    };
    for (const FieldDescriptor* const field : fields)
    {
        // A single field counts as one, and its index 0 is ignored; an empty list has nothing to
        // check.
        const int count = field->is_repeated() ? values->FieldSize(message, field) : 1;
        for (int index = 0; index < count; ++index)
        {
            if (!isValid(field, index))
            {
                return false;
            }
        }
    }
    return true;
}

Services::Services()
{
    AddAll();
}

std::string Services::Answer(Session& session, int32_t command, std::string_view content) const
{
    const auto found = m_answerers.find(command);
    if (found == m_answerers.end())
    {
        throw Refusal{503};
    }
    return found->second(session, content);
}

Player& Services::PlayerOf(const Session& session)
{
    // A session has no player before Session::Enter, and loses him again when he enters over
    // another connection.
    if (!session.player)
    {
        throw Refusal{401, "not logged in"};
    }
    return *session.player;
}

void Services::Protect(const std::function<void()>& call)
{
    try
    {
        call();
    }
    catch (...)
    {
        engine::Log::CurrentException("Local server, telling its services");
    }
}

} // namespace localserver
