/*
 * Shows one place of the team's room, either a member with his figure or an invitation. ShowItem
 * decides between the two and keeps the member that the taps later act on. The figure is rebuilt
 * only when its look changes, as the place may be drawn again with the same member. Removal and
 * invitation read the team or room when they are carried out, not when the place was drawn.
 */
#include "teambattle/TeamBattlePartChallengeItem.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/models/ModelCreater.h"
#include "lineup/ArmyInfoHelper.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "social/friends/Invitee.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleEmbattleLogic.h"
#include "teambattle/TeamBattleInviteLogic.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/TeamBattlePlayerLogic.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgBox.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

using engine::Label;
using UIUtility::Find;

COMPONENT_TYPE(TeamBattlePartChallengeItem) {}

void TeamBattlePartChallengeItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "Close", [this] { OnClickRemove(); });
    UIUtility::SetClick(*Owner(), "Invitation", OnClickInvite);
    UIUtility::SetClick(*Owner(), "icon", [this] { OnClickIcon(); });
}

void TeamBattlePartChallengeItem::ShowItem(const std::shared_ptr<StaticMemberTeamInfo>& member)
{
    // A member without army or player data counts as an empty place. The other methods rely on
    // this: if m_CurTeamInfo is set, its army and player are there too.
    m_CurTeamInfo = member && member->userStaticTeam && member->userStaticTeam->player ? member : nullptr;
    const bool isEmpty = !m_CurTeamInfo;
    for (const char* const part : {"Invitation", "Wait"})
    {
        Find(*Owner(), part)->SetActive(isEmpty);
    }
    for (const char* const part : {"icon", "PlayerInfo"})
    {
        Find(*Owner(), part)->SetActive(!isEmpty);
    }
    // Stays empty without a team record, and then a member gets no captain's mark.
    const std::string leader = TBTeamItemHolder::Instance().get() ? TBTeamItemHolder::Instance().get()->leaderID : "";
    const bool isLeader = !isEmpty && m_CurTeamInfo->userID == leader;
    Find(*Owner(), "Captain")->SetActive(isLeader);
    // Only the leader sees the button, and not on his own place.
    Find(*Owner(), "Close")->SetActive(!isEmpty && !isLeader && GameData::IsMainRole(leader));
    if (isEmpty)
    {
        // The place may have held a member before, so his figure has to go.
        return RemoveModel();
    }
    ShowMember();
    AddRoleModel();
}

void TeamBattlePartChallengeItem::ShowMember() const
{
    const ArmyInfoSimple& army = *m_CurTeamInfo->userStaticTeam;
    UIUtility::SetText(*Owner(), "PlayerInfo/Name", Label::Escape(army.playerName));
    UIUtility::SetText(*Owner(), "PlayerInfo/Level", Text(TextKey::Level) + std::to_string(army.player->level));
    PartStar::UpdateStarShow(Find<engine::Table>(*Owner(), "PlayerInfo/Table"), army.player->starLevel,
                             army.player->starLevel, EStarSizeType::STAR_LARGE);
}

// --- his figure

void TeamBattlePartChallengeItem::AddRoleModel()
{
    // A member without fashion data gets default values, so the figure can still be built.
    const ArmyFashion worn = m_CurTeamInfo->fashionUsing ? *m_CurTeamInfo->fashionUsing : ArmyFashion();
    const int32_t modelId = m_CurTeamInfo->userStaticTeam->player->modeId;
    // Clothes and model together form the key: a change in either builds a new figure, while a new
    // level or star keeps the old one.
    const std::string look = DataSynHelper::ToJson(worn) + std::to_string(modelId);
    if (m_RoleModel && m_look == look)
    {
        return;
    }
    RemoveModel();
    // Stored along with the new figure, so that key and figure always belong together.
    m_look = look;
    const FashionUsed fashion = ArmyInfoHelper::WornIn(worn);
    m_RoleModel =
        ModelCreater::CreateRoleModelWithDefault(&fashion, modelId, Find(*Owner(), "icon/Figure"),
                                                 static_cast<eCareerType>(worn.career), static_cast<eSex>(worn.gender));
    ModelCreater::CreatePet(&fashion, m_RoleModel.Get(), ViewID::UI_TeamBattleTeamView);
    // Colliders in the figure would take the taps meant for the icon.
    for (auto* const collider : m_RoleModel->GetAllInSubtree<engine::BoxCollider>())
    {
        collider->SetEnabled(false); // the place itself is tapped
    }
    m_RoleModel->SetLayerOfSubtree(engine::Layer::UI);
    m_RoleModel->GetOrAdd<UIEffectToWidget>()->parentWidget = Find<engine::Picture>(*Owner(), "Bg");
    GameUtil::PlayAnimation(m_RoleModel.Get(), "stand");
}

void TeamBattlePartChallengeItem::RemoveModel()
{
    if (m_RoleModel)
    {
        m_RoleModel->Destroy(); // the pool's other users draw it elsewhere
    }
    // Cleared so that AddRoleModel builds again even for the same look; m_look alone keeps its old
    // value.
    m_RoleModel = nullptr;
}

// --- taps

void TeamBattlePartChallengeItem::OnClickIcon() const
{
    // Guards against a tap when the place has no member. The player's own place opens his line-up,
    // others open the member's details.
    if (!m_CurTeamInfo)
    {
        return;
    }
    if (GameData::IsMainRole(m_CurTeamInfo->userID))
    {
        TeamBattleEmbattleLogic::ShowView({});
    }
    else
    {
        TeamBattlePlayerLogic::Show(m_CurTeamInfo);
    }
}

void TeamBattlePartChallengeItem::OnClickRemove() const
{
    const std::string question =
        Text(TextKey::AskToRemove) + Label::Escape(m_CurTeamInfo->userStaticTeam->playerName) + Text(TextKey::FromTeam);
    // The user id is copied, so the answer concerns the member named in the question even if the
    // place has since changed. The team is fetched only on the answer, and if it is gone by then
    // nothing is sent.
    const auto remove = [userId = m_CurTeamInfo->userID]
    {
        const auto team = TBTeamItemHolder::Instance().get();
        if (!team)
        {
            return;
        }
        teamBattle::TeamBattleReqMsg request;
        request.set_reqtype(teamBattle::KICK_OFF_MEMBER);
        request.set_userid(userId);
        request.set_teamid(team->teamID);
        NetMsg_TeamBatlle::SendKickPlayer(request);
    };
    UIMsgBox::Ask(question, remove);
}

void TeamBattlePartChallengeItem::OnClickInvite()
{
    // The invitation opens only when the friends have arrived, and takes difficulty and team from
    // the room's data at that moment.
    FetchInvitees(
        [](const auto& friends)
        {
            const TeamBattleModulesData& room = TeamBattleModulesData::GetCurData();
            TeamBattleInviteLogic::Show(friends, room.HardID(), room.TeamID());
        });
}
