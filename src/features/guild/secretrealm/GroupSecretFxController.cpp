/*
 * Plays the fog and the searching glass by switching child parts of one effect object on and off.
 * MatchStart and MatchEnd both go through Begin, which stops the running routine and stores the
 * new action, and then start their own timed routine. Each routine runs the stored action as its
 * last step.
 */
#include "guild/secretrealm/GroupSecretFxController.h"

#include "engine/scene/SceneObject.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "ui/View.h"

#include <utility>

using engine::Seconds;

COMPONENT_TYPE(GroupSecretFxController) {}

namespace
{

constexpr const char* ForgeBegin = "fx_yunwu_begin";
constexpr const char* ForgeEnd = "fx_yunwu_end";
constexpr const char* Magnifying = "fx_fangdajing";
constexpr const char* HideAllEvent = "Sprite";

} // namespace

GroupSecretFxController* GroupSecretFxController::Of(engine::SceneObject& fxParent)
{
    constexpr const char* Name = "Fx_Forge_Magnifying";

    // The name given below lets the next call find this object again, so a parent gets one effect.
    engine::SceneObject* effect = fxParent.FindChild(Name);
    if (!effect)
    {
        effect = UIPoolManager::Instance().GetUITemplate(GroupSecretUtil::forgeFx);
        effect->SetName(Name);
        const View* const screen = fxParent.GetAbove<View>();
        UIUtility::AddChildToTarget(&fxParent, effect, screen ? screen->ID() : ViewID::Invaild);
    }
    return effect->GetOrAdd<GroupSecretFxController>();
}

void GroupSecretFxController::MatchStart(std::function<void()> action)
{
    Begin(std::move(action));
    StartRoutine(DoMatchStartEffect());
}

void GroupSecretFxController::MatchEnd(std::function<void()> action)
{
    Begin(std::move(action));
    StartRoutine(DoMatchEndEffect());
}

/// The one before doesn't go on.
void GroupSecretFxController::Begin(std::function<void()> action)
{
    // Both routines share afterEffect, so an old one left running would fire the new action too
    // early. An action that still waits is replaced and never runs.
    StopAllRoutines();
    Owner()->SetActive(true);
    afterEffect = std::move(action);
}

engine::Routine GroupSecretFxController::DoMatchStartEffect()
{
    Show(ForgeEnd, false);
    Show(HideAllEvent, true);
    Show(ForgeBegin, true);
    co_await Seconds(0.5f);
    // Fog and glass stay visible after the action; MatchEnd takes them away.
    Show(Magnifying, true);
    co_await Seconds(2);
    RunAfterEffect();
}

engine::Routine GroupSecretFxController::DoMatchEndEffect()
{
    Show(ForgeEnd, true);
    // Both fogs overlap for 0.2 s, so no gap shows between them. The action comes after 1.7 s in
    // all.
    co_await Seconds(0.2f);
    Show(ForgeBegin, false);
    Show(Magnifying, false);
    co_await Seconds(1.5f);
    Show(ForgeEnd, false);
    Show(HideAllEvent, false);
    RunAfterEffect();
}

/// It may begin the next effect.
void GroupSecretFxController::RunAfterEffect()
{
    // The member is emptied before the call, so an action that starts another effect can store its
    // own there without losing it.
    if (const auto action = std::exchange(afterEffect, {}))
    {
        action();
    }
}

void GroupSecretFxController::Show(const char* part, bool isShown) const
{
    if (engine::SceneObject* const object = Owner()->FindChild(part))
    {
        object->SetActive(isShown);
    }
}

void GroupSecretFxController::Clear() const
{
    for (const char* const part : {ForgeBegin, ForgeEnd, Magnifying, HideAllEvent})
    {
        Show(part, false);
    }
}
