/*
 * Fills the team slots of a panel from a player's rank response. UpdateTeamList goes through the
 * slots, hides those without a team and hands the others to SetTeam, which fills the heroes and
 * the magic weapon. Layout runs from the inside out: each team's grid first, the panel's table
 * last.
 */
#include "social/ranking/UIRankingTeam.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/RankingType.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using engine::SceneObject;
using UIUtility::Find;

namespace
{

constexpr int32_t TeamCount = 3;
constexpr int32_t HeroCount = 4;

void SetHero(SceneObject& slot, const RankService::RankingHeroData& hero)
{
    GameUtil::LoadHeadIcon(Find(slot, "Icon"), hero.herohead());
    Find<engine::Sprite>(slot, "Quality")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.quality()));
    UIUtility::SetText(slot, "Level", std::to_string(hero.level()));
    PartStar::UpdateStarShow(Find<engine::Grid>(slot, "Stars"), hero.starlevel(), hero.starlevel(),
                             EStarSizeType::STAR_SMALL);
}

void SetMagic(SceneObject& slot, const RankService::RankingMagicData& magic)
{
    // A team with no image name for its weapon gets no weapon slot, and the rest is skipped.
    slot.SetActive(!magic.magicimage().empty());
    if (!slot.IsActive())
    {
        return;
    }
    GameUtil::SetAtlas(Find(slot, "Icon"), magic.magicimage());
    // The template's caption before the number stays: "Lv.".
    auto* const label = Find<engine::Label>(slot, "Level");
    // Keeps the text up to and including the last dot: "Lv.12" gives "Lv.", and level 7 then makes
    // "Lv.7", so filling the slot again does not pile up numbers. Without a dot, rfind gives npos,
    // npos + 1 wraps to 0, and only the number remains.
    const std::string caption = label->Text().substr(0, label->Text().rfind('.') + 1);
    label->SetText(caption + std::to_string(magic.magiclevel()));
}

void SetTeam(SceneObject& slot, const RankService::RankingTeamData& team, bool hasBackground)
{
    for (int32_t i = 0; i < HeroCount; ++i)
    {
        // Slots are named from 1 while the message counts from 0: i = 0 fills "Heroes/1".
        SceneObject& hero = *Find(slot, "Heroes/" + std::to_string(i + 1));
        // With two heroes, slots 3 and 4 are hidden, and the test below keeps herolist from being
        // read past its end.
        hero.SetActive(i < team.herolist_size());
        if (hero.IsActive())
        {
            SetHero(hero, team.herolist(i));
        }
    }
    SetMagic(*Find(slot, "Magic"), team.magicdata());
    Find(slot, "Background")->SetActive(hasBackground);
    Find<engine::Grid>(slot, "Heroes")->LayOutNow();
}

} // namespace

void UIRankingTeam::UpdateTeamList(SceneObject& panel, const RankService::MsgRankResponse& response)
{
    const auto ranking = static_cast<eRankingType>(response.ranktype());
    const bool hasBackground = ranking != eRankingType::AREN && ranking != eRankingType::TEAM_FIGHTING_ALL;
    const auto& teams = response.baserankinfo().teamdata();
    for (int32_t i = 0; i < TeamCount; ++i)
    {
        SceneObject& slot = *Find(panel, std::to_string(i + 1));
        // Teams beyond the third have no slot and are not shown.
        slot.SetActive(i < teams.size());
        if (slot.IsActive())
        {
            SetTeam(slot, teams[i], hasBackground);
        }
    }
    Find<engine::Table>(panel, "")->LayOutNow();
}
