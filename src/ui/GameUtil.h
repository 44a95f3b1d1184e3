#pragma once

#include "core/ErrorBox.h"
#include "util/AttributeNames.h"
#include "util/ColorUtils.h"
#include "util/GameTypes.h"
#include "util/ViewID.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class Button;
class Component;
class Material;
class Picture;
class SceneObject;
class ScrollView;
class Sprite;
class Texture;
class Widget;
template <class T>
class Ref;
} // namespace engine

/// The small jobs around widgets, and the words with a player who lacks something. An absent object or widget is passed
/// over.
namespace GameUtil
{
using engine::SceneObject;

// --- pictures, by their short names: "Item/1001" is "Assets/Textures/Item/1001.png"

engine::Texture* LoadTextureFromUI(const std::string& path);
/// Shows the widget too.
void LoadHeadIcon(SceneObject* object, const std::string& path);
void LoadHeadIcon(engine::Picture* picture, const std::string& path);
/// The portrait that a player has chosen, by its image id.
void LoadHeadIconByTempID(SceneObject* object, const std::string& imageId);
/// The same, but what is shown stays when there is no such portrait.
void LoadIconFromHeadCfg(SceneObject* object, const std::string& imageId);
/// False, and a box for an item that the tables lack, when there is no icon.
bool LoadItemIcon(engine::Picture* picture, const std::string& itemId);
/// A texture or a sprite's name, as the object can show it; the default where the path is empty.
bool LoadPic(SceneObject* object, const std::string& path, const std::string& defaultPath = {});
/// The same for the path as it is. Returns the widget that shows it.
engine::Widget* SetAtlas(SceneObject* object, const std::string& path);
/// For paths of tables that say with an atlas whether they mean a texture or a sprite.
void LoadAtlasOrIcon(SceneObject* object, const std::string& path, std::string_view atlasPath);
void SetConsumeIcon(eSpecialItemId currency, SceneObject* object);
/// By its full path; what is shown stays when it is missing.
void SetTextureAndAlphaMask(engine::Picture* picture, const std::string& assetPath);
void SetSpriteName(engine::Sprite* sprite, const std::string& name, bool pixelPerfect);
/// Gives the longer side this size; the other one follows the picture.
void MakeTexture2PrefectScale(float size, engine::Widget* widget);

// --- grey for what is locked or switched off

void GrayTexture(engine::Picture* picture);
void RestoreTexture(engine::Picture* picture);
/// False for a widget that is switched off; it keeps its colour.
bool GrayTexture(engine::Picture* picture, bool isGray);
bool GraySprite(engine::Sprite* sprite, bool isGray);
bool GraySprite(SceneObject* object, bool isGray);
/// Whichever of the two the object has.
bool GrayTexOrSprite(SceneObject* object, bool isGray);
/// In all of the button's states.
void GrayBtn(engine::Button* button, bool isGray, const engine::Color& gray = MyColor::Gray);
/// Grey and deaf, its label too.
void DisableButton(engine::Button* button, bool isDisabled);
/// The same for a button with a second, grey label "EnableLabel", which is made when it is missing.
void DisableButton(SceneObject* object, bool isDisabled);
/// All that can be seen of the object.
void GrayObject(SceneObject* object, bool isGray);
/// Only a sprite inside a clipped panel.
bool SetColorGray(SceneObject* object);

// --- the tree

/// Moves the child, not a copy, to the parent's origin and into its layer.
SceneObject* AddChild(SceneObject* parent, SceneObject* child);
/// The same, but the child stays where it is seen.
SceneObject* AddChild2(SceneObject* parent, SceneObject* child);
void DeleteAllChild(SceneObject* parent);
/// For children that came from the common pool.
void DeleteAllChildrenToCommonPool(SceneObject* parent);
/// Clears the UI's root but for its first child, its camera and the login screen's background.
void DestroyUIRootChild(SceneObject* root);
/// Moves panels and widgets of the whole subtree towards the front.
void SetChildrenDepth(SceneObject* root, int32_t more);
/// Names from below the top object down: "A/B/C"; "/" for the top object itself.
std::string GetPathToRoot(const engine::Component& component);
bool IsVisible(const engine::Component* view);
/// For a view that lies in a queue; 0 when the view table lacks it.
int32_t GetViewLevelPriority(ViewID view);
/// Has the object drawn outside the clipped panel that it is in, and puts it back in the next frame, so that its
/// effects take up the panel's edges anew.
void SetObj(SceneObject* object);
/// Own materials of all renderers that can be seen, those of skinned meshes first.
std::vector<engine::Ref<engine::Material>> GetMaterialList(const SceneObject* owner);

// --- movement

/// On a curve from p0 to p3 that p1 and p2 pull towards them; t from 0 to 1.
engine::Vec3 CalculateBezierPoint(float t, engine::Vec3 p0, engine::Vec3 p1, engine::Vec3 p2, engine::Vec3 p3);
/// Fractions 0 to 1 of the way.
void ScrollTo(engine::ScrollView* view, float horizontal, float vertical);
void ResetPositionToBottom(engine::ScrollView* view);
/// Puts two halves side by side, each by half its collider's width from the middle, at once or gliding.
void tweenPanel(SceneObject* left, SceneObject* right, float duration, bool isTween);
/// Starts the state unless it is running.
void PlayAnimation(SceneObject* object, std::string_view state);
enum class eMainHeroState : int32_t
{
    IDLE,
    WALK,
};
void SetMainRoleAnimation(SceneObject* hero, eMainHeroState state);
/// A new copy of an effect: one of the model's own, or by a path with folders.
SceneObject* CreateEffectObject(int32_t modelId, const std::string& effectName);
/// What lies under the pointer in the scene.
SceneObject* GetOnClickObj();

// --- what the player lacks

/// Call it before a request that costs coin, gold or power: true when the main role lacks it, and he has been asked
/// whether he wants more. Send the request only when it is false.
bool checkEnoughByType(eSpecialItemId currency, int64_t amount);
/// Asks with a text of the server's whether to buy power or to charge gold.
void ShowBuyTipByType(eSpecialItemId currency, const std::string& content);
enum class Privilege : int32_t
{
    PEAK_SPORT_RESET_CD_OPEN = 4096,
    ARENA_RESET_CD_OPEN = 2097152,
    ARENA_RESET_TIMES_OPEN = 4194304,
};
/// Offers the way to a privilege.
void showPrivilegeTipByType(Privilege privilege);
void FunctionNotOpen();

// --- typed text

/// Width of a name: 2 for each Chinese character, 1 for all others.
int32_t GetLength(std::string_view text);
/// Whether one more character may be typed into a name of limited width. Only Chinese ones, ASCII letters and digits
/// may.
bool AddChar(std::string_view text, char32_t character, int32_t longest);
/// The same where every character counts 1.
bool AddCharSingleChinese(std::string_view text, char32_t character, int32_t longest);
/// Whether it is a 32-bit integer.
bool isNumberic(std::string_view text);

} // namespace GameUtil
