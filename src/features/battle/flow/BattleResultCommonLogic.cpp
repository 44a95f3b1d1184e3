/*
 * Fills the parts that result screens share and leads the player from a result to other screens.
 * Heroes come from the damage records of the result, joined with the player's data and the team of
 * the current battle, while items come from BattleDataMgr. Both lists therefore need their sources
 * to be still in place when a screen is built. Each method first offers itself to SCRIPT_OVERRIDE
 * under its own name.
 */
#include "battle/flow/BattleResultCommonLogic.h"

#include "battle/Battle.h"
#include "battle/flow/BattleClearingData.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/HeroBattleClearPart.h"
#include "battle/units/BattleRoleControl.h"
#include "campaign/CopyCfg.h"
#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "hero/RoleCfgHelper.h"
#include "hero/roster/RoleListLogic.h"
#include "items/widgets/PartItemIcon.h"
#include "magic/MagicMainLogic.h"
#include "maincity/MainCityOpenWindow.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/LevelCfgHelper.h"

void BattleResultCommonLogic::AddHerosToScrollView(const CopyCfg& level, const BattleClearingData& result,
                                                   engine::SceneObject& parent)
{
    SCRIPT_OVERRIDE("BattleResultCommonLogic", "AddHerosToScrollView", level, result, engine::Ref(&parent));
    // One copy for all rows, shared through the pointer, so that they don't depend on the caller's
    // reference.
    const auto levelRow = std::make_shared<const CopyCfg>(level);
    for (const battle::HurtValue& record : result.hurtValues)
    {
        // Leaves out enemies and units of other types, the player's own character among them if he
        // isn't recorded as HIRE. A record whose hero the player doesn't own is skipped as well.
        const bool isOurHero = record.m_Camp == ePlayerCamp::Me && record.m_PlayerType == ePlayerType::HIRE;
        const auto hero = isOurHero ? GameData::Instance().GetHeroByUUId(record.uuid) : nullptr;
        if (!hero)
        {
            continue;
        }
        const HeroBattleClearVo vo{
            .copyCfg = levelRow,
            .heroCfg = RoleCfgHelper::GetCfg(record.roleId),
            .hero = hero,
            .levelCfg = LevelCfgHelper::Instance().GetLevelCfg(hero->Level(), true),
            .heroOld = Battle::Current().teams.GetOurTeamRoleDataWithTemplateId(record.roleId),
        };
        if (!vo.heroCfg || !vo.heroOld || !vo.levelCfg)
        {
            engine::Log::Error("BattleResultCommonLogic::SetHeroInfo 佣兵错误 ID = {}", record.roleId);
            // Ends the whole list, not just this row; rows added before stay.
            return;
        }
        HeroBattleClearPart part;
        part.Init(parent);
        part.UpdateData(vo);
    }
}

void BattleResultCommonLogic::AddItemsToScrollView(const CopyCfg& level, const BattleClearingData& result,
                                                   engine::SceneObject& parent, bool isShown)
{
    SCRIPT_OVERRIDE("BattleResultCommonLogic", "AddItemsToScrollView", level, result, engine::Ref(&parent), isShown);
    int32_t number = 0;
    // Equal items aren't merged here: each entry gets its own icon. Names count from "0", so three
    // entries are "0", "1" and "2", in the order of the list. The level and the result only go to
    // the script.
    for (const TagItemInfo& item : BattleDataMgr::Instance().GetBattleItem())
    {
        PartItemIcon* icon = PartItemIcon::GetItemIcon(&parent);
        icon->Owner()->SetName(std::to_string(number++));
        icon->bPressShowTip = true;
        icon->SetData(item.itemID, item.itemNum);
        icon->Owner()->SetActive(isShown);
    }
}

void BattleResultCommonLogic::LeaveForOneCallback()
{
    SCRIPT_OVERRIDE("BattleResultCommonLogic", "LeaveForOneCallback");
    // Show is handed over as a function, not called here.
    MainCityOpenWindow::BackMainSceenNoRecoverView(RoleListLogic::Show);
}

void BattleResultCommonLogic::LeaveForTwoCallback()
{
    SCRIPT_OVERRIDE("BattleResultCommonLogic", "LeaveForTwoCallback");
    MainCityOpenWindow::BackMainSceenNoRecoverView(RoleListLogic::Show);
}

// Does the same as the two before it, but has its own name, so a script can replace one way out
// without the others.
void BattleResultCommonLogic::LeaveForThreeCallback()
{
    SCRIPT_OVERRIDE("BattleResultCommonLogic", "LeaveForThreeCallback");
    MainCityOpenWindow::BackMainSceenNoRecoverView(RoleListLogic::Show);
}

void BattleResultCommonLogic::LeaveForFourCallback()
{
    SCRIPT_OVERRIDE("BattleResultCommonLogic", "LeaveForFourCallback");
    MainCityOpenWindow::BackMainSceenNoRecoverView(MagicMainLogic::Show);
}
