/*
 * Keeps how far a player has come in the guides and which plots he has seen, and sends it back
 * when the client asks. What clients report goes through SaveProgress, which drops unknown guides
 * and repeated plots. Before an answer is filled, guides or a prologue that this player or world
 * doesn't need are marked as done, so the client won't start them. Steps of guides are paid
 * separately, each once, whatever the saved progress says.
 */
#include "localserver/services/Progress.h"

#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/ClientView/ClientView.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/Guidance/GuidanceTables.h"

#include <algorithm>

using GuidanceService::GuidanceRequest;
using GuidanceService::GuidanceResponse;
using PlotView::PlotRequest;
using PlotView::PlotResponse;

namespace localserver
{

namespace
{

// The progress sent for something that is done, for guides and plots alike.
constexpr int32_t Finished = -1;

struct ProgressState
{
    std::map<int32_t, int32_t> guides; // how far each has come
    std::vector<std::string> plots;    // those that are done
    std::vector<int32_t> paidSteps;    // of guides
};
RECORD_FIELDS(ProgressState, guides, plots, paidSteps)

/// Each step of a guide gives a pill once.
bool PayForStep(Player& player, int32_t step)
{
    std::vector<int32_t>& paid = player.states.Get<ProgressState>().paidSteps;
    // The step must be in the table of actions and not yet be paid. The client names the step
    // itself, so both checks are needed before anything is given.
    if (!player.world.tables.Get<CONFIG_Guidance::Actions>().Find(step) || std::ranges::count(paid, step) > 0)
    {
        return false;
    }
    paid.push_back(step);
    player.Give(801001, 1);
    return true;
}

void AnswerGuidance(Player& player, const GuidanceRequest& request, GuidanceResponse& reply)
{
    reply.set_requesttype(request.requesttype());
    if (request.requesttype() == GuidanceRequest::GiveItem)
    {
        return reply.set_issuccess(PayForStep(player, request.giveactionid()));
    }
    reply.set_issuccess(true);
    FillGuidance(player, reply);
}

/// Whoever began beyond the first level needs none. The first guides are never saved, so having none says nothing about
/// the others.
void FinishNeedlessGuides(Player& player)
{
    std::map<int32_t, int32_t>& guides = player.states.Get<ProgressState>().guides;
    const bool isNew = player.start.level <= 1;
    // Runs while nothing is saved. A player who began at level 1 in a world with guides keeps his
    // empty list and so gets them; one who began at level 30 has every guide set to -1. A single
    // saved guide is enough to leave the list as it is.
    if (guides.empty() && !(isNew && player.world.hasGuides))
    {
        for (const auto& guide : player.world.tables.Get<CONFIG_Guidance::Guidance>())
        {
            guides[guide->key] = Finished;
        }
    }
}

void AnswerPlots(Player& player, const PlotRequest&, PlotResponse& reply)
{
    FillPlots(player, reply);
}

} // namespace

void FinishPrologue(Player& player)
{
    ClientView::ClientViewData progress;
    // Goes through SaveProgress, so repeated calls don't add the prologue twice.
    progress.add_plotprog()->set_plotid("prologue");
    SaveProgress(player, progress);
}

void SaveProgress(Player& player, const ClientView::ClientViewData& progress)
{
    constexpr size_t MostPlots = 1000; // clients have fewer
    ProgressState& state = player.states.Get<ProgressState>();
    const auto guides = player.world.tables.Get<CONFIG_Guidance::Guidance>();
    for (const auto& guide : progress.guideprog())
    {
        if (guides.Find(guide.guideid()))
        {
            // The latest report wins, even when it is lower than the saved one.
            state.guides[guide.guideid()] = guide.progress();
        }
    }
    for (const auto& plot : progress.plotprog())
    {
        // A plot has no progress of its own: being in the list means that it is done. Once the
        // list is full, further plots are dropped without an error.
        if (state.plots.size() < MostPlots && std::ranges::find(state.plots, plot.plotid()) == state.plots.end())
        {
            state.plots.push_back(plot.plotid());
        }
    }
}

void CloseGuides(Player& player, bool areClosed)
{
    constexpr const char* Id = "1";
    // Opening writes something only if a closure was recorded before; a player whose guides were
    // never closed gets no record.
    if (areClosed || player.records.Find(DataSyn::NewGuideClosure, Id))
    {
        player.records.Change(DataSyn::NewGuideClosure, Id) = {{"id", Id}, {"close", areClosed}};
    }
}

void FillGuidance(Player& player, GuidanceResponse& reply)
{
    // Has to come before the loop, or a player who needs no guides would get an empty list.
    FinishNeedlessGuides(player);
    for (const auto& [id, progress] : player.states.Get<ProgressState>().guides)
    {
        GuidanceService::GuidanceProgress& guide = *reply.add_savedprogress();
        guide.set_guideid(id);
        guide.set_progress(progress);
    }
}

void FillPlots(Player& player, PlotResponse& reply)
{
    // In a world without a prologue it counts as seen before the list is sent.
    if (!player.world.hasPrologue)
    {
        FinishPrologue(player);
    }
    for (const std::string& id : player.states.Get<ProgressState>().plots)
    {
        PlotView::PlotProgress& plot = *reply.add_savedprogress();
        plot.set_plotid(id);
        plot.set_progress(Finished);
    }
}

void AddProgress(Services& services)
{
    services.Add(MsgDef::MSG_NEW_GUIDE, AnswerGuidance);
    services.Add(MsgDef::MSG_PLOT, AnswerPlots);
}

} // namespace localserver
