/*
 * Plays through the VIP window as a player would: recharging, turning the privilege pages, buying
 * packs and seeing a product list. A test changes the player at the local server, waits until the
 * client has the new value, and only then reads labels or clicks, because the window shows what
 * the client knows. Text() takes paths below UI_Vip/offset, whereas the UiDriver calls need the
 * whole path. The last test uses the plain player fixture and opens the window for choosing how to
 * pay.
 */
#include "app/Settings.h"
#include "core/AppConst.h"
#include "core/GameController.h"
#include "core/GameManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "localserver/Player.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "support/Folders.h"
#include "support/ServerTest.h"
#include "vip/PartRecharge.h"
#include "vip/UIVipUpgrade.h"
#include "vip/VipLogic.h"
#include "vip/VipView.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;
using testing::HasSubstr;
using Texts = std::vector<std::string>;

class VipWindow : public ServerTest
{
protected:
    /// What he has charged in all so far; the client knows it too.
    void Charge(int32_t gold, int32_t vip) const
    {
        // Only the total is set here, and the level follows from it. The caller must name the
        // level that this total reaches, such as 1 for 250, or the condition below isn't met.
        AtServer([gold](LocalServer::Player& player) { player.SetChargedGold(gold); });
        StepUntil([vip] { return Player().Vip() == vip; });
    }
    static void Open(eTabVip tab)
    {
        VipLogic::ShowView(tab);
        StepUntil([] { return Views().IsOnShowing(ViewID::Vip); });
        StepFor(0.5f);
    }
    static void Answer(const char* button)
    {
        // The first pause gives the box time to open before the click, the second gives its answer
        // time to take effect.
        StepFor(0.5f);
        UiDriver::Click(std::string("UI_MsgBox/offset/") + button);
        StepFor(0.5f);
    }
    static std::string Text(const char* path) { return UiDriver::Text(std::string("UI_Vip/offset/") + path); }

    /// The labels of this name below an object that is shown, from its first row to its last.
    static Texts Rows(const char* list, const char* label)
    {
        // The list must be in the scene, and an active row needs a label of this name below it.
        // Inactive rows are passed over, since they may stay in the list without being seen.
        Texts texts;
        for (const SceneObject* row : SceneObject::Find(list)->Children())
        {
            if (row->IsActive())
            {
                texts.push_back(row->FindChild(label)->Get<engine::Label>()->Text());
            }
        }
        return texts;
    }
};

TEST_F(VipWindow, APurchaseBringsTheNextLevelWhileItIsOpen)
{
    Charge(250, 1);
    Open(eTabVip::Recharge);
    Picture("VipRecharge");
    // With 250 of the 1000 gold for level 2 he still lacks 750, and the label beside it names the
    // level that they lead to.
    EXPECT_EQ(Text("current_vip/Label"), "1");
    EXPECT_EQ(Text("Progress Bar/Label"), "250/1000");
    EXPECT_EQ(Text("Label/Label"), "750");
    EXPECT_EQ(Text("Label/vip/Label"), "2");

    AtServer(
        [](LocalServer::Player& player)
        {
            // 1340 in all passes the 1000 for level 2. The changes are pushed before the notice,
            // so that the new total is with the client when the notice of the charge comes.
            player.SetChargedGold(250 + 1090);
            player.PushChanges();
            player.Push(MsgDef::MSG_CHARGE_NOTIFY, chargeProto::ChargeServiceCommonRspMsg());
        });
    StepUntil([] { return Player().Vip() == 2; });
    EXPECT_EQ(NextNews(), "92:0");
    StepFor(0.5f);
    EXPECT_EQ(Text("Progress Bar/Label"), "1340/2000");
    // The privilege page must open at the level he has just reached, not at the one he had when
    // the window was opened.
    UiDriver::Click("UI_Vip/offset/BtnOption");
    EXPECT_EQ(Text("Privilege/midVip"), "VIP2特权");
}

TEST_F(VipWindow, ANewLevelTellsWhatItGives)
{
    const auto show = []
    {
        Views().ShowView<UIVipUpgrade>(UIVipUpgrade::Id, {}, {}, "Assets/Prefab/UI/MainCity/Vip/UI_VipUpgrade.prefab");
        StepFor(0.5f);
    };
    const auto lines = [] { return Rows("UI_VipUpgrade/Scroll View/Grid", "Label"); };
    show();
    Picture("VipUpgrade");
    EXPECT_THAT(lines(), testing::SizeIs(4));
    EXPECT_EQ(lines().at(0), "[e8eef7]每日可购买体力[-][ffcc52]11[-][e8eef7]次[-]");
    UiDriver::Click("UI_VipUpgrade/BtnClose");
    StepFor(0.5f);
    // Shown a second time, the list must be filled anew: still four lines, not eight.
    show();
    EXPECT_THAT(lines(), testing::SizeIs(4));
}

TEST_F(VipWindow, EachLevelHasAPage)
{
    AtServer([](LocalServer::Player& player) { player.SetVip(0); });
    StepUntil([] { return Player().Vip() == 0; });
    // Level 0 has no page of its own, so the first one shown is that of level 1 and nothing lies
    // to its left.
    VipLogic::ShowVipPrivilegeView(0);
    StepFor(0.5f);
    const char* const lines = "UI_Vip/offset/Privilege/Scroll View/Table";
    EXPECT_EQ(Text("Privilege/midVip"), "VIP1特权");
    EXPECT_FALSE(UiDriver::IsShown("UI_Vip/offset/Privilege/left"));
    EXPECT_EQ(Rows(lines, "Label").at(0), "[e8eef7]累计充值[ffcc52]100[-]元宝即可获得以下特权[-]");
    UiDriver::Click("UI_Vip/offset/Privilege/right/Btn");
    EXPECT_EQ(Text("Privilege/midVip"), "VIP2特权");
    // The second page also names the level before it, whose privileges it includes; the first page
    // names only the gold it takes.
    EXPECT_THAT(Rows(lines, "Label").at(0), HasSubstr("包含[ffcc52]VIP1[-]的全部特权"));
    EXPECT_TRUE(UiDriver::IsShown("UI_Vip/offset/Privilege/left"));
    Picture("VipPrivilege");
    // He is still at level 0 here, so buying the pack of the last page ends in a tip that names
    // level 15.
    VipLogic::ShowVipPrivilegeView(VipView::MAX_VIP());
    EXPECT_FALSE(UiDriver::IsShown("UI_Vip/offset/Privilege/right"));

    UiDriver::Click("UI_Vip/offset/Bg_bottem/Btn_buy");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "VIP15可以购买");
}

TEST_F(VipWindow, APackIsSoldOnceAndForGold)
{
    VipLogic::ShowVipPrivilegeView(2);
    StepFor(0.5f);
    UiDriver::Click("UI_Vip/offset/Bg_bottem/Btn_buy");
    Answer("RightButton");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    // The request is compared as the bytes that were sent, so a changed field number in the
    // message would show here too.
    EXPECT_EQ(Sent(MsgDef::MSG_CHARGE), "08 03 12 01 32");
    EXPECT_EQ(Text("Bg_bottem/Btn_buy/Label"), "已购买");
    EXPECT_EQ(VipLogic::GetVipGiftStatus(2), VipGiftStatus::Gained);
    Views().CloseView(ViewID::UIRewardInfo);
    StepFor(0.5f);

    // Paying all but 149 leaves him one short of the 150 that the pack of level 3 costs.
    AtServer([](LocalServer::Player& player) { player.Pay(2, player.Amount(2) - 149); });
    StepUntil([] { return Player().Gold() == 149; });
    VipLogic::ShowVipPrivilegeView(3);
    EXPECT_EQ(Text("Bg_bottem/bg/Current_price/Label"), "150");
    UiDriver::Click("UI_Vip/offset/Bg_bottem/Btn_buy");
    // The first answer agrees to the purchase, which brings up a second question as the gold
    // doesn't suffice. The second answer takes him to the recharge page, where the pack's price
    // and button are hidden.
    Answer("RightButton");
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "元宝不足，是否前往充值？");
    Answer("RightButton");
    EXPECT_TRUE(UiDriver::IsShown("UI_Vip/offset/recharge"));
    EXPECT_FALSE(UiDriver::IsShown("UI_Vip/offset/Bg_bottem"));
}

TEST_F(VipWindow, ProductsThatWereBoughtBefore)
{
    const struct
    {
        const char* id;
        ChargeType type;
        // Rows are ordered by this number, lowest first: new has 0, month 2 and gold 3. The
        // lifelong card with 1 would come second, but it has been bought and isn't offered again.
        int32_t slot;
    } products[] = {{"gold", ChargeType::Normal, 3},
                    {"life", ChargeType::MonthCardLiftLong, 1},
                    {"month", ChargeType::MonthCard, 2},
                    {"new", ChargeType::Normal, 0}};
    chargeProto::ChargeServiceCommonRspMsg offer;
    offer.set_issuccess(true);
    for (const auto& product : products)
    {
        chargeProto::ChargeCfgData& data = *offer.add_allchargecfgs();
        data.set_id(product.id);
        data.set_title(product.id);
        data.set_desc("额外赠送");
        data.set_icon("Charge/gold_1");
        data.set_chargetype(static_cast<int32_t>(product.type));
        data.set_slotwithcard(product.slot);
    }
    server.SetReply(MsgDef::MSG_CHARGE, offer);
    Sync({{DataSyn::Charge, R"({"count":3,"alreadyChargeIds":["gold","life","month"]})", 99}});
    Open(eTabVip::Recharge);
    const char* const list = "UI_Vip/offset/recharge/Scroll View/grid";
    EXPECT_THAT(Rows(list, "name"), ElementsAre("new", "month", "gold"));
    // The text about an extra gift is gone for gold, which he has bought, but stays for the month
    // card although that was bought as well.
    EXPECT_THAT(Rows(list, "desc"), ElementsAre("额外赠送", "额外赠送", ""));
    EXPECT_TRUE(PartRecharge::HasBuyLonglifeCard());
    // With 180 days left on the card, the click on the second row, month, ends in a tip.
    Sync({{DataSyn::ActivityTimeCardType,
           R"({"id":"1021","cfgId":"1021","subItemList":[{"id":"1","dayLeft":180,"timeCardType":1}]})", 99}});
    UiDriver::Click(std::string(list) + "/Sprite_1");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "月卡的天数已达上限") << "he isn't asked to pay for more";
    EXPECT_EQ(ChargeCfgDataManager::Instance().GetAllChargeCfg().front()->id, "gold") << "a copy is sorted";

    Logout();
    EXPECT_TRUE(ChargeCfgDataManager::Instance().GetAllChargeCfg().empty()) << "the next player is asked for his own";
    EXPECT_FALSE(PartRecharge::HasBuyLonglifeCard());
    EXPECT_EQ(VipLogic::GetVipGiftStatus(2), VipGiftStatus::CanNotGain);
}

TEST_F(PlayerTest, AScriptTellsHowPurchasesArePaid)
{
    // The password must be in place before the resources are extracted, and is emptied at the end
    // because it outlives the test.
    AppConst::EncryptPassword = Settings::Read(InSource("settings/default.json"))->scriptListPassword;
    GameFramework::GameManager::Instance()->CheckExtractResource();
    StepFor(0.5f);
    GameController::Instance().FirstLogin();
    StepFor(0.5f);
    Views().ShowView<VipView>({.data = eTabVip::Privilege});
    StepFor(0.5f);
    // The event alone brings up the window for the way of paying; its middle button closes it
    // again.
    UIEventMgr::Raise(ChargeEvent::ShowPayType);
    StepFor(0.5f);
    Picture("PayType");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_PAYTYPE));
    UiDriver::Click("PayType/offset/MiddleButton");
    StepFor(0.3f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_PAYTYPE));
    AppConst::EncryptPassword.clear();
}
