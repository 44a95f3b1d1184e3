/*
 * Raises skills at once on the screen and lets the server know later. A raise takes a point, goes
 * into UpgradeSkillBufferData and redraws the skill; the buffer is sent when the points run out or
 * the coins fall short, and also when the player turns to another hero. Until the server's data
 * catches up, the lists and point counts shown here are its values combined with what waits in the
 * buffer. skillPointInfo is made by the first answer of the skill service, and no raise is
 * possible before that.
 */
#include "core/ScriptOverride.h"
#include "equipment/EquipIconData.h"
#include "hero/NetMsg_Skill.h"
#include "hero/SkillPointInfo.h"
#include "hero/UpgradeSkillBufferData.h"
#include "hero/models/RoleModel.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "maincity/UIMainTopBar.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/SkillService/SkillService.pb.h"
#include "shop/market/UIGoldpointLogic.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/SkillCfg.h"
#include "tables/skillCfg/SkillFeeCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

namespace
{

/// A copy that is so many levels higher, as far as there are levels.
std::shared_ptr<SkillItem> Raised(const SkillItem& skill, int32_t levels)
{
    // Works on a copy, so the player's own record keeps the level the server knows.
    const auto raised = std::make_shared<SkillItem>(skill);
    // Follows the chain of rows one level at a time. A skill of level 4 raised by 3 stops at level
    // 6 if the row reached there has no successor.
    for (; levels > 0; --levels)
    {
        const auto row = SkillCfgHelper::Instance().GetCfg(raised->skillId);
        if (!row || row->nextSillId.empty())
        {
            break;
        }
        raised->skillId = row->nextSillId;
        ++raised->level;
    }
    return raised;
}

// The skill id changes with every level, so the buffer counts waiting levels under this number
// instead. Without a row it is 0.
int32_t EffectOf(const SkillItem& skill)
{
    const auto row = SkillCfgHelper::Instance().GetCfg(skill.skillId);
    return row ? ParseInt(row->skillEffectId) : 0;
}

/// With the levels that the server doesn't know of yet.
std::vector<std::shared_ptr<SkillItem>> SkillsOf(const std::string& role)
{
    auto skills = GameData::Instance().GetHeroSkillList(role);
    const auto& buffer = UpgradeSkillBufferData::Instance();
    // The buffer belongs to one hero; for any other the list is returned as the server gave it.
    if (buffer.HeroId() == role)
    {
        const auto& waiting = buffer.GetCurrentUpgradeSkillList();
        for (auto& skill : skills)
        {
            const auto levels = waiting.find(EffectOf(*skill));
            // Replaces the entry in this local list only. Skills with nothing waiting keep their
            // shared record.
            skill = levels != waiting.end() ? Raised(*skill, levels->second) : skill;
        }
    }
    return skills;
}

/// Points that were spent on them.
int32_t PointsWaiting()
{
    int32_t points = 0;
    for (const auto& [skill, levels] : UpgradeSkillBufferData::Instance().GetCurrentUpgradeSkillList())
    {
        points += levels;
    }
    return points;
}

void OfferCoins()
{
    UIMsgBox::Ask(Text(TextKey::AskToUseGoldHand), [] { UIGoldpointLogic::ShowPopup(); });
}

} // namespace

void RoleLogic::RefreshSkillList()
{
    SCRIPT_OVERRIDE("RoleLogic", "RefreshSkillList");
    RoleView* view = View();
    if (const auto& role = Instance().role; view && role)
    {
        view->RefreshSkillList(SkillsOf(role->UUID()), role->Level());
    }
}

void RoleLogic::RefreshSkillBtnEffect()
{
    SCRIPT_OVERRIDE("RoleLogic", "RefreshSkillBtnEffect");
    RoleView* view = View();
    if (const auto& role = Instance().role; view && role)
    {
        view->SetSkillBtnEffect(SkillsOf(role->UUID()));
    }
}

// --- raising a skill

bool RoleLogic::MayRaise(const SkillItem& skill) const
{
    // Shows the reason and returns false, so that a check can refuse in a single statement.
    const auto refuse = [](TextKey reason)
    {
        UIMsgTips::Show(reason);
        return false;
    };
    if (!skillPointInfo)
    {
        return refuse(TextKey::SkillPointsNotReady);
    }
    if (skillPointInfo->RemainSkillPoint < 1)
    {
        return refuse(TextKey::NotEnoughSkillPoints);
    }
    // No text is shown from here for a skill below level 1; the level check is told to give its
    // own.
    if (skill.level < 1 || !OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::SKILL_OPEN, true))
    {
        return false;
    }
    // A skill can reach the level of its hero but not pass it: for a hero of level 30, a click at
    // 29 is allowed and one at 30 refused.
    if (skill.level >= role->Level())
    {
        return refuse(TextKey::SkillAtHeroLevel);
    }
    const auto row = SkillCfgHelper::Instance().GetCfg(skill.skillId);
    return (row && !row->nextSillId.empty()) || refuse(TextKey::SkillLevelIsHighest);
}

void RoleLogic::SkillGradeOnClick(int32_t order)
{
    const RoleView* view = View();
    const auto skill = view ? view->SkillAt(order) : nullptr;
    if (!role || !skill || !MayRaise(*skill))
    {
        return;
    }
    const auto fee = SkillFeeCfgHelper::GetSkillFeeCfg(false, order, skill->level);
    if (!fee)
    {
        return;
    }
    // Compared with what the buffer says is left and not with the record, which doesn't yet show
    // the cost of waiting raises. Exactly the fee is enough.
    if (UpgradeSkillBufferData::Instance().GetRestCoin() < fee->coin)
    {
        // Sends the waiting raises before coins are offered, so that they don't stay behind while
        // the player is in another window.
        NetMsg_Skill::SendUpgradeSkill();
        OfferCoins();
        return;
    }
    RaiseSkill(skill, fee->coin);
}

// Carries out one raise locally. SkillGradeOnClick has made sure of the role, the panel, at least
// one point and the coins, so nothing is checked again.
void RoleLogic::RaiseSkill(const std::shared_ptr<SkillItem>& skill, int32_t cost)
{
    auto& buffer = UpgradeSkillBufferData::Instance();
    --skillPointInfo->RemainSkillPoint;
    // Must precede UpdateCoin, because GetRestCoin then already allows for this cost.
    buffer.UpgradeSkillOnce(role->UUID(), EffectOf(*skill), cost);
    UIMainTopBar::Instance().UpdateCoin(buffer.GetRestCoin());

    RoleView& view = *View();
    view.HideSkillCountDown();
    view.ShowSkillPoints(*skillPointInfo);
    view.model()->PlayEffect1();
    // Draws a copy one level up, as the record itself changes only through the server.
    view.RefreshSkillItem(Raised(*skill, 1), role->Level());
    view.RefreshSkillItemExceptForOrder(skill->order);
    // Nothing more can be added now, so there is no reason to wait. With 2 points the first raise
    // stays in the buffer and the second sends both.
    if (skillPointInfo->RemainSkillPoint == 0)
    {
        NetMsg_Skill::SendUpgradeSkill();
    }
}

// --- skill points

void RoleLogic::HandleUpgradeSkillResponse(const SkillService::SkillResponse& response)
{
    SCRIPT_OVERRIDE("RoleLogic", "HandleUpgradeSkillResponse", response);
    if (!response.failreason().empty())
    {
        // RaiseSkill had already shown the lower sum; after a refusal the top bar returns to the
        // recorded coins.
        UIMainTopBar::Instance().UpdateCoin(GameData::MainRole()->Coin());
    }
    // Done after success and failure alike, since either answer carries the count of points.
    UpdateSkillPoint(response.remainskillpoints(), response.remainseconds(), response.recoverskillpoints());
}

void RoleLogic::UpdateSkillPoint(int32_t remain, int32_t seconds, int32_t recover)
{
    SCRIPT_OVERRIDE("RoleLogic", "UpdateSkillPoint", remain, seconds, recover);
    auto& points = Instance().skillPointInfo;
    if (!points)
    {
        points = std::make_shared<SkillPointInfo>();
    }
    // The server's count doesn't include raises that still wait, so they are taken off: 5 points
    // with 2 waiting give 3, and 1 with 2 waiting gives 0 and not a negative number.
    bool isEnabled = false;
    *points = {.RemainSkillPoint = std::max(remain - PointsWaiting(), 0),
               .MaxSkillPoint = PrivilegeDataMgr::GetIntVal(Privilege::skillThreshold, isEnabled, 1),
               .RemainSeconds = seconds,
               .RecoverPoints = recover};
    if (RoleView* view = View())
    {
        view->ShowSkillHeadInfo();
        view->RefreshSkillCount(*points);
        RefreshSkillList();
    }
}

void RoleLogic::buyBtnOnClick()
{
    if (!PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowBuySkillPoint))
    {
        return;
    }
    // Rows are numbered by purchase, so after 2 purchases row 3 gives the points and the price. No
    // row means that no further purchase is possible.
    const auto row = HeroCfgBuySkillHelper::Instance().GetHeroBuySkillCfg(GameData::MainRole()->BuySkillTimes() + 1);
    if (!row)
    {
        return UIMsgTips::Show(TextKey::NoTriesLeftToday);
    }
    const auto marked = [](int32_t number) { return fmt::format("[caa787]{}[-]", number); };
    const auto& texts = ChineseCfgHelper::Instance();
    UIMsgBox::Ask(FormatText(texts.GetString("BUY_HERO_SKILL"), {"", marked(row->skillpoint), marked(row->needPurse)}),
                  [price = row->needPurse]
                  {
                      // Read when the player agrees and not when he was asked, since points may
                      // have come back meanwhile. The purchase is sent only if none is left and
                      // the gold check, which returns true for a shortage, returns false.
                      const auto points = SkillHeadInfo();
                      if (!GameUtil::checkEnoughByType(eSpecialItemId::Gold, price) && points &&
                          points->RemainSkillPoint < 1)
                      {
                          NetMsg_Skill::SendBuySkillPoint();
                      }
                  });
}
