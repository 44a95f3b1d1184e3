/*
 * Checks the geometry and the lookup of SceneObject: how angles become directions and are read
 * back, what a change of parent keeps, and which object a path finds. Vectors that went through
 * rotations are compared with Near, which allows for rounding. Each test builds its own small tree
 * and changes it step by step, so later checks depend on the earlier moves.
 */
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"

#include <fmt/format.h>

using namespace engine;

namespace
{

// Each component must be less than 0.001 apart. Angles are compared as plain numbers, so 360 is
// not near 0; a NaN fails.
testing::AssertionResult Near(Vec3 a, Vec3 b)
{
    return glm::all(glm::lessThan(glm::abs(a - b), Vec3(1e-3f)))
               ? testing::AssertionSuccess()
               : testing::AssertionFailure()
                     << fmt::format("({}, {}, {}) is not ({}, {}, {})", a.x, a.y, a.z, b.x, b.y, b.z);
}

} // namespace

class Transforms : public EngineTest
{
};

TEST_F(Transforms, AnglesTurnAboutZThenXThenY)
{
    struct Case
    {
        Vec3 angles;
        Vec3 forward;
        Vec3 up;
        Vec3 read;
    };
    // The fourth row fixes the order: up turns about z to -x, then about y to +z; the other way
    // round it would end at -x. Angles are read back within a full turn, so -30 and 370 become 330
    // and 10. With x at 90, y and z turn about the same line, and 20 and 20 cancel out.
    const Case cases[] = {
        {{0, 90, 0}, {1, 0, 0}, {0, 1, 0}, {0, 90, 0}},
        {{90, 0, 0}, {0, -1, 0}, {0, 0, 1}, {90, 0, 0}},
        {{0, 0, 90}, {0, 0, 1}, {-1, 0, 0}, {0, 0, 90}},
        {{0, 90, 90}, {1, 0, 0}, {0, 0, 1}, {0, 90, 90}},
        {{-30, 370, 0}, {0.1504f, 0.5f, 0.8529f}, {-0.0868f, 0.866f, -0.4924f}, {330, 10, 0}},
        {{90, 20, 20}, {0, -1, 0}, {0, 0, 1}, {90, 0, 0}},
    };
    SceneObject* object = SceneObject::Create("turned");
    for (const Case& c : cases)
    {
        object->SetLocalAngles(c.angles);
        EXPECT_TRUE(Near(object->Forward(), c.forward));
        EXPECT_TRUE(Near(object->Up(), c.up));
        EXPECT_TRUE(Near(object->LocalAngles(), c.read));
    }
    object->SetPosition({1, 0, 0});
    object->LookAt({1, 0, -5});
    EXPECT_TRUE(Near(object->Angles(), {0, 180, 0}));
    object->Turn({0, 1, 0}, 45);
    EXPECT_TRUE(Near(object->Angles(), {0, 225, 0}));
}

TEST_F(Transforms, NewParentsKeepWhatIsAsked)
{
    SceneObject* parent = SceneObject::Create("parent");
    parent->SetLocalPosition({10, 0, 0});
    parent->SetLocalAngles({0, 90, 0});
    parent->SetLocalScale({2, 2, 2});
    SceneObject* mirror = SceneObject::Create("mirror", parent);
    mirror->SetLocalScale({-1, 1, 1});

    SceneObject* child = SceneObject::Create("child");
    child->SetLocalPosition({0, 3, 4});
    child->SetLocalAngles({0, 30, 0});
    // Without a mode the world pose stays, although this parent is turned, scaled and mirrored.
    child->SetParent(mirror);
    EXPECT_TRUE(Near(child->Position(), {0, 3, 4}));
    EXPECT_TRUE(Near(child->Angles(), {0, 30, 0}));
    // Turned by 30 degrees, one step forward is (sin 30, 0, cos 30) = (0.5, 0, 0.866), added to
    // the position (0, 3, 4).
    EXPECT_TRUE(Near(child->ToWorld({0, 0, 1}), {0.5f, 3, 4.866f}));
    EXPECT_TRUE(Near(child->ToLocal(child->ToWorld({1, 2, 3})), {1, 2, 3}));

    const Vec3 local = child->LocalPosition();
    child->SetParent(parent, Attach::KeepLocal);
    EXPECT_TRUE(Near(child->LocalPosition(), local));
    child->SetParent(parent, Attach::Reset);
    EXPECT_TRUE(Near(child->Position(), {10, 0, 0}));
    EXPECT_TRUE(Near(child->WorldScale(), {2, 2, 2}));

    parent->SetParent(child);
    EXPECT_EQ(parent->Parent(), nullptr) << "a parent cannot go below its child";

    // Two moves after the child's position was last read: a world position kept from before would
    // show here as 10 or 11.
    parent->SetLocalPosition({11, 0, 0});
    parent->SetLocalPosition({12, 0, 0});
    EXPECT_TRUE(Near(child->Position(), {12, 0, 0}));

    // A world pose cannot be kept under a scale of zero, since that would mean dividing by it.
    parent->SetLocalScale({0, 0, 0});
    child->SetParent(nullptr);
    child->SetLocalScale(Vec3(1));
    child->SetParent(parent);
    EXPECT_EQ(child->LocalScale(), Vec3(1)) << "a parent that grows from nothing must not swallow its children";
    EXPECT_EQ(child->LocalPosition(), Vec3(0));
}

TEST_F(Transforms, ObjectsAreFoundByNameAndPath)
{
    SceneObject* a = SceneObject::Create("a");
    SceneObject* hidden = SceneObject::Create("x", a);
    hidden->SetActive(false);
    SceneObject* x = SceneObject::Create("x", a);
    SceneObject* y = SceneObject::Create("y", x);
    SceneObject* root = SceneObject::Create("y");

    EXPECT_EQ(a->FindChild("x"), hidden) << "inactive ones included";
    EXPECT_EQ(a->FindChild("x/y"), nullptr) << "the first match on each level counts";
    EXPECT_EQ(a->FindChild(""), a);
    // Find passes over inactive objects, unlike FindChild, so "a/x/y" works here. A leading slash
    // demands a top object, and "a/y" fails because no level may be left out.
    const std::pair<const char*, SceneObject*> cases[] = {
        {"x", x}, {"y", y}, {"/y", root}, {"a/x/y", y}, {"/a/x", x}, {"x/y", y}, {"/x", nullptr}, {"a/y", nullptr},
    };
    for (const auto& [path, object] : cases)
    {
        EXPECT_EQ(SceneObject::Find(path), object) << path;
    }
    hidden->MoveToEnd();
    EXPECT_EQ(a->FindChild("x/y"), y);
    EXPECT_EQ(y->Path(), "a/x/y");
}
