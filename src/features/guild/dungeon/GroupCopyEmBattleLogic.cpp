/*
 * Runs the timed lineup before a guild dungeon fight, from opening the window to entering the
 * battle. ShowView prepares the base lineup, stores the level and the bonus, and starts the
 * countdown. BeginBattleCallback leads through the base class to RequestCopyBattle, whose reply
 * goes to EnterBattle or Refuse. m_isBeginning ties these steps together: it blocks a second
 * request and keeps the countdown from closing the window while one is under way.
 */
#include "guild/dungeon/GroupCopyEmBattleLogic.h"

#include "activity/centre/ActivityTimeCD.h"
#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfg.h"
#include "core/CommonConst.h"
#include "core/ScriptOverride.h"
#include "guild/dungeon/GroupCopyBattleHelper.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "net/BaseTask.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

namespace
{

// Texts that can't be decoded are left out, so the result may be shorter than the input; the rest
// keep their order.
template <class Texts>
GroupCopyBattleHelper::Monsters formatMonsterData(const Texts& texts)
{
    GroupCopyBattleHelper::Monsters monsters;
    for (const std::string& text : texts)
    {
        if (const auto monster = DataSynHelper::ToNoOptObj<GroupCopyMonsterSynStruct>(text))
        {
            monsters.push_back(*monster);
        }
    }
    return monsters;
}

} // namespace

void GroupCopyEmBattleLogic::ShowView(const std::shared_ptr<const CopyCfg>& copyCfg, int32_t cdTime, double buff)
{
    SCRIPT_OVERRIDE("GroupCopyEmBattleLogic", "ShowView", copyCfg, cdTime, buff);
    GroupCopyEmBattleLogic& logic = Instance();
    logic.Init(-1);
    logic.m_CopyCfg = copyCfg;
    logic.m_buffValue = buff;
    // An earlier attempt can have left this true, for instance when EnterBattle found no level.
    // RequestCopyBattle would then return at once in the new lineup.
    logic.m_isBeginning = false;
    logic.CountDown(cdTime);
}

void GroupCopyEmBattleLogic::InitData()
{
    SCRIPT_OVERRIDE("GroupCopyEmBattleLogic", "InitData");
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    // Empties the same tip line that CountDown writes the remaining time into.
    m_EmbattleView->SetEmbattleTipInfo({});
    InitDefaultData();
}

void GroupCopyEmBattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("GroupCopyEmBattleLogic", "UpdateRolePanel");
    ListAllRoles();
}

/// It ends with the window.
void GroupCopyEmBattleLogic::CountDown(int32_t seconds)
{
    if (!m_EmbattleView)
    {
        return;
    }
    const auto show = [view = m_EmbattleView](int32_t left)
    { view->SetEmbattleTipInfo(TimeUtil::GetCDTime(left, TimeUtil::eCDTime::Format)); };
    const auto close = []
    {
        // Running out of time must not close the window once a request has been sent; the reply
        // decides what happens then.
        if (!Instance().m_isBeginning)
        {
            Instance().BackCallback();
            UIMsgTips::Show(TextKey::LineupTimeIsOver);
        }
    };
    m_EmbattleView->Owner()->GetOrAdd<ActivityTimeCD>()->ResetCDTime(seconds, show, close);
}

// --- into battle

void GroupCopyEmBattleLogic::BeginBattleCallback()
{
    SCRIPT_OVERRIDE("GroupCopyEmBattleLogic", "BeginBattleCallback");
    if (m_CopyCfg)
    {
        BeginBattleCallback(m_CopyCfg->levelID, [] { Instance().RequestCopyBattle(); }, {});
    }
}

void GroupCopyEmBattleLogic::BeginBattleCallback(int32_t levelId, const std::function<void()>& sureAction,
                                                 const HeroConditionLimit& conditionAction)
{
    SCRIPT_OVERRIDE("GroupCopyEmBattleLogic", "BeginBattleCallback", levelId, sureAction, conditionAction);
    DefaultBeginBattleCallback(sureAction, conditionAction);
}

void GroupCopyEmBattleLogic::RequestCopyBattle()
{
    if (m_isBeginning)
    {
        return;
    }
    // Set before sending, so a second tap during the wait returns above. Refuse clears it, and so
    // does the last callback given to RequestEnterBattle.
    m_isBeginning = true;
    auto request = NetMsg_GroupCopyBattle::getBattleReqMsg(GroupCopyBattle::FIGHT_BEGIN);
    request.set_level(std::to_string(m_CopyCfg->levelID));
    NetMsg_GroupCopyBattle::SendAndReturn(
        std::move(request),
        [](const GroupCopyBattle::GroupCopyBattleComRspMsg& reply)
        { reply.issuccess() ? Instance().EnterBattle(reply) : Instance().Refuse(reply.tipmsg()); },
        [](int32_t code, const std::string& text)
        {
            // A timeout leaves m_isBeginning set, which keeps the player from starting a second
            // request beside the repeated one.
            if (code != NetworkTask::TimeOutCode) // then it is sent again
            {
                Instance().Refuse(text);
            }
        });
}

void GroupCopyEmBattleLogic::Refuse(const std::string& reason)
{
    m_isBeginning = false;
    // A refusal can come without a text; the general network message is shown then.
    UIMsgTips::Show(reason.empty() ? Text(GlobalDefine::GlobalMarcos::NetErrorTip) : reason);
}

void GroupCopyEmBattleLogic::EnterBattle(const GroupCopyBattle::GroupCopyBattleComRspMsg& reply)
{
    if (!m_CopyCfg) // he has logged out meanwhile
    {
        return;
    }
    const std::string level = std::to_string(m_CopyCfg->levelID);
    std::vector<std::string> heroes;
    for (const Role& role : m_SelectList)
    {
        // The battle helper gets the other heroes alone, without the main role.
        if (!GameData::IsMainRole(role->UUID()))
        {
            heroes.push_back(role->UUID());
        }
    }
    // Monsters, level and heroes are captured by value, because the reply is just a reference and
    // begin may run after it is gone.
    const auto begin = [monsters = formatMonsterData(reply.mdata().monsterdata()), level, heroes]
    { GroupCopyBattleHelper::Instance().SetBattleHelper(monsters, level, heroes); };

    BattleDataMgr& battles = BattleDataMgr::Instance();
    battles.SetBattleItem({});
    BattleServer::BattleServerPara parameters;
    parameters.set_copyid(m_CopyCfg->levelID);
    parameters.set_postypekey(GetPositionKey());
    battles.RequestEnterBattle(*m_CopyCfg, GameSceneType::MainCity, parameters, begin,
                               [] { Instance().m_isBeginning = false; });
}

GroupCopyEmBattleLogic::Type GroupCopyEmBattleLogic::GetPositionType() const
{
    return BattleCommon::GroupCopy;
}

std::string GroupCopyEmBattleLogic::GetPositionKey() const
{
    return std::string(EmBattlePositionKey::posGroupCopy);
}
