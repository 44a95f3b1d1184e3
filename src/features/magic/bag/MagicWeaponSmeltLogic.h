#pragma once

#include "core/PSingleton.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct MagicSmeltCfg;
struct tagItemData;

/// The letters of weapons, as the older screens have them: the values of a weapon's quality.
enum class eMagicQuality : int32_t
{
    NONE = -1,
    ALL = 0,
    C_QUALITY = 1,
    B_QUALITY = 2,
    A_QUALITY = 3,
    S_QUALITY = 4,
};
ENUM_NAMES(eMagicQuality, NONE, ALL, C_QUALITY, B_QUALITY, A_QUALITY, S_QUALITY)

/// On the event bus, without arguments.
enum class MagicWeaponSmeltEvent : int32_t
{
    SMELT, // weapons have been smelted, and the window is closed
};
ENUM_NAMES(MagicWeaponSmeltEvent, SMELT)

/// Smelting several weapons of the bag into one of the next quality: the player chooses a quality and the weapons.
class MagicWeaponSmeltLogic : public PSingleton<MagicWeaponSmeltLogic>
{
public:
    using Items = std::vector<std::shared_ptr<tagItemData>>;

    static void ShowMagicWeaponSmeltView();

    // --- for the window; weapons are named by their ids

    eMagicQuality SelectQuality() const { return m_selectQuality; }
    /// Nothing is chosen then.
    void OnSwitchBtnClickRefreshView(eMagicQuality quality);
    /// The weapons of the quality, in the order of the bag.
    Items ShowMagicData() const;
    Items SelectMagicData() const;
    bool IsSelected(const std::string& weapon) const;
    int32_t NeedMagicCount() const;
    int32_t Cost() const;
    /// Takes the weapon, if there is still room, or gives it back.
    void LeftMagicClickHandler(const std::string& weapon);
    void RightMagicClickHandler(const std::string& weapon);
    /// Fills what room there is.
    void AutoSelectMagicHandler();
    /// The server has no answer to it.
    void SmeltHandler() const;
    void BtnCloseHandler();

    /// For whoever smelts: the window tells the others when it closes.
    bool canUpdateMagicMainView = false;

private:
    std::shared_ptr<const MagicSmeltCfg> Row() const;

    eMagicQuality m_selectQuality = eMagicQuality::A_QUALITY;
    std::vector<std::string> m_selected;
};
