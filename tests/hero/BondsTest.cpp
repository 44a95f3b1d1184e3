/*
 * From the texts of a single bond up to the popup and the hero panel, these tests check what the
 * player is told about bonds. The first fixtures feed records straight into the client: Open sets
 * the step of a hero bond, Reach those of weapon bonds, and the windows are then read as text.
 * BondsAtServer instead changes heroes and weapons at the local server and waits for the steps to
 * follow. Noted changes link the parts: data updates add them, and the popup and panel mark them
 * as shown.
 */
#include "hero/bonds/FetterActiveLogic.h"
#include "hero/bonds/FetterActivieView.h"
#include "hero/bonds/FetterDescSplit.h"
#include "hero/bonds/FetterLogic.h"
#include "hero/bonds/HeroFetterLogic.h"
#include "hero/bonds/HeroFetterPanel.h"
#include "hero/bonds/MagicEquipFetterDataHolder.h"
#include "hero/bonds/PartFettersInfo.h"
#include "magic/NetMsg_Magic.h"
#include "playerdata/FetterIdChangeMgr.h"
#include "playerdata/HeroFettersDataHolder.h"
#include "playerdata/tagItemData.h"
#include "protocol/HeroFetter/HeroFetter.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/ProtobufHelper.h"
#include "support/PlayerTest.h"
#include "support/ServerTest.h"
#include "ui/UIPoolManager.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;

/// The main role with a weapon of level 12, and two heroes of whose three bonds one could be open.
class Bonds : public PlayerTest
{
protected:
    Bonds()
    {
        // The weapon's level is the text under key 2 of its extra attributes, which the popup
        // later shows as Lv.12.
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, 12, 2),
              Base("h1", 201001, 20, 3),
              Base("h2", 202001, 18, 2),
              Base("h3", 203001, 5),
              {DataSyn::USER_MAGIC, R"({"id":"w","modelId":602001,"count":1,"allExtendAttr":{"2":"12"}})"}});
    }
    static void Open(const std::string& openList, int32_t operation = DataSyn::UPDATE_SINGLE)
    {
        // The key in openList is the bond's id and conditionList holds its step:
        // {"1":{"conditionList":[10102]}} puts bond 1 of hero 201001 at step 2.
        Sync({{DataSyn::HERO_FETTERS, R"({"heroModelId":201001,"openList":)" + openList + "}", 1, operation}});
    }
    static void Reach(const std::string& steps)
    {
        Sync({{DataSyn::MAGICEQUIP_FETTER, R"({"id":"1","fetterIDs":[)" + steps + "]}", 1, DataSyn::UPDATE_LIST}});
    }
    /// "on 2 物理攻击：+20 > 物理攻击：+30"
    static std::string Told(FetterType type, int32_t id)
    {
        // The sign tells whether there is a next step: after ">" comes its text, after "=" the
        // note that the bond is full. A closed bond reports level 1, the step it would open with.
        const auto bond = IBaseFetter::Create(type, id);
        return fmt::format("{} {} {} {} {}", bond->IsActive() ? "on" : "off", bond->FetterLv(), bond->FetterAttrDesc(),
                           bond->IsFullLv() ? "=" : ">", bond->NextFetterDesc());
    }
    static std::string Labels(const FetterType type, int32_t id)
    {
        // The four parts are the attribute and its value now, then both for the next step. A
        // closed bond leaves the last two empty, and a full one uses just the last, for its note.
        const FetterDescSplit desc(*IBaseFetter::Create(type, id));
        return desc.AttrDescHead + "|" + desc.AttrDescTail + "|" + desc.AttrDescNextHead + "|" + desc.AttrDescNextTail;
    }
};

TEST_F(Bonds, TellTheirStepAndTheNext)
{
    using enum FetterType;
    EXPECT_EQ(Told(HeroAndHero, 1), "off 1 物理攻击：+10 > 物理攻击：+20");
    EXPECT_EQ(Labels(HeroAndHero, 1), "物理攻击|       +10||");
    Open(R"({"1":{"conditionList":[10102]}})");
    EXPECT_EQ(Told(HeroAndHero, 1), "on 2 物理攻击：+20 > 物理攻击：+30");
    EXPECT_EQ(Labels(HeroAndHero, 1), "物理攻击|       +20|物理攻击|       +30（下一级）");
    Open(R"({"1":{"conditionList":[10103]}})");
    EXPECT_EQ(Told(HeroAndHero, 1), "on 3 物理攻击：+30 = 已满级");
    EXPECT_EQ(Labels(HeroAndHero, 1), "物理攻击|       +30||已满级");

    // For weapons the id names a step and not a bond. With 50002 reached, 50001 and 50003 are both
    // off, yet each still tells its own level and values.
    Reach("50002");
    EXPECT_EQ(Told(HeroAndMagic, 50001), "off 1 攻击：+3% > 攻击：+6%") << "the bond is at another step";
    EXPECT_EQ(Told(HeroAndMagic, 50002), "on 2 攻击：+6% > 攻击：+9%");
    EXPECT_EQ(Told(HeroAndMagic, 50003), "off 3 攻击：+9% = 已满级");
    // An id without a configuration gives no bond at all.
    EXPECT_FALSE(IBaseFetter::Create(HeroAndHero, 999));
}

TEST_F(Bonds, OfALineupNeedEnoughRoles)
{
    auto& data = GameData::Instance();
    const auto first = data.GetHeroByModelID(201001);
    const auto second = data.GetHeroByModelID(202001);
    // Bond 1 needs three roles: with two of them in the lineup it is left out, and the third
    // brings it in.
    FetterLogic::SetEmbattleRoles({first, second});
    EXPECT_TRUE(FetterLogic::GetFettersWithModelId(201001).empty());
    FetterLogic::SetEmbattleRoles({first, second, data.GetHeroByModelID(203001)});
    EXPECT_THAT(FetterLogic::GetFettersWithModelId(201001), ElementsAre("1"));
    // A hero who is not in the lineup gets no bonds.
    EXPECT_TRUE(FetterLogic::GetFettersWithModelId(204001).empty());
}

TEST_F(Bonds, AreIconsToClick)
{
    SceneObject* root = Views().Roots().Of(UIViewType::Normal);
    auto& icon = *UIUtility::AddChildToTarget(root, UIPoolManager::Instance().GetUITemplate(PartFettersInfo::Path))
                      ->Add<PartFettersInfo>();
    icon.SetFettersInfoData({.HeroModelId = 201001, .FettersId = 1, .QualityIcon = "quality_frame_3"});
    UiDriver::Click(*icon.Owner()); // nobody listens yet
    std::pair<int32_t, int32_t> clicked;
    // The action receives the hero and the bond that were set with the data above.
    icon.SetClickAction([&](int32_t hero, int32_t bond) { clicked = {hero, bond}; });
    UiDriver::Click(*icon.Owner());
    EXPECT_EQ(clicked, std::pair(201001, 1));
}

class BondPopup : public Bonds
{
protected:
    static void Notify(const std::vector<std::pair<int32_t, uint32_t>>& bonds)
    {
        HeroFetter::HeroFetterNotify notice;
        for (const auto& [type, id] : bonds)
        {
            auto& info = *notice.add_fetterinfo();
            info.set_type(type);
            info.set_fetterid(id);
        }
        // The notice goes in as serialized bytes under message number 238, as if it had come over
        // the network, so reading it is tested as well.
        FetterActiveLogic::ReceActiveDataFromeServer(238, ProtobufHelper::Serialize(notice));
        // The popup belongs to a sequence; this event makes it appear now.
        Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    }
    static SceneObject* Part(const std::string& path)
    {
        return Views().GetView(ViewID::UI_FetterActive)->Owner()->FindChild(path);
    }
};

TEST_F(BondPopup, ListsWhatOpenedOnceItHasUnrolled)
{
    Open(R"({"1":{"conditionList":[10102]}})");
    Reach("50001");
    // Of these four, type 4 and hero bond 999 are dropped, which leaves the weapon bond and hero
    // bond 1, in the order they were sent.
    Notify({{HeroFetter::MagicFetter, 50001}, {4, 1}, {HeroFetter::HeroFetter, 1}, {HeroFetter::HeroFetter, 999}});
    // After 0.4 seconds the popup is still unrolling, with no entries and no close button. After
    // 0.8 seconds it has both.
    StepFor(0.4f);
    EXPECT_FALSE(Part("closeBt")->IsActive());
    EXPECT_EQ(Part("Scroll View/Grid")->ChildCount(), 0);
    StepFor(0.4f);
    const auto entries = Part("Scroll View/Grid")->Children();
    ASSERT_EQ(entries.size(), 2u) << "those that there are";
    EXPECT_EQ(UiDriver::Text(entries[0]->Path() + "/Label"), "翻天覆地 等级.1");
    EXPECT_EQ(UiDriver::Text(entries[0]->Path() + "/PART_Head/Other/Part_FettersMagicItem(Clone)/Level"), "Lv.12");
    // Being listed in the popup marks a change, so that it is not listed there again.
    EXPECT_FALSE(FetterIdChangeMgr::Instance().GetChangeInfo().front().CanShowInActiveView());
    Picture("BondPopup");

    UiDriver::Click("UI_FetterActive/closeBt");
    StepFor(0.3f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_FetterActive));
    // The bytes announce a field 1 of 127 bytes and then end, so the message cannot be parsed.
    FetterActiveLogic::ReceActiveDataFromeServer(238, "\x0a\x7f");
    EXPECT_FALSE(Views().GetSequencePopupView<FetterActivieView>()) << "what can't be read shows nothing";
    log.Clear();
}

class BondPanel : public Bonds
{
protected:
    BondPanel()
    {
        SceneObject* tab =
            UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), SceneObject::Create("tab"));
        tab->SetActive(false); // as the hero panel begins
        m_panel = tab->Add<HeroFetterPanel>();
        tab->SetActive(true);
    }
    void Show(const std::string& role)
    {
        m_panel->UpdateView(HeroFetterLogic::GetFetterInfo(*GameData::Instance().GetRoleDataByUUID(role)));
        Step();
    }
    /// "西岐先锋 Lv.2*, ...": what the cards say; the star is for an effect.
    std::string Cards() const
    {
        std::string text;
        for (const SceneObject* card : Part("Scroll View/Grid").Children())
        {
            // Cards that are switched off are passed over, so one that remains in the grid does
            // not count as a bond of this role.
            if (card->IsActive())
            {
                const std::string path = card->Path();
                text += (text.empty() ? "" : ", ") + UiDriver::Text(path + "/titleName") + " " +
                        UiDriver::Text(path + "/titleLv") +
                        (card->FindChild("titleLv/fx_fetter")->IsActive() ? "*" : "");
            }
        }
        return text;
    }
    SceneObject& Part(const std::string& path) const
    {
        return *UIUtility::Find<SceneObject>(*m_panel->Owner(), "Part_FetterPanel(Clone)/" + path);
    }

    // Set once by the constructor. The panel belongs to its scene object, so it is not deleted
    // here.
    HeroFetterPanel* m_panel = nullptr;
};

TEST_F(BondPanel, ShowsAllBondsOfARole)
{
    Reach("50002");
    Show("me");
    // A bond that is not open is listed too, at level 0 and with the mark for the next step in its
    // title.
    EXPECT_EQ(Cards(), "翻天覆地 Lv.2, 混元一气（下一级） Lv.0");
    Picture("BondsOfMainRole");
    Show("h3");
    EXPECT_EQ(Cards(), "封神大业（下一级） Lv.0");
    // The card has one entry for each of the three roles the bond needs.
    EXPECT_EQ(Part("Scroll View/Grid").Child(0)->FindChild("Table")->ChildCount(), 3);
    Sync({Base("h4", 205001, 1), Base("h5", 301001, 1)});
    Show("h4");
    EXPECT_EQ(Cards(), "仙凡之约（下一级） Lv.0");
    // This role has no bonds, so no card is left on and the UnLock part appears instead.
    Show("h5");
    EXPECT_EQ(Cards(), "");
    EXPECT_TRUE(Part("UnLock").IsActive());
}

TEST_F(BondPanel, PlaysWhatThePlayerHasNotSeen)
{
    Open(R"({"1":{"conditionList":[10101]}})");
    Show("h1");
    // The bond is already open in the data, but the card starts from the level before, so that the
    // change can be seen. The new level and the effect come with a delay: not yet after 0.3
    // seconds, but after 0.6.
    EXPECT_EQ(Cards(), "西岐先锋 Lv.0");
    StepFor(0.3f);
    Show("me"); // too early: it waits for the next time
    // This is long enough for the first effect to have played, had leaving the hero not stopped
    // it. The change is therefore still unseen when he is shown again.
    StepFor(0.6f);
    Show("h1");
    EXPECT_EQ(Cards(), "西岐先锋 Lv.0");
    StepFor(0.6f);
    EXPECT_EQ(Cards(), "西岐先锋 Lv.1*");
    Picture("BondOpens");
    // The effect has been seen, so the card now starts at the new level without a star.
    Show("h1");
    EXPECT_EQ(Cards(), "西岐先锋 Lv.1");

    Open(R"({"1":{"conditionList":[10103]}})");
    // A panel that is switched off may be updated, but that must not use up the change.
    m_panel->Owner()->SetActive(false);
    Show("h1");
    StepFor(0.6f);
    EXPECT_TRUE(FetterIdChangeMgr::Instance().IsActiveOrUpgradeByNotShowEffect(1)) << "nobody saw it";
    m_panel->Owner()->SetActive(true);
    Show("h1");
    // The bond went from step 1 to 3, and the card starts one below the new step, at 2, not at the
    // 1 that was last seen.
    EXPECT_EQ(Cards(), "西岐先锋 Lv.2");
    StepFor(0.6f);
    EXPECT_EQ(Cards(), "西岐先锋 Lv.3*");
}

TEST_F(BondPanel, AHerosOwnEquipmentHasOneWithHim)
{
    Sync({Base("h4", 204001, 30, 4)});
    Show("h4");
    EXPECT_EQ(Cards(), "仙凡之约（下一级） Lv.0, 神兵认主（下一级） Lv.0");
    // Taking the error out of the log also checks that there is exactly one.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u) << "the server sent no such piece";

    // The piece belongs to h4 through ownerId. Its level 7 shows beside its name, while the level
    // of the bond comes from the step, here 51012 for level 2.
    Sync({{DataSyn::FIX_NORM_EQUIP,
           R"({"id":"f","ownerId":"h4","cfgId":"3","level":7,"quality":3,"star":2,"slot":0})"}});
    Reach("51012");
    Show("h4");
    EXPECT_EQ(Cards(), "仙凡之约（下一级） Lv.0, 神兵认主 Lv.2");
    // The second card is the bond with the equipment; its two members are the hero and his piece.
    const SceneObject& members = *Part("Scroll View/Grid").Child(1)->FindChild("Table");
    ASSERT_EQ(members.ChildCount(), 2);
    EXPECT_EQ(UiDriver::Text(members.Child(1)->Path() + "/Label"), "斩妖剑");
    EXPECT_EQ(UiDriver::Text(members.Child(1)->Path() + "/Level"), "Lv.7");
    Picture("BondWithOwnEquipment");
}

class BondsAtServer : public ServerTest
{
protected:
    static int32_t StepOf(int32_t hero, int32_t bond)
    {
        // 0 means that nothing is known for this hero, which differs from the step that
        // GetMatchFettersId reports for a hero with data.
        const auto bonds = GameData::Instance().GetHeroFettersData(hero);
        return bonds ? bonds->GetMatchFettersId(bond) : 0;
    }
    static bool IsAnnounced() { return Views().GetSequencePopupView<FetterActivieView>() != nullptr; }
};

TEST_F(BondsAtServer, OpenAndRiseWithTheirMembers)
{
    EXPECT_TRUE(FetterIdChangeMgr::Instance().GetChangeInfo().empty()) << "nothing old is celebrated";
    EXPECT_FALSE(IsAnnounced());
    const auto& weapons = MagicEquipFetterDataHolder::Instance();
    EXPECT_EQ(weapons.ActiveStep(FetterMagicEquipCfgType::Magic, "100001_1"), 50001) << "he carries it";
    AtServer([](LocalServer::Player& player) { player.AddHero(202001, 2); });
    StepUntil(IsAnnounced);
    EXPECT_EQ(StepOf(201001, 1), 10101);
    // The same bond is number 1 for hero 201001 and number 2 for hero 202001, and both stand at
    // step 10101. That makes two noted changes but one entry in the popup.
    EXPECT_EQ(StepOf(202001, 2), 10101);
    EXPECT_EQ(FetterIdChangeMgr::Instance().GetChangeInfo().size(), 2u);
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    StepFor(1);
    EXPECT_EQ(UiDriver::Find("UI_FetterActive/Scroll View/Grid")->ChildCount(), 1) << "they share it";

    // The hero's record is found by the player's id and the model, joined by an underscore. A
    // second star lifts the bond to step 10102.
    AtServer([](LocalServer::Player& player) { player.SetHero(player.id + "_201001", "starLevel", 2); });
    StepUntil([] { return StepOf(201001, 1) == 10102; });
}

TEST_F(BondsAtServer, OfWeaponsAreCelebratedWithTheReplyOnceTheyRise)
{
    std::string own;
    std::string heir;
    AtServer(
        [&](LocalServer::Player& player)
        {
            for (const std::string& stack : player.records.Ids(DataSyn::USER_ITEM_BAG))
            {
                auto weapon = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, stack);
                // The ids of the stacks are looked up by model: 602001 is the weapon to upgrade,
                // 602002 the one that inherits from it.
                heir = weapon.modelId == 602002 ? stack : heir;
                if (weapon.modelId == 602001)
                {
                    own = stack;
                    // The weapon is set to level 9, so that the upgrade below carries its bond to
                    // step 2.
                    weapon.SetExtendAttr(ItemBag::Magic_Level, "9");
                    player.records.Set(DataSyn::USER_ITEM_BAG, stack, weapon);
                }
            }
            player.Give(805001, 1000);
        });
    // Sends a request, waits for its reply and returns the titles listed in the popup. If the
    // popup is not up as soon as the reply is in, the result is empty, so a celebration that comes
    // later fails the test.
    const auto celebrated = [](const auto& send)
    {
        bool isDone = false;
        send([&] { isDone = true; });
        StepUntil([&] { return isDone; });
        std::string bonds;
        if (!Views().IsOnShowing(ViewID::UI_FetterActive))
        {
            return bonds;
        }
        // The entries are there only after the popup has unrolled.
        StepFor(1);
        for (const SceneObject* entry : UiDriver::Find("UI_FetterActive/Scroll View/Grid")->Children())
        {
            bonds += UiDriver::Text(entry->Path() + "/Label") + " ";
        }
        UiDriver::Click("UI_FetterActive/closeBt");
        StepFor(5); // the new power comes next
        return bonds;
    };
    using Magic = NetMsg_MagicModify;
    EXPECT_EQ(celebrated([&](const Magic::Action& whenDone) { Magic::SendMsgMagicUpgrade(own, whenDone); }),
              "翻天覆地 等级.2 ");
    // Inheriting lifts the bond of the weapon that receives the level and lowers that of the
    // giver. A fall is not celebrated, so one title is expected.
    EXPECT_EQ(celebrated([&](const Magic::Action& whenDone) { Magic::SendMsgMagicInherit(own, heir, whenDone); }),
              "混元一气 等级.2 ")
        << "the other one has fallen";
}

TEST_F(BondsAtServer, FollowWeaponsAndPieces)
{
    // No active step is read as 0, so the waits below can compare plain numbers.
    const auto at = [](FetterMagicEquipCfgType type, const std::string& bond)
    { return MagicEquipFetterDataHolder::Instance().ActiveStep(type, bond).value_or(0); };
    using enum FetterMagicEquipCfgType;
    // Changing the model of the main role changes his career, and his weapon bond is then looked
    // up under 100002.
    AtServer([](LocalServer::Player& player) { player.SetHero(player.id, "modeId", 100002); });
    StepUntil([&] { return at(Magic, "100002_1") == 50011; });
    // An announcement gets half a second to appear, so that its absence means something.
    StepFor(0.5f);
    EXPECT_FALSE(IsAnnounced()) << "a new career has a window of its own";

    AtServer(
        [](LocalServer::Player& player)
        {
            for (const std::string& stack : player.records.Ids(DataSyn::USER_ITEM_BAG))
            {
                auto weapon = player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, stack);
                if (weapon.modelId == 602001)
                {
                    // At level 10 the bond goes from step 50011 to 50012, and unlike the change of
                    // career this rise is announced.
                    weapon.SetExtendAttr(ItemBag::Magic_Level, "10");
                    player.records.Set(DataSyn::USER_ITEM_BAG, stack, weapon);
                }
            }
        });
    StepUntil([&] { return at(Magic, "100002_1") == 50012; });
    StepUntil(IsAnnounced);

    AtServer([](LocalServer::Player& player) { player.AddHero(204001, 1); });
    // The record changed here exists because the hero was added just before; his piece has the id
    // of his own record with _fix3 after it. Two stars bring its bond to step 51012.
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::FIX_NORM_EQUIP, player.id + "_204001_fix3")["star"] = 2; });
    StepUntil([&] { return at(FixEquip, "204001_1") == 51012; });
}
