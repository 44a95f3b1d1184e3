#include "fuzz/FuzzTargets.h"

#include "net/FrameReader.h"
#include "net/PayloadCodec.h"
#include "util/JsonRecord.h"

#include <cstdlib>
#include <map>

namespace
{
void Hold(bool condition)
{
    if (!condition)
    {
        std::abort();
    }
}

std::string FramesOf(std::string_view bytes, size_t step)
{
    FrameReader reader;
    std::string frames;
    bool understood = true;
    for (size_t i = 0; i < bytes.size() && understood; i += step)
    {
        understood =
            reader.Append(bytes.substr(i, step), [&](const std::string& payload) { frames += "[" + payload + "]"; });
    }
    return frames + (understood ? std::to_string(reader.RemainingBytes()) : "broken");
}

enum class Kind : int32_t
{
    One = 1,
    Two = 2,
};
ENUM_NAMES(Kind, One, Two)

struct Inner
{
    std::string id;
    int64_t count = 0;
};
RECORD_FIELDS(Inner, id, count)

struct Outer
{
    std::string s;
    int32_t i = 0;
    uint8_t y = 0;
    float f = 0;
    double d = 0;
    bool b = false;
    Kind k = Kind::One;
    std::vector<std::string> l;
    std::vector<std::shared_ptr<Inner>> r;
    std::map<Kind, std::shared_ptr<Inner>> m;
    std::map<int32_t, float> n;
    std::shared_ptr<Inner> p;
};
RECORD_FIELDS(Outer, s, i, y, f, d, b, k, l, r, m, n, p)
} // namespace

void FuzzFrames(std::string_view bytes)
{
    const size_t step = bytes.empty() ? 1 : static_cast<uint8_t>(bytes[0]) % 16 + 1;
    Hold(FramesOf(bytes, bytes.size() + 1) == FramesOf(bytes, step));
}

void FuzzCodec(std::string_view bytes)
{
    static PayloadCodec codec(0); // scrambles nothing, so that the fuzzer finds its way into the compressed part
    const auto message = codec.Decode(bytes);
    Hold(!message || message->size() <= std::max(PayloadCodec::LargestMessage, bytes.size()));
    if (!bytes.empty())
    {
        Hold(codec.Decode(codec.EncodeFrame(bytes).substr(4)) == bytes);
    }
}

void FuzzJson(std::string_view bytes)
{
    const RecordType& type = RecordTypeOf<Outer>();
    const auto object = Json::ParseObject(bytes);
    if (!object)
    {
        return;
    }
    Outer record;
    JsonRecord::Update(type, &record, *object);
    const auto written = Json::ParseObject(JsonRecord::Write(type, &record));
    Hold(written.has_value());
    Hold(written->if_contains("i") && written->at("i").as_string() == std::to_string(record.i));
}

#ifdef FUZZ_TARGET
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size)
{
    FUZZ_TARGET({reinterpret_cast<const char*>(data), size});
    return 0;
}
#endif
