// The codec against bare zlib, and requests on one machine.

#include "core/AppConst.h"
#include "core/AppFacade.h"
#include "core/ThreadManager.h"
#include "engine/App.h"
#include "net/FrameReader.h"
#include "net/NetworkManager.h"
#include "net/NetworkSettings.h"
#include "net/PayloadCodec.h"
#include "net/RequestSender.h"
#include "net/SocketCommand.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"

#include <benchmark/benchmark.h>
#include <boost/asio.hpp>
#include <thread>
#include <zlib.h>

namespace
{
/// 64 KiB like those of a login: records as JSON, with numbers that differ.
std::string Message()
{
    std::string text;
    // The loop runs until the text is at least 65,536 long, and the resize then cuts it to that
    // length, mostly in the middle of a record. The end needn't be valid JSON, as the codec and
    // zlib see only bytes.
    for (uint32_t i = 1; text.size() < 65'536; ++i)
    {
        // The product wraps at 2^32, which scatters the ids: 1 gives 2654435761, and 2 gives
        // 1013904226. The exp is 40503, 81006 and then 21509 for the first three records, so
        // neighbours share their keys but few digits.
        text += R"({"id":"hero_)" + std::to_string(i * 2654435761u) + R"(","level":)" + std::to_string(i % 90) +
                R"(,"exp":)" + std::to_string(i * 40503u % 100'000) + "},";
    }
    text.resize(65'536);
    return text;
}

void Deflate(benchmark::State& state)
{
    const std::string message = Message();
    // compressBound is the largest size zlib can need for this input, so compress has room
    // whatever the text, and the loop allocates no output of its own.
    uLongf size = compressBound(message.size());
    std::string packed(size, '\0');
    for (auto _ : state)
    {
        // compress takes the room in the output from size and leaves the packed length there.
        // Without this line the second pass would be offered only the length of the first result.
        size = packed.size();
        compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(message.data()),
                 message.size());
    }
}
BENCHMARK(Deflate);

void Encode(benchmark::State& state)
{
    const std::string message = Message();
    PayloadCodec codec(0x5a);
    for (auto _ : state)
    {
        // The result is used nowhere else, and DoNotOptimize keeps the compiler from dropping the
        // work that makes it.
        benchmark::DoNotOptimize(codec.EncodeFrame(message));
    }
}
BENCHMARK(Encode);

void Inflate(benchmark::State& state)
{
    const std::string message = Message();
    uLongf packedSize = compressBound(message.size());
    std::string packed(packedSize, '\0');
    // Afterwards packedSize is the true length, while packed keeps its larger buffer. The loop
    // must therefore hand over packedSize and not packed.size().
    compress(reinterpret_cast<Bytef*>(packed.data()), &packedSize, reinterpret_cast<const Bytef*>(message.data()),
             message.size());
    std::string unpacked(message.size(), '\0');
    for (auto _ : state)
    {
        // Here too the size goes both ways: the room for the output on the way in, the unpacked
        // length on the way out. The buffer is exactly as long as the message.
        uLongf size = unpacked.size();
        uncompress(reinterpret_cast<Bytef*>(unpacked.data()), &size, reinterpret_cast<const Bytef*>(packed.data()),
                   packedSize);
    }
}
BENCHMARK(Inflate);

void Decode(benchmark::State& state)
{
    PayloadCodec codec(0x5a);
    // A frame starts with four bytes that Decode doesn't take. They are cut off once, before the
    // loop, as the FrameReader does it for Echo.
    const std::string payload = codec.EncodeFrame(Message()).substr(4);
    for (auto _ : state)
    {
        benchmark::DoNotOptimize(codec.Decode(payload));
    }
}
BENCHMARK(Decode);

using boost::asio::ip::tcp;

/// Answers every request with its own body, until the line ends.
void Echo(tcp::acceptor& acceptor)
{
    // This blocks until the client connects, so Echo needs a thread of its own. It serves this one
    // connection and returns when that ends.
    tcp::socket line = acceptor.accept();
    PayloadCodec codec(0x5a);
    FrameReader reader;
    std::array<char, 8192> buffer;
    boost::system::error_code ended;
    // With an error code as argument, read_some doesn't throw when the other side closes. It
    // returns 0, and the loop ends.
    while (const size_t size = line.read_some(boost::asio::buffer(buffer), ended))
    {
        // TCP keeps no borders between messages: a read may end within a frame or bring several.
        // The reader outlives the single reads so that it can put the pieces together.
        reader.Append({buffer.data(), size},
                      [&](const std::string& payload)
                      {
                          request::Request request;
                          request.ParseFromString(codec.Decode(payload).value());
                          response::Response reply;
                          reply.mutable_header()->set_token("");
                          reply.mutable_header()->set_command(request.header().command());
                          reply.mutable_header()->set_seqid(request.header().seqid());
                          reply.mutable_header()->set_statuscode(200);
                          // The content goes back unread. That is why the client can parse the
                          // reply as the ReConnectRequest it sent, and compare its zoneid.
                          reply.set_serialized_content(request.body().serialized_content());
                          boost::asio::write(line, boost::asio::buffer(codec.EncodeFrame(reply.SerializeAsString())));
                      });
    }
}

/// 10,000 requests, ten at a time, and a frame of the game for every event.
void Exchanges(benchmark::State& state)
{
    using GameFramework::AppFacade;
    using ReConnection::ReConnectRequest;
    constexpr int32_t Count = 10'000;
    constexpr int32_t AtATime = 10;

    boost::asio::io_context io;
    // Port 0 lets the system choose a free one, which the client gets below from local_endpoint.
    tcp::acceptor acceptor(io, {boost::asio::ip::address_v4::loopback(), 0});
    std::thread server([&] { Echo(acceptor); });

    engine::App::Start({});
    // It must equal the constant in Echo's codec, or neither side could read the other's frames.
    // It is set before the connection is made.
    NetworkSettings::Instance().scrambleConstant = 0x5a;
    const engine::Ref<engine::SceneObject> host = engine::SceneObject::Create(std::string(AppConst::AppRootName));
    AppFacade::Instance().RegisterCommand<SocketCommand>("NetworkEvent");
    NetworkManager* network = AppFacade::Instance().AddManager<NetworkManager>(GameFramework::ManagerName::Network);
    AppFacade::Instance().AddManager<GameFramework::ThreadManager>(GameFramework::ManagerName::Thread);
    AppConst::SocketAddress = "127.0.0.1";
    AppConst::SocketPort = acceptor.local_endpoint().port();
    bool connected = false;
    network->SendConnect([&] { connected = true; });
    while (!connected)
    {
        engine::App::Step(0);
    }

    int64_t lost = 0;
    for (auto _ : state)
    {
        int32_t sent = 0;
        int32_t answered = 0;
        int32_t next = 0;
        while (answered < Count)
        {
            // The window moves with the answers: ten requests go out at first, and once three are
            // answered, sending goes on up to the thirteenth.
            for (; sent < Count && sent < answered + AtATime; ++sent)
            {
                ReConnectRequest request;
                request.set_accountid("player");
                request.set_zoneid(sent);
                RequestSender::SendMessage<ReConnectRequest>(
                    MsgDef::MSG_GM, request,
                    [&](const std::shared_ptr<ReConnectRequest>& reply)
                    {
                        // The zoneid is the request's number, so replies must come in the order of
                        // sending: the third has to carry 2. A missing reply counts as lost too.
                        lost += !reply || reply->zoneid() != next++;
                        ++answered;
                    },
                    {}, true);
            }
            engine::App::Step(0);
        }
    }
    // Each iteration stands for 10,000 requests, which makes the report show requests per second.
    state.SetItemsProcessed(state.iterations() * Count);
    state.counters["lost"] = static_cast<double>(lost);
    // The order matters. Closing the connection ends the read in Echo, and only then can join
    // return. The engine stops last, since the manager belongs to it.
    network->CloseConnnect();
    server.join();
    engine::App::Stop();
}
// Real time counts because the work is shared with the server's thread, and the CPU time of this
// one would leave that out.
BENCHMARK(Exchanges)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);
} // namespace

BENCHMARK_MAIN();
