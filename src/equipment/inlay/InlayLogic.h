#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>

class UIInlayView;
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
    static void OnInLayViewRecover();

    // --- the view's buttons

    static void OnShuoMingClick();
    static void OnXieXiaClick();
    static void OnOneXiangQianClick();
    static void OnXiangQianlick();
    static void OnHeChenglick();
    /// A gem that he bears.
    static void OnItemClick(int32_t gem);
    /// One in the bag, by its stack.
    static void OnBagItemClick(const std::string& stack);
    /// To the role before or after him: "L" or "R".
    static void OnLAndRClick(const std::string& button);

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
