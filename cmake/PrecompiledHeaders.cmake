# Precompiled headers of the libraries, never of ours: those change too often. CMake's own target_precompile_headers
# writes the checkout's path into every object's input, which ends all hits of the compiler cache between checkouts.
set(STANDARD_HEADERS
    algorithm any array atomic bit charconv chrono cmath compare concepts coroutine cstddef cstdint cstring deque
    exception filesystem functional iterator limits map memory mutex numeric optional ranges set span stdexcept string
    string_view tuple type_traits typeindex unordered_map unordered_set utility variant vector
    tsl/ordered_map.h tsl/ordered_set.h)

# An update of a package brings headers that are older than the last build, so only its version tells of it. This file is
# written anew when one of them has changed.
set(HEADER_VERSIONS ${CMAKE_BINARY_DIR}/header.versions)
set(HEADER_PACKAGES libc6-dev linux-libc-dev libstdc++-*-dev libclang-common-19-dev libtsl-ordered-map-dev)
if(NOT CONFIG STREQUAL "release")
  list(APPEND HEADER_PACKAGES libgtest-dev libgmock-dev) # ./run does without them
endif()
execute_process(COMMAND dpkg-query -W ${HEADER_PACKAGES} OUTPUT_VARIABLE versions ERROR_QUIET)
file(CONFIGURE OUTPUT ${HEADER_VERSIONS} CONTENT "${versions}" @ONLY)

# add_precompiled_header(NAME HEADERS … [OPTIONS …]): OPTIONS are what its users add to the options of all targets.
function(add_precompiled_header name)
  cmake_parse_arguments(PARSE_ARGV 1 ARG "" "" "HEADERS;OPTIONS")
  get_directory_property(common COMPILE_OPTIONS)
  list(TRANSFORM ARG_HEADERS PREPEND "-include;" OUTPUT_VARIABLE includes)
  add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/${name}.pch
    COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 ${common} ${ARG_OPTIONS} -fpch-instantiate-templates -Xclang -fno-pch-timestamp
            -ffile-compilation-dir=. ${includes} -x c++-header /usr/include/stdint.h -o ${name}.pch
            -MD -MF ${name}.pch.d -MQ ${CMAKE_BINARY_DIR}/${name}.pch
    DEPENDS ${HEADER_VERSIONS}
    DEPFILE ${CMAKE_BINARY_DIR}/${name}.pch.d
    WORKING_DIRECTORY ${CMAKE_BINARY_DIR}
    COMMENT "Precompiling the ${name} headers"
    VERBATIM)
  add_custom_target(${name}_pch DEPENDS ${CMAKE_BINARY_DIR}/${name}.pch)
  set_target_properties(${name}_pch PROPERTIES USER_OPTIONS "${ARG_OPTIONS}")
endfunction()

# Compiles the target's sources with the header NAME and its options.
function(use_precompiled_header target name)
  get_target_property(options ${name}_pch USER_OPTIONS)
  get_target_property(sources ${target} SOURCES)
  target_compile_options(${target} PRIVATE ${options} "SHELL:-include-pch ${name}.pch")
  set_source_files_properties(${sources} PROPERTIES OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/${name}.pch)
  add_dependencies(${target} ${name}_pch)
endfunction()
