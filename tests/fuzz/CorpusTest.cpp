/*
 * Runs each fuzz target over the files kept for it; a target aborts when a rule is broken, so
 * returning is all that is asked.
 */
#include "engine/assets/Files.h"
#include "fuzz/FuzzTargets.h"
#include "support/Folders.h"

#include <gtest/gtest.h>

TEST(Corpus, EveryTargetTakesItsFiles)
{
    const std::pair<const char*, void (*)(std::string_view)> targets[] = {
        {"frames", &FuzzFrames}, {"codec", &FuzzCodec}, {"json", &FuzzJson}, {"guide", &FuzzGuide}};
    for (const auto& [name, target] : targets)
    {
        const auto files = engine::Files::List(InSource("tests/fuzz/corpus/" + std::string(name)));
        // An empty folder would otherwise pass without a single run.
        EXPECT_FALSE(files.empty()) << name;
        for (const auto& file : files)
        {
            SCOPED_TRACE(file.string());
            target(engine::Files::Read(file).value());
        }
    }
}
