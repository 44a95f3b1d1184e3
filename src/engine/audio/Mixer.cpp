/*
 * Plays clips on the channels of SDL_mixer. Play finds a free channel, starts the clip and notes a
 * fresh voice number for that channel; the other calls get from the voice back to the channel
 * through ChannelOf. Short clips are decoded whole, while long Vorbis clips run as silence that an
 * effect on their channel replaces with sound decoded on the way. When the device is lost,
 * NoteLoss only sets a flag, and ReplaceLost does the work when it is next called.
 */
#include "engine/audio/Mixer.h"

#include "engine/audio/Audio.h"
#include "engine/audio/VorbisReader.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <memory>
#include <span>
#include <utility>

namespace engine
{

namespace
{

constexpr int Rate = 44100;
constexpr int FirstChannels = 32;
constexpr int Loudness = MIX_MAX_VOLUME * 4 / 5; // leaves room for all that sounds at once in a fight

struct Device
{
    bool open = false;
    std::vector<Mixer::Voice> voices; // the one that each channel played last
    Mixer::Voice lastVoice = 0;
};
Device g_device;
std::atomic<bool> g_isLost = false;
float g_lastReplacement = 0;

/// Another thread may tell.
int SDLCALL NoteLoss(void* /*data*/, SDL_Event* event)
{
    // Only playback devices count, and SDL reports 0 for a removed device that wasn't opened.
    if (event->type == SDL_AUDIODEVICEREMOVED && !event->adevice.iscapture && event->adevice.which != 0)
    {
        g_isLost = true;
    }
    return 0;
}

/// Makes the whole mix twice as loud, since it comes with room above it. What goes beyond half of full scale is rounded
/// off, so that nothing clips.
void SDLCALL Raise(int /*channel*/, void* mix, int size, void* /*data*/)
{
    constexpr float Straight = 16384;
    constexpr float Rounded = 32767 - Straight;
    for (int16_t& sample : std::span(static_cast<int16_t*>(mix), static_cast<size_t>(size) / sizeof(int16_t)))
    {
        float level = static_cast<float>(sample) * 2;
        // A sample of 8000 is simply doubled to 16000. One of 16384 would become 32768 and is bent
        // to about 28861. Since tanh stays below 1, the result can't pass 32767.
        if (const float beyond = std::abs(level) - Straight; beyond > 0)
        {
            level = std::copysign(Straight + Rounded * std::tanh(beyond / Rounded), level);
        }
        sample = static_cast<int16_t>(level);
    }
}

/// Music: it is decoded as it plays, since a minute of it takes 10 MB. Its channel plays silence, and this puts the
/// sound in.
class Music
{
public:
    static constexpr float FromSeconds = 10;

    // The stream converts from the clip's rate and channels to stereo at the device's rate. It
    // asks m_reader for them, so m_reader must stay declared before m_samples.
    Music(std::unique_ptr<VorbisReader> reader, bool loop, float from)
        : m_reader(std::move(reader)), m_loop(loop),
          m_samples(SDL_NewAudioStream(AUDIO_S16SYS, static_cast<Uint8>(m_reader->Channels()), m_reader->Rate(),
                                       MIX_DEFAULT_FORMAT, 2, Rate),
                    SDL_FreeAudioStream)
    {
        m_reader->GoTo(from);
    }

    /// The channel's own thread calls these two.
    static void Fill(int /*channel*/, void* target, int size, void* music)
    {
        auto& self = *static_cast<Music*>(music);
        // Decodes until the stream can fill the whole request or the clip has no more to give.
        while (SDL_AudioStreamAvailable(self.m_samples.get()) < size && self.DecodeMore())
        {
        }
        // At the clip's end fewer bytes may come; the rest of the target keeps the silence that
        // the channel plays.
        SDL_AudioStreamGet(self.m_samples.get(), target, size);
        if (std::exchange(self.m_isNew, false))
        {
            constexpr int Most = 1024; // 12 ms
            FadeIn(static_cast<int16_t*>(target), std::min(Most, size / 2));
        }
    }
    static void End(int /*channel*/, void* music) { delete static_cast<Music*>(music); }

    /// Some silence that is repeated for as long as the clip takes.
    static Mix_Chunk* Place()
    {
        // Static, because the chunk only points to this memory and neither copies nor frees it.
        static std::array<Uint8, PlaceSize> silence{};
        return Mix_QuickLoad_RAW(silence.data(), PlaceSize);
    }
    static int Repeats(float seconds)
    {
        constexpr int SampleSize = 2 * SDL_AUDIO_BITSIZE(MIX_DEFAULT_FORMAT) / 8;
        // A frame takes 4 bytes, so 60 seconds are 10584000 bytes or 645.99 places, cut to 645.
        // SDL_mixer counts repeats after the first pass, so 646 passes are played and cover the
        // whole clip.
        return static_cast<int>(seconds * Rate * SampleSize / PlaceSize);
    }

private:
    static constexpr int PlaceSize = 1 << 14;

    /// What rings on there from before doesn't click.
    static void FadeIn(int16_t* samples, int count)
    {
        for (int i = 0; i < count; ++i)
        {
            // Rises evenly from silence: the first sample becomes 0, and number 512 of 1024 is
            // halved.
            samples[i] = static_cast<int16_t>(samples[i] * i / count);
        }
    }

    bool DecodeMore()
    {
        const std::vector<int16_t>* samples = &m_reader->Read();
        // Starts over just once per call, so a clip that yields nothing even from its start can't
        // keep this running forever.
        if (samples->empty() && m_loop)
        {
            m_reader->GoTo(0);
            samples = &m_reader->Read();
        }
        if (samples->empty())
        {
            // Brings out the last samples, which the converter holds back while it waits for more.
            SDL_AudioStreamFlush(m_samples.get());
            return false;
        }
        SDL_AudioStreamPut(m_samples.get(), samples->data(), static_cast<int>(samples->size() * sizeof(int16_t)));
        return true;
    }

    const std::unique_ptr<VorbisReader> m_reader;
    const bool m_loop;
    bool m_isNew = true;
    const std::unique_ptr<SDL_AudioStream, decltype(&SDL_FreeAudioStream)> m_samples; // in the device's form
};

int LoudnessOf(float volume)
{
    return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}

} // namespace

void Mixer::Start()
{
    constexpr int BufferSize = 2048;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
        Mix_OpenAudioDevice(Rate, MIX_DEFAULT_FORMAT, 2, BufferSize, nullptr, 0) != 0)
    {
        Log::Warning("There is no sound: {}", SDL_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return;
    }
    Mix_MasterVolume(Loudness);
    Mix_RegisterEffect(MIX_CHANNEL_POST, Raise, nullptr, nullptr);
    SDL_AddEventWatch(NoteLoss, nullptr);
    g_device.open = true;
    // One slot for each channel; 0 means that it hasn't played yet.
    g_device.voices.assign(static_cast<size_t>(Mix_AllocateChannels(FirstChannels)), 0);
}

void Mixer::Stop()
{
    g_isLost = false;
    if (g_device.open)
    {
        SDL_DelEventWatch(NoteLoss, nullptr);
        Mix_HaltChannel(-1);
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        g_device = Device();
    }
}

bool Mixer::ReplaceLost()
{
    constexpr float Interval = 3; // it can take a moment to find none
    const float now = Clock::RealTime();
    // The wait applies only while no device is open. A fresh loss is handled at once; if that
    // attempt fails at 100 seconds, the next comes no sooner than 103.
    if (!g_isLost || (!g_device.open && now - g_lastReplacement < Interval))
    {
        return false;
    }
    g_lastReplacement = now;
    Stop();
    Start();
    // Stop has cleared the flag. It is set again if no device could be opened, so that a later
    // call tries once more.
    g_isLost = !g_device.open;
    return g_device.open;
}

void Mixer::SetSilent(bool silent)
{
    if (g_device.open)
    {
        Mix_MasterVolume(silent ? 0 : Loudness);
    }
}

Mixer::Voice Mixer::Play(AudioClip& clip, bool loop, float volume, float from)
{
    if (!g_device.open || clip.m_bytes.empty())
    {
        return 0;
    }
    // Opened anew for each playing, so that each has its own position. A long WAV gives no reader
    // and is decoded whole like a short clip.
    std::unique_ptr<VorbisReader> reader =
        clip.Length() >= Music::FromSeconds ? VorbisReader::Open(clip.m_bytes) : nullptr;
    if (!clip.m_decoded)
    {
        Mix_Chunk* const chunk =
            reader ? Music::Place()
                   : Mix_LoadWAV_RW(SDL_RWFromConstMem(clip.m_bytes.data(), static_cast<int>(clip.m_bytes.size())), 1);
        clip.m_decoded = std::shared_ptr<Mix_Chunk>(chunk, Mix_FreeChunk);
    }
    int channel = Mix_GroupAvailable(-1);
    if (channel < 0) // all are busy
    {
        // There are as many voices as channels, so the old count is the index of the first new
        // channel: with 32 busy, channel 32 of 64 is used.
        channel = static_cast<int>(g_device.voices.size());
        g_device.voices.resize(static_cast<size_t>(Mix_AllocateChannels(channel * 2)));
    }
    // Must come before the reader is moved into the Music below.
    const int repeats = reader ? Music::Repeats(clip.Length() - from) : 0;
    if (reader)
    {
        // The channel owns the Music from here on, and End deletes it. It is registered before the
        // channel starts, so that the first buffer has sound already.
        Mix_RegisterEffect(channel, Music::Fill, Music::End, new Music(std::move(reader), loop, from));
    }
    Mix_Volume(channel, LoudnessOf(volume));
    if (Mix_PlayChannel(channel, clip.m_decoded.get(), loop ? -1 : repeats) < 0)
    {
        return 0;
    }
    return g_device.voices[static_cast<size_t>(channel)] = ++g_device.lastVoice;
}

int Mixer::ChannelOf(Voice voice)
{
    const auto found = std::find(g_device.voices.begin(), g_device.voices.end(), voice);
    const auto channel = static_cast<int>(found - g_device.voices.begin());
    // The check for 0 keeps "none" from matching an unused channel's slot. A later clip on the
    // channel overwrites the number, so an old voice finds nothing. Mix_Playing holds for paused
    // channels too, which Resume and Stop rely on.
    return voice && found != g_device.voices.end() && Mix_Playing(channel) ? channel : -1;
}

void Mixer::SetVolume(Voice voice, float volume)
{
    if (const int channel = ChannelOf(voice); channel >= 0)
    {
        Mix_Volume(channel, LoudnessOf(volume));
    }
}

void Mixer::Pause(Voice voice)
{
    if (const int channel = ChannelOf(voice); channel >= 0)
    {
        Mix_Pause(channel);
    }
}

void Mixer::Resume(Voice voice)
{
    if (const int channel = ChannelOf(voice); channel >= 0)
    {
        Mix_Resume(channel);
    }
}

void Mixer::Stop(Voice voice)
{
    if (const int channel = ChannelOf(voice); channel >= 0)
    {
        Mix_HaltChannel(channel);
    }
}

void Mixer::StopAfter(Voice voice, float seconds)
{
    if (const int channel = ChannelOf(voice); channel >= 0)
    {
        // At least 1 ms, because SDL_mixer takes 0 as no time limit: 0.0004 seconds would be cut
        // to 0 and the clip would play on.
        Mix_ExpireChannel(channel, std::max(1, static_cast<int>(seconds * 1000)));
    }
}

} // namespace engine
