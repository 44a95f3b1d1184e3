#pragma once

#include "guide/language/Absyn.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace GuideExp
{

enum class Tokens : int32_t
{
    error = 2, // a byte that begins nothing
    EOF_ = 3,
    SYMB_0,  // backslash
    SYMB_1,  // (
    SYMB_2,  // )
    SYMB_3,  // ->
    SYMB_4,  // |
    SYMB_5,  // &
    SYMB_6,  // =
    SYMB_7,  // !=
    SYMB_8,  // <
    SYMB_9,  // <=
    SYMB_10, // >
    SYMB_11, // >=
    SYMB_12, // +
    SYMB_13, // -
    SYMB_14, // *
    SYMB_15, // /
    SYMB_16, // %
    SYMB_17, // !
    SYMB_18, // <-
    SYMB_19, // ,
    SYMB_20, // .
    SYMB_21, // 'Name' of an enumeration
    SYMB_22, // true
    SYMB_23, // false
    STRING_,
    INTEGER_,
    DOUBLE_,
    IDENT_,
};

/// What comes with a token or with a part of a text that the parser has put together: the field of its kind.
struct ValueType
{
    int32_t int_ = 0;
    char char_ = 0;
    double double_ = 0;
    std::string string_;
    Absyn::ExpPtr exp_;
    Absyn::IdentListPtr identlist_;
    Absyn::NonEmptyIdentListPtr nonemptyidentlist_;
    Absyn::SelectorListPtr selectorlist_;
    Absyn::ExpListPtr explist_;
    Absyn::EnumValuePtr enumvalue_;
    Absyn::TrueValuePtr truevalue_;
    Absyn::FalseValuePtr falsevalue_;
};

/// Cuts a text into tokens.
class Scanner
{
public:
    /// Keeps the text.
    explicit Scanner(std::string text) : m_text(std::move(text)) {}
    Scanner(const Scanner&) = delete;

    /// The next token, with its value in yylval. At the end EOF_, however often it is asked. Throws for a number that
    /// is too large.
    Tokens yylex();
    /// What was written for it.
    std::string_view yytext() const { return {m_start, m_next}; }

    ValueType yylval;

private:
    enum StartCondition : int32_t
    {
        YYINITIAL,
        COMMENT,
        STRING,
        ESCAPED, // after a backslash in a text
    };

    void BEGIN(StartCondition condition) { m_condition = condition; }
    Tokens Integer();
    Tokens Double();

    const std::string m_text;
    const char* const m_end = m_text.c_str() + m_text.size();
    const char* m_next = m_text.c_str();
    const char* m_start = m_next;  // of the token
    const char* m_marker = m_next; // the end of the longest token so far
    StartCondition m_condition = YYINITIAL;
    std::string strBuffer; // of a text, as far as it was read
};

} // namespace GuideExp
