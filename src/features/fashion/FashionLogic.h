#pragma once

#include <cstdint>

class UIFashion;
class UIFashionDetail;
class UIFashionRenew;

/// Leads through the fashion windows. What the window's model tries on is nobody's business but the window's; what the
/// main role wears, the server hears of.
class FashionLogic
{
public:
    // --- the window with all fashions

    static void ShowFashionView();
    static void InitFashView(UIFashion& view);
    /// Has the model try on a pet when it has none.
    static void InitPetItem();

    // The type is a FashionService.FashionType.

    static void TryClick(int32_t fashionId, int32_t type);
    static void PutOn(int32_t fashionId, int32_t type);
    static void TakeOff(int32_t fashionId);
    /// On the main role.
    static bool IsWear(int32_t fashionId);
    /// Has the main role's models made anew, unless the fashion window is open: it does so when it closes.
    static void NoticeToChangeMainRoleModel();

    // --- the window with one of them

    static void ShowFashionInfoView(int32_t fashionId);
    static void InitFashDetailView(UIFashionDetail& view);

    // --- the window with its prices

    static void ShowBuyView(int32_t fashionId);
    static void InitFashBuyView(UIFashionRenew& view);
    static void RenewClick(int32_t fashionId);
    static void InitFashRenewView(UIFashionRenew& view);
};
