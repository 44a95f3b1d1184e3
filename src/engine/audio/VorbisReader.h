#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct OggVorbis_File;

namespace engine
{

/// Decodes a sound piece by piece.
class VorbisReader
{
public:
    /// The bytes must outlive the reader. None when they are no Ogg Vorbis.
    static std::unique_ptr<VorbisReader> Open(const std::string& bytes);

    int Rate() const;
    int Channels() const;
    float Seconds() const;
    /// Where its parts begin, as its file says in comments "PART=" with a number of samples; none for most.
    std::vector<float> Parts() const;
    /// The next samples, of all channels in turn; empty at the end. They stay until the next call.
    const std::vector<int16_t>& Read();
    void GoTo(float seconds);

private:
    struct Close
    {
        void operator()(OggVorbis_File* file) const;
    };
    std::unique_ptr<OggVorbis_File, Close> m_file;
    std::vector<int16_t> m_samples;
};

} // namespace engine
