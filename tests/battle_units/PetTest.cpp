/*
 * Checks the pet that follows its owner. The events of UIEventMgr tell it that he runs, stops or
 * dies, while his position and whether he is active are read from his scene object. The tests
 * raise an event, let time pass in steps and look at the pet's place and clip.
 */
#include "battle/actions/CharacterStatusPool.h"
#include "battle/units/PetFollowingMgr.h"
#include "battle/units/UnitModelLoader.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "support/BattleTest.h"

using engine::SceneObject;
using engine::Vec3;

/// 小麒麟 stands 1.5 behind his owner, starts 0.3 s after him, takes a second to speed up by 6 a second to 5 at most,
/// and naps after 8 seconds.
class PetTest : public BattleTest
{
protected:
    static constexpr float Behind = 1.5f;

    // owner must be declared before pet, since the pet is created from it.
    PetTest() : owner(AddHero(0)), pet(*UnitModelLoader::CreatePetModel(battle, *owner.Owner(), 401001)->Owner())
    {
        pet.Get<PetFollowingMgr>()->Init(&owner, 401001, true);
    }
    void MoveOwner(float x) const { owner.Owner()->SetPosition({x, 0, 0}); }
    std::string Clip() const { return pet.Get<engine::Animator>()->Current().name; }

    Character& owner;
    SceneObject& pet;
};

TEST_F(PetTest, ItFollowsAMomentLaterAndStopsBehindHim)
{
    EXPECT_EQ(pet.Position().x, -Behind);
    Step();
    UIEventMgr::Raise(CharacterEvent::Run);
    MoveOwner(8);
    // Still short of the 0.3 seconds it waits.
    StepFor(0.25f);
    EXPECT_EQ(pet.Position().x, -Behind);
    StepFor(0.5f);
    EXPECT_GT(pet.Position().x, -Behind);
    // About 0.45 seconds of running lie behind it. At full speed from the start it would have
    // covered 2.25 and stood at 0.75, beyond this bound.
    EXPECT_LT(pet.Position().x, 0.5f) << "it speeds up";
    EXPECT_EQ(Clip(), "run");

    StepFor(1);
    UIEventMgr::Raise(CharacterEvent::Stop);
    StepFor(5);
    EXPECT_NEAR(pet.Position().x, 8 - Behind, 0.1f);
    EXPECT_EQ(Clip(), "idle");
    EXPECT_GT(pet.Forward().x, 0.99f);
}

TEST_F(PetTest, ItNapsWhenNothingHappens)
{
    UIEventMgr::Raise(CharacterEvent::Stop);
    StepFor(7.5f);
    EXPECT_EQ(Clip(), "idle");
    StepFor(1);
    EXPECT_EQ(Clip(), "fightstand");
    // The nap ends by itself, without any event.
    StepFor(2);
    EXPECT_EQ(Clip(), "idle");
}

TEST_F(PetTest, ItIsAwayWhileItsOwnerIsHidden)
{
    Step();
    const Vec3 place = pet.Position();
    owner.Owner()->SetActive(false);
    Step();
    // It is moved far off on all three axes rather than switched off, and its old place is kept
    // for the return.
    EXPECT_EQ(pet.Position(), Vec3(10000));
    owner.Owner()->SetActive(true);
    Step();
    EXPECT_EQ(pet.Position(), place);
}

TEST_F(PetTest, ItDiesWithTheMainRole)
{
    const engine::Ref<SceneObject> object = &pet;
    UIEventMgr::Raise(CharacterEvent::Die);
    // The same event comes for either side, so the pet must bear hearing it twice and still leave
    // no death open in the status pool.
    UIEventMgr::Raise(CharacterEvent::Die); // that of the other side
    EXPECT_EQ(Clip(), "die");
    StepFor(2);
    EXPECT_FALSE(object);
    EXPECT_TRUE(battle.statusPool.IsAllDieDismiss());
}
