/*
 * Rebuilds a new file from an old one and a difference. Apply reads three sizes from the header,
 * cuts the rest into three bzip2 sequences and gives each its own Unpacker. The steps then drive
 * the loop: each tells how many bytes to take from the other two sequences and where to go on in
 * the old file. Damage found on the way gives nullopt, and the half-built result is dropped.
 */
#include "engine/assets/Difference.h"

#include <algorithm>
#include <array>
#include <bzlib.h>
#include <cstdint>
#include <cstdlib>

namespace engine
{

namespace
{

constexpr std::string_view Mark = "BSDIFF40";
constexpr size_t NumberSize = 8;
constexpr size_t HeaderSize = Mark.size() + 3 * NumberSize;
// A larger new size is refused before memory is taken for it, which also keeps each piece within
// bzip2's unsigned counts.
constexpr int64_t LargestFile = int64_t(1) << 30;

/// Eight bytes, the lowest first; the top bit is the sign, the rest the amount.
int64_t Number(const char* bytes)
{
    uint64_t value = 0;
    // The highest byte comes last, so the loop runs downwards. Bytes 05 00 00 00 00 00 00 80 give
    // 0x8000000000000005: amount 5 with the sign set, so -5.
    for (size_t i = NumberSize; i-- > 0;)
    {
        value = value << 8 | static_cast<unsigned char>(bytes[i]);
    }
    constexpr uint64_t Sign = uint64_t(1) << 63;
    const auto amount = static_cast<int64_t>(value & ~Sign);
    return value & Sign ? -amount : amount;
}

/// Reads one of the three packed sequences piece by piece.
class Unpacker
{
public:
    // The packed bytes are not copied and must outlive this object.
    explicit Unpacker(std::string_view packed)
    {
        BZ2_bzDecompressInit(&m_stream, 0, 0);
        m_stream.next_in = const_cast<char*>(packed.data());
        m_stream.avail_in = static_cast<unsigned>(packed.size());
    }
    ~Unpacker() { BZ2_bzDecompressEnd(&m_stream); }
    Unpacker(const Unpacker&) = delete;
    Unpacker& operator=(const Unpacker&) = delete;

    /// False when there are not so many bytes.
    bool Read(char* to, size_t size)
    {
        m_stream.next_out = to;
        m_stream.avail_out = static_cast<unsigned>(size);
        while (m_stream.avail_out > 0 && m_result == BZ_OK)
        {
            const unsigned before = m_stream.avail_out;
            const bool hadInput = m_stream.avail_in > 0;
            m_result = BZ2_bzDecompress(&m_stream);
            // bzip2 answers BZ_OK also when it lacks input, so without this check a stream cut
            // short would keep the loop running forever.
            if (m_result == BZ_OK && !hadInput && m_stream.avail_out == before)
            {
                return false; // broken off
            }
        }
        return m_stream.avail_out == 0;
    }

private:
    bz_stream m_stream{};
    // Kept between calls: once the stream has ended or failed, a later Read of one byte or more
    // gives false.
    int m_result = BZ_OK;
};

} // namespace

std::optional<std::string> Difference::Apply(std::string_view old, std::string_view difference)
{
    if (difference.size() < HeaderSize || !difference.starts_with(Mark))
    {
        return std::nullopt;
    }
    const int64_t stepsSize = Number(difference.data() + Mark.size());
    const int64_t changesSize = Number(difference.data() + Mark.size() + NumberSize);
    const int64_t newSize = Number(difference.data() + Mark.size() + 2 * NumberSize);
    difference.remove_prefix(HeaderSize);
    const auto rest = static_cast<int64_t>(difference.size());
    // Compared by subtraction, because stepsSize + changesSize could overflow before it is
    // checked.
    if (stepsSize < 0 || changesSize < 0 || stepsSize > rest || changesSize > rest - stepsSize || newSize < 0 ||
        newSize > LargestFile)
    {
        return std::nullopt;
    }
    Unpacker steps(difference.substr(0, static_cast<size_t>(stepsSize)));
    Unpacker changes(difference.substr(static_cast<size_t>(stepsSize), static_cast<size_t>(changesSize)));
    Unpacker additions(difference.substr(static_cast<size_t>(stepsSize + changesSize)));

    std::string result(static_cast<size_t>(newSize), '\0');
    int64_t newPlace = 0;
    int64_t oldPlace = 0;
    while (newPlace < newSize)
    {
        // Each step: so many bytes that differ a little from the old ones, so many new ones, and a move in the old
        // file.
        std::array<char, 3 * NumberSize> step{};
        if (!steps.Read(step.data(), step.size()))
        {
            return std::nullopt;
        }
        const int64_t changed = Number(step.data());
        const int64_t added = Number(step.data() + NumberSize);
        const int64_t move = Number(step.data() + 2 * NumberSize);
        // The limits on move and oldPlace keep the sums below from overflowing. The two reads come
        // last, as they write into result and need the counts checked first.
        if (changed < 0 || added < 0 || changed > newSize - newPlace || added > newSize - newPlace - changed ||
            std::abs(move) > LargestFile || std::abs(oldPlace) > LargestFile ||
            !changes.Read(result.data() + newPlace, static_cast<size_t>(changed)) ||
            !additions.Read(result.data() + newPlace + changed, static_cast<size_t>(added)))
        {
            return std::nullopt;
        }
        // Places outside the old file count as zero, so the bytes there stay as read. With
        // oldPlace -3, changed 10 and 5 old bytes, from is 3 and to is 8: bytes 3 to 7 get old
        // bytes 0 to 4 added.
        const int64_t from = std::max<int64_t>(0, -oldPlace);
        const int64_t to = std::min(changed, static_cast<int64_t>(old.size()) - oldPlace);
        for (int64_t i = from; i < to; ++i)
        {
            result[static_cast<size_t>(newPlace + i)] += old[static_cast<size_t>(oldPlace + i)];
        }
        newPlace += changed + added;
        oldPlace += changed + move;
    }
    return result;
}

} // namespace engine
