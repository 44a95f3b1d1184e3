/*
 * Keeps the state behind the window of magic weapons: the opener's wishes, the tab, and one
 * selected id per tab. Show resets that state before it opens the window, and BtnCloseHandler
 * clears it before it reports the choice to the opener. The lists are built from the player's data
 * at each call, and the selection is looked up in them by id, so a vanished item falls back to the
 * first entry. The buttons act on that selection and pass it to the server, the opener or other
 * logic.
 */
#include "magic/bag/MagicWeaponLogic.h"

#include "core/GameDebug.h"
#include "core/LocalStoreHelper.h"
#include "core/ScriptOverride.h"
#include "items/BaseQualityInfo.h"
#include "items/NetMsg_ItemBag.h"
#include "items/rewards/PartRewardItem.h"
#include "items/screens/ItemComposeLogic.h"
#include "items/screens/ItemGainLogic.h"
#include "magic/MagicCfgHelper.h"
#include "magic/MagicUtil.h"
#include "magic/NetMsg_Magic.h"
#include "magic/bag/MagicWeaponForgeLogic.h"
#include "magic/bag/MagicWeaponSmeltLogic.h"
#include "magic/bag/NewUIMagicWeaponView.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/MsgBoxIgnoreLogic.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

namespace
{

std::string QuestionOf(const char* key, TextKey otherwise)
{
    return CONFIG_chineseString::ChineseString::GetWithDefault(key, Text(otherwise));
}

/// What it has grown is lost.
bool HasGrown(const tagItemData& weapon)
{
    // A weapon at level 1 without experience counts as new.
    return MagicItemExt::GetLevel(weapon) > 1 || MagicItemExt::GetCurrentExp(weapon) >= 1;
}

void AskForQuality(int32_t quality, std::function<void()> whenSure)
{
    const BaseQualityInfo info = BaseQualityInfo::Instance(quality, QualityInfoType::COMMON);
    const auto question = std::make_shared<MsgBoxIgnoreViewData>();
    question->tips = FormatText(QuestionOf("DecomposeQualityTip", TextKey::AskToDecomposeQuality),
                                info.GetColor() + info.GetColorName());
    question->sureAction = std::move(whenSure);
    // Saves the time that decomBtnClickHandler checks before it asks this question again.
    question->ignoreAction = [] { LocalStoreHelper::SaveDefaultCheckTime(LocalStoreKeys::DecomposeMagic); };
    MsgBoxIgnoreLogic::Instance().ShowView(question);
}

} // namespace

// --- opening and closing

void MagicWeaponLogic::Show(Wishes wishes)
{
    MagicWeaponLogic& logic = Instance();
    logic.m_wishes = std::move(wishes);
    logic.m_selectMagicType = eMagicSelectType::LIST;
    logic.m_selectedCache = {};
    logic.m_traced = nullptr;
    if (const Item& first = logic.m_wishes.selectThisMagic)
    {
        // Select writes to the current tab's entry, so the tab must be set and the old selections
        // cleared before this.
        logic.Select(first->id);
    }
    if (auto* const view = UIManager::Instance().ShowView<NewUIMagicWeaponView>())
    {
        logic.Trace(view->SelectedCell());
    }
}

void MagicWeaponLogic::ShowMagicWeaponView()
{
    if (!UIManager::Instance().IsOnShowing(ViewID::UI_MagicNew))
    {
        OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::MAGIC_ENTRANCE, true);
    }
}

void MagicWeaponLogic::RefreshMagicView()
{
    SCRIPT_OVERRIDE("MagicWeaponLogic", "RefreshMagicView");
    if (UIManager::Instance().IsOnShowing(NewUIMagicWeaponView::Id))
    {
        UIManager::Instance().GetView<NewUIMagicWeaponView>()->Refresh();
    }
}

void MagicWeaponLogic::BtnCloseHandler()
{
    // Must be read before the reset below, as CurSelectMagic depends on the tab and the stored
    // selection. A weapon that was traced goes before the one selected.
    const Item chosen = m_traced ? m_traced : CurSelectMagic();
    // The opener may open it again at once.
    const Wishes wishes = std::exchange(m_wishes, {});
    // Moved out with the wishes, so that disposing of the old traces at the end can't touch those
    // of a window the close action has opened.
    const auto traces = std::exchange(m_takeMagicTrace, {});
    m_selectMagicType = eMagicSelectType::LIST;
    m_selectedCache = {};
    m_traced = nullptr;
    if (wishes.closeAction)
    {
        wishes.closeAction(chosen);
    }
    traces.Dispose();
}

// --- what is listed and selected

MagicWeaponLogic::Items MagicWeaponLogic::GetMagicSordDatas(const Predicate& predRole, const Predicate& predBackpack)
{
    Items weapons = GameData::Instance().GetItemDataByType(ItemBag::Magic);
    std::erase_if(weapons,
                  [&](const Item& weapon)
                  {
                      const auto row = MagicUtil::RowOf(weapon);
                      // Entries without a row are dropped first, so predBackpack never receives
                      // null.
                      return !row || !predBackpack(row);
                  });
    const Item carried = GameData::MainRole()->GetMagic();
    // The carried weapon's row isn't checked here, so predRole must cope with null.
    if (carried && predRole(MagicUtil::RowOf(carried)))
    {
        weapons.insert(weapons.begin(), carried);
    }
    // Sorted after the carried weapon was put in front: it stays ahead of those that compare as
    // equal, but not of those that rank before it.
    std::ranges::stable_sort(weapons,
                             [](const Item& left, const Item& right) { return CComparer::Compare(*left, *right) < 0; });
    return weapons;
}

MagicWeaponLogic::Items MagicWeaponLogic::getTagDatas() const
{
    const bool isList = m_selectMagicType == eMagicSelectType::LIST;
    const bool isDecompose = m_selectMagicType == eMagicSelectType::DECOMPOSE;
    // The list tab takes whole weapons and the carried one, the decomposing tab everything in the
    // bag that has a row, and other tabs only pieces. The carried weapon thus can't be chosen for
    // decomposing.
    return GetMagicSordDatas([=](const auto& row) { return isList && row; },
                             [=](const auto& row) { return isDecompose || MagicUtil::IsPiece(*row) != isList; });
}

bool MagicWeaponLogic::OpenTab(eMagicSelectType type)
{
    // True only if the tab has really changed; the new one is stored either way.
    return std::exchange(m_selectMagicType, type) != type;
}

MagicWeaponLogic::Item MagicWeaponLogic::CurSelectMagic(const Items& entries) const
{
    const std::string& selected = m_selectedCache[static_cast<size_t>(m_selectMagicType)];
    const auto found = std::ranges::find(entries, selected, &tagItemData::id);
    // An id that is no longer listed, or was never set, gives the first entry; an empty list gives
    // null.
    return found != entries.end() ? *found : entries.empty() ? nullptr : entries.front();
}

void MagicWeaponLogic::Select(const std::string& item)
{
    m_selectedCache[static_cast<size_t>(m_selectMagicType)] = item;
}

void MagicWeaponLogic::Trace(const Cell& cell)
{
    m_traced = cell ? cell->ItemCache() : nullptr; // the cell may show another one later
    m_takeMagicTrace.Fire(cell);
}

bool MagicWeaponLogic::isEnoughLvUp(const tagItemData& magic)
{
    constexpr int32_t CloseToTheRole = 4;
    const int32_t level = MagicItemExt::GetLevel(magic);
    // With the role at 50, a weapon at 46 is close enough and gets false, while one at 45 is
    // examined further.
    if (GameData::MainRole()->Level() - level <= CloseToTheRole)
    {
        return false;
    }
    const auto row = ItemCfgHelper::getMagicExpCfg(level);
    if (!row)
    {
        GameDebug::LogError("MagicExpCfg没有id为" + std::to_string(level) + "的数据");
        return false;
    }
    int64_t missing = row->exp - MagicItemExt::GetCurrentExp(magic);
    constexpr auto Strength = static_cast<int32_t>(ConsumeType::CONSUME_TYPE_STRENGTH);
    for (const Item& item : GameData::Instance().GetItemDataByConsumeType(Strength))
    {
        // Multiplied in 64 bits, since a large stack times its experience could overflow 32.
        missing -= int64_t{ItemCfgHelper::getConsumeCfg(item->modelId)->magicForgeExp} * item->count;
    }
    // The materials must give more than is missing: with 600 to go, 12 items of 50 leave 0 and
    // give false, a 13th gives true.
    return missing < 0;
}

// --- the buttons

void MagicWeaponLogic::BtnTakeHandler(const Cell& cell)
{
    const Item weapon = CurSelectMagic();
    const auto row = MagicUtil::RowOf(weapon);
    if (!row || MagicUtil::IsPiece(*row))
    {
        return;
    }
    // An opener with a handler of its own gets the weapon instead of the server.
    if (!m_wishes.takeMagicHander)
    {
        return TakeMagic();
    }
    m_wishes.takeMagicHander(weapon);
    // Remembers the weapon handed over, so that closing the window reports this one even if
    // another is selected by then.
    Trace(cell);
    RefreshMagicView(); // it marks the weapon taken
}

void MagicWeaponLogic::TakeMagic() const
{
    if (const Item weapon = CurSelectMagic())
    {
        NetMsg_Magic::SendMsgMagicWeaponTake(*weapon);
    }
}

void MagicWeaponLogic::BtnStragthenHandler() const
{
    if (const Item weapon = CurSelectMagic())
    {
        MagicWeaponForgeLogic::ShowMagicForgeView(weapon);
    }
}

void MagicWeaponLogic::BtnSmeltHandler() const
{
    MagicWeaponSmeltLogic::ShowMagicWeaponSmeltView();
}

void MagicWeaponLogic::MagicCompose() const
{
    if (const Item piece = CurSelectMagic())
    {
        ItemComposeLogic::ShowComposeView(piece->modelId);
    }
}

void MagicWeaponLogic::setGetBtnClickHandler() const
{
    if (const Item piece = CurSelectMagic())
    {
        ItemGainLogic::Show(piece->modelId, 0);
    }
}

void MagicWeaponLogic::decomBtnClickHandler(const std::string& id, int32_t count) const
{
    constexpr int32_t ValuableFrom = 8;
    const Item item = CurSelectMagic();
    const auto row = MagicUtil::RowOf(item);
    if (!row)
    {
        return;
    }
    // Holds copies of id and count, because the answer to a question may come after this method
    // has returned. The questions are judged by the selected item, so the caller must pass that
    // item's id.
    const auto send = [id, count] { NetMsg_ItemBag::DecomposeMagic(id, count); };
    // Comes first, so a grown weapon is asked about each time, whatever its quality; the choice to
    // ignore covers only the question below.
    if (HasGrown(*item))
    {
        UIMsgBox::Ask(QuestionOf("DecomposeMagicTip", TextKey::AskToDecompose), send);
    }
    else if (row->quality >= ValuableFrom && LocalStoreHelper::IsPassDefaultCheckTime(LocalStoreKeys::DecomposeMagic))
    {
        AskForQuality(row->quality, send);
    }
    else
    {
        send();
    }
}
