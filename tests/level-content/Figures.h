/*
 * Shared helpers that build a figure from JSON text and compare points. The functions are inline
 * because several test sources include them, and the linker would otherwise find duplicates.
 */
#pragma once

#include "engine/data/Json.h"
#include "level-content/figures/FigureCreatorJson.h"

#include <gtest/gtest.h>

/// The figure that an authored text describes; the test fails where the text has a fault.
inline std::unique_ptr<QorCommon::CustomTypes::Figures::Figure> Make(const std::string& text) {
    std::string error;
    Engine::RecordReading reading;
    // Makes a misspelled field a problem instead of a silently used default.
    reading.reportsUnknownFields = true;
    std::shared_ptr<QorCommon::CustomTypes::Figures::IFigureCreator> creator;
    Engine::FromJson(Engine::ParseJson(text, error), creator, reading);
    // ADD_FAILURE does not end the test, so all problems are listed.
    for (const std::string& problem : reading.problems) ADD_FAILURE() << problem;
    return creator->Create();
}

inline constexpr const char* FourByTwo = R"({"type":"Square","size":[4,2]})";

inline void ExpectNear(Engine::Vec3 point, Engine::Vec3 expected, float tolerance = 1e-4f) {
    EXPECT_LE(glm::distance(point, expected), tolerance)
        << point.x << ' ' << point.y << ' ' << point.z << " instead of " << expected.x << ' ' << expected.y
        << ' ' << expected.z;
}
