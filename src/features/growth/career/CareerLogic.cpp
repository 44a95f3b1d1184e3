/*
 * Holds the sex and career the player is looking at, prices the switch and sends it to the server.
 * InitData copies the main role into m_role and makes the first choice; after that ChooseSex and
 * ChooseCareer rebuild m_choice through Choose, which refreshes the window if it is showing.
 * sureOnClick sends the request, and succeedChange later shows the old copy beside the live role
 * and starts over with InitData. m_role must be set before a choice or price is asked for, as
 * those read it unchecked.
 */
#include "growth/career/CareerLogic.h"

#include "core/ScriptOverride.h"
#include "engine/base/Random.h"
#include "functional/KeepOpen.h"
#include "growth/career/CareerTables.h"
#include "growth/career/CareerView.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleAdvanceLogic.h"
#include "hero/panel/RoleLogic.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/NetMsg_RoleInfo.h"
#include "playerdata/tagPlayerData.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>

namespace
{

const FRP::EventStream<FP::Dummy>& ModelChanges()
{
    static FRP::EventStream<FP::Dummy> stream;
    return FRP::KeepOpen(stream);
}

/// False for one that the career's other skills don't replace.
bool IsCarriedOver(const SkillItem& skill)
{
    const auto row = SkillCfgHelper::Instance().GetCfg(skill.skillId);
    // A skill counts if it has a next stage or has reached level 2: a level 1 skill with an empty
    // nextSillId is left out.
    return row && (!row->nextSillId.empty() || skill.level >= 2);
}

} // namespace

CareerView* CareerLogic::View()
{
    return UIManager::Instance().GetView<CareerView>();
}

const FRP::IEventStream<FP::Dummy>& CareerLogic::RoleModelChangedNotification()
{
    return ModelChanges();
}

// --- ways in

void CareerLogic::Show(UICareerType type)
{
    SCRIPT_OVERRIDE("CareerLogic", "Show", type);
    UIManager::Instance().ShowView<CareerView>();
}

bool CareerLogic::CheckForceSelectCareer()
{
    constexpr int32_t HasChosen = 2;
    constexpr int32_t LevelToChoose = 10;
    SCRIPT_OVERRIDE_RESULT("CareerLogic", "CheckForceSelectCareer");
    const tagPlayerData& player = *GameData::MainRole();
    // Both tests must fail for the window to open: at level 10 with a flag of 1 it does, at level
    // 9 or with a flag of 2 it doesn't.
    if (player.RookieFlag() >= HasChosen || player.Level() < LevelToChoose)
    {
        return false;
    }
    Show(UICareerType::Force);
    return true;
}

// --- choosing

void CareerLogic::InitData()
{
    constexpr int32_t Careers = 4; // that can be chosen
    m_role = std::make_shared<RoleAdvanceBaseInfo>(*GameData::MainRole());
    const bool isFirst = m_role->career == eCareerType::None;
    // Range is given 5, one past the last career, so that career 4 can come up too.
    Choose(m_role->sex,
           isFirst ? static_cast<eCareerType>(engine::Random::Instance().Range(1, Careers + 1)) : m_role->career);
}

void CareerLogic::ChooseSex(eSex sex)
{
    if (sex != m_choice.sex)
    {
        Choose(sex, m_choice.career);
    }
}

void CareerLogic::ChooseCareer(eCareerType career)
{
    if (career != m_choice.career)
    {
        Choose(m_choice.sex, career);
    }
}

void CareerLogic::Choose(eSex sex, eCareerType career)
{
    const auto form = RoleCfgHelper::GetCfg(sex, career, m_role->star);
    // Without a form for this pair and star the earlier choice stands and the view isn't
    // refreshed.
    if (!form)
    {
        return;
    }
    m_choice = {.sex = sex, .career = career, .modelId = form->modelId, .skills = {}};
    const std::vector<std::string> skills = RoleCfgHelper::GetSkill(form->roleId);
    for (const auto& skill : GameData::Instance().GetHeroSkillList(m_role->uuid))
    {
        // order indexes the new form's skills. The cast turns a negative order into a huge number,
        // so one test rejects both ends: with 4 skills, -1 and 4 are skipped.
        if (IsCarriedOver(*skill) && static_cast<size_t>(skill->order) < skills.size())
        {
            m_choice.skills.push_back(std::make_shared<SkillItem>(
                SkillItem{.skillId = skills[skill->order], .level = skill->level, .order = skill->order}));
        }
    }
    if (UIManager::Instance().IsOnShowing(CareerView::Id))
    {
        View()->RefreshView();
    }
}

std::shared_ptr<const CareerCfg> CareerLogic::Description() const
{
    return CareerCfgHelper::Get(m_choice.sex, m_choice.career);
}

bool CareerLogic::IsChange() const
{
    return m_choice.sex != m_role->sex || m_choice.career != m_role->career;
}

int32_t CareerLogic::SecondsToWait()
{
    const auto counts = GameData::Instance().GetUserGameDataByDataHolder();
    // lastChangeInfoTime is used as the moment when the wait ends, in milliseconds. With 90,500
    // left this gives 90; a moment long past ends up as -1, and no record as 0.
    const int64_t left =
        counts ? (counts->lastChangeInfoTime - TimeUtil::GetServerTime()) / TimeUtil::ONE_SECOND_MILLIS : 0;
    return static_cast<int32_t>(std::max<int64_t>(left, -1)); // whoever has never changed could have long ago
}

int32_t CareerLogic::NeedCost() const
{
    constexpr int32_t Minute = 60;
    // Whole minutes only: 150 seconds look up minute 2, and 59 look up minute 0. Without a row the
    // change costs nothing.
    const auto row = ChangeRoleInfoCfgHelper::GetCfgByTime(SecondsToWait() / Minute);
    return row ? row->CostOf(m_choice.career != m_role->career, m_choice.sex != m_role->sex) : 0;
}

// --- changing

void CareerLogic::sureOnClick()
{
    if (m_role->career == eCareerType::None)
    {
        NetMsg_RoleInfo::SendSelectCareerRole(m_choice.career);
        return;
    }
    const char* const question = m_choice.career == m_role->career ? "64" : m_choice.sex == m_role->sex ? "65" : "66";
    UIMsgBox::Ask(
        boost::replace_all_copy(ChineseCfgHelper::Instance().GetString(question), "[1]", std::to_string(NeedCost())),
        []
        {
            // Choice and cost are read again when he answers, because the cost depends on a wait
            // that runs down while the box is open.
            const Choice& choice = Instance().m_choice;
            if (!GameUtil::checkEnoughByType(eSpecialItemId::Gold, Instance().NeedCost()))
            {
                NetMsg_RoleInfo::SendChangeRole(choice.career, choice.sex);
            }
        });
}

void CareerLogic::succeedChange()
{
    SCRIPT_OVERRIDE("CareerLogic", "succeedChange");
    if (!View())
    {
        return;
    }
    // Copied first, as OnChangeSuccess replaces m_role with the new state.
    const auto before = std::make_shared<RoleAdvanceBaseInfo>(*Instance().m_role);
    const auto now = std::make_shared<RoleAdvanceBaseInfo>(*GameData::MainRole());
    RoleAdvanceSucceedLogic::Show(before, now, RoleAdvanceLogic::Ttile::Career);
    Instance().OnChangeSuccess();
    RoleLogic::UpdateRole(GameData::MainRole()->TemplateId(), true, true);
    ModelChanges().Fire({});
}

void CareerLogic::OnChangeSuccess()
{
    SCRIPT_OVERRIDE("CareerLogic", "OnChangeSuccess");
    // Must come before InitData, which overwrites the equipment and quality that the returned
    // items are worked out from.
    ShowReturnedItems();
    InitData();
}

void CareerLogic::ShowReturnedItems() const
{
    std::vector<std::shared_ptr<EquipItem>> worn;
    for (const EquipItem& piece : m_role->equips)
    {
        worn.push_back(std::make_shared<EquipItem>(piece));
    }
    ShowRewardLogic::List returned;
    for (const auto& [item, count] : RoleMgr::backAdvanceMate(worn))
    {
        returned.emplace_back(item, count);
    }
    const RoleQualityCfgHelper& steps = RoleQualityCfgHelper::Instance();
    // The pieces themselves are listed only if the new quality has a different equipment list;
    // otherwise just what backAdvanceMate gives for them is shown.
    if (steps.GetEquipList(m_role->qualityId) != steps.GetEquipList(GameData::MainRole()->QualityId()))
    {
        for (const EquipItem& piece : m_role->equips)
        {
            returned.emplace_back(piece.modelId, 1);
        }
    }
    ShowRewardLogic::ShowRewardView(CONFIG_RewardInfoCfg::RewardID::SelectCareer, returned,
                                    {.isButtonShow = true, .clickShowTip = true, .showAtOnce = false});
}
