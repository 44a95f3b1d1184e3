#pragma once

#include "tables/GeneratedTable.h"
#include "util/GameTypes.h"
#include "util/Tuple.h"

#include <map>

namespace FashionService
{
enum FashionType : int;
const EnumNames& NamesOfEnum(FashionType);
} // namespace FashionService

namespace CONFIG_fashion
{

/// How a fashion looks on a wearer. Wings and pets look the same on everyone: their rows have career and sex None.
struct FashionResCfg : GeneratedTable<FashionResCfg, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/fashion/FashionResCfg.csv", .capacity = 41};
    int32_t key = 0;
    eCareerType CareerType{};
    eSex Gender{};
    int32_t fashionID = 0;
    std::string icon;
    int32_t model = 0;

    /// The first row of a fashion for exactly this career and sex, or nothing.
    static Pointer GetCfg(int32_t fashionId, eCareerType career, eSex sex);
    /// The first row with this model; tells whether a body belongs to a suit.
    static Pointer getSuitCfgByModelId(int32_t modelId);
};
RECORD_FIELDS(FashionResCfg, key, CareerType, Gender, fashionID, icon, model)

/// All fashions: wings, pets and suits.
struct FashionCommonCfg : GeneratedTable<FashionCommonCfg, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/fashion/FashionCommonCfg.csv", .capacity = 17, .key = "id", .lenient = "fashionType"};
    int32_t id = 0;
    FashionService::FashionType fashionType{};
    std::string name;
    std::string desc;
    std::string voice;      // under Assets/Audio/Role/
    std::string actionName; // animation when it is shown
    std::string specialEffect;
    int32_t rank = 0; // number of its quality
    int32_t frameIconId = 0;
    std::string femaleVoice; // of a suit on a woman
    bool notAllowBuy = false;
    bool notAllowRenew = false;

    FashionResCfg::Pointer GetResCfg(eCareerType career, eSex sex) const;
    /// Its model on such a wearer; 0 when there is none.
    int32_t GetModelID(eCareerType career, eSex sex) const;
    /// Its icon for the player's own character; empty when there is none.
    std::string GetMainRoleFashionIcon() const;

    static int32_t GetPetModelID(int32_t fashionId);
    static int32_t GetMainRoleModelID(int32_t fashionId);
};
RECORD_FIELDS(FashionCommonCfg, id, fashionType, name, desc, voice, actionName, specialEffect, rank, frameIconId,
              femaleVoice, notAllowBuy, notAllowRenew)

/// The server sends what fashions cost; nothing but the keys is read here.
struct FashionBuyRenewCfg : GeneratedTable<FashionBuyRenewCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/fashion/FashionBuyRenewCfg.csv",
                                    .capacity = 16,
                                    .unread = "2 id, 3 payType, 4 Day, 5 CoinType, 6 Num"};
};
RECORD_FIELDS(FashionBuyRenewCfg)

/// What a fashion gives a wearer. The server adds the attributes; the client shows the description.
struct FashionBonus
{
    std::string attrData;
    std::string precentAttrData;
    std::string attrDesc; // lines between ";"
    std::string attrName1;
    int32_t attrValue1 = 0;
    AttrValueType attrValueType1{};
    std::string attrName2;
    int32_t attrValue2 = 0;
    AttrValueType attrValueType2{};
    std::string attrName3;
    int32_t attrValue3 = 0;
    AttrValueType attrValueType3{};
    std::string attrName4;
    int32_t attrValue4 = 0;
    AttrValueType attrValueType4{};
    std::string attrName5;
    int32_t attrValue5 = 0;
    AttrValueType attrValueType5{};

    /// The lines of the description.
    std::vector<std::string> AttrLines() const;
};

/// The bonus of one fashion for one career.
struct FashionEffectCfg : GeneratedTable<FashionEffectCfg>, FashionBonus
{
    static constexpr TableInfo Info{.path = "Assets/Config/fashion/FashionEffectCfg.csv", .capacity = 40};
    std::string key;
    int32_t id = 0; // of the fashion
    eCareerType CareerType{};

    std::vector<std::string> GetAttrDataSet() const { return AttrLines(); }
    static Pointer GetEffectByFashionIDCareer(int32_t fashionId, eCareerType career);
    static Pointer GetMainRoleEffectByFashionID(int32_t fashionId);
};
RECORD_FIELDS(FashionEffectCfg, key, id, CareerType, attrData, precentAttrData, attrDesc, attrName1, attrValue1,
              attrValueType1, attrName2, attrValue2, attrValueType2, attrName3, attrValue3, attrValueType3, attrName4,
              attrValue4, attrValueType4, attrName5, attrValue5, attrValueType5)

/// The bonus for owning so many suits.
struct FashionQuantityEffectCfg : GeneratedTable<FashionQuantityEffectCfg, int32_t>, FashionBonus
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/fashion/FashionQuantityEffectCfg.csv", .capacity = 8, .key = "quantity"};
    int32_t quantity = 0;

    std::vector<std::string> GetAttrSet() const { return AttrLines(); }
    /// The step that a number of suits has reached and the next one. Either may be missing; with fewer than two steps
    /// there is no answer at all.
    static std::optional<FP::Tuple<Pointer, Pointer>> GetCfgTupleByNum(int32_t count);
};
RECORD_FIELDS(FashionQuantityEffectCfg, quantity, attrData, precentAttrData, attrDesc, attrName1, attrValue1,
              attrValueType1, attrName2, attrValue2, attrValueType2, attrName3, attrValue3, attrValueType3, attrName4,
              attrValue4, attrValueType4, attrName5, attrValue5, attrValueType5)

/// The mark beside players who wear a suit.
struct FashionIconCfg : GeneratedTable<FashionIconCfg, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/fashion/FashionIconCfg.csv", .capacity = 12, .lenient = "Gender"};
    int32_t key = 0;
    eSex Gender{};
    int32_t fashionID = 0;
    std::string icon;

    struct Index
    {
        explicit Index(const Rows& rows);
        std::map<std::pair<eSex, int32_t>, Pointer> byWearer;
    };
    using GeneratedTable::Get;
    /// The row for a wearer's sex and suit, or nothing.
    static Pointer Get(eSex sex, int32_t fashionId);
};
RECORD_FIELDS(FashionIconCfg, key, Gender, fashionID, icon)

} // namespace CONFIG_fashion
