/*
 * Fills the window about another player from a single server response. OnBindViewElements creates
 * the role model, InitUIView puts its root into the background and ViewWillDestroy lets it go, so
 * ShowInfo has to run between binding and destruction. It stores the response and then fills the
 * parts in turn: head and name, places, teams through UIRankingTeam, and the model. The player
 * himself is read from myrankinfo; his guild, places and teams come from baserankinfo.
 */
#include "social/ranking/UIRankingDetailInfoView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleMgr.h"
#include "hero/models/RoleModel.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/UIRankingTeam.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"

#include <algorithm>
#include <optional>

using RankService::RankInfo;

COMPONENT_TYPE(UIRankingDetailInfoView) {}

namespace
{

/// Whoever is not on a ranking has no place there.
std::string ToRank(int32_t place)
{
    // Places count from 1: 0 and negative numbers give the text for an unranked player, 7 gives
    // "7".
    return place < 1 ? Text(TextKey::PlayerNotRanked) : std::to_string(place);
}

} // namespace

UIRankingDetailInfoView::UIRankingDetailInfoView() = default;
UIRankingDetailInfoView::~UIRankingDetailInfoView() = default;

void UIRankingDetailInfoView::OnBindViewElements()
{
    OnClick("offset/BackButton", [this] { Close(); });
    // Has to exist before InitUIView, which takes its root.
    m_roleModel = std::make_unique<RoleModel>(EModelSetting::RankingDetail, Find("offset/ModelArea"));
}

void UIRankingDetailInfoView::InitUIView()
{
    Add3DModelToBackGround(m_roleModel->GetModelRoot());
}

void UIRankingDetailInfoView::ViewWillDestroy()
{
    // Released here and not left to the destructor. ShowModel dereferences it, so no ShowInfo may
    // follow.
    m_roleModel = nullptr;
}

void UIRankingDetailInfoView::ShowInfo(const std::shared_ptr<RankService::MsgRankResponse>& response)
{
    // Stored first, since ShowPlayer and ShowModel read the member and not the argument.
    rankResponse = response;
    ShowPlayer();
    ShowPlaces(rankResponse->baserankinfo());
    UIRankingTeam::UpdateTeamList(*Find("offset/Teams"), *rankResponse);
    ShowModel();
}

void UIRankingDetailInfoView::ShowPlayer() const
{
    const RankInfo& player = rankResponse->myrankinfo();
    const RankService::BaseRankInfo& base = rankResponse->baserankinfo();
    Find<Picture>("offset/Info/Head")->SetMainTexture(SpriteUtil::GetHeadImageTexture(player.imageid()));
    SpriteUtil::SetHeadFrameImage(Find<Sprite>("offset/Info/HeadFrame"), player.headbox());
    Find<Label>("offset/Info/Level")->SetText(std::to_string(player.level()));
    Find<Label>("offset/Info/Name")->SetText(Label::Escape(player.heroname()));
    // An empty groupname means no guild, and a fixed text takes its place.
    Find<Label>("offset/Info/Group")
        ->SetText(base.groupname().empty() ? Text(TextKey::HasNoGuild) : Label::Escape(base.groupname()));
    // The number is glory(), and a negative one is raised to 0: -5 shows "0".
    Find<Label>("offset/Info/Power")->SetText(std::to_string(std::max(base.glory(), 0)));
}

void UIRankingDetailInfoView::ShowPlaces(const RankService::BaseRankInfo& info) const
{
    // Each entry pairs a child of Places with the number for its Value label, so a new place needs
    // both a line here and a child of that name. Three entries give no caption and leave the
    // template's text untouched.
    const struct
    {
        const char* entry;
        std::optional<TextKey> caption; // none: the template's own
        int32_t place;
    } places[] = {
        {"jobDay", TextKey::ArenaRankToday, info.jobday()},
        {"jobCurrent", TextKey::ArenaRankNow, info.jobcurrent()},
        {"athleticsCurrent", std::nullopt, info.athleticscurrent()},
        {"levelAll", TextKey::LevelRank, info.levelall()},
        {"athleticsFighting", std::nullopt, info.athleticsfighting()},
        {"team", std::nullopt, info.team()},
        {"endless", TextKey::UnendingWarRank, info.endless()},
    };
    SceneObject& grid = *Find("offset/Places");
    for (const auto& [entry, caption, place] : places)
    {
        SceneObject& row = *UIUtility::Find(grid, entry);
        if (caption)
        {
            UIUtility::SetText(row, "Caption", Text(*caption));
        }
        UIUtility::SetText(row, "Value", ToRank(place));
    }
}

void UIRankingDetailInfoView::ShowModel() const
{
    const RankInfo& player = rankResponse->myrankinfo();
    // The job serves twice, for the career's sprite and for the model, so the two agree.
    const auto career = static_cast<eCareerType>(player.job());
    Find<Sprite>("offset/Model/Career")->SetSpriteName(RoleMgr::GetJobSpriteName(career));
    Find<Label>("offset/Model/Name")->SetText(Label::Escape(player.heroname()));
    Find<Label>("offset/Model/LastRank")->SetText(std::to_string(player.rankinglevel()));
    m_roleModel->CreateModel({.modelId = player.modelid(),
                              .fashionUsed = std::make_shared<FashionUsed>(player.fashionusage()),
                              .magicId = player.magicid(),
                              .gender = static_cast<eSex>(player.sex()),
                              .viewId = Id},
                             career);
}
