/*
 * Fills the army window from one set of data. OnBindViewElements makes the four hero cells once,
 * and UpdateView then redraws the texts and switches those cells on or off, so it can run again
 * and again on an open window. The main role and the heroes share ConditionOf and ShowPortrait,
 * which turn a fighter's state into bar values and his template id into a picture. ShowMagic also
 * looks at the player's own data for the weapon's colour.
 */
#include "lineup/UIArmyInfoView.h"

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
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"

COMPONENT_TYPE(UIArmyInfoView_Common) {}

namespace
{

constexpr const char* HeroItemPath = "Assets/Prefab/UI/MainCity/Tower/UI_TowerHeroItem.prefab";

struct Condition
{
    float life = 1; // shares of the most that he can have
    float energy = 0;
    bool isDead = false;
};

/// Who has not fought yet is fresh.
Condition ConditionOf(const ArmyHeroSimple& hero)
{
    const CurAttrData* state = hero.curAttrData.get();
    if (!state)
    {
        return {};
    }
    // A maximum of 0 gives 0 instead of a division by zero. The casts keep the fraction: 250 of
    // 1000 is 0.25, where whole numbers would give 0.
    const auto share = [](auto part, auto most)
    { return most > 0 ? static_cast<float>(part) / static_cast<float>(most) : 0; };
    return {share(state->curLife, state->maxLife), share(state->curEnergy, state->maxEnergy), state->curLife < 1};
}

void ShowPortrait(engine::Picture* picture, const ArmyHeroSimple& hero)
{
    // Without a row the picture stays as it was.
    if (const auto row = RoleCfgHelper::GetCfg(hero.TemplateId()))
    {
        GameUtil::LoadHeadIcon(picture, row->battleIcon);
    }
}

/// So close that all seven have room below a hero.
void setStar(engine::Grid* stars, int32_t count)
{
    // Stars of 20 in cells of 15 overlap by 5, so a row of seven takes 6 * 15 + 20 = 110.
    constexpr float Cell = 15;
    constexpr float Star = 20;
    PartStar::UpdateStarShow(stars, count, count);
    stars->cellWidth = Cell;
    stars->cellHeight = Cell;
    for (engine::Sprite* star : stars->Owner()->GetAllInSubtree<engine::Sprite>())
    {
        star->SetSize(Star, Star);
    }
    // Last, so that the layout works with the new cell size.
    stars->LayOutNow();
}

} // namespace

void UIArmyInfoView_Common::OnBindViewElements()
{
    SceneObject* grid = Find("offset/Grid");
    // UpdateView uses these cells without a check, so they have to be made before its first call.
    for (Ref<SceneObject>& item : m_heroItems)
    {
        item = UIUtility::AddChildToTarget(
            grid, UIPoolManager::Instance().GetUITemplate(HeroItemPath, ViewID::UI_MainViewNew));
    }
    OnClick("offset/top/BtnBattle", [] { UIMsgTips::Show("battle in commom fight"); });
    OnClick("offset/top/BtnChangeTeam", [] { UIMsgTips::Show("change team in commom fight"); });
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIArmyInfoView_Common::UpdateView(const UIArmyInfoViewData& data)
{
    Find<Label>("offset/Title/Label")->SetText(data.TopTitle);
    // The data must carry an army; the pointer is followed unchecked.
    const ArmyInfoSimple& army = *data.ArmyInfoSimple;
    ShowTop(army);
    // Without a player the role's part keeps what it showed before, while ShowTop empties the
    // level.
    if (army.player)
    {
        ShowMainRole(*army.player);
    }
    // A missing weapon is logged and leaves its part unchanged; the heroes are still drawn.
    army.armyMagic ? ShowMagic(*army.armyMagic) : GameDebug::LogError("ArmyMagic is null......");
    for (size_t i = 0; i < m_heroItems.size(); ++i)
    {
        // With two heroes, cells 0 and 1 are shown and 2 and 3 hidden; a fifth hero would have no
        // cell.
        const bool isThere = i < army.heroList.size();
        m_heroItems[i]->SetActive(isThere);
        if (isThere)
        {
            ShowHero(*m_heroItems[i], *army.heroList[i]);
        }
    }
    // After the switching, so that the grid is laid out for the cells now shown.
    Find<Grid>("offset/Grid")->LayOutNow();
}

void UIArmyInfoView_Common::ShowTop(const ArmyInfoSimple& army)
{
    Find<Label>("offset/top/HeadInfo/PlayerName")->SetText(army.playerName);
    Find<Label>("offset/top/HeadInfo/ServerInfo")->SetText(army.serverName);
    Find<Label>("offset/top/HeadInfo/GroupInfo")->SetText(army.groupName);
    Find<Label>("offset/top/HeadInfo/PlayerHeadIcon/levelLabel/LV")
        ->SetText(army.player ? std::to_string(army.player->level) : std::string());
    Find<Label>("offset/zhandouli/zhandouli")->SetText(std::to_string(army.teamFighting));
}

void UIArmyInfoView_Common::ShowMainRole(const ArmyHeroSimple& role)
{
    const std::string wind = "offset/roleInfo/roleWind/";
    const Condition condition = ConditionOf(role);
    ShowPortrait(Find<Picture>(wind + "roleHeadBg"), role);
    Find<Sprite>(wind + "headQuality")->SetSpriteName(SpriteUtil::GetHeroQuality(role.qualityId));
    Find<Label>(wind + "levelLabel")->SetText(std::to_string(role.level));
    Find<Slider>(wind + "lifeProgress")->SetValue(condition.life);
    Find<Slider>(wind + "energyProgress")->SetValue(condition.energy);
    Find(wind + "ZhengWang")->SetActive(condition.isDead);
    PartStar::UpdateStarShow(Find<Table>(wind + "Table"), role.starLevel, role.starLevel);
}

void UIArmyInfoView_Common::ShowMagic(const ArmyMagic& weapon)
{
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    if (!row)
    {
        GameDebug::LogError("magic cfg not found: " + std::to_string(weapon.modelId));
        return;
    }
    const auto own = GameData::Instance().GetMagicByItemID(weapon.id);
    // Icon and level are those of the army's weapon, but the circle takes its quality from the
    // player's own weapon where GameData has one under this id. If that one has no row, the
    // quality is 0.
    const auto ownRow = own ? ItemCfgHelper::getMagicCfg(own->modelId) : row;
    GameUtil::LoadHeadIcon(Find<Picture>("offset/roleInfo/magicWind/weapon/weapon"), row->icon);
    Find<Label>("offset/roleInfo/magicWind/weapon/level")->SetText(std::to_string(weapon.level));
    Find<Sprite>("offset/roleInfo/magicWind/Pan/circleBg")
        ->SetSpriteName(
            BaseQualityInfo::Instance(ownRow ? ownRow->quality : 0, QualityInfoType::MAGIC_LITTLE).GetColortBG());
}

void UIArmyInfoView_Common::ShowHero(SceneObject& item, const ArmyHeroSimple& hero)
{
    using UIUtility::Find;
    const Condition condition = ConditionOf(hero);
    ShowPortrait(Find<Picture>(item, "headBg"), hero);
    Find<Sprite>(item, "qualityBg")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.qualityId));
    Find<Label>(item, "level")->SetText(std::to_string(hero.level));
    // In this template the two are called the other way round.
    Find<Slider>(item, "energyProgress")->SetValue(condition.life);
    Find<Slider>(item, "lifeProgress")->SetValue(condition.energy);
    // The two children are switched along with their parent, so their own state can't keep them
    // hidden.
    for (const char* part : {"showDead", "showDead/Background", "showDead/MenBan"})
    {
        Find(item, part)->SetActive(condition.isDead);
    }
    setStar(Find<Grid>(item, "Stars"), hero.starLevel);
}
