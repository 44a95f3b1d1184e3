/*
 * Turns one RankInfo into the visible state of a ranking row, for players and guilds alike. Fill
 * builds a PlayerPlate from the message, shows it, then switches the children that differ between
 * players and guilds, and leaves the measure and the place to the helpers. Nothing is kept between
 * calls: what can be hidden is switched on or off by every Fill, so a row object can be filled
 * again with quite different data.
 */
#include "social/ranking/RankingRow.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionHelperExt.h"
#include "guild/GroupUtil.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/UIRankingView.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <optional>
#include <utility>

using engine::Label;
using engine::Picture;
using engine::SceneObject;
using engine::Sprite;
using RankService::RankInfo;
using UIUtility::Find;
using UIUtility::SetText;

namespace
{

/// What the ranking goes by: a caption and a number. Some rankings show nothing of the kind.
std::optional<std::pair<TextKey, int32_t>> Measure(eRankingType ranking, const RankInfo& info, bool isOwn)
{
    switch (ranking)
    {
    case eRankingType::FIGHTING_ALL:
        return {{TextKey::TotalFightingPower, info.fightingall()}};
    case eRankingType::TEAM_FIGHTING_ALL:
        // The number is the same either way; only the caption sets the player's own row apart.
        return {{isOwn ? TextKey::OwnLineupFightingPower : TextKey::LineupFightingPower, info.fightingteam()}};
    case eRankingType::GANGS_FIGHTING:
        // A guild's power comes in fightingteam; its fightingall is a member number, see
        // ShowGuild.
        return {{TextKey::GuildFightingPower, info.fightingteam()}};
    default:
        return std::nullopt;
    }
}

// Measure has nothing for POPULARITY_RANK, so Description and Popularity never show together; for
// a ranking such as LEVEL_ALL both are hidden.
void ShowMeasure(SceneObject& row, eRankingType ranking, const RankInfo& info, bool isOwn)
{
    const auto measure = Measure(ranking, info, isOwn);
    Find(row, "Description")->SetActive(measure.has_value());
    if (measure)
    {
        SetText(row, "Description/Caption", Text(measure->first));
        SetText(row, "Description/Value", std::to_string(measure->second));
        // Comes after both texts, so that the layout is done with the new caption and number.
        Find<engine::Table>(row, "Description")->LayOutNow();
    }
    const bool isPopularity = ranking == eRankingType::POPULARITY_RANK;
    Find(row, "Popularity")->SetActive(isPopularity);
    if (isPopularity)
    {
        SetText(row, "Popularity", FormatText(Text(TextKey::Popularity), info.popularity()));
    }
}

/// A guild has a picture of its own, and members.
void ShowGuild(SceneObject& row, const RankInfo& guild)
{
    Find<Picture>(row, "GuildIcon")->SetMainTexture(GroupUtil::LoadGroupIcon(guild.imageid()));
    // For a guild, job and fightingall carry the two member numbers: 12 and 30 put "12/30" after
    // the caption.
    SetText(row, "Member",
            Text(TextKey::GuildMembers) + std::to_string(guild.job()) + "/" + std::to_string(guild.fightingall()));
}

// Places 1 to 3 show a medal, later ones their number, and 0 or less shows neither. Place 2 takes
// rankLevelName[1], "font_2nd"; place 4 is past the three names and shows "4".
void ShowPlace(SceneObject& row, int32_t place)
{
    const bool hasMedal = place >= 1 && place <= static_cast<int32_t>(std::size(UIRankingView::rankLevelName));
    Find(row, "Medal")->SetActive(hasMedal);
    Find(row, "Rank")->SetActive(place > 0 && !hasMedal);
    if (hasMedal)
    {
        Find<Sprite>(row, "Medal")->SetSpriteName(UIRankingView::rankLevelName[place - 1]);
    }
    SetText(row, "Rank", std::to_string(place));
}

} // namespace

void PlayerPlate::Show(SceneObject& plate) const
{
    Find<Picture>(plate, "Head")->SetMainTexture(SpriteUtil::GetHeadImageTexture(portrait));
    SpriteUtil::SetHeadFrameImage(Find<Sprite>(plate, "HeadFrame"), frame);
    SetText(plate, "Level", std::to_string(level));
    SceneObject& info = *Find(plate, "Info");
    FashionHelperExt::SetUserFashionIcon(Find(info, "Fashion"), &fashion, sex);
    Find(info, "Vip")->SetActive(vip != 0);
    SetText(info, "Vip/Level", std::to_string(vip));
    SetText(info, "Name", Label::Escape(name));
    // Last, because the VIP mark may just have been hidden and the name has changed.
    Find<engine::Table>(info, "")->LayOutNow();
}

void RankingRow::Fill(SceneObject& row, eRankingType ranking, const RankInfo& info, bool isOwn)
{
    const bool isGuild = ranking == eRankingType::GANGS_FIGHTING;
    // A guild's imageid names its own picture, which ShowGuild loads, so it is not passed on as a
    // portrait.
    const PlayerPlate plate{.name = info.heroname(),
                            .level = info.level(),
                            .portrait = isGuild ? "" : info.imageid(),
                            .frame = info.headbox(),
                            .fashion = FashionUsed(info.fashionusage()),
                            .sex = static_cast<eSex>(info.sex()),
                            .vip = info.vip()};
    plate.Show(*Find(row, "Plate"));
    // Show sets the head's pictures but does not switch them on or off, so that is done here.
    for (const char* const part : {"Plate/Head", "Plate/HeadBg", "Plate/HeadFrame"})
    {
        Find(row, part)->SetActive(!isGuild);
    }
    for (const char* const part : {"GuildIcon", "Member"})
    {
        Find(row, part)->SetActive(isGuild);
    }
    if (isGuild)
    {
        ShowGuild(row, info);
    }
    ShowMeasure(row, ranking, info, isOwn);
    ShowPlace(row, info.rankinglevel());
}
