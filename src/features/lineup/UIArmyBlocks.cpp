/*
 * Fills the three blocks of the army window from one UIArmyInfoViewData. UIArmyTop writes the
 * texts about the player, and UIArmyMiddle passes the army on to the items for the main role, the
 * weapon and the heroes. The blocks find their widgets by path below the root they were given, so
 * the paths must match the prefabs. Life, energy and death come from ConditionOf for the main role
 * and the heroes alike. The data must hold an army, for the blocks use it without a check.
 */
#include "lineup/UIArmyBlocks.h"

#include "core/GameDebug.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "items/BaseQualityInfo.h"
#include "lineup/ArmyInfo.h"
#include "lineup/UIArmyInfoLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::Grid;
using engine::Picture;
using engine::SceneObject;
using engine::Slider;
using engine::Sprite;
using UIUtility::Find;
using UIUtility::SetText;

namespace
{

// The defaults are the state of a fresh fighter: full life, no energy, alive.
struct Condition
{
    float life = 1; // shares of the most that he can have
    float energy = 0;
    bool isDead = false;
};

/// Whoever has not fought yet is fresh.
Condition ConditionOf(const ArmyHeroSimple& hero)
{
    const CurAttrData* state = hero.curAttrData.get();
    if (!state)
    {
        return {};
    }
    // Without a most, whatever he has is all that he can have.
    const auto share = [](auto part, auto most) -> float
    { return most > 0 ? static_cast<float>(part) / static_cast<float>(most) : part > 0; };
    // 30 of 120 gives 0.25. With a most of 0, a value of 5 gives 1 and a value of 0 gives 0, so
    // nothing is divided by zero. Death goes by the life itself and not by the share.
    return {share(state->curLife, state->maxLife), share(state->curEnergy, state->maxEnergy), state->curLife < 1};
}

void ShowPortrait(engine::Picture* picture, const ArmyHeroSimple& hero)
{
    // Without a row for his template the picture stays as it was, which on a reused item is the
    // previous hero's.
    if (const auto row = RoleCfgHelper::GetCfg(hero.TemplateId()))
    {
        GameUtil::LoadHeadIcon(picture, row->battleIcon);
    }
}

} // namespace

void UIArmyTop::Update(const UIArmyInfoViewData& data)
{
    const ArmyInfoSimple& army = *data.ArmyInfoSimple;
    SetText(*root, "offset/top/HeadInfo/PlayerName", army.playerName);
    SetText(*root, "offset/top/HeadInfo/ServerInfo", army.serverName);
    // An army without a main role gets an empty level here, and the rest of the block is still
    // filled.
    SetText(*root, "offset/top/HeadInfo/PlayerHeadIcon/levelLabel/LV",
            army.player ? std::to_string(army.player->level) : std::string());
    SetText(*root, "offset/top/HeadInfo/GroupInfo", army.groupName);
    SetText(*root, "offset/zhandouli/zhandouli", std::to_string(army.teamFighting));
    SetBtnEvents();
}

void UIArmyTop::SetBtnEvents()
{
    // Both buttons just show a tip; they are wired again on each Update.
    UIUtility::SetClick(*root, "offset/top/BtnBattle", [] { UIMsgTips::Show("battle in commom fight"); });
    UIUtility::SetClick(*root, "offset/top/BtnChangeTeam", [] { UIMsgTips::Show("change team in commom fight"); });
}

void UIArmyPlayerItem::UpdateData(const ArmyInfoSimple& army)
{
    // Without a main role his widgets keep what they showed before, but the weapon is still
    // updated.
    if (army.player)
    {
        ShowRole(*Find(*root, "offset/roleInfo/roleWind"), *army.player);
    }
    updateMagic(army.armyMagic.get());
}

void UIArmyPlayerItem::ShowRole(SceneObject& wind, const ArmyHeroSimple& role)
{
    const Condition condition = ConditionOf(role);
    Find<Slider>(wind, "lifeProgress")->SetValue(condition.life);
    Find<Slider>(wind, "energyProgress")->SetValue(condition.energy);
    SetText(wind, "levelLabel", std::to_string(role.level));
    Find(wind, "ZhengWang")->SetActive(condition.isDead);
    ShowPortrait(Find<Picture>(wind, "roleHeadBg"), role);
    // Both star arguments are the same number, here and in setStar.
    PartStar::UpdateStarShow(Find<engine::Table>(wind, "Table"), role.starLevel, role.starLevel);
    Find<Sprite>(wind, "headQuality")->SetSpriteName(SpriteUtil::GetHeroQuality(role.qualityId));
}

void UIArmyPlayerItem::updateMagic(const ArmyMagic* weapon)
{
    if (!weapon)
    {
        return GameDebug::LogError("gfight army magic is null.......");
    }
    // A model that the table does not know ends the update here, before the player's own weapon is
    // looked up, and the old background stays.
    if (!ItemCfgHelper::getMagicCfg(weapon->modelId))
    {
        return;
    }
    // The player's own may have grown since.
    const auto own = GameData::Instance().GetMagicByItemID(weapon->id);
    // The own weapon is matched by item id, so its current model decides the quality. The second
    // lookup can fail although the first did not, hence the quality of 0 below.
    const auto row = ItemCfgHelper::getMagicCfg(own ? own->modelId : weapon->modelId);
    const BaseQualityInfo& quality = BaseQualityInfo::Instance(row ? row->quality : 0, QualityInfoType::MAGIC_LITTLE);
    Find<Sprite>(*root, "offset/roleInfo/magicWind/Pan/circleBg")->SetSpriteName(quality.GetColortBG());
}

void UIArmyHeroItem::Update(const ArmyHeroSimple& hero)
{
    // updateHero switches unused items off, so an item that gets a hero again has to be switched
    // on first.
    SetActive(true);
    const Condition condition = ConditionOf(hero);
    ShowPortrait(Find<Picture>(*root, "headBg"), hero);
    Find<Sprite>(*root, "qualityBg")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.qualityId));
    // In this template the two are called the other way round.
    Find<Slider>(*root, "energyProgress")->SetValue(condition.life);
    Find<Slider>(*root, "lifeProgress")->SetValue(condition.energy);
    for (const char* part : {"showDead", "showDead/Background", "showDead/MenBan"})
    {
        Find(*root, part)->SetActive(condition.isDead);
    }
    SetText(*root, "level", std::to_string(hero.level));
    setStar(hero.starLevel);
}

/// So close that all seven have room below a hero.
void UIArmyHeroItem::setStar(int32_t count)
{
    constexpr float Cell = 15;
    constexpr float Star = 20;
    // The order matters: the stars are shown first, then the cell and sprite sizes are set, and
    // the layout runs last, because it works with those sizes.
    Grid* stars = Find<Grid>(*root, "Stars");
    PartStar::UpdateStarShow(stars, count, count);
    stars->cellWidth = Cell;
    stars->cellHeight = Cell;
    for (Sprite* star : stars->Owner()->GetAllInSubtree<Sprite>())
    {
        star->SetSize(Star, Star);
    }
    stars->LayOutNow();
}

void UIArmyMagicItem::UpdateData(const ArmyMagic* weapon)
{
    if (!weapon)
    {
        return GameDebug::LogError("ArmyMagic is null......");
    }
    SetText(*root, "weapon/level", std::to_string(weapon->level));
    // An unknown model leaves the old picture in place and logs an error, though the level above
    // it is already the new one.
    if (const auto row = ItemCfgHelper::getMagicCfg(weapon->modelId))
    {
        GameUtil::LoadHeadIcon(Find<Picture>(*root, "weapon/weapon"), row->icon);
    }
    else
    {
        GameDebug::LogError("magic cfg not found: " + std::to_string(weapon->modelId));
    }
}

// Main role and weapon use widgets that the window already has, the weapon's root being a part
// inside the role's panel. Hero items are instantiated from a template instead.
UIArmyMiddle::UIArmyMiddle(SceneObject& root)
    : heroGrid(Find(root, "offset/Grid")), playerItem(root), magicItem(*Find(root, "offset/roleInfo/magicWind"))
{
    // The four items are made once and reused by each update, so building this block again on the
    // same root would add four more to the grid.
    for (size_t i = 0; i < maxHeroNum; ++i)
    {
        heroItemList.emplace_back(UIUtility::AddChildToTarget(
            heroGrid.Get(), UIPoolManager::Instance().GetUITemplate(UIArmyHeroItem::Path, ViewID::UI_MainViewNew)));
    }
}

void UIArmyMiddle::Update(const UIArmyInfoViewData& data)
{
    const ArmyInfoSimple& army = *data.ArmyInfoSimple;
    playerItem.UpdateData(army);
    updateHero(army.heroList);
    magicItem.UpdateData(army.armyMagic.get());
}

// With two heroes, items 0 and 1 are filled and items 2 and 3 are hidden. Heroes past the fourth
// are not shown. The pointers in the list must not be null, since they are dereferenced unchecked.
void UIArmyMiddle::updateHero(const std::vector<std::shared_ptr<ArmyHeroSimple>>& heroes)
{
    for (size_t i = 0; i < heroItemList.size(); ++i)
    {
        i < heroes.size() ? heroItemList[i].Update(*heroes[i]) : heroItemList[i].SetActive(false);
    }
    // Comes after the loop, when it is settled which items are active.
    Find<Grid>(*heroGrid, "")->LayOutNow();
}
