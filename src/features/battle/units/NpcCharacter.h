#pragma once

#include "battle/units/Character.h"

/// A place on the field that skills and buffs can use as a target. Nobody sees or hits it.
class NpcCharacter : public Character
{
    COMPONENT(NpcCharacter, Character)

public:
    static constexpr const char* Id = "000000"; // its UUID and its template

    float minAliveTime = 10;

    void InitData(Battle& battle) override;
    void OnUpdate(float frameTime) override;
    void DestroyUnit() override;
    bool IsDie() const override { return false; }

    /// Old enough, and no skill or buff uses it any more.
    bool IsExpired() const;

private:
    float m_liveTimeCount = 0;
};
