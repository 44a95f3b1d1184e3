#pragma once

/// One box of loot.
class DropBox
{
};
