#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Bytes written or read piece by piece, as scripts build and take apart their own messages. Integers stand with their
/// lowest byte first, reals with their highest. Reading past the end throws.
class ByteBuffer
{
public:
    /// An empty buffer to write to.
    ByteBuffer() = default;
    /// A buffer to read from.
    explicit ByteBuffer(std::string bytes) : m_bytes(std::move(bytes)) {}
    /// The same for the first bytes up to the length.
    ByteBuffer(std::string_view bytes, int32_t length);

    void WriteByte(uint8_t value);
    void WriteShort(uint16_t value);
    void WriteInt(int32_t value);
    void WriteLong(int64_t value);
    void WriteFloat(float value);
    void WriteDouble(double value);
    /// At most 65,535 bytes of UTF-8, with their count before them.
    void WriteString(std::string_view text);
    /// The bytes with their count before them.
    void WriteBytes(std::string_view bytes);
    /// The same for the first bytes up to the length.
    void WriteBytesByLength(std::string_view bytes, int32_t length);
    /// The bytes alone.
    void WriteBytesWithoutLength(std::string_view bytes);
    void WriteBytesWithoutLength(std::string_view bytes, int32_t length);
    void WriteBuffer(std::string_view bytes) { WriteBytesWithoutLength(bytes); }

    uint8_t ReadByte();
    uint16_t ReadShort();
    int32_t ReadInt();
    int64_t ReadLong();
    float ReadFloat();
    double ReadDouble();
    std::string ReadString();
    std::string ReadBytes();
    std::string ReadBuffer() { return ReadBytes(); }

    /// Everything that was written.
    const std::string& ToBytes() const { return m_bytes; }
    const std::string& ToLuaBuffer() const { return m_bytes; }
    /// Nothing is held back; scripts call it before they take the bytes.
    void Flush() {}
    /// Drops the bytes.
    void Close();

private:
    std::string_view Take(size_t size);

    std::string m_bytes;
    size_t m_read = 0;
};
