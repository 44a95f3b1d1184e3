#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>

class Character;

/// What is noted for a unit between two steps of its actions. Units that aren't here are passed over.
class CharacterTmpDataPool
{
public:
    void Reset() { m_forcePlayClips.clear(); }
    void Add(const Character& unit);
    void Remove(const Character& unit);
    /// The clip of the next forced play.
    void SetForcePlayClip(const Character& unit, const std::string& clip);
    std::string GetForcePlayClip(const Character& unit) const;

private:
    std::unordered_map<uint64_t, std::string> m_forcePlayClips; // by the unit's instance id
};
