/*
 * Turns the text fields of a step into positions, angles and model ids, and finds and animates its
 * actor for the handlers of several kinds of steps. FindActor is the gate: it returns only actors
 * whose model is there, and PlayAction uses that model without asking again. Call them in that
 * order.
 */
#include "story/steps/PlotUtils.h"

#include "battle/units/BattlePositionHelper.h"
#include "core/GameDebug.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "story/PlotPlayMgr.h"
#include "story/RoleActionCheck.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

namespace PlotUtils
{

engine::Vec3 PositionOf(const PlotCfg& step)
{
    return {ParseFloat(step.cameraPX), ParseFloat(step.cameraPY), ParseFloat(step.cameraPZ)};
}

engine::Vec3 AnglesOf(const PlotCfg& step)
{
    return {ParseFloat(step.cameraRX), ParseFloat(step.cameraRY), ParseFloat(step.cameraRZ)};
}

engine::Vec3 GetVec3PosByPosition(const std::string& place)
{
    const auto parts = SplitCell(place, ',');
    // Both parts are needed: "3,1" gives the cells 3 and 1, but "3" alone gives 0 and 0, not 3 and
    // 0.
    const auto cell = [&](size_t i)
    { return parts.size() < 2 ? 0.0f : static_cast<float>(ToInt(ParseFloat(parts[i]))); };
    return BattlePositionHelper::GetPosition(cell(0), cell(1));
}

std::string ModelOf(const PlotCfg& step)
{
    // Before the player's data is there the step's own id is used, even for the main player.
    const bool isPlayer = step.playType == ePlayerType::MAINPLAYER && GameData::MainRole();
    return isPlayer ? std::to_string(GameData::MainRole()->ModelID()) : step.modelId;
}

const PlotModelInfo* FindActor(const PlotCfg& step, const char* notFound)
{
    const std::string key = PlotPlayMgr::GetPlotInfoKey(step.modelId, step.modelMark);
    const PlotModelInfo* const actor = PlotPlayMgr::Instance().GetPlotModelInfo(key);
    // A record can outlast its model, so both are checked. Callers may then use modelObject
    // without a test of their own.
    if (!actor || !actor->modelObject)
    {
        GameDebug::Log(notFound + step.modelId + "_" + step.modelMark);
        return nullptr;
    }
    return actor;
}

void PlayAction(const PlotModelInfo& actor, const std::string& actionName)
{
    PlotPlayMgr::PlayAnimation(actor, actionName);
    // The check must hear the same name that was just played, as it follows that action to its
    // end. It is added to models that don't have one yet.
    actor.modelObject->GetOrAdd<RoleActionCheck>()->SetPlayAction(actionName, true);
}

} // namespace PlotUtils
