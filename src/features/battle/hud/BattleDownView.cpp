/*
 * Runs the lower part of the battle screen: hero buttons, auto battle, speed and the magic layer.
 * OnBindViewElements must come first, as it creates the root and the main hero's part that other
 * methods use without a check; Update then refreshes the icons and the summon's life. Presses on
 * auto battle and speed change the battle's own settings and redraw the buttons. SwitchUI renews
 * or moves the icons, while ShowMagicUI and HideMagicUI swap the normal parts for the magic layer
 * and back.
 */
#include "battle/hud/BattleDownView.h"

#include "battle/Battle.h"
#include "battle/flow/BattleRateControlLogic.h"
#include "battle/hud/BattleEffectLogic.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/UIEnemy.h"
#include "battle/hud/UIHeroComponent.h"
#include "battle/hud/UIMainHeroComponent.h"
#include "battle/units/Character.h"
#include "battle/units/EmbattleControl.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

#include <algorithm>

using engine::SceneObject;

namespace
{

constexpr const char* LeftGrid = "Part_Hero_Icon_Left/Grid";
constexpr const char* MiddleGrid = "Part_Hero_Icon_Middle/Grid";
constexpr const char* RightGrid = "Part_Hero_Icon_Right/Grid";
constexpr engine::Color Green{194 / 255.0f, 1, 62 / 255.0f, 1};
constexpr engine::Color Grey{0.5f, 0.5f, 0.5f, 1};

BattleInfo& Settings()
{
    return Battle::Current().info;
}

bool IsAutoBattleOpen()
{
    return OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::AUTO_BATTLE, false);
}

/// Our heroes from the left to the right of the lineup, those of one column by their place.
std::vector<Character*> HeroList()
{
    // The index in this array is the rank within a column: place 3 has rank 0, place 1 rank 1,
    // place 2 rank 2 and place 4 rank 3. A place that is not listed gets rank 4 and goes last.
    constexpr int32_t Places[] = {3, 1, 2, 4};
    std::vector<Character*> heroes;
    for (const engine::Ref<Character>& unit : Battle::Current().units.GetPlayerList())
    {
        if (unit && unit->m_playerType == ePlayerType::HIRE)
        {
            heroes.push_back(unit.Get());
        }
    }
    // The offset decides first and the rank breaks ties: heroes with offsets 1, 0, 1 and places 1,
    // 4, 3 come out in the order of places 4, 3, 1.
    std::ranges::stable_sort(heroes, {},
                             [&](const Character* hero)
                             {
                                 const EmbattleControl& place = *hero->embattleControl;
                                 return std::pair(place.PositionOffset.m_xp,
                                                  std::ranges::find(Places, place.Position) - std::begin(Places));
                             });
    return heroes;
}

} // namespace

BattleDownView::BattleDownView() : m_UIEnemy(std::make_unique<UIEnemy>()) {}

BattleDownView::~BattleDownView() = default;

void BattleDownView::OnBindViewElements(SceneObject& parent, ViewID view)
{
    viewId = view;
    m_root = UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/Battle/PART_BattleDownView.prefab", viewId);
    m_root->SetName("PART_BattleDownView");
    UIUtility::AddChildToTarget(&parent, m_root.Get());
    InitAutoBattleButton();
    InitBattleRateButton();
    ShowPart("MagicLayer", false);
    InitHerosComponent();
    // Needs the main hero's part, which InitHerosComponent has just made.
    UpdateMagicUI(UIBattleMgr::Instance().GetMagicPoint());
    Show(true);
}

SceneObject* BattleDownView::Part(const char* path) const
{
    return UIUtility::Find(*m_root, path);
}

void BattleDownView::ShowPart(const char* path, bool isShown) const
{
    Part(path)->SetActive(isShown);
}

void BattleDownView::Show(bool isShown)
{
    if (m_root)
    {
        m_root->SetActive(isShown);
    }
}

void BattleDownView::Update()
{
    for (const auto& hero : m_HeroIconList)
    {
        hero->updateStatus();
    }
    m_UIMainHero->updateStatus();
    const Character* const summon = UIBattleMgr::Instance().GetSummon();
    // ShowMagicUI sets this slider to 1 to start with; from the next Update on it follows the
    // summon's HpPercent, or rests at 0 without a summon.
    UIUtility::Find<engine::Slider>(*m_root, "MagicLayer")->SetValue(summon ? summon->Force().HpPercent : 0);
}

// --- auto battle

void BattleDownView::InitAutoBattleButton()
{
    // The order of the cases matters: the prologue hides the button, a feature not yet open locks
    // it off, a forced auto fight locks it on, and just the last case lets the player switch.
    if (Settings().IsPrologueBattle())
    {
        Settings().SetAutoBattle(false);
        ShowPart("AutoBattle", false);
    }
    else if (const auto tip = OpenLevelLimitHelper::CheckOpenNotOpenTip(eOpenLevelType::AUTO_BATTLE);
             !IsAutoBattleOpen())
    {
        Settings().SetAutoBattle(false);
        LockAutoBattleButton(false, tip.value_or(std::string()));
    }
    else if (Settings().ForceAutoFight)
    {
        LockAutoBattleButton(true, Text(TextKey::OnlyAutoFight));
    }
    else
    {
        ShowPart("AutoBattle/Locker", false);
        DrawAutoBattleButton(Settings().GetAutoBattle());
        UIUtility::SetClick(*m_root, "AutoBattle", [this] { OnAutoBattlePressed(); });
    }
    UpdateAutoBattleEffect();
}

void BattleDownView::LockAutoBattleButton(bool isOn, const std::string& tip)
{
    ShowPart("AutoBattle/Locker", true);
    DrawAutoBattleButton(isOn);
    // A press on the locked button shows the reason and changes no setting. The tip is copied, as
    // the handler outlives this call.
    UIUtility::SetClick(*m_root, "AutoBattle", [tip] { UIMsgTips::Show(tip); });
}

void BattleDownView::DrawAutoBattleButton(bool isOn) const
{
    GameUtil::GraySprite(Part("AutoBattle"), !isOn);
    UIUtility::Find<engine::Label>(*m_root, "AutoBattle/Label")->SetColor(isOn ? Green : Grey);
}

void BattleDownView::OnAutoBattlePressed()
{
    const bool isOn = !Settings().GetAutoBattle();
    if (isOn)
    {
        BattleEffectLogic::Instance().ClickAutoBtn();
    }
    Settings().SetAutoBattle(isOn);
    DrawAutoBattleButton(isOn);
    // Reads the setting again, so it has to follow SetAutoBattle.
    UpdateAutoBattleEffect();
}

void BattleDownView::UpdateAutoBattleEffect() const
{
    const BattleInfo& info = Settings();
    // The effect invites the player to switch auto battle on: the feature must be open, the effect
    // not yet marked as shown, and auto battle neither forced nor already on. In the prologue the
    // last two do not count.
    ShowPart("AutoBattle/fx_play", IsAutoBattleOpen() && !BattleEffectLogic::Instance().AutoBattleEffectShowed() &&
                                       (info.IsPrologueBattle() || (!info.ForceAutoFight && !info.GetAutoBattle())));
}

// --- speed

void BattleDownView::InitBattleRateButton()
{
    if (Settings().IsPrologueBattle())
    {
        ShowPart("RateBg", false);
        return;
    }
    ShowPart("RateBg/Locker", !Settings().CanSpeedAdd);
    if (!Settings().CanSpeedAdd)
    {
        ShowPart("RateBg/fx_play", false);
        UIUtility::SetClick(*m_root, "RateBg", [] { UIMsgTips::ShowText(TextKey::NoSpeedUpHere); });
        return;
    }
    const int32_t levelType = Settings().LevelType;
    if (std::string tip; BattleRateControlLogic::CurrentRateIsOpen(levelType, tip))
    {
        SetBattleRateButtonState(BattleRateControlLogic::GetCurrentRate(levelType));
        UIUtility::SetClick(*m_root, "RateBg", [this] { OnRatePressed(); });
    }
    else
    {
        // A current rate that is not open falls back to 1, which is applied as well as shown, and
        // a press gives the reason.
        SetBattleRateButtonState(1);
        UIUtility::SetClick(*m_root, "RateBg", [tip] { UIMsgTips::ShowText(tip); });
    }
}

void BattleDownView::OnRatePressed()
{
    const int32_t levelType = Settings().LevelType;
    // Read before SetBattleRateButtonState applies the new rate, as ClickSpeedUpBtn is given the
    // rate that is being left.
    const int32_t before = BattleRateControlLogic::GetCurrentRate(levelType);
    std::string tip;
    const int32_t next = BattleRateControlLogic::GetNextRate(levelType, tip);
    UIMsgTips::ShowText(tip);
    BattleEffectLogic::Instance().ClickSpeedUpBtn(before);
    SetBattleRateButtonState(next);
}

void BattleDownView::SetBattleRateButtonState(int32_t rate)
{
    const std::string text = std::to_string(rate);
    // Drawing the button also sets the speed: a rate of 2 is applied as "2" and shown as "X2".
    BattleRateControlLogic::Apply(Settings().LevelType, text);
    UIUtility::Find<engine::Label>(*m_root, "RateBg/Rate")->SetText("X" + text);
    UpdateSpeedUpEffect();
}

void BattleDownView::UpdateSpeedUpEffect() const
{
    std::string tip;
    // The effect belongs to the rate that the next press would give, so it is worked out afresh
    // after a change. The calls need a tip to write to, and its text is dropped here.
    const int32_t next = BattleRateControlLogic::GetNextRate(Settings().LevelType, tip);
    ShowPart("RateBg/fx_play", BattleRateControlLogic::IsOpenWithRate(next, tip) &&
                                   !BattleEffectLogic::Instance().BattleSpeedUpEffectShowed(next));
}

// --- the buttons

SceneObject* BattleDownView::GridOf(size_t hero) const
{
    constexpr size_t OnTheLeft = 2; // the boss's life is in the middle
    // In boss mode heroes 0 and 1 go to the left and the rest to the right; otherwise all share
    // the middle grid.
    return Part(!Settings().IsBossMode ? MiddleGrid : hero < OnTheLeft ? LeftGrid : RightGrid);
}

void BattleDownView::InitHerosComponent()
{
    // The main hero's part is made anew on each call, whereas existing hero icons are kept.
    m_UIMainHero = std::make_unique<UIMainHeroComponent>(*Part("PlayerIconLayer"));
    // In the prologue SwitchUI keeps the icons, and this loop moves them to the grid that the
    // current mode asks for.
    for (size_t i = 0; i < m_HeroIconList.size(); ++i) // a boss has come, or gone
    {
        m_HeroIconList[i]->ChangeBindParent(*GridOf(i));
    }
    if (m_HeroIconList.empty())
    {
        for (Character* const hero : HeroList())
        {
            // The size before the push is the index of the new icon, so in boss mode the third
            // icon, with index 2, is the first in the right grid.
            m_HeroIconList.push_back(std::make_unique<UIHeroComponent>(*GridOf(m_HeroIconList.size()), *hero, viewId));
        }
    }
    // Icons were added or moved, so the grids have to place their children again.
    LayOutGrids();
}

void BattleDownView::LayOutGrids() const
{
    for (const char* const path : {LeftGrid, MiddleGrid, RightGrid})
    {
        UIUtility::Find<engine::Grid>(*m_root, path)->LayOutNow();
    }
}

void BattleDownView::SwitchUI()
{
    if (!Settings().IsPrologueBattle())
    {
        for (const auto& icon : m_HeroIconList)
        {
            icon->SetHeroComponentShow(false); // it takes no place any more
        }
        // The icons leave the list before the grids lose their children, so none stays behind for
        // a deleted object. The empty list then makes InitHerosComponent build new ones.
        m_HeroIconList.clear();
        for (const char* const path : {LeftGrid, MiddleGrid, RightGrid})
        {
            GameUtil::DeleteAllChild(Part(path));
        }
    }
    InitHerosComponent();
    if (UIBattleMgr::Instance().GetSummon())
    {
        ShowMagicUI(); // the buttons wait until the magic weapon has left
    }
}

void BattleDownView::UpdataHeroComponentShow(const std::vector<engine::Ref<Character>>& heroes, bool isShown)
{
    for (const auto& icon : m_HeroIconList)
    {
        // Compares model ids and not units, so icons that share a model change together. Empty
        // references are passed over.
        if (std::ranges::any_of(heroes, [&](const engine::Ref<Character>& hero)
                                { return hero && hero->ModelId == icon->GetHeroModelId(); }))
        {
            icon->SetHeroComponentShow(isShown);
        }
    }
    // An icon that goes or returns shifts the places of the others.
    LayOutGrids();
}

void BattleDownView::DisableUI()
{
    m_UIEnemy->ClearMagicEnergyList();
}

void BattleDownView::RefreshUI()
{
    m_UIMainHero->RefreshProcess();
    for (const auto& hero : m_HeroIconList)
    {
        hero->RefreshProcess();
    }
}

void BattleDownView::HandleMainCharDeadUI()
{
    m_UIMainHero->HandleMainCharDeadUI();
}

void BattleDownView::HandleHeroDeadUI(Character& hero)
{
    for (const auto& icon : m_HeroIconList)
    {
        icon->HeroDie(hero);
    }
}

void BattleDownView::DeactivedAllIconButton()
{
    m_UIMainHero->DeactivedIconButton(true);
    m_UIMainHero->DeactiveMagicButton(true);
    for (const auto& hero : m_HeroIconList)
    {
        hero->DeactivedIconButton(true);
    }
}

// --- the magic weapon

void BattleDownView::UpdateMagicUI(float magicPercent)
{
    m_UIMainHero->UpdateMagicUI(magicPercent);
}

void BattleDownView::ActiveMagicButton()
{
    m_UIMainHero->ActiveMagicButton();
}

void BattleDownView::DeactiveMagicButton(bool withEndEffect)
{
    m_UIMainHero->DeactiveMagicButton(withEndEffect);
}

void BattleDownView::StartMagicTime()
{
    m_UIMainHero->StartMagicTime();
}

void BattleDownView::UpdateMagicTime(int32_t seconds)
{
    m_UIMainHero->UpdateMagicTime(seconds);
}

void BattleDownView::CloseMagicTime()
{
    m_UIMainHero->CloseMagicTime();
}

void BattleDownView::SpurtMagicEnergy(Character& unit)
{
    m_UIEnemy->SpurtMagicEnergy(unit);
}

SceneObject* BattleDownView::GetUIItemMagic() const
{
    // Null until the view has been bound, so callers have to check the result.
    return m_UIMainHero ? m_UIMainHero->MagicObject() : nullptr;
}

void BattleDownView::ShowMagicUI()
{
    for (const char* const path : {"PlayerIconLayer", LeftGrid, MiddleGrid, RightGrid, "AutoBattle", "RateBg"})
    {
        // What was visible before is not remembered; HideMagicUI works out from the settings which
        // parts return.
        ShowPart(path, false);
    }
    ShowPart("MagicLayer", true);
    UIUtility::Find<engine::Slider>(*m_root, "MagicLayer")->SetValue(1);
}

void BattleDownView::HideMagicUI()
{
    const bool isPrologue = Settings().IsPrologueBattle();
    for (const char* const path : {"PlayerIconLayer", LeftGrid, MiddleGrid, RightGrid})
    {
        ShowPart(path, true);
    }
    // Unlike the icons, this button and the next depend on the settings: neither returns in the
    // prologue, and auto battle needs its feature open as well.
    ShowPart("AutoBattle", !isPrologue && IsAutoBattleOpen());
    ShowPart("RateBg", !isPrologue);
    ShowPart("MagicLayer", false);
}
