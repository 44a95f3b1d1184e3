#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class FixEquipItemData;
class FixEquipMainView;

/// The equipment that belongs to heroes for good: the way into its screen, what a player may do there, and the requests
/// for it. FixEquipMainView shows it.
class FixEquipMainLogic
{
public:
    using Item = std::shared_ptr<FixEquipItemData>;

    /// On the page for stars or the one for levels, which only a hero's id can choose: without one the screen shows
    /// whom it showed before.
    static void Show(bool showAwaken, const std::string& heroId);
    /// From now on the view hears of successes and of red points.
    static void viewInitFunc(FixEquipMainView& view);

    // --- whether it may be done; if not, the player is told why

    /// By one level, or as far as it goes.
    static bool CheckFixItemCanUpgrade(const FixEquipItemData& item, bool isToMax);
    static bool CheckExpItemCanUpdate(const FixEquipItemData& item, int64_t needCost);
    /// The materials are the server's business.
    static bool CheckFixItemCanAdvance(const FixEquipItemData& item);
    /// Whether the next star can be paid is the server's business too.
    static bool CheckFixItemCanAwaken(const FixEquipItemData&) { return true; }

    /// It can rise no further without its next quality.
    static bool CheckNeedQualityUpgrade(const FixEquipItemData& item);

    // --- requests; when one has succeeded, whoever has registered with FixEquipMainData hears of it

    struct SelectItem
    {
        int32_t modelId = 0;
        int32_t count = 0;
    };
    static void SendNormEquipUpgrade(const Item& item);
    static void SendNormEquipUpgradeToMax(const Item& item);
    static void SendExpUpgrade(const Item& item, const std::vector<SelectItem>& eaten);
    static void SendEquipAdvance(const Item& item);
    static void SendEquipAwaken(const Item& item);
    static void SendEquipStarLvDown(const Item& item);

    /// What the bag has of a consume type to reach this experience, stack by stack, the lowest quality first.
    static std::vector<SelectItem> GetConsumeItemListForExp(int64_t needed, int32_t consumeType);
};
