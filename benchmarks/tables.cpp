/*
 * Measures what a table of 10,000 rows costs: reading and splitting the bare text, loading it into
 * typed records, and finding a record by key. The first is the yardstick for the second, as it
 * touches the same bytes but converts no fields. The three share one CSV file in the temporary
 * folder, written on first use by File(), which also makes it the source of the client's tables.
 * That is why a benchmark has to call File() before it touches Wide.
 */
#include "tables/GeneratedTable.h"
#include "tables/TableText.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <fstream>

namespace
{

/// Twenty columns, as wide and as mixed as the big tables of roles and skills.
struct Wide : GeneratedTable<Wide>
{
    // The capacity equals the number of rows File() writes. The path is never opened here, because
    // the source set in File() ignores the name it is given.
    static constexpr TableInfo Info{.path = "Assets/Config/test/Wide.csv", .capacity = 10000};
    std::string id, name, description, icon, model, skills;
    int32_t type = 0, level = 0, quality = 0, star = 0, price = 0, order = 0, life = 0, attack = 0;
    float speed = 0, range = 0, scale = 0;
    bool shown = false;
};
// The fields stand in the order of the columns that File() writes after key and Remarks. A change
// to one list has to be made in the other.
RECORD_FIELDS(Wide, id, name, type, level, quality, star, price, order, life, attack, speed, range, scale, shown,
              description, icon, model, skills)

std::string ReadWhole(const std::string& path)
{
    // Binary mode keeps the bytes as they are, so their number agrees with the file size the
    // buffer was made for. A missing file makes file_size throw.
    std::ifstream file(path, std::ios::binary);
    std::string text(std::filesystem::file_size(path), '\0');
    file.read(text.data(), static_cast<std::streamsize>(text.size()));
    return text;
}

/// The file on disk, and the client reading its tables from there.
const std::string& File()
{
    // A static local runs its initialiser once, so later calls reuse the file. The stream is
    // closed when the lambda returns, before anybody reads.
    static const std::string path = []
    {
        const std::string name = (std::filesystem::temp_directory_path() / "client-bench-wide.csv").string();
        std::ofstream file(name, std::ios::binary);
        file << "key,Remarks,id,name,type,level,quality,star,price,order,life,attack,speed,range,scale,shown,"
                "description,icon,model,skills\n";
        for (int i = 0; i < 10000; ++i)
        {
            // Row 12 has key and id 100012, type 5, level 12, quality 2, star 0, price 36, life
            // 132, attack 24, model_12 and skills 12|13.
            file << 100000 + i << ",note," << 100000 + i << ",hero " << i << "," << i % 7 << "," << i % 100 << ","
                 << i % 5 << "," << i % 6 << "," << i * 3 << "," << i << "," << i * 11 << "," << i * 2
                 << ",1.5,0.25,1,true,a hero of the eastern sea,icon_" << i << ",model_" << i % 50 << "," << i << "|"
                 << i + 1 << "\n";
        }
        return name;
    }();
    // The lambda needs no capture, since path is static and lives until the program ends.
    TableText::SetSource([](const std::string&) { return ReadWhole(path); });
    return path;
}

void ReadAndSplit(benchmark::State& state)
{
    const std::string path = File();
    for (auto _ : state)
    {
        const std::string text = ReadWhole(path);
        // Starts with one empty record to fill. The views point into text, which is declared first
        // and so outlives them. The final line break leaves an empty record at the end: header,
        // 10,000 rows and that one make 10,002.
        std::vector<std::vector<std::string_view>> records(1);
        size_t start = 0;
        for (size_t at = 0; at < text.size(); ++at)
        {
            // Splitting at every comma is enough here, because the generated rows have no quoted
            // fields.
            if (text[at] == ',' || text[at] == '\n')
            {
                records.back().push_back(std::string_view(text).substr(start, at - start));
                start = at + 1;
                if (text[at] == '\n')
                {
                    records.emplace_back();
                }
            }
        }
        benchmark::DoNotOptimize(records);
    }
}
BENCHMARK(ReadAndSplit)->Unit(benchmark::kMillisecond);

void Load(benchmark::State& state)
{
    File();
    for (auto _ : state)
    {
        // The table has to go before it can be loaded afresh, and the time for that is measured as
        // well.
        Wide::UnLoad();
        Wide::Load();
    }
}
BENCHMARK(Load)->Unit(benchmark::kMillisecond);

void LookUp(benchmark::State& state)
{
    File();
    std::vector<std::string> keys = Wide::Keys();
    size_t i = 0;
    for (auto _ : state)
    {
        // The stride shares no factor with 10,000, so every key comes up once before any repeats:
        // 7919, 5838, 3757 and so on. Jumping about keeps the lookups from running in the order of
        // the rows.
        i = (i + 7919) % keys.size();
        benchmark::DoNotOptimize(Wide::GetByKey(keys[i]));
    }
}
BENCHMARK(LookUp);

} // namespace

BENCHMARK_MAIN();
