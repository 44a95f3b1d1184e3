/*
 * Gives the variant's copying, destruction and storing one home, and brings any held number into a
 * common form, real and integer side by side, for reading.
 */
#include "core/ScriptValue.h"

ScriptValue::ScriptValue() = default;
ScriptValue::ScriptValue(Record record) : m_value(std::move(record)) {}
ScriptValue::ScriptValue(const ScriptValue& other) = default;
ScriptValue::ScriptValue(ScriptValue&& other) noexcept = default;
ScriptValue& ScriptValue::operator=(const ScriptValue& other) = default;
ScriptValue& ScriptValue::operator=(ScriptValue&& other) noexcept = default;
ScriptValue::~ScriptValue() = default;

template <class T>
void ScriptValue::Hold(T value)
{
    m_value.emplace<T>(std::move(value));
}

// Hold's body is visible only in this file, so a type needs a line here before others can link
// against it.
template void ScriptValue::Hold(bool);
template void ScriptValue::Hold(int32_t);
template void ScriptValue::Hold(uint32_t);
template void ScriptValue::Hold(int64_t);
template void ScriptValue::Hold(uint64_t);
template void ScriptValue::Hold(float);
template void ScriptValue::Hold(double);
template void ScriptValue::Hold(std::string);
template void ScriptValue::Hold(engine::Ref<engine::Object>);
template void ScriptValue::Hold(Record);
template void ScriptValue::Hold(List);
template void ScriptValue::Hold(Function);

std::optional<ScriptValue::Number> ScriptValue::HeldNumber() const
{
    return std::visit(
        [](const auto& held) -> std::optional<Number>
        {
            using T = std::remove_cvref_t<decltype(held)>;
            // A bool is arithmetic to the compiler but no number here: a held true gives nothing.
            if constexpr (std::is_arithmetic_v<T> && !std::is_same_v<T, bool>)
            {
                // A double can't hold every large integer: 9007199254740993 turns into
                // 9007199254740992 as real but stays exact in integer. A held 2.5 leaves integer
                // at 0.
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
