#pragma once

/// What stands behind all login screens.
namespace LoginBackGoundLogic
{
void show();
void CloseShow();
} // namespace LoginBackGoundLogic
