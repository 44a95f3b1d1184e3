/*
 * Passes text to and from SDL's clipboard when the app has a window, and otherwise to a string in
 * this process.
 */
#include "engine/input/Clipboard.h"

#include "engine/App.h"

#include <SDL.h>
#include <memory>

namespace engine
{

namespace
{
std::string g_headlessText;
} // namespace

std::string Clipboard::Text()
{
    if (!App::Settings().window)
    {
        return g_headlessText;
    }
    // SDL allocates the text, so SDL_free has to release it.
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void Clipboard::SetText(const std::string& text)
{
    if (App::Settings().window)
    {
        SDL_SetClipboardText(text.c_str());
        return;
    }
    g_headlessText = text;
}

} // namespace engine
