#include "engine/audio/Audio.h"

#include "engine/audio/Mixer.h"
#include "support/EngineTest.h"
#include "support/Wave.h"

#include <SDL_mixer.h>
#include <cstdlib>

using namespace engine;

/// With a device that swallows the sound but keeps the time.
class SoundDevice : public EngineTest
{
protected:
    SoundDevice()
    {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        Mixer::Start();
    }
    ~SoundDevice() override
    {
        App::Stop();
        unsetenv("SDL_AUDIODRIVER");
    }
};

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
    EXPECT_EQ(Mix_Volume(0, -1), 64);
    sources[1]->Stop();
    sources[2]->SetClip(nullptr);
    sources[3]->Owner()->SetActive(false);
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
