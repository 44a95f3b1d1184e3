/*
 * Keeps one boss cell in step with the server's message about him. UpdateBossView looks up name
 * and icon in the config table when a different boss arrives and then sets the time, while
 * UpdateBossRemainTime renews the time alone. The two ids remembered on the way are what a press
 * of the button hands to the callback.
 */
#include "pve/battletower/PartBattleTowerBoss.h"

#include "core/GameDebug.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

using BattleTowerServer::IBossInfoMsg;
using CONFIG_battleTower::BattleTowerBossCfg;

COMPONENT_TYPE(PartBattleTowerBoss) {}

void PartBattleTowerBoss::OnWake()
{
    UIUtility::SetClick(*Owner(), "BackBtn",
                        [this]
                        {
                            // The callback is set from outside, so until then a press does
                            // nothing.
                            if (chanllengeBoss)
                            {
                                chanllengeBoss(bossCopyID, bossUUID);
                            }
                        });
}

void PartBattleTowerBoss::UpdateBossView(IBossInfoMsg* boss)
{
    if (!boss)
    {
        return;
    }
    // The table search and the icon load are needed only when the boss's id changes; the time
    // below is set on every call.
    if (boss->bossid() != bossUUID)
    {
        bossUUID = boss->bossid();
        BattleTowerBossCfg::Pointer row;
        for (const auto& each : BattleTowerBossCfg::Values())
        {
            // The loop runs through the whole table, so if several rows bear the same bossId the
            // last one wins.
            row = each->bossId == boss->bosscfgid() ? each : row;
        }
        if (row)
        {
            bossCopyID = row->bossId;
            UIUtility::SetText(*Owner(), "Label", row->bossName);
            GameUtil::LoadHeadIcon(UIUtility::Find(*Owner(), "Icon"), row->bossIcon);
        }
        else
        {
            GameDebug::LogWithFormat(engine::LogKind::Error,
                                     "invalid bossCfgId:{0}, not found in BattleTowerBossCfg.csv", boss->bosscfgid());
        }
    }
    UpdateBossRemainTime(boss);
}

void PartBattleTowerBoss::UpdateBossRemainTime(IBossInfoMsg* boss)
{
    if (boss)
    {
        UIUtility::SetText(*Owner(), "LabelTime",
                           TimeUtil::GetCDTime(boss->bossremaintime()) + Text(TextKey::UntilItLeaves));
    }
}
