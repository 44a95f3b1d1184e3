#include "engine/audio/Mixer.h"

#include "engine/audio/Audio.h"
#include "engine/base/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>

namespace engine
{

namespace
{

constexpr int FirstChannels = 32;

struct Device
{
    bool open = false;
    std::vector<Mixer::Voice> voices; // the one that each channel played last
    Mixer::Voice lastVoice = 0;
};
Device g_device;

int LoudnessOf(float volume)
{
    return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}

} // namespace

void Mixer::Start()
{
    constexpr int Rate = 44100;
    constexpr int BufferSize = 1024;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(Rate, MIX_DEFAULT_FORMAT, 2, BufferSize) != 0)
    {
        Log::Warning("There is no sound: {}", SDL_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return;
    }
    g_device.open = true;
    g_device.voices.assign(static_cast<size_t>(Mix_AllocateChannels(FirstChannels)), 0);
}

void Mixer::Stop()
{
    if (g_device.open)
    {
        Mix_HaltChannel(-1);
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        g_device = Device();
    }
}

Mixer::Voice Mixer::Play(AudioClip& clip, bool loop, float volume)
{
    if (!g_device.open || clip.m_bytes.empty())
    {
        return 0;
    }
    if (!clip.m_decoded)
    {
        SDL_RWops* const bytes = SDL_RWFromConstMem(clip.m_bytes.data(), static_cast<int>(clip.m_bytes.size()));
        clip.m_decoded = std::shared_ptr<Mix_Chunk>(Mix_LoadWAV_RW(bytes, 1), Mix_FreeChunk);
    }
    const int loops = loop ? -1 : 0;
    int channel = Mix_PlayChannel(-1, clip.m_decoded.get(), loops);
    if (channel < 0 && clip.m_decoded) // all are busy
    {
        g_device.voices.resize(static_cast<size_t>(Mix_AllocateChannels(static_cast<int>(g_device.voices.size()) * 2)));
        channel = Mix_PlayChannel(-1, clip.m_decoded.get(), loops);
    }
    if (channel < 0)
    {
        return 0;
    }
    Mix_Volume(channel, LoudnessOf(volume));
    return g_device.voices[static_cast<size_t>(channel)] = ++g_device.lastVoice;
}

int Mixer::ChannelOf(Voice voice)
{
    const auto found = std::find(g_device.voices.begin(), g_device.voices.end(), voice);
    const auto channel = static_cast<int>(found - g_device.voices.begin());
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
        Mix_ExpireChannel(channel, std::max(1, static_cast<int>(seconds * 1000)));
    }
}

} // namespace engine
