/*
 * Turns messages from the server into running text and picks the promotions that may be shown now.
 * Init registers the handler for main messages; Publish parses them and passes on the two kinds
 * that run across the screen. Whoever shows one gets its text from getPmdInfo and the effect of a
 * tap from GetPmdClickEvent, both by way of the message's row in the table. Promotions come from a
 * table of their own, filtered by type, time and level.
 */
#include "social/MainMsgHelper.h"

#include "activity/ActivityUtil.h"
#include "activity/centre/ActivityMainLogic.h"
#include "core/AppFacade.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "guild/competition/GCompPMDLogic.h"
#include "net/MessageMonitor.h"
#include "playerdata/GameData.h"
#include "playerdata/UserRecords.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "tables/role/RoleCfg.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <array>
#include <vector>

using CONFIG_mainmsg::NoticeCfg;
using CONFIG_mainmsg::PmdCfg;
using MainMsg::MainMsgResponse;

namespace
{

constexpr int32_t HeroDrawn = 18; // kind of message whose second text is a hero

// Messages that a tap leads on from.
constexpr int32_t HeroGained = 2;
constexpr int32_t FriendWanted = 24;

/// The kinds of messages whose first to fifth text is an item.
const std::array<std::vector<int32_t>, 5> ItemKinds = {{
    {6, 7, 8, 9, 10, 14, 15, 16},
    {7, 8, 9, 10, 11, 15, 16},
    {8, 9, 10, 12, 13},
    {9, 10, 13},
    {10},
}};

std::string ItemName(const std::string& text, const std::string& colour)
{
    const auto id = TryParseInt(text);
    const auto row = id ? ItemCfgHelper::GetConfig(*id) : nullptr;
    // The name is painted in the colour of its quality, and the surrounding colour follows the
    // bracket so that the rest of the sentence goes on in it. A text that is no number, or no
    // known item's id, is returned unchanged.
    return row ? "(" + RoleQualityColorCfgHelper::Paint(row->name, row->quality) + ")" + colour : text;
}

std::string HeroName(const std::string& text)
{
    // The text is the role's key in the table; one that isn't found there is shown as it came.
    const auto row = CONFIG_role::RoleCfg::GetByKey(text);
    return row ? row->name : text;
}

// How a promotion's time begins.
constexpr int32_t DaysSinceOpening = 1;
constexpr int32_t FromDateToDate = 2;

/// The server's days begin at five in the morning. 0 for what is no date.
int64_t DaysAfterOpening(const std::string& days)
{
    const std::optional<int32_t> count = TryParseInt(days);
    const auto user = GameData::Instance().GetUserDataByDataHolder();
    if (!count || !user)
    {
        return 0;
    }
    // Only the date of the opening counts, not its hour: a server opened on 10 March at 20:00
    // gives 13 March, 5:00 for a count of 3.
    const LocalTime opening = TimeUtil::GetDateByStamp(user->openTime);
    return TimeUtil::GetTimeStamp(
        {.year = opening.year, .month = opening.month, .day = opening.day + *count, .hour = 5});
}

void Publish(std::string_view bytes)
{
    const std::shared_ptr<const MainMsgResponse> message = ProtobufHelper::DeSerialize<MainMsgResponse>(bytes);
    // Bytes that can't be parsed and messages of other types end here, so the listeners below get
    // neither.
    if (!message || (message->type() != MainMsg::PmdMsg && message->type() != MainMsg::GroupCompetitionMsg))
    {
        return;
    }
    GameFramework::AppFacade::Instance().SendMessageCommand("PmdMessage", message);
    UIEventMgr::Raise(PmdMsgEvent::PmdMsgUpdate, message);
    // A competition message goes the common way like the others, and is also added to the guild
    // competition's own list.
    if (message->type() == MainMsg::GroupCompetitionMsg)
    {
        GCompPMDLogic::Instance().AddInfo(message);
    }
}

} // namespace

PmdCfg::Pointer MainMsgHelper::getPmdCfg(int32_t id)
{
    return PmdCfg::GetByKey(std::to_string(id));
}

std::string MainMsgHelper::getPmdInfo(const MainMsgResponse& message, const std::string& colour)
{
    const PmdCfg::Pointer row = getPmdCfg(message.id());
    if (!row)
    {
        // There is no sentence to fill in, so the first text stands for the whole message.
        return message.info1();
    }
    std::array<std::string, 5> texts = {message.info1(), message.info2(), message.info3(), message.info4(),
                                        message.info5()};
    for (size_t i = 0; i < texts.size(); ++i)
    {
        // The text's position and the row's type decide together. For type 9 the first four texts
        // are items and the fifth is escaped; for type 12 just the third is an item; for type 18
        // the second is a hero's key.
        if (std::ranges::find(ItemKinds[i], row->type) != ItemKinds[i].end())
        {
            texts[i] = ItemName(texts[i], colour);
        }
        else if (i == 1 && row->type == HeroDrawn)
        {
            texts[i] = HeroName(texts[i]);
        }
        else if (row->content != "{0}") // else the server wrote all of it
        {
            texts[i] = engine::Label::Escape(texts[i]); // what players are called
        }
    }
    // All five texts are passed every time; the row's content picks the ones it needs by number.
    return FormatText(row->content, texts[0], texts[1], texts[2], texts[3], texts[4]);
}

MainMsgHelper::ClickEvent MainMsgHelper::GetPmdClickEvent(const MainMsgResponse& message)
{
    const PmdCfg::Pointer row = getPmdCfg(message.id());
    // A message without a row counts as 0, which no case matches, so a tap does nothing. The cases
    // pick the texts that their event needs: the first and fourth for a friend, the second for a
    // hero.
    switch (row ? row->id : 0)
    {
    case FriendWanted:
        return {ChatService::AddFriend, {message.info1(), message.info4()}};
    case HeroGained:
        return {ChatService::HeroPreview, {message.info2()}};
    default:
        return {ChatService::None, {}};
    }
}

// --- promotions

std::vector<NoticeCfg::Pointer> MainMsgHelper::getNoticeTypeList(int32_t type)
{
    std::vector<NoticeCfg::Pointer> notices;
    // The type is tested first, so the times of other types' notices aren't parsed. The result
    // keeps the table's order.
    std::ranges::copy_if(NoticeCfg::Values(), std::back_inserter(notices),
                         [type](const auto& notice)
                         { return notice->type == type && PassTimeCheck(*notice) && PassLvCheck(*notice); });
    return notices;
}

bool MainMsgHelper::PassTimeCheck(const Notice& notice)
{
    // The time reads kind:from:to. In 1:0:7 the kind is 1, so the notice runs from five o'clock on
    // the opening day until five o'clock seven days later, both ends included. Any other kind sets
    // no limit, while one of the two known kinds without exactly three parts never passes.
    const std::vector<std::string> time = StringUtils::Split(notice.pushTime, ':');
    const int32_t kind = ParseInt(time.front());
    if (kind != FromDateToDate && kind != DaysSinceOpening)
    {
        return true;
    }
    if (time.size() != 3)
    {
        return false;
    }
    const auto stampOf = [kind](const std::string& text)
    { return kind == FromDateToDate ? ActivityUtil::GetDateTimeByStr(text) : DaysAfterOpening(text); };
    const int64_t from = stampOf(time[1]);
    const int64_t now = TimeUtil::GetServerTime();
    // A start that DaysAfterOpening can't read is 0 and would otherwise count as long past, hence
    // the first test. An end of 0 lies before now and fails by itself.
    return from > 0 && from <= now && now <= stampOf(time[2]);
}

bool MainMsgHelper::PassLvCheck(const Notice& notice)
{
    // The level named in the row is enough by itself.
    return GameData::MainRole()->Level() >= notice.pushLevel;
}

bool MainMsgHelper::PassActiCheck(const Notice& notice)
{
    const NoticeTarget target = NoticeTargetOf(notice);
    // The activity is looked up only for a notice that leads to one; the others pass.
    return target.kind != NoticeTarget::Activity || ActivityMainLogic::CheckSpecifyActivityOpen(target.id);
}

MainMsgHelper::NoticeTarget MainMsgHelper::NoticeTargetOf(const Notice& notice)
{
    const std::vector<std::string> target = StringUtils::Split(notice.gotoType, ':');
    const std::optional<int32_t> kind = TryParseInt(target.front());
    // The target reads kind:id. A kind that is no number equals neither constant, so it ends here
    // too, and the value is read below only when there is one. Everything else gets the default
    // target.
    if (target.size() != 2 || (kind != NoticeTarget::Feature && kind != NoticeTarget::Activity))
    {
        return {};
    }
    return {static_cast<NoticeTarget::Kind>(*kind), target.back()};
}

void NetMsg_MainMsg::Init()
{
    // The bytes are parsed within the call, so the view of them isn't kept. Until Init has run,
    // nothing here listens for main messages.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_MainMsg, [](int32_t, std::string_view bytes) { Publish(bytes); });
}
