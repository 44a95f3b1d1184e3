/*
 * Updates the settings for the account before it starts the login track, then pauses that track if
 * background sound is off.
 */
#include "startup/AccountSound.h"

#include "core/SoundManager.h"
#include "social/settings/UIClientSettingLogic.h"

void AccountSound::PlayLoginMusic(const std::string& accountId)
{
    UIClientSettingLogic::UpdatePlayerSetting(accountId);
    SoundManager& sound = SoundManager::Instance();
    sound.PlayBgSound("Assets/Audio/Scene/bg_Login.mp3");
    if (!sound.IsEnableBgSound)
    {
        sound.PauseBgSound();
    }
}
