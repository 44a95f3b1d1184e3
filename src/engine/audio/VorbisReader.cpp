/*
 * Decodes Ogg Vorbis sound from memory with libvorbisfile. Open reads the caller's string in
 * place, so its memory must outlive the reader's use. Read and GoTo share one position in the
 * sound.
 */
#include "engine/audio/VorbisReader.h"

#include <cstdio>
#include <cstdlib>
#include <vorbis/vorbisfile.h>

namespace engine
{

void VorbisReader::Close::operator()(OggVorbis_File* file) const
{
    // Closes the source as well.
    ov_clear(file);
    delete file;
}

std::unique_ptr<VorbisReader> VorbisReader::Open(const std::string& bytes)
{
    FILE* const source = bytes.empty() ? nullptr : fmemopen(const_cast<char*>(bytes.data()), bytes.size(), "rb");
    if (!source)
    {
        return nullptr;
    }
    auto file = std::make_unique<OggVorbis_File>();
    if (ov_open_callbacks(source, file.get(), nullptr, 0, OV_CALLBACKS_DEFAULT) != 0)
    {
        // When opening fails, the source still belongs to the caller.
        std::fclose(source);
        return nullptr;
    }
    auto reader = std::make_unique<VorbisReader>();
    reader->m_file.reset(file.release());
    return reader;
}

int VorbisReader::Rate() const
{
    return static_cast<int>(ov_info(m_file.get(), -1)->rate);
}

int VorbisReader::Channels() const
{
    return ov_info(m_file.get(), -1)->channels;
}

float VorbisReader::Seconds() const
{
    return static_cast<float>(ov_time_total(m_file.get(), -1));
}

std::vector<float> VorbisReader::Parts() const
{
    std::vector<float> parts;
    vorbis_comment* const comments = ov_comment(m_file.get(), -1);
    // The number of parts found so far is the index of the next PART comment. Each holds a count
    // of samples: 441000 at 44100 Hz is 10 seconds.
    while (const char* const samples = vorbis_comment_query(comments, "PART", static_cast<int>(parts.size())))
    {
        parts.push_back(static_cast<float>(std::atoi(samples)) / static_cast<float>(Rate()));
    }
    return parts;
}

const std::vector<int16_t>& VorbisReader::Read()
{
    constexpr size_t MostSamples = 2048;
    m_samples.resize(MostSamples);
    long size = OV_HOLE;
    while (size == OV_HOLE) // a damaged place is passed over
    {
        size = ov_read(m_file.get(), reinterpret_cast<char*>(m_samples.data()), MostSamples * sizeof(int16_t), 0,
                       sizeof(int16_t), 1, nullptr);
    }
    // The size is in bytes, so 4096 make 2048 samples. The end (0) and an error (negative) both
    // give an empty result, and the next Read overwrites this buffer.
    m_samples.resize(size > 0 ? static_cast<size_t>(size) / sizeof(int16_t) : 0);
    return m_samples;
}

void VorbisReader::GoTo(float seconds)
{
    ov_time_seek(m_file.get(), seconds);
}

} // namespace engine
