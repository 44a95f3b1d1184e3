/*
 * Makes the user interface known to scripts: the managers, views, dialogs, lists and tools, with
 * the enumerations they take. DescribeViews runs one helper for each group, and has to run before
 * a script asks for these names. Members go in as plain pointers where a script can use their
 * signature as it is, and as lambdas where overloads, default arguments or optional values need
 * sorting out. Views and their property records get the same properties from AddProperties, and
 * PropertyOfView checks that the view is still there at each access.
 */
#include "engine/render/Texture.h"
#include "engine/ui/Widget.h"
#include "net/NetworkHooks.h"
#include "script/ClientTypes.h"
#include "script/LuaViewAdapter.h"
#include "script/ScriptClass.h"
#include "ui/ListView.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SimpleLayouts.h"
#include "ui/UIBaseModel.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITweens.h"
#include "ui/UIUtility.h"
#include "ui/UIWaiting.h"
#include "util/EffectShaders.h"
#include "util/Numbers.h"

#include <algorithm>

using engine::SceneObject;

namespace
{

/// Views that scripts drive: by id alone, or with the template's path, and with data and what fills the view when the
/// manager has made it again by itself.
LuaViewAdapter* ShowLuaView(ViewManager& manager, ViewID view, const std::string& path, const ScriptValue& data,
                            UIActiveEvent recover)
{
    // All three script forms of ShowLuaView end here, so each of them asks for a LuaViewAdapter;
    // the shorter ones pass an empty path, empty data or an empty recover.
    return manager.ShowView<LuaViewAdapter>(view, {.data = data}, std::move(recover), path);
}

// A member pointer carries no default arguments, so calls such as ShowView and
// CreateViewToPopupList are wrapped and the gaps filled with {}. Methods added more than once
// under one name are overloads, which differ in the number or the types of their arguments:
// ShowLuaView takes an id with a path, an id with data and a recover function, or all four.
void DescribeManager()
{
    ScriptClass<ViewManager>("Quillmere.ViewManager")
        .Method("Show", [](ViewManager& manager, ViewID view, SceneObject* root)
                { return manager.ShowView(view, {}, {}, {}, root); })
        // Any view, with what it is opened with.
        .Method("ShowView", [](ViewManager& manager, ViewID view, const ScriptValue& data)
                { return manager.ShowView(view, {.data = data}); })
        .Method("ShowLuaView", [](ViewManager& manager, ViewID view, const std::string& path)
                { return ShowLuaView(manager, view, path, {}, {}); })
        .Method("ShowLuaView", [](ViewManager& manager, ViewID view, const ScriptValue& data, UIActiveEvent recover)
                { return ShowLuaView(manager, view, {}, data, std::move(recover)); })
        .Method("ShowLuaView", &ShowLuaView)
        // An object that is a view already needs no template.
        .Method("OnReadyToShow", [](ViewManager& manager, ViewID view, SceneObject* root)
                { return manager.OnReadyToShow(view, {}, {}, {}, root); })
        .Method("CreateAddToPopupList", [](ViewManager& manager, ViewID view, SceneObject* root)
                { return manager.CreateViewToPopupList(view, {}, {}, root); })
        .Method("Close", [](ViewManager& manager, ViewID view) { return manager.CloseView(view); })
        .Method("Destroy", [](ViewManager& manager, ViewID view) { manager.DestroyView(view); })
        .Method("IsNormalView", &ViewManager::IsNormalView)
        .Method("GetView", [](const ViewManager& manager, ViewID view) { return manager.GetView(view); })
        .Method("IsOnShowing", &ViewManager::IsOnShowing)
        .Method("GetCurrentShownView", &ViewManager::GetCurrentShownView)
        .Method("GetCurrentShownViewId", &ViewManager::GetCurrentShownViewId)
        .Property("UIRoot", [](ViewManager& manager) { return manager.Roots().UIRoot(); })
        .Property("UI3DLayerRoot", [](ViewManager& manager) { return manager.Roots().UI3DLayerRoot(); })
        .Method("ReturnView", [](ViewManager& manager) { return manager.ReturnView(); })
        .Method("ExecutePopupEvent", &ViewManager::ExecutePopupEvent)
        .Method("ShowDefaultView", &ViewManager::ShowDefaultView)
        .Method("RefreshViewDepth", &ViewManager::RefreshViewDepth)
        .Method("LockUI", &ViewManager::LockUI)
        .Method("UnlockUI", &ViewManager::UnlockUI);
    // Two more names for the same members; neither has a C++ type of its own here.
    ScriptClass<>("Quillmere.UIBaseManager").Inherits<ViewManager>();
    ScriptClass<>("Quillmere.UIExtManager").Inherits<ViewManager>();
    // RecoverShowingViewsByInt takes the number of a scene as text: "2" becomes the GameSceneType
    // with the value 2. The cast checks nothing, so the text must be the number of a real scene.
    ScriptClass<UIManager>("Quillmere.UIManager")
        .StaticProperty("Instance", &UIManager::Instance)
        .Method("CleanStackViewList", &UIManager::CleanStackViewList)
        .Method("SaveCurrentShowViews", &UIManager::SaveCurrentShowViews)
        .Method("RecoverShowingViews", &UIManager::RecoverShowingViews)
        .Method("RecoverShowingViewsByInt", [](UIManager& manager, const std::string& scene)
                { manager.RecoverShowingViews(static_cast<GameSceneType>(ParseInt(scene))); })
        .Method("SetRecoverEvent", &UIManager::SetRecoverEvent);
    ScriptTypes::AddEnum("Quillmere.GameSceneType", EnumNamesOf<GameSceneType>());
    ScriptClass<UIPoolManager>("Quillmere.UIPoolManager")
        .StaticProperty("Instance", &UIPoolManager::Instance)
        .Method("GetUITemplate", &UIPoolManager::GetUITemplate)
        .Method("GetUITemplateByInt", &UIPoolManager::GetUITemplateByInt)
        .Method("GetTexture2D", &UIPoolManager::GetTexture2D)
        .Method("Clean", &UIPoolManager::Clean);
    // Scripts see these enumerations by the names that EnumNamesOf gives, so a renamed value
    // breaks the scripts that use it.
    ScriptTypes::AddEnum("Quillmere.ViewID", EnumNamesOf<ViewID>());
    ScriptTypes::AddEnum("Quillmere.UISeqPopupExecuteEvent", EnumNamesOf<UISeqPopupExecuteEvent>());
    ScriptTypes::AddEnum("Quillmere.UIViewType", EnumNamesOf<UIViewType>());
    ScriptTypes::AddEnum("Quillmere.UIViewShowMode", EnumNamesOf<UIViewShowMode>());
    ScriptTypes::AddEnum("Quillmere.UIViewColliderMode", EnumNamesOf<UIViewColliderMode>());
}

/// The property record of a view, which may go while a script holds it.
struct PropertyOfView
{
    engine::Ref<View> view;
    // Asked again at each read and write, so a script that kept the record past the view's end
    // gets an error instead of a dead object. The reference returned is for immediate use.
    UIViewProperty& Property() const
    {
        return view ? view->Property() : throw ScriptArgumentError("the view of this property is gone");
    }
};

/// What the views of scripts set in InitViewProperty, on themselves or on the record.
template <class T>
void AddProperties(ScriptClass<T>& type)
{
    // T needs a Property() that gives the record, which View and PropertyOfView both have. The
    // member pointer is captured by value because the two lambdas outlive this call. The getter
    // returns a copy, so a script changes the field by assigning the property. With "ShowMode",
    // reading view.ShowMode ends in view.Property().showMode.
    const auto add = [&type]<class V>(const char* name, V UIViewProperty::*field)
    {
        type.Property(
            name, [field](T& owner) { return owner.Property().*field; },
            [field](T& owner, const V& value) { owner.Property().*field = value; });
    };
    add("ViewType", &UIViewProperty::viewType);
    add("ShowMode", &UIViewProperty::showMode);
    add("ColliderMode", &UIViewProperty::colliderMode);
    add("ColliderEvent", &UIViewProperty::colliderEvent);
    add("LevelPriority", &UIViewProperty::levelPriority);
    add("IsStartView", &UIViewProperty::isStartView);
    add("IsDisposable", &UIViewProperty::isDisposable);
    add("MutexViewList", &UIViewProperty::mutexViewList);
    add("RecoverEvent", &UIViewProperty::recoverViewEvent);
}

void DescribeViewClasses()
{
    ScriptClass<ViewData>("Quillmere.ViewData")
        .Constructor<>()
        .Field("data", &ViewData::data)
        .Field("forceResetView", &ViewData::forceResetView);
    ScriptClass<View> view("Quillmere.View");
    view.Property("ID", &View::ID)
        .Property("PreViewID", &View::PreViewID)
        .Property("IsLock", &View::IsLock)
        .Property("IsFirstStart", &View::IsFirstStart)
        .Property("MinDepth", &View::MinDepth)
        .Property("MaxDepth", &View::MaxDepth)
        .Method("IsOnShowing", &View::IsOnShowing)
        .Method("CloseAndBackToPreView", &View::CloseAndBackToPreView)
        .Method("RegisterReturnLogic", &View::RegisterReturnLogic);
    AddProperties(view);
    // Hands out a PropertyOfView, not the record, so that what the script keeps isn't a bare
    // pointer into the view.
    view.Property("Property", [](View& owner) { return PropertyOfView{&owner}; });
    // For scripts, UIViewProperty is the wrapper: view.Property.ViewType and view.ViewType reach
    // the same field.
    ScriptClass<PropertyOfView> property("Quillmere.UIViewProperty");
    AddProperties(property);
    ScriptClass<>("Quillmere.UIExtView").Inherits<UIBaseView>();
    using Text = const std::string&;
    ScriptClass<UIBaseView> base("Quillmere.UIBaseView");
    base.Method("Close", &UIBaseView::Close)
        .Method("AddWidget", [](UIBaseView& view, ViewID part) { return view.AddWidget(part); })
        .Method("AddWidget", [](UIBaseView& view, Text templatePath) { return view.AddWidget(templatePath); })
        .Method("AddWidget", [](UIBaseView& view, SceneObject* child) { return view.AddWidget(child); });
    for (const char* const name : {"Add3DModelToForefront", "Add3DModelToBackGround"}) // they share one root
    {
        base.Method(name, [](UIBaseView& view, Text path) { return view.Add3DModelToBackGround(path); })
            .Method(name, [](UIBaseView& view, SceneObject* model) { return view.Add3DModelToBackGround(model); });
    }
}

void DescribeDialogs()
{
    ScriptClass<UIMsgBox>("Quillmere.UIMsgBox")
        .Static("Show", &UIMsgBox::Show)
        .Method("SetLeftText", &UIMsgBox::SetLeftText)
        .Method("SetMiddleText", &UIMsgBox::SetMiddleText)
        .Method("SetRightText", &UIMsgBox::SetRightText);
    ScriptClass<UIFixMsgBox>("Quillmere.UIFixMsgBox").Static("Show", &UIFixMsgBox::Show);
    ScriptTypes::AddEnum("Quillmere.eMsgBoxType", EnumNamesOf<eMsgBoxType>());
    using ShowTip = UIMsgTips* (*)(const std::string&);
    // The cast states which signature is wanted: one text in, a UIMsgTips out. It picks that
    // function even if Show and ShowText have other overloads.
    ScriptClass<UIMsgTips>("Quillmere.UIMsgTips")
        .Static("Show", static_cast<ShowTip>(&UIMsgTips::Show))
        .Static("ShowText", static_cast<ShowTip>(&UIMsgTips::ShowText));
    // Wrapped so that a script passes just the tip and gets no result back.
    ScriptClass<UIWaiting>("Quillmere.UIWaiting")
        .Static("Show", [](const std::string& tip) { UIWaiting::Show(tip); })
        .Static("Close", &UIWaiting::Close);
}

/// The frontmost active view below an object, and the one furthest back.
std::vector<View*> GetTopBottomView(const SceneObject& node)
{
    const std::vector<View*> views = node.GetAllInSubtree<View>();
    // On no views both iterators are the end and must not be dereferenced, so the next line tests
    // for that first. The frontmost comes first: depths 10, 30 and 20 give the views at 30 and 10.
    // A single view is listed twice, as top and as bottom, so callers can count on none or two
    // entries.
    const auto [bottom, top] = std::ranges::minmax_element(views, {}, &View::MinDepth);
    return views.empty() ? std::vector<View*>() : std::vector{*top, *bottom};
}

void DescribeTools()
{
    ScriptClass<>("Quillmere.UIUtility")
        .Static("FindDeepChild", &UIUtility::FindDeepChild)
        .Static("AddChildToTarget",
                [](SceneObject* parent, SceneObject* child, bool refreshDepth, std::optional<ViewID> view) {
                    // The id counts only together with refreshDepth. With false, or with true and
                    // no id, ViewID::Invaild goes in; with true and an id, that id does.
                    return UIUtility::AddChildToTarget(parent, child,
                                                       refreshDepth ? view.value_or(ViewID::Invaild) : ViewID::Invaild);
                })
        .Static("SetSceneObjectClickEvent", &UIUtility::SetSceneObjectClickEvent);
    ScriptClass<>("Quillmere.UIUtil").Static("GetTopBottomView", GetTopBottomView);
    ScriptClass<>("Quillmere.SceneObjectExtension")
        .Static("FindChildRecursive", &SceneObjectExtension::FindChildRecursive)
        .Static("SetVisible", &SceneObjectExtension::SetVisible)
        .Static("CallOnClick", &SceneObjectExtension::CallOnClick);
    ScriptClass<UIBaseModel>("Quillmere.UIBaseModel").Method("FindTransform", &UIBaseModel::FindTransform);
    ScriptClass<UIBaseModeFramework>("Quillmere.UIBaseModeFramework")
        .Method("FindTransform", &UIBaseModeFramework::FindTransform);
    ScriptClass<UIGridCustom>("Quillmere.UIGridCustom")
        .Field("cellWidth", &UIGridCustom::cellWidth)
        .Field("cellHeight", &UIGridCustom::cellHeight)
        .Field("maxColumn", &UIGridCustom::maxColumn)
        .Method("Refresh", &UIGridCustom::Refresh);
    // Without a word on the space, the place is taken as a world position. The callback is moved
    // on, as the lambda owns its copy.
    ScriptClass<TweenPositionCustom>("Quillmere.TweenPositionCustom")
        .Method("MoveTo", [](TweenPositionCustom& tween, const engine::Vec3& place, float seconds,
                             std::function<void()> whenThere, std::optional<bool> isWorldSpace)
                { tween.MoveTo(place, seconds, std::move(whenThere), isWorldSpace.value_or(true)); });
    ScriptClass<>("Quillmere.RenderQueueHelper")
        .Static("AdjustQueueWithWidget", &Quillmere::RenderQueueHelper::AdjustQueueWithWidget);
    ScriptClass<UIEffectToWidget>("Quillmere.UIEffectToWidget")
        .Field("parentWidget", &UIEffectToWidget::parentWidget)
        .Field("depthOffset", &UIEffectToWidget::depthOffset)
        .Field("needClip", &UIEffectToWidget::needClip);
}

void DescribeLists()
{
    // The constructor wants the list that the cell is for, and make_shared lets the script share
    // the cell with whoever else holds it.
    ScriptClass<Cell>("Quillmere.Cell")
        .Constructor([](ListView& list) { return std::make_shared<Cell>(list); })
        .Field("identify", &Cell::identify)
        .Field("row", &Cell::row)
        .Property("content", &Cell::Content, &Cell::SetContent)
        .Method("Destory", &Cell::Destory);
    // Refresh is added as it is and needs what its signature asks for; RefreshNoParm calls it with
    // C++'s default arguments, which scripts can't reach through the pointer.
    ScriptClass<ListView>("Quillmere.ListView")
        .Method("SetScrollStyle", &ListView::SetScrollStyle)
        .Method("Refresh", &ListView::Refresh)
        .Method("RefreshNoParm", [](ListView& list) { list.Refresh(); })
        .Method("ScrollToRow", &ListView::ScrollToRow)
        .Method("GetCell", &ListView::GetCell)
        .Method("CellForReuseIndentify", &ListView::CellForReuseIndentify);
    ScriptTypes::AddEnum("Quillmere.ListViewScrollStyle", EnumNamesOf<ListViewScrollStyle>());
}

} // namespace

// The way in from outside: everything else here is local to this file. A new group of classes
// needs its call here, or scripts never see it.
void DescribeViews()
{
    DescribeLists();
    DescribeManager();
    DescribeViewClasses();
    DescribeDialogs();
    DescribeTools();
}
