/*
 * Four functions take any bytes, feed them to a reader of the program and abort through Hold when
 * a rule is broken. They cover splitting a connection into frames, decoding payloads, filling a
 * record from JSON, and parsing and evaluating the guide's language. Input that can't be read is
 * no failure; what can be read has to give results that agree with each other.
 */
#include "fuzz/FuzzTargets.h"

#include "guide/language/ExpInterpreter.h"
#include "guide/language/ExpParser.h"
#include "guide/language/Interpreter.h"
#include "guide/language/PrettyPrinter.h"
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

// Puts all that the reader did into one text that can be compared: the payloads in brackets, then
// the count of bytes left over, or the word broken. Reading stops at the first refusal.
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

/// What the guide's texts can name here: an object, functions that read their arguments or don't, and predicates that
/// name each other.
class GuidedWorld : public GuideExp::HostObject
{
public:
    // The two predicates form a circle: p names q, and q names p again through g, which reads its
    // lazy argument. So evaluation is also tried on names that lead back to themselves.
    GuidedWorld()
    {
        using namespace GuideExp;
        const TypePtr number = PrimitiveTypeRep::intTypeRep;
        const auto type = FunTypeRep::Create(number, number);
        const auto lazily = FunTypeRep::Create(LazyTypeRep::instance, number);
        Put("o", ObjectTypeRep::Create(Type()), SemanticValue::Create(Itself()));
        Put("'K'", EnumTypeRep::Create(HostTypeOf<Kind>()), SemanticValue::Create(Kind::One));
        Put("f", type, VFun::Create(type, [](const ValuePtr& argument) { return argument; }));
        Put("g", lazily, VFun::Create(lazily, [](const ValuePtr& argument) { return argument->getValue(); }));
        Put("h", lazily,
            VFun::Create(lazily,
                         [type](const ValuePtr& first) {
                             return VFun::Create(type, [first](const ValuePtr& second)
                                                 { return Given(first) + Given(second); });
                         }));
        m_interpreter.addPredicate("p", "q | q");
        m_interpreter.addPredicate("q", "g(p) | o.p");
    }

    const GuideExp::HostType& Type() const override { return GuideExp::HostTypeOf<GuidedWorld>(); }
    GuideExp::ValuePtr Property(std::string_view name) const override
    {
        return name == "o" ? GuideExp::SemanticValue::Create(Itself()) : nullptr;
    }
    const GuideExp::ContextPtr Names() const { return m_names; }

private:
    // A pointer without ownership: values can hold it without ever deleting the world, which
    // therefore has to outlive them.
    std::shared_ptr<const HostObject> Itself() const { return {std::shared_ptr<void>(), this}; }
    void Put(const std::string& name, const GuideExp::TypePtr& type, const GuideExp::ValuePtr& value)
    {
        m_names->put(name, type, GuideExp::Closure([value](const HostObject*) { return value; }));
    }

    // Stands before the interpreter, whose initializer uses it, as members are built in the order
    // of their declaration.
    std::shared_ptr<GuideExp::IntpContext> m_names = std::make_shared<GuideExp::IntpContext>();
    GuideExp::Interpreter m_interpreter{m_names, this};
};
} // namespace

void FuzzFrames(std::string_view bytes)
{
    // The first byte picks pieces of 1 to 16 bytes, so the input itself decides the split: 37 % 16
    // + 1 gives 6.
    const size_t step = bytes.empty() ? 1 : static_cast<uint8_t>(bytes[0]) % 16 + 1;
    // A step of one more than the size takes the input whole, and is not 0 even when there are no
    // bytes.
    Hold(FramesOf(bytes, bytes.size() + 1) == FramesOf(bytes, step));
}

void FuzzCodec(std::string_view bytes)
{
    static PayloadCodec codec(0); // scrambles nothing, so that the fuzzer finds its way into the compressed part
    const auto message = codec.Decode(bytes);
    // A short payload must not unpack to more than the limit; only an input that is itself longer
    // may give more.
    Hold(!message || message->size() <= std::max(PayloadCodec::LargestMessage, bytes.size()));
    if (!bytes.empty())
    {
        // Cuts off the first four bytes of the frame, as Decode takes just the payload behind
        // them.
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
    // The number is written as text: 12 has to come back as the string 12.
    Hold(written->if_contains("i") && written->at("i").as_string() == std::to_string(record.i));
}

void FuzzGuide(std::string_view bytes)
{
    static const GuidedWorld world;
    const std::string text(bytes);
    const GuideExp::Absyn::ExpPtr tree = GuideExp::ExpParser::Parse(text);
    if (!tree)
    {
        return;
    }
    // This and the printing stand outside the try, so an exception from them counts as a failure.
    Hold(tree->Equals(*GuideExp::ExpParser::Parse(text)));
    Hold(!GuideExp::PrettyPrinter::Show(*tree).empty());
    GuideExp::PrettyPrinter::Print(*tree);
    // Hold aborts and doesn't throw, so the catch below can't hide a broken rule.
    try
    {
        // Not through an interpreter: it would keep every text.
        const GuideExp::ValuePtr value = tree->Accept(GuideExp::ExpInterpreter::instance, world.Names())(&world);
        // Only a real number can differ from itself.
        Hold(!value || value->Equals(*value) ||
             &value->getTypeRep() == GuideExp::PrimitiveTypeRep::doubleTypeRep.get());
    }
    catch (const std::exception&)
    {
        // A text may well make no sense.
    }
}

#ifdef FUZZ_TARGET
// Built only when FUZZ_TARGET is defined, which names the target to run; libFuzzer calls this
// function by its C name for each input.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size)
{
    FUZZ_TARGET({reinterpret_cast<const char*>(data), size});
    return 0;
}
#endif
