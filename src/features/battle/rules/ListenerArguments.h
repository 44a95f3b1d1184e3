#pragma once

#include "util/EnumNames.h"

#include <cstddef>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// Reads the arguments of a listener's row, "3|20100101|1002", one after the other. What is missing or malformed
/// throws.
class ListenerArguments
{
public:
    /// The text must outlive it.
    explicit ListenerArguments(std::string_view text);

    bool IsAtEnd() const { return m_next == m_parts.size(); }

    std::string Text() { return std::string(Next()); }
    int32_t Int();
    int64_t Long();
    float Float();
    template <NamedEnum E>
    E Value()
    {
        const std::string_view part = Next();
        const std::optional<E> value = ParseEnum<E>(part);
        return value ? *value : throw Malformed(part);
    }

    std::vector<std::string> Texts(int32_t count);
    std::vector<int32_t> Ints(int32_t count);
    std::vector<std::string> OtherTexts();
    std::vector<int32_t> OtherInts();

private:
    std::string_view Next();
    static std::invalid_argument Malformed(std::string_view part);

    const std::vector<std::string_view> m_parts;
    size_t m_next = 0;
};
