#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

/// Feeds one kind of experience item to the player's heroes: a tap one, a hold one after the other, the button as many
/// as the server finds right.
class HeroExpConsumeLogic : public PSingleton<HeroExpConsumeLogic>
{
public:
    static void Show(int32_t item);
    /// Whether or not the feature is open.
    static void ShowView(int32_t item);
    /// A hero has had what he was given, here or elsewhere.
    static void ResponseSuccessUseExp(const std::string& hero);

    // --- for its view

    int32_t Item() const { return m_itemId; }
    /// Items that a hold has fed without the server's knowledge.
    int32_t Eaten() const { return m_eaten; }
    void OnPress(const std::string& hero, bool isPressed);
    void OnClick(const std::string& hero);
    void OnAddBtn(const std::string& hero);
    void OnDragStart() { m_isPressed = false; }
    /// Once a frame.
    void OnUpdate(float frameTime);
    void Reset();

private:
    void Take(const std::string& hero);
    bool EatOne();
    void SendMsg(bool isAddBtnClick);
    void ShowUsed();

    int32_t m_itemId = 0;
    std::string m_hero;
    bool m_isPressed = false;
    int32_t m_eaten = 0;
    int32_t m_ownedBefore = 0; // the button was clicked; 0 for all else
    float m_heldFor = 0;       // seconds
    float m_sinceLast = 0;     // since the last item of the hold
};
