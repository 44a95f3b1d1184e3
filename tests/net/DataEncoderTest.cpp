/*
 * Checks the text that DataEncoder makes of an army and the digest taken from it. Small record
 * types stand in for an army, and RECORD_FIELDS makes their fields known by name. Army() fills
 * them so that order, empty values, null entries and ignored fields all show in the result.
 */
#include "net/DataEncoder.h"

#include "engine/assets/Digest.h"

#include <gtest/gtest.h>
#include <map>

namespace
{
// The parts of an army that show every rule; the digest goes by the names of classes and fields.
struct SkillItem
{
    std::string id;
    int32_t level = 0;
    float skillRate = 0;
    // Filled with "x" by Army() and still absent from the expected text: being registered doesn't
    // make a field part of the digest.
    std::string skillListeners;
};
RECORD_FIELDS(SkillItem, id, level, skillRate, skillListeners)

struct ArmyHero
{
    bool isPlayer = false;
    int32_t position = 0;
    std::vector<std::shared_ptr<SkillItem>> skillList;
    std::string positionOffset;
};
RECORD_FIELDS(ArmyHero, isPlayer, position, skillList, positionOffset)

struct ArmyMagic
{
    int32_t modelId = 0;
    int32_t level = 0;
    std::string id;
    int32_t magicPer = 0;
};
// The order here isn't that of the text, which goes by name: id, level, modelId.
RECORD_FIELDS(ArmyMagic, modelId, level, id, magicPer)

struct ArmyInfo
{
    std::string playerName;
    std::string guildName;
    std::vector<std::shared_ptr<ArmyHero>> heroList;
    std::shared_ptr<ArmyMagic> armyMagic;
    std::shared_ptr<ArmyHero> player;
    std::string vCode;
};
RECORD_FIELDS(ArmyInfo, playerName, guildName, heroList, armyMagic, player, vCode)

std::shared_ptr<ArmyHero> Hero(int32_t position, std::vector<std::shared_ptr<SkillItem>> skills = {})
{
    return std::make_shared<ArmyHero>(ArmyHero{false, position, std::move(skills), {}});
}

// Heroes and skills are listed in the wrong order, one hero is null, and guildName and player stay
// empty. vCode has a value, which must not show up.
ArmyInfo Army()
{
    const auto skill = [](const char* id, float rate) {
        return std::make_shared<SkillItem>(SkillItem{id, 2, rate, "x"});
    };
    return {.playerName = "ÄB",
            .heroList = {Hero(2), Hero(1, {skill("s2", 1.5f), skill("s1", 2)}), nullptr},
            .armyMagic = std::make_shared<ArmyMagic>(ArmyMagic{12, 3, "M7", 50}),
            .vCode = "old"};
}
} // namespace

TEST(DataEncoder, WritesTheAgreedFieldsInOrder)
{
    ArmyInfo army = Army();
    // Fields are joined by "|", a name and its value by "-", and so are the entries of a list.
    // Heroes come out as 1, 2 and skills as s1, s2. The null hero and empty values such as
    // guildName or the second hero's skillList are left out, but a false is written. The rate 2
    // has no decimals.
    const std::string text = "{armyMagic-{id-M7|level-3|modelId-12}|heroList-[{isPlayer-False|position-1|skillList-"
                             "[{id-s1|level-2|skillRate-2}-{id-s2|level-2|skillRate-1.5}]}-{isPlayer-False|position-2}]"
                             "|playerName-ÄB}";
    EXPECT_EQ(DataEncoder::CanonicalText(RecordTypeOf<ArmyInfo>(), &army), text);

    // The digest is taken from the text in lower case, names and values alike, and beyond ASCII:
    // "ÄB" becomes "äb".
    std::string lower = "{armymagic-{id-m7|level-3|modelid-12}|herolist-[{isplayer-false|position-1|skilllist-"
                        "[{id-s1|level-2|skillrate-2}-{id-s2|level-2|skillrate-1.5}]}-{isplayer-false|position-2}]"
                        "|playername-äb}";
    const std::string digest = engine::Digest::Md5(lower);
    EXPECT_TRUE(DataEncoder::VerifyArmyInfo(army, digest));
    army.armyMagic->magicPer = 1;
    army.heroList[0]->positionOffset = "1,2";
    // Swapping the heroes changes nothing because the text sorts them itself.
    std::swap(army.heroList[0], army.heroList[1]);
    EXPECT_TRUE(DataEncoder::VerifyArmyInfo(army, digest)) << "these are no part of it";
    // The level is part of the text, so going from 3 to 4 must break the match.
    army.armyMagic->level = 4;
    EXPECT_FALSE(DataEncoder::VerifyArmyInfo(army, digest));
}
