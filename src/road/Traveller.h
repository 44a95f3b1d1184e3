#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/scene/Routine.h"
#include "util/ViewID.h"

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class Button;
}

/// Who plays in a headless run. He uses the screen as a player does, and each step waits until it can be done:
///
///     co_await player.Click("UI_Bag/offset/SellButton");
///     co_await player.See("the gold for the sold item", [gold] { return Gold() > gold; });
///
/// What celebrates a hero, a bond or a new level comes by chance: he taps it away where it lies before his next tap.
class Traveller
{
public:
    /// Without a folder he makes no pictures.
    explicit Traveller(std::filesystem::path pictures) : m_pictures(std::move(pictures)) {}
    Traveller(const Traveller&) = delete;
    Traveller& operator=(const Traveller&) = delete;

    /// Taps the object at this path, which may begin at any object.
    engine::Until Click(std::string path);
    /// Taps the input at this path and replaces its text.
    engine::Until Type(std::string path, std::string text);
    /// Opens the chat and says this there, as "* boss" to the server. The chat stays open.
    engine::Until Say(std::string text);
    /// The view is the one that the player uses.
    engine::Until See(ViewID view);
    /// Whatever must have happened.
    engine::Until See(std::string what, std::function<bool()> hasHappened);
    /// Saves the screen once it has come to rest.
    engine::Until Picture(std::string name);

    void SaveScreen(const std::string& name);

    /// From now on he taps this button wherever it lies before his next one, as others may ask him something.
    void Expect(std::string button) { m_interruptions.push_back(std::move(button)); }

    /// For what he may or may not find on his way.
    static bool IsThere(std::string_view path);

    /// What he waits for, and why in vain so far.
    std::string Waiting() const;

private:
    /// One touch, which takes some frames.
    struct Tap
    {
        engine::Vec2 point{-1};
        int32_t calm = 0; // frames since it stands there, free to be tapped
        int32_t frame = 0;
        engine::Ref<engine::Button> button; // none where he taps something else, which may act when it is pressed
        bool isLost = false;                // he taps again
        bool endsInterruption = false;      // which kept him from what he wants
    };
    bool GoOn(Tap& tap, const std::string& path);

    const std::filesystem::path m_pictures;
    int32_t m_pictureCount = 0;
    std::string m_awaited;
    std::string m_obstacle;
    double m_lastTap = 0; // when it ended, by the time shown
    // The buttons that end them. These are of windows that celebrate what he has got, mostly by chance.
    std::vector<std::string> m_interruptions{"UI_GainHeroScene/SureButton", "UI_FetterActive/closeBt",
                                             "UI_RoleLevelUpgrade/offset/QueDing",
                                             "UI_OpenLevelUnlock/ViewBg/UIOpenLevelUnlock"};
};
