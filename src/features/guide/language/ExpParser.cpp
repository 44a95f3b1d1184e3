/*
 * Turns a text into a syntax tree with Scanner and Parser; a std::exception from either becomes a
 * warning in the log and a nullptr.
 */
#include "guide/language/ExpParser.h"

#include "core/GameDebug.h"
#include "guide/language/Parser.h"

GuideExp::Absyn::ExpPtr GuideExp::ExpParser::Parse(const std::string& text)
{
    try
    {
        Scanner scanner(text);
        Absyn::ExpPtr result;
        Parser(scanner, result).parse();
        return result;
    }
    catch (const std::exception& error)
    {
        GameDebug::LogWithFormat(engine::LogKind::Warning, "can't read \"{:.200}\": {}", text, error.what());
        return nullptr;
    }
}
