/*
 * Turns table text into keyed rows by matching header names to a record type's fields once, then
 * filling a new row from each further record. MakeRow works by position: the field at index n
 * takes cell n. A bad cell costs only that cell, while an exception from making the row or its key
 * costs the row.
 */
#include "tables/CsvRows.h"

#include "engine/base/Log.h"
#include "tables/BadRows.h"
#include "tables/CsvReader.h"
#include "util/FieldTypeHelper.h"

static std::shared_ptr<void> MakeRow(const RecordType& type, const std::vector<const RecordField*>& fields,
                                     const CsvReader& csv, BadRows& badCells)
{
    std::shared_ptr<void> row = type.New();
    for (size_t column = 0; column < fields.size(); ++column)
    {
        const std::optional<std::string_view> cell = csv.Cell(column);
        // Columns 0 and 1 have no field here, and a record shorter than the header leaves the
        // remaining fields as New() made them.
        if (fields[column] && cell)
        {
            if (!FieldTypeHelper::SetFromCell(*fields[column], row.get(), *cell, badCells.HasLinesLeft()))
            {
                badCells.Add();
            }
        }
    }
    return row;
}

std::shared_ptr<RowTable> ReadCsvRows(const RecordType& type, std::string_view text, const std::string& csvFile,
                                      const CsvKeyRule& keyOf)
{
    auto rows = std::make_shared<RowTable>();
    CsvReader csv(text);
    if (!csv.Next())
    {
        return rows;
    }
    if (csv.Width() < 2)
    {
        throw CsvError("the header has no columns for key and remark");
    }
    std::vector<const RecordField*> fields(csv.Width());
    for (size_t column = 2; column < fields.size(); ++column)
    {
        fields[column] = type.Find(*csv.Cell(column));
    }
    BadRows badRows(csvFile);
    BadRows badCells(csvFile, "cells");
    // Counts records after the header, not lines of the file: empty lines and "#" lines don't
    // raise it.
    for (int32_t number = 1; csv.Next(); ++number)
    {
        try
        {
            const std::shared_ptr<void> row = MakeRow(type, fields, csv, badCells);
            const std::string key = keyOf(csv, row.get());
            // The first row with a key stays; a later one ends in the catch below.
            if (!rows->Add(key, row))
            {
                throw CsvError("the key \"" + key + "\" is there already");
            }
        }
        catch (const std::exception& error)
        {
            if (badRows.Add())
            {
                // Cell(0) is there to dereference, since Next() gives each record at least one
                // cell.
                engine::Log::Error("[CfgCsvHelper] createFromCsv error, csv : {}, key name={}, line = {}, msg : {}",
                                   csvFile, *csv.Cell(0), number, error.what());
            }
        }
    }
    return rows;
}
