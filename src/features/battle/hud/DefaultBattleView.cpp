/*
 * Fills the battle screen's widgets, which it looks up by path at each use; the one thing it keeps
 * itself is the flag for drop tips. Binding sets the state before the fight and registers for
 * battle events, and from then on events, the frame update and the overridden setters change the
 * screen. The magic banners are the exception to plain lookup: they are loaded at first use and
 * afterwards just hidden and shown. The paths used here must exist in the view.
 */
#include "battle/hud/DefaultBattleView.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/BattleProperty.h"
#include "battle/hud/BattleViewUtil.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "core/AssetManager.h"
#include "engine/anim/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "lineup/ArmyInfo.h"
#include "tables/battle/BattleTables.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIFloatTips.h"
#include "ui/UIManager.h"
#include "util/StringUtils.h"

#include <fmt/format.h>

COMPONENT_TYPE(DefaultBattleView) {}

DefaultBattleView* DefaultBattleView::ShowView()
{
    return UIManager::Instance().ShowView<DefaultBattleView>();
}

void DefaultBattleView::OnBindViewElements()
{
    const BattleInfo& info = Battle::Current().info;
    BattleScreen::OnBindViewElements();
    HidePauseButton();
    Find("Goods")->SetActive(!info.ForceAutoFight);
    SetDropBoxCount(0);
    // In boss mode this turns the boss's bar on, so the line that hides it has to come after. The
    // IN_BATTLE handler calls the same method again and brings the bar back.
    ShowPartsForBoss();
    Find("Boss_HP")->SetActive(false); // until the fight
    BattleViewUtil::SetPauseButtonEvent(Find<Button>("pause"));

    BattleEventRegisterControl& events = Battle::Current().events;
    // The handlers capture this, so their registrations are kept in untilDestroyed and must not
    // outlive the view.
    untilDestroyed += events.Register(BattleEvent::IN_BATTLE, [this] { ShowPartsForBoss(); });
    untilDestroyed += events.Register(eEnumBattleDownView::showMagic, [this] { ShowMagic(); });
    untilDestroyed += events.Register(eEnumBattleDownView::closeMagic, [this] { CloseMagic(); });
}

void DefaultBattleView::OnUpdate()
{
    BattleScreen::OnUpdate();
    UIBattleMgr::Instance().UpdateTimedPlots(); // some come before the clock runs
    BattleViewUtil::UpdateBossStatus(*Find("Boss_HP"));
}

void DefaultBattleView::SwitchUI()
{
    ShowPartsForBoss();
    BattleScreen::SwitchUI();
}

void DefaultBattleView::ShowPartsForBoss() const
{
    const BattleInfo& info = Battle::Current().info;
    // A boss fight has no waves to count, so the two parts are never on together. A forced auto
    // fight without a boss shows neither.
    Find("Round")->SetActive(!info.IsBossMode && !info.ForceAutoFight);
    Find("Boss_HP")->SetActive(info.IsBossMode);
}

// --- clock, waves and drops

void DefaultBattleView::SetBattleTime(float seconds)
{
    BattleViewUtil::ShowClock(*Find<Label>("Time/font"), seconds);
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
    // A loss of 3 comes in as -3 and shows as "-3", the sign coming from the number itself. Gains
    // and zero show nothing. In a forced auto fight the tip's parent, Goods, was hidden at
    // binding.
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
    // The key is the enum's number as text, so a type with the value 2 reads row "2". Without a
    // row the present icon stays.
    if (const auto look = CONFIG_battle::Drop::GetByKey(std::to_string(static_cast<int32_t>(type))))
    {
        auto* const icon = Find<Sprite>("Goods/icon_chest");
        icon->SetSpriteName(look->icon);
        icon->MakePixelPerfect();
    }
}

// --- the name of the magic weapon, while it is used

void DefaultBattleView::ShowMagic() const
{
    const Character* const hero = Battle::Current().units.GetMainPlayer();
    // No hero, no magic data, no table row or no loaded effect all end in a null banner, and then
    // nothing on the screen is touched.
    const auto weapon = hero && hero->magicData ? ItemCfgHelper::getMagicCfg(hero->magicData->modelId) : nullptr;
    SceneObject* const banner = weapon ? MagicBanner(weapon->magicWordEffect) : nullptr;
    if (!banner)
    {
        return;
    }
    // CloseMagic turns banners off one by one, so a kept banner must be turned on again here,
    // before its animation starts.
    Find("MagicWidget")->SetActive(true);
    banner->SetActive(true);
    if (auto* const animator = banner->Get<engine::Animator>("offset"))
    {
        animator->Play("MagicWeaponCome");
    }
    // The name is split over two labels: "ABC" gives "A" and "BC".
    UIUtility::Find<Label>(*banner, "offset/Ani/FirstName")->SetText(StringUtils::Characters(weapon->name, 0, 1));
    UIUtility::Find<Label>(*banner, "offset/Ani/LastName")->SetText(StringUtils::Characters(weapon->name, 1));
}

engine::SceneObject* DefaultBattleView::MagicBanner(const std::string& effect) const
{
    // "Effects/Sword.prefab" becomes "Sword.prefab" and then "Sword". Without a slash, rfind gives
    // npos, and adding 1 wraps to 0, so the whole text is kept; without a dot, substr runs to the
    // end.
    const std::string file = effect.substr(effect.rfind('/') + 1);
    const std::string name = file.substr(0, file.find('.'));
    SceneObject* const place = Find("MagicWidget");
    if (SceneObject* const known = place->FindChild(name); known && !name.empty())
    {
        return known;
    }
    auto* const banner = AssetManager::LoadRes<SceneObject>(effect);
    if (banner)
    {
        // This name is what FindChild looks for next time, so it must stay the one derived from
        // the path; otherwise each use would load another banner.
        banner->SetName(name);
        UIUtility::AddChildToTarget(place, banner);
        if (Battle::Current().info.IsPrologueBattle())
        {
            banner->SetLocalPosition({-150, 0, 0});
        }
    }
    return banner;
}

void DefaultBattleView::CloseMagic() const
{
    // Banners are hidden and not destroyed, because MagicBanner takes them up again by name.
    for (SceneObject* const banner : Find("MagicWidget")->Children())
    {
        banner->SetActive(false);
    }
}
