#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "magic/bag/MagicForgeRun.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

struct tagItemData;

/// What has been fed to a weapon since its window was opened, as the client foresees it: only the server changes the
/// weapon. Stacks are named by their ids.
struct MagicForgeTally
{
    std::map<std::string, int32_t> useMaterials;
    std::map<std::string, int32_t> criticalCounts; // how many times more they gave than usual
    int32_t virtualLevel = 0;
    int32_t virtualExp = 0;  // within the level
    int32_t finalAddExp = 0; // that the weapon has taken
    int32_t lossExp = 0;     // that the last item gave in vain
};

/// Strengthening in the bag: the player holds a material down, and the weapon eats one after the other.
class MagicWeaponForgeLogic : public PSingleton<MagicWeaponForgeLogic>
{
public:
    using Item = std::shared_ptr<tagItemData>;

    /// The window opens once there is a seed.
    static void ShowMagicForgeView(const Item& weapon);
    /// For scripts that see to the seed themselves.
    void Show(const Item& weapon);
    /// The server has none to give any more: a script sets MagicDataMgr's, and runs the action.
    static void RequestRandomSeed(const std::function<void()>& act);
    /// Shows the weapon anew, if the window is open.
    static void RefreshStrengthenView();
    /// The same, without the preview.
    static void RefreshAutoStView();
    /// The weapon has become another one.
    static void OnShowAdvanceView(int32_t newModelId);
    static void AdvanceViewHideEvent();

    // --- for the windows

    const Item& SelectTagItem() const { return m_selectTagItem; }
    const MagicForgeTally& Tally() const { return m_tally; }
    /// Begins with the weapon as it is now. False, and nothing has changed, when the player has it no more.
    bool BeginVisit();
    void UpdateViewWhenDataSyn();
    /// None when the player has none of it.
    void OnPressHandler(const Item& material, bool isPress);
    /// Buys more of it.
    void OnClickHandler(int32_t modelId) const;
    void OnAutoStrengthHandler(bool isAdvanced) const;
    void CloseHandler();

private:
    enum class Stop
    {
        None,
        NoItem,
        MaxExp,
        MustAdvance,
    };

    /// The weapon's latest record; false when it is gone.
    bool TakePresent();
    bool StartForge(const Item& material);
    /// Feeds one, and the next one a moment later.
    void AddMaterial(const Item& material);
    Stop ReasonAgainst(const tagItemData& material) const;
    Stop Absorb(const tagItemData& material, int32_t extra);
    /// The end of what it can reach. False when it was there already.
    bool FillToTheEnd(int32_t addExp, int32_t levelExp);
    bool MustAdvance() const;
    static void Tell(Stop reason);

    Item m_selectTagItem;
    int32_t m_advancedOldModelId = 0; // what it was before its last advance
    MagicForgeTally m_tally;
    MagicForgeRun m_run;
    bool m_onPress = false;
    bool m_isUpdateMagicData = false; // the server has changed it meanwhile
    RemovalAction m_nextItem;
};
