/*
 * Carries a fight from the request to the report and the end window. ApplyEnterBattle asks the
 * server, EnterBattle fills BattleDataMgr from the reply, HandlerServerBC notes how the boss came
 * to his end, and ApplyExistBattle reports and shows it. The server's news can arrive before the
 * battle runs, so m_isFighting and m_isCalledOff may be set in either order, and Settle acts once
 * both are.
 */
#include "worldboss/WBFightHelper.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyCfg.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "playerdata/GameData.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "ui/UIMsgTips.h"
#include "ui/ViewTypes.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightEndView.h"
#include "worldboss/WBTables.h"

#include <algorithm>

using BattleEnums::eBattleStatus;

// --- into battle

void WBFightHelper::ApplyEnterBattle(const std::vector<std::string>& heroIds, const Level& level,
                                     const std::function<void()>& onEntered)
{
    SCRIPT_OVERRIDE("WBFightHelper", "ApplyEnterBattle", heroIds, level, onEntered);
    endType = WBFightEndType::None;
    // Set before the reply is there, so that HandlerServerBC already listens. News that comes in
    // between sets endType, and EnterBattle then refuses to begin.
    inBattle = true;
    m_isFighting = m_isCalledOff = false;
    const auto begin = [level, onEntered](const WorldBoss::CommonRspMsg& reply)
    {
        WBFightHelper& helper = Instance();
        helper.EnterBattle(reply.fightbeginrep(), level);
        // EnterBattle leaves inBattle false when it gives up, and the caller then hears nothing.
        if (helper.inBattle && onEntered)
        {
            onEntered();
        }
    };
    NetMsg_WorldBoss::Send(NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::FightBegin), begin,
                           [] { Instance().inBattle = false; });
}

void WBFightHelper::EnterBattle(const WorldBoss::FightBeginRep& armies, const Level& level)
{
    inBattle = false; // unless all is there
    if (endType != WBFightEndType::None)
    {
        UIMsgTips::Show(TextKey::EventIsOver);
        return;
    }
    const auto boss = ArmyInfo::fromJson(armies.bossarmy());
    const auto own = ArmyInfo::fromJson(armies.selfarmy());
    // Each link is tested because the id and the life are read through it below.
    const bool hasBoss = boss && boss->player && boss->player->roleBaseInfo && boss->player->curAttrData;
    if (!hasBoss || !own)
    {
        GameDebug::Log(FormatText("世界boss请求进入战斗，boss数据为空：{0}...角色数据为空:{1}..", !hasBoss, !own));
        return;
    }
    // Both are kept for GetTotalHurt: the id finds the boss among the results, and the life is
    // what his remaining life is subtracted from.
    bossID = boss->player->roleBaseInfo->id;
    beforeFightHp = boss->player->curAttrData->curLife;

    BattleDataMgr& battles = BattleDataMgr::Instance();
    battles.SetBattleItem({});
    battles.ClearESpecialItemInfo();
    battles.SetBattleData(*level, 0);
    battles.SetBattleMonsterData(boss);
    battles.SetBattleRoleData(own);
    inBattle = true;
    // Registered before battles.EnterBattle, so that IN_BATTLE can't pass unheard.
    BattleEventRegisterControl& events = Battle::Current().events;
    events.Register(BattleEvent::IN_BATTLE,
                    []
                    {
                        Instance().m_isFighting = true;
                        // If the boss met his end during loading, this call finds m_isCalledOff
                        // set and ends the fight at once.
                        Instance().Settle();
                    });
    events.Register(eBattleStatus::BattleEnd, [] { Instance().inBattle = false; }); // he may break it off
    battles.EnterBattle(level->levelID, GameSceneType::WorldBoss);
}

// --- its end

void WBFightHelper::HandlerServerBC(const WBBroatCastData& news)
{
    SCRIPT_OVERRIDE("WBFightHelper", "HandlerServerBC", news);
    if (!inBattle)
    {
        return;
    }
    // The player himself is tested first, because killBossRole is filled in that case too.
    // bossLeave counts only when nobody dealt a last blow.
    if (GameData::IsMainRole(news.killBossRole))
    {
        endType = WBFightEndType::KillBoss;
    }
    else if (!news.killBossRole.empty())
    {
        endType = WBFightEndType::OtherKillBoss;
        killBossRoleName = news.killBossRoleName;
    }
    else if (news.bossLeave)
    {
        endType = WBFightEndType::ActivityOver;
    }
    GameDebug::Log("世界boss收到结束通知，类型：" + std::string(EnumName(endType)));
    m_isCalledOff = true;
    Settle();
}

void WBFightHelper::Settle() const
{
    if (m_isFighting && m_isCalledOff)
    {
        // Settled as Lose whatever the reason; the real one stays in endType for the end window.
        UIEventMgr::Raise(eBattleStatus::ImmedSettle, eBattleStatus::Lose);
    }
}

void WBFightHelper::ApplyExistBattle(bool isWin, int32_t restTime)
{
    SCRIPT_OVERRIDE("WBFightHelper", "ApplyExistBattle", isWin, restTime);
    // From here on HandlerServerBC ignores news, so a kill that is announced later no longer
    // changes endType.
    inBattle = false;
    int64_t life = 0;
    const int64_t damage = GetTotalHurt(life);
    GameDebug::Log(FormatText(Text(TextKey::WorldBossReport), life, damage));
    NetMsg_WorldBoss::Report(NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::FightEnd),
                             [restTime] { Instance().ShowEnd(restTime); });
}

void WBFightHelper::ShowEnd(int32_t restTime)
{
    if (restTime == 0)
    {
        endType = WBFightEndType::BattleTimeUp;
    }
    else if (endType == WBFightEndType::None)
    {
        // There was time left and no news had set a type, so the player's side must have fallen.
        endType = WBFightEndType::BeKilled;
    }
    WBFightEndLogic::Instance().Show(endType, killBossRoleName);
}

int64_t WBFightHelper::GetTotalHurt(int64_t& life) const
{
    // With 5000 before the fight and 4200 in the results, life becomes 4200 and the damage 800.
    // Without results, or without the boss among them, life stays 5000 and the damage is 0.
    life = beforeFightHp;
    if (const auto& result = BattleResultLogicMgr::Instance().clearingData())
    {
        const auto boss = std::ranges::find(result->hurtValues, bossID, &battle::HurtValue::uuid);
        life = boss == result->hurtValues.end() ? life : ToInt<int64_t>(boss->Hp);
    }
    return beforeFightHp - life;
}

// --- what others ask

int32_t WBFightHelper::GetReliveCost()
{
    const auto user = WBUserDataHolder::Instance().Get();
    // Without a record of the player the price is that of the first revival.
    return WBSettingCfgHelper::Settings().CdCost(user ? user->cdBuyCount : 0);
}

std::string WBFightHelper::GetPveTips()
{
    const auto boss = WBDataHolder::Instance().Get();
    // A missing boss and a missing row give the same text, but only the missing row is logged, as
    // the boss may simply not have been announced yet.
    if (!boss || !WBCfgHelper::Instance().GetCfg(boss->wbcfgId))
    {
        if (boss)
        {
            GameDebug::LogError("世界boss无法获取目标配置，配置id:" + boss->wbcfgId);
        }
        return Text(TextKey::ComingSoon);
    }
    const auto tip = [](TextKey key, int64_t time) { return Text(key) + TimeUtil::GetTimeStrInDay(time); };
    switch (boss->state)
    {
    case WBState::NewBoss:
    case WBState::PreStart:
        return tip(TextKey::BossOpeningTime, boss->preStartTime);
    case WBState::FightStart:
        return tip(TextKey::BossEndingTime, boss->endTime);
    case WBState::SendAward:
    case WBState::Finish:
        return tip(TextKey::BossLeavingTime, boss->finishTime);
    default:
        // FightEnd ends up here and gets an empty text.
        return {};
    }
}
