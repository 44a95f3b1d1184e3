/*
 * Helpers for views that put pictures on widgets, grey widgets and buttons out, rearrange the
 * object tree and start movements and animations. Nothing is remembered here between calls: all
 * lasting changes are in the objects passed in. Many functions accept null and then do nothing or
 * return null or false, so callers can hand on the result of a search unchecked.
 */
#include "ui/GameUtil.h"

#include "core/AssetManager.h"
#include "core/CommonConst.h"
#include "core/GameDebug.h"
#include "core/Pools.h"
#include "engine/anim/Animator.h"
#include "engine/input/Input.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/RayCast.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "util/ColorUtils.h"
#include "util/UtilHooks.h"

using engine::Color;
using engine::Label;
using engine::Panel;
using engine::Picture;
using engine::Ref;
using engine::Sprite;
using engine::Texture;
using engine::Widget;

namespace GameUtil
{

using MyColor::Gray;
static constexpr Color GrayLabel{0.63f, 0.63f, 0.63f, 1};

// Hands null on, so that one check by the caller covers both a missing object and a missing
// component.
template <class T>
static T* Get(const SceneObject* object)
{
    return object ? object->Get<T>() : nullptr;
}

// --- pictures

Texture* LoadTextureFromUI(const std::string& path)
{
    // Paths are relative to the icon folder and have no ending: "ect_gold" becomes "ect_gold.png"
    // in that folder.
    return AssetManager::LoadRes<Texture>(std::string(GlobalDefine::GlobalMarcos::IconAssetsPath) + path + ".png");
}

void LoadHeadIcon(SceneObject* object, const std::string& path)
{
    if (path.empty())
    {
        GameDebug::LogError("incorrect texture path: empty path!");
        return;
    }
    LoadHeadIcon(Get<Picture>(object), path);
}

void LoadHeadIcon(Picture* picture, const std::string& path)
{
    if (picture)
    {
        // LoadAtlasOrIcon switches the picture off before it gets here, so it has to be switched
        // on again. Unlike in LoadItemIcon, the result of the load is set without a check for
        // null.
        picture->SetEnabled(true);
        picture->SetMainTexture(LoadTextureFromUI(path));
    }
}

void LoadHeadIconByTempID(SceneObject* object, const std::string& imageId)
{
    if (Picture* picture = Get<Picture>(object))
    {
        picture->SetMainTexture(SpriteUtil::GetHeadImageTexture(imageId));
    }
}

void LoadIconFromHeadCfg(SceneObject* object, const std::string& imageId)
{
    if (const auto portrait = UtilHooks::Instance().headPortrait(imageId))
    {
        // The portrait's path is not put under the icon folder as other pictures are; it just gets
        // its ending.
        SetTextureAndAlphaMask(Get<Picture>(object), portrait->sprite + ".png");
    }
}

bool LoadItemIcon(Picture* picture, const std::string& itemId)
{
    if (!picture)
    {
        return false;
    }
    const auto icon = UtilHooks::Instance().itemIcon(itemId);
    if (!icon)
    {
        ConfigErrorLog("BaseItemCfg没有ID为" + itemId + "的数据", true);
        return false;
    }
    // An item without a sprite name is treated like a failed load: the old picture stays and the
    // result is false.
    Texture* texture = icon->sprite.empty() ? nullptr : LoadTextureFromUI(icon->sprite);
    if (texture)
    {
        picture->SetMainTexture(texture);
    }
    return texture;
}

bool LoadPic(SceneObject* object, const std::string& path, const std::string& defaultPath)
{
    // The default stands in for an empty path only, not for a path that fails to load.
    const std::string& shown = path.empty() ? defaultPath : path;
    if (Picture* picture = Get<Picture>(object))
    {
        // With both paths empty the texture is set to null, which takes the old picture away.
        picture->SetMainTexture(shown.empty() ? nullptr : LoadTextureFromUI(shown));
        return picture->MainTexture();
    }
    if (Sprite* sprite = Get<Sprite>(object))
    {
        sprite->SetSpriteName(shown);
        // For a sprite, true means that the name was set, not that a picture of that name was
        // found.
        return true;
    }
    return false;
}

Widget* SetAtlas(SceneObject* object, const std::string& path)
{
    // The sprite wins if the object has both. The returned widget tells which one was used, not
    // whether its picture was loaded.
    if (Sprite* sprite = Get<Sprite>(object))
    {
        sprite->SetSpriteName(path);
        return sprite;
    }
    if (Picture* picture = Get<Picture>(object))
    {
        LoadHeadIcon(picture, path);
        return picture;
    }
    if (object)
    {
        GameDebug::LogError("SetAtlas failed:spGo=" + object->Path() + ",relativePath=" + path);
    }
    return nullptr;
}

void LoadAtlasOrIcon(SceneObject* object, const std::string& path, std::string_view atlasPath)
{
    Picture* picture = Get<Picture>(object);
    if (Sprite* sprite = Get<Sprite>(object))
    {
        sprite->SetEnabled(false);
    }
    if (picture)
    {
        picture->SetEnabled(false);
    }
    // This ending sends the path to the picture even if the object has a sprite as well, which
    // SetAtlas would prefer.
    if (atlasPath.ends_with("Icon.prefab"))
    {
        LoadHeadIcon(object, path);
    }
    else
    {
        SetAtlas(object, path);
    }
}

void SetConsumeIcon(eSpecialItemId currency, SceneObject* object)
{
    switch (currency)
    {
    case eSpecialItemId::Coin:
        LoadPic(object, "ect_gold");
        break;
    case eSpecialItemId::Gold:
        LoadPic(object, "ect_diamonds");
        break;
    case eSpecialItemId::Power:
        LoadPic(object, "ect_physical");
        break;
    case eSpecialItemId::PlayerExp:
        LoadPic(object, "ect_exp");
        break;
    // For other currencies the object keeps the picture it has.
    default:
        break;
    }
}

void SetTextureAndAlphaMask(Picture* picture, const std::string& assetPath)
{
    // A null picture or an empty path skips the load. If the load fails, the old texture stays.
    Texture* texture = picture && !assetPath.empty() ? AssetManager::LoadRes<Texture>(assetPath) : nullptr;
    if (texture)
    {
        picture->SetMainTexture(texture);
    }
}

void SetSpriteName(Sprite* sprite, const std::string& name, bool pixelPerfect)
{
    if (!sprite)
    {
        return;
    }
    sprite->SetSpriteName(name);
    if (pixelPerfect)
    {
        sprite->MakePixelPerfect();
    }
}

void MakeTexture2PrefectScale(float size, Widget* widget)
{
    if (size <= 0 || !widget)
    {
        return;
    }
    // The ratio is set free so that both sides can take the texture's own size. Then the longer
    // side is set to the wanted size and the kept ratio gives the other: with size 50, a texture
    // of 200 x 100 becomes 50 x 25 and one of 100 x 200 becomes 25 x 50. A square goes by its
    // width.
    widget->SetKeepRatio(engine::KeepRatio::Free);
    widget->MakePixelPerfect();
    if (widget->Width() < widget->Height())
    {
        widget->SetKeepRatio(engine::KeepRatio::ByHeight);
        widget->SetHeight(size);
    }
    else
    {
        widget->SetKeepRatio(engine::KeepRatio::ByWidth);
        widget->SetWidth(size);
    }
}

// --- grey

static void SetGray(Picture* picture, bool isGray)
{
    // Colours a picture that is switched off too, which GrayWidget refuses to do.
    if (picture)
    {
        picture->SetColor(isGray ? Gray : Color::White());
    }
    else
    {
        engine::Log::Error("texture is null, gray fail");
    }
}

void GrayTexture(Picture* picture)
{
    SetGray(picture, true);
}

void RestoreTexture(Picture* picture)
{
    SetGray(picture, false);
}

static bool GrayWidget(Widget* widget, bool isGray)
{
    // A widget that is switched off counts as not done, which lets GrayTexOrSprite go on from a
    // hidden sprite to the picture.
    if (!widget || !widget->IsEnabled())
    {
        return false;
    }
    widget->SetColor(isGray ? Gray : Color::White());
    return true;
}

bool GrayTexture(Picture* picture, bool isGray)
{
    return GrayWidget(picture, isGray);
}

bool GraySprite(Sprite* sprite, bool isGray)
{
    return GrayWidget(sprite, isGray);
}

bool GraySprite(SceneObject* object, bool isGray)
{
    if (!object)
    {
        // No return is needed after this: Get hands the null on, and GrayWidget answers false.
        engine::Log::Error("go is null");
    }
    return GrayWidget(Get<Sprite>(object), isGray);
}

bool GrayTexOrSprite(SceneObject* object, bool isGray)
{
    if (!object)
    {
        return false;
    }
    // Stops at the first success, so if both are enabled only the sprite changes.
    const bool isDone = GrayWidget(Get<Sprite>(object), isGray) || GrayWidget(Get<Picture>(object), isGray);
    if (!isDone)
    {
        engine::Log::Error("GrayTexOrSprite failed");
    }
    return isDone;
}

void GrayBtn(engine::Button* button, bool isGray, const Color& gray)
{
    if (!button)
    {
        return;
    }
    using engine::ButtonState;
    button->SetColor(ButtonState::Normal, isGray ? gray : Color::White());
    for (const ButtonState state : {ButtonState::Hover, ButtonState::Pressed, ButtonState::Disabled})
    {
        button->SetColor(state, Color::White()); // laid over the normal one, so it is the same
    }
}

void DisableButton(engine::Button* button, bool isDisabled)
{
    if (!button)
    {
        return;
    }
    GrayBtn(button, isDisabled);
    button->SetEnabled(!isDisabled);
    if (Label* label = button->Owner()->Get<Label>("Label"))
    {
        // Enabling sets the label to white, whatever colour it had before it was disabled.
        label->SetColor(isDisabled ? GrayLabel : Color::White());
    }
}

/// A copy of the label in the same place.
static Label* MakeGrayLabel(const Label& label)
{
    SceneObject* original = label.Owner();
    SceneObject* copy = SceneObject::Copy(*original);
    // DisableButton looks for the copy by this name, so that later calls find it and don't make
    // another.
    copy->SetName("EnableLabel");
    copy->SetParent(original->Parent(), engine::Attach::KeepLocal);
    return copy->Get<Label>();
}

void DisableButton(SceneObject* object, bool isDisabled)
{
    engine::Button* button = Get<engine::Button>(object);
    if (!button)
    {
        return;
    }
    button->SetEnabled(!isDisabled);
    Label* label = object->Get<Label>("Label");
    Label* gray = object->Get<Label>("EnableLabel");
    if (!gray && label)
    {
        gray = MakeGrayLabel(*label);
    }
    if (gray)
    {
        gray->SetText("[969696]" + gray->Text() + "[-]");
        // The grey label and the normal one take turns in the same place, so their two conditions
        // must stay opposite.
        gray->SetEnabled(isDisabled);
    }
    if (label)
    {
        label->SetEnabled(!isDisabled);
    }
}

void GrayObject(SceneObject* object, bool isGray)
{
    for (Widget* widget : object ? object->GetAllInSubtree<Widget>() : std::vector<Widget*>())
    {
        // Other kinds of widget keep their colour. Restoring writes white, so a tint that a widget
        // had before greying is lost.
        if (dynamic_cast<Sprite*>(widget) || dynamic_cast<Picture*>(widget) || dynamic_cast<Label*>(widget))
        {
            widget->SetColor(isGray ? Gray : Color::White());
        }
    }
}

static bool IsClipped(const SceneObject* object)
{
    // Only the nearest panel counts. An object in an unclipped panel is not clipped here, even if
    // a panel further up clips.
    const Panel* panel = object ? Panel::Nearest(*object) : nullptr;
    return panel && panel->GetClipping() != engine::Clipping::None;
}

bool SetColorGray(SceneObject* object)
{
    // IsClipped is false for null, so the object can be used without a check of its own.
    Sprite* sprite = IsClipped(object) ? object->Get<Sprite>() : nullptr;
    if (sprite)
    {
        sprite->SetColor(Gray);
    }
    return sprite;
}

// --- the tree

static SceneObject* Attach(SceneObject* parent, SceneObject* child, engine::Attach how)
{
    if (parent && child)
    {
        // The child takes the parent's layer as well. It is returned even if there was no parent
        // to attach it to.
        child->SetParent(parent, how);
        child->SetLayer(parent->GetLayer());
    }
    return child;
}

SceneObject* AddChild(SceneObject* parent, SceneObject* child)
{
    return Attach(parent, child, engine::Attach::Reset);
}

SceneObject* AddChild2(SceneObject* parent, SceneObject* child)
{
    return Attach(parent, child, engine::Attach::KeepWorld);
}

void DeleteAllChild(SceneObject* parent)
{
    for (SceneObject* child : SceneObjectExtension::GetAllChild(parent))
    {
        child->SetActive(false); // a layout in this frame leaves no room for it
        child->Destroy();
    }
}

void DeleteAllChildrenToCommonPool(SceneObject* parent)
{
    // Goes through a list taken beforehand and from its end, so children that leave the parent
    // don't shift those still to come.
    const std::vector<SceneObject*> children = SceneObjectExtension::GetAllChild(parent);
    for (auto child = children.rbegin(); child != children.rend(); ++child)
    {
        Pools::DeleteFromCommonPool(*child);
    }
}

void DestroyUIRootChild(SceneObject* root)
{
    const std::vector<SceneObject*> children = SceneObjectExtension::GetAllChild(root);
    // The index runs from the last child down to 1, so the first child stays whatever its name:
    // four children give 3, 2, 1. With one child or none the loop doesn't run.
    for (size_t i = children.size(); i-- > 1;)
    {
        if (children[i]->Name() != "Camera" && children[i]->Name() != "UILoginBackGound")
        {
            children[i]->Destroy();
        }
    }
}

void SetChildrenDepth(SceneObject* root, int32_t more)
{
    // All depths move by the same amount, so the order within the tree stays. The shifts of
    // several calls add up, and a call with the negative amount takes one back.
    for (SceneObject* object : root ? root->Subtree() : std::vector<SceneObject*>())
    {
        if (Panel* panel = object->Get<Panel>())
        {
            panel->SetDepth(panel->Depth() + more);
        }
        if (Widget* widget = object->Get<Widget>())
        {
            widget->SetDepth(widget->Depth() + more);
        }
    }
}

std::string GetPathToRoot(const engine::Component& component)
{
    const std::string path = component.Owner()->Path();
    const size_t root = component.Owner()->Root()->Name().size();
    // Cuts off the root's name and the slash after it. For "UI Root/Menu/Close" the name has 7
    // characters, so substr(8) leaves "Menu/Close". The root itself gives "/".
    return path.size() > root ? path.substr(root + 1) : "/";
}

bool IsVisible(const engine::Component* view)
{
    return view && SceneObjectExtension::IsTruelyActive(view->Owner());
}

int32_t GetViewLevelPriority(ViewID view)
{
    return UtilHooks::Instance().viewLevelPriority(view);
}

void SetObj(SceneObject* object)
{
    SceneObject* uiRoot = SceneObject::Find("UI Root");
    if (!IsClipped(object) || !uiRoot)
    {
        return;
    }
    // The task runs later, when the object or its parent may be gone, so it holds Refs that it can
    // test.
    const Ref<SceneObject> moved = object;
    const Ref<SceneObject> parent = object->Parent();
    const engine::Vec3 place = object->LocalPosition();
    // The object is switched off and on while it is outside the clipping panel, and the task puts
    // it back afterwards. The position is local to the old parent, so the task sets it after the
    // parent.
    object->SetParent(uiRoot);
    object->SetActive(false);
    object->SetActive(true);
    MultiTasks::AsynUITask::Run(
        [moved, parent, place]
        {
            if (moved && parent)
            {
                moved->SetParent(parent.Get());
                moved->SetLocalPosition(place);
            }
        });
}

std::vector<Ref<engine::Material>> GetMaterialList(const SceneObject* owner)
{
    // Kept apart so that the materials of skinned meshes come first in the result, wherever their
    // renderers are in the tree.
    std::vector<Ref<engine::Material>> skinned;
    std::vector<Ref<engine::Material>> plain;
    for (engine::MeshRenderer* renderer :
         owner ? owner->GetAllInSubtree<engine::MeshRenderer>() : std::vector<engine::MeshRenderer*>())
    {
        auto& list = dynamic_cast<engine::SkinnedMeshRenderer*>(renderer) ? skinned : plain;
        const std::vector<Ref<engine::Material>> own = renderer->OwnMaterials();
        list.insert(list.end(), own.begin(), own.end());
    }
    skinned.insert(skinned.end(), plain.begin(), plain.end());
    return skinned;
}

// --- movement

engine::Vec3 CalculateBezierPoint(float t, engine::Vec3 p0, engine::Vec3 p1, engine::Vec3 p2, engine::Vec3 p3)
{
    // The four weights add up to 1. At t = 0 the result is p0, at t = 1 it is p3, and at t = 0.5
    // the weights are 1/8, 3/8, 3/8 and 1/8. t is not clamped, so values outside 0 to 1 run on
    // past the ends.
    const float left = 1 - t;
    return left * left * left * p0 + 3 * left * left * t * p1 + 3 * left * t * t * p2 + t * t * t * p3;
}

void ScrollTo(engine::ScrollView* view, float horizontal, float vertical)
{
    if (view && view->IsRunning())
    {
        view->SetDragAmount(horizontal, vertical, true);
    }
}

void ResetPositionToBottom(engine::ScrollView* view)
{
    if (view && view->IsRunning())
    {
        // Done before the scrolling, so that it goes by the content as it is now.
        view->RecomputeBounds();
        const engine::Vec2 pivot = engine::PivotShare(view->contentPivot);
        ScrollTo(view, pivot.x, pivot.y);
    }
}

/// Half of the object's collider.
static float HalfWidth(const SceneObject& object)
{
    const auto* collider = object.Get<engine::BoxCollider>();
    // Without a box collider the width counts as 0, and tweenPanel puts the object at x = 0.
    return collider ? collider->size.x / 2 : 0;
}

void tweenPanel(SceneObject* left, SceneObject* right, float duration, bool isTween)
{
    if (!left || !right)
    {
        return;
    }
    for (SceneObject* half : {left, right})
    {
        // A left half 400 wide goes to x = 200 and a right half of that width to x = -200, each
        // measured from its own parent. Any y and z it had become 0.
        const engine::Vec3 place{half == left ? HalfWidth(*half) : -HalfWidth(*half), 0, 0};
        if (isTween)
        {
            engine::TweenPosition::Begin(*half, duration, place);
        }
        else
        {
            half->SetLocalPosition(place);
        }
    }
}

void PlayAnimation(SceneObject* object, std::string_view state)
{
    if (auto* animator = Get<engine::Animator>(object))
    {
        animator->PlayIfNew(state);
    }
}

void SetMainRoleAnimation(SceneObject* hero, eMainHeroState state)
{
    // Every state but WALK plays the standing animation.
    PlayAnimation(hero, state == eMainHeroState::WALK ? "run" : "mainstand");
}

SceneObject* CreateEffectObject(int32_t modelId, const std::string& effectName)
{
    // A name with "Common" or a slash in it is taken from the effect folder directly, others from
    // the model's own folder: model 12 with "hit" loads "12/hit.prefab", with "boss/hit" it loads
    // "boss/hit.prefab".
    const bool hasFolder = effectName.find("Common") != std::string::npos || effectName.find('/') != std::string::npos;
    const std::string folder = hasFolder ? std::string() : std::to_string(modelId) + "/";
    return AssetManager::LoadRes<SceneObject>("Assets/Prefab/Effect/" + folder + effectName + ".prefab");
}

SceneObject* GetOnClickObj()
{
    const engine::Camera* camera = engine::Camera::Main();
    // A missing main camera is treated like a ray that hits nothing, so null stands for both.
    const auto hit = camera ? engine::RayCast::First(camera->ScreenRay(engine::Input::Pointer())) : std::nullopt;
    return hit ? hit->collider->Owner() : nullptr;
}

} // namespace GameUtil
