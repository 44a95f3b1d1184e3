/*
 * Base for tests that put one widget on the screen and look at what it shows and which features it
 * calls. A test hooks features up with Says, builds the widget with Host, uses it and compares
 * Asked with the words it expects. The hooks live in one shared instance, so they are emptied
 * before and after each test.
 */
#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "maincity/FeatureHooks.h"
#include "support/PlayerTest.h"

#include <string>
#include <vector>

/// Widgets of the main screen without its views, and features that only say that they were asked for.
class WidgetTest : public PlayerTest
{
protected:
    WidgetTest() { FeatureHooks::Instance() = {}; }
    ~WidgetTest() override { FeatureHooks::Instance() = {}; }

    /// Puts a piece on the screen: "city:Head".
    static engine::SceneObject& Host(const std::string& piece)
    {
        // The piece becomes a tag of its own: "city:Head" gives <city:Head name="Part"/> inside
        // the panel.
        const std::string xml = "<Object name=\"Host\"><Panel depth=\"50\"/><" + piece + " name=\"Part\"/></Object>";
        engine::SceneObject* const original = engine::Template::FromXml(xml, "test");
        engine::SceneObject* const host = engine::SceneObject::Copy(*original, engine::SceneObject::Find("UI Root"));
        host->SetName("Host");
        host->SetLayerOfSubtree(engine::Layer::UI);
        // The original served as a pattern for the copy, which stays under the UI root.
        original->DestroyAtOnce();
        Step();
        return *host->FindChild("Part");
    }
    /// The words that features left since the last call.
    std::string Asked()
    {
        std::string all;
        for (const std::string& each : asked)
        {
            // The blank goes between words and not before the first: "a" and "b" give "a b".
            all += (all.empty() ? "" : " ") + each;
        }
        asked.clear();
        return all;
    }
    auto Says(const std::string& word)
    {
        // The word is captured by value because the hook runs after Says has returned, and the
        // open parameter list fits hooks of any signature. The hook also keeps this, so it must
        // not outlive the test; the destructor empties the hooks for that reason.
        return [this, word](const auto&...) { asked.push_back(word); };
    }
    static bool IsShown(const engine::SceneObject& root, const std::string& path)
    {
        // A path that leads nowhere counts as not shown, so a misspelt path passes an
        // EXPECT_FALSE.
        const engine::SceneObject* const object = root.FindChild(path);
        return object && object->IsActiveInHierarchy();
    }

    std::vector<std::string> asked;
    FeatureHooks& features = FeatureHooks::Instance();
    const Record base = Base("me", 100001, 5);
    const Record user{DataSyn::USER_DATA,
                      R"({"userId":"me","userName":"阿福","vip":2,"sex":1,"headImage":"head_1_1"})"};
    const Record game{DataSyn::USER_GAME_DATA, R"({"userId":"me","power":80,"headFrame":"headbox_3"})"};
};
