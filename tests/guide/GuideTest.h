#pragma once

#include "support/ServerTest.h"

#include <string>

/// A player of level 20 in the main city, with guides of the test's own.
class GuideTest : public ServerTest
{
protected:
    ~GuideTest() override;

    struct Tables
    {
        std::string guides;     // whole rows
        std::string steps;      // with a header that names the columns needed, and no line break at the end
        std::string conditions; // "\n1,player.level > 5"
        std::string lines;      // of the girl, with a header
    };
    /// Takes the tables, and comes from the login to the main screen.
    static void Begin(const Tables& tables);
    /// The same with the client's own tables.
    static void Begin();
    static void UseTables(const Tables& tables);

    /// What it points at is at this place: "BtnRole".
    static bool PointsAt(const std::string& target);

private:
    static void EnterCity();
};
