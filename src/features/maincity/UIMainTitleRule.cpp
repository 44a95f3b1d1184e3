/*
 * Decides which buildings carry a title and whether it shows as a name or a picture. The
 * constructor fills the map with the fixed buildings; other titles come and go through AddTitle
 * and RemoveTitle. The four career statues are addressed by career number, which GetCityType and
 * careerType turn into a building type and back. Their title text is the name of a player, where
 * other buildings take theirs from the table row.
 */
#include "maincity/UIMainTitleRule.h"

#include "engine/ui/Pictures.h"
#include "welfare/worship/UIWorshipDataMgr.h"

namespace
{

// Relies on the four statue types having consecutive values. Were CareerWarrior 10, this would be
// 9: career 3 would become type 12, and type 12 career 3 again.
constexpr int32_t BeforeFirstStatue = static_cast<int32_t>(eCityType::CareerWarrior) - 1;
constexpr const char* CareerPictures[] = {"StrAlex", "StrWalker", "strWarlock", "StrShooter"};

bool IsCareer(int32_t career)
{
    return career >= 1 && career <= 4;
}

} // namespace

CONFIG_mainCity::title::Pointer MainTitleData::titleCfg() const
{
    return CONFIG_mainCity::title::GetByKey(std::to_string(static_cast<int32_t>(cityType)));
}

int32_t MainTitleData::careerType() const
{
    const int32_t career = static_cast<int32_t>(cityType) - BeforeFirstStatue;
    return IsCareer(career) ? career : 0;
}

std::string MainTitleData::titleName() const
{
    if (careerType() != 0)
    {
        return playerName;
    }
    const auto row = titleCfg();
    return row ? row->titleName : std::string();
}

// A row can force the title on; otherwise a text is enough. A statue whose row doesn't force it
// thus stays without a title until SetCareerTitleName has given it a name.
bool MainTitleData::isShow() const
{
    const auto row = titleCfg();
    return (row && row->show == 1) || !titleName().empty();
}

bool MainTitleData::isPicture() const
{
    const auto row = titleCfg();
    // A statue keeps its picture only as long as there is no worship info; from then on the
    // player's name takes over.
    return row && row->picture == 1 && (careerType() == 0 || !UIWorshipDataMgr::Instance().GetWorshipInfo());
}

UIMainTitleRule& UIMainTitleRule::Instance()
{
    static UIMainTitleRule* const instance = new UIMainTitleRule;
    return *instance;
}

UIMainTitleRule::UIMainTitleRule()
{
    const std::pair<eCityType, std::optional<RedPointType>> titles[] = {
        {eCityType::Guild, RedPointType::HOME_WINDOW_GROUP},
        {eCityType::SecretArea, {}},
        {eCityType::Shop, RedPointType::HOME_WINDOW_STORE},
        {eCityType::Gamble, RedPointType::HOME_WINDOW_FISHING_STAGE},
        {eCityType::Activity, RedPointType::HOME_WINDOW_PVE},
        {eCityType::Arena, RedPointType::HOME_WINDOW_ARENA},
        {eCityType::CareerWarrior, {}},
        {eCityType::CareerSwordsMan, {}},
        {eCityType::CareerMagic, {}},
        {eCityType::CareerPriest, {}},
        {eCityType::GuildBoss, {}},
    };
    for (const auto& [type, hotPoint] : titles)
    {
        AddTitle(type, std::make_shared<MainTitleData>(MainTitleData{.cityType = type, .hotPoint = hotPoint}));
    }
}

std::shared_ptr<MainTitleData> UIMainTitleRule::GetMainTitleData(eCityType type) const
{
    const auto found = m_dicTitleData.find(type);
    return found != m_dicTitleData.end() ? found->second : nullptr;
}

void UIMainTitleRule::AddTitle(eCityType type, std::shared_ptr<MainTitleData> title)
{
    // Assigning alone would drop the old record but leave its object in the scene.
    RemoveTitle(type);
    m_dicTitleData[type] = std::move(title);
}

void UIMainTitleRule::RemoveTitle(eCityType type)
{
    const std::shared_ptr<MainTitleData> title = GetMainTitleData(type);
    if (title && title->titleGo)
    {
        title->titleGo->Destroy();
    }
    m_dicTitleData.erase(type);
}

void UIMainTitleRule::SetCareerTitleName(int32_t career, const std::string& name)
{
    if (const auto title = GetMainTitleData(GetCityType(career)))
    {
        title->playerName = name;
    }
}

void UIMainTitleRule::SetTitlePic(int32_t career)
{
    const auto title = GetMainTitleData(GetCityType(career));
    auto* picture = title && title->titleGo ? title->titleGo->Get<engine::Sprite>("spriteTitle") : nullptr;
    if (picture)
    {
        // The index stays within 0 to 3: any other career maps to NONE, for which the constructor
        // adds no title, so there is no picture to set.
        picture->SetSpriteName(CareerPictures[career - 1]);
    }
}

eCityType UIMainTitleRule::GetCityType(int32_t career)
{
    return IsCareer(career) ? static_cast<eCityType>(BeforeFirstStatue + career) : eCityType::NONE;
}
