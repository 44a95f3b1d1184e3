#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

/// The team battle's main screen: the difficulties that the player is offered, six to a page.
class TeamBattleMainLogic : public PSingleton<TeamBattleMainLogic>
{
public:
    /// Begins with the first page.
    static void Show();
    /// Draws the open screen anew.
    static void FreshView();

    /// Of the player's team; empty without one.
    static std::string HardID();

    /// Difficulties, each with the monsters that the player meets there.
    using Page = std::vector<std::pair<std::string, std::string>>;
    static std::vector<Page> ShowInfo();
    /// From 1 on.
    int32_t CurrentPage() const;
    Page HardAndMonster() const;
    void ClickLeftArrowEvent();
    void ClickRightArrowEvent();

    static void OnClickRuleEvent();
    static void OnHideViewEvent();

private:
    void SetCurrentPage(int32_t page);
    static void CheckAndEntryTeamView();

    int32_t m_currentPage = 1;
};
