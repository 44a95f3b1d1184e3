/*
 * Turns team messages from the chat into a queue of yes/no boxes that call the player into a team
 * battle. The chat handler queues what passes AddToTipsList, then CheckAndShowMessage opens the
 * first valid tip if the player can see it. A yes enters a full team at once, or an inviting team
 * after the server agrees, and empties the queue; another answer removes the tip and moves on to
 * the next. A tip stays queued while its box is open, so each way of finishing with it must take
 * it out.
 */
#include "teambattle/TeamBattleTipMessages.h"

#include "chat/ChatTypes.h"
#include "core/SceneHelper.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <memory>
#include <optional>

using engine::Label;

namespace
{

constexpr int64_t Second = 1000;

/// From "阿福_九尾狐_3": who invites, against whom, and how. A name may have a "_" too.
struct InvitationText
{
    std::string name;
    std::string monster;
    int32_t type = 0;
};

// Cuts from the right, because extra underscores belong to the name: "a_b_fox_3" gives the name
// "a_b", the monster "fox" and type 3. Nothing comes back with fewer than two underscores or
// without a number at the end.
std::optional<InvitationText> ReadInvitation(const std::string& text)
{
    const size_t type = text.rfind('_');
    // With a "_" in first place, type - 1 would wrap around to npos, and rfind would search the
    // whole text and find the same "_" again.
    const size_t monster = type == std::string::npos || type == 0 ? std::string::npos : text.rfind('_', type - 1);
    const auto number = monster == std::string::npos ? std::nullopt : TryParseInt(text.substr(type + 1));
    if (!number)
    {
        return std::nullopt;
    }
    return InvitationText{text.substr(0, monster), text.substr(monster + 1, type - monster - 1), *number};
}

// "3_17" gives "3". Without a "_" find returns npos and the whole id comes back, so a bare
// difficulty id works too.
std::string DifficultyOf(const std::string& teamId)
{
    return teamId.substr(0, teamId.find('_'));
}

bool IsOfFullTeam(const TBTipsInfo& tip)
{
    return tip.m_InviteName.empty();
}

/// A full team may have ended meanwhile, or gone on without him.
bool CanAccept(const TBTipsInfo& tip)
{
    // An invitation sent 60 seconds ago can still be accepted, one of exactly 61 seconds can't.
    // The news of a full team has no such limit; there the player must still belong to that very
    // team.
    constexpr int64_t Longest = 61 * Second;
    const auto player = UserTeamBattleDataHolder::Instance().get();
    return IsOfFullTeam(tip) ? player && player->teamID == tip.m_TeamID
                             : TimeUtil::GetServerTime() - tip.m_InviteTime < Longest;
}

/// In his team's room, or in the lineup that he has opened there.
bool IsInRoom()
{
    const UIManager& views = UIManager::Instance();
    // The lineup's previous view tells whether it was opened from the team's room.
    const View* const lineup = views.IsOnShowing(ViewID::EmbattleView) ? views.GetView(ViewID::EmbattleView) : nullptr;
    return views.IsOnShowing(ViewID::UI_TeamBattleTeamView) ||
           (lineup && lineup->PreViewID() == ViewID::UI_TeamBattleTeamView);
}

} // namespace

void TeamBattleTipMessages::InitEvent()
{
    untilLogout.Run(); // a second login without a logout
    untilLogout += UIEventMgr::Register(ChatEvent::TEAM_UPDATE,
                                        [this](const ScriptValue& messages)
                                        {
                                            for (const ChatMessage& message : messages.As<ChatMessages>())
                                            {
                                                AddToTipsList(*message);
                                            }
                                            // Once for the whole batch, so a later invitation from
                                            // the same team has already replaced the earlier one.
                                            CheckAndShowMessage();
                                        });
}

void TeamBattleTipMessages::AddToTipsList(const ChatService::ChatMessageData& message)
{
    constexpr int64_t Latest = 10 * Second;
    constexpr int32_t ToTheWorld = 1; // the chat shows it as a link

    // Has to come first: attachitem(0) below needs at least one item.
    if (GameData::IsMainRole(message.sendmessageuserinfo().userid()) || message.attachitem_size() == 0)
    {
        return;
    }
    const ChatService::ChatAttachItem& link = message.attachitem(0);
    const auto text = ReadInvitation(link.extrainfo());
    // The text is tested before its type is read, so one that can't be split ends here. A message
    // of exactly 10 seconds still passes.
    if (link.type() != ChatService::Team || !text || text->type == ToTheWorld || !CheckHardLeftTime(link.id()) ||
        TimeUtil::GetServerTime() - message.time() > Latest)
    {
        return;
    }
    const TBTipsInfo tip{.m_TeamID = link.id(),
                         .m_HardID = DifficultyOf(link.id()),
                         .m_InviteName = text->name,
                         .m_MonsterName = text->monster,
                         .m_InviteUserID = link.id(),
                         .m_InviteTime = message.time()};
    // The old tip goes before the new one comes in: RemoveMessage compares just the ids and would
    // erase the new one too. A repeated invitation thus moves to the back with its new time.
    RemoveMessage(tip);
    AddInvitMessage(tip);
}

bool TeamBattleTipMessages::CheckHardLeftTime(const std::string& id)
{
    return UserTeamBattleDataHolder::Instance().GetLeftChallengeTime(DifficultyOf(id)) > 0;
}

bool TeamBattleTipMessages::CheckExitsMessage(const std::string& identity, int32_t& index) const
{
    // For invitations from the chat this field holds the team's id, so that is what to search for.
    const auto tip = std::ranges::find(m_Messages, identity, &TBTipsInfo::m_InviteUserID);
    const bool isThere = tip != m_Messages.end();
    index = isThere ? static_cast<int32_t>(tip - m_Messages.begin()) : -1;
    return isThere;
}

// Erases each tip with the same two ids and does nothing without one, so it may be called for a
// tip that ClearData has already dropped.
void TeamBattleTipMessages::RemoveMessage(const TBTipsInfo& tip)
{
    std::erase_if(m_Messages, [&tip](const TBTipsInfo& each)
                  { return each.m_TeamID == tip.m_TeamID && each.m_InviteUserID == tip.m_InviteUserID; });
}

// --- showing

void TeamBattleTipMessages::CheckAndShowMessage()
{
    // Tips that wait when the player is in the room are thrown away, not kept for later.
    if (IsInRoom())
    {
        return ClearData();
    }
    const UIManager& views = UIManager::Instance();
    // Otherwise the queue stays as it is until the next call. An open message box blocks it too,
    // as that may be the box of the first tip, which is still queued.
    if (!views.IsOnShowing(ViewID::UI_loading) && SceneHelper::IsInMainScene() && !views.IsOnShowing(UIMsgBox::Id))
    {
        ShowMessageTips();
    }
}

void TeamBattleTipMessages::ShowMessageTips()
{
    // Drops outdated tips from the front until one is good; those behind it are tested when their
    // turn comes.
    while (!m_Messages.empty() && !CanAccept(m_Messages.front()))
    {
        m_Messages.pop_front();
    }
    if (m_Messages.empty())
    {
        return;
    }
    // A copy, since the queue can change while the box is open and the answer still needs the tip.
    const TBTipsInfo tip = m_Messages.front();
    const bool isFull = IsOfFullTeam(tip);
    const std::string monster = Label::Escape(tip.m_MonsterName);
    const std::string text =
        isFull ? FormatText(Text(TextKey::AskToEnterFullTeam), monster)
               : FormatText(Text(TextKey::InvitedToTeamBattle), Label::Escape(tip.m_InviteName), monster);
    UIMsgBox::Show(text, "", eMsgBoxType::MB_YESNO,
                   [tip, isFull](eMsgBoxType answer)
                   {
                       if (answer == eMsgBoxType::MB_YES)
                       {
                           // A full team is checked again here; an invitation goes to the server,
                           // whose reply decides.
                           if (!isFull || CanAccept(tip))
                           {
                               return isFull ? ExcuteEmbattle(tip) : ExcuteAcceptInvite(tip);
                           }
                           UIMsgTips::Show(TextKey::NoLongerInTeam); // it has ended while the box was open
                       }
                       // The tip must go before the next check, or the same box would come up
                       // again.
                       Instance().RemoveMessage(tip);
                       Instance().CheckAndShowMessage();
                   });
}

void TeamBattleTipMessages::ExcuteAcceptInvite(const TBTipsInfo& tip)
{
    constexpr float UntilNext = 2; // seconds

    teamBattle::TeamBattleReqMsg request;
    request.set_reqtype(teamBattle::ACCEPT_INVITE);
    request.set_hardid(tip.m_HardID);
    request.set_teamid(tip.m_TeamID);
    const auto handle = [tip](const std::shared_ptr<teamBattle::TeamBattleRspMsg>& reply)
    {
        if (!reply)
        {
            // Without a reply the tip stays queued, and a later check shows it again or finds it
            // too old.
            return;
        }
        if (reply->rsttype() == teamBattle::SUCCESS)
        {
            return ExcuteEmbattle(tip);
        }
        UIMsgTips::Show(reply->tipmsg());
        Instance().RemoveMessage(tip);
        // Without the pause the next box would come up together with the refusal's text.
        GameFramework::TimerManager::Instance()->CallDelay(UntilNext, [] { Instance().CheckAndShowMessage(); });
    };
    RequestSender::SendMessage<teamBattle::TeamBattleRspMsg>(MsgDef::MSG_TEAM_BATTLE, request, handle);
}

void TeamBattleTipMessages::ExcuteEmbattle(const TBTipsInfo& tip)
{
    NetMsg_TeamBatlle::EntryInTeam(tip.m_TeamID, tip.m_HardID);
    // Entering one team settles the matter for the other tips too, so the whole queue goes.
    Instance().ClearData();
}
