/*
 * Appends values to the end of one byte string and reads them from a position that moves forward.
 * Writing leaves that position alone. Every read goes through Take, which checks the bounds, and
 * reads must follow the order and widths of the writes, since no types are stored.
 */
#include "net/ByteBuffer.h"

#include "net/LittleEndian.h"

#include <algorithm>
#include <limits>
#include <stdexcept>
#include <utility>

namespace
{
/// The bytes of a real number stand the other way round.
template <class T>
T Reversed(T value)
{
    // The float 1.0 lies in little-endian memory as 00 00 80 3F and is written as 3F 80 00 00.
    // Reversing twice restores the value, so reads and writes share this.
    auto* bytes = reinterpret_cast<char*>(&value);
    std::reverse(bytes, bytes + sizeof(T));
    return value;
}

std::string_view FirstBytes(std::string_view bytes, int32_t length)
{
    // A negative length counts as 0, and one beyond the end is cut to what is there: 10 for four
    // bytes gives four.
    return bytes.substr(0, static_cast<size_t>(std::max(length, 0)));
}
} // namespace

ByteBuffer::ByteBuffer(std::string_view bytes, int32_t length) : m_bytes(FirstBytes(bytes, length)) {}

void ByteBuffer::WriteByte(uint8_t value)
{
    LittleEndian::Append(value, m_bytes);
}

void ByteBuffer::WriteShort(uint16_t value)
{
    LittleEndian::Append(value, m_bytes);
}

void ByteBuffer::WriteInt(int32_t value)
{
    LittleEndian::Append(value, m_bytes);
}

void ByteBuffer::WriteLong(int64_t value)
{
    LittleEndian::Append(value, m_bytes);
}

void ByteBuffer::WriteFloat(float value)
{
    LittleEndian::Append(Reversed(value), m_bytes);
}

void ByteBuffer::WriteDouble(double value)
{
    LittleEndian::Append(Reversed(value), m_bytes);
}

void ByteBuffer::WriteString(std::string_view text)
{
    // The count has 16 bits, so 65,536 would wrap to 0. Throwing before the first append leaves
    // the buffer unchanged.
    if (text.size() > std::numeric_limits<uint16_t>::max())
    {
        throw std::length_error("the text is too long for a byte buffer");
    }
    WriteShort(static_cast<uint16_t>(text.size()));
    m_bytes += text;
}

void ByteBuffer::WriteBytes(std::string_view bytes)
{
    // This count takes four bytes, that of WriteString two, so each needs its own matching read.
    WriteInt(static_cast<int32_t>(bytes.size()));
    m_bytes += bytes;
}

void ByteBuffer::WriteBytesByLength(std::string_view bytes, int32_t length)
{
    WriteBytes(FirstBytes(bytes, length));
}

void ByteBuffer::WriteBytesWithoutLength(std::string_view bytes)
{
    m_bytes += bytes;
}

void ByteBuffer::WriteBytesWithoutLength(std::string_view bytes, int32_t length)
{
    m_bytes += FirstBytes(bytes, length);
}

uint8_t ByteBuffer::ReadByte()
{
    return LittleEndian::Read<uint8_t>(Take(sizeof(uint8_t)));
}

uint16_t ByteBuffer::ReadShort()
{
    return LittleEndian::Read<uint16_t>(Take(sizeof(uint16_t)));
}

int32_t ByteBuffer::ReadInt()
{
    return LittleEndian::Read<int32_t>(Take(sizeof(int32_t)));
}

int64_t ByteBuffer::ReadLong()
{
    return LittleEndian::Read<int64_t>(Take(sizeof(int64_t)));
}

float ByteBuffer::ReadFloat()
{
    return Reversed(LittleEndian::Read<float>(Take(sizeof(float))));
}

double ByteBuffer::ReadDouble()
{
    return Reversed(LittleEndian::Read<double>(Take(sizeof(double))));
}

std::string ByteBuffer::ReadString()
{
    return std::string(Take(ReadShort()));
}

std::string ByteBuffer::ReadBytes()
{
    // A count of -1 becomes 4,294,967,295 here, which Take refuses for any buffer with fewer bytes
    // left.
    return std::string(Take(static_cast<uint32_t>(ReadInt())));
}

void ByteBuffer::Close()
{
    m_bytes.clear();
    m_read = 0;
}

std::string_view ByteBuffer::Take(size_t size)
{
    // The read position never passes the size, so the subtraction can't wrap. A refused Take
    // doesn't move it, though ReadString and ReadBytes are by then past the count.
    if (size > m_bytes.size() - m_read)
    {
        throw std::out_of_range("reading past the end of a byte buffer");
    }
    // The view points into the buffer and holds only until the next write or Close, so callers
    // copy from it.
    return std::string_view(m_bytes).substr(std::exchange(m_read, m_read + size), size);
}
