/*
 * Buffers stream bytes between calls and cuts finished payloads off the front.
 */
#include "net/FrameReader.h"

#include "net/LittleEndian.h"

bool FrameReader::Append(std::string_view bytes, const std::function<void(std::string)>& onFrame)
{
    constexpr size_t LengthSize = sizeof(int32_t);
    m_bytes += bytes;
    std::string_view unread = m_bytes;
    bool understood = true;
    // A length alone is no frame yet, not even an empty one.
    while (unread.size() > LengthSize)
    {
        const auto length = LittleEndian::Read<int32_t>(unread);
        understood = length >= 0 && length <= LargestPayload;
        // With length 10 and only 6 bytes behind it, 6 < 10 ends the loop; the length stays
        // buffered too.
        if (!understood || unread.size() - LengthSize < static_cast<size_t>(length))
        {
            break;
        }
        // onFrame mustn't call Append on this reader: unread points into m_bytes.
        onFrame(std::string(unread.substr(LengthSize, static_cast<size_t>(length))));
        unread.remove_prefix(LengthSize + static_cast<size_t>(length));
    }
    m_bytes.erase(0, m_bytes.size() - unread.size());
    return understood;
}
