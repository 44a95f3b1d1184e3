/*
 * Handles the two ways a role grows, advance of quality and star-up, from the click to the windows
 * with the result. Each click checks the conditions, notes what the result will need and sends a
 * request; the reply enters through SucceedAdvance or SuccessEvolution, which redraw the panel
 * first and show the gains afterwards. What was noted (preAdvanceRole, materailDic,
 * upgradeStarRoleId) has to be taken before the request, because the record may have changed by
 * the time of the reply. The later steps run from callbacks, so they look for the panel anew.
 */
#include "core/ScriptOverride.h"
#include "equipment/EquipIconData.h"
#include "equipment/NetMsg_Equip.h"
#include "guide/GuidanceView.h"
#include "hero/NetMsg_Hero.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/models/RoleModel.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleAdvanceLogic.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "hero/panel/UIUpgareStar.h"
#include "hero/widgets/GainTips.h"
#include "items/rewards/ShowRewardLogic.h"
#include "items/screens/ItemGainLogic.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagRoleData.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

namespace
{

// Used both for the mask and for the delay in DealUpgradeStarResult, so that the two end together.
constexpr float SecondsToResult = 1.5f; // of a star-up

} // namespace

// --- quality

bool RoleLogic::GetbCanAdvance() const
{
    SCRIPT_OVERRIDE_RESULT("RoleLogic", "GetbCanAdvance");
    return role && role->GetEquipNum() >= EquipPlaces;
}

void RoleLogic::advanceBtnOnClick()
{
    if (!role)
    {
        return;
    }
    // Taken on every click, before anything is sent, so that the result window can set the old
    // values against the new ones.
    preAdvanceRole = std::make_shared<RoleAdvanceBaseInfo>(*role);
    if (!GetbCanAdvance())
    {
        // With fewer than six pieces on, the same button puts on equipment instead of advancing;
        // at four of six, for example, no advance is sent.
        NetMsg_Equip::SendOneKeyWearEquip(role->UUID());
        return;
    }
    const auto quality = RoleQualityCfgHelper::Instance().GetCfg(role->QualityId());
    if (!quality || quality->nextId.empty())
    {
        // At the end of the quality chain the text depends on the career: a role without one is
        // told about changing career, the others that the highest level is reached.
        const bool mayChooseCareer = role->Career() == eCareerType::None;
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString(mayChooseCareer ? "HeroAdvanceChangeCareer"
                                                                               : "HeroAdvanceMaxLevel"));
        return;
    }
    // Worked out from what he wears at the click. ShowAdvanceMate reads it after the reply, when
    // that list may be a different one.
    materailDic = RoleMgr::backAdvanceMate(role->GetEquipList());
    NetMsg_Equip::SendAdvance(role->UUID());
}

void RoleLogic::SucceedAdvance(const std::string& openSkillId)
{
    SCRIPT_OVERRIDE("RoleLogic", "SucceedAdvance", openSkillId);
    RoleLogic& logic = Instance();
    RoleView* view = View();
    if (!view || !logic.role)
    {
        return;
    }
    // Remembered because the player can turn to another hero while the motion plays;
    // AfterEquipDispare then still finds the right one.
    logic.advanceRoleId = logic.role->TemplateId();
    // Has to come before UpdateRole, since SetRoleData keeps an open preview open.
    logic.SettPreEquipShow(false);
    UpdateRole();
    view->model()->PlayEffect2();
    view->model()->PlayAction(true, false);
    view->AdvancePlayMotion(
        [openSkillId]
        {
            Instance().AfterEquipDispare(openSkillId);
            Instance().ShowAdvanceMate();
        });
}

void RoleLogic::AfterEquipDispare(const std::string& openSkillId)
{
    SCRIPT_OVERRIDE("RoleLogic", "AfterEquipDispare", openSkillId);
    RoleView* view = View();
    // Normally the role on show is the one who advanced. If the player has moved on, he is looked
    // up by the remembered template id.
    const auto advanced =
        role->TemplateId() == advanceRoleId ? role : GameData::Instance().GetHeroByTempId(advanceRoleId);
    if (!view || !advanced)
    {
        return;
    }
    view->AfterUpdateMotion();
    const auto& qualities = RoleQualityCfgHelper::Instance();
    // The record already has the new quality here, so the gain is read from the row before it, the
    // one whose equipment was used up.
    if (const auto before = qualities.getBeforeConfig(advanced->QualityId()))
    {
        GainTips::Show(qualities.GetEquipAndQualityAttr(before->id), view->modelEvent());
    }
    // None as long as the advance button hasn't been clicked; then there is nothing to compare and
    // the window is left out.
    if (preAdvanceRole)
    {
        RoleAdvanceLogic::Show(preAdvanceRole, std::make_shared<RoleAdvanceBaseInfo>(*advanced),
                               RoleAdvanceLogic::Ttile::Advance, openSkillId);
    }
}

std::vector<TagItemInfo> RoleLogic::GetAdvanceMate() const
{
    std::vector<TagItemInfo> materials;
    for (const auto& [item, count] : materailDic)
    {
        materials.push_back({.itemID = item, .itemNum = count});
    }
    return materials;
}

void RoleLogic::ShowAdvanceMate()
{
    if (View())
    {
        ShowRewardLogic::ShowRewardView(
            ShowRewardLogic::RewardID::EquipAttach, GetAdvanceMate(),
            {.isButtonShow = true, .clickShowTip = true, .showTip = true, .showAtOnce = false});
    }
    // Cleared even if the panel has closed, so these materials can't turn up after a later
    // advance.
    materailDic.clear();
}

// --- stars

void RoleLogic::RefreshStrong()
{
    SCRIPT_OVERRIDE("RoleLogic", "RefreshStrong");
    const RoleLogic& logic = Instance();
    RoleView* view = View();
    // Any of the three may be missing when a bag sync calls this, since the listener exists before
    // the first role is shown.
    if (view && logic.role && logic.cfg)
    {
        view->RefreshEvolution(*logic.cfg, logic.cfg->risingNumber, logic.role->StarLevel());
    }
}

void RoleLogic::evolutionBtnOnClick()
{
    const bool isPlayer = role && GameData::IsMainRole(role->UUID());
    // Only the main role has to reach the level for this feature; other heroes skip that check.
    if (!role || (isPlayer && !OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::SOUL, true)))
    {
        return;
    }
    if (GameData::Instance().GetItemCountByModelId(cfg->soulStoneId) < cfg->risingNumber)
    {
        ItemGainLogic::Show(cfg->soulStoneId, isPlayer ? 0 : role->ModelID());
        return;
    }
    if (cfg->nextRoleId.empty())
    {
        UIMsgTips::Show(TextKey::StarIsHighest);
        return;
    }
    // The hero, his row id and the price are copied into the callback, because role and cfg may
    // belong to someone else by the time the player agrees.
    UIMsgBox::Ask(Text(TextKey::AskToRaiseStarFor) + std::to_string(cfg->upNeedCoin) + Text(TextKey::CoinsForStar),
                  [this, hero = role->UUID(), before = cfg->roleId, price = cfg->upNeedCoin]
                  {
                      // The request goes out when this returns false, so true means here that the
                      // coins don't suffice.
                      if (!GameUtil::checkEnoughByType(eSpecialItemId::Coin, price))
                      {
                          upgradeStarRoleId = before;
                          NetMsg_Hero::SendUpgradeStar(hero);
                      }
                  });
}

void RoleLogic::SuccessEvolution()
{
    SCRIPT_OVERRIDE("RoleLogic", "SuccessEvolution");
    if (const RoleView* view = View())
    {
        UpdateRole();
        view->model()->PlayEffect2();
        view->model()->PlayAction(true, false);
        Instance().DealUpgradeStarResult();
    }
}

void RoleLogic::DealUpgradeStarResult()
{
    // The hero's own record may come only after the reply.
    const auto before = RoleCfgHelper::GetCfg(upgradeStarRoleId);
    // The gain is the difference between the remembered row and its successor. If either is
    // missing, the tips are left out and the rest goes on.
    const auto now = before ? RoleCfgHelper::GetNextConfig(upgradeStarRoleId) : nullptr;
    if (now)
    {
        GainTips::Show(RoleMgr::GetDiffernetial(*now, *before), View()->modelEvent());
    }
    GuidanceView::ShowAsMask(SecondsToResult);
    View()->CallLater(SecondsToResult,
                      [hero = role->UUID()]
                      {
                          // Both the panel and the record are fetched again after the 1.5 seconds:
                          // the panel may have closed, and the record may have been replaced by
                          // the one with the new star.
                          const auto risen = View() ? GameData::Instance().GetRoleDataByUUID(hero) : nullptr;
                          if (risen)
                          {
                              UIUpgareStar::Show(risen);
                          }
                      });
}
