#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// One value for a place of a text; it only looks at what it is given.
class FormatValue
{
public:
    FormatValue(std::string_view text) : m_value(text) {}
    FormatValue(const std::string& text) : m_value(std::string_view(text)) {}
    FormatValue(const char* text) : m_value(std::string_view(text ? text : "")) {}
    FormatValue(bool value) : m_value(std::string_view(value ? "True" : "False")) {}
    FormatValue(float value) : m_value(value) {}
    FormatValue(double value) : m_value(value) {}
    template <std::integral T>
    FormatValue(T value) : m_value(static_cast<int64_t>(value))
    {
    }

    /// Appends the value as the form says: none, "D2", "F1", "N0", "P" or "###,###".
    void AppendTo(std::string& out, std::string_view form) const;

private:
    std::variant<std::string_view, int64_t, float, double> m_value;
};

/// Fills the places {0}, {1}, ... of a text that comes from a table or the server. Never fails: a place without a value
/// becomes empty, braces that are no place stay as they stand, and {{ }} mean single braces.
std::string FormatText(std::string_view text, std::initializer_list<FormatValue> values);

/// The same for any number of texts.
std::string FormatText(std::string_view text, const std::vector<std::string>& values);

template <class... Args>
std::string FormatText(std::string_view text, const Args&... values)
{
    return FormatText(text, std::initializer_list<FormatValue>{FormatValue(values)...});
}

/// "1,234,567"
std::string GroupThousands(int64_t value);
