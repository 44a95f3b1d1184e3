/*
 * Puts the role audio folder before the voice name that a hook gives for the hero.
 */
#include "core/PathUtil.h"

#include "core/CoreHooks.h"

std::string PathUtil::GetRoleSound(const std::string& heroId)
{
    const std::string voice = CoreHooks::Instance().heroVoice(heroId);
    return voice.empty() ? voice : "Assets/Audio/Role/" + voice;
}
