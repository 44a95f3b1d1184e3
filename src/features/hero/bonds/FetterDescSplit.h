#pragma once

#include <string>

class IBaseFetter;

/// What a bond gives, in parts for labels of their own: "攻击：+10%" is "攻击" and "+10%". A text of any other form
/// leaves them empty.
struct FetterDescSplit
{
    explicit FetterDescSplit(const IBaseFetter& bond);

    std::string AttrDescHead;
    std::string AttrDescTail;
    // Of the next level, which only an open bond has. At the highest one the tail says so.
    std::string AttrDescNextHead;
    std::string AttrDescNextTail;
};
