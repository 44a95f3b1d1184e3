#pragma once

#include <string>

namespace engine
{
class Picture;
class Toggle;
class Tween;
} // namespace engine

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
