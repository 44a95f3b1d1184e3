#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine
{
class SceneObject;
}
class PartItemIcon;
class UIInlayView;
class View;
class tagRoleData;
struct tagItemData;

/// The gems that a role bears. UIInlayView shows them.
class InlayLogic : public PSingleton<InlayLogic>
{
public:
    /// By template id; empty for the main role.
    static void show(const std::string& templateId = {});
    /// Another role on the open screen.
    static void ShowInfo(const std::string& templateId);
    static void RefreshUI();
    static void CloseShow();
    static void OnButtonBackClose();
    /// The way back leads to the screen again.
    static void OnInLayViewRecover(View& view);

    // --- the view's buttons

    static void OnShuoMingClick();
    static void OnXieXiaClick();
    static void OnOneXiangQianClick();
    static void OnXiangQianlick();
    static void OnHeChenglick();
    /// A gem that he bears.
    static void OnItemClick(const PartItemIcon& icon);
    /// One in the bag.
    static void OnBagItemClick(const PartItemIcon& icon);
    /// To the role before him with the button "L", after him with "R", and to the main role with any other one.
    static void OnLAndRClick(const engine::SceneObject& button);

    /// None while it isn't on the screen.
    static UIInlayView* GetInlayView();

    /// Whose gems are shown; the main role's when he is gone.
    static std::shared_ptr<tagRoleData> SelectRole();
    /// The gem of the bag that is chosen, or none.
    std::shared_ptr<tagItemData> SelectItem() const;
    std::string curGemId; // its stack

    /// Gems from this place on are new, and shine once.
    static constexpr int32_t NoneIsNew = 100;
    int32_t oldInlayingIndex = NoneIsNew;

private:
    static void NoteInlaid();
    static std::string RoleBehind(const std::string& button);

    std::string heroTemplateID;
    float lastTime = -1; // when the player went to another role
};

/// What the rules of gems are.
class InlayDesLogic
{
public:
    static void show();
    static void CloseShow();
    static void OnButtonBackClose();
};
