/*
 * Steps the game clock by hand past the end of a clip one second long and compares a source's
 * playing state and position with it. The fixture gives each test a fresh source that holds the
 * clip, and the checks build on the state that the lines before them left, so their order matters.
 */
#include "engine/audio/Audio.h"

#include "engine/time/Clock.h"
#include "support/EngineTest.h"

using namespace engine;

class Sounds : public EngineTest
{
protected:
    Sounds() { source->SetClip(second); }
    AudioClip* const second = new AudioClip("second", 1);
    AudioSource* const source = SceneObject::Create("Audio")->Add<AudioSource>();
};

TEST_F(Sounds, AClipEndsByTheClockWhateverTheTimeScale)
{
    for (const float scale : {1.0f, 0.0f})
    {
        Clock::SetTimeScale(scale);
        EXPECT_FALSE(source->IsPlaying());
        source->Play();
        Step(0.9f);
        EXPECT_TRUE(source->IsPlaying());
        EXPECT_FLOAT_EQ(source->PlaybackPosition(), 0.9f);
        // 0.9 and 0.2 make 1.1, past the one second of the clip.
        Step(0.2f);
        EXPECT_FALSE(source->IsPlaying());
    }
}

TEST_F(Sounds, PauseStopAndLoop)
{
    source->Play();
    Step(0.5f);
    source->Pause();
    EXPECT_FALSE(source->IsPlaying());
    // Longer than the whole clip, so a pause that let time run on would show.
    Step(5);
    source->Resume();
    EXPECT_TRUE(source->IsPlaying());
    EXPECT_FLOAT_EQ(source->PlaybackPosition(), 0.5f);
    source->Pause();
    source->Play();
    EXPECT_FLOAT_EQ(source->PlaybackPosition(), 0.5f) << "goes on after a pause";
    source->Stop();
    source->Resume();
    EXPECT_FALSE(source->IsPlaying());
    source->Play();
    EXPECT_EQ(source->PlaybackPosition(), 0) << "and begins anew after a stop";

    source->SetLoop(true);
    // Two whole passes and a quarter of the third.
    Step(2.25f);
    EXPECT_TRUE(source->IsPlaying());
    EXPECT_FLOAT_EQ(source->PlaybackPosition(), 0.25f);
    source->SetLoop(false);
    EXPECT_TRUE(source->IsPlaying()) << "the last pass";
    // 0.25 + 0.8 = 1.05, just past the end.
    Step(0.8f);
    EXPECT_FALSE(source->IsPlaying());
    source->SetLoop(true);
    EXPECT_FALSE(source->IsPlaying());

    source->Play();
    second->DestroyAtOnce();
    EXPECT_FALSE(source->IsPlaying());
    source->Play();
    EXPECT_FALSE(source->IsPlaying()) << "without a clip";
}
