#pragma once

#include "ui/UIUtility.h"
#include "ui/View.h"

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

namespace engine
{
class Button;
class Grid;
class Label;
class Panel;
class Picture;
class PopupList;
class ProgressBar;
class ScrollView;
class Slider;
class Sprite;
class Table;
class TextInput;
class Toggle;
class TweenAlpha;
class TweenPosition;
class TweenScale;
class Widget;
} // namespace engine

/// Base of all views:
///
///     class GuildLogView : public UIBaseView
///     {
///         COMPONENT(GuildLogView, UIBaseView)
///
///     public:
///         static constexpr ViewID Id = ViewID::GuildLog;
///
///     private:
///         void InitViewProperty() override { SetPopupViewProperty(); }
///         void OnBindViewElements() override
///         {
///             m_title = Find<Label>("offset/Title");
///             OnClick("offset/CloseButton", [this] { Close(); });
///         }
///
///         Ref<Label> m_title;
///     };
class UIBaseView : public View
{
    COMPONENT(UIBaseView, View)

public:
    /// Closes it and goes back to where the player came from.
    void Close() { CloseAndBackToPreView(); }

    /// Lays a template over the view's own panels: that of another view id, one by its path, or an object. None, with a
    /// line in the log, when it is missing.
    engine::SceneObject* AddWidget(ViewID part);
    engine::SceneObject* AddWidget(const std::string& templatePath);
    engine::SceneObject* AddWidget(engine::SceneObject* child);

    /// Shows a 3D model with the view: a template by its path, or an object.
    engine::SceneObject* Add3DModelToBackGround(const std::string& templatePath);
    engine::SceneObject* Add3DModelToBackGround(engine::SceneObject* object) { return AddTo3DRoot(object); }

protected:
    // The kinds of Property() that nearly all views have.

    /// A screen of its own.
    void SetNormalViewProperty();
    /// A dialog on a dark mask over the screen.
    void SetPopupViewProperty();
    /// The same beside the others: the screen behind it stays the one in use.
    void SetTipsProperty();
    /// Stays over all screens.
    void SetFixedViewProperty();

    /// The component of the object at a path, or the object itself: Find<Label>("offset/Title"). Never none: what the
    /// template lacks is logged, and a hidden one takes its place.
    template <class T = engine::SceneObject>
    T* Find(std::string_view path) const
    {
        return UIUtility::Find<T>(*Owner(), path);
    }
    /// A click on the object at a path, which replaces the one that it had.
    void OnClick(std::string_view path, std::function<void()> onClick) const
    {
        UIUtility::SetClick(*Owner(), path, std::move(onClick));
    }

    // The toolkit's names, for short.
    template <class T>
    using Ref = engine::Ref<T>;
    using SceneObject = engine::SceneObject;
    using Button = engine::Button;
    using Grid = engine::Grid;
    using Label = engine::Label;
    using Panel = engine::Panel;
    using Picture = engine::Picture;
    using PopupList = engine::PopupList;
    using ProgressBar = engine::ProgressBar;
    using ScrollView = engine::ScrollView;
    using Slider = engine::Slider;
    using Sprite = engine::Sprite;
    using Table = engine::Table;
    using TextInput = engine::TextInput;
    using Toggle = engine::Toggle;
    using TweenAlpha = engine::TweenAlpha;
    using TweenPosition = engine::TweenPosition;
    using TweenScale = engine::TweenScale;
    using Widget = engine::Widget;
};
