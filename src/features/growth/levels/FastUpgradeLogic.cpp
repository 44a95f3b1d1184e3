/*
 * Feeds experience items to the hero selected in FastUpgradeView, one by one or as many as he can
 * take. While an item is held, HoldStep raises m_selectItemCount and refreshes the view; the count
 * then goes out in a single message. A click counts one item and sends it at once.
 * OnClickFastUpgrade leaves the amount to the server and keeps the old total in m_totalBefore,
 * from which RefreshFastUpdate starts the animation. The methods for the answers do nothing if the
 * window is no longer showing.
 */
#include "growth/levels/FastUpgradeLogic.h"

#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "engine/ui/UIEvents.h"
#include "functional/AsynUITask.h"
#include "growth/levels/FastUpgradeView.h"
#include "growth/levels/HeroLevel.h"
#include "hero/NetMsg_Hero.h"
#include "hero/panel/RoleLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/HeroService/HeroService.pb.h"
#include "shop/store/BuyGoodsLogic.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

namespace
{

int32_t Owned(int32_t item)
{
    return GameData::Instance().GetItemCountByModelId(item);
}

} // namespace

// --- ways in

FastUpgradeView* FastUpgradeLogic::View()
{
    // Null unless the window is showing.
    return UIManager::Instance().IsOnShowing(FastUpgradeView::Id) ? UIManager::Instance().GetView<FastUpgradeView>()
                                                                  : nullptr;
}

void FastUpgradeLogic::Show(const std::string& hero)
{
    SCRIPT_OVERRIDE("FastUpgradeLogic", "Show", hero);
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::USE_ExpGood, true))
    {
        UIManager::Instance().ShowView<FastUpgradeView>({.data = hero});
    }
}

void FastUpgradeLogic::ShowMinimumExpHero()
{
    SCRIPT_OVERRIDE("FastUpgradeLogic", "ShowMinimumExpHero");
    const auto hero = GetMinimumExpHero();
    if (!hero)
    {
        engine::Log::Error("{}", Text(TextKey::NoHeroToUpgrade));
        return;
    }
    RoleLogic::Show(hero->TemplateId());
    Show(hero->UUID());
}

std::shared_ptr<tagRoleData> FastUpgradeLogic::GetMinimumExpHero()
{
    const GameData::RoleList& heroes = GameData::Instance().getAllHeroList();
    // The first hero wins a tie, and an empty list gives null.
    const auto least = std::ranges::min_element(heroes, {}, [](const auto& hero) { return hero->Exp(); });
    return least == heroes.end() ? nullptr : *least;
}

RemovalAction FastUpgradeLogic::SubscribeClose(std::function<void()> action)
{
    SCRIPT_OVERRIDE_RESULT("FastUpgradeLogic", "SubscribeClose", action);
    return FastUpgradeView::CloseNotification().Subscribe(std::move(action));
}

std::vector<int32_t> FastUpgradeLogic::ExpItems()
{
    std::vector<int32_t> items;
    for (const std::string& id : StringUtils::Split(
             PublicDataCfgHelper::Instance().GetPublicStrValueById(PublicData::FAST_UPGRADE_EXP_ID).value_or(""), ';'))
    {
        items.push_back(ParseInt(id));
    }
    return items;
}

// --- feeding one item after the other

int64_t FastUpgradeLogic::EatenExp() const
{
    const auto row = m_selectItemCount > 0 ? ItemCfgHelper::getConsumeCfg(m_selectedItemId) : nullptr;
    // Widened before the multiplication, so a large product doesn't overflow 32 bits. Three items
    // of 500 give 1500; with nothing counted it is 0.
    return row ? static_cast<int64_t>(row->value) * m_selectItemCount : 0;
}

bool FastUpgradeLogic::IsFull() const
{
    const auto hero = View()->SelectedHero();
    // Includes the items counted but not sent yet, so holding stops at the limit without an answer
    // from the server.
    return hero && HeroLevel::Of(*hero, EatenExp()).IsFull();
}

void FastUpgradeLogic::ExpItemOnPress(bool isPressed, int32_t item)
{
    constexpr float SecondsToFirst = 0.3f;
    // Drops the step still waiting, so that a release ends the counting and a new press doesn't
    // start a second chain.
    m_step.Run();
    if (isPressed)
    {
        m_selectedItemId = item;
        m_selectItemCount = 0;
        // Whoever lets go within 0.3 seconds has counted nothing here, and the release sends
        // nothing.
        m_step += MultiTasks::AsynUITask::Run(SecondsToFirst, [this] { HoldStep(); });
    }
    else if (View() && Owned(item) < 1)
    {
        BuyGoodsLogic::Show(item);
    }
    else
    {
        SendUseExpMsg();
    }
}

void FastUpgradeLogic::HoldStep()
{
    constexpr float SecondsToNext = 0.1f;
    engine::UIEvents::UseUpTouch();
    m_step.Run();
    if (View() && ChangeCount())
    {
        // One item follows every 0.1 seconds: held for a second, that makes about eight, from 0.3
        // to 1.0.
        m_step += MultiTasks::AsynUITask::Run(SecondsToNext, [this] { HoldStep(); });
    }
    else
    {
        // Sends as soon as no further item can follow. The release later finds the count at zero
        // and doesn't send again.
        SendUseExpMsg();
    }
}

void FastUpgradeLogic::ExpItemOnClick(int32_t item)
{
    m_selectedItemId = item;
    m_selectItemCount = 0;
    // The result doesn't matter: a refused item leaves the count at 0, and then nothing is sent.
    ChangeCount();
    SendUseExpMsg();
}

// Tells whether another item may follow, not whether one was added: the item that fills the hero
// up is counted, yet the result is false.
bool FastUpgradeLogic::ChangeCount()
{
    if (Owned(m_selectedItemId) < 1)
    {
        BuyGoodsLogic::Show(m_selectedItemId);
        return false;
    }
    const auto hero = View()->SelectedHero();
    // What is owned doesn't shrink while counting, so the count is compared with the whole stock:
    // with three items it stops at 3.
    if (!hero || m_selectItemCount >= Owned(m_selectedItemId))
    {
        return false;
    }
    if (IsFull())
    {
        UIMsgTips::Show(TextKey::ExperienceIsFull);
        return false;
    }
    // Kept for SendUseExpMsg, which doesn't ask the view for the hero.
    m_hero = hero->UUID();
    ++m_selectItemCount;
    View()->Refresh();
    const bool isFull = IsFull();
    if (isFull)
    {
        UIMsgTips::Show(TextKey::ExperienceIsFull);
    }
    return !isFull;
}

void FastUpgradeLogic::SendUseExpMsg()
{
    // Reading and clearing in one step means that each count is sent only once.
    if (const int32_t count = std::exchange(m_selectItemCount, 0); count > 0)
    {
        NetMsg_Hero::UseExp(m_hero, m_selectedItemId, count, false); // the window may have closed
        engine::UIEvents::EachTapIsMeant();
    }
}

void FastUpgradeLogic::ResponseSuccessUseExp()
{
    SCRIPT_OVERRIDE("FastUpgradeLogic", "ResponseSuccessUseExp");
    if (FastUpgradeView* const view = View())
    {
        view->Refresh();
    }
}

// --- as many as he can take

void FastUpgradeLogic::OnClickFastUpgrade()
{
    const std::vector<int32_t> items = ExpItems();
    const auto hero = View()->SelectedHero();
    if (std::ranges::none_of(items, [](int32_t item) { return Owned(item) > 0; }))
    {
        UIMsgBox::Show(Text(TextKey::NoExperiencePills), {}, eMsgBoxType::MB_OK);
    }
    else if (hero && hero->Level() >= GameData::MainRole()->Level())
    {
        UIMsgTips::Show(TextKey::UpgradedToMainRoleLevel);
    }
    else if (hero)
    {
        // Has to be read before the request, because the answer comes when the hero may have grown
        // already.
        m_totalBefore = HeroLevel::TotalOf(*hero);
        NetMsg_Hero::UseMaxExp(hero->UUID());
    }
}

void FastUpgradeLogic::RefreshFastUpdate(const HeroService::MaxUseExpRes& used)
{
    SCRIPT_OVERRIDE("FastUpgradeLogic", "RefreshFastUpdate", used);
    if (FastUpgradeView* const view = View())
    {
        view->PlayFastUpgrade(Instance().m_totalBefore, used.costnum());
    }
}

void FastUpgradeLogic::SetUpgradeMask(bool isShown)
{
    SCRIPT_OVERRIDE("FastUpgradeLogic", "SetUpgradeMask", isShown);
    if (FastUpgradeView* const view = View())
    {
        view->SetUpgradeMask(isShown);
    }
}
