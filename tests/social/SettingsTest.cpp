/*
 * Uses the settings window and the views behind its buttons as a player would, then checks labels,
 * sent messages, the synced player and the values stored on the device. SettingsTest opens the
 * window under the account "me", whose name begins the keys of stored switches, and its helpers
 * click, type and read tips. What the client decides alone is checked right after the click; what
 * the server decides is awaited with StepUntil or AwaitTip. SettingRecords does without the
 * window: it syncs records written as JSON and asks the data and table classes directly.
 */
#include "core/AssetManager.h"
#include "core/LocalDataMgr.h"
#include "core/SoundManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/TextInput.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"
#include "social/settings/NetMsg_Setting.h"
#include "social/settings/SettingDataHolder.h"
#include "social/settings/UIClientSettingLogic.h"
#include "support/ServerTest.h"
#include "tables/AppReview/AppReview.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/setting/HeadCfgHelper.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;
using testing::HasSubstr;

namespace
{

using Texts = std::vector<std::string>;

/// The player at his settings, over the main screen.
class SettingsTest : public ServerTest
{
protected:
    SettingsTest()
    {
        // Has to come before the window opens, because the switches are stored by account and the
        // tests read keys such as "meAltarFree".
        GameData::UpdateAccountId("me");
        Views().ShowDefaultView();
        // The window comes up as a result of this request, so the constructor steps until it is
        // shown and gives it a moment more before a test touches it.
        NetMsg_Setting::SendGetData();
        StepUntil([] { return IsOpen(ViewID::UIClientSettingWin); });
        StepFor(0.3f);
    }

    static bool IsOpen(ViewID view) { return Views().IsOnShowing(view); }
    /// A button of the settings window.
    static void Open(const std::string& button)
    {
        UiDriver::Click("UI_ClientSetting/offset/" + button);
        StepFor(0.3f);
    }
    static void Type(const std::string& input, const std::string& text)
    {
        auto* const field = UiDriver::Find(input)->Get<engine::TextInput>();
        // Typed text is added to what the field holds, so the old value goes first. The click then
        // gives the field the focus that UiDriver::Type needs.
        field->SetValue({});
        UiDriver::Click(input);
        UiDriver::Type(text);
    }
    // Without the view there is no label to read, so no tip counts as an empty text. That lets
    // AwaitTip poll before the tip has come.
    static std::string Tip() { return IsOpen(ViewID::MsgTips) ? UiDriver::Text("UI_MsgTips") : std::string(); }
    static void AwaitTip(const std::string& text)
    {
        StepUntil([&text] { return Tip() == text; });
    }
    static std::string Card(const std::string& label)
    {
        return UiDriver::Text("UI_ClientSetting/offset/Card/" + label);
    }
    // Reads the active children in their order and skips hidden ones, so a button that is switched
    // off is missing from the result instead of giving an empty entry.
    static Texts ShownTexts(const std::string& container)
    {
        Texts texts;
        for (const SceneObject* child : UiDriver::Find(container)->Children())
        {
            if (child->IsActive())
            {
                texts.push_back(UiDriver::Text(child->Path()));
            }
        }
        return texts;
    }
};

} // namespace

TEST_F(SettingsTest, ANewNameCostsGoldAndStandsEverywhere)
{
    Picture("Settings");
    Open("Card/BtnRename");
    const int32_t gold = Player().Gold();
    // The field drops what a name may not hold: the space, the underscore, the full-width comma
    // and the full-width letter. "An _n，Ａ" becomes "Ann".
    Type("UI_Rename/offset/Input", "An _n，Ａ");
    EXPECT_EQ(UiDriver::Text("UI_Rename/offset/Input"), "Ann");
    Picture("Rename");
    UiDriver::Click("UI_Rename/offset/BtnOK");
    StepUntil([] { return !IsOpen(ViewID::UIRenameWin); });
    // Compares the raw message, so the name has to leave the client as the field shows it, already
    // without the dropped characters.
    EXPECT_EQ(Sent(MsgDef::MSG_SETTING), "08 01 12 03 41 6e 6e");
    EXPECT_EQ(Tip(), "改名成功");
    EXPECT_EQ(Card("Name"), "Ann");
    EXPECT_EQ(Player().Gold(), gold - 100);
    EXPECT_EQ(UiDriver::Text("LabelName"), "Ann");

    // Not twice a day
    EXPECT_FALSE(UIClientSettingLogic::CheckRenameCD());
    EXPECT_THAT(Tip(), HasSubstr("后才能再次改名"));
    // The view still opens during the pause; it is the server that refuses, and the view stays
    // open with the text in it.
    Open("Card/BtnRename");
    Type("UI_Rename/offset/Input", "Bob");
    UiDriver::Click("UI_Rename/offset/BtnOK");
    AwaitTip("改名失败：改名太频繁，请明天再试");
    EXPECT_EQ(UiDriver::Text("UI_Rename/offset/Input"), "Bob") << "he can try another one";
    EXPECT_EQ(Card("Name"), "Ann");
}

TEST_F(SettingsTest, NamesThatWontDoAreNotSent)
{
    Open("Card/BtnRename");
    // Marks what had been sent when the view opened. The same value after all the refusals shows
    // that none of those names left the client.
    const std::string opened = Sent(MsgDef::MSG_SETTING);
    const std::pair<const char*, const char*> cases[] = {
        {"", "名字不能为空"},
        {"一二三四五六a", "名字太长"},
    };
    for (const auto& [name, tip] : cases)
    {
        Type("UI_Rename/offset/Input", name);
        UiDriver::Click("UI_Rename/offset/BtnOK");
        EXPECT_EQ(Tip(), tip);
        // A refused name is cleared away, so the next case starts from an empty field.
        EXPECT_EQ(UiDriver::Find("UI_Rename/offset/Input")->Get<engine::TextInput>()->Value(), "");
    }
    // The field takes twelve characters, so the thirteenth letter is lost while typing. The seven
    // characters of the second case fit into it and are refused only at OK.
    Type("UI_Rename/offset/Input", "abcdefghijklm");
    EXPECT_EQ(UiDriver::Text("UI_Rename/offset/Input"), "abcdefghijkl");
    UiDriver::Click("UI_Rename/offset/BtnRandom");
    EXPECT_NE(UiDriver::Text("UI_Rename/offset/Input"), "abcdefghijkl");

    // Leaves 99 gold, one less than the price of 100, so the client itself has to notice.
    AtServer([](LocalServer::Player& player) { player.Pay(2, player.Amount(2) - 99); });
    StepUntil([] { return Player().Gold() == 99; });
    Type("UI_Rename/offset/Input", "Ann");
    UiDriver::Click("UI_Rename/offset/BtnOK");
    EXPECT_THAT(UiDriver::Text("UI_MsgBox/offset/content"), HasSubstr("元宝不足"));
    EXPECT_EQ(Sent(MsgDef::MSG_SETTING), opened);

    AtServer([](LocalServer::Player& player) { player.Give(2, 1); });
    StepUntil([] { return Player().Gold() == 100; });
    // The box must go before OK can be touched again. With the one piece of gold given above, the
    // same name is now paid for and 0 remain.
    UiDriver::Click("UI_MsgBox/offset/LeftButton");
    UiDriver::Click("UI_Rename/offset/BtnOK");
    StepUntil([] { return Player().Gold() == 0; });
}

TEST_F(SettingsTest, ThePlayerChoosesHisPortrait)
{
    Open("Card/BtnPortrait");
    Picture("ChooseHead");
    const SceneObject& grid = *UiDriver::Find("UI_ChooseHead/offset/List/Grid");
    EXPECT_EQ(grid.ChildCount(), 6);

    // He has lost one meanwhile.
    const std::string before = Player().HeadImage();
    // Takes the picture away on the server while the open grid still offers it. The client can't
    // know, so the refusal has to come from the server and leave both the view and the old
    // portrait in place.
    AtServer(
        [](LocalServer::Player& player)
        {
            auto settings = player.records.Get<TableSettingData>(DataSyn::SETTING_DATA, player.id);
            std::erase(settings.ownHeadPic.at(2)->dataList, "head_202001");
            player.records.Set(DataSyn::SETTING_DATA, player.id, settings);
        });
    UiDriver::Click(*grid.Child(2));
    AwaitTip("操作失败，请稍后重试");
    EXPECT_TRUE(IsOpen(ViewID::UIChooseHeadWin));
    EXPECT_EQ(Player().HeadImage(), before);

    UiDriver::Click(*grid.Child(3));
    StepUntil([] { return !IsOpen(ViewID::UIChooseHeadWin); });
    EXPECT_EQ(Tip(), "头像更换成功");
    EXPECT_EQ(Player().HeadImage(), "head_203001");
    const auto* const shown = UiDriver::Find("UI_ClientSetting/offset/Card/BtnPortrait")->Get<engine::Picture>();
    // Portraits are textures of their own, found by the image's name, whereas frames are sprites
    // and are compared by sprite name.
    EXPECT_EQ(shown->MainTexture(), AssetManager::LoadRes<engine::Texture>("Assets/Textures/Head/head_203001.png"));
}

TEST_F(SettingsTest, FramesThatHeLacksTellHowHeGetsThem)
{
    Open("Grid/BtnHeadBox");
    Picture("ChooseHeadBox");
    const std::string table = "UI_ChooseHeadBox/offset/Scroll View/Table/";
    EXPECT_THAT(ShownTexts(table + "Unlocked"), ElementsAre("初心头像框", "下山历练", "VIP专属", "陈塘关小英雄"));
    // A locked frame can be touched, but this only tells how it is won. Nothing is sent for it, so
    // the tip is there at once.
    UiDriver::Click(*UiDriver::Find(table + "Locked")->Child(0));
    EXPECT_EQ(Tip(), "竞技场前十名专属");

    UiDriver::Click(*UiDriver::Find(table + "Unlocked")->Child(1));
    StepUntil([] { return !IsOpen(ViewID::UIChooseHeadBoxWin); });
    EXPECT_EQ(Tip(), "头像框更换成功");
    EXPECT_EQ(Player().HeadFrame(), "headbox_4");
    const auto* const shown = UiDriver::Find("UI_ClientSetting/offset/Card/HeadBox")->Get<engine::Sprite>();
    // The player's record holds the frame's id, the card its sprite, and their numbers differ:
    // headbox_4 is drawn as head_frame_1.
    EXPECT_EQ(shown->SpriteName(), "head_frame_1");
}

TEST_F(SettingsTest, SwitchesActAtOnce)
{
    Open("Grid/BtnSystemSetting");
    const SoundManager& sound = SoundManager::Instance();
    const std::string push = "UI_SystemSetting/offset/Push/";
    // Asks whether the button takes touches, not whether the switch is on. The two differ when the
    // main push switch is closed.
    const auto isUsable = [&push](const char* kind)
    { return UiDriver::Find(push + kind + "/Open")->Get<engine::Button>()->IsEnabled(); };
    const auto click = [](const std::string& button) { UiDriver::Click("UI_SystemSetting/offset/" + button); };
    EXPECT_TRUE(sound.IsEnableBgSound && sound.IsEnableEffectSound && isUsable("PowerFull"));

    click("System/GameMusic/Close");
    click("System/GameFx/Close");
    click("Push/AltarFree/Close");
    click("Push/PushSwitch/Close");
    Picture("SystemSetting");
    EXPECT_FALSE(sound.IsEnableBgSound);
    // The music stops at once, but the switch for effects just stores its value, so the sound
    // manager still has them on here.
    EXPECT_TRUE(sound.IsEnableEffectSound);
    // This key begins with the player's UUID, while the keys for pushes and music begin with the
    // account. The default of 1 tells a stored 0 from a missing value.
    EXPECT_EQ(LocalDataMgr::GetInt(Player().UUID() + "GameFx", 1), 0) << "which battles go by";
    EXPECT_FALSE(isUsable("PowerFull") || isUsable("AltarFree"));

    // Opening the main switch makes the others usable again but keeps their own values: AltarFree
    // was closed before and is still stored as 0.
    click("Push/PushSwitch/Open");
    EXPECT_TRUE(isUsable("PowerFull") && isUsable("AltarFree"));
    EXPECT_EQ(LocalDataMgr::GetInt("meAltarFree", 1), 0) << "as it was";
}

TEST_F(SettingsTest, EachAccountHasItsOwnSwitches)
{
    Open("Grid/BtnSystemSetting");
    UiDriver::Click("UI_SystemSetting/offset/System/GameMusic/Close");
    UiDriver::Click("UI_SystemSetting/offset/CloseButton");

    const SoundManager& sound = SoundManager::Instance();
    // Nothing is stored for this account, so its music is on. Going back to "me" must bring back
    // the 0 stored by the click above.
    UIClientSettingLogic::UpdatePlayerSetting("another");
    EXPECT_TRUE(sound.IsEnableBgSound);
    UIClientSettingLogic::UpdatePlayerSetting("me");
    EXPECT_FALSE(sound.IsEnableBgSound);

    // The battle's pause has turned it on meanwhile.
    LocalDataMgr::SetInt("meGameMusic", 1);
    // Opening the window reads the stored value again and hands it to the sound manager, which
    // still had the music off.
    Open("Grid/BtnSystemSetting");
    EXPECT_TRUE(sound.IsEnableBgSound);
    // The two buttons show the state by their backgrounds: alpha 1 for the one in force, 0 for the
    // other.
    const auto light = [](const char* button)
    {
        return UiDriver::Find(std::string("UI_SystemSetting/offset/System/GameMusic/") + button + "/Background")
            ->Get<engine::Sprite>()
            ->Alpha();
    };
    EXPECT_EQ(light("Open"), 1);
    EXPECT_EQ(light("Close"), 0);
}

TEST_F(SettingsTest, GiftCodesAreRedeemedOnce)
{
    Open("Grid/BtnCode");
    Picture("GiftCode");
    const std::string input = "UI_ExchangeCode/offset/Input";
    const auto send = [&input](const char* code)
    {
        Type(input, code);
        UiDriver::Click("UI_ExchangeCode/offset/BtnSure");
    };
    // An empty code is refused by the client, so no message of this kind exists yet.
    send("");
    EXPECT_EQ(Tip(), "兑换码不能为空");
    EXPECT_EQ(Sent(MsgDef::MSG_GIFT_CODE), "");

    const int32_t gold = Player().Gold();
    // The field drops the hyphen, the space and the full stop, which leaves "WELCOME". The same
    // code typed plainly is therefore the second use.
    send("WEL-CO ME。");
    AwaitTip("兑换成功，获得100元宝");
    EXPECT_EQ(Player().Gold(), gold + 100);
    send("WELCOME");
    AwaitTip("这个兑换码已经用过了");
    send("FRIENDS"); // the answer comes later
    AwaitTip("兑换成功，获得200元宝");
    // 100 from the first code and 200 from the last make 300; the refused one in between adds
    // nothing.
    StepUntil([gold] { return Player().Gold() == gold + 300; });

    UiDriver::Click("UI_ExchangeCode/offset/BtnClose");
    Open("Grid/BtnCode");
    // A view opened again shows its hint, not the code typed before.
    EXPECT_EQ(UiDriver::Text(input), "请输入兑换码");
}

TEST_F(SettingsTest, AnnouncementsOpenInTheirPlace)
{
    NoticeMsg::NoticeResponse reply;
    reply.add_notice()->set_announcetitle("title");
    // The reply has to be set before the click that asks for it, so that there is an announcement
    // to show.
    server.SetReply(MsgDef::MSG_NOTICE, reply);
    Open("Grid/BtnNotice");
    StepUntil([] { return IsOpen(ViewID::UIMainNotice); });
    StepFor(0.5f);
    UiDriver::Click("UI_MainNotice/offset/CloseButton");
    EXPECT_FALSE(IsOpen(ViewID::UIMainNotice));
}

TEST_F(SettingsTest, TheFaqHasATabForEachKind)
{
    Open("Grid/BtnFAQ");
    Picture("Faq");
    const std::string lines = "UI_FAQ/offset/Scroll View/Table";
    // Questions and answers are children of the same table, one after the other: hot[0] is a
    // question and hot[1] its answer.
    const Texts hot = ShownTexts(lines);
    EXPECT_EQ(hot.size(), 10u);
    EXPECT_EQ(hot[0], "体力不足怎么办？");
    EXPECT_THAT(hot[1], HasSubstr("体力会随时间恢复"));
    UiDriver::Click("UI_FAQ/offset/Equipment");
    const Texts equipment = ShownTexts(lines);
    EXPECT_EQ(equipment.size(), 4u);
    EXPECT_EQ(equipment[0], "装备从哪里来？");
}

TEST_F(SettingsTest, SomeButtonsAreMissingWhereTheBuildSaysSo)
{
    const auto buttons = [] { return ShownTexts("UI_ClientSetting/offset/Grid"); };
    EXPECT_THAT(buttons(),
                ElementsAre("系统设置", "头像框", "兑换码", "联系客服", "公告", "常见问题", "用户协议", "切换账号"));
    // The agreement opens in a general text view, so its title tells that the right text was
    // chosen.
    Open("Grid/BtnUserAgreement");
    EXPECT_EQ(UiDriver::Text("UI_Introduce/offset/Sprite/BiaoTi"), "用户协议");
    UiDriver::Click("UI_Introduce/offset/BtnClose");
    UiDriver::Click("UI_ClientSetting/offset/CloseButton");
    StepFor(0.3f);
    EXPECT_FALSE(IsOpen(ViewID::UIClientSettingWin));

    using namespace CONFIG_AppReview;
    // The client never forgets a row of this table, so the test changes the one that there is.
    auto& row = const_cast<AppReview&>(*AppReview::GetAppReviewCfgByFunType(AppReview::funType::OPEN_CDKEY));
    row.state = FunState::CLOSE;
    UIClientSettingLogic::Show();
    // This one row hides four buttons together: frames, gift codes, customer service and
    // announcements.
    EXPECT_THAT(buttons(), ElementsAre("系统设置", "常见问题", "用户协议", "切换账号"));
    // The table lives on after this test, so the row has to be put back. EXPECT does not end the
    // test, so this is reached even if the check above fails.
    row.state = FunState::OPEN;
}

/// What the player can choose from, by the server's record.
class SettingRecords : public PlayerTest
{
protected:
    // Both arguments are the inside of a JSON list, objects parted by commas without the outer
    // brackets. The record is synced as the server would do it.
    static void SyncOwned(const std::string& heads, const std::string& boxes)
    {
        Sync({{DataSyn::SETTING_DATA,
               R"({"userID":"me","ownHeadPic":[)" + heads + R"(],"ownHeadBox":[)" + boxes + "]}"}});
    }
};

TEST_F(SettingRecords, OfTheCareerThereIsOnePortraitAndItComesFirst)
{
    SyncOwned(R"({"type":0,"dataList":["a","b"]},{"type":1,"dataList":["c","d"]},{"type":2,"dataList":["e"]})",
              R"({"type":0,"dataList":["1","2"]},{"type":1,"dataList":["3","4"]},{"type":2},{"type":3,"dataList":["5"]},
                 {"type":4,"dataList":["6"]})");
    // Of type 1 just the first portrait counts, and it goes in front: "c", then "a" and "b" of
    // type 0 and "e" of type 2, while "d" is left out.
    EXPECT_THAT(SettingDataMgr::getHeadNameList(), ElementsAre("c", "a", "b", "e"));
    // For frames it is type 0 that gives its first entry alone. A type without a list adds
    // nothing, and type 4 does not appear.
    EXPECT_THAT(SettingDataMgr::getHeadBoxNameList(), ElementsAre("1", "3", "4", "5"));

    // An empty list and a missing one are both taken as nothing owned, so no first entry may be
    // read from them.
    SyncOwned(R"({"type":0,"dataList":["a"]},{"type":1,"dataList":[]})", R"({"type":0})");
    EXPECT_THAT(SettingDataMgr::getHeadNameList(), ElementsAre("a"));
    EXPECT_THAT(SettingDataMgr::getHeadBoxNameList(), ElementsAre());

    SettingDataMgr::GetMyself().setTimeLeft(5);
    // A negative time is ignored and the 5 stays.
    SettingDataMgr::GetMyself().setTimeLeft(-1);
    EXPECT_EQ(SettingDataMgr::GetMyself().getTimeLeft(), 5);
    Logout();
    EXPECT_TRUE(SettingDataHolder::Instance().SettingData().ownHeadPic.empty());
}

TEST_F(SettingRecords, TheNextNameHasToWait)
{
    // The table's value times 1000 matches the milliseconds of lastRenameTimeInMill. The 64-bit
    // factor keeps the product from overflowing.
    const int64_t pause =
        int64_t{1000} * PublicDataCfgHelper::Instance().GetPublicDataValueById(PublicData::RENAME_CDTIME);
    const auto renamed = [](int64_t time) {
        Sync({{DataSyn::SETTING_DATA, R"({"lastRenameTimeInMill":)" + std::to_string(time) + "}"}});
    };
    // Tries the limit from both sides: a pause that is exactly over allows the new name, one
    // millisecond less does not.
    renamed(TimeUtil::GetServerTime() - pause);
    EXPECT_TRUE(UIClientSettingLogic::CheckRenameCD());
    renamed(TimeUtil::GetServerTime() - pause + 1);
    EXPECT_FALSE(UIClientSettingLogic::CheckRenameCD());
}

TEST_F(SettingRecords, FramesAndPortraitsAreFoundByTheirImages)
{
    EXPECT_EQ(HeadCfgHelper::GetHeadCfgByImageId("head_2_0")->career, 2);
    EXPECT_EQ(HeadCfgHelper::GetHeadCfgByCarrer(3, 0)->spriteId, "head_3_0");
    EXPECT_EQ(HeadBoxCfgHelper::GetHeadBoxByImageName("head_frame_3")->spriteId, "headbox_2");
    // Gives the frames of the table that are not in the list handed in: of six, 1, 3, 4 and 5 are
    // owned, so 2 and 6 remain.
    EXPECT_THAT(HeadBoxCfgHelper::GetLockHeadBox({"headbox_1", "headbox_3", "headbox_4", "headbox_5"}),
                ElementsAre("headbox_2", "headbox_6"));
    // An empty id is a normal case and finds nothing in silence. An unknown id also finds nothing
    // but is logged as an error in the tables.
    EXPECT_FALSE(HeadBoxCfgHelper::GetHeadBoxByImageId(""));
    EXPECT_THAT(log.Take(engine::LogKind::Error), ElementsAre());
    EXPECT_FALSE(HeadBoxCfgHelper::GetHeadBoxByImageId("none"));
    EXPECT_FALSE(HeadCfgHelper::GetHeadCfgByImageId("none"));
    EXPECT_THAT(log.Take(engine::LogKind::Error),
                ElementsAre("配置错误：headBoxCfg没有imageId为none的值",
                            "配置错误：HeadCfgAssets/Config/setting/headCfg.json 没有imageId为none的值"));
}
