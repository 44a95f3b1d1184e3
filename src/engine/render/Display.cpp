#include "engine/render/Display.h"

#include "engine/App.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/render/FramePainter.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Camera.h"
#include "engine/ui/TextInput.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <utility>
#include <vector>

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

/// SDL turns keys into text, by an input method if there is one, only while it is told to. From the very press that may
/// choose a field: it calls this at once, and the next letters may come before a slow frame has seen the press.
int ListenForText(void* /*unused*/, SDL_Event* event)
{
    const bool isPress = event->type == SDL_MOUSEBUTTONDOWN || event->type == SDL_FINGERDOWN ||
                         (event->type == SDL_KEYDOWN && event->key.keysym.sym == SDLK_TAB);
    if (isPress && !SDL_IsTextInputActive())
    {
        SDL_StartTextInput();
    }
    return 0;
}

/// The input method shows itself beside the caret, and not at all while no field has the keys.
void FollowCaret()
{
    constexpr int32_t Patience = 3; // in frames: a press may still wait for others
    static int32_t idle = 0;
    static SDL_Rect told;
    static Ref<const TextInput> last;
    const TextInput* field = TextInput::Selected();
    if (const auto left = std::exchange(last, field); left && left != field)
    {
        SDL_StopTextInput(); // what was being composed there doesn't go along
        SDL_StartTextInput();
    }
    idle = field || !Input::Touches().empty() ? 0 : idle + 1;
    if (!field)
    {
        if (idle > Patience && SDL_IsTextInputActive())
        {
            SDL_StopTextInput();
        }
        return;
    }
    if (!SDL_IsTextInputActive())
    {
        SDL_StartTextInput();
    }
    if (const std::optional<Rect> caret = field->CaretOnScreen())
    {
        const float top = static_cast<float>(App::Settings().height) - caret->y - caret->height;
        const SDL_Rect place{static_cast<int>(caret->x), static_cast<int>(top),
                             static_cast<int>(std::ceil(caret->width)), static_cast<int>(std::ceil(caret->height))};
        if (!SDL_RectEquals(&place, &told))
        {
            told = place;
            SDL_SetTextInputRect(&place);
        }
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

/// The keypad has some keys once more: Enter, and where it types no digits, those that move and delete.
SDL_Keycode MeaningOf(const SDL_Keysym& key)
{
    static const std::map<SDL_Keycode, SDL_Keycode> inPlaceOfDigits{
        {SDLK_KP_0, SDLK_INSERT}, {SDLK_KP_PERIOD, SDLK_DELETE}, {SDLK_KP_7, SDLK_HOME},
        {SDLK_KP_1, SDLK_END},    {SDLK_KP_4, SDLK_LEFT},        {SDLK_KP_6, SDLK_RIGHT}};
    if (key.sym == SDLK_KP_ENTER)
    {
        return SDLK_RETURN;
    }
    const bool typesDigits = ((key.mod & KMOD_NUM) != 0) != ((key.mod & KMOD_SHIFT) != 0);
    const auto found = inPlaceOfDigits.find(key.sym);
    return typesDigits || found == inPlaceOfDigits.end() ? key.sym : found->second;
}

/// The end, but for what an input method has composed. That comes behind all keys that were pressed since the last
/// frame: behind the Return, too, that is to send it. Its place is right behind the last click or text.
std::vector<SDL_Event>::const_iterator PlaceOf(const SDL_Event& event, const std::vector<SDL_Event>& before)
{
    const bool isOfKey =
        !before.empty() && before.back().type == SDL_KEYDOWN && before.back().key.keysym.sym >= SDLK_SPACE;
    if (event.type != SDL_TEXTINPUT || isOfKey)
    {
        return before.end();
    }
    const auto isClickOrText = [](const SDL_Event& each)
    { return each.type == SDL_TEXTINPUT || each.type == SDL_MOUSEBUTTONUP || each.type == SDL_FINGERUP; };
    return std::find_if(before.rbegin(), before.rend(), isClickOrText).base();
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
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");           // a touch is no mouse
        SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");         // the input method shows what is being composed
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland,KMSDRM"); // those that show something
        SDL_InitSubSystem(SDL_INIT_VIDEO);                       // until Stop; if it fails, the canvas says why
        FitToDisplay();
        TheScreen();
        SDL_AddEventWatch(ListenForText, nullptr);
    }
}

void Display::Stop()
{
    g_debug = {};
    if (App::Settings().window)
    {
        SDL_DelEventWatch(ListenForText, nullptr);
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
    std::vector<SDL_Event> events;
    for (SDL_Event event; SDL_PollEvent(&event);)
    {
        if (event.type == SDL_KEYDOWN || event.type == SDL_KEYUP)
        {
            event.key.keysym.sym = MeaningOf(event.key.keysym);
        }
        events.insert(PlaceOf(event, events), event);
    }
    std::ranges::for_each(events, ReadEvent);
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
        FollowCaret();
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
