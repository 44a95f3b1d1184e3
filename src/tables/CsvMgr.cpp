/*
 * Rewrites a comma-separated line of type declarations by cutting it into pieces, passing each
 * through TypeOf and joining them again.
 */
#include "tables/CsvMgr.h"

#include "util/StringUtils.h"

#include <algorithm>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/join.hpp>
#include <boost/algorithm/string/split.hpp>
#include <vector>

static std::string TypeOf(const std::string& piece)
{
    if (piece.find("RefEnum") == std::string::npos)
    {
        return piece;
    }
    if (piece.find("cs:") == std::string::npos)
    {
        return "string";
    }
    std::vector<std::string> words;
    boost::split(words, piece, boost::is_any_of(",:()"));
    // "cs:" may be just the tail of a longer word, as in "xcs:A"; then no word equals "cs" and the
    // piece stays.
    const auto mark = std::find(words.begin(), words.end(), "cs");
    return mark == words.end() ? piece : mark[1]; // a colon follows the mark, so there is a next word
}

std::string CsvMgr::DealWithEnumType(const std::string& line)
{
    if (line.find("RefEnum") == std::string::npos)
    {
        return line;
    }
    const bool isQuoted = line.find('"') != std::string::npos;
    // Cutting at the quotes keeps a reference's own commas inside one piece:
    // int,"RefEnum(cs:eSex,x)" becomes int,eSex.
    std::vector<std::string> pieces = StringUtils::Split(line, isQuoted ? '"' : ',');
    std::transform(pieces.begin(), pieces.end(), pieces.begin(), TypeOf);
    return boost::join(pieces, isQuoted ? "" : ",");
}
