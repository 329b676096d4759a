#pragma once

#include "engine/data/RecordCodec.h"
#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

namespace View::Level {

/// Where a part of a level stands. Nothing in a level is scaled by its place, and the level itself stands at
/// the origin.
struct LevelPlace {
    Vec3 position{0};
    Vec3 rotation{0}; // degrees

    Quat Rotation() const { return FromEuler(rotation); }
    Mat4 Matrix() const { return Compose(position, Rotation(), Vec3(1)); }

    BOOST_DESCRIBE_CLASS(LevelPlace, (), (position, rotation), (), ())
};

/// A place against another one. In a file either [x, y, z] or {"position": …, "rotation": …}.
struct SpawnPoint : LevelPlace {};

} // namespace View::Level

template <> struct Engine::RecordCodec<View::Level::SpawnPoint> {
    static Json Write(const View::Level::SpawnPoint& point);
    static void Read(const Json& json, View::Level::SpawnPoint& point, RecordReading& reading);
};
