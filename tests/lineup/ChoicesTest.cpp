/*
 * Plays through the choice of heroes, weapons and fashion in two arenas and the wardrobe, and
 * checks that they are still there after the next login. The test keeps the text that Lineup gives
 * before leaving and compares it with the text after ComeBack, so no place on the stage is written
 * down here. Between clicks the helpers wait for a view or for the server's answers, because a
 * click needs its button on the screen and a change has to be stored before the logout.
 */
#include "arena/UIArena.h"
#include "arena/UIPVPEntry.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/base/Preferences.h"
#include "engine/render/Texture.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionLogic.h"
#include "fashion/FashionMgr.h"
#include "peakarena/UIEmbattle.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "support/GameEntry.h"
#include "support/ServerTest.h"

#include <fmt/format.h>

namespace
{

/// A player chooses who and what comes along.
class Choices : public ServerTest
{
protected:
    static void See(ViewID view)
    {
        // A view can be showing while the waiting view is still up, so both are asked.
        StepUntil([view] { return Views().IsOnShowing(view) && !Views().IsOnShowing(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
    }
    static void Enter(const char* arena, ViewID window)
    {
        ShowMainScreen();
        UiDriver::Click("BtnArena");
        See(UIPVPEntry::Id);
        UiDriver::Click(std::string("UI_PVPEntry/") + arena);
        See(window);
    }
    static void OpenArena()
    {
        Enter("Zuo", UIArena::Id);
        UiDriver::Click("UI_Arena/BtnAdjust");
        See(ViewID::EmbattleView);
    }
    static void OpenPeakArena()
    {
        Enter("ZhongJian", ViewID::UIPeakArena);
        UiDriver::Click("UI_PeakArena/offset/Right/Btn_Adjustment");
        See(UIEmbattle::Id);
    }
    static void TapHead(int32_t hero) { UiDriver::Click("YingXiong/Scroll View/Table/Hero_" + std::to_string(hero)); }
    static void ShowTeam(int32_t team) { UiDriver::Click(fmt::format("MultipleTeamOperate/{}_Dui", team)); }
    /// The first of the others takes the place of the weapon that he carries.
    static void ChangeWeapon()
    {
        UiDriver::Click("Adapter1/FaBao/GengHuan");
        StepFor(0.5f);
        UiDriver::Click("Part_MagicItem_1/BtnReplace");
        // The answer has to be in before Lineup, which the test calls next, reads the weapon's
        // picture.
        AwaitAnswers();
        UiDriver::Click("UI_MagicBattleReplace/offset/BtnClose");
        StepFor(0.5f);
    }

    /// Where his heroes stand, and the weapon's picture.
    static std::string Lineup()
    {
        std::string text;
        // These are the two heroes that the test taps. One who isn't shown is left out of the
        // text, so a hero sent away differs from one who stands elsewhere.
        for (const int32_t hero : {201001, 204001})
        {
            const std::string model = fmt::format("ModelPlane/{}", hero);
            if (UiDriver::IsShown(model))
            {
                const engine::Vec3 place = UiDriver::Find(model)->LocalPosition();
                text += fmt::format("{} at {:g} {:g}, ", hero, place.x, place.z);
            }
        }
        const auto* const weapon = UiDriver::Find("Adapter1/FaBao/FaBao/icon/icon")->Get<engine::Picture>();
        return text + (weapon->MainTexture() ? weapon->MainTexture()->AssetPath() : "no weapon");
    }
    void GiveFashion(int32_t fashion, int32_t type) const
    {
        const std::string id = std::to_string(fashion);
        AtServer(
            [&](LocalServer::Player& player)
            {
                player.records.Change(DataSyn::FASHION_ITEM, id) = {
                    {"id", id}, {"fashionId", fashion}, {"type", type}, {"expiredTime", -1}, {"isBrought", true}};
            });
    }
    static std::string Worn()
    {
        const auto worn = FashionMgr::GetFashionUsed();
        // A slot without a value reads as 0, so nothing worn gives "0 with 0".
        return fmt::format("{} with {}", worn->SuitId.value_or(0), worn->PetId.value_or(0));
    }

    /// With nothing but what the server knows.
    void ComeBack()
    {
        Logout();
        // Emptied between logout and login, so a choice that was kept on the device alone would be
        // lost and the test would fail.
        engine::Preferences::Open({});
        Login();
        bool isIn = false;
        EnterGame(server, "me", [&] { isIn = true; });
        // The callback refers to isIn, which lives in this method, so the method mustn't return
        // before the callback has run.
        StepUntil([&] { return isIn; });
        KnowFeatures();
        UIEventMgr::Raise(GameMainEvent::OnLogin);
        AwaitAnswers();
    }
};

} // namespace

TEST_F(Choices, AreAllThereAfterTheNextLogin)
{
    OpenPeakArena();
    TapHead(204001);
    ChangeWeapon();
    const std::string first = Lineup();
    ShowTeam(2);
    TapHead(201001);
    ChangeWeapon();
    const std::string second = Lineup();
    ShowTeam(3);
    // One confirmation at the third team stores the first two as well, as the checks after the
    // next login show.
    UiDriver::Click("SingleTeamOperate/Qieding");
    AwaitAnswers();

    OpenArena();
    TapHead(201001);
    ChangeWeapon();
    const std::string defence = Lineup();
    // Without this check two lineups that both say "no weapon" would compare equal at the end.
    EXPECT_TRUE(defence.ends_with("umbrella.png")) << defence;
    UiDriver::Click("SingleTeamOperate/FuncKey");
    AwaitAnswers();

    GiveFashion(900004, FashionService::Suit);
    GiveFashion(900003, FashionService::Pet);
    FashionLogic::ShowFashionView();
    for (const char* tab : {"Suit", "Pet"})
    {
        StepFor(0.5f);
        UiDriver::Click(std::string("UI_Fashion/Tabs/") + tab);
        StepFor(0.5f);
        UiDriver::Click("offset/button_pulldown"); // he has only that one
        AwaitAnswers();
    }
    EXPECT_EQ(Worn(), "900004 with 900003");

    ComeBack();
    EXPECT_EQ(Worn(), "900004 with 900003");
    OpenPeakArena();
    EXPECT_EQ(Lineup(), first);
    ShowTeam(2);
    EXPECT_EQ(Lineup(), second);
    OpenArena();
    EXPECT_EQ(Lineup(), defence);
}
