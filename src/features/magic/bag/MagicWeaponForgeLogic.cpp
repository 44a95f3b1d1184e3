/*
 * Runs the strengthening of one weapon on the client, as a forecast kept in the tally. BeginVisit
 * loads level and experience from the weapon's record; a press then starts a chain in which
 * AddMaterial feeds one item, updates the window and schedules itself again. ReasonAgainst decides
 * before each item whether it may be eaten, Absorb books it. The chain ends on release, on
 * closing, or when a reason to stop is found. News from the server restarts the tally from the
 * real record.
 */
#include "magic/bag/MagicWeaponForgeLogic.h"

#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "functional/AsynUITask.h"
#include "magic/MagicDataMgr.h"
#include "magic/MagicEvents.h"
#include "magic/MagicUtil.h"
#include "magic/NetMsg_Magic.h"
#include "magic/bag/MagicWeaponLogic.h"
#include "magic/bag/UIMagicAutoSTView.h"
#include "magic/bag/UIMagicStrengthView.h"
#include "magic/bag/UIMagicWeaponAdvanceView.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "shop/store/BuyGoodsLogic.h"
#include "tables/MagicWeapon/CriticalTables.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/Numbers.h"

using CONFIG_MagicWeapon::CriticalEnhance;

namespace
{

/// None while it is closed.
UIMagicStrengthView* ForgeView()
{
    UIManager& views = UIManager::Instance();
    return views.IsOnShowing(UIMagicStrengthView::Id) ? views.GetView<UIMagicStrengthView>() : nullptr;
}

int32_t ExpOfLevel(int32_t level)
{
    const auto row = ItemCfgHelper::getMagicExpCfg(level);
    return row ? row->exp : 0;
}

int32_t ExpOfMaterial(const tagItemData& material)
{
    // Needs a material with a row in the table; StartForge has checked that through FaultOf before
    // any item is fed.
    return ItemCfgHelper::getConsumeCfg(material.modelId)->magicForgeExp;
}

/// What the tables lack for strengthening with it; none when they are complete.
const char* FaultOf(int32_t material)
{
    const auto row = ItemCfgHelper::getConsumeCfg(material);
    // The experience must be positive because StartForge divides by it, and the plan needs a group
    // because MagicForgeRun takes a remainder by their number. The order matters: each test relies
    // on the row or plan found by those before it.
    const auto plan = CriticalEnhance::GetByKey(material);
    return !row                          ? "can not found ConsumeCfg for ID:"
           : row->magicForgeExp <= 0     ? "incorrect magicForgeExp in ConsumeCfg for ID:"
           : !plan                       ? "can not found CriticalEnhance of ID:"
           : plan->PlanGroupCount() == 0 ? "no Critical Enhance plan for ID:"
                                         : nullptr;
}

} // namespace

// --- opening and closing

void MagicWeaponForgeLogic::ShowMagicForgeView(const Item& weapon)
{
    SCRIPT_OVERRIDE("MagicWeaponForgeLogic", "ShowMagicForgeView", weapon);
    // A weapon without a row can't be strengthened, and a window already open keeps its weapon.
    if (!MagicUtil::RowOf(weapon) || ForgeView())
    {
        return;
    }
    RequestRandomSeed(
        [weapon]
        {
            // The level gate is asked when the action runs, not when the window is requested.
            if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::MAGIC_FORGE, true))
            {
                Instance().Show(weapon);
            }
        });
}

void MagicWeaponForgeLogic::RequestRandomSeed(const std::function<void()>& act)
{
    SCRIPT_OVERRIDE("MagicWeaponForgeLogic", "RequestRandomSeed", act);
    NetMsg_Magic::RequestMagicForgeRandomSeed(act);
}

void MagicWeaponForgeLogic::Show(const Item& weapon)
{
    m_selectTagItem = weapon;
    // Kept apart from the record, which TakePresent replaces: after an advance the new record no
    // longer tells what the weapon was.
    m_advancedOldModelId = weapon->modelId;
    UIManager::Instance().ShowView<UIMagicStrengthView>();
}

bool MagicWeaponForgeLogic::TakePresent()
{
    const Item present = m_selectTagItem ? MagicUtil::GetMagicByID(m_selectTagItem->id) : nullptr;
    const bool isThere = MagicUtil::RowOf(present) != nullptr;
    // When the weapon is gone the old record stays, so the selection doesn't become null under an
    // open window.
    m_selectTagItem = isThere ? present : m_selectTagItem;
    return isThere;
}

bool MagicWeaponForgeLogic::BeginVisit()
{
    if (!TakePresent())
    {
        return false;
    }
    const auto number = [this](ItemBag::EItemAttributeType attribute)
    { return ParseInt(m_selectTagItem->getExtendAttr(attribute).value_or(std::string())); };
    // Forgets all that was foreseen, then starts from the record's own level and experience.
    m_tally = {};
    m_tally.virtualLevel = number(ItemBag::Magic_Level);
    m_tally.virtualExp = number(ItemBag::Magic_Exp);
    return true;
}

void MagicWeaponForgeLogic::UpdateViewWhenDataSyn()
{
    // Another weapon's news are none of this window's business.
    if (ForgeView() && BeginVisit())
    {
        // Remembered until the window closes; CloseHandler then raises MAGIC_FORGE once, however
        // many updates came.
        m_isUpdateMagicData = true;
        ForgeView()->RefreshView(m_selectTagItem);
    }
}

void MagicWeaponForgeLogic::RefreshStrengthenView()
{
    SCRIPT_OVERRIDE("MagicWeaponForgeLogic", "RefreshStrengthenView");
    // Takes only the record and leaves the tally alone, unlike UpdateViewWhenDataSyn, which begins
    // it anew.
    if (ForgeView() && Instance().TakePresent())
    {
        ForgeView()->RefreshView(Instance().m_selectTagItem);
    }
}

void MagicWeaponForgeLogic::RefreshAutoStView()
{
    UIManager::Instance().CloseView<UIMagicAutoSTView>();
    RefreshStrengthenView();
}

void MagicWeaponForgeLogic::CloseHandler()
{
    m_onPress = false;
    // Cancels the item still scheduled, so that nothing is fed into the tally cleared below.
    m_nextItem();
    m_tally = {};
    if (std::exchange(m_isUpdateMagicData, false))
    {
        UIEventMgr::Raise(MagicViewEvent::MAGIC_FORGE);
    }
    MagicWeaponLogic::RefreshMagicView();
}

// --- the buttons

void MagicWeaponForgeLogic::OnClickHandler(int32_t modelId) const
{
    BuyGoodsLogic::Show(modelId, BuyGoodsLogic::ForgeMaterial);
}

void MagicWeaponForgeLogic::OnAutoStrengthHandler(bool isAdvanced) const
{
    if (!isAdvanced)
    {
        UIManager::Instance().ShowView<UIMagicAutoSTView>({.data = m_selectTagItem});
        return;
    }
    NetMsg_Magic::SendMsgMagicAdanced(m_selectTagItem->id);
    GameUtil::FunctionNotOpen();
}

void MagicWeaponForgeLogic::OnShowAdvanceView(int32_t newModelId)
{
    MagicWeaponForgeLogic& logic = Instance();
    if (logic.TakePresent())
    {
        const UIMagicWeaponAdvanceView::Data change{newModelId, logic.m_advancedOldModelId,
                                                    MagicItemExt::GetLevel(*logic.m_selectTagItem)};
        UIManager::Instance().ShowView<UIMagicWeaponAdvanceView>({.data = change});
        // Only after the change has been put together, which needs the former model. From now on
        // the present model is the starting point of the next advance.
        logic.m_advancedOldModelId = logic.m_selectTagItem->modelId;
    }
}

void MagicWeaponForgeLogic::AdvanceViewHideEvent()
{
    SCRIPT_OVERRIDE("MagicWeaponForgeLogic", "AdvanceViewHideEvent");
    UIManager::Instance().CloseView<UIMagicWeaponAdvanceView>();
    RefreshStrengthenView();
}

// --- feeding

void MagicWeaponForgeLogic::OnPressHandler(const Item& material, bool isPress)
{
    m_onPress = isPress;
    // Cancelled on every press and release. Without it a quick second press would leave two chains
    // feeding at once.
    m_nextItem();
    if (isPress && StartForge(material))
    {
        AddMaterial(material);
    }
}

bool MagicWeaponForgeLogic::StartForge(const Item& material)
{
    if (!material || !m_selectTagItem)
    {
        return false;
    }
    if (const char* const fault = FaultOf(material->modelId))
    {
        GameDebug::LogError("incorrect config, " + (fault + std::to_string(material->modelId)));
        return false;
    }
    // Without an answer there is no amount to plan for, and nothing is fed.
    const auto need = tagItemDataExt::GetMagicWeaponUpgradeExp(*m_selectTagItem);
    if (!need)
    {
        return false;
    }
    const int32_t each = ExpOfMaterial(*material);
    // Rounds up, counting ordinary items only: a need of 250 at 100 each gives 2 + 1 = 3, a need
    // of 200 gives 2. Items that give more reach the goal sooner.
    const int32_t itemCount = *need / each + (*need % each > 0 ? 1 : 0);
    // Each press makes a new run, which starts at the beginning of its plan again with whatever
    // seed MagicDataMgr holds then.
    m_run = MagicForgeRun(CriticalEnhance::GetByKey(material->modelId), MagicDataMgr::Instance().RandomSeed, itemCount);
    return true;
}

void MagicWeaponForgeLogic::AddMaterial(const Item& material)
{
    constexpr float SecondsToNext = 0.3f;
    UIMagicStrengthView* const view = ForgeView();
    // Asked anew for each item, as the player may have let go or closed the window since the last
    // one was scheduled.
    if (!m_onPress || !view)
    {
        return;
    }
    // Once the planned items are through, the rest count as ordinary ones.
    const int32_t extra = m_run.NextForge().value_or(0);
    if (extra > 0)
    {
        // The window shows the whole factor, so the usual share is added: a surplus of 2 is shown
        // as 3.
        view->TweenPlayForItem(material->modelId, extra + 1);
    }
    if (const Stop reason = ReasonAgainst(*material); reason != Stop::None)
    {
        return Tell(reason);
    }
    const Stop end = Absorb(*material, extra);
    view->UpdateGoodsItem(material->modelId, material->count - m_tally.useMaterials[material->id]);
    Tell(end);
    if (end == Stop::MustAdvance)
    {
        const int32_t highest = MagicUtil::RowOf(m_selectTagItem)->uplevel;
        // Shows the highest level with a full bar, even if the tally has gone one level beyond it.
        // Returning here also ends the chain, as no next item is scheduled.
        return view->SetProgressBar(ExpOfLevel(highest), ExpOfLevel(highest), highest);
    }
    view->SetProgressBar(m_tally.virtualExp, ExpOfLevel(m_tally.virtualLevel), m_tally.virtualLevel);
    // The action holds the material itself, so the record outlives the wait even if the bag drops
    // it.
    m_nextItem = MultiTasks::AsynUITask::Run(SecondsToNext, [material] { Instance().AddMaterial(material); });
}

MagicWeaponForgeLogic::Stop MagicWeaponForgeLogic::ReasonAgainst(const tagItemData& material) const
{
    // Comes before the other reasons: a weapon that must advance is told so even when the
    // materials have run out as well.
    if (MustAdvance())
    {
        return Stop::MustAdvance;
    }
    // The weapon may not outgrow the main role, but may still fill the bar of the role's own
    // level.
    if (m_tally.virtualLevel >= GameData::MainRole()->Level() && m_tally.virtualExp >= ExpOfLevel(m_tally.virtualLevel))
    {
        return Stop::MaxExp;
    }
    const auto used = m_tally.useMaterials.find(material.id);
    const int32_t owned = GameData::Instance().GetItemCountByModelId(material.modelId);
    // A stack has no entry until its first item is eaten, which counts as 0 used.
    return (used == m_tally.useMaterials.end() ? 0 : used->second) < owned ? Stop::None : Stop::NoItem;
}

bool MagicWeaponForgeLogic::MustAdvance() const
{
    const int32_t highest = MagicUtil::RowOf(m_selectTagItem)->uplevel;
    // A limit below 1 means the weapon never has to advance. With a limit of 10 and 100 experience
    // for that level, 10 with 99 may go on, while 10 with 100 and anything on level 11 must
    // advance.
    return highest >= 1 && (m_tally.virtualLevel > highest ||
                            (m_tally.virtualLevel == highest && m_tally.virtualExp >= ExpOfLevel(highest)));
}

MagicWeaponForgeLogic::Stop MagicWeaponForgeLogic::Absorb(const tagItemData& material, int32_t extra)
{
    const int32_t addExp = ExpOfMaterial(material) * (1 + extra);
    const int32_t levelExp = ExpOfLevel(m_tally.virtualLevel);
    const int32_t nextLevel = m_tally.virtualLevel + 1;
    Stop end = Stop::None;
    bool isEaten = true;
    // Strictly less, so a bar that becomes exactly full already goes on to the next level.
    if (m_tally.virtualExp + addExp < levelExp)
    {
        m_tally.virtualExp += addExp;
        m_tally.finalAddExp += addExp;
    }
    else if (ItemCfgHelper::getMagicExpCfg(nextLevel) && nextLevel <= GameData::MainRole()->Level())
    {
        m_tally.virtualLevel = nextLevel;
        // Carries the rest over: 80 of 100 and an item of 50 give the next level with 30. One item
        // raises the weapon by one level at most; a larger rest stays in virtualExp.
        m_tally.virtualExp += addExp - levelExp;
        m_tally.finalAddExp += addExp;
        ForgeView()->PlayEffect();
    }
    else
    {
        end = Stop::MaxExp;
        if (ItemCfgHelper::getMagicExpCfg(nextLevel)) // it is the main role who must rise first
        {
            Tell(end);
        }
        // Neither the table nor the role allows another level, so only the room left in the bar is
        // filled.
        isEaten = FillToTheEnd(addExp, levelExp);
    }
    // An item refused by a full bar isn't counted as used, nor is its surplus.
    if (isEaten)
    {
        ++m_tally.useMaterials[material.id];
        m_tally.criticalCounts[material.id] += extra;
    }
    // Judged on the tally as it is after the item, and outranks MaxExp.
    return MustAdvance() ? Stop::MustAdvance : end;
}

bool MagicWeaponForgeLogic::FillToTheEnd(int32_t addExp, int32_t levelExp)
{
    if (m_tally.virtualExp >= levelExp)
    {
        return false;
    }
    // At 70 of 100 an item of 50 adds 30, loses 20 and leaves the bar at 100. A bar already full
    // returns above with the tally untouched.
    m_tally.lossExp = m_tally.virtualExp + addExp - levelExp;
    m_tally.finalAddExp += levelExp - m_tally.virtualExp;
    m_tally.virtualExp = levelExp;
    return true;
}

void MagicWeaponForgeLogic::Tell(Stop reason)
{
    if (reason == Stop::MustAdvance)
    {
        UIMsgTips::ShowText(TextKey::AdvanceWeaponFirst);
    }
    else if (reason != Stop::None)
    {
        const char* const key = reason == Stop::MaxExp ? "MAGIC_MAX_EXP" : "MAGIC_NO_ITEM";
        UIMsgTips::ShowText(ChineseCfgHelper::Instance().GetString(key));
    }
}
