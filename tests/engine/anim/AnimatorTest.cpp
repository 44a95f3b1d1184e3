/*
 * Runs an Animator on a small two-layer controller and checks its state, blending and clip events
 * after commands and steps of time. Most checks read the name and the normalized time of layer 0,
 * which is the time played divided by the clip's length. Events reach a Listener component on the
 * same object, whose hook lets a test change or destroy the animator in the middle of a frame. A
 * last test does the same for ClipPlayer, which plays clips without a controller.
 */
#include "engine/anim/Animator.h"

#include "support/EngineTest.h"

#include <fmt/format.h>
#include <functional>
#include <gmock/gmock.h>

using namespace engine;

namespace
{

/// Writes down which clip events reach its object.
class Listener : public Component
{
    COMPONENT(Listener, Component)

public:
    std::vector<std::string> heard;
    // Called from within the event, after the argument is written down.
    std::function<void()> onHit;
    void Hit(std::string argument)
    {
        heard.push_back(std::move(argument));
        if (onHit)
        {
            onHit();
        }
    }
};
COMPONENT_TYPE(Listener)
{
    // Clip events name their method by a string, so it has to be registered under the name the
    // clip uses.
    type.Method("Hit", &Listener::Hit);
}

} // namespace

class Animators : public EngineTest
{
protected:
    Animators()
    {
        controller = new AnimatorController;
        // Layer 0 starts in its named default "idle", though "attack" is listed first. Layer 1
        // names no default and starts in its first state, "face". The event of "attack" lies at
        // 0.25 s, which is halfway through its 0.5 s.
        controller->layers = {{{{"attack", 0.5f, false, {{0.25f, "Hit", "sword"}}}, {"idle", 2, true, {}}}, "idle"},
                              {{{"face", 1, true, {}}, {"blink", 1, false, {}}}, ""}};
        object = SceneObject::Create("Hero");
        animator = object->Add<Animator>();
        animator->SetController(controller.Get());
    }

    /// "attack 1.5": the state of layer 0 and how often it has passed.
    std::string Now() const
    {
        // The number is not wrapped at 1: "attack" after 0.75 s reads 1.50.
        return fmt::format("{} {:.2f}", animator->Current().name, animator->Current().normalizedTime);
    }

    Ref<AnimatorController> controller;
    SceneObject* object;
    Animator* animator;
};

TEST_F(Animators, AnswerAfterEachCommand)
{
    // The steps build on each other, so moving or removing one changes what the later ones expect.
    // Unknown states and layers leave everything as it was. PlayIfNew lets a running "attack" go
    // on at 1.50, while Play sets it back to 0.00.
    const std::tuple<const char*, std::function<void()>, const char*> steps[] = {
        {"at first", [] {}, "idle 0.00"},
        {"runs on",
         []
         {
             Step(0);
             Step(1);
         },
         "idle 0.50"},
        {"unknown state", [&] { animator->Play("dance"); }, "idle 0.50"},
        {"unknown layer", [&] { animator->Play("attack", 2); }, "idle 0.50"},
        {"the state of another layer", [&] { animator->Play("blink"); }, "idle 0.50"},
        {"current at once", [&] { animator->Play("attack"); }, "attack 0.00"},
        {"evaluate", [&] { animator->EvaluateNow(); }, "attack 0.00"},
        {"grows above its end", [] { Step(0.75f); }, "attack 1.50"},
        {"goes on", [&] { animator->PlayIfNew("attack"); }, "attack 1.50"},
        {"begins again", [&] { animator->Play("attack"); }, "attack 0.00"},
        {"from a share", [&] { animator->Play("idle", -1, 0.25f); }, "idle 0.25"},
        {"frozen",
         [&]
         {
             animator->speed = 0;
             Step(1);
         },
         "idle 0.25"},
        {"twice as fast",
         [&]
         {
             // Half a second at double speed is 1 s of the 2 s clip, so 0.25 grows to 0.75. The
             // speed stays at 2 for the later steps.
             animator->speed = 2;
             Step(0.5f);
         },
         "idle 0.75"},
        {"disabled: nothing",
         [&]
         {
             animator->SetEnabled(false);
             // Play is ignored while disabled, and enabling starts the default state from its
             // beginning.
             animator->Play("attack");
             Step(1);
         },
         "idle 0.75"},
        {"enabled: the default", [&] { animator->SetEnabled(true); }, "idle 0.00"},
        {"inactive: nothing",
         [&]
         {
             Step(0.5f);
             object->SetActive(false);
             animator->Play("attack");
         },
         "idle 0.50"},
        {"active: the default", [&] { object->SetActive(true); }, "idle 0.00"},
        {"keeps its state",
         [&]
         {
             // From here on the state outlives switching off, where before the animator went back
             // to its default.
             animator->keepState = true;
             animator->Play("attack");
             object->SetActive(false);
             object->SetActive(true);
         },
         "attack 0.00"},
        {"plays meanwhile",
         [&]
         {
             object->SetActive(false);
             // With keepState set, a Play on an inactive object counts, unlike in the earlier
             // "inactive" step.
             animator->Play("idle", 0, 0.5f);
             object->SetActive(true);
         },
         "idle 0.50"},
        {"a flag", [&] { animator->SetFlag("attack", true); }, "attack 0.00"},
        {"gone again", [&] { animator->SetFlag("attack", false); }, "idle 0.00"},
        {"without controller",
         [&]
         {
             // The controller goes away while in use; the animator must then answer with an empty
             // state and no layers.
             controller->DestroyAtOnce();
             Step(1);
             animator->Play("idle");
         },
         " 0.00"},
    };
    for (const auto& [what, command, expected] : steps)
    {
        command();
        EXPECT_EQ(Now(), expected) << what;
    }
    EXPECT_EQ(animator->LayerCount(), 0);
}

TEST_F(Animators, TellTheirClipsAndBlend)
{
    const auto names = [](const std::vector<AnimationClip>& clips)
    {
        std::string all;
        for (const AnimationClip& clip : clips)
        {
            all += clip.name + " ";
        }
        return all;
    };
    // Clips come layer by layer, in the order of their states.
    EXPECT_EQ(names(animator->Clips()), "attack idle face blink ");
    EXPECT_EQ(animator->Current(1).name, "face");
    Step(0);
    animator->CrossFade("attack", 0.2f);
    EXPECT_EQ(names(animator->PlayingClips()), "attack idle ");
    Step(0.05f);
    float share = 0;
    // After 0.05 s of a 0.2 s fade, a quarter is done, so "idle" still has a share of 0.75. Once
    // the fade is over, the name of the leaving clip is empty.
    EXPECT_EQ(animator->Leaving(0, share).name, "idle");
    EXPECT_FLOAT_EQ(share, 0.75f);
    Step(0.2f);
    EXPECT_EQ(names(animator->PlayingClips()), "attack ");
    EXPECT_EQ(animator->Leaving(0, share).name, "");

    Animator* const unit = SceneObject::Create("Unit")->Add<Animator>();
    animator->rootMotion = true;
    unit->CopySettings(*animator);
    EXPECT_EQ(unit->Controller(), controller.Get());
    EXPECT_TRUE(unit->rootMotion);
    // Settings are copied but not the running state: the source is in "attack" while the copy
    // starts in its default.
    EXPECT_EQ(unit->Current().name, "idle");
}

TEST_F(Animators, CallClipEventsOncePerPass)
{
    auto* const listener = object->Add<Listener>();
    Step(0);
    animator->Play("attack");
    Step(0.2f);
    EXPECT_TRUE(listener->heard.empty());
    // The clip goes from 0.2 to 0.3 s and so passes the event at 0.25 s.
    Step(0.1f);
    // The normalized time grows on past the end, but a clip that does not loop must not send its
    // event again.
    Step(2);
    EXPECT_THAT(listener->heard, testing::ElementsAre("sword")) << "it does not loop";

    controller->layers[0].states[0].loop = true;
    animator->Play("attack");
    // With loops of 0.5 s, the events lie at 0.25 and 0.75 s, and the next at 1.25 s is not
    // reached. Two more join the one heard before.
    Step(1.1f);
    EXPECT_EQ(listener->heard.size(), 3u) << "two passes in one frame";

    // Whatever the call does to the animator, the frame goes on.
    listener->onHit = [&] { animator->SetController(nullptr); };
    // From 1.1 to 1.4 s the event at 1.25 s is passed, and the controller is taken away during
    // that call.
    Step(0.3f);
    EXPECT_EQ(Now(), " 0.00");
    animator->SetController(controller.Get());
    animator->Play("attack");
    listener->onHit = [&] { object->DestroyAtOnce(); };
    // Here the event destroys the very object whose animator is sending it.
    Step(0.3f);
    EXPECT_FALSE(SceneObject::Find("Hero"));
}

TEST_F(EngineTest, ClipPlayerPlaysItsClips)
{
    SceneObject* const door = SceneObject::Create("Door");
    auto* const player = door->Add<ClipPlayer>();
    EXPECT_FALSE(player->IsPlaying());
    player->clips = {{"open", 1, false, {}}, {"swing", 1, true, {}}};
    Step(0);
    // Without a name it plays the first clip, "open", which does not loop and is over after 1.1 s.
    player->Play();
    Step(0.9f);
    EXPECT_TRUE(player->IsPlaying());
    Step(0.2f);
    EXPECT_FALSE(player->IsPlaying());
    player->Play("swing");
    Step(5);
    EXPECT_TRUE(player->IsPlaying());
    player->Stop();
    EXPECT_FALSE(player->IsPlaying());
    door->SetActive(false);
    // Becoming active starts the player without a call to Play. At its creation nothing played, as
    // it had no clips yet.
    door->SetActive(true);
    EXPECT_TRUE(player->IsPlaying()) << "starts by itself";
}
