/*
 * Shows the rival team of the selected dungeon: its fighting power, the score and stars for a
 * victory, and a cell for each hero. When shown, the view takes the dungeon from the challenge
 * logic's current chapter data; showMainView writes the text, and updateShow fills the hero cells
 * through AgentInfo. If no dungeon is selected, neither runs.
 */
#include "unendingwar/UIMagicFamIntegralRankingRoleInfoView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UITableExtension.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamIntegralRankingRoleInfoLogic.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <fmt/format.h>

using UIUtility::Find;

COMPONENT_TYPE(AgentInfo) {}
COMPONENT_TYPE(UIMagicFamIntegralRankingRoleInfoView) {}

void AgentInfo::updateInfo(const MagicFamTeamInfo::HeroInfo& hero) const
{
    engine::SceneObject& cell = *Owner();
    GameUtil::LoadHeadIcon(Find<engine::Picture>(cell, "Head/icon"), SpriteUtil::GetHeroHead(hero.baseInfo.tmpId));
    Find<engine::Sprite>(cell, "Head/bg")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.baseInfo.quality));
    UIUtility::SetText(cell, "Head/Label", Text(TextKey::Level) + std::to_string(hero.baseInfo.level));
    updateStars(hero.baseInfo.star);
}

void AgentInfo::updateStars(int32_t count) const
{
    constexpr int32_t Marks = 5;

    // With a count of 3, star1 to star3 are shown and the other two hidden. A count above 5 shows
    // all five, and 0 shows none.
    for (int32_t star = 1; star <= Marks; ++star)
    {
        Find(*Owner(), fmt::format("Grid/star{}", star))->SetActive(star <= count);
    }
    // The number of visible marks may just have changed, so the table is arranged again at once.
    Find<engine::Table>(*Owner(), "Grid")->LayOutNow();
}

void UIMagicFamIntegralRankingRoleInfoView::OnBindViewElements()
{
    Find("offset/Own")->SetActive(false); // the cells are its copies
}

// Called by the logic's InitViewEvent after opening, not while the elements are bound; until then
// neither button has a handler from this class.
void UIMagicFamIntegralRankingRoleInfoView::FollowClicks()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    OnClick("offset/EnterMercConfig", UIMagicFamIntegralRankingRoleInfoLogic::Fight);
}

void UIMagicFamIntegralRankingRoleInfoView::OnShowView()
{
    if (const MSDungeonInfo* const dungeon =
            UIMagicFamChallengeLogic::Instance().GetCurrentChapterData().SelectedDungeon())
    {
        showMainView(*dungeon);
        // A dungeon without a team still updates the table, with an empty list.
        updateShow(dungeon->enimyTeam ? dungeon->enimyTeam->hero : std::vector<MagicFamTeamInfo::HeroInfo>());
    }
}

void UIMagicFamIntegralRankingRoleInfoView::showMainView(const MSDungeonInfo& dungeon) const
{
    constexpr int32_t UsualStars = 5;

    const auto print = [this](const char* path, const std::string& text) { Find<Label>(path)->SetText(text); };
    const int32_t fighting = dungeon.enimyTeam ? dungeon.enimyTeam->teamFighting : 0;
    // The row can be missing. The score then falls back on the team's fighting power and the stars
    // on UsualStars; a missing team counts as power 0.
    const auto row = DungeonDataCfgHelper::Instance().GetCfg(dungeon.dungeonKey);
    print("offset/Title/Label", Text(TextKey::RivalLineup));
    print("offset/Information/Gang", Text(TextKey::RivalFightingPower) + std::to_string(fighting));
    print("offset/Information/Rank", Text(TextKey::RivalScore) + std::to_string(row ? row->score : fighting));
    print("offset/Information/star/number", std::to_string(row ? row->starReward : UsualStars));

    // The key "305_2" is cut to "305", whose last digit makes this stage 5. Only one digit is
    // kept, so the chapter number in front doesn't matter, and a stage above 9 wouldn't fit.
    const int32_t stage = ParseInt(dungeon.dungeonKey.substr(0, dungeon.dungeonKey.find('_'))) % 10;
    const bool isLast = stage == UnendingWarLogic::LASTSTAGE(); // after it, stars buy nothing
    // The last stage shows neither the star nor its number, only the label that says so. Both are
    // switched in either case, so a view shown again for an earlier stage gets them back.
    Find("offset/Information/star/star5")->SetActive(!isLast);
    Find("offset/Information/star/number")->SetActive(!isLast);
    print("offset/Information/star", Text(isLast ? TextKey::LastStage : TextKey::StarsGained));
}

void UIMagicFamIntegralRankingRoleInfoView::updateShow(const std::vector<MagicFamTeamInfo::HeroInfo>& heroes) const
{
    UITableExtension::UpdateContainer<AgentInfo>(Find<Table>("offset/HeroTable"), heroes, Find("offset/Own"),
                                                 [](const auto& hero, AgentInfo& cell, int32_t i)
                                                 {
                                                     cell.Owner()->SetName("Own_" + std::to_string(i));
                                                     cell.updateInfo(hero);
                                                 });
}
