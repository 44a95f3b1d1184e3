/*
 * Runs the lineup window for trials and takes the player from there into battle. ShowView stores
 * the record and the level and then opens the window through the base class. The kind of trial
 * decides under which type and key the lineup is kept. On the way to battle RequestCopyBattle
 * first asks the server for the level's items, and only its positive reply leads on to
 * EnterBattle. All of this works on the one instance, so the level and record of the latest
 * ShowView count.
 */
#include "pve/trials/TRIALEmbattleLogic.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/ScriptOverride.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "net/RequestSender.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"
#include "ui/ViewTypes.h"
#include "util/CodeText.h"

#include <utility>

using CopyService::MsgCopyResponse;

void TRIALEmbattleLogic::ShowView(int32_t levelId, const TrialRecord& record)
{
    SCRIPT_OVERRIDE("TRIALEmbattleLogic", "ShowView", levelId, record);
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    if (!level) // a box has said so
    {
        return;
    }
    TRIALEmbattleLogic& logic = Instance();
    // Both members are set before Init, so that whatever asks for the position key from then on
    // finds the record.
    logic.m_trialData = record;
    logic.m_CopyCfg = level; // here too, as a script may update the view in its own way
    logic.Init(level->levelType);
    logic.UpdateView(level);
}

void TRIALEmbattleLogic::UpdateView(std::shared_ptr<const CopyCfg> level)
{
    // The parameter is shared and then moved in, so the level's row stays alive as long as this
    // logic holds it.
    SCRIPT_OVERRIDE("TRIALEmbattleLogic", "UpdateView", level);
    m_CopyCfg = std::move(level);
}

void TRIALEmbattleLogic::InitData()
{
    SCRIPT_OVERRIDE("TRIALEmbattleLogic", "InitData");
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    InitDefaultData();
}

void TRIALEmbattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("TRIALEmbattleLogic", "UpdateRolePanel");
    ListAllRoles();
}

// The type has to go with the key below: a kind added to one switch needs its case in the other,
// or one of them falls back to the base class.
TRIALEmbattleLogic::Type TRIALEmbattleLogic::GetPositionType() const
{
    switch (m_CopyType)
    {
    case CopyType::COPY_TYPE_TRIAL:
        return BattleCommon::Lxsg;
    case CopyType::COPY_TYPE_FORTUNE:
        return BattleCommon::Jbzd;
    case CopyType::COPY_TYPE_CELESTIAL:
        return BattleCommon::Schj;
    default:
        return EmbattleBaseLogic::GetPositionType();
    }
}

std::string TRIALEmbattleLogic::GetPositionKey() const
{
    switch (m_CopyType)
    {
    case CopyType::COPY_TYPE_TRIAL:
        return std::string(EmBattlePositionKey::posTrial);
    case CopyType::COPY_TYPE_FORTUNE:
        return std::string(EmBattlePositionKey::posFortune);
    case CopyType::COPY_TYPE_CELESTIAL:
        // The trial's ID is appended, so that each celestial trial has its own lineup: ID 301
        // gives the key with "301" at the end. The record must not be null for this kind.
        return std::string(EmBattlePositionKey::posCelestrial) + std::to_string(m_trialData->infoid());
    default:
        return EmbattleBaseLogic::GetPositionKey();
    }
}

// --- into battle

void TRIALEmbattleLogic::BeginBattleCallback()
{
    SCRIPT_OVERRIDE("TRIALEmbattleLogic", "BeginBattleCallback");
    // The callback captures nothing and goes through Instance(), so it reads the members as they
    // are when it runs.
    DefaultBeginBattleCallback(m_CopyCfg->levelID, [] { Instance().RequestCopyBattle(); });
}

void TRIALEmbattleLogic::RequestCopyBattle() const
{
    CopyService::MsgCopyRequest request;
    request.set_requesttype(CopyService::BATTLE_ITEMS_BACK);
    request.set_levelid(m_CopyCfg->levelID);
    request.mutable_tagbattledata()->set_levelid(m_CopyCfg->levelID);
    // One battle; sweeps send their number in the same field.
    request.mutable_tagbattledata()->set_battleclearingtime(1);
    const auto onReply = [](const std::shared_ptr<MsgCopyResponse>& reply)
    {
        if (reply && reply->eresulttype() == CopyService::ITEM_BACK)
        {
            // The items are handed over before EnterBattle, so that BattleDataMgr has them when
            // the battle is requested.
            BattleDataMgr::Instance().SetBattleItem({reply->tagitemlist().begin(), reply->tagitemlist().end()});
            BattleDataMgr::Instance().SetESpecialItemInfo(reply->especialitemidlist());
            Instance().EnterBattle();
        }
        else if (reply && reply->eresulttype() == CopyService::NOT_OPEN) // it was midnight
        {
            UIMsgTips::ShowText(TextKey::TrialIsClosedToday);
        }
    };
    RequestSender::SendMessage<MsgCopyResponse>(MsgDef::MSG_CopyService, request, onReply);
}

void TRIALEmbattleLogic::EnterBattle() const
{
    BattleServer::BattleServerPara parameters;
    parameters.set_copyid(m_CopyCfg->levelID);
    // The battle gets the same key under which the lineup is kept, so both mean the same
    // formation.
    parameters.set_postypekey(GetPositionKey());
    // Closing is left to the callback, so the lineup isn't closed here right after the request.
    BattleDataMgr::Instance().RequestEnterBattle(*m_CopyCfg, GameSceneType::MainCity, parameters,
                                                 [] { Instance().Close(); });
}
