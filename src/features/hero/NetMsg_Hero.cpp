/*
 * Sends the player's hero requests and takes in what the server pushes about heroes. Requests go
 * through Send, which shows a tip for a refusal and calls the given function otherwise; UseMaxExp
 * handles its answer itself. Init has to run before pushes can arrive here: it ties two messages
 * to handlers and each kind of synchronised data to its holder. The same response type serves for
 * answers and pushes, so the meaning of a result depends on the message that carried it.
 */
#include "hero/NetMsg_Hero.h"

#include "growth/levels/FastUpgradeLogic.h"
#include "growth/levels/HeroExpConsumeLogic.h"
#include "hero/RoleMgr.h"
#include "hero/panel/RoleLogic.h"
#include "hero/roster/RoleListLogic.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/HeroFettersDataHolder.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/InlayDataHolder.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/MagicDataHolder.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/UserHolders.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/HeroService/HeroService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

using DataSynHelper::WrapSynFunc;
using HeroService::MsgHeroRequest;
using HeroService::MsgHeroResponse;

namespace
{

/// What a result says to the player; empty for successes.
std::string TipOf(int32_t result)
{
    // Results without a case here give no tip, and Accept then lets them through like successes. A
    // caller that needs a real success has to compare with SUCCESS itself, as UseExp does.
    switch (result)
    {
    case HeroService::LOW_VIP:
        return ChineseCfgHelper::Instance().GetString("VIP_NOT_ENOUGH");
    case HeroService::NOT_ENOUGH_COIN:
        return Text(TextKey::NotEnoughCoins);
    case HeroService::LOW_LEVEL:
        return Text(TextKey::LevelTooLow);
    case HeroService::NOT_ENOUGH_SOULSTONE:
        return Text(TextKey::NotEnoughSoulStones);
    case HeroService::NOT_ENOUGH_GOLD:
        return Text(TextKey::NotEnoughGold);
    case HeroService::LOW_EXP:
        return Text(TextKey::NotEnoughExperience);
    case HeroService::HERO_NOT_EXIST:
        return Text(TextKey::HeroIsMissing);
    case HeroService::DATA_ERROR:
        return Text(TextKey::DataIsWrong);
    case HeroService::HERO_EXP_FULL:
        return Text(TextKey::HeroExperienceIsFull);
    case HeroService::EXP_ITEM_NOT_EXIST:
        return Text(TextKey::ItemIsMissing);
    default:
        return {};
    }
}

/// Tells the player why not, if so.
bool Accept(const MsgHeroResponse& response)
{
    // The tip doubles as the verdict: having something to say means that the request was refused.
    const std::string tip = TipOf(response.eheroresulttype());
    if (!tip.empty())
    {
        UIMsgTips::Show(tip);
    }
    return tip.empty();
}

RequestSender::Task Send(const MsgHeroRequest& request, std::function<void(const MsgHeroResponse&)> whenDone)
{
    // whenDone moves into the handler, which keeps it alive after this function has returned. It
    // isn't called for a missing answer or a refused one.
    return RequestSender::SendMessage<MsgHeroResponse>(
        MsgDef::MSG_Hero, request,
        [whenDone = std::move(whenDone)](const std::shared_ptr<MsgHeroResponse>& response)
        {
            if (response && Accept(*response))
            {
                whenDone(*response);
            }
        });
}

/// Pop-ups that are queued wait until the success has been shown.
void SendBeforePopups(const MsgHeroRequest& request, std::function<void(const MsgHeroResponse&)> whenDone)
{
    // The mark goes on the task, so there is nothing to mark if sending gave none.
    if (const auto task = Send(request, std::move(whenDone)))
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait;
    }
}

MsgHeroRequest Request(HeroService::eHeroType type)
{
    // Sets just the type; the caller adds the fields that its kind of request needs.
    MsgHeroRequest request;
    request.set_herotype(type);
    return request;
}

void OnMsgStrenData(int32_t, std::string_view message)
{
    // The comparison relies on the numeric order of the results, so a new one in the protocol may
    // fall on either side of NOT_ENOUGH_GOLD. Accept has to come last, because it shows a tip:
    // asked earlier, it would also tell the player of results that are to be ignored here.
    const auto push = ProtobufHelper::DeSerialize<MsgHeroResponse>(message);
    // What isn't about means or level concerns only who has asked.
    if (!push || push->eheroresulttype() > HeroService::NOT_ENOUGH_GOLD || !Accept(*push))
    {
        return;
    }
    // Each accepted push refreshes the list, but only a quality upgrade has the red marks worked
    // out again first.
    if (push->eventtype() == HeroService::UPGRADE_QUALITY)
    {
        RoleMgr::Instance().updateShowRed();
    }
    RoleListLogic::RefreshList();
}

void OnMsgHeroData(int32_t, std::string_view message)
{
    const auto push = ProtobufHelper::DeSerialize<MsgHeroResponse>(message);
    // In this message the result field says what kind of push it is. UPDATE_HERO is no refusal, so
    // Accept isn't asked.
    if (push && push->eheroresulttype() == HeroService::UPDATE_HERO)
    {
        RoleMgr::Instance().AddBeforeId(push->moderid());
    }
}

} // namespace

void NetMsg_Hero::Init()
{
    // MSG_Hero is also the id under which the requests below go out.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_Hero, OnMsgStrenData);
    MessageMonitor::AddMessageEvent(MsgDef::MSG_SEND_HERO_INFO, OnMsgHeroData);
    // The template argument decides which holder takes the data. The text that some lines add
    // doesn't: INLAY_ITEM goes to InlayDataHolder although its text begins with EquipDataHolder.
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_HEROS, WrapSynFunc<UserHerosDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ROLE_BASE_ITEM, WrapSynFunc<RoleBaseDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ROLE_ATTR_ITEM, WrapSynFunc<RoleAttrDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::EQUIP_ITEM, WrapSynFunc<EquipDataHolder>(), "EquipDataHolder[SynEquipItem]");
    NetMsg_Data_Syn::AddDataSyn(DataSyn::INLAY_ITEM, WrapSynFunc<InlayDataHolder>(), "EquipDataHolder[SynInlayItem]");
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_MAGIC, WrapSynFunc<MagicDataHolder>(), "MagicDataHolder[SynItemData]");
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SKILL_ITEM, WrapSynFunc<SkillItemHolder>(), "SkillItemHolder[SynSkillItem]");
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_ITEM_BAG, WrapSynFunc<ItemBagDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::HERO_FETTERS, WrapSynFunc<HeroFettersDataHolder>(),
                                "HeroFettersDataHolder[SynHeroFettersData]");
    NetMsg_Data_Syn::AddDataSyn(DataSyn::EmbattleInfo, WrapSynFunc<EmbattlePositionDataHolder>());
}

// Shows the hero that the answer names, not the id that was asked for. The empty function at the
// end means that nothing is to follow from here.
void NetMsg_Hero::SendSummonHero(const std::string& heroModelId)
{
    MsgHeroRequest request = Request(HeroService::SUMMON_HERO);
    request.set_heromodelid(heroModelId);
    SendBeforePopups(request, [](const MsgHeroResponse& response)
                     { PlayerHooks::Instance().showGainedHero(response.moderid(), true, [] {}); });
}

// Names the hero by heroid, where summoning uses heromodelid. The answer's content isn't used;
// that it was accepted is enough.
void NetMsg_Hero::SendUpgradeStar(const std::string& heroId)
{
    MsgHeroRequest request = Request(HeroService::EVOLUTION_HERO);
    request.set_heroid(heroId);
    SendBeforePopups(request, [](const MsgHeroResponse&) { RoleLogic::SuccessEvolution(); });
}

// Uses plain Send, so queued pop-ups aren't told to wait for the answer.
void NetMsg_Hero::UseExp(const std::string& heroId, int32_t item, int32_t count, bool isAddBtnUse)
{
    MsgHeroRequest request = Request(HeroService::USE_EXP);
    request.set_heroid(heroId);
    request.set_isaddbtnuse(isAddBtnUse);
    // The reference points into the request, so the setters fill the entry that was just added.
    // The list could hold more, but one call sends one item with its count.
    HeroService::TagUseItem& used = *request.add_taguseitem();
    used.set_soltid(item);
    used.set_number(count);
    Send(request,
         [](const MsgHeroResponse& response)
         {
             // Accept has passed whatever has no tip, so success is checked once more before the
             // two screens react.
             if (response.eheroresulttype() == HeroService::SUCCESS)
             {
                 HeroExpConsumeLogic::ResponseSuccessUseExp(response.moderid());
                 FastUpgradeLogic::ResponseSuccessUseExp();
             }
         });
}

// Goes round Send because a full hero gets a different text here than TipOf would give. Results
// other than the two handled below bring no tip.
void NetMsg_Hero::UseMaxExp(const std::string& heroId)
{
    MsgHeroRequest request = Request(HeroService::USE_EXP_MAX);
    request.set_heroid(heroId);
    const auto handle = [](const std::shared_ptr<MsgHeroResponse>& response)
    {
        if (!response)
        {
            return;
        }
        if (response->eheroresulttype() == HeroService::HERO_EXP_FULL)
        {
            // The answer to a hero who can't take more; the upgrade screen isn't refreshed then.
            UIMsgTips::Show(TextKey::ExperienceIsFull);
        }
        else if (response->eheroresulttype() == HeroService::SUCCESS &&
                 response->eventtype() == HeroService::USE_EXP_MAX)
        {
            // Needs the event type as well as success, since maxuseexp is read as the result of
            // this kind of request.
            FastUpgradeLogic::RefreshFastUpdate(response->maxuseexp());
        }
    };
    RequestSender::SendMessage<MsgHeroResponse>(MsgDef::MSG_Hero, request, handle);
}
