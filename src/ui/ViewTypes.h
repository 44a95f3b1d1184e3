#pragma once

#include "core/ScriptValue.h"
#include "util/EnumNames.h"
#include "util/ViewID.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

class View;

/// Decides where a view lies: its root, its depths, and whether it sorts above the screens.
enum class UIViewType : int32_t
{
    Normal, // a screen
    Fixed,  // stays over all screens
    PopUp,
};
ENUM_NAMES(UIViewType, Normal, Fixed, PopUp)

/// What showing a view does to the others.
enum class UIViewShowMode : int32_t
{
    DoNothing,
    HideOther,
    NeedBackgroundView, // the screen behind it stays
    NoNeedBackgroundView,
    ExtenalStandalone, // beside the others: the view on top stays on top
};
ENUM_NAMES(UIViewShowMode, DoNothing, HideOther, NeedBackgroundView, NoNeedBackgroundView, ExtenalStandalone)

/// What lies behind a view's own widgets and keeps clicks from whatever is below it.
enum class UIViewColliderMode : int32_t
{
    None,
    Normal, // nothing that can be seen
    WithBg, // a dark mask
};
ENUM_NAMES(UIViewColliderMode, None, Normal, WithBg)

/// Where the player was when he left for a battle.
enum class GameSceneType : int32_t
{
    Login,
    MainCity,
    Battle,
    UnendingWar,
    GroupPrepare,
    WorldBoss,
};
ENUM_NAMES(GameSceneType, Login, MainCity, Battle, UnendingWar, GroupPrepare, WorldBoss)

/// Fills a view that the manager has made again by itself, on the way back to it.
using UIActiveEvent = std::function<void(View&)>;

/// How the manager places, stacks and closes a view. The view sets it up in InitViewProperty.
struct UIViewProperty
{
    bool isStartView = false;  // everything else closes, and there is no way back
    bool isDisposable = false; // destroyed when it closes, and never returned to
    UIViewType viewType = UIViewType::Normal;
    UIViewShowMode showMode = UIViewShowMode::HideOther;
    UIViewColliderMode colliderMode = UIViewColliderMode::None;
    int32_t levelPriority = 0; // of queued pop-ups, the highest first
    /// A click beside the view; none: the view closes. An empty function does nothing.
    std::optional<std::function<void()>> colliderEvent;
    UIActiveEvent recoverViewEvent;
    std::vector<ViewID> mutexViewList; // they close when this one shows

    /// The way back leads through it.
    bool RefreshBackSeqData() const { return !isDisposable && CanAddedToBackSeqShowTargets(); }
    bool CanAddedToBackSeqShowTargets() const
    {
        return viewType == UIViewType::Normal &&
               (showMode == UIViewShowMode::HideOther || showMode == UIViewShowMode::NeedBackgroundView);
    }
    /// It neither becomes the current view nor ends the current one's turn.
    bool IsStandaloneView() const
    {
        return viewType == UIViewType::Fixed || showMode == UIViewShowMode::ExtenalStandalone;
    }
    bool NeedToShowBackView() const
    {
        return viewType == UIViewType::Normal && showMode == UIViewShowMode::NeedBackgroundView;
    }
    bool NeedToHideOthersView() const
    {
        return showMode == UIViewShowMode::HideOther || showMode == UIViewShowMode::NoNeedBackgroundView;
    }
};

/// What a view is opened with.
struct ViewData
{
    ScriptValue data;
    bool forceResetView = false; // begin like the first time
};

/// The same, for a view whose class is known: only data of the type that it names as its Data.
template <class View>
struct ViewDataOf
{
    typename View::Data data{};
    bool forceResetView = false;

    operator ViewData() const { return {data, forceResetView}; }
};
