/*
 * Checks how a set of worn fashions turns into models, wings, pets and the mark beside a name. The
 * fixture syncs a main role into the client, and the lookups fall back on it where a caller leaves
 * out sex, career or model. Each test fills the shared set and passes it to the helpers.
 */
#include "engine/ui/Pictures.h"
#include "fashion/FashionHelperExt.h"
#include "protocol/FashionService/FashionUsed.h"
#include "support/PlayerTest.h"
#include "tables/fashion/PetTables.h"

/// The main role is a warrior, a man with model 100001.
class FashionLookups : public PlayerTest
{
protected:
    FashionLookups()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1,"headImage":"head_1_1"})"},
              {DataSyn::ROLE_BASE_ITEM, R"({"id":"me","modeId":100001,"level":12,"careerType":1,"qualityId":"1_1"})"}});
    }
    FashionUsed set;
};

TEST_F(FashionLookups, ASuitDressesItsWearerAndNothingLeavesHimAsHeIs)
{
    using namespace FashionHelperExt;
    // No suit and suit 0 mean the same. The given model then stays, and with model 0 the main
    // role's own 100001 is taken, whatever sex and career were passed.
    for (const std::optional<int32_t> none : {std::optional<int32_t>(), std::optional<int32_t>(0)})
    {
        set.SuitId = none;
        EXPECT_EQ(GetSuitModelId(&set), 0);
        EXPECT_EQ(GetMainRoleModelId(&set, eSex::women, eCareerType::Priest, 100002), 100002);
        EXPECT_EQ(GetMainRoleModelId(&set, eSex::women, eCareerType::Priest, 0), 100001);
    }
    set.SuitId = 900001;
    // Without career and sex those of the main role count, which gives the man's model 411001. For
    // a priestess the same suit is 412001.
    EXPECT_EQ(GetSuitModelId(&set), 411001);
    EXPECT_EQ(GetSuitModelId(&set, eCareerType::Priest, eSex::women), 412001);
    EXPECT_EQ(GetMainRoleModelId(&set, eSex::women, eCareerType::Priest, 100002), 412001);
    EXPECT_EQ(GetSuitModelId(nullptr), 0);
}

TEST_F(FashionLookups, WingsAndPetsLookTheSameOnEveryone)
{
    using namespace FashionHelperExt;
    EXPECT_EQ(GetWingModelID(900002).modelId, 421001);
    EXPECT_EQ(GetWingModelID(900002).actionName, "idle");
    EXPECT_EQ(GetWingModelID(900001).modelId, 0) << "a suit has no look for everyone";
    EXPECT_EQ(GetWingModelID(900001).actionName, "");
    // Without a pet in the set there is no configuration, so callers have to check the result
    // before they use it.
    EXPECT_FALSE(GetPetModelCfg(&set));
    set.PetId = 900003;
    ASSERT_TRUE(GetPetModelCfg(&set));
    EXPECT_EQ(GetPetModelCfg(&set)->ModelID, 401001);
}

TEST_F(FashionLookups, TheMarkOfASuitStandsBehindTheName)
{
    engine::Ref<engine::SceneObject> icon = engine::SceneObject::Create("mark", nullptr);
    auto* sprite = icon->GetOrAdd<engine::Sprite>();
    sprite->SetSize(31, 20);
    icon->SetLocalPosition({1, 2, 3});
    set.SuitId = 900004;
    // The mark only moves sideways: x goes from 1 to 130, while y and z stay at 2 and 3.
    FashionHelperExt::SetUserFashionIcon(icon.Get(), &set, eSex::men, 100);
    EXPECT_TRUE(icon->IsActive());
    EXPECT_EQ(sprite->SpriteName(), "suit_mark_2");
    EXPECT_EQ(icon->LocalPosition(), engine::Vec3({130, 2, 3}));

    // Without a suit the mark is hidden, not destroyed. It has no parent, so the test has to
    // destroy it itself.
    set.SuitId.reset();
    FashionHelperExt::SetUserFashionIcon(icon.Get(), &set, eSex::men);
    EXPECT_FALSE(icon->IsActive());
    icon->Destroy();
}
