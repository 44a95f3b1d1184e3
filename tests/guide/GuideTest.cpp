/*
 * Puts the tables of a test in place of the content's, enters the city and tells where the hand
 * stands. UseTables has to come before the city is loaded if guides are to run from the start,
 * which Begin takes care of. The destructor unloads the tables, so that one test's rows do not
 * reach the next.
 */
#include "guide/GuideTest.h"

#include "core/AssetManager.h"
#include "engine/assets/Assets.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "guide/GuidanceNet.h"
#include "protocol/GuidanceService/GuidanceService.pb.h"
#include "support/TableFiles.h"
#include "tables/Guidance/GuidanceTables.h"

#include <glm/geometric.hpp>

using engine::SceneObject;
using namespace CONFIG_Guidance;

namespace
{

// An empty text becomes a table with headers and no rows, so nothing is left of the rows loaded
// before.
template <class Row>
void Use(const std::string& text)
{
    Row::UnLoad();
    Row::Load(text.empty() ? WithAllColumns(Row::Headers(), "key") : text);
}

template <class Row>
std::string Complete(const std::string& rows)
{
    return rows.empty() ? rows : WithAllColumns(Row::Headers(), rows);
}

} // namespace

GuideTest::~GuideTest()
{
    for (TableLoader* table : {&Guidance::Table(), &Actions::Table(), &Conditionals::Table(), &Conductress::Table()})
    {
        table->UnLoad();
    }
}

void GuideTest::UseTables(const Tables& tables)
{
    Use<Guidance>("key,Remarks,actionList,priority,guideTypeField,savingMode,breakable\n" + tables.guides);
    Use<Actions>(Complete<Actions>(tables.steps));
    Use<Conditionals>(Complete<Conditionals>("key,predDef" + tables.conditions));
    Use<Conductress>(Complete<Conductress>(tables.lines));
}

void GuideTest::Begin(const Tables& tables)
{
    UseTables(tables);
    EnterCity();
}

void GuideTest::Begin()
{
    // Only the guides are read from the content here; the other three tables are left as they are.
    Use<Guidance>(std::string(AssetManager::LoadConfig(Guidance::Info.path)->Text()));
    EnterCity();
}

void GuideTest::EnterCity()
{
    // Progress is cleared before the scene loads, so the guides begin at their first steps.
    GuidanceNet::SetProgress({});
    for (const char* feature : {"BtnArena", "BtnExercise", "BtnSwitch", "BtnBattle"}) // no news to him
    {
        engine::Preferences::SetInt("UnlockFunc_" + Player().UUID() + "_" + feature, 1);
    }
    engine::Scene::Load("MainCitynew");
    StepFor(0.5f);
}

bool GuideTest::PointsAt(const std::string& target)
{
    const SceneObject* hand = SceneObject::Find("UI_Guidance/shou");
    const SceneObject* object = SceneObject::Find(target);
    // Less than one unit apart counts as pointing; a missing hand or target gives false.
    return hand && object && glm::distance(hand->Position(), object->Position()) < 1;
}
