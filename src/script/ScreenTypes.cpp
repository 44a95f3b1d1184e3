#include "engine/ui/Widget.h"
#include "script/ClientTypes.h"
#include "script/ScriptClass.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "ui/UIWaiting.h"

using engine::SceneObject;

namespace
{

void DescribeManager()
{
    ScriptClass<ViewManager>("Quillmere.ViewManager")
        // ShowView(id, data, templatePath), of which the id is enough
        .Method("ShowView", [](ViewManager& manager, ViewID view, const ScriptValue& data, const std::string& path)
                { return manager.ShowView(view, {.data = data}, {}, path); })
        .Method("GetView", [](const ViewManager& manager, ViewID view) { return manager.GetView(view); })
        .Method("IsOnShowing", &ViewManager::IsOnShowing)
        .Method("GetCurrentShownViewId", &ViewManager::GetCurrentShownViewId)
        .Method("CloseView", [](ViewManager& manager, ViewID view, std::function<void()> onClosed)
                { return manager.CloseView(view, onClosed); })
        .Method("ReturnView", [](ViewManager& manager) { return manager.ReturnView(); })
        .Method("ShowDefaultView", &ViewManager::ShowDefaultView)
        .Method("DestroyView", &ViewManager::DestroyView)
        .Method("RefreshViewDepth", &ViewManager::RefreshViewDepth)
        .Method("LockUI", &ViewManager::LockUI)
        .Method("UnlockUI", &ViewManager::UnlockUI);
    ScriptClass<UIManager>("Quillmere.UIManager")
        .StaticProperty("Instance", &UIManager::Instance)
        .Method("CleanStackViewList", &UIManager::CleanStackViewList);
    ScriptClass<UIPoolManager>("Quillmere.UIPoolManager")
        .StaticProperty("Instance", &UIPoolManager::Instance)
        .Method("GetUITemplate", &UIPoolManager::GetUITemplate)
        .Method("GetUITemplateByInt", &UIPoolManager::GetUITemplateByInt)
        .Method("Clean", &UIPoolManager::Clean);
    ScriptTypes::AddEnum("Quillmere.ViewID", EnumNamesOf<ViewID>());
    ScriptTypes::AddEnum("Quillmere.UIViewType", EnumNamesOf<UIViewType>());
    ScriptTypes::AddEnum("Quillmere.UIViewShowMode", EnumNamesOf<UIViewShowMode>());
    ScriptTypes::AddEnum("Quillmere.UIViewColliderMode", EnumNamesOf<UIViewColliderMode>());
}

void DescribeViewClasses()
{
    ScriptClass<ViewData>("Quillmere.ViewData")
        .Constructor<>()
        .Field("data", &ViewData::data)
        .Field("forceResetView", &ViewData::forceResetView);
    ScriptClass<View>("Quillmere.View")
        .Method("ID", &View::ID)
        .Method("IsOnShowing", &View::IsOnShowing)
        .Method("IsLock", &View::IsLock)
        .Method("MinDepth", &View::MinDepth)
        .Method("MaxDepth", &View::MaxDepth)
        .Method("CloseAndBackToPreView", &View::CloseAndBackToPreView)
        // What scripts set in InitViewProperty.
        .Property(
            "ViewType", [](View& view) { return view.Property().viewType; },
            [](View& view, UIViewType type) { view.Property().viewType = type; })
        .Property(
            "ShowMode", [](View& view) { return view.Property().showMode; },
            [](View& view, UIViewShowMode mode) { view.Property().showMode = mode; })
        .Property(
            "ColliderMode", [](View& view) { return view.Property().colliderMode; },
            [](View& view, UIViewColliderMode mode) { view.Property().colliderMode = mode; });
    ScriptClass<UIBaseView>("Quillmere.UIBaseView")
        .Method("Close", &UIBaseView::Close)
        .Method("AddWidget",
                [](UIBaseView& view, const std::string& templatePath) { return view.AddWidget(templatePath); });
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
    ScriptClass<UIMsgTips>("Quillmere.UIMsgTips")
        .Static("Show", static_cast<UIMsgTips* (*)(const std::string&)>(&UIMsgTips::Show))
        .Static("ShowText", &UIMsgTips::ShowText);
    ScriptClass<UIWaiting>("Quillmere.UIWaiting")
        .Static("Show", [](const std::string& tip) { UIWaiting::Show(tip); })
        .Static("Close", &UIWaiting::Close);
}

void DescribeTools()
{
    ScriptClass<>("Quillmere.UIUtility")
        .Static("FindDeepChild", &UIUtility::FindDeepChild)
        .Static("AddChildToTarget", &UIUtility::AddChildToTarget)
        .Static("SetSceneObjectClickEvent", &UIUtility::SetSceneObjectClickEvent);
    ScriptClass<UIEffectToWidget>("Quillmere.UIEffectToWidget")
        .Field("parentWidget", &UIEffectToWidget::parentWidget)
        .Field("depthOffset", &UIEffectToWidget::depthOffset)
        .Field("needClip", &UIEffectToWidget::needClip);
}

} // namespace

void DescribeViews()
{
    DescribeManager();
    DescribeViewClasses();
    DescribeDialogs();
    DescribeTools();
}
