/*
 * Short helpers that set a label's text, show a texture from a path, switch a toggle's touch area
 * and restart a tween. They keep no state.
 */
#include "ui/UIExtensions.h"

#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Tween.h"
#include "ui/UIUtility.h"

void UIUtility::SetText(engine::SceneObject& root, std::string_view path, const std::string& text)
{
    Find<engine::Label>(root, path)->SetText(text);
}

void UITextureExtension::LoadTexture(engine::Picture* picture, const std::string& path, const std::string& defaultPath,
                                     bool setSize)
{
    // When both paths are empty, the picture keeps what it shows.
    const std::string& chosen = path.empty() ? defaultPath : path;
    if (!picture || chosen.empty())
    {
        return;
    }
    auto* texture = AssetManager::LoadRes<engine::Texture>("Assets/Textures/" + chosen + ".png");
    // A texture that can't be loaded is set as null, which clears the old picture. The size is
    // then left alone, as there is nothing to take it from.
    picture->SetMainTexture(texture);
    if (texture && setSize)
    {
        picture->MakePixelPerfect();
    }
}

void UIToggleExtension::SetEnable(engine::Toggle* toggle, bool isEnabled)
{
    // Works through the collider that receives the touches, so the toggle keeps its state and its
    // look.
    if (auto* collider = toggle ? toggle->Owner()->Get<engine::BoxCollider>() : nullptr)
    {
        collider->SetEnabled(isEnabled);
    }
}

void UITweenerExtension::playTween(engine::Tween* tween)
{
    if (tween)
    {
        // Without the reset a tween that has already finished would have no way left to play.
        tween->ResetToStart();
        tween->PlayForward();
    }
}
