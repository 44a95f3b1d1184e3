/*
 * Draws match day fighters into templates that the caller owns. ShowSide fills one side of a
 * pairing and passes the army on to Show, which fills the heroes, the main role and the weapon,
 * each in its own place. Whatever can be missing is passed as a pointer, and null hides its place,
 * so a template used before doesn't keep showing the former fighter.
 */
#include "guild/matchday/GCompArmyIcons.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "guild/matchday/GCompTeamRecords.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/BaseQualityInfo.h"
#include "lineup/ArmyInfo.h"
#include "magic/MagicPart.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIExtensions.h"
#include "ui/UITableExtension.h"

#include <ranges>

using engine::SceneObject;

namespace
{

// The level text is set after SetData, which would otherwise have the last word on what the head
// shows.
void ShowHead(const ArmyHeroSimple& hero, PartRoleHeadIcon& head, float scale)
{
    head.SetData(hero);
    head.SetLevelText(std::to_string(hero.level)); // there is no room for more
    head.ShowSmall(scale);
}

// Both a missing weapon and one whose model has no row in the table end as a null row, which hides
// the place.
void ShowWeapon(const ArmyMagic* weapon, SceneObject& place)
{
    const auto row = weapon ? ItemCfgHelper::getMagicCfg(weapon->modelId) : nullptr;
    place.SetActive(row != nullptr);
    if (row)
    {
        // The template needn't carry the component: it is added at the first use and found again
        // at later ones.
        const auto* const icon = place.GetOrAdd<MagicIconItem>();
        icon->SetMagicIcon("icon", row->icon);
        icon->SetMagicQuality("GeZi1",
                              BaseQualityInfo::Instance(row->quality, QualityInfoType::MAGIC_LITTLE).GetColortBG());
        icon->SetMagicLevel("Level", "Lv." + std::to_string(weapon->level));
    }
}

} // namespace

void GCompArmyIcons::Show(const ArmyInfoSimple& army, const Places& places, Scales scales)
{
    // Only the first MostHeroes are drawn, in the order of the list: of six heroes the last two
    // are left out, and a shorter list is shown whole. The second function makes a head icon under
    // the table, the third fills it.
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        places.heroes.Get<engine::LayoutContainer>(), army.heroList | std::views::take(MostHeroes),
        [](SceneObject& table, const auto&) { return PartRoleHeadIcon::CreateHeadIcon(&table); },
        [&scales](const std::shared_ptr<ArmyHeroSimple>& hero, PartRoleHeadIcon& head)
        { ShowHead(*hero, head, scales.heroes); });
    ShowMainRole(army.player.get(), places.mainRole, scales.mainRole);
    ShowWeapon(army.armyMagic.get(), places.magic);
}

void GCompArmyIcons::ShowMainRole(const ArmyHeroSimple* mainRole, SceneObject& place, float scale)
{
    // Set on every call, so that a place hidden for one army comes back for the next.
    place.SetActive(mainRole != nullptr);
    if (mainRole)
    {
        ShowHead(*mainRole, *PartRoleHeadIcon::HeadIconIn(place), scale);
    }
}

void GCompArmyIcons::ShowSide(const GCompTeamInfo* member, SceneObject& side, const char* placeholder)
{
    SceneObject& info = *UIUtility::Find(side, "TeamInfo");
    info.SetActive(member != nullptr);
    // Exactly one of the two is active: the placeholder shows just when the info doesn't.
    UIUtility::Find(side, placeholder)->SetActive(!member);
    if (member)
    {
        UIUtility::SetText(info, "Username", engine::Label::Escape(member->ArmyInfo().playerName));
        Show(member->ArmyInfo(), {.heroes = *UIUtility::Find(info, "HeroInfo/HeroTable"),
                                  .mainRole = *UIUtility::Find(info, "HeroInfo/MainRole"),
                                  .magic = *UIUtility::Find(info, "HeroInfo/Magic")});
        // Takes the side, not the info, as the paths in ShowResult begin with "TeamInfo". Without
        // a member it isn't needed, since the marks are hidden together with their parent.
        ShowResult(member->battleResult, side);
    }
}

// Sets all three marks each time, so an earlier result is cleared. A value other than these three
// leaves none of them on.
void GCompArmyIcons::ShowResult(groupCompetition::GCBattleResult result, SceneObject& side)
{
    UIUtility::Find(side, "TeamInfo/Result/Vactory")->SetActive(result == groupCompetition::WIN);
    UIUtility::Find(side, "TeamInfo/Result/Fail")->SetActive(result == groupCompetition::LOSE);
    UIUtility::Find(side, "TeamInfo/Result/Flat")->SetActive(result == groupCompetition::DRAW);
}
