/*
 * Holds the feature and icon records of the present login in streams, and drives the main screen's
 * unlock button from them. Each BeforeShowMainView event builds new records and subscribes to the
 * player's data and to won levels; when an update opens something, the stream fires with the same,
 * altered object. ShowUnlockEffect then keeps the button up to date and may announce one new
 * feature, until HideUnlockEffect ends both. Logging out drops the subscriptions and the records,
 * so the functions that the main screen calls first test whether there is a record.
 */
#include "playerdata/UnlockFuncLogic.h"

#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/MainSceneEvent.h"
#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "engine/base/Preferences.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/UnlockFuncTip.h"
#include "playerdata/tagPlayerData.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"

using engine::SceneObject;

namespace
{

/// Of the present login.
struct UnlockState
{
    // The records are altered in place, so subscribers learn of a change only through Fire.
    FRP::EventStream<std::shared_ptr<UnlockFuncData>> features;
    FRP::EventStream<std::shared_ptr<HideIconData>> icons;
    engine::Ref<SceneObject> unlockButton; // none while the main screen is hidden
    // Ends the subscriptions made for one pair of records; it is run before new ones are added, so
    // that they don't pile up.
    RemovalActions player;
    RemovalActions mainScreen;
};

UnlockState& Present()
{
    return DefaultSingletonPool::Get<UnlockState>();
}

void WhenPlayerChanged(const tagPlayerData* player)
{
    const UnlockState& state = Present();
    // The player must not be null here, unlike in the features' update. Each stream fires only for
    // its own changes.
    if (state.icons.Sample()->update(*player))
    {
        state.icons.Fire();
    }
    if (state.features.Sample()->update(player))
    {
        state.features.Fire();
    }
}

void WhenLevelWon()
{
    // Without a player the levels last seen still count, so only a checkpoint can make the
    // difference.
    if (Present().features.Sample()->update(nullptr))
    {
        Present().features.Fire();
    }
}

/// Anew each time, since the player may be another one.
void BeforeMainScreen()
{
    UnlockState& state = Present();
    // Both records must be in place before the subscriptions below, since WhenPlayerChanged uses
    // them without a test.
    state.features.Hold(std::make_shared<UnlockFuncData>());
    state.icons.Hold(std::make_shared<HideIconData>());
    state.player.Run();
    state.player += GameData::MainRole()->tagPlayerDataStream().SubscribeAndFire(WhenPlayerChanged);
    state.player += PlayerHooks::Instance().winNotification().Subscribe(WhenLevelWon);
}

void WhenLoggedOut()
{
    UnlockState& state = Present();
    // The subscriptions go first: their handlers would otherwise find no record to update.
    state.player.Run();
    state.features.Dispose();
    state.icons.Dispose();
}

/// Shows the feature to look forward to.
void RefreshButton(const std::shared_ptr<UnlockFuncData>& features)
{
    SceneObject* button = Present().unlockButton.Get();
    if (!button)
    {
        return;
    }
    const auto next = features->lockHighestPriority();
    // With nothing left to unlock, the button disappears.
    SceneObjectExtension::FastVisible(button, next != nullptr);
    if (next)
    {
        UITextureExtension::LoadTexture(SceneObjectExtension::FindThenScript<engine::Picture>(button, "icon"),
                                        next->iconPath);
    }
}

std::string MarkOf(const UnlockFuncData::Row& feature)
{
    // The UUID keeps the marks of several roles on one device apart: role "a1" and target "shop"
    // give "UnlockFunc_a1_shop".
    return "UnlockFunc_" + GameData::MainRole()->UUID() + "_" + feature->target;
}

/// The most important new feature whose button the player can see.
std::optional<UnlockFuncData::Effect> FindNews(const UnlockFuncData& features)
{
    std::optional<UnlockFuncData::Effect> news;
    for (const UnlockFuncData::Row& feature : features.unlockList())
    {
        // Passes over what was announced before and what doesn't outrank the find so far; of equal
        // priorities the earlier stays. This also spares the search for their buttons.
        if (engine::Preferences::GetInt(MarkOf(feature)) != 0 || (news && feature->priority <= news->row->priority))
        {
            continue;
        }
        SceneObject* target = PlayerHooks::Instance().findTarget(feature->target, false);
        if (SceneObjectExtension::IsTruelyActive(target))
        {
            news = {target, feature};
        }
        else if (!target || !target->IsActive()) // else it waits on the menu's other side
        {
            // The feature gets no mark, so it is looked at again the next time.
            GameDebug::LogError("config error: target " + feature->target + " not found or hide by UnlockCfg.csv");
        }
    }
    return news;
}

void OpenTip()
{
    UnlockFuncTip::Show(Present().features);
}

void Announce()
{
    // Leaving before any mark is set keeps the news for a later showing.
    if (UIManager::Instance().IsOnShowing(ViewID::UIMainNotice)) // come back with the main screen, and covers it
    {
        return;
    }
    const auto features = Present().features.Sample();
    if (auto news = FindNews(*features))
    {
        // Only this one feature is marked; other new ones wait for later calls. The effect has to
        // be in the record before the tip opens, as the tip is given nothing but the stream.
        engine::Preferences::SetInt(MarkOf(news->row), 1);
        features->ShowUnlockEffect = std::move(news);
        OpenTip();
    }
}

} // namespace

void UnlockFuncLogic::Init()
{
    UIEventMgr::Register(GameMainEvent::OnLogout, WhenLoggedOut);
    UIEventMgr::Register(MainSceneEvent::BeforeShowMainView, BeforeMainScreen);
}

FRP::IEventStream<std::shared_ptr<UnlockFuncData>> UnlockFuncLogic::UnlockDataStream()
{
    return Present().features;
}

FRP::IEventStream<std::shared_ptr<HideIconData>> UnlockFuncLogic::HideIconDataStream()
{
    return Present().icons;
}

void UnlockFuncLogic::ShowUnlockEffect(SceneObject* unlockGo, bool isCovered)
{
    SCRIPT_OVERRIDE("UnlockFuncLogic", "ShowUnlockEffect", unlockGo);
    UnlockState& state = Present();
    state.unlockButton = unlockGo;
    // Before the first records and after a logout there is only the button to remember.
    if (const auto features = state.features.Sample())
    {
        // Ends what an earlier call started, so that showing twice neither announces nor refreshes
        // twice.
        state.mainScreen.Run();
        if (!isCovered)
        {
            state.mainScreen += MultiTasks::AsynUITask::Run(Announce);
        }
        // A covered screen skips the announcement, but its button still follows the features.
        state.mainScreen += state.features.SubscribeAndFire(RefreshButton);
    }
}

void UnlockFuncLogic::HideUnlockEffect()
{
    SCRIPT_OVERRIDE("UnlockFuncLogic", "HideUnlockEffect");
    Present().mainScreen.Run();
    Present().unlockButton = nullptr;
}

void UnlockFuncLogic::OnUnlockClickMainView()
{
    SCRIPT_OVERRIDE("UnlockFuncLogic", "OnUnlockClickMainView");
    const auto features = Present().features.Sample();
    if (features && features->lockHighestPriority())
    {
        // Without an effect the tip shows the next feature instead of the one announced last.
        features->ShowUnlockEffect.reset();
        OpenTip();
    }
}
