/*
 * Puts the effects of plots on a popup view of their own. ShowEffect takes the view that is
 * showing or opens it, then has it load the template, hang it below the view's object and place it
 * there; HideView closes the view.
 */
#include "story/views/PlayEffectView.h"

#include "core/AssetManager.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(PlayEffectView) {}

void PlayEffectView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

bool PlayEffectView::AddEffectFromPath(const std::string& path, engine::Vec3 pos, engine::Vec3 rotation,
                                       const OnLoaded& action)
{
    SceneObject* const effect = AssetManager::LoadRes<SceneObject>(path);
    if (!effect)
    {
        return false;
    }
    UIUtility::AddChildToTarget(Owner(), effect);
    effect->SetLocalPosition(pos);
    effect->SetLocalAngles(rotation);
    // The effect is in its place by now, so the callback sees it as it will stand and may still
    // change it.
    if (action)
    {
        action(*effect);
    }
    return true;
}

bool PlotPlayEffectLogic::ShowEffect(const std::string& path, engine::Vec3 position, engine::Vec3 rotation,
                                     const PlayEffectView::OnLoaded& onLoaded)
{
    UIManager& views = UIManager::Instance();
    auto* const view =
        views.IsOnShowing(PlayEffectView::Id) ? views.GetView<PlayEffectView>() : views.ShowView<PlayEffectView>();
    return view && view->AddEffectFromPath(path, position, rotation, onLoaded);
}

void PlotPlayEffectLogic::HideView()
{
    UIManager::Instance().CloseView<PlayEffectView>();
}
