/*
 * Carries out the plot steps that cover the screen, show texts, play sounds or simply wait. A
 * handler that returns true lets the plot go on; one that returns false has given the player's
 * Continuation to a timer, a tween or a view, and without that the plot would stand still.
 * Explanations, dynamic texts and empty times also leave an action with the player, so that they
 * can be ended along with the plot. AddScreenSteps binds the handlers to their action types.
 */
#include "core/AppConst.h"
#include "core/AssetManager.h"
#include "core/SoundManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Tween.h"
#include "engine/ui/UIRoot.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "story/PlotEventContainer.h"
#include "story/PlotPlayMgr.h"
#include "story/steps/PlotSteps.h"
#include "story/views/DynamicTextLogic.h"
#include "story/views/PlotBattleSayLogic.h"
#include "story/views/UIPlotPopupSayLogic.h"
#include "ui/UIGambleMask.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

#include <boost/algorithm/string/replace.hpp>

using engine::SceneObject;
using MultiTasks::AsynUITask;

namespace
{

/// Of a step that covers the screen for a while.
struct FadeTimes
{
    explicit FadeTimes(const PlotCfg& step)
        : in(ParseFloat(step.blankScreenTime)), stay(ParseFloat(step.continueTime)),
          out(ParseFloat(step.hideChangeTime))
    {
    }

    // All three are seconds: to appear, to stay and to go. They are handed to the tweens and tasks
    // as they are.
    float in;
    float stay;
    float out;
};

bool PlotBlackScreenHandler(const PlotCfg& step)
{
    const FadeTimes times(step);
    UIGambleMask::Show(times.in, times.stay, times.out);
    if (!step.isInstant)
    {
        // The mask runs by itself, so the plot waits for the sum of its times: 0.5 in, 2 to stay
        // and 0.5 out make 3 seconds. An instant step needs no timer.
        AsynUITask::Run(times.in + times.stay + times.out, PlotPlayMgr::Instance().Continuation());
    }
    return step.isInstant;
}

// --- texts

/// Above all windows, and not to be seen yet.
SceneObject* ShowExplanation(const std::string& text)
{
    auto* const panel = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/Plot/UI_BlackSay.prefab");
    const engine::UIRoot* const root = engine::UIRoot::Current();
    // Without a UI root the panel is returned with no parent and no text. The caller still fades
    // it and destroys it in the end.
    if (!panel || !root)
    {
        return panel;
    }
    UIUtility::AddChildToTarget(root->Owner(), panel);
    auto* const layer = panel->GetOrAdd<engine::Panel>();
    // Starting from 0 lets the caller's fade to 1 bring the panel in from nothing.
    layer->SetAlpha(0);
    layer->SetSortingOrder(UIUtility::GetTopViewSortOrder());
    // Scripts write a line break as a backslash and an n, two characters that are turned into a
    // real break here. The prefab must hold a label named "Label".
    UIUtility::Find<engine::Label>(*panel, "Label")->SetText(boost::replace_all_copy(text, "\\n", "\n"));
    return panel;
}

// Returns the tween so that the caller can attach what should happen when the fade is over.
engine::TweenAlpha* Fade(SceneObject& object, float seconds, float alpha)
{
    auto* const tween = engine::TweenAlpha::Begin(object, seconds, alpha);
    tween->scaledTime = true;
    return tween;
}

bool PlotExplainHandler(const PlotCfg& step)
{
    const FadeTimes times(step);
    const engine::Ref panel = ShowExplanation(step.sayText);
    if (!panel)
    {
        return true;
    }
    Fade(*panel, times.in, 1);
    PlotPlayMgr& player = PlotPlayMgr::Instance();
    // Begins the fade out, and the plot goes on only when that is over. With 1 second in, 3 to
    // stay and 1 out, this runs after 4 seconds and the next step begins after 5. The panel is a
    // Ref, because it may have gone in the meantime.
    const RemovalAction end(
        [panel, seconds = times.out, goOn = step.isInstant ? std::function<void()>() : player.Continuation()]
        {
            if (!panel)
            {
                return;
            }
            Fade(*panel, seconds, 0)
                ->onFinished.Set(
                    [panel, goOn]
                    {
                        // The panel goes first, so the next step doesn't start with the old text
                        // still there. For an instant step goOn is empty and has to be tested
                        // before the call.
                        panel->Destroy();
                        if (goOn)
                        {
                            goOn();
                        }
                    });
        });
    // The player and the timer get the same action, so the explanation can be ended early or in
    // its own time.
    player.AddAction(end);
    AsynUITask::Run(times.in + times.stay, end);
    return step.isInstant;
}

bool PlotDynamicTextHandler(const PlotCfg& step)
{
    if (!step.dynamicTextCfg)
    {
        return true;
    }
    const auto close = [goOn = PlotPlayMgr::Instance().Continuation()]
    {
        // The view is hidden before the plot goes on. In the other order, a following text step
        // could have its new text closed by this one.
        DynamicTextLogic::HideView();
        goOn();
    };
    // Cancelled with the plot, or it would close the text of the next one.
    const auto wait = [close, seconds = ParseFloat(step.dynamicTextCfg->continueTime)]
    { PlotPlayMgr::Instance().AddAction(AsynUITask::Run(seconds, close)); };
    // The time doesn't start here. The view is given wait, and the timer begins only when the view
    // calls it.
    DynamicTextLogic::ShowView(step.dynamicTextCfg, wait);
    return false;
}

bool PlotPopupSayHandler(const PlotCfg& step)
{
    // The view gets its own copy of the step, which it can keep after this handler has returned.
    // The plot waits in any case; isInstant isn't looked at.
    UIPlotPopupSayLogic::Show(std::make_shared<PlotCfg>(step), PlotPlayMgr::Instance().Continuation());
    return false;
}

// An instant step passes a function that does nothing, not an empty one, since calling an empty
// std::function throws an exception.
bool PlotBattleSayHandler(const PlotCfg& step)
{
    // A script that shows the view itself calls it in any case.
    const std::function<void()> goOn =
        step.isInstant ? std::function<void()>([] {}) : PlotPlayMgr::Instance().Continuation();
    PlotBattleSayLogic::Instance().ShowView(std::make_shared<PlotCfg>(step), goOn);
    return step.isInstant;
}

// --- sounds

/// Empty when there is nothing to be heard.
std::string SoundOf(const PlotCfg& step)
{
    const bool isVoice =
        step.soundType == eSoundType::Role_Voice_Single || step.soundType == eSoundType::Role_Voice_Mutli;
    // Only the main player's voice depends on his sex. Everything else takes the man's path, or
    // the woman's if that one is empty.
    if (!isVoice || step.playType != ePlayerType::MAINPLAYER)
    {
        return step.soundManPath.empty() ? step.soundWomanPath : step.soundManPath;
    }
    // With no player data the sex counts as None, and the empty result means that no voice is
    // played.
    switch (GameData::MainRole() ? GameData::MainRole()->Sex() : eSex::None)
    {
    case eSex::women:
        return step.soundWomanPath;
    case eSex::men:
        return step.soundManPath;
    default:
        return {};
    }
}

bool PlotPlaySoundHandler(const PlotCfg& step)
{
    const std::string sound = SoundOf(step);
    if (sound.empty())
    {
        return true;
    }
    const std::string path = std::string(AppConst::SoundRootPath) + sound;
    SoundManager& sounds = SoundManager::Instance();
    // The two kinds of voice differ only in the sound type they are played under. The plot never
    // waits for a sound to end.
    switch (step.soundType)
    {
    case eSoundType::Bg_Sound:
        sounds.PlayBgSound(path);
        break;
    case eSoundType::Effect_Sound:
        sounds.PlayEffectSound(path);
        break;
    case eSoundType::Role_Voice_Single:
        sounds.PlayVoiceSound(path, SoundType::MM_OR_PLOT_SOUND);
        break;
    case eSoundType::Role_Voice_Mutli:
        sounds.PlayVoiceSound(path, SoundType::PLOT_SOUND_MUTLI);
        break;
    }
    return true;
}

bool PlotEmptyTimeHandler(const PlotCfg& step)
{
    PlotPlayMgr& player = PlotPlayMgr::Instance();
    const RemovalAction end(player.Continuation());
    // Left with the player as well as the timer, so that the wait can be cut short with the plot.
    // The step always waits, whatever isInstant says.
    player.AddAction(end);
    AsynUITask::Run(static_cast<float>(step.emptyTime), end);
    return false;
}

} // namespace

void PlotSteps::AddScreenSteps(PlotEventContainer& steps)
{
    steps.AddCommond(eActionType::BlackScreen, PlotBlackScreenHandler);
    steps.AddCommond(eActionType::IsShowSkip, [](const PlotCfg&) { return true; }); // plots show it by themselves
    steps.AddCommond(eActionType::Explain, PlotExplainHandler);
    steps.AddCommond(eActionType::DynamicText, PlotDynamicTextHandler);
    steps.AddCommond(eActionType::PopupSay, PlotPopupSayHandler);
    steps.AddCommond(eActionType::BattleSay, PlotBattleSayHandler);
    steps.AddCommond(eActionType::PlaySound, PlotPlaySoundHandler);
    steps.AddCommond(eActionType::EmptyTime, PlotEmptyTimeHandler);
}
