/*
 * Handles what the player does on the gem screen. The singleton remembers whose gems are shown,
 * which stack of the bag is chosen and from which place on gems are new; UIInlayView reads these
 * when it refreshes. Clicks that change gems go to NetMsg_Inlay as requests, and nothing is
 * altered here: the screen follows when the reply calls RefreshUI. Clicks that only change the
 * choice redraw at once.
 */
#include "equipment/inlay/InlayLogic.h"

#include "core/ScriptOverride.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "engine/ui/UIEvents.h"
#include "equipment/inlay/NetMsg_Inlay.h"
#include "equipment/inlay/UIInlayView.h"
#include "hero/RoleMgr.h"
#include "hero/panel/RoleLogic.h"
#include "items/screens/ItemComposeLogic.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/UIManager.h"

#include <algorithm>

namespace
{

bool IsOpen()
{
    return OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::HERO_Inlay, true);
}

} // namespace

UIInlayView* InlayLogic::GetInlayView()
{
    SCRIPT_OVERRIDE_RESULT("InlayLogic", "GetInlayView");
    // Checks that the view is showing before fetching it, so callers can refresh at any time and
    // simply do nothing while it is closed.
    return UIManager::Instance().IsOnShowing(UIInlayView::Id) ? UIManager::Instance().GetView<UIInlayView>() : nullptr;
}

std::shared_ptr<tagRoleData> InlayLogic::SelectRole()
{
    // Looked up by id on each call instead of holding the role, so a role that has disappeared is
    // replaced by the main role.
    const auto role = GameData::Instance().GetHeroByTempId(Instance().heroTemplateID);
    return role ? role : std::shared_ptr<tagRoleData>(GameData::MainRole());
}

std::shared_ptr<tagItemData> InlayLogic::SelectItem() const
{
    return GameData::Instance().GetItemDataByDbId(curGemId);
}

void InlayLogic::show(const std::string& templateId)
{
    SCRIPT_OVERRIDE("InlayLogic", "show", templateId);
    if (IsOpen())
    {
        Instance().heroTemplateID = templateId;
        // Drops a mark left by an earlier request, so that the gems of the newly shown role don't
        // shine as if just put in.
        Instance().oldInlayingIndex = NoneIsNew;
        UIManager::Instance().ShowView<UIInlayView>({}, OnInLayViewRecover);
    }
}

void InlayLogic::ShowInfo(const std::string& templateId)
{
    SCRIPT_OVERRIDE("InlayLogic", "ShowInfo", templateId);
    if (IsOpen())
    {
        Instance().heroTemplateID = templateId;
        Instance().oldInlayingIndex = NoneIsNew;
        RefreshUI();
    }
}

void InlayLogic::RefreshUI()
{
    SCRIPT_OVERRIDE("InlayLogic", "RefreshUI");
    if (UIInlayView* const view = GetInlayView())
    {
        view->RefreshUI();
    }
}

void InlayLogic::CloseShow()
{
    SCRIPT_OVERRIDE("InlayLogic", "CloseShow");
    UIManager::Instance().CloseView<UIInlayView>();
}

void InlayLogic::OnButtonBackClose()
{
    SCRIPT_OVERRIDE("InlayLogic", "OnButtonBackClose");
    CloseShow();
}

void InlayLogic::OnInLayViewRecover(View& view)
{
    SCRIPT_OVERRIDE("InlayLogic", "OnInLayViewRecover", &view);
}

// --- gems

void InlayLogic::NoteInlaid()
{
    // Has to run before the request is sent, while the list still holds the old gems. With three
    // gems borne the mark is 3, so after the reply the gem at index 3, the fourth place, shines.
    Instance().oldInlayingIndex =
        static_cast<int32_t>(GameData::Instance().GetInlayDataList(SelectRole()->UUID()).size());
}

void InlayLogic::OnShuoMingClick()
{
    SCRIPT_OVERRIDE("InlayLogic", "OnShuoMingClick");
    InlayDesLogic::show();
}

void InlayLogic::OnXieXiaClick()
{
    SCRIPT_OVERRIDE("InlayLogic", "OnXieXiaClick");
    // Gem 0 stands for all gems of the role.
    NetMsg_Inlay::XieXiaAll(SelectRole()->UUID(), 0);
}

void InlayLogic::OnOneXiangQianClick()
{
    SCRIPT_OVERRIDE("InlayLogic", "OnOneXiangQianClick");
    NoteInlaid();
    NetMsg_Inlay::InlayAll(SelectRole()->UUID());
}

void InlayLogic::OnXiangQianlick()
{
    SCRIPT_OVERRIDE("InlayLogic", "OnXiangQianlick");
    // The chosen stack may be used up by now; then the click does nothing.
    if (const auto gem = Instance().SelectItem())
    {
        NoteInlaid();
        // Slot 0 leaves the choice of the place to the server.
        NetMsg_Inlay::InlayOne(SelectRole()->UUID(), gem->modelId, 0);
        engine::UIEvents::EachTapIsMeant(); // one gem after the other
    }
}

void InlayLogic::OnHeChenglick()
{
    SCRIPT_OVERRIDE("InlayLogic", "OnHeChenglick");
    if (const auto gem = Instance().SelectItem())
    {
        ItemComposeLogic::ShowComposeView(gem->modelId);
    }
}

void InlayLogic::OnItemClick(const PartItemIcon& icon)
{
    SCRIPT_OVERRIDE("InlayLogic", "OnItemClick", &icon);
    // Sends the model id, not a place, so the server learns which gem is meant but not which icon
    // was tapped.
    NetMsg_Inlay::XieXiaAll(SelectRole()->UUID(), icon.ModelId());
}

void InlayLogic::OnBagItemClick(const PartItemIcon& icon)
{
    SCRIPT_OVERRIDE("InlayLogic", "OnBagItemClick", &icon);
    Instance().curGemId = icon.SlotId();
    if (UIInlayView* const view = GetInlayView())
    {
        // A new choice changes the bag and the details beneath it, so the places and extras aren't
        // redrawn.
        view->RefreshBagGemList();
    }
}

std::string InlayLogic::RoleBehind(const std::string& button)
{
    const std::vector<std::string> roles = RoleMgr::ActivateRoleCfgIds(); // the main role first
    const auto shown = std::ranges::find(roles, SelectRole()->TemplateId());
    // A role that isn't in the list counts as the first one.
    const size_t place = shown == roles.end() ? 0 : shown - roles.begin();
    if (button == "L")
    {
        // Adding the size before subtracting keeps the unsigned value from wrapping below zero.
        // With four roles, going back from index 0 gives (0 + 4 - 1) % 4 = 3, the last one. The
        // list must not be empty.
        return roles[(place + roles.size() - 1) % roles.size()];
    }
    return button == "R" ? roles[(place + 1) % roles.size()] : roles.front();
}

void InlayLogic::OnLAndRClick(const engine::SceneObject& button)
{
    SCRIPT_OVERRIDE("InlayLogic", "OnLAndRClick", &button);
    constexpr float SecondsBetween = 1;
    float& last = Instance().lastTime;
    // A negative time means no switch yet, so the first click always passes. Later ones within a
    // second are dropped, without extending the wait.
    if (last >= 0 && engine::Clock::RealTime() - last < SecondsBetween)
    {
        return;
    }
    last = engine::Clock::RealTime();
    const std::string next = RoleBehind(button.Name());
    // The gem screen changes first, then the hero panel is told to follow to the same role.
    ShowInfo(next);
    RoleLogic::UpdateRole(next, false, false);
}

// --- their rules

void InlayDesLogic::show()
{
    SCRIPT_OVERRIDE("InlayDesLogic", "show");
    UIManager::Instance().ShowView<UIInlayDesView>();
}

void InlayDesLogic::CloseShow()
{
    SCRIPT_OVERRIDE("InlayDesLogic", "CloseShow");
    UIManager::Instance().CloseView<UIInlayDesView>();
}

void InlayDesLogic::OnButtonBackClose()
{
    SCRIPT_OVERRIDE("InlayDesLogic", "OnButtonBackClose");
    CloseShow();
}
