/*
 * Runs the exchange of universal souls for one hero's soul stones. The view passes its clicks here
 * and learns of changes through CommonSoulEvents. ShowView stores the hero first, because the
 * stone, the rate and the maximum are worked out from him anew on each call. The picked count is
 * the state between clicks: SetChoice changes it and tells the view, ResetNum changes it silently.
 */
#include "growth/souls/CommonSoulLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "growth/souls/CommonSoulView.h"
#include "hero/RoleCfgHelper.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "protocol/CommonSoulService/CommonSoulService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

using CommonSoulService::CommonSoulRequest;
using CommonSoulService::CommonSoulResponse;

namespace
{

constexpr int32_t MostAtOnce = 99;

void SaySoul(const char* text)
{
    UIMsgTips::Show(ChineseCfgHelper::Instance().GetString(text));
}

} // namespace

void ExchangeRateHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_CommonSoulExchangeRateCfg);
}

int32_t ExchangeRateHelper::GetExchangeRate(int32_t soulStone)
{
    int32_t rate = 0;
    // The loop runs to the end without a break, which is what lets a later row replace an earlier
    // one.
    for (const Pointer& row : Instance().GetAllCfg())
    {
        rate = row->targetSoulItemId == soulStone ? row->exchangeRate : rate;
    }
    return rate;
}

void NetMsg_CommonSoul::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::CommonSoulConfig, DataSynHelper::WrapSynFunc<CommonSoulConfigHolder>());
}

void CommonSoulLogic::ShowView(int32_t heroModelId)
{
    SCRIPT_OVERRIDE("CommonSoulLogic", "ShowView", heroModelId);
    Instance().m_heroModelId = heroModelId;
    // Without this the window would open with a count picked earlier, perhaps for another hero.
    Instance().ResetNum();
    UIManager::Instance().ShowView<CommonSoulView>();
}

int32_t CommonSoulLogic::HeroSoulId() const
{
    return RoleCfgHelper::GetByModelId(m_heroModelId)->soulStoneId;
}

int32_t CommonSoulLogic::CalMaxExhangeCount() const
{
    const int32_t rate = ExchangeRateHelper::GetExchangeRate(HeroSoulId());
    const int32_t owned = GameData::Instance().GetItemCountByModelId(CommonSoulId);
    // A missing rate is 0 and must not be divided by. At a rate of 30, 100 owned souls give 3, and
    // 5000 give 166, cut to 99.
    return rate > 0 ? std::clamp(owned / rate, 0, MostAtOnce) : 0;
}

// Takes the count unchecked. ClickAdd and ClickMax go no higher than the maximum, and ClickMinus
// stops at 0.
void CommonSoulLogic::SetChoice(int32_t count)
{
    m_choiceNum = count;
    UIEventMgr::Raise(CommonSoulEvents::UpdateCount);
}

void CommonSoulLogic::ClickAdd()
{
    // At the cap the click is dropped without a word; the tip below is for a bag that can't pay
    // for one more.
    if (m_choiceNum >= MostAtOnce)
    {
        return;
    }
    m_choiceNum < CalMaxExhangeCount() ? SetChoice(m_choiceNum + 1) : SaySoul("CommonSoul_Max");
}

void CommonSoulLogic::ClickMinus()
{
    if (m_choiceNum > 0)
    {
        SetChoice(m_choiceNum - 1);
    }
}

void CommonSoulLogic::ClickMax()
{
    if (m_choiceNum >= MostAtOnce)
    {
        return;
    }
    // When the maximum is picked already, or is 0, there is nothing to change and the tip is shown
    // instead.
    m_choiceNum < CalMaxExhangeCount() ? SetChoice(CalMaxExhangeCount()) : SaySoul("CommonSoul_Max");
}

void CommonSoulLogic::ClickChange()
{
    m_choiceNum == 0 ? SaySoul("CommonSoul_Zero") : RequestCommonSoulChange();
}

void CommonSoulLogic::RequestCommonSoulChange()
{
    CommonSoulRequest request;
    request.set_requesttype(CommonSoulService::exchange);
    request.set_soulitemid(static_cast<uint32_t>(HeroSoulId()));
    request.set_exchangecount(static_cast<uint32_t>(m_choiceNum));
    RequestSender::SendMessage<CommonSoulResponse>(MsgDef::MSG_COMMON_SOUL, request,
                                                   [](const std::shared_ptr<CommonSoulResponse>& response)
                                                   {
                                                       // The count stays as picked here and after a
                                                       // refusal, so the player can press again.
                                                       if (!response)
                                                       {
                                                           return;
                                                       }
                                                       if (response->resulttype() != CommonSoulService::success)
                                                       {
                                                           UIMsgTips::ShowText(response->tips());
                                                           return;
                                                       }
                                                       // No UpdateCount follows, so the window keeps the
                                                       // old number until its effect ends with UpdateView.
                                                       Instance().ResetNum();
                                                       UIEventMgr::Raise(CommonSoulEvents::ExchangeSucc);
                                                   });
}
