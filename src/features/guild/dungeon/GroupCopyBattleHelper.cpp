/*
 * Carries a fight in the guild dungeon from its first state to the report. SetBattleHelper keeps
 * the bosses, the level and the heroes, and sums up the bosses' health; at the end the survivors'
 * values are written into those same bosses, which then go to the server. The reply either opens
 * the result with the health before, after and in total, or ends in a message and the way back to
 * the city. SetBattleHelper has to run before the result is handled, because units are matched by
 * id with the bosses it stored.
 */
#include "guild/dungeon/GroupCopyBattleHelper.h"

#include "battle/BattleEvents.h"
#include "battle/hud/UIBattleTips.h"
#include "battle/rules/HurtValue.h"
#include "campaign/CopyCfg.h"
#include "core/CommonConst.h"
#include "core/UIEventMgr.h"
#include "guild/dungeon/GroupCopyExBattleView.h"
#include "guild/dungeon/GroupCopyFoundItemView.h"
#include "guild/dungeon/GroupCopyItemIcons.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "maincity/MainCityOpenWindow.h"
#include "net/BaseTask.h"
#include "net/DataSynHelper.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>
#include <utility>

namespace
{

constexpr float TimeUpSeconds = 2; // in which a picture says so

/// Nobody is left in a battle that is over.
void LeaveAfterReading(const std::string& reason)
{
    const auto leave = [] { MainCityOpenWindow::BackMainSceen({}); };
    // A failure without a text of its own gets the general network message, so the box is never
    // blank for want of a reason.
    const std::string text = reason.empty() ? Text(GlobalDefine::GlobalMarcos::NetErrorTip) : reason;
    // The way back hangs on the box being closed. If Show returns false there is no box to wait
    // for, so the player leaves at once.
    if (!UIMsgBox::Show(text, {}, eMsgBoxType::MB_OK, [leave](eMsgBoxType) { leave(); }))
    {
        leave();
    }
}

} // namespace

// The event carries the type of the level whose time is up, and other types than the guild boss
// are passed over. The registration is kept in a member, so it lasts as long as this helper,
// across fights.
GroupCopyBattleHelper::GroupCopyBattleHelper()
{
    m_registrations += UIEventMgr::Register(BattleEvent::TIME_UP,
                                            [](const ScriptValue& levelType)
                                            {
                                                if (levelType.As<int32_t>() == CopyType::COPY_TYPE_GROUP_BOSS)
                                                {
                                                    UIBattleTips::ShowTimeUp(TimeUpSeconds);
                                                }
                                            });
}

void GroupCopyBattleHelper::SetBattleHelper(Monsters monsterData, std::string id, std::vector<std::string> heros)
{
    m_Data = std::move(monsterData);
    levelID = std::move(id);
    heroList = std::move(heros);
    // Reset first, because the same instance serves one fight after another. Two bosses with 300
    // of 1000 and 500 of 500 give 800 before the fight and 1500 in total.
    beforeHp = totalHp = 0;
    for (const GroupCopyMonsterSynStruct& monster : m_Data)
    {
        beforeHp += static_cast<float>(monster.curHP);
        totalHp += static_cast<float>(monster.totalHP);
    }
}

void GroupCopyBattleHelper::HandleBattleGroupSecretResult(bool /*isWin*/, int32_t /*remainTime*/,
                                                          const std::vector<battle::HurtValue>& hurtData)
{
    // The order matters: the report sends the bosses and the health that this step has just
    // brought up to date.
    processBattleResult(hurtData);
    SendBattleResultMsg();
}

void GroupCopyBattleHelper::processBattleResult(const std::vector<battle::HurtValue>& hurtData)
{
    currentHp = 0;
    for (const battle::HurtValue& unit : hurtData)
    {
        // The list holds units of both sides; the player's own don't count towards what the bosses
        // have left.
        if (unit.m_Camp != ePlayerCamp::Enemy)
        {
            continue;
        }
        // Each enemy adds to the sum, even one that has no record among the stored bosses. If the
        // bosses that began with 300 and 500 end with 0 and 450, this comes to 450.
        currentHp += unit.Hp;
        // Writes back by id, not by position. A boss that isn't in the list keeps the values he
        // had before the fight.
        const auto monster = std::ranges::find(m_Data, unit.roleId, &GroupCopyMonsterSynStruct::id);
        if (monster != m_Data.end())
        {
            monster->curHP = ToInt(unit.Hp);
            monster->curMP = ToInt(unit.Sp);
        }
    }
}

void GroupCopyBattleHelper::SendBattleResultMsg() const
{
    auto request = NetMsg_GroupCopyBattle::getBattleReqMsg(GroupCopyBattle::FIGHT_END);
    request.set_level(levelID);
    auto& monsters = *request.mutable_mdata();
    for (const GroupCopyMonsterSynStruct& monster : m_Data)
    {
        // Each boss travels as a JSON text of his own, with the health and energy from the end of
        // the fight.
        monsters.add_monsterdata(DataSynHelper::ToJson(monster));
    }
    auto& heroes = *request.mutable_heros();
    for (const std::string& hero : heroList)
    {
        heroes.add_id(hero);
    }

    // The values are copied into the callback instead of being read from the helper when the reply
    // comes, since a new SetBattleHelper could have replaced them by then.
    const auto receive = [before = beforeHp, current = currentHp, total = totalHp,
                          level = levelID](const GroupCopyBattle::GroupCopyBattleComRspMsg& reply)
    {
        if (!reply.issuccess())
        {
            return LeaveAfterReading(reply.tipmsg());
        }
        // The drop is passed as a pointer into the reply, or null if the reply has none, so that
        // the result can open without loot.
        GroupCopyExBattleLogic::show(reply.has_dropinfo() ? &reply.dropinfo() : nullptr, before, current, total, level);
        // Needs no has_dropinfo: an unset message field reads as an empty default, and its list of
        // drops is then empty too.
        if (!reply.dropinfo().drop().empty())
        {
            GroupCopyFoundItemLogic::ShowFindItemView(GroupCopyItemIcons::ItemsOf(reply.dropinfo().drop()));
        }
    };
    NetMsg_GroupCopyBattle::SendAndReturn(std::move(request), receive,
                                          [](int32_t code, const std::string& text)
                                          {
                                              // Other failures lead out of the battle as well,
                                              // since no result will follow.
                                              if (code != NetworkTask::TimeOutCode) // then it is sent again
                                              {
                                                  LeaveAfterReading(text);
                                              }
                                          });
}
