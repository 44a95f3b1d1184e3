/*
 * Opens the details page of one campaign level and turns its buttons into server requests for
 * battles, extra tries and sweeps. The opening methods hand a level to InitView, which stores it,
 * shows the view and sets the battle button. The button callbacks then work on the stored level,
 * so one must have been opened before they run. They pass local checks that tell the player what
 * is lacking before a request goes out. A successful purchase or sweep redraws the page and raises
 * an event, while isSweepOnce and isResweep carry the kind of the last sweep over to a repeat.
 */
#include "campaign/CopyLevelDetailsLogic.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyBuyLevelCfg.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyLevelDetailsView.h"
#include "campaign/CopySweepLogic.h"
#include "core/CommonConst.h"
#include "core/GameMainEvent.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "hero/roster/RoleListLogic.h"
#include "net/DataSynHelper.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/UserTmpGameDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/MsgBoxIgnoreLogic.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/ColorUtils.h"
#include "util/Format.h"

#include <algorithm>

using CONFIG_chineseString::ChineseString;
using CopyService::MsgCopyRequest;
using CopyService::MsgCopyResponse;

namespace
{

// The level id goes both into the request and into its battle data. The count travels as
// battleclearingtime: the number of sweeps for a sweep, 1 for a battle or a purchase.
MsgCopyRequest MakeRequest(int32_t requestType, int32_t levelId, int32_t count)
{
    MsgCopyRequest request;
    request.set_requesttype(requestType);
    request.set_levelid(levelId);
    request.mutable_tagbattledata()->set_levelid(levelId);
    request.mutable_tagbattledata()->set_battleclearingtime(count);
    return request;
}

/// The call gets a reply with this result; what the server refuses changes nothing.
RequestSender::Task SendRequest(const MsgCopyRequest& request, int32_t expectedResult,
                                std::function<void(const MsgCopyResponse&)> onSuccess)
{
    return RequestSender::SendMessage<MsgCopyResponse>(
        MsgDef::MSG_CopyService, request,
        [expectedResult, onSuccess = std::move(onSuccess)](const std::shared_ptr<MsgCopyResponse>& reply)
        {
            // onSuccess takes a reference, so a missing reply has to be stopped here as well as a
            // wrong result.
            if (reply && reply->eresulttype() == expectedResult)
            {
                onSuccess(*reply);
            }
        });
}

std::string RecommendationText(const std::string& key, TextKey byDefault)
{
    // The key NotEnough looks up Recommend_Fight_Power_NotEnough; byDefault supplies the text to
    // fall back on.
    return ChineseString::GetWithDefault("Recommend_Fight_Power_" + key, Text(byDefault));
}

} // namespace

CopyLevelDetailsLogic::CopyLevelDetailsLogic()
{
    // The handlers capture this, so their removal actions are kept in m_listeners, a member that
    // goes away together with the object.
    m_listeners += UIEventMgr::Register(PlayerUpdateEvents::AttrUpdate, [this] { UpdateView(); });
    m_listeners += DataSynHelper::WhenSynced<CopyDataMgr>([this] { UpdateView(); }); // midnight brings new tries
    // A repeat whose answer got lost with the connection must not leave its flag behind, or the
    // next ordinary sweep would be shown as a repeat.
    m_listeners += UIEventMgr::Register(GameMainEvent::Reconnected, [this] { Reset(); });
    m_listeners += UIEventMgr::Register(CopeLevelEvents::ReSweep,
                                        [this]
                                        {
                                            // The flag is set before the callback because
                                            // WhenSwept reads it when the reply arrives. The
                                            // callback runs the usual checks again, and a repeat
                                            // of many sweeps takes its count from the power and
                                            // tries left now, not from the sweep before.
                                            isResweep = true;
                                            isSweepOnce ? SweepOnceCallback() : SweepMoreThanOnceCallback();
                                        });
}

// --- opening

void CopyLevelDetailsLogic::NormalShowView(const Level& level)
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "NormalShowView", level);
    if (level && IsEliteLevelPass(*level))
    {
        Instance().InitView(level, false);
    }
}

void CopyLevelDetailsLogic::DirectShowView(const Level& level, bool needback)
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "DirectShowView", level, needback);
    if (level && IsEliteLevelPass(*level))
    {
        Instance().InitView(level, needback);
    }
}

void CopyLevelDetailsLogic::DirectShowView(int32_t levelId, bool needback,
                                           const std::function<void(ICopyLevelDetailsView*)>& InitCallback)
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "DirectShowView", levelId, needback, InitCallback);
    DirectShowView(CopyCfgHelper::Instance().GetCopyCfg(levelId), needback);
    // This has to follow the opening, since InitView puts the usual action on the battle button
    // and would overwrite a delegate that InitCallback had set earlier.
    if (InitCallback)
    {
        InitCallback(Instance().m_CopyLevelDetailsView.Get());
    }
}

void CopyLevelDetailsLogic::ShowHistoryView()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "ShowHistoryView");
    // Goes through the same check as a first opening. With no level opened yet, NormalShowView
    // gets a null pointer and does nothing.
    NormalShowView(Instance().m_CurrentCopyCfg);
}

bool CopyLevelDetailsLogic::IsEliteLevelPass(const CopyCfg& level)
{
    const bool isPassed = CopyDataMgr::Instance().IsNormalOneWon(level);
    if (!isPassed)
    {
        UIMsgTips::Show(CommonConst::COPY_TIPS_ELITE_NO_OPEN);
    }
    return isPassed;
}

void CopyLevelDetailsLogic::InitView(const Level& level, bool needBack)
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "InitView", level, needBack);
    // Stored before the view is shown, because the view closes itself in OnShowView when it finds
    // no current level.
    m_CurrentCopyCfg = level;
    // The manager gets the filling step as a callback too. It is handed a plain View, hence the
    // cast, and a view of another type is left alone.
    const auto fillAgain = [](View& again)
    {
        if (auto* view = dynamic_cast<CopyLevelDetailsView*>(&again))
        {
            Instance().InitView(*view);
        }
    };
    if (auto* view = UIManager::Instance().ShowView<CopyLevelDetailsView>({.data = needBack}, fillAgain))
    {
        InitView(*view);
    }
}

void CopyLevelDetailsLogic::InitView(CopyLevelDetailsView& view)
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "InitView", &view);
    m_CopyLevelDetailsView = &view;
    view.SetEnterEmbattleDelegate([] { Instance().EnterEmbattleCallback(); }); // another mode may have taken it
    UpdateView();
}

void CopyLevelDetailsLogic::UpdateView()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "UpdateView");
    // Events can arrive before a level was opened or while the page is hidden, so all three
    // conditions are needed. The two label methods called below rely on them and use the level and
    // the view without a test of their own.
    if (m_CurrentCopyCfg && m_CopyLevelDetailsView && m_CopyLevelDetailsView->IsOnShowing())
    {
        m_CopyLevelDetailsView->UpdateView(*m_CurrentCopyCfg, *Record());
        SetSweepXXCountLabel();
        SetPowerConsumeLabelCount();
    }
}

std::shared_ptr<TagCopyLevelRecord> CopyLevelDetailsLogic::Record() const
{
    // The id is read straight from the current level, so callers must make sure that one has been
    // opened.
    return CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(m_CurrentCopyCfg->levelID);
}

void CopyLevelDetailsLogic::SetSweepXXCountLabel()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "SetSweepXXCountLabel");
    const int32_t count = GetCanSweepCount();
    // A count of 0 comes from too little power, no tries left or a level without a power cost, and
    // gives the text for no sweep. A count of 3 gives the other text with 3 filled in.
    m_CopyLevelDetailsView->SetSweepXXCountLabel(
        count < 1 ? Text(CommonConst::COPY_TIPS_NOT_SWEEP)
                  : FormatText(Text(CommonConst::COPY_TIPS_SWEEP_XX_COUNT), {count}));
}

void CopyLevelDetailsLogic::SetPowerConsumeLabelCount()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "SetPowerConsumeLabelCount");
    // Power equal to the cost is enough: with 6 left and a cost of 6 the label is orange, with 5
    // left it is red.
    const bool isEnough = GameData::MainRole()->Power() >= m_CurrentCopyCfg->succSubPower;
    m_CopyLevelDetailsView->SetPowerConsumeLabelCount(isEnough ? StandardColor::vLightOrange : StandardColor::vRed);
}

void CopyLevelDetailsLogic::BackButtonCallback()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "BackButtonCallback");
    if (m_CopyLevelDetailsView)
    {
        m_CopyLevelDetailsView->Close();
    }
}

// --- the battle

void CopyLevelDetailsLogic::EnterEmbattleCallback()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "EnterEmbattleCallback");
    if (!CopyDataMgr::Instance().IsOpenLevel(m_CurrentCopyCfg))
    {
        UIMsgTips::Show(CommonConst::COPY_STAGE_NO_OPEN);
        return;
    }
    // One press enters at most once: either CheckBattlePower returns true and enter runs below, or
    // it returns false and its message box runs enter if the player agrees.
    const auto enter = [] { Instance().requestCopyBattle(); };
    if (CheckCanBattle(1) && CheckBattlePower(*m_CurrentCopyCfg, enter))
    {
        enter();
    }
}

// Tests the power first, then the tries. A refusal may open the purchase question, but its answer
// comes later, so the result is false even then and the player has to press again after buying.
bool CopyLevelDetailsLogic::CheckCanBattle(int32_t count)
{
    const CopyCfg& level = *m_CurrentCopyCfg;
    count = std::max(count, 1);
    // A true result is taken as a lack of power. The cost is multiplied in 64 bits, so large
    // values do not overflow; 6 power for 10 battles asks for 60.
    if (GameUtil::checkEnoughByType(eSpecialItemId::Power, int64_t{level.succSubPower} * count))
    {
        return false;
    }
    if (!CopyDataMgr::IsTimesLimit(level) || CopyDataMgr::Instance().GetCanBattleCount(level.levelID) >= count)
    {
        return true;
    }
    if (CopyDataMgr::IsCanBuyTimes(level))
    {
        BuyBattleCountCallback();
    }
    else
    {
        UIMsgTips::Show(CommonConst::TIPS_COUNT_NOT_ENOUGH);
    }
    return false;
}

bool CopyLevelDetailsLogic::CheckBattlePower(const CopyCfg& level, const std::function<void()>& sureAction)
{
    SCRIPT_OVERRIDE_RESULT("CopyLevelDetailsLogic", "CheckBattlePower", level, sureAction);
    const auto strength = UserTmpGameDataHolder::Instance().get();
    // A level without a recommended power holds nobody back. Missing strength data counts as 0, so
    // the question then appears on a level whose minPower is above 0.
    if (level.recommendedPower < 1 || (strength ? strength->fightingAll : 0) >= level.minPower)
    {
        return true;
    }
    // The method returns false while the box is still open. Yes runs sureAction later, and another
    // answer leads to the role list.
    UIMsgBox* box = UIMsgBox::ShowWithCloseable(
        RecommendationText("NotEnough", TextKey::AskToFightStronger), "", eMsgBoxType::MB_YESNO,
        [sureAction](eMsgBoxType answer) { answer == eMsgBoxType::MB_YES ? sureAction() : RoleListLogic::Show(); });
    if (box)
    {
        box->SetLeftText(RecommendationText("Less_Tip", TextKey::GetStronger));
        box->SetRightText(RecommendationText("Normal_Tip", TextKey::FightAnyway));
    }
    return false;
}

void CopyLevelDetailsLogic::requestCopyBattle() const
{
    const int32_t levelId = m_CurrentCopyCfg->levelID;
    // The level pointer is captured by value, so the battle that starts is the one asked for, even
    // if another level is opened before the reply. The items are handed to BattleDataMgr before
    // RequestEnterBattle, so that they are in place when the battle is entered.
    SendRequest(MakeRequest(CopyService::BATTLE_ITEMS_BACK, levelId, 1), CopyService::ITEM_BACK,
                [level = m_CurrentCopyCfg](const MsgCopyResponse& reply)
                {
                    BattleDataMgr& battles = BattleDataMgr::Instance();
                    battles.SetBattleItem({reply.tagitemlist().begin(), reply.tagitemlist().end()});
                    battles.SetESpecialItemInfo(reply.especialitemidlist());
                    BattleServer::BattleServerPara parameters;
                    parameters.set_copyid(level->levelID);
                    parameters.set_postypekey("copy");
                    battles.RequestEnterBattle(*level, GameSceneType::MainCity, parameters);
                });
}

// --- more battles

void CopyLevelDetailsLogic::BuyBattleCountCallback()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "BuyBattleCountCallback");
    const int32_t bought = Record()->buyCount;
    int32_t most = 0;
    // The price row is found by the number of the coming purchase: after 2 purchases the key is
    // "3". If the privilege allows no further one, the row is not looked up and price is null.
    const auto price = PrivilegeDataMgr::CheckCnt(Privilege::eliteResetCnt, bought, most)
                           ? CopyBuyLevelCfgHelper::Instance().GetCfg(std::to_string(bought + 1))
                           : nullptr;
    if (!price)
    {
        return;
    }
    // The level id is fixed when the question opens, so a late answer still buys for the level
    // that was asked about.
    UIMsgBox::Ask(FormatText(Text(CommonConst::COPY_TIPS_RESET_STAGE_COUNT), {price->needPurse, bought}),
                  [levelId = m_CurrentCopyCfg->levelID]
                  { Instance().RequestBuyLevel(CopyService::BUY_LEVEL, levelId, 1); });
}

void CopyLevelDetailsLogic::RequestBuyLevel(int32_t requestType, int32_t levelId, int32_t count)
{
    SendRequest(MakeRequest(requestType, levelId, count), CopyService::PURCHASE_SUCCESS,
                [](const MsgCopyResponse&)
                {
                    Instance().UpdateView();
                    UIEventMgr::Raise(CopeLevelEvents::StageRemainCountUpdate);
                });
}

// --- sweeps

int32_t CopyLevelDetailsLogic::GetCanSweepCount() const
{
    const CopyCfg& level = *m_CurrentCopyCfg;
    // Guards the division below: a level without a power cost gives 0.
    if (level.succSubPower < 1)
    {
        return 0;
    }
    constexpr int64_t MostAtOnce = 10;
    const int64_t most =
        CopyDataMgr::IsTimesLimit(level) ? CopyDataMgr::Instance().GetCanBattleCount(level.levelID) : MostAtOnce;
    // The smaller of the tries and what the power pays for. With 55 power and a cost of 6 the
    // power allows 9, so 3 tries left give 3, and a level without a limit gives 9. With 100 power
    // that level stops at 10.
    return static_cast<int32_t>(std::min<int64_t>(most, GameData::MainRole()->Power() / level.succSubPower));
}

void CopyLevelDetailsLogic::SweepOnceCallback()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "SweepOnceCallback");
    if (CheckOpen())
    {
        CheckCanSweep(1);
        // Remembered whether or not the checks let the sweep through, so that a ReSweep event
        // repeats the kind the player chose last.
        isSweepOnce = true;
    }
}

void CopyLevelDetailsLogic::SweepMoreThanOnceCallback()
{
    SCRIPT_OVERRIDE("CopyLevelDetailsLogic", "SweepMoreThanOnceCallback");
    // The privilege is tested first; without it CheckOpen is not reached.
    if (PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowTenSweep) && CheckOpen())
    {
        CheckCanSweep(GetCanSweepCount());
        isSweepOnce = false;
    }
}

bool CopyLevelDetailsLogic::CheckOpen()
{
    return OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::COPY_SWEEP, true);
}

// Tests the stars, then power and tries, then decides how the sweep is paid. True means that these
// checks were passed, not that a request was sent: the player may still have the gold question
// before him or lack the gold.
bool CopyLevelDetailsLogic::CheckCanSweep(int32_t count)
{
    if (Record()->passStar < CommonConst::STAR_COUNT)
    {
        UIMsgTips::Show(CommonConst::COPY_TIPS_STAR_NO_ENOUGH);
        return false;
    }
    if (!CheckCanBattle(count))
    {
        return false;
    }
    const int32_t levelId = m_CurrentCopyCfg->levelID;
    // With 10 sweeps and 4 tickets, 6 are missing. With 12 tickets the result is -2, and the
    // tickets pay for all of them.
    const int32_t missing = count - GameData::Instance().GetItemCountByModelId(CommonConst::ITEM_SWEEP_TICKET);
    if (missing <= 0)
    {
        RequestSweep(CopyService::SWEEP_LEVEL_TICKET, levelId, count);
        return true;
    }
    // Gold takes the place of the missing tickets.
    const auto sweep = [levelId, count, missing]
    {
        // The player needs at least one gold for each missing ticket. The test sits inside the
        // lambda, so it uses the amount he has when he agrees, not when the question opened.
        if (GameData::MainRole()->Gold() < missing)
        {
            GameUtil::checkEnoughByType(eSpecialItemId::Gold, count);
            return;
        }
        Instance().RequestSweep(CopyService::SWEEP_LEVEL_DIAMOND, levelId, count);
    };
    // Where the cost is no longer to be shown, the sweep goes ahead without the question.
    if (!CopySweepIgnoreGoldTips::ShowGoldCostView())
    {
        sweep();
        return true;
    }
    const auto question = std::make_shared<MsgBoxIgnoreViewData>();
    question->tips = FormatText(Text(CommonConst::COPY_TIPS_SWEEP_TICKET_NOT_ENOUGH), {missing});
    question->sureAction = sweep;
    question->ignoreAction = CopySweepIgnoreGoldTips::DoNotShowGoldCost;
    MsgBoxIgnoreLogic::Instance().ShowView(question);
    return true;
}

// Uses RequestSender directly instead of SendRequest, because WhenSwept also takes replies without
// success, and a failed request has to clear the resweep flag.
void CopyLevelDetailsLogic::RequestSweep(int32_t requestType, int32_t levelId, int32_t count)
{
    const auto onReply = [levelId](const std::shared_ptr<MsgCopyResponse>& reply)
    {
        if (reply)
        {
            Instance().WhenSwept(*reply, levelId);
        }
    };
    const auto onFailure = [](int32_t code, const std::string& text)
    {
        engine::Log::Error("RequestSweep error, code : {}, errorMsg : {}", code, text);
        Instance().Reset();
    };
    const auto task = RequestSender::SendMessage<MsgCopyResponse>(
        MsgDef::MSG_CopyService, MakeRequest(requestType, levelId, count), onReply, onFailure);
    if (task)
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait; // the result comes first
    }
}

void CopyLevelDetailsLogic::WhenSwept(const MsgCopyResponse& reply, int32_t levelId)
{
    CopySweepLogic::SetESpecialItemInfo(reply.especialitemidlist());
    // UpdateSweep is called for a success alone. Another result gives an empty list, which ends
    // the method before a window opens or the event is raised.
    const CopySweepLogic::Sweeps sweeps =
        reply.eresulttype() == CopyService::SWEEP_SUCCESS ? CopyDataMgr::UpdateSweep(reply) : CopySweepLogic::Sweeps();
    if (sweeps.empty())
    {
        return;
    }
    // The flag is read and cleared in one step, so one repeat replaces one result. Without it,
    // results are added to a sweep window that is already open, or a new one is opened.
    if (std::exchange(isResweep, false))
    {
        CopySweepLogic::ShowViewReSweep(sweeps, levelId);
    }
    else if (UIManager::Instance().IsOnShowing(ViewID::CopySweepView))
    {
        CopySweepLogic::AddSweepData(sweeps, levelId);
    }
    else
    {
        CopySweepLogic::ShowView(sweeps, levelId);
    }
    // Comes after UpdateSweep has taken in the reply, so that the page is drawn from the new
    // state.
    UpdateView();
    UIEventMgr::Raise(CopeLevelEvents::StageRemainCountUpdate);
}
