/*
 * Loads models from the pool and checks that battles can use them: bones, clips, distinct
 * outlines, and the places of wings and weapon. The fixture brings a camera that draws over
 * everything else on a plain background. Tests put models before it, step a frame, and then read
 * pixels, compare transforms or take a picture.
 */
#include "battle/actions/CharactorClipsMgr.h"
#include "battle/units/MonsterTables.h"
#include "core/Pools.h"
#include "engine/anim/Animator.h"
#include "engine/render/Display.h"
#include "engine/scene/Camera.h"
#include "support/ViewTest.h"
#include "util/Numbers.h"

#include <SDL.h>
#include <algorithm>
#include <fmt/format.h>
#include <vector>

using engine::Animator;
using engine::SceneObject;
using engine::Vec3;

namespace
{

constexpr int32_t Heroes[] = {201001, 202001, 203001, 204001, 205001};
constexpr int32_t Monsters[] = {301001, 302001, 303001, 309001};
constexpr int32_t Others[] = {100001, 100002, 100003, 100004, 100005, 101001, 101002, 101003,
                              101004, 101005, 411001, 411002, 411003, 411004, 412001, 412002,
                              412003, 412004, 501001, 502001, 401001, 401002, 401003};

// Take("Role", 100002) loads Assets/Prefab/Model/Role/100002.prefab. If the pool has no such
// model, an empty object stands in, so the test reports missing bones instead of following a null
// pointer.
SceneObject* Take(const std::string& folder, int32_t id, SceneObject* parent = nullptr)
{
    SceneObject* const model =
        Pools::CreateFromModelPool(fmt::format("Assets/Prefab/Model/{}/{}.prefab", folder, id), parent);
    return model ? model : SceneObject::Create("missing", parent);
}

// Searches at any depth and returns the first object of that name, or null.
SceneObject* FindBelow(SceneObject& top, const std::string& name)
{
    const std::vector<SceneObject*> all = top.Subtree();
    const auto found = std::find_if(all.begin(), all.end(), [&](SceneObject* each) { return each->Name() == name; });
    return found == all.end() ? nullptr : *found;
}

} // namespace

/// The models of heroes, monsters and what they wear, before a camera of their own that covers all else.
class ModelsTest : public ViewTest
{
protected:
    ModelsTest()
    {
        camera->depth = 100;
        camera->clearMode = engine::ClearMode::SolidColor;
        // OutlineOf depends on this color: red 0.5 and blue 0.66 come out as about 128 and 168 of
        // 255. Change both together.
        camera->backgroundColor = {0.5f, 0.58f, 0.66f, 1};
        camera->fieldOfView = 30;
        LookFrom(6);
    }
    // Removed at once, or its high depth would cover what later tests draw.
    ~ModelsTest() override { camera->Owner()->DestroyAtOnce(); }

    void LookFrom(float distance)
    {
        camera->Owner()->SetPosition({0, 1.2f, -distance});
        camera->Owner()->LookAt({0, 0.9f, 0});
    }
    static void Place(SceneObject* model, float x, float turn)
    {
        model->SetPosition({x, 0, 0});
        model->SetLocalAngles({0, turn, 0});
    }
    /// Which pixels a model covers, standing in the middle.
    std::vector<bool> OutlineOf(int32_t id)
    {
        SceneObject* const model = Take("Role", id);
        Place(model, 0, 90);
        Step();
        const std::shared_ptr<SDL_Surface> pixels = engine::Display::Picture();
        std::vector<bool> covered;
        // Every second pixel of every second row is enough, a quarter of the picture. All outlines
        // are sampled alike, so equal indices mean equal places.
        for (int32_t y = 0; y < pixels->h; y += 2)
        {
            // Rows are pitch bytes apart, which may be more than four times the width.
            const auto* row = static_cast<const uint8_t*>(pixels->pixels) + y * pixels->pitch;
            for (int32_t x = 0; x < pixels->w; x += 2)
            {
                // Adds up how far red and blue are from the background; green is not looked at. A
                // pixel of 125 and 165 differs by 6 and counts as background, one of 120 and 160
                // differs by 16 and counts as covered.
                covered.push_back(std::abs(row[x * 4] - 128) + std::abs(row[x * 4 + 2] - 168) > 12);
            }
        }
        // Otherwise this model would still stand in the next outline.
        model->DestroyAtOnce();
        return covered;
    }

    engine::Camera* const camera = SceneObject::Create("camera")->Add<engine::Camera>();
};

/// As a monster or as a summon.
static bool HasEntrance(int32_t model)
{
    // Looks for "m_301001" among monsters and "301001_1" among summons. A model may be in neither
    // table, so both results are tested before use.
    const auto monster = MonsterHelper::Instance().GetCfg(fmt::format("m_{}", model));
    const auto summon = SummonHelper::Instance().GetCfg(fmt::format("{}_1", model));
    return (monster && monster->Enter > 0) || (summon && summon->Enter > 0);
}

TEST_F(ModelsTest, HaveTheBonesAndClipsThatBattlesAskFor)
{
    std::vector<int32_t> all(std::begin(Others), std::end(Others));
    all.insert(all.end(), std::begin(Heroes), std::end(Heroes));
    all.insert(all.end(), std::begin(Monsters), std::end(Monsters));
    for (const int32_t id : all)
    {
        SCOPED_TRACE(id);
        SceneObject* const model = Take("Role", id);
        for (const char* bone : {"upper", "bind_root", "bind_hp"})
        {
            EXPECT_TRUE(model->FindChild(bone)) << bone;
        }
        for (const char* bone : {"hit", "fx_01", "fx_02", "fx_03", "fx_04", "fx_lefthand", "fx_righthand", "wingpoint"})
        {
            EXPECT_TRUE(FindBelow(*model, bone)) << bone;
        }
        const Animator* const animator = model->Get<Animator>();
        // Stops the test here, since the clips below are read through this pointer.
        ASSERT_TRUE(animator);
        const std::vector<engine::AnimationClip> clips = animator->Clips();
        const auto has = [&](const std::string& name)
        { return std::any_of(clips.begin(), clips.end(), [&](const auto& clip) { return clip.name == name; }); };
        for (const char* clip : {"idle", "stand", "run", "hit", "die", "win", "show", "attack", "skill01", "skill02",
                                 "skill03", "loop", "release", "enter", "escape", "fightstand"})
        {
            EXPECT_TRUE(has(clip)) << clip;
        }
        // Holds in both directions: a model with an entrance needs the clip "hide", and one
        // without must not have it.
        EXPECT_EQ(has("hide"), HasEntrance(id)) << "who hides without an entrance never comes back";
        for (const std::string& clip : CharactorClipsMgr::GetById(ToText(id)))
        {
            EXPECT_TRUE(has(clip)) << "a unit that plays " << clip << " waits for its end";
        }
        model->DestroyAtOnce();
    }
}

// Compares silhouettes by the pixels two models share against those that either covers. With 900
// shared of 1200 the ratio is 0.75 and passes; 1000 of 1200 is 0.83 and fails.
TEST_F(ModelsTest, AreKnownByTheirOutlines)
{
    std::vector<std::pair<int32_t, std::vector<bool>>> outlines;
    for (const int32_t id : Heroes)
    {
        outlines.emplace_back(id, OutlineOf(id));
    }
    for (const int32_t id : Monsters)
    {
        outlines.emplace_back(id, OutlineOf(id));
    }
    for (size_t i = 0; i < outlines.size(); ++i)
    {
        // Stopping below i takes each pair once and never a model with itself: 36 pairs for nine
        // models.
        for (size_t j = 0; j < i; ++j)
        {
            size_t shared = 0;
            size_t either = 0;
            for (size_t pixel = 0; pixel < outlines[i].second.size(); ++pixel)
            {
                shared += outlines[i].second[pixel] && outlines[j].second[pixel];
                either += outlines[i].second[pixel] || outlines[j].second[pixel];
            }
            // A ratio says little about a few stray pixels, so the two must cover a fair area
            // first.
            EXPECT_GT(either, 1000u);
            EXPECT_LT(static_cast<double>(shared), 0.8 * static_cast<double>(either))
                << outlines[i].first << " looks like " << outlines[j].first;
        }
    }
}

TEST_F(ModelsTest, CarryWeaponAndWingsWhileTheyTurn)
{
    LookFrom(10);
    for (int32_t view = 0; view < 8; ++view)
    {
        SceneObject* const hero = Take("Role", 100002);
        // Eight copies stand from x -4.2 to 4.2, each turned 45 degrees further than the last.
        Place(hero, 1.2f * (static_cast<float>(view) - 3.5f), 180 + 45 * static_cast<float>(view));
        SceneObject* const wings = Take("Clothes", 421001, FindBelow(*hero, "wingpoint"));
        SceneObject* const weapon = Take("Role", 431001, hero);
        Step();
        // Measured in the hero's own space, so the same bounds hold for every turn; a negative z
        // is behind the back.
        const Vec3 back = hero->ToLocal(wings->Position());
        EXPECT_TRUE(back.y > 0.7f && back.y < 1.4f && back.z < 0) << back.y << " " << back.z;
        EXPECT_EQ(weapon->LocalPosition(), Vec3(0)) << "its own model says where it floats";
    }
    Picture("HeroTurns");
}

TEST_F(ModelsTest, StandSideBySide)
{
    LookFrom(11);
    float x = -4.7f;
    for (const int32_t id : Heroes)
    {
        // 110 and 250 degrees lie 70 to either side of 180, so heroes and monsters stand as mirror
        // images.
        Place(Take("Role", id), x, 110);
        x += 0.9f;
    }
    x += 0.5f;
    for (const int32_t id : {303001, 302001, 301001, 309001})
    {
        Place(Take("Role", id), x, 250);
        // The wider step after 301001 makes room for 309001, which comes next.
        x += id == 301001 ? 1.7f : 1.1f;
    }
    Step(0.5f);
    Picture("Fighters");
}
