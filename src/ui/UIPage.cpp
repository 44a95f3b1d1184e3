/*
 * Keeps a page number within a range, shows it and tells onChange. The arrows, a new range and
 * calls from outside all go through SetCurPage, which clamps.
 */
#include "ui/UIPage.h"

#include "engine/ui/Label.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <fmt/format.h>

UIPage::UIPage(engine::SceneObject& object, int32_t min, int32_t max)
    : pageLabel(UIUtility::Find<engine::Label>(object, "pageLabel"))
{
    UIUtility::SetClick(object, "leftButton", [this] { Turn(-1); });
    UIUtility::SetClick(object, "rightButton", [this] { Turn(1); });
    SetPageRange(min, max);
}

void UIPage::SetPageRange(int32_t min, int32_t max)
{
    // Pages count from 1 and the range is never empty: 0 to 0 becomes 1 to 1.
    _minPage = std::max(min, 1);
    _maxPage = std::max(max, _minPage);
    SetCurPage(_curPage);
}

void UIPage::SetCurPage(int32_t page)
{
    _curPage = std::clamp(page, _minPage, _maxPage);
    if (pageLabel)
    {
        pageLabel->SetText(fmt::format("{}/{}", _curPage, _maxPage));
    }
    onChange.Run(nullptr, "onChange of a page selector");
}

void UIPage::Turn(int32_t pages)
{
    const int32_t page = _curPage + pages;
    const bool isBeyond = page < _minPage || page > _maxPage;
    // Of pages 1 to 5, a turn on from 5 asks for 6. When unrolling that becomes 1; otherwise it is
    // clamped back to 5, and onChange runs all the same.
    SetCurPage(!isBeyond || !bIsUnrolling ? page : page < _minPage ? _maxPage : _minPage);
}
