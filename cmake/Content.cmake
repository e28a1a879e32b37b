# What the program reads is made from what people write, into content/generated/. All configurations share that folder:
# each step holds its lock, and leaves alone the files that are as they should be.
set(CONTENT ${CMAKE_SOURCE_DIR}/content)
set(GENERATED ${CONTENT}/generated)
set(LOCKED flock ${CONTENT})

# add_content_step(NAME COMMENT DEPENDS … COMMAND …): a target that runs when one of the files or targets has changed,
# or content/generated/ was removed.
function(add_content_step name comment)
  set(mark ${GENERATED}/.${name}.${CONFIG})
  add_custom_command(OUTPUT ${mark} ${ARGN} COMMAND ${CMAKE_COMMAND} -E touch ${mark} COMMENT ${comment} VERBATIM)
  add_custom_target(${name} DEPENDS ${mark})
endfunction()

# The faces are Debian's. This step builds nothing, so that the engine's tests can have them.
set(FACES nanum/NanumSquareRoundB.ttf open-sans/OpenSans-Regular.ttf noto/NotoSansDevanagariUI-Regular.ttf
          noto/NotoSansArabicUI-Regular.ttf noto/NotoSansThaiUI-Regular.ttf wqy/wqy-microhei.ttc cwtex/cwheib.ttf
          motoya-l-maruberi/MTLmr3m.ttf)
list(TRANSFORM FACES PREPEND /usr/share/fonts/truetype/)
add_content_step(fonts "Fetching the fonts" DEPENDS ${FACES}
  COMMAND ${CMAKE_COMMAND} -E make_directory ${GENERATED}/fonts
  COMMAND ${LOCKED} ${CMAKE_COMMAND} -E copy_if_different ${FACES} ${GENERATED}/fonts)

# The build writes the catalogue. It is there from the beginning, since a new file makes the next build run CMake again.
# It is also listed, so that the content is prepared anew where it was missing.
if(NOT EXISTS ${CONTENT}/catalogue.json)
  file(TOUCH ${CONTENT}/catalogue.json)
endif()
file(GLOB CONTENT_FILES LIST_DIRECTORIES false CONFIGURE_DEPENDS ${CONTENT}/*)
file(GLOB folders CONFIGURE_DEPENDS ${CONTENT}/*)
list(REMOVE_ITEM folders ${CONTENT_FILES} ${GENERATED})
list(TRANSFORM folders APPEND /*)
file(GLOB_RECURSE files CONFIGURE_DEPENDS ${folders})
list(APPEND CONTENT_FILES ${files})
# Changes when a file goes or gets another name, which no time of those that stay would tell.
set(CONTENT_LIST ${CMAKE_BINARY_DIR}/content.list)
file(GENERATE OUTPUT ${CONTENT_LIST} CONTENT "${CONTENT_FILES}")

set(MEDIA_FILES ${CONTENT_FILES})
list(FILTER MEDIA_FILES INCLUDE REGEX "/content/(atlases|pictures|sounds|music)/")
add_content_step(media_files "Making pictures and sounds" DEPENDS make_media media ${MEDIA_FILES} ${CONTENT_LIST}
  COMMAND ${LOCKED} $<TARGET_FILE:make_media> ${CONTENT})

# Row files from the tables in CSV, then the catalogues. The content server's folder is `server` in the build folder.
set(ROW_FILES ${CMAKE_BINARY_DIR}/tables)
add_content_step(content "Preparing the content"
  DEPENDS engine game convert_tables make_catalogue fonts media_files ${GENERATED}/.fonts.${CONFIG}
          ${GENERATED}/.media_files.${CONFIG} ${CONTENT_FILES} ${CONTENT_LIST}
  COMMAND ${CMAKE_COMMAND} -E rm -rf ${ROW_FILES}
  COMMAND convert_tables ${CONTENT}/tables ${ROW_FILES}
  COMMAND ${LOCKED} sh -c [[diff -r "$0" "$1" >/dev/null 2>&1 || (rm -rf "$1" && mv "$0" "$1")]] ${ROW_FILES}
          ${GENERATED}/tables
  COMMAND ${LOCKED} $<TARGET_FILE:make_catalogue> ${CONTENT} ${CMAKE_BINARY_DIR}/server)
