/*
 * Fills in the usual kinds of view property and hangs templates on a view. AddWidget passes from
 * view id to path to object, each overload doing one step: table lookup, loading, attaching to the
 * view's owner. The property setters write the same three fields, so the last one called decides.
 */
#include "ui/UIBaseView.h"

#include "core/AssetManager.h"
#include "engine/base/Log.h"
#include "ui/TemplateMap.h"

using engine::SceneObject;

COMPONENT_TYPE(UIBaseView) {}

void UIBaseView::SetNormalViewProperty()
{
    Property().viewType = UIViewType::Normal;
    Property().showMode = UIViewShowMode::HideOther;
    Property().colliderMode = UIViewColliderMode::None;
}

void UIBaseView::SetPopupViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIBaseView::SetTipsProperty()
{
    Property().viewType = UIViewType::PopUp;
    // The only field that differs from SetPopupViewProperty.
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIBaseView::SetFixedViewProperty()
{
    Property().viewType = UIViewType::Fixed;
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderMode = UIViewColliderMode::None;
}

SceneObject* UIBaseView::AddWidget(ViewID part)
{
    const std::string path = TemplateMapHelper::Instance().GetPathByViewID(part).templatePath;
    // Covers both a view without a row and a row whose path is empty, since GetPathByViewID gives
    // the same for them.
    if (path.empty())
    {
        engine::Log::Error("{} Can not find view id:{} to AddWidget", Type().name, EnumName(part));
        return nullptr;
    }
    return AddWidget(path);
}

SceneObject* UIBaseView::AddWidget(const std::string& templatePath)
{
    return AddWidget(AssetManager::LoadRes<SceneObject>(templatePath));
}

SceneObject* UIBaseView::AddWidget(SceneObject* child)
{
    return UIUtility::AddChildToTarget(Owner(), child, ID());
}

SceneObject* UIBaseView::Add3DModelToBackGround(const std::string& templatePath)
{
    return AddTo3DRoot(AssetManager::LoadRes<SceneObject>(templatePath));
}
