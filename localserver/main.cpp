/*
 * Runs the game server as a program: it reads the command line and the client's settings, starts
 * the server and waits until a signal ends it. Parse fills Options, and main joins them with the
 * Settings into what Server is made from. The rest goes into the World by Prepare, which main
 * hands to Server::Run, because the World belongs to the server's thread. Wait then holds the main
 * thread for signals and for the outage that was asked for. A std::invalid_argument ends the
 * program with 2, other failures with 1.
 */
#include "app/Settings.h"
#include "engine/base/Folders.h"
#include "localserver/Player.h"
#include "localserver/Server.h"
#include "localserver/World.h"
#include "localserver/services/Notices.h"
#include "localserver/services/Progress.h"
#include "protocol/Commands.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/request/request.pb.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/signal_set.hpp>
#include <boost/asio/steady_timer.hpp>
#include <csignal>
#include <cstdio>
#include <fmt/format.h>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

using namespace localserver;

namespace
{

constexpr std::string_view Usage =
    "server [OPTIONS]\n"
    "  --settings FILE          the client's settings, whose version service and codec constant it takes over\n"
    "  --port N                 the first of its three ports; 0: free ones\n"
    "  --files DIR              what it offers for download, see localserver/README.md\n"
    "  --data DIR               where the accounts are kept; else in a folder beside the client's own\n"
    "  --date DATE              the server's date: \"2026-12-31T23:59:50\", or the day alone\n"
    "  --sdk on                 has clients log in by the publisher's SDK, without which they can't charge\n"
    "  --prologue off           new players begin in the city\n"
    "  --guides off             no new player is led\n"
    "  --careers off            new players have no career until they choose one\n"
    "Each of these spoils one request, the next of this command (0: any):\n"
    "  --drop COMMAND           closes the connection in place of the reply\n"
    "  --hold COMMAND=SECONDS   replies so much later\n"
    "  --refuse COMMAND=STATUS  answers with this status\n"
    "And these last:\n"
    "  --pieces BYTES           sends every frame in pieces of this size\n"
    "  --outage START=SECONDS   is gone for so long, so many seconds from now\n";

// What the command line gives, with defaults for what it leaves out. The port and the data folder
// have none here, as theirs come from the settings, which are read later.
struct Options
{
    std::filesystem::path settings = "settings/default.json";
    // Empty is not the same as 0, which asks for free ports: without the option, main takes the
    // port of the first version service in the settings.
    std::optional<uint16_t> port;
    // Two levels above the program, so /srv/build/server gives /srv/content-packaged. This is
    // worked out before --files can replace it, and throws where the link can't be read.
    std::filesystem::path files =
        std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "content-packaged";
    std::filesystem::path data;
    std::string date;
    bool hasSdk = false;
    bool hasPrologue = true;
    bool hasGuides = true;
    bool hasCareers = true;
    std::vector<Fault> faults;
    size_t pieceSize = 0;
    // The start means nothing by itself: with a length of 0 there is no outage.
    std::chrono::seconds outageStart{};
    std::chrono::seconds outageLength{};
};

/// The number before the sign "=", and the one behind it. Throws when it is none.
int First(const std::string& value)
{
    // Conversion stops at the first character that doesn't belong to the number, so "2005=3" gives
    // 2005 without a search for the sign. A text that doesn't begin with a number throws
    // std::invalid_argument, which main answers with the usage.
    return std::stoi(value);
}
int Second(const std::string& value)
{
    return std::stoi(value.substr(value.find('=') + 1));
}

Options Parse(int count, char** arguments)
{
    Options options;
    // Each taker writes into the local options by reference, so none may outlive this call. For
    // --sdk and --prologue only "on" means on, while --guides and --careers stay on unless the
    // word is "off".
    const std::map<std::string_view, std::function<void(const std::string&)>> takers{
        {"--settings", [&](const std::string& value) { options.settings = value; }},
        {"--port", [&](const std::string& value) { options.port = static_cast<uint16_t>(First(value)); }},
        {"--files", [&](const std::string& value) { options.files = value; }},
        {"--data", [&](const std::string& value) { options.data = value; }},
        {"--date", [&](const std::string& value) { options.date = value; }},
        {"--sdk", [&](const std::string& value) { options.hasSdk = value == "on"; }},
        {"--prologue", [&](const std::string& value) { options.hasPrologue = value == "on"; }},
        {"--guides", [&](const std::string& value) { options.hasGuides = value != "off"; }},
        {"--careers", [&](const std::string& value) { options.hasCareers = value != "off"; }},
        {"--drop", [&](const std::string& value)
         { options.faults.push_back({.kind = Fault::Kind::Drop, .command = First(value)}); }},
        {"--hold",
         [&](const std::string& value)
         {
             // "2005=3" holds the reply to command 2005 for three seconds.
             const std::chrono::seconds time(Second(value));
             options.faults.push_back({.kind = Fault::Kind::Hold, .command = First(value), .time = time});
         }},
        {"--refuse",
         [&](const std::string& value) {
             options.faults.push_back({.kind = Fault::Kind::Refuse, .command = First(value), .status = Second(value)});
         }},
        {"--pieces", [&](const std::string& value) { options.pieceSize = static_cast<size_t>(First(value)); }},
        {"--outage",
         [&](const std::string& value)
         {
             options.outageStart = std::chrono::seconds(First(value));
             options.outageLength = std::chrono::seconds(Second(value));
         }},
    };
    // Names and values come in pairs, hence the step of 2; the program's own name at 0 is passed
    // over. An option given twice keeps its last value, but faults add up in the order given.
    for (int i = 1; i < count; i += 2)
    {
        const auto taker = takers.find(arguments[i]);
        // A known name at the very end has no value behind it and is turned down like an unknown
        // one.
        if (taker == takers.end() || i + 1 == count)
        {
            throw std::invalid_argument(arguments[i]);
        }
        taker->second(arguments[i + 1]);
    }
    return options;
}

// A folder given by --data is taken as it is. Otherwise the server stays out of the client's
// folder, so that neither overwrites the other's files.
std::filesystem::path DataFolder(const Options& options, const Settings& settings)
{
    if (!options.data.empty())
    {
        return options.data;
    }
    const std::string clients =
        settings.dataFolder.empty() ? engine::Folders::UserData("quillmere").string() : settings.dataFolder;
    // The ending is added to the text and not as a folder below: /home/a/quillmere becomes
    // /home/a/quillmere-server.
    return clients + "-server";
}

/// The port in "http://host:9100/path".
uint16_t PortOf(const std::string& address)
{
    // The last colon is the one before the port, as "http:" has one too. The path behind does no
    // harm, since the conversion of "9100/path" ends at the slash.
    const size_t colon = address.rfind(':');
    return static_cast<uint16_t>(std::stoi(address.substr(colon + 1)));
}

void Say(const std::string& line)
{
    // Output to a file or a pipe is buffered in blocks, so without the flush lines would show up
    // late, or get lost when the program is killed.
    std::puts(line.c_str());
    std::fflush(stdout);
}

// Fills a World from the options, on top of what it holds already. The hooks and the settings for
// new players come first, the known player last, so that he is added with all of them in place.
void Prepare(World& world, const Options& options, const AccountSettings& known)
{
    world.faults = options.faults;
    world.pieceSize = options.pieceSize;
    world.versionFields["noSdkLogin"] = !options.hasSdk;
    world.onRequest = [](const Session& session, const request::Request& request)
    {
        // A session may not have a player yet; its requests are printed with "-" for the name.
        const int32_t command = request.header().command();
        Say(fmt::format("{} {} {}", session.player ? session.player->name : "-", CommandName(command),
                        DescribeRequest(command, request.body().serialized_content())));
    };
    world.onReport = [](const std::string& report) { Say("log: " + report); };
    // The flag is copied into the lambda, which outlives this call within the services. The option
    // for guides works through this hook alone, as hasGuides is set to true below whatever was
    // asked for.
    const auto closeGuides = [areClosed = !options.hasGuides](Player& player) { CloseGuides(player, areClosed); };
    world.services.forEveryPlayer.push_back(closeGuides); // before a new one sees the first
    world.services.onEntry.push_back(closeGuides);
    // Written at every entry, so that a player follows the option of this run, whatever his record
    // said before.
    world.services.onEntry.push_back([isOpen = options.hasSdk](Player& player)
                                     { player.records.Change(DataSyn::Charge, player.id)["isChargeOn"] = isOpen; });
    // There must be a zone by now, as front() of an empty list is undefined.
    const int32_t zone = world.zones.front().id;
    world.hasPrologue = options.hasPrologue;
    world.hasCareers = options.hasCareers;
    world.hasGuides = true;
    Announce(world.services);
    // Without a name in the settings nobody is added. A player who is already there from an
    // earlier run is left as he is, with his level and VIP.
    if (!known.name.empty() && !world.FindPlayer(known.name, zone))
    {
        // Level and VIP are high enough for every feature to be open.
        Player& player = world.AddPlayer(world.AddAccount(known.name, known.password), zone, "逍遥子", 1, 20);
        player.SetVip(9);
        // He is past the prologue even when other new players see it.
        FinishPrologue(player);
    }
}

/// Until somebody ends the program.
void Wait(Server& server, const Options& options)
{
    boost::asio::io_context io;
    boost::asio::signal_set signals(io, SIGINT, SIGTERM);
    // std::signal gives back the handler from before. When that was SIG_IGN, the signal stays
    // ignored and the server outlives its terminal; otherwise the set replaces the handler with
    // its own.
    if (std::signal(SIGHUP, SIG_IGN) != SIG_IGN) // nohup has it ignored
    {
        signals.add(SIGHUP); // the terminal is closed
    }
    // Stopping makes run() return even while the timer still has something to do, so a signal ends
    // the program during an outage too.
    signals.async_wait([&](auto&&...) { io.stop(); });
    // The time counts from here, when the server is running already.
    boost::asio::steady_timer outage(io, options.outageStart);
    if (options.outageLength.count() > 0)
    {
        outage.async_wait(
            [&](auto&&...)
            {
                Say("gone");
                server.Kill();
                // The same timer is used again, and the length counts from the moment when Kill
                // has returned.
                outage.expires_after(options.outageLength);
                outage.async_wait(
                    [&](auto&&...)
                    {
                        server.Restart();
                        Say("back");
                    });
            });
    }
    // The pending wait for signals keeps this going; without it, run() would return at once when
    // there is no outage. The handlers refer to locals of this function, which is fine as they run
    // only in here.
    io.run();
}

} // namespace

int main(int count, char** arguments)
{
    if (count == 2 && arguments[1] == std::string_view("--help"))
    {
        // The comparison is false, and so the exit code 0, when the text could be written.
        return std::fputs(Usage.data(), stdout) < 0;
    }
    try
    {
        const Options options = Parse(count, arguments);
        const std::optional<Settings> settings = Settings::Read(options.settings);
        // There must be a version service even when --port is given, as its address is read below
        // in either case.
        if (!settings || settings->versionServices.empty())
        {
            return 1;
        }
        Server server({.port = options.port.value_or(PortOf(settings->versionServices.front())),
                       .codecConstant = static_cast<uint8_t>(settings->codecConstant),
                       .files = options.files,
                       .data = DataFolder(options, *settings),
                       .date = options.date});
        // The World is touched only inside this call, on whose thread it lives. The lambda refers
        // to options and settings, which stay until main returns.
        server.Run([&](World& world) { Prepare(world, options, settings->account); });
        Say(server.VersionService());
        Wait(server, options);
        return 0;
    }
    catch (const std::invalid_argument& argument)
    {
        // This has to stand before the handler for std::exception, its base class, which would
        // catch it otherwise. A number too large for an int throws std::out_of_range and so ends
        // up in the other one.
        std::fprintf(stderr, "Not understood: %s\n%s", argument.what(), Usage.data());
        return 2;
    }
    catch (const std::exception& error)
    {
        std::fprintf(stderr, "The server can't run: %s\n", error.what());
        return 1;
    }
}
