# The scanner and the parser of the guide's language are generated from their rules in src/features/guide/language/.
find_program(RE2C re2c REQUIRED)
find_program(BISON bison REQUIRED)
set(rules ${CMAKE_SOURCE_DIR}/src/features/guide/language)
set(generated ${CMAKE_BINARY_DIR}/generated/guide/language)
file(MAKE_DIRECTORY ${generated})
add_custom_command(
    OUTPUT ${generated}/Scanner.cpp
    COMMAND ${RE2C} -c -W --no-debug-info -o ${generated}/Scanner.cpp ${rules}/Scanner.re
    DEPENDS ${rules}/Scanner.re
    COMMENT ""
    VERBATIM)
add_custom_command(
    OUTPUT ${generated}/Parser.cpp ${generated}/Parser.h
    COMMAND ${BISON} -Wall --no-lines --defines=${generated}/Parser.h -o ${generated}/Parser.cpp ${rules}/Parser.yy
    DEPENDS ${rules}/Parser.yy
    COMMENT ""
    VERBATIM)
target_sources(client PRIVATE ${generated}/Scanner.cpp ${generated}/Parser.cpp ${generated}/Parser.h)
set_source_files_properties(${generated}/Scanner.cpp ${generated}/Parser.cpp PROPERTIES SKIP_UNITY_BUILD_INCLUSION ON)
