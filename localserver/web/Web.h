#pragma once

#include "util/Json.h"

#include <string>
#include <string_view>

namespace localserver
{
struct World;

struct WebAnswer
{
    int status = 200;
    std::string body = {};
    std::string contentRange = {}; // of a part of a file
};

/// The update records for a client's version, or nothing in answer to a probe without a body.
WebAnswer AnswerVersionQuery(const World& world, const std::string& body);
/// Where the list of the scripts is, or the archive with all of them.
WebAnswer AnswerScriptQuery(const World& world, const std::string& body);
/// A file of the prepared folder, or the part of it that a header "Range" asks for.
WebAnswer AnswerDownload(const World& world, const std::string& escapedPath, std::string_view range);
/// Hands on what a client reports.
WebAnswer AnswerReport(const World& world, const std::string& body);

/// A player has paid for an order: gives him what he bought. See services/Charge.cpp.
WebAnswer AnswerPayment(World& world, const std::string& body);

std::string FileUrl(const World& world, const std::string& path);

} // namespace localserver
