/*
 * Puts the known random bosses in order for the list, and starts a fight or an invitation for one
 * of them. The records live in RandomBossDataHolder; the requests here ask the server first and
 * show or redraw the list when the answer comes. A fight goes through three steps: the boss is
 * noted in RBModulesData, the embattle message is sent, and its callback enters the battle with
 * what was noted.
 */
#include "randomboss/RBMainLogic.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "randomboss/NetMsg_RandomBoss.h"
#include "randomboss/RBMainView.h"
#include "randomboss/RBRecommendLogic.h"
#include "social/friends/Invitee.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/Numbers.h"

#include <algorithm>
#include <tuple>

namespace
{

constexpr const char* CampaignLineup = "copy";

/// The player's own ones come first, those alive before the others. Of those that others have found, the dead ones do.
/// Then the one with the least life, or the one who goes first.
auto PlaceOf(const RBBossInfo& boss)
{
    const RandomBossData& data = *boss.bossHolderData;
    const bool isOwn = GameData::IsMainRole(data.ownerID);
    // False sorts before true, which gives four groups: own alive (0,0), own dead (0,1), others'
    // dead (1,0), others' alive (1,1). Living and dead never share a group, so life is never
    // compared with a time.
    return std::tuple(!isOwn, data.IsAlive() != isOwn, data.IsAlive() ? data.leftHp : data.excapeTime);
}

/// Without a stored lineup he fights alone.
std::vector<std::string> Fighters()
{
    const auto lineup = GameData::Instance().GetEmbattlePositionInfo(BattleCommon::Normal, CampaignLineup);
    if (!lineup)
    {
        return {GameData::MainRole()->UUID()};
    }
    std::vector<std::string> fighters;
    for (const EmbattleHeroPosition& place : lineup->pos)
    {
        // Heroes who are no longer found are left out. The others take over their place from the
        // lineup.
        if (const auto role = GameData::Instance().GetRoleDataByUUID(place.id))
        {
            role->SetPosition(place.pos);
            fighters.push_back(role->UUID());
        }
    }
    return fighters;
}

void RequestCopyBattle(const CopyCfg& level)
{
    NetMsg_RandomBoss::SendEmbattle(RBModulesData::Instance().BossServerId(),
                                    [level](const std::string&)
                                    {
                                        RBModulesData& fight = RBModulesData::Instance();
                                        // RBFightEndLogic::GetTotalHurt later counts the damage of
                                        // just these fighters.
                                        fight.SetFightHeros(Fighters());
                                        BattleServer::BattleServerPara parameters;
                                        parameters.set_copyid(level.levelID);
                                        parameters.set_postypekey(CampaignLineup);
                                        parameters.set_enemyuserid(fight.BossServerId());
                                        BattleDataMgr& battles = BattleDataMgr::Instance();
                                        battles.SetBattleItem({});
                                        battles.RequestEnterBattle(level, GameSceneType::MainCity, parameters);
                                    });
}

} // namespace

void RBMainLogic::RequestAndShow()
{
    NetMsg_RandomBoss::SendEntryView(Show, [] { UIEventMgr::Raise(NetMsg_RandomBossEvent::CheckRandomBossBtnState); });
}

void RBMainLogic::Show()
{
    SCRIPT_OVERRIDE("RBMainLogic", "Show");
    if (RandomBossDataHolder::Instance().GetIconShowState())
    {
        UIManager::Instance().ShowView<RBMainView>();
    }
    else
    {
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString(BOSS_NOT_FOUND));
    }
}

void RBMainLogic::RefreshView()
{
    SCRIPT_OVERRIDE("RBMainLogic", "RefreshView");
    NetMsg_RandomBoss::SendEntryView(
        []
        {
            const UIManager& views = UIManager::Instance();
            // The window may have been closed while the request was under way.
            if (views.IsOnShowing(RBMainView::Id))
            {
                views.GetView<RBMainView>()->Refresh();
            }
        });
}

void RBMainLogic::SetViewData()
{
    std::vector<RBBossInfo> bosses;
    for (const auto& boss : RandomBossDataHolder::Instance().getList())
    {
        // A boss without a configuration row is left out, because the cards and Fight use the row
        // without checking it.
        if (auto row = RandomBossCfgHelper::GetCfgByKey(boss->bossTemplateId))
        {
            bosses.push_back({boss, std::move(row)});
        }
    }
    if (!bosses.empty())
    {
        // Bosses with equal keys keep the holder's order, so they don't change places from one
        // drawing to the next.
        std::ranges::stable_sort(bosses, {}, PlaceOf);
        m_bossList = std::move(bosses);
    }
}

void RBMainLogic::Fight(const RBBossInfo& boss)
{
    const RandomBossData& data = *boss.bossHolderData;
    // The limit for this boss comes before the player's overall one, so its message wins when both
    // are used up. With a crusadeNum of 3, a battleTime of 2 passes and 3 is refused.
    if (data.battleTime >= boss.bossCfgData->crusadeNum)
    {
        return UIMsgTips::Show(TextKey::NoCrusadesForBoss);
    }
    if (!RBModuleFindBossData::Instance().HasFightsLeft())
    {
        return UIMsgTips::Show(TextKey::NoCrusadesLeft);
    }
    if (const auto level = CopyCfgHelper::Instance().GetCopyCfg(ParseInt(boss.bossCfgData->levelID)))
    {
        // This must come before the request, whose message takes the boss's id from here. The life
        // noted now is what the damage is measured against at the end.
        RBModulesData::Instance().SetModuleBossId(data.bossTemplateId, data.id, data.leftHp);
        RequestCopyBattle(*level);
    }
}

void RBMainLogic::Invite(const RandomBossData& boss)
{
    if (!boss.IsAlive())
    {
        return UIMsgTips::Show(TextKey::BossIsDefeated);
    }
    // The id is copied, since the friends may arrive after the record has been replaced.
    FetchInvitees([id = boss.id](const auto& friends) { RBRecommendLogic::Show(friends, id); });
}
