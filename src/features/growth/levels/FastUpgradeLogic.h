#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class FastUpgradeView;
class tagRoleData;
namespace HeroService
{
class MaxUseExpRes;
}

/// Levels heroes with the player's experience items: a tap feeds one, a hold one after the other, a button as many as
/// the hero can take. What a hold has fed is sent when it ends.
class FastUpgradeLogic : public PSingleton<FastUpgradeLogic>
{
public:
    /// By database id; the first one in the list for an unknown id.
    static void Show(const std::string& hero);
    /// On the hero panel of whoever has the least experience.
    static void ShowMinimumExpHero();
    /// The first hero with the least experience within his level. Without the main role; none without heroes.
    static std::shared_ptr<tagRoleData> GetMinimumExpHero();
    /// Hears when the window closes.
    static RemovalAction SubscribeClose(std::function<void()> action);
    /// A hero has had what he was given, here or elsewhere.
    static void ResponseSuccessUseExp();
    /// He has had as many as he could take.
    static void RefreshFastUpdate(const HeroService::MaxUseExpRes& used);
    /// Keeps the player's hands off while the levels climb.
    static void SetUpgradeMask(bool isShown);
    /// The kinds of experience items.
    static std::vector<int32_t> ExpItems();

    // --- for its view

    void OnClickFastUpgrade();
    void ExpItemOnPress(bool isPressed, int32_t item);
    void ExpItemOnClick(int32_t item);
    /// Items that a hold has fed without the server's knowledge.
    int32_t Eaten(int32_t item) const { return item == m_selectedItemId ? m_selectItemCount : 0; }
    int64_t EatenExp() const;

private:
    static FastUpgradeView* View();
    bool ChangeCount();
    void HoldStep();
    void SendUseExpMsg();
    bool IsFull() const;

    int32_t m_selectedItemId = 0;
    int32_t m_selectItemCount = 0;
    std::string m_hero;        // who has had them
    int64_t m_totalBefore = 0; // of the hero who gets as many as he can take
    RemovalActions m_step;
};
