/*
 * Shows who holds a floor, with the life and energy they have left, and starts the fight against
 * them. The view data carries army and floor; the floor is stored first, then the army fills the
 * player, role and hero parts. The fight button follows the tower record in TowerMgr, and pressing
 * it fetches the army from there again rather than using the one on display. Hero cells are kept
 * and reused from one army to the next.
 */
#include "pve/tower/UITowerFightPanel.h"

#include "campaign/CopyCfgHelper.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "lineup/ArmyInfo.h"
#include "pve/tower/TowerBattleLogic.h"
#include "pve/tower/TowerMgr.h"
#include "pve/tower/UITowerLayer.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/tower/TowerMap.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

using engine::Picture;
using engine::Slider;
using engine::Sprite;
using UIUtility::Find;
using UIUtility::SetText;

namespace
{

/// Whether he is alive. Whoever has not fought yet has all his life, and no energy.
bool ShowState(engine::SceneObject& bars, const ArmyHero& fighter)
{
    // Without attrData there is nothing to measure against, so the fighter then counts as fresh
    // even if a current state exists.
    const CurAttrData* const state = fighter.attrData ? fighter.curAttrData.get() : nullptr;
    // 300 of 1200 gives 0.25. A maximum of 0 gives 0 instead of a division by zero, and for life
    // that means dead.
    const auto share = [](auto part, auto most)
    { return most > 0 ? static_cast<float>(part) / static_cast<float>(most) : 0.0f; };
    const float life = state ? share(state->curLife, fighter.attrData->life) : 1;
    Find<Slider>(bars, "lifeProgress")->SetValue(life);
    Find<Slider>(bars, "energyProgress")->SetValue(state ? share(state->curEnergy, fighter.attrData->energy) : 0);
    return life > 0;
}

/// What was there stays when the table lacks him.
void ShowFace(engine::SceneObject& root, const char* picture, const char* frame, const RoleBaseInfo& role)
{
    if (const auto row = RoleCfgHelper::GetCfg(role.TemplateId()))
    {
        GameUtil::LoadHeadIcon(Find<Picture>(root, picture), row->battleIcon);
    }
    // The quality is the fighter's own, not the table's, so the frame is right even when the face
    // couldn't be found.
    Find<Sprite>(root, frame)->SetSpriteName(SpriteUtil::GetHeroQuality(role.qualityId));
}

} // namespace

// --- UITowerHeroItem

COMPONENT_TYPE(UITowerHeroItem) {}

// Needs roleBaseInfo to be there; TowerMgr::addTagEnenmyData drops heroes without it before it
// keeps an army.
void UITowerHeroItem::SetHero(const ArmyHero& hero)
{
    engine::SceneObject& cell = *Owner();
    const RoleBaseInfo& role = *hero.roleBaseInfo;
    ShowFace(cell, "headBg", "qualityBg", role);
    SetText(cell, "level", std::to_string(role.level));
    PartStar::UpdateStarShow(Find<engine::Grid>(cell, "Stars"), role.starLevel, role.starLevel);
    // ShowState also fills the two bars, so this call does more than find out whether he is dead.
    SetDead(!ShowState(cell, hero));
}

void UITowerHeroItem::SetDead(bool isDead)
{
    Find(*Owner(), "showDead")->SetActive(isDead);
}

// --- UITowerFightPanel

COMPONENT_TYPE(UITowerFightPanel) {}

UITowerFightPanel* UITowerFightPanel::Show(const Army& army, int32_t floor)
{
    return UIManager::Instance().ShowView<UITowerFightPanel>({.data = {army, floor}});
}

void UITowerFightPanel::OnBindViewElements()
{
    fightBtn = Find("offset/ZhanDou");
    heroGrid = Find<Grid>("offset/Grid");
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/ZhanDou", [this] { fightHandle(); });
}

void UITowerFightPanel::InitData(const ViewData& data)
{
    const auto [army, floor] = Read<Data>(data);
    // Has to come before SetPlayerInfo, whose last step asks whether m_currTowerId is open.
    SetFloor(floor);
    SetPlayerInfo(army);
}

void UITowerFightPanel::SetFloor(int32_t floor)
{
    m_currTowerId = floor;
    // Floor 0 of 15 reads "1/15".
    SetText(*Owner(), "offset/currTowerLabel",
            std::to_string(floor + 1) + "/" + std::to_string(UITowerLayer::totalTowerId));
}

void UITowerFightPanel::SetPlayerInfo(const Army& army)
{
    // Leaves before the other parts are touched, the fight button included.
    if (!army)
    {
        return SetText(*Owner(), "offset/player/guildName", "无数据@@@@@@@@@@");
    }
    ShowPlayer(*army);
    ShowRole(*army);
    ShowHeroes(*army);
    ShowFightButton();
}

void UITowerFightPanel::ShowPlayer(const ArmyInfo& army)
{
    // The sum of leader and heroes: 5000 with two heroes of 3000 shows 11000. An absent leader
    // adds nothing.
    int64_t fighting = army.player ? army.player->fighting : 0;
    for (const auto& hero : army.heroList)
    {
        fighting += hero->fighting;
    }
    SceneObject& player = *Find("offset/player");
    // Player and guild names are free text and are escaped so that the label doesn't take parts of
    // them for its own markup.
    SetText(player, "enemyplayerName", Label::Escape(army.playerName));
    SetText(player, "guildName", army.guildName.empty() ? Text(TextKey::HasNoGuild) : Label::Escape(army.guildName));
    SetText(player, "levelLabel", army.player ? std::to_string(army.player->roleBaseInfo->level) : "");
    SetText(player, "levelLabel/Background/Label", std::to_string(fighting));
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(player, "playerHead"), army.playerHeadImage);
}

void UITowerFightPanel::ShowRole(const ArmyInfo& army)
{
    SceneObject& wind = *Find("offset/roleInfo/roleWind");
    // Without a leader this part keeps what it showed before.
    if (army.player)
    {
        ShowFace(wind, "roleHeadBg", "qualityBg", *army.player->roleBaseInfo);
        SetText(wind, "levelLabel", std::to_string(army.player->roleBaseInfo->level));
        UIUtility::Find(wind, "ZhengWang")->SetActive(!ShowState(wind, *army.player));
    }
    SceneObject& magic = *Find("offset/roleInfo/magicWind");
    SceneObject& icon = *UIUtility::Find(magic, "weapon/weapon");
    SceneObject& level = *UIUtility::Find(magic, "weapon/level");
    // Set both ways, because the panel may have shown an army with a weapon before one without.
    icon.SetActive(army.armyMagic != nullptr);
    level.SetActive(army.armyMagic != nullptr);
    if (!army.armyMagic)
    {
        return;
    }
    SetText(level, "", std::to_string(army.armyMagic->level));
    if (const auto row = ItemCfgHelper::getMagicCfg(army.armyMagic->modelId))
    {
        GameUtil::LoadHeadIcon(&icon, row->icon);
        // The picture's name ends in the attack type: 2 gives "Gongji_02".
        UIUtility::Find<Sprite>(magic, "Pan/circleBg")->SetSpriteName("Gongji_0" + std::to_string(row->attackType));
    }
}

void UITowerFightPanel::ShowHeroes(const ArmyInfo& army)
{
    // All cells are hidden first, so that a smaller army doesn't leave heroes of the previous one
    // standing.
    for (const auto& item : towerHeroItemList)
    {
        item->Owner()->SetActive(false);
    }
    for (size_t i = 0; i < army.heroList.size(); ++i)
    {
        // As i grows by one, it meets the size just when a cell is lacking, and the new cell lands
        // at index i. With three cells and five heroes, two are made, at 3 and 4.
        if (i == towerHeroItemList.size())
        {
            SceneObject* const cell = UIUtility::AddChildToTarget(
                heroGrid->Owner(),
                UIPoolManager::Instance().GetUITemplate(
                    "Assets/Prefab/" + UITowerHeroItem::GetTemplatePath() + ".prefab", ViewID::UITowerView));
            towerHeroItemList.emplace_back(cell->GetOrAdd<UITowerHeroItem>());
        }
        SceneObject& cell = *towerHeroItemList[i]->Owner();
        cell.SetActive(true);
        cell.SetLocalScale(engine::Vec3(0.8f));
        towerHeroItemList[i]->SetHero(*army.heroList[i]);
    }
    // Comes last, when it is settled which cells are visible.
    heroGrid->LayOutNow();
}

void UITowerFightPanel::ShowFightButton()
{
    const bool isOpen = TowerMgr::Instance().isOpenByTowerId(m_currTowerId);
    // Grey is just the look; the button itself is switched off on the next line.
    GameUtil::GraySprite(UIUtility::Find(*fightBtn, "Background"), !isOpen);
    UIUtility::Find<Button>(*fightBtn, "")->SetEnabled(isOpen);
}

void UITowerFightPanel::fightHandle()
{
    TowerMgr& tower = TowerMgr::Instance();
    // The button looks at whether the floor is open, not at whether it is beaten, so that is
    // caught here.
    if (tower.isBeatByTowerId(m_currTowerId))
    {
        return UIMsgTips::Show(TextKey::FloorIsPassed);
    }
    // This also makes the army the current enemy in TowerMgr, which a plain getTowerPlayerById
    // wouldn't do.
    const Army army = tower.getEnemyData(m_currTowerId);
    // The table counts floors from 1, so floor 4 is looked up under "5".
    const auto floor = CONFIG_tower::TowerMap::GetByKey(std::to_string(m_currTowerId + 1));
    const auto level = floor ? CopyCfgHelper::Instance().GetCopyCfg(floor->copyId) : nullptr;
    // If army, floor row or level is missing, the press has no effect and the panel stays.
    if (army && level)
    {
        TowerBattleLogic::ShowView(*level, army, m_currTowerId);
    }
}
