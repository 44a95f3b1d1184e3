/*
 * Takes objects from the common, battle and model pools, gives them back and checks what the next
 * user finds: position, parent, layer, visibility and pose. The pools differ in what they reset
 * and where their objects rest, and each takes back only its own objects. One prefab serves nearly
 * all tests, and the pools are static, so the fixture empties them at the end. The last test
 * covers a small separate cache with a fixed limit.
 */
#include "core/Pools.h"

#include "core/ReusableComponent.h"
#include "core/SceneObjectCache.h"
#include "engine/anim/Animator.h"
#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/UIRoot.h"
#include "support/EngineTest.h"
#include "support/PackedAssets.h"
#include "support/UiDriver.h"

#include <gmock/gmock.h>

using engine::Ref;
using engine::SceneObject;
using engine::Vec3;

namespace
{

/// Widgets that forget what they showed.
class PooledWidget : public RecycleComponent
{
    COMPONENT(PooledWidget, RecycleComponent)

public:
    void OnGC() override { ++cleanings; }
    int32_t cleanings = 0;
};
COMPONENT_TYPE(PooledWidget) {}

const std::string Icon = "Assets/Icon.prefab";

} // namespace

class PoolsTest : public EngineTest
{
protected:
    PoolsTest()
    {
        // The prefab below names this component, so its type has to be registered before the text
        // is loaded.
        engine::ComponentType::Register(PooledWidget::StaticType());
        // Position, scale and the disabled collider differ from what a pool sets, so a reset can
        // be seen.
        PackedAssets::Pack({{Icon, R"(<Object name="Icon" position="1,2,3" scale="2,2,2">
                                          <BoxCollider enabled="false"/><Animator/><PooledWidget/><Object name="Below"/>
                                      </Object>)"}});
    }
    ~PoolsTest() override { Pools::ClearAllPool(); }

    const Ref<SceneObject> parent = SceneObject::Create("parent");
};

TEST_F(PoolsTest, ObjectsComeBackAsNew)
{
    parent->SetLayer(5);
    const Ref<SceneObject> icon = Pools::CreateFromCommonPool(Icon, parent.Get());
    ASSERT_TRUE(icon);
    EXPECT_TRUE(icon->IsActiveInHierarchy());
    EXPECT_EQ(icon->Parent(), parent.Get());
    EXPECT_EQ(icon->LocalPosition(), Vec3(0));
    EXPECT_EQ(icon->LocalScale(), Vec3(1));
    EXPECT_EQ(icon->FindChild("Below")->GetLayer(), 5);

    auto* widget = icon->Get<PooledWidget>();
    // Returning through the component is enough: the object is hidden, moved away from its parent
    // and cleaned once.
    widget->Recycle();
    EXPECT_FALSE(icon->IsActiveInHierarchy());
    EXPECT_EQ(widget->cleanings, 1);
    EXPECT_NE(icon->Parent(), parent.Get());

    icon->SetLocalPosition({7, 7, 7});
    EXPECT_EQ(Pools::CreateFromCommonPool(Icon), icon.Get());
    EXPECT_EQ(icon->LocalPosition(), Vec3(0));
    EXPECT_FALSE(icon->Parent());
    // The only resting object has just been taken, so another one must be made.
    EXPECT_NE(Pools::CreateFromCommonPool(Icon), icon.Get());
}

TEST_F(PoolsTest, BattleObjectsKeepTheirPlaceUnlessReset)
{
    // The third argument decides whether the object is shown, the fourth whether its place is
    // reset. Without a reset a new object keeps the prefab's 1,2,3.
    SceneObject* effect = Pools::CreateFromBattlePool(Icon, nullptr, false, false);
    EXPECT_FALSE(effect->IsActive());
    EXPECT_EQ(effect->LocalPosition(), Vec3(1, 2, 3));
    effect->SetLocalPosition({4, 0, 0});
    Pools::DeleteFromBattlePool(effect);
    parent->SetPosition({10, 0, 0});
    EXPECT_EQ(Pools::CreateFromBattlePool(Icon, parent.Get(), true, false), effect);
    // The local position is kept, not the one in the world: the parent stands at 10, and the
    // object is still at 4 relative to it.
    EXPECT_EQ(effect->LocalPosition(), Vec3(4, 0, 0));
    EXPECT_EQ(effect->Parent(), parent.Get());
    Pools::DeleteFromBattlePool(effect);
    EXPECT_EQ(Pools::CreateFromBattlePool(Icon, nullptr), effect);
    EXPECT_EQ(effect->LocalPosition(), Vec3(0));
}

TEST_F(PoolsTest, ModelsRestFarAwayAndStrangersAreDestroyed)
{
    const Ref<SceneObject> model = Pools::CreateFromModelPool(Icon);
    // The prefab has the collider disabled; the model pool enables it.
    EXPECT_TRUE(model->Get<engine::BoxCollider>()->IsEnabled());
    Pools::DeleteFromModelPool(model.Get());
    EXPECT_EQ(model->LocalPosition(), Vec3(10000));

    const Ref<SceneObject> stranger = Pools::CreateFromCommonPool(Icon);
    // The object belongs to the common pool, so the model pool destroys it instead of storing it.
    // This takes effect by the next step. Null is accepted and ignored.
    Pools::DeleteFromModelPool(stranger.Get());
    Step();
    EXPECT_TRUE(model);
    EXPECT_FALSE(stranger);
    Pools::DeleteFromModelPool(nullptr);
}

TEST_F(PoolsTest, AModelKeepsItsPoseWhileItIsHidden)
{
    const Ref<engine::AnimatorController> controller = new engine::AnimatorController;
    controller->layers = {{{{"stand", 1, true, {}}, {"idle", 1, true, {}}}, "stand"}};
    parent->SetActive(false);
    SceneObject* const model = Pools::CreateFromModelPool(Icon, parent.Get());
    auto* const animator = model->Get<engine::Animator>();
    animator->SetController(controller.Get());
    animator->Play("idle");
    parent->SetActive(true);
    EXPECT_EQ(animator->Current().name, "idle") << "asked for before its window was shown";
    parent->SetActive(false);
    parent->SetActive(true);
    EXPECT_EQ(animator->Current().name, "idle") << "another window has hidden it";

    // Covers both ways of reuse, under a shown and under a hidden parent. Hiding keeps the pose
    // "idle", but going through the pool must bring back "stand", the default state, even if the
    // parent is shown only afterwards.
    for (const bool isShown : {true, false})
    {
        animator->Play("idle");
        Pools::DeleteFromModelPool(model);
        parent->SetActive(isShown);
        ASSERT_EQ(Pools::CreateFromModelPool(Icon, parent.Get()), model);
        parent->SetActive(true);
        EXPECT_EQ(animator->Current().name, "stand") << "whoever gets it next finds it as new";
    }
}

TEST_F(PoolsTest, AnObjectHearsOfTheReleaseBeforeItGoesBackAndMayEndThen)
{
    const Ref<SceneObject> icon = Pools::CreateFromModelPool(Icon, engine::UIRoot::Create()->Owner());
    // Made large so that the pointer surely hits it. The button is still down when the object is
    // returned, so the pool's release calls onPress with false, and the handler destroys the
    // object in the middle of the return.
    icon->Get<engine::BoxCollider>()->size = Vec3(100);
    engine::EventListener::Get(*icon).onPress = [](SceneObject& object, bool isPressed)
    {
        if (!isPressed)
        {
            object.DestroyAtOnce();
        }
    };
    UiDriver::MoveTo(UiDriver::PointOf(*icon));
    engine::Input::PushButton(true);
    Step();
    Pools::DeleteFromModelPool(icon.Get());
    EXPECT_FALSE(icon);
}

TEST_F(PoolsTest, PreloadingMakesCopiesOnce)
{
    const auto copies = [] { return SceneObject::FindAll<PooledWidget>().size(); };
    const size_t before = copies();
    // ALL names no single pool, and an empty or unknown path has nothing to copy; none of the
    // three calls may leave an object behind.
    Pools::Preload(PoolType::ALL, Icon, 3);
    Pools::Preload(PoolType::BATTLE_POOL, "", 3);
    Pools::Preload(PoolType::BATTLE_POOL, "Assets/Missing.prefab", 3);
    EXPECT_EQ(copies(), before);
    Pools::Preload(PoolType::BATTLE_POOL, Icon, 3);
    // A path already preloaded is not filled up to the larger number: 3 copies remain, not 8.
    Pools::Preload(PoolType::BATTLE_POOL, Icon, 8);
    const size_t preloaded = copies();
    EXPECT_EQ(preloaded, before + 3);
    const Ref<SceneObject> used = Pools::CreateFromBattlePool(Icon);
    EXPECT_EQ(copies(), preloaded);
    EXPECT_FALSE(Pools::CreateFromBattlePool("Assets/Missing.prefab"));

    Pools::ClearAllPool();
    Step();
    // Clearing also destroys objects that are in use, not just the resting ones.
    EXPECT_FALSE(used);
    EXPECT_TRUE(Pools::CreateFromBattlePool(Icon));
}

TEST_F(PoolsTest, ACacheKeepsAFewCopies)
{
    SceneObjectCache cache(*parent, 2);
    std::vector<Ref<SceneObject>> objects;
    for (int i = 0; i < 3; ++i)
    {
        objects.emplace_back(cache.GetItemFromPool());
    }
    for (const Ref<SceneObject>& object : objects)
    {
        cache.PutItemToPool(*object);
    }
    // The cache holds 2, so the third object returned is destroyed at once.
    EXPECT_FALSE(objects[2]);
    EXPECT_FALSE(objects[1]->IsActive());
    // An object may end while it rests in the cache; the next request has to skip it and hand out
    // the living one.
    objects[0]->DestroyAtOnce();
    EXPECT_EQ(cache.GetItemFromPool(), objects[1].Get());
    EXPECT_TRUE(objects[1]->IsActive());
}
