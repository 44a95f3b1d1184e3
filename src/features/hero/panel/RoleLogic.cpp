/*
 * Opens the hero panel, decides which role it shows and redraws it when he or his data changes.
 * Show and the side buttons choose a modelId; UpdateRole turns that number into the role record,
 * and SetRoleData then derives cfg and fills the view, the model, the equipment and the skills.
 * These fields belong to the singleton and not to the panel, so drawing starts by asking View()
 * whether the panel is there. Several button handlers hand the current role on to other features
 * and rely on UpdateRole having found one.
 */
#include "hero/panel/RoleLogic.h"

#include "core/ScriptOverride.h"
#include "engine/ui/UIEvents.h"
#include "equipment/EquipIconData.h"
#include "equipment/attach/EquipAttachLogic.h"
#include "equipment/fix/FixEquipMainLogic.h"
#include "equipment/inlay/InlayLogic.h"
#include "growth/career/CareerLogic.h"
#include "growth/levels/FastUpgradeLogic.h"
#include "growth/spirits/SpriteAttachMainLogic.h"
#include "hero/NetMsg_Skill.h"
#include "hero/RoleCfgHelper.h"
#include "hero/SkillPointInfo.h"
#include "hero/bonds/HeroFetterLogic.h"
#include "hero/models/RoleModel.h"
#include "hero/panel/HeroAttrLogic.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleView.h"
#include "hero/roster/CardsEvaluationView.h"
#include "hero/roster/HeroStoryView.h"
#include "hero/roster/RoleListLogic.h"
#include "hero/widgets/PartRoleEquipPre.h"
#include "navigation/RedPointDataSync.h"
#include "navigation/RedPointManager.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/UIFloatTips.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"

#include <algorithm>
#include <utility>

namespace
{

// SetRedPointState serves the third of these in its default branch, so a type added here also
// needs a case there, or it would switch the mark of the fix-equip button.
constexpr RedPointType RedPoints[] = {RedPointType::ROLE_WINDOW_ADVANCED, RedPointType::ROLE_WINDOW_UPGRADE_STAR,
                                      RedPointType::HOME_WINDOW_FIX_EQUIP};

/// "201001_2" is model 201001 with two stars.
int32_t ModelOf(const std::string& templateId)
{
    // Without an underscore find gives npos, and substr then keeps the whole text, so a plain
    // "201001" is read as 201001 too.
    return ParseInt(std::string_view(templateId).substr(0, templateId.find('_')));
}

/// For scripts, to whom an empty text is as good as any other.
std::optional<std::string> NoneIfEmpty(const std::string& templateId)
{
    return templateId.empty() ? std::nullopt : std::optional(templateId);
}

} // namespace

RoleLogic::RoleLogic()
{
    SCRIPT_OVERRIDE("RoleLogic", "RoleLogic");
    // A changed bag can alter which places can be filled and how the star-up stands. Both calls
    // work on the equips and cfg already held and do nothing while the panel is hidden, so a sync
    // may come at any time.
    m_listeners += DataSynHelper::WhenSynced<ItemBagDataHolder>(
        [this]
        {
            UpdateEquipStates();
            RefreshStrong();
        });
}

RoleLogic::~RoleLogic() = default;

RoleView* RoleLogic::View()
{
    auto* view = UIManager::Instance().GetView<RoleView>();
    // A view that exists but is not showing counts as none. Callers must therefore ask again after
    // a delay or a callback instead of keeping the pointer.
    return view && view->IsOnShowing() ? view : nullptr;
}

// --- ways in

void RoleLogic::Show(const std::string& templateId)
{
    SCRIPT_OVERRIDE("RoleLogic", "Show", NoneIfEmpty(templateId));
    RoleLogic& logic = Instance();
    RoleListLogic::ResetCurList();
    // While this is none, MayRaise refuses every raise; UpdateSkillPoint fills it again with the
    // next answer.
    logic.skillPointInfo = nullptr;
    logic.modelId = ModelOf(templateId.empty() ? GameData::MainRole()->TemplateId() : templateId);
    if (View())
    {
        NetMsg_Skill::SendQuerySkillInfo(); // what it showed is forgotten
        return;
    }
    RoleView* view = UIManager::Instance().ShowView<RoleView>();
    // The role is set by UpdateRole alone, so on a first opening it is still none here unless
    // UpdateRole ran while the view was being shown.
    if (view && logic.role)
    {
        view->Init();
        view->model()->PlayAction(true, true);
    }
}

void RoleLogic::ShowSkillTag()
{
    SCRIPT_OVERRIDE("RoleLogic", "ShowSkillTag");
    Show();
    if (RoleView* view = View())
    {
        view->SetToggle(RoleView::ToggleType::Skill);
    }
}

void RoleLogic::ShowFetterTag()
{
    SCRIPT_OVERRIDE("RoleLogic", "ShowFetterTag");
    Show();
    if (RoleView* view = View())
    {
        view->SetToggle(RoleView::ToggleType::Fetter);
    }
}

std::shared_ptr<tagRoleData> RoleLogic::GetCurRoleData()
{
    return Instance().role;
}

// --- whom it shows

void RoleLogic::UpdateRole()
{
    SCRIPT_OVERRIDE("RoleLogic", "UpdateRole");
    RoleView* const view = View();
    // The lookup goes by modelId, which stays the same when stars change the template id. If the
    // panel is hidden or no record is found, the former role and cfg stay as they are.
    const auto found = view ? GameData::Instance().GetRoleDataByModelId(Instance().modelId) : nullptr;
    if (!found)
    {
        return;
    }
    Instance().role = found;
    Instance().SetRoleData();
    for (const RedPointType type : RedPoints)
    {
        // Here, since the view manager may have made the panel anew; a second time does nothing.
        RedPointManager::Instance().AddRedPointEvent(
            type, view, [](const RedPointNode& node) { Instance().SetRedPointState(node); });
        RedPointDataSync::Instance().ManualSyncWithType(type);
    }
}

void RoleLogic::UpdateRole(const std::string& templateId, bool playAction, bool playSound)
{
    SCRIPT_OVERRIDE("RoleLogic", "UpdateRole", NoneIfEmpty(templateId), playAction, playSound);
    if (!templateId.empty())
    {
        // Kept even while the panel is hidden. An empty id leaves the model as it was and just
        // redraws the role.
        Instance().modelId = ModelOf(templateId);
    }
    if (const RoleView* view = View())
    {
        UpdateRole();
        view->model()->PlayAction(playAction, playSound);
    }
}

// Draws everything that depends on the role. UpdateRole calls it only after it has found both the
// panel and the record, which is why neither is checked here.
void RoleLogic::SetRoleData()
{
    RoleView& view = *View();
    // Must come first: RefreshStrong and RefreshEquipView below read cfg from the singleton and
    // would otherwise draw the new role with the row of the former one.
    cfg = RoleCfgHelper::GetByTemplateID(role->TemplateId());
    view.RefreshView(*role, *cfg);
    if (role == GameData::MainRole())
    {
        view.model()->CreateMainRoleModel(false, false, true);
    }
    else
    {
        view.model()->CreateModel(role->ModelID(), false, false);
    }
    RefreshStrong();
    RefreshEquipView();
    PartRoleEquipPre& preview = *view.equipPre();
    // Not idle: the setter also asks whether the quality of the new role has a row, so a preview
    // left open for the former role closes when there is none.
    SettPreEquipShow(GettPreEquipShow());
    preview.SetRoleQualityCfg(RoleQualityCfgHelper::Instance().GetCfg(GetqualityId()));
    RefreshSkillList();
    HeroFetterLogic::FireData();
}

void RoleLogic::SetRedPointState(const RedPointNode& node)
{
    RoleView* view = View();
    if (!view)
    {
        return;
    }
    // The node is asked about the role on show, so the same node can be lit for one hero and dark
    // for the next.
    const bool isLit = role && node.IsShowWithId(role->TemplateId());
    switch (node.GetNodeType())
    {
    case RedPointType::ROLE_WINDOW_ADVANCED:
        return view->SetAdvanceHot(isLit);
    case RedPointType::ROLE_WINDOW_UPGRADE_STAR:
        return view->SetEvolutionHot(isLit);
    default:
        return view->SetFixequipHot(isLit);
    }
}

void RoleLogic::WhichBtnOnClick(WhichBtnEvent side)
{
    const auto& roles = RoleListLogic::Instance().curRoleList;
    // The empty check also protects std::prev below, which needs at least one element.
    if (roles.empty() || !role)
    {
        return;
    }
    const auto shown = std::ranges::find(roles, role->UUID(), [](const auto& each) { return each->UUID(); });
    // The list goes round. With three roles, Right on the third leads to the first and Left on the
    // first to the third. If the role on show isn't in the list, Right starts at the first and
    // Left at the last.
    const auto last = std::prev(roles.end());
    const auto next = side == WhichBtnEvent::Right
                          ? (shown == roles.end() || shown == last ? roles.begin() : shown + 1)
                          : (shown == roles.end() || shown == roles.begin() ? last : shown - 1);
    // The buffer of raised skills holds one hero at a time, so what waits for this one is sent
    // before modelId moves on.
    NetMsg_Skill::SendUpgradeSkill();
    engine::UIEvents::EachTapIsMeant(); // one hero after the other
    const RoleView* view = View();
    // Changed even when the panel is gone. In a list of one the neighbour is the role himself, and
    // then his tips and effects below are left alone.
    const int32_t before = std::exchange(modelId, (*next)->ModelID());
    if (!view)
    {
        return;
    }
    if (modelId != before)
    {
        UIFloatTips::Clear();
        view->model()->HideAllEffect();
    }
    UpdateRole();
    view->model()->PlayAction(true, true);
}

// --- the way to other features

void RoleLogic::AttrBtnOnClick()
{
    HeroAttrLogic::Show();
}

void RoleLogic::careerBtnOnClick()
{
    // The career check runs only once the level allows the feature; when it returns true, the
    // normal window isn't opened here.
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::CAREER, true) && !CareerLogic::CheckForceSelectCareer())
    {
        CareerLogic::Show(UICareerType::Normal);
    }
}

void RoleLogic::fixEquipBtnOnClick()
{
    FixEquipMainLogic::Show(false, role->UUID());
}

void RoleLogic::gemBtnOnClick()
{
    InlayLogic::show(cfg->roleId);
}

void RoleLogic::attachBtnOnClick()
{
    SpriteAttachMainLogic::ShowView(role->UUID());
}

void RoleLogic::equipAttachBtnOnClick()
{
    EquipAttachLogic::Show(role->UUID());
}

void RoleLogic::addExpOnClick()
{
    FastUpgradeLogic::Show(role->UUID());
    // Ends the subscription of an earlier click, so that several clicks don't lead to several
    // redraws when the window closes.
    m_untilFed.Run();
    m_untilFed += FastUpgradeLogic::SubscribeClose([] { UpdateRole(); });
}

void RoleLogic::bgBtnOnClick()
{
    HeroStoryView::Show(role->ModelID());
}

void RoleLogic::evaluationBtnOnClick()
{
    UIManager::Instance().ShowView<CardsEvaluationView>();
}
