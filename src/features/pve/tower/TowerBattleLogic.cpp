/*
 * Runs the line-up screen before a tower fight and starts the battle. ShowView stores the enemy
 * and the level; the overrides then supply the heroes, restore the saved line-up and answer
 * touches and the start button. Two rules run through them: a hero needs the tower's minimum level
 * and must have life left. attrDataDic holds the heroes' state by UUID, and TempleAttrDataDic
 * repeats it by template id for heroes of the restored line-up. InitData has to come before the
 * steps that use these maps.
 */
#include "pve/tower/TowerBattleLogic.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfg.h"
#include "core/CommonConst.h"
#include "core/ScriptOverride.h"
#include "lineup/ArmyInfo.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "pve/tower/TowerMgr.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"
#include "ui/ViewTypes.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

void TowerBattleLogic::ShowView(const CopyCfg& level, const std::shared_ptr<ArmyInfo>& enemy, int32_t floor)
{
    SCRIPT_OVERRIDE("TowerBattleLogic", "ShowView", level, enemy, floor);
    Instance().Init(enemy);
    Instance().UpdateView(level);
}

void TowerBattleLogic::Init(const std::shared_ptr<ArmyInfo>& enemy)
{
    m_EnemyData = enemy;
    EmbattleBaseLogic::Init(-1);
}

void TowerBattleLogic::UpdateView(const CopyCfg& level)
{
    // A copy, so the caller's level needn't outlive the call. Starting the battle reads it, so
    // ShowView must have come first.
    m_CopyCfg = std::make_shared<CopyCfg>(level);
}

bool TowerBattleLogic::HasLevel(const tagRoleData& hero) const
{
    return hero.Level() >= angelArrayHeroLevel;
}

// --- the window

void TowerBattleLogic::InitData()
{
    // Has to be set before the filter below, which compares with it through HasLevel. With a
    // minimum of 30, a hero of level 29 is left out and one of level 30 stays.
    angelArrayHeroLevel = TowerMgr::Instance().angelArrayHeroLevel;
    teamViewHeroList = GameData::Instance().getAllHeroList();
    std::erase_if(teamViewHeroList, [this](const Role& hero) { return !HasLevel(*hero); });
    // InitEmbattlePostionScene fills this with emplace, which leaves existing entries alone.
    // Without clearing, life from an earlier visit would remain.
    TempleAttrDataDic.clear();
    attrDataDic = TowerMgr::Instance().getTowerPlayerData();
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    SetEmbattleTipInfo();
    InitDefaultData();
}

void TowerBattleLogic::SetEmbattleTipInfo()
{
    m_EmbattleView->SetEmbattleTipInfo(FormatText(Text(TextKey::FightingNeedsHeroLevel), angelArrayHeroLevel));
}

void TowerBattleLogic::InitEmbattlePostionScene()
{
    m_SelectList = RevertBattleFormation();
    // The main role stays in the line-up whatever its level; other heroes below the minimum are
    // taken out.
    std::erase_if(m_SelectList,
                  [this](const Role& role) { return !GameData::IsMainRole(role->UUID()) && !HasLevel(*role); });
    for (const Role& hero : teamViewHeroList)
    {
        // The line-up is matched by model, the state by UUID. A hero that lacks either is skipped
        // and stays as the saved line-up had it.
        const auto selected = std::ranges::find(m_SelectList, hero->ModelID(), &tagRoleData::ModelID);
        const auto state = attrDataDic.find(hero->UUID());
        if (selected == m_SelectList.end() || state == attrDataDic.end())
        {
            continue;
        }
        if (IsDeath(*hero))
        {
            // Makes selected invalid, so it mustn't be used further down in this pass.
            m_SelectList.erase(selected);
        }
        // Dead heroes are entered as well, though they have just left the line-up: IsSelectRole
        // finds their life here and turns them down.
        TempleAttrDataDic.emplace(hero->TemplateId(), state->second);
    }
    SetTotalFight(m_SelectList);
    UpdateStanceAndFetter(m_SelectList, nullptr);
}

void TowerBattleLogic::UpdateRolePanel()
{
    if (!m_EmbattleView)
    {
        return;
    }
    const Role player = GameData::MainRole();
    const auto own = GetPlayerRoleInfo(player, m_CurrentEmbattlePos, attrDataDic[player->UUID()]);
    m_EmbattleView->UpdateAllRolePanel(own.get(),
                                       GetEmbattleRoleInfoList(
                                           teamViewHeroList, m_CurrentEmbattlePos,
                                           [this](const tagRoleData& hero) { return HasLevel(hero); }, attrDataDic));
}

// --- who can fight

bool TowerBattleLogic::IsDeath(const tagRoleData& hero) const
{
    const auto state = attrDataDic.find(hero.UUID());
    // A hero without a state counts as alive. With one, a curLife of 0 means dead and 1 is still
    // alive.
    return state != attrDataDic.end() && state->second->curLife < 1;
}

bool TowerBattleLogic::IsAllDead() const
{
    // Heroes below the minimum level don't count as survivors, so this can be true while some of
    // them are unhurt. It is also true for an empty list.
    return std::ranges::none_of(GameData::Instance().getAllHeroList(),
                                [this](const Role& hero) { return !IsDeath(*hero) && HasLevel(*hero); });
}

bool TowerBattleLogic::IsSelectRole(const std::string& templateId) const
{
    size_t index = 0;
    const auto canFight = [this](const tagRoleData& hero)
    {
        const auto state = TempleAttrDataDic.find(hero.TemplateId());
        // The same reading as IsDeath, but by template id: no entry means able to fight.
        return state == TempleAttrDataDic.end() || state->second->curLife >= 1;
    };
    return EmbattleBaseLogic::IsSelectRole(templateId, index, canFight);
}

void TowerBattleLogic::TouchHeroCallback(const Role& role)
{
    const auto canAdd = [this](const tagRoleData& hero)
    {
        const auto state = attrDataDic.find(hero.UUID());
        if (state != attrDataDic.end() && state->second->curLife > 0)
        {
            return true;
        }
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("EMBATTLE_TIPS_DEAD_HERO"));
        return false;
    };
    DefaultTouchHeroCallback(role, m_SelectList, canAdd);
}

// --- into battle

void TowerBattleLogic::BeginBattleCallback()
{
    // One entry isn't enough: the main role alone is refused, the main role and one hero may
    // start.
    if (IsAllDead() || m_SelectList.size() <= 1)
    {
        UIMsgTips::Show(CommonConst::EMBATTLE_TIPS_HERO_COUNT_BATTLE);
        return;
    }
    // The filter repeats both rules for the heroes at the moment of starting, apart from the
    // checks made when the line-up was restored.
    DefaultBeginBattleCallback(
        m_CopyCfg->levelID, [] { Instance().RequestCopyBattle(); },
        [this](const tagRoleData& hero) { return !IsDeath(hero) && HasLevel(hero); });
}

void TowerBattleLogic::RequestCopyBattle()
{
    BattleServer::BattleServerPara parameters;
    parameters.set_copyid(m_CopyCfg->levelID);
    parameters.set_postypekey(GetPositionKey());
    BattleDataMgr::Instance().SetBattleItem({});
    // The screen closes in the callback rather than right after the request, so its closing is
    // left to BattleDataMgr.
    BattleDataMgr::Instance().RequestEnterBattle(*m_CopyCfg, GameSceneType::MainCity, parameters,
                                                 [] { Instance().Close(); });
}

TowerBattleLogic::Type TowerBattleLogic::GetPositionType() const
{
    return BattleCommon::Tower;
}

std::string TowerBattleLogic::GetPositionKey() const
{
    return std::string(EmBattlePositionKey::posTower);
}
