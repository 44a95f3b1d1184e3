/*
 * Plays the growth screens of the magic weapons against a local server, from advancing, smelting
 * and inheriting to the handbook and the choice for battle. A test gives the player his goods,
 * opens a tab through the fixture, taps through UiDriver and steps the game until the server's
 * answer has reached the client. Requests are compared as protobuf bytes, the screen by its
 * labels. Several tests lean on timing: after a success the screen plays a show, and while it runs
 * a further tap must send nothing.
 */
#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/UIEventMgr.h"
#include "items/NetMsg_ItemBag.h"
#include "magic/MagicBattleReplaceLogic.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicPlayerTest.h"
#include "magic/NetMsg_Magic.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MagicService/MagicService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"

#include <gmock/gmock.h>

using MagicService::MsgMagicRequest;
using MsgDef::MSG_MAGIC;
using testing::ElementsAre;

namespace
{

const std::string Right = "UI_MagicNew/offset/RightViewRoot/";

class MagicGrowth : public MagicPlayerTest
{
protected:
    // The weapon is selected before UpdateView, so that the redraw already shows it. The view need
    // not be closed in between: a second call on the open screen just moves it to another tab. The
    // waits let the screen settle before the next tap.
    static void Open(const std::string& weapon, const char* button)
    {
        MagicMainLogic::Show();
        MagicMainLogic::Instance().SetSelectMagic(weapon);
        MagicMainLogic::Instance().UpdateView();
        StepFor(0.3f);
        UiDriver::Click(std::string("UI_MagicNew/offset/TopButtonList/") + button);
        StepFor(0.3f);
    }
    static std::string Text(const std::string& label) { return UiDriver::Text(Right + label); }
    // The banner is found by its place as the last child of the view's root, so an object added
    // behind it would be looked at instead. The view must be present and have children.
    static bool HasBanner() { return Views().GetView(ViewID::UI_MagicNew)->Owner()->Children().back()->IsActive(); }
};

} // namespace

// One refused tap, then three on the same spot, and still there is a single request, a single
// payment of 5000 and a single event.
TEST_F(MagicGrowth, AWeaponAdvancesOnceHoweverOftenItIsTapped)
{
    Give(1, 20000);
    Give(805001, 15);
    GiveWeapon("m1", 602101, 6);
    Open("m1", "BtnEvolution");
    // Level 6 and aptitude 5, the default of GiveWeapon, stay as they are; the advance raises the
    // quality from 10 to 20.
    EXPECT_EQ(Text("Evolution/Before/Fighting/Num"), std::to_string(MagicUtil::GetMagicFightValue(6, 5, 10)));
    EXPECT_EQ(Text("Evolution/After/Fighting/Num"), std::to_string(MagicUtil::GetMagicFightValue(6, 5, 20)));
    EXPECT_EQ(Text("Evolution/BottemPanel/Table/item_1/Num"), "0/1") << "it is not its own material";
    Picture("MagicAdvance");
    UiDriver::Click(Right + "Evolution/BottemPanel/Speed/Btn_Strengthen");
    // No wait lies between the tap and the tip, and nothing was sent: the client refuses by
    // itself.
    EXPECT_EQ(UiDriver::Text("LblContent"), "材料不足");
    EXPECT_EQ(Sent(MSG_MAGIC), "");

    Give(602101, 1);
    int32_t changes = 0;
    // The handler holds a reference to the local counter, so the registration is undone before the
    // test returns.
    const RemovalAction registration = UIEventMgr::Register("NORMAL_CHANGE_MAGIC", [&changes] { ++changes; });
    const int64_t coins = Player().Coin();
    // The point is worked out once, so the later taps hit the same place whatever is drawn there
    // by then.
    const engine::Vec2 button = UiDriver::PointOf(Right + "Evolution/BottemPanel/Speed/Btn_Strengthen");
    UiDriver::ClickAt(button);
    UiDriver::ClickAt(button);
    StepUntil([] { return MagicUtil::GetMagicByID("m1")->modelId == 602102; });
    // Field 1 is the kind of request, here 3, and field 2 the two letters 6d 31, "m1".
    EXPECT_EQ(Sent(MSG_MAGIC), "08 03 12 02 6d 31");
    StepFor(1.5f);
    Picture("MagicAdvancing");
    // A tap in the middle of the show must not start a second advance. About 2.9 seconds after the
    // change the banner is still hidden, at 3.8 it is there.
    UiDriver::ClickAt(button);
    StepFor(1.4f);
    EXPECT_FALSE(HasBanner());
    StepFor(0.9f);
    EXPECT_TRUE(HasBanner());
    EXPECT_EQ(Text("Evolution/Before/Name"), "诛仙剑·灵");
    EXPECT_EQ(Player().Coin(), coins - 5000);
    EXPECT_EQ(changes, 1);
    registration();
}

// With nothing left to advance to, one panel shows the weapon alone, and the costs disappear
// together with their button.
TEST_F(MagicGrowth, TheLastWeaponOfALineStandsAlone)
{
    GiveWeapon("top", 602103, 4);
    Open("top", "BtnEvolution");
    Picture("MagicTopLevel");
    EXPECT_TRUE(UiDriver::IsShown(Right + "Evolution/TopLevel"));
    EXPECT_FALSE(UiDriver::IsShown(Right + "Evolution/BottemPanel"));
    EXPECT_EQ(Text("Evolution/TopLevel/TopLevelMagic/Name"), "诛仙剑·神");
}

TEST_F(MagicGrowth, SmeltingTellsWhatHasChanged)
{
    Give(805001, 90);
    Give(805002, 15);
    // Aptitude 10 is the mark that the loop and the expected difference below are measured
    // against.
    GiveWeapon("m1", 602102, 6, 0, 10);
    Open("m1", "BtnMelting");
    EXPECT_FALSE(UiDriver::IsShown(Right + "Melting/Before/Credentials/change"));
    Picture("MagicSmelt");
    // The server's chance may leave the aptitude as it is.
    for (int32_t i = 0; i < 15 && MagictagItemDataExt::GetAptitude(*MagicUtil::GetMagicByID("m1")) == 10; ++i)
    {
        const int64_t stones = MagicUtil::GetCostCountOwner(805001);
        UiDriver::Click(Right + "Melting/BottemPanel/BtnMelting");
        // The stones tell that the answer has come; the aptitude cannot, as it may be unchanged.
        // The pause afterwards lets the show end, since a tap during it would send nothing.
        StepUntil([stones] { return MagicUtil::GetCostCountOwner(805001) < stones; });
        StepFor(2.8f);
    }
    EXPECT_EQ(Sent(MSG_MAGIC), "08 04 12 02 6d 31");
    const int32_t aptitude = MagictagItemDataExt::GetAptitude(*MagicUtil::GetMagicByID("m1"));
    EXPECT_EQ(Text("Melting/Before/Credentials"), "资质：" + std::to_string(aptitude));
    // The label holds the distance without its sign: 12 and 8 would both give 2.
    EXPECT_EQ(Text("Melting/Before/Credentials/change/Num"), std::to_string(std::abs(aptitude - 10)));
    EXPECT_TRUE(UiDriver::IsShown(Right + "Melting/Attribute/Item1/Before/change"));
    EXPECT_TRUE(UiDriver::IsShown(Right + "Melting/Attribute/Item3/Lock"));
    Picture("MagicSmelted");

    // At aptitude 30 this weapon has nothing more to gain, so a note is shown and the button is
    // not.
    GiveWeapon("best", 602102, 6, 0, 30);
    MagicMainLogic::Instance().SetSelectMagic("best");
    MagicMainLogic::Instance().UpdateView();
    EXPECT_TRUE(UiDriver::IsShown(Right + "Melting/BottemPanel/MaxDes"));
    EXPECT_FALSE(UiDriver::IsShown(Right + "Melting/BottemPanel/BtnMelting"));
}

// The giver falls back to level 1 and the receiver takes over its level 6, at a price of 50 for
// each level reached, 300 in all.
TEST_F(MagicGrowth, GrowthIsHandedOn)
{
    Give(1, 20000);
    GiveWeapon("m1", 602101, 6);
    GiveWeapon("m2", 602102, 3);
    GiveWeapon("m3", 602101, 6);
    Open("m1", "BtnInherit");
    EXPECT_EQ(Text("Inherit/Speed/number"), "0");
    UiDriver::Click(Right + "Inherit/Speed/BtnInherit");
    EXPECT_EQ(UiDriver::Text("LblContent"), "请先选择要继承的法宝");
    Picture("MagicInheritEmpty");
    UiDriver::Click(Right + "Inherit/After/Add");
    StepFor(0.4f);
    Picture("MagicInheritSelect");
    // Entry 1 is m2, as the ids in the request further down show.
    UiDriver::Click("UI_MagicInheritSelect/offset/Scroll View/Table/Part_MagicItem_1");
    StepFor(0.4f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_MagicInheritSelect));
    EXPECT_EQ(Text("Inherit/Before/LevelPanel/AfterLevel"), "1");
    EXPECT_EQ(Text("Inherit/After/Info/LevelPanel/AfterLevel"), "6");
    EXPECT_EQ(Text("Inherit/Speed/number"), "300");
    Picture("MagicInherit");
    UiDriver::Click(Right + "Inherit/Speed/BtnInherit");
    StepUntil([] { return MagicItemExt::GetLevel(*MagicUtil::GetMagicByID("m2")) == 6; });
    // Kind 5, then in field 4 a nested message of eight bytes with both ids: m1 gives, m2
    // receives.
    EXPECT_EQ(Sent(MSG_MAGIC), "08 05 22 08 0a 02 6d 31 12 02 6d 32");
    EXPECT_EQ(MagicItemExt::GetLevel(*MagicUtil::GetMagicByID("m1")), 1);
    StepFor(2.7f);
    // Once the show is over the screen turns to the receiver, and the other side is empty again
    // for a new choice.
    EXPECT_EQ(MagicMainLogic::Instance().GetSelectMagic(), "m2");
    EXPECT_EQ(Text("Inherit/Before/Name"), "诛仙剑·灵");
    EXPECT_FALSE(UiDriver::IsShown(Right + "Inherit/After/Info"));
}

// Taps each of three growth buttons twice and counts at the server what has arrived. Both taps
// could be paid, so it is the running show that has to hold the second one back.
TEST_F(MagicGrowth, NothingIsSentWhileASuccessIsShown)
{
    Give(1, 100000);
    Give(805001, 200);
    Give(805002, 50);
    Give(602101, 1);
    GiveWeapon("m1", 602101, 6);
    GiveWeapon("m2", 602102, 3);
    GiveWeapon("m3", 602102, 2);
    std::vector<int32_t> requests; // their types; belongs to the server's thread
    // The recorder is installed on the server's thread, since its handler fills the list there
    // without a lock.
    server.Run(
        [&requests](LocalServer::World& world)
        {
            world.onRequest = [&requests](const auto&, const request::Request& request)
            {
                // Other commands are passed over, for their bodies are not magic requests.
                if (request.header().command() == MSG_MAGIC)
                {
                    requests.push_back(
                        ProtobufHelper::DeSerialize<MsgMagicRequest>(request.body().serialized_content())->magictype());
                }
            };
        });
    // The first tap has succeeded, the second one could be paid too.
    const auto tapTwice = [](const std::string& button, const std::function<bool()>& isDone)
    {
        UiDriver::Click(Right + button);
        StepUntil(isDone, 0.001f);
        // Half a second after the success lies inside the show; the 3.5 seconds after the second
        // tap let it run out before the next tab is opened.
        StepFor(0.5f);
        UiDriver::Click(Right + button);
        EXPECT_FALSE(HasBanner());
        StepFor(3.5f);
    };

    Open("m1", "BtnEvolution");
    tapTwice("Evolution/BottemPanel/Speed/Btn_Strengthen",
             [] { return MagicUtil::GetMagicByID("m1")->modelId == 602102; });
    Open("m1", "BtnMelting");
    const int64_t stones = MagicUtil::GetCostCountOwner(805001);
    tapTwice("Melting/BottemPanel/BtnMelting", [=] { return MagicUtil::GetCostCountOwner(805001) < stones; });
    Open("m1", "BtnInherit");
    // Puts m2 in as the receiver directly, without going through the selection window.
    MagicMainLogic::Instance().RefreshInheritView("m2");
    tapTwice("Inherit/Speed/BtnInherit", [] { return MagicItemExt::GetLevel(*MagicUtil::GetMagicByID("m2")) == 6; });

    // This request serves as an end mark: once m3 is carried, the earlier ones have been dealt
    // with, and a surplus one would stand in the list too.
    NetMsg_MagicModify::SendMsgMagicTake("m3", [] {});
    StepUntil([] { return MagicUtil::CheckMagicBattle("m3"); });
    server.Run(
        [&requests](LocalServer::World& world)
        {
            // The old handler refers to the local list, so it is replaced before the test returns.
            world.onRequest = [](auto&&...) {};
            EXPECT_THAT(requests, ElementsAre(MagicService::Magic_Evolution, MagicService::Magic_Smelt,
                                              MagicService::Magic_Inherit, MagicService::Magic_TAKE));
        });
}

TEST_F(MagicGrowth, TheHandbookShowsWhatThereIs)
{
    GiveWeapon("m1", 602101, 1);
    MagicMainLogic::Show();
    StepFor(0.3f);
    UiDriver::Click("UI_MagicNew/offset/BtnPicture");
    StepFor(0.5f);
    Picture("MagicHandbook");
    const std::string cards = "UI_MagicHandbook/offset/RightPanel/Scroll View/Grid/";
    EXPECT_EQ(UiDriver::Text(cards + "Part_MagicItem_0/MagicInfo/MagicName"), "诛仙剑");
    // The first card has the same path under both tabs, so the other name proves that the grid was
    // filled anew.
    UiDriver::Click("UI_MagicHandbook/offset/LeftTabel/Part_MagicItem_3");
    StepFor(0.3f);
    Picture("MagicHandbookOther");
    EXPECT_EQ(UiDriver::Text(cards + "Part_MagicItem_0/MagicInfo/MagicName"), "番天印");
    EXPECT_EQ(UiDriver::Text(cards + "Part_MagicItem_0/MagicInfo/MagicFetter/Fetter"), "翻天覆地");
    UiDriver::Click(cards + "Part_MagicItem_0/MagicInfo/MagicFetter/Fetter");
    StepFor(0.4f);
    Picture("MagicFetter");
    EXPECT_EQ(UiDriver::Text("UI_MagicFetter/offset/Fetter1/Att"), "攻击 +9.0%");
}

// The stones are counted as soon as the weapon is gone, so they have to reach the client no later
// than its removal.
TEST_F(MagicGrowth, AWeaponIsTakenApart)
{
    GiveWeapon("m5", 602101, 5, 150);
    const int64_t stones = MagicUtil::GetCostCountOwner(805001);
    NetMsg_ItemBag::DecomposeMagic("m5", 1);
    StepUntil([] { return MagicUtil::GetMagicByID("m5") == nullptr; });
    EXPECT_EQ(MagicUtil::GetCostCountOwner(805001), stones + 6) << "three, and three for the experience";
}

// Follows the choice from the window through the request and its events into the army that enters
// the battle.
TEST_F(MagicGrowth, TheWeaponForTheBattleIsChosen)
{
    for (int32_t i = 1; i <= 4; ++i)
    {
        // The levels run from 6 to 9, so m1 is the weakest of the four.
        GiveWeapon("m" + std::to_string(i), 602001, 5 + i);
    }
    Give(602002, 21);
    std::vector<std::string> events;
    std::vector<std::string> closedWith;
    RemovalAction registrations;
    for (const char* event : {"MagicUpdate", "NORMAL_CHANGE_MAGIC"})
    {
        // The name is copied because the loop variable is gone by the time the handler runs.
        registrations += UIEventMgr::Register(event, [&events, event] { events.emplace_back(event); });
    }
    MagicBattleReplaceLogic::Show({.closeAction = [&](const auto& weapon) { closedWith.push_back(weapon->id); },
                                   .takeMagicHander = [&](const auto& weapon) { events.push_back(weapon->id); }});
    StepFor(0.5f);
    Picture("MagicReplace");
    const engine::SceneObject& list =
        *Views().GetView(ViewID::UI_MagicBattleReplace)->Owner()->FindChild("offset/Scroll View");
    EXPECT_EQ(list.FindChild("Grid")->Children().size(), 20U);

    UiDriver::Drag("Part_MagicItem_4/Ground", "Part_MagicItem_3/Ground");
    // The drag has to come to rest before the place is noted, as it is compared exactly later on.
    StepFor(2);
    const engine::Vec3 place = list.LocalPosition();
    EXPECT_LT(place.x, -100);
    UiDriver::Click("Part_MagicItem_4/BtnReplace"); // the lowest of the four
    StepUntil([&] { return events.size() == 3; });
    StepFor(0.5f);
    EXPECT_EQ(Sent(MSG_MAGIC), "08 00 12 02 6d 31");
    // The order counts: the two general events come first, then the window's own handler with the
    // weapon.
    EXPECT_THAT(events, ElementsAre("MagicUpdate", "NORMAL_CHANGE_MAGIC", "m1"));
    // The list stays where the player has scrolled it, and the close action waits until he closes
    // the window.
    EXPECT_EQ(list.LocalPosition(), place);
    EXPECT_TRUE(closedWith.empty());
    UiDriver::Click("UI_MagicBattleReplace/offset/BtnClose");
    EXPECT_THAT(closedWith, ElementsAre("m1"));

    std::shared_ptr<ArmyInfo> army;
    BattleServer::BattleServerPara level;
    level.set_copyid(110101);
    BattleDataMgr::Instance().RequestEnterBattle(*CopyCfgHelper::Instance().GetCopyCfg(110101), level,
                                                 [&army](int32_t, const auto& ours, const auto&)
                                                 { army = ArmyInfo::fromJson(ours.front()); });
    // The army arrives through the callback and is null until then. Its level 6 is that of m1, 5 +
    // 1.
    StepUntil([&army] { return army != nullptr; });
    EXPECT_EQ(army->armyMagic->modelId, 602001);
    EXPECT_EQ(army->armyMagic->level, 6);
    registrations();
}

// Strengthens m1 three times, from level 6 to 9, and leaves the running show another way each
// time: by a tab, by another weapon and by closing the view.
TEST_F(MagicGrowth, ASuccessEndsWhenThePlayerLooksElsewhere)
{
    Give(805001, 90);
    GiveWeapon("m1", 602102, 6);
    GiveWeapon("m2", 602102, 3);
    Open("m1", "BtnUpgrade");
    const std::string strong = Right + "Upgrade/RightPanel/Goods/BtnStrong";
    const std::string glow = Right + "Upgrade/CenterPanel/fx_qianghua_01";
    const auto levelOf = [](const char* weapon) { return MagicItemExt::GetLevel(*MagicUtil::GetMagicByID(weapon)); };
    const auto strengthen = [&](int32_t level)
    {
        UiDriver::Click(strong);
        // Both are awaited, as the new level may arrive before the glow is lit and the second tap
        // is meant to fall into the show.
        StepUntil([&] { return levelOf("m1") == level && UiDriver::IsShown(glow); }, Frame);
        UiDriver::Click(strong);
        StepFor(0.3f);
        EXPECT_EQ(levelOf("m1"), level) << "it still shows the old price";
    };
    MagicMainLogic& logic = MagicMainLogic::Instance();
    logic.SetSelectMagicType(MagicType::SwordType);
    logic.UpdateView();
    // Pairs of leaving and coming back. The way back has to end with m1 on the upgrade tab, or the
    // next round would tap for the wrong weapon.
    const std::pair<std::function<void()>, std::function<void()>> ways[] = {
        {[&] { logic.ClickSmeltBtnEvent(); }, [&] { logic.ClickUpgradeBtnEvent(); }},
        {[&]
         {
             logic.SetSelectMagic("m2");
             logic.UpdateView();
         },
         [&]
         {
             logic.SetSelectMagic("m1");
             logic.UpdateView();
         }},
        {[] { Views().CloseViewOnly(ViewID::UI_MagicNew); }, [] { Views().ShowView(ViewID::UI_MagicNew); }},
    };
    int32_t level = 6;
    for (const auto& [leave, comeBack] : ways)
    {
        strengthen(++level);
        leave();
        StepFor(0.5f);
        comeBack();
        StepFor(0.1f);
        // The show must not resume on return, yet the list already carries the new level.
        EXPECT_FALSE(UiDriver::IsShown(glow)) << level;
        EXPECT_EQ(UiDriver::Text("Part_MagicButton_0/Grid/Part_MagicButton_0/info/Level"),
                  "Lv." + std::to_string(level));
        // Gives an abandoned show the time to finish, which it must not do with a banner.
        StepFor(2);
        EXPECT_FALSE(HasBanner()) << level;
    }
}
