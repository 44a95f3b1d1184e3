#include "core/ScriptValue.h"

std::optional<ScriptValue::Number> ScriptValue::HeldNumber() const
{
    return std::visit(
        [](const auto& held) -> std::optional<Number>
        {
            using T = std::remove_cvref_t<decltype(held)>;
            if constexpr (std::is_arithmetic_v<T> && !std::is_same_v<T, bool>)
            {
                return Number{std::is_floating_point_v<T>, static_cast<double>(held),
                              std::is_integral_v<T> ? static_cast<int64_t>(held) : 0};
            }
            else
            {
                return {};
            }
        },
        m_value);
}
