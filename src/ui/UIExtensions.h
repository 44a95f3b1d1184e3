#pragma once

#include <string>
#include <string_view>

namespace engine
{
class Picture;
class SceneObject;
class Toggle;
class Tween;
} // namespace engine

namespace UIUtility
{
/// On the label that Find gives for the path.
void SetText(engine::SceneObject& root, std::string_view path, const std::string& text);
} // namespace UIUtility

// Small jobs on one widget. An absent one is passed over.

namespace UITextureExtension
{
/// Shows "Assets/Textures/<path>.png", the default where the path is empty, nothing when the picture is missing.
void LoadTexture(engine::Picture* picture, const std::string& path, const std::string& defaultPath = {},
                 bool setSize = false);
} // namespace UITextureExtension

namespace UIToggleExtension
{
/// Whether the player can use it.
void SetEnable(engine::Toggle* toggle, bool isEnabled);
} // namespace UIToggleExtension

namespace UITweenerExtension
{
/// From its beginning.
void playTween(engine::Tween* tween);
} // namespace UITweenerExtension
