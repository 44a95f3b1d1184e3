#include "worldboss/WBMainView.h"

#include "battle/units/MonsterTables.h"
#include "engine/base/Log.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "hero/models/ModelCreater.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"
#include "util/TimeUtil.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBMainViewLogic.h"
#include "worldboss/WBRuleViews.h"
#include "worldboss/WBTables.h"

COMPONENT_TYPE(WBMainView) {}
COMPONENT_TYPE(PartWBRank) {}

void WBMainView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    OnClick("offset/Fight", [] { WBMainViewLogic::EnterReadyZone(); });
    OnClick("offset/Rule", [] { WBRuleLogic::ShowLogicView(); });
    OnClick("offset/RewardIntro", [] { WBRewardRuleLogic::ShowView(); });
    Find("offset/Rank/Player/InRank")->SetActive(false);
    Find("offset/Rank/Player/OutRank")->SetActive(false);
}

void WBMainView::OnShowView()
{
    constexpr float UpdateInterval = 5; // seconds

    Refresh();
    untilHidden += DataSynHelper::WhenSynced<WBDataHolder, WBRankInfoHolder>([this] { Refresh(); });
    CallRepeatedly("TimerUpdate", 1, UpdateInterval, [] { WBMainViewLogic::TimerUpdate(); });
}

void WBMainView::OnHideView()
{
    CancelCalls("TimerUpdate");
}

void WBMainView::Refresh()
{
    const auto boss = WBDataHolder::Instance().Get();
    if (!boss)
    {
        engine::Log::Error("世界boss数据为null");
        return;
    }
    const auto monster = MonsterCfgMgr::GetById(boss->monsterCfgId);
    const auto row = WBCfgHelper::Instance().GetCfg(boss->wbcfgId);
    if (!monster || !row)
    {
        engine::Log::Error("找不到配置id为：{}的世界boss配置", boss->wbcfgId);
        return;
    }
    GameUtil::LoadHeadIcon(Find<Picture>("offset/BossInfo/BossHead/head"), monster->imageName);
    Find<Sprite>("offset/BossInfo/BossName")->SetSpriteName(row->bossName);
    Find<Label>("offset/BossInfo/Rate")
        ->SetText(WBMainViewLogic::GetTenThousandStr(boss->curLife) + "/" +
                  WBMainViewLogic::GetTenThousandStr(boss->maxLife));
    Find<Slider>("offset/BossInfo/Progress")->SetValue(boss->HpRate());
    if (!m_bossModel || m_bossVersion != boss->version)
    {
        m_bossVersion = boss->version;
        SetBossModel(monster->modeId, *row);
    }
    InitRank(*boss);

    const bool isAnnounced = boss->state == WBState::PreStart;
    Find("offset/Rank/Tiltle/Label")->SetActive(isAnnounced || boss->state == WBState::NewBoss);
    Find("offset/Rank/Tiltle/Label1")->SetActive(!isAnnounced);
    Find("offset/BossInfo/CommingTime")->SetActive(isAnnounced);
    Find<Label>("offset/BossInfo/CommingTime")
        ->SetText(CodeChineseHelper::Text("1068") + TimeUtil::GetTimeStrInDay(boss->startTime) +
                  CodeChineseHelper::Text("1069"));

    const bool canBeFought = isAnnounced || boss->state == WBState::FightStart;
    Find("offset/Fight")->SetActive(canBeFought);
    Find("offset/LastFight")->SetActive(!canBeFought);
    if (!canBeFought)
    {
        ShowEnd(*boss);
    }
}

/// How the last fight ended.
void WBMainView::ShowEnd(const WBData& boss) const
{
    constexpr int64_t Second = 1000;

    const ChineseCfgHelper& texts = ChineseCfgHelper::Instance();
    const std::string killed = texts.GetString("WorldBossKilledTips");
    const std::string left = texts.GetString("WorldBossLeaveTips");
    Label& label = *Find<Label>("offset/LastFight/Label");
    if (!killed.empty() && boss.lastFightInfo)
    {
        const int64_t seconds = (boss.lastFightInfo->time - boss.startTime) / Second;
        label.SetText(FormatText(killed, TimeUtil::GetCDTime(seconds), Label::Escape(boss.lastFightInfo->userName)));
    }
    else if (!left.empty())
    {
        label.SetText(FormatText(left, TimeUtil::GetTimeStrInDay(boss.endTime)));
    }
}

void WBMainView::SetBossModel(int32_t modelId, const WBCfg& row)
{
    constexpr float Depth = 2000; // behind the widgets
    constexpr float Degrees = 10;

    if (m_bossModel)
    {
        m_bossModel->Destroy();
    }
    m_bossModel = ModelCreater::CreatModelFromPool(Find("offset/RoleModel"), modelId);
    m_bossModel->SetLayerOfSubtree(engine::Layer::UI);
    m_bossModel->GetOrAdd<UIEffectToWidget>()->parentWidget = Find<Picture>("offset/Bg1/bg");
    m_bossModel->SetLocalPosition({0, static_cast<float>(row.position), Depth});
    m_bossModel->SetLocalAngles({0, static_cast<float>(row.rotation), 0});
    m_bossModel->SetLocalScale(engine::Vec3(row.scale));
    engine::EventListener::Get(*m_bossModel).onDrag = [](SceneObject& model, engine::Vec2 movement)
    {
        if (movement.x != 0)
        {
            model.Turn({0, 1, 0}, movement.x > 0 ? -Degrees : Degrees);
        }
    };
}

void WBMainView::InitRank(const WBData& boss) const
{
    const auto known = WBRankInfoHolder::Instance().Get();
    const WBRankInfo ranking = known ? *known : WBRankInfo{.userRank = -1};
    const bool isRanked = ranking.userRank != -1;
    if (!isRanked || (ranking.userRank != 0 && boss.state != WBState::PreStart))
    {
        Find("offset/Rank/Player/InRank")->SetActive(isRanked);
        Find("offset/Rank/Player/OutRank")->SetActive(!isRanked);
    }

    const bool isOfLastOne = boss.state == WBState::NewBoss || boss.state == WBState::PreStart;
    const int64_t bossLife = isOfLastOne ? boss.rankBossHP : boss.maxLife;
    UITableExtension::UpdateContainer<PartWBRank>(
        Find<Grid>("offset/Rank/Scroll View/Grid"), ranking.rankList,
        UIPoolManager::Instance().GetUITemplate(PartWBRank::Path, Id),
        [&](const WBHurtItem& item, const PartWBRank& cell, int32_t index)
        {
            cell.UpdateItem(item, index, bossLife);
            if (GameData::IsMainRole(item.userId))
            {
                Find<Label>("offset/Rank/Player/InRank/number")->SetText(std::to_string(index + 1));
                Find<Label>("offset/Rank/Player/InRank/Name")->SetText(Label::Escape(item.userName));
                Find<Label>("offset/Rank/Player/InRank/Harm")
                    ->SetText(PartWBRank::DamageText(item.totalHurt, bossLife));
            }
        },
        true);
}

std::string PartWBRank::DamageText(int64_t damage, int64_t bossLife)
{
    const double share = bossLife > 0 ? static_cast<double>(damage) / static_cast<double>(bossLife) : 0;
    return WBMainViewLogic::GetTenThousandStr(damage) + FormatText("({0:P})", share);
}

void PartWBRank::UpdateItem(const WBHurtItem& item, int32_t index, int64_t bossLife) const
{
    constexpr int32_t Medals = 3;

    if (bossLife < 1)
    {
        engine::Log::Warning("服务器发送的上一个世界boss总HP小于0");
        return;
    }
    const std::string rank = std::to_string(index + 1);
    const bool hasMedal = index < Medals;
    UIUtility::Find(*Owner(), "Ranking")->SetActive(!hasMedal);
    UIUtility::Find(*Owner(), "RankingSprite")->SetActive(hasMedal);
    UIUtility::Find<engine::Sprite>(*Owner(), "RankingSprite")->SetSpriteName(rank);
    UIUtility::SetText(*Owner(), "Ranking", rank);
    UIUtility::SetText(*Owner(), "Name", engine::Label::Escape(item.userName));
    UIUtility::SetText(*Owner(), "Damage", DamageText(item.totalHurt, bossLife));
}
