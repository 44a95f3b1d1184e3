/*
 * Turns a message into one line of text. The body can hold several kinds of value, so a visitor
 * picks the wording by the type that is held.
 */
#include "core/Message.h"

#include "util/Numbers.h"

#include <type_traits>

namespace GameFramework
{

namespace
{

std::string TextOf(const ScriptValue& value)
{
    return std::visit(
        [](const auto& held) -> std::string
        {
            using T = std::remove_cvref_t<decltype(held)>;
            // Decided at compile time, since the held types offer different operations and a plain
            // if would not compile for all of them.
            if constexpr (std::is_same_v<T, std::monostate>)
            {
                return "null";
            }
            else if constexpr (std::is_arithmetic_v<T>)
            {
                return ToText(held);
            }
            else if constexpr (std::is_same_v<T, std::string>)
            {
                return held;
            }
            else if constexpr (std::is_same_v<T, engine::Ref<engine::Object>>)
            {
                // An object that is gone reads like an empty value.
                return held ? held->Name() : "null";
            }
            else if constexpr (std::is_same_v<T, ScriptValue::Record>)
            {
                return held.type->type->name();
            }
            else
            {
                return std::is_same_v<T, ScriptValue::List> ? "list" : "function";
            }
        },
        value.Held());
}

} // namespace

std::string Message::ToString() const
{
    // The name "A", the body 5 and no type give "Notification Name: A,| Body:5,| Type:null".
    return "Notification Name: " + Name + ",| Body:" + TextOf(Body) + ",| Type:" + (Type.empty() ? "null" : Type);
}

} // namespace GameFramework
