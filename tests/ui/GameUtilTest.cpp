/*
 * Checks the helpers for messages, greying, pictures, the object tree, typed names, sprite names
 * and colours. What these helpers show or ask goes through hooks held in singletons, so the
 * fixture replaces the hooks with lambdas that append to one string, and a test calls the helper
 * and then takes that string. Taking it also answers a pending question with yes, which is how the
 * follow-up of an offer gets into the same text. Tests that need table data add their own hooks;
 * the typed names and the colours need no fixture at all.
 */
#include "ui/GameUtil.h"

#include "core/CoreHooks.h"
#include "engine/render/Texture.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "support/HostTest.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "ui/SpriteUtil.h"
#include "util/UtilHooks.h"

using engine::Color;
using engine::Label;
using engine::Picture;
using engine::Sprite;
using GameUtil::SceneObject;

/// Texts are "<key>", and there are no other tables; whatever is shown or asked is noted.
class GameUtilTest : public HostTest
{
protected:
    GameUtilTest()
    {
        // The lambdas below capture this fixture and sit in a singleton, so they must not outlive
        // it; the destructor puts empty hooks back.
        UtilHooks& hooks = UtilHooks::Instance();
        hooks.chineseText = [](const std::string& key) { return "<" + key + ">"; };
        hooks.ask = [this](const std::string& text, const std::function<void()>& onYes)
        {
            shown += text;
            yes = onYes;
        };
        hooks.showTip = [this](const std::string& text) { shown += text; };
        hooks.showVip = [this] { shown += " vip"; };
        hooks.showGoldHand = [this] { shown += " gold hand"; };
        hooks.askForPowerOffer = [this] { shown += " power offer"; };
        hooks.buyPower = [this] { shown += " buy power"; };
        // Only the text of a box is noted. Its callback is ignored, so a click on "yes" answers
        // questions put through ask and nothing else.
        CoreHooks::Instance().showBox = [this](const std::string& text, const std::function<void()>&)
        { shown += text; };
    }
    ~GameUtilTest() override
    {
        UtilHooks::Instance() = {};
        CoreHooks::Instance() = {};
    }

    /// What was shown since the last call, and after a click on "yes".
    std::string TakeShown()
    {
        // The callback is taken out before it runs, so one question is answered once, and whatever
        // the click shows is appended before the string is handed over.
        if (const auto click = std::exchange(yes, nullptr))
        {
            click();
        }
        return std::exchange(shown, {});
    }

    // Texts looked up by number come from this table, those looked up by name from the chineseText
    // hook. Both yield the key in angle brackets, so an expected text tells which key was used.
    const TableFiles texts{
        {"Assets/Config/CodeChinese/CodeChinese.csv", "key,Remarks,text\n40,,<40>\n41,,<41>\n73,,<73>\n145,,<145>\n"}};
    std::string shown;
    std::function<void()> yes;
};

TEST_F(GameUtilTest, WhoLacksACurrencyIsShownWhereToGetIt)
{
    // More than 32 bits can hold, so an amount cut down on its way would give a wrong answer.
    const int64_t owned = 5'000'000'000;
    UtilHooks::Instance().amountOf = [=](eSpecialItemId) { return owned; };
    const struct
    {
        eSpecialItemId currency;
        const char* shown;
    } cases[] = {
        {eSpecialItemId::Coin, "<41> gold hand"},
        {eSpecialItemId::Gold, "<40> vip"},
        {eSpecialItemId::Power, "<145> power offer"},
        {eSpecialItemId::PlayerExp, ""},
        {eSpecialItemId::WAKEN_KEY, ""},
    };
    // True means that the currency is lacking. Owning exactly the amount asked is enough and shows
    // nothing; one more gives the text and, after "yes", the way to get it. Kinds without an
    // expected text give false even then. Inside the loop, shown is the expected text and hides
    // the fixture's member of that name.
    for (const auto& [currency, shown] : cases)
    {
        EXPECT_FALSE(GameUtil::checkEnoughByType(currency, owned)) << EnumName(currency);
        EXPECT_EQ(TakeShown(), "");
        EXPECT_EQ(GameUtil::checkEnoughByType(currency, owned + 1), *shown != 0) << EnumName(currency);
        EXPECT_EQ(TakeShown(), shown);
    }
}

TEST_F(GameUtilTest, OffersAndMessages)
{
    GameUtil::ShowBuyTipByType(eSpecialItemId::Power, "60 power for 50 gold?");
    EXPECT_EQ(TakeShown(), "60 power for 50 gold? buy power");
    GameUtil::ShowBuyTipByType(eSpecialItemId::Gold, "Charge?");
    EXPECT_EQ(TakeShown(), "Charge? vip");
    // Coins have no offer of this sort, so not even the question appears.
    GameUtil::ShowBuyTipByType(eSpecialItemId::Coin, "Coins?");
    EXPECT_EQ(TakeShown(), "");
    GameUtil::showPrivilegeTipByType(GameUtil::Privilege::ARENA_RESET_TIMES_OPEN);
    EXPECT_EQ(TakeShown(), "<ARENA_BATTLETIMES_RESET> vip");
    GameUtil::FunctionNotOpen();
    EXPECT_EQ(TakeShown(), "<FUNCTION_NOT_OPEN>");

    LogLines log;
    GameUtil::ShowError("no such hero");
    EXPECT_EQ(log.Take(engine::LogKind::Error), std::vector<std::string>{"no such hero"});
    EXPECT_EQ(TakeShown(), "no such hero");
    // This test sets no itemIcon hook, so the item is not found: the name comes back empty and the
    // message gives the table and the id.
    EXPECT_EQ(SpriteUtil::GetSpecialItemImage("806001"), "");
    EXPECT_EQ(TakeShown(), "配置错误：SpecialItemCfg没有ID为806001的数据");
}

TEST_F(GameUtilTest, GreyAndBack)
{
    SceneObject* icon = SceneObject::Create("Icon");
    Picture* picture = icon->Add<Picture>();
    EXPECT_TRUE(GameUtil::GrayTexOrSprite(icon, true));
    EXPECT_EQ(picture->GetColor(), MyColor::Gray);
    EXPECT_TRUE(GameUtil::GrayTexOrSprite(icon, false));
    EXPECT_EQ(picture->GetColor(), Color::White());
    // From here the result is false, which tells the caller that nothing was changed.
    picture->SetEnabled(false);
    EXPECT_FALSE(GameUtil::GrayTexture(picture, true)) << "a hidden widget keeps its colour";
    EXPECT_EQ(picture->GetColor(), Color::White());

    SceneObject* panel = SceneObject::Create("Panel");
    Label* label = SceneObject::Create("Text", panel)->Add<Label>();
    GameUtil::GrayObject(panel, true);
    EXPECT_EQ(label->GetColor(), MyColor::Gray);
    GameUtil::GrayObject(panel, false);
    EXPECT_EQ(label->GetColor(), Color::White());
}

TEST_F(GameUtilTest, ADisabledButtonShowsItsGreyLabel)
{
    SceneObject* object = SceneObject::Create("Button");
    Sprite* sprite = object->Add<Sprite>();
    engine::Button* button = object->Add<engine::Button>();
    Label* label = SceneObject::Create("Label", object)->Add<Label>();
    label->SetText("Buy");

    // Given the object, the function leaves the original label's text alone: it switches that
    // label off and shows a second one, found under "EnableLabel", whose text is wrapped in a
    // colour code. Enabling swaps the two back, and the grey label stays for the next time.
    GameUtil::DisableButton(object, true);
    Label* gray = object->Get<Label>("EnableLabel");
    ASSERT_NE(gray, nullptr);
    EXPECT_EQ(gray->Text(), "[969696]Buy[-]");
    EXPECT_TRUE(gray->IsEnabled());
    EXPECT_FALSE(label->IsEnabled() || button->IsEnabled());
    GameUtil::DisableButton(object, false);
    EXPECT_FALSE(gray->IsEnabled());
    EXPECT_TRUE(label->IsEnabled() && button->IsEnabled());

    // Given the button, the same name picks an overload that tints the sprite and the label in
    // place.
    GameUtil::DisableButton(button, true);
    EXPECT_EQ(sprite->GetColor(), MyColor::Gray);
    EXPECT_NE(label->GetColor(), Color::White());
    GameUtil::DisableButton(button, false);
    EXPECT_EQ(sprite->GetColor(), Color::White());
    EXPECT_EQ(label->GetColor(), Color::White());
}

TEST_F(GameUtilTest, PicturesAndSpriteNames)
{
    SceneObject* sprite = SceneObject::Create("Sprite");
    sprite->Add<Sprite>();
    EXPECT_TRUE(GameUtil::LoadPic(sprite, "", "unknown"));
    EXPECT_EQ(sprite->Get<Sprite>()->SpriteName(), "unknown");
    GameUtil::SetConsumeIcon(eSpecialItemId::Gold, sprite);
    GameUtil::SetConsumeIcon(eSpecialItemId::ArenaCoin, sprite);
    EXPECT_EQ(sprite->Get<Sprite>()->SpriteName(), "ect_diamonds");

    engine::Texture texture(10, 10);
    SceneObject* picture = SceneObject::Create("Picture");
    picture->Add<Picture>()->SetMainTexture(&texture);
    // An empty path is reported as a failure and also clears the texture that was there.
    EXPECT_FALSE(GameUtil::LoadPic(picture, ""));
    EXPECT_EQ(picture->Get<Picture>()->MainTexture(), nullptr);

    engine::Texture portrait(40, 60);
    picture->Get<Picture>()->SetMainTexture(&portrait);
    // The longer side becomes 90 and the other keeps the ratio: 40 * 90 / 60 = 60.
    GameUtil::MakeTexture2PrefectScale(90, picture->Get<Picture>());
    EXPECT_EQ(picture->Get<Picture>()->Width(), 60);
    EXPECT_EQ(picture->Get<Picture>()->Height(), 90);
}

TEST_F(GameUtilTest, TheTree)
{
    SceneObject* root = SceneObject::Create("Root");
    SceneObject* parent = SceneObject::Create("A", root);
    parent->SetLocalPosition({10, 0, 0});
    parent->SetLayer(engine::Layer::UI);
    SceneObject* child = SceneObject::Create("B");
    child->SetLocalPosition({1, 0, 0});
    engine::Panel* panel = child->Add<engine::Panel>();
    Sprite* sprite = SceneObject::Create("C", child)->Add<Sprite>();
    sprite->SetDepth(3);

    GameUtil::AddChild2(parent, child);
    // AddChild2 keeps the place in the world, so x stays 1 although the parent is at 10. AddChild
    // below puts the child on its parent's origin, so x becomes 10, and hands down the layer.
    EXPECT_EQ(child->Position().x, 1);
    EXPECT_EQ(GameUtil::AddChild(parent, child), child);
    EXPECT_EQ(child->Position().x, 10);
    EXPECT_EQ(child->GetLayer(), engine::Layer::UI);
    // Without a parent the child is returned and stays where it was, as the path "A/B/C" further
    // down shows.
    EXPECT_EQ(GameUtil::AddChild(nullptr, child), child);

    GameUtil::SetChildrenDepth(parent, 100);
    EXPECT_EQ(panel->Depth(), 100);
    // The base is added to a widget's own depth, 100 + 3, so the order within the panel is kept.
    EXPECT_EQ(sprite->Depth(), 103);
    // The topmost object is left out of the path.
    EXPECT_EQ(GameUtil::GetPathToRoot(*sprite), "A/B/C");
    GameUtil::DeleteAllChild(parent);
    Step();
    EXPECT_EQ(parent->ChildCount(), 0);
}

TEST(GameUtil, TypedNames)
{
    // A Chinese character counts as two and a digit as one: 3 * 2 + 2 = 8.
    EXPECT_EQ(GameUtil::GetLength("剑客号12"), 8);
    const struct
    {
        const char* text;
        char32_t typed;
        bool fits;
        bool fitsBySingle; // at most 5 characters
    } cases[] = {
        {"123456789", U'a', true, false},   {"123456789", U'剑', false, false}, {"剑客号剑", U'剑', true, true},
        {"剑客号剑客", U'a', false, false}, {"ab", U'!', false, false},         {"ab", U'é', false, false},
    };
    for (const auto& [text, typed, fits, fitsBySingle] : cases)
    {
        // The limit is 10 here, so "123456789" has room for a letter (9 + 1) but not for a Chinese
        // character (9 + 2). With the other function each character counts as one, so four Chinese
        // ones leave room for a fifth. '!' and 'é' are refused however much room there is.
        EXPECT_EQ(GameUtil::AddChar(text, typed, 10), fits) << text;
        EXPECT_EQ(GameUtil::AddCharSingleChinese(text, typed, 5), fitsBySingle) << text;
    }
    EXPECT_TRUE(GameUtil::isNumberic("-12"));
    // One more than a signed 32-bit integer can hold, so digits alone are not enough.
    EXPECT_FALSE(GameUtil::isNumberic("2147483648"));
    EXPECT_FALSE(GameUtil::isNumberic(""));
}

TEST_F(GameUtilTest, NamesOfAttributes)
{
    EXPECT_EQ(GameUtil::GetAttrName(eAttrIdDef::LIFE), "<LIFE>");
    EXPECT_EQ(GameUtil::GetAttrName(eAttrIdDef::ATTACK), "<PHYSIQUE_ATTACKVAL>");
    EXPECT_EQ(GameUtil::GetAttrName(static_cast<eAttrIdDef>(455)), "455is not Chinese String");
    UtilHooks::Instance().attributeName = [](const std::string& field) { return "<" + field + ">"; };
    // The name loses its "Percent" and is put in lower case before the hook is asked, so a
    // percentage shares the name of its plain attribute.
    EXPECT_EQ(GameUtil::GetAttrName("AttackPercent"), "<attack>");
    EXPECT_EQ(GameUtil::GetAttrName("Life"), "<life>");
}

TEST_F(GameUtilTest, SpritesOfTables)
{
    UtilHooks& hooks = UtilHooks::Instance();
    hooks.qualityFrame = [](const std::string& colour)
    { return colour == "3" ? std::optional<std::string>("blue") : std::nullopt; };
    hooks.heroQuality = [](const std::string& id) {
        return id == "31" ? std::optional(UtilHooks::HeroQuality{3, "icon", "name"}) : std::nullopt;
    };
    hooks.itemIcon = [](const std::string&) { return UtilHooks::NamedSprite{"Item/ect_gold", "Common/Core"}; };
    hooks.headFrame = [](const std::string& id) {
        return id == "7" ? std::optional(UtilHooks::NamedSprite{"frame", ""}) : std::nullopt;
    };

    // Two lookups in a row: hero "31" has quality 3, and "3" as a colour gives the frame "blue".
    // An unknown hero gets the default frame instead.
    EXPECT_EQ(SpriteUtil::GetHeroQuality("31"), "blue");
    EXPECT_EQ(SpriteUtil::GetHeroQuality("?"), "bg_head_BaiSe");
    EXPECT_EQ(SpriteUtil::GetCareerName("?"), "<73>");
    // The plain name drops the folder in front of the slash, while the path keeps it.
    EXPECT_EQ(SpriteUtil::GetSpecialItemImage("1"), "ect_gold");
    EXPECT_EQ(SpriteUtil::GetSpecialItemImagePath("1"), "Item/ect_gold");
    Sprite* sprite = SceneObject::Create()->Add<Sprite>();
    SpriteUtil::SetHeadFrameImage(sprite, "7");
    EXPECT_EQ(sprite->SpriteName(), "frame");
    SpriteUtil::SetHeadFrameImage(sprite, "");
    EXPECT_EQ(sprite->SpriteName(), "bg_ShouYe_head");
    EXPECT_EQ(SpriteUtil::GetHeadImage("?"), "Role_Head/head_hero");
    EXPECT_EQ(SpriteUtil::GetMonsterHead("1001", false), "1001_map_grey");
    EXPECT_EQ(SpriteUtil::GetMagicAttrIcon(-1), "ecT_BaoShi_1");
    EXPECT_FALSE(SpriteUtil::setSpriteByID("1", nullptr));
    // The string has gathered everything since the test began, so the defaults used above were
    // silent too.
    EXPECT_EQ(TakeShown(), "") << "the item is there, only nobody to show it";
    hooks.mainRoleSex = [] { return eSex::women; };
    EXPECT_EQ(SpriteUtil::GetPlayer(), "hero_end_01");
}

TEST(ColorUtils, FromHexadecimalDigits)
{
    // Six digits are read in pairs, and a pair that is not hexadecimal counts as 0. A shorter text
    // is one value for all three channels: "ff" gives 255 three times, "f" gives 15.
    const struct
    {
        const char* text;
        Color colour;
    } cases[] = {
        {"ff8000", ColorUtils::RGBToColor(255, 128, 0)},
        {"ff", Color::White()},
        {"f", ColorUtils::RGBToColor(15, 15, 15)},
        {"zz0010", ColorUtils::RGBToColor(0, 0, 16)},
        {"", Color::Black()},
    };
    for (const auto& [text, colour] : cases)
    {
        EXPECT_EQ(ColorUtils::RGBStrColor(text), colour) << text;
    }
}
