/*
 * Draws one team: the main role, then the weapon, then a cell for each hero. UpdateWithInfo looks
 * up the parts below its own object and passes them to the static ShowTeam, which windows with
 * another layout call with their own places. A secret team goes the same way, but with an unknown
 * weapon and null heroes, which ShowHeadOf turns into question marks.
 */
#include "peakarena/TeamInfoItem.h"

#include "core/GameDebug.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "magic/MagicPart.h"
#include "protocol/PeakArenaService/IHeroData.h"
#include "protocol/PeakArenaService/ITeamInfo.h"
#include "ui/UITableExtension.h"

#include <vector>

COMPONENT_TYPE(TeamInfoItem) {}

namespace
{

constexpr size_t HeroesOfSecretTeam = 4;

/// None is a question mark.
void ShowHeadOf(const std::shared_ptr<const IHeroData>& hero, engine::SceneObject& place)
{
    auto* const head = PartRoleHeadIcon::HeadIconIn(place);
    hero ? head->SetData(*hero, EStarSizeType::STAR_MIDDLE2) : head->ShowUnKnowSprite();
}

} // namespace

void TeamInfoItem::UpdateWithInfo(const ITeamInfo& team)
{
    const auto part = [this](const char* path) -> engine::SceneObject& { return *UIUtility::Find(*Owner(), path); };
    ShowTeam(team, {.mainRole = part("MainRole"),
                    .magic = part("Magic"),
                    .heroes = part("Table"),
                    .hero = part("Hero"),
                    .magicIcon = "icon",
                    .magicFrame = "GeZi_Kuang",
                    .magicLevel = "Level/Label"});
}

void TeamInfoItem::ShowTeam(const ITeamInfo& team, const Places& places)
{
    const auto player = team.Player();
    // The missing player is only logged: drawing goes on, and his place gets a question mark.
    if (!player)
    {
        GameDebug::LogError("player is null,data error");
    }
    ShowHeadOf(player, places.mainRole);

    // These four null entries stay for a secret team, so the number of question marks doesn't give
    // away its real size.
    std::vector<std::shared_ptr<const IHeroData>> heroes(HeroesOfSecretTeam);
    if (team.HideByRule())
    {
        MagicPart::ShowUnknowMagic(places.magic);
    }
    else
    {
        MagicPart::UpdateMagicPartWithMagicModelID(team.EnemyMagicModelId(), team.MagicLevel(), places.magic,
                                                   places.magicIcon, places.magicFrame, places.magicLevel);
        // An open team replaces the nulls, so two heroes give two cells.
        heroes = team.Heros();
    }
    UITableExtension::UpdateContainer<engine::Widget>(
        places.heroes.Get<engine::LayoutContainer>(), heroes, &places.hero,
        [](const auto& hero, engine::Widget& cell) { ShowHeadOf(hero, *cell.Owner()); });
}
