/*
 * Picks a drawn look for a widget from the words in its picture's name, its size and the
 * components around it. LookOf is the way in: it runs a chain of tests and returns at the first
 * that fits, so moving a test changes the result for names that fit several. Helpers that may not
 * apply return nothing, and the chain goes on. The tables of signs, paintings and characters are
 * constant. The one shared thing that changes is the loader given to SetItemPictures, which has to
 * be set before the looks that should show its pictures.
 */
#include "engine/render/Looks.h"

#include "engine/render/Names.h"
#include "engine/render/Texture.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"

#include <algorithm>
#include <span>

namespace engine
{

namespace
{

// One set of colours for all screens: night blue, with gold for what matters.
constexpr Color BackgroundTop{0.20f, 0.29f, 0.42f};
constexpr Color BackgroundBottom{0.115f, 0.16f, 0.245f};
constexpr Color WindowTop{0.17f, 0.23f, 0.33f};
constexpr Color WindowBottom{0.14f, 0.19f, 0.28f};
constexpr Color AreaColor{0.12f, 0.155f, 0.215f}; // dark, for names in red and purple and notes in grey
constexpr Color RimColor{0.52f, 0.60f, 0.72f};
constexpr Color ButtonColor{0.30f, 0.50f, 0.74f};
constexpr Color QuietButton{0.40f, 0.47f, 0.58f};
constexpr Color MainButton{0.86f, 0.56f, 0.20f};
constexpr Color PaleButton{1.0f, 0.95f, 0.76f}; // for dark texts
constexpr Color WarningColor{0.84f, 0.29f, 0.25f};
// Also the ground of a small tick box, there lit by 1.15, and of chapters with "uncok" in their
// name.
constexpr Color FieldColor{0.15f, 0.19f, 0.27f};
constexpr Color TroughColor{0.065f, 0.085f, 0.12f};
constexpr Color GoodColor{0.38f, 0.74f, 0.38f};
constexpr Color GoldColor{1.0f, 0.80f, 0.32f};
constexpr Color LightColor{0.94f, 0.96f, 1.0f};

// Rows are tried from top to bottom and the first with a fitting word wins, so a name with both
// "close" and "back" gets the cross.
struct SignRow
{
    // The list doesn't own its words. Those of the constant table live as long as the table, but
    // those of a row built within a call end with that call's statement, so don't store such a
    // row.
    std::initializer_list<std::string_view> words;
    Shape shape;
    Color color;
    const char* item = nullptr; // its picture, mostly that of the currency that it stands for
};

/// Words in a sprite's name that call for a picture of their own.
const SignRow Signs[] = {
    {{"star", "xing", "xingxing"}, Shape::Star, GoldColor},
    {{"close", "guanbi", "cha"}, Shape::Cross, LightColor},
    {{"back", "return", "fanhui"}, Shape::ArrowLeft, LightColor},
    {{"add", "plus", "jia"}, Shape::Plus, LightColor},
    {{"minus", "sub", "reduce", "jian"}, Shape::Minus, LightColor},
    {{"left", "prev", "last"}, Shape::ArrowLeft, LightColor},
    {{"right", "next", "arrow", "jiantou"}, Shape::ArrowRight, LightColor},
    {{"up", "xiong"}, Shape::ArrowUp, LightColor},
    {{"down"}, Shape::ArrowDown, LightColor},
    {{"check", "tick", "gou", "selected"}, Shape::Check, GoldColor},
    {{"lock", "suo"}, Shape::Lock, {0.80f, 0.84f, 0.90f}},
    {{"search", "find"}, Shape::Magnifier, LightColor},
    {{"set", "setting", "settings", "shezhi", "loading", "spinner"}, Shape::Gear, LightColor},
    {{"coin", "jinbi", "tongqian"}, Shape::Ball, GoldColor, "Item/coin"},
    {{"gem"}, Shape::Diamond, {0.36f, 0.80f, 0.95f}},
    {{"gold", "diamond", "diamonds", "yuanbao", "zuanshi"}, Shape::Diamond, {0.36f, 0.80f, 0.95f}, "Item/gold"},
    {{"power", "tili"}, Shape::Ball, {0.45f, 0.85f, 0.50f}, "Item/power"},
    {{"key", "yaoshi"}, Shape::Diamond, GoldColor, "Item/key"},
    {{"pill"}, Shape::Ball, {0.72f, 0.52f, 0.95f}, "Item/exp_pill"},
    {{"jade"}, Shape::Diamond, {0.45f, 0.85f, 0.62f}, "Item/strengthen_stone"},
    {{"soul", "hun"}, Shape::Diamond, {0.80f, 0.52f, 0.98f}},
    {{"piece", "pian"}, Shape::Diamond, {0.62f, 0.88f, 0.82f}},
    {{"attack", "gongji"}, Shape::ArrowUp, {1.0f, 0.56f, 0.36f}},
    {{"ring", "huan"}, Shape::Ring, {0.96f, 0.84f, 0.56f}},
    {{"point", "hongdian", "reddot", "dot"}, Shape::Ball, WarningColor},
    {{"glow", "light", "guang", "halo"}, Shape::Glow, {1.0f, 0.90f, 0.62f, 0.8f}},
    {{"shadow", "yinying"}, Shape::Glow, {0, 0, 0, 0.6f}},
};

/// The last words of a sprite's name, and what is seen there.
using MarkRow = std::pair<std::string_view, const char*>;

/// Marks that are painted.
constexpr MarkRow Paintings[] = {
    {"mail_new", "City/mail"},  {"mail_read", "City/mail_open"}, {"1st", "Ranking/medal_1"},
    {"2nd", "Ranking/medal_2"}, {"3rd", "Ranking/medal_3"},
};

/// Marks of careers, kinds of attack, grades, suits, chat channels, successes, teams, results, missed rewards and
/// trials, which only characters can tell.
constexpr MarkRow Characters[] = {
    {"LiShi", "战"},
    {"XingZhe", "剑"},
    {"Xingzhe", "剑"},
    {"FuShi", "法"},
    {"JiSi", "祭"},
    {"ShuShi", "法"},
    {"job_1", "战"},
    {"job_2", "剑"},
    {"job_3", "法"},
    {"job_4", "祭"},
    {"Chu", "初"},
    {"Wu", "物"},
    {"Fa", "法"},
    {"Fan", "凡"},
    {"Ling", "灵"},
    {"Xian", "仙"},
    {"Shen", "神"},
    {"ShiJie", "世界"},
    {"BangPai", "帮派"},
    {"SiLiao", "私聊"},
    {"XiTong", "系统"},
    {"HuDong", "互动"},
    {"Chat_Team", "组队"},
    {"MagicUpdateSucc", "强化成功"},
    {"MagicEvolutionSucc", "进阶成功"},
    {"MagicMeltingSucc", "熔炼成功"},
    {"MagicColl", "已拥有"},
    {"MagicUnColl", "未拥有"},
    {"MagicMeltingFail", "资质没有提升"},
    {"MagicInheritSucc", "继承成功"},
    {"ChuZhan_01", "1队"},
    {"ChuZhan_02", "2队"},
    {"ChuZhan_03", "3队"},
    {"ChuZhan_04", "4队"},
    {"ChuZhan_05", "5队"},
    {"DianFeng_01", "胜"},
    {"DianFeng_02", "败"},
    {"MiJing_Sheng", "胜"},
    {"MiJing_Bai", "败"},
    {"YaoQing", "邀"},
    {"PaiZhu", "驻"},
    {"GSGroupStage", "团队赛"},
    {"GSRest", "休息"},
    {"GSHeroStage", "个人赛"},
    {"GroupFight", "团"},
    {"HeroFight", "单"},
    {"ZTZhiBo", "直播"},
    {"ZTReview", "回放"},
    {"huodong_014", "找"},
    {"JiuWeiHu", "九尾狐"},
    {"ZuiHouYiJi", "最后一击"},
    {"ZhanDouJieShu", "战斗结束"},
    {"JianDan", "简单"},
    {"PuTong", "普通"},
    {"KunNan", "困难"},
    {"jiandan", "简单"},
    {"putong", "普通"},
    {"kunnan", "困难"},
    {"GongJi", "攻击"},
    {"FangYu", "防御"},
    {"ShengMing", "生命"},
    {"Emeng", "噩梦"},
    {"LianYu", "炼狱"},
    {"WeiKaiQi", "未开启"},
    {"LianQiShanGu", "炼气山谷"},
    {"JuBaoZhiDi", "聚宝之地"},
    {"BiYouHuanJing", "碧游幻境"},
    {"YuXuHuanJing", "玉虚幻境"},
    {"LianQiShanGu_1", "炼气山谷"},
    {"JuBaoZhiD_1i", "聚宝之地"},
    {"PaiMingShangSheng", "名次上升"},
    {"LiShiZuiGao", "历史最高"},
    {"grade_a", "甲"},
    {"grade_b", "乙"},
    {"grade_c", "丙"},
    {"suit_mark_1", "玄"},
    {"suit_mark_2", "霓"},
    {"suit_mark_3", "虎"},
    {"suit_mark_4", "莲"},
};

// The first row that fits wins, and upper and lower case differ, which is why "JianDan" and
// "jiandan" both have rows. The result is a string literal and needs no freeing.
const char* FindByEnd(std::span<const MarkRow> marks, std::string_view picture)
{
    const auto isEnd = [&](std::string_view words)
    {
        // The end must be the whole name or follow an underscore: "icon_Wu" fits "Wu", but "XuWu"
        // doesn't. Equal sizes are tested first because the index before the end would otherwise
        // wrap below zero.
        return picture.ends_with(words) &&
               (picture.size() == words.size() || picture[picture.size() - words.size() - 1] == '_');
    };
    const auto row = std::ranges::find_if(marks, isEnd, &MarkRow::first);
    return row == marks.end() ? nullptr : row->second;
}

const char* PaintingOf(std::string_view picture)
{
    // Bare digits count only as the whole name: "1" becomes "1st" and so "Ranking/medal_1". As
    // rows of Paintings they would also fit every name that ends in "_1".
    constexpr std::pair<std::string_view, std::string_view> Places[] = {{"1", "1st"}, {"2", "2nd"}, {"3", "3rd"}};
    const auto place = std::ranges::find(Places, picture, &std::pair<std::string_view, std::string_view>::first);
    return FindByEnd(Paintings, place == std::end(Places) ? picture : place->second);
}

const char* CharacterOf(std::string_view picture)
{
    const char* character = FindByEnd(Characters, picture);
    // "JiaoBiao_LiShi_03" fits no row as it stands. Cut before its last "_0" it is
    // "JiaoBiao_LiShi", which ends in "LiShi" and gives "战". Without a "_0" the whole name is
    // searched again and the result stays null.
    if (!character && picture.starts_with("JiaoBiao_")) // careers have a picture for each number of stars
    {
        character = FindByEnd(Characters, picture.substr(0, picture.rfind("_0")));
    }
    return character;
}

/// Won and lost fights are told apart at a glance, and so is what somebody has and what he lacks.
Color ColorOfMark(std::string_view picture, std::string_view character)
{
    // Compares the character that was found, not the name, so "DianFeng_01" and "MiJing_Sheng"
    // share one colour. Characters without a meaning of this sort take a colour from the name.
    return character == "胜" || character == "已拥有" ? GoodColor
           : character == "败"                        ? WarningColor
           : character == "未拥有"                    ? QuietButton
                                                      : ColorOfName(picture);
}

const SignRow* FindSign(std::string_view picture)
{
    // Only this whole name is replaced. By its word "gold" it would otherwise reach the row of the
    // blue diamond.
    if (picture == "ect_gold") // the icon of coins; that of gold is "ect_diamonds"
    {
        picture = "coin";
    }
    const auto row = std::find_if(std::begin(Signs), std::end(Signs),
                                  [&](const SignRow& each) { return HasWord(picture, each.words); });
    // Points into the constant table, so callers may keep it; null means that no row has a fitting
    // word.
    return row == std::end(Signs) ? nullptr : row;
}

bool HasText(const SceneObject& object)
{
    // Labels with an empty text don't count, so a button whose label is still blank gets a caption
    // of its own.
    const std::vector<Label*> labels = object.GetAllInSubtree<Label>();
    return std::any_of(labels.begin(), labels.end(), [](const Label* label) { return !label->Text().empty(); });
}

/// A part of another widget, such as its mark, that says what it is.
bool IsPartWithText(const Widget& widget)
{
    // The search covers all that lies below the parent, so a label beside this widget counts too.
    // A parent that isn't a widget merely groups things, and its texts say nothing about this one.
    const SceneObject* around = widget.Owner()->Parent();
    return around && around->Get<Widget>() && HasText(*around);
}

Look Plain(Look::Kind kind, Shape shape, const Shade& shade)
{
    // The values follow the order of the fields in Look, so a field put between them needs its
    // place here too. Shape::Count stands for no sign; caption and picture start empty.
    return {kind, shape, shade.top, shade.bottom, Shape::Count, {}, {}};
}

std::function<Texture*(const std::string&)>& ItemPictures()
{
    // Made at the first call, so it can be set or read at any time during start-up. It is empty
    // until a loader is set, and calling an empty function throws, so test it before use.
    static std::function<Texture*(const std::string&)> load;
    return load;
}

/// Darker where the name says that it isn't lit.
Look SignLook(const SignRow& sign, std::string_view picture)
{
    const bool isDark = HasWord(picture, {"d", "dark", "off", "grey", "gray"});
    Look look = Plain(Look::Kind::Sign, sign.shape, isDark ? Lit(QuietButton, 0.7f) : sign.color);
    // An unlit sign keeps its grey shape, since a painted picture would look lit. The shape is
    // filled in either way and remains when there is no loader or the loader returns null.
    look.picture = sign.item && !isDark && ItemPictures() ? ItemPictures()(sign.item) : nullptr;
    return look;
}

/// They come in pairs: 1 is closed, and 2 the same one open.
std::optional<Look> ChestLook(std::string_view picture)
{
    if (!HasWord(picture, {"bao"}) || !HasWord(picture, {"xiang"}))
    {
        return std::nullopt;
    }
    // Tests the code of the last character: '2' is 50, even, so open; '1' is 49, odd, so closed. A
    // name that ends in a letter is judged likewise: the 'g' of "BaoXiang" is 103, so closed. The
    // name can't be empty here, because two words were found in it.
    const bool isOpen = picture.back() % 2 == 0;
    return Plain(Look::Kind::Sign, isOpen ? Shape::OpenChest : Shape::Chest, Color{1.0f, 0.74f, 0.36f});
}

// The groups are tested in a fixed order, wherever the words stand in the name: with both "blue"
// and "hp" in it the bar is red, because "hp" is tested before "blue".
Color FillingColor(std::string_view name)
{
    static constexpr Color bossBars[] = {{0.88f, 0.30f, 0.24f}, {0.93f, 0.58f, 0.20f}, {0.62f, 0.40f, 0.86f}};
    if (HasWord(name, {"boss"})) // several, one over the other; the one without a number is the empty trough
    {
        const size_t digit = name.find_first_of("123");
        // The first of these digits decides, and the search admits only 1 to 3, so the index stays
        // within 0 to 2: "boss_2" gives 1, the orange bar.
        return digit == std::string_view::npos ? TroughColor : bossBars[name[digit] - '1'];
    }
    if (HasWord(name, {"exp", "yellow", "gold", "jingyan"}))
    {
        return {0.95f, 0.74f, 0.28f};
    }
    if (HasWord(name, {"hp", "blood", "life", "red", "xue"}))
    {
        return {0.86f, 0.32f, 0.28f};
    }
    if (HasWord(name, {"mp", "energy", "power", "blue", "nengliang"}))
    {
        return {0.32f, 0.62f, 0.92f};
    }
    return GoodColor;
}

/// The number at a frame's end is the quality of what it holds.
Color QualityColor(std::string_view picture)
{
    static constexpr Color colors[] = {{0.72f, 0.77f, 0.84f}, {0.42f, 0.80f, 0.42f}, {0.38f, 0.65f, 1.0f},
                                       {0.76f, 0.48f, 0.95f}, {1.0f, 0.66f, 0.24f},  {0.95f, 0.36f, 0.32f}};
    // Only the last character counts: "frame_3" gives the fourth colour, and "frame_12" is read as
    // 2. Letters, digits above 5 and an empty name all give the first colour, a pale grey.
    const char last = picture.empty() ? '0' : picture.back();
    return last >= '0' && last <= '5' ? colors[last - '0'] : colors[0];
}

/// None when its words say nothing of it.
std::optional<Color> ButtonColorOf(std::string_view name)
{
    // Compared as whole names and ahead of the words, because "light" is among those of the main
    // button.
    if (name == "FrshActLeftLight" || name == "FrshActTopLight")
    {
        return PaleButton;
    }
    // Groups higher up win, so a name with both "ok" and "grey" is a main button.
    if (HasWord(name, {"ok", "yes", "sure", "confirm", "start", "enter", "buy", "go", "get", "fight", "login",
                       "challenge", "yellow", "orange", "queding", "light", "h"})) // "h": highlighted
    {
        return MainButton;
    }
    if (HasWord(name, {"close", "delete", "red", "guanbi"}))
    {
        return WarningColor;
    }
    if (HasWord(name, {"cancel", "no", "back", "return", "grey", "gray", "quxiao"}))
    {
        return QuietButton;
    }
    return std::nullopt;
}

Look ButtonLook(const Widget& widget, const std::string& picture)
{
    const std::optional<Color> own = ButtonColorOf(picture);
    // The picture's words go before the widget's: a picture that says nothing, on a widget with
    // "cancel" in its name, still gives the quiet colour. When neither tells, the button is blue.
    const Color color = own ? *own : ButtonColorOf(widget.Name()).value_or(ButtonColor);
    Look look = Plain(Look::Kind::Button, Shape::Bevel, {Lit(color, 1.06f), color});
    const float smaller = std::min(widget.Width(), widget.Height());
    const SignRow* sign = FindSign(picture);
    // A sign is drawn only on small and nearly square buttons: 60 by 80 passes, since 80 is below
    // 90, but 60 by 90 doesn't. A larger button whose name has a sign goes on to the caption
    // instead.
    if (sign && smaller <= 72 && std::max(widget.Width(), widget.Height()) < smaller * 1.5f)
    {
        look.sign = sign->shape;
        // A cross sits on a round button; other signs keep the bevelled box.
        look.shape = sign->shape == Shape::Cross ? Shape::Ball : look.shape;
    }
    else if (!HasText(*widget.Owner()) && !IsPartWithText(widget))
    {
        // Only where neither the button nor its parent has a text, else two texts would lie over
        // each other. The room grows with the width: 120 pixels give 12.
        look.caption = ShortName(widget.Owner()->Name(), static_cast<size_t>(widget.Width() / 10));
    }
    return look;
}

/// A round button. It leaves its colour to its tint.
bool IsMedal(std::string_view picture)
{
    return HasWord(picture, {"medal", "yuan"});
}

/// The parts of controls, which their components know.
std::optional<Look> LookOfPart(const Widget& widget, const std::string& picture)
{
    const SceneObject& object = *widget.Owner();
    // A slider found here need not own this widget as a part. When none of the three comparisons
    // fits, the tests below go on as if there were no slider.
    if (const Slider* slider = object.GetAbove<Slider>())
    {
        if (slider->foreground == &widget)
        {
            // The slider's name is added because the picture's is often general: a plain picture
            // in a slider with "exp" in its name still becomes yellow.
            const Color color = FillingColor(picture + " " + slider->Name());
            return Plain(Look::Kind::Filling, Shape::Gloss, color);
        }
        if (slider->thumb == &object)
        {
            return Plain(Look::Kind::Sign, Shape::Ball, LightColor);
        }
        if (slider->Owner() == &object)
        {
            return Plain(Look::Kind::Trough, Shape::Inset, TroughColor);
        }
    }
    if (const Toggle* toggle = object.GetAbove<Toggle>(); toggle && toggle->mark == &widget)
    {
        // Up to 48 pixels the mark is a tick in a box. A larger one covers a whole button, such as
        // a tab, and shows it as chosen by the main colour. Keep this limit equal to that of the
        // box below, or a tick would lie on a button.
        const bool isCheck = std::max(widget.Width(), widget.Height()) <= 48;
        return isCheck ? Plain(Look::Kind::Sign, Shape::Check, GoldColor)
                       : Plain(Look::Kind::Button, Shape::Bevel, MainButton);
    }
    // The mark has been dealt with above, so what comes here is the ground under it: a box for the
    // tick or the quiet button that the mark covers.
    if (object.Get<Toggle>() || picture == "check_bg") // a button can have a box to tick, too
    {
        const bool isCheck = std::max(widget.Width(), widget.Height()) <= 48;
        return isCheck ? Plain(Look::Kind::Field, Shape::Inset, Lit(FieldColor, 1.15f))
                       : Plain(Look::Kind::Button, Shape::Bevel, QuietButton);
    }
    if (object.Get<TextInput>())
    {
        return Plain(Look::Kind::Field, Shape::Inset, FieldColor);
    }
    if (object.Get<PopupList>())
    {
        Look look = Plain(Look::Kind::Button, Shape::Bevel, QuietButton);
        look.sign = Shape::ArrowDown;
        return look;
    }
    // Stands before the test for buttons, which would give a medal a bevelled box and a colour
    // that mixes with its tint.
    if (IsMedal(picture))
    {
        return Plain(Look::Kind::Sign, Shape::Ball, LightColor);
    }
    if (object.Get<Button>())
    {
        return ButtonLook(widget, picture);
    }
    // A button may show itself through a widget on another object. Only that target looks like a
    // button; its other parts are judged by their names in LookOf.
    const Button* button = object.GetAbove<Button>();
    return button && button->target == &widget ? std::optional(ButtonLook(widget, picture)) : std::nullopt;
}

/// On the campaign's map: the ground of a level, the plate of a boss, a chapter in the list.
std::optional<Look> LookOnMap(std::string_view picture)
{
    if (HasWord(picture, {"tu"}))
    {
        return Plain(Look::Kind::Sign, Shape::Ball, HasWord(picture, {"h"}) ? WarningColor : GoldColor);
    }
    if (HasWord(picture, {"ben"})) // "FuBen": a level
    {
        return Plain(Look::Kind::Tile, Shape::Bevel, HasWord(picture, {"boss"}) ? WarningColor : GoldColor);
    }
    if (!HasWord(picture, {"chapter"}))
    {
        return std::nullopt;
    }
    // A chosen chapter shows as chosen even when its name also has "uncok".
    const Color color = HasWord(picture, {"selected", "light"}) ? MainButton
                        : HasWord(picture, {"uncok"})           ? FieldColor
                                                                : ButtonColor;
    return Plain(Look::Kind::Button, Shape::Bevel, {Lit(color, 1.06f), color});
}

bool IsFace(std::string_view picture, float smaller)
{
    // Below 32 pixels a face isn't drawn, and the name goes on to the later tests as any other.
    return smaller >= 32 && HasWord(picture, {"head", "portrait", "avatar", "hero", "role", "touxiang"});
}

Look BackgroundLook(std::string_view picture)
{
    const Color own = ColorOfName(picture);
    // A little of the name's own colour tells screens apart while they all stay dark: an own red
    // of 0.7 gives 0.20 + 0.16 * 0.5 = 0.28 at the top and about 0.156 at the bottom.
    return Plain(Look::Kind::Background, Shape::Solid,
                 {Lerp(BackgroundTop, own, 0.16f), Lerp(BackgroundBottom, own, 0.07f)});
}

} // namespace

void SetItemPictures(std::function<Texture*(const std::string& path)> load)
{
    // Takes the place of any earlier loader; an empty function brings the plain shapes back.
    ItemPictures() = std::move(load);
}

Look LookOf(const Widget& widget, const std::string& picture, Vec2 screenSize)
{
    const Vec2 size(widget.Width(), widget.Height());
    const float smaller = std::min(size.x, size.y);
    const float larger = std::max(size.x, size.y);

    if (picture == "caret") // of a field for typing, and what it marks: in the colour of the text
    {
        return Plain(Look::Kind::Line, Shape::Solid, Color::White());
    }
    const Look face = Plain(Look::Kind::Portrait, Shape::Bevel, ColorOfName(picture));
    // Only a widget that is its object's Picture gets its face this early, before the tests for
    // maps and controls. For other widgets the same face comes near the end, after frames and
    // grounds.
    if (widget.Owner()->Get<Picture>() == &widget && IsFace(picture, smaller)) // also where it is a button
    {
        return face;
    }
    // Goes before the controls, so that levels and chapters that can be clicked keep their colours
    // from the map.
    if (const std::optional<Look> place = LookOnMap(picture))
    {
        return *place;
    }
    if (const std::optional<Look> part = LookOfPart(widget, picture))
    {
        return *part;
    }
    if (HasWord(picture, {"meng"})) // the one behind dialogs, which is laid on half transparent
    {
        return Plain(Look::Kind::Mask, Shape::Solid, Color{0, 0, 0, 1});
    }
    // Masks go before the test for size, because one that covers the screen would otherwise become
    // a solid background.
    if (HasWord(picture, {"mask", "black", "dark", "zhezhao", "heise"}))
    {
        return Plain(Look::Kind::Mask, Shape::Solid, Color{0, 0, 0, 0.62f});
    }
    // Both sides must reach nine tenths: on a screen of 1280 by 720 that is 1152 by 648.
    if (size.x >= screenSize.x * 0.9f && size.y >= screenSize.y * 0.9f)
    {
        return BackgroundLook(picture);
    }
    // Anything up to 4 pixels thin is a line, even when its name says "bar"; the parts of sliders
    // have returned before.
    if (smaller <= 4 || HasWord(picture, {"line", "split", "divider", "fengexian"}))
    {
        return Plain(Look::Kind::Line, Shape::Solid, WithAlpha(RimColor, 0.45f));
    }
    if (HasWord(picture, {"bar", "progress", "jindu"}))
    {
        // For bars that aren't part of a slider. The name alone has to tell the trough from what
        // fills it.
        const bool isBack = HasWord(picture, {"bg", "back", "di"});
        return isBack ? Plain(Look::Kind::Trough, Shape::Inset, TroughColor)
                      : Plain(Look::Kind::Filling, Shape::Gloss, FillingColor(picture));
    }
    if (HasWord(picture, {"btn", "button", "anniu", "tab"}))
    {
        return ButtonLook(widget, picture);
    }
    if (const char* painting = PaintingOf(picture))
    {
        // A row made for this call only, which SignLook has read before it ends. The golden star
        // is what shows when the painting can't be had.
        return SignLook({.words = {}, .shape = Shape::Star, .color = GoldColor, .item = painting}, picture);
    }
    if (const char* character = CharacterOf(picture))
    {
        // More than three times as long as high: 300 by 60 is a flat heading, 60 by 60 a coloured
        // mark.
        const bool isHeading = larger > smaller * 3; // it isn't to be taken for a button
        Look mark = Plain(Look::Kind::Button, isHeading ? Shape::Box : Shape::Bevel,
                          isHeading ? AreaColor : ColorOfMark(picture, character));
        mark.caption = character;
        return mark;
    }
    if (const std::optional<Look> chest = ChestLook(picture))
    {
        return *chest;
    }
    const bool isLight = picture == "glow" || picture == "light"; // it may be of any size
    // Large or long pictures with such a word are rarely a mere sign, so they go on: 60 by 96
    // passes, but 40 by 96 doesn't, since 96 isn't below 80.
    if (const SignRow* sign = FindSign(picture); sign && (isLight || (larger <= 96 && larger < smaller * 2)))
    {
        return SignLook(*sign, picture);
    }
    // They lie over the heads of players without another one, and over currencies.
    const bool isPlainFrame = picture == "bg_ShouYe_head" || picture == "GeZi_BaiSe";
    // A frame with "bg" in its name is filled and goes on to the grounds. The two names above are
    // compared whole to get past that rule, and as both end in a letter, they take the first
    // quality's colour.
    if (isPlainFrame || (HasWord(picture, {"frame", "kuang", "border", "quality"}) && !HasWord(picture, {"bg"})))
    {
        return Plain(Look::Kind::Frame, Shape::Frame, QualityColor(picture));
    }
    if (HasWord(picture, {"paper"})) // the ground of dark texts
    {
        return Plain(Look::Kind::Area, Shape::Box, LightColor);
    }
    if (HasWord(picture, {"title", "biaoti"}))
    {
        return Plain(Look::Kind::Area, Shape::Box, {Lit(AreaColor, 1.18f), AreaColor});
    }
    const bool isGround =
        HasWord(picture, {"bg", "back", "background", "di", "panel", "window", "dialog", "box", "ground"});
    // Size alone can make a ground too: 300 by 100 is one, since 300 is above 220. What gets past
    // this has a smaller side of at most 150 and isn't long.
    if (isGround || smaller > 150 || larger > smaller * 2.2f)
    {
        // Both sides count here, so 400 by 150 is only an area. Tips are windows at any size, as
        // they lie over others.
        const bool isWindow = (size.x >= 320 && size.y >= 200) || HasWord(picture, {"tips", "tip"});
        return isWindow ? Plain(Look::Kind::Window, Shape::Box, {WindowTop, WindowBottom})
                        : Plain(Look::Kind::Area, Shape::Box, {Lit(AreaColor, 1.05f), Lit(AreaColor, 0.92f)});
    }
    if (IsFace(picture, smaller))
    {
        return face;
    }
    // What no test knew becomes an icon in a colour from its name. From 28 pixels it has a bevel
    // and from 40 a caption, for which a width of 70 gives 10.
    Look tile = Plain(Look::Kind::Tile, smaller >= 28 ? Shape::Bevel : Shape::Tile, ColorOfName(picture));
    if (smaller >= 40)
    {
        tile.caption = ShortName(picture, static_cast<size_t>(size.x / 7));
    }
    return tile;
}

} // namespace engine
