/*
 * Connects the switches for sounds, battle effects and reminders with what they change.
 * OnBindViewElements gives each switch a SettingClick whose callback passes on its status, and
 * OnShowView puts the switches back to their stored statuses. The push switch also acts on other
 * switches, those of the single reminders, through SwitchPush.
 */
#include "social/settings/UISystemSettingWin.h"

#include "core/GameDebug.h"
#include "core/LocalDataMgr.h"
#include "core/SoundManager.h"
#include "playerdata/GameData.h"
#include "social/settings/SettingClick.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"

namespace
{

constexpr const char* Music = "offset/System/GameMusic";
constexpr const char* Effects = "offset/System/GameEffects";
constexpr const char* BattleEffects = "offset/System/GameFx";
constexpr const char* Push = "offset/Push/PushSwitch";
constexpr const char* PushKinds[] = {"offset/Push/SkillPoint", "offset/Push/ShopRefresh", "offset/Push/AltarFree",
                                     "offset/Push/PowerFull"};

void SwitchMusic(int32_t status)
{
    SoundManager& sound = SoundManager::Instance();
    // Just 1 means on; with another status the music is turned off.
    status == 1 ? sound.EnableBgSound() : sound.DisableBgSound();
}

void SwitchEffect(int32_t status)
{
    SoundManager& sound = SoundManager::Instance();
    status == 1 ? sound.EnableEffectSound() : sound.DisableEffectSound();
}

/// Battles look it up under the player's own id.
void SwitchGameFx(int32_t status)
{
    // For the id "42" the key is "42GameFx", so two players on one device keep their own choices.
    LocalDataMgr::SetInt(GameData::GetMainRoleUserIDbyDataHolder() + "GameFx", status);
}

} // namespace

COMPONENT_TYPE(UISystemSettingWin) {}

UISystemSettingWin* UISystemSettingWin::Show()
{
    return UIManager::Instance().ShowView<UISystemSettingWin>();
}

void UISystemSettingWin::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UISystemSettingWin::OnBindViewElements()
{
    const auto bind = [this](const char* path, const std::function<void(int32_t status)>& whenChanged)
    {
        SettingClick& button = *Find(path)->Add<SettingClick>();
        // The status is read when the callback runs, not when it is bound. whenChanged is copied,
        // since the parameter of bind ends with the call.
        button.SetCallBack([&button, whenChanged](SceneObject&) { whenChanged(button.GetClickStatus()); });
    };
    bind(BattleEffects, SwitchGameFx);
    bind(Music, SwitchMusic);
    bind(Effects, SwitchEffect);
    bind(Push, [this](int32_t status) { SwitchPush(status); });
    for (const char* const kind : PushKinds)
    {
        // Reminders don't go by these yet.
        bind(kind, [](int32_t) { GameDebug::Log(Text(TextKey::RemindersChanged)); });
    }
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UISystemSettingWin::OnShowView()
{
    // Each stored status is found by the button's own object, so a further SettingClick in this
    // window needs no line here.
    for (SettingClick* const button : Owner()->GetAllInSubtree<SettingClick>(true))
    {
        button->SetClickStatus(SettingClick::StoredStatus(*button->Owner()));
    }
}

void UISystemSettingWin::SwitchPush(int32_t status)
{
    for (const char* const kind : PushKinds)
    {
        // Counts on the SettingClick that OnBindViewElements has added to this object.
        SettingClick& button = *Find<SettingClick>(kind);
        status != 0 ? button.SetEnable() : button.SetDisAble();
    }
}
