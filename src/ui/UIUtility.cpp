/*
 * Helpers that views share: finding and attaching objects, binding clicks, numbering panels and
 * laying a mask behind a view. GetPanelSorted gives the order that both the numbering and the mask
 * rely on, and the type of a view adds an offset to the sorting order of its panels. The mask is
 * the first child of an object named ViewBgName, and by that name the functions at the end find it
 * again.
 */
#include "ui/UIUtility.h"

#include "engine/base/Log.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Toggle.h"
#include "ui/UIManager.h"

#include <algorithm>

using engine::Atlas;
using engine::Attach;
using engine::BoxCollider;
using engine::Button;
using engine::ButtonState;
using engine::EventListener;
using engine::Panel;
using engine::Ref;
using engine::SceneObject;
using engine::Sprite;
using engine::Toggle;
using engine::Widget;

namespace
{

constexpr int32_t ScreensToPopups = 3001; // between the sorting orders of screens and those of what lies above them
constexpr int32_t MaskDepth = -5;         // below every widget of the view's lowest panel
constexpr float MaskSize = 1.5f;          // times the screen

void SetDepth(Panel& panel, int32_t depth, UIViewType type)
{
    panel.SetDepth(depth);
    // Depth 20 gives sorting order 20 in a normal view and 3021 in the other types.
    panel.SetSortingOrder(depth + UIUtility::GetViewSortOrder(type));
}

/// A widget with a collider over more than the whole screen.
template <class T>
SceneObject* AddCover(SceneObject& parent, std::string_view name)
{
    SceneObject* cover = SceneObject::Create(std::string(name), &parent);
    cover->SetLayer(parent.GetLayer());
    cover->Add<BoxCollider>();
    Widget::AddWithDepth<T>(*cover, MaskDepth)->SetStretch(MaskSize);
    return cover;
}

} // namespace

// Logs what is missing and returns a new object all the same, so the caller has something to work
// with. It is inactive and so isn't seen.
SceneObject& UIUtility::detail::StandIn(SceneObject& root, std::string_view path, std::string_view wanted)
{
    const View* view = root.GetAbove<View>();
    const bool isWholeView = view && view->Owner() == &root;
    engine::Log::Error("{}{} has no {} at \"{}\"", view ? view->TemplatePath() + (isWholeView ? "" : ": ") : "",
                       isWholeView ? "" : root.Path(), wanted, path);
    SceneObject* object = SceneObject::Create(std::string(path), &root);
    object->SetActive(false);
    return *object;
}

// Looks at the direct children first and then goes down one branch after the other. Below the
// first level the nearest doesn't always win: A/x/Bg is found before B/Bg when A comes before B.
// The root itself isn't compared.
SceneObject* UIUtility::FindDeepChild(const SceneObject* root, std::string_view name)
{
    if (!root)
    {
        return nullptr;
    }
    const std::vector<SceneObject*> children = root->Children();
    const auto direct = std::ranges::find(children, name, &SceneObject::Name);
    if (direct != children.end())
    {
        return *direct;
    }
    for (const SceneObject* child : children)
    {
        if (SceneObject* found = FindDeepChild(child, name))
        {
            return found;
        }
    }
    return nullptr;
}

SceneObject* UIUtility::AddChildToTarget(SceneObject* parent, SceneObject* child, ViewID view)
{
    if (!parent || !child)
    {
        return nullptr;
    }
    child->SetParent(parent, Attach::Reset);
    child->SetLayerOfSubtree(parent->GetLayer());
    if (view != ViewID::Invaild)
    {
        UIManager::Instance().RefreshViewDepth(view, *child);
    }
    return child;
}

// --- clicks

void UIUtility::SetClick(SceneObject& root, std::string_view path, std::function<void()> onClick)
{
    SceneObject* object = Find(root, path);
    if (Button* button = object->Get<Button>())
    {
        button->onClick.Set(std::move(onClick));
        return;
    }
    // Without a Button the object's EventListener takes the click. There onClick is called without
    // a check, so it must not be empty.
    SetSceneObjectClickEvent(object, [onClick = std::move(onClick)](SceneObject&) { onClick(); });
}

void UIUtility::SetButtonEventDelegate(Button* button, std::function<void()> onClick, bool show)
{
    // An empty onClick leaves the button wholly as it is, even with show, which can only switch a
    // button on.
    if (!button || !onClick)
    {
        return;
    }
    button->onClick.Set(std::move(onClick));
    if (show)
    {
        button->Owner()->SetActive(true);
    }
}

void UIUtility::SetToggleEventDelegate(Toggle* toggle, std::function<void()> onChanged)
{
    if (toggle && onChanged)
    {
        toggle->onChanged.Set(std::move(onChanged));
    }
}

void UIUtility::SetSceneObjectClickEvent(SceneObject* object, std::function<void(SceneObject&)> onClick)
{
    if (object)
    {
        EventListener::Get(*object).onClick = std::move(onClick);
    }
}

FRP::EventStream<Ref<Button>> UIUtility::BindClickEvt(Button* button, std::function<void()> callback)
{
    if (!button)
    {
        return nullptr;
    }
    const FRP::EventStream<Ref<Button>> clicks;
    // The wrapper isn't empty, so the button is bound even without a callback. Listeners of the
    // stream hear of a click before the callback runs.
    SetButtonEventDelegate(button,
                           [clicks, ref = Ref<Button>(button), callback = std::move(callback)]
                           {
                               clicks.Fire(ref);
                               if (callback)
                               {
                                   callback();
                               }
                           });
    return clicks;
}

FRP::EventStream<Ref<Button>> UIUtility::BindClickEvt(SceneObject& root, std::string_view path,
                                                      std::function<void()> callback)
{
    return BindClickEvt(Find<Button>(root, path), std::move(callback));
}

FRP::EventStream<Ref<Toggle>> UIUtility::BindClickEvt(Toggle* toggle)
{
    if (!toggle)
    {
        return nullptr;
    }
    const FRP::EventStream<Ref<Toggle>> changes;
    SetToggleEventDelegate(toggle, [changes, ref = Ref<Toggle>(toggle)] { changes.Fire(ref); });
    return changes;
}

void UIUtility::ChangeButtonState(Button* button, bool isActive)
{
    if (button)
    {
        // Overwrites the normal picture with the pressed or the disabled one and keeps no copy of
        // it here.
        button->SetSprite(ButtonState::Normal,
                          button->SpriteIn(isActive ? ButtonState::Pressed : ButtonState::Disabled));
    }
}

// --- panels

int32_t UIUtility::GetViewSortOrder(UIViewType type)
{
    return type == UIViewType::Normal ? 0 : ScreensToPopups;
}

int32_t UIUtility::GetTopViewSortOrder()
{
    return ViewManager::TOP_VIEW_DEPTH + ScreensToPopups;
}

std::vector<Panel*> UIUtility::GetPanelSorted(const SceneObject& root, bool withInactive)
{
    std::vector<Panel*> panels = root.GetAllInSubtree<Panel>(withInactive);
    // Stable, so panels of equal depth keep the order in which they were found.
    std::ranges::stable_sort(panels, {}, &Panel::Depth);
    return panels;
}

// Numbers the panels upwards and returns the next free depth: three panels from 10 get 10, 11 and
// 12, and 13 is returned. Panels that shared a depth have different ones afterwards.
int32_t UIUtility::SetupTargetMinPanel(const SceneObject& root, int32_t depth, UIViewType type)
{
    for (Panel* panel : GetPanelSorted(root))
    {
        SetDepth(*panel, depth++, type);
    }
    return depth;
}

// Here depth is the highest one to give: with 20, three panels get 18, 19 and 20, and 17 is
// returned for what goes below.
int32_t UIUtility::SetdownTargetMinPanel(const SceneObject& root, int32_t depth, UIViewType type)
{
    const int32_t count = static_cast<int32_t>(root.GetAllInSubtree<Panel>(true).size());
    SetupTargetMinPanel(root, depth - count + 1, type);
    return depth - count;
}

// --- background

SceneObject* UIUtility::AddScreenCollider(SceneObject& parent, std::string_view name)
{
    return AddCover<Widget>(parent, name);
}

// If the view has a background already, only the click of its mask is changed, and only when a new
// one is given.
void UIUtility::AddColliderBgToTarget(View& view, const std::string& maskSprite, Atlas* atlas,
                                      std::function<void(SceneObject&)> onClick)
{
    const auto bind = [&onClick](SceneObject& mask)
    {
        // This empties the outer onClick, so bind may run only once in a call, as it does on both
        // paths.
        EventListener::Get(mask).onClick = std::move(onClick);
        EventListener::Get(mask).leadsBack = true;
    };
    SceneObject* background = FindDeepChild(view.Owner(), ViewBgName);
    if (background)
    {
        if (background->ChildCount() > 0 && onClick)
        {
            bind(*background->Child(0));
        }
        return;
    }
    const std::vector<Panel*> panels = GetPanelSorted(*view.Owner());
    background = SceneObject::Create(std::string(ViewBgName));
    // Under the lowest panel, or the view itself when it has none, so that the mask lies behind
    // the rest.
    AddChildToTarget(panels.empty() ? view.Owner() : panels.front()->Owner(), background);

    const std::string name = EnumName(view.ID()); // by which scripts know the view that was clicked
    // Without a sprite name the cover is a bare widget: there is nothing to see, but it still has
    // its collider.
    SceneObject* mask = maskSprite.empty() ? AddCover<Widget>(*background, name) : AddCover<Sprite>(*background, name);
    if (auto* sprite = mask->Get<Sprite>())
    {
        sprite->SetAtlas(atlas);
        sprite->SetSpriteName(maskSprite);
        sprite->SetAlpha(0.5f);
    }
    bind(*mask);
}

void UIUtility::RemoveColloderBgInTarget(const View& view)
{
    if (SceneObject* background = view.Owner()->FindChild(ViewBgName))
    {
        background->Destroy();
    }
}

SceneObject* UIUtility::GetViewBgClickObject(const View& view)
{
    const SceneObject* background = view.Owner()->FindChild(ViewBgName);
    // The mask is the first child, as AddColliderBgToTarget makes it; nullptr when there is no
    // background or it is empty.
    return background && background->ChildCount() > 0 ? background->Child(0) : nullptr;
}
