#pragma once

/// What scripts reach of the bag of magic weapons: they alone open it.
void DescribeMagicBag();
