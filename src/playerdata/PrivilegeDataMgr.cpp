/*
 * Keeps what the server grants the player in nine categories of privilege, and answers whether one
 * is enabled and how far its limit reaches. Each message is split by Take, which stores a
 * category's record and then fires its stream; the checks read those records through Find and take
 * their pop-up texts from the tables through TipsOf. All of it shares one State. Init must come
 * before the first message, as it resets that State and loads the tips; logout empties the records
 * but leaves tips and streams in place.
 */
#include "playerdata/PrivilegeDataMgr.h"

#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "net/MessageMonitor.h"
#include "playerdata/PrivilegeHelperExt.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/ProtobufHelper.h"
#include "tables/AppReview/AppReview.h"
#include "util/Numbers.h"

using CONFIG_AppReview::AppReview;
using CONFIG_Privilege::IPriProHelper;
using CONFIG_Privilege::IPrivilegeProperty;
using Privilege::AllPrivilege;
using Privilege::PrivilegeProperty;

namespace
{

using Name = PrivilegeDataMgr::Name;
using Property = PrivilegeDataMgr::Property;

struct State
{
    // Not owned: InitCfgDic puts in the addresses of the table helpers' singletons. The key is the
    // type of the category's enum, the same by which data finds its records.
    std::map<std::type_index, const IPriProHelper*> tips;
    PrivilegeDataMgr::PrivilegeData data;
    FRP::EventStream<Property> arena, peakArena, pve, group, store, copy, hero, login, general;
};

State& Shared()
{
    static State state;
    return state;
}

/// What the server has said of a privilege. Good as long as its record is.
const Privilege::PrivilegeValue* Find(const Name& name)
{
    // The shared pointer from GetProperty ends with this statement, so it is the map in data that
    // keeps the record alive. Use the result at once, and don't hold it across a new message or
    // Clear.
    return PrivilegeHelperExt::GetPrivilegeValue(Shared().data.GetProperty(name.category).get(), name);
}

// Gives a default row for a privilege that the tables lack, so callers can read its texts without
// a null check.
IPrivilegeProperty TipsOf(const Name& name)
{
    const auto row = PrivilegeDataMgr::GetPrivilegeProperty(name);
    return row ? *row : IPrivilegeProperty();
}

template <class Category>
void Take(bool isThere, const PrivilegeProperty& record, const FRP::EventStream<Property>& stream)
{
    // A category that the message leaves out keeps its earlier record and fires nothing.
    if (isThere)
    {
        // Copied, because the message is released once its handler returns, while the record stays
        // in use. It is stored before the stream fires, so a listener that asks for a value in its
        // handler gets the new one.
        const auto property = std::make_shared<const PrivilegeProperty>(record);
        Shared().data.AddPrivilegeValue<Category>(property);
        stream.Fire(property);
    }
}

} // namespace

void PrivilegeDataMgr::Init()
{
    Shared() = {}; // streams end with the game before, if there was one
    // Has to follow the reset, which empties the tips as well.
    InitCfgDic();
    UIEventMgr::Register(GameMainEvent::OnLogout, Clear);
}

void PrivilegeDataMgr::InitCfgDic()
{
    using namespace CONFIG_Privilege;
    // Each enum type must be the one that names of this category carry and that SynPrivilegeData
    // stores under; otherwise the tips are never found for them.
    AddCFG<Privilege::ArenaPrivilegeNames>(&arenaPrivilegePropertiesHelper::Instance());
    AddCFG<Privilege::PeakArenaPrivilegeNames>(&peakArenaPrivilegePropertiesHelper::Instance());
    AddCFG<Privilege::PvePrivilegeNames>(&PVEPrivilegePropertiesHelper::Instance());
    AddCFG<Privilege::GroupPrivilegeNames>(&groupPrivilegePropertiesHelper::Instance());
    AddCFG<Privilege::StorePrivilegeNames>(&storePrivilegePropertiesHelper::Instance());
    AddCFG<Privilege::CopyPrivilegeNames>(&copyPrivilegePropertiesHelper::Instance());
    AddCFG<Privilege::HeroPrivilegeNames>(&heroPrivilegePropertiesHelper::Instance());
    AddCFG<Privilege::LoginPrivilegeNames>(&loginPrivilegePropertiesHelper::Instance());
    AddCFG<Privilege::GeneralPrivilegeNames>(&generalPrivilegePropertiesHelper::Instance());
}

void PrivilegeDataMgr::AddCFG(std::type_index category, const IPriProHelper* property)
{
    if (property)
    {
        Shared().tips[category] = property;
    }
}

void PrivilegeDataMgr::Clear()
{
    const State& state = Shared();
    for (const auto* stream : {&state.arena, &state.peakArena, &state.pve, &state.group, &state.store, &state.copy,
                               &state.hero, &state.login, &state.general})
    {
        // Null tells listeners that the record is gone. The records are emptied only after all
        // streams have fired, so a listener has to go by this null and not by a query, which would
        // still find the old values.
        stream->Fire(nullptr);
    }
    Shared().data.Clear();
}

// Like the eight below, fires the category's new record after each message that holds one, and
// null on logout.
FRP::IEventStream<Property> PrivilegeDataMgr::arenaData()
{
    return Shared().arena;
}

FRP::IEventStream<Property> PrivilegeDataMgr::peakArenaData()
{
    return Shared().peakArena;
}

FRP::IEventStream<Property> PrivilegeDataMgr::pveData()
{
    return Shared().pve;
}

FRP::IEventStream<Property> PrivilegeDataMgr::groupData()
{
    return Shared().group;
}

FRP::IEventStream<Property> PrivilegeDataMgr::storeData()
{
    return Shared().store;
}

FRP::IEventStream<Property> PrivilegeDataMgr::copyData()
{
    return Shared().copy;
}

FRP::IEventStream<Property> PrivilegeDataMgr::heroData()
{
    return Shared().hero;
}

FRP::IEventStream<Property> PrivilegeDataMgr::loginData()
{
    return Shared().login;
}

FRP::IEventStream<Property> PrivilegeDataMgr::generalData()
{
    return Shared().general;
}

std::shared_ptr<const IPrivilegeProperty> PrivilegeDataMgr::GetPrivilegeProperty(const Name& enumVal)
{
    // Null when no table was added for the category; otherwise the answer is the table's own.
    const auto tips = Shared().tips.find(enumVal.category);
    return tips != Shared().tips.end() ? tips->second->get(enumVal) : nullptr;
}

int32_t PrivilegeDataMgr::GetIntVal(const Name& enumVal, bool& isPrivilegeEnable, int32_t defaultVal, bool isShowMsgBox)
{
    std::string chargeType;
    return GetIntVal(enumVal, isPrivilegeEnable, chargeType, defaultVal, isShowMsgBox);
}

int32_t PrivilegeDataMgr::GetIntVal(const Name& enumVal, bool& isPrivilegeEnable, std::string& chargeTypeStr,
                                    int32_t defaultVal, bool isShowMsgBox)
{
    const bool hasCome = Shared().data.GetProperty(enumVal.category) != nullptr;
    const Privilege::PrivilegeValue* entry = Find(enumVal);
    // An entry's own value comes first. If the category has come without this entry, defaultVal
    // stands in; if it hasn't come at all, the result is 0 whatever the default. With defaultVal 5
    // and no entry, that is 5 and enabled in the one case, 0 and disabled in the other.
    const int32_t result = entry ? ParseInt(entry->value()) : hasCome ? defaultVal : 0;
    chargeTypeStr = entry ? entry->chargetype() : std::string();
    isPrivilegeEnable = result > 0;
    if (!isPrivilegeEnable && isShowMsgBox)
    {
        // This is the plain tip even when the entry has a charge type; the caller gets that type
        // in chargeTypeStr and can make an offer of it.
        PrivilegeHelperExt::ShowReachLimitPrivilegeTip(TipsOf(enumVal).enableTip);
    }
    return result;
}

bool PrivilegeDataMgr::CheckCnt(const Name& enumVal, int32_t curNum, int32_t& maxNum, bool isShowMsgBox)
{
    maxNum = 0;
    // While VIP is closed no limit applies, and maxNum stays 0. A caller that gets true must
    // therefore not take maxNum for the real limit.
    if (!AppReview::GetVipOpenState())
    {
        return true;
    }
    const IPrivilegeProperty tips = TipsOf(enumVal);
    const Privilege::PrivilegeValue* entry = Find(enumVal);
    if (!entry)
    {
        // Without an entry the limit is 0, which CheckTimes always refuses, and the empty charge
        // type makes it show nomoreTip.
        return CheckTimes(curNum, 0, {}, {}, {}, tips.nomoreTip, isShowMsgBox);
    }
    maxNum = ParseInt(entry->value());
    return CheckTimes(curNum, maxNum, entry->chargetype(), tips.enableTip, tips.buyTip, tips.nomoreTip, isShowMsgBox);
}

bool PrivilegeDataMgr::CheckCntByLeftCnt(const Name& enumVal, int32_t leftCnt, int32_t& maxNum, bool isShowMsgBox)
{
    // With uses left there is nothing to look up, and maxNum is set to 0, not to the limit.
    if (leftCnt >= 1)
    {
        maxNum = 0;
        return true;
    }
    const Privilege::PrivilegeValue* entry = Find(enumVal);
    // Turns uses left back into uses made, which is what CheckCnt counts in: a limit of 5 with 0
    // left gives 5, and 5 < 5 is refused. The call is still needed then, for the tip, for maxNum
    // and for the case that VIP is closed.
    return CheckCnt(enumVal, (entry ? ParseInt(entry->value()) : 0) - leftCnt, maxNum, isShowMsgBox);
}

bool PrivilegeDataMgr::CheckCanUseTime(const Name& enumVal, int32_t curNum, int32_t planToUseNum, int32_t& maxNum,
                                       bool isShowMsgBox)
{
    const Privilege::PrivilegeValue* entry = Find(enumVal);
    const int32_t limit = entry ? ParseInt(entry->value()) : 0;
    // A plan may use up the limit exactly: with a limit of 5 and 3 used, 2 more pass, as 5 - 3 >=
    // 2. CheckCnt alone would see 5 < 5 and refuse them, so this test has to come first.
    if (entry && limit - curNum >= planToUseNum && AppReview::GetVipOpenState())
    {
        maxNum = limit;
        return true;
    }
    // What gets here is allowed only while VIP is closed. Otherwise it is refused with the fitting
    // tip, as 3 + 3 = 6 is against a limit of 5.
    return CheckCnt(enumVal, curNum + planToUseNum, maxNum, isShowMsgBox);
}

bool PrivilegeDataMgr::CheckTimes(int32_t curNum, int32_t maxNum, const std::string& chargeType,
                                  const std::string& enableTip, const std::string& improveTip,
                                  const std::string& nomoreTip, bool isShowMsgBox)
{
    // curNum counts the uses already made, so a limit of 3 lets 0, 1 and 2 through and stops at 3.
    // A limit of 0 or less lets nothing through.
    if (maxNum > 0 && curNum < maxNum)
    {
        return true;
    }
    // Without a charge type there is nothing to offer the player, so he only hears that the limit
    // is reached. With one, the tip speaks of enabling when he has no uses at all, and of
    // improving when he has used up those he had.
    if (isShowMsgBox && chargeType.empty())
    {
        PrivilegeHelperExt::ShowReachLimitPrivilegeTip(nomoreTip);
    }
    else if (isShowMsgBox)
    {
        PrivilegeHelperExt::ShowEnableorImprovePrivilegeTip(maxNum <= 0 ? enableTip : improveTip, chargeType);
    }
    return false;
}

bool PrivilegeDataMgr::CheckIsEnable(const Name& enumVal, bool isShowMsg)
{
    if (!AppReview::GetVipOpenState())
    {
        return true;
    }
    const Privilege::PrivilegeValue* entry = Find(enumVal);
    // A missing entry and a value that doesn't read as a boolean both count as closed.
    const bool isOpen = entry && TryParseBool(entry->value()).value_or(false);
    if (!isOpen && isShowMsg)
    {
        const std::string tip = TipsOf(enumVal).enableTip;
        // Only an entry has a charge type to offer; without one the same text is shown as a plain
        // tip.
        entry ? PrivilegeHelperExt::ShowEnableorImprovePrivilegeTip(tip, entry->chargetype())
              : PrivilegeHelperExt::ShowReachLimitPrivilegeTip(tip);
    }
    return isOpen;
}

Property PrivilegeDataMgr::PrivilegeData::GetProperty(std::type_index category) const
{
    const auto found = m_priDic.find(category);
    return found != m_priDic.end() ? found->second : nullptr;
}

void PrivilegeDataMgr::NetMsg_Privilege::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_PRIVILEGE, &SynPrivilegeData);
}

void PrivilegeDataMgr::NetMsg_Privilege::SynPrivilegeData(int32_t, std::string_view MsgData)
{
    const std::shared_ptr<AllPrivilege> all = ProtobufHelper::DeSerialize<AllPrivilege>(MsgData);
    // A message that can't be read is logged and changes nothing, so the earlier records stay in
    // force.
    if (!all)
    {
        return GameDebug::LogError("Privilege DeSerialize fail");
    }
    const State& state = Shared();
    // Type, field and stream on each line must belong to the same category. A wrong type would
    // store the record where Find doesn't look for it, and a wrong stream would hand it to another
    // category's listeners.
    Take<Privilege::ArenaPrivilegeNames>(all->has_arena(), all->arena(), state.arena);
    Take<Privilege::PeakArenaPrivilegeNames>(all->has_peakarena(), all->peakarena(), state.peakArena);
    Take<Privilege::PvePrivilegeNames>(all->has_pve(), all->pve(), state.pve);
    Take<Privilege::GroupPrivilegeNames>(all->has_group(), all->group(), state.group);
    Take<Privilege::StorePrivilegeNames>(all->has_store(), all->store(), state.store);
    Take<Privilege::CopyPrivilegeNames>(all->has_copy(), all->copy(), state.copy);
    Take<Privilege::HeroPrivilegeNames>(all->has_hero(), all->hero(), state.hero);
    Take<Privilege::LoginPrivilegeNames>(all->has_login(), all->login(), state.login);
    Take<Privilege::GeneralPrivilegeNames>(all->has_general(), all->general(), state.general);
}
