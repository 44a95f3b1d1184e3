/*
 * Fills the panel of one opponent from a dungeon key and starts the fight when its button is
 * clicked. UpdateItem stores the key and whether it may be chosen, and OnClickChallage relies on
 * both, so a click before the first update only brings the tip.
 */
#include "unendingwar/MagicFamChallengeChallageItem.h"

#include "engine/ui/Button.h"
#include "engine/ui/Pictures.h"
#include "guide/AllPlayData.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

using engine::ButtonState;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(MagicFamChallengeChallageItem) {}

void MagicFamChallengeChallageItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "Btn_Challenge", [this] { OnClickChallage(); });
}

void MagicFamChallengeChallageItem::UpdateItem(bool isSelectable, const std::string& dungeonKey, int32_t fighting,
                                               bool showsDifficulty)
{
    constexpr engine::Color Grey{1, 0, 1, 1};

    m_canSelect = isSelectable;
    m_dungeonKey = dungeonKey;
    // A key such as "203_2" gives dungeon 203 and difficulty 2. Without an underscore the whole
    // key is the dungeon and the difficulty is 0, which gets the same badge as 1.
    const size_t end = dungeonKey.find('_');
    const int32_t dungeon = ParseInt(dungeonKey.substr(0, end));
    const int32_t difficulty = end == std::string::npos ? 0 : ParseInt(dungeonKey.substr(end + 1));

    engine::SceneObject& item = *Owner();
    const char* const badge = difficulty == 2 ? "ZT_putong" : difficulty == 3 ? "ZT_kunnan" : "ZT_jiandan";
    Find<engine::Sprite>(item, "Btn_Challenge/value")->SetSpriteName(badge);
    Find(item, "Btn_Challenge/value")->SetActive(showsDifficulty);
    // Without a row the two labels keep the text they had before.
    if (const auto row = DungeonDataCfgHelper::Instance().GetCfg(dungeonKey))
    {
        SetText(item, "Star/Label", std::to_string(row->starReward));
        SetText(item, "Integral", std::to_string(row->score));
    }
    SetText(item, "zhanli", std::to_string(fighting));

    const engine::Color color = isSelectable ? engine::Color::White() : Grey;
    Find<engine::Sprite>(item, "Btn_Challenge/background")->SetColor(color);
    auto& button = *Find<engine::Button>(item, "Btn_Challenge");
    button.SetColor(ButtonState::Hover, color);
    button.SetColor(ButtonState::Pressed, color);
    button.SetColor(ButtonState::Disabled, Grey);
    // Only the press effect is switched off. The button itself still takes clicks, so that
    // OnClickChallage can tell the player why nothing starts.
    Find<engine::PressScale>(item, "Btn_Challenge")->SetEnabled(isSelectable);

    // The last digit is the stage: 203 is stage 3. The last stage shows a text of its own instead
    // of the stars.
    const bool isLast = dungeon % 10 == UnendingWarLogic::LASTSTAGE();
    Find(item, "Star/Label")->SetActive(!isLast);
    Find(item, "Star/icon")->SetActive(!isLast);
    SetText(item, "Star/des", Text(isLast ? TextKey::LastStage : TextKey::StarsGained));
    AllPlayData::Update();
}

void MagicFamChallengeChallageItem::OnClickChallage() const
{
    if (!m_canSelect)
    {
        return UIMsgTips::Show(TextKey::ContinueChosenStage);
    }
    UIMagicFamChallengeLogic::Fight(m_dungeonKey);
}
