#pragma once

#include <filesystem>
#include <functional>
#include <string>

namespace engine
{

struct AppSettings
{
    std::filesystem::path packagedContent; // read-only
    std::filesystem::path persistentData;  // writable, per user
    std::filesystem::path preferences;     // the file of the stored preferences
    int32_t width = 1138;                  // of the screen in pixels, kept up to date
    int32_t height = 640;
    bool window = false; // else headless
    bool sound = false;
    std::string title;
    std::string version;
};

/// The process's one engine: clocks, scene, widgets, drawing, sound. Everything here belongs to the main thread.
namespace App
{
void Start(const AppSettings& settings);
/// Quitting notices, then all objects are destroyed. Safe to call twice.
void Stop();
const AppSettings& Settings();

/// One frame in the fixed order: clocks, notices, first-frame calls, per-frame calls, tweens and animators, late
/// calls, contacts, routines and timed calls, widget events, layout, destroy queue, drawing, end of frame.
/// The time is taken as it is, never cut.
void Step(float seconds);
/// Frames by the measured clock until the game or the window asks for the end, or so many seconds have passed (0: no
/// limit).
void Run(float seconds = 0);
/// Ends Run after the present frame.
void Quit();
bool IsQuitting();

/// The window was minimised, or the phone put the game into the background.
void SetPaused(bool paused);

/// Sends the phone's memory warning.
void WarnOfLowMemory();

/// Called in step 2 of the next frame. Any thread.
void Post(std::function<void()> call);
bool IsMainThread();

/// Keeps the screen from going dark.
void SetScreenAwake(bool awake);

/// The window has another size; headless runs may call it too. Subscribers hear of it in the next frame's notices.
void SetScreenSize(int32_t width, int32_t height);
/// Window size changes; the result ends the subscription.
std::function<void()> OnWindowSizeChanged(std::function<void()> handler);
void RaiseWindowSizeChanged();

/// Writes what is on screen as PNG; also headless.
bool SaveScreenshot(const std::filesystem::path& file);
} // namespace App

} // namespace engine
