# The features, the stations of the headless run and the local server's services are found by their files' names, so that
# who adds one edits no list.
#
# Writes the source file `output` from CONTENT. There @declarations@ and @calls@ stand for one line for each of FILES:
# DECLARATION and CALL, in which <name> is the file's name without SUFFIX.
function(generate_list output)
    cmake_parse_arguments(PARSE_ARGV 1 ARG "" "SUFFIX;DECLARATION;CALL;CONTENT" "FILES")
    foreach(file ${ARG_FILES})
        get_filename_component(name ${file} NAME_WE)
        string(REGEX REPLACE "(.+)${ARG_SUFFIX}$" "\\1" name ${name})
        string(REPLACE "<name>" ${name} declaration "${ARG_DECLARATION}")
        string(REPLACE "<name>" ${name} call "${ARG_CALL}")
        string(APPEND declarations "${declaration}\n")
        string(APPEND calls "    ${call}\n")
    endforeach()
    file(CONFIGURE OUTPUT ${output} CONTENT "${ARG_CONTENT}" @ONLY) # left alone when nothing has changed
endfunction()
