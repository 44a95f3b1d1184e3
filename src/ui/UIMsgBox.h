#pragma once

#include "ui/UIBaseView.h"

#include <functional>
#include <string>

/// The kind of a box, and the answer to it.
enum class eMsgBoxType : int32_t
{
    MB_OK = 0,    // one button in the middle
    MB_YESNO = 2, // no on the left, yes on the right
    MB_YES = 4,
    MB_NO = 5,
};
ENUM_NAMES(eMsgBoxType, MB_OK, MB_YESNO, MB_YES, MB_NO)

/// Asks the player, or tells him something that he has to confirm. There is one box: showing it again replaces what it
/// says and asks. It has closed already when the answer is told, one frame later, so the answer may open it anew.
class UIMsgBox : public UIBaseView
{
    COMPONENT(UIMsgBox, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIMsgBox;

    using FuncDelegate = std::function<void(eMsgBoxType answer)>;

    /// Scripts ask with this for the usual text of the middle button, which an empty one gives too.
    static constexpr const char* DefaultText = "!@#$%^&*()";

    /// None when the box can't be loaded.
    static UIMsgBox* Show(const std::string& content, const std::string& midTxt = {},
                          eMsgBoxType nType = eMsgBoxType::MB_OK, FuncDelegate callback = {},
                          std::function<void()> OnHide = {});
    /// Does something only if the player says yes.
    static UIMsgBox* Ask(const std::string& question, std::function<void()> onYes);
    /// The player can also leave it without an answer, by its close button or beside the box.
    static UIMsgBox* ShowWithCloseable(const std::string& content, const std::string& midTxt, eMsgBoxType nType,
                                       FuncDelegate callback);
    /// With one button, for what the player must not miss: the box comes back when a screen or a scene load has closed
    /// it, unless that leads to the login.
    static UIMsgBox* ShowThroughLoads(const std::string& content, const std::string& midTxt, FuncDelegate callback);
    /// Answers MB_OK by itself after so many seconds, which its button counts down.
    static UIMsgBox* ShowCountTimeMsgBox(const std::string& content, int32_t countTime, FuncDelegate callback,
                                         std::function<void()> OnHide = {});

    // For the box just shown; the next one begins with the usual texts.
    void SetLeftText(const std::string& text);
    void SetMiddleText(const std::string& text);
    void SetRightText(const std::string& text);

protected:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnHideView() override;

    void Fill(const std::string& content, const std::string& midTxt, eMsgBoxType nType, FuncDelegate callback,
              std::function<void()> OnHide);

private:
    struct Choice
    {
        Ref<SceneObject> button;
        Ref<Label> label;
    };
    void Bind(Choice& choice, const std::string& path, eMsgBoxType answer);
    void Answer(eMsgBoxType answer);
    void EnableClose(bool isCloseable);
    void CountTime(int32_t secondsLeft);

    Ref<Label> m_content;
    Ref<SceneObject> m_btClose;
    Choice m_left;
    Choice m_middle;
    Choice m_right;
    FuncDelegate m_CallBackFunc;
    std::function<void()> m_onHide;
    std::function<void()> m_showAgain; // when something else closes it
};

/// The same for the start, while resources and patches are on their way: with no mask behind it.
class UIFixMsgBox : public UIMsgBox
{
    COMPONENT(UIFixMsgBox, UIMsgBox)

public:
    static constexpr ViewID Id = ViewID::UIFixMsgBox;
    static constexpr const char* DefaultText = "!@#$%^&&*(";

    static UIFixMsgBox* Show(const std::string& content, const std::string& midTxt = {},
                             eMsgBoxType nType = eMsgBoxType::MB_OK, FuncDelegate callback = {});

private:
    void InitViewProperty() override;
};
