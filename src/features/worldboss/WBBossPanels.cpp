/*
 * Draws the boss's card and the damage ranking into a view that the caller passes in and that must
 * have the children "offset/BossInfo" and "offset/Rank". PresentWorldBoss::Get comes first: it
 * joins the synced record with the monster's row and the boss's row and gives nothing unless all
 * three are there, so the drawing can use them unchecked. ShowRanking fills the list with
 * PartWBRank cells and copies the player's own entry to a separate line.
 */
#include "worldboss/WBBossPanels.h"

#include "battle/units/MonsterTables.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "playerdata/GameData.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBMainViewLogic.h"
#include "worldboss/WBTables.h"

using engine::Label;

COMPONENT_TYPE(PartWBRank) {}

std::optional<PresentWorldBoss> PresentWorldBoss::Get()
{
    PresentWorldBoss boss{.data = WBDataHolder::Instance().Get(), .monster = {}, .row = {}};
    if (!boss.data)
    {
        engine::Log::Error("世界boss数据为null");
        return std::nullopt;
    }
    boss.monster = MonsterCfgMgr::GetById(boss.data->monsterCfgId);
    boss.row = WBCfgHelper::Instance().GetCfg(boss.data->wbcfgId);
    if (!boss.monster || !boss.row)
    {
        engine::Log::Error("找不到配置id为：{}的世界boss配置", boss.data->wbcfgId);
        return std::nullopt;
    }
    return boss;
}

void WBBossPanels::ShowBoss(engine::SceneObject& view, const PresentWorldBoss& boss)
{
    engine::SceneObject& panel = *UIUtility::Find(view, "offset/BossInfo");
    GameUtil::LoadHeadIcon(UIUtility::Find<engine::Picture>(panel, "BossHead/head"), boss.monster->imageName);
    UIUtility::Find<engine::Sprite>(panel, "BossName")->SetSpriteName(boss.row->bossName);
    UIUtility::Find<Label>(panel, "Rate")
        ->SetText(WBMainViewLogic::GetTenThousandStr(boss.data->curLife) + "/" +
                  WBMainViewLogic::GetTenThousandStr(boss.data->maxLife));
    UIUtility::Find<engine::Slider>(panel, "Progress")->SetValue(boss.data->HpRate());
}

void WBBossPanels::ShowRanking(engine::SceneObject& view, ViewID id, const WBData& boss)
{
    engine::SceneObject& panel = *UIUtility::Find(view, "offset/Rank");
    const bool isAnnounced = boss.state == WBState::PreStart;
    // In these two states the list belongs to the boss before. PreStart shows Label alone, NewBoss
    // both titles, and the other states Label1 alone.
    const bool isOfLastOne = isAnnounced || boss.state == WBState::NewBoss;
    UIUtility::Find(panel, "Tiltle/Label")->SetActive(isOfLastOne);
    UIUtility::Find(panel, "Tiltle/Label1")->SetActive(!isAnnounced);

    const auto known = WBRankInfoHolder::Instance().Get();
    // No ranking yet is treated as an empty list in which the player has no place; -1 stands for
    // that.
    const WBRankInfo ranking = known ? *known : WBRankInfo{.userRank = -1};
    const bool isRanked = ranking.userRank != -1;
    // With rank 0, or with any place during PreStart, both lines keep the visibility they had.
    if (!isRanked || (ranking.userRank != 0 && !isAnnounced))
    {
        UIUtility::Find(panel, "Player/InRank")->SetActive(isRanked);
        UIUtility::Find(panel, "Player/OutRank")->SetActive(!isRanked);
    }

    // The shares must be measured against the life of the boss that the damage was done to, which
    // for the last one's list is not the present boss's maxLife.
    const int64_t bossLife = isOfLastOne ? boss.rankBossHP : boss.maxLife;
    UITableExtension::UpdateContainer<PartWBRank>(
        UIUtility::Find<engine::Grid>(panel, "Scroll View/Grid"), ranking.rankList,
        UIPoolManager::Instance().GetUITemplate(PartWBRank::Path, id),
        [&](const WBHurtItem& item, const PartWBRank& cell, int32_t index)
        {
            cell.UpdateItem(item, index, bossLife);
            if (GameData::IsMainRole(item.userId))
            {
                const auto show = [&](const char* path, const std::string& text)
                { UIUtility::Find<Label>(panel, path)->SetText(text); };
                show("Player/InRank/number", std::to_string(index + 1));
                show("Player/InRank/Name", Label::Escape(item.userName));
                show("Player/InRank/Harm", PartWBRank::DamageText(item.totalHurt, bossLife));
            }
        },
        true);
}

std::string PartWBRank::DamageText(int64_t damage, int64_t bossLife)
{
    // 50 of 200 gives 0.25, which is written as a percentage. The cast keeps integer division from
    // making it 0, and a life of 0 gives a share of 0 instead of a division by it.
    const double share = bossLife > 0 ? static_cast<double>(damage) / static_cast<double>(bossLife) : 0;
    return WBMainViewLogic::GetTenThousandStr(damage) + FormatText("({0:P})", share);
}

void PartWBRank::UpdateItem(const WBHurtItem& item, int32_t index, int64_t bossLife) const
{
    constexpr int32_t Medals = 3;

    // Applies to 0 as well. The cell then keeps its former content, while the player's own line is
    // still written, with a share of 0.
    if (bossLife < 1)
    {
        engine::Log::Warning("服务器发送的上一个世界boss总HP小于0");
        return;
    }
    const std::string rank = std::to_string(index + 1);
    // The index starts at 0, so 0 to 2 get the sprites named "1" to "3", and index 3 is the first
    // to show its rank, "4", as text. Both parts are set either way, and the unused one is hidden.
    const bool hasMedal = index < Medals;
    UIUtility::Find(*Owner(), "Ranking")->SetActive(!hasMedal);
    UIUtility::Find(*Owner(), "RankingSprite")->SetActive(hasMedal);
    UIUtility::Find<engine::Sprite>(*Owner(), "RankingSprite")->SetSpriteName(rank);
    UIUtility::SetText(*Owner(), "Ranking", rank);
    UIUtility::SetText(*Owner(), "Name", Label::Escape(item.userName));
    UIUtility::SetText(*Owner(), "Damage", DamageText(item.totalHurt, bossLife));
}
