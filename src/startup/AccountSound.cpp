#include "startup/AccountSound.h"

#include "core/LocalDataMgr.h"
#include "core/SoundManager.h"

void AccountSound::ApplySwitches(const std::string& accountId)
{
    SoundManager& sound = SoundManager::Instance();
    sound.IsEnableBgSound = LocalDataMgr::GetInt(accountId + "GameMusic", 1) == 1;
    sound.IsEnableEffectSound = LocalDataMgr::GetInt(accountId + "GameEffects", 1) == 1;
}

void AccountSound::PlayLoginMusic(const std::string& accountId)
{
    ApplySwitches(accountId);
    SoundManager& sound = SoundManager::Instance();
    sound.PlayBgSound("Assets/Audio/Scene/bg_Login.mp3");
    if (!sound.IsEnableBgSound)
    {
        sound.PauseBgSound();
    }
}
