/*
 * Checks how heroes are drawn, first as flat head icons and then as 3D models on a RoleModel
 * stage. HeroIcons syncs a player, his main role, a second hero and a weapon; HeroModels builds on
 * that and adds a view to hold the stages. Models are told apart by the names of their objects and
 * by child objects such as "magic", "pet" and "wing". Stages and pooled models are used again
 * within a case, because what one model wore must not stay on the next. Pictures are taken where
 * names alone would not show a mistake.
 */
#include "engine/anim/Animator.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Camera.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionMgr.h"
#include "hero/models/ModelCreater.h"
#include "hero/models/RoleModel.h"
#include "hero/models/RoleModelView.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "lineup/ArmyInfo.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "support/PlayerTest.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

class HeroIcons : public PlayerTest
{
protected:
    HeroIcons()
    {
        // The main role's record carries the user's own id, "me", and this is what ties model
        // 100001 to the player. The second hero has an id of his own.
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1,"headImage":"head_1_1"})"},
              Base("me", 100001, 12, 2),
              Base("h", 201001, 30, 4),
              {DataSyn::USER_MAGIC, R"({"id":"w","modelId":602001,"count":1})"}});
    }
    PartRoleHeadIcon* Add()
    {
        auto* icon = PartRoleHeadIcon::CreateHeadIcon(Views().Roots().Of(UIViewType::Normal));
        // Each icon stands 130 to the right of the one before, so a picture shows them side by
        // side: the first at -580 + 130 = -450, the second at -320.
        icon->Owner()->SetLocalPosition({m_x += 130, 0, 0});
        return icon;
    }
    static bool IsShown(const PartRoleHeadIcon& icon, const char* part)
    {
        return icon.Owner()->FindChild(part)->IsActive();
    }
    static int32_t Stars(const PartRoleHeadIcon& icon)
    {
        int32_t count = 0;
        for (const SceneObject* star : icon.Owner()->FindChild("Stars")->Children())
        {
            // IsActive adds 1 or 0, so stars that are there but hidden do not count.
            count += star->IsActive();
        }
        return count;
    }

private:
    float m_x = -580;
};

TEST_F(HeroIcons, HeadsShowWhoItIs)
{
    PartRoleHeadIcon* hero = Add();
    hero->SetData(*GameData::Instance().GetHeroByUUId("h"));
    EXPECT_EQ(hero->RoleId(), "h");
    EXPECT_EQ(Stars(*hero), 4);
    EXPECT_TRUE(IsShown(*hero, "Level"));
    std::string clicked;
    hero->m_IconOnClick = [&](const std::string& role) { clicked = role; };
    UiDriver::Click(*hero->Owner());
    EXPECT_EQ(clicked, "h");

    PartRoleHeadIcon* unknown = Add();
    // The player does not own this hero, so the id is made from the model with "_1" behind it, and
    // there is no level to show.
    EXPECT_TRUE(unknown->SetDataByModerId(204001));
    EXPECT_EQ(unknown->RoleId(), "204001_1");
    EXPECT_FALSE(IsShown(*unknown, "Level"));
    unknown->isGray(true);

    PartRoleHeadIcon* player = Add();
    player->ShowHeadImage(Player());
    EXPECT_TRUE(player->Owner()->Get<engine::Picture>("Icon")->MainTexture());

    PeakArenaService::ArenaInfo info;
    info.set_headimage("no such portrait");
    info.set_qualityid("3_2");
    PartRoleHeadIcon* rival = Add();
    // Gives the icon a picture first, so that the check below fails if an unknown portrait leaves
    // the old one standing.
    rival->ShowHeadImage(Player()); // who stood there before
    rival->SetData(info);
    log.Clear(); // the tables lack it
    EXPECT_FALSE(rival->Owner()->Get<engine::Picture>("Icon")->MainTexture());

    PartRoleHeadIcon* defender = Add();
    // Nine stars are more than the icon has room for, and it stops at 7. A life of 0 brings up the
    // "deth" part.
    defender->SetDataForGroupSecret(
        {.headImage = "Head/head_202001", .qualityId = "2_4", .starLevel = 9, .level = 60, .life = 0, .energy = 0.4f});
    EXPECT_EQ(Stars(*defender), 7);
    EXPECT_TRUE(IsShown(*defender, "deth"));

    PartRoleHeadIcon* enemy = Add();
    ArmyHeroSimple army;
    army.modeId = 205001;
    army.starLevel = 3;
    army.qualityId = "5_6";
    army.level = 41;
    enemy->SetData(army, "雷震子", "胜");
    enemy->Selected(true);
    enemy->SetRedPointState(true);

    PartRoleHeadIcon* secret = Add();
    secret->SetData("203001_1");
    // Must come after SetData, because setting a hero shows the icon again and takes the question
    // mark away, as the case checks further down.
    secret->ShowUnKnowSprite();
    EXPECT_FALSE(IsShown(*secret, "Icon"));
    Picture("HeadIcons");

    EXPECT_TRUE(secret->SetData("203001_1")) << "found out";
    EXPECT_FALSE(IsShown(*secret, "QueMark"));
    // An id without a row is refused and logs one error. The log was cleared earlier, so the count
    // covers just this call.
    EXPECT_FALSE(secret->SetData("7_1"));
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
    enemy->Recycle();
    EXPECT_FALSE(Add()->m_IconOnClick);
}

// Adds a message view for the stages to stand behind, and a short way to name what stands on a
// stage.
class HeroModels : public HeroIcons
{
protected:
    HeroModels() { view = UIMsgTips::Show("模型"); }
    /// Puts the stage behind the view, as screens do.
    void Show(RoleModel& stage) { view->Add3DModelToBackGround(stage.GetModelRoot()); }
    static std::string NameOf(const RoleModel& stage)
    {
        const SceneObject* model = stage.GetModelGO();
        // The first six characters of the object's name are the model id, so anything added behind
        // them does not matter. A "magic" child is the weapon: 100001 with one reads "100001
        // armed".
        return model ? model->Name().substr(0, 6) + (model->FindChild("magic") ? " armed" : "") : "none";
    }

    UIMsgTips* view = nullptr;
};

TEST_F(HeroModels, TheRightOneStandsThere)
{
    RoleModel stage(EModelSetting::Role);
    Show(stage);
    // The second round asks for models that were already shown and replaced, where a weapon left
    // on or missing would come to light.
    for (int i = 0; i < 2; ++i)
    {
        stage.CreateMainRoleModel(false, true, true);
        EXPECT_EQ(NameOf(stage), "100001 armed");
        Picture("MainRoleModel");
        stage.CreateModel(201001, false, true);
        EXPECT_EQ(NameOf(stage), "201001");
    }
    stage.PlayEffect1();
    stage.PlayEffect2();
    StepFor(0.7f);
    Picture("HeroModel");
    // With the 0.7 seconds before, 2.2 in all, after which the effect has to have switched itself
    // off.
    StepFor(1.5f);
    EXPECT_FALSE(stage.GetModelRoot()->FindChild("fx_Hero_01")->IsActive());

    // Asked for by plain model id, the main role still gets his weapon, and the hero after him
    // must not inherit it.
    stage.CreateModel(100001, false, true);
    EXPECT_EQ(NameOf(stage), "100001 armed") << "the main role by his own model";
    stage.CreateModel(201001, false, true);
    EXPECT_EQ(NameOf(stage), "201001");
}

TEST_F(HeroModels, ActAndStandAgain)
{
    SceneObject* area = SceneObject::Create("area", Views().Roots().Of(UIViewType::Normal));
    RoleModel stage(EModelSetting::Role, area);
    Show(stage);
    stage.CreateModel(201001, false, false);
    auto& animator = *stage.GetModelGO()->Get<engine::Animator>();
    EXPECT_TRUE(animator.Current().Is("stand"));
    auto& touches = engine::EventListener::Get(*area);
    touches.onClick(*area);
    EXPECT_TRUE(animator.Current().Is("show"));
    // Just past the end of the clip, so that the change back to "stand" has taken place.
    StepFor(animator.Current().length + 0.1f);
    EXPECT_TRUE(animator.Current().Is("stand"));

    const float before = stage.GetModelParent()->LocalAngles().y;
    touches.onDrag(*area, {-3, 0});
    // The remainder brings the difference into -180 to 180, so a turn across the full circle still
    // counts right: from 355 to 5 gives -350, which becomes 10.
    EXPECT_NEAR(std::remainder(stage.GetModelParent()->LocalAngles().y - before, 360), 10, 0.01);
    // This drag turns the model back by the same 10 degrees, though it is longer and runs along
    // the other axis.
    touches.onDrag(*area, {0, 5});
    EXPECT_NEAR(std::remainder(stage.GetModelParent()->LocalAngles().y - before, 360), 0, 0.01);
}

TEST_F(HeroModels, WearWhatTheSetSays)
{
    RoleModel stage(EModelSetting::OtherRole);
    Show(stage);
    const auto fashion = std::make_shared<FashionUsed>();
    fashion->PetId = 900003;
    // Weapon and pet come from the data given here, not from the player's own records.
    stage.CreateModel({.modelId = 101002, .fashionUsed = fashion, .magicId = 602002, .gender = eSex::women},
                      eCareerType::SwordsMan);
    EXPECT_EQ(NameOf(stage), "101002 armed");
    EXPECT_TRUE(stage.GetModelParent()->FindChild("pet"));
    Picture("OtherPlayerModel");
    // A plain model on the same stage must lose both the pet and the weapon of the one before.
    stage.CreateModel(202001, false, false);
    EXPECT_FALSE(stage.GetModelParent()->FindChild("pet"));
    EXPECT_EQ(NameOf(stage), "202001");
}

TEST_F(HeroModels, TryOnWhatTheyDontWear)
{
    RoleModel stage(EModelSetting::Fashion, nullptr, true);
    Show(stage);
    const auto pet = [&stage] { return stage.GetModelParent()->FindChild("pet") != nullptr; };
    const auto set = std::make_shared<FashionUsed>();
    set->SuitId = 900001;
    set->PetId = 900003;
    RoleModelCreationData data{.modelId = 202001, .fashionUsed = set, .magicId = 602002};
    // The suit replaces the body: 202001 is asked for, but 411001 stands there.
    stage.PutOnFashionAndPetWithDefault(data, eCareerType::Warrior);
    EXPECT_EQ(NameOf(stage), "411001 armed") << "in the suit";
    EXPECT_TRUE(pet());
    // The data shares this set, so the change reaches it too. Without a suit the hero's own body
    // returns, while the pet is still named in the set.
    set->SuitId.reset();
    stage.tryFashion(data, eCareerType::Warrior);
    EXPECT_EQ(NameOf(stage), "202001 armed") << "with the main role's weapon";
    EXPECT_TRUE(pet()) << "it stays";
    // With no set and weapon 0 there is nothing to put on, and what was tried on before has to
    // come off.
    data.fashionUsed = nullptr;
    data.magicId = 0;
    stage.PutOnFashionAndPetWithDefault(data, eCareerType::Warrior);
    EXPECT_EQ(NameOf(stage), "202001");
    EXPECT_FALSE(pet());

    const SceneObject* camera = stage.GetModelRoot()->FindChild("ModelCamera");
    // Noted before the pet is shown, since showing it moves this same camera.
    const engine::Vec3 forRoles = camera->LocalPosition();
    // Here the pet stands alone as the stage's model and not beside a hero.
    stage.ShowPetModel(*set, true, true);
    EXPECT_EQ(NameOf(stage), "401001");
    EXPECT_NE(camera->LocalPosition(), forRoles);
    stage.AdjustFashionCamera();
    EXPECT_EQ(camera->LocalPosition(), forRoles);
}

TEST_F(HeroModels, StandBeforeAPictureThatFillsEveryScreen)
{
    for (const auto key :
         {EModelSetting::Career, EModelSetting::Role, EModelSetting::OtherRole, EModelSetting::Fashion})
    {
        RoleModel stage(key, nullptr, key == EModelSetting::Fashion);
        Show(stage);
        const auto* const camera = stage.GetModelRoot()->Get<engine::Camera>("ModelCamera");
        const auto* const picture =
            UIUtility::FindDeepChild(stage.GetModelRoot(), "texture")->Get<engine::MeshRenderer>();
        // Width to height runs from about 1.33 (1024 x 768) over 1.78 to 2.17 (1386 x 640), so
        // both the height and the width of the picture are put to the test.
        for (const auto& [width, height] : {std::pair(1138, 640), {1386, 640}, {1024, 768}})
        {
            engine::App::SetScreenSize(width, height);
            Step();
            const engine::Vec3 low = camera->WorldToViewport(picture->WorldBounds().Min());
            const engine::Vec3 high = camera->WorldToViewport(picture->WorldBounds().Max());
            // The viewport runs from 0 to 1 on both axes, so the picture fills the screen when its
            // low corner is at or below 0 and its high corner at or above 1.
            EXPECT_TRUE(low.x <= 0 && low.y <= 0 && high.x >= 1 && high.y >= 1)
                << EnumName(key) << " at " << width << " x " << height;
        }
        // The size belongs to the whole application and would otherwise carry over to the next
        // stage and the next case.
        engine::App::SetScreenSize(1138, 640);
    }
}

TEST_F(HeroModels, OnlyTheMainRoleWearsHisWings)
{
    const auto worn = std::make_shared<FashionUsed>();
    worn->WingId = 900002;
    // The wings are set in the player's own fashion data, and no set is passed with the models
    // below.
    FashionMgr::FashData().fashionUsed = worn;
    auto* stand = SceneObject::Create("stand", view->Owner())->GetOrAdd<RoleModelView>();
    // One stand is used for all three, so the hero in between must lose the wings and the main
    // role must get them back.
    for (const auto& [model, hasWings] : {std::pair(100001, true), {201001, false}, {100001, true}})
    {
        stand->CreateModelWithoutCfg(model, {});
        EXPECT_EQ(SceneObjectExtension::FindChildRecursive(stand->Owner(), "wing") != nullptr, hasWings) << model;
    }
}

TEST_F(HeroModels, ComeBackFromThePoolWithEmptyHands)
{
    engine::Ref<SceneObject> model = ModelCreater::CreatModelFromPool(nullptr, 202001);
    ModelCreater::CreateMagicModel(model.Get(), 602001);
    EXPECT_TRUE(model->FindChild("magic"));
    // Weapon 0 takes away the one in hand.
    ModelCreater::CreateMagicModel(model.Get(), 0);
    EXPECT_FALSE(model->FindChild("magic"));
    // Armed again, so that the return to the pool has both a weapon and a pet to strip.
    ModelCreater::CreateMagicModel(model.Get(), 602001);
    FashionUsed worn;
    worn.PetId = 900003;
    // Without a pet here, its absence at the end would prove nothing.
    ASSERT_TRUE(ModelCreater::CreatePet(&worn, model.Get(), ViewID::MainView));
    // Returning also empties the caller's reference, so the model cannot be used by mistake while
    // it lies in the pool.
    ModelCreater::ReturnToModelPool(model);
    EXPECT_FALSE(model);
    model = ModelCreater::CreatModelFromPool(nullptr, 202001);
    EXPECT_FALSE(model->FindChild("magic"));
    EXPECT_FALSE(model->FindChild("pet"));

    // An unknown id still yields an object, so callers need not expect null, and it is logged
    // once. That error is wanted here and is cleared at the end.
    EXPECT_TRUE(ModelCreater::CreatModelFromPool(nullptr, 5)) << "something empty";
    EXPECT_EQ(log.Count("[Creator] CreateModel Error modelId : 5"), 1);
    log.Clear();
}
