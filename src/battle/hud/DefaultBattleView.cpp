/*
 * Runs the usual battle screen: binding gives its parts their starting state and subscribes to
 * battle events, then each update drives the bottom bar, the battle and, in boss mode, the boss's
 * life. Clock, waves and drops are pushed in through the setters. Widgets are looked up by path at
 * each use, so the names here must match the view's object tree. Its settings come from
 * Battle::Current(), so the battle has to be set up before the view is bound.
 */
#include "battle/hud/DefaultBattleView.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/BattleProperty.h"
#include "battle/hud/BattleViewUtil.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/UIUnitMgr.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "core/AssetManager.h"
#include "engine/anim/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "lineup/ArmyInfo.h"
#include "tables/battle/BattleTables.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIFloatTips.h"
#include "ui/UIManager.h"
#include "util/StringUtils.h"

#include <cmath>
#include <fmt/format.h>

COMPONENT_TYPE(DefaultBattleView) {}

DefaultBattleView* DefaultBattleView::ShowView()
{
    return UIManager::Instance().ShowView<DefaultBattleView>();
}

void DefaultBattleView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().isDisposable = true; // each battle has units and rules of its own
}

void DefaultBattleView::OnBindViewElements()
{
    const BattleInfo& info = Battle::Current().info;
    m_DownView.OnBindViewElements(*Owner());
    // Has to come before SetPauseButtonEvent below, which brings the button back in levels that
    // allow a pause.
    HidePauseButton();
    Find("Goods")->SetActive(!info.ForceAutoFight);
    SetDropBoxCount(0);
    Find("Round/round_txt")->SetActive(!info.ForceAutoFight);
    Find<Slider>("Boss_HP")->SetValue(1);
    Find("Boss_HP")->SetActive(false);
    Find("Round")->SetActive(!info.IsBossMode);
    BattleViewUtil::SetPauseButtonEvent(Find<Button>("pause"));

    BattleEventRegisterControl& events = Battle::Current().events;
    // The callbacks capture this, so their removals are collected in untilDestroyed and must not
    // outlive the view. The boss parts are set again at this event because the mode may have
    // changed since binding.
    untilDestroyed += events.Register(BattleEvent::IN_BATTLE, [this] { ShowPartsForBoss(); });
    untilDestroyed += events.Register(eEnumBattleDownView::showMagic, [this] { ShowMagic(); });
    untilDestroyed += events.Register(eEnumBattleDownView::closeMagic, [this] { CloseMagic(); });
}

void DefaultBattleView::OnShowView()
{
    m_DownView.Show(true);
}

void DefaultBattleView::OnHideView()
{
    // Also switches off the units' own UI, which OnShowView does not switch back on; EnableUI does
    // that.
    DisableUI();
    m_DownView.Show(false);
}

void DefaultBattleView::OnUpdate()
{
    m_DownView.Update();
    // Comes before the boss's bars are drawn, so that they show the life as it is after this
    // update.
    UIBattleMgr::Instance().UpdateBattle();
    if (Battle::Current().info.IsBossMode)
    {
        BattleViewUtil::UpdateBossStatus(Find<Label>("Boss_HP/HpCount"), Find<Sprite>("Boss_HP/Foreground"),
                                         Find<Sprite>("Boss_HP/Background"), Find<Slider>("Boss_HP"),
                                         Find<Slider>("Boss_HP/HPBackBar"));
    }
}

void DefaultBattleView::EnableUI()
{
    UIUnitMgr::Instance().EnableAllUnitUI();
}

void DefaultBattleView::DisableUI()
{
    UIUnitMgr::Instance().DisableAllUnitUI();
    m_DownView.DisableUI();
}

void DefaultBattleView::HideView()
{
    UIManager::Instance().CloseViewOnly(Id);
}

void DefaultBattleView::SwitchUI()
{
    // The mode can differ between rounds, so the wave counter and the boss's bar are swapped
    // before the buttons are made anew.
    ShowPartsForBoss();
    m_DownView.SwitchUI();
}

void DefaultBattleView::ShowPartsForBoss() const
{
    const bool isBossMode = Battle::Current().info.IsBossMode;
    Find("Round")->SetActive(!isBossMode);
    Find("Boss_HP")->SetActive(isBossMode);
}

// --- clock, waves and drops

void DefaultBattleView::SetBattleTime(float seconds)
{
    constexpr int32_t LastSeconds = 16;
    constexpr engine::Color Red{226 / 255.0f, 30 / 255.0f, 15 / 255.0f, 1};
    // The fraction is cut off: 75.4 seconds read 01:15, and 15.9 count as 15 and turn red while 16
    // is still white.
    const auto whole = static_cast<int32_t>(seconds);
    auto* const clock = Find<Label>("Time/font");
    clock->SetColor(whole < LastSeconds ? Red : engine::Color::White());
    clock->SetText(fmt::format("{:02}:{:02}", whole / 60, whole % 60));
}

void DefaultBattleView::UpdateTitleRound(int32_t current, int32_t total)
{
    Find<Label>("Round/round_txt")->SetText(fmt::format("{}/{}", current, total));
}

void DefaultBattleView::SetDropBoxCount(int32_t count)
{
    Find<Label>("Goods/font")->SetText(std::to_string(count));
}

void DefaultBattleView::AddDropFloatTip(int32_t count)
{
    // Losses come as negative counts, so -3 is shown as "-3", while zero and gains show nothing.
    if (m_hasDropTip && count < 0 && !Battle::Current().info.ForceAutoFight)
    {
        UIFloatTips::Show({.value = std::to_string(count),
                           .lifeTime = 0.5f,
                           .color = BattleProperty::Instance().GoldColor,
                           .parent = Find("Goods/font"),
                           .fromViewID = Id,
                           .dirction = UIFloatTips::Direction::DOWN,
                           .offset = 50,
                           .delta = 0.1f});
    }
}

void DefaultBattleView::SetViewMode(BattleViewType type)
{
    // The table's key is the number of the view type as text; without a row the icon stays as it
    // was.
    if (const auto look = CONFIG_battle::Drop::GetByKey(std::to_string(static_cast<int32_t>(type))))
    {
        auto* const icon = Find<Sprite>("Goods/icon_chest");
        icon->SetSpriteName(look->icon);
        icon->MakePixelPerfect();
    }
}

void DefaultBattleView::AddChildToView(SceneObject& child)
{
    UIUtility::AddChildToTarget(Owner(), &child);
}

// --- the name of the magic weapon, while it is used

void DefaultBattleView::ShowMagic() const
{
    const Character* const hero = Battle::Current().units.GetMainPlayer();
    // A missing hero, magic weapon, table row or banner ends the method before MagicWidget is
    // switched on.
    const auto weapon = hero && hero->magicData ? ItemCfgHelper::getMagicCfg(hero->magicData->modelId) : nullptr;
    SceneObject* const banner = weapon ? MagicBanner(weapon->magicWordEffect) : nullptr;
    if (!banner)
    {
        return;
    }
    Find("MagicWidget")->SetActive(true);
    banner->SetActive(true);
    if (auto* const animator = banner->Get<engine::Animator>("offset"))
    {
        animator->Play("MagicWeaponCome");
    }
    // The name is split over two labels: its first character goes to one, the rest to the other.
    UIUtility::Find<Label>(*banner, "offset/Ani/FirstName")->SetText(StringUtils::Characters(weapon->name, 0, 1));
    UIUtility::Find<Label>(*banner, "offset/Ani/LastName")->SetText(StringUtils::Characters(weapon->name, 1));
}

engine::SceneObject* DefaultBattleView::MagicBanner(const std::string& effect) const
{
    // Takes the file name without folder and extension: "magic/sword.prefab" gives "sword".
    // Without a slash, rfind returns npos, and npos + 1 wraps to 0, so the whole text is kept;
    // without a dot the name runs to its end.
    const std::string file = effect.substr(effect.rfind('/') + 1);
    const std::string name = file.substr(0, file.find('.'));
    SceneObject* const place = Find("MagicWidget");
    // A banner from an earlier use is found by its name and reused instead of being loaded again.
    // An empty name does not count as a match.
    if (SceneObject* const known = place->FindChild(name); known && !name.empty())
    {
        return known;
    }
    auto* const banner = AssetManager::LoadRes<SceneObject>(effect);
    if (banner)
    {
        // The lookup above depends on this name, so it must be the one derived from the path.
        banner->SetName(name);
        banner->SetParent(place, engine::Attach::Reset);
        if (Battle::Current().info.IsPrologueBattle())
        {
            banner->SetLocalPosition({-150, 0, 0});
        }
    }
    return banner;
}

void DefaultBattleView::CloseMagic() const
{
    // Banners are switched off but not destroyed, which lets MagicBanner find them at the next
    // use; MagicWidget itself stays active.
    for (SceneObject* const banner : Find("MagicWidget")->Children())
    {
        banner->SetActive(false);
    }
}
