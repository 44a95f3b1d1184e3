#pragma once

#include <string_view>

// What comes from outside, with any bytes at all: each target must return, and aborts when something doesn't hold.
// tools/fuzz runs them with ever new bytes; the tests run them with those that are kept in the corpus.

/// The bytes of a connection, whole and in pieces.
void FuzzFrames(std::string_view bytes);
/// The payload of a frame, and a message that goes there and back.
void FuzzCodec(std::string_view bytes);
/// A JSON text that fills a record.
void FuzzJson(std::string_view bytes);
/// A text of the guide's language: read, printed, compiled and run.
void FuzzGuide(std::string_view bytes);
