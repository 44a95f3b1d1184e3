/*
 * Plays clips on a fighter's AnimatorControl and checks when a clip is over, how pauses nest, what
 * hiding and death do to clip and voice, and which clips a model id yields. Time moves either
 * through Update on the control alone or through the fixture's Step. The first stateFinish after
 * Play takes the clip's length and returns false, so the tests spend one call on it before they
 * count.
 */
#include "battle/actions/AnimatorControl.h"

#include "ActionTest.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/CharactorClipsMgr.h"
#include "battle/units/FightForceControl.h"
#include "core/AppFacade.h"
#include "core/SoundManager.h"
#include "engine/audio/Audio.h"

#include <algorithm>

class AnimatorControlTest : public ActionTest
{
protected:
    Character& unit = AddFighter();
    // Taken from unit, so it must stay declared after it: members are initialised in the order of
    // their declaration.
    AnimatorControl& actions = *unit.animatorControl;
};

TEST_F(AnimatorControlTest, AClipIsOverOnceItsTimeIsExceeded)
{
    actions.Play("attack");
    EXPECT_FALSE(actions.stateFinish()) << "only now it knows how long the clip takes";
    for (const float speed : {1.0f, 2.0f})
    {
        actions.Play("loop", speed);
        actions.stateFinish();
        int frames = 0;
        for (; !actions.stateFinish(); ++frames)
        {
            actions.Update(Frame);
        }
        // The time has to be exceeded, not just reached, hence the extra frame. With a Frame of
        // 0.125 the 0.5 s loop takes 4 + 1 = 5 frames at speed 1 and 2 + 1 = 3 at speed 2.
        EXPECT_EQ(frames, 0.5f / speed / Frame + 1);
        actions.Play("attack");
        actions.stateFinish();
    }
}

TEST_F(AnimatorControlTest, APlayedClipMustBelongToTheModel)
{
    actions.Play("attack");
    actions.Play("dance");
    EXPECT_EQ(ClipOf(unit), "attack");
    EXPECT_TRUE(actions.containsClip("hide"));
    EXPECT_FALSE(AddFighter(ePlayerCamp::Me, ePlayerType::HIRE, 0, 201001).animatorControl->containsClip("hide"));
}

TEST_F(AnimatorControlTest, PausesAreCounted)
{
    const engine::Animator& animator = *actions.GetAnimator();
    actions.Play("attack", 2);
    // A Resume without a Pause must not count, or it would cancel one of the two pauses below.
    actions.Resume();
    EXPECT_EQ(animator.speed, 2);
    actions.Pause();
    actions.Pause();
    actions.Resume();
    EXPECT_EQ(animator.speed, 0);
    actions.Resume();
    EXPECT_EQ(animator.speed, 2);
}

TEST_F(AnimatorControlTest, WhoIsHiddenGoesOnWithItsClip)
{
    unit.SendEvent(CharacterEvent::Hurt);
    Step(Frame);
    unit.Hide();
    Step(Frame);
    unit.Show();
    EXPECT_EQ(ClipOf(unit), "hit");
    EXPECT_EQ(UpdatesUntil(unit, CharacterEvent::Stop), 3);
}

TEST_F(AnimatorControlTest, AVoiceEndsWithItsUnitUnlessItIsThatOfTheDeath)
{
    GameFramework::AppFacade::Instance().AddManager<SoundManager>(GameFramework::ManagerName::Sound);
    const auto isHeard = [](const std::string& voice)
    {
        const auto sources = engine::SceneObject::Find("SoundPool")->GetAllInSubtree<engine::AudioSource>();
        return std::ranges::any_of(sources, [&](const engine::AudioSource* source)
                                   { return source->IsPlaying() && source->Clip()->Name() == voice; });
    };
    CONFIG_battle::skillEffect row = Row("skill01");
    row.Voice = "Battle/Cast.mp3";
    AddSkill(unit, SkillType::UniqueSkill, row);
    row.Voice = "Battle/Great.mp3";
    AddSkill(unit, SkillType::DieSkill, row);

    unit.SendEvent(CharacterEvent::UniqueSkillAttack);
    Step(Frame);
    EXPECT_TRUE(isHeard("Cast"));
    unit.fightForceControl->SetHp(0);
    unit.SendEvent(CharacterEvent::Die);
    Step(Frame);
    // The death cuts off the voice of the running skill, while that of the DieSkill is heard.
    EXPECT_FALSE(isHeard("Cast"));
    EXPECT_TRUE(isHeard("Great"));
}

TEST_F(AnimatorControlTest, ModelsShareTheClipsOfOthers)
{
    const std::vector<std::string> clips = CharactorClipsMgr::GetById("100001");
    EXPECT_GT(clips.size(), 10u);
    EXPECT_EQ(CharactorClipsMgr::GetById("201001"), clips);
    EXPECT_TRUE(CharactorClipsMgr::GetById("999").empty());
    // Only the unknown id logs an error; 201001, which gets the same list as 100001, logs none.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}
