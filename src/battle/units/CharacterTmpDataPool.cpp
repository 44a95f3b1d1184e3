/*
 * Keeps nothing per character: adding, removing and setting a clip leave no trace, and
 * GetForcePlayClip gives back an empty string for any character.
 */
#include "battle/units/CharacterTmpDataPool.h"

void CharacterTmpDataPool::Add(const Character&) {}

void CharacterTmpDataPool::Remove(const Character&) {}

void CharacterTmpDataPool::SetForcePlayClip(const Character&, const std::string&) {}

std::string CharacterTmpDataPool::GetForcePlayClip(const Character&) const
{
    return {};
}
