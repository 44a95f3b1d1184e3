/*
 * Holds the state of the crusade window: which boss, which tab, and the log of fights. Show resets
 * all of it before opening the view, since the view reads it back as it appears. Clicks change the
 * state and then call Refresh, which makes an open view draw itself anew. The log is fetched on
 * demand and kept until the next Show.
 */
#include "randomboss/RBCrusadeLogic.h"

#include "battle/units/MonsterTables.h"
#include "core/ScriptOverride.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "randomboss/NetMsg_RandomBoss.h"
#include "randomboss/RBCrusadeView.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <tuple>

void RBCrusadeLogic::Show(const RandomBossCfg& boss, const std::string& bossServerID)
{
    SCRIPT_OVERRIDE("RBCrusadeLogic", "Show", boss, bossServerID);
    RBCrusadeLogic& logic = Instance();
    logic.m_boss = boss;
    logic.m_bossServerID = bossServerID;
    logic.m_isReward = true;
    logic.m_log.clear();
    UIManager::Instance().ShowView<RBCrusadeView>();
}

RBCrusadeLogic::RewardGroups RBCrusadeLogic::RewardDatas() const
{
    RewardGroups groups;
    const auto add = [&groups](const char* title, std::vector<TagItemInfo> rewards)
    {
        // A kind without rewards gets no heading. The order of the calls below is the order on
        // screen.
        if (!rewards.empty())
        {
            groups.emplace_back(ChineseCfgHelper::Instance().GetString(title), std::move(rewards));
        }
    };
    add("RB_ParticipationAward", RandomBossCfgHelper::GetRewards(m_boss.battleReward));
    add("RB_DiscoveryPackage", RandomBossCfgHelper::GetFindRewards(m_boss.findReward));
    add("RB_FianlBlow", RandomBossCfgHelper::GetRewards(m_boss.killReward));
    return groups;
}

std::string RBCrusadeLogic::BossName() const
{
    const auto monster = MonsterCfgMgr::GetById(m_boss.id);
    // Without a monster row the name is empty, and callers must cope with that.
    return monster ? monster->name : std::string();
}

void RBCrusadeLogic::OnClickRewardEvent()
{
    m_isReward = true;
    Refresh();
}

void RBCrusadeLogic::OnClickCrusadeEvent()
{
    // A log once filled is reused without a request. An empty one is asked for again at each
    // click.
    if (!m_log.empty())
    {
        m_isReward = false;
        Refresh();
        return;
    }
    Refresh(); // the tab stays where it was until the log is there
    NetMsg_RandomBoss::SendCrusadeView(m_bossServerID,
                                       [id = m_bossServerID](const std::vector<std::string>& texts)
                                       {
                                           // Another boss may have been opened while the answer
                                           // was under way; his window must not get this log.
                                           if (Instance().m_bossServerID == id)
                                           {
                                               Instance().SetCrusadeData(texts);
                                           }
                                       });
}

void RBCrusadeLogic::SetCrusadeData(const std::vector<std::string>& texts)
{
    m_log.clear();
    for (const std::string& text : texts)
    {
        // A text that can't be read is left out, so the log never holds a null entry and the view
        // can dereference each.
        if (auto fight = DataSynHelper::ToObject<BattleNewsData>(text))
        {
            m_log.push_back(std::move(fight));
        }
    }
    // False sorts before true and the negated time puts later fights first. Others' fights at 100
    // and 200 and the player's own at 300 come out as 200, 100, 300. Equal times keep the server's
    // order.
    std::ranges::stable_sort(m_log, {},
                             [](const auto& fight)
                             { return std::tuple(GameData::IsMainRole(fight->roleID), -fight->battleTime); });
    m_isReward = false;
    Refresh();
}

void RBCrusadeLogic::Refresh()
{
    // With the window closed there is nothing to draw; the state is read when it next opens.
    if (auto* view = UIManager::Instance().GetView<RBCrusadeView>())
    {
        view->Refresh();
    }
}
