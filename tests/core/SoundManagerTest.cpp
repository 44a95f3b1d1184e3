/*
 * Drives the sound manager through simulated frames and compares the clips that play, and their
 * volumes, with short strings. The fixture packs clips that consist of little more than a length,
 * sets the sound rules through the hooks and adds the manager. Tests then start sounds and step
 * time, since fades, ends of clips and sequences move on only with the frames. Music, single
 * effects and sequences share one set of audio sources below the same object, so the order of
 * names in a result follows those sources and not always the order of the calls.
 */
#include "core/SoundManager.h"

#include "core/CoreHooks.h"
#include "core/UIEventMgr.h"
#include "engine/assets/Files.h"
#include "engine/time/Clock.h"
#include "support/Folders.h"
#include "support/HostTest.h"
#include "support/PackedAssets.h"

#include <cmath>

using engine::AudioSource;
using engine::Ref;

class SoundManagerTest : public HostTest
{
protected:
    SoundManagerTest()
    {
        PackedAssets::Pack({
            {"Assets/Audio/city.mp3", R"(<AudioClip seconds="60"/>)"},
            {"Assets/Audio/battle.mp3", R"(<AudioClip seconds="60"/>)"},
            {"Assets/Audio/voice.mp3", R"(<AudioClip seconds="2"/>)"},
            {"Assets/Audio/hit.mp3", R"(<AudioClip seconds="0.5"/>)"},
        });
        // The rules decide how types affect each other. Music lists priority 2, so it gets quieter
        // while a ROLE_SHOW_SOUND plays but not for an effect, which has priority 1. The tween-out
        // rule describes the fade of a sound that is being replaced.
        CoreHooks::Instance().soundRules = []
        {
            return std::vector<SoundRule>{
                {.type = SoundType::BG_SOUND, .priority = 0, .checkPriorityList = {2}, .reduceVolume = 0.25f},
                {.type = SoundType::EFFECT_SOUND, .priority = 1},
                {.type = SoundType::ROLE_SHOW_SOUND, .priority = 2},
                {.type = SoundType::MM_OR_PLOT_SOUND, .priority = 3},
                {.type = SoundType::TWEEN_OUT_SOUND, .volumeChangeSpeed = -0.25f, .durationTimes = 10},
            };
        };
        GameFramework::AppFacade::Instance().AddManager<SoundManager>(GameFramework::ManagerName::Sound);
    }
    // The hooks are shared by the whole process, so they are put back to their defaults for the
    // next test.
    ~SoundManagerTest() override { CoreHooks::Instance() = CoreHooks(); }

    SoundManager& Sounds() const { return SoundManager::Instance(); }
    /// The names of what plays, with the volume in percent.
    std::string Playing() const
    {
        std::string names;
        for (const AudioSource* source : object->GetAllInSubtree<AudioSource>())
        {
            if (source->IsPlaying())
            {
                // Rounding keeps a volume such as 0.7499 from showing up as 74. Each entry ends
                // with a space, the last one too.
                names += source->Clip()->Name() + " " + std::to_string(std::lround(source->Volume() * 100)) + " ";
            }
        }
        return names;
    }
    // Counts idle sources as well as playing ones.
    size_t Sources() const { return object->GetAllInSubtree<AudioSource>().size(); }

    const std::string City = "Assets/Audio/city.mp3";
    const std::string Battle = "Assets/Audio/battle.mp3";
    const std::string Voice = "Assets/Audio/voice.mp3";
    const std::string Hit = "Assets/Audio/hit.mp3";
};

TEST_F(SoundManagerTest, MusicFadesOverToTheNextTrack)
{
    Sounds().PlayBgSound(City);
    StepFor(1);
    // Asking for the track that already plays must not restart it: the position stays near 1 s.
    Sounds().PlayBgSound(City);
    EXPECT_EQ(Playing(), "city 100 ");
    EXPECT_NEAR(object->GetInSubtree<AudioSource>()->PlaybackPosition(), 1, 0.1) << "it goes on";

    Sounds().PlayBgSound(Battle);
    // One fading step of 0.25 has been taken from the old track, while the new one starts at full
    // volume.
    StepFor(0.15f);
    EXPECT_EQ(Playing(), "city 75 battle 100 ");
    StepFor(0.3f);
    EXPECT_EQ(Playing(), "battle 100 ");

    Sounds().PlayBgSound("Assets/Audio/missing.mp3");
    Sounds().StopBgSound();
    EXPECT_EQ(Playing(), "") << "a missing track leaves the old one under control";
}

TEST_F(SoundManagerTest, MusicWithPartsGoesOnWithTheNextOne)
{
    PackedAssets::Pack({{City, R"(<AudioClip seconds="60"/>)"},
                        {Battle, engine::Files::Read(InSource("content/Assets/Audio/Scene/bg_Battle.mp3")).value()}});
    // Returns where the music began: a scene load ends it, it is played again for 10 s, and those
    // 10 s are taken off its position.
    const auto place = [&]
    {
        UIEventMgr::Raise("startToLoad");
        Sounds().PlayBgSound(Battle);
        StepFor(10);
        return std::lround(object->GetInSubtree<AudioSource>()->PlaybackPosition()) - 10;
    };
    EXPECT_EQ(place(), 0);
    EXPECT_EQ(place(), 17);
    EXPECT_EQ(place(), 31);
    // Another track in between does not make the battle music lose its place.
    Sounds().PlayBgSound(City);
    StepFor(50);
    EXPECT_EQ(place(), 45);
    EXPECT_EQ(place(), 66) << "the one at 52 s was heard with the last";
    // Once the last part has been heard, it starts over at the beginning.
    EXPECT_EQ(place(), 0);
}

TEST_F(SoundManagerTest, TheSwitchOfTheMusicRemembersTheTrack)
{
    Sounds().PlayBgSound(City);
    Sounds().DisableBgSound();
    EXPECT_EQ(Playing(), "");
    // Resuming does not overrule the switch; only enabling brings the track back.
    Sounds().ResumeBgSound();
    EXPECT_EQ(Playing(), "");
    Sounds().EnableBgSound();
    EXPECT_EQ(Playing(), "city 100 ");

    Sounds().DisableBgSound();
    // While music is off, the request is just remembered, and it replaces the earlier track.
    Sounds().PlayBgSound(Battle);
    Sounds().EnableBgSound();
    EXPECT_EQ(Playing(), "battle 100 ");
}

TEST_F(SoundManagerTest, MusicGivesWayToVoicesUntilTheirEnd)
{
    Sounds().SetBgVol(0.5f);
    Sounds().PlayBgSound(City);
    EXPECT_EQ(Playing(), "city 50 ");
    Sounds().PlayVoiceSound(Voice, SoundType::ROLE_SHOW_SOUND);
    Sounds().PlayEffectSound(Hit);
    // The voice takes the music from 50 down to 25; the effect changes nothing.
    EXPECT_EQ(Playing(), "city 25 voice 100 hit 100 ");
    StepFor(1);
    EXPECT_EQ(Playing(), "city 25 voice 100 ");
    // Sounds run in real time, so the voice of 2 s ends after 1 + 1.2 s although game time stands
    // still, and the music gets its volume back.
    engine::Clock::SetTimeScale(0);
    StepFor(1.2f);
    EXPECT_EQ(Playing(), "city 50 ");
}

TEST_F(SoundManagerTest, StoryVoicesReplaceEachOtherButNotInBattle)
{
    Sounds().PlaySound(Voice, SoundType::MM_OR_PLOT_SOUND);
    // The last argument lets this voice join the one that plays instead of replacing it.
    Sounds().PlaySound(City, SoundType::MM_OR_PLOT_SOUND, true);
    EXPECT_EQ(Playing(), "voice 100 city 100 ");
    // Without that argument both older voices have to go: city, the later one, fades, and voice is
    // cut off at once.
    Sounds().PlaySound(Hit, SoundType::MM_OR_PLOT_SOUND);
    StepFor(0.15f);
    EXPECT_EQ(Playing(), "hit 100 city 75 ") << "one fades at a time, the others stop";
}

TEST_F(SoundManagerTest, SourcesAreSharedAndShrinkBackWhenIdle)
{
    const Ref<AudioSource> first = Sounds().PlayEffectSound(Hit);
    StepFor(0.6f);
    // The hit of 0.5 s is over after 0.6 s, so its source is free and serves the next effect.
    EXPECT_EQ(Sounds().PlayEffectSound(Voice), first.Get());
    for (int i = 0; i < 11; ++i)
    {
        // Each hit needs a frame of its own, as the same effect begins only once in a frame. With
        // the voice that makes 1 + 11 = 12 sources.
        Step();
        Sounds().PlayEffectSound(Hit);
    }
    EXPECT_EQ(Sources(), 12u);
    // Spare sources are kept for a while: all 12 are there after 50 s, and 10 remain after 70 s.
    StepFor(50);
    EXPECT_EQ(Sources(), 12u);
    StepFor(20);
    EXPECT_EQ(Sources(), 10u);

    Sounds().DisableEffectSound();
    EXPECT_FALSE(Sounds().PlayEffectSound(Hit));
    EXPECT_FALSE(Sounds().PlaySound("", SoundType::EFFECT_SOUND));
}

TEST_F(SoundManagerTest, TheSameEffectBeginsOnceInAFrame)
{
    const AudioSource* const first = Sounds().PlayEffectSound(Hit);
    ASSERT_TRUE(first);
    EXPECT_EQ(Sounds().PlayEffectSound(Hit), first) << "scripts use what they get";
    Sounds().PlayEffectSound(Voice);
    // Entries are divided by commas and may carry a delay in seconds after the bar. The first two
    // hits fall into one frame and sound as one; the third follows 0.2 s later.
    Sounds().PlayProtoSound("hit.mp3,hit.mp3,hit.mp3|0.2");
    EXPECT_EQ(Playing(), "hit 100 voice 100 ");
    Step();
    EXPECT_EQ(Playing(), "hit 100 voice 100 hit 100 ");
    StepFor(0.2f);
    EXPECT_EQ(Playing(), "hit 100 voice 100 hit 100 hit 100 ");

    UIEventMgr::Raise("startToLoad");
    int32_t state = 0;
    Sounds().PlayProtoSound("hit.mp3");
    Sounds().PlayProtoSound("hit.mp3", [&] { return state; });
    Step();
    // A negative state ends the second sequence. Its hit was begun by the first one in the same
    // frame, so it must not be stopped.
    state = -1;
    Step();
    EXPECT_EQ(Playing(), "hit 100 ") << "it belongs to the first sequence, which goes on";
}

TEST_F(SoundManagerTest, SequencesKeepTheirDelays)
{
    int32_t state = 0;
    // The empty entry is skipped, and voice does not wait for the delayed hit before it. The
    // function is asked for the state: 0 changes nothing, 1 goes on after a pause, -1 ends the
    // sequence.
    Sounds().PlayProtoSound("hit.mp3|0.5,,voice.mp3", [&] { return state; });
    Step();
    EXPECT_EQ(Playing(), "voice 100 ");
    StepFor(0.5f);
    EXPECT_EQ(Playing(), "voice 100 hit 100 ");
    Sounds().PauseProtoSounds();
    Sounds().PlayEffectSound(Voice); // which looks for sources that are free
    // Long enough for the separate voice to end, while the paused sounds keep their sources and
    // positions.
    StepFor(20);
    EXPECT_EQ(Playing(), "");
    state = 1;
    Step();
    EXPECT_EQ(Playing(), "voice 100 hit 100 ") << "they go on";
    state = -1;
    Step();
    EXPECT_EQ(Playing(), "");

    Sounds().PlayProtoSound("voice.mp3");
    Step();
    // The comma expression clears all sounds and then returns 0, so the sequence is removed while
    // it is being asked for its state.
    Sounds().PlayProtoSound("hit.mp3", [&] { return Sounds().Clean(), 0; });
    Step();
    EXPECT_EQ(Playing(), "") << "ending all from inside ends itself too";
}

TEST_F(SoundManagerTest, ASceneLoadEndsAllSounds)
{
    Sounds().PlayBgSound(City);
    for (int i = 0; i < 11; ++i)
    {
        Step();
        Sounds().PlayEffectSound(Voice);
    }
    // Still waiting for its delay when the load begins, so it must never be heard.
    Sounds().PlayProtoSound("hit.mp3|0.1");
    UIEventMgr::Raise("startToLoad");
    StepFor(0.5f);
    EXPECT_EQ(Playing(), "");
    EXPECT_EQ(Sources(), 10u);
    // The load also forgot the track, so there is nothing to resume.
    Sounds().ResumeBgSound();
    EXPECT_EQ(Playing(), "");
}

TEST_F(SoundManagerTest, WithoutAManagerNothingPlays)
{
    GameFramework::AppFacade::Instance().RemoveManager(GameFramework::ManagerName::Sound);
    EXPECT_FALSE(Sounds().PlayEffectSound(Hit));
    Sounds().PlayBgSound(City);
    Sounds().PlayProtoSound("hit.mp3");
    Sounds().StopBgSound();
    EXPECT_EQ(Playing(), "");
}
