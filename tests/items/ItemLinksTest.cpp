/*
 * Checks what the game says of an item: the counts and marks in tips, the links sent in the chat,
 * the small tip beside an icon and the lists of places where an item is found. Records go in
 * through Sync first, because many of these texts depend on what the player owns. Tips open in the
 * shared Views, so a test has to close one before it can tell whether the next click opens
 * another.
 */
#include "engine/ui/Label.h"
#include "items/CommonTipsFactory.h"
#include "items/ItemGainCfg.h"
#include "items/ItemSources.h"
#include "items/links/HeroHyperLink.h"
#include "items/links/ItemHyperLink.h"
#include "items/screens/ItemGainLogic.h"
#include "items/screens/PartEquipGainInfo.h"
#include "items/screens/UIItemTips.h"
#include "items/widgets/PartItemCompose.h"
#include "support/PlayerTest.h"
#include "ui/UICommonTipsView.h"
#include "ui/UIPoolManager.h"

#include <gmock/gmock.h>

using engine::SceneObject;

/// What tips, links and lists of sources say of an item.
class AboutItems : public PlayerTest
{
protected:
    // Only for items that have an info: the result is used unchecked, and it is empty for a hero
    // the player doesn't own.
    static std::string CountOf(int32_t item) { return CommonTipsFactory::GetItemBaseInfo(item)->count; }
};

TEST_F(AboutItems, TipsCountForTheNextThing)
{
    Sync({Stack(702001, 3), Stack(704001, 4), Stack(801001, 5)});
    // Pieces are counted against the ten that make a whole, while the pill below shows just what
    // is owned.
    EXPECT_EQ(CountOf(702001), "(3/10)");
    EXPECT_EQ(CountOf(801001), "拥有：5");
    // Kept for later, as the same call answers differently once the hero is there. Just the owned
    // 4 is checked, so the number needed may change in the tables.
    const std::string toSummon = CountOf(704001);
    EXPECT_THAT(toSummon, testing::StartsWith("(4/"));
    EXPECT_FALSE(CommonTipsFactory::GetItemBaseInfo(201001)) << "not his hero";
    Sync({Base("h1", 201001, 20)});
    EXPECT_EQ(CommonTipsFactory::GetItemBaseInfo(201001)->level, "20级");
    EXPECT_NE(CountOf(704001), toSummon) << "now they are for a star";
}

TEST_F(AboutItems, TipsMarkEachKind)
{
    struct Example
    {
        int32_t item;
        const char* mark;
        const char* price;
        const char* level;
    };
    for (const Example& example : {Example{702001, "JiaoBiao_SuiPian", "20", ""},
                                   {604001, "JiaoBiao_SuiPian", "50", ""},
                                   {704001, "JiaoBiao_LingHunShi", "", ""},
                                   {602001, "", "2000", "法宝"},
                                   {90'000'107, "", "0", "有效期7天"}})
    {
        const auto info = CommonTipsFactory::GetItemBaseInfo(example.item);
        // Stops the test here if there is no info, since the lines below read from it.
        ASSERT_TRUE(info) << example.item;
        EXPECT_EQ(info->mark, example.mark) << example.item;
        EXPECT_EQ(info->price, example.price) << example.item;
        EXPECT_EQ(info->level, example.level) << example.item;
    }
}

TEST_F(AboutItems, PiecesStandBesideWhatTheyBecome)
{
    Sync({Stack(702001, 27)});
    SceneObject* part = UIPoolManager::Instance().GetUITemplate(PartItemCompose::GetIconTemplate());
    UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), part);
    auto* pieces = part->Add<PartItemCompose>();
    // Joins the texts of all labels below a part, so the checks needn't know which label holds
    // what. The space keeps the end of one text and the start of the next from matching together.
    const auto text = [&](const char* place)
    {
        std::string all;
        for (const auto* label : part->FindChild(place)->GetAllInSubtree<engine::Label>())
        {
            all += label->Text() + " ";
        }
        return all;
    };
    pieces->SetData(702001, true);
    EXPECT_THAT(text("mate"), testing::HasSubstr("27/10"));
    // 27 pieces at ten for each make two whole ones, with seven left over.
    EXPECT_THAT(text("new"), testing::HasSubstr("2"));
    Sync({Stack(702001, 7)});
    // The part is filled anew after Sync. Seven are fewer than the ten needed, so the number turns
    // red.
    pieces->SetData(702001, true);
    EXPECT_THAT(text("mate"), testing::HasSubstr("[ff0000]7[-]"));
    Step();
    Picture("PartItemCompose");
    // The part was hung under the root by hand and belongs to no view, so the test takes it away
    // itself.
    part->DestroyAtOnce();
}

TEST_F(AboutItems, LinksCarryTheirOwnersHero)
{
    Sync({Base("h1", 201001, 30, 4), Power("h1", 900)});
    const HeroHyperLink heroes;
    const std::string id = GameData::Instance().GetHeroByModelID(201001)->TemplateId();
    const auto sent = heroes.Encode(id);
    ASSERT_TRUE(sent);
    // The value is a row of number:value pairs. Here 0 holds the level 30, 2 the last number given
    // to Base and 3 the power; the value of 1 is left open.
    EXPECT_THAT(sent->Value, testing::AllOf(testing::StartsWith("0:30;1:"), testing::EndsWith(";2:4;3:900")));
    EXPECT_EQ(heroes.Decode(id, sent->Value)->name, "[哪吒]");
    // The brackets would end the link's own markup and begin another link, so such a value gives
    // no result at all.
    EXPECT_FALSE(heroes.Decode(id, "0:1][/url][url=id:1")) << "forged";

    // Lacks the pair with number 1, and an incomplete value opens no tip. The complete one from
    // Encode does.
    heroes.OnClickHandler(id, "0:30;2:0;3:900");
    EXPECT_FALSE(Views().IsOnShowing(UICommonTipsView::Id));
    heroes.OnClickHandler(id, sent->Value);
    EXPECT_TRUE(Views().IsOnShowing(UICommonTipsView::Id));

    const ItemHyperLink items;
    // Unlike a hero's link, an item's needs no value: the id alone gives the name and its colour.
    EXPECT_EQ(items.Decode("700001", "")->markup, "[url=id:700001;type:2&][ff0000][玄铁剑][-][/url]");
    // The hero's tip is still open and would spoil the next check, which expects none.
    Views().CloseViewOnly(UICommonTipsView::Id);
    items.OnClickHandler("704001", "");
    EXPECT_FALSE(Views().IsOnShowing(UICommonTipsView::Id)) << "soul stones have none in the chat";
    items.OnClickHandler("700001", "");
    EXPECT_TRUE(Views().IsOnShowing(UICommonTipsView::Id));
}

TEST_F(AboutItems, SmallTipsStayOnTheScreen)
{
    SceneObject* icon = SceneObject::Create("Icon");
    UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), icon);
    // Far out towards a corner, so that the tip can't simply be put beside the icon. It ends up at
    // (-569, 260), 9 and 40 away from it.
    icon->SetLocalPosition({-560, 300, 0});
    UIItemTips::Show({"2"}, *icon);
    EXPECT_FALSE(Views().IsOnShowing(UIItemTips::Id)) << "a currency";
    UIItemTips::Show({"801001"}, *icon);
    Step();
    Picture("ItemTips");
    EXPECT_EQ(UiDriver::Text("UI_ItemTips/offset/Name"), "经验丹");
    const engine::Vec3 place = Views().GetView(UIItemTips::Id)->Owner()->LocalPosition();
    EXPECT_FLOAT_EQ(place.x, -569);
    EXPECT_FLOAT_EQ(place.y, 260);
    UIItemTips::HideView();
    icon->DestroyAtOnce();
}

TEST_F(AboutItems, SourcesAreListed)
{
    Sync({Stack(704001, 4)});
    ItemGainLogic::Show(802001, 0);
    StepFor(0.3f);
    Picture("ItemGain");
    EXPECT_EQ(UiDriver::Text("UI_ItemGainWithIcon/offset/part/Scroll View/Grid/Part_GainItem(Clone)/Name"), "日常活动");
    // This entry goes by shop:0 and is found by that in whatever row it stands; the one above
    // still has the name of its template.
    EXPECT_EQ(UiDriver::Text("UI_ItemGainWithIcon/offset/part/Scroll View/Grid/shop:0/Map"), "杂货商店");
    UiDriver::Click("UI_ItemGainWithIcon/offset/CloseButton");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIItemGainWithIcon));
}

TEST_F(AboutItems, SourcesSlideInBesideAScreen)
{
    SceneObject* const panel = UIPoolManager::Instance().GetUITemplate(PartEquipGainInfo::Template);
    UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), panel);
    bool isHidden = false;
    PartEquipGainInfo::Component(802001, *panel)->OnHide = [&] { isHidden = true; };
    Step();
    Picture("ItemGainPanel");
    // Follows the life of the panel, which a plain pointer couldn't tell once the object is
    // destroyed.
    const engine::Ref object(panel);
    UiDriver::Click(panel->Name() + "/offset/BackBtn");
    EXPECT_TRUE(isHidden);
    // OnHide is called at the click, but the panel stays while it slides out and is gone half a
    // second later.
    EXPECT_TRUE(object);
    StepFor(0.5f);
    EXPECT_FALSE(object);
}

TEST_F(AboutItems, OpenSourcesComeFirst)
{
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"},
          Base("me", 100001, 20),
          {DataSyn::Store_Data, R"({"type":1})", 1, DataSyn::UPDATE_LIST}}); // the black market's
    std::vector<std::string> places;
    // Open places come first, then the others, and within both groups levels stand before shops.
    // Shop 1, the black market, is open through the Store_Data record, so it overtakes shop 0,
    // which ends up last.
    for (const ItemSource& source : ItemSources::OrganizeData(
             {.levelIds = "120101,110103,110101", .trial = "2_2_1", .shop = "0,1", .unlink = "日常"}))
    {
        // One text for each source; what a source lacks simply drops out, so only the elite level
        // ends in (3/3).
        places.push_back(source.name + source.map + source.times);
    }
    EXPECT_THAT(places, testing::ElementsAre("陈塘关外（普通）陈塘关", "黑市商店", "炼气山谷", "日常",
                                             "九湾河（普通）陈塘关", "九湾河（精英）陈塘关(3/3)", "杂货商店"));
}
