/*
 * Checks how box colliders are hit by rays and how they touch one another. The ray test compares
 * hits and distances with a table. The others move boxes between steps and read from a Feeler
 * which contacts began and ended. Contacts are found during a step, so a change of position, size
 * or state shows in the trace after the next one.
 */
#include "engine/scene/Collider.h"
#include "engine/scene/RayCast.h"
#include "support/EngineTest.h"

#include <fmt/format.h>

using namespace engine;

namespace
{

// Writes down its contacts in the order they come: "+wall" when the box called wall is entered,
// "-wall" when it is left.
class Feeler : public Component
{
    COMPONENT(Feeler, Component)

public:
    std::string trace;
    std::function<void()> onEntered;
    void OnTriggerEntered(Collider& other) override
    {
        trace += "+" + other.Name();
        if (onEntered)
        {
            // The last thing done here, after the trace is written, because the callback may
            // destroy this very component.
            onEntered();
        }
    }
    void OnTriggerLeft(Collider& other) override { trace += "-" + other.Name(); }
};
COMPONENT_TYPE(Feeler) {}

SceneObject* MakeBox(std::string name, Vec3 position, Vec3 size = Vec3(1))
{
    SceneObject* object = SceneObject::Create(std::move(name));
    object->SetLocalPosition(position);
    object->Add<BoxCollider>()->size = size;
    return object;
}

} // namespace

class Contact : public EngineTest
{
protected:
    /// Steps and tells what the feeler has felt since.
    static std::string Felt(Feeler& feeler)
    {
        Step();
        // Hands the trace over and leaves it empty, so the next call tells what is new and an
        // empty answer means that nothing changed.
        return std::exchange(feeler.trace, {});
    }
};

TEST_F(Contact, RaysHitEnabledBoxesByDistance)
{
    MakeBox("near", {0, 0, 5})->SetLayer(Layer::UI);
    MakeBox("twin", {0, 0, 5});
    MakeBox("flat", {0, 0, 8}, {4, 4, 0});
    SceneObject* turned = MakeBox("turned", {3, 0, 5});
    turned->SetLocalAngles({0, 45, 0});
    SceneObject* scaled = MakeBox("scaled", {0, 10, 5});
    scaled->SetLocalScale({-8, 1, 1});
    MakeBox("off", {0, 0, 2})->Get<Collider>()->SetEnabled(false);
    MakeBox("inactive", {0, 0, 3})->SetActive(false);
    MakeBox("around", {0, 0, 0});
    MakeBox("behind", {0, 0, -5});

    struct Case
    {
        Ray ray;
        float length;
        int32_t layer;
        const char* hits;
    };
    const Vec3 forward(0, 0, 1);
    // A box of size 1 at z 5 has its front at 4.5. Turned by 45 degrees, its edge comes 0.707
    // nearer than the middle, so at 4.293, and 0.6 to the side it is 4.893. The scale of -8 makes
    // a half width of 4: x -3.9 hits and -4.1 misses. A box around the start isn't hit. The length
    // counts in world units, however long the direction is.
    const Case cases[] = {
        {{Vec3(0), forward}, RayCast::Unlimited, RayCast::AllLayers, "near 4.5, twin 4.5, flat 8"},
        {{Vec3(0), forward * 7.0f}, 6, RayCast::AllLayers, "near 4.5, twin 4.5"},
        {{Vec3(0), forward}, RayCast::Unlimited, Layer::UI, "near 4.5"},
        {{Vec3(0), forward}, RayCast::Unlimited, Layer::ByName("no such layer"), ""},
        {{Vec3(0), forward}, 4.4f, RayCast::AllLayers, ""},
        {{{0.6f, 0, 0}, forward}, RayCast::Unlimited, RayCast::AllLayers, "flat 8"},
        {{{3, 0, 0}, forward}, RayCast::Unlimited, RayCast::AllLayers, "turned 4.293"},
        {{{3.6f, 0, 0}, forward}, RayCast::Unlimited, RayCast::AllLayers, "turned 4.893"},
        {{{-3.9f, 10, 0}, forward}, RayCast::Unlimited, RayCast::AllLayers, "scaled 4.5"},
        {{{-4.1f, 10, 0}, forward}, RayCast::Unlimited, RayCast::AllLayers, ""},
        {{{9, 0, 8}, {-1, 0, 0}}, RayCast::Unlimited, RayCast::AllLayers, "flat 7"},
        {{{0, 0, 20}, -forward}, RayCast::Unlimited, Layer::Default, "flat 12, twin 14.5, around 19.5, behind 24.5"},
    };
    for (const Case& c : cases)
    {
        std::string hits;
        for (const RayHit& hit : RayCast::All(c.ray, c.length, c.layer))
        {
            hits += fmt::format("{}{} {:.4g}", hits.empty() ? "" : ", ", hit.collider->Name(), hit.distance);
            EXPECT_TRUE(NearlyEqual(hit.point, c.ray.origin + Normalized(c.ray.direction) * hit.distance));
        }
        EXPECT_EQ(hits, c.hits);
        const std::optional<RayHit> first = RayCast::First(c.ray, c.length, c.layer);
        // The nearest hit has to be the first of the list. With no hits, both sides are empty.
        EXPECT_EQ(first ? first->collider->Name() : "", hits.substr(0, hits.find(' '))) << c.hits;
    }
}

TEST_F(Contact, AProjectileTouchesWhatItCrossesOnce)
{
    SceneObject* wall = MakeBox("wall", {0, 0, 0}, {1, 10, 10});
    MakeBox("aside", {0, 20, 0});
    SceneObject* projectile = MakeBox("projectile", {-100, 0, 0}, Vec3(0.1f));
    Feeler& feeler = *projectile->Add<Feeler>();
    Feeler& wallFeeler = *wall->Add<Feeler>();
    EXPECT_EQ(Felt(feeler), "");
    // 200 units in one step, while the wall is 1 thick: neither end of the way touches it, so the
    // contact comes from the way between. It ends with the next step.
    projectile->SetLocalPosition({100, 0, 0});
    EXPECT_EQ(Felt(feeler), "+wall");
    EXPECT_EQ(wallFeeler.trace, "+projectile");
    EXPECT_EQ(Felt(feeler), "-wall");
    EXPECT_EQ(Felt(feeler), "");

    projectile->SetLocalPosition({100, 20, 0});
    Felt(feeler);
    projectile->SetActive(false);
    projectile->SetLocalPosition({-100, 0, 0});
    projectile->SetActive(true);
    EXPECT_EQ(Felt(feeler), "") << "from a pool it sweeps nothing";
    projectile->SetLocalPosition({0, 0, 0});
    // Now it comes to rest inside the wall, so the contact is told once and then lasts without a
    // word.
    EXPECT_EQ(Felt(feeler), "+wall");
    EXPECT_EQ(Felt(feeler), "");
    // Disabling a touched collider counts as leaving it, though nothing has moved.
    wall->Get<Collider>()->SetEnabled(false);
    EXPECT_EQ(Felt(feeler), "-wall");
}

TEST_F(Contact, LeaningAndFlatBoxesTouchWhereTheySeemTo)
{
    SceneObject* leaning = MakeBox("leaning", {0, 0, 0}, {10, 1, 1});
    leaning->SetLocalAngles({0, 0, 45});
    // The leaning box reaches about 3.89 from the middle to each side, so the upright box around
    // it covers {3, -3}. The box itself runs along the other diagonal, where {3, 3} lies.
    SceneObject* probe = MakeBox("probe", {3, -3, 0});
    Feeler& feeler = *probe->Add<Feeler>();
    EXPECT_EQ(Felt(feeler), "") << "only the upright boxes around them meet";
    probe->SetLocalPosition({3, 3, 0});
    EXPECT_EQ(Felt(feeler), "+leaning");

    // Without any depth both boxes still touch in their common plane, so the contact goes on and
    // nothing is told.
    leaning->Get<Collider>()->size = {10, 1, 0};
    probe->Get<Collider>()->size = {1, 1, 0};
    EXPECT_EQ(Felt(feeler), "");
    probe->SetLocalPosition({3, -3, 0});
    EXPECT_EQ(Felt(feeler), "-leaning");
    EXPECT_EQ(Felt(feeler), "");
}

TEST_F(Contact, AHitMayDestroyTheProjectile)
{
    MakeBox("wall", {0, 0, 0});
    MakeBox("second", {0, 0, 0});
    SceneObject* projectile = MakeBox("projectile", {0, 0, 0});
    Feeler* feeler = projectile->Add<Feeler>();
    // Outside the feeler, because its own trace is gone once it is destroyed.
    std::string felt;
    feeler->onEntered = [&]
    {
        felt += feeler->trace;
        feeler->Owner()->DestroyAtOnce();
    };
    // A plain step, as Felt would read the destroyed feeler afterwards. Both boxes overlap the
    // projectile, but after the first contact there must be no "+second".
    Step();
    EXPECT_EQ(felt, "+wall");
}
