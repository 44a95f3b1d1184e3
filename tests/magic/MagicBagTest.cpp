/*
 * Tests the bag of magic weapons through its windows: strengthening, advancing, the choice for
 * battle, pieces, taking apart and smelting, and at last the way scripts reach these windows. A
 * test gives items, opens a window, clicks or holds nodes by their paths, lets time pass with the
 * Step calls so that the window can follow, and compares the labels. Messages to the server are
 * compared as well, also where none may be sent. MagicForgeRun, which draws the extra successes,
 * is tested without windows on small tables of its own.
 */
#include "app/Settings.h"
#include "core/AppConst.h"
#include "core/GameController.h"
#include "core/GameManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Pictures.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicDataMgr.h"
#include "magic/MagicPlayerTest.h"
#include "magic/bag/MagicForgeRun.h"
#include "magic/bag/MagicWeaponForgeLogic.h"
#include "magic/bag/MagicWeaponLogic.h"
#include "magic/bag/MagicWeaponSmeltLogic.h"
#include "magic/bag/NewUIMagicWeaponView.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "script/LuaManager.h"
#include "support/Folders.h"
#include "support/ReplacedMethods.h"
#include "support/TableFiles.h"
#include "tables/MagicWeapon/CriticalTables.h"

#include <gmock/gmock.h>

using MsgDef::MSG_ItemBag;
using MsgDef::MSG_MAGIC;
using testing::ElementsAre;

namespace
{

const std::string Info = "New_UI_MagicWeapon/offset/RightContainer/";
const std::string Strengthen = "UI_MagicStrengthen/offset/";

class MagicBag : public MagicPlayerTest
{
protected:
    MagicBag()
    {
        // Takes the place of the request for a seed: it is 0 and the caller goes on at once, so
        // the extra successes come out the same in each run. RandomSeed has to be set before
        // whenThere, because the caller carries on from there.
        replaced.Add("MagicWeaponForgeLogic", "RequestRandomSeed",
                     [](std::function<void()> whenThere)
                     {
                         MagicDataMgr::Instance().RandomSeed = 0;
                         whenThere();
                     });
    }

    // The window gets a moment to appear before its nodes are read and clicked. Without wishes the
    // bag opens in its ordinary way; a lineup passes its own.
    static void Open(MagicWeaponLogic::Wishes wishes = {})
    {
        MagicWeaponLogic::Show(std::move(wishes));
        StepFor(0.4f);
    }
    static void OpenTab(const char* tab)
    {
        UiDriver::Click(std::string("New_UI_MagicWeapon/offset/AnNiu/") + tab);
        StepFor(0.1f);
    }
    /// The cell that shows the weapon.
    static void Choose(const std::string& id)
    {
        for (auto* const cell : Views().GetView(NewUIMagicWeaponView::Id)->Owner()->GetAllInSubtree<PartRewardItem>())
        {
            if (cell->ItemCache()->id == id)
            {
                UiDriver::Click(*cell->Owner());
                return;
            }
        }
        // FAIL leaves just this function: the test is marked as failed but goes on, so checks
        // after it may fail as well.
        FAIL() << "no cell shows " << id;
    }
    static void StrengthenWeapon(const std::string& id)
    {
        MagicWeaponForgeLogic::ShowMagicForgeView(MagicUtil::GetMagicByID(id));
        StepFor(0.4f);
    }
    static std::string Text(const std::string& path) { return UiDriver::Text(path); }

    ReplacedMethods replaced;
};

using MagicForgeRunTest = PlayerTest;

} // namespace

// --- strengthening

TEST_F(MagicForgeRunTest, CriticalSuccessesFollowTheSeed)
{
    using namespace CONFIG_MagicWeapon;
    // Material 1 goes through the sequences 1, 2 and 3. Material 2 names a sequence 9 that the
    // second table lacks.
    const TableFiles files{{"Assets/Config/MagicWeapon/CriticalEnhance.csv",
                            "key,remarks,matID,criticalPlans\n1,,1,\"1,2,3\"\n2,,2,\"9,2,3\"\n"},
                           {"Assets/Config/MagicWeapon/CriticalSeq.csv",
                            "key,remarks,sequence\n1,,\"1,1,2\"\n2,,\"1,3\"\n3,,\"2,1,1,1\"\n"}};
    // Tables that were loaded before would hide the small ones, so they are dropped first. They
    // are dropped again at the end, so that later tests don't meet the small ones.
    CriticalEnhance::UnLoad();
    CriticalSeq::UnLoad();
    const auto draw = [](int32_t material, int32_t seed, int32_t items)
    {
        MagicForgeRun run(CriticalEnhance::GetByKey(material), seed, items);
        std::vector<int32_t> extras;
        while (const auto extra = run.NextForge())
        {
            extras.push_back(*extra);
        }
        return extras;
    };
    // An entry n stands for n - 1 extras. With the seed 7 the draw starts at the first sequence:
    // 1, 1, 2 and then 1, 3 give 0, 0, 1, 0, 2. With the seed 0 it starts at the 3 of the second
    // sequence and goes on with the 2, 1 of the third, which gives 2, 1, 0.
    EXPECT_THAT(draw(1, 7, 5), ElementsAre(0, 0, 1, 0, 2));
    EXPECT_THAT(draw(1, 0, 3), ElementsAre(2, 1, 0)) << "the first sequence begins where the seed says";
    EXPECT_TRUE(draw(1, 7, 0).empty());
    EXPECT_THAT(draw(1, -5, 3), ElementsAre(2, 1, 0)) << "as with the seed 0";
    // The missing sequence makes an ordinary item, which doesn't count.
    EXPECT_THAT(draw(2, 7, 2), ElementsAre(0, 0, 2));
    // The draw above had three results for two items: 0 for the missing sequence 9, then 0 and 2
    // from sequence 2. The gap is logged once.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
    CriticalEnhance::UnLoad();
    CriticalSeq::UnLoad();
}

TEST_F(MagicBag, AWeaponEatsAsLongAsItsMaterialIsHeldDown)
{
    Give(1, 20000);
    // Tops the stones up to 50, whatever the player owned before.
    Give(805001, 50 - static_cast<int32_t>(MagicUtil::GetCostCountOwner(805001)));
    // One stone gives 100, now and then more; a level takes 100 for each stone of its price.
    const struct
    {
        int32_t item, level, exp;
        float seconds;
        const char* bar;
        const char* level2;
        int32_t used;
        const char* tip;
    } Cases[] = {
        {602101, 5, 0, 0.7f, "100/200", "6/10", 3, ""},
        {602101, 9, 150, 1.5f, "300/300", "10", 4, "等级已达上限，请先进阶"},
        {602003, 20, 350, 1.0f, "500/500", "20/60", 2, "法宝等级不能超过主角等级"},
    };
    for (const auto& each : Cases)
    {
        const std::string id = fmt::format("m{}{}", each.item, each.level);
        GiveWeapon(id, each.item, each.level, each.exp);
        StrengthenWeapon(id);
        UiDriver::Hold(Strengthen + "Youce/Gride/805001/bg", each.seconds);
        EXPECT_EQ(Text(Strengthen + "Zuoce/Wupinxinxi/propressBar/Shuzhi"), each.bar);
        EXPECT_EQ(Text(Strengthen + "Zuoce/Wupinxinxi/Wupin/Zhuangtai/Label"), each.level2);
        EXPECT_EQ(Text(Strengthen + "Youce/Gride/805001/Shuliang"), std::to_string(50 - each.used));
        if (*each.tip)
        {
            EXPECT_EQ(Text("LblContent"), each.tip);
            UiDriver::Hold(Strengthen + "Youce/Gride/805001/bg", 0.7f);
            EXPECT_EQ(Text(Strengthen + "Youce/Gride/805001/Shuliang"), std::to_string(50 - each.used)) << "no more";
        }
        Picture("MagicBagStrengthen" + id);
        UiDriver::Click(Strengthen + "ButtonTuichu");
        StepFor(0.4f);
        // Closing the window drops the tally. As the server was told of nothing, the next row
        // starts with 50 stones again.
        EXPECT_EQ(MagicWeaponForgeLogic::Instance().Tally().useMaterials.size(), 0u);
    }
    EXPECT_EQ(Sent(MSG_MAGIC) + Sent(MSG_ItemBag), "") << "the server has to do with none of it";
}

TEST_F(MagicBag, TheLastStoneEndsTheMeal)
{
    GiveWeapon("m1", 602101, 5);
    const auto stones = static_cast<int32_t>(MagicUtil::GetCostCountOwner(805002));
    Give(805002, 1);
    StrengthenWeapon("m1");
    EXPECT_EQ(Text(Strengthen + "Youce/Gride/805002/EXP"), "EXP +500");
    // There are stones + 1 to eat at about a third of a second each, and the hold lasts one stone
    // longer, so that it runs into the shortage.
    UiDriver::Hold(Strengthen + "Youce/Gride/805002/bg", 0.35f * static_cast<float>(stones + 2));
    EXPECT_EQ(Text(Strengthen + "Youce/Gride/805002/Shuliang"), "0");
    EXPECT_EQ(Text("LblContent"), "材料不足");

    // More of it is bought at the slot, and the weapon begins anew.
    UiDriver::Click(Strengthen + "Youce/Gride/805002/Sprite");
    StepFor(0.3f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::BuyGoods));
    Views().CloseView(ViewID::BuyGoods);
    Give(805002, 3);
    StepFor(0.1f);
    // What was eaten had been counted in the window alone, and the new delivery makes it start
    // again from what the player owns. With 2 stones at first, 2 + 1 + 3 gives 6, and the weapon
    // is back at 0.
    EXPECT_EQ(Text(Strengthen + "Youce/Gride/805002/Shuliang"), std::to_string(stones + 4));
    EXPECT_EQ(Text(Strengthen + "Zuoce/Wupinxinxi/propressBar/Shuzhi"), "0/200");
}

TEST_F(MagicBag, AMaterialFlashesAgainAndAgainWhileItIsHeld)
{
    Give(805001, 20);
    GiveWeapon("m1", 602101, 5);
    StrengthenWeapon("m1");
    const std::string slot = Strengthen + "Youce/Gride/805001/";
    const engine::Vec2 finger = UiDriver::PointOf(slot + "bg");
    const auto light = [&slot] { return UiDriver::Find(slot + "fx_shan")->Get<engine::Sprite>()->Alpha(); };
    // The touch is pushed by hand, because the light has to be read while the finger is still
    // down.
    engine::Input::PushTouch(1, finger, engine::TouchPhase::Began);
    StepFor(0.7f);
    // Dark at 0.7 seconds and bright at 0.9: the light comes back during one hold instead of
    // staying out after a first flash.
    EXPECT_LT(light(), 0.3f);
    StepFor(0.2f);
    EXPECT_GT(light(), 0.6f);
    Picture("MagicBagFlash");
    engine::Input::PushTouch(1, finger, engine::TouchPhase::Ended);
    StepFor(1);
    EXPECT_LT(light(), 0.01f) << "the last one";
}

TEST_F(MagicBag, ItKnowsWhetherTheMaterialsMakeALevel)
{
    // The stones worth 500 are paid away and those worth 100 are set to two, so that the answers
    // hang on these two.
    AtServer([](LocalServer::Player& player) { player.Pay(805002, player.Amount(805002)); });
    Give(805001, 2 - static_cast<int32_t>(MagicUtil::GetCostCountOwner(805001)));
    // Level 8 shows the boundary: two stones are not enough from 0, but they are from 1.
    for (const auto& [level, exp, isEnough] : {std::tuple{8, 0, false}, {8, 1, true}, {4, 0, true}, {16, 390, false}})
    {
        const std::string id = fmt::format("m{}_{}", level, exp);
        GiveWeapon(id, 602101, level, exp);
        EXPECT_EQ(MagicWeaponLogic::isEnoughLvUp(*MagicUtil::GetMagicByID(id)), isEnough) << id;
    }
}

TEST_F(MagicBag, ThePreviewTakesWhatItNeeds)
{
    AtServer([](LocalServer::Player& player) { player.Pay(805002, player.Amount(805002)); });
    Give(805001, 12 - static_cast<int32_t>(MagicUtil::GetCostCountOwner(805001)));
    const std::string preview = "UI_MagicAutoStrengthen/offset/";
    GiveWeapon("m1", 602101, 9, 0);
    StrengthenWeapon("m1");
    UiDriver::Click(Strengthen + "Zidongqianghua");
    StepFor(0.4f);
    Picture("MagicBagPreview");
    EXPECT_EQ(Text(preview + "Tips"), "诛仙剑升到10级");
    // The step from level 9 to 10 takes 500 points, which is five of the twelve stones at 100
    // each.
    EXPECT_EQ(Text(preview + "Scroll View/Grid/Item0/Count"), "5");
    UiDriver::Click(preview + "BtnClose");
    StepFor(0.4f);

    GiveWeapon("m2", 602003, 20, 450);
    // The preview is closed at this point, and a refresh has to put up with that.
    MagicWeaponForgeLogic::RefreshAutoStView();
    UiDriver::Click(Strengthen + "ButtonTuichu");
    StepFor(0.4f);
    StrengthenWeapon("m2");
    UiDriver::Click(Strengthen + "Zidongqianghua");
    EXPECT_EQ(Text("LblContent"), "法宝等级不能超过主角等级");
}

TEST_F(MagicBag, AWeaponAtItsHighestLevelAsksForItsAdvance)
{
    Give(1, 20000);
    // Level 10 is the limit of 602101, so the same window now offers the advance: the level stands
    // without its limit, and the button that opened the preview bears another label.
    GiveWeapon("m1", 602101, 10);
    StrengthenWeapon("m1");
    Picture("MagicBagAdvance");
    EXPECT_EQ(Text(Strengthen + "Zuoce/Wupinxinxi/Wupin/Zhuangtai/Label"), "10");
    EXPECT_EQ(Text(Strengthen + "Youce/Gride/602101/EXP"), "0/1") << "it is not its own material";
    EXPECT_EQ(Text(Strengthen + "Zidongqianghua/Label"), "进阶");
    UiDriver::Click(Strengthen + "Zidongqianghua");
    EXPECT_EQ(Text("LblContent"), "材料不足");

    // Called directly, since the player lacks the material to get here by clicking. The limit
    // rises from 10 to 20, which the label writes as 20(+10).
    MagicWeaponForgeLogic::OnShowAdvanceView(602102);
    StepFor(0.4f);
    Picture("MagicBagAdvanced");
    EXPECT_EQ(Text("UI_MagicAdvanceSuccess/offset/Lablelv/Shuzhi"), "20(+10)");
    EXPECT_EQ(Text("UI_MagicAdvanceSuccess/offset/AttrContainer/LabelAttr0"), "攻击+");
    UiDriver::Click("UI_MagicAdvanceSuccess/offset/Button");
    StepFor(0.4f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_MagicAdancedSuccess));

    GiveWeapon("m1", 602999, 10); // which the client's tables don't know
    StepFor(0.4f);
    EXPECT_EQ(Text(Strengthen + "Zuoce/Wupinxinxi/Wupin/Mingcheng"), "诛仙剑");
}

// --- the bag

TEST_F(MagicBag, AWeaponIsTakenIntoBattle)
{
    GiveWeapon("m1", 602101, 5, 150);
    Open();
    EXPECT_EQ(Text(Info + "Wupinxinxi/Wupin/Mingcheng"), "番天印") << "the one that he carries";
    Choose("m1");
    Picture("MagicBagWeapons");
    EXPECT_EQ(Text(Info + "Wupinxinxi/propressBar/Shuzhi"), "150/200");
    EXPECT_EQ(Text(Info + "Wupinxinxi/Container/Row0/Shuzhi_bg/shuzhi"), "300(5级)");
    UiDriver::Click(Info + "Wupinxinxi/Anniu2/TuiJian");
    // The weapon changes some time after the click, so the test waits for the player's data and
    // then a little longer for the window.
    StepUntil([] { return MagicUtil::CheckMagicBattle("m1"); });
    StepFor(0.1f);
    EXPECT_EQ(Sent(MSG_MAGIC), "08 00 12 02 6d 31");
    EXPECT_EQ(Text(Info + "Wupinxinxi/Wupin/Mingcheng"), "诛仙剑");
    EXPECT_EQ(Text(Info + "Wupinxinxi/Wupin/Zhuangtai"), "出战中");
}

TEST_F(MagicBag, ALineupChoosesInItsOwnWay)
{
    GiveWeapon("m1", 602101, 5);
    GiveWeapon("m2", 602201, 3);
    std::vector<std::string> taken;
    std::vector<std::string> traced;
    std::string closedWith;
    const auto nameOf = [](const MagicWeaponLogic::Item& item) { return item ? item->id : "none"; };
    // The subscription is kept in a variable for the whole test, so that the closing is heard too.
    // On closing, the cell isn't looked at.
    const RemovalAction traces = MagicWeaponLogic::TakeMagicTraces().Subscribe(
        [&](const MagicWeaponLogic::Cell& cell, bool isClose)
        { traced.push_back(isClose ? "closed" : nameOf(cell->ItemCache())); });
    // These wishes replace the bag's own conduct: m2 is chosen at first, the battle button calls
    // takeMagicHander and sends nothing, the tab for taking apart is hidden, and customStateAct
    // turns the mark on even for a weapon that isn't in battle.
    Open({.closeAction = [&](const auto& item) { closedWith = nameOf(item); },
          .takeMagicHander = [&](const auto& item) { taken.push_back(nameOf(item)); },
          .selectThisMagic = MagicUtil::GetMagicByID("m2"),
          .setPartItem = [](const auto&, const auto& cell) { cell->SetItemCount("队伍"); },
          .hideButtons = {eMagicSelectType::DECOMPOSE},
          .customStateAct = [](const auto& wornMark, const auto&, const auto&) { wornMark->SetActive(true); }});
    EXPECT_EQ(Text(Info + "Wupinxinxi/Wupin/Zhuangtai"), "出战中");
    EXPECT_FALSE(Views().GetView(NewUIMagicWeaponView::Id)->Owner()->FindChild("offset/AnNiu/Fenjie")->IsActive());
    Choose("m1");
    UiDriver::Click(Info + "Wupinxinxi/Anniu2/TuiJian");
    OpenTab("Suipian"); // what he looks at last isn't what he took
    UiDriver::Click("New_UI_MagicWeapon/offset/ButtonBack");
    StepFor(0.4f);
    EXPECT_THAT(taken, ElementsAre("m1"));
    // The first trace is the choice made on opening, before any click.
    EXPECT_THAT(traced, ElementsAre("m2", "m1", "closed"));
    EXPECT_EQ(closedWith, "m1");
    EXPECT_EQ(Sent(MSG_MAGIC), "");
    EXPECT_TRUE(MagicWeaponLogic::TakeMagicTraces().isOpen()) << "for the next time";
}

TEST_F(MagicBag, PiecesSayHowManyAreMissing)
{
    Open();
    OpenTab("Suipian");
    EXPECT_FALSE(Views().GetView(NewUIMagicWeaponView::Id)->Owner()->FindChild("offset/RightContainer")->IsActive());
    EXPECT_EQ(Text("New_UI_MagicWeapon/offset/Label"), "没有法宝");
    Give(604001, 12);
    MagicWeaponLogic::RefreshMagicView();
    StepFor(0.3f);
    Picture("MagicBagPieces");
    // The count isn't cut at the ten that are needed.
    EXPECT_EQ(Text(Info + "Suipian/propressBar/Shuzhi"), "12/10");
    UiDriver::Click(Info + "Suipian/HechengAnniu");
    StepFor(0.3f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIItemCompose));
}

TEST_F(MagicBag, AWeaponThatHasGrownIsTakenApartAfterAQuestion)
{
    GiveWeapon("m5", 602101, 5, 150);
    Give(604001, 5);
    Open();
    OpenTab("Fenjie");
    Choose("m5");
    StepFor(0.1f);
    Picture("MagicBagDecompose");
    const std::string row = Info + "Fenjie/Container/Scroll View/Grid/item(Clone)/";
    EXPECT_EQ(Text(row + "labelNum"), "x6");
    UiDriver::Click(Info + "Fenjie/FenjieAnniu");
    StepFor(0.4f);
    // The weapon has been fed, so the button asks first, and nothing may be sent before the
    // answer.
    EXPECT_EQ(Sent(MSG_ItemBag), "");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([] { return MagicUtil::GetMagicByID("m5") == nullptr; });
    EXPECT_EQ(Sent(MSG_ItemBag), "08 07 22 06 0a 02 6d 35 10 01");
    StepFor(0.5f);
    Picture("MagicBagDecomposed");
}

TEST_F(MagicBag, PiecesAreTakenApartByNumber)
{
    Give(604001, 5);
    Open();
    OpenTab("Fenjie");
    // The test didn't choose the id of the pieces, so it looks it up by their item number.
    Choose(GameData::Instance().GetItemDataList(604001).front()->id);
    const std::string panel = Info + "Fenjie/";
    const std::string row = panel + "Container/Scroll View/Grid/item(Clone)/labelNum";
    // The count starts at 1 and stays within the five he has: up to 3, down to 2, at once to 5,
    // and a further step up changes nothing. Each piece yields one of the item in the row.
    for (const auto& [button, count] :
         {std::pair{"AddBtn", 2}, {"AddBtn", 3}, {"MinusBtn", 2}, {"MaxBtn", 5}, {"AddBtn", 5}})
    {
        UiDriver::Click(panel + "Container/" + button);
        EXPECT_EQ(Text(panel + "Container/bg/Label"), std::to_string(count));
        EXPECT_EQ(Text(row), "x" + std::to_string(count));
    }
    UiDriver::Click(panel + "FenjieAnniu"); // without a question
    StepUntil([] { return MagicUtil::GetCostCountOwner(604001) == 0; });
}

// --- smelting

TEST_F(MagicBag, SmeltingTakesWeaponsOfOneQuality)
{
    // Four of B make one of A.
    for (const char* const id : {"m1", "m2", "m3", "m4", "m5"})
    {
        // The digit in the id is also the level, so m5 is the highest and stands first in the
        // list.
        GiveWeapon(id, 602101, id[1] - '0');
    }
    GiveWeapon("better", 602003, 9);
    const std::string window = "UI_MagicWeaponSmelt/offset/";
    MagicWeaponSmeltLogic::ShowMagicWeaponSmeltView();
    StepFor(0.4f);
    UiDriver::Click(window + "BtnQualityA");
    MagicWeaponSmeltLogic& logic = MagicWeaponSmeltLogic::Instance();
    EXPECT_EQ(Text(window + "LabelMagicTipsRight"), "放入法宝后可以熔炼出A级法宝");
    UiDriver::Click(window + "part_01/ScrollView/Grid/Item0"); // the best one
    EXPECT_TRUE(logic.IsSelected("m5"));
    // With m5 in place, three of the four are still missing.
    EXPECT_EQ(Text(window + "LblCount"), fmt::format("还需要{}件B级法宝", logic.NeedMagicCount() - 1));
    UiDriver::Click(window + "BtnAutoSmelt");
    Picture("MagicBagSmelt");
    EXPECT_EQ(std::ssize(logic.SelectMagicData()), logic.NeedMagicCount());
    EXPECT_EQ(Text(window + "LblCount"), "可以熔炼出A级法宝");
    UiDriver::Click(window + "part_01/ScrollView/Grid/Item4"); // no room is left
    EXPECT_EQ(std::ssize(logic.SelectMagicData()), logic.NeedMagicCount());
    UiDriver::Click(window + "part_02/ScrollView/Grid/Item0");
    EXPECT_FALSE(logic.IsSelected("m5"));
    // Another target quality empties the selection, which had been made for A.
    UiDriver::Click(window + "BtnQualityS");
    EXPECT_TRUE(logic.SelectMagicData().empty());
}

// --- scripts

TEST_F(MagicPlayerTest, ScriptsOpenTheBag)
{
    GiveWeapon("m1", 602101, 5);
    Give(604001, 5);
    // The password goes into a static member, which outlives the test. It is set before the
    // resources are checked and cleared in the last line, so that later tests don't find it.
    AppConst::EncryptPassword = Settings::Read(InSource("settings/default.json"))->scriptListPassword;
    GameFramework::GameManager::Instance()->CheckExtractResource();
    StepFor(0.5f);
    GameController::Instance().FirstLogin();
    StepFor(0.5f);
    EXPECT_TRUE(RunScriptFile(InSource("content/Lua/Magic/MagicBag.lua")));
    StepFor(0.5f);
    EXPECT_TRUE(Views().IsOnShowing(NewUIMagicWeaponView::Id)) << log.All();
    UiDriver::Click(Info + "Wupinxinxi/Anniu2/PaiHangBang");
    StepFor(0.5f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_MagicStrengthenView)) << log.All();

    // The script keeps the count for the window: a click calls back with isAdded true and the
    // script writes 1, Reduce calls back with false and it writes 0. So the two labels checked
    // below show that calls pass both ways between Lua and the window.
    EXPECT_TRUE(RunScriptFile(folder.Write("forge.lua", R"(
        local pieces = Quillmere.MagicWeaponLogic.GetMagicSordDatas(function() return false end,
            function(row) return row.magicType == 1 end)
        local shown = Quillmere.MagicForgeDisplay()
        shown.name, shown.icon, shown.progress, shown.progressSprite = "法宝", "Item/seal", 0.4, "exp_bar"
        local window = Quillmere.UIManager.Instance:ShowView(Quillmere.ViewID.UIMagicWeaponForge, shown)
        window:SetForgeMaterials(pieces)
        window:SetClickAction(function(id, isAdded)
            window:RefreshClickMaterialInfo(id, isAdded and "1" or "0", isAdded)
        end)
        window:SetCloseAction(function() print("the forge is closed") end))")));
    StepFor(0.4f);
    const std::string item = "UI_MagicWeaponForge/offset/Right/ScrollView/Grid/Item0";
    UiDriver::Click(item);
    Picture("MagicBagForge");
    EXPECT_EQ(UiDriver::Text(item + "/Count"), "1");
    UiDriver::Click(item + "/Reduce");
    EXPECT_EQ(UiDriver::Text(item + "/Count"), "0");
    UiDriver::Click("UI_MagicWeaponForge/offset/BtnClose");
    StepFor(0.4f);
    EXPECT_EQ(log.Count("the forge is closed"), 1) << log.All();

    // The results come back in one table: the first entry holds the price of 300, the second is
    // the 6. Lua's print puts a tab between its arguments, hence the \t in the expected line.
    EXPECT_TRUE(RunScriptFile(folder.Write("price.lua", R"(
        local price = Quillmere.MagicUtil.GetInheritCostNoOut(6, 3)
        print("inherited for", price[1].itemNum, price[2]))")));
    EXPECT_EQ(log.Count("inherited for\t300\t6"), 1) << log.All();

    EXPECT_TRUE(RunScriptFile(folder.Write("box.lua", R"(
        local box = Quillmere.UIManager.Instance:ShowView(Quillmere.ViewID.UIMagicWeaponAdvance)
        box:btnClickAction(function() print("the box is answered") end))")));
    StepFor(0.4f);
    Picture("MagicBagBox");
    UiDriver::Click("UI_MagicWeaponAdvanced/offset/Button");
    // The line printed by the script's callback is what shows that the click arrived.
    EXPECT_EQ(log.Count("the box is answered"), 1) << log.All();
    AppConst::EncryptPassword.clear();
}
