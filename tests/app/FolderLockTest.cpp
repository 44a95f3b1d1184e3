/*
 * Checks that a second lock on the same folder throws, and that destroying the first lock frees
 * the folder again.
 */
#include "app/FolderLock.h"

#include "support/TestFolder.h"

#include <gtest/gtest.h>
#include <optional>
#include <stdexcept>

TEST(FolderLock, KeepsTheFolderForOneAtATime)
{
    const TestFolder folder;
    std::optional<FolderLock> first(folder.Path());
    EXPECT_THROW(FolderLock second(folder.Path()), std::runtime_error);
    first.reset();
    EXPECT_NO_THROW(FolderLock third(folder.Path()));
}
