/*
 * Walks through the main magic screen as a player would: composing, strengthening, choosing the
 * weapon to carry and unfolding a long list. Goods come from the server through the base fixture,
 * and taps are followed by a wait for the client's data or for the screen. The cells of the list
 * are addressed by type and number, in the order in which MagicUtil sorts the weapons, so a change
 * of that order moves the cells too.
 */
#include "core/UIEventMgr.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicMainView.h"
#include "magic/MagicPlayerTest.h"
#include "protocol/MagicService/MagicService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using MsgDef::MSG_ItemBag;
using MsgDef::MSG_MAGIC;

namespace
{

const std::string Upgrade = "UI_MagicNew/offset/RightViewRoot/Upgrade/";

class MagicScreen : public MagicPlayerTest
{
protected:
    static int32_t Count(int32_t item) { return GameData::Instance().GetItemCountByModelId(item); }
    static void Open()
    {
        MagicMainLogic::Show();
        StepFor(0.3f);
    }
    // Takes the first stack of the item, so the player must have at least one.
    static std::string IdOf(int32_t item) { return GameData::Instance().GetItemDataList(item).front()->id; }
    /// Of the unfolded type, by number.
    static engine::SceneObject* Cell(int32_t type, int32_t number)
    {
        return UiDriver::Find(fmt::format("Part_MagicButton_{}/Grid/Part_MagicButton_{}", type, number));
    }
    // The cell has to exist and to contain the mark, whether the mark is lit or not.
    static bool Has(const engine::SceneObject* cell, const char* mark)
    {
        return cell->FindChild(std::string("info/") + mark)->IsActive();
    }
};

} // namespace

TEST_F(MagicScreen, PiecesBecomeAWeapon)
{
    Give(602101, 1);
    Give(604001, 12);
    const std::string older = IdOf(602101);
    Open();
    UiDriver::Click("Part_MagicButton_0/Button");
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text(Upgrade + "RightPanel/Goods/Scroll View/Grid/GoodsHead_0/Label"), "12/10");
    Picture("MagicCompose");
    UiDriver::Click(Upgrade + "RightPanel/Goods/BtnCompose");
    StepUntil([] { return Count(602101) == 2; });
    // Kind 1, then in field 3 the item and its number: e1 ee 24 is 604001 as a varint, and one
    // weapon is asked for.
    EXPECT_EQ(Sent(MSG_ItemBag), "08 01 1a 06 08 e1 ee 24 10 01");
    StepFor(0.2f);

    const auto swords = MagicUtil::GetUserMagicByType(MagicType::SwordType);
    // Two weapons and the 12 - 10 = 2 pieces left over, which keep an entry of their own.
    ASSERT_EQ(swords.size(), 3u);
    for (int32_t i = 0; i < 2; ++i)
    {
        // The two weapons are alike and either may come first, so the id decides which cell has to
        // bear the marks.
        const bool isNew = swords[static_cast<size_t>(i)]->id != older;
        EXPECT_EQ(Has(Cell(0, i), "New"), isNew);
        EXPECT_EQ(Has(Cell(0, i), "Select"), isNew);
    }
    EXPECT_EQ(UiDriver::Text("Part_MagicButton_0/Grid/Part_MagicButton_2/info/cannotcompose"), "2/10");
    Picture("MagicComposed");

    UiDriver::Click("UI_MagicNew/offset/CloseBtn");
    StepFor(0.3f);
    Open();
    UiDriver::Click("Part_MagicButton_0/Button");
    StepFor(0.2f);
    EXPECT_FALSE(Has(Cell(0, 0), "New")) << "seen when the screen was closed";
}

TEST_F(MagicScreen, AWeaponIsStrengthenedAndTakenAlong)
{
    Open();
    Picture("MagicUpgrade");
    // The carried weapon is the one selected at first, so this tap brings a tip.
    UiDriver::Click(Upgrade + "CenterPanel/BtnBattle");
    EXPECT_EQ(UiDriver::Text("LblContent"), "已经装备了番天印");
    UiDriver::Click("Part_MagicButton_0/Grid/Part_MagicButton_1/info/Bg");
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text(Upgrade + "CenterPanel/Magic/Name"), "混元伞");
    const std::string umbrella = IdOf(602002);
    int32_t changes = 0;
    const RemovalAction registration = UIEventMgr::Register("NORMAL_CHANGE_MAGIC", [&changes] { ++changes; });
    UiDriver::Click(Upgrade + "CenterPanel/BtnBattle");
    // Waits for the data and for the event, as one may arrive before the other.
    StepUntil([&] { return MagicUtil::CheckMagicBattle(umbrella) && changes == 1; });
    StepFor(0.2f);
    // The carried weapon is sorted to the front, so the umbrella has moved from cell 1 to cell 0.
    EXPECT_TRUE(Has(Cell(0, 0), "Fight"));
    EXPECT_FALSE(Has(Cell(0, 1), "Fight"));

    UiDriver::Click(Upgrade + "RightPanel/Goods/BtnStrong");
    StepUntil([] { return MagicItemExt::GetLevel(*Player().GetMagic()) == 2; });
    // Kind 2 and the tag of field 2. What follows depends on the weapon's id, which is not fixed
    // in this test, so only the beginning is compared.
    EXPECT_TRUE(Sent(MSG_MAGIC).starts_with("08 02 12")) << Sent(MSG_MAGIC);
    StepFor(2.5f);
    EXPECT_EQ(UiDriver::Text(Upgrade + "RightPanel/MagicInfo/Level"), "Lv.2");
    Picture("MagicStrengthened");
    registration();
}

TEST_F(MagicScreen, AtTheLastLevelNothingIsLeftToPayFor)
{
    Open();
    // The two sides of the limit: 59 still shows the next value and the button, 60 shows just the
    // present value.
    for (const auto& [level, canRise] : {std::pair(59, true), {60, false}})
    {
        const std::string id = "of level " + std::to_string(level);
        GiveWeapon(id, 602002, level);
        MagicMainLogic::Instance().SetSelectMagic(id);
        MagicMainLogic::Instance().UpdateView();
        StepFor(0.3f);
        EXPECT_EQ(UiDriver::Text(Upgrade + "RightPanel/MagicInfo/Level"), "Lv." + std::to_string(level));
        EXPECT_TRUE(UiDriver::IsShown(Upgrade + "RightPanel/Attribute/Item1/UnLock/Num/Before"));
        EXPECT_EQ(UiDriver::IsShown(Upgrade + "RightPanel/Attribute/Item1/UnLock/Num/After"), canRise);
        EXPECT_EQ(UiDriver::IsShown(Upgrade + "RightPanel/Goods/BtnStrong"), canRise);
    }
    Picture("MagicLastLevel");
}

TEST_F(MagicScreen, ALongListUnfolds)
{
    for (const int32_t weapon : {602101, 602101, 602102, 602103, 602101, 602102})
    {
        Give(weapon, 1);
    }
    Open();
    UiDriver::Click("Part_MagicButton_0/Button");
    StepFor(0.2f);
    EXPECT_TRUE(Has(Cell(0, 5), "Frame")) << "six fit";
    Give(602103, 1);
    // The screen is already open when the seventh weapon comes, so it is redrawn by hand.
    MagicMainLogic::Instance().UpdateView();
    StepFor(0.2f);
    // Seven are one too many: five weapons stay in view and the sixth cell offers the rest.
    // Unfolded, they fill cells 0 to 6, and cell 7 folds them again.
    EXPECT_EQ(UiDriver::Text("Part_MagicButton_0/Grid/Part_MagicButton_5/BtnMore"), "更多");
    UiDriver::Click("Part_MagicButton_0/Grid/Part_MagicButton_5/BtnMore");
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text("Part_MagicButton_0/Grid/Part_MagicButton_7/BtnMore"), "收回");
    Picture("MagicUnfolded");
}

TEST_F(MagicScreen, ARefusalIsShownAndChangesNothing)
{
    Give(604001, 12);
    ItemBag::MsgItemBagResponse noWeapon;
    noWeapon.set_eventtype(ItemBag::ItemBag_Compose);
    noWeapon.mutable_rspinfo()->set_success(false);
    noWeapon.mutable_rspinfo()->set_tipmsg("背包已满");
    // Fixed replies take the place of the server's own, so both buttons meet a refusal although
    // the player has what they ask for.
    server.SetReply(MSG_ItemBag, noWeapon);
    MagicService::MsgMagicResponse notTaken;
    notTaken.set_magictype(MagicService::Magic_TAKE);
    notTaken.set_emagicresulttype(MagicService::FAIL);
    notTaken.set_resulttip("战斗中不能更换");
    server.SetReply(MSG_MAGIC, notTaken);
    // A refusal must not announce a change. The handler is removed at the end, or it would fail
    // later tests that do change the weapon.
    const RemovalAction registration = UIEventMgr::Register("NORMAL_CHANGE_MAGIC", [] { ADD_FAILURE(); });
    Open();
    UiDriver::Click("Part_MagicButton_0/Button");
    StepFor(0.2f);
    for (const auto& [item, button, tip] : {std::tuple{604001, "RightPanel/Goods/BtnCompose", "背包已满"},
                                            {602002, "CenterPanel/BtnBattle", "战斗中不能更换"}})
    {
        const std::string selected = IdOf(item);
        MagicMainLogic::Instance().SetSelectMagic(selected);
        MagicMainLogic::Instance().UpdateView();
        StepFor(3); // the last tip has gone
        UiDriver::Click(Upgrade + button);
        // This wait would end at once on a tip from the round before, and the wrong text would be
        // read.
        StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
        EXPECT_EQ(UiDriver::Text("LblContent"), tip);
        EXPECT_EQ(MagicMainLogic::Instance().GetSelectMagic(), selected);
    }
    registration();
}
