/*
 * Turns a record into one canonical text and takes the MD5 digest of that. CanonicalText goes
 * through the selected fields of the class, and FieldText renders each one, coming back to
 * CanonicalText for nested records and to itself for the elements of lists and maps. Each level is
 * sorted, so the order of fields and elements doesn't count. Both sides must build the same text
 * byte for byte: a change to a separator, a sort or a skipping rule changes the digest.
 */
#include "net/DataEncoder.h"

#include "engine/assets/Digest.h"
#include "util/FieldTypeHelper.h"

#include <algorithm>
#include <boost/locale/encoding_utf.hpp>
#include <cwctype>
#include <locale.h>
#include <optional>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

namespace
{
using Texts = std::vector<std::string>;
using NamedTexts = std::vector<std::pair<std::string, std::string>>;

using FieldNames = std::unordered_set<std::string>;

/// The fields that take part, by class.
const std::unordered_map<std::string, FieldNames>& Selection()
{
    // The names must equal the record type's name and its field names exactly, case included. A
    // name that matches no field is passed over silently, and a class that isn't listed gets the
    // text "{}".
    static const std::unordered_map<std::string, FieldNames> selection = {
        {"ArmyInfo", {"armyFashion", "armyMagic", "guildName", "heroList", "player", "playerHeadImage", "playerName"}},
        {"ArmyHero", {"attrData", "curAttrData", "fighting", "isPlayer", "position", "roleBaseInfo", "skillList"}},
        {"ArmyMagic", {"id", "level", "modelId"}},
        {"ArmyFashion", {"career", "gender", "petId", "suitId", "wingId"}},
        {"RoleBaseInfo", {"careerType", "exp", "id", "level", "modeId", "qualityId", "starLevel"}},
        {"CurAttrData", {"curEnergy", "curLife", "id", "maxEnergy", "maxLife"}},
        {"SkillItem", {"extraDamage", "id", "level", "order", "ownerId", "skillDamage", "skillId", "skillRate"}},
        {"AttrData",
         {"addCure",
          "attackEnergy",
          "attackHurt",
          "attackSpeed",
          "attackVampire",
          "critical",
          "criticalHurt",
          "cutCritHurt",
          "cutCure",
          "cutHurt",
          "dodge",
          "energy",
          "energyPerSecond",
          "energyReceive",
          "energyTrans",
          "hit",
          "life",
          "lifeGrowUp",
          "lifeReceive",
          "pAttackGrowUp",
          "physicqueDefGrowUp",
          "physiqueAttack",
          "physiqueDef",
          "resist",
          "sAttackGrowUp",
          "spiritAttack",
          "spiritDef",
          "spiritDefGrowUp",
          "struckEnergy",
          "toughness"}},
    };
    return selection;
}

/// Found once for each class.
const std::vector<const RecordField*>& SelectedFields(const RecordType& type)
{
    static std::unordered_map<const RecordType*, std::vector<const RecordField*>> known;
    // Only the first call for a type fills its list. CanonicalText still walks one list while
    // nested records add others; that works because an unordered_map keeps references to its
    // elements valid when it grows.
    const auto [place, isNew] = known.try_emplace(&type);
    const auto selection = Selection().find(type.Name());
    if (isNew && selection != Selection().end())
    {
        for (const RecordField& field : type.Fields())
        {
            if (selection->second.contains(field.name))
            {
                // The address is kept for all later calls, so the type's fields must stay where
                // they are.
                place->second.push_back(&field);
            }
        }
    }
    return place->second;
}

/// The server lowers the letters of every script, not only the Latin ones.
std::string ToLower(const std::string& text)
{
    static const locale_t everyScript = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    // Letters are lowered as whole characters, since one may take several UTF-8 bytes: "É" is C3
    // 89 and becomes C3 A9.
    std::wstring letters = boost::locale::conv::utf_to_utf<wchar_t>(text);
    std::transform(letters.begin(), letters.end(), letters.begin(),
                   [](wchar_t c) { return static_cast<wchar_t>(towlower_l(static_cast<wint_t>(c), everyScript)); });
    return boost::locale::conv::utf_to_utf<char>(letters);
}

std::string MapToStr(NamedTexts entries)
{
    // Names are compared in lower case but written as they are. By plain bytes "Beta" would come
    // before "alpha"; here it comes after.
    std::sort(entries.begin(), entries.end(),
              [](const auto& a, const auto& b) { return ToLower(a.first) < ToLower(b.first); });
    std::string text = "{";
    for (size_t i = 0; i < entries.size(); ++i)
    {
        if (!entries[i].second.empty())
        {
            // The bar depends on the entry's place, not on whether another text follows: a map
            // with a = "1" and b = "" gives "{a-1|}".
            text += entries[i].first + "-" + entries[i].second + (i + 1 < entries.size() ? "|" : "");
        }
    }
    return text + "}";
}

std::string ListToStr(Texts texts)
{
    // Sorted as plain bytes, not as numbers: "9" and "10" give "[10-9]". Empty texts come first
    // and are skipped there, so they leave no stray separator.
    std::sort(texts.begin(), texts.end());
    std::string text = "[";
    for (size_t i = 0; i < texts.size(); ++i)
    {
        if (!texts[i].empty())
        {
            text += texts[i] + (i + 1 < texts.size() ? "-" : "");
        }
    }
    return text + "]";
}

std::optional<std::string> FieldText(const FieldType& type, const void* field)
{
    const void* value = type.Value(field);
    if (!value)
    {
        // No value means no text at all, which differs from an empty text: a list leaves the first
        // out before it sorts, and skips the second only when joining.
        return std::nullopt;
    }
    if (type.Kind() == FieldKind::Record)
    {
        // This text is at least "{}", so a nested record that is present always shows in its
        // parent, even with no field to show.
        return DataEncoder::CanonicalText(static_cast<const RecordFieldType&>(type).Record(), value);
    }
    if (type.Kind() == FieldKind::List)
    {
        const auto& list = static_cast<const ListType&>(type);
        Texts texts;
        for (size_t i = 0; i < list.Size(value); ++i)
        {
            if (auto text = FieldText(list.Element(), list.At(value, i)))
            {
                texts.push_back(std::move(*text));
            }
        }
        // A list without any element text counts as absent, while one that holds a single empty
        // text gives "[]" and stays.
        return texts.empty() ? std::nullopt : std::optional(ListToStr(std::move(texts)));
    }
    if (type.Kind() == FieldKind::Map)
    {
        const auto& map = static_cast<const MapType&>(type);
        NamedTexts texts;
        map.Each(value,
                 [&](const void* key, const void* mapped)
                 {
                     if (auto text = FieldText(map.Mapped(), mapped))
                     {
                         texts.emplace_back(FieldTypeHelper::NameOf(map.Key(), map.Key().Value(key)), std::move(*text));
                     }
                 });
        return texts.empty() ? std::nullopt : std::optional(MapToStr(std::move(texts)));
    }
    return type.IsSimple() ? std::optional(TextOf(type, value)) : std::nullopt;
}
} // namespace

std::string DataEncoder::CanonicalText(const RecordType& type, const void* record)
{
    NamedTexts texts;
    for (const RecordField* field : SelectedFields(type))
    {
        // Absent and empty texts are both dropped before joining. An ArmyMagic with the texts 5
        // for id and 3 for level, but none for modelId, becomes "{id-5|level-3}".
        if (auto text = FieldText(*field->type, field->In(record)); text && !text->empty())
        {
            texts.emplace_back(field->name, std::move(*text));
        }
    }
    return MapToStr(std::move(texts));
}

std::string DataEncoder::Encode(const RecordType& type, const void* record)
{
    // Lowered only after sorting and joining, values included, so two records that differ just in
    // the case of a name have the same digest.
    return engine::Digest::Md5(ToLower(CanonicalText(type, record)));
}
