/*
 * Builds a player with sixty more roles in a single Sync, and counts scene objects so that a
 * caller can compare numbers before and after some work. The constructor does all the setup.
 */
#pragma once

#include "engine/scene/SceneObject.h"
#include "support/PlayerTest.h"

#include <string>
#include <vector>

/// Each hero has a head of its own in the list.
class SixtyHeroes : public PlayerTest
{
public:
    SixtyHeroes()
    {
        std::vector<Record> records{{DataSyn::USER_HEROS, R"({"userId":"me","heroIds":["me"]})"},
                                    Base("me", 100001, 90, 7)};
        constexpr int32_t models[] = {201001, 202001, 203001, 204001, 205001, 101001,
                                      101002, 101003, 101004, 101005, 100002, 100003};
        for (int32_t hero = 0; hero < 60; ++hero)
        {
            const std::string id = "h" + std::to_string(hero);
            // Hero 59 gets model 59 % 12 = 11 and, as its last value, 59 / 12 + 1 = 5.
            records.push_back(Base(id, models[hero % 12], 90, hero / 12 + 1));
            // 37 and 60 share no factor, so the powers 5000 to 5059 occur once each, out of order:
            // 5000, 5037, 5014.
            records.push_back(Power(id, 5000 + hero * 37 % 60));
        }
        Sync(records);
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

/// Of a view and of all stages.
inline size_t ObjectCount(const char* view)
{
    size_t count = 0;
    for (const char* root : {view, "UI3DLayerRoot"})
    {
        // Find's result is used unchecked, so both roots have to exist by now.
        count += engine::SceneObject::Find(root)->Subtree().size();
    }
    return count;
}
