/*
 * Plays what a player does from the settings window: changing his name, portrait and frame,
 * switching the music, redeeming a code and asking the game masters. Each station opens the window
 * by WayToSettings, works in the windows that it leads to, and waits until the player's data, the
 * sound manager or the screen shows the result. Each ends by closing the settings, so that the
 * next one finds the main screen.
 */
#include "core/SoundManager.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

constexpr const char* WayToSettings = "BtnHead";

Routine BecomeSomebodyElse(Traveller& player)
{
    co_await player.Click(WayToSettings);
    // Picture() waits for a time and not for a certain screen, so the view has to be there first.
    co_await player.See(ViewID::UIClientSettingWin);
    co_await player.Picture("settings");
    co_await player.Click("UI_ClientSetting/offset/Card/BtnRename");
    co_await player.Type("UI_Rename/offset/Input", "Ann");
    co_await player.Picture("new name");
    co_await player.Click("UI_Rename/offset/BtnOK");
    // The name in the player's data has to equal the typed one, so a name that was refused keeps
    // him waiting here.
    co_await player.See("the new name", [] { return GameData::MainRole()->Name() == "Ann"; });

    co_await player.Click("UI_ClientSetting/offset/Card/BtnPortrait");
    co_await player.Picture("portraits");
    co_await player.Click("UI_ChooseHead/offset/List/Grid/Picture_1");
    co_await player.See("the new portrait", [] { return GameData::MainRole()->HeadImage() == "head_201001"; });

    co_await player.Click("UI_ClientSetting/offset/Grid/BtnHeadBox");
    co_await player.Picture("frames");
    co_await player.Click("UI_ChooseHeadBox/offset/Scroll View/Table/Unlocked/Widget_1");
    // He has to begin with headbox_1: any other frame ends this wait, as the new one isn't asked
    // for by its name.
    co_await player.See("the new frame", [] { return GameData::MainRole()->HeadFrame() != "headbox_1"; });
    co_await player.Picture("changed settings");
    co_await player.Click("UI_ClientSetting/offset/CloseButton");
}

Routine TurnOffTheMusic(Traveller& player)
{
    // A std::string, so that the name of either button can be added with +.
    const std::string music = "UI_SystemSetting/offset/System/GameMusic/";
    co_await player.Click(WayToSettings);
    co_await player.Click("UI_ClientSetting/offset/Grid/BtnSystemSetting");
    co_await player.Click(music + "Close");
    co_await player.See("silence", [] { return !SoundManager::Instance().IsEnableBgSound; });
    co_await player.Picture("system settings");
    // Tapped only after the picture, which is to show the music turned off.
    co_await player.Click(music + "Open");
    co_await player.Click("UI_SystemSetting/offset/CloseButton");
    co_await player.Click("UI_ClientSetting/offset/CloseButton");
}

Routine RedeemACode(Traveller& player)
{
    // Read before the code is sent. The amount isn't written here, so with 100 now any count from
    // 101 ends the wait.
    const int32_t gold = GameData::MainRole()->Gold();
    co_await player.Click(WayToSettings);
    co_await player.Click("UI_ClientSetting/offset/Grid/BtnCode");
    co_await player.Type("UI_ExchangeCode/offset/Input", "WELCOME");
    co_await player.Click("UI_ExchangeCode/offset/BtnSure");
    co_await player.See("its gold", [gold] { return GameData::MainRole()->Gold() > gold; });
    co_await player.Picture("gift code");
    co_await player.Click("UI_ExchangeCode/offset/BtnClose");
    co_await player.Click("UI_ClientSetting/offset/CloseButton");
}

Routine AskForHelp(Traveller& player)
{
    co_await player.Click(WayToSettings);
    co_await player.Click("UI_ClientSetting/offset/Grid/BtnFAQ");
    co_await player.Picture("frequent questions");
    co_await player.Click("UI_FAQ/offset/CloseButton");

    co_await player.Click("UI_ClientSetting/offset/Grid/BtnGm");
    co_await player.Click("UI_Feedback/offset/Questions/Consultation");
    co_await player.Type("UI_Feedback/offset/Questions/ConsultationForm/Question", "怎样才能加入帮派？");
    co_await player.Picture("question");
    co_await player.Click("UI_Feedback/offset/Questions/BtnSubmit");
    co_await player.Click("UI_MsgBox/offset/MiddleButton");
    // The red point on the tab tells that the answer has come, so the tab is opened only then.
    co_await player.See("an answer", [] { return Traveller::IsThere("UI_Feedback/offset/AnswersTab/RedPoint"); });
    co_await player.Click("UI_Feedback/offset/AnswersTab");
    co_await player.Picture("answer");
    co_await player.Click("UI_Feedback/offset/CloseButton");
    co_await player.Click("UI_ClientSetting/offset/CloseButton");
}

} // namespace

std::vector<Station> SettingsStations()
{
    return {{.name = "another name and portrait", .play = BecomeSomebodyElse},
            {.name = "turning off the music", .play = TurnOffTheMusic},
            {.name = "a gift code", .play = RedeemACode},
            {.name = "asking the game masters", .play = AskForHelp}};
}
