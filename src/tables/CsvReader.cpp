/*
 * Walks once through UTF-8 text with a single cursor, m_at, and cuts it into records of cells.
 * Next() finds the start of a record, then alternates between reading a cell and stepping over a
 * comma until a line break or the end. Cells are views into the text itself; only those with
 * doubled quotation marks are copied, into m_unquoted, which lives as long as the record.
 */
#include "tables/CsvReader.h"

#include <algorithm>

namespace
{

/// The length of the blank character that begins at `at`, 0 if there is none: space, tab and the wide spaces.
size_t BlankAt(const char* at, const char* end)
{
    if (*at == ' ' || *at == '\t')
    {
        return 1;
    }
    if (static_cast<signed char>(*at) >= 0)
    {
        return 0;
    }
    // Near the end fewer than three bytes may remain; a cut-off character then matches none of the
    // spaces below.
    const std::string_view rest(at, std::min<size_t>(3, end - at));
    if (rest.starts_with("\u00A0"))
    {
        return 2;
    }
    const bool wide = rest == "\u3000" || (rest >= "\u2000" && rest <= "\u200A") || rest == "\u202F" ||
                      rest == "\u205F" || rest == "\u1680";
    return wide ? 3 : 0;
}

std::string_view WithoutEndBlanks(const char* begin, const char* end)
{
    while (end > begin)
    {
        const char* last = end - 1;
        // Bytes of the form 10xxxxxx continue a UTF-8 character, so this backs up to its first
        // byte, where BlankAt can recognise it.
        while (last > begin && (*last & 0xC0) == 0x80)
        {
            --last;
        }
        if (!BlankAt(last, end))
        {
            break;
        }
        end = last;
    }
    return {begin, end};
}

} // namespace

CsvReader::CsvReader(std::string_view text) : m_at(text.data()), m_end(text.data() + text.size())
{
    if (text.starts_with("\uFEFF"))
    {
        m_at += 3;
    }
}

bool CsvReader::AtLineBreak() const
{
    return m_at == m_end || *m_at == '\n' || *m_at == '\r';
}

void CsvReader::SkipLineBreak()
{
    if (m_at != m_end && *m_at == '\r')
    {
        ++m_at;
    }
    if (m_at != m_end && *m_at == '\n')
    {
        ++m_at;
    }
}

void CsvReader::SkipBlanks()
{
    while (m_at != m_end)
    {
        const size_t blank = BlankAt(m_at, m_end);
        if (!blank)
        {
            return;
        }
        m_at += blank;
    }
}

bool CsvReader::SkipToRecord()
{
    while (m_at != m_end)
    {
        const char* line = m_at;
        if (*m_at == '#')
        {
            m_at = std::find_if(m_at, m_end, [](char c) { return c == '\n' || c == '\r'; });
        }
        else
        {
            SkipBlanks();
            if (!AtLineBreak())
            {
                // The blanks were skipped only to see whether the line holds anything; Next()
                // starts from the line's beginning.
                m_at = line;
                return true;
            }
        }
        SkipLineBreak();
    }
    return false;
}

bool CsvReader::Next()
{
    m_cells.clear();
    m_unquoted.clear();
    if (!SkipToRecord())
    {
        return false;
    }
    for (;;)
    {
        SkipBlanks();
        const std::string_view cell = m_at != m_end && *m_at == '"' ? ReadQuoted() : ReadPlain();
        // While m_width is 0 the first record takes every cell; later records still read surplus
        // cells, to move past them, but drop them.
        if (!m_width || m_cells.size() < m_width)
        {
            m_cells.push_back(cell);
        }
        if (AtLineBreak())
        {
            break;
        }
        // Both readers stop at a comma, a line break or the end, so this can't pass m_end. After
        // "a," the loop runs once more and adds an empty second cell.
        ++m_at; // the comma
    }
    SkipLineBreak();
    m_width = m_width ? m_width : m_cells.size();
    return true;
}

std::string_view CsvReader::ReadPlain()
{
    const char* begin = m_at;
    while (m_at != m_end && *m_at != ',' && *m_at != '\n' && *m_at != '\r')
    {
        ++m_at;
    }
    return WithoutEndBlanks(begin, m_at);
}

std::string_view CsvReader::ReadQuoted()
{
    const char* begin = ++m_at;
    std::string* joined = nullptr;
    for (;;)
    {
        const char* quote = std::find(m_at, m_end, '"');
        if (quote == m_end)
        {
            throw CsvError("a quotation is left open: " + std::string(begin, std::min(begin + 40, m_end)));
        }
        if (joined)
        {
            joined->append(m_at, quote);
        }
        m_at = quote + 1;
        // A quotation mark followed by another stands for one mark, so "a""b" yields a"b; a single
        // one closes the cell. Commas and line breaks before it belong to the cell.
        if (m_at == m_end || *m_at != '"')
        {
            const std::string_view cell = joined ? std::string_view(*joined) : std::string_view(begin, quote);
            SkipBlanks();
            if (!AtLineBreak() && *m_at != ',')
            {
                throw CsvError("text behind a quotation: " + std::string(cell.substr(0, 40)));
            }
            return cell;
        }
        if (!joined)
        {
            // A deque doesn't move its strings when it grows, so views of earlier cells stay
            // valid.
            joined = &m_unquoted.emplace_back(begin, quote);
        }
        joined->push_back('"');
        ++m_at;
    }
}
