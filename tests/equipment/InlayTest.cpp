/*
 * Puts gems into a hero's places and takes them out again, through the inlay screen and against a
 * local server. The fixture sets the hero's level and a known stock of gems, then opens the
 * screen. A click waits until the view of a running request is gone, and the tests then wait for
 * the number of inlaid gems before they read texts, stock or power. The last test checks the rule
 * for the extra attributes without any screen.
 */
#include "equipment/inlay/InlayCfg.h"
#include "equipment/inlay/InlayLogic.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/InlayDataHolder.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"

/// A hero of level 30 in the table's order of places.
class InlayScreen : public ServerTest
{
protected:
    // Replaces the stock of 800001 and 800002 and adds two of 800004. The id of the hero is put
    // together at the server and kept in the member, which Hero and the other helpers need from
    // the first wait on. That wait ends with the gift made last.
    InlayScreen()
    {
        AtServer(
            [this](LocalServer::Player& player)
            {
                hero = player.id + "_201001";
                player.SetHero(hero, "level", 30);
                player.Pay(800001, player.Amount(800001));
                player.Pay(800002, player.Amount(800002));
                player.Give(800001, 3);
                player.Give(800004, 2);
            });
        StepUntil([this] { return Hero().Level() == 30 && Owned(800004) == 2; });
        InlayLogic::show(Hero().TemplateId());
        StepFor(0.3f);
    }
    const tagRoleData& Hero() const { return *GameData::Instance().GetHeroByUUId(hero); }
    int32_t Power() const { return GameData::Instance().GetAttrDatabyDataHolder(hero)->fighting; }
    size_t Gems() const { return InlayDataHolder::Instance().getInlayItemList(hero).size(); }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_Inlay/offset/" + path); }
    // Waits until no request is under way, as its waiting view would lie over the buttons. Returns
    // whether the click found its target.
    static bool Click(const std::string& path)
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        return UiDriver::Click("UI_Inlay/offset/" + path);
    }
    std::string hero;
};

TEST_F(InlayScreen, GemsGoIntoOpenPlacesAndOut)
{
    // At level 30 the first four places are open, and the fifth opens at 40. So four gems are the
    // most that can go in here.
    EXPECT_EQ(Text("BaoShi/04/Label"), "可镶嵌");
    EXPECT_EQ(Text("BaoShi/05/Label"), "40级开放");
    EXPECT_EQ(Text("ShuXing/Label1"), "攻击宝石") << "the first kind is chosen";
    const int32_t power = Power();
    Click("ShuXing/XiangQian");
    StepUntil([this] { return Gems() == 1; });
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text("LblContent"), "镶嵌成功：攻击宝石\n攻击+25");
    EXPECT_EQ(Text("BaoShi/01/Label"), "攻击+25");
    EXPECT_GT(Power(), power);

    // This button fills all open places at once. One 800001 is in already, so three places are
    // left: both 800004 go first and one 800001 takes the last. Of the three 800001 one remains.
    Click("XiangQian");
    StepUntil([this] { return Gems() == 4; });
    EXPECT_EQ(Owned(800004), 0) << "the better ones first";
    EXPECT_EQ(Owned(800001), 1);
    StepFor(0.3f);
    EXPECT_EQ(Text("JiangLi/Label22"), "生命+100");
    Picture("Inlay");

    // A tap on an inlaid gem takes that one out, and XieXia then takes out the other three.
    Click("BaoShi/01/Part_GoodsItem(Clone)");
    StepUntil([this] { return Gems() == 3; });
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text("LblContent"), "卸下成功：攻击宝石\n攻击-25");
    Click("XieXia");
    StepUntil([this] { return Gems() == 0; });
    EXPECT_EQ(Owned(800001), 3);
    // The power has to return to its exact starting value, so no bonus of a gem may stay behind.
    StepUntil([&] { return Power() == power; });
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    // The old tip is closed first, so that the text read next can only come from the new click.
    Views().CloseViewOnly(ViewID::MsgTips);
    Click("XieXia");
    EXPECT_EQ(UiDriver::Text("LblContent"), "没有镶嵌宝石");
    Picture("InlayEmpty");
    Click("ShuoMing");
    StepFor(0.3f);
    Picture("InlayRules");
    UiDriver::Click("UI_InlayDes/CloseBtn");
}

TEST_F(InlayScreen, AUsedUpGemGivesWayToTheFirst)
{
    const auto* const bag = engine::SceneObject::Find("UI_Inlay")->FindChild("offset/Scroll View/Grid");
    // Chooses the second gem of the bag, 800004, of which there are two. After two inlays none is
    // left, so the choice must fall back to the first gem and not point to one that is gone.
    InlayLogic::OnBagItemClick(*bag->Children()[1]->Get<PartItemIcon>());
    EXPECT_EQ(Text("ShuXing/Label1"), "二级生命宝石");
    Click("ShuXing/XiangQian");
    StepUntil([this] { return Gems() == 1; });
    Click("ShuXing/XiangQian");
    StepUntil([this] { return Gems() == 2; });
    StepFor(0.1f);
    EXPECT_EQ(Text("ShuXing/Label1"), "攻击宝石");
}

TEST_F(InlayScreen, TheArrowsLeadRoundAllRolesOnceASecond)
{
    const auto name = [] { return InlayLogic::SelectRole()->ModelID(); };
    // One step left of 201001 is the player's own role, 100001. The next click comes within the
    // same second and is ignored. After a second it counts, and from the first role it leads round
    // to the last, 204001.
    Click("L");
    EXPECT_EQ(name(), 100001);
    Click("L");
    EXPECT_EQ(name(), 100001);
    StepFor(1);
    Click("L");
    EXPECT_EQ(name(), 204001);
}

TEST_F(InlayScreen, ScriptsHearWhatWasTapped)
{
    std::string tapped;
    // Declared after tapped, so the handlers that write into tapped are gone before it is.
    ReplacedMethods replaced;
    const auto noteObject = [&](engine::Ref<engine::SceneObject> button) { tapped += button->Name() + " "; };
    const auto noteGem = [&](engine::Ref<PartItemIcon> icon)
    { tapped += std::to_string(icon->ModelId()) + icon->SlotId() + " "; };
    replaced.Add("InlayLogic", "OnLAndRClick", noteObject);
    replaced.Add("InlayLogic", "OnItemClick", noteGem);
    replaced.Add("InlayLogic", "OnBagItemClick", noteGem);
    Click("ShuXing/XiangQian");
    StepUntil([this] { return Gems() == 1; });
    StepFor(0.2f);
    Click("R");
    Click("BaoShi/01/Part_GoodsItem(Clone)");
    Click("Scroll View/Grid/Part_GoodsItem(Clone)");
    // An inlaid gem has no slot id, so only its model is noted. The gem in the bag also carries
    // the id of its stack, which is why that id follows the second 800001.
    EXPECT_EQ(tapped, "R 800001 800001" + GameData::Instance().GetItemDataList(800001).front()->id + " ");
    // A tap on an inlaid gem would normally take it out. With the method replaced it must stay, as
    // nothing but the handler runs.
    EXPECT_EQ(Gems(), 1u) << "the rest is theirs";
}

TEST(InlayExtra, TheHighestLevelCountsThatEnoughGemsReach)
{
    // Four gems are needed for a tier. With 5, 5, 4, 3 all four reach level 3 but only two reach
    // 5, so tier 3 counts. With 5, 5, 5, 6 all reach 5. Three gems are too few for either, and the
    // answer then names the lowest tier as not reached.
    const InlayExtra extra{.num = 4, .levels = {3, 5}, .value = {"a", "b"}};
    const auto shown = [&](const std::vector<int32_t>& gems)
    {
        const InlayExtra::Tier tier = extra.GetExtraAttr(gems);
        return std::pair(tier.enoughtGetExtraAttr, tier.quality);
    };
    EXPECT_EQ(shown({5, 5, 4, 3}), std::pair(true, 3));
    EXPECT_EQ(shown({5, 5, 5, 6}), std::pair(true, 5));
    EXPECT_EQ(shown({5, 5, 5}), std::pair(false, 3));
}
