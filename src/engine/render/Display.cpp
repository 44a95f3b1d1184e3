#include "engine/render/Display.h"

#include "engine/App.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/render/FramePainter.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Camera.h"

#include <SDL.h>
#include <algorithm>
#include <utility>

namespace engine
{

namespace
{

struct Screen
{
    Screen() : canvas(App::Settings().width, App::Settings().height, App::Settings().window, App::Settings().title) {}
    Canvas canvas;
    FramePainter painter{canvas};
};

Screen* g_screen = nullptr;
Graphics::DebugDrawings g_debug; // of the latest frame

/// A headless run makes its picture when somebody wants to see it. The process's next run draws on the same one, since
/// OpenGL takes longer to open than most tests to run.
Screen& TheScreen()
{
    if (!g_screen)
    {
        g_screen = new Screen;
        Device::SetGraphicsFacts({g_screen->canvas.RendererName(), "SDL", std::to_string(SDL_MAJOR_VERSION), true});
    }
    g_screen->canvas.SetScreenSize(App::Settings().width, App::Settings().height);
    return *g_screen;
}

Vec2 FromLowerLeft(float x, float y)
{
    return {x, static_cast<float>(App::Settings().height) - y};
}

/// A window larger than the display would have its buttons out of sight.
void FitToDisplay()
{
    if (SDL_Rect room; SDL_GetDisplayUsableBounds(0, &room) == 0)
    {
        App::SetScreenSize(std::min(App::Settings().width, room.w), std::min(App::Settings().height, room.h));
    }
}

void ReadWindowEvent(const SDL_WindowEvent& event)
{
    switch (event.event)
    {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        App::SetScreenSize(event.data1, event.data2);
        break;
    case SDL_WINDOWEVENT_MINIMIZED:
        App::SetPaused(true);
        break;
    case SDL_WINDOWEVENT_RESTORED:
        App::SetPaused(false);
        break;
    default:
        break;
    }
}

void ReadTouch(const SDL_TouchFingerEvent& touch, TouchPhase phase)
{
    const AppSettings& app = App::Settings();
    const Vec2 point = FromLowerLeft(touch.x * static_cast<float>(app.width), touch.y * static_cast<float>(app.height));
    Input::PushTouch(static_cast<int32_t>(touch.fingerId), point, phase);
}

void ReadEvent(const SDL_Event& event)
{
    switch (event.type)
    {
    case SDL_QUIT:
        App::Quit();
        break;
    case SDL_APP_LOWMEMORY:
        App::WarnOfLowMemory();
        break;
    case SDL_WINDOWEVENT:
        ReadWindowEvent(event.window);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        Input::PushKey(event.key.keysym.sym, event.type == SDL_KEYDOWN);
        break;
    case SDL_TEXTINPUT:
        Input::PushText(event.text.text);
        break;
    case SDL_MOUSEMOTION:
        Input::PushPointer(FromLowerLeft(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
        {
            Input::PushPointer(FromLowerLeft(event.button.x, event.button.y));
            Input::PushButton(event.type == SDL_MOUSEBUTTONDOWN);
        }
        break;
    case SDL_MOUSEWHEEL:
        Input::PushWheel(event.wheel.preciseY);
        break;
    case SDL_FINGERDOWN:
        ReadTouch(event.tfinger, TouchPhase::Began);
        break;
    case SDL_FINGERMOTION:
        ReadTouch(event.tfinger, TouchPhase::Moved);
        break;
    case SDL_FINGERUP:
        ReadTouch(event.tfinger, TouchPhase::Ended);
        break;
    default:
        break;
    }
}

} // namespace

void Display::Start()
{
    Camera::SetDrawer(
        [](Camera& camera)
        {
            FramePainter::Announce(camera);
            if (g_screen)
            {
                g_screen->painter.DrawOne(camera);
            }
        });
    if (App::Settings().window)
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // a touch is no mouse
        SDL_InitSubSystem(SDL_INIT_VIDEO);             // until Stop; if it fails, the canvas says why
        FitToDisplay();
        TheScreen();
        SDL_StartTextInput();
    }
}

void Display::Stop()
{
    g_debug = {};
    if (App::Settings().window)
    {
        delete std::exchange(g_screen, nullptr);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
}

void Display::ReadEvents()
{
    if (!App::Settings().window)
    {
        return;
    }
    SDL_Event event;
    while (SDL_PollEvent(&event))
    {
        ReadEvent(event);
    }
}

void Display::KeepAwake(bool awake)
{
    if (App::Settings().window)
    {
        awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }
}

void Display::DrawFrame()
{
    FramePainter::ForEachCamera(FramePainter::Announce);
    g_debug = Graphics::TakeDebugDrawings();
    if (App::Settings().window)
    {
        Screen& screen = TheScreen();
        screen.painter.DrawAll(g_debug);
        screen.canvas.Present();
    }
}

std::shared_ptr<SDL_Surface> Display::Picture()
{
    Screen& screen = TheScreen();
    FramePainter::ForEachCamera(FramePainter::Announce);
    screen.painter.DrawAll(g_debug);
    return screen.canvas.Read();
}

void Display::Blit(Texture& source, RenderTexture* destination, const Material* material)
{
    if (g_screen)
    {
        g_screen->painter.Blit(source, destination, material);
    }
}

bool App::SaveScreenshot(const std::filesystem::path& file)
{
    try
    {
        const std::shared_ptr<SDL_Surface> picture = Display::Picture();
        return picture && Canvas::SavePng(*picture, file);
    }
    catch (const std::runtime_error& error) // a machine that cannot draw
    {
        Log::Error("No screenshot: {}", error.what());
        return false;
    }
}

} // namespace engine
