#pragma once

#include "guide/language/Absyn.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace GuideExp
{

/// Writes syntax trees as text. Only for those who look for a fault: what it prints can't all be read back.
class PrettyPrinter
{
public:
    /// As it would be written, with the parentheses that it needs: "(a + b) * c".
    static std::string Print(const Absyn::Exp& tree);
    static std::string Print(const Absyn::IdentList& tree);
    static std::string Print(const Absyn::NonEmptyIdentList& tree);
    static std::string Print(const Absyn::SelectorList& tree);
    static std::string Print(const Absyn::ExpList& tree);
    /// As a term of class names: (EAdd (EAtom "a") (EInt 1)).
    static std::string Show(const Absyn::Node& tree);

    /// Appends a token, with the blanks and line breaks that belong to it.
    void Render(std::string_view token);
    /// Appends as it stands.
    void Append(std::string_view text) { buffer += text; }
    void PrintQuoted(std::string_view text);
    void PrintQuoted(char character);
    /// The text so far, without blanks around it; the next one begins anew.
    std::string GetAndReset();

private:
    static constexpr int32_t INDENT_WIDTH = 2;

    void Indent() { buffer.append(static_cast<size_t>(_n_), ' '); }
    void BreakLine();
    /// Takes a blank at the end back.
    void Backup();
    void Trim();

    std::string buffer;
    int32_t _n_ = 0; // blanks before each line
};

} // namespace GuideExp
