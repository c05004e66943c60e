# orvel_bundle(FOLDER OUTPUT [FILE...]): packs a folder into the bundle OUTPUT, for a target of the calling directory
# to depend on. The folder has the forms of assets/, and each kind may be missing:
#
#     otter.json, clips/intro.json    templates, clips and scripts, anywhere but in art/ and sound/
#     art/art.json, art/*.svg         pictures, as tools/art/main.cpp tells
#     sound/hello.effect, .score      sounds, as in assets/sound; all become WAV
#
# Its data names only what lies in the same folder: "clips/intro", the picture "body", the sound "hello". Components
# have to be on the list of corvane/bundles/BundleTypes.h; clips have no "events", buttons no "calls", objects no
# "tag".
# FOLDER may be a list of folders, "icon;otter": they count as one, and of two files with one name the later wins.
# FILE: drawings outside the folder that its art.json names, as in "../../shared/star.svg".
function(orvel_bundle folders output)
    cmake_path(GET output FILENAME name)
    cmake_path(GET output PARENT_PATH output_folder)
    string(MD5 unique ${output})
    set(parts ${CMAKE_CURRENT_BINARY_DIR}/bundle_parts/${unique})
    set(packages ${PROJECT_SOURCE_DIR}/assets/node_modules)
    set(steps)
    set(art)
    set(needs ${ARGN})

    foreach(folder ${folders})
        cmake_path(ABSOLUTE_PATH folder NORMALIZE)
        file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${folder} ${folder}/*)
        foreach(source ${sources})
            list(APPEND needs ${folder}/${source})
            if(source STREQUAL art/art.json)
                list(APPEND art ${folder}/art)
            elseif(source MATCHES "^(sound/.*)\\.(effect|score)$")
                set(sound ${parts}/${CMAKE_MATCH_1}.wav)
                cmake_path(GET sound PARENT_PATH sound_folder)
                list(APPEND steps COMMAND ${CMAKE_COMMAND} -E make_directory ${sound_folder}
                                  COMMAND render_sound ${SOUNDFONT_FILE} ${folder}/${source} ${sound})
                list(APPEND needs render_sound)
            elseif(source MATCHES "\\.json$" AND NOT source MATCHES "^(art|sound)/")
                list(APPEND steps COMMAND ${CMAKE_COMMAND} -E copy ${folder}/${source} ${parts}/${source})
            endif()
        endforeach()
    endforeach()
    if(art)
        list(APPEND steps COMMAND pack_art ${packages}/@lobehub/fluent-emoji-3d/assets
             ${packages}/@expo-google-fonts/fredoka/700Bold/Fredoka_700Bold.ttf ${parts}/art ${art})
        list(APPEND needs pack_art ${packages}/.installed)
    endif()

    add_custom_command(OUTPUT ${output}
        COMMAND ${CMAKE_COMMAND} -E rm -rf ${parts}
        COMMAND ${CMAKE_COMMAND} -E make_directory ${parts} ${output_folder}
        ${steps}
        COMMAND ${CMAKE_COMMAND} -E chdir ${parts} ${CMAKE_COMMAND} -E tar cf ${output} --format=zip .
        DEPENDS ${needs} COMMENT "Bundle ${name}" VERBATIM)
endfunction()
