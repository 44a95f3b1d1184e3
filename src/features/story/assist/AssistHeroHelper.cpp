/*
 * Creates the heroes who help, at once during a fight or from a list before it. Create looks at
 * isBeginBattle, which the battle's events set, and either goes on to CreateAssistHero or stores
 * the key until CreateCacheAssist. Both ways find the hero's row by level, round and model, and
 * take his place from it by the main role's career. Only one who comes in mid-fight goes through
 * JoinTheFight.
 */
#include "story/assist/AssistHeroHelper.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/StageEnterMgr.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/UIUnitMgr.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/EmbattleControl.h"
#include "battle/units/EmbattleMgr.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/HeroCreator.h"
#include "battle/units/PlayerMgr.h"
#include "core/UIEventMgr.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/plot/PlotTables.h"
#include "tables/role/RoleCfg.h"

#include <utility>

AssistHeroHelper::AssistHeroHelper()
{
    // An instance made after BEGIN would miss it, and Create would store heroes instead of sending
    // them.
    m_listeners += UIEventMgr::Register(BattleEvent::BEGIN, [this] { isBeginBattle = true; });
    m_listeners += UIEventMgr::Register(BattleEvent::FINISH, [this] { isBeginBattle = false; });
    m_listeners += UIEventMgr::Register(BattleEvent::INTERRUPT_BATTLE, [this] { isBeginBattle = false; });
}

AssistHeroHelper::Row AssistHeroHelper::Create(const std::string& assistHeroTemplateId)
{
    if (isBeginBattle)
    {
        return CreateAssistHero(assistHeroTemplateId, true);
    }
    assistCache.push_back(assistHeroTemplateId);
    return nullptr;
}

void AssistHeroHelper::CreateCacheAssist()
{
    // The exchange empties the list first, so a second call creates nobody twice.
    for (const std::string& hero : std::exchange(assistCache, {}))
    {
        CreateAssistHero(hero, false);
    }
}

AssistHeroHelper::Row AssistHeroHelper::CreateAssistHero(const std::string& assistHeroTemplateId, bool isInFight)
{
    Battle& battle = Battle::Current();
    const auto role = RoleCfgHelper::GetCfg(assistHeroTemplateId);
    // Before the fight the heroes are meant for the round to come: with CurrentRound at 0 the row
    // of round 1 is looked up, while during round 2 it is that of round 2.
    const int32_t round = isInFight ? battle.info.CurrentRound : battle.info.CurrentRound + 1;
    const Row row =
        role ? CONFIG_plot::AssistHeroInfo::GetAssistHeroInfo(battle.info.CopyID, round, role->modelId) : nullptr;
    if (!row)
    {
        return nullptr;
    }
    const auto player = GameData::MainRole();
    const int32_t place = row->GetHeroBattlePosIndex(player ? static_cast<int32_t>(player->Career()) : 0);
    Character* const hero = HeroCreator::createAssist(battle, BattleRoleData(*role, false, place, nullptr, nullptr));
    if (!hero)
    {
        return nullptr;
    }
    if (const Character* const leader = battle.units.GetMainPlayer())
    {
        hero->m_status = leader->m_status;
    }
    hero->Force().curEnergy = row->initEnergy;
    if (isInFight)
    {
        JoinTheFight(battle, *hero);
    }
    return row;
}

void AssistHeroHelper::JoinTheFight(Battle& battle, Character& hero)
{
    hero.Hide();
    if (const Character* const leader = battle.units.GetMainPlayer())
    {
        // The lineup stays where the main role stands.
        const float start =
            leader->Position().x - BattlePositionHelper::GetRange(leader->embattleControl->PositionOffset.m_xp);
        // With the leader at x = 12 and a range of 3 for his offset, start is 9, from which that
        // offset leads back to 12.
        battle.embattle.EmbattleOurTeamPositionWithOffset({start, 0, 0});
    }
    UIUnitMgr::Instance().InitUnitUI(hero);
    battle.stageEnter.DoEnter({engine::Ref(&hero)});
    UIBattleMgr::Instance().UpdataHeroComponentShow({}, false);
}
