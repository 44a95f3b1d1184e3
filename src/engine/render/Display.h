#pragma once

#include <memory>

struct SDL_Surface;

namespace engine
{

class Material;
class RenderTexture;
class Texture;

/// The window, or the picture that a headless run could show. Only the engine itself uses it.
namespace Display
{
/// Opens the window, when the settings want one. Throws std::runtime_error when it cannot.
void Start();
void Stop();
/// The window's events go to the input's queue and to the application's notices.
void ReadEvents();
void KeepAwake(bool awake);

/// Draws a frame. A headless run only tells the scene what would be drawn: its pixels come into being in Picture().
void DrawFrame();
/// What is on screen now; none, with a log line, when it cannot be read. Throws std::runtime_error on a machine that
/// cannot draw.
std::shared_ptr<SDL_Surface> Picture();
/// See Graphics::Blit.
void Blit(Texture& source, RenderTexture* destination, const Material* material);
} // namespace Display

} // namespace engine
