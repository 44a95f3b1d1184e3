#include "guide/language/Scanner.h"

#include "util/Numbers.h"

#include <optional>
#include <stdexcept>
#include <utility>

namespace GuideExp
{

namespace
{
template <class T>
T InRange(std::optional<T> number)
{
    return number ? *number : throw std::out_of_range("the number is too large");
}
} // namespace

Tokens Scanner::Integer()
{
    yylval.int_ = InRange(TryParseInt(yytext()));
    return Tokens::INTEGER_;
}

Tokens Scanner::Double()
{
    yylval.double_ = InRange(TryParseDouble(yytext()));
    return Tokens::DOUBLE_;
}

Tokens Scanner::yylex()
{
    for (;;)
    {
        m_start = m_next;
        /*!re2c
        re2c:define:YYCTYPE = "unsigned char";
        re2c:define:YYCURSOR = m_next;
        re2c:define:YYMARKER = m_marker;
        re2c:define:YYLIMIT = m_end;
        re2c:define:YYGETCONDITION = "m_condition";
        re2c:define:YYGETCONDITION:naked = 1;
        re2c:define:YYSETCONDITION = "BEGIN(@@);";
        re2c:define:YYSETCONDITION:naked = 1;
        re2c:condenumprefix = "";
        re2c:yyfill:enable = 0;
        re2c:eof = 0;

        letter = [A-Za-z];
        digit = [0-9];

        <YYINITIAL, COMMENT, STRING, ESCAPED> $ { return Tokens::EOF_; }

        <YYINITIAL> [ \t\n\f\r] { continue; }
        <YYINITIAL> "//" [^\n]* "\n" { continue; }
        <YYINITIAL> "/*" => COMMENT { continue; }
        <YYINITIAL> "\"" => STRING { continue; }

        <YYINITIAL> "\\" { return Tokens::SYMB_0; }
        <YYINITIAL> "(" { return Tokens::SYMB_1; }
        <YYINITIAL> ")" { return Tokens::SYMB_2; }
        <YYINITIAL> "->" { return Tokens::SYMB_3; }
        <YYINITIAL> "|" { return Tokens::SYMB_4; }
        <YYINITIAL> "&" { return Tokens::SYMB_5; }
        <YYINITIAL> "=" { return Tokens::SYMB_6; }
        <YYINITIAL> "!=" { return Tokens::SYMB_7; }
        <YYINITIAL> "<" { return Tokens::SYMB_8; }
        <YYINITIAL> "<=" { return Tokens::SYMB_9; }
        <YYINITIAL> ">" { return Tokens::SYMB_10; }
        <YYINITIAL> ">=" { return Tokens::SYMB_11; }
        <YYINITIAL> "+" { return Tokens::SYMB_12; }
        <YYINITIAL> "-" { return Tokens::SYMB_13; }
        <YYINITIAL> "*" { return Tokens::SYMB_14; }
        <YYINITIAL> "/" { return Tokens::SYMB_15; }
        <YYINITIAL> "%" { return Tokens::SYMB_16; }
        <YYINITIAL> "!" { return Tokens::SYMB_17; }
        <YYINITIAL> "<-" { return Tokens::SYMB_18; }
        <YYINITIAL> "," { return Tokens::SYMB_19; }
        <YYINITIAL> "." { return Tokens::SYMB_20; }

        <YYINITIAL> "'" letter (letter | digit | "_")* "'" {
            yylval.enumvalue_ = std::make_shared<Absyn::EnumValue>(std::string(yytext()));
            return Tokens::SYMB_21;
        }
        <YYINITIAL> 'true' {
            yylval.truevalue_ = std::make_shared<Absyn::TrueValue>(std::string(yytext()));
            return Tokens::SYMB_22;
        }
        <YYINITIAL> 'false' {
            yylval.falsevalue_ = std::make_shared<Absyn::FalseValue>(std::string(yytext()));
            return Tokens::SYMB_23;
        }
        <YYINITIAL> digit+ { return Integer(); }
        <YYINITIAL> digit+ "." digit+ ("e" "-"? digit+)? { return Double(); }
        <YYINITIAL> letter (letter | digit | "_" | "'")* {
            yylval.string_ = yytext();
            return Tokens::IDENT_;
        }
        <YYINITIAL> * { return Tokens::error; }

        <COMMENT> "*/" => YYINITIAL { continue; }
        <COMMENT> * { continue; }

        <STRING> "\"" => YYINITIAL {
            yylval.string_ = std::exchange(strBuffer, {});
            return Tokens::STRING_;
        }
        <STRING> "\\" => ESCAPED { continue; }
        <STRING, ESCAPED> "\n" { continue; }
        <STRING> * { strBuffer += m_next[-1]; continue; }
        <ESCAPED> "n" => STRING { strBuffer += '\n'; continue; }
        <ESCAPED> "t" => STRING { strBuffer += '\t'; continue; }
        <ESCAPED> * => STRING { strBuffer += m_next[-1]; continue; }
        */
    }
}

} // namespace GuideExp
