/*
 * Drives the role panel against canned replies and looks at what it shows and what it sends. The
 * fixture sets a reply for skill questions first, because opening the panel waits for it. Skill
 * levels are the main subject: taps change the panel and the shared buffer at once, while the
 * request goes out later, when coins run short or the panel may disappear. Requests are compared
 * as hex text, where "08" and the byte after it give the event type. The last case follows a hero
 * from five worn pieces to his next quality.
 */
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/App.h"
#include "engine/ui/EventListener.h"
#include "equipment/EquipIconData.h"
#include "hero/NetMsg_Skill.h"
#include "hero/RoleMgr.h"
#include "hero/SkillPointInfo.h"
#include "hero/UpgradeSkillBufferData.h"
#include "hero/models/RoleModel.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "hero/roster/RoleListLogic.h"
#include "hero/widgets/PartRoleEquipPre.h"
#include "localserver/services/Skills.h"
#include "playerdata/HeroRecords.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SkillService/SkillService.pb.h"
#include "support/ServerTest.h"

using MsgDef::MSG_EQUIP;
using MsgDef::MSG_SKILL;

class HeroPanel : public ServerTest
{
protected:
    HeroPanel() { SetPoints(5, 75); }

    // Replaces the reply to MSG_SKILL until it is called again. It answers whatever skill request
    // comes, so call it before Open.
    void SetPoints(int32_t points, int32_t seconds)
    {
        SkillService::SkillResponse reply;
        reply.set_eventtype(SkillService::QUERY_SKILL_INFO);
        reply.set_remainskillpoints(points);
        reply.set_remainseconds(seconds);
        reply.set_recoverskillpoints(1);
        server.SetReply(MSG_SKILL, reply);
    }
    // Without an id the panel opens on the main role.
    void Open(const std::string& templateId = {})
    {
        RoleLogic::Show(templateId);
        StepUntil([] { return RoleLogic::SkillHeadInfo() != nullptr; });
        Step();
    }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_Role/offset/" + path); }
    /// Once the server has answered what was asked before.
    static bool Click(const std::string& path)
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        return UiDriver::Click("UI_Role/offset/" + path);
    }
    static std::string Model()
    {
        const auto* model = Views().GetView<RoleView>()->model()->GetModelGO();
        return model->Name().substr(0, 6) + (model->FindChild("magic") ? " armed" : "");
    }
    /// What the hero's quality asks for, in so many of his places.
    static void Wear(int32_t count)
    {
        // Places count from 0, so Wear(5) fills 0 to 4 and leaves 5 free. Each piece is the one
        // the hero's quality asks for there, synced straight to the client without a request.
        const std::string hero = GameData::Instance().GetHeroByModelID(201001)->UUID();
        for (const auto& place : RoleMgr::GetEquipIconDataList("201001_1"))
        {
            if (place->equipIndex < count)
            {
                Sync({Worn(hero, place->equipIndex, place->id)});
            }
        }
    }
};

TEST_F(HeroPanel, ArrowsLeadFromRoleToRole)
{
    Open();
    EXPECT_EQ(Model(), "100001 armed");
    Picture("HeroPanelMainRole");
    std::string models;
    // Six steps through three roles are two full rounds, which also shows that the list starts
    // over behind its end.
    for (int32_t i = 0; i < 6; ++i)
    {
        Click("NextBtn");
        models += Model() + ";";
    }
    const auto& roles = RoleListLogic::Instance().curRoleList;
    // The lines below index the list up to 2, so a wrong size must end the case.
    ASSERT_EQ(roles.size(), 3u);
    const std::string once =
        std::to_string(roles[1]->ModelID()) + ";" + std::to_string(roles[2]->ModelID()) + ";100001 armed;";
    EXPECT_EQ(models, once + once);
    EXPECT_TRUE(Text("name/exp").ends_with("/1760")) << "what the main role needs for level 21";
    // The panel is back at the main role, the first in the list, so one step back wraps to the
    // last.
    Click("PreBtn");
    EXPECT_EQ(Model(), std::to_string(roles[2]->ModelID()));
    EXPECT_TRUE(Text("name/exp").ends_with("/1600")) << "and a hero";
    StepFor(0.5f);
    Picture("HeroPanel");
}

TEST_F(HeroPanel, SkillLevelsWaitUntilCoinsRunOut)
{
    // Pays away all but 700 coins, whatever the player started with.
    AtServer([](LocalServer::Player& player) { player.Pay(1, player.Amount(1) - 700); });
    StepUntil([] { return Player().Coin() == 700; });
    Open("201001_1");
    Click("skillBtn");
    // The 75 seconds of the canned reply, as minutes and seconds.
    StepUntil([] { return Text("tabSkill/SkillPointInfo/Time") == "(01:15)"; });
    const std::string cell = "tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/";
    for (int32_t i = 0; i < 3; ++i)
    {
        Click(cell + "upgradeHeroBtn"); // for 100, 200 and 300 coins
    }
    // Three levels up from 1, paid with 3 of the 5 points and 100 + 200 + 300 = 600 of the 700
    // coins. All of this is counted on the client.
    EXPECT_EQ(Text(cell + "skillLevel"), "等级：4");
    EXPECT_EQ(Text("tabSkill/SkillPointInfo/SkillPoint"), "2");
    EXPECT_EQ(UpgradeSkillBufferData::Instance().GetRestCoin(), 100);
    EXPECT_FALSE(Sent(MSG_SKILL).starts_with("08 01")) << "nothing was sent";
    StepFor(0.3f);
    Picture("HeroPanelSkills");

    // The 100 coins left are too few for another level, so the three waiting ones are sent and
    // coins are offered instead.
    Click(cell + "upgradeHeroBtn");
    StepUntil([this] { return Sent(MSG_SKILL).starts_with("08 01"); });
    // The request closes with the number of levels, 3: the tap that could not be paid is not among
    // them.
    EXPECT_TRUE(Sent(MSG_SKILL).ends_with("10 03")) << Sent(MSG_SKILL);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMsgBox)) << "coins are offered";
}

TEST_F(HeroPanel, TheLastLevelOfASkillLeavesNothingToPay)
{
    const std::string hero = GameData::Instance().GetHeroByModelID(201001)->UUID();
    AtServer(
        [&](LocalServer::Player& player)
        {
            // Starts one level below the last, so that a single tap gets there.
            localserver::SetSkill(
                player, {.id = hero + "_20100101", .ownerId = hero, .skillId = "20100101_19", .level = 19, .order = 0});
        });
    StepUntil([&] { return GameData::Instance().GetHeroSkillList(hero).front()->level == 19; });
    Open("201001_1");
    Click("skillBtn");
    const std::string cell = "tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/";
    // Kept from before the tap, so the same label is seen losing its price.
    const engine::SceneObject* const price = UiDriver::Find("UI_Role/offset/" + cell + "Label");
    EXPECT_TRUE(price->IsActive());
    Click(cell + "upgradeHeroBtn");
    EXPECT_EQ(Text(cell + "skillLevel"), "等级：20");
    EXPECT_FALSE(price->IsActive());
}

TEST_F(HeroPanel, SkillLevelsAreSentBeforeThePanelMayGo)
{
    Open("201001_1");
    Click("skillBtn");
    // Each of these may end the panel or the game without a click on its close button, and a level
    // still in the buffer would then be lost.
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"another screen", [] { Views().ShowView(ViewID::Vip); }},
        {"the phone put aside", [] { engine::App::SetPaused(true); }},
        {"the game closed", [] { UIEventMgr::Raise(GameMainEvent::OnQuit); }},
        {"a logout", [] { UIEventMgr::Raise(GameMainEvent::OnLogout); }},
    };
    for (const auto& [name, leave] : ways)
    {
        SCOPED_TRACE(name);
        // Undoes what the round before left behind, so that the panel is there and running for the
        // tap.
        engine::App::SetPaused(false);
        Views().CloseView(ViewID::Vip);
        // Makes a question the last request sent. Without it the "08 01" of the round before would
        // satisfy the wait at the end at once.
        NetMsg_Skill::SendQuerySkillInfo();
        StepUntil([this] { return !Sent(MSG_SKILL).starts_with("08 01"); });
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        Click("tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/upgradeHeroBtn");
        leave();
        StepUntil([this] { return Sent(MSG_SKILL).starts_with("08 01"); });
    }
}

TEST_F(HeroPanel, HeldPlacesTellMore)
{
    Open("201001_1");
    Click("skillBtn");
    const std::string skill = "UI_Role/offset/tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)";
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    const auto skills = UiDriver::Find(skill)->Parent()->Children();
    ASSERT_EQ(skills.size(), 5u);
    // The first skill is open and tells what it gives; the third and fifth are still locked and
    // name the quality that opens them.
    for (const auto& [place, detail] : {std::pair(0, "伤害+3%"), {2, "英雄达到绿色后开放"}, {4, "英雄达到紫色后开放"}})
    {
        const auto& touches = engine::EventListener::Get(*skills[place]);
        touches.onPress(*touches.Owner(), true);
        Step();
        EXPECT_EQ(UiDriver::Text("UI_SkillIconTip(Clone)/text2"), detail);
        Picture("HeroPanelSkillTip");
        touches.onPress(*touches.Owner(), false);
        Step();
        EXPECT_FALSE(UiDriver::IsShown("UI_SkillIconTip(Clone)"));
    }

    const engine::Vec2 finger = UiDriver::PointOf("UI_Role/offset/name/MercName");
    // A real touch is used here instead of a direct call, because the tip takes its place from the
    // finger, 40 away in height.
    engine::Input::PushTouch(1, finger, engine::TouchPhase::Began);
    StepFor(0.1f);
    Picture("HeroPanelCareer");
    EXPECT_NEAR(UiDriver::PointOf("UI_Tips(Clone)").y, finger.y + 40, 1);
    engine::Input::PushTouch(1, finger, engine::TouchPhase::Ended);
    StepFor(0.1f);
    EXPECT_FALSE(UiDriver::IsShown("UI_Tips(Clone)"));

    UiDriver::Hold(skill + "/upgradeHeroBtn", 0.7f);
    // Level 1 plus three makes 4.
    EXPECT_EQ(UiDriver::Text(skill + "/skillLevel"), "等级：4") << "twice while it was held, and once by the click";

    Click("preEquip/preEquip");
    Picture("HeroPanelPreview");
    // The same button opens and closes the preview.
    Click("preEquip/preEquip");
    EXPECT_FALSE(Views().GetView<RoleView>()->equipPre()->Owner()->IsActive());
    Click("fetterBtn");
    Step();
    Picture("HeroPanelBonds");
}

TEST_F(HeroPanel, SkillPointsComeBack)
{
    // One point is left and the next is a second away, so the wait below sees it arrive and the
    // countdown begin anew.
    SetPoints(1, 1);
    Open("201001_1");
    Click("skillBtn");
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    StepFor(2.2f);
    EXPECT_EQ(Text("tabSkill/SkillPointInfo/SkillPoint"), "2");
    EXPECT_TRUE(Text("tabSkill/SkillPointInfo/Time").starts_with("(0"));
    // Noted before spending, because a tap must take a point without starting the countdown over.
    const int32_t seconds = RoleLogic::SkillHeadInfo()->RemainSeconds;
    Click("tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/upgradeHeroBtn");
    EXPECT_EQ(Text("tabSkill/SkillPointInfo/SkillPoint"), "1") << "spending one gives none back";
    EXPECT_EQ(RoleLogic::SkillHeadInfo()->RemainSeconds, seconds);
}

TEST_F(HeroPanel, SkillPointsAreSoldWhenNoneIsLeft)
{
    SetPoints(0, 75);
    SetPrivileges(10);
    Open("201001_1");
    Click("skillBtn");
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    Click("tabSkill/buySkillBtn");
    Step();
    Picture("HeroPanelBuySkillPoints");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    // The whole request is the event type; nothing else is sent along.
    StepUntil([this] { return Sent(MSG_SKILL) == "08 02"; });

    // Ten purchases, the same number as was given to SetPrivileges, use up the day: the button
    // then answers with a tip instead of the box.
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::USER_GAME_DATA, player.id)["buySkillTimes"] = 10; });
    StepUntil([] { return Player().BuySkillTimes() == 10; });
    Click("tabSkill/buySkillBtn");
    EXPECT_EQ(UiDriver::Text("LblContent"), "今日次数已用完");
}

TEST_F(HeroPanel, SixPiecesAdvanceFiveAskForMore)
{
    EquipService::EquipResponse reply;
    reply.set_error(0);
    reply.set_eventtype(EquipService::OneKeyWearEquip);
    // Names place 5, the one that Wear(5) leaves free.
    reply.add_onekeysuccessindex(5);
    server.SetReply(MSG_EQUIP, reply);
    const auto isMasked = [] { return Views().IsOnShowing(ViewID::UIGambleMask); };
    Open("201001_1");
    Wear(5);
    EXPECT_EQ(Text("tabEquip/SmeltingBtn"), "一键装备");
    Click("tabEquip/SmeltingBtn");
    StepUntil([] { return Views().IsOnShowing(ViewID::FloatTips); }); // what the piece gives
    EXPECT_TRUE(Sent(MSG_EQUIP).starts_with("08 07"));

    // The reply is reused, so its error of 0 stays; only the event type changes.
    reply.set_eventtype(EquipService::Advance);
    server.SetReply(MSG_EQUIP, reply);
    Wear(6);
    EXPECT_EQ(Text("tabEquip/SmeltingBtn"), "进阶");
    Click("tabEquip/SmeltingBtn");
    StepUntil(isMasked);
    EXPECT_TRUE(Sent(MSG_EQUIP).starts_with("08 04"));
    StepFor(1.2f);
    Picture("HeroPanelAdvance");
    // About 2.2 seconds after the mask came up it must be gone and the success view must have
    // taken its place.
    StepFor(1);
    EXPECT_FALSE(isMasked());
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_AdvancedSuccess));
    StepFor(2.2f);
    Picture("HeroAdvanced");
    UiDriver::Click("UI_AdvancedSuccess/offset/CloseButton");

    // Called directly, as when the news comes without a request. It raises the mask again, which
    // has to go when the panel is closed under it.
    RoleLogic::SucceedAdvance({});
    EXPECT_TRUE(isMasked());
    Views().CloseView<RoleView>();
    EXPECT_FALSE(isMasked()) << "the mask ends with the panel";

    // With no panel open there is nobody left to lift a mask, so none may appear.
    RoleLogic::SucceedAdvance({});
    EXPECT_FALSE(isMasked()) << "pushed while it is closed";
}
