/*
 * Lets a player without a guild join or found one. ShowCreateView asks for recommended guilds and
 * opens the window when they arrive; InitReactiveEvt ties the window's events to handlers that
 * change the shared GroupCreationViewData or send requests. Replies are stored silently with Set,
 * and fireDataUpdate then has the window redraw. Applying and founding both lead to
 * EnterGroupMainView, which opens the hall once the player belongs to a guild.
 */
#include "guild/GroupCreationLogic.h"

#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "guild/GroupCreationView.h"
#include "guild/GroupMainLogic.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupModifyIconView.h"
#include "guild/GroupModifyNameView.h"
#include "guild/NetMsg_GroupBase.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <optional>

using groupproto::GroupPersonalCommonRspMsg;

namespace
{

/// Until the logout.
const FRP::EventStream<GroupCreationViewData>& CreationData()
{
    return DefaultSingletonPool::Get<FRP::EventStream<GroupCreationViewData>>();
}

// Kept apart from the pooled data above, so the choice does not end with that data at logout.
struct ChosenIcon : Singleton<ChosenIcon>
{
    // Empty until setCreateIcon is called; createIcon then falls back to the configured default.
    std::optional<std::string> id;
};

/// Without telling anybody.
template <class T>
void Set(T GroupCreationViewData::*field, T value)
{
    // The stream holds the struct as a whole, so one field is changed in a copy and the others are
    // carried over. As Hold does not notify, several fields can be set before a single redraw.
    GroupCreationViewData data = CreationData().Sample();
    data.*field = std::move(value);
    CreationData().Hold(std::move(data));
}

/// After a request that may have brought the player into a guild. The window sees that by itself.
void EnterWithoutWindow()
{
    // The open window calls EnterGroupMainView from its own sync callback; calling it here too
    // would open the hall twice.
    if (!UIManager::Instance().IsOnShowing(GroupCreationView::Id))
    {
        GroupCreationLogic::EnterGroupMainView();
    }
}

} // namespace

void GroupCreationLogic::ShowCreateView()
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "ShowCreateView");
    // The window opens from the reply, so it has a list to draw from the start. Type and tab are
    // set there as well, because the stream keeps the choices of an earlier visit.
    reqRecommendGroups(groupproto::RANDOM_RECOMMENT,
                       []
                       {
                           // The type is spelled out because the field is an int32_t and the value
                           // an enum: T would be deduced differently from the two arguments and
                           // the call would not compile.
                           Set<int32_t>(&GroupCreationViewData::groupRecommentType, groupproto::RANDOM_RECOMMENT);
                           Set(&GroupCreationViewData::createViewTab, TabType::Join);
                           GroupCreationView::Show(CreationData(), InitReactiveEvt);
                       });
}

void GroupCreationLogic::InitReactiveEvt(GroupCreationView& view)
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "InitReactiveEvt", &view);
    view.OnRandomToggle.Subscribe(RandomCommendHandler);
    view.OnRankToggle.Subscribe(RankCommendHandler);
    view.OnRefreshClick.Subscribe(RefreshHandler);
    view.OnIconClick.Subscribe(ModifyHandler);
    view.OnCreate.Subscribe(CreateGuildHandler);
    view.OnFind.Subscribe(InquiryGuildHandler);
    // The view fires this stream only for a toggle that has been switched on, hence the fixed
    // true.
    view.OnTab.Subscribe([](TabType tab) { ToggleSettingViewTab(true, tab); });
    view.OnApply.Subscribe(ApplyGuildHandler);
}

void GroupCreationLogic::fireDataUpdate()
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "fireDataUpdate");
    // Without an argument the stream passes on the value it holds, so this belongs after the Set
    // calls whose changes are to be drawn.
    CreationData().Fire();
}

// --- joining

void GroupCreationLogic::reqRecommendGroups(int32_t recommentType, const std::function<void()>& whenDone)
{
    auto request = NetMsg_GroupPersonal::getCommonReqMsg(groupproto::GROUP_RECOMMENT_TYPE);
    request.mutable_grouprecommentreq()->set_recommenttype(recommentType);
    NetMsg_GroupPersonal::Send(request,
                               [whenDone](const GroupPersonalCommonRspMsg& reply)
                               {
                                   using Guilds = std::shared_ptr<const groupproto::GroupRecommentRspMsg>;
                                   // The reply is only lent to this callback, so the list is
                                   // copied to the heap; copies of the view data then share it
                                   // through the pointer instead of copying the guilds.
                                   Set(&GroupCreationViewData::recomandList,
                                       Guilds(new groupproto::GroupRecommentRspMsg(reply.grouprecommentrsp())));
                                   // Runs before whenDone, so whatever whenDone sets is not part
                                   // of this redraw.
                                   fireDataUpdate();
                                   if (whenDone)
                                   {
                                       whenDone();
                                   }
                               });
}

void GroupCreationLogic::RandomCommendHandler(bool isOn)
{
    // The toggle that is being switched off may report too; without this check one click could
    // request two lists.
    if (isOn)
    {
        Set<int32_t>(&GroupCreationViewData::groupRecommentType, groupproto::RANDOM_RECOMMENT);
        RefreshHandler();
    }
}

void GroupCreationLogic::RankCommendHandler(bool isOn)
{
    if (isOn)
    {
        Set<int32_t>(&GroupCreationViewData::groupRecommentType, groupproto::RANK_RECOMMENT);
        RefreshHandler();
    }
}

void GroupCreationLogic::RefreshHandler()
{
    // Asks again for the type held in the data, which is why both toggle handlers set it before
    // they come here.
    reqRecommendGroups(CreationData().Sample().groupRecommentType);
}

void GroupCreationLogic::InquiryGuildHandler(const std::string& groupId)
{
    // An empty field is answered on the spot and nothing is sent.
    if (groupId.empty())
    {
        UIMsgTips::ShowText(TextKey::EnterGuildNumber);
        return;
    }
    auto request = NetMsg_GroupPersonal::getCommonReqMsg(groupproto::FIND_GROUP_TYPE);
    request.mutable_findgroupreq()->set_groupid(groupId);
    NetMsg_GroupPersonal::Send(request,
                               [](const GroupPersonalCommonRspMsg& reply)
                               {
                                   UIMsgTips::ShowText(reply.tipmsg());
                                   using Guild = std::shared_ptr<const groupproto::GroupSimpleInfo>;
                                   Set(&GroupCreationViewData::findResult,
                                       Guild(new groupproto::GroupSimpleInfo(reply.findgrouprsp().groupsimpleinfo())));
                                   // Redraws the search panel, which shows the guild just stored
                                   // in findResult.
                                   fireDataUpdate();
                               });
}

void GroupCreationLogic::ApplyGuildHandler(const std::string& groupId)
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "ApplyGuildHandler", groupId);
    if (groupId.empty())
    {
        return;
    }
    auto request = NetMsg_GroupPersonal::getCommonReqMsg(groupproto::APPLY_JOIN_GROUP_TYPE);
    request.mutable_applyjoingroupreq()->set_groupid(groupId);
    NetMsg_GroupPersonal::Send(request,
                               [](const GroupPersonalCommonRspMsg& reply)
                               {
                                   UIMsgTips::ShowText(reply.tipmsg());
                                   // A reply does not mean membership: if the guild still has to
                                   // decide, EnterGroupMainView finds no guild and does nothing.
                                   EnterWithoutWindow();
                               });
}

void GroupCreationLogic::EnterGroupMainView()
{
    // Makes the call harmless after a reply that brought no guild, so callers need not check
    // first.
    if (!UserGroupDataHolder::Instance().hasGroup())
    {
        return;
    }
    GroupMainLogic::ShowGroupView(
        []
        {
            // Closed from the hall's callback and not before the call, so the creation window
            // stays until the hall reports back.
            GroupCreationView::Close();
            if (!GroupMemberDataHolder::Instance().isLeader()) // else he has founded it
            {
                const std::string guild = UserGroupDataHolder::Instance().GetGroupName();
                // The name is escaped because players choose it and the tip would otherwise read
                // markup in it.
                UIMsgTips::Show(FormatText(Text(TextKey::YouAreInGuild), engine::Label::Escape(guild)));
            }
        });
}

// --- founding

void GroupCreationLogic::CreateGuildHandler(const std::string& name)
{
    // Stored before the checks, so the name is still there for the next drawing when founding
    // stops at one of them.
    Set(&GroupCreationViewData::createName, name);
    if (name.empty())
    {
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("GUILD_CREATE_EMPTYNAME"));
        return;
    }
    const auto [currency, price] = GroupCfgHelper::Intance().consumeInfo();
    // A true result ends the founding here and false lets it go on, so read it as a shortfall, not
    // as "enough".
    if (GameUtil::checkEnoughByType(currency, price))
    {
        return;
    }
    auto request = NetMsg_GroupBase::getCommonReqMsg(groupproto::CREATE_GROUP_TYPE);
    request.mutable_creategroupreq()->set_groupname(name);
    request.mutable_creategroupreq()->set_icon(createIcon());
    // Nothing in the reply is read; membership is taken from UserGroupDataHolder.
    NetMsg_GroupBase::Send(request, EnterWithoutWindow);
}

void GroupCreationLogic::setCreateName(const std::string& name)
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "setCreateName", name);
    Set(&GroupCreationViewData::createName, name);
}

void GroupCreationLogic::setCreateIcon(const std::string& iconId)
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "setCreateIcon", iconId);
    // This does not touch the stream, so nothing is redrawn until something else fires it.
    ChosenIcon::Instance().id = iconId;
}

std::string GroupCreationLogic::createIcon()
{
    return ChosenIcon::Instance().id.value_or(GroupBaseCfgHelper::Instance().DefaultIcon());
}

void GroupCreationLogic::ToggleSettingViewTab(bool isOn, TabType tab)
{
    if (isOn)
    {
        Set(&GroupCreationViewData::createViewTab, tab);
        fireDataUpdate();
    }
}

void GroupCreationLogic::showGroupModifyIconView()
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "showGroupModifyIconView");
    // Opened on the same stream as the creation window, as is the window for the name below, so
    // they start from the data held there.
    GroupModifyIconView::Show(CreationData(), GroupModifyIconLogic::InitCreateIconSelectReactiveEvt);
}

void GroupCreationLogic::showGroupModifyNameView()
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "showGroupModifyNameView");
    GroupModifyNameView::Show(CreationData(), GroupModifyNameLogic::InitChangeView);
}
