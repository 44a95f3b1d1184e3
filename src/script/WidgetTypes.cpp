/*
 * Describes the engine's widgets, containers, controls and tweens to scripts, class by class, as
 * chains of names and member pointers. DescribeWidgets runs the four groups. Callback lists aren't
 * exposed themselves; AddTo and SetIn turn them into methods that take a function. The names begin
 * with "engine.", which is not the namespace that Find fills in.
 */
#include "engine/ui/Controls.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "engine/ui/Typewriter.h"
#include "script/ClientTypes.h"
#include "script/ScriptClass.h"

#include "engine/render/Texture.h"

using namespace engine;

namespace
{

/// Adds to one of the object's lists of callbacks.
template <class T>
auto AddTo(CallbackList T::*list)
{
    // Binds only the pointer to the member; the object comes with each call. One helper thus
    // serves every class that has a CallbackList, and callbacks added earlier stay.
    return [list](T& object, std::function<void()> callback) { (object.*list).Add(std::move(callback)); };
}

/// The only one from now on.
template <class T>
auto SetIn(CallbackList T::*list)
{
    // Calls Set where AddTo calls Add, so callbacks added by others are lost, too.
    return [list](T& object, std::function<void()> callback) { (object.*list).Set(std::move(callback)); };
}

void DescribePictures()
{
    // Keep a base ahead of its derived classes throughout these groups. ScriptTypes::Add looks up
    // a component's base at once, and would make one from the listed members alone if the
    // description came later.
    ScriptClass<Widget>("engine.Widget")
        .Method("Depth", &Widget::Depth)
        .Method("SetDepth", &Widget::SetDepth)
        .Method("Width", &Widget::Width)
        .Method("Height", &Widget::Height)
        .Method("SetSize", &Widget::SetSize)
        .Method("GetColor", &Widget::GetColor)
        .Method("SetColor", &Widget::SetColor)
        .Method("Alpha", &Widget::Alpha)
        .Method("SetAlpha", &Widget::SetAlpha)
        .Method("GetPivot", &Widget::GetPivot)
        .Method("SetPivot", &Widget::SetPivot)
        .Method("MakePixelPerfect", &Widget::MakePixelPerfect);
    ScriptClass<Sprite>("engine.Sprite")
        .Method("SpriteName", &Sprite::SpriteName)
        .Method("SetSpriteName", &Sprite::SetSpriteName)
        .Method("IsValid", &Sprite::IsValid)
        .Method("Fill", &Sprite::Fill)
        .Method("SetFill", &Sprite::SetFill);
    // Inherits names the base outright. ScriptTypes::Add finds a base by itself only for component
    // types.
    ScriptClass<Texture>("engine.Texture").Inherits<Object>();
    ScriptClass<Picture>("engine.Picture")
        .Method("MainTexture", &Picture::MainTexture)
        .Method("SetMainTexture", &Picture::SetMainTexture);
    // Escape is static, so scripts call it without a label.
    ScriptClass<Label>("engine.Label")
        .Method("Text", &Label::Text)
        .Method("SetText", &Label::SetText)
        .Method("PrintedText", &Label::PrintedText)
        .Method("FontSize", &Label::FontSize)
        .Method("SetFontSize", &Label::SetFontSize)
        .Static("Escape", &Label::Escape);
    // AddFinished adds to onFinished, so several scripts can wait for the same text.
    ScriptClass<Typewriter>("engine.Typewriter")
        .Method("SetText", &Typewriter::SetText)
        .Method("Finish", &Typewriter::Finish)
        .Method("IsActive", &Typewriter::IsActive)
        .Method("AddFinished", AddTo(&Typewriter::onFinished));
    // Given by hand because OfEnum would put the main namespace before the name. GetPivot and
    // SetPivot of the widget deal in these values.
    ScriptTypes::AddEnum("engine.Pivot", EnumNamesOf<Pivot>());
}

void DescribeContainers()
{
    ScriptClass<Panel>("engine.Panel")
        .Method("Depth", &Panel::Depth)
        .Method("SetDepth", &Panel::SetDepth)
        .Method("Alpha", &Panel::Alpha)
        .Method("SetAlpha", &Panel::SetAlpha)
        .Method("Width", &Panel::Width)
        .Method("Height", &Panel::Height);
    ScriptClass<LayoutContainer>("engine.LayoutContainer")
        .Method("LayOutNow", &LayoutContainer::LayOutNow)
        .Method("MarkForLayout", &LayoutContainer::MarkForLayout);
    // The sizes are plain fields without functions of their own. LayoutContainer above has
    // LayOutNow and MarkForLayout for when a layout is wanted.
    ScriptClass<Grid>("engine.Grid")
        .Field("cellWidth", &Grid::cellWidth)
        .Field("cellHeight", &Grid::cellHeight)
        .Field("mostPerLine", &Grid::mostPerLine);
    ScriptClass<Table>("engine.Table").Field("columns", &Table::columns);
    // SpringTo goes through a lambda, which fixes what scripts pass to a single position and gives
    // nothing back.
    ScriptClass<ScrollView>("engine.ScrollView")
        .Method("SetDragAmount", &ScrollView::SetDragAmount)
        .Method("SpringTo", [](ScrollView& view, const Vec3& position) { view.SpringTo(position); })
        .Method("IsDragged", &ScrollView::IsDragged);
}

void DescribeControls()
{
    // Click sends the event through UIEvents to the button's owner instead of running onClick
    // directly, so the button must have an owner. AddClick joins the present callbacks, while
    // SetClick replaces them.
    ScriptClass<Button>("engine.Button")
        .Method("Click", [](Button& button) { UIEvents::Click(*button.Owner()); })
        .Method("AddClick", AddTo(&Button::onClick))
        .Method("SetClick", SetIn(&Button::onClick));
    ScriptClass<Toggle>("engine.Toggle")
        .Method("Value", &Toggle::Value)
        .Method("SetValue", &Toggle::SetValue)
        .Method("AddChanged", AddTo(&Toggle::onChanged));
    // Two separate lists: AddChanged uses onChanged, AddSubmit uses onSubmit. A script that needs
    // both has to add to both.
    ScriptClass<TextInput>("engine.TextInput")
        .Method("Value", &TextInput::Value)
        .Method("SetValue", &TextInput::SetValue)
        .Method("AddChanged", AddTo(&TextInput::onChanged))
        .Method("AddSubmit", AddTo(&TextInput::onSubmit));
    ScriptClass<Slider>("engine.Slider")
        .Method("Value", &Slider::Value)
        .Method("SetValue", &Slider::SetValue)
        .Method("AddChanged", AddTo(&Slider::onChanged));
    ScriptClass<PopupList>("engine.PopupList")
        .Method("Value", &PopupList::Value)
        .Method("SetValue", &PopupList::SetValue)
        .Method("AddChanged", AddTo(&PopupList::onChanged));
    // Get is static because a script starts from it without having a listener. The handlers are
    // described as fields under their C++ names, not through AddTo like the lists of the controls.
    ScriptClass<EventListener>("engine.EventListener")
        .Static("Get", &EventListener::Get)
        .Field("onClick", &EventListener::onClick)
        .Field("onDoubleClick", &EventListener::onDoubleClick)
        .Field("onSubmit", &EventListener::onSubmit)
        .Field("onPress", &EventListener::onPress)
        .Field("onHover", &EventListener::onHover)
        .Field("onSelect", &EventListener::onSelect)
        .Field("onTooltip", &EventListener::onTooltip)
        .Field("onScroll", &EventListener::onScroll)
        .Field("onKey", &EventListener::onKey)
        .Field("onDragStart", &EventListener::onDragStart)
        .Field("onDragEnd", &EventListener::onDragEnd)
        .Field("onDrag", &EventListener::onDrag)
        .Field("onDragOver", &EventListener::onDragOver)
        .Field("onDragOut", &EventListener::onDragOut)
        .Field("onDrop", &EventListener::onDrop);
}

void DescribeTweens()
{
    // What tweens share is described once, here. FindField and FindMethods climb to the base, so
    // the classes below add only what is their own.
    ScriptClass<Tween>("engine.Tween")
        .Field("duration", &Tween::duration)
        .Field("delay", &Tween::delay)
        .Field("scaledTime", &Tween::scaledTime)
        .Method("Factor", &Tween::Factor)
        .Method("SetFactor", &Tween::SetFactor)
        .Method("PlayForward", &Tween::PlayForward)
        .Method("PlayBackward", &Tween::PlayBackward)
        .Method("ResetToStart", &Tween::ResetToStart)
        .Method("JumpToEnd", &Tween::JumpToEnd)
        .Method("AddFinished", AddTo(&Tween::onFinished));
    // Only this tween shows its two ends as fields; the ones below offer just Begin.
    ScriptClass<TweenAlpha>("engine.TweenAlpha")
        .Static("Begin", &TweenAlpha::Begin)
        .Field("from", &TweenAlpha::from)
        .Field("to", &TweenAlpha::to);
    ScriptClass<TweenColor>("engine.TweenColor").Static("Begin", &TweenColor::Begin);
    ScriptClass<TweenPosition>("engine.TweenPosition").Static("Begin", &TweenPosition::Begin);
    ScriptClass<TweenRotation>("engine.TweenRotation").Static("Begin", &TweenRotation::Begin);
    ScriptClass<TweenScale>("engine.TweenScale").Static("Begin", &TweenScale::Begin);
}

} // namespace

// A new group has to be called here, or scripts won't get its descriptions. ScriptTypes::Describe
// runs this function once in the process.
void DescribeWidgets()
{
    DescribePictures();
    DescribeContainers();
    DescribeControls();
    DescribeTweens();
}
