#pragma once

#include <cstdint>
#include <vector>

namespace engine
{

class AudioClip;

/// The sound device. Without one every call is without effect.
class Mixer
{
public:
    static void Start();
    static void Stop();
    /// Opens another device when the sound server has ended since, which ended all voices too; tells whether it did.
    static bool ReplaceLost();
    /// What plays runs on unheard.
    static void SetSilent(bool silent);

    /// Names one playing clip; calls for one that has ended do nothing. 0 is none.
    using Voice = uint64_t;
    /// Only music can begin elsewhere than at its start.
    static Voice Play(AudioClip& clip, bool loop, float volume, float from = 0);
    static void SetVolume(Voice voice, float volume);
    static void Pause(Voice voice);
    static void Resume(Voice voice);
    static void Stop(Voice voice);
    static void StopAfter(Voice voice, float seconds);

private:
    static int ChannelOf(Voice voice);
};

} // namespace engine
