/*
 * Plays clips through the SDL mixer and checks the outcome with SDL's own questions: how many
 * channels play or are paused, how loud they are, and which samples come out. One fixture runs on
 * the dummy driver and is enough for counting channels; the one built on it switches to the disk
 * driver and records the peaks of the mixed sound. The driver is chosen by environment variables,
 * which have to be set before the mixer starts.
 */
#include "engine/audio/Audio.h"

#include "engine/assets/Files.h"
#include "engine/audio/Mixer.h"
#include "support/EngineTest.h"
#include "support/Folders.h"
#include "support/Wave.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <span>

using namespace engine;

/// With a device that swallows the sound but keeps the time.
class SoundDevice : public EngineTest
{
protected:
    explicit SoundDevice(const char* driver = "dummy")
    {
        setenv("SDL_AUDIODRIVER", driver, 1);
        setenv("SDL_DISKAUDIOFILE", (folder.Path() / "sound").c_str(), 1);
        setenv("SDL_DISKAUDIODELAY", "0", 1);
        Mixer::Start();
    }
    ~SoundDevice() override
    {
        App::Stop();
        unsetenv("SDL_AUDIODRIVER");
    }
};

/// With one that takes the sound as fast as it comes, and a record of how loud it is.
class SoundRecord : public SoundDevice
{
protected:
    SoundRecord()
        : SoundDevice("disk")
    {
    }

    static constexpr float Pieces = 44100.0f / 2048; // a second

    /// The peak of each piece from the first that isn't silent on.
    static std::vector<float> Hear(AudioSource& source, float seconds, float from = 0)
    {
        struct Ear
        {
            const size_t wanted;
            std::vector<float> peaks;
            // Set after the last peak is in, and no peak is added afterwards, so the test may read
            // them once it is true.
            std::atomic<bool> isDone = false;
        };
        Ear ear{static_cast<size_t>(seconds * Pieces), {}};
        const auto listen = [](void* listener, Uint8* bytes, int size)
        {
            auto& ear = *static_cast<Ear*>(listener);
            const std::span samples(reinterpret_cast<const int16_t*>(bytes), static_cast<size_t>(size) / 2);
            const float peak = static_cast<float>(std::ranges::max(samples)) / 32768;
            if (!ear.isDone && (peak > 0 || !ear.peaks.empty()))
            {
                ear.peaks.push_back(peak);
                ear.isDone = ear.peaks.size() == ear.wanted;
            }
        };
        Mix_SetPostMix(listen, &ear);
        source.PlayFrom(from);
        StepUntil([&] { return ear.isDone.load(); });
        // The listener holds a pointer to a local, so it has to go before the return.
        Mix_SetPostMix(nullptr, nullptr);
        return ear.peaks;
    }
};

TEST_F(SoundRecord, MusicRepeatsWithoutAGap)
{
    AudioClip* const clip = AudioClip::FromSound(Files::Read(InSource("tests/engine/audio/tone.ogg")).value(), "tone");
    ASSERT_TRUE(clip);
    EXPECT_EQ(clip->Length(), 11);
    auto* const source = SceneObject::Create("Audio")->Add<AudioSource>();
    source->SetClip(clip);
    source->SetLoop(true);
    // The 11 seconds end twice within the 30, and a silent piece at either seam would pull the
    // lowest peak under 0.7.
    const std::vector<float> music = Hear(*source, 30);
    EXPECT_GT(std::ranges::min(music), 0.7f);
    EXPECT_LT(std::ranges::max(music), 0.83f);

    source->Stop();
    source->SetLoop(false);
    for (const float from : {0.0f, 5.0f})
    {
        // 20 seconds reach past the end in both rounds. From 0 about 237 pieces are loud, from 5
        // about 129, give or take one, as the sound needn't begin or end with a piece.
        const std::vector<float> once = Hear(*source, 20, from);
        EXPECT_NEAR(std::ranges::count_if(once, [](float peak) { return peak > 0.7f; }), (11 - from) * Pieces, 1);
        EXPECT_EQ(Mix_Playing(-1), 0);
    }
}

TEST_F(SoundRecord, ManyAtOnceAreLoudButDontClip)
{
    std::string sound = SilentWave(1);
    std::fill(sound.begin() + 44, sound.end(), '\xc0'); // half of full scale all the time, of which the game takes 4/5
    AudioClip* const clip = AudioClip::FromSound(sound, "clip");
    std::vector<AudioSource*> sources;
    for (int i = 0; i < 5; ++i)
    {
        sources.push_back(SceneObject::Create("Audio")->Add<AudioSource>());
        sources.back()->SetClip(clip);
        sources.back()->SetLoop(true);
        sources.back()->SetVolume(0.25f);
    }
    // Half of full scale times 4/5 times 0.25 is 0.1, and twice that is 0.2.
    EXPECT_NEAR(std::ranges::max(Hear(*sources[0], 2)), 0.2f, 0.03f) << "twice as loud as it was mixed";
    for (AudioSource* const source : sources)
    {
        source->SetVolume(0.5f);
        source->Play();
    }
    // Added up and doubled, the five would make 5 * 0.5 * 0.8 * 0.5 * 2 = 2, twice full scale. The
    // peak has to stay under 0.999, since a clipped one would be 32767 / 32768.
    const float all = std::ranges::max(Hear(*sources[0], 2));
    EXPECT_GT(all, 0.95f);
    EXPECT_LT(all, 0.999f);
}

TEST_F(SoundDevice, MusicBeginsAnewOnANewDevice)
{
    AudioClip* const clip = AudioClip::FromSound(SilentWave(5), "clip");
    std::vector<AudioSource*> sources;
    for (const bool isMusic : {true, true, false, false})
    {
        sources.push_back(SceneObject::Create("Audio")->Add<AudioSource>());
        sources.back()->SetClip(clip);
        sources.back()->SetLoop(isMusic);
    }
    sources[0]->Play();
    sources[1]->Play();
    sources[1]->Pause();
    sources[2]->Play();
    EXPECT_EQ(Mix_Playing(-1), 3);

    SDL_Event lost{.type = SDL_AUDIODEVICEREMOVED};
    lost.adevice.which = 2;
    SDL_PushEvent(&lost);
    // The one-shot sound isn't taken up again after the loss of the device, the looping one is,
    // and the paused one waits for its next Play.
    sources[3]->Play();
    EXPECT_EQ(Mix_Playing(-1), 2) << "the music and the new sound";
    sources[1]->Play();
    EXPECT_EQ(Mix_Playing(-1), 3);
}

TEST_F(SoundDevice, AMinimisedGameIsSilent)
{
    App::SetPaused(true);
    EXPECT_EQ(Mix_MasterVolume(-1), 0);
    App::SetPaused(false);
    EXPECT_GT(Mix_MasterVolume(-1), 0);
}

TEST_F(SoundDevice, PlaysAnyNumberOfSourcesAndFollowsTheirCommands)
{
    AudioClip* const clip = AudioClip::FromSound(SilentWave(60), "long");
    ASSERT_TRUE(clip);
    std::vector<AudioSource*> sources;
    for (int i = 0; i < 50; ++i)
    {
        sources.push_back(SceneObject::Create("Audio")->Add<AudioSource>());
        sources.back()->SetClip(clip);
        sources.back()->Play();
    }
    EXPECT_EQ(Mix_Playing(-1), 50);
    sources[0]->Pause();
    EXPECT_EQ(Mix_Paused(-1), 1);
    sources[0]->Play();
    EXPECT_EQ(Mix_Paused(-1), 0);
    sources[0]->SetVolume(0.5f);
    // A volume of -1 only asks. Half of SDL's 128 is 64, and the first source has channel 0.
    EXPECT_EQ(Mix_Volume(0, -1), 64);
    sources[1]->Stop();
    sources[2]->SetClip(nullptr);
    sources[3]->Owner()->SetActive(false);
    // Stopping, losing the clip and an inactive owner each free a channel: 50 - 3.
    EXPECT_EQ(Mix_Playing(-1), 47);

    // A channel that another clip has taken over no longer hears its old source.
    auto* const other = SceneObject::Create("Other")->Add<AudioSource>();
    other->SetClip(clip);
    other->Play();
    sources[1]->Stop();
    EXPECT_EQ(Mix_Playing(-1), 48);
    clip->DestroyAtOnce();
    Step();
    EXPECT_EQ(Mix_Playing(-1), 0);
}
