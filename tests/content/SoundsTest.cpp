/*
 * Collects the path of each sound that lies in the content folder or that a table, a template or
 * code names, then decodes it and holds its loudness against limits. FindNamed finds paths in
 * text, LevelOf reduces a decoded sound to its peak and its root mean square, and Decibel brings
 * the limits to the same linear scale. As files and names meet in one set, a name without a file
 * fails, and a file that nobody names is measured too.
 */
#include "engine/assets/Files.h"
#include "engine/audio/VorbisReader.h"
#include "support/Folders.h"

#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>
#include <set>

namespace Files = engine::Files;
using engine::VorbisReader;

namespace
{

constexpr std::string_view Ending = ".mp3";
const std::string Root = "Assets/Audio/";
const std::string Voices = Root + "Role/"; // are missing

/// Adds all sounds that a table, a template or code names.
void FindNamed(const std::filesystem::path& file, std::set<std::string>& sounds)
{
    const std::string text = Files::Read(file).value();
    const auto isInPath = [](char letter) { return std::isalnum(letter) || letter == '_' || letter == '/'; };
    for (size_t end = text.find(Ending); end != std::string::npos; end = text.find(Ending, end + 1))
    {
        // From the ending the path is read backwards to the first character that can't belong to
        // one, such as a quote.
        size_t start = end;
        while (start > 0 && isInPath(text[start - 1]))
        {
            --start;
        }
        // "Scene/Town.mp3" becomes "Assets/Audio/Scene/Town.mp3", while a bare ".mp3", as in code
        // that appends the ending, names no sound.
        if (const std::string path = text.substr(start, end - start + Ending.size()); path != Ending)
        {
            sounds.insert(path.starts_with("Assets/") ? path : Root + path);
        }
    }
}

struct Level
{
    float peak = 0;
    float average = 0;
};

Level LevelOf(VorbisReader& sound)
{
    Level level;
    double sum = 0;
    size_t count = 0;
    // An empty block ends the sound.
    for (const std::vector<int16_t>* samples = &sound.Read(); !samples->empty(); samples = &sound.Read())
    {
        for (const int16_t sample : *samples)
        {
            // The lowest sample is -32768, so the value lies between 0 and 1: -16384 gives 0.5.
            const float value = std::abs(static_cast<float>(sample) / 32768);
            level.peak = std::max(level.peak, value);
            sum += value * value;
        }
        count += samples->size();
    }
    // With no samples the divisor is 1, not 0, and the average of 0 then fails the lower limit.
    level.average = static_cast<float>(std::sqrt(sum / static_cast<double>(std::max<size_t>(count, 1))));
    return level;
}

// Levels are amplitudes, hence the 20: -20 gives 0.1.
float Decibel(float decibel)
{
    return std::pow(10.0f, decibel / 20);
}

} // namespace

/// The levels stand in sounds/README.md.
TEST(Sounds, AreThereAndNoneIsSilentOrTooLoud)
{
    std::set<std::string> sounds;
    for (const std::string folder : {"content", "src"})
    {
        for (const std::filesystem::path& file : Files::List(InSource(folder)))
        {
            const std::string ending = file.extension().string();
            if (ending == Ending)
            {
                sounds.insert(file.lexically_relative(InSource(folder)).string());
            }
            else if (ending != ".png" && ending != ".h" && ending != ".md")
            {
                FindNamed(file, sounds);
            }
        }
    }
    std::erase_if(sounds, [](const std::string& path) { return path.starts_with(Voices); });
    // Without this, a search that finds nothing would pass.
    EXPECT_GT(sounds.size(), 50u);

    for (const std::string& path : sounds)
    {
        SCOPED_TRACE(path);
        const std::optional<std::string> bytes = Files::Read(InSource("content/" + path));
        const std::unique_ptr<VorbisReader> sound = bytes ? VorbisReader::Open(*bytes) : nullptr;
        if (!sound)
        {
            ADD_FAILURE() << (bytes ? "has no samples" : "is missing");
            continue;
        }
        const bool isMusic = path.starts_with(Root + "Scene/");
        const Level level = LevelOf(*sound);
        EXPECT_LT(level.peak, Decibel(isMusic ? -11 : -8.5f));
        EXPECT_LT(level.average, Decibel(isMusic ? -25 : -15));
        EXPECT_GT(level.average, Decibel(isMusic ? -31 : -50));
    }
}
