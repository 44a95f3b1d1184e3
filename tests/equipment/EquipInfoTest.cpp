/*
 * Checks the window about one equipment place of a hero: putting a piece on, making it from
 * materials, showing where it can be got, and filling it by scripts or after a fight. Some tests
 * open it by a click on the hero panel; the others build an EquipIconData and pass it to
 * EquipInfoLogic. Stock is changed at the local server with Have or pushed to the client with
 * Sync. Views and answers take time, so the steps between clicks and checks are needed.
 */
#include "ExtraRows.h"
#include "engine/ui/Label.h"
#include "equipment/EquipIconData.h"
#include "equipment/NetMsg_Equip.h"
#include "equipment/slot/EquipInfoLogic.h"
#include "equipment/slot/EquipInfoView.h"
#include "hero/panel/RoleLogic.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/HeroRecords.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"

using engine::SceneObject;
using MsgDef::MSG_EQUIP;

/// The window about a place of the first hero, whose panel lies behind it.
class EquipInfo : public ServerTest
{
protected:
    static constexpr int32_t Sword = 700001; // of ten pieces and 500 coins
    static constexpr int32_t Piece = 702001;

    EquipInfo() : hero(GameData::Instance().GetHeroByModelID(201001)) {}

    // Takes away what the server's player has before giving count, so the result doesn't depend on
    // the starting stock. Returns once the client counts the same number.
    void Have(int32_t item, int32_t count)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                player.Pay(item, player.Amount(item));
                player.Give(item, count);
            });
        StepUntil([&] { return Owned(item) == count; });
    }
    // Waits for SkillHeadInfo, which is null until the panel is there, before it looks for the
    // place to click.
    void Open(int32_t piece = Sword)
    {
        RoleLogic::Show("201001_1");
        StepUntil([] { return RoleLogic::SkillHeadInfo() != nullptr; });
        ClickSlot(piece);
    }
    /// As soon as the hero panel has all of the server's answers.
    static void ClickSlot(int32_t piece)
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        StepFor(0.1f);
        UiDriver::Click("UI_Role/offset/tabEquip/Equip/equip_" + std::to_string(piece));
        StepFor(0.3f);
    }
    int32_t Power() const { return GameData::Instance().GetAttrDatabyDataHolder(hero->UUID())->fighting; }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_EquipInfo/" + path); }
    // The names of a grid's cells in their order, a space after each, as in "700001 702001 ". It
    // serves the path of items as well as the grid of materials. A missing grid gives an empty
    // string.
    static std::string PathOf(const std::string& grid)
    {
        std::string path;
        const SceneObject* const cells = UiDriver::Find("UI_EquipCompose(Clone)/" + grid);
        for (const SceneObject* const cell : cells ? cells->Children() : std::vector<SceneObject*>())
        {
            path += cell->Name() + " ";
        }
        return path;
    }
    const std::shared_ptr<tagRoleData> hero;
};

TEST_F(EquipInfo, APieceOfTheBagIsPutOn)
{
    const int32_t power = Power();
    Open();
    EXPECT_EQ(Text("offset/EquipNumDesc"), "拥有2件");
    Picture("EquipInfoWear");
    UiDriver::Click("UI_EquipInfo/offset/EquipBtn");
    StepUntil([] { return !Views().IsOnShowing(ViewID::EquipInfo); });
    EXPECT_TRUE(hero->IsHaveEquip(Sword));
    EXPECT_EQ(Owned(Sword), 1);
    EXPECT_GT(Power(), power);

    StepFor(1);
    // The same place now holds a worn piece, so the button just closes the window.
    ClickSlot(Sword);
    Picture("EquipInfoWorn");
    UiDriver::Click("UI_EquipInfo/offset/EquipBtn");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::EquipInfo)) << "there is nothing more to do";
}

TEST_F(EquipInfo, AMissingPieceIsMadeOfItsMaterials)
{
    Have(Sword, 0);
    Have(Piece, 12);
    const int64_t coins = Player().Coin();
    Open();
    Picture("EquipInfoCompose");
    UiDriver::Click("UI_EquipCompose(Clone)/offset/BtnCompose");
    StepUntil([] { return Owned(Sword) == 1; });
    EXPECT_EQ(Owned(Piece), 2);
    EXPECT_EQ(Player().Coin(), coins - 500);
    // The making is played for a while after the server's answer; when it is over, the button
    // offers to put the piece on.
    StepFor(0.8f);
    Picture("EquipInfoComposing");
    StepFor(1.2f);
    EXPECT_EQ(Text("offset/EquipBtn/Label"), "装备");

    // Two are left, so the next one leads to the sources of the material, and back.
    UiDriver::Click("UI_EquipCompose(Clone)/offset/BtnCompose");
    EXPECT_EQ(UiDriver::Text("LblContent"), "材料不足，不能合成");
    // A click on a material adds it to the path, and the button then goes back instead of making
    // anything.
    UiDriver::Click("UI_EquipCompose(Clone)/offset/Compose/Part_Compose(Clone)/MateGrid/702001");
    StepFor(0.1f);
    EXPECT_EQ(PathOf("offset/Scroll View/Grid"), "700001 702001 ");
    Picture("EquipInfoMaterial");
    EXPECT_EQ(UiDriver::Text("UI_EquipCompose(Clone)/offset/BtnCompose/Label"), "返回");
    UiDriver::Click("UI_EquipCompose(Clone)/offset/BtnCompose");
    StepFor(0.1f);
    EXPECT_EQ(PathOf("offset/Scroll View/Grid"), "700001 ");

    // The tip from above must be gone, or the wait would end on it. The request is sent directly
    // because the window itself refuses first.
    Views().CloseViewOnly(ViewID::MsgTips);
    NetMsg_Equip::SendCompose(Sword);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("LblContent"), "材料不足，不能合成") << "the server knows it too";
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}

TEST_F(EquipInfo, WhatCannotBeMadeHasSources)
{
    // 700002 can't be made, so its sources are shown at once; the button brings them back after
    // they were closed.
    Have(700002, 0);
    Open(700002);
    Picture("EquipInfoSources");
    UiDriver::Click("UI_ItemGain(Clone)/offset/BackBtn");
    StepFor(0.3f);
    EXPECT_FALSE(UiDriver::IsShown("UI_ItemGain(Clone)"));
    UiDriver::Click("UI_EquipInfo/offset/EquipBtn");
    EXPECT_TRUE(UiDriver::IsShown("UI_ItemGain(Clone)"));
}

TEST_F(EquipInfo, ScriptsCanFillTheWindow)
{
    std::vector<engine::Ref<EquipInfoView>> views;
    ReplacedMethods replaced;
    // The recorder stands in for these three methods, so the client's own filling of the window
    // doesn't run. One opening and one closing come to three calls.
    for (const char* const method : {"OnShowViewEvent", "ActiveEvent", "HideViewEvent"})
    {
        replaced.Add("EquipInfoLogic", method, [&](engine::Ref<EquipInfoView> view) { views.push_back(view); });
    }
    EquipInfoLogic::Show(hero, std::make_shared<EquipIconData>(Sword, 0, "201001_1"));
    StepFor(0.1f);
    UiDriver::Click("UI_EquipInfo/offset/EquipCloseBtn");
    EXPECT_EQ(views.size(), 3u);
    EXPECT_TRUE(std::ranges::all_of(views, [](const auto& view) { return view && view->IsOnShowing(); }));
    EXPECT_NE(Text("offset/EquipBtn/Label"), "装备") << "the client's own texts are missing";
}

/// A piece that needs two of a material, which needs three of another one.
TEST_F(EquipInfo, ARecipeOfTwoStepsIsPaidAndPlayedInTurn)
{
    const ExtraRows pieces("item/HeroEquip.csv", "700010,,700010,剑,2,999,Item/sword,Item,,1,,1,,攻击+1,1,1,1,5\n");
    const ExtraRows materials("item/Piece.csv", "702010,,702010,剑身,2,999,Item/sword,Item,,1,,,,,1,0,0,0\n"
                                                "702011,,702011,剑胚,2,999,Item/sword,Item,,1,,,,,1,0,0,0\n");
    // 700010 takes two of 702010 for 100 coins, and 702010 takes three of 702011 for 50, so six of
    // 702011 are needed.
    const ExtraRows recipes("item/ComposeCfg.csv", "700010,,700010,100,1,702010,2,1,0,0,0,1\n"
                                                   "702010,,702010,50,1,702011,3,0,0,0,0,1\n");
    // The stock is synced first, so that the state of the new EquipIconData counts it.
    const auto place = [&](int32_t count)
    {
        Sync({Stack(702011, count)});
        return std::make_shared<EquipIconData>(700010, 0, "201001_1");
    };
    // Two make no 702010 at all; five make one of the two, which is still refused below.
    EXPECT_EQ(place(2)->state, EquipItemState::NotEnoughCompose);
    EXPECT_EQ(place(5)->state, EquipItemState::MateAvailable);

    EquipInfoLogic::Show(hero, place(5));
    StepFor(0.3f);
    UiDriver::Click("UI_EquipCompose(Clone)/offset/BtnCompose");
    EXPECT_EQ(UiDriver::Text("LblContent"), "材料不足，不能合成");
    EXPECT_EQ(Sent(MSG_EQUIP), "");

    EquipInfoLogic::SucceedWear();
    EquipInfoLogic::Show(hero, place(6));
    EXPECT_EQ(EquipInfoLogic::Instance().Place()->state, EquipItemState::Green_CanCompose);
    StepFor(0.3f);
    const std::string recipe = "UI_EquipCompose(Clone)/offset/Compose/Part_Compose(Clone)/";
    // 100 + 50: each recipe of the chain is counted once.
    EXPECT_EQ(UiDriver::Text(recipe + "TxtCost"), "150");
    EquipService::EquipResponse reply;
    reply.set_eventtype(EquipService::Equip_Compose);
    reply.set_error(0);
    server.SetReply(MSG_EQUIP, reply);
    UiDriver::Click("UI_EquipCompose(Clone)/offset/BtnCompose");
    // The playback begins with the lower step, 702010 with its three cells, and then returns to
    // 700010, whose two of 702010 share one cell. The last check shows that it isn't played again.
    StepUntil([&] { return PathOf("offset/Scroll View/Grid") == "700010 702010 "; });
    EXPECT_EQ(Sent(MSG_EQUIP), "08 02 28 ea dc 2a");
    StepFor(1);
    EXPECT_EQ(PathOf("offset/Compose/Part_Compose(Clone)/MateGrid"), "702011 702011 702011 ");
    Picture("EquipInfoTwoSteps");
    StepFor(1);
    EXPECT_EQ(PathOf("offset/Scroll View/Grid"), "700010 ");
    EXPECT_EQ(PathOf("offset/Compose/Part_Compose(Clone)/MateGrid"), "702010 ");
    StepFor(2);
    EXPECT_EQ(PathOf("offset/Scroll View/Grid"), "700010 ");
}

TEST_F(EquipInfo, WhoRoseInAFightHasTheLevelForIt)
{
    const ExtraRows pieces("item/HeroEquip.csv", "700010,,700010,剑,2,999,Item/sword,Item,,1,,1,,攻击+1,1,1,30,5\n");
    // Looked up at each call, since the window is closed and restored in between.
    const auto colour = [] { return UiDriver::Find("UI_EquipInfo/offset/Level")->Get<engine::Label>()->GetColor(); };
    RoleLogic::Show("201001_1");
    StepUntil([] { return RoleLogic::SkillHeadInfo() != nullptr; });
    EquipInfoLogic::Show(hero, std::make_shared<EquipIconData>(700010, 0, "201001_1"));
    StepFor(0.3f);
    const auto missing = colour();
    Views().SaveCurrentShowViews(GameSceneType::MainCity); // for the fight
    Views().ClearAllView(true);
    // The hero reaches the 30 that the piece asks for while the window is away, so the restored
    // window must take its colour from the present level and not from what it showed before.
    Sync({Base(hero->UUID(), 201001, 30)});
    Step();
    Views().RecoverShowingViews(GameSceneType::MainCity);
    StepFor(0.3f);
    EXPECT_NE(colour(), missing);
}
