/*
 * Plays short clips through the music manager and checks the order, the fades and the state frame
 * by frame. Clips are added under a theme, the play settings are plain fields set before Play, and
 * time passes only through steps. Heard turns the passing time into a string of clip names for
 * comparison.
 */
#include "core/MusicManager.h"

#include "support/EngineTest.h"

using engine::AudioClip;

class MusicManagerTest : public EngineTest
{
protected:
    /// What was playing while the time passed, each clip once.
    std::string Heard(float seconds)
    {
        std::string names;
        std::string last;
        for (float passed = 0; passed < seconds; passed += Frame)
        {
            // Looks before each step, so the clip started just before the call is noted too; "-"
            // stands for silence.
            const std::string now = music->State() == AUDIO_PLAY_STATE::Stopped ? "-" : music->ClipName();
            if (now != last)
            {
                names += now;
                last = now;
            }
            Step();
        }
        return names;
    }
    static AudioClip* Clip(const char* name, float seconds = 2) { return new AudioClip(name, seconds); }

    engine::SceneObject* const object = engine::SceneObject::Create("music");
    LevelMusicManager* const music = object->Add<LevelMusicManager>();
};

TEST_F(MusicManagerTest, ASequencePlaysEachClipOnceOrForEver)
{
    for (const char* name : {"a", "b", "c"})
    {
        music->AddAudioClip(Clip(name), "theme");
    }
    music->AddOutro(Clip("o"), "theme");
    music->playRandom = false;
    music->playLoop = false;
    EXPECT_EQ(music->Play("theme")->Name(), "a");
    // Three clips of 2 seconds fill 6 of the 9, then silence follows. With looping, second 6 to 7
    // belongs to "a" again.
    EXPECT_EQ(Heard(9), "abc-");
    music->playLoop = true;
    music->Play("theme");
    EXPECT_EQ(Heard(7), "abca");
    music->Stop();
    EXPECT_EQ(Heard(3), "o-");
    EXPECT_FALSE(music->Play("other"));
    // The index counts from 0: with three clips 2 is the last, and 3 gives null.
    EXPECT_EQ(music->Play("theme", 2)->Name(), "c");
    EXPECT_FALSE(music->Play("theme", 3));
}

TEST_F(MusicManagerTest, ChanceNeverRepeatsAClip)
{
    music->AddAudioClip(Clip("a"), "theme");
    music->AddAudioClip(Clip("b"), "theme");
    music->Play("theme");
    for (int i = 0; i < 20; ++i)
    {
        const std::string before = music->ClipName();
        // With just two clips, chance has to alternate between them.
        EXPECT_NE(music->Play("theme")->Name(), before);
    }
}

TEST_F(MusicManagerTest, Fades)
{
    music->AddAudioClip(Clip("a", 100), "theme");
    music->fadeInAudio = true;
    music->fadeOutAudio = true;
    music->SetVolume(0.5f);
    music->Play("theme");
    StepFor(5);
    // Half the volume after 5 seconds, all of it after 12. Fading out ends in silence but must
    // restore the set volume, or the next piece would start mute.
    EXPECT_NEAR(music->Volume(), 0.25f, 0.03f);
    StepFor(7);
    EXPECT_EQ(music->Volume(), 0.5f);
    music->Stop();
    EXPECT_EQ(music->State(), AUDIO_PLAY_STATE::Stopping);
    StepFor(4);
    EXPECT_EQ(music->State(), AUDIO_PLAY_STATE::Stopped);
    EXPECT_EQ(music->Volume(), 0.5f) << "for the next time";
}

TEST_F(MusicManagerTest, VictoryIsPlayedOnceAtOnce)
{
    music->actionMusic = {Clip("a", 100)};
    music->victoryMusic = {Clip("v")};
    music->fadeInAudio = true;
    Step();
    music->PlayActionMusic();
    StepFor(1);
    EXPECT_EQ(music->PlayVictoryMusic()->Name(), "v");
    // Full volume although fading in is switched on. The victory clip is not looped either, yet
    // the settings must read as before afterwards.
    EXPECT_EQ(music->Volume(), 1);
    EXPECT_TRUE(music->fadeInAudio && music->playLoop && music->playSequence);
    StepFor(3);
    EXPECT_FALSE(object->GetInSubtree<engine::AudioSource>()->IsPlaying());
}
