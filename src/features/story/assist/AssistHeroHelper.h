#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <memory>
#include <string>
#include <vector>

namespace CONFIG_plot
{
struct AssistHeroInfo;
}
class Battle;
class Character;

/// Sends heroes into the battle to help the player, by the keys of their rows in the role table. Those who are asked
/// for before it begins come with the player's own units.
class AssistHeroHelper : public Battle_PSingleton<AssistHeroHelper>
{
public:
    using Row = std::shared_ptr<const CONFIG_plot::AssistHeroInfo>;

    AssistHeroHelper();

    /// None when he comes later, or when the level has no place for him.
    Row Create(const std::string& assistHeroTemplateId);
    void CreateCacheAssist();

private:
    static Row CreateAssistHero(const std::string& assistHeroTemplateId, bool isInFight);
    static void JoinTheFight(Battle& battle, Character& hero);

    std::vector<std::string> assistCache;
    bool isBeginBattle = false;
    RemovalActions m_listeners;
};
