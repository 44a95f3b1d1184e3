#pragma once

#include "core/Manager.h"
#include "engine/scene/SceneObject.h"
#include "net/NetworkHooks.h"
#include "ui/View.h"
#include "ui/ViewTable.h"

#include <functional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

/// Owns all views: loads each at its first showing and keeps it hidden from then on, gives every kind its band of
/// depths, knows the way back from screen to screen, and shows queued pop-ups one after another. UIManager::Instance()
/// is the one there is.
///
/// The current view is the one that the player uses; others on the screen are locked.
class ViewManager : public GameFramework::Manager
{
    COMPONENT(ViewManager, GameFramework::Manager)

public:
    using Action = std::function<void()>;

    // Where the bands of depths begin.
    static constexpr int32_t NORMAL_VIEW_DEPTH = 2;
    static constexpr int32_t FIXED_VIEW_DEPTH = 2000;
    static constexpr int32_t POPUP_VIEW_MIN_DEPTH = 4000; // of pop-ups that have to lie below others
    static constexpr int32_t POPUP_VIEW_DEPTH = 6000;
    static constexpr int32_t TOP_VIEW_DEPTH = 8010;
    /// The sprite of the dark mask behind pop-ups.
    static constexpr const char* MaskName = "bg_MengBan";

    // --- showing

    /// Opens a view, or gives a shown one other data: ShowView<GuildLogView>({.data = log}). The second function fills
    /// the view when the manager has made it again by itself. None when the view can't be loaded, is closed to the
    /// player or has another class.
    template <class T>
    T* ShowView(const ViewDataOf<T>& data = {}, UIActiveEvent recover = {})
    {
        return ShowView<T>(T::Id, data, std::move(recover));
    }
    /// For a class that serves several views.
    template <class T>
    T* ShowView(ViewID id, const ViewDataOf<T>& data = {}, UIActiveEvent recover = {},
                const std::string& templatePath = {})
    {
        m_views.RecordClass(id, T::StaticType());
        return dynamic_cast<T*>(ShowView(id, ViewData(data), std::move(recover), templatePath));
    }
    /// Opens a view and has it filled, now and whenever the manager makes it again by itself on the way back:
    /// OpenView<GuildLogView>([](GuildLogView& view) { ... }).
    template <class T>
    T* OpenView(const std::function<void(T&)>& fill)
    {
        T* view = ShowView<T>({},
                              [fill](View& again)
                              {
                                  if (auto* remade = dynamic_cast<T*>(&again))
                                  {
                                      fill(*remade);
                                  }
                              });
        if (view)
        {
            fill(*view);
        }
        return view;
    }
    /// The template's path goes before that of the view table; an object that is a view already needs none.
    View* ShowView(ViewID id, const ViewData& data = {}, UIActiveEvent recover = {},
                   const std::string& templatePath = {}, engine::SceneObject* root = nullptr);
    /// The same up to the moment before it appears.
    View* OnReadyToShow(ViewID id, const ViewData& data, UIActiveEvent recover, const std::string& templatePath,
                        engine::SceneObject* root);
    /// After so many seconds of game time.
    template <class T>
    void ShowViewDelay(float seconds, const ViewDataOf<T>& data = {}, const UIActiveEvent& recover = {})
    {
        CallLater(seconds, [this, data, recover] { ShowView<T>(data, recover); });
    }

    /// Loads a view ahead of its first showing.
    View* LoadView(ViewID id) { return m_views.GetOrLoad(id); }
    /// A loaded view, shown or hidden.
    View* GetView(ViewID id) const { return m_views.Get(id); }
    template <class T>
    T* GetView() const
    {
        return dynamic_cast<T*>(GetView(T::Id));
    }
    bool IsOnShowing(ViewID id) const { return m_views.IsShown(id); }
    /// Loaded and of the type Normal.
    bool IsNormalView(ViewID id) const;
    View* GetCurrentShownView() const { return m_CurShownView.Get(); }
    ViewID GetCurrentShownViewId() const { return m_CurShownView ? m_CurShownView->ID() : ViewID::Invaild; }

    // --- closing. The action runs once the view is hidden and the way back is done.

    /// Closes a shown view and goes back to where the player came from. True when a screen has come back for it.
    bool CloseView(ViewID id, const Action& onClosed = {});
    bool CloseView(View& view, const Action& onClosed = {});
    template <class T>
    bool CloseView(const Action& onClosed = {})
    {
        return CloseView(T::Id, onClosed);
    }
    /// Hides it and leaves all others as they are. False when it wasn't shown.
    bool CloseViewOnly(ViewID id, const Action& onClosed = {});
    /// Goes back from the current view, or from a given one, unless the view handles that itself.
    bool ReturnView() { return ReturnView(GetCurrentShownViewId()); }
    bool ReturnView(ViewID id);
    /// The screen that is there when nothing else is.
    void ShowDefaultView();

    /// Ends a view without its hooks for hiding.
    void DestroyView(ViewID id, const Action& onDestroyed = {});
    /// Ends all views, or all but the fixed ones, which then stay loaded.
    void ClearAllView(bool includeFixed);
    /// Ends those that aren't shown.
    void ClearUnusedViews();
    void ClearBackSequence() { m_BackSequence.clear(); }
    /// Forgets a view that somebody else looks after from now on.
    void CheckInvaildViewAndRemoveIt(View& view);

    // --- queued pop-ups

    /// Makes the view ready and queues it. None for a view that is no pop-up. One that is in the queue already keeps
    /// its place and its data.
    template <class T>
    T* CreateViewToPopupList(const ViewDataOf<T>& data = {}, UIActiveEvent recover = {})
    {
        return CreateViewToPopupList<T>(T::Id, data, std::move(recover));
    }
    template <class T>
    T* CreateViewToPopupList(ViewID id, const ViewDataOf<T>& data = {}, UIActiveEvent recover = {})
    {
        m_views.RecordClass(id, T::StaticType());
        return dynamic_cast<T*>(CreateViewToPopupList(id, ViewData(data), std::move(recover)));
    }
    View* CreateViewToPopupList(ViewID id, const ViewData& data = {}, UIActiveEvent recover = {},
                                engine::SceneObject* root = nullptr);
    template <class T>
    T* GetSequencePopupView() const
    {
        return dynamic_cast<T*>(FindQueued(T::Id));
    }
    /// ToShow begins with the highest priority; the next one follows when it is closed.
    void ExecutePopupEvent(UISeqPopupExecuteEvent event);

    // --- places

    /// The objects that hold the views.
    ViewRoots& Roots() { return m_views.roots; }
    /// Lays an object's panels above those of a view; false when the view isn't loaded.
    bool RefreshViewDepth(ViewID id, const engine::SceneObject& child);
    /// Puts a pop-up above the others, or below them all when the top one has a higher priority.
    void AdjustPopupViewDepth(View& view) { m_views.PlaceByPriority(view); }
    /// Keeps all clicks away from everything.
    void LockUI() { m_views.roots.Lock(true); }
    void UnlockUI() { m_views.roots.Lock(false); }

    void OnWake() override;

protected:
    /// A screen on the way back: the view that was opened, and the one that lay behind it.
    struct RecoverViewData
    {
        ViewID viewId = ViewID::Invaild;
        int32_t viewMinDepth = 0;
        UIActiveEvent recoverEvent;
    };
    struct BackViewSequenceData
    {
        RecoverViewData target;
        RecoverViewData backShowTarget;
    };
    using BackSequence = std::vector<BackViewSequenceData>; // the last one is the next to go back from

    /// Shows the last screen of the back sequence, with what belongs behind it.
    void ShowViewsForStack();
    void ClearSeqPopupList() { m_SequencePopViewList.clear(); }

    BackSequence m_BackSequence;

private:
    // Showing
    void PreHandlingViewStatus(View& view);
    void RefreshBackSequenceData(View& view);
    void AddToBackSequence(View& view);
    void BeginAnew(View& view);
    /// Makes it the current one, unless it stands beside the others.
    void OnViewShowing(View& view);
    void AddColliderBgForView(View& view);
    void WhenMaskClicked(View& view);

    // Hiding
    void HideAllShownView();
    void CloseBesideBackSequence(View& view);
    bool CloseDisposable(View& view);
    void Destroy(View& view);

    // The way back
    bool ExecuteReturnView(ViewID id);
    BackViewSequenceData TakeLastOfBackSequence();
    void ShowLastOfBackSequence();
    bool ShowPreTargetView(const RecoverViewData& data);
    /// Shows a screen again, above what belongs behind it.
    void ComeBackTo(View& view);
    /// A disposable view that was closed never comes back by itself.
    bool IsGone(ViewID id) const;
    /// What lies behind a view that needs a background.
    void RecoverBackView(View& view);
    void ShowViewForBack(const RecoverViewData& data);
    void RemoveFromBackSequence(const View& view, bool cleanUp);
    /// A view on the way back may have been destroyed meanwhile. None when only the scripts can show it.
    View* GetOrLoadAgain(const RecoverViewData& data);

    // Queued pop-ups
    View* FindQueued(ViewID id) const;
    void CheckSequenceViewToShow();

    ViewTable m_views;
    engine::Ref<View> m_CurShownView;
    ViewTable::Views m_SequencePopViewList;
    ViewID m_CurSeqPopupViewId = ViewID::Invaild;
    std::set<ViewID> m_disposableViews; // as far as they have been destroyed once
};
