/*
 * Fills a popup about another player from a single ArenaData. Show opens the window with a copy of
 * the data, and ShowView writes the texts, pictures and heroes. The hero slots are made while
 * binding, and ShowView only fills or blanks those it finds, so binding has to come first.
 */
#include "arena/UIArenaEnemyInfo.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/HeroMgr.h"
#include "hero/RoleCfgHelper.h"
#include "magic/MagicPart.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"

using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(UIArenaEnemyInfo) {}

namespace
{

constexpr int32_t Heroes = 4;

/// Empty without a hero, or for one that the tables lack.
void ShowHero(SceneObject& slot, const ArenaService::HeroData* hero)
{
    // Null in both cases, so one test of row below also guards the use of hero.
    const auto row = hero ? RoleCfgHelper::GetCfg(hero->templeteid()) : nullptr;
    for (const char* part : {"HeadImage", "Job", "Level"})
    {
        Find(slot, part)->SetActive(row != nullptr);
    }
    // The frame is set for an empty slot too, with an empty quality id, so a slot filled before
    // doesn't keep the frame of its last hero.
    Find<Sprite>(slot, "Quality")->SetSpriteName(SpriteUtil::GetHeroQuality(row ? hero->qualityid() : std::string()));
    if (row)
    {
        GameUtil::LoadHeadIcon(Find(slot, "HeadImage"), row->battleIcon);
        Find<Sprite>(slot, "Job")->SetSpriteName(HeroMgr::GetHeroJobSpriteName(hero->templeteid()));
        UIUtility::SetText(slot, "Level", std::to_string(hero->level()));
    }
    // Counts down over the star objects: with a level of 3 and five stars, the first three see 3,
    // 2 and 1 and light up, and the others see 0 and -1 and stay dark.
    int32_t stars = row ? hero->starlevel() : 0;
    for (SceneObject* const star : Find(slot, "stars")->Children())
    {
        star->SetActive(stars-- > 0);
    }
    // Laid out after the switching, so the row fits the stars now shown.
    Find<engine::Table>(slot, "stars")->LayOutNow();
}

} // namespace

void UIArenaEnemyInfo::Show(const ArenaService::ArenaData& arenaData)
{
    // The data is captured by value, so the callback doesn't depend on the reply it came from.
    UIManager::Instance().OpenView<UIArenaEnemyInfo>([arenaData](UIArenaEnemyInfo& view) { view.ShowView(arenaData); });
}

void UIArenaEnemyInfo::OnBindViewElements()
{
    constexpr const char* Slot = "Assets/Prefab/UI/MainCity/Arena/PART_Hero.prefab";
    OnClick("BtnClose", [this] { Close(); });
    for (int32_t i = 0; i < Heroes; ++i)
    {
        // This loop alone sets the number of slots; a larger lineup wouldn't add any later.
        UIUtility::AddChildToTarget(Find("HeroList"), UIPoolManager::Instance().GetUITemplate(Slot, Id));
    }
}

void UIArenaEnemyInfo::ShowView(const ArenaService::ArenaData& arenaData)
{
    const auto show = [this](const char* label, const std::string& text) { Find<Label>(label)->SetText(text); };
    show("Place", std::to_string(arenaData.place()));
    show("Level", std::to_string(arenaData.level()));
    show("PlayerName", Label::Escape(arenaData.name()));
    show("TotalWin", std::to_string(arenaData.wincount()));
    show("Fighting", std::to_string(arenaData.fighting()));
    // Without a guild the text comes from the string table, or from the code's own text if the
    // table lacks it. Only a real guild name is escaped, being text from players.
    show("FamilyName", arenaData.groupname().empty() ? CONFIG_chineseString::ChineseString::GetWithDefault(
                                                           "NotJoinGroup", Text(TextKey::HasNoGuild))
                                                     : Label::Escape(arenaData.groupname()));
    Find<Picture>("Head/HeadImage")->SetMainTexture(SpriteUtil::GetHeadImageTexture(arenaData.headimage()));
    MagicPart::UpdateMagicPartWithMagicModelID(arenaData.magicid(), 0, *Find("Magic"), "Icon/Icon", "Quality", "Level");
    const auto slots = Find("HeroList")->Children();
    for (size_t i = 0; i < slots.size(); ++i)
    {
        const auto place = static_cast<int32_t>(i);
        // Two heroes in four slots fill places 0 and 1, and the last two get null and are blanked.
        // Heroes beyond the slots aren't shown.
        ShowHero(*slots[i], place < arenaData.heros_size() ? &arenaData.heros(place) : nullptr);
    }
    Find<Grid>("HeroList")->LayOutNow();
}
