# One folder below src/ is one layer: an object library, so that components which register themselves are
# never dropped by the linker. Its tests are tests/<layer>/, built into the program test-<layer>.
set(LAYERS "" CACHE INTERNAL "the layers so far, lowest first")

# Most of a file's compile time goes to headers, so three to six neighbours are compiled as one. Where a batch ends is
# up to the names of its files: a new file then changes the batch that it falls into, and not all behind it.
# Names in a batch must differ; -DBATCHES=OFF shows a missing include that a neighbour hides. The batches name their
# files from the includes' folder on, so that the compiler's cache knows them in every clone.
option(BATCHES "Compile several files as one" ON)
function(in_batches target folder)
    if(NOT BATCHES)
        return()
    endif()
    get_target_property(sources ${target} SOURCES)
    set(headers ${sources})
    list(FILTER headers INCLUDE REGEX "\\.h$")
    list(FILTER sources INCLUDE REGEX "\\.cpp$")
    set(batches "")
    while(sources)
        set(includes "")
        foreach(length RANGE 1 6)
            list(POP_FRONT sources file)
            file(RELATIVE_PATH name ${CMAKE_SOURCE_DIR}/${folder} ${file})
            string(APPEND includes "#include \"${name}\"\n")
            string(MD5 hash ${name})
            if(NOT sources OR (length GREATER 2 AND hash MATCHES "^[0-7]"))
                break()
            endif()
        endforeach()
        string(MAKE_C_IDENTIFIER ${name} last)
        set(batch ${CMAKE_BINARY_DIR}/batches/${target}-${last}.cpp)
        file(CONFIGURE OUTPUT ${batch} CONTENT "${includes}" @ONLY)
        list(APPEND batches ${batch})
    endwhile()
    set_property(TARGET ${target} PROPERTY SOURCES ${batches} ${headers})
    # In a batch every file looks like a header, and the compiler warns of what headers shouldn't do.
    target_compile_options(${target} PRIVATE -Wno-subobject-linkage)
endfunction()

function(layer name)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS src/${name}/*.cpp src/${name}/*.h)
    list(FILTER sources EXCLUDE REGEX "/commands/|/main\\.cpp$") # the programs' entry points
    if(NOT sources)
        return()
    endif()
    add_library(${name} OBJECT ${sources})
    set_target_properties(${name} PROPERTIES LINKER_LANGUAGE CXX)
    if(NOT name STREQUAL composition) # where each file knows the whole game, and takes as long as a batch
        in_batches(${name} src)
    endif()
    target_include_directories(${name} PUBLIC src)
    target_link_libraries(${name} PUBLIC ${LAYERS})

    set(stamp ${CMAKE_BINARY_DIR}/layers/${name}.checked)
    string(REPLACE ";" "," allowed "${LAYERS}")
    add_custom_command(OUTPUT ${stamp}
        COMMAND ${CMAKE_COMMAND} -D ROOT=${CMAKE_SOURCE_DIR}/src -D LAYER=${name} -D ALLOWED=${allowed} -D STAMP=${stamp}
                -P ${CMAKE_SOURCE_DIR}/cmake/CheckIncludes.cmake
        DEPENDS ${sources} ${CMAKE_SOURCE_DIR}/cmake/CheckIncludes.cmake VERBATIM)
    add_custom_target(${name}-includes DEPENDS ${stamp})
    add_dependencies(${name} ${name}-includes)

    set(LAYERS ${LAYERS} ${name} CACHE INTERNAL "")
    tests_of(${name})
endfunction()

# tests/<name>/ sees the layers declared so far, and its own helpers.
function(tests_of name)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS tests/${name}/*.cpp)
    if(NOT sources)
        return()
    endif()
    add_executable(test-${name} ${sources})
    in_batches(test-${name} .)
    target_include_directories(test-${name} PRIVATE ${CMAKE_SOURCE_DIR})
    target_compile_options(test-${name} PRIVATE -Og) # compiled in two thirds of the time, run as fast
    target_link_libraries(test-${name} PRIVATE ${LAYERS} GTest::gtest GTest::gmock GTest::gtest_main)
    add_dependencies(tests test-${name})
    if(name STREQUAL play) # whole games take long, so each has a process of its own, and all cores play
        gtest_discover_tests(test-${name} TEST_PREFIX play. WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
            DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60)
    else()
        add_test(NAME ${name} COMMAND test-${name} --gtest_brief=1 WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    endif()
endfunction()

# The game, its commands (src/<layer>/commands/NAME.cpp becomes build/NAME), the samples and the benchmarks. The
# game's own programs neither link nor wait for what only samples use.
function(programs)
    set(game ${LAYERS})
    list(REMOVE_ITEM game dormant)
    add_executable(vorta src/composition/main.cpp)
    target_link_libraries(vorta PRIVATE ${game})

    file(GLOB commands CONFIGURE_DEPENDS src/*/commands/*.cpp)
    foreach(file ${commands})
        get_filename_component(name ${file} NAME_WE)
        add_executable(${name} ${file})
        target_link_libraries(${name} PRIVATE ${game})
    endforeach()

    file(GLOB sources CONFIGURE_DEPENDS samples/*.cpp)
    add_library(samples OBJECT ${sources})
    in_batches(samples .)
    target_include_directories(samples PUBLIC ${CMAKE_SOURCE_DIR})
    target_link_libraries(samples PUBLIC ${LAYERS})
    add_executable(vorta-samples src/composition/main.cpp)
    target_link_libraries(vorta-samples PRIVATE samples ${LAYERS})

    file(GLOB benches CONFIGURE_DEPENDS benchmarks/*.cpp)
    foreach(file ${benches})
        get_filename_component(name ${file} NAME_WE)
        add_executable(bench-${name} ${file})
        target_link_libraries(bench-${name} PRIVATE samples ${LAYERS} benchmark::benchmark)
    endforeach()
    tests_of(play)
    if(TARGET test-play)
        add_dependencies(test-play vorta vorta-samples level-bot) # which it starts
        target_link_libraries(test-play PRIVATE samples)
    endif()
endfunction()
