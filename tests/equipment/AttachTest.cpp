/*
 * Checks the arithmetic of attach levels on a small table, then the screen that spends materials
 * or gold on a worn piece. The screen is driven by clicks and read back through its labels. The
 * first screen test pushes rows with Sync and sets the replies by hand, while the second lets the
 * local server do the work. Answers arrive in later steps, so the tests wait for a view or a value
 * before they go on.
 */
#include "equipment/AttachExperience.h"
#include "equipment/attach/EquipAttachLogic.h"
#include "equipment/attach/EquipAttachView.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/HeroRecords.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/ErrorService/ErrorService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "support/TableFiles.h"
#include "tables/role/RoleTables.h"

using CONFIG_role::EquipAttachCfg;
using MsgDef::MSG_EQUIP;

class AttachScreen : public ServerTest
{
protected:
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_EquipAttach/offset/" + path); }
    static bool Click(const std::string& path) { return UiDriver::Click("UI_EquipAttach/offset/" + path); }
    // The path, below offset, of the cell at this place of the material grid. The name is looked
    // up at each call, so the grid must already be filled and have more than place children.
    static std::string Cell(int32_t place)
    {
        return "Scroll View/Grid/" + engine::SceneObject::Find("UI_EquipAttach")
                                         ->FindChild("offset/Scroll View/Grid")
                                         ->Children()[place]
                                         ->Name();
    }
};

/// Levels of 100, 100 and 101 points for 2, 3 and 1 coins each, and a piece that has 90.
TEST(AttachLevels, EachPointCostsWhatItsLevelSays)
{
    const TableFiles files{{EquipAttachCfg::Info.path.data(),
                            "key,r,id,preId,nextId,quality,needExp,needCoin,attriPercent,starLevel\n"
                            "1,,1,0,2,1,100,2,0,0\n2,,2,1,3,1,100,3,0,1\n3,,3,2,4,1,101,1,0,2\n4,,4,3,0,1,0,1,0,3\n"}};
    // Rows read before are dropped, so that Values() takes them from the files above; the same
    // call at the end keeps these rows from later tests.
    EquipAttachCfg::UnLoad();
    const auto attach = [](int32_t added)
    {
        const Attached attached = Attach(EquipAttachCfg::Values(), 1, 90, added);
        return std::tuple(attached.level->id, attached.exp, attached.coins);
    };
    EXPECT_EQ(attach(9), std::tuple(1, 99, 18));
    EXPECT_EQ(attach(10), std::tuple(2, 0, 20));
    // 10 points fill level 1 for 20 coins, the other 20 cost 3 each: 20 + 60 = 80.
    EXPECT_EQ(attach(30), std::tuple(2, 20, 80));
    // 10 * 2 + 100 * 3 + 101 * 1 = 421; the remaining 789 points are dropped.
    EXPECT_EQ(attach(1'000), std::tuple(4, 0, 421)) << "nothing is paid beyond the top";
    const AttachRest rest = RestOfAttach(EquipAttachCfg::Values(), 1, 90);
    // 211 points are left, at 0.6 gold each 126.6, which is rounded up.
    EXPECT_EQ(rest.gold, 127);
    EXPECT_EQ(rest.top->id, 4);
    EXPECT_EQ(RestOfAttach(EquipAttachCfg::Values(), 4, 0).gold, 0);
    EquipAttachCfg::UnLoad();
}

TEST_F(AttachScreen, TellsWhatAChoiceCostsAndBrings)
{
    AtServer([](LocalServer::Player& player) { player.Pay(804001, player.Amount(804001)); });
    StepUntil([] { return GameData::Instance().GetItemCountByModelId(804001) == 0; });
    Sync({Base("h1", 205001, 20),
          Worn("h1", 0, 700001, 1, 9),
          {DataSyn::USER_ITEM_BAG, R"({"id":"b7","modelId":804001,"count":5})", -1, DataSyn::UPDATE_LIST}});
    EquipAttachLogic::Show("h1");
    StepFor(0.3f);
    EXPECT_EQ(Text("Tips"), "请选择装备");
    EXPECT_FALSE(UiDriver::IsShown("UI_EquipAttach/offset/Progress Bar")) << "of no piece";
    Click("EquipList/equip_700001");
    EXPECT_EQ(Text("Tips"), "尚未选择材料");
    // The levels take 10, 20, 30, 40 and 50 points. With 9 of these 150 there, 141 * 0.6 = 84.6 is
    // rounded up.
    EXPECT_EQ(Text("oneKey/NeedGold/Label"), "85");
    EXPECT_EQ(Text("Progress Bar/value"), "9/10");
    Click("StrengthBtn");
    EXPECT_EQ(Text("Tips"), "请选择附灵材料");

    Click(Cell(0));
    // One material brings 50 points at 10 coins each: 9 + 50 = 59 is 10 + 20 + 29, which is the
    // third level, shown as 2 of 5.
    EXPECT_EQ(Text("Progress Bar/value"), "29/30");
    EXPECT_EQ(Text("NeedCoin/Label"), "500");
    EXPECT_EQ(Text("Level"), "等级：2/5");
    // The reply alone changes no data, so the piece keeps its 9 points and the same click gives
    // the same figures later.
    EquipService::EquipResponse reply;
    reply.set_eventtype(EquipService::Equip_Attach);
    reply.set_error(0);
    server.SetReply(MSG_EQUIP, reply);
    Click("StrengthBtn");
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(Sent(MSG_EQUIP), "08 05 12 02 68 31 20 00 32 06 0a 02 62 37 10 01");
    EXPECT_EQ(UiDriver::Text("LblContent"), "附灵成功");
    EXPECT_EQ(Text("Tips"), "请选择附灵材料");
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });

    reply.set_error(ErrorService::NOT_ENOUGH_MATE);
    server.SetReply(MSG_EQUIP, reply);
    Click(Cell(0));
    // Otherwise the wait below would end at once on the tip from the first reply.
    Views().CloseViewOnly(ViewID::MsgTips);
    Click("StrengthBtn");
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("LblContent"), "材料不足");
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    EXPECT_EQ(Text("Progress Bar/value"), "29/30") << "the choice stays";
    Click(Cell(0) + "/Reduce");

    // A held one is chosen every 0.3 s, and its release is no click.
    EXPECT_EQ(Text("Progress Bar/value"), "9/10") << "a new choice";
    // Two are chosen, at 0.3 and 0.6 s: 9 + 100 = 109 fills 10 + 20 + 30 + 40 and leaves 9.
    UiDriver::Hold("UI_EquipAttach/offset/" + Cell(0), 0.7f);
    StepFor(0.4f);
    EXPECT_EQ(Text("Progress Bar/value"), "9/50");
    Click(Cell(0) + "/Reduce");
    Click(Cell(0) + "/Reduce");
    EXPECT_EQ(Text("Progress Bar/value"), "9/10");
    EXPECT_EQ(Text("Tips"), "尚未选择材料");

    // Chosen while the stack still exists, as an empty one could not be clicked. The cell is
    // hidden later, but its object stays in the grid, where Cell still finds its name.
    Click(Cell(0));
    reply.set_error(0);
    server.SetReply(MSG_EQUIP, reply);
    Sync({{DataSyn::USER_ITEM_BAG, R"({"id":"b7","modelId":804001,"count":0})", 1, DataSyn::UPDATE_LIST}});
    Click("StrengthBtn");
    StepUntil([] { return Text("BG/Tip") == "没有附灵材料"; });
    EXPECT_FALSE(UiDriver::IsShown("UI_EquipAttach/offset/" + Cell(0))) << "it is used up";
}

TEST_F(AttachScreen, MaterialsAndGoldMakeAPieceStronger)
{
    const auto hero = GameData::Instance().GetHeroByModelID(201001);
    // The server's own record is changed, as it is the server that will work out the new level and
    // take the payment.
    AtServer(
        [&](LocalServer::Player& player)
        {
            player.records.Set(DataSyn::EQUIP_ITEM, "e",
                               EquipItem{.id = "e", .ownerId = hero->UUID(), .modelId = 700001, .level = 1});
            player.SetVip(10);
        });
    StepUntil([&] { return hero->IsHaveEquip(700001); });
    const auto piece = [&] { return hero->GetEquipCopyByModelID(700001); };
    const auto fighting = [&] { return GameData::Instance().GetAttrDatabyDataHolder(hero->UUID())->fighting; };
    const int32_t power = fighting();
    EquipAttachLogic::Show(hero->UUID());
    StepFor(0.3f);
    Click("EquipList/equip_700001");
    Click(Cell(0));
    StepFor(0.15f);
    UiDriver::ClickAgain(); // quick ones count each
    Picture("EquipAttach");
    const int64_t coins = Player().Coin();
    Click("StrengthBtn");
    // Two materials bring 100 points, just the 10 + 20 + 30 + 40 from level 1 to 5, at 10 coins
    // each.
    StepUntil([&] { return piece()->level == 5; });
    EXPECT_EQ(piece()->exp, 0);
    EXPECT_EQ(Player().Coin(), coins - 1'000);
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(804001), 18);
    EXPECT_GT(fighting(), power);

    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    const int64_t gold = Player().Gold();
    Click("oneKey/OneKeyStrengthBtn");
    StepFor(0.3f);
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([&] { return piece()->level == 6; });
    EXPECT_EQ(Player().Gold(), gold - 30) << "0.6 for each of 50 points";
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    StepFor(0.3f);
    Picture("EquipAttachFull");
    Click("StrengthBtn");
    EXPECT_EQ(Text("Tips"), "附灵等级已达上限");

    Click("ChooseHeroBtn");
    StepFor(0.3f);
    Picture("EquipAttachChooseRole");
    UiDriver::Click("UI_EquipAttachChooseRole/offset/Btn_Close");
    Click("BackBtn");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIEquipAttach));
}
