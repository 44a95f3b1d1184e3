/*
 * Checks what hangs over the city's buildings, namely titles and speech bubbles, and how the main
 * role and his pet make room for new models. Titles and bubbles are built below one host object
 * from a map of building types to world positions, and are read back as the names and texts that
 * are visible there. Which titles exist also depends on UIMainTitleRule, a shared instance that
 * keeps names and added titles beyond a single test. Changes to the positions are followed by a
 * step before the result is read.
 */
#include "WidgetTest.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "maincity/PetModel.h"
#include "maincity/UIMainCitySpeak.h"
#include "maincity/UIMainCityTitle.h"
#include "maincity/UIMainPlayerMgr.h"
#include "maincity/UIMainTitleRule.h"
#include "protocol/FashionService/FashionUsed.h"

using engine::SceneObject;

class CityTitles : public WidgetTest
{
protected:
    // Takes back what a test may have left in the shared rule, even when it ended early. It runs
    // after tests that added nothing as well.
    ~CityTitles() override
    {
        UIMainTitleRule::Instance().SetCareerTitleName(1, "");
        UIMainTitleRule::Instance().RemoveTitle(eCityType::SecretStore);
    }
    /// Where a title of the city's screen would stand.
    engine::Vec3 At(float x, float y) const { return root.ToWorld({x, y, 0}); }
    /// The names of what can be seen below the root.
    std::string Shown() const
    {
        std::string names;
        for (const SceneObject* child : root.Children())
        {
            // A space follows each name, the last one too, hence "Guild Shop " in the
            // expectations. The order is that of the children.
            names += child->IsActive() ? child->Name() + " " : "";
        }
        return names;
    }
    // Gives the first visible part in the order label, sprite, spriteTitle: a label's text,
    // otherwise the name of the sprite's picture. The result is empty when there is no such title
    // or none of its parts can be seen.
    std::string TitleOf(eCityType type) const
    {
        const SceneObject* title = root.FindChild(EnumName(type));
        for (const char* part : {"label", "sprite", "spriteTitle"})
        {
            if (title && IsShown(*title, part))
            {
                const auto* label = title->Get<engine::Label>(part);
                return label ? label->Text() : title->Get<engine::Sprite>(part)->SpriteName();
            }
        }
        return {};
    }

    SceneObject& root = Host("ui:Text");
};

TEST_F(CityTitles, StandOverTheBuildingsInSight)
{
    Sync({base, user});
    UIMainCityTitle titles(root, {{eCityType::Guild, At(-200, 0)}, {eCityType::Shop, At(100, 50)}});
    EXPECT_EQ(Shown(), "Guild Shop ");
    EXPECT_EQ(TitleOf(eCityType::Shop), "商店");
    EXPECT_NEAR(root.FindChild("Shop")->LocalPosition().x, 100, 0.1f);
    // Placed at 50 and shown at 70: the title is lifted by 20, while x stays as given.
    EXPECT_NEAR(root.FindChild("Shop")->LocalPosition().y, 70, 0.1f);

    RedPointManager::Instance().ExecuteEventWithType(RedPointType::HOME_WINDOW_STORE, {}, RedPointDataSyncType::ADD);
    EXPECT_TRUE(IsShown(root, "Shop/HotPoint"));
    EXPECT_FALSE(IsShown(root, "Guild/HotPoint"));
    Picture("CityTitles");

    // The map replaces the earlier one as a whole: Guild isn't in it and disappears, Arena is new.
    titles.UpdateAllPosition({{eCityType::Shop, At(0, 0)}, {eCityType::Arena, At(300, 0)}});
    Step();
    EXPECT_EQ(Shown(), "Shop Arena ");
    titles.UpdateAllPosition({{eCityType::Guild, At(0, 0)}});
    Step();
    EXPECT_EQ(Shown(), "Guild ");

    const auto trader = std::make_shared<MainTitleData>(MainTitleData{.cityType = eCityType::SecretStore});
    // A trader's title needs two things, an entry in the rule and a position. Below, taking the
    // entry away is enough to hide it, though its position was given.
    UIMainTitleRule::Instance().AddTitle(eCityType::SecretStore, trader);
    titles.UpdateAllPosition({{eCityType::SecretStore, At(0, 0)}});
    Step();
    EXPECT_EQ(Shown(), "SecretStore ");
    UIMainTitleRule::Instance().RemoveTitle(eCityType::SecretStore);
    Step();
    EXPECT_EQ(Shown(), "");
}

TEST_F(CityTitles, StatuesShowPictureAndNameByTurns)
{
    UIMainCityTitle titles(root, {{eCityType::CareerWarrior, At(0, 0)}, {eCityType::Shop, At(100, 0)}});
    EXPECT_EQ(Shown(), "Shop ") << "a statue of nobody has no title";
    UIMainTitleRule::Instance().SetCareerTitleName(1, "阿福");
    // With nothing in sight the titles are dropped, so the statue comes into sight afresh now that
    // it has a name.
    titles.UpdateAllPosition({});
    Step();
    titles.UpdateAllPosition({{eCityType::CareerWarrior, At(0, 0)}, {eCityType::Shop, At(100, 0)}});
    std::string seen = TitleOf(eCityType::CareerWarrior);
    // Nine readings in all, the first before any time has passed. The name stands at 0 to 3
    // seconds, since 3 isn't yet later than 3; the turn comes at 4 and the next one at 8.
    for (int32_t i = 0; i < 8; ++i)
    {
        Step(1);
        titles.UpdateStatusTitlePic();
        seen += " " + TitleOf(eCityType::CareerWarrior);
    }
    EXPECT_EQ(seen, "阿福 阿福 阿福 阿福 StrAlex StrAlex StrAlex StrAlex 阿福")
        << "later than 3 seconds after the last turn";
    EXPECT_EQ(TitleOf(eCityType::Shop), "商店");
}

TEST_F(CityTitles, PicturesOfClosedBuildingsAreGrey)
{
    using Table = CONFIG_mainCity::title;
    // The table is shared by the whole program. Two rows replace it here, and the last line
    // unloads them so that later tests don't work with them.
    Table::UnLoad();
    Table::Load("key,Remarks,cityType,titleName,picture,picturePath,show,offsetX,offsetY\n"
                "103,,103,商店,1,shop_name,1,0,0\n"
                "109,,109,,1,statue,1,0,0\n");
    Sync({Base("me", 100001, 2), user});
    UIMainCityTitle titles(root, {{eCityType::Shop, At(0, 0)}, {eCityType::CareerWarrior, At(200, 0)}});
    EXPECT_EQ(TitleOf(eCityType::Shop), "shop_name");
    EXPECT_EQ(TitleOf(eCityType::CareerWarrior), "statue") << "nobody has been worshipped yet";
    // Kept across the change of level: the same sprite has to turn white, not a new one.
    const auto* picture = root.Get<engine::Sprite>("Shop/sprite");
    EXPECT_LT(picture->GetColor().r, 0.5f);

    Sync({Base("me", 100001, 60)});
    titles.UpdateTitleEnableState();
    EXPECT_EQ(picture->GetColor(), engine::Color::White());
    Table::UnLoad();
}

TEST_F(CityTitles, BubblesComeAndGo)
{
    UIMainCitySpeak speak(root, {{eCityType::Arena, At(0, 0)}});
    EXPECT_EQ(Shown(), "") << "first a pause";
    float pause = 0;
    // The limit of 60 ends the loop if no bubble ever comes; the check for at most 24 then fails.
    while (Shown().empty() && pause < 60)
    {
        StepFor(1);
        pause += 1;
    }
    EXPECT_GE(pause, 12);
    EXPECT_LE(pause, 24);
    const std::string text = UiDriver::Text("Host/Part/PART_SpeakBubble(Clone)/Label");
    // Either remark may be chosen, so both are accepted.
    EXPECT_TRUE(text == "谁敢与我一战？" || text == "排名奖励每晚发放。") << text;
    Picture("Bubble");
    StepFor(4.1f);
    EXPECT_EQ(Shown(), "");

    // Longer than the longest pause of 24 seconds, so the bubbles are well under way again when
    // the arena goes out of sight.
    StepFor(25);
    speak.UpdateSpeakItems({});
    // Thirty seconds also exceed the longest pause, so a bubble still planned would show up in
    // here.
    for (int32_t i = 0; i < 30; ++i)
    {
        EXPECT_EQ(Shown(), "") << "nobody sees the arena any more";
        StepFor(1);
    }
}

TEST_F(CityTitles, MainRoleAndPetGiveWayToNewModels)
{
    std::string events;
    RemovalActions listening;
    for (const char* const name : {"DeleteMainRole", "DeleteMainPet"})
    {
        // name is captured by value, as the loop variable is gone when the event comes.
        listening += UIEventMgr::Register(name, [&events, name] { events += std::string(name) + " "; });
    }
    Sync({base, user});
    UIMainPlayerMgr::RefreshMainRoleModel();
    EXPECT_EQ(events, "") << "there is none yet";
    const engine::Ref<SceneObject> first = UIMainPlayerMgr::Instance().GetMainRoleModule();
    EXPECT_EQ(first->Name(), "MainRoleModel");
    EXPECT_EQ(UIMainPlayerMgr::Instance().GetMainRoleModule(), first.Get());
    UIMainPlayerMgr::RefreshMainRoleModel();
    EXPECT_EQ(events, "DeleteMainRole ");
    // The old model is announced as deleted at once but goes with the next step, after which the
    // Ref turns false.
    Step();
    EXPECT_FALSE(first);
    SceneObject* const role = UIMainPlayerMgr::Instance().GetMainRoleModule();
    ASSERT_TRUE(role);
    events.clear();

    FashionUsed fashion;
    fashion.PetId = 900003;
    PetModel pet;
    pet.UpdatePetModelAndFollowTarget(&fashion, role);
    ASSERT_TRUE(pet.PetGO());
    // Returns whether the model was replaced, so the same PetId gives false and raises no
    // DeleteMainPet.
    EXPECT_FALSE(pet.UpdatePetModel(&fashion)) << "it is the same one";
    pet.PlayAction(true, true);
    EXPECT_TRUE(pet.PetGO()->GetInSubtree<engine::Animator>()->Current().Is("show"));
    fashion.PetId = 900005;
    EXPECT_TRUE(pet.UpdatePetModel(&fashion));
    EXPECT_EQ(events, "DeleteMainPet ");
    // Without a role to follow the pet is removed, which raises the event a second time.
    pet.UpdatePetModelAndFollowTarget(&fashion, nullptr);
    EXPECT_FALSE(pet.PetGO());
    EXPECT_EQ(events, "DeleteMainPet DeleteMainPet ");
}
