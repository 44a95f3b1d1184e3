#pragma once

#include "engine/base/Object.h"

#include <vector>

class NpcCharacter;

/// Keeps the places that skills aim at and gives back those that nobody needs any more.
class InvisibleNpcHolder
{
public:
    static constexpr float CheckTime = 10; // seconds between two looks

    /// Nothing for none.
    void AddNpc(NpcCharacter* npc);
    std::vector<NpcCharacter*> GetAllInvisibleNpc() const;
    void OnUpdate();
    void Reset();

private:
    std::vector<engine::Ref<NpcCharacter>> m_invisibleNpcList;
    float m_timeCount = 0;
};
