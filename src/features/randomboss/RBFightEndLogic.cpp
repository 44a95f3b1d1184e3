/*
 * Settles a fight against a random boss. The battle statistics give the life he has left, which
 * goes to the server, and Show then turns the reward into the figures that the result window
 * reads. RBModulesData tells which boss it was, his life at the start and who fought him, so it
 * must still describe this fight when Show runs. The statistics are read once for the report and
 * again for the window.
 */
#include "randomboss/RBFightEndLogic.h"

#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/MonsterTables.h"
#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/RandomBoss/RandomBoss.pb.h"
#include "randomboss/NetMsg_RandomBoss.h"
#include "randomboss/RBFightEndView.h"
#include "randomboss/RandomBossData.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

namespace
{

/// As others have left him who fought him at the same time. None when he is gone.
std::shared_ptr<RandomBossData> Boss()
{
    return RandomBossDataHolder::Instance().getById(RBModulesData::Instance().BossServerId());
}

bool WasKilledByOther()
{
    // An empty name means that the record knows of no final hit yet, so nobody else is credited.
    const auto boss = Boss();
    return boss && !boss->finalHitRoleName.empty() && boss->finalHitRoleName != GameData::MainRole()->Name();
}

} // namespace

void RBFightEndLogic::EndFight()
{
    const RBModulesData& fight = RBModulesData::Instance();
    const Outcome outcome = GetTotalHurt();
    engine::Log::Info("{}",
                      FormatText(Text(TextKey::CrusadeReport), fight.BossServerId(), outcome.bossLife, outcome.hurt));
    NetMsg_RandomBoss::SendEndbattle(fight.BossServerId(), static_cast<int64_t>(outcome.bossLife), Show);
}

void RBFightEndLogic::Show(const RandomBoss::BattleRewardInfo& reward)
{
    SCRIPT_OVERRIDE("RBFightEndLogic", "Show", reward);
    Instance().SetViewData(reward);
    UIManager::Instance().ShowView<RBFightEndView>();
}

RBFightEndLogic::Outcome RBFightEndLogic::GetTotalHurt()
{
    const RBModulesData& fight = RBModulesData::Instance();
    // A boss of whom the statistics don't tell is as he was.
    Outcome outcome{.hurt = 0, .bossLife = static_cast<float>(fight.BossRemainBlood())};
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    // Without a result the loop has nothing to go through, and the boss keeps the life he began
    // with.
    for (const battle::HurtValue& unit : result ? result->hurtValues : std::vector<battle::HurtValue>())
    {
        // The boss is found by his model id, the player's fighters by their uuid. Units that are
        // neither add nothing.
        if (unit.roleId == fight.BossModelId())
        {
            outcome.bossLife = unit.Hp;
        }
        else if (std::ranges::find(fight.FightHerosID(), unit.uuid) != fight.FightHerosID().end())
        {
            outcome.hurt += unit.value;
        }
    }
    return outcome;
}

void RBFightEndLogic::SetViewData(const RandomBoss::BattleRewardInfo& reward)
{
    const RBModulesData& fight = RBModulesData::Instance();
    const float left = GetTotalHurt().bossLife;
    const auto monster = MonsterCfgMgr::GetById(fight.BossModelId());
    m_currentHurt = static_cast<int64_t>(static_cast<float>(fight.BossRemainBlood()) - left);
    const auto boss = Boss();
    // Others may have hit him meanwhile: with 1200 left here and 900 in the record, 900 is shown.
    // Without a record the fight's own figure stands.
    m_remainBlood = std::min(static_cast<int64_t>(left), boss ? boss->leftHp : INT64_MAX);
    m_isLastBlow = m_remainBlood < 1 && !WasKilledByOther();
    m_totalBlood = monster ? monster->life : 0;
    m_rewardItems.clear();
    for (const RandomBoss::ItemInfo& item : reward.items())
    {
        m_rewardItems.push_back({.itemID = item.itemid(), .itemNum = item.count()});
    }
}
