#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class IHeroData;

/// A team as the views see it. What it lacks reads as 0, empty or null.
class ITeamInfo
{
public:
    virtual ~ITeamInfo() = default;

    virtual int32_t TeamID() const = 0;
    /// The heroes, made for showing.
    virtual std::vector<std::shared_ptr<const IHeroData>> Heros() const = 0;
    virtual std::vector<std::string> HeroIds() const = 0;
    virtual std::string MagicId() const = 0;
    virtual int32_t EnemyMagicModelId() const = 0;
    virtual int32_t MagicLevel() const = 0;
    /// The main role.
    virtual std::shared_ptr<const IHeroData> Player() const = 0;
    /// How many heroes Heros() gives.
    virtual int32_t EnemyHeroCnt() const = 0;
    /// How many ids HeroIds() gives.
    virtual int32_t HeroCnt() const = 0;
    /// Whether an enemy's lineup stays secret: views show placeholders for its weapon and heroes.
    virtual bool HideByRule() const = 0;
};
