#pragma once

#include "core/PSingleton.h"
#include "engine/base/Object.h"
#include "functional/EventStream.h"
#include "util/EnumNames.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class PartRewardItem;
struct MagicCfg;
struct tagItemData;
namespace engine
{
class SceneObject;
}

/// The parts of the bag of magic weapons.
enum class eMagicSelectType : int32_t
{
    LIST,
    FRAGMENT,
    DECOMPOSE,
};
ENUM_NAMES(eMagicSelectType, LIST, FRAGMENT, DECOMPOSE)

/// The bag of magic weapons, which scripts and lineups open: the player looks at his weapons and pieces, takes one into
/// battle or apart.
class MagicWeaponLogic : public PSingleton<MagicWeaponLogic>
{
public:
    using Item = std::shared_ptr<tagItemData>;
    using Items = std::vector<Item>;
    using Cell = engine::Ref<PartRewardItem>;
    using Mark = engine::Ref<engine::SceneObject>;
    using ItemAction = std::function<void(const Item&)>;
    using CellAction = std::function<void(const Item&, const Cell&)>;
    using StateAction = std::function<void(const Mark& wornMark, const Mark& takeButton, const Item&)>;
    /// Gets none for what is no weapon.
    using Predicate = std::function<bool(const std::shared_ptr<const MagicCfg>&)>;

    /// What an opener can have his own way, all of it optional.
    struct Wishes
    {
        ItemAction closeAction;     // gets the weapon that was taken last, when the window closes
        ItemAction takeMagicHander; // in place of taking it into battle
        Item selectThisMagic;
        CellAction setPartItem; // completes each cell
        std::vector<eMagicSelectType> hideButtons;
        StateAction customStateAct; // shows whether the weapon is worn
    };
    static void Show(Wishes wishes = {});
    /// Tells the player when magic weapons aren't open to him yet. Their screen opens by MagicMainLogic.
    static void ShowMagicWeaponView();
    /// Draws the window anew, if it is open.
    static void RefreshMagicView();
    /// The cell of the weapon that is taken, at first of the selected one. It closes with the window, and another one
    /// takes its place.
    static FRP::IEventStream<Cell> TakeMagicTraces() { return Instance().m_takeMagicTrace; }
    /// The carried weapon and those in the bag, if they pass; in the order of the bag.
    static Items GetMagicSordDatas(const Predicate& predRole, const Predicate& predBackpack);
    /// Whether his materials give a weapon its next level. One that is close to the player's own level needs none.
    static bool isEnoughLvUp(const tagItemData& magic);

    // --- for the window

    const Wishes& TheWishes() const { return m_wishes; }
    eMagicSelectType SelectMagicType() const { return m_selectMagicType; }
    /// False when it is open already.
    bool OpenTab(eMagicSelectType type);
    Items getTagDatas() const;
    /// What the player has chosen of the open part, else the first one; none when there is nothing.
    Item CurSelectMagic(const Items& entries) const;
    Item CurSelectMagic() const { return CurSelectMagic(getTagDatas()); }
    void Select(const std::string& item);
    void Trace(const Cell& cell);

    void BtnTakeHandler(const Cell& cell);
    /// Takes the selected one into battle.
    void TakeMagic() const;
    void BtnStragthenHandler() const;
    void BtnSmeltHandler() const;
    void MagicCompose() const;
    void setGetBtnClickHandler() const;
    /// Asks before something valuable is taken apart.
    void decomBtnClickHandler(const std::string& id, int32_t count) const;
    void BtnCloseHandler();

private:
    Wishes m_wishes;
    eMagicSelectType m_selectMagicType = eMagicSelectType::LIST;
    std::array<std::string, 3> m_selectedCache; // by part
    Item m_traced;
    FRP::EventStream<Cell> m_takeMagicTrace;
};
