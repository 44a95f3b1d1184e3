/*
 * Serves single records of large tables. An IndexedTable holds just the index in memory, as a map
 * from key to place; for a request it reads that record's bytes, undoes the scrambling and checks
 * the result. If the data file fails, the record is taken from the packaged data, which then
 * replaces the file. IndexedRows sits on top: it turns the record into a row by the column names
 * of the header and keeps the row for later calls.
 */
#include "tables/IndexedTable.h"

#include "core/ClientFolders.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "tables/BadRows.h"
#include "tables/DataFiles.h"
#include "tables/TableHooks.h"
#include "tables/TableText.h"
#include "util/BeanCopyUtil.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>
#include <utility>

namespace
{

// Throws when the bundle or the text is missing, so that IndexedTable::Read handles this like a
// damaged record.
std::string PackagedData(const std::string& csvPath)
{
    const std::shared_ptr<engine::Bundle> archive = engine::Assets::OpenBundle(ClientFolders::Packaged() + "CSV.bytes");
    const std::shared_ptr<const engine::TextAsset> data = archive ? archive->LoadText(csvPath) : nullptr;
    return data ? data->bytes : throw std::runtime_error("there is no packaged " + csvPath);
}

/// Takes the quotation marks away; the commas between them become "/comma".
std::string DealWithComma(std::string_view text)
{
    // For example, 7,"a,b",c becomes 7,a/commab,c and has one comma between columns again,
    // whatever the values contain.
    std::string plain;
    bool isQuoted = false;
    for (const char c : text)
    {
        if (c == '"')
        {
            isQuoted = !isQuoted;
        }
        else if (c == ',' && isQuoted)
        {
            plain += "/comma";
        }
        else
        {
            plain += c;
        }
    }
    return plain;
}

} // namespace

const std::vector<std::string_view>& IndexedTable::All()
{
    static const std::vector<std::string_view> paths = {
        "Assets/Config/battle/battle.csv",
        "Assets/Config/battle/BufferCfg.csv",
        "Assets/Config/battle/BufferEffect.csv",
        "Assets/Config/battle/monster.csv",
        "Assets/Config/battle/summon.csv",
        "Assets/Config/skillCfg/SkillCfg.csv",
        "Assets/Config/MagicNew/MagicAptitude.csv",
        "Assets/Config/SpriteAttach/SpriteAttachAttrCfg.csv",
        "Assets/Config/fixEquip/FixExpEquipLevelCfg.csv",
        "Assets/Config/fixEquip/FixExpEquipQualityCfg.csv",
        "Assets/Config/fixEquip/FixExpEquipStarCfg.csv",
        "Assets/Config/fixEquip/FixNormEquipLevelCfg.csv",
        "Assets/Config/fixEquip/FixNormEquipLevelCost.csv",
        "Assets/Config/fixEquip/FixNormEquipQualityCfg.csv",
        "Assets/Config/fixEquip/FixNormEquipStarCfg.csv",
    };
    return paths;
}

std::string IndexedTable::IndexPath(std::string_view csvPath)
{
    // Only the file's stem counts, so two tables of the same name in different folders would share
    // one index.
    return "Assets/Config/ConfigIndex/" + std::filesystem::path(csvPath).stem().string() + ".txt";
}

IndexedTable::IndexedTable(std::string csvPath, const std::string& indexPath) : m_csvPath(std::move(csvPath))
{
    const std::optional<std::string> text = TableText::Read(indexPath);
    if (!text)
    {
        return;
    }
    m_isFound = true;
    const std::vector<std::string> records = StringUtils::Split(*text, '|');
    m_header = records.front();
    BadRows badRows(indexPath);
    for (size_t i = 1; i < records.size(); ++i)
    {
        const std::vector<std::string> fields = StringUtils::Split(records[i], ',');
        // A field that is absent or no number gives nothing, which makes the whole entry bad
        // below.
        const auto number = [&](size_t field)
        { return field < fields.size() ? TryParseInt(fields[field]) : std::nullopt; };
        const auto index = number(1), length = number(2), lineCount = number(3);
        // The insertion comes last, so a key enters only with three readable numbers. Of a key
        // that occurs twice the first place stays, and the second entry counts as bad.
        const bool isGood =
            index && length && lineCount &&
            m_places.try_emplace(fields[0], IndexedTableFormat::Place{*index, *length, *lineCount}).second;
        if (!isGood && badRows.Add())
        {
            engine::Log::Error("{}: no place for a record in \"{}\"", indexPath, records[i]);
        }
    }
}

std::optional<std::string> IndexedTable::Read(const std::string& key) const
{
    const auto found = m_places.find(key);
    if (found == m_places.end())
    {
        return {};
    }
    const IndexedTableFormat::Place& place = found->second;
    const auto decipher = [&](std::string record)
    {
        IndexedTableFormat::Scramble(record, key, place);
        record = DealWithComma(record);
        // With a wrong key or place the bytes come out as noise, hence this test: the record must
        // begin with its own key and have at least as many commas as the header, so two for
        // "key,r,a". It has to follow DealWithComma, or commas within values would count as
        // separators.
        const bool isWhole =
            record.starts_with(key + ",") && std::ranges::count(record, ',') >= std::ranges::count(m_header, ',');
        return isWhole ? record : throw std::runtime_error(m_csvPath + " has a damaged record: " + key);
    };
    try
    {
        return decipher(DataFiles::Instance().Read(m_csvPath, place.index, place.length));
    }
    catch (const std::exception& fault)
    {
        // The first failure sets the flag and goes on to the packaged data; a later one, for
        // whichever key, is rethrown at once, even if the packaged data failed too.
        if (std::exchange(m_isRestored, true))
        {
            throw;
        }
        engine::Log::Warning("Trying the packaged data: {}", fault.what());
    }
    try
    {
        const std::string packaged = PackagedData(m_csvPath);
        // Deciphered before Replace, so packaged data that does not match the index leaves the
        // data file as it is. A place that starts behind the end makes substr throw, which ends in
        // the same handler.
        std::string record = decipher(packaged.substr(place.index, place.length));
        DataFiles::Instance().Replace(m_csvPath, packaged);
        return record;
    }
    catch (const std::exception&)
    {
        TableHooks::Instance().renewResources(); // an update has brought the table, and can bring it again
        throw;
    }
}

IndexedRows::IndexedRows(const RecordType& row, const std::string& csvPath)
    : m_type(row), m_table(csvPath, IndexedTable::IndexPath(csvPath))
{
    // Construction goes on without an index: the table then has no places, and Find gives nothing
    // for each key.
    if (!m_table.IsFound())
    {
        engine::Log::Error("加载Index配置表错误，配置表名称:{}", IndexedTable::IndexPath(csvPath));
    }
    m_names = StringUtils::Split(m_table.Header(), ',');
}

std::shared_ptr<const void> IndexedRows::Find(const std::string& key)
{
    // Only finished rows are kept. A key that is unknown or fails is looked up afresh at the next
    // call.
    if (const auto found = m_rows.find(key); found != m_rows.end())
    {
        return found->second;
    }
    try
    {
        const std::optional<std::string> record = m_table.Read(key);
        if (!record)
        {
            return nullptr;
        }
        const std::shared_ptr<void> row = m_type.New();
        BeanCopyUtil::FillFromCsv(m_type, row.get(), m_names, *record);
        // Reached only when the conversion has not thrown, so no half-filled row is stored.
        return m_rows.emplace(key, row).first->second;
    }
    catch (const std::exception& error)
    {
        engine::Log::Error("加载配置表异常，异常信息：{}", error.what());
        return nullptr;
    }
}
