/*
 * Builds the message lists of the chat windows and answers small questions about channels and
 * speakers. InitPartChatView empties a table and fills it day by day, while UpdatePartChatView
 * appends to what is there and then trims the oldest rows. Both send each message through AddRow,
 * which picks the template and the component for it. At the end both mark the table for layout and
 * ask for a scroll to the bottom, which the update skips while the chat is locked.
 */
#include "chat/rows/ChatUtils.h"

#include "chat/MainChatLogic.h"
#include "chat/rows/PartChatItemView.h"
#include "chat/rows/PartSystemItem.h"
#include "core/LoadSceneLogic.h"
#include "core/SceneHelper.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "fashion/FashionHelperExt.h"
#include "fashion/FashionMgr.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/UserGroupDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <map>

using namespace ChatService;
using engine::SceneObject;

namespace
{

// Counts the children of the table, so date lines use up places too. InitPartChatView doesn't
// apply it; a longer list is cut at the next update that brings messages.
constexpr size_t MostRows = 20;

struct Templates
{
    const char* others;
    const char* own; // none where the player's messages look like all others
};

// A null own template also means that AddRow treats no message of that type as the player's, so
// its rows are set up as left ones.
Templates TemplatesOf(ChatTemplateType type)
{
    switch (type)
    {
    case ChatTemplateType::SYSTEM:
        return {"Assets/Prefab/UI/MainCity/Chat/Part_SystemItem.prefab", nullptr};
    case ChatTemplateType::PRIVATE:
        return {"Assets/Prefab/UI/MainCity/Chat/Part_ChatItemMin.prefab",
                "Assets/Prefab/UI/MainCity/Chat/Part_ChatItemMinMy.prefab"};
    case ChatTemplateType::INTERACTION:
        return {"Assets/Prefab/UI/MainCity/Chat/Part_ChatItemMin.prefab", nullptr};
    default:
        return {"Assets/Prefab/UI/MainCity/Chat/Part_ChatItem.prefab",
                "Assets/Prefab/UI/MainCity/Chat/Part_ChatItemMy.prefab"};
    }
}

void AddRow(const ChatMessage& message, SceneObject& table, eChatType chatType, ChatTemplateType type)
{
    const Templates templates = TemplatesOf(type);
    // Without a sender protobuf returns its default instance, so the reference is valid even then.
    const std::string& sender = message->sendmessageuserinfo().userid();
    const bool isOwn = templates.own && (!message->has_sendmessageuserinfo() || GameData::IsMainRole(sender));
    SceneObject* row =
        UIPoolManager::Instance().GetUITemplate(isOwn ? templates.own : templates.others, ViewID::UIChat);
    // Without a row this message is left out and the list goes on with the next one.
    if (!row)
    {
        return;
    }
    UIUtility::AddChildToTarget(&table, row);
    if (type == ChatTemplateType::SYSTEM)
    {
        row->GetOrAdd<PartSystemItem>()->SetData(message);
    }
    else
    {
        row->GetOrAdd<PartChatItemView>()->InitView(message, chatType, !isOwn);
    }
}

void AddDate(const LocalTime& day, SceneObject& table, engine::Label& timeLabel)
{
    // Each date line is a copy, and the copy is switched on whether or not the template itself is
    // active.
    SceneObject* line = SceneObject::Copy(*timeLabel.Owner(), &table);
    line->SetActive(true);
    line->Get<engine::Label>()->SetText(FormatText(Text(TextKey::MonthAndDay), day.month, day.day));
}

/// What the player is reading stays where it is.
void DropOldRows(const ChatUtils::List& list)
{
    // A copy of the list of children, so the pointers to the remaining rows can still be used
    // after the first ones are destroyed.
    const std::vector<SceneObject*> rows = list.table->Owner()->Children();
    if (rows.size() <= MostRows)
    {
        return;
    }
    const size_t surplus = rows.size() - MostRows;
    // Remembers where the first remaining row stands. With 23 rows the surplus is 3, so that is
    // rows[3], and rows[0] to rows[2] go.
    const engine::Vec3 before = rows[surplus]->LocalPosition();
    std::for_each_n(rows.begin(), surplus, [](SceneObject* row) { row->DestroyAtOnce(); });
    // The layout has to happen now: the next line needs the row's new position. If the row moves
    // from y -300 to 0, the view is moved by -300, which cancels the jump.
    list.table->LayOutNow();
    list.scrollView->MoveBy(before - rows[surplus]->LocalPosition());
    list.scrollView->KeepWithinBounds(true);
}

/// To the newest message, unless the player reads older ones.
void ResetScrollView(engine::ScrollView* scrollView, bool checkLock)
{
    if (checkLock && MainChatLogic::GetChatLock())
    {
        return;
    }
    // The task holds a Ref and checks it, because the window may have gone before the task runs.
    MultiTasks::AsynUITask::Run(
        [view = engine::Ref(scrollView)]
        {
            if (view)
            {
                GameUtil::ResetPositionToBottom(view.Get());
            }
        });
}

} // namespace

std::string ChatUtils::GetChatChannelMark(eChatType chatType)
{
    switch (chatType)
    {
    case CHANNEL_WORLD:
        return "Chat_ShiJie";
    case CHANNEL_GROUP:
        return "Chat_BangPai";
    case CHANNEL_PERSON:
        return "Chat_SiLiao";
    case CHANNEL_SYSTEM:
        return "Chat_XiTong";
    case CHANNEL_TEAM:
        return "Chat_Team";
    default:
        return "Chat_HuDong";
    }
}

bool ChatUtils::IsInteractionChannel(eChatType chatType)
{
    return chatType == CHAT_TREASURE || chatType == CHAT_TEAM || chatType == CHAT_RANDOM_BOSS;
}

bool ChatUtils::HasMarks(eChatType chatType)
{
    // Compares numbers, so it depends on the order of the enum: a channel added between these two
    // would count as marked. IsInteractionChannel names its channels one by one and would not pick
    // it up.
    return chatType >= CHAT_TREASURE && chatType <= CHAT_RANDOM_BOSS;
}

bool ChatUtils::IsInGcompPrepare4HyperLink()
{
    // The way back from where the link leads would end in the city.
    const bool isThere = SceneHelper::IsInPrepareScene() || engine::Scene::ActiveName() == SceneType::WorldBossScene;
    if (isThere)
    {
        UIMsgTips::Show(TextKey::CantViewHere);
    }
    return isThere;
}

MessageUserInfo ChatUtils::GetSpeaker(const ChatMessageData& message)
{
    // Both conditions are needed for a foreign speaker. In every other case the speaker is put
    // together from the player's own data, so the main role must exist by then. Fields not set
    // below, such as fighting, keep their protobuf defaults.
    if (message.has_sendmessageuserinfo() && !message.has_receivemessageuserinfo())
    {
        return message.sendmessageuserinfo();
    }
    const tagPlayerData& player = *GameData::MainRole();
    MessageUserInfo own;
    own.set_userid(player.UUID());
    own.set_username(player.Name());
    own.set_viplv(player.Vip());
    own.set_groupid(UserGroupDataHolder::Instance().GetGroupId());
    own.set_groupname(UserGroupDataHolder::Instance().GetGroupName());
    own.set_headimage(player.HeadImage());
    own.set_headbox(player.HeadFrame());
    own.set_level(player.Level());
    own.set_gender(static_cast<int32_t>(player.Sex()));
    own.set_careertype(static_cast<int32_t>(player.Career()));
    own.set_fashiontemplateid(FashionHelperExt::GetSuitID(FashionMgr::GetFashionUsed().get()));
    return own;
}

void ChatUtils::InitPartChatView(const ChatMessages& messages, const List& list, eChatType chatType,
                                 ChatTemplateType type)
{
    SceneObject& table = *list.table->Owner();
    GameUtil::DeleteAllChild(&table);
    // The map sorts the days from old to new, and messages of one day keep the order in which they
    // came. The year is part of the key so that {2023, 364} comes before {2024, 1}; by day alone
    // the new year would come first.
    std::map<std::pair<int32_t, int32_t>, ChatMessages> byDay; // by year and day of the year
    for (const ChatMessage& message : messages)
    {
        const LocalTime date = TimeUtil::GetDateByStamp(message->time());
        byDay[{date.year, date.dayOfYear}].push_back(message);
    }
    const LocalTime now = TimeUtil::GetServerDate();
    for (const auto& [day, dayMessages] : byDay)
    {
        for (const ChatMessage& message : dayMessages)
        {
            AddRow(message, table, chatType, type);
        }
        // Today is taken from the server's clock, and its messages get no date. The line is added
        // after the rows of its day, so it stands below them.
        if (day != std::pair(now.year, now.dayOfYear))
        {
            // A day enters the map together with its first message, so front() always has
            // something to return.
            AddDate(TimeUtil::GetDateByStamp(dayMessages.front()->time()), table, *list.timeLabel);
        }
    }
    list.table->MarkForLayout();
    ResetScrollView(list.scrollView, false);
}

void ChatUtils::UpdatePartChatView(const ChatMessages& messages, const List& list, eChatType chatType,
                                   ChatTemplateType type)
{
    // Without new messages nothing is laid out and the view doesn't scroll.
    if (messages.empty())
    {
        return;
    }
    SceneObject& table = *list.table->Owner();
    for (const ChatMessage& message : messages)
    {
        AddRow(message, table, chatType, type);
    }
    // Comes after the new rows are added, so they count towards the limit. It returns early when
    // there is no surplus, which is why the layout is still requested below.
    DropOldRows(list);
    list.table->MarkForLayout();
    ResetScrollView(list.scrollView, true);
}
